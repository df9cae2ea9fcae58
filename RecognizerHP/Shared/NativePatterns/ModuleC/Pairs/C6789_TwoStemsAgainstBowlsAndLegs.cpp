// The first grapheme has a left (1) and a right stem (2) that a stroke (3) joins. It is told from shapes with a bowl, a
// roof or an arch, by whether the stems are open above and below.
#include "FrameMeasures.h"
#include "RecurringRuns.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6789_TwoStemsAgainstBowlsAndLegs {

// An unbroken bowl (2) that holds the right stem whole speaks for the second grapheme.
static void NativePatternC6789( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h1.Segment( 1 ), right = h1.Segment( 2 ), link = h1.Segment( 3 );
	const auto bowl = h2.Arc( 2 );
	if( !( d.Guard() && TwoWeightsRules( d ) ) ) {
		return;
	}
	AddBlackOrOwnRest( d, h1, h2 );
	if( h1.IsPresent() ) {
		d.Add( right->LeftDimentionlessLinearity() );
		d.Add( ClockwiseTurn( link, left ) );
		// How much of the left stem hangs below the start of the link: near 0 when the link leaves
		// from the stem's foot, near 1 when it leaves from its top.
		d.Add( LowerBy( left->Last(), link->First() ) / left->Height() );
	} else {
		d.AddUndefined( 3 );
	}
	const bool haveBoth = h1.IsPresent() && h2.IsPresent();
	// Testing haveBoth first keeps the bowl from being read when h2 is missing. Unbroken means
	// that the arc has no white stretch at all.
	const bool isUnbroken = haveBoth && bowl->WhiteSegmentsLength() == 0;
	// This rule comes after the first features, so they stay added when it makes the function
	// leave. Its condition starts with isUnbroken, which is false unless both hypotheses are
	// present, and so shields the reads of the bowl and the stems behind it.
	if( !d.Prefer( V2, isUnbroken && bowl->SourcePointIndex() == left->SourcePointIndex()
		&& bowl->HasPoint( right->First() ) && bowl->HasPoint( right->Last() )
		&& d.Quality( V2 ) > d.Quality( V1 ) ) )
	{
		return;
	}
	// Not the same question as in the rule above: here the bowl must pass through the starts of
	// both stems, there through both ends of the right stem.
	d.Add( haveBoth ? isUnbroken && bowl->HasPoint( left->First() ) && bowl->HasPoint( right->First() ) : Undefined );
	d.Add( ArcTurn( d, h2, 2, 2 * d.LineThickness(), true ) );
	d.AddQualities();
	d.Add( { d.Contour( V1 ), d.Contour( V2 ), d.StructDifference(), d.Contour( V1 ) - d.Contour( V2 ) } );
}

// The first feature is always undefined.
static void NativePatternC6790( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto link = h1.Segment( 3 );
	if( !d.Guard() ) {
		return;
	}
	// The placeholder keeps the vote and all later features one position further on. It goes in
	// ahead of the rules, so it is there even when they end the function.
	d.AddUndefined( 1 );
	d.AddVote();
	if( !( d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Weights ) ) ) {
		return;
	}
	d.Add( d.BlackOrRest( h1, h2, h2, d.Height() ) );
	if( h1.IsPresent() ) {
		// The sum mixes the right stem with the link, and the link's own value follows it. With a
		// sum of 0.9 and a link of 0.4, the stem's share is 0.5.
		d.Add( h1.Segment( 2 )->LeftDimentionlessLinearity() + link->RightDimentionlessLinearity() );
		d.Add( link->RightDimentionlessLinearity() );
		// Negative when the link ends above the foot of the left stem, zero when it ends level
		// with it.
		d.Add( LowerBy( link->Last(), h1.Segment( 1 )->Last() ) / d.Height() );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( UpCrashOf( OutlineBetweenFeet( d ), d.FrameHeight() ) );
	AddScoresThenVectorLevel( d );
}

// Where the lowest point lies against the left stem.
static void NativePatternC6791( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h1.Segment( 1 );
	if( !( GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && d.Lead( 307, 153, Unanimous ) && WeightsAloneRule( d ) ) ) {
		return;
	}
	d.Add( d.BlackOrRest( h1, h2, h2, d.Height() ) );
	d.Add( HollowFromBelow( d ) );
	if( h1.IsPresent() ) {
		// The search is limited to the frame's rectangle, so ink outside it cannot become the
		// lowest point.
		const CImagePoint lowest = d.At( tools->VectorExtremumInRect( d.Rect(), 90 ) );
		// The two features place that point against the stem: first how far it lies below the
		// stem's foot, in stem heights, then where it falls along the stem's segment.
		d.Add( LowerBy( lowest, left->Last() ) / left->Height() );
		d.Add( ProjectionPointToSegment( lowest, left->GetSegment() ) );
	} else {
		d.AddUndefined( 2 );
	}
	AddScoresThenVectorLevel( d );
	AddCoveredOr0( d );
}

