// Pairs whose first grapheme is a ring or a nearly closed arc (1), often with a stroke (2) at it. They are told apart
// by the gaps and corners of the ring, the holes and dents of the outline, and the strokes and marks of the other
// grapheme.
#include "AttachedStrokes.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C8490_RingWithStrokeAgainstOthers {

// Adds to out the features by which two competing graphemes of a pair are told apart, with one
// function for each pair number in the table at the end. A function builds a CDiffFrame over state
// and out, picks its hypotheses by index and runs a gate of shared rules. If the gate fails, it
// returns before the pair's own measurements. Otherwise it adds scores, cover and black or white
// measures, then shape features in a fixed order. Where a part is absent, as many undefined
// features are added as the other branch would give, so later features keep their positions.
static void NativePatternC8490( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeightsFavouring( d, V1 ) ) {
		return;
	}
	AddCoveredOr0( d );
	d.Add( SegmentAngle( h1, 2 ) );
	d.Add( SegmentAngle( h2, 2 ) );
}

// The second grapheme has two struct patterns.
static void NativePatternC8491( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 ), otherForm = d.Hypothesis( 5 );
	// The rules run from left to right and stop at the first that fails. The condition for Prefer
	// is worked out before the call, and the black remainder in the top half is measured only if
	// Leads holds.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.Leads( V1, 819, 614 ) && blackRemainderInRect( h1, d.Rect().TopHalf() ) == 0 )
		&& d.Lead( V2, 819, 614 ) && d.Lead( V1, 307, 153, Unanimous ) && d.Sole( V1, Unanimous ) ) ) {
		return;
	}
	const auto hole = BiggestHoleIn( d, OutermostContour( d, 90 ) );
	if( !d.Sole( V2, Unanimous ) ) {
		return;
	}
	d.AddRecognisers();
	// Slot 4 supplies the second cover share when present, and otherwise slot 5 does, so both
	// forms of the grapheme share one feature.
	d.Add( { d.CoveredOr0( h1 ), d.CoveredOr0( h2.IsPresent() ? h2 : otherForm ) } );
	AddBlackReversedAndWhite( d, h1, h2 );
	AddBlackAndWhite( d, h1, otherForm );
	// A hole whose diagonal is no longer than a line is thick counts as absent. Both features then
	// become undefined, which keeps the ring feature after them in place.
	if( hole->IsDefined() && hole->Rect().DiagonalLength() > d.LineThickness() ) {
		d.Add( hole->Height() / d.FrameHeight() );
		d.Add( LowerBy( d.Frame().bottom, hole->Rect().bottom ) / d.FrameHeight() );
	} else {
		d.AddUndefined( 2 );
	}
	d.Add( h1.IsPresent() ? IsUnbrokenRing( h1.Arc( 1 ) ) : Undefined );
}

