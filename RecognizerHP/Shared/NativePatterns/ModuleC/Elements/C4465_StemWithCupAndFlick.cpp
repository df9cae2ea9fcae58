// Two patterns of a stem (1) and a cup (2) that ends on it from the left, with a curl into the cup. In the first a
// flick may leave the stem's foot; the second may have a hook (3) at the foot, a bar on top and a spur.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CupsOnStems.h>
#include <NativePatterns/ModuleC/Elements/Macrons.h>
#include <NativePatterns/ModuleC/Elements/StrokesAtStem.h>

namespace Native::C4465_StemWithCupAndFlick {

// The stem starts in the upper right.
static void NativePatternC4465( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Three searches propose the stem's start. A bare chain end may lie anywhere in the upper
	// half, while the extremum and direction searches skip the leftmost fifth (204 of 1024).
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 512 ), CFit( 819 ) );
	generator->LocalizeStartByExtremum( s.RelativeRect( 204, 0, 1024, 409 ), -50, CFit() );
	generator->LocalizeStartByDirection( s.RelativeRect( 204, 0, 1024, 460 ), -100, CFit() );
	generator->SetMinLength( Part( 256, s.Height() ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetMaxJump( Part( 256, s.Height() ) );
	// Angles turn clockwise from the right, as y runs downwards, so 90 is straight down. The stem
	// is therefore traced from head to foot, and the ratings below rely on First() being its head
	// and Last() its foot.
	generator->SetDirection( 90 );
}

// The search prefers tall stems. One that bends both ways loses much.
static bool RateStem( CQualityFrame& q, int goodLinearity )
{
	// Each check returns whether to go on, and the && chain stops at the first one that fails, so
	// later checks only see stems that passed the earlier ones.
	const auto stem = q.Segment();
	q.ForGenerator().AtLeast( stem->Height(), 256, 768, q.Height() );
	// The test with 409 needs just one nearly straight side. Bends of 0.1 to the left and 0.04 to
	// the right pass, as 0.04 is under 51/1024; 0.06 on both sides does not.
	return q.AtMost( stem->LeftDimentionlessLinearity(), 153, 256 )
		&& q.AtMost( LinearitySum( stem ), goodLinearity, 337, 307 )
		&& q.Test( stem->LeftDimentionlessLinearity() <= Ratio( 51 )
			|| stem->RightDimentionlessLinearity() <= Ratio( 51 ), 409 )
		&& q.Direction( stem->Angle(), 45, 55, 145, 160, 204, 204 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 337, stem->Length(), 204 );
}

// Adds to RateStem that the stem must reach low. Space below it costs nothing up to 51/1024 of the
// character's height and then ever more up to 204/1024: about 50 and 199 for a height of 1000.
static void NativePatternC4466( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateStem( q, 102 ) && q.AtMost( LowerBy( q.Rect().bottom, q.Segment()->SafeRect().bottom ), 51, 204, q.Height(),
		512 );
}

// The cup.
static void NativePatternC4467( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The stem must already be found as hypothesis 1, since its rectangle and its start place the
	// cup's end.
	const auto stem = s.Segment( 1 );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 665 ), CFit() );
	// The end may lie on the stem's chain in the upper four fifths of its rectangle, at the stem's
	// start, or at some other chain end. The last lets through a cup that stops short of the stem.
	generator->LocalizeEndByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 0, 1024, 819 ), stem, CFit() );
	generator->LocalizeEndByHypothesisStart( stem );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 204, 0, 1024, 819 ), CFit( 819 ) );
	// With y downwards this goes down the left side, along the floor and up to the right, so
	// Last() is the end at the stem.
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 307, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->StopAtBadCurvatureAtStart();
}