// To which stem the summit of the hollow between the feet is nearer.
static void NativePatternC6792( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h1.Segment( 1 ), right = h1.Segment( 2 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614, Majority ) && d.Lead( 307, 153, Weights )
		&& WeightsAloneRule( d ) ) )
	{
		return;
	}
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	const TDistance thickness = d.LineThickness();
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( WhiteHillCountOf( top, 90, Px( 1 ) ) );
	// The second count takes a floor that grows with the pen. It is Undefined for lines of exactly
	// Px( 2 ) or thinner.
	d.Add( thickness > Px( 2 ) ? WhiteHillCountOf( top, 90, Part( 512, thickness ) ) : Undefined );

	CContourPixel leftFoot = d.Extremum( 135 ), rightFoot = d.Extremum( 45 );
	// A contour part needs both ends on one contour. If the lowest corners lie on different ones,
	// the feet are looked for again from the ends of the stems, along each stem's own line.
	// Without h1 the corners stay as they are.
	if( h1.IsPresent() && !sameContours( leftFoot, rightFoot ) ) {
		leftFoot = tools->TakeNearestPoint( left->Last(), ImageLineToDirection( left->GetLine() ) );
		rightFoot = tools->TakeNearestPoint( right->Last(), ImageLineToDirection( right->GetLine() ) );
	}
	const auto bottom = tools->GetContourPart( rightFoot, leftFoot );
	d.Add( WhiteHillCountOf( bottom, -90, Px( 1 ) ) );
	// The new feet may still lie on different contours, hence the IsDefined test. Feet that
	// coincide are left out because a segment of no length has no direction.
	if( h1.IsPresent() && bottom->IsDefined() && leftFoot != rightFoot ) {
		const CImageSegment feet{ ContourPixelToImagePoint( leftFoot ), ContourPixelToImagePoint( rightFoot ) };
		// Up is taken square to the line through the feet, so a sloping letter is measured along
		// its own axis. Level feet have angle 0 and give -90, straight up; if that line falls by
		// 10 degrees to the right, up becomes -80.
		const TDirection up = NormalizeAngle( SafeSegmentAngle( feet ) - 90 );
		const CImagePoint summit = ContourPixelToImagePoint( bottom->Extremum( up ) );
		const TDistance toLeft = left->DistanceTo( summit ), toRight = right->DistanceTo( summit );
		// Runs from -1 to 1 and is positive when the summit is nearer the left stem. Distances of
		// 3 to the left and 9 to the right give 6 / 12 = 0.5; equal distances give 0.
		d.Add( ( toRight - toLeft ) / ( toLeft + toRight ) );
	} else {
		d.AddUndefined( 1 );
	}
	d.Add( SegmentLeftBend( h1, 3 ) );
	d.Add( SegmentAngle( h1, 1 ) );
	d.Add( h1.IsPresent() ? ClockwiseTurn( left, right ) : Undefined );
	AddScoresWithStructDifference( d );
}

static void NativePatternC6793( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && TwoWeightsRules( d ) ) ) {
		return;
	}
	// The scale depends on what is present: the width with both hypotheses, the height when one is
	// missing. The black and the white feature must share it to stay comparable.
	const TDistance length = h1.IsPresent() && h2.IsPresent() ? d.Width() : d.Height();
	d.Add( d.BlackOrRest( h2, h1, h1, length ) );
	d.Add( d.WhiteOrGaps( h2, h1, h2, length ) );
	d.Add( WhiteHillOf( OutlineBetweenFeet( d ), -90, d.LineThickness() ) );
	d.Add( h2.IsPresent() ? h2.Arc( 1 )->HasPoint( h2.Arc( 2 )->Last() ) : Undefined );
	AddScoresWithStructDifference( d );
	d.Add( d.Pair()->RasterRecognizerDiffLevel() );
}

