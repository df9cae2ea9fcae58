// The first grapheme is a gable: a left (1) and a right leg (2) that run down from the top, an optional bar (3) between
// them, and optional arcs at the left (4) and right foot (5). It is told from other shapes that stand on two legs, by
// how straight the legs are and how the bar meets them.
#include "FrameMeasures.h"
#include "OutlineBeside.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C6127_GableAgainstLeggedShapes {

// The turn that the leg makes at one of its inner points.
static CFeature KneeAt( const CSegmentRef& leg, CImagePoint knee )
{
	// A straight leg gives 0, since its direction is the same above and below the knee. The knee
	// should be an inner point: at either end one of the two parts would have no length.
	const TDirection below = SafeSegmentAngle( { knee, leg->Last() } );
	return CFeature::Angle( AngleClockWise( SafeSegmentAngle( { leg->First(), knee } ), below ) );
}

// 2: the turn between a side and its foot, and how far the foot is set out, by the width of the base.
static void AddLegUnderBase( CDiffFrame& d, const CCompoundRef& h, bool isRight )
{
	// A missing foot still takes its two slots.
	if( !HasSegment( h, isRight ? 6 : 5 ) ) {
		d.AddUndefined( 2 );
		return;
	}
	const auto side = h.Segment( isRight ? 3 : 2 ), leg = h.Segment( isRight ? 6 : 5 );
	// The left side is the mirror image of the right one, so the strokes change places here and
	// the step changes its sign below. A foot set out by 6 pixels under a base 30 wide gives 6 /
	// 30 = 0.2 on either side.
	d.Add( isRight ? ClockwiseTurn( side, leg ) : ClockwiseTurn( leg, side ) );
	const TDistance step = RighterBy( leg->First(), side->Last() );
	d.Add( ( isRight ? step : -step ) / h.Segment( 1 )->Width() );
}