// The cup by itself. The numbers are its greatest depth, its good dent, and its good and greatest strictness.
static bool RateShapeOfCup( CQualityFrame& q, int depth, int dent, int goodStrictness, int strictness )
{
	// The tangent has to run to the cup's very end, because the later ratings take the tangent's
	// angle as the direction of the whole cup.
	const auto cup = q.Arc();
	// Strictness counts only while the proper bend outweighs the wrong one. A cup with a right
	// linearity above 153/1024 may also rise more steeply, to -45 instead of -30. The height under
	// the start curl is kept at one pixel or more, so that a flat cup does not give a zero base.
	return q.AtMost( cup->WhiteSegmentsLength(), 0, 512, cup->TotalLength(), 204 )
		&& q.Test( cup->Tangent().GetDest() == cup->Last() )
		&& q.Test( cup->Curvature() < Part( depth, TangentExtent( cup ) ) )
		&& q.AtMost( cup->AntiCurvature(), dent, 337, preciseDistance( cup->Tangent() ) )
		&& ( cup->AntiCurvature() >= cup->Curvature()
			|| q.AtMost( cup->TotalStrictness(), goodStrictness, strictness, RectDiagonalOf( cup ) ) )
		&& ( cup->RightDimentionlessLinearity() > Ratio( 153 ) ? q.Direction( TangentAngle( cup ), -45, 0, 120, 150 )
			: q.Direction( TangentAngle( cup ), -30, 10, 120, 150 ) )
		&& ( !cup->SelfCrossAtStart() || q.Test( StartLoopOf( cup )->TotalLength() < Part( 512, cup->TotalLength() ) ) )
		&& ( !cup->HasStartCurl() || q.AtMost( cup->StartCurl()->Height(), 307, 512, max( cup->Height(), Px( 1 ) ) ) );
}

static CImagePoint FloorOfCup( const CQualityFrame& q )
{
	// The floor is the farthest point almost square to the tangent. For a level tangent (0) that
	// is 95, just past straight down. The sum can exceed 180, as in 120 + 95 = 215, hence the
	// normalizing.
	return q.Arc()->Extremum( NormalizeAngle( TangentAngle( q.Arc() ) + 95 ) );
}

// The cup meets the stem with its end only, or stops short of it by a part of its own diagonal.
static bool RateCupAtStem( CQualityFrame& q, CImagePoint floor, int goodGap, int gap )
{
	const auto cup = q.Arc();
	const auto stem = q.Segment( 1 );
	// Only the part behind the floor may touch the stem. The cup may start from 768/1024 of the
	// stem's height below its head to 2560/1024 above it, with full quality between 409 below and
	// 2048 above.
	if( !q.Test( !hasCommonPoints( stem, cup->GetStartPart( floor ) ) )
		|| !q.InRange( LowerBy( stem->First(), cup->First() ), -768, -409, 2048, 2560, stem->Height() ) ) {
		return false;
	}
	// Once they touch, the kind of contact decides alone, and the gap checks below are not
	// reached.
	if( hasCommonPoints( stem, cup ) ) {
		return q.Test( cup->IsTouchedByEndFromRight( stem ) );
	}
	// A cup that does not touch needs a bare end. The distance is positive on the cup's side of
	// the stem, so the negative limits allow a small overshoot and the positive ones a gap.
	if( !q.Test( cup->IsBareEnd( 0 ) )
		|| !q.InRange( OffStem( q, cup->Last() ), -256, -102, goodGap, gap, RectDiagonalOf( cup ) ) ) {
		return false;
	}
	const auto rise = cup->GetEndPart( floor );
	CAny any;
	// One of two is enough: the cup's end is near the stem, or its rising part passes near the
	// stem's head.
	return q.Take( any, any.AtMost( stem->DistanceTo( cup->Last() ), 204, 870, stem->Height(), 307 )
		|| any.AtMost( rise->DistanceTo( stem->First() ), 204, 768, stem->Height(), 307 ) );
}

