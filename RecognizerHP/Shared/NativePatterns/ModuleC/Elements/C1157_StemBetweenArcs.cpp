// A stem (1) between two arcs that turn their backs on it, a left (2) and a right one (4). Short strokes (3 and 5) may
// link them to it.
// Variables: 0 the thickness of the line; 1 and 2 how well the arcs and the links show that the arcs are no stems.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1157_StemBetweenArcs {

// Functions that only configure a generator go through CSetupFrame and leave the second parameter
// unnamed. The rating functions hand it to CQualityFrame as out. All of them are static and are
// reached through the Patterns table at the end.
static void NativePatternC1157( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	s.CompoundGenerator()->SetBound( 2500 );
}

static void NativePatternC1158( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetBound( 200 );
	// Sizes and places are given in 1024ths. The middle of the stem is sought in a box around the
	// centre of the frame, half as wide and half as high: 100 by 200 in a frame of 200 by 400.
	generator->LocalizeMiddle(
		newRect2( s.GetMiddlePoint( 512, 512 ), Part( 512, s.Width() ), Part( 512, s.Height() ) ),
		CFit().Place( 100 ).Course( 100 ) );
	generator->SetDirection( 100 );
	// This box is centred on the upper edge of the frame, so half of it lies above that edge and a
	// stem that starts slightly too high is still found.
	generator->LocalizeStartByChainEnd(
		newRect2( s.GetMiddlePoint( 512, 0 ), Part( 307, s.Width() ), Part( 512, s.Height() ) ) );
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
}

static void NativePatternC1159( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// The deviations to both sides are added, so an S-shaped stem pays for both of its bulges.
	const TDistance length = stem->Length(), bend = stem->LeftLinearity() + stem->RightLinearity();
	// The limits for the generator are wider than those of the final rating below. With a length
	// of 1024, a bend of 400 lies between the generator's limits of 102 and 768 but beyond the
	// outer limit of 337 in the rating.
	q.ForGenerator().AtMost( bend, 102, 768, length );
	q.ForGenerator().Direction( stem->Angle(), 30, 60, 120, 150 );
	q.ForGenerator().AtLeast( stem->Height(), 102, 614, q.Height() );
	q.ForGenerator().AtMost( DistanceBetweenPoints( stem->GetMiddlePoint( Ratio( 512 ) ), SafeRectCenter( q.Rect() ) ),
		102, 409, q.Height() );
	q.AtMost( bend, 179, 337, length )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( stem->Angle(), 45, 80, 130, 150 );
}

// Leaves the thickness.
static void NativePatternC1160( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	q.Vars().Set( 0, q.LineThickness() );
	// The stem has to be at least a quarter of the frame's height: 100 in a frame 400 high.
	q.Test( q.Segment()->Length() >= Part( 256, q.Height() ) );
}

// ---- What both arcs have in common ----

