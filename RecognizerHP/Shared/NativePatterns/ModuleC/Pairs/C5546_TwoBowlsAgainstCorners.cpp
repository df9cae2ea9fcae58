// Two bowls, one above the other, against graphemes of straight strokes and corners, and against those of several
// contours: how round the bowls are, how straight the other's strokes, and where the outline is dented.
#include "FrameMeasures.h"
#include "RecurringRuns.h"
#include "TwoBowls.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/Kit/PairKit.h>

namespace Native::C5546_TwoBowlsAgainstCorners {

// Gathers the measures that tell two bowls (hypothesis 3, with arcs 2 and 3) from a second
// grapheme (hypothesis 4), for nineteen numbered pairs. Each function builds a CDiffFrame on the
// state and the output, lets a guard and some rules end the pair early, and then adds its features
// to the frame in a fixed order. The && chains carry the control flow: the first step that returns
// false skips the rest and leaves the function. Where a grapheme or a side of the outline is
// absent, Undefined takes the place of its measures, so both branches of a choice add equally many
// features.
static void NativePatternC5546( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( GuardAndSettle( d ) && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	const TDistance line = d.LineThickness();
	// The bound follows the line thickness, so the count adapts to how heavy the writing is.
	d.Add( tools->NumberOfContours( Part( 1536, line ) ) );
	const CContourPixel bottom = d.Extremum( 90 );
	CConnectedContour* const body = tools->GetContour( bottom );
	// The hollows are counted along the left side, from the lowest point to just left of the top.
	// A low contour at the bottom, such as a dot or a broken-off piece, does not show that side
	// and gives Undefined.
	d.Add( body->Height() > Part( 307, d.FrameHeight() )
		? WhiteHillCountOf( tools->GetContourPart( bottom, body->Extremum( -100 ) ), 0, 2 * line ) : Undefined );
}

// Features of both graphemes are taken here, but the arc is measured for the bowls alone; for an
// image without hypothesis 3 the last feature is Undefined.
static void NativePatternC5547( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndSettle( d ) && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// True where the highest and the lowest point lie on different contours, so that no single
	// contour joins top and bottom.
	d.Add( !sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) );
	d.Add( h1.IsPresent() ? h1.Arc( 2 )->MaxStrictness() / d.Height() : Undefined );
}

// The bowls win by a rule only if they cover the whole image.
static void NativePatternC5548( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	// A lambda, so that the black left outside the bowls is computed only after V1 has been found
	// to lead.
	const auto coversAll = [&] { return blackRemainderInRect( h1, d.Rect() ) == 0; };
	// Prefer returns false when its condition holds, and that ends the pair. The wide bounds come
	// before the narrow ones, and V1 must pass coversAll at both; with black left over, neither
	// rule here can choose the bowls, however large their lead. V2 needs no such cover.
	if( !( GuardAndSettle( d ) && d.Prefer( V1, d.Leads( V1, 819, 614 ) && coversAll() ) && d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, ReachesLead( d, V1, 307, 204, Weights ) && coversAll() )
		&& d.Prefer( V2, ReachesLead( d, V2, 307, 204, Weights ) ) ) )
	{
		return;
	}

	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	const CContourPixel bottomLeft = d.Extremum( 130 ), bottomRight = d.Extremum( 45 );
	// The check must come first: a side that could not be cut from the outline gives Undefined
	// instead of being measured.
	const auto dentsOf = [&]( CSingleContourPart* side ) {
		return side->IsDefined() ? side->ConvexityUpCrash( Part( 819, Px( 1 ) ) ) / d.FrameWidth() : Undefined;
	};
	// Angles grow clockwise from 0 at the right, with 90 at the bottom, so this part climbs the
	// left side from the bottom left to the top left.
	d.Add( dentsOf( tools->GetContourPart( bottomLeft, d.Extremum( -120 ) ) ) );
	d.Add( LowerBy( bottomLeft, bottomRight ) / d.FrameWidth() );
	// Runs from right to left and starts where the clockwise order demands; the left side above
	// begins at the same bottom left point, so the two parts join there.
	const auto bottom = tools->GetContourPart( bottomRight, bottomLeft );
	d.Add( dentsOf( bottom ) );
	d.Add( WhiteHillOf( bottom, -90, d.FrameHeight() ) );
	d.Add( h2.IsPresent() ? LinearitySum( h2.Segment( 1 ) ) : Undefined );
	// Scaled by the height of the whole metric image, unlike the measures above, which refer to
	// the frame.
	d.Add( BelowBaseLine( d, d.Rect().bottom ) / tools->GetImagesHolder().GetMetrImage().ImageHeight() );
	AddDifferencesAndConfidences( d );
}