// A flat cup ends below the stem's head, one bent the wrong way by n/1024 of the stem's height.
static bool RateSizeOfCup( CQualityFrame& q, int dropOfDented )
{
	const auto cup = q.Arc();
	const auto stem = q.Segment( 1 );
	// Positive when the cup ends below the stem's head. The flatter the cup, the more of this drop
	// is demanded below.
	const TDistance drop = LowerBy( cup->Last(), stem->First() );
	// Less than a quarter of the cup may come before its tangent. A cup with no bend at all must
	// end more than 51/1024 of the stem's height below the head and more than 153/1024 away from
	// it. A cup that touches is held to under 3 stem lengths, a loose one to under 5, and its
	// extent along the stem is limited in the same spirit.
	return q.Test( cup->GetStartPart( cup->Tangent().GetSource() )->TotalLength() < Part( 256, cup->TotalLength() ) )
		&& ( cup->Curvature() >= Part( 122, preciseDistance( cup->Tangent() ) ) || q.Test( drop > 0 ) )
		&& ( cup->Curvature() != 0 || ( q.Test( drop > Part( 51, stem->Height() ) )
			&& q.Test( DistanceBetweenPoints( stem->First(), cup->Last() ) > Part( 153, stem->Height() ) ) ) )
		&& ( cup->Curvature() >= Part( 102, TangentExtent( cup ) )
			|| cup->AntiCurvature() <= Part( 102, TangentExtent( cup ) )
			|| q.Test( drop > Part( dropOfDented, stem->Height() ) ) )
		&& q.Test( cup->TotalLength() > Part( 122, stem->Length() ) )
		&& ( hasCommonPoints( stem, cup )
			? q.Test( cup->TotalLength() < 3 * stem->Length() )
				&& q.AtMost( cup->Extent( stem->Angle() ), 1024, 1536, stem->Length() )
			: q.Test( cup->TotalLength() < 5 * stem->Length() )
				&& q.AtMost( cup->Extent( stem->Angle() ), 1536, 2048, stem->Length() ) );
}

// It starts left of the stem's head. One that runs down into that head is only as good as it is round.
static bool RateCupAtHeadOfStem( CQualityFrame& q )
{
	const auto cup = q.Arc();
	const auto stem = q.Segment( 1 );
	// The quality is 1.5 times the right linearity, capped at 1: a linearity of 0.4 gives 0.6, and
	// from two thirds on nothing is lost. It applies only where the cup's end is both the stem's
	// first point and the cup's own lowest point.
	return q.AtLeast( RighterBy( stem->First(), cup->First() ), -204, 0, q.Width(), 307 )
		&& ( cup->DestPointIndex() != stem->SourcePointIndex() || cup->DestPointIndex() != cup->BottomExtremum()
			|| q.Take( SafeQuality( min( Ratio( 1536 ) * cup->RightDimentionlessLinearity(), Ratio( 1024 ) ) ) ) );
}

// Keeps the cup from being squeezed against the top of the whole shape: its bottom lies at least a
// tenth of the height down, and a fifth for full quality. The caller chooses the rectangle, so a
// hook can be counted in.
static bool RateBottomOfCupIn( CQualityFrame& q, CCalligraphArc* cup, CImageRect whole )
{
	return q.AtLeast( LowerBy( cup->Bottom(), whole.top ), 102, 204, SafeRectHeight( whole ) );
}

// With nothing at the stem's foot, the cup's bottom lies about the stem's middle. The numbers are the highest place of
// a round cup's bottom and of its end, and the least good direction of the stem beside it.
static bool RateCupOnPlainStem( CQualityFrame& q, CCalligraphArc* cup, int bottom, int end, TDirection goodDirection )
{
	// The point halfway along the stem. For an upright stem the head lies about -512/1024 of the
	// height from it and the foot about +512/1024, which is how the limits below are to be read.
	const auto stem = q.Segment( 1 );
	const CImagePoint middle = stem->GetMiddlePoint( Ratio( 512 ) );
	// A shallow cup needs its bottom within half a stem height of the middle, on either side, and
	// a stem that hardly bends right. For a round cup the limits come from the caller: -819 lets
	// the bottom lie about 0.3 stem heights above the head, and -1536 lets the end lie a whole
	// height above it. The end is not rated when it is itself the bottom.
	return RateBottomOfCupIn( q, cup, RectUnion( cup->Rect(), stem->Rect() ) )
		&& q.Test( LowerBy( stem->Last(), cup->Last() ) > 0 )
		&& ( cup->Curvature() < Part( 204, TangentExtent( cup ) )
			? q.InRange( LowerBy( middle, cup->Bottom() ), -512, -307, 307, 512, stem->Height() )
				&& q.AtMost( stem->RightDimentionlessLinearity(), 102, 204 )
			: q.InRange( LowerBy( cup->Bottom(), middle ), bottom, -307, 204, 409, stem->Height() )
				&& ( cup->DestPointIndex() == cup->BottomExtremum()
					|| q.InRange( LowerBy( cup->Last(), middle ), end, -409, 204, 409, stem->Height() ) )
				&& q.Direction( stem->Angle(), 70, goodDirection, 160, 180 ) )
		&& q.InRange( RectDiagonalOf( cup ), 102, 307, 1536, 2560, stem->Length() );
}