// The second grapheme: two sides (2, 3) on a base (1), an optional arc (4), and optional feet (5, 6) under the base.
static void NativePatternC6127( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h1.Segment( 1 ), right = h1.Segment( 2 ), bar = h1.Segment( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	// Added before the remaining rules, so a return from those leaves the products already in
	// place.
	d.AddConfidenceProducts();
	if( !( d.Lead( 819, 614, Majority ) && d.Sole( Unanimous ) ) ) {
		return;
	}

	const bool has1 = h1.IsPresent(), has2 = h2.IsPresent();
	// True if the leg of the gable and the foot of the second grapheme end at the same point, so
	// that both hypotheses explain the same foot. HasSegment comes first, which keeps a missing
	// foot from being read.
	const auto endsAsFoot = [&]( const CSegmentRef& leg, int foot ) {
		return HasSegment( h2, foot ) && leg->DestPointIndex() == h2.Segment( foot )->DestPointIndex();
	};
	d.AddRecognisers();
	d.Add( d.CoveredOr0( h1 ) - d.CoveredOr0( h2 ) );
	AddBlackBothWays( d, h2, h1 );
	const bool hasBar = HasSegment( h1, 3 );
	// The foot is examined only where the hypotheses disagree about it: they share its end, no arc
	// (4) explains it, and the bar starts on the leg or at a signed distance of at most 0. The
	// test for the right foot is its mirror image, with arc 5, the end of the bar and a distance
	// of at least 0.
	d.Add( hasBar && !h1.Arc( 4 ).IsPresent()
		&& ( left->HasPoint( bar->First() ) || left->SignedDistanceToPoint( bar->First() ) <= 0 )
		&& endsAsFoot( left, 5 ) ? UpCrashOf( OutlineBeside( d, left ), d.LineThickness() ) : Undefined );
	d.Add( hasBar && !h1.Arc( 5 ).IsPresent()
		&& ( right->HasPoint( bar->Last() ) || right->SignedDistanceToPoint( bar->Last() ) >= 0 )
		&& endsAsFoot( right, 6 ) ? UpCrashOf( d.GetContourPart( -60, 60 ), d.LineThickness() ) : Undefined );
	if( has1 ) {
		d.Add( { LinearitySum( left ), LinearitySum( right ) } );
		// The windows mirror each other: 614 for the right side of the left leg and the left side
		// of the right leg, 921 for the other two. Together with the two sums that makes the six
		// slots of the other branch.
		d.Add( left->RightLocalLinearity( Part( 614, left->Length() ) ) / left->Length() );
		d.Add( left->LeftLocalLinearity( Part( 921, left->Length() ) ) / left->Length() );
		d.Add( right->RightLocalLinearity( Part( 921, right->Length() ) ) / right->Length() );
		d.Add( right->LeftLocalLinearity( Part( 614, right->Length() ) ) / right->Length() );
	} else {
		d.AddUndefined( 6 );
	}
	if( has2 ) {
		const auto arc = h2.Arc( 4 );
		d.Add( arc.IsPresent() );
		d.Add( arc.IsPresent() ? arc->Width() / d.Width() : Undefined );
		// This and the next feature are positive where the base juts out beyond the sides. A base
		// from 10 to 50 with sides that end at 14 and 45 gives 4 / 40 = 0.1 and 5 / 40 = 0.125 for
		// a width of 40.
		d.Add( RighterBy( h2.Segment( 2 )->Last(), h2.Segment( 1 )->First() ) / d.Width() );
		d.Add( RighterBy( h2.Segment( 1 )->Last(), h2.Segment( 3 )->Last() ) / d.Width() );
	} else {
		d.AddUndefined( 4 );
	}
	AddLegUnderBase( d, h2, false );
	AddLegUnderBase( d, h2, true );
	// A bar that starts at the very end of the leg leaves no part below it, so there would be no
	// knee to measure.
	d.Add( hasBar && left->HasPoint( bar->First() ) && left->DestPointIndex() != bar->SourcePointIndex()
		&& endsAsFoot( left, 5 ) ? KneeAt( left, bar->First() ) : Undefined );
	// Two measures of the same chord: the value is always near 1.
	d.Add( hasBar && right->HasPoint( bar->Last() ) && right->DestPointIndex() != bar->DestPointIndex()
		&& endsAsFoot( right, 6 )
		? right->GetEndPart( bar->Last() )->Length() / preciseDistance( { right->Last(), bar->Last() } ) : Undefined );
	d.Add( has1 ? ClockwiseTurn( left, right ) : Undefined );
}

static void NativePatternC6128( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	// The narrow rule for the gable is skipped when the second hypothesis is absent; the one for
	// the second grapheme is asked in any case.
	if( !( d.Guard() && d.Lead( 819, 614 ) && ( !h2.IsPresent() || d.Lead( V1, 307, 102, Weights ) )
		&& d.Lead( V2, 307, 102, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}

	d.AddQualities();
	d.Add( d.Gap( V1 ) );
	d.AddConfidences();
	d.AddDiffLevels();
	d.Add( SegmentAngle( h2, 2 ) );
	AddCoveredOr0( d );
}

// The dot (4) lies on the line of a stroke (3) that is clearly turned against the first one: it is a stray piece of it.
static bool IsDotInLine( const CDiffFrame& d, const CCompoundRef& h )
{
	const auto stroke = h.Segment( 3 );
	const CImageLine line = stroke->GetLine();
	const CImageRect dot = h.Point( 4 )->Rect();
	// The distances are signed, hence abs. Two opposite corners must lie near the line, since a
	// dot beside the stroke could touch it with one corner only. The caller must make sure that
	// the hypothesis is present.
	return abs( DistanceFromPointToLine( CImagePoint( dot.left, dot.top ), line ) ) < Part( 1536, d.LineThickness() )
		&& abs( DistanceFromPointToLine( CImagePoint( dot.right, dot.bottom ), line ) ) < d.LineThickness()
		&& IsAngleMore( AngleCounterClockWise( h.Segment( 1 )->Angle(), stroke->Angle() ), 15 );
}

static void NativePatternC6129( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	CDiffFeatures* const pair = d.Pair();
	// Negative weight differences speak for the gable, positive ones for the second grapheme. Ties
	// are not treated alike: raster -2, vector 0, contour -1 can still prefer the gable, while the
	// second grapheme accepts a tie only from the raster weights.
	if( !( d.Guard() && d.Lead( V1, 819, 634 ) && d.Lead( V2, 819, 614 ) && d.Lead( 307, 102, Weights )
		&& d.Prefer( V1, d.Quality( V2 ) < Ratio( 10 ) && d.Quality( V1 ) > d.Quality( V2 )
			&& pair->DiffRasterWeights() < 0 && pair->DiffVectorWeights() <= 0 && pair->DiffContourWeights() < 0 )
		&& d.Prefer( V1, h2.IsPresent() && IsDotInLine( d, h2 ) && d.IsBacked( V1, Weights ) )
		&& d.Prefer( V2, d.Quality( V1 ) == WORST_QUALITY
			&& pair->DiffRasterWeights() >= 0 && pair->DiffVectorWeights() > 0 && pair->DiffContourWeights() > 0 ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
	d.Add( UpCrashOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( BlackHillOf( d.GetContourPart( -45, 45 ), 0, d.FrameWidth() ) );
	d.Add( HasSegment( h1, 3 ) ? h1.Segment( 3 )->Angle() : Undefined );
	d.Add( ClockwiseTurn( h1, 1, 2 ) );
}

// The second grapheme is a gable without a bar.
static void NativePatternC6130( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h1.Segment( 1 ), right = h1.Segment( 2 ), bar = h1.Segment( 3 );
	// The gable wins by its lead only without a bar or with a bar whose right linearity is 0. The
	// second grapheme has no bar, so it must leave no black in the whole rectangle.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && ( !bar.IsPresent() || bar->RightLinearity() == 0 ) )
		&& d.Prefer( V2, d.Leads( V2, 819, 614 ) && blackRemainderInRect( h2, d.Rect() ) == 0 )
		&& d.Lead( V1, 307, 102, Weights ) && d.Sole( Weights ) ) )
	{
		return;
	}

	d.AddRecognisers();
	// One signed feature in place of two shares: equal shares give 0, whatever their size.
	d.Add( d.CoveredOr0( h1 ) - d.CoveredOr0( h2 ) );
	if( HasSegment( h1, 3 ) ) {
		d.Add( d.Black( h1, h2, bar->Rect(), d.Height() ) );
		d.Add( bar->Width() / d.LineThickness() );
		d.Add( bar->Angle() );
		// y grows downwards, so max takes the lower of the two starts. Starts at 10 and 12, a bar
		// with its middle at 42 and legs 60 and 50 high give ( 42 - 12 ) / 50 = 0.6.
		d.Add( LowerBy( bar->GetMiddlePoint( Ratio( 512 ) ), max( left->First().y, right->First().y ) )
			/ min( left->Height(), right->Height() ) );
	} else {
		d.AddUndefined( 4 );
	}
	if( h2.IsPresent() && hasCommonPoints( h2.Segment( 1 ), h2.Segment( 2 ) ) ) {
		const CContourPixel leftFoot = LeftHalfExtremum( d, 120 );
		// A bar that touches both legs closes off a white area below the top, which shows as a
		// contour inside the body. That is why this is counted only where the two strokes of the
		// second grapheme meet.
		d.Add( tools->GetContour( leftFoot )->NumberOfLargeInside( Px( 2 ) ) );
		d.Add( UpCrashOf( tools->GetContourPart( leftFoot, RightHalfExtremum( d, 60 ) ), d.LineThickness() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC6131( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	// The second hypothesis comes first here, as in C6127, while C6133 and C6135 pass the first
	// one first. The order decides which slot gets which value.
	AddBlackBothWays( d, h2, h1 );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameHeight() ) );
	d.Add( WhiteHillOf( d.GetContourPart( -135, -45 ), 90, d.FrameHeight() ) );
	// Signed: 0 for feet at the same level, positive when the right leg ends lower.
	d.Add( h1.IsPresent() ? LowerBy( h1.Segment( 2 )->Last(), h1.Segment( 1 )->Last() ) / d.Height() : Undefined );
}

static void NativePatternC6132( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return;
	}

	AddScores( d );
	AddCoveredOrUndefined( d );
	if( h1.IsPresent() ) {
		d.Add( { d.Black( h1, h2 ), d.White( h2, h1 ) } );
	} else {
		// Gaps and black change places here.
		d.Add( { GapsOf( d, h2, d.Height() ), RestOf( d, h2, d.Height() ) } );
	}
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.FrameHeight() ) );
}

// The second grapheme has a bowl (1) and a leg (2) on the left, where the gable is straight.
static void NativePatternC6133( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	CImageTools* const tools = d.Tools();
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto left = h1.Segment( 1 ), right = h1.Segment( 2 ), bar = h1.Segment( 3 );
	if( !GuardAndVote( d ) ) {
		return;
	}
	d.AddConfidenceProducts();
	// A second quality of at least Ratio( 512 ) makes the narrow rule for the gable unnecessary;
	// the one for the second grapheme is still asked. The confidence products are already added
	// when this returns.
	if( !( d.Lead( V1, 819, 716 ) && ( d.Quality( V2 ) >= Ratio( 512 ) || d.Lead( V1, 307, 102, Weights ) )
		&& d.Lead( V2, 307, 102, Weights ) && d.Sole( V1, Weights, 0 ) && d.Sole( V2, Weights ) ) )
	{
		return;
	}

	d.AddRecognisers();
	AddBlackBothWays( d, h1, h2 );
	AddCoveredOr0( d );
	const TDistance line = d.LineThickness();
	d.Add( SegmentBend( h1, 1 ) );
	d.Add( h1.IsPresent() ? left->LeftLocalLinearity( left->Length() + Px( 1 ) ) / line : Undefined );
	d.Add( ArcTurn( d, h2, 2, line, false ) );
	// The direction of the tangent is used only for a bowl that is nearly straight on its right
	// side; otherwise the slot is Undefined.
	d.Add( h2.IsPresent() && h2.Arc( 1 )->RightDimentionlessLinearity() < Ratio( 153 )
		? TangentAngle( h2.Arc( 1 ) ) : Undefined );
	// The search enters from the left side of the frame and goes right (0). If it first meets
	// black beyond the centre, there is no left leg at this height, and the test below leaves the
	// feature Undefined.
	const CContourPixel shin = FirstBlackFrom( d, d.Frame().LeftSide(), 768, 0 );
	const auto flank = tools->GetContourPart( shin, d.Extremum( -120 ) );
	d.Add( flank->IsDefined() && flank->WhiteHillHeight( 0 ) < Part( 512, d.FrameWidth() )
		&& LefterBy( shin, SafeRectCenter( d.Frame() ) ) > 0 ? flank->ConvexityUpCrash() / line : Undefined );
	const bool hasBar = HasSegment( h1, 3 );
	// The bar must start on the leg but at neither of its ends, so that there is a part above and
	// a part below. Both features need this: the turn compares the two parts, and the linearity is
	// that of the upper one.
	if( hasBar && left->HasPoint( bar->First() ) && left->SourcePointIndex() != bar->SourcePointIndex()
		&& left->DestPointIndex() != bar->SourcePointIndex() )
	{
		d.Add( KneeAt( left, bar->First() ) );
		d.Add( left->GetStartPart( bar->First() )->RightDimentionlessLinearity() );
	} else {
		d.AddUndefined( 2 );
	}
	// 0 if the bar starts exactly on the leg, more if it starts beyond it and crosses it. A start
	// 3 pixels away with a line of 6 gives 3 / 6 = 0.5. The next feature does the same for the
	// right leg and the end of the bar.
	d.Add( hasBar && hasCommonPoints( left, bar ) ? left->DistanceTo( bar->First() ) / line : Undefined );
	d.Add( hasBar && hasCommonPoints( right, bar ) ? right->DistanceTo( bar->Last() ) / line : Undefined );
}

// 2: the hollow in the right side, and the sharpest turn of the second grapheme's bowl (2).
static void AddWaistAndBowl( CDiffFrame& d, const CCompoundRef& h )
{
	// C6134 and C6135 share these two features. C6134 adds one more after them, C6135 ends with
	// them.
	d.Add( WhiteHillOf( d.GetContourPart( -45, 45 ), 180, d.FrameHeight() ) );
	d.Add( ArcTurn( d, h, 2, d.LineThickness(), true ) );
}

static void NativePatternC6134( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( d.Guard() && ConfidenceRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	// Black is compared in both directions, but the gaps in one only: White is asked with the
	// second hypothesis first.
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1 ), d.White( h2, h1 ) } );
	AddWaistAndBowl( d, h2 );
	d.Add( SegmentBend( h1, 2 ) );
}

static void NativePatternC6135( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && VoteRules( d ) ) ) {
		return;
	}

	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, h1, h2 );
	AddWaistAndBowl( d, h2 );
}

// extern gives the const table external linkage; without it the static functions could not be
// reached from outside this file.
extern const CNativePatterns Patterns = {
	{ 6127, NativePatternC6127 }, { 6128, NativePatternC6128 }, { 6129, NativePatternC6129 },
	{ 6130, NativePatternC6130 }, { 6131, NativePatternC6131 }, { 6132, NativePatternC6132 },
	{ 6133, NativePatternC6133 }, { 6134, NativePatternC6134 }, { 6135, NativePatternC6135 } };

} // namespace Native::C6127_GableAgainstLeggedShapes