static void NativePatternC8492( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	// Both arcs are taken before it is known whether their hypotheses are present. Keep the uses
	// below behind the IsSole, IsPresent or isApart tests.
	const auto ring = h1.Arc( 1 ), arc = h2.Arc( 1 );
	// V1 is preferred early only when it is the sole result, its ring is unbroken, exactly two
	// contours are counted and its stroke stands apart. The cheap result test comes first and
	// shields the shape tests from running without need.
	if( !( GuardAndVote( d )
		&& d.Prefer( V1, d.IsSole( V1, Unbacked, 256 ) && IsUnbrokenRing( ring )
			&& d.Tools()->NumberOfContours( Px( 2 ) ) == 2 && IsStrokeApart( h1 ) )
		&& d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	if( h2.IsPresent() && IsStrokeApart( h2 ) ) {
		d.Add( { TangentAngle( arc ), preciseDistance( arc->Tangent() ) / arc->Width() } );
	} else {
		d.AddUndefined( 2 );
	}
	const bool isApart = h1.IsPresent() && IsStrokeApart( h1 );
	d.Add( isApart ? ring->WhiteSegmentsLength() / ring->Width() : Undefined );
	// A ring without gaps has no jump to measure. With the stroke apart and no gap, the features
	// are 0 and two undefined; with the stroke not apart, all three are undefined.
	if( isApart && ring->WhiteSegmentsLength() > 0 ) {
		d.Add( { SafeSegmentAngle( ring->MaxJump() ), preciseDistance( ring->MaxJump() ) / ring->Width() } );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8493( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stroke = h1.Segment( 2 );
	if( !( GuardVoteAndContours( d ) && d.Lead( V1, 307, 153, Unanimous ) && d.Sole( Unanimous ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	d.Add( d.Black( h2, h1 ) );
	if( HasSegment( h1, 2 ) ) {
		// Both features are yes-or-no answers, not measures. The first is true when the stroke
		// starts well below its end, the second when its top lies well to the right of its bottom.
		d.Add( LowerBy( stroke->First(), stroke->Last() ) > Part( 102, d.Height() ) );
		d.Add( RighterBy( stroke->Top(), stroke->Bottom() ) > Part( 102, stroke->Length() ) );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8494( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !( d.Guard() && d.Lead( V2, 307, 153, Weights ) && d.Sole( Weights ) ) ) {
		return;
	}
	AddScoresThenCover( d );
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	if( h2.IsPresent() ) {
		d.Add( LowerBy( arc->Last(), arc->First() ) / d.LineThickness() );
		// The mouth is a point on the straight line between the two ends of the arc, not a point
		// on the arc itself.
		const CImagePoint mouth = GetMiddlePoint( CImageSegment( arc->First(), arc->Last() ), 512 );
		const TDistance offset = LowerBy( SafeRectCenter( d.Rect() ), mouth );
		d.Add( max( offset, -offset ) / d.LineThickness() );
	} else {
		d.AddUndefined( 2 );
	}
}

// The second grapheme is a stem (1) and a bowl (2) under a mark (3); a level, curved mark that stands apart wins late.
static void NativePatternC8495( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto stem = h2.Segment( 1 );
	const auto bowl = h2.Arc( 2 ), mark = h2.Arc( 3 );
	if( !ScoreIfUndecided( d, GuardAndVote( d ) && d.Lead( V2, 819, 614 ) && WeakConfidenceRules( d ) ) ) {
		return;
	}
	// These features are added before the last preference rule, so they are already in out when
	// that rule ends the function.
	AddBlacksThenWhites( d, h2, h1 );
	// The presence test must stay first, because bowl and mark belong to h2. The mark must then
	// share no point with the bowl, and the black that h2 leaves unexplained must be less than one
	// line thickness.
	if( !d.Prefer( V2, h2.IsPresent() && !hasCommonPoints( bowl, mark )
		&& blackRemainderInRect( h2, d.Rect() ) < d.LineThickness() && IsInSector( TangentAngle( mark ), -15, 15 )
		&& mark->RightDimentionlessLinearity() > Ratio( 256 ) ) ) {
		return;
	}
	if( h2.IsPresent() ) {
		d.Add( stem->RightDimentionlessLinearity() );
		d.Add( stem->Height() / bowl->Height() );
		d.Add( mark->RightDimentionlessLinearity() );
		d.Add( LowerBy( bowl->First(), bowl->Top() ) / d.Height() );
		d.Add( LowerBy( bowl->Bottom(), bowl->Last() ) / d.Height() );
		// Positive when the mark reaches down past the top of the bowl, negative when there is
		// height between them.
		d.Add( LowerBy( mark->Bottom(), bowl->Top() ) / bowl->Height() );
	} else {
		d.AddUndefined( 6 );
	}
}

// How far from the right side of the first arc the second one joins it; undefined unless that is well above its middle.
static CFeature HighJointIndent( CCalligraphArc* first, CCalligraphArc* second )
{
	const auto joint = commonPart( second, first );
	if( !joint->IsDefined() ) {
		return Undefined;
	}
	const CImagePoint start = joint->First();
	// The width test guards the division. A joint 10 to the left of the right side of an arc 40
	// wide gives 0.25, and a joint on that side gives 0.
	return HigherBy( start, SafeRectCenter( first->Rect() ) ) > Part( 102, first->Height() ) && first->Width() > 0
		? LefterBy( start, first->SafeRect().right ) / first->Width() : Undefined;
}

static void NativePatternC8496( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto first = h2.Arc( 1 ), second = h2.Arc( 2 );
	// Only FirstGap is named here, so the other settings of the rules keep their defaults.
	if( !OpenByVoteAndWeights( d, { .FirstGap = 563 } ) ) {
		return;
	}
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.Height() ) ) );
	if( h2.IsPresent() ) {
		d.Add( h2.Segment( 4 )->Width() / d.LineThickness() );
		d.Add( second->WhiteSegmentsLength() / d.Height() );
		d.Add( HighJointIndent( first, second ) );
		// Positive when the two arcs overlap sideways, negative when there is a gap between them.
		// An overlap of 10 in a width of 50 gives 0.2.
		d.Add( RighterBy( first->SafeRect().right, second->SafeRect().left ) / d.Width() );
		// The ends are compared only on an open arc, and the height test guards the division.
		d.Add( !first->IsCircle() && first->Height() > 0
			? LowerBy( first->First(), first->Last() ) / first->Height() : Undefined );
	} else {
		d.AddUndefined( 5 );
	}
}

static void NativePatternC8497( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeights( d ) ) {
		return;
	}
	d.Add( SegmentRightBend( h2, 1 ) );
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
}

static void NativePatternC8498( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !( GuardAndVote( d ) && d.Lead( V1, 819, 614 ) && d.Lead( V1, 307, 153, Unanimous )
		&& d.Sole( V1, Unanimous ) && d.Sole( V2, Unanimous, 0 ) ) ) {
		return;
	}
	AddRecognisersThenCover( d );
	AddBlacksThenWhites( d, h2, h1 );
	AddThirdArcAsMark( d, h2, d.Height() );
	const auto body = OutermostContour( d, 45 );
	// A body that is not tall enough is not searched for a hole, and hole stays null. That is why
	// the next line tests the pointer before IsDefined. A hole 30 high in a body 60 high gives
	// 0.5.
	const auto hole = IsTallerThan( d, body, 512 ) ? BiggestHoleIn( d, body ) : nullptr;
	d.Add( hole != nullptr && hole->IsDefined() ? hole->Height() / body->Height() : Undefined );
	d.Add( UpCrashOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
}

static void NativePatternC8499( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenByWeightsFavouring( d, V1 ) ) {
		return;
	}
	AddCoveredOr0( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( WhiteHillOf( d.GetContourPart( 135, -135 ), 0, d.FrameWidth() ) );
	d.Add( FirstArcTurn( d, h1, true ) );
}

static void NativePatternC8500( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h1.Arc( 1 );
	if( !OpenByVoteAndWeights( d, { .FirstGap = 256 } ) ) {
		return;
	}
	const TDistance line = d.LineThickness();
	d.Add( UpCrashOf( d.GetContourPart( 135, -135 ), d.FrameWidth() ) );
	d.Add( h1.IsPresent() ? ring->Height() / d.Height() : Undefined );
	// The test and the two reads below must use the same arguments, since it is this test that
	// shows there is a point with curvature at that scale. The height is checked because it
	// divides the second feature.
	if( h1.IsPresent() && ring->HasPointWithCurvature( line, true ) && ring->Height() != 0 ) {
		d.Add( CFeature::Angle( ring->MaxPointCurvature( line, true ) ) );
		// Gives 0 when the sharpest point is at the top of the ring. A point 10 below the top of a
		// ring 40 high gives 0.25.
		d.Add( LowerBy( ring->PointOfMaxCurvature( line, true ), ring->SafeRect().top ) / ring->Height() );
	} else {
		d.AddUndefined( 2 );
	}
	if( HasSegment( h2, 2 ) ) {
		d.Add( { h2.Segment( 2 )->Height() / d.Height(), h2.Segment( 2 )->Angle() } );
	} else {
		d.AddUndefined( 2 );
	}
}

static void NativePatternC8501( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const auto ring = h1.Arc( 1 );
	const auto stroke = h1.Segment( 2 );
	if( !( d.Guard() && d.Lead( V1, 819, 614, Majority ) && d.Lead( V2, 819, 716, Majority )
		&& WeakMixedRules( d, { .FirstGap = 256 } ) ) ) {
		return;
	}
	d.AddStandard( h1, h2 );
	d.Add( d.Tools()->NumberOfContours( Part( 102, d.FrameHeight() ) ) );
	// A missing stroke and a stroke that does not meet the ring end alike, with five undefined
	// features.
	const auto joint = HasSegment( h1, 2 ) ? commonPart( stroke, ring ) : nullptr;
	if( joint != nullptr && joint->IsDefined() ) {
		d.Add( stroke->Angle() );
		d.Add( stroke->LeftLinearity() / d.Height() );
		d.Add( HigherBy( stroke->First(), ring->SafeRect().top ) / d.Height() );
		d.Add( LowerBy( joint->First(), ring->SafeRect().top ) / ring->Height() );
		// Signed from the centre of the ring: a joint on its right edge gives 0.5, one on its left
		// edge -0.5.
		d.Add( RighterBy( joint->First(), SafeRectCenter( ring->Rect() ) ) / ring->Width() );
	} else {
		d.AddUndefined( 5 );
	}
}

static void NativePatternC8502( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	if( ScoreIfUndecided( d, GuardVoteAndContours( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		AddRingWithStrokeAgainstStem( d, V1 );
	}
}

static void NativePatternC8503( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	// Only the rectangle guard is asked here, with no vote or weights, so the confidence
	// differences are added for every pair that passes it.
	if( !d.RectGuard() ) {
		return;
	}
	d.AddConfidenceDifferences();
	d.Add( HasFoundArc( h1, 1 ) ? UndersideSpan( d, h1.Arc( 1 ) ) : Undefined );
}

// Larger than the strokes of the lower half are thick.
static bool HasRealHole( const CDiffFrame& d, CConnectedContour* body )
{
	return body->HasLargeInside( d.Tools()->ThicknessInRect( d.Frame().BottomHalf() ) );
}

static void NativePatternC8504( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 );
	if( !OpenByWeights( d ) ) {
		return;
	}
	AddCoveredOr0( d );
	// The feature has three states: true for a ring with gaps, false for one without, undefined
	// when h1 is absent.
	d.Add( h1.IsPresent() ? h1.Arc( 1 )->WhiteSegmentsLength() > 0 : Undefined );
	const auto body = OutermostContour( d, 90 );
	AddRightSideInPixels( d, body, 90, Undefined );
	const bool isTall = IsTallerThan( d, body, 307 );
	d.Add( isTall ? WhiteHillOf( SideOf( d, body, -85, 85 ), -90, d.FrameHeight() ) : Undefined );
	d.Add( HasRealHole( d, body ) );
	if( isTall ) {
		const auto hole = BiggestHoleIn( d, body );
		// On a tall body, having no hole gives false, as does a hole that ends far above the
		// bottom. A body that is not tall gives undefined instead, so the two cases stay apart.
		d.Add( hole->IsDefined()
			&& LowerBy( body->Rect().bottom, hole->Rect().bottom ) < Part( 204, d.FrameHeight() ) );
	} else {
		d.Add( Undefined );
	}
}

// The second grapheme has two struct patterns; the second of them is looked at.
static void NativePatternC8505( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out, 8 );
	// The slots are the other way round from 8491: h2 is slot 5 here, and slot 4 is only the
	// fallback for the cover share.
	const auto h1 = d.Hypothesis( 3 ), otherForm = d.Hypothesis( 4 ), h2 = d.Hypothesis( 5 );
	if( !OpenByWeights( d ) ) {
		return;
	}
	d.Add( { d.CoveredOr0( h1 ), d.CoveredOr0( h2.IsPresent() ? h2 : otherForm ) } );
	AddBlackReversedAndWhite( d, h1, h2 );
	const auto body = OutermostContour( d, 90 );
	AddRightSideInPixels( d, body, 90, 0 );
	d.Add( HasRealHole( d, body ) );
	d.Add( h2.IsPresent()
		? DistanceBetweenPoints( h2.Segment( 1 )->Last(), h2.Arc( 2 )->Last() ) / d.FrameHeight() : Undefined );
	d.Add( SegmentRightBend( h2, 3 ) );
}

// 13: the vote; VoteRules, where a sole result needs a quality above 0; the scores without their differences, and the
// covered shares.
static bool OpenAgainstCorners( CDiffFrame& d )
{
	// Callers must return on false. The four that use this opening have the same features before
	// their own ones.
	if( !( GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } ) ) ) {
		return false;
	}
	AddRecognisersWithoutDifferences( d );
	AddCoveredOr0( d );
	return true;
}

// The gaps of a closed ring by its width, and by its height.
static CFeature RingGapsByWidth( const CCompoundRef& h )
{
	const auto ring = h.Arc( 1 );
	// An open arc gives undefined, and a closed ring without gaps gives 0. Gaps of 6 in all on a
	// ring 24 wide give 0.25.
	return h.IsPresent() && ring->IsCircle() ? ring->WhiteSegmentsLength() / ring->Width() : Undefined;
}

static CFeature RingGapsByHeight( const CCompoundRef& h )
{
	const auto ring = h.Arc( 1 );
	return h.IsPresent() && ring->IsCircle() ? ring->WhiteSegmentsLength() / ring->Height() : Undefined;
}

// The height of the ring's widest gap by its own.
static CFeature RingJumpHeight( const CCompoundRef& h )
{
	const auto ring = h.Arc( 1 );
	// Unlike the two gap ratios, this does not ask for a closed ring; a defined widest gap is
	// enough.
	return h.IsPresent() && ring->MaxJump().IsDefined() ? SafeSegmentHeight( ring->MaxJump() ) / ring->Height()
		: Undefined;
}

static void NativePatternC8506( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenAgainstCorners( d ) ) {
		return;
	}
	AddBlacksThenWhites( d, h1, h2 );
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
	d.Add( SegmentRightBend( h2, 1 ) );
	d.Add( SegmentRightBend( h2, 2 ) );
	d.Add( RingGapsByWidth( h1 ) );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.LineThickness() ) );
	d.Add( FirstArcTurn( d, h1, true ) );
}