// An arc may run along the stem for a while.
static void SetUpArc( const CSetupFrame& s, int strictness, int maxJump )
{
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetStrictness( Part( strictness, s.Height() ) );
	generator->SetMaxJump( Part( maxJump, s.Width() ) );
	// 614 is also the outer limit for the shared length in RateContactWithStem. Change the two
	// together, or arcs are generated that the rating turns down, or the other way round.
	generator->AcceptSingleIntersections( stem, Part( 614, stem->Length() ), 1 );
	generator->RemoveImageLock( stem );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

// Measures how deep the arc is, at right angles to its tangent. The angle is normalized because
// the subtraction can leave the usual range: -120 - 90 gives -210, which is the same direction as
// 150.
static TDistance ExtentAcrossTangent( CCalligraphArc* arc )
{
	return arc->Extent( NormalizeAngle( TangentAngle( arc ) - 90 ) );
}

// An arc without any proper curvature is rated gradually and may bulge the wrong way by up to
// 204/1024 of its extent; one that also curves the right way has a hard limit of 102/1024. With an
// extent of 100, an anti-curvature of 15 is still within the limits if the curvature is 0, but
// fails if it is 1.
static bool RateDepthOfArc( CQualityFrame& q )
{
	const auto arc = q.Arc();
	const TDistance extent = TangentExtent( arc );
	return q.Test( arc->Curvature() < 2 * extent )
		&& ( arc->Curvature() == 0 ? q.AtMost( arc->AntiCurvature(), 0, 204, extent )
			: q.Test( arc->AntiCurvature() < Part( 102, extent ) ) );
}

static bool IsThinnerThanLine( const CQualityFrame& q )
{
	return ExtentAcrossTangent( q.Arc() ) < Part( 512, q.LineThickness() );
}

// What comes before its top and what comes after its bottom do not meet.
static bool IsOpen( CCalligraphArc* arc )
{
	const auto head = arc->GetStartPart( arc->Top() );
	return !hasCommonPoints( head, arc->GetEndPart( arc->Bottom() ) );
}

// An arc that shares nothing with the stem passes at once. Otherwise the shared part has to be in
// one piece, and its length is rated: on a stem of 100 about 30 is free and about 60 is the outer
// limit.
static bool RateContactWithStem( CQualityFrame& q )
{
	const auto arc = q.Arc();
	const auto stem = q.Segment( 1 );
	const auto shared = commonPart( stem, arc );
	return !shared->IsDefined() || ( q.Test( shared->NumberOfParts() <= 1 )
		&& q.AtMost( commonPartLength( stem, arc ), 307, 614, stem->Length() ) );
}

// The top, the bottom and the middle of the arc are about level with those of the stem; the last by this height.
static bool RateLevelOfArc( CQualityFrame& q, TDistance height )
{
	// LowerBy is positive when its first point is the lower one. For a stem 100 high, the top of
	// the arc may freely lie from 110 above the stem's start to 45 below it, and its bottom from
	// 35 above the stem's end to 150 below it. So an arc may stick out much further than it may
	// fall short. Both callers pass the height of the left arc for the last check.
	const auto arc = q.Arc();
	const auto stem = q.Segment( 1 );
	return q.InRange( LowerBy( arc->Top(), stem->First() ), -1536, -1126, 460, 614, stem->Height() )
		&& q.InRange( LowerBy( arc->Bottom(), stem->Last() ), -512, -358, 1536, 2048, stem->Height() )
		&& q.InRange( LowerBy( stem->GetMiddlePoint( Ratio( 512 ) ), GetMiddlePoint( arc->Rect(), 512, 512 ) ),
			-512, -256, 256, 512, height );
}

// From its top to its bottom.
static TDirection FallOf( CCalligraphArc* arc )
{
	return SafeSegmentAngle( { arc->Top(), arc->Bottom() } );
}

// Lowers variable 1 to n/1024 of itself. Always true.
static bool DoubtArcs( const CQualityFrame& q, bool condition, int n )
{
	// The factors pile up: 819 and then 716 leave about 0.56 of the first value. After a factor of
	// 0 the variable stays 0. Inside an && chain the doubt is applied only if everything before it
	// has passed, and it never stops the chain itself.
	return !condition || q.Vars().Set( 1, q.Vars().Number( 1 ) * Ratio( n ) );
}

// Fails only when both kinds of evidence are used up, so it has to run after the variables have
// been lowered.
static bool RateEvidence( CQualityFrame& q )
{
	return q.Test( q.Vars().Number( 1 ) > 0 || q.Vars().Number( 2 ) > 0 );
}

// ---- The left arc ----

static void NativePatternC1161( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The areas for the start and the end overlap between 307 and 716 of the height, so they do
	// not by themselves force the start to be above the end.
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 614, 716 ), CFit( 819 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 307, 614, 1024 ), CFit( 819 ) );
	// Followed downwards, a clockwise arc bulges to the right and so turns its back on the stem.
	// The right arc is counterclockwise for the same reason.
	generator->SetClockwise();
	SetUpArc( s, 204, 307 );
}

static void NativePatternC1162( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// The chain stops at the first check that fails. Among other things, the leftmost point of the
	// arc has to be less than a quarter of the frame's width from the frame's left edge.
	q.AtMost( arc->WhiteSegmentsLength(), 0, 409, arc->TotalLength(), 204 )
		&& q.Direction( TangentAngle( arc ), 10, 25, 137, 150 )
		&& RateDepthOfArc( q )
		&& q.Test( RighterBy( arc->Left(), q.Rect().left ) < Part( 256, q.Width() ) )
		&& q.Test( !IsThinnerThanLine( q ), 870 )
		&& q.Test( IsOpen( arc ) )
		&& q.Test( arc->IsBareEnd( 0 ) || arc->SelfCrossAtEnd(), 512 );
}

