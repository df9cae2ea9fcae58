// Mostly signs of straight strokes against signs of one arc, such as a square bracket against a round one: how sharply
// the arc turns, how straight the strokes are, and how far the outline bulges.
#include "ArcEnds.h"
#include "WholeOpenings.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8833_CorneredAgainstRoundSigns {

// 17: the guard, the vote, and the number of contours above half that width; ConfidenceRules; AddRecognisersThenCover.
static bool OpenCountingWideContours( CDiffFrame& d, TDistance ( CNativeFrame::*width )() const )
{
	// Refuses before the vote is added. The guard can't be joined to the rules in one condition,
	// because the vote and the contours must be added between them.
	if( !d.Guard() ) {
		return false;
	}
	// The caller says by a pointer to member whether the character's or the frame's width counts.
	// For a width of 40, contours above 20 are counted.
	AddVoteAndContours( d, Part( 512, ( d.*width )() ) );
	// ConfidenceRules runs first, as the argument of the call. False means that the caller must
	// return without adding its own features.
	return ScoreIfUndecided( d, ConfidenceRules( d ) );
}

// 2: the black and the white that a has and b lacks.
static void AddSurplus( CDiffFrame& d, const CCompoundRef& a, const CCompoundRef& b )
{
	// The black comes first, then the white. The result isn't symmetric: callers choose whose
	// surplus is measured by the order of a and b.
	d.Add( { d.Black( a, b ), d.White( a, b ) } );
}

// How far the upper and the lower outline bulge between the diagonal extremes, by the frame's height.
static CFeature TopBulge( const CDiffFrame& d )
{
	// From the upper left to the upper right, the left hand points out of the character. A left
	// deviation is therefore an outward bulge, and a dent is not measured by it.
	return LeftDeviationOf( d.GetContourPart( -135, -45 ), d.FrameHeight() );
}

static CFeature BottomBulge( const CDiffFrame& d )
{
	// The lower outline runs from right to left, so here too the left hand points outwards, and
	// the same measure serves both sides.
	return LeftDeviationOf( d.GetContourPart( 45, 135 ), d.FrameHeight() );
}

static void NativePatternC8833( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidences( d ) ) {
		return;
	}
	AddSurplus( d, h1, h2 );
	// Defined only when the first hypothesis is missing; when it is present, the surplus above has
	// to tell the pair.
	d.Add( !h1.IsPresent() ? RestOf( d, h2, d.Width() ) : Undefined );
	d.Add( WhiteHillCountOf( d.GetContourPart( -45, 45 ), 180, d.LineThickness() ) );
}

static void NativePatternC8834( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenCountingWideContours( d, &CNativeFrame::Width ) ) {
		return;
	}
	AddBlackBothWays( d, h1, h2 );
	// The flag chooses the sense of the turn, false for left and true for right. C8834 and C8835
	// differ in it, and also in the width used for counting contours.
	d.Add( FirstArcTurn( d, h2, false ) );
	d.Add( SegmentLeftBend( h1, 1 ) );
	// Stroke 2 is asked for separately, so a first hypothesis without it gives Undefined here
	// while the bend of stroke 1 is still measured.
	d.Add( HasSegment( h1, 2 ) ? SegmentRightBend( h1, 2 ) : Undefined );
}

static void NativePatternC8835( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenCountingWideContours( d, &CNativeFrame::FrameWidth ) ) {
		return;
	}
	AddSurplus( d, h1, h2 );
	d.Add( TopBulge( d ) );
	d.Add( FirstArcTurn( d, h2, true ) );
}

