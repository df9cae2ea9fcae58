// The first grapheme is a stem (1) with one bowl (2) of its whole height on its right. It is told from rings and gables
// with marks or tails, from its own barred form, and from triangles and open arcs.
#include "FrameMeasures.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6326_FullBowlAgainstMarkedLetters {

static void NativePatternC6326( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// The count is a value in its own right, added before the rules, and it later decides whether
	// the upper outline is measured.
	const int contours = tools->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	if( !( d.Lead( 819, 614, Majority ) && WeakWeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}

	const bool has1 = h1.IsPresent();
	// The difference keeps the side of the bend: a stem that bows one way gives the opposite sign
	// of one that bows the other way.
	d.Add( has1 ? stem->RightDimentionlessLinearity() - stem->LeftDimentionlessLinearity() : Undefined );
	d.Add( ArcTotalStrictness( h1, 2, d.LineThickness() ) );
	// This tells how far below the stem's start the bowl's top lies. A start in row 10, a bowl top
	// in row 14 and a stem 40 high give 0.1; a bowl rising above the stem gives a negative value.
	d.Add( has1 ? LowerBy( h1.Arc( 2 )->Top(), stem->First() ) / stem->Height() : Undefined );
	AddCoveredOr0( d );
	const CImageRect upper = d.Rect().TopHalf();
	// If the second grapheme is absent, the black that the first leaves over in the upper half
	// takes the place of the comparison. A mark that the first grapheme cannot explain would show
	// here.
	d.Add( has1 && !h2.IsPresent()
		? blackRemainderInRect( h1, upper ) / d.Width() : d.Black( h2, h1, upper, d.Width() ) );
	d.Add( d.BlackOrRest( h1, h2, h2, d.Width() ) );
	// The upper outline is measured only when the picture is one contour, because a separate mark
	// could hold the upper extremes instead of the body. The other branch adds one undefined value
	// to keep the count.
	if( contours == 1 ) {
		const auto top = tools->GetContourPart( TopHalfExtremum( d, -150 ), TopHalfExtremum( d, 60 ) );
		d.Add( top->IsDefined() ? top->ConvexityUpCrash( Px( 1 ) ) / d.LineThickness() : Undefined );
	} else {
		d.Add( Undefined );
	}
	d.AddRecognisers();
}

static void NativePatternC6327( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.White( h1, h2 ) );
	const auto top = tools->GetContourPart( d.Extremum( 180 ), BottomHalfExtremum( d, -60 ) );
	// The divisor is the height of the leftmost contour and not of the frame, so a detached mark
	// that makes the frame taller does not change the scale.
	d.Add( top->IsDefined() ? top->WhiteHillHeight( 90 ) / OutermostContour( d, 180 )->Height() : Undefined );
	d.Add( tools->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
}

// The second grapheme: a ring (1) with an accent (2).
static void NativePatternC6328( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	// Tells whether the accent touches the ring in the second reading.
	d.Add( h2.IsPresent() ? hasCommonPoints( h2.Arc( 1 ), h2.Segment( 2 ) ) : Undefined );
	// An accent with its own contour puts the highest and the lowest points on different contours.
	// The next two values follow the outline between these same extremes, first up the left side
	// and then down the right.
	d.Add( sameContours( d.Extremum( 90 ), d.Extremum( -90 ) ) );
	d.Add( UpCrashOf( d.GetContourPart( 90, -90 ), d.FrameWidth() ) );
	d.Add( UpCrashOf( d.GetContourPart( -90, 90 ), d.FrameWidth() ) );
}

// The second grapheme has two optional dots (3, 4).
static void NativePatternC6329( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The dots are optional, so each use below first asks whether the dot is present.
	const CPointRef dots[] = { h2.Point( 3 ), h2.Point( 4 ) };
	if( !GuardAndVote( d ) ) {
		return;
	}
	const int contours = tools->NumberOfContours( Px( 1 ) );
	d.Add( contours );
	// The first rule needs no backing: the first variant's quality must be almost nothing, and the
	// dot at 3 must be present with a contour of its own. The lone rules are given separately for
	// the two variants because only the second one passes a limit of 0.
	if( !( d.Prefer( V2, d.Quality( V2 ) >= Ratio( 614 ) && d.Quality( V1 ) < Ratio( 10 ) && dots[0].IsPresent()
			&& dots[0]->HasContour() )
		&& d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V1, Weights ) && d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}

	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	const TDistance line = d.LineThickness();
	d.Add( UpCrashOf( d.GetContourPart( -120, -45 ), line ) );
	d.Add( ArcMaxStrictness( h1, 2, line ) );
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	const CImageRect upper = d.Rect().TopHalf();
	d.Add( has1 && !has2 ? whiteLengthInRect( h1, upper ) / d.Height() : d.White( h1, h2, upper, d.Height() ) );
	// Both flags are added before both distances, an order that later values depend on. A flag is
	// defined just when the picture is one contour, and it is true for a dot without its own
	// contour, that is, one merged into the letter.
	for( const CPointRef& dot : dots ) {
		d.Add( contours == 1 && has2 && dot.IsPresent() ? !dot->HasContour() : Undefined );
	}
	for( const CPointRef& dot : dots ) {
		// The distance runs from the dot's centre to the first grapheme's bowl, so it needs both
		// readings. A small value means that the dot may be a piece of that bowl.
		d.Add( has2 && dot.IsPresent() && has1
			? h1.Arc( 2 )->DistanceTo( SafeRectCenter( dot->Rect() ) ) / line : Undefined );
	}
	AddScores( d );
}

// The vote, the contours and the rules by the confidences, then 18: recognisers, covered shares and differences.
static bool RulesAgainstCurvedMark( CDiffFrame& d )
{
	// False means that the guard or a rule has ended the pattern, and the caller must then return
	// without adding more. On true the shared values are already in, so callers add theirs after
	// them.
	if( !( GuardVoteAndContours( d ) && ConfidenceRules( d ) ) ) {
		return false;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	return true;
}

// The second grapheme is a gable with a curved mark (8).
static void NativePatternC6330( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 8 );
	if( !RulesAgainstCurvedMark( d ) ) {
		return;
	}

	// This follows the lower outline from right to left and looks upwards for the white space
	// between the legs, which a closed bowl does not have.
	d.Add( WhiteHillOf( d.GetContourPart( 45, 125 ), -90, d.LineThickness() ) );
	if( h2.IsPresent() ) {
		d.Add( mark->Width() / d.Width() );
		// The sign tells to which side the mark is curved, and a straight one gives a value near
		// 0.
		d.Add( mark->LeftDimentionlessLinearity() - mark->RightDimentionlessLinearity() );
		d.Add( TangentAngle( mark ) );
	} else {
		d.AddUndefined( 3 );
	}
}

// The second grapheme has a curved mark (3).
static void NativePatternC6332( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Arc( 3 );
	if( !RulesAgainstCurvedMark( d ) ) {
		return;
	}

	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	// There may be no body apart from the mark, so the pointer is tested before its right side is
	// measured.
	CConnectedContour* const body = BodyUnderMark( d );
	d.Add( body != nullptr ? UpCrashOf( SideOf( d, body, -45, 45 ), d.LineThickness() ) : Undefined );
	if( h2.IsPresent() ) {
		d.Add( { mark->Width() / d.Width(), mark->RightDimentionlessLinearity(), TangentAngle( mark ) } );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( SegmentRightBend( h1, 1 ) );
}

// The second grapheme is a gable with a tail (6) at its right leg (2); together the two may pass for the bowl.
static void NativePatternC6333( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto leg = h2.Segment( 2 );
	const auto tail = h2.Arc( 6 );
	// A strong lead of the gable is held back when three things meet: its leg and tail touch, the
	// first grapheme is present, and that grapheme's bowl has no strictness above the line's
	// thickness. The strokes could then be a real bowl, so the choice is left to the rules by the
	// weights.
	if( !( d.Guard() && d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && ( !hasCommonPoints( leg, tail ) || !h1.IsPresent()
			|| h1.Arc( 2 )->MaxStrictness() > d.LineThickness() ) )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}

	AddScores( d );
	d.Add( d.WhiteOrGaps( h1, h2, h1, d.Height() ) );
	AddBlackOrOtherRest( d, h2, h1 );
	// True when the tail starts at the very point where the leg ends, so that the two run on as
	// one stroke.
	d.Add( h2.IsPresent() ? leg->DestPointIndex() == tail->SourcePointIndex() : Undefined );
	d.Add( SegmentLeftBend( h2, 2 ) );
	// The variables are declared bottom first, but the contour part must go from top to bottom to
	// follow the right side. Whether both points share a contour is added too, since a detached
	// tail breaks that side.
	const CContourPixel bottom = RightHalfExtremum( d, 60 ), top = RightHalfExtremum( d, -45 );
	d.Add( UpCrashOf( tools->GetContourPart( top, bottom ), d.FrameWidth() ) );
	d.Add( sameContours( bottom, top ) );
}

static void NativePatternC6334( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.White( h1, h2 ) );
	// From -135 to 45 the outline passes over the top and down the right side, which is where the
	// bowl should be convex. The next value is true when the two ends lie on different contours.
	d.Add( UpCrashOf( d.GetContourPart( -135, 45 ), d.FrameHeight() ) );
	d.Add( !sameContours( d.Extremum( -135 ), d.Extremum( 45 ) ) );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( ArcMaxStrictness( h1, 2, d.LineThickness() ) );
}

static void NativePatternC6335( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !d.Guard() ) {
		return;
	}
	// The vote and the contours are added between the guard and the rules, so they are there even
	// when a rule settles the pair.
	AddVoteAndContours( d, Px( 1 ) );
	if( !VoteRules( d, { .SoleAbove = 0 } ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	// The white hill is looked for downwards from the upper outline, and shows a gap between the
	// stem's top and the bowl or a mark.
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.Width() ) );
	d.Add( ArcTotalStrictness( h1, 2, d.LineThickness() ) );
}

