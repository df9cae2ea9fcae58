// 4867 to 4871: two bowls that are open to the right, one (1) above the other (2).
// 4872 to 4883: a ring (1); a closed one may have strokes from it to the left (2), to the right (3) and inwards (4).
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/LenientRatings.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4867_StackedBowlsAndRing {

// ---- The bowls ----

static bool RatePlainBowl( CQualityFrame& q )
{
	// Both bowls pass through here first. The callers chain their ratings with &&, so a closed or
	// self-crossing arc ends the chain before its sizes are measured.
	const auto bowl = q.Arc();
	return q.Test( !bowl->IsCircle() ) && q.Test( !bowl->SelfCrossAtEnd() ) && q.Test( !bowl->SelfCrossAtStart() );
}

static bool RateSharpestTurn( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	// The arm is the distance at which a bend is measured, about a twentieth of the smaller side
	// (51 of 1024): in a character 200 wide and 100 high it is about 5. Being relative, it keeps
	// the result the same at each size of writing.
	const TDistance arm = Part( 51, min( q.Width(), q.Height() ) );
	// An arc may have no point with a curvature at this arm. It then passes unrated, and the
	// sharpest turn is asked for only when there is one.
	return !bowl->HasPointWithCurvature( arm, false )
		|| q.AngleAtLeast( bowl->MaxPointCurvature( arm, false ), -150, -100, 512 );
}

static void NativePatternC4867( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The least sizes are 1024ths of the character's own. With 300 by 400, and so a diagonal of
	// 500, the upper bowl has to be some 150 long, 64 high and 42 wide. They are low because the
	// lower bowl needs its share.
	generator->SetMinLength( Part( 307, s.Rect().DiagonalLength() ) );
	generator->SetMinHeight( Part( 163, s.Height() ) );
	generator->SetMinWidth( Part( 143, s.Width() ) );
	generator->BranchingStopAtEnd();
	generator->DirectionStopAtStart( -15 );
	generator->StopAtBadCurvatureAtEnd();
	generator->SetMaxJump( Part( 153, LargerSide( s ) ) );
	// The start is sought in the top quarter only, so that the lower bowl cannot be taken for the
	// upper one. The direction -15 is the same as in the stop at the start.
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 1024, 256 ), -15 );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 143, s.Height() ) );
}

static void NativePatternC4868( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// Height is measured against the character, but width and curvature against the line's
	// thickness, so that a kink no wider than the pen is not a bowl. In a character 100 high the
	// bowl may be 65 high at no loss and about 77 at worst, which leaves room for the lower one.
	RatePlainBowl( q )
		&& q.Test( bowl->TotalLength() < Part( 1177, q.Rect().DiagonalLength() ) )
		&& q.ForGenerator().AtLeast( bowl->TotalLength(), 266, 1177, q.Rect().DiagonalLength(), 512 )
		&& q.AtMost( bowl->Height(), 665, 788, q.Height(), 716 )
		&& q.AtMost( bowl->TotalStrictness(), 716, 2150, q.LineThickness(), 512 )
		&& q.Test( bowl->Curvature() > q.LineThickness() )
		&& q.AtLeast( bowl->Width(), 1126, 1740, q.LineThickness(), 716 )
		&& CFlooredRating( q ).AtLeast( LowerBy( bowl->Last(), bowl->First() ), 153, 204, q.Height(), 307 )
		&& RateSharpestTurn( q );
}

static void NativePatternC4869( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto upper = s.Arc( 1 );
	// The lower bowl is sought from the end of the upper one, so element 1 has to be found before
	// this runs.
	const CImagePoint waist = upper->Last();
	// A small region to the left of the waist, reaching further down than up. In a character of
	// 100 by 100 with the waist at (60, 50) it spans 25 to 60 across and 45 to 65 down.
	const CImageRect beforeWaist = newRect4( waist.x - Round( Part( 358, s.Width() ) ), waist.y
		- Round( Part( 51, s.Height() ) ),
		waist.x, waist.y + Round( Part( 153, s.Height() ) ) );
	// A stop takes the hypothesis, not its arc.
	CTypifiedObject<PTD_P_CArcHypothesis> upperHypothesis;
	s.Hypothesis( 4 )->GetField( 1, upperHypothesis );

	generator->SetMinLength( Part( 512, s.Rect().DiagonalLength() ) );
	generator->SetMinHeight( Part( 235, s.Height() ) );
	generator->SetMinWidth( Part( 276, s.Width() ) );
	generator->DirectionStopAtEnd( 15 );
	generator->StopAtStartByEndOfHypothesis( upperHypothesis.Value );
	generator->SetMaxJump( Part( 153, LargerSide( s ) ) );
	// The start may be the upper bowl's very end, a chain end near the waist that belongs to the
	// upper bowl, or a bare end there. The last lets the lower bowl begin without touching the
	// upper one.
	generator->LocalizeStartByHypothesisEnd( upper );
	generator->LocalizeStartByHypothesisChainEnd( beforeWaist, upper, CFit() );
	generator->LocalizeStartByBareChainEnd( beforeWaist );
	// The end lies in the lowest two fifths (from 614 of 1024), with direction 15 where the upper
	// bowl's start has -15: the two searches mirror each other.
	generator->LocalizeEndByDirection( s.RelativeRect( 102, 614, 1024, 1024 ), 15 );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 112, s.Height() ) );
}

