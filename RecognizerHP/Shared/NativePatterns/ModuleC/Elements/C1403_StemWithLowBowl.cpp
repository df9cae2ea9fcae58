// A stem (1) with a bowl (2) on the right of its lower half. There may be a link (3) from the stem to a ring, an exit
// stroke (4) from the top of the bowl and a serif (5) on the stem; a hood (6) from the top of the stem counts against
// it.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/LowBowls.h>

namespace Native::C1403_StemWithLowBowl {

// ---- The stem ----

static void NativePatternC1403( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The start needs a chain end near the top, while the middle is sought around half height at
	// the left. Together they allow a stem that leans, since its top may lie farther right than
	// its middle.
	generator->LocalizeStartByChainEnd(
		newRect2( s.GetMiddlePoint( 256, 0 ), Part( 768, s.Width() ), Part( 256, s.Height() ) ) );
	generator->LocalizeMiddle( newRect2( s.GetMiddlePoint( 0, 512 ), Part( 512, s.Width() ),
		Part( 512, s.Height() ) ) );
	SetStemOfLowBowl( s, s.Height() );
	generator->BranchingStopAtStart();
}

static void NativePatternC1404( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateStemOfLowBowl( q, 665, 102, 0 );
}

// ---- The bowl ----

static void NativePatternC1405( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetLowBowl( s, 614, false );
}

static void NativePatternC1406( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// The longest jump is rated only if the arc has white segments at all. A ring leaves here,
	// because the test for two straight halves needs an arc that begins above its right side and
	// ends below it.
	if( !( RateLowBowlLoops( q )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 460, bowl->TotalLength(), 204 )
		&& ( bowl->WhiteSegmentsLength() <= 0
			|| q.AtMost( SafeSegmentHeight( bowl->MaxJump() ), 512, 716, bowl->Height() ) )
		&& RateLowBowlBulge( q ) ) || bowl->IsCircle() )
	{
		return;
	}
	// Two straight halves make an angle, not a bowl.
	CCalligraphArc* const upper = bowl->GetStartPart( bowl->Right() );
	CCalligraphArc* const lower = bowl->GetEndPart( bowl->Right() );
	// The deviations of the halves are added, so one round half is enough: 0 and 6 count the same
	// as 3 and 3. The line thickness is the measure, as a smaller bend cannot be told from the
	// width of the pen.
	q.Test( lower->LeftLinearity() + upper->LeftLinearity() >= Part( 512, q.LineThickness() ), 296 );
}

// Rates a ring for the compound rating of the bowl, which passes in the height of stem and ring
// together. The checks on place and size come first, and only then is the distance from the stem
// measured.
static void RateRingOnStem( CQualityFrame& q, TDistance fullHeight )
{
	const auto ring = q.Arc();
	const auto stem = q.Segment( 1 );
	// The ring may be near the stem by its left side or by the stem's foot. The stem must also
	// stand out more above the ring than below it: with 60 free above and 10 below it passes, with
	// 10 above and 60 below the ring would sit at the top.
	if( !( q.Test( stem->DistanceTo( ring->Left() ) <= Part( 512, ring->Width() )
			|| ring->DistanceTo( stem->Last() ) < Part( 1536, q.LineThickness() ) )
		&& q.Test( LowerBy( ring->Top(), stem->First() ) > LowerBy( stem->Last(), ring->Bottom() ) )
		&& q.AtMost( ring->Height(), 716, 921, fullHeight )
		&& RateLowRingLevel( q ) ) )
	{
		return;
	}
	const TDistance depth = -stem->SignedDistanceToPoint( GetBelly( ring, stem ) );
	const TDistance gap = -DistanceFromPointToLine( GetBack( ring, stem ), stem->GetLine() );
	// The near side may lie up to one pixel beyond the stem's line, so a ring that just touches
	// the stem is not lost to rounding. Depth must be positive before it is used as the measure of
	// the gap.
	q.Test( depth > 0 ) && q.Test( gap >= -Px( 1 ) ) && q.AtMost( gap, 256, 512, depth ) && RateLowRingSize( q );
}

