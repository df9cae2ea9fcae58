// The first grapheme is a left (1) and a right post (2), both running down, with a bar (3) from the one to the other.
// It is told from shapes whose posts are joined by a diagonal, a roof or a curve.
#include "RecurringRuns.h"
#include "StrokeFeatures.h"
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C6498_BarredPostsAgainstDiagonals {

// How far the bar's start is from the diagonal that would join the foot of the left post to the bar's end.
static TDistance BarOffDiagonal( const CCompoundRef& h )
{
	// The value is 0 when the bar starts at the foot of the left post, for then it is that
	// diagonal. With the foot at (0, 100) and a level bar from (0, 50) to (50, 50) it is about 35.
	// Presence is not tested here, so callers have to establish it first.
	const auto bar = h.Segment( 3 );
	return NonSignedDistanceFromPointToSegment( bar->First(), { h.Segment( 1 )->Last(), bar->Last() } );
}

static bool HasStraightBar( const CCompoundRef& h )
{
	// Presence is tested before the bar is measured, which lets callers use a true result as leave
	// to measure the other strokes as well.
	return h.IsPresent() && h.Segment( 3 )->LeftDimentionlessLinearity() < Ratio( 102 );
}

// A straight bar leaves the right post squarely, and ends a little short of the left one.
static bool HasShortSquareBar( const CCompoundRef& h )
{
	const auto left = h.Segment( 1 ), right = h.Segment( 2 ), bar = h.Segment( 3 );
	const auto isSquareToBar = [&]( TDirection post ) {
		// The turn from an upright post (90) to a level bar (0) is 90, which leaves 0 after the
		// subtraction. A bar falling by 20 degrees gives 70, so 20 off, and passes; one falling by
		// 35 gives 55, so 35 off, and fails.
		return IsAngleLess( abs( NormalizeAngle( AngleCounterClockWise( post, bar->Angle() ) - 90 ) ), 30 );
	};
	// The right post is judged by its piece above the bar, the left one by its whole direction.
	// The last test limits the gap at the left post by the bar's own width, so a longer bar may
	// stop further away from the post.
	return h.IsPresent() && hasCommonPoints( bar, right ) && !hasCommonPoints( left, bar )
		&& isSquareToBar( SafeSegmentAngle( { right->First(), bar->Last() } ) )
		&& TotalDeviationOf( bar ) / bar->Length() < Ratio( 307 ) && isSquareToBar( left->Angle() )
		&& Part( 2252, left->DistanceTo( bar->First() ) ) < bar->Width();
}

// The hollow between the part's extreme in that direction and its end, by their distance; only where the segments 2
// and 3 meet.
static CFeature HollowAtJoint( const CDiffFrame& d, const CCompoundRef& h, CSingleContourPart* part,
	TDirection direction, CContourPixel end )
{
	// The part must be defined, as its extreme is taken before anything is tested; both callers
	// check that. Only the piece from there to the end is tested here.
	const CContourPixel start = part->Extremum( direction );
	const auto wall = d.Tools()->GetContourPart( start, end );
	if( !( wall->IsDefined() && hasCommonPoints( h.Segment( 2 ), h.Segment( 3 ) ) ) ) {
		return Undefined;
	}
	// The depth is measured at right angles to the line between the two ends. For a rising
	// diagonal seen from below that line points to -45, and -45 - 90 = -135 looks to the upper
	// left, into the stroke. Normalizing keeps the result in range where the subtraction passes
	// the end of the scale.
	const TDirection across = NormalizeAngle( DirectionOfPixels( end, start ) - 90 );
	return wall->WhiteHillHeight( across ) / DistanceOfPixels( start, end );
}

// The second grapheme: a left post (1), a diagonal (2) and a right post (3).
static void NativePatternC6498( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h1.Segment( 1 ), right = h1.Segment( 2 ), bar = h1.Segment( 3 );
	const auto post = h2.Segment( 1 ), diagonal = h2.Segment( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	const TDistance line = d.LineThickness();
	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	// The products and the three features of the bar come before the rules, so they are recorded
	// even for a pair that a rule settles.
	d.AddConfidenceProducts();
	d.Add( has1 ? ProjectionPointToSegment( bar->First(), left->GetSegment() ) : Undefined );
	d.Add( has1 ? ProjectionPointToSegment( bar->Last(), right->GetSegment() ) : Undefined );
	d.Add( has1 ? LeftwardBend( bar ) : Undefined );
	// The weaker the lead, the more the shape has to show. At 307 and 102 the bar must be further
	// off the diagonal than in the first rule, 1843 against 1331, its start must be more than two
	// line thicknesses from the left foot, and the vote must be 3. V2 needs -3 and a diagonal that
	// starts below the left foot or not far above it.
	if( !( d.Prefer( V1, d.Quality( V1 ) > Ratio( 819 ) && BarOffDiagonal( h1 ) > Part( 1331, line )
			&& d.Gap( V1 ) > Ratio( 614 ) )
		&& d.Prefer( V1, d.Leads( V1, 307, 102 ) && DistanceBetweenPoints( left->Last(), bar->First() ) > 2 * line
			&& BarOffDiagonal( h1 ) > Part( 1843, line ) && d.Vote() == 3 )
		&& d.Prefer( V2, d.Leads( V2, 307, 102 )
			&& LowerBy( diagonal->First(), post->Last() ) > Part( -307, post->Height() ) && d.Vote() == -3 )
		&& d.Sole( Unanimous ) ) )
	{
		return;
	}
	d.Add( HasStraightBar( h1 ) ? BarOffDiagonal( h1 ) / line : Undefined );
	// Shape alone is enough here, without a lead in the figures, which is why the rules based on
	// leads have had their turn before it. The distance just above is added in either case.
	if( !d.Prefer( V1, HasShortSquareBar( h1 ) ) ) {
		return;
	}

	d.Add( has1 ? LowerBy( left->Last(), bar->First() ) / left->Height() : Undefined );
	d.Add( has1 ? LowerBy( right->Last(), bar->Last() ) / right->Height() : Undefined );
	d.Add( { SegmentAngle( h2, 2 ), SegmentLeftBend( h2, 2 ) } );
	const auto bottom = d.GetContourPart( 60, 120 ), top = d.GetContourPart( -120, -60 );
	d.Add( bottom->IsDefined() && has2
		? HollowAtJoint( d, h2, bottom, SafeSegmentAngle( { post->Last(), diagonal->Last() } ), d.Extremum( 120 ) )
		: Undefined );
	// The bar may be less straight here than HasStraightBar allows, 153 against 102. The hollow is
	// sought from the top right corner towards the start of the bar, where a diagonal would leave
	// a long even wall.
	d.Add( top->IsDefined() && has1 && bar->LeftDimentionlessLinearity() < Ratio( 153 )
		? HollowAtJoint( d, h1, top, SafeSegmentAngle( { right->First(), bar->First() } ), d.Extremum( -60 ) )
		: Undefined );
	if( top->IsDefined() ) {
		const CContourPixel from = top->Extremum( 130 ), to = top->Extremum( 50 );
		// Two extremes on one pixel have no direction, so only the second value becomes undefined,
		// while the first is simply 0.
		d.Add( { RighterBy( to, from ) / d.FrameWidth(), from != to ? DirectionOfPixels( from, to ) : Undefined } );
	} else {
		d.AddUndefined( 2 );
	}
	if( top->IsDefined() && bottom->IsDefined() ) {
		const CContourPixel from = bottom->Extremum( -130 ), to = bottom->Extremum( -50 );
		d.Add( { RighterBy( from, to ) / d.FrameWidth(), from != to ? DirectionOfPixels( from, to ) : Undefined } );
	} else {
		d.AddUndefined( 2 );
	}
	// Asked only of a bar that touches both posts.
	d.Add( has1 && has2 && hasCommonPoints( left, bar ) && hasCommonPoints( right, bar )
		? bar->LeftDimentionlessLinearity() : Undefined );
	d.Add( { ClockwiseTurn( h2, 1, 2 ), ClockwiseTurn( h2, 3, 2 ) } );
	d.Add( has2 ? LowerBy( post->Last(), diagonal->First() ) / post->Height() : Undefined );
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
}

static void NativePatternC6499( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// A V1 that stands alone without backing is accepted only if the vector and the contour weight
	// differences are both below 0. V2 alone has to satisfy the weights instead.
	if( !( d.Guard() && d.Lead( 819, 614 ) && d.Lead( 307, 102, Weights )
		&& d.Prefer( V1, d.IsSole( V1, Unbacked ) && d.Pair()->DiffVectorWeights() < 0
			&& d.Pair()->DiffContourWeights() < 0 )
		&& d.Sole( V2, Weights, 0 ) ) )
	{
		return;
	}

	d.Add( CoveredLead( d, h1, h2 ) );
	d.AddQualities();
	d.AddConfidences();
	// Positive when the vector figure of V1 is the higher one, so swapping the operands would turn
	// the sign of the feature.
	d.Add( d.Vector( V1 ) - d.Vector( V2 ) );
}

// The second grapheme: two posts (1, 2) under a roof (3).
static void NativePatternC6500( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h1.Segment( 1 ), right = h1.Segment( 2 ), bar = h1.Segment( 3 ), roof = h2.Segment( 3 );
	if( !d.Guard() ) {
		return;
	}
	d.AddConfidenceProducts();
	// For V1 the top of the bar may lie only a little above the centre. With the centre at y 50, a
	// bar at y 45 gives 5, while one at y 10 gives 40 and looks like a roof.
	if( !( d.Lead( 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 102 )
			&& LowerBy( SafeRectCenter( d.Rect() ), bar->Top() ) < Part( 204, d.Height() )
			&& d.IsBacked( V1, Weights ) )
		&& d.Lead( V2, 307, 102, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}
	const bool has1 = h1.IsPresent();
	d.Add( has1 ? LowerBy( bar->Last(), right->First() ) / right->Height() : Undefined );
	d.Add( has1 ? LowerBy( bar->First(), left->First() ) / left->Height() : Undefined );
	// A roof that shares an end point with the top of a post settles for V2. The point indices are
	// compared, not distances, so a roof that merely comes close to a post does not count.
	if( !d.Prefer( V2, h2.IsPresent() && d.Quality( V2 ) > Ratio( 409 )
		&& ( roof->DestPointIndex() == h2.Segment( 2 )->SourcePointIndex()
			|| roof->SourcePointIndex() == h2.Segment( 1 )->SourcePointIndex() ) ) )
	{
		return;
	}

	d.Add( WhiteHillOf( d.GetContourPart( -120, -60 ), 90, d.FrameHeight() ) );
	d.Add( WhiteHillOf( d.GetContourPart( 60, 120 ), -90, d.FrameHeight() ) );
	AddScores( d );
	// The sign tells the side of the bar's line on which the top of a post lies, so tops on the
	// same side give features of the same sign.
	d.Add( has1 ? bar->SignedDistanceToPoint( left->First() ) / d.Height() : Undefined );
	d.Add( has1 ? bar->SignedDistanceToPoint( right->First() ) / d.Height() : Undefined );
}

static void NativePatternC6501( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( HollowFromBelow( d ) );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), true ) );
}