static void NativePatternC4870( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// Positive when the bowl ends lower than it starts.
	const TDistance drop = LowerBy( bowl->Last(), bowl->First() );
	// The end must be clearly away from the start, downwards or to the right, and in either case
	// lower than it. A flat bowl 100 wide and 50 high that ends 45 to the right and 5 lower
	// passes: 5 is not above 20, but 45 is above 40, and the drop is positive.
	RatePlainBowl( q )
		&& q.InRange( bowl->TotalLength(), 512, 665, 1331, 1454, q.Rect().DiagonalLength(), 512, 716 )
		&& q.AtMost( bowl->TotalStrictness(), 716, 2150, q.LineThickness(), 512 )
		&& q.InRange( bowl->Height(), 204, 307, 757, 849, q.Height(), 716, 716 )
		&& q.AtLeast( bowl->Curvature(), 1024, 1638, q.LineThickness(), 512 )
		&& q.AtLeast( bowl->Width(), 1331, 2457, q.LineThickness(), 512 )
		&& q.Test( drop > Part( 409, bowl->Height() )
			|| RighterBy( bowl->Last(), bowl->First() ) > Part( 409, bowl->Width() ) )
		&& q.Test( drop > 0 )
		&& RateSharpestTurn( q );
}

// Neither the lower bowl nor both together have a short cut.
static bool RateWaysThroughBowls( CQualityFrame& q )
{
	CImageTools* const tools = q.Tools();
	const auto lower = q.Arc(), upper = q.Arc( 1 );
	// The shortest way along the lines between the bowl's ends should be the bowl itself, or not
	// exist. It counts as the bowl when it reaches nearly as far left as the back does and shares
	// more than two vertices with it; otherwise another line closes the opening.
	const auto own = tools->GetShortestWay( lower->First(), lower->Last() );
	if( own->IsDefined() && !( q.AtMost( RighterBy( own->Left(), lower->Left() ), 102, 204, q.Width(), 716 )
		&& q.Test( lower->CountCommonVerticesWith( own ) > 2 ) ) )
	{
		return false;
	}
	// The check of both bowls cuts the upper one at the lower one's start, so it needs that point
	// to lie on the upper bowl. Bowls that are not joined there pass.
	if( !upper->ContainsPoint( lower->SourcePointIndex() ) ) {
		return true;
	}
	const auto toWaist = upper->GetStartPart( lower->First() );
	// The way from the top end to the bottom end is compared with the path along both bowls. If
	// that path is 80 up to the waist and 120 after it, the way has to be longer than 150, three
	// quarters of 200.
	const auto whole = tools->GetShortestWay( upper->First(), lower->Last() );
	return !whole->IsDefined() || !toWaist->IsDefined()
		|| q.Test( whole->TotalLength() > Part( 768, toWaist->TotalLength() + lower->TotalLength() ), 307 );
}

// The waist lies well to the right of the back of one bowl at least.
static void NativePatternC4871( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lower = q.Arc(), upper = q.Arc( 1 );
	const CImagePoint waist = lower->First();
	const TDistance upperDepth = RighterBy( waist, upper->Left() ), lowerDepth = RighterBy( waist, lower->Left() );
	( !lower->HasCommonPointsWith( upper ) || q.Test( lower->IsTouchedByStartFromRight( upper ) ) )
		&& q.AtMost( DistanceBetweenPoints( upper->Last(), waist ), 204, 563, q.Width(), 716 )
		&& q.Test( upperDepth > 0 )
		&& q.Test( max( upperDepth, lowerDepth ) > Part( 716, q.LineThickness() ) )
		&& q.Test( upperDepth > Part( 819, q.LineThickness() ) || lowerDepth > q.LineThickness() )
		&& q.Test( RighterBy( lower->Last(), lower->Left() ) > q.LineThickness() )
		&& q.Test( upper->Last().x >= waist.x )
		&& RateWaysThroughBowls( q )
		&& CFlooredRating( q ).AtLeast( LowerBy( lower->Last(), upper->First() ), 665, 819, q.Height(), 307 )
		&& ( upper->DestPointIndex() != lower->SourcePointIndex()
			|| q.Test( q.Tools()->OutgoingEdgesCount( upper->DestPointIndex(), Part( 71, q.Rect().DiagonalLength() ) )
			<= 2, 307 ) )
		&& q.AtMost( upper->Curvature() / lower->Curvature(), 2048, 3072, 307 );
}