// Rates the first pattern's cup together with the stem. The shape comes first, because the floor
// and all that is measured from it mean little on a badly shaped arc.
static void NativePatternC4469( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc();
	if( !RateShapeOfCup( q, 4096, 102, 51, 204 ) ) {
		return;
	}
	const CImagePoint floor = FloorOfCup( q );
	// The cup's start should be as far off the stem as its floor. The check is skipped when the
	// floor is on or beyond the stem, as the reach is its base and must be positive. Further on, a
	// level tangent (0) and an upright stem (90) give a turn of 90, well within 20 to 110.
	const TDistance reach = OffStem( q, floor );
	( reach <= 0 || q.AtLeast( OffStem( q, cup->First() ), 0, 1024, reach ) )
		&& RateCupAtStem( q, floor, 256, 2048 )
		&& RateSizeOfCup( q, 153 )
		&& q.Direction( AngleClockWise( TangentAngle( cup ), q.Segment( 1 )->Angle() ), -10, 20, 110, 160, 512, 307 )
		&& RateCupAtHeadOfStem( q )
		&& RateCupOnPlainStem( q, cup, -819, -1536, 90 );
}

// The flick.
static void NativePatternC4470( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// The search may also yield no flick, so the pattern can match without one; NativePatternC4472
	// sets the price of that.
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 409, 1024, 1024 ), stem, CFit() );
	const CImagePoint foot = stem->Last();
	// The box about the foot is lopsided: 307/1024 of the width to the left but 512/1024 to the
	// right, where the flick goes, and down to the character's bottom edge.
	generator->LocalizeStartByBareChainEnd( newRect( { foot.x - Round( Part( 307, s.Width() ) ),
		foot.y - Round( Part( 307, s.Height() ) ) }, { foot.x + Round( Part( 512, s.Width() ) ), s.Rect().bottom } ),
			CFit() );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetDirection( -45 );
}

static void NativePatternC4471( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Segment(), stem = q.Segment( 1 );
	CAny any;
	// Distances to the stem are negative on its right. The flick may start left of the stem only
	// near the foot, but must end on the right. It may not start above the cup's end by a line's
	// thickness or more. A flick at -45 against a stem at 90 gives a turn of 135, between the hard
	// limits 90 and 180.
	q.Test( IsInSector( flick->Angle(), -90, 90 ) )
		&& RateStraightnessOfShortStroke( q )
		&& q.AtLeast( DistanceFromPointToSegment( flick->First(), stem->GetSegment() ), -307, -204, stem->Height() )
		&& q.Take( any, any.Test( stem->SignedDistanceToPoint( flick->First() ) <= 0 )
			|| any.AtMost( DistanceBetweenPoints( flick->First(), stem->Last() ), 102, 204, q.Height() ) )
		&& q.Test( stem->SignedDistanceToPoint( flick->Last() ) < 0 )
		&& q.InRange( flick->Height(), 0, 102, 716, 921, q.Height(), 102, 307 )
		&& q.AtMost( LowerBy( stem->Last(), flick->First() ), 512, 614, stem->Height() )
		&& q.Test( LowerBy( q.Arc( 2 )->Last(), flick->First() ) < q.LineThickness() )
		&& q.Direction( AngleClockWise( flick->Angle(), stem->Angle() ), 90, 90, 180, 180 )
		&& q.Test( flick->IsBareEnd( Part( 102, q.Height() ) ) );
}

// The price of doing without it.
static void NativePatternC4472( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	q.Test( q.Linear().IsPresent(), 409 );
}

// A curl higher than a line is thick hangs below the cup by no more than a part of the cup's height.
static bool RateBottomOfCurl( CQualityFrame& q, int least, int good, int quality )
{
	// Negative values mean that the curl hangs lower than the cup. With -512 and 0 any overhang
	// costs, up to half the cup's height; with -1945 and -921 about 0.9 of the height is free. A
	// line's thickness is the least base, for cups that are almost flat.
	const auto curl = q.Arc(), cup = q.Arc( 2 );
	return curl->Height() <= q.LineThickness()
		|| q.AtLeast( LowerBy( cup->Bottom(), curl->Bottom() ), least, good, max( q.LineThickness(), cup->Height() ),
			quality );
}

