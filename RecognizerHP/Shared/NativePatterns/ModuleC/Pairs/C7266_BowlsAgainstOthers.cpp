// Pairs whose first grapheme is an arc (1) with strokes at its ends, and pairs that are told apart by the outline of
// the body alone.
#include "TwoArcRuns.h"
#include "WideLeads.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C7266_BowlsAgainstOthers {

// How far the ends of the arc differ in level.
static TDistance EndsStep( CCalligraphArc* arc )
{
	// The abs drops the direction, so it makes no difference which end is higher. Ends at y = 40
	// and y = 46 give 6 either way round.
	return abs( LowerBy( arc->Last(), arc->First() ) );
}

// 21: the recognisers, the covered shares, the surplus of the second and the gaps of the first, a mark above the body,
// and how level the ends of the first one's cup are and how smooth it is.
static void AddScoresMarkAndCup( CDiffFrame& d, bool isOnePiece )
{
	// Callers must have passed their guard and rules first, because from here on values are only
	// appended. Their order is part of the result: C7272 and C7273 append their own values
	// straight after these, so adding or removing one here shifts everything behind it in both.
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( d.White( h1, h2 ) );
	AddSeparateContours( d, 60, -90 );
	// The presence test comes first so that the arc is not dereferenced when the first variant has
	// no structure. Dividing by the arc's height frees the step from the size of the image: a step
	// of 6 on an arc 30 high gives 0.2. When the image is in several pieces, Undefined holds the
	// place.
	d.Add( h1.IsPresent() && isOnePiece ? EndsStep( h1.Arc( 1 ) ) / h1.Arc( 1 )->Height() : Undefined );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
}

// The stroke starts at an end of the arc and ends on it.
static bool RunsAlong( CCalligraphSegment* stroke, CCalligraphArc* arc )
{
	// The test depends on the stroke's direction. Its source point must be the arc's source or
	// destination, and its last point must lie on the arc, so the same stroke traced backwards can
	// give a different answer. Both callers ask only when they counted a single contour.
	return ( arc->SourcePointIndex() == stroke->SourcePointIndex()
		|| arc->DestPointIndex() == stroke->SourcePointIndex() ) && arc->HasPoint( stroke->Last() );
}