// The second grapheme is the same with a curved mark (3), which may be just the top of the stem.
static void NativePatternC6336( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	const auto bowl = h1.Arc( 2 ), otherBowl = h2.Arc( 2 ), mark = h2.Arc( 3 );
	// The mark is free when its end is not a point of the first grapheme's stem. If it is on that
	// stem, the mark may be just the stem's top, and neither lead of the second variant is
	// accepted. Without a first grapheme there is no stem to confuse it with.
	const auto isMarkFree = [&] { return !h1.IsPresent() || !stem->HasPoint( mark->Last() ); };
	// The weaker lead of the first variant also needs the upper half to hold no black that its
	// strokes leave over, since such black could be the mark.
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Prefer( V2, d.Leads( V2, 819, 614 ) && isMarkFree() )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && blackRemainderInRect( h1, d.Rect().TopHalf() ) == 0 )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Unanimous ) && isMarkFree() ) && d.Sole( Unanimous ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	AddSeparateContours( d, 120, -120 );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ) );
	d.Add( ArcMaxStrictness( h1, 2, d.LineThickness() ) );
	d.Add( tools->NumberOfContours( Px( 1 ) ) );
	d.Add( SegmentBend( h1, 1 ) );
	if( h2.IsPresent() ) {
		d.Add( TangentAngle( mark ) );
		// The mark is compared with the bowl of its own grapheme, so both measures come from one
		// reading and do not depend on the first grapheme.
		d.Add( mark->Height() / otherBowl->Height() );
		d.Add( RighterBy( SafeRectCenter( mark->Rect() ), h2.Segment( 1 )->First() ) / otherBowl->Width() );
	} else {
		d.AddUndefined( 3 );
	}
	// These two signed distances describe the joint at the top from both sides: the stem's start
	// from the bowl, and the bowl's start from the stem. Each is divided by a size of the stroke
	// it is measured across.
	d.Add( h1.IsPresent() ? bowl->SignedDistanceToPoint( stem->First() ) / stem->Height() : Undefined );
	d.Add( h1.IsPresent() ? stem->SignedDistanceToPoint( bowl->First() ) / bowl->Width() : Undefined );
}