// The curl.
static void NativePatternC4474( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Arc(), cup = q.Arc( 2 );
	// The curl runs into the cup: its last point lies on the cup near the cup's start, and its own
	// start is free.
	RateOneWayBend( q )
		&& q.Test( cup->HasPoint( curl->Last() ) )
		&& q.AtMost( cup->DistanceTo( curl->First() ), 870, 2048, RectDiagonalOf( cup ), 614 )
		&& q.Test( DistanceBetweenPoints( curl->Last(), cup->First() ) < Part( 409, cup->TotalLength() ) )
		&& q.Test( curl->IsBareStart( 0 ) )
		&& q.Test( curl->TotalLength() < 2 * cup->TotalLength() )
		&& RateBottomOfCurl( q, -512, 0, 0 );
}

// The cup is open at the top, and the way through it to the stem's foot bends more than the stem does.
static void NativePatternC4475( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment( 1 );
	const auto cup = q.Arc( 2 );
	const auto across = q.Tools()->GetShortestWay( stem->First(), cup->First() );
	// Having no way at all counts as open, and that test must come first, as only a defined way is
	// asked for its points. A way that avoids the cup's end means the top is closed by some other
	// stroke.
	if( !q.Test( !across->IsDefined() || across->HasPoint( cup->Last() ), 307 ) ) {
		return;
	}
	const auto down = q.Tools()->GetShortestWay( cup->First(), stem->Last() );
	// Without a connection between cup and foot there is nothing to compare, and the quality stays
	// as it is.
	if( down->IsDefined() ) {
		q.Test( stem->RightLocalLinearity( stem->Length() + Px( 1 ) ) < down->LeftLinearity(), 409 );
	}
}

// The second pattern. The search prefers stems that start far right.
static void NativePatternC4477( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// This rates only for the search: a start at the right edge is best, one at the left edge
	// worst. The stem's own rating follows, with a looser limit for its bends than in the first
	// pattern (174 against 102).
	q.ForGenerator().AtMost( RighterBy( q.Rect().right, q.Segment()->First() ), 0, 1024, q.Width() );
	RateStem( q, 174 );
}

static void NativePatternC4480( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc();
	const auto stem = q.Segment( 1 );
	// Compared with the first pattern the cup may be only half as deep (2048 against 4096), but
	// may be dented more and follow its arc less strictly.
	if( !RateShapeOfCup( q, 2048, 204, 184, 256 ) ) {
		return;
	}
	const CImagePoint floor = FloorOfCup( q );
	// If the floor is on or past the stem, the reach cannot serve as a base. The tangent's start
	// is then measured against half the stem's height or half the cup's diagonal, whichever is
	// larger.
	const TDistance reach = OffStem( q, floor );
	( reach > 0 ? q.AtLeast( OffStem( q, cup->First() ), 0, 819, reach )
		: q.AtLeast( OffStem( q, cup->Tangent().GetSource() ), -204, 204,
			max( Part( 512, stem->Height() ), Part( 512, RectDiagonalOf( cup ) ) ) ) )
		&& RateCupAtStem( q, floor, 307, 1024 )
		&& RateSizeOfCup( q, 256 )
		&& q.Direction( AngleClockWise( TangentAngle( cup ), stem->Angle() ), 0, 19, 110, 140, 307, 307 )
		&& RateCupAtHeadOfStem( q );
}