static void NativePatternC6794( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h1.Segment( 1 );
	const auto tail = h2.Arc( 3 );
	if( !( GuardAndVote( d ) && d.Lead( 819, 614, Majority ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	AddDiffLevelsVectorFirst( d );
	AddBlackBothWays( d, h2, h1 );
	const bool hasTail = h2.IsPresent() && tail.IsPresent();
	d.Add( hasTail ? LowerBy( h2.Arc( 1 )->Top(), tail->Last() ) / d.Height() : Undefined );
	const auto bottom = OutlineBetweenFeet( d );
	// These are the highest points of the lower edge, leaning slightly right and slightly left.
	// Under a pointed roof they nearly coincide and give about 0; a flat roof 20 wide in a frame
	// 50 wide gives 0.4.
	d.Add( bottom->IsDefined()
		? RighterBy( bottom->Extremum( -80 ), bottom->Extremum( -100 ) ) / d.FrameWidth() : Undefined );
	const auto top = tools->GetContourPart( LeftHalfExtremum( d, -120 ), RightHalfExtremum( d, -60 ) );
	d.Add( WhiteHillOf( top, 90, d.FrameHeight() ) );
	// The hill is tested before its location is asked for, so a top edge without a hollow gives
	// Undefined and not a distance to a meaningless point.
	d.Add( h1.IsPresent() && HasWhiteHill( top, 90, 0 )
		? left->DistanceTo( ContourPixelToImagePoint( top->WhiteHillLocation( 90 ) ) ) / d.FrameHeight() : Undefined );
	d.Add( h1.IsPresent() ? LowerBy( h1.Segment( 2 )->First(), left->First() ) / d.Height() : Undefined );
	d.Add( FirstArcTurn( d, h2, true ) );
	d.Add( hasTail ? d.Turn( tail, d.LineThickness(), false ) : Undefined );
	d.Add( HeightInLetters( d ) );
}

static void NativePatternC6795( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The order decides, since the chain stops at the first rule that holds: the general lead,
	// then a first variant with a wide, backed gap, then the second variant's lead.
	if( !( d.Guard() && d.Lead( 819, 614, Majority )
		&& d.Prefer( V1, d.Gap( V1 ) > Ratio( 563 ) && d.IsBacked( V1, Unanimous ) )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Weights, 0 ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	const TDistance length = h1.IsPresent() && h2.IsPresent() ? d.Width() : d.Height();
	d.Add( { d.BlackOrRest( h1, h2, h1, length ), d.BlackOrRest( h2, h1, h2, length ) } );
	d.Add( h2.IsPresent() ? TangentAngle( h2.Arc( 2 ) ) : Undefined );
	d.Add( HasSegment( h2, 4 ) ? h2.Segment( 4 )->Length() / h2.Segment( 1 )->Length() : Undefined );
	// Each of the two features needs just one hypothesis, yet they are given only together, so
	// that the ends of the stem and the arc can be compared. Each is 0 at the letter's bottom; an
	// end 5 above it in a letter 50 high gives 0.1.
	if( HasSegment( h1, 1 ) && h2.IsPresent() && h2.Arc( 3 ).IsPresent() ) {
		d.Add( LowerBy( d.Rect().bottom, h1.Segment( 1 )->SafeRect().bottom ) / d.Height() );
		d.Add( LowerBy( d.Rect().bottom, h2.Arc( 3 )->First() ) / d.Height() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( SegmentRightBend( h1, 1 ) );
}

// The first grapheme leads only where the character is at least as tall as a small letter.
static void NativePatternC6796( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A lambda, so the heights are compared only when a rule gets that far: both uses stand behind
	// Leads.
	const auto isTall = [&] { return d.FrameHeight() >= SmallLetterHeight( d ); };
	if( !( d.Guard()
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && isTall() )
		&& d.Lead( V2, 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Weights ) && isTall() )
		&& d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}
	d.AddRecognisers();
	AddCoveredOr0( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( LiftInLetters( d ) );
	d.Add( HeightInLetters( d ) );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ) );
	// The same two corners as above in the opposite order, which gives the rest of the outline:
	// down the right side, under the feet and up the left side.
	d.Add( WhiteHillOf( d.GetContourPart( -45, -135 ), -90, d.LineThickness() ) );
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( d.FrameHeight() / d.FrameWidth() );
	d.Add( FirstArcTurn( d, h2, true ) );
}

// The numbers run from 6789 to 6797; the last has no function here and refers to 5494. A new
// function takes effect only through an entry in this table.
extern const CNativePatterns Patterns = {
	{ 6789, NativePatternC6789 }, { 6790, NativePatternC6790 }, { 6791, NativePatternC6791 },
	{ 6792, NativePatternC6792 }, { 6793, NativePatternC6793 }, { 6794, NativePatternC6794 },
	{ 6795, NativePatternC6795 }, { 6796, NativePatternC6796 }, { 6797, SameAs( 5494 ) } };

} // namespace Native::C6789_TwoStemsAgainstBowlsAndLegs