static void NativePatternC8836( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !ScoreIfUndecided( d, d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddBlackBothWays( d, d.Hypothesis( 4 ), d.Hypothesis( 3 ) );
	d.Add( d.Height() / d.Width() );
	const auto body = OutermostContour( d, 90 );
	// The outline features make sense only for a lowest contour that is nearly as tall as the
	// whole: 921/1024 is about nine tenths. The three Undefined replace the hollow, the count and
	// the crash below.
	if( !IsTallerThan( d, body, 921 ) ) {
		d.AddUndefined( 3 );
		return;
	}
	const TDistance height = d.FrameHeight();
	const auto right = SideOf( d, body, -80, 80 );
	d.Add( WhiteHillOf( right, 180, height ) );
	// The frame's height also sets the least depth here, although the hollows are measured
	// sideways: about 6 for a height of 60.
	d.Add( WhiteHillCountOf( right, 180, Part( 102, height ) ) );
	// The leftmost point in the lowest fifth of the frame, from 819/1024 down: rows 80 to 100 of
	// 100. The next line takes the rightmost point in the middle fifth, about rows 40 to 60.
	const CContourPixel foot = body->ExtremumInRect( 180, RelativeRect( d.Frame(), 0, 819, 1024, 1024 ) );
	const CContourPixel middle = body->ExtremumInRect( 0, RelativeRect( d.Frame(), 0, 409, 1024, 614 ) );
	// From the middle of the right side, down and round the bottom to the left foot. Swapping the
	// ends would take the rest of the outline, over the top, instead.
	d.Add( UpCrashOf( d.Tools()->GetContourPart( middle, foot ), height ) );
}

// The sides, and how the arcs of either hypothesis meet their stems.
static void NativePatternC8843( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( Weights, 0 ) ) ) {
		return;
	}
	AddStandardThenSides( d );
	if( h2.IsPresent() ) {
		const auto stem = h2.Segment( 1 );
		// The second hypothesis may have its arc as stroke 2 or as stroke 4; 4 is taken when 2 is
		// missing, and may be missing as well.
		const auto arc = h2.Arc( h2.Arc( 2 ).IsPresent() ? 2 : 4 );
		const bool hasArc = arc.IsPresent();
		// A hypothesis without either arc gives 0 for both features, and a missing hypothesis
		// gives Undefined, so the two cases remain distinct.
		d.Add( ( hasArc ? stem->DistanceTo( arc->Last() ) : Px( 0 ) ) / d.FrameWidth() );
		d.Add( ( hasArc ? LowerBy( arc->SafeRect().top, stem->SafeRect().top ) : Px( 0 ) ) / d.Height() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( HasFoundArc( h1, 3 ) ? h1.Segment( 2 )->DistanceTo( h1.Arc( 3 )->First() ) / d.Width() : Undefined );
}

// A lead counts for the first variant only when the character is one contour. What can't be measured declines.
static void NativePatternC8848( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Contours are counted from 1 pixel on, so even a speck of that size makes the character more
	// than one contour.
	const bool isWhole = d.Tools()->NumberOfContours( Px( 1 ) ) == 1;
	// Leads only tests, and Prefer makes the choice, which allows isWhole to be added for the
	// first variant. When the first leads but the character is in several contours, the chain goes
	// on to the next rule instead of ending.
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614, Majority ) && isWhole ) && d.Lead( V2, 819, 614, Majority )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous ) && isWhole ) && d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	// The white that the first hypothesis has alone over the whole character, but the black of the
	// second one in its lower half only.
	d.Add( { d.White( h1, h2 ), d.Black( h2, h1, d.Rect().BottomHalf(), d.Height() ) } );
	AddCoveredOrUndefined( d );
	AddScores( d );
	const TDistance line = d.LineThickness();
	for( const auto side : { d.GetContourPart( 135, -135 ), d.GetContourPart( -45, 45 ) } ) {
		// Ends the pattern when a side is undefined, before its crash is read. Unlike the other
		// patterns, this one fills no gap with Undefined: the left side's crash may already have
		// been added when the right one is missing.
		if( !d.DontChoose( !side->IsDefined() ) ) {
			return;
		}
		d.Add( side->ConvexityUpCrash() / line );
	}
	if( d.DontChoose( !h2.IsPresent() ) ) {
		// Where stroke 3 ends, seen from the start of arc 1 and from the end of arc 2, in lines:
		// 12 pixels away with a line of 4 gives 3.
		d.Add( DistanceBetweenPoints( h2.Arc( 1 )->First(), h2.Segment( 3 )->Last() ) / line );
		d.Add( DistanceBetweenPoints( h2.Arc( 2 )->Last(), h2.Segment( 3 )->Last() ) / line );
	}
}