// Of three hypotheses only the first two are looked at.
static void NativePatternC6502( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && ConfidenceRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	// HasStraightBar also answers for the presence of the first hypothesis, so BarOffDiagonal is
	// not reached without it.
	d.Add( HasStraightBar( h1 ) ? BarOffDiagonal( h1 ) / d.LineThickness() : Undefined );
	d.Add( HollowFromAbove( d ) );
}

static void NativePatternC6503( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h1.Segment( 1 );
	if( !( GuardAndVote( d ) && WeightsRules( d ) ) ) {
		return;
	}

	AddRecognisersThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	d.Add( HollowFromBelow( d ) );
	// Positive when the lower right extreme lies below the lower left one, and 0 when the shape
	// stands level.
	d.Add( LowerBy( d.Extremum( 45 ), d.Extremum( 135 ) ) / d.FrameHeight() );
	if( HasStraightBar( h1 ) ) {
		// Taken relative to the height of the left post, not to the line thickness as in C6498 and
		// C6502, so the values of these methods cannot be compared with each other.
		d.Add( BarOffDiagonal( h1 ) / left->Height() );
		d.Add( LowerBy( left->Last(), h1.Segment( 3 )->First() ) / left->Height() );
	} else {
		d.AddUndefined( 2 );
	}
}