// The hook.
static void NativePatternC4482( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc(), cup = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	// The hook is traced towards the stem, so its last point is the one that belongs at the foot.
	const auto offFoot = [&] { return DistanceBetweenPoints( hook->Last(), stem->Last() ); };
	// The hook's farthest point at a turn from the stem's direction: for a stem at 90, a turn of
	// 90 looks left and -90 looks right.
	const auto side = [&]( int turn ) { return hook->Extremum( NormalizeAngle( stem->Angle() + turn ) ); };
	// The hook may not rise above the stem's head or above the line three quarters down the cup's
	// rectangle. A hook joined to the stem still pays for joining away from the foot. At the end,
	// its left side should stand off the stem by half the hook's width, while its right side may
	// pass the stem by one pixel at most.
	q.AtMost( hook->WhiteSegmentsLength(), 0, 337, hook->TotalLength(), 204 )
		&& q.Test( hook->Curvature() < Part( 1536, TangentExtent( hook ) ) )
		&& q.Test( hook->AntiCurvature() < Part( 337, TangentExtent( hook ) ) )
		&& ( hook->AntiCurvature() != 0 || q.AtMost( hook->MaxStrictness(), 102, 204, RectDiagonalOf( cup ) ) )
		&& q.Direction( TangentAngle( hook ), -110, -90, 135, 150 )
		&& q.Test( LowerBy( hook->Top(), stem->First() ) >= 0 )
		&& q.Test( LowerBy( hook->Top(), SafeRectCenter( cup->Rect().BottomHalf() ) ) >= 0 )
		&& q.AtMost( LowerBy( hook->First(), stem->Last() ), 512, 1024, stem->Height() )
		&& ( stem->HasPoint( hook->Last() ) ? q.AtMost( offFoot(), 0, 256, stem->Height(), 204 )
			: q.Test( hook->IsBareEnd( 0 ) ) && q.AtMost( offFoot(), 0, 307, stem->Height(), 307 ) )
		&& q.InRange( hook->Width(), 102, 102, 1024, 1536, min( stem->Length(), cup->TotalLength() ) )
		&& q.InRange( LowerBy( hook->Bottom(), stem->Last() ), -337, -337, 819, 2048, stem->Height() )
		&& q.Test( !hook->HasPoint( cup->First() ) )
		&& q.AtLeast( DistanceFromPointToSegment( side( 90 ), stem->GetSegment() ), 0, 512, hook->Width() )
		&& q.Test( stem->SignedDistanceToPoint( side( -90 ) ) >= Px( -1 ) );
}

// The level of a cup's end that turns up again, where the stem has a hook.
static bool RateRisingEndOfCup( CQualityFrame& q, bool isShallow )
{
	const auto cup = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	// A shallow cup that ends in the stem's head gets a fixed 512, because the head lies about
	// half a height above the middle, right at the limit of the range used for other ends.
	if( isShallow ) {
		return cup->DestPointIndex() == stem->SourcePointIndex() ? q.Constant( 512 )
			: q.InRange( LowerBy( cup->Last(), stem->GetMiddlePoint( Ratio( 512 ) ) ), -512, -307, 307, 512,
				stem->Height() );
	}
	CAny any;
	// A deep cup passes if its end is roughly level with the stem's head, or else if its bottom is
	// not much above that head.
	return q.Take( any, any.InRange( LowerBy( cup->Last(), stem->First() ), -1024, -204, 819, 1024, stem->Height() )
		|| any.AtLeast( LowerBy( cup->Bottom(), stem->First() ), -102, 0, stem->Height(), 307 ) );
}

// The proportions of cup and stem, with the hook or without.
static void NativePatternC4483( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Linear();
	const auto cup = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	// Without a hook the stem's plain proportions apply, with tighter limits than in the first
	// pattern: -512 keeps a round cup's bottom from lying above the stem's head.
	if( !hook.IsPresent() ) {
		RateCupOnPlainStem( q, cup, -512, -819, 89 )
			&& q.Test( cup->Curvature() <= Part( 307, TangentExtent( cup ) )
				|| stem->LeftDimentionlessLinearity() >= Ratio( 102 ), 675 );
	} else if( RateBottomOfCupIn( q, cup, RectUnion( RectUnion( cup->Rect(), stem->Rect() ), hook->Rect() ) ) ) {
		// A cup that ends at its lowest point has no rising end to rate. The diagonal is compared
		// with the distance from the stem's head to the hook's bottom, so the hook counts as part
		// of the stem.
		const bool isShallow = cup->Curvature() < Part( 512, TangentExtent( cup ) );
		( cup->DestPointIndex() == cup->BottomExtremum() || RateRisingEndOfCup( q, isShallow ) )
			&& q.InRange( RectDiagonalOf( cup ), 102, 307, 2150, 2560,
				preciseDistance( { stem->First(), hook->Bottom() } ) );
	}
}

// The bar on top.
static void NativePatternC4484( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The two ends are sought in separate halves of the top 307/1024, outwards to the left and to
	// the right, so the bar has to cross the middle.
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 512, 307 ), 180 );
	generator->LocalizeEndByDirection( s.RelativeRect( 512, 0, 1024, 307 ), 0 );
	SetLateMacronSearch( s );
}