static void NativePatternC8850( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WideLeadRules( d ) && d.Sole( Weights ) ) ) {
		return;
	}
	AddStandardThenSides( d );
	if( h1.IsPresent() ) {
		const auto arc = h1.Arc( 2 );
		const auto stroke = h1.Segment( 3 );
		// Four features in the order of the list, matched by the four Undefined below. The
		// linearity and the angle are added as they are, while the distances are divided by the
		// line or the height.
		d.Add( { stroke->DistanceTo( arc->Last() ) / d.LineThickness(), stroke->Angle(), LinearitySum( stroke ),
			LowerBy( arc->SafeRect().top, stroke->SafeRect().bottom ) / d.Height() } );
	} else {
		d.AddUndefined( 4 );
	}
	// Arc 3 is read only when the second hypothesis lacks segment 1; otherwise two Undefined hold
	// the places.
	if( LacksSegment( h2, 1 ) ) {
		d.Add( { h2.Arc( 3 )->MaxJumpLength() / d.Height(), h2.Arc( 3 )->MaxStrictness() / d.Height() } );
	} else {
		d.AddUndefined( 2 );
	}
}

// The heights of the upper and the lower of two contours.
static void NativePatternC8851( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Asks for the height guard and the struct guard one by one, instead of the common d.Guard()
	// of the other patterns here.
	if( !( d.HeightGuard() && d.StructGuard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	// One contour would be both the upper and the lower one, and its ratio to itself would say
	// nothing, so both features are undefined.
	if( IsInOneContour( d ) ) {
		d.AddUndefined( 2 );
		return;
	}
	// Direction -90 picks the uppermost contour and 90 the lowermost. Heights of 10 and 30 in a
	// frame of 60 give 3 for the ratio and about 0.17 for the upper one alone.
	const TDistance upperHeight = OutermostContour( d, -90 )->Height();
	d.Add( OutermostContour( d, 90 )->Height() / upperHeight );
	d.Add( upperHeight / d.FrameHeight() );
}

// Two strokes against a brace: the hollow and the bulge of one side, and the turn of the brace's second arc.
static void TellCornerFromBrace( CDiffFrame& d, TDirection from, TDirection to, TDirection hill, bool turnsRight )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByConfidences( d ) ) {
		return;
	}
	AddSurplus( d, h2, h1 );
	// The four arguments belong together: hill has to point from the chosen side into the
	// character, 0 for the left and 180 for the right, and the flag gives the turn that goes with
	// that side. The left deviation below points outwards on either side.
	const auto side = d.GetContourPart( from, to );
	d.Add( WhiteHillOf( side, hill, d.FrameWidth() ) );
	d.Add( LeftDeviationOf( side, d.LineThickness() ) );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), turnsRight ) );
	d.Add( SegmentLeftBend( h1, 1 ) );
	d.Add( SegmentRightBend( h1, 2 ) );
}

static void NativePatternC8854( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Each end lies 5 degrees inside the usual diagonal, so the part is a little shorter than the
	// left side used elsewhere. C8855 takes the mirrored part on the right, with the hollow and
	// the turn reversed as well.
	TellCornerFromBrace( d, 140, -140, 0, false );
}

static void NativePatternC8855( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	TellCornerFromBrace( d, -40, 40, 180, true );
}

static void NativePatternC8856( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenCountingWideContours( d, &CNativeFrame::Width ) ) {
		return;
	}
	AddSurplus( d, h2, h1 );
	d.Add( TopBulge( d ) );
	d.Add( FirstArcTurn( d, h2, false ) );
	d.Add( SegmentLeftBend( h1, 1 ) );
	d.Add( SegmentRightBend( h1, 3 ) );
}

static void NativePatternC8857( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenCountingWideContours( d, &CNativeFrame::FrameWidth ) ) {
		return;
	}
	// Not AddSurplus: the black is that of the second hypothesis alone, and the white that of the
	// first.
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
	d.Add( TopBulge( d ) );
	d.Add( FirstArcTurn( d, h2, true ) );
}