// Gives variables 1 and 2 their first values.
static void NativePatternC1163( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	const auto stem = q.Segment( 1 );
	if( !RateContactWithStem( q ) ) {
		return;
	}
	// Both must be set before the first call of DoubtArcs, which multiplies the value already
	// stored. If the contact with the stem fails above, they are not set here at all.
	q.Vars().Set( 1, Ratio( 1024 ) );
	q.Vars().Set( 2, Ratio( 1024 ) );
	// RateDepthOfArc lets so much anti-curvature through only for an arc with a curvature of 0.
	// Such an arc bends only the wrong way and loses all of its own evidence, so from here on it
	// depends on the links.
	DoubtArcs( q, arc->AntiCurvature() >= Part( 102, TangentExtent( arc ) ), 0 );
	DoubtArcs( q, arc->Curvature() < arc->AntiCurvature(), 819 );
	q.Test( !arc->HasPoint( stem->First() ), 512 );

	const CImagePoint start = arc->First(), end = arc->Last();
	// This part is a single point unless the arc comes back through its start. A real loop there
	// must not touch the stem.
	const auto loop = arc->GetStartPart( start );
	const TDistance height = arc->Height(), both = height + stem->Height();
	// These are absolute distances, so the InRange that uses them has 1024 as its scale. Inner and
	// outer limits are equal there, which makes them hard: with a stem 100 long and an arc 80
	// high, the middle of the tangent must be about 10 to 200 away.
	const TDistance nearest = Part( 102, stem->Length() ), farthest = Part( 2560, height );
	// The left arc has to lie on the left of the stem. Distances from the stem's line count as
	// positive on this side and as negative on the right, which is why the right arc's checks
	// negate them.
	q.Test( loop->HasOnlyOnePoint() || !hasCommonPoints( loop, stem ) )
		&& q.Test( stem->First().x > start.x )
		&& q.Test( stem->Last().x > end.x )
		&& q.AtLeast( DistanceFromPointToLine( start, stem->GetLine() ), 51, 153, height )
		&& q.AtLeast( DistanceFromPointToLine( end, stem->GetLine() ), 51, 153, height )
		&& q.AtLeast( DistanceBetweenPoints( stem->First(), end ), 0, 51, both )
		&& q.AtLeast( DistanceBetweenPoints( stem->Last(), end ), 0, 51, both )
		&& RateLevelOfArc( q, height )
		&& q.Test( stem->Length() < 20 * height )
		&& q.InRange( stem->SignedDistanceToPoint( GetMiddlePoint( arc->Tangent(), 512 ) ),
			nearest, nearest, farthest, farthest, 1024, 1024 )
		&& q.InRange( height, 256, 256, 3328, 4096, stem->Height(), 1024, 0 )
		&& q.Direction( AngleClockWise( stem->Angle(), FallOf( arc ) ), -60, -60, 60, 60, 1024, 1024 )
		&& DoubtArcs( q, arc->Curvature() - arc->AntiCurvature() < stem->LeftLinearity() + stem->RightLinearity(), 716 )
		&& RateEvidence( q );
}

// ---- The left link ----

static void SetUpLink( const CSetupFrame& s )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 460 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	// Links are followed from left to right and usually rise: the left one goes from the arc to
	// the stem, the right one from the stem to the arc. A stem that runs downwards has an angle
	// near 90, so -45 points up and to the right.
	generator->SetDirection( -45 );
	// Since a link may be missing, later functions have to ask IsPresent before they use one.
	s.MakeOptional( generator );
}

// The two sides have different limits: with a length of 100, about 30 is the outer limit for the
// left deviation and about 40 for the right one.
static bool RateShapeOfLink( CQualityFrame& q )
{
	const auto link = q.Segment();
	const TDistance length = link->Length();
	return q.AtMost( link->LeftLinearity(), 153, 307, length, 307 )
		&& q.AtMost( link->RightLinearity(), 204, 409, length, 614 )
		&& q.AtMost( link->WhiteSegmentsLength(), 0, 358, length, 204 );
}