// Leaves with none of the values below when the guard or a rule returns false. Otherwise each
// branch appends as many values as its alternative, so a value's position does not depend on which
// structures are present.
static void NativePatternC7266( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// These handles are taken before anything is known about presence. They may be dereferenced
	// only behind the IsPresent tests further down.
	const auto arc = h1.Arc( 1 ), hook = h2.Arc( 3 );
	const auto stem = h2.Segment( 1 );
	if( !( d.Guard() && FirstLeadWeightsRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	// Directions are in degrees with the negative half pointing up: -90 is the top, 90 the bottom
	// and 180 the left. The part from 135 to -135 is therefore the left side, and the one from
	// -135 to -45 the top.
	d.Add( RightDeviationOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) );
	d.Add( DownCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) );
	if( h2.IsPresent() ) {
		d.Add( stem->LeftDimentionlessLinearity() );
		d.Add( stem->Angle() );
		// Compares the level where the stem ends with the level where the second arc starts, in
		// units of the stem's height.
		d.Add( LowerBy( stem->Last(), h2.Arc( 2 )->First() ) / stem->Height() );
		// The hook may be missing even when the variant has a structure, so it has its own test. A
		// tangent no longer than the line is thick yields no angle: with a thickness of 4, a
		// tangent of 3 or 4 gives Undefined and one of 5 gives its angle.
		d.Add( hook.IsPresent() && preciseDistance( hook->Tangent() ) > d.LineThickness()
			? TangentAngle( hook ) : Undefined );
	} else {
		// Must match the number of values added in the branch above.
		d.AddUndefined( 4 );
	}
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
	const auto stroke = h1.Linear( 2 );
	// When the stroke starts at an end of the arc, one of the two connecting segments below would
	// shrink to a point and have no direction, so both angles are left undefined. The presence
	// test has to stay first, since the stroke is dereferenced right after it.
	if( h1.IsPresent() && stroke->SourcePointIndex() != arc->SourcePointIndex()
		&& stroke->SourcePointIndex() != arc->DestPointIndex() )
	{
		d.Add( SafeSegmentAngle( { arc->First(), stroke->First() } ) );
		d.Add( SafeSegmentAngle( { arc->Last(), stroke->First() } ) );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( h1.IsPresent() ? d.Turn( stroke, d.LineThickness(), true ) : Undefined );
}

// The variants may lack a structural result.
static void NativePatternC7267( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h1.Segment( 2 );
	// RectGuard stands here in place of Guard, so code below has to test for each structure before
	// reading it.
	if( !( d.RectGuard() && WeightsRules( d ) ) ) {
		return;
	}
	const auto right = d.GetContourPart( -60, 60 ), left = d.GetContourPart( 120, -120 );
	d.Add( UpCrashOf( right, d.FrameWidth() ) );
	// Both sides must be defined before they are compared. The difference of their deviations is
	// taken as a share of the frame's width.
	d.Add( right->IsDefined() && left->IsDefined()
		? ( left->RightDeviation() - right->RightDeviation() ) / d.FrameWidth() : Undefined );
	if( h1.IsPresent() && h2.IsPresent() ) {
		// The clockwise angle from the stroke to the line that joins the arc's end with the
		// stroke's start, so it tells how sharply the stroke turns off from that line.
		d.Add( CFeature::Angle( AngleClockWise( stroke->Angle(),
			SafeSegmentAngle( { h1.Arc( 1 )->Last(), stroke->First() } ) ) ) );
		d.Add( h2.Segment( 1 )->RightDimentionlessLinearity() );
		d.Add( stroke->LeftDimentionlessLinearity() );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( MissedInRect( d, h2, h1, d.Rect().BottomHalf() ) );
	d.AddQualities();
	d.AddConfidences();
	// One value is added either way: the difference of the structures where both can be compared,
	// else the gap for V1. The confidence differences after it keep their position.
	d.Add( d.HaveStruct() ? d.StructDifference() : d.Gap( V1 ) );
	d.AddConfidenceDifferences();
}

static void NativePatternC7268( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// The two variants are not treated alike. V1 needs only its lead, while V2 must also have a
	// first segment whose left linearity is below the limit. That segment is read only once V2 is
	// found to lead.
	if( !( d.Guard()
		&& d.Lead( V1, 819, 614 )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && h2.Segment( 1 )->LeftDimentionlessLinearity() < Ratio( 102 ) )
		&& WeakWeightsRules( d ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( HollowFromAbove( d ) );
}

static void NativePatternC7270( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// WeightsRules runs only after the guard has passed, and a false result from either ends the
	// function before any score is added.
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	AddCoveredOrUndefined( d );
	d.Add( d.BlackOrRest( h2, h1, h1, d.Height() ) );
	d.Add( HollowBetweenHalves( d, -130, -60 ) );
	d.Add( FirstArcTurn( d, h1, false ) );
}

static void NativePatternC7271( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	// The guard stands apart from the rules here because the vote and the contour count are added
	// between them. Both values are thus already in the result when one of the rules ends the
	// function.
	if( !d.Guard() ) {
		return;
	}
	d.Add( StrictVote( d ) );
	d.Add( tools->NumberOfContours( Px( 2 ) ) );
	if( !( d.Lead( V1, 819, 614 )
		&& d.Lead( 307, 153, Weights )
		&& d.Sole( V1, Weights )
		&& d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}
	AddScoresCoverAndSurplus( d );
}

static void NativePatternC7272( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto mark = h2.Segment( 4 );
	// This helper takes the place of the plain guard, so the rules below are reached only after it
	// succeeds.
	if( !GuardVoteAndContours( d ) ) {
		return;
	}
	// The same count serves the V2 rule, the shared scores and the values of the mark, so a change
	// of the Px( 2 ) limit affects all of them.
	const int count = tools->NumberOfContours( Px( 2 ) );
	if( !( d.Prefer( V1, d.Leads( V1, 819, 614 ) && !h1.Segment( 4 ).IsPresent() && !h1.Segment( 5 ).IsPresent()
		&& EndsStep( h1.Arc( 1 ) ) < 2 * d.LineThickness() )
		&& d.Lead( V1, 307, 153, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && count > 1 )
		&& d.Sole( V1, Weights )
		&& d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}
	AddScoresMarkAndCup( d, count == 1 );
	// Whether the mark runs along the arc is asked only for a single contour with both structures
	// present, since the test compares point indices of the mark and the arc.
	d.Add( h1.IsPresent() && h2.IsPresent() && count == 1 ? RunsAlong( mark, h1.Arc( 1 ) ) : Undefined );
	// With several contours, or without the second structure, three undefined values replace the
	// mark's angle, the first segment's relative height and the mark's length in line thicknesses.
	if( h2.IsPresent() && count == 1 ) {
		d.Add( mark->Angle() );
		d.Add( h2.Segment( 1 )->Height() / d.Height() );
		d.Add( mark->Length() / d.LineThickness() );
	} else {
		d.AddUndefined( 3 );
	}
}

// Works in two stages. A whole cup is looked for first, and only if that check lets it through do
// the rules on leads and weights run. The vote and the contour count precede both stages.
static void NativePatternC7273( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto cup = h1.Arc( 1 );
	const auto mark = h2.Segment( 6 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// One length serves three limits: the size from which contours are counted, the black that the
	// first variant may leave over, and the distance of the rim from the top.
	const TDistance tenth = Part( 102, d.Height() );
	const int count = tools->NumberOfContours( tenth );
	// Added before the rules, so it is in the result even when one of them returns early.
	d.Add( count );
	if( h1.IsPresent() ) {
		// A whole cup whose two rims, with the strokes (4, 5) that prolong them, both reach the top.
		const auto rim = [&]( int end, int i ) {
			// Levels grow downwards, so the minimum is the higher point. An arc end at 40 with a
			// stroke whose top is at 12 gives 12; without the stroke, or with one that stays below
			// the end, it remains 40.
			return h1.Segment( i ).IsPresent() ? min<int>( end, h1.Segment( i )->Top().y ) : end;
		};
		// Stroke 4 belongs to the arc's first end and stroke 5 to its last. Swapping the numbers
		// would measure the wrong rim.
		const int left = rim( cup->First().y, 4 ), right = rim( cup->Last().y, 5 );
		// Only the higher rim is compared with the top of the image; the lower one is held by the
		// limit of two line thicknesses between them. With a thickness of 5, rims at 12 and 20 are
		// close enough, rims at 12 and 22 are not. Black left over by the first variant matters
		// only if the second has a segment 6 to explain it.
		if( !d.Prefer( V1, d.Quality( V1 ) > Ratio( 153 )
			&& ( blackRemainderInRect( h1, d.Rect() ) < tenth || LacksSegment( h2, 6 ) ) && Px( abs( right - left ) )
			< 2 * d.LineThickness() && count == 1 && Px( min( left, right ) - d.Rect().top ) < tenth ) )
		{
			return;
		}
	}
	// The order of variants differs from the other patterns: V2's lead is tested first. In weights
	// V2 also needs more than one contour, as in C7272.
	if( !( d.Lead( V2, 819, 614 )
		&& d.Lead( V1, 307, 337, Weights )
		&& d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && count > 1 )
		&& d.Sole( V1, Weights ) ) )
	{
		return;
	}
	AddScoresMarkAndCup( d, count == 1 );
	// The count takes a second position here, besides the one before the rules. Removing it would
	// shift all the values that follow.
	d.Add( count );
	d.Add( SegmentPresence( h2, 6 ) );
	// Unlike C7272, the mark has its own presence test. Its angle and length do not need the first
	// structure, so only the run along the cup depends on h1.
	if( count == 1 && HasSegment( h2, 6 ) ) {
		d.Add( h1.IsPresent() ? RunsAlong( mark, cup ) : Undefined );
		d.Add( mark->Angle() );
		d.Add( mark->Length() / d.LineThickness() );
	} else {
		d.AddUndefined( 3 );
	}
	d.Add( count == 1 ? SegmentRightBend( h2, 1 ) : Undefined );
	// The two searches look up-left and up-right within the top half. They return an index that
	// may be NOT_FOUND, so both are checked before At turns them into points.
	const auto left = tools->VectorExtremumInRect( d.Rect().TopHalf(), -135 );
	const auto right = tools->VectorExtremumInRect( d.Rect().TopHalf(), -45 );
	d.Add( left != NOT_FOUND && right != NOT_FOUND
		? abs( LowerBy( d.At( right ), d.At( left ) ) ) / d.Height() : Undefined );
	d.Add( RestOf( d, h1, d.Height() ) );
	// Looks only inside the mark's own rectangle and measures against the mark's length, so a
	// small mark is not drowned by the rest of the image.
	d.Add( h1.IsPresent() && HasSegment( h2, 6 ) ? d.Black( h2, h1, mark->Rect(), mark->Length() ) : Undefined );
}

static void NativePatternC7274( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Either variant may lead by majority. For a unanimous lead the two have different second
	// limits, 256 for V1 and 153 for V2, so the variants cannot be swapped in these calls.
	if( !( d.Guard()
		&& d.Lead( 819, 614, Majority )
		&& d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( V1, Weights ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( tools->NumberOfContours( Part( 102, d.Height() ) ) );
	AddDotsOverStemAndArc( d, h2 );
}

static void NativePatternC7275( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// GuardAndVote comes before the rules in the chain, so the rules are not run at all when it
	// returns false.
	if( !( GuardAndVote( d ) && FirstLeadWeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	AddBlackOrOtherRest( d, h1, h2 );
	const CContourPixel left = LeftHalfExtremum( d, -135 ), top = TopHalfExtremum( d, -90 );
	d.Add( top.IsDefined() ? LowerBy( left.Point(), top.Point() ) / d.FrameHeight() : Undefined );
	// Follows the upper outline between the outermost up-left pixel of the left half and the
	// outermost up-right pixel of the right half, and measures the hollow between them against the
	// frame's height.
	d.Add( WhiteHillOf( tools->GetContourPart( left, RightHalfExtremum( d, -45 ) ), 90, d.FrameHeight() ) );
	d.Add( h1.IsPresent() && h1.Arc( 1 ).IsPresent() ? h1.Arc( 1 )->Curvature() / d.FrameHeight() : Undefined );
}

static void NativePatternC7276( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V1, Weights ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	// Direction 90 picks the contour that reaches lowest.
	const auto body = OutermostContour( d, 90 );
	const int holes = body->NumberOfLargeInside( Px( 2 ) );
	// The count is reported only for a body that is tall enough, but the ratio below uses it
	// whatever the height.
	d.Add( IsTallerThan( d, body, 819 ) ? holes : Undefined );
	// Compares the line's thickness in the upper and lower halves, for instance 6 over 4 gives
	// 1.5. A body with large holes gets Undefined.
	d.Add( holes == 0 ? tools->ThicknessInRect( d.Frame().TopHalf() )
		/ tools->ThicknessInRect( d.Frame().BottomHalf() ) : Undefined );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
	d.Add( SegmentPresence( h1, 5 ) );
}

// Against a stem (1) under a cup that is one arc (2) or two (3, 4).
static void NativePatternC7281( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	const auto cup = h2.Arc( 2 ), left = h2.Arc( 3 ), right = h2.Arc( 4 );
	// The majority lead is tested for V1 alone here, while C7274 tests it for both variants.
	if( !( d.Guard()
		&& d.Lead( V1, 819, 614, Majority )
		&& d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( V1, Weights ) ) )
	{
		return;
	}
	d.AddStandard( h1, h2 );
	// Without the second structure there is no stem or cup to measure. The three undefined values
	// stand for the three ratios at the end.
	if( !h2.IsPresent() ) {
		d.AddUndefined( 3 );
		return;
	}
	// Treats both forms of the cup as one curve: a single arc gives both ends, while two arcs give
	// the start of the left one and the end of the right one.
	const CImagePoint start = ( cup.IsPresent() ? cup : left )->First(),
		end = ( cup.IsPresent() ? cup : right )->Last();
	const TDistance height = cup.IsPresent()
		? cup->Height() : SafeRectHeight( RectUnion( right->Rect(), left->Rect() ) );
	// Finds the level where the stem meets the cup. As levels grow downwards, the top of a shared
	// part is its highest point.
	int joint = 0;
	if( cup.IsPresent() ) {
		// Without a shared part the bottom of the cup stands in. If the shared part begins at 52
		// and the cup reaches down to 55, the joint is 52; with nothing shared it is 55.
		const auto common = commonPart( stem, cup );
		joint = common->IsDefined() ? common->SafeRect().top : cup->SafeRect().bottom;
	} else {
		const auto withLeft = commonPart( stem, left ), withRight = commonPart( stem, right );
		// Starts from the left arc: the top of what it shares with the stem, or the level of its
		// last point. A part shared with the right arc then wins if it is higher, so 50 from the
		// left and 47 from the right give 47. The end of the right arc is considered only if
		// neither arc shares anything with the stem.
		joint = withLeft->IsDefined() ? withLeft->SafeRect().top : left->Last().y;
		if( withRight->IsDefined() ) {
			joint = min<int>( joint, withRight->SafeRect().top );
		} else if( !withLeft->IsDefined() ) {
			joint = min<int>( joint, end.y );
		}
	}
	// Protects the reciprocal from a cup without height, and keeps the count at three values in
	// that case too.
	if( height > 0 ) {
		const CReciprocal perHeight( height );
		d.Add( LowerBy( joint, stem->First() ) * perHeight );
		d.Add( LowerBy( stem->First(), start ) * perHeight );
		d.Add( LowerBy( stem->First(), end ) * perHeight );
	} else {
		d.AddUndefined( 3 );
	}
}

static void NativePatternC7282( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// No separate unanimous lead is tested for V2, unlike C7274 and C7281, and the standard set is
	// the whole result.
	if( !( d.Guard() && d.Lead( 819, 614, Majority ) && d.Lead( V1, 307, 256, Unanimous ) && d.Sole( V1, Weights ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
}

// Against a stem (1) that a bar (5) crosses.
static void NativePatternC7283( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 ), bar = h2.Segment( 5 );
	if( !( d.Guard() && WideVoteRules( d ) ) ) {
		return;
	}
	// Added before the test of the bar, so these values remain in the result when that test ends
	// the function.
	d.AddStandard( h1, h2 );
	// The bar must be straight, long enough and within 25 degrees of level. Its first point must
	// lie on the positive side of the stem and its last on the negative side, which proves that it
	// crosses. An end exactly on the stem's line, or a bar traced the other way, does not pass.
	if( !d.Prefer( V2, h2.IsPresent() && d.Quality( V2 ) > Ratio( 256 )
		&& TotalDeviationOf( bar ) < Part( 153, d.Height() )
		&& bar->Length() > Part( 307, d.Width() ) && IsAngleMore( bar->Angle(), -25 ) && IsAngleLess( bar->Angle(),
		25 ) && stem->SignedDistanceToPoint( bar->First() ) > 0 && stem->SignedDistanceToPoint( bar->Last() ) < 0 ) )
	{
		return;
	}
	d.Add( h1.IsPresent() && h2.IsPresent() ? d.Black( h2, h1, bar->Rect(), d.Width() ) : Undefined );
	// The two points are the lower right and lower left extremes. Their horizontal distance, their
	// difference in level and the deviation of the shortest way between them describe the foot of
	// the image.
	const CImagePoint right = d.At( tools->VectorExtremumInRect( d.Rect().BottomHalf(), 30 ) );
	const CImagePoint left = d.At( tools->VectorExtremumInRect( d.Rect().BottomHalf(), 150 ) );
	d.Add( RighterBy( right, left ) / d.Width() );
	d.Add( LowerBy( left, right ) / d.Height() );
	const auto way = tools->GetShortestWay( right, left );
	d.Add( way->IsDefined() ? TotalDeviationOf( way ) / d.Width() : Undefined );
}

static void NativePatternC7284( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Each variant has its own first limit, 665 for V1 and 819 for V2, so V1 and V2 must not be
	// exchanged.
	if( !( d.Guard() && d.Lead( V1, 665, 614 ) && d.Lead( V2, 819, 614 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	AddBlackAndWhite( d, h2, h1 );
	d.Add( HollowFromBelow( d ) );
	d.Add( FirstArcTurn( d, h2, true ) );
}

// No rules; the variants may lack a structural result.
static void NativePatternC7285( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !d.RectGuard() ) {
		return;
	}
	AddConfidencesContourLast( d );
	d.AddQualities();
	const auto left = d.GetContourPart( 135, -135 );
	// A left part that is undefined or too long relative to the frame gets no value. The
	// definedness test must come first, because the length is read from the part itself.
	d.Add( left->IsDefined() && left->Length() < Part( 1331, d.FrameHeight() )
		? left->WhiteHillHeight( -10 ) / d.LineThickness() : Undefined );
}

static void NativePatternC7286( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresWithStructDifference( d );
	AddBlackOrOwnRest( d, h1, h2 );
	// The outline is taken from the up-left extreme of the whole image, not of its left half as in
	// C7275, to the up-right extreme of the right half.
	d.Add( LeftExcessOf( tools->GetContourPart( d.Extremum( -135 ), RightHalfExtremum( d, -45 ) ), d.FrameHeight() ) );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameHeight() ) );
}

static void NativePatternC7288( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto first = h2.Segment( 1 ), second = h2.Segment( 2 );
	// Overrides the Gap setting alone; the other options keep their defaults.
	if( !( d.Guard() && WeightsRules( d, { .Gap = 102 } ) ) ) {
		return;
	}
	d.Add( WhiteHillOf( tools->GetContourPart( TopHalfExtremum( d, -150 ), TopHalfExtremum( d, -30 ) ), 0,
		d.LineThickness() ) );
	d.Add( d.FrameWidth() / d.FrameHeight() );
	// Measures how far each stroke's start lies from the other stroke, in units of its own length.
	// Together the two values tell which stroke begins at the other: a start that lies on the
	// other stroke gives 0.
	d.Add( h2.IsPresent() ? second->DistanceTo( first->First() ) / first->Length() : Undefined );
	d.Add( h2.IsPresent() ? first->DistanceTo( second->First() ) / second->Length() : Undefined );
	d.Add( h2.IsPresent() && h2.Arc( 3 ).IsPresent() ? d.Turn( h2.Arc( 3 ), d.LineThickness(), false ) : Undefined );
	AddCoveredOrUndefined( d );
	// If a structure is missing there is nothing to compare, so the remainder of a single variant
	// fills the place: h2 in this value and h1 in the next. The order mirrors the second argument
	// of Black.
	d.Add( h1.IsPresent() && h2.IsPresent() ? d.Black( h1, h2, d.Rect(), d.Width() ) : RestOf( d, h2, d.Width() ) );
	d.Add( h1.IsPresent() && h2.IsPresent() ? d.Black( h2, h1, d.Rect(), d.Width() ) : RestOf( d, h1, d.Width() ) );
	// The scores come last in this pattern, after the shape values.
	AddScores( d );
}

static void NativePatternC7289( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( tools->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	const auto body = OutermostContour( d, 90 );
	// Looks at the left side of the lowest-reaching contour, and only if it is tall enough to be
	// the body and not a loose piece.
	d.Add( IsTallerThan( d, body, 409 ) ? UpCrashOf( SideOf( d, body, 120, -120 ), d.FrameHeight() ) : Undefined );
}

static void NativePatternC7290( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( tools->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	const auto body = OutermostContour( d, 90 );
	// The counterpart of C7289 for the right side, with a lower limit on height and the hollow
	// measured against the body's own height.
	d.Add( IsTallerThan( d, body, 307 ) ? WhiteHillOf( SideOf( d, body, -60, 60 ), 180, body->Height() ) : Undefined );
}

static void NativePatternC7291( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// For V2, being the sole choice is not enough: its first arc must also be taller than the
	// given part of the image. The arc is read only after IsSole has succeeded.
	if( !( d.Guard()
		&& d.Lead( 819, 614 )
		&& d.Lead( 307, 153, Weights )
		&& d.Sole( V1, Weights )
		&& d.Prefer( V2, d.IsSole( V2, Weights, 0 ) && h2.Arc( 1 )->Height() > Part( 512, d.Height() ) ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	d.Add( d.White( h2, h1 ) );
	const auto body = OutermostContour( d, 90 );
	// Both values describe the same body, so they are given or left undefined together.
	if( IsTallerThan( d, body, 307 ) ) {
		d.Add( body->HasLargeInside( Part( 1536, d.LineThickness() ) ) );
		d.Add( WhiteHillOf( SideOf( d, body, 120, -120 ), 0, body->Height() ) );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( tools->NumberOfContours( d.LineThickness() ) );
}

static void NativePatternC7292( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Counted before the guard because the rule for V1 needs it, so this measurement runs even
	// when the guard then refuses.
	const int count = tools->NumberOfContours( Px( 1 ) );
	if( !( d.Guard()
		&& d.Lead( 819, 614 )
		&& d.Lead( 307, 153, Weights )
		&& d.Prefer( V1, d.IsSole( V1, Weights ) && count == 1 )
		&& d.Sole( V2, Weights ) ) )
	{
		return;
	}
	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	d.Add( count );
	// True when the topmost pixel and the lower left extreme lie on different contours, that is,
	// when the image is split between them.
	d.Add( !sameContours( d.Extremum( -90 ), d.Extremum( 135 ) ) );
	// A path along the outline needs both of its ends on one contour, so the left side is measured
	// only when there is a single one.
	d.Add( count == 1 ? UpCrashOf( d.GetContourPart( 135, -135 ), d.LineThickness() ) : Undefined );
	d.Add( SegmentBend( h2, 1 ) );
	d.Add( SegmentBend( h2, 2 ) );
}

static void NativePatternC7293( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( d.Black( h1, h2 ) );
	// Places the end of the second arc across the width of the first: with a left edge at 10, a
	// width of 20 and an end at x = 25 the value is 0.75. Values below 0 or above 1 mean that it
	// lies outside.
	d.Add( h2.IsPresent()
		? RighterBy( h2.Arc( 2 )->Last(), h2.Arc( 1 )->SafeRect().left ) / h2.Arc( 1 )->Width() : Undefined );
	// Picks the body by its reach to the left, since it is the left side that is measured below.
	const auto body = OutermostContour( d, 180 );
	if( IsTallerThan( d, body, 819 ) ) {
		const auto left = SideOf( d, body, 120, -120 );
		d.Add( WhiteHillOf( left, 0, body->Height() ) );
		d.Add( UpCrashOf( left, body->Height() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7294( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && d.Lead( V1, 819, 614 ) && d.Lead( V2, 819, 870 ) && WeakWeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	const auto body = OutermostContour( d, 180 );
	// The limit is inclusive and is written out here. The hills are counted on the right side,
	// although the body is chosen by its reach to the left.
	d.Add( body->Height() >= Part( 972, d.FrameHeight() )
		? WhiteHillCountOf( SideOf( d, body, -80, 80 ), 180, d.LineThickness() ) : Undefined );
	d.Add( tools->NumberOfContours( 3 * d.LineThickness() ) );
}

static void NativePatternC7295( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	const auto body = OutermostContour( d, 90 );
	if( IsTallerThan( d, body, 409 ) ) {
		// The body is the contour that reaches lowest, so this tells whether the same contour also
		// holds the topmost pixel.
		d.Add( body->HasPixel( d.Extremum( -90 ) ) );
		d.Add( UpCrashOf( SideOf( d, body, 90, -90 ), body->Height() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC7296( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	const int count = tools->NumberOfContours( Px( 1 ) );
	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( d.White( h1, h2 ) );
	d.Add( d.White( h2, h1 ) );
	d.Add( count );
	// Similar to C7292, but the topmost pixel is compared with the upper right extreme, and the
	// top of the outline is measured instead of the left side.
	d.Add( !sameContours( d.Extremum( -90 ), d.Extremum( -45 ) ) );
	d.Add( count == 1 ? UpCrashOf( d.GetContourPart( -135, -45 ), d.LineThickness() ) : Undefined );
}

static void NativePatternC7297( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Only V2 is tested for being the sole choice here; C7276 has the same leads but tests V1.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 153, Weights ) && d.Sole( V2, Weights ) ) ) {
		return;
	}
	AddScores( d );
	d.Add( d.Black( h2, h1 ) );
	// Height over width, the inverse of the ratio in C7288.
	d.Add( d.FrameHeight() / d.FrameWidth() );
	d.Add( tools->NumberOfContours( d.LineThickness() ) );
}

static void NativePatternC7298( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( tools->NumberOfContours( Part( 1536, d.LineThickness() ) ) );
	const auto body = OutermostContour( d, 90 );
	// Runs from the lowest pixel up to the body's own extreme in its left half. The body is picked
	// by the same direction, 90, as the starting pixel, which keeps both ends on one contour.
	d.Add( IsTallerThan( d, body, 409 ) ? WhiteHillOf( tools->GetContourPart( d.Extremum( 90 ),
		body->ExtremumInRect( -100, body->Rect().LeftHalf() ) ), 0, d.FrameHeight() ) : Undefined );
}

static void NativePatternC7299( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( WhiteHillCountOf( d.GetContourPart( -80, 80 ), 180, Part( 1536, d.LineThickness() ) ) );
	const auto body = OutermostContour( d, -80 );
	// The body is chosen by a direction slightly right of the top. Holes are counted only if it is
	// tall enough, since a small piece says nothing about the main shape.
	d.Add( IsTallerThan( d, body, 819 ) ? body->NumberOfLargeInside( 2 * d.LineThickness() ) : Undefined );
}

static void NativePatternC7300( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	const auto left = d.GetContourPart( 90, -90 );
	d.Add( WhiteHillOf( left, 0, d.FrameHeight() ) );
	// Depends on the left part being defined, so the hollow and the holes are both missing when no
	// left side can be traced.
	d.Add( left->IsDefined() ? OutermostContour( d, 90 )->NumberOfLargeInside( d.LineThickness() ) : Undefined );
}

static void NativePatternC7301( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	if( !( d.Guard() && WeakWeightsRules( d ) ) ) {
		return;
	}
	d.AddRecognisers();
	AddCoveredOrUndefined( d );
	// One upper outline feeds both values that follow, the crash and the hollow, so they describe
	// the same stretch.
	const auto upper = tools->GetContourPart( LeftHalfExtremum( d, -135 ), RightHalfExtremum( d, -45 ) );
	d.Add( UpCrashOf( upper, d.LineThickness() ) );
	d.Add( WhiteHillOf( upper, 90, d.LineThickness() ) );
	d.Add( RightDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
}

static void NativePatternC7302( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d )
		&& d.Lead( 819, 614, Majority )
		&& d.Lead( V1, 307, 256, Unanimous )
		&& d.Lead( V2, 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous, 0 ) ) )
	{
		return;
	}
	d.AddRecognisers();
	// The order within the list matters as much as between calls: black and white of h1 over h2
	// first, then the reverse.
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	AddCoveredOrUndefined( d );
	const int count = tools->NumberOfContours( Px( 1 ) );
	d.Add( count );
	// The top is measured only for a single contour, as in C7296. The right side in the next value
	// is measured without that condition.
	d.Add( count == 1 ? WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ) : Undefined );
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameHeight() ) );
	d.Add( SegmentAngle( h2, 4 ) );
	d.Add( ArcMaxStrictness( h2, 2, d.LineThickness() ) );
}

static void NativePatternC7303( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h1, h2 );
	d.Add( SegmentAngle( h2, 1 ) );
	// Segment 2 may be absent even when the structure exists, hence its own test.
	d.Add( HasSegment( h2, 2 ) ? h2.Segment( 2 )->Angle() : Undefined );
	// Tells where the first stroke ends across the width of the third, counted from the third's
	// start.
	d.Add( h2.IsPresent()
		? RighterBy( h2.Segment( 1 )->Last(), h2.Segment( 3 )->First() ) / h2.Segment( 3 )->Width() : Undefined );
}

// The functions above are static, so this table is the only way to them, and a new pattern needs
// its row here. SameAs rows reuse the pattern of another number: 7269 and 7287 share 5758, 7277
// and 7279 share 6964, 7278 and 7280 share 5410. Without extern, a const object at namespace scope
// would be local to this source file.
extern const CNativePatterns Patterns = {
	{ 7266, NativePatternC7266 }, { 7267, NativePatternC7267 }, { 7268, NativePatternC7268 },
	{ 7269, SameAs( 5758 ) }, { 7270, NativePatternC7270 }, { 7271, NativePatternC7271 },
	{ 7272, NativePatternC7272 }, { 7273, NativePatternC7273 }, { 7274, NativePatternC7274 },
	{ 7275, NativePatternC7275 }, { 7276, NativePatternC7276 }, { 7277, SameAs( 6964 ) },
	{ 7278, SameAs( 5410 ) }, { 7279, SameAs( 6964 ) }, { 7280, SameAs( 5410 ) },
	{ 7281, NativePatternC7281 }, { 7282, NativePatternC7282 }, { 7283, NativePatternC7283 },
	{ 7284, NativePatternC7284 }, { 7285, NativePatternC7285 }, { 7286, NativePatternC7286 },
	{ 7287, SameAs( 5758 ) }, { 7288, NativePatternC7288 }, { 7289, NativePatternC7289 },
	{ 7290, NativePatternC7290 }, { 7291, NativePatternC7291 }, { 7292, NativePatternC7292 },
	{ 7293, NativePatternC7293 }, { 7294, NativePatternC7294 }, { 7295, NativePatternC7295 },
	{ 7296, NativePatternC7296 }, { 7297, NativePatternC7297 }, { 7298, NativePatternC7298 },
	{ 7299, NativePatternC7299 }, { 7300, NativePatternC7300 }, { 7301, NativePatternC7301 },
	{ 7302, NativePatternC7302 }, { 7303, NativePatternC7303 } };

} // namespace Native::C7266_BowlsAgainstOthers