// Asks nothing of the graphemes' elements, and serves other pairs as well. Unlike AddSides it takes the up crash of
// the left side.
static void NativePatternC5549( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Guard stands alone here, without the settling step that most of the other functions put
	// after it.
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( Weights ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	// Both parts share the extremum at 135, so together they follow the outline without a gap from
	// the bottom right to the top left.
	const auto bottom = d.GetContourPart( 45, 135 ), left = d.GetContourPart( 135, -135 );
	d.Add( WhiteHillOf( bottom, -90, d.FrameHeight() ) );
	d.Add( DownCrashOf( bottom, d.FrameWidth() ) );
	// The direction points into the character: 0 finds hollows that open to the left and run to
	// the right, as -90 finds those that open downwards.
	d.Add( WhiteHillOf( left, 0, d.FrameWidth() ) );
	d.Add( UpCrashOf( left, d.FrameWidth() ) );
	AddRightSide( d );
	AddUpperSide( d );
}

// Besides scores and cover, this function looks at the outline of the upper bowl alone, which it
// cuts off at the waist.
static void NativePatternC5550( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CImageTools* const tools = d.Tools();
	if( !( GuardAndSettle( d ) && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.White( h1, h2 ) );
	// The outline of the upper bowl, down to the height of the waist.
	const CImageLine fromRight( GetMiddlePoint( d.Frame().RightSide(), 460 ), 180 );
	// The ray enters from the right edge and runs left until it meets black. From the top left
	// extremum the part then leads over the top and down the right side to that pixel.
	const auto back = tools->GetContourPart( d.Extremum( -135 ), tools->FindContourPixelFromWhiteToBlack( fromRight ) );
	// The height is tested for being above zero because the next line divides by it; IsDefined has
	// to come before that, since the height is asked of the part itself.
	if( back->IsDefined() && back->BlackHillHeight( 0 ) > 0 ) {
		d.Add( back->BlackHillFoundation( 0 ) / back->BlackHillHeight( 0 ) );
		d.Add( back->NumberOfBlackHills( 0, Part( 1536, d.LineThickness() ) ) );
		d.Add( back->ConvexityUpCrash() / d.FrameHeight() );
	} else {
		d.AddUndefined( 3 );
	}
}

// The second grapheme: a ring (1), which may be open, with a stem (2). Segment 4 of the first is an optional tongue.
static void NativePatternC5551( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The elements are fetched before it is known whether their hypotheses are present. They may
	// be dereferenced only behind an IsPresent check, as below.
	const auto upper = h1.Arc( 2 ), lower = h1.Arc( 3 ), ring = h2.Arc( 1 );
	const auto tongue = h1.Segment( 4 );
	if( !GuardSettleAndVote( d ) ) {
		return;
	}
	// Added between the guard and the rules, so the count is already among the features when
	// VoteRules ends the pair.
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	if( !VoteRules( d ) ) {
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( { d.White( h2, h1 ), d.White( h1, h2 ) } );
	if( h1.IsPresent() ) {
		d.Add( upper->TotalStrictness() / d.LineThickness() );
		d.Add( upper->TotalLength() / lower->TotalLength() );
		// Segment 4 is optional even where the bowls are present: without it the first feature is
		// false and its length Undefined, which keeps a missing tongue apart from a short one.
		d.Add( tongue.IsPresent() );
		d.Add( tongue.IsPresent() ? tongue->Length() / d.Width() : Undefined );
		// A closed circle has no two separate ends to draw a chord between, so its linearity is
		// left Undefined.
		d.Add( !upper->IsCircle() ? upper->LeftDimentionlessLinearity() : Undefined );
	} else {
		d.AddUndefined( 5 );
	}
	AddRingClosure( d, h2 );
	d.Add( h2.IsPresent() ? h2.Segment( 2 )->LeftDimentionlessLinearity() : Undefined );
	// The black that the second grapheme leaves uncovered, measured against the height of its own
	// ring and not of the image.
	d.Add( h2.IsPresent() ? blackRemainderInRect( h2, d.Rect() ) / ring->Height() : Undefined );
	d.Add( WhiteHillCountOf( d.GetContourPart( 135, -135 ), 0, d.LineThickness() ) );
}

// The second grapheme: three straight strokes, the second of them optional.
static void NativePatternC5552( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardSettleAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( WhiteHillCountOf( d.GetContourPart( 135, -135 ), 0, Px( 2 ) ) );
	// Adds two features in a fixed order, the upper bowl before the lower one; both are Undefined
	// without the bowls.
	for( const int bowl : { 2, 3 } ) {
		d.Add( h1.IsPresent() ? d.Turn( h1.Arc( bowl ), d.LineThickness(), true ) : Undefined );
	}
	if( h2.IsPresent() ) {
		d.Add( LinearitySum( h2.Segment( 1 ) ) );
		// Segment 2 needs a check of its own because it may be missing from a grapheme that is
		// present; segments 1 and 3 are used without one.
		d.Add( h2.Segment( 2 ).IsPresent() ? h2.Segment( 2 )->LeftDimentionlessLinearity() : Undefined );
		d.Add( h2.Segment( 3 )->LeftDimentionlessLinearity() );
	} else {
		d.AddUndefined( 3 );
	}
}

// The contour count goes out before the rules, as in 5551, and the outline is measured in the
// lower half alone.
static void NativePatternC5553( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardSettleAndVote( d ) ) {
		return;
	}
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// Both ends are extrema of the bottom half, so the part covers the left side of the lower bowl
	// and leaves out the waist's upper flank.
	const auto lowerLeft = d.Tools()->GetContourPart( BottomHalfExtremum( d, 135 ), BottomHalfExtremum( d, -135 ) );
	d.Add( WhiteHillOf( lowerLeft, 0, d.Width() ) );
	d.Add( h1.IsPresent() ? h1.Arc( 2 )->TotalStrictness() / d.LineThickness() : Undefined );
}

static void NativePatternC5554( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndSettle( d ) && WeightsRules( d ) ) ) {
		return;
	}

	CConnectedContour* const body = OutermostContour( d, -100 );
	// Inner contours are counted in units of the line thickness, and only if the outer contour is
	// tall enough to stand for the character; otherwise a count of 0 would look like a real
	// finding.
	d.Add( body->Height() > Part( 512, d.FrameHeight() ) ? body->NumberOfLargeInside( d.LineThickness() ) : Undefined );
	d.Add( h1.IsPresent() ? h1.Arc( 3 )->TotalStrictness() / d.FrameWidth() : Undefined );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->TotalStrictness() / d.FrameWidth() : Undefined );
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Height() ) );
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	AddCoveredOrUndefined( d );
	// The scores close the list here, while many other functions open with them. Moving the call
	// would shift the features before it.
	AddScoresWithStructDifference( d );
}