static void NativePatternC1164( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// Only when the stem and the arc do not touch is there a gap to bridge. The link is then
	// expected to end at the stem, around a point about 40% of the way down.
	if( !hasCommonPoints( stem, s.Arc( 2 ) ) ) {
		generator->LocalizeEndByChainEnd(
			newRect2( stem->GetMiddlePoint( Ratio( 409 ) ), Part( 337, s.Width() ), Part( 409, s.Height() ) ) );
		generator->LocalizeEndByHypothesisStart( stem );
	}
	SetUpLink( s );
}

static void NativePatternC1165( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfLink( q ) && q.Direction( q.Segment()->Angle(), -90, -90, 15, 30, 1024, 716 );
}

// A link to the very top of the stem is no evidence.
static void NativePatternC1166( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Segment(), stem = q.Segment( 1 );
	const auto arc = q.Arc( 2 );
	// The start of the link is compared with a point three quarters down the arc's box, so the
	// outer limits of -768 and 256 are just the top and the bottom of that box: for a box from 0
	// to 80 the point is at 60 and the range is 0 to 80. Where the link ends at the top of the
	// stem, Set yields true, so the chain goes on and only the evidence of the links is lost.
	q.InRange( LowerBy( link->Last(), stem->First() ), -204, 204, 716, 1024, stem->Height(), 1024, 0 )
		&& q.InRange( LowerBy( link->First(), GetMiddlePoint( arc->Rect(), 0, 768 ) ), -768, -307, 256, 256,
			arc->Height(), 0, 1024 )
		&& q.Test( -arc->SignedDistanceToPoint( link->First() ) < Part( 337, arc->Height() ) )
		&& q.InRange( stem->SignedDistanceToPoint( link->Last() ), 0, 0, 204, 204, stem->Height(), 1024, 1024 )
		&& q.AtMost( link->Length(), 768, 1536, max( arc->Height(), stem->Length() ) )
		&& q.Direction( AngleClockWise( link->Angle(), FallOf( arc ) ), 10, 10, 165, 170, 1024, 0 )
		&& ( link->DestPointIndex() != stem->SourcePointIndex() || q.Vars().Set( 2, Ratio( 0 ) ) )
		&& q.Test( stem->Bottom().y >= link->Top().y );
}

// The top of the stem is free, unless the link or the arc ends there.
static void NativePatternC1167( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Linear();
	const auto stem = q.Segment( 1 );
	q.ForGenerator().Test( link.IsPresent(), 972 );
	q.Test( ( link.IsPresent() && link->HasPoint( stem->First() ) ) || stem->IsBareStart( q.LineThickness() )
		|| q.Arc( 2 )->HasPoint( stem->First() ), 675 );
	// Nothing sets variable 2 above 0 again after its first value, so without a left link only the
	// arcs can still carry the hypothesis, and RateEvidence fails if variable 1 is 0 too.
	if( !link.IsPresent() ) {
		q.Vars().Set( 2, Ratio( 0 ) );
	}
	RateEvidence( q );
}

// ---- The right arc ----

static void NativePatternC1168( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 512, 0, 1024, 768 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 512, 256, 1024, 1024 ) );
	generator->SetCounterClockwise();
	SetUpArc( s, 153, 409 );
}

static void NativePatternC1169( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// SelfCrossAtStart stands in the chain without Test, so an arc that has no loop at its start
	// is not marked down by it. It only decides whether the last two checks apply: the loop's
	// crossing must lie above the middle of the arc, and the loop must have no gaps.
	q.AtMost( arc->WhiteSegmentsLength(), 0, 409, arc->TotalLength(), 204 )
		&& q.Test( arc->Last().y > SafeRectCenter( arc->Rect().TopHalf() ).y )
		&& q.Direction( TangentAngle( arc ), 0, 25, 137, 150 )
		&& RateDepthOfArc( q )
		&& q.Test( IsOpen( arc ) )
		&& q.Test( !IsThinnerThanLine( q ), 819 )
		&& arc->SelfCrossAtStart()
		&& q.Test( SafeRectCenter( arc->Rect() ).y > arc->First().y )
		&& q.Test( arc->GetStartPart( arc->First() )->WhiteSegmentsLength() == 0 );
}