// ---- The ring ----

// How far above the bottom the point lies, as a part of the character's height.
static CFixedNumber LiftOf( const CQualityFrame& q, CImagePoint point )
{
	// With the bottom at y 120 and a height of 100, a point at y 70 gives 50 / 100, one half,
	// which the ratings write as 512.
	return LowerBy( q.Rect().bottom, point ) / q.Height();
}

static void NativePatternC4872( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	if( min( s.Height(), s.Width() ) < Part( 1536, s.LineThickness() ) ) {
		generator->CleanUp();
	}
	generator->SetMinLength( Part( 972, s.Rect().DiagonalLength() ) );
	generator->SetMinHeight( Part( 409, s.Height() ) );
	generator->SetMinWidth( Part( 358, s.Width() ) );
	// The long jump, two fifths of the diagonal, lets a ring with a gap be found at all. How much
	// the gap costs is decided in 4873.
	generator->SetMaxJump( Part( 409, s.Rect().DiagonalLength() ) );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	// A ring may begin anywhere, so it is placed by its middle, in the lower half, and not by its
	// ends.
	generator->LocalizeMiddleByDirection( s.RelativeRect( 0, 512, 1024, 1024 ), 90 );
	generator->SetClockwise();
	generator->SetStrictness( Part( 256, s.Rect().DiagonalLength() ) );
}

// An open ring is deep, and has a narrow opening that faces up rather than sideways.
static bool RateOpeningOfRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	// The segment between the ring's ends. A height of one pixel or less is taken as facing up
	// without dividing by it. Otherwise the width should be two fifths of the height or more: 8
	// wide and 20 high is enough, 4 wide loses.
	const auto opening = [&] { return ring->Tangent(); };
	return q.AtLeast( ring->Curvature() / q.Rect().DiagonalLength(), 358, 460, 307 )
		&& q.AtMost( DistanceBetweenPoints( ring->First(), ring->Last() ) / ring->TotalLength(), 184, 307 )
		&& ( SafeSegmentHeight( opening() ) <= Px( 1 )
			|| q.AtLeast( SafeSegmentWidth( opening() ) / SafeSegmentHeight( opening() ), 0, 409 ) )
		&& CFlooredRating( q, 296 ).AtLeast( LiftOf( q, opening().Middle() ), 0, 512 );
}

static void NativePatternC4873( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto ring = q.Arc();
	// Asked only for an open ring. If another line joins the ends within a fifth of the ring's
	// length, about 60 for a ring of 300, the opening is a crossing and not a gap.
	const auto hasShortCut = [&] {
		const auto way = q.Tools()->GetShortestWay( ring->First(), ring->Last() );
		return way->IsDefined() && way->TotalLength() <= Part( 204, ring->TotalLength() );
	};
	( ring->SourcePointIndex() == ring->DestPointIndex()
		|| q.Constant( ring->SelfCrossAtEnd() || ring->SelfCrossAtStart() ? 0 : 870 ) )
		&& q.Test( ring->IsCircle() || !hasShortCut() )
		&& q.AtMost( ring->MaxStrictness() / q.Rect().DiagonalLength(), 102, 204 )
		&& q.AtMost( ring->MaxJumpLength() / q.Rect().DiagonalLength(), 102, 409, 307 )
		&& q.AtMost( ring->MaxJumpLength() / ring->TotalLength(), 51, 204, 307 )
		&& q.AtMost( ring->Height() / ring->Width(), 1228, 2355, 307 )
		&& CFlooredRating( q, 296 ).AtMost( LiftOf( q, ring->Bottom() ), 0, 358 )
		&& ( ring->IsCircle() || RateOpeningOfRing( q ) )
		&& q.AtLeast( ring->TotalLength() / q.Rect().DiagonalLength(), 1228, 2048, 307 );
}

// Rates nothing, but an arc of a single point is an error.
static void NativePatternC4874( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	if( !q.Arc()->IsCircle() ) {
		q.Arc()->Tangent();
	}
}