static void NativePatternC1407( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bowl = q.Arc();
	const auto stem = q.Segment( 1 );
	const TDistance depth = stem->DistanceTo( GetBelly( bowl, stem ) );
	// Only the part from the start to the right side is used, so this tells how far the beginning
	// of the bowl reaches over to the wrong side of the stem. It is rated before rings and open
	// bowls part ways.
	const TDistance overshoot = stem->SignedDistanceToPoint( GetBack( bowl->GetStartPart( bowl->Right() ), stem ) );
	if( !q.AtMost( overshoot, 512, 512, depth, 1024 ) ) {
		return;
	}
	// The height of both parts together is the measure, so it stays meaningful when the bowl hangs
	// below the stem or the stem is short.
	const TDistance fullHeight = SafeRectHeight( RectUnion( bowl->Rect(), stem->Rect() ) );
	if( bowl->IsCircle() ) {
		RateRingOnStem( q, fullHeight );
		return;
	}
	CAny any;
	// The first checks make sure that the bowl is more than the stem's own unevenness. If both end
	// at the same point, the bowl's top must lie clearly below the stem's, or it would only be a
	// second line beside the stem. If the bowl starts on the stem, its end may not hang far below
	// the foot. A bowl that shares points with the stem is excused from the limit on its bottom.
	q.Test( bowl->RightExtremum() != stem->DestPointIndex() )
		&& q.Test( bowl->Width() > stem->RightLinearity() + Px( 1 ) )
		&& q.Test( stem->LeftLinearity() + stem->RightLinearity() < bowl->Curvature() + bowl->AntiCurvature() )
		&& ( bowl->DestPointIndex() != stem->DestPointIndex()
			|| q.AtLeast( LowerBy( bowl->Top(), stem->First() ), 102, 256, fullHeight ) )
		&& ( !stem->HasPoint( bowl->First() )
			|| q.AtMost( LowerBy( bowl->Last(), stem->Last() ) - Part( 1536, q.LineThickness() ), 0, 409, fullHeight,
				204 ) )
		&& RateOpenBowlStart( q )
		&& RateOpenBowlMouth( q, 1024 )
		&& q.Take( any, any.AtMost( LowerBy( bowl->Bottom(), stem->Last() ), 358, 768, stem->Height() )
			|| any.Test( hasCommonPoints( bowl, stem ) ) )
		&& RateOpenBowlEnd( q, 8 );
}

// ---- The link ----

static void SetLevelStroke( const CSetupFrame& s )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// These limits are shared by the link, the exit stroke and the serif, so a change here acts on
	// all three.
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 336 ) );
	generator->SetDirection( 0 );
}