// Both arcs touch the stem, but not in one place.
static bool TouchApart( const CQualityFrame& q )
{
	const auto stem = q.Segment( 1 );
	const auto left = commonPart( stem, q.Arc( 2 ) ), right = commonPart( stem, q.Arc() );
	return left->IsDefined() && right->IsDefined() && !hasCommonPoints( left, right );
}

// Several measures are those of the left arc, also the end that has to keep away from the stem's foot.
static void NativePatternC1170( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc(), left = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	// This stands outside the chain, so it applies even if the contact with the stem then fails.
	// Unlike the similar check of the left arc it includes equality: a straight arc with 0 and 0
	// is doubted here but not there.
	DoubtArcs( q, arc->Curvature() <= arc->AntiCurvature(), 921 );
	const TDistance height = arc->Height(), both = height + stem->Height();
	// Mirrors the checks of the left arc, with the signs turned round for the other side of the
	// stem. The height is also compared with that of the left arc: if that is 100, 58 to 250 is
	// free, and 33 and 300 are the outer limits. The arcs are doubted when the left one is nearly
	// straight while the right one is clearly curved, and when the right one curves less than the
	// stem itself bends.
	RateContactWithStem( q )
		&& q.Test( arc->First().x > stem->First().x )
		&& q.Test( arc->Last().x > stem->Last().x )
		&& q.AtLeast( -DistanceFromPointToLine( arc->First(), stem->GetLine() ), 51, 153, left->Height() )
		&& q.AtLeast( arc->DistanceTo( stem->First() ), 40, 102, both )
		&& q.AtLeast( DistanceBetweenPoints( stem->Last(), left->Last() ), 40, 102, both )
		&& RateLevelOfArc( q, left->Height() )
		&& q.InRange( stem->SignedDistanceToPoint( GetMiddlePoint( arc->Tangent(), 512 ) ), -2560, -2560, -102, 0,
			max( left->Height(), stem->Length() ), 1024, 0 )
		&& q.InRange( height, 256, 256, 3328, 4096, stem->Height(), 1024, 0 )
		&& q.InRange( height, 337, 593, 2560, 3072, left->Height() )
		&& q.Direction( AngleCounterClockWise( stem->Angle(), FallOf( arc ) ), -60, -60, 60, 60, 1024, 1024 )
		&& DoubtArcs( q, left->Curvature() <= Part( 51, ExtentAcrossTangent( left ) )
			&& arc->Curvature() >= Part( 256, ExtentAcrossTangent( arc ) ), 675 )
		&& q.Test( !TouchApart( q ), 819 )
		&& DoubtArcs( q, arc->Curvature() < stem->LeftLinearity() + stem->RightLinearity(), 716 )
		&& q.Test( !stem->HasPoint( arc->First() ) )
		&& RateEvidence( q );
}

// ---- The right link ----

static void NativePatternC1171( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// As for the left link, but here it is the start that is tied to the stem, around a point
	// three quarters of the way down.
	if( !hasCommonPoints( stem, s.Arc( 4 ) ) ) {
		generator->LocalizeStartByChainEnd(
			newRect2( stem->GetMiddlePoint( Ratio( 768 ) ), Part( 512, s.Width() ), Part( 512, s.Height() ) ) );
		generator->LocalizeStartByHypothesisEnd( stem );
	}
	SetUpLink( s );
}

// It does not sag below both of its ends.
static void NativePatternC1172( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto link = q.Segment();
	// The tolerance of one pixel holds for the first end only. With both ends at 40, a bottom at
	// 41 passes and one at 42 fails.
	q.Test( link->Bottom().y <= link->Last().y || LowerBy( link->Bottom(), link->First() ) <= Px( 1 ) )
		&& RateShapeOfLink( q )
		&& q.Direction( link->Angle(), -90, -90, 90, 90, 1024, 1024 );
}