// Adds no measure of its own: after the rules the standard set for both hypotheses is all it
// gives. NativePatternC5560 does the same behind a different guard and with SoleAbove set.
static void NativePatternC5555( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndSettle( d ) && VoteWeightsRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
}

static void NativePatternC5556( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardSettleAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	// Divided by the arc's own height, so the value describes its shape and does not change with
	// its size.
	d.Add( h2.IsPresent() ? h2.Arc( 2 )->TotalStrictness() / h2.Arc( 2 )->Height() : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
}

// The second grapheme: its arc 2 may end on its arc 3.
static void NativePatternC5557( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto upper = h1.Arc( 2 ), lower = h1.Arc( 3 ), arc = h2.Arc( 2 );
	// V2 alone has a lead rule before the weak weights rules; V1 has to pass through those.
	if( !( GuardAndSettle( d ) && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	const TDistance line = d.LineThickness();
	if( h1.IsPresent() ) {
		d.Add( upper->MaxStrictness() / d.Height() );
		d.Add( lower->MaxStrictness() / d.Height() );
		// The gap between the two bowls, set against the height of the character.
		d.Add( distanceBetweenHypotheses( upper, lower ) / d.Height() );
		d.Add( d.Turn( upper, line, true ) );
	} else {
		d.AddUndefined( 4 );
	}
	// Three outcomes: true where arc 2 ends on arc 3, false where it ends elsewhere, Undefined
	// without the second grapheme.
	d.Add( h2.IsPresent() ? h2.Arc( 3 )->HasPoint( arc->Last() ) : Undefined );
	// How far the arc's end lies below its own top, in line thicknesses: an end 30 below the top
	// with a line of 10 gives 3.
	d.Add( h2.IsPresent() ? LowerBy( arc->Last(), arc->SafeRect().top ) / line : Undefined );
	d.Add( !sameContours( d.Extremum( -90 ), d.Extremum( 90 ) ) );
	d.Add( d.Tools()->NumberOfContours( 2 * line ) );
	const auto right = d.GetContourPart( -90, 90 );
	// The hollow of the right side counts only while the outer contour has no large inside, for
	// with a closed loop the Undefined value is given instead. The defined check stands first and
	// spares the search for the contour.
	d.Add( right->IsDefined() && !OutermostContour( d, -90 )->HasLargeInside( 3 * line )
		? right->WhiteHillHeight( -90 ) / d.FrameHeight() : Undefined );
}

// Of three struct patterns only the first two are looked at.
static void NativePatternC5558( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndSettle( d ) && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// Both bowls go into one sum, so a sharp bend in either raises the value and the feature does
	// not tell which one it was.
	d.Add( h1.IsPresent() ? ( h1.Arc( 2 )->MaxStrictness() + h1.Arc( 3 )->MaxStrictness() ) / d.Width() : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	// The direction -170 leans ten degrees upwards from straight left, so hollows that rise into
	// the character are favoured over level ones.
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), -170, d.FrameWidth() ) );
}

// The second grapheme: a bar (1), a stem (2) and an arc (5).
static void NativePatternC5559( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto bar = h2.Segment( 1 ), stem = h2.Segment( 2 );
	const auto arc = h2.Arc( 5 );
	if( !GuardSettleAndVote( d ) ) {
		return;
	}
	d.Add( d.Tools()->NumberOfContours( Px( 2 ) ) );
	// A lead of V2 wins only while the vote is below 3: with a vote of 2 it ends the pair, with 3
	// the weak confidence rules go on to look at it. The vote must have been looked up by the
	// guard before.
	if( !( d.Lead( V1, 819, 614 ) && d.Prefer( V2, d.Leads( V2, 819, 614 ) && d.Vote() < 3 )
		&& WeakConfidenceRules( d ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( LowerBy( d.Extremum( -135 ), d.Extremum( -45 ) ) / d.FrameWidth() );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.LineThickness() ) );
	if( h2.IsPresent() ) {
		d.Add( LinearitySum( stem ) );
		// Arc against bar and arc against stem are ratios within the grapheme, independent of the
		// image size.
		d.Add( arc->Width() / bar->Width() );
		d.Add( arc->Height() / stem->Height() );
		d.Add( TangentAngle( arc ) );
		d.Add( stem->Angle() );
		d.Add( bar->Angle() );
	} else {
		d.AddUndefined( 6 );
	}
}

// Looks up the vote along with the guard and then hands on the standard set, with no measures of
// its own.
static void NativePatternC5560( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardSettleAndVote( d ) && VoteWeightsRules( d, { .FirstGap = 256, .SoleAbove = 0 } ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
}

// The second grapheme: a stem (1) and an optional stroke (2) that may end on it.
static void NativePatternC5562( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 ), stroke = h2.Segment( 2 );
	if( !GuardSettleAndVote( d ) ) {
		return;
	}
	d.Add( d.Tools()->NumberOfContours( Px( 1 ) ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}

	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	const TDistance line = d.LineThickness();
	d.Add( h1.IsPresent() ? h1.Arc( 2 )->TotalStrictness() / line : Undefined );
	d.Add( h2.IsPresent() ? LinearitySum( stem ) : Undefined );
	// Undefined where the stroke is missing, so that false keeps its one meaning: a stroke is
	// there but does not end on the stem.
	d.Add( h2.IsPresent() && stroke.IsPresent() ? stem->HasPoint( stroke->Last() ) : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), line ) );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), line ) );
}