static void NativePatternC8507( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenAgainstCorners( d ) ) {
		return;
	}
	AddBlackAndWhite( d, h1, h2 );
	// The four corner pairs look alike but differ in detail. 8506 and 8507 use the greatest
	// strictness, 8508 and 8509 the total; 8506 and 8509 divide the gaps by width, 8507 and 8508
	// by height.
	d.Add( ArcMaxStrictness( h1, 1, d.LineThickness() ) );
	d.Add( RingJumpHeight( h1 ) );
	d.Add( SegmentRightBend( h2, 1 ) );
	d.Add( SegmentLeftBend( h2, 2 ) );
	d.Add( RingGapsByHeight( h1 ) );
	d.Add( FirstArcTurn( d, h1, true ) );
}

static void NativePatternC8508( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenAgainstCorners( d ) ) {
		return;
	}
	AddBlackAndWhite( d, h1, h2 );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
	d.Add( RingJumpHeight( h1 ) );
	d.Add( SegmentRightBend( h2, 1 ) );
	d.Add( HasSegment( h2, 3 ) ? h2.Segment( 3 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( RingGapsByHeight( h1 ) );
	d.Add( LeftDeviationOf( d.GetContourPart( 45, 135 ), d.LineThickness() ) );
	d.Add( FirstArcTurn( d, h1, true ) );
}

static void NativePatternC8509( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	if( !OpenAgainstCorners( d ) ) {
		return;
	}
	d.Add( { d.Black( h1, h2 ), d.White( h1, h2 ) } );
	d.Add( ArcTotalStrictness( h1, 1, d.LineThickness() ) );
	d.Add( SegmentRightBend( h2, 1 ) );
	d.Add( SegmentLeftBend( h2, 2 ) );
	d.Add( RingGapsByWidth( h1 ) );
	d.Add( WhiteHillOf( d.GetContourPart( 45, 135 ), -90, d.LineThickness() ) );
	d.Add( FirstArcTurn( d, h1, true ) );
}

static void NativePatternC8511( CProgramState& state, CTypifiedObjectBase* out )
{
	CDiffFrame d( state, out );
	const auto h2 = d.Hypothesis( 4 );
	const auto arc = h2.Arc( 1 );
	if( !OpenByVoteAndWeights( d, { .FirstGap = 256 } ) ) {
		return;
	}
	d.Add( d.Tools()->NumberOfContours( d.LineThickness() ) );
	if( HasSegment( h2, 2 ) ) {
		const CImageRect body = arc->SafeRect(), mark = h2.Segment( 2 )->SafeRect();
		// Both are positive when the mark lies wholly above the arc. With the arc's top 30 below
		// the mark's top and 15 below its bottom, a height of 100 gives 0.3 and 0.15. A mark
		// reaching below the arc's top makes the second negative.
		d.Add( { LowerBy( body.top, mark.top ) / d.Height(), LowerBy( body.top, mark.bottom ) / d.Height() } );
		const CImagePoint shoulder = arc->Extremum( -30 );
		// A positive first value with a negative second one means the shoulder lies between the
		// sides of the mark. For an arc 40 wide, 12 right of the left side and 4 left of the right
		// side give 0.3 and -0.1.
		d.Add( { RighterBy( shoulder, mark.left ) / arc->Width(), RighterBy( shoulder, mark.right ) / arc->Width() } );
	} else {
		d.AddUndefined( 4 );
	}
	d.Add( UpCrashOf( d.GetContourPart( 170, -60 ), d.FrameWidth() ) );
	d.Add( UpCrashOf( d.GetContourPart( -60, 45 ), d.FrameWidth() ) );
}

// A const at namespace scope is local to its source file unless declared extern, so the word is
// needed for the table to be reached from outside. 8510 has no function of its own and takes the
// pattern of 5495. A new function has no effect through this table until it is entered under its
// number.
extern const CNativePatterns Patterns = {
	{ 8490, NativePatternC8490 }, { 8491, NativePatternC8491 }, { 8492, NativePatternC8492 },
	{ 8493, NativePatternC8493 }, { 8494, NativePatternC8494 }, { 8495, NativePatternC8495 },
	{ 8496, NativePatternC8496 }, { 8497, NativePatternC8497 }, { 8498, NativePatternC8498 },
	{ 8499, NativePatternC8499 }, { 8500, NativePatternC8500 }, { 8501, NativePatternC8501 },
	{ 8502, NativePatternC8502 }, { 8503, NativePatternC8503 }, { 8504, NativePatternC8504 },
	{ 8505, NativePatternC8505 }, { 8506, NativePatternC8506 }, { 8507, NativePatternC8507 },
	{ 8508, NativePatternC8508 }, { 8509, NativePatternC8509 }, { 8510, SameAs( 5495 ) },
	{ 8511, NativePatternC8511 } };

} // namespace Native::C8490_RingWithStrokeAgainstOthers