// The second grapheme is the same with a bar (3) across the middle of its stem (1).
static void NativePatternC6337( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 ), bar = h2.Segment( 3 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	if( !h2.IsPresent() ) {
		// Six values follow for a present second grapheme, the pair of length and angle counting
		// as two. A value added below must be counted here as well.
		d.AddUndefined( 6 );
		return;
	}
	const TDistance line = d.LineThickness();
	// The sign shows the side of the stem. With a line of 4, bar ends at -8 and 8 give -2 and 2, a
	// bar that crosses; ends at 0 and 8 give 0 and 2, a bar that starts on the stem and leaves it
	// on one side.
	d.Add( stem->SignedDistanceToPoint( bar->First() ) / line );
	d.Add( stem->SignedDistanceToPoint( bar->Last() ) / line );
	d.Add( { bar->Length() / line, bar->Angle() } );
	// A bar that begins on the first grapheme's bowl may be a piece of that bowl. This needs both
	// readings, hence the second test inside the branch.
	d.Add( h1.IsPresent() ? h1.Arc( 2 )->HasPoint( bar->First() ) : Undefined );
	const CImagePoint middle = stem->GetMiddlePoint( Ratio( 512 ) );
	// The farther end counts, so a slanted bar is not taken for a central one because one end
	// happens to be level. Ends 2 above and 6 below the middle of a stem 40 high give 0.15.
	d.Add( max( abs( LowerBy( middle, bar->Last() ) ), abs( LowerBy( middle, bar->First() ) ) ) / stem->Height() );
}