static void NativePatternC1408( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// Only a ring can have a link, since the link must end on it. The generator is therefore
	// cleaned up for an open bowl before the starts are set.
	if( !s.Arc( 2 )->IsCircle() ) {
		generator->CleanUp();
	}
	generator->LocalizeStartByChainEnd( stem->Rect().BottomHalf() );
	generator->LocalizeStartByHypothesisEnd( stem );
	SetLevelStroke( s );
	generator->SetMaxJump( 0 );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC1409( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Segment(), stem = q.Segment( 1 );
	const auto ring = q.Arc( 2 );
	// The link has to join the two exactly: its start on the lower half of the stem, its end on
	// the ring. It must be shorter than the ring is wide, otherwise the ring stands too far off to
	// belong to this stem.
	q.Test( stem->HasPoint( link->First() ) )
		&& q.Test( link->IsTouchedByStartFromLeft( stem ) )
		&& q.Test( ring->HasPoint( link->Last() ) )
		&& q.Test( LowerBy( link->First(), stem->GetMiddlePoint( Ratio( 512 ) ) ) > 0 )
		&& q.Test( link->Length() < ring->Width() );
}

// Without a link a ring lies at the stem; a link runs at the bottom.
static void NativePatternC1410( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Linear();
	const auto stem = q.Segment( 1 );
	const auto bowl = q.Arc( 2 );
	if( !link.IsPresent() ) {
		// An open bowl passes without a rating, because its distance was rated with the bowl
		// itself. Only a ring without a link must have its left side within a line's thickness of
		// the stem.
		!bowl->IsCircle()
			|| q.Test( abs( DistanceFromPointToLine( bowl->Left(), stem->GetLine() ) ) < q.LineThickness() );
		return;
	}
	const TDistance drop = LowerBy( link->First(), stem->First() );
	// A link that starts less than 614 parts down the stem is always high. Between 614 and 768 it
	// is high only if the stem also reaches the ring's bottom or ends less than a line's thickness
	// above it. A start at 700 parts is thus accepted when the ring hangs well below the foot.
	const bool isHigh = drop < Part( 614, stem->Height() )
		|| ( drop < Part( 768, stem->Height() ) && LowerBy( stem->Last(), bowl->Bottom() ) > -q.LineThickness() );
	q.Test( !isHigh, 512 ) && q.AtMost( LowerBy( bowl->Bottom(), link->First() ), -102, 204, bowl->Height() );
}

// ---- The exit stroke ----

static void NativePatternC1411( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bowl = s.Arc( 2 );
	generator->LocalizeStartByChainEnd( bowl->Rect().RightHalf() );
	// The exit stroke may begin at the bowl's own start or at a chain end in its right half, so it
	// is found even where it is not joined to the bowl.
	generator->LocalizeStartByHypothesisStart( bowl );
	SetLevelStroke( s );
	s.MakeOptional( generator );
}

static void NativePatternC1412( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto exit = q.Segment(), stem = q.Segment( 1 );
	const auto bowl = q.Arc( 2 );
	// The far end must be bare, so a line that runs on into another stroke is not taken as an
	// exit. The last check keeps the stroke from climbing too far above the middle of the stem.
	q.Test( exit->LeftDimentionlessLinearity() < Ratio( 256 ) )
		&& q.Test( exit->IsBareEnd( 0 ) )
		&& q.Direction( exit->Angle(), -90, -60, 45, 60 )
		&& q.Test( bowl->DistanceTo( exit->First() ) < Part( 102, stem->Length() ) )
		&& q.AtMost( LowerBy( exit->First(), bowl->First() ), 307, 512, bowl->Height() )
		&& q.AtMost( exit->Length(), 675, 1024, stem->Length() )
		&& q.AtMost( LowerBy( stem->GetMiddlePoint( Ratio( 512 ) ), exit->Last() ), 337, 512, stem->Height() );
}

// Without an exit stroke the bowl starts near the stem, and little lies to the right of both.
static void NativePatternC1413( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// An exit stroke explains both a start away from the stem and space on the right, so neither
	// is held against the bowl when it is present.
	if( q.Linear().IsPresent() ) {
		return;
	}
	const auto stem = q.Segment( 1 );
	const auto bowl = q.Arc( 2 );
	if( !bowl->IsCircle() ) {
		const TDistance gap = -stem->SignedDistanceToPoint( bowl->First() );
		const TDistance depth = -DistanceFromPointToLine( GetBelly( bowl, stem ), stem->GetLine() );
		// Depth is tested for zero before it divides the gap, and the order of the terms must stay
		// so. A gap of zero or less means that the bowl starts on the stem or beyond it.
		if( !( q.Test( depth != 0 ) && ( gap <= 0 || q.AtMost( gap / depth, 256, 972 ) ) ) ) {
			return;
		}
	}
	const TCoordX edge = q.Rect().right;
	// Space on the right is judged only if the stem itself does not reach the frame's edge. A bowl
	// that ends at the stem's foot is excused.
	if( LefterBy( stem->Right(), edge ) > 0 ) {
		q.Test( LefterBy( bowl->Right(), edge ) < Part( 358, q.Width() )
			|| bowl->DestPointIndex() == stem->DestPointIndex() );
	}
}

// ---- The serif ----

static void NativePatternC1414( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 512, 204 ) );
	SetLevelStroke( s );
	s.MakeOptional( generator );
}