// The second grapheme: a stem (1) with a bowl (2) and an optional segment (4).
static void NativePatternC6504( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	const auto bowl = h2.Arc( 2 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Taken from the left half of the frame only, and used instead of d.LineThickness() for all
	// the measures of the bowl below, so that rule and features share one unit.
	const TDistance thickness = d.Tools()->ThicknessInRect( d.Frame().LeftHalf() );
	// A bowl narrower than one stroke, low, and ending more than a stroke above the foot of the
	// stem is too small to speak for the second grapheme, so V1 is chosen if the lead and the vote
	// agree. The rule stands before WeightsRules, which would otherwise have the first say.
	if( !( d.Prefer( V1, h2.IsPresent() && d.Leads( V1, 307, 184 ) && bowl->Width() < thickness
			&& bowl->Height() < Part( 1433, thickness ) && LowerBy( stem->Last(), bowl->Last() ) > thickness
			&& d.Vote() > 0 )
		&& WeightsRules( d ) ) )
	{
		return;
	}

	AddRecognisersThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( HollowFromBelow( d ) );
	// Four undefined features match the three measures of the bowl and the bareness of its start.
	// The early return lets the lines below use the bowl without further tests.
	if( !h2.IsPresent() ) {
		d.AddUndefined( 4 );
		return;
	}
	d.Add( { bowl->Width() / thickness, bowl->Height() / thickness, bowl->WhiteSegmentsLength() / bowl->Height() } );
	// The start counts as joined when the bowl crosses itself there or when the point lies on
	// segment 4 or on the stem. Segment 4 is optional, so HasSegment has to be asked before it is
	// touched.
	const bool isStartJoined = bowl->SelfCrossAtStart()
		|| ( HasSegment( h2, 4 ) && h2.Segment( 4 )->HasPoint( bowl->First() ) ) || stem->HasPoint( bowl->First() );
	// A joined start gives Undefined and not false, which keeps it apart from a free start that
	// was tested and found not to be bare.
	d.Add( isStartJoined ? Undefined : bowl->IsBareStart( thickness ) );
}

static void NativePatternC6505( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	d.Add( { d.White( h2, h1 ), d.Black( h1, h2 ) } );
	d.Add( HollowFromBelow( d ) );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), true ) );
}