// Three struct patterns, of which the last is not looked at.
static void NativePatternC6338( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The lone rule covers just the first variant; nothing here prefers the second one on the
	// weights alone.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V1, Weights ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameHeight() ) );
}

static void NativePatternC6339( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardVoteAndContours( d ) ) {
		return;
	}
	const CContourPixel topLeft = TopHalfExtremum( d, -140 );
	d.Add( UpCrashOf( tools->GetContourPart( topLeft, TopHalfExtremum( d, -40 ) ), d.LineThickness() ) );
	CConnectedContour* const top = tools->GetContour( topLeft );
	// Holes are counted only in a contour that is tall enough to be the letter and not a mark
	// above it. The size limit never falls below Px( 2 ), so with very thin lines specks are not
	// counted as holes.
	d.Add( IsTallerThan( d, top, 409 ) ? top->NumberOfLargeInside( max( d.LineThickness(), Px( 2 ) ) ) : Undefined );
	if( !( d.Lead( 819, 614 ) && d.Lead( 307, 153, Unanimous ) && d.Sole( V1, Unanimous ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
}

// The second grapheme is a triangle (1, 2, 3): how round the bowl is above and below its lower right corner.
static void NativePatternC6340( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h1.Segment( 1 );
	const auto bowl = h1.Arc( 2 );
	// Only the first variant has a lead rule here, so the triangle can be preferred by the lone
	// rule on the weights or not at all.
	if( !( d.Guard() && d.Lead( V1, 307, 256, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( ArcMaxStrictness( h1, 2, d.LineThickness() ) );
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), true ) );
	if( h1.IsPresent() ) {
		d.Add( { stem->Angle(), stem->Height() / d.Height() } );
		// The extremum at 30 lies at the lower right, where a triangle would have its corner. The
		// bowl is cut there, and each piece is measured alone: a round bowl bulges in both, while
		// the sides of a triangle leave both nearly straight.
		const CImagePoint corner = bowl->Extremum( 30 );
		const auto upper = bowl->GetStartPart( corner ), lower = bowl->GetEndPart( corner );
		d.Add( { upper->LeftLinearity() / d.Width(), lower->LeftLinearity() / d.Width() } );
		// If the bowl ends at that very corner, the lower piece starts and ends at one index and
		// has no direction, so the angle is undefined.
		d.Add( lower->SourcePointIndex() != lower->DestPointIndex() ? TangentAngle( lower ) : Undefined );
	} else {
		d.AddUndefined( 5 );
	}
	const auto bottom = d.GetContourPart( 30, 150 );
	// Both signs are taken from the same lower outline, so a base that sags and one that is dented
	// can be told apart.
	d.Add( { UpCrashOf( bottom, d.FrameHeight() ), DownCrashOf( bottom, d.FrameHeight() ) } );
	if( h2.IsPresent() ) {
		// The three sides of the triangle are checked for bending on a chosen side each: the right
		// of 1 and 3, but the left of 2.
		d.Add( h2.Segment( 1 )->RightLinearity() / d.Height() );
		d.Add( h2.Segment( 3 )->RightLinearity() / d.Height() );
		d.Add( h2.Segment( 2 )->LeftLinearity() / d.Height() );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC6341( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The order goes from strong leads to weak ones and then to the lone rules. The first variant
	// has two lone rules, one backed by the weights and one that needs no backing but passes a
	// limit of 512.
	if( !( d.Guard()
		&& d.Lead( 819, 614, Majority )
		&& d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( V1, Weights )
		&& d.Sole( V1, Unbacked, 512 )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}

	d.AddStandard( h1, h2 );
	const auto top = d.GetContourPart( -120, -60 ), left = d.GetContourPart( 120, -120 );
	d.Add( UpCrashOf( top, d.FrameWidth() ) );
	d.Add( UpCrashOf( left, d.FrameWidth() ) );
	// Here the name stands for the first grapheme's stem and not for the thickness of the line, as
	// it does in other methods.
	const auto line = h1.Segment( 1 );
	d.Add( h1.IsPresent() ? line->Angle() : Undefined );
	d.Add( h1.IsPresent() ? line->Height() / d.Height() : Undefined );
	const auto biggest = tools->GetBiggestContour( d.Frame() );
	d.Add( biggest->IsDefined() ? biggest->NumberOfLargeInside( Part( 307, d.FrameHeight() ) ) : Undefined );

	// The rest describes an arc whose ends lie apart.
	const auto arc = h2.Arc( 1 );
	// The tests protect what follows: several values are divided by the arc's height, and a closed
	// arc, or one whose ends nearly meet, has no opening to describe. The nine undefined values
	// match the nine added below, and the closing rule is then skipped too.
	if( !( h2.IsPresent() && arc->Height() > 0 && !arc->IsCircle()
		&& DistanceBetweenPoints( arc->First(), arc->Last() ) > d.LineThickness() ) )
	{
		d.AddUndefined( 9 );
		return;
	}
	const CImagePoint first = arc->First(), last = arc->Last();
	const TDistance height = arc->Height(), drop = LowerBy( first, arc->SafeRect().top );
	d.Add( drop / height );
	d.Add( LowerBy( arc->SafeRect().bottom, last ) / height );
	d.Add( LowerBy( first, d.Rect().top ) / d.Height() );
	// This is 0 when the arc itself reaches the picture's extreme near the top, and differs from 0
	// when that extreme belongs to something else or lies aside.
	d.Add( RighterBy( arc->Extremum( -100 ), d.At( tools->VectorExtremumInRect( d.Rect(), -100 ) ) ) / d.Width() );
	const auto isOpen = []( CCalligraphArc* part ) { return part->SourcePointIndex() != part->DestPointIndex(); };
	// The end piece runs from near the bottom of the arc to its last point, and its tangent tells
	// where the lower end is heading.
	const auto end = arc->GetEndPart( arc->Extremum( 100 ) );
	d.Add( end->Height() / height );
	d.Add( end->Height() > 0 && isOpen( end ) ? TangentAngle( end ) : Undefined );
	auto start = arc->GetStartPart( arc->Extremum( -100 ) );
	// The arc may pass its own last point before it reaches the top. The piece is then cut to
	// begin at that point, so the overlap is not counted in its height and direction.
	if( start->ContainsPoint( arc->DestPointIndex() ) ) {
		start = start->GetEndPart( last );
	}
	d.Add( start->Height() / height );
	// A piece of one point, or one that returns to its starting index, has no tangent to take.
	d.Add( !start->HasOnlyOnePoint() && isOpen( start ) ? TangentAngle( start ) : Undefined );
	d.Add( arc->MaxJumpLength() / d.Height() );

	// This rule stands last, so all the values are in before it, and its result is not needed. It
	// prefers the first variant when the arc starts close to its top and its end is not much
	// lower: a start in row 12 and an end in row 20 differ by 8, which must be under the share of
	// the height.
	d.Prefer( V1, drop < Part( 204, height ) && LowerBy( last, first ) < Part( 307, height )
		&& d.Quality( V1 ) > Ratio( 102 ) );
}

static void NativePatternC6342( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( { SegmentRightBend( h1, 1 ), SegmentAngle( h1, 1 ) } );
	// This is 0 when the arc ends at its rightmost point and grows as the end turns back to the
	// left: 6 back on a width of 30 gives 0.2.
	d.Add( h2.IsPresent() ? RighterBy( arc->Right(), arc->Last() ) / arc->Width() : Undefined );
}

static void NativePatternC6343( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1 ) );
	// The right outline is followed downwards, and the next value tells whether its two ends lie
	// on different contours, as they do when the right side is broken.
	d.Add( UpCrashOf( d.GetContourPart( -45, 45 ), d.LineThickness() ) );
	d.Add( !sameContours( d.Extremum( -45 ), d.Extremum( 45 ) ) );
	d.Add( ArcMaxStrictness( h1, 2, d.LineThickness() ) );
	d.Add( ArcTurn( d, h1, 2, d.LineThickness(), true ) );
}

// Entry 6331 has no function here, because SameAs points it to pattern 5479. As in any such table,
// extern gives the const object external linkage, and the number in each entry must agree with the
// function beside it.
extern const CNativePatterns Patterns = {
	{ 6326, NativePatternC6326 }, { 6327, NativePatternC6327 }, { 6328, NativePatternC6328 },
	{ 6329, NativePatternC6329 }, { 6330, NativePatternC6330 }, { 6331, SameAs( 5479 ) },
	{ 6332, NativePatternC6332 }, { 6333, NativePatternC6333 }, { 6334, NativePatternC6334 },
	{ 6335, NativePatternC6335 }, { 6336, NativePatternC6336 }, { 6337, NativePatternC6337 },
	{ 6338, NativePatternC6338 }, { 6339, NativePatternC6339 }, { 6340, NativePatternC6340 },
	{ 6341, NativePatternC6341 }, { 6342, NativePatternC6342 }, { 6343, NativePatternC6343 } };

} // namespace Native::C6326_FullBowlAgainstMarkedLetters