static void NativePatternC1415( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), stem = q.Segment( 1 );
	// The serif must run through the stem's top with both ends bare, and the top must lie neither
	// near its start nor near its end. The limit on its length keeps a full crossbar out.
	q.Test( serif->HasPoint( stem->First() ) )
		&& q.Test( serif->LeftDimentionlessLinearity() < Ratio( 256 ) )
		&& q.Test( serif->RightDimentionlessLinearity() < Ratio( 256 ) )
		&& q.Test( serif->IsBareEnd( 0 ) )
		&& q.Test( serif->IsBareStart( 0 ) )
		&& q.Direction( serif->Angle(), -30, -30, 30, 30 )
		&& q.InRange( DistanceBetweenPoints( serif->First(), stem->First() ), 256, 512, 512, 768, serif->Length(),
			1024, 1024 )
		&& q.Test( serif->Length() < Part( 389, stem->Length() ) );
}

static void NativePatternC1416( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Without a serif the stem's start should be bare. If something is attached there that was not
	// accepted as a serif, the compound is rated with 716.
	q.Test( q.Linear().IsPresent() || q.Segment( 1 )->IsBareStart( 0 ), 716 );
}

// ---- The hood ----

static void NativePatternC1417( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// After the clean-up the stem's start is set as the place to begin, so an arc elsewhere in the
	// frame is not counted as a hood.
	generator->CleanUp();
	generator->LocalizeStartByHypothesisStart( s.Segment( 1 ) );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetClockwise();
	generator->SetStrictness( Part( 358, s.Height() ) );
	generator->SetMaxJump( 0 );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->SetPenalizing();
}

static void NativePatternC1418( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hood = q.Arc();
	const auto stem = q.Segment( 1 );
	// Hood and stem must begin at the very same point, and this point must be the hood's leftmost.
	// The hood then opens to the right, over the bowl, and not back to the left.
	q.Test( stem->SourcePointIndex() == hood->SourcePointIndex() )
		&& q.Test( hood->SourcePointIndex() == hood->LeftExtremum() )
		&& q.Direction( AngleClockWise( TangentAngle( hood ), stem->Angle() ), 0, 0, 135, 135, 1024, 1024 );
}

// The whole compound. Sets the upper base line over the bowl.
static void NativePatternC1419( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Test( !q.Arc( 6 ).IsPresent(), 204 );
	// The base line is set as a statement of its own and does not depend on the result of the hood
	// test, so it is placed even when a hood is present.
	q.PlaceUpperBaseLine( q.Arc( 2 )->SafeRect().top );
}

extern const CNativePatterns Patterns = {
	{ 1403, NativePatternC1403 }, { 1404, NativePatternC1404 }, { 1405, NativePatternC1405 },
	{ 1406, NativePatternC1406 }, { 1407, NativePatternC1407 }, { 1408, NativePatternC1408 },
	{ 1409, NativePatternC1409 }, { 1410, NativePatternC1410 }, { 1411, NativePatternC1411 },
	{ 1412, NativePatternC1412 }, { 1413, NativePatternC1413 }, { 1414, NativePatternC1414 },
	{ 1415, NativePatternC1415 }, { 1416, NativePatternC1416 }, { 1417, NativePatternC1417 },
	{ 1418, NativePatternC1418 }, { 1419, NativePatternC1419 } };

} // namespace Native::C1403_StemWithLowBowl