// A link from the very foot of the stem, or from far below the left link, is no evidence.
static void NativePatternC1173( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Segment(), stem = q.Segment( 1 ), leftLink = q.Segment( 3 );
	const auto left = q.Arc( 2 ), arc = q.Arc( 4 );
	const CImagePoint start = link->First(), end = link->Last();
	// Compares the indices of the points, not their positions. Starting at the foot is an allowed
	// kind of contact in the check below, yet it costs the link its value as evidence at the end.
	const bool beginsAtFoot = stem->DestPointIndex() == link->SourcePointIndex();
	// If any check fails, the function returns before variable 2 is touched. For an upright stem
	// 100 high the link may freely start between 50 and 120 below the stem's top, with 10 as the
	// upper outer limit. The checks of how the link touches the stem or the arc count only if they
	// have points in common.
	if( !( q.Test( !stem->HasPoint( end ) )
		&& ( !hasCommonPoints( link, stem ) || q.Test( link->IsTouchedByStartFromLeft( stem ) || beginsAtFoot ) )
		&& q.InRange( LowerBy( start, stem->GetMiddlePoint( Ratio( 819 ) ) ), -716, -307, 409, 409, stem->Height(),
			0, 1024 )
		&& q.AtMost( LowerBy( end, GetMiddlePoint( arc->Rect(), 0, 256 ) ), 256, 614, left->Height(), 307 )
		&& ( !hasCommonPoints( link, arc ) || q.Test( link->IsTouchedByEndFromRight( arc ) ) )
		&& q.InRange( LowerBy( end, arc->Top() ), -204, -102, 870, 870, arc->Height(), 0, 1024 )
		&& q.AtMost( arc->SignedDistanceToPoint( end ), 102, 512, arc->Height() )
		&& q.AtMost( link->Length(), 768, 1536, max( arc->Height(), stem->Length() ) )
		&& q.Direction( AngleClockWise( link->Angle(), TangentAngle( arc ) ), 10, 10, 170, 170 )
		&& ( !arc->HasPoint( end ) || q.Test( link->CountCommonVerticesWith( arc ) <= 2 ) )
		&& q.Test( !left->HasPoint( start ) ) ) )
	{
		return;
	}
	const auto loop = arc->GetEndPart( arc->Last() );
	// There may be a right link without a left one, so the presence is tested before the left link
	// is used. On a stem of 100, starts more than 50 from the left link's end count as far off.
	const bool beginsFarOff =
		leftLink.IsPresent() && DistanceBetweenPoints( leftLink->Last(), start ) > Part( 512, stem->Length() );
	if( q.Test( !loop->IsDefined() || !hasCommonPoints( link, loop ) ) && ( beginsAtFoot || beginsFarOff ) ) {
		q.Vars().Set( 2, Ratio( 0 ) );
	}
}

// Arcs that both miss the stem are about equally far from it.
static bool RateSymmetry( CQualityFrame& q )
{
	const auto stem = q.Segment( 1 );
	const auto left = q.Arc( 2 ), right = q.Arc( 4 );
	// An arc that touches the stem has no gap to compare, so the symmetry is not rated.
	if( hasCommonPoints( stem, left ) || hasCommonPoints( stem, right ) ) {
		return true;
	}
	// With both links the gaps between the strokes are compared, otherwise the distances to the
	// middle of the stem. In both cases half to double is free, but the outer limits are wider
	// with links: if the right distance is 20, the left one may be 2 to 100 instead of 5 to 80.
	if( q.Segment( 3 ).IsPresent() && q.Segment().IsPresent() ) {
		return q.InRange( distanceBetweenHypotheses( left, stem ), 102, 512, 2048, 5120,
			distanceBetweenHypotheses( right, stem ) );
	}
	const CImagePoint middle = stem->GetMiddlePoint( Ratio( 512 ) );
	return q.InRange( left->DistanceTo( middle ), 256, 512, 2048, 4096, right->DistanceTo( middle ) );
}