// A stroke from a closed ring; its least length and longest jump are parts of the character's diagonal.
static void SetUpStroke( const CSetupFrame& s, CImageRect root, TDirection direction, int minLength, int maxJump,
	int linearity )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto ring = s.Arc( 1 );
	// The ring may stand without this stroke, so an empty result has to remain possible, also when
	// the ring is open and the generator is cleaned up.
	generator->SetCanCreateNullHypothesis( true );
	if( !ring->IsCircle() ) {
		generator->CleanUp();
	}
	generator->SetMinLength( Part( minLength, s.Rect().DiagonalLength() ) );
	generator->SetMaxJump( Part( maxJump, s.Rect().DiagonalLength() ) );
	// The stroke has to start at a chain end on the ring, inside the root region. The side strokes
	// pass the whole character for it, the inner one only the upper half.
	generator->LocalizeStartByHypothesisChainEnd( root, ring, CFit() );
	generator->SetDirection( direction );
	generator->SetLinearity( Part( 358, s.Rect().DiagonalLength() ) );
	generator->SetRelativeLinearity( Ratio( linearity ) );
	generator->SetMinTrustyLength( Part( 102, s.Rect().DiagonalLength() ) );
}

// A stroke to the side ends freely, and does not hang low.
static bool RateSideStroke( CQualityFrame& q, int goodLength )
{
	const auto stroke = q.Segment();
	// A bare far end keeps out lines that run on into something else. The middle of the stroke may
	// lie six tenths of the height below the top at no loss, and eight tenths at worst.
	return q.Test( stroke->IsBareEnd( 0 ) )
		&& q.AtMost( stroke->Length() / q.Rect().DiagonalLength(), goodLength, 921, 307 )
		&& q.AtMost( LowerBy( stroke->GetSegment().Middle(), q.Rect().top ) / q.Height(), 614, 819 );
}

static void NativePatternC4875( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// Directions turn from 0 at the right through 90 downwards to 180 at the left.
	SetUpStroke( s, s.Rect(), 180, 153, 153, 563 );
}

static void NativePatternC4876( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// The angle is taken against 90, so that a stroke straight to the left, at 180, comes out as
	// 90, inside the best span of 60 to 140.
	RateSideStroke( q, 614 )
		&& q.Direction( AngleCounterClockWise( stroke->Angle(), 90 ), 10, 60, 140, 180 )
		&& q.AtLeast( LiftOf( q, stroke->First() ), 460, 716, 307 );
}

static void NativePatternC4877( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The stroke has to end on the outer side of the ring. The test does not depend on left or
	// right, so 4880 uses it for the right stroke too.
	q.Test( q.Arc( 1 )->SignedDistanceToPoint( q.Linear()->Last() ) >= 0 );
}

static void NativePatternC4878( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpStroke( s, s.Rect(), 0, 153, 153, 512 );
}

static void NativePatternC4879( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// The counterpart of 4876: against -90 a stroke straight to the right, at 0, also comes out as
	// 90. The limits differ, as this stroke may be longer.
	RateSideStroke( q, 716 )
		&& q.Direction( AngleCounterClockWise( stroke->Angle(), -90 ), 0, 40, 120, 160 )
		&& q.AtLeast( LiftOf( q, stroke->First() ), 512, 665, 307 );
}

static void NativePatternC4881( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// The inner stroke runs down from the upper half of the ring, and with a jump of 0 it may have
	// no gap.
	SetUpStroke( s, s.RelativeRect( 0, 0, 1024, 512 ), 90, 102, 0, 614 );
	s.SegmentGenerator()->SetNonPrologateAngle( 110 );
}

static void NativePatternC4882( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	q.Test( stroke->IsBareEnd( 0 ) ) && q.AtMost( stroke->Length() / q.Rect().DiagonalLength(), 337, 512, 307 );
}

static void NativePatternC4883( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The opposite sign to 4877: this stroke has to end inside the ring. An end exactly on the
	// ring passes both tests.
	q.Test( q.Arc( 1 )->SignedDistanceToPoint( q.Linear()->Last() ) <= 0 );
}

// A const at namespace level is local to its file by default; extern makes the table visible to
// others.
extern const CNativePatterns Patterns = {
	{ 4867, NativePatternC4867 }, { 4868, NativePatternC4868 }, { 4869, NativePatternC4869 },
	{ 4870, NativePatternC4870 }, { 4871, NativePatternC4871 }, { 4872, NativePatternC4872 },
	{ 4873, NativePatternC4873 }, { 4874, NativePatternC4874 }, { 4875, NativePatternC4875 },
	{ 4876, NativePatternC4876 }, { 4877, NativePatternC4877 }, { 4878, NativePatternC4878 },
	{ 4879, NativePatternC4879 }, { 4880, NativePatternC4877 }, { 4881, NativePatternC4881 },
	{ 4882, NativePatternC4882 }, { 4883, NativePatternC4883 } };

} // namespace Native::C4867_StackedBowlsAndRing