// In the left or the right half: the gaps of the second hypothesis, and what the first one leaves unexplained.
static void TellByHalf( CDiffFrame& d, bool right )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenCountingWideContours( d, &CNativeFrame::FrameWidth ) ) {
		return;
	}
	AddSurplus( d, h2, h1 );
	// A half of the character's rectangle and not of the frame. The same flag later gives the turn
	// of the arc, so the right half goes with a right turn and the left half with a left one.
	const CImageRect half = right ? d.Rect().RightHalf() : d.Rect().LeftHalf();
	d.Add( h2.IsPresent() ? whiteLengthInRect( h2, half ) / d.Height() : Undefined );
	d.Add( ArcTotalStrictness( h2, 1, d.Height() ) );
	d.Add( h1.IsPresent() ? blackRemainderInRect( h1, half ) / d.Height() : Undefined );
	d.Add( FirstArcTurn( d, h2, right ) );
}

static void NativePatternC8858( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	TellByHalf( d, false );
}

static void NativePatternC8859( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	TellByHalf( d, true );
}

static void NativePatternC8860( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The rules stand in a plain condition, without ScoreIfUndecided, so the recognisers are added
	// by hand below.
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	d.Add( TopBulge( d ) );
	d.Add( FirstArcTurn( d, h2, false ) );
	d.Add( { SegmentLeftBend( h1, 2 ), SegmentRightBend( h1, 3 ), SegmentAngle( h1, 3 ), SegmentAngle( h1, 1 ) } );
}

// 5: the black both ways, the white of the second hypothesis, the bulge below, and the turn of its arc.
static void AddBottomBulgeAndTurn( CDiffFrame& d, bool turnsRight )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The order of the calls makes up the 5: two for the black, then one each for the white, the
	// bulge and the turn.
	AddBlackBothWays( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( BottomBulge( d ) );
	d.Add( FirstArcTurn( d, h2, turnsRight ) );
}

static void NativePatternC8861( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( OpenByConfidencesCounting( d ) ) {
		AddBottomBulgeAndTurn( d, false );
	}
}

static void NativePatternC8862( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A wide lead is asked for the first variant alone, before the weak confidence rules. All of
	// it has run before ScoreIfUndecided is entered.
	if( !ScoreIfUndecided( d, GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	d.Add( d.Black( h2, h1 ) );
	d.Add( TopBulge( d ) );
	d.Add( FirstArcTurn( d, h2, true ) );
	d.Add( SegmentLeftBend( h1, 2 ) );
	d.Add( SegmentRightBend( h1, 3 ) );
}

static void NativePatternC8863( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	// Shares its features with C8861 but has the turn reversed and another opening, so a change to
	// the rules of one doesn't reach the other.
	if( ScoreIfUndecided( d, GuardVoteAndContours( d ) && d.Lead( V1, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		AddBottomBulgeAndTurn( d, true );
	}
}

// Each number from 8833 to 8864 has one entry. The functions here serve one number each, while the
// SameAs entries point to numbers outside this table.
extern const CNativePatterns Patterns = {
	{ 8833, NativePatternC8833 }, { 8834, NativePatternC8834 }, { 8835, NativePatternC8835 },
	{ 8836, NativePatternC8836 }, { 8837, SameAs( 8721 ) }, { 8838, SameAs( 8721 ) }, { 8839, SameAs( 5410 ) },
	{ 8840, SameAs( 5508 ) }, { 8841, SameAs( 5494 ) }, { 8842, SameAs( 5494 ) }, { 8843, NativePatternC8843 },
	{ 8844, SameAs( 5494 ) }, { 8845, SameAs( 5410 ) }, { 8846, SameAs( 5494 ) }, { 8847, SameAs( 5495 ) },
	{ 8848, NativePatternC8848 }, { 8849, SameAs( 5410 ) }, { 8850, NativePatternC8850 },
	{ 8851, NativePatternC8851 }, { 8852, SameAs( 8232 ) }, { 8853, SameAs( 5495 ) }, { 8854, NativePatternC8854 },
	{ 8855, NativePatternC8855 }, { 8856, NativePatternC8856 }, { 8857, NativePatternC8857 },
	{ 8858, NativePatternC8858 }, { 8859, NativePatternC8859 }, { 8860, NativePatternC8860 },
	{ 8861, NativePatternC8861 }, { 8862, NativePatternC8862 }, { 8863, NativePatternC8863 },
	{ 8864, SameAs( 5495 ) } };

} // namespace Native::C8833_CorneredAgainstRoundSigns