static void NativePatternC5563( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The Sole rule is split by variant because V2 takes an extra argument of 0 that V1 does not.
	if( !( GuardAndSettle( d ) && WideLeadRules( d ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) ) ) {
		return;
	}

	d.AddStandard( h1, h2 );
	// The shared corner lies at 150 and not at 135, nearer to the left, so the bottom part reaches
	// further round than in 5549.
	const auto bottom = d.GetContourPart( 45, 150 ), left = d.GetContourPart( 150, -135 );
	d.Add( WhiteHillOf( bottom, -90, d.FrameHeight() ) );
	d.Add( DownCrashOf( bottom, d.FrameWidth() ) );
	d.Add( UpCrashOf( bottom, d.FrameWidth() ) );
	d.Add( WhiteHillOf( left, 0, d.FrameWidth() ) );
	d.Add( DownCrashOf( left, d.FrameWidth() ) );
	AddRightSide( d );
	AddUpperSide( d );
}

static void NativePatternC5564( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The chain asks for a majority first and for unanimity after it, with different bounds for
	// each variant. Its order matters, since the first rule to decide ends the pair.
	if( !( GuardAndSettle( d ) && d.Lead( V2, 819, 614, Majority ) && d.Lead( V1, 307, 921, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( V1, Weights, 0 ) && d.Sole( V2, Weights ) ) )
	{
		return;
	}

	d.AddStandard( h1, h2 );
	// The corners at -60 and 60 lie nearer to the top and the bottom than the usual 45 degrees.
	const auto right = d.GetContourPart( -60, 60 );
	d.Add( WhiteHillOf( right, 180, d.FrameWidth() ) );
	d.Add( WhiteHillCountOf( right, 180, d.LineThickness() ) );
	// The way from the back of one bowl to that of the other passes the waist.
	CCalligraphLinearObject* const way = h1.IsPresent()
		? d.Tools()->GetShortestWay( h1.Arc( 2 )->Extremum( -45 ), h1.Arc( 3 )->Extremum( 45 ) ) : nullptr;
	// The way is null without the bowls, and it may also exist without being defined, so both must
	// be tested in this order.
	if( way != nullptr && way->IsDefined() ) {
		d.Add( way->Height() / d.Height() );
		// Adds the deviations to both sides, so the sum is the same measure whichever way the
		// waist bends.
		d.Add( ( way->RightLinearity() + way->LeftLinearity() ) / d.Height() );
	} else {
		d.AddUndefined( 2 );
	}
}

// A const at namespace scope is local to its source unless declared extern, so the word is needed
// for the table to be seen elsewhere. 5561 has no function of its own and runs NativePatternC5551:
// a change there alters both pairs.
extern const CNativePatterns Patterns = {
	{ 5546, NativePatternC5546 }, { 5547, NativePatternC5547 }, { 5548, NativePatternC5548 },
	{ 5549, NativePatternC5549 }, { 5550, NativePatternC5550 }, { 5551, NativePatternC5551 },
	{ 5552, NativePatternC5552 }, { 5553, NativePatternC5553 }, { 5554, NativePatternC5554 },
	{ 5555, NativePatternC5555 }, { 5556, NativePatternC5556 }, { 5557, NativePatternC5557 },
	{ 5558, NativePatternC5558 }, { 5559, NativePatternC5559 }, { 5560, NativePatternC5560 },
	{ 5561, NativePatternC5551 }, { 5562, NativePatternC5562 }, { 5563, NativePatternC5563 },
	{ 5564, NativePatternC5564 } };

} // namespace Native::C5546_TwoBowlsAgainstCorners