// Without links, the arcs had better be round.
static void NativePatternC1174( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Segment(), stem = q.Segment( 1 );
	const auto left = q.Arc( 2 ), right = q.Arc( 4 );
	if( !link.IsPresent() ) {
		// Each arc is tested on its own, so two flat arcs count against the hypothesis twice.
		if( !q.Segment( 3 ).IsPresent() ) {
			q.Test( left->Curvature() >= Part( 102, TangentExtent( left ) ), 614 );
			q.Test( right->Curvature() >= Part( 102, TangentExtent( right ) ), 614 );
		}
		q.Test( stem->IsBareEnd( 0 ), 716 );
		q.Vars().Set( 2, Ratio( 0 ) );
	}
	// Has to follow the lowering of variable 2 above. The two conditions without Test only decide
	// whether the top of the stem must be bare: that is asked when the left arc passes through the
	// stem's foot and no right link starts at the stem's top.
	RateEvidence( q )
		&& RateSymmetry( q )
		&& left->HasPoint( stem->Last() )
		&& ( !link.IsPresent() || stem->SourcePointIndex() != link->SourcePointIndex() )
		&& q.Test( stem->IsBareStart( q.LineThickness() ) );
}

// The whole is as good as the better kind of evidence. Three straight strokes without links are not enough.
static void NativePatternC1175( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment( 1 ), leftLink = q.Segment( 3 ), rightLink = q.Segment( 5 );
	const auto left = q.Arc( 2 ), right = q.Arc( 4 );
	// The larger variable becomes the quality, so doubts about the arcs do not matter while the
	// links still count in full. With 0.56 for the arcs and 0 for the links, 0.56 is taken.
	const auto vars = q.Vars();
	const TDistance line = q.LineThickness();
	// In the chain below, the comparison of variable 2 with 0 and the absence of both links are
	// not rated but decide how far the checks go. The distance of the right arc's end from the
	// stem is asked only without evidence from links. The last test is asked only if there are no
	// links at all: the stem's bend or the depth of one of the arcs has to exceed the thickness of
	// the line.
	const bool isLinkedAtTop = leftLink.IsPresent() && leftLink->DestPointIndex() == stem->SourcePointIndex();
	( !isLinkedAtTop || rightLink.IsPresent() || q.Test( distanceBetweenHypotheses( stem, right )
			< max( distanceBetweenHypotheses( stem, left ) + Px( 1 ), Part( 1536, line ) ), 307 ) )
		&& ( !rightLink.IsPresent() || q.Test( right->SourcePointIndex() != rightLink->DestPointIndex()
			|| rightLink->SourcePointIndex() != stem->SourcePointIndex() ) )
		&& ( !isLinkedAtTop || stem->RightLinearity() >= line
			|| q.Test( IsAngleMore( AngleCounterClockWise( stem->Angle(), leftLink->Angle() ), 60 ) ) )
		&& q.Take( SafeQuality( max( vars.Number( 1 ), vars.Number( 2 ) ) ) )
		&& vars.Number( 2 ) == 0
		&& q.AtLeast( -DistanceFromPointToLine( right->Last(), stem->GetLine() ), 51, 153, left->Height() )
		&& !leftLink.IsPresent() && !rightLink.IsPresent()
		&& q.Test( stem->LeftLinearity() + stem->RightLinearity() > line || ExtentAcrossTangent( left ) > line
			|| ExtentAcrossTangent( right ) > line );
}

// A const object in a namespace is local to its file by default, so extern is what makes the table
// visible to others. A new function has to be entered here under its number.
extern const CNativePatterns Patterns = {
	{ 1157, NativePatternC1157 }, { 1158, NativePatternC1158 }, { 1159, NativePatternC1159 },
	{ 1160, NativePatternC1160 }, { 1161, NativePatternC1161 }, { 1162, NativePatternC1162 },
	{ 1163, NativePatternC1163 }, { 1164, NativePatternC1164 }, { 1165, NativePatternC1165 },
	{ 1166, NativePatternC1166 }, { 1167, NativePatternC1167 }, { 1168, NativePatternC1168 },
	{ 1169, NativePatternC1169 }, { 1170, NativePatternC1170 }, { 1171, NativePatternC1171 },
	{ 1172, NativePatternC1172 }, { 1173, NativePatternC1173 }, { 1174, NativePatternC1174 },
	{ 1175, NativePatternC1175 } };

} // namespace Native::C1157_StemBetweenArcs