static void NativePatternC6506( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	d.Add( HollowFromRight( d ) );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), true ) );
}

static void NativePatternC6507( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h2, h1 ) } );
	d.Add( HollowFromAbove( d ) );
	d.Add( ArcTurn( d, h2, 2, d.LineThickness(), false ) );
	d.Add( SegmentBend( h1, 1 ) );
}

static void NativePatternC6508( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	const auto lowest = OutermostContour( d, 90 ), highest = OutermostContour( d, -90 );
	// The height test comes before the extremes of the lowest contour are used. When it fails, two
	// undefined features replace the two below.
	if( !IsTallerThan( d, lowest, 409 ) ) {
		d.AddUndefined( 2 );
		return;
	}
	d.Add( IsTallerThan( d, highest, 102 ) ? interectsClosedClosed( highest, lowest ) : Undefined );
	// From the far left clockwise to the far right is the way over the top, so the hollow is
	// looked for from above (90). Its depth is relative to this contour's own height, not to the
	// frame.
	const auto top = d.Tools()->GetContourPart( lowest->Extremum( 180 ), lowest->Extremum( -10 ) );
	d.Add( WhiteHillOf( top, 90, lowest->Height() ) );
}

static void NativePatternC6509( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScoresThenCover( d );
	AddBlackBothWays( d, h2, h1 );
	// In units of the line thickness, while the same kind of hollow is divided by the frame height
	// in C6500 and C6510.
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.LineThickness() ) );
	d.Add( ClockwiseTurn( h1, 1, 2 ) );
}

static void NativePatternC6510( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h1.Segment( 1 ), right = h1.Segment( 2 );
	// V1 is held back if the left post starts much lower than the right one: tops at y 30 and y 10
	// give 20 to compare with the right post's height. A left post that starts higher gives a
	// negative value and passes.
	if( !( d.Guard() && d.Lead( 819, 614 )
		&& d.Prefer( V1, d.Leads( V1, 307, 153, Unanimous )
			&& LowerBy( left->SafeRect().top, right->SafeRect().top ) < Part( 307, right->Height() ) )
		&& d.Lead( V2, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) )
	{
		return;
	}

	AddRecognisersThenCover( d );
	d.Add( d.Black( h1, h2 ) );
	// The two parts make up the whole outline, first from the far right around the bottom, then
	// from the far left over the top, so the direction of the hollow changes from -90 to 90 along
	// with the part.
	d.Add( WhiteHillOf( d.GetContourPart( 0, 180 ), -90, d.FrameHeight() ) );
	d.Add( WhiteHillOf( d.GetContourPart( 180, 0 ), 90, d.FrameHeight() ) );
}

// The name is the same as in other pattern tables and stays distinct only through the namespace
// around it. Numbers and methods are paired by hand, so a wrong pair would compile and run the
// wrong method.
extern const CNativePatterns Patterns = {
	{ 6498, NativePatternC6498 }, { 6499, NativePatternC6499 }, { 6500, NativePatternC6500 },
	{ 6501, NativePatternC6501 }, { 6502, NativePatternC6502 }, { 6503, NativePatternC6503 },
	{ 6504, NativePatternC6504 }, { 6505, NativePatternC6505 }, { 6506, NativePatternC6506 },
	{ 6507, NativePatternC6507 }, { 6508, NativePatternC6508 }, { 6509, NativePatternC6509 },
	{ 6510, NativePatternC6510 } };

} // namespace Native::C6498_BarredPostsAgainstDiagonals