static void NativePatternC4485( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	q.ForGenerator().AtLeast( bar->Width(), 102, 409, q.Width() );
	CAny any;
	// A bad angle does not rule the bar out, as the constant 512 stands in for it. The width,
	// though, must exceed a fifth of the character's. For a height of 1000 the bar needs about 400
	// of free space below it, and about 700 for full quality.
	q.Test( bar->IsBareEnd( Part( 256, q.Width() ) ), 716 )
		&& q.Take( any, any.Direction( bar->Angle(), -60, -49, 30, 60, 512, 512 ) || any.Constant( 512 ) )
		&& q.Test( bar->Width() > Part( 204, q.Width() ) )
		&& q.AtMost( LowerBy( bar->SafeRect().top, q.Rect().top ), 102, 307, q.Height() )
		&& q.AtLeast( LowerBy( q.Rect().bottom, bar->SafeRect().bottom ), 409, 716, q.Height() )
		&& q.AtMost( TotalDeviationOf( bar ), 204, 307, q.Height() )
		&& q.AtMost( bar->MaxJumpLength(), 102, 307, q.Width() );
}

// The spur starts on the right of the stem, where distances are negative, but no farther off than
// 204/1024 of the stem's height.
static void NativePatternC4487( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment(), stem = q.Segment( 1 );
	RateStraightnessOfShortStroke( q )
		&& q.Test( DistanceFromPointToSegment( spur->First(), stem->GetSegment() ) > Part( -204, stem->Height() ) )
		&& q.Test( stem->SignedDistanceToPoint( spur->First() ) < 0 )
		&& RateLengthOfSpur( q )
		&& RateOriginOfSpur( q )
		&& q.Test( spur->IsBareEnd( 0 ) );
}

// The curl.
static void NativePatternC4488( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 102, 614, 716 ), -90 );
	generator->SetClockwise();
	generator->SetStrictness( Part( 122, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	// The curl is optional, so the pattern can go on without it.
	s.MakeOptional( generator );
}

static void NativePatternC4489( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Arc(), cup = q.Arc( 2 );
	// The curl may bend one way or the other but not both: whenever one curvature is positive, the
	// other has to be zero. Unlike the first pattern's curl, it may touch the cup with either end.
	q.AtMost( curl->Curvature(), 1331, 2048, TangentExtent( curl ), 307 )
		&& q.Test( curl->AntiCurvature() < Part( 409, TangentExtent( curl ) ) )
		&& ( curl->AntiCurvature() <= 0 || q.Test( curl->Curvature() == 0 ) )
		&& ( curl->Curvature() <= 0 || q.Test( curl->AntiCurvature() == 0 ) )
		&& q.Direction( TangentAngle( curl ), -90, -90, 149, 150 )
		&& q.Test( cup->HasPoint( curl->Last() ) || cup->HasPoint( curl->First() ) )
		&& q.AtMost( cup->DistanceTo( curl->First() ), 870, 1024, RectDiagonalOf( cup ), 307 )
		&& q.Test( curl->TotalLength() < Part( 1536, cup->TotalLength() ) )
		&& RateBottomOfCurl( q, -1945, -921, 307 );
}

// The functions are static and reached only through this table, so each number must stay with its
// function. SameAs entries take the pattern of another number; 4468 and 4479 both use 946, so a
// change there affects both patterns here.
extern const CNativePatterns Patterns = {
	{ 4465, NativePatternC4465 }, { 4466, NativePatternC4466 }, { 4467, NativePatternC4467 },
	{ 4468, SameAs( 946 ) }, { 4469, NativePatternC4469 }, { 4470, NativePatternC4470 },
	{ 4471, NativePatternC4471 }, { 4472, NativePatternC4472 }, { 4473, SameAs( 953 ) },
	{ 4474, NativePatternC4474 }, { 4475, NativePatternC4475 }, { 4476, SameAs( 943 ) },
	{ 4477, NativePatternC4477 }, { 4478, SameAs( 945 ) }, { 4479, SameAs( 946 ) },
	{ 4480, NativePatternC4480 }, { 4481, SameAs( 948 ) }, { 4482, NativePatternC4482 },
	{ 4483, NativePatternC4483 }, { 4484, NativePatternC4484 }, { 4485, NativePatternC4485 },
	{ 4486, SameAs( 951 ) }, { 4487, NativePatternC4487 }, { 4488, NativePatternC4488 },
	{ 4489, NativePatternC4489 } };

} // namespace Native::C4465_StemWithCupAndFlick
