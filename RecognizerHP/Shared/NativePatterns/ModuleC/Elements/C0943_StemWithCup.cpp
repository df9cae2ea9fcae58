// A stem (1) with a cup on its left (2), an arc that comes down from the top and ends at the stem. There may be a hook
// at the stem's foot (3), a spur on its right, and an arc that leads into the cup.
#include "CharacterRegions.h"
#include "CupsOnStems.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0943_StemWithCup {

// Finds and rates a stem, a cup to its left, and the hook, spur and leading arc that may go with
// them, then rates the whole and sets the base line. The stem comes first and is read as Segment(
// 1 ); the cup is Arc( 2 ) and the hook Arc( 3 ), and later setups take their start or end from
// these. A stroke gets loose checks by itself, if any, and the strict ones against its neighbours.
// The hook may be absent, so the methods that rate the whole ask IsPresent before they use its
// geometry.
static void NativePatternC943( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 512 ), CFit( 819 ) );
	generator->LocalizeEndByExtremum( s.RelativeRect( 0, 768, 1024, 1024 ), 80, CFit() );
	generator->LocalizeStartByExtremum( s.RelativeRect( 204, 0, 1024, 512 ), -50, CFit() );
	generator->LocalizeEndByExtremum( s.RelativeRect( 0, 768, 1024, 1024 ), 45, CFit() );
	generator->SetMinLength( Part( 256, s.Height() ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetMaxJump( Part( 256, s.Height() ) );
	generator->SetDirection( 90 );
}

static void NativePatternC944( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// The results of these two ratings are not part of the chain below, so they cannot end it.
	// They favour tall stems that start near the right edge, which leaves room for the cup on the
	// left.
	q.ForGenerator().AtMost( RighterBy( q.Rect().right, stem->First() ), 0, 1024, q.Width() );
	q.ForGenerator().AtLeast( stem->Height(), 256, 768, q.Height() );
	const CFixedNumber left = stem->LeftDimentionlessLinearity(), right = stem->RightDimentionlessLinearity();
	// The bow is limited on the left side, in total, and in being present on both sides at once.
	// Sides of 60 and 40 count as a bow to one side and pass the last of these; 60 and 55 do not.
	q.AtMost( left, 153, 256 )
		&& q.AtMost( left + right, 102, 337, 307 )
		&& q.Test( !( left > Ratio( 51 ) && right > Ratio( 51 ) ), 409 )
		&& q.Direction( stem->Angle(), 45, 55, 145, 160, 204, 204 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 337, stem->Length(), 204 );
}

// ---- The cup ----

static void NativePatternC945( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 665 ), CFit() );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 204, 0, 1024, 819 ), CFit() );
	generator->LocalizeEndByHypothesisStart( s.Segment( 1 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 307, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->StopAtBadCurvatureAtStart();
}

// Any stroke will do, but the generator offers the long ones first.
static void NativePatternC946( CProgramState& state, CTypifiedObjectBase* out )
{
	// The cup's shape is left to NativePatternC947, so a poor arc still gets that far and is
	// turned down there.
	CQualityFrame q( state, out, Alone );
	q.ForGenerator().AtLeast( q.Linear()->TotalLength(), 102, 512, q.Height() );
}

// The cup's last point has to be where its tangent ends, so an arc that curls on past that point
// fails. Strictness is asked only of a cup that bends more the right way than the wrong way. A
// loop at the start has to be shorter than half the cup. The curl's scale is at least one pixel,
// so a cup without height does not give a zero scale.
static bool RateShapeOfCup( CQualityFrame& q )
{
	const auto cup = q.Arc();
	return q.AtMost( cup->WhiteSegmentsLength(), 0, 512, cup->TotalLength(), 204 )
		&& q.Test( cup->Tangent().dest == cup->Last() )
		&& q.Test( cup->Curvature() < 2 * TangentExtent( cup ) )
		&& q.AtMost( cup->AntiCurvature(), 102, 337, preciseDistance( cup->Tangent() ) )
		&& ( cup->AntiCurvature() >= cup->Curvature()
			|| q.AtMost( cup->TotalStrictness(), 51, 204, cup->Rect().DiagonalLength() ) )
		&& ( cup->RightDimentionlessLinearity() <= Ratio( 153 ) ? q.Direction( TangentAngle( cup ), -30, 10, 120, 150 )
			: q.Direction( TangentAngle( cup ), -45, 0, 120, 150 ) )
		&& ( !cup->SelfCrossAtStart()
			|| q.Test( cup->GetStartPart( cup->First() )->TotalLength() < Part( 512, cup->TotalLength() ) ) )
		&& ( !cup->HasStartCurl() || q.AtMost( cup->StartCurl()->Height(), 307, 512, max( cup->Height(), Px( 1 ) ) ) );
}

// The cup begins away from the stem, and ends on it or near it.
static bool RateEndsOfCup( CQualityFrame& q )
{
	const auto cup = q.Arc();
	const auto stem = q.Segment( 1 );
	const TDistance height = stem->Height(), diagonal = cup->Rect().DiagonalLength();
	const CImagePoint bottom = cup->Extremum( NormalizeAngle( TangentAngle( cup ) + 95 ) );
	// The distance is to the endless line through the stem's ends, so points above or below the
	// stem count too. It has a sign, and the cup's side is the positive one.
	const auto aside = [&]( CImagePoint p ) {
		return DistanceFromPointToLine( p, CreateImageLine( stem->First(), stem->Last() ) );
	};
	// If the cup's bottom lies on the positive side, its start is rated by how far out it is
	// compared with the bottom. Otherwise the tangent's start is rated against half the larger of
	// stem height and cup diagonal. Style 4 skips both. The part of the cup down to its bottom
	// must not touch the stem in any style.
	if( !( ( q.Style( 4 )
			|| ( aside( bottom ) > 0 ? q.AtLeast( aside( cup->First() ), 0, 1024, aside( bottom ) )
				: q.AtLeast( aside( cup->Tangent().source ), -204, 204, Part( 512, max( height, diagonal ) ) ) ) )
		&& q.Test( !hasCommonPoints( stem, cup->GetStartPart( bottom ) ) )
		&& q.InRange( LowerBy( stem->First(), cup->First() ), -768, -409, 2048, 2560, height ) ) )
	{
		return false;
	}
	// A cup that touches the stem needs only the right kind of contact. The distances below are
	// for a cup that stops short of it.
	if( hasCommonPoints( stem, cup ) ) {
		return q.Test( cup->IsTouchedByEndFromRight( stem ) );
	}
	// Near enough means either that the cup's end is close to any part of the stem, or that the
	// stem's top is close to the cup's last part. The second covers a stem that begins beside the
	// cup and not above its end.
	CAny any;
	return q.Test( cup->IsBareEnd( 0 ) )
		&& q.InRange( aside( cup->Last() ), -256, -102, 256, 1024, diagonal )
		&& q.Take( any, any.AtMost( stem->DistanceTo( cup->Last() ), 204, 870, height, 307 )
			|| any.AtMost( cup->GetEndPart( bottom )->DistanceTo( stem->First() ), 204, 768, height, 307 ) );
}

// The flatter a cup is, the lower on the stem it has to end.
static void NativePatternC947( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc();
	const auto stem = q.Segment( 1 );
	if( !( RateShapeOfCup( q ) && RateEndsOfCup( q ) ) ) {
		return;
	}

	const TDistance height = stem->Height(), length = stem->Length(), depth = cup->Curvature();
	const TDistance belowTop = LowerBy( cup->Last(), stem->First() ), flat = Part( 102, TangentExtent( cup ) );
	// Each "condition || test" asks for the test only when the condition is false. With a stem 100
	// high and a tangent extent of 50, flat is about 5: a cup of depth 3 with a counter-bend of 6
	// has to end more than 25 below the stem's top. A cup that touches the stem may be up to 3
	// stem lengths long, one that does not up to 5. The closing Take applies only if the cup's end
	// is both its bottom and the stem's start: a right linearity of 400 gives 600, and from about
	// 683 on the result stays at 1024.
	q.Test( cup->GetStartPart( cup->Tangent().source )->TotalLength() < Part( 256, cup->TotalLength() ) )
		&& ( depth >= Part( 122, preciseDistance( cup->Tangent() ) ) || q.Test( belowTop > 0 ) )
		&& ( depth != 0 || ( q.Test( belowTop > Part( 51, height ) )
			&& q.Test( DistanceBetweenPoints( stem->First(), cup->Last() ) > Part( 153, height ) ) ) )
		&& ( !( depth < flat && cup->AntiCurvature() > flat ) || q.Test( belowTop > Part( 256, height ) ) )
		&& q.Test( cup->TotalLength() > Part( 122, length ) )
		&& ( hasCommonPoints( stem, cup )
			? q.Test( cup->TotalLength() < 3 * length ) && q.AtMost( cup->Extent( stem->Angle() ), 1024, 1536, length )
			: q.Test( cup->TotalLength() < 5 * length )
				&& q.AtMost( cup->Extent( stem->Angle() ), 1536, 2048, length ) )
		&& q.Direction( AngleClockWise( TangentAngle( cup ), stem->Angle() ), 0, 20, 110, 140, 307, 307 )
		&& q.AtLeast( RighterBy( stem->First(), cup->First() ), -204, 0, q.Width(), 307 )
		&& cup->DestPointIndex() == stem->SourcePointIndex() && cup->DestPointIndex() == cup->BottomExtremum()
		&& q.Take( SafeQuality( min( cup->RightDimentionlessLinearity() * Ratio( 1536 ), Ratio( 1024 ) ) ) );
}

// ---- The hook ----

static void NativePatternC948( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	const TDistance length = stem->Length();
	// The hook is traced towards the stem: its last point is the one at the stem's foot and its
	// first point is the free tip. The ratings in NativePatternC949 rely on this direction.
	generator->LocalizeEndByHypothesisEnd( stem );
	generator->LocalizeEndByChainEnd( RectAround( stem->Last(),
		Part( 512, s.Height() ), Part( 337, length ), Part( 153, length ), Part( 204, length ) ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 122, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->IgnoreCircle();
	generator->BranchingStopAtStart();
	// This lets the search go on without a hook, which is why NativePatternC950 and
	// NativePatternC955 ask whether it is present.
	generator->SetCanCreateNullHypothesis( true );
	generator->SetWrongArcsAbility();
}

// The strictness of the hook is measured against the cup.
static void NativePatternC949( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc(), cup = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	const auto gap = [&] { return DistanceBetweenPoints( hook->Last(), stem->Last() ); };
	// Seen along the stem, 90 gives the hook's point farthest to the left and -90 the one farthest
	// to the right.
	const auto side = [&]( TAngle turn ) { return hook->Extremum( NormalizeAngle( stem->Angle() + turn ) ); };
	// MaxStrictness is rated only for a hook with no counter-bend at all. The hook's top must lie
	// no higher than the stem's start, nor than the centre of the cup's lower half; y grows
	// downwards, hence >=. A hook that ends off the stem needs a free end there. The last test
	// lets the hook pass the stem to the right by one pixel at most.
	q.AtMost( hook->WhiteSegmentsLength(), 0, 337, hook->TotalLength(), 204 )
		&& q.Test( hook->Curvature() < Part( 1536, TangentExtent( hook ) ) )
		&& q.Test( hook->AntiCurvature() < Part( 337, TangentExtent( hook ) ) )
		&& ( hook->AntiCurvature() != 0 || q.AtMost( hook->MaxStrictness(), 102, 204, cup->Rect().DiagonalLength() ) )
		&& q.Direction( TangentAngle( hook ), -110, -90, 135, 150 )
		&& q.Test( hook->Top().y >= stem->First().y )
		&& q.Test( hook->Top().y >= SafeRectCenter( cup->Rect().BottomHalf() ).y )
		&& q.AtMost( LowerBy( hook->First(), stem->Last() ), 512, 1024, stem->Height() )
		&& ( stem->HasPoint( hook->Last() ) ? q.AtMost( gap(), 0, 256, stem->Height(), 204 )
			: q.Test( hook->IsBareEnd( 0 ) ) && q.AtMost( gap(), 0, 307, stem->Height(), 307 ) )
		&& q.InRange( hook->Width(), 102, 102, 1024, 1536, min( stem->Length(), cup->TotalLength() ) )
		&& q.InRange( LowerBy( hook->Bottom(), stem->Last() ), -337, -337, 819, 2048, stem->Height() )
		&& q.Test( !hook->HasPoint( cup->First() ) )
		&& q.Test( !cup->HasPoint( hook->First() ) )
		&& q.AtLeast( DistanceFromPointToSegment( side( 90 ), stem->GetSegment() ), 0, 512, hook->Width() )
		&& q.Test( stem->SignedDistanceToPoint( side( -90 ) ) >= Px( -1 ) );
}

// Without a hook, the cup's bottom lies about the middle of the stem.
static void RateCupOnBareStem( CQualityFrame& q )
{
	const auto stem = q.Segment( 1 );
	const auto cup = q.Arc( 2 );
	if( !q.Test( stem->Last().y > cup->Last().y ) ) {
		return;
	}
	const TDistance height = stem->Height(), extent = TangentExtent( cup );
	// A shallow cup may have its bottom equally far above or below this point, and needs a stem
	// that is straight on its right side. For a deeper one the lower limit is tighter: on a stem
	// 100 high the outer marks are 50 above and 40 below. The fixed rating of 675 is given only
	// for a depth over 307 parts of the extent, which a cup from the shallow branch, under 204,
	// cannot reach.
	const CImagePoint middle = stem->GetMiddlePoint( Ratio( 512 ) );
	( cup->Curvature() < Part( 204, extent )
			? q.InRange( LowerBy( middle, cup->Bottom() ), -512, -307, 307, 512, height )
				&& q.AtMost( stem->RightDimentionlessLinearity(), 102, 204 )
			: q.InRange( LowerBy( cup->Bottom(), middle ), -512, -307, 204, 409, height )
				&& ( cup->DestPointIndex() == cup->BottomExtremum()
					|| q.InRange( LowerBy( cup->Last(), middle ), -819, -409, 204, 409, height ) )
				&& q.Direction( stem->Angle(), 70, 90, 160, 180 ) )
		&& q.InRange( cup->Rect().DiagonalLength(), 102, 307, 1536, 2560, stem->Length() )
		&& cup->Curvature() > Part( 307, extent ) && stem->LeftDimentionlessLinearity() < Ratio( 102 )
		&& q.Constant( 675 );
}

// Where a cup that rises again ends, when the stem has a hook.
static bool RateRisingEndOfCup( CQualityFrame& q )
{
	const auto stem = q.Segment( 1 );
	const auto cup = q.Arc( 2 );
	const bool isShallow = cup->Curvature() < Part( 512, TangentExtent( cup ) );
	// The cup ends at its lowest point, so it does not rise again and there is nothing to rate.
	if( cup->DestPointIndex() == cup->BottomExtremum() ) {
		return true;
	}
	// A shallow cup that ends exactly where the stem starts gets a fixed rating; otherwise its end
	// has to lie around the middle of the stem.
	if( isShallow ) {
		return cup->DestPointIndex() == stem->SourcePointIndex() ? q.Constant( 512 )
			: q.InRange( LowerBy( cup->Last(), stem->GetMiddlePoint( Ratio( 512 ) ) ), -512, -307, 307, 512,
				stem->Height() );
	}
	// For a deep cup it is enough that its end lies at a fitting height beside the stem, or that
	// its bottom is not much above the stem's top.
	CAny any;
	return q.Take( any, any.InRange( LowerBy( cup->Last(), stem->First() ), -1024, -204, 819, 1024, stem->Height() )
		|| any.AtLeast( LowerBy( cup->Bottom(), stem->First() ), -102, 0, stem->Height(), 307 ) );
}

// The cup against the stem and its hook.
static void NativePatternC950( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc(), cup = q.Arc( 2 );
	const auto stem = q.Segment( 1 );
	// The hook's rectangle is read only when there is a hook. The union gives the full height, so
	// the next check asks that the cup reach down far enough from the top of all strokes together.
	const CImageRect whole = hook.IsPresent() ? RectUnion( stem->Rect(), cup->Rect(), hook->Rect() )
		: RectUnion( stem->Rect(), cup->Rect() );
	if( !q.AtLeast( LowerBy( cup->Bottom(), whole.top ), 102, 204, SafeRectHeight( whole ) ) ) {
		return;
	}
	// With a hook, the cup's size is compared with the distance from the stem's top to the hook's
	// bottom, as the stem alone would be too short a measure.
	if( hook.IsPresent() ) {
		RateRisingEndOfCup( q ) && q.InRange( cup->Rect().DiagonalLength(), 102, 307, 2150, 2560,
			preciseDistance( { stem->First(), hook->Bottom() } ) );
	} else {
		RateCupOnBareStem( q );
	}
}

// ---- The spur ----

static void NativePatternC951( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByChainEnd( s.RelativeRect( 204, 204, 819, 819 ), CFit() );
	generator->LocalizeEndByExtremum( s.RelativeRect( 512, 307, 1024, 819 ), 45, CFit() );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetDirection( 45 );
	s.MakeOptional( generator );
}

static void NativePatternC952( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment(), stem = q.Segment( 1 );
	// Negative signed distances are to the right of the stem. The spur may start on the stem's
	// line, hence <= 0, but has to end clearly off it, hence < 0. The three helpers get only the
	// frame, so they depend on the strokes keeping their numbers.
	q.Test( IsInSector( spur->Angle(), -90, 90 ) )
		&& RateStraightnessOfShortStroke( q )
		&& q.Test( DistanceFromPointToSegment( spur->First(), stem->GetSegment() ) > Part( -204, stem->Height() ) )
		&& q.Test( stem->SignedDistanceToPoint( spur->First() ) <= 0 )
		&& q.Test( stem->SignedDistanceToPoint( spur->Last() ) < 0 )
		&& RateLengthOfSpur( q )
		&& RateOriginOfSpur( q )
		&& q.Test( spur->IsBareEnd( 0 ) );
}

// ---- The arc that leads in ----

static void NativePatternC953( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeEndByHypothesisStart( s.Arc( 2 ) );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 512, 512 ), CFit() );
	// The opposite turn to the cup's, so that the two arcs form a wave where they meet.
	generator->SetClockwise();
	generator->SetStrictness( Part( 122, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	s.MakeOptional( generator );
}

static void NativePatternC954( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lead = q.Arc(), cup = q.Arc( 2 );
	// The last rating is left out for an arc no higher than a line, and in style 4. Its scale is
	// the larger of cup height and line thickness, so a very flat cup does not make it vanish.
	RateLeadInAtStartOfCup( q )
		&& q.Test( lead->TotalLength() < Part( 1536, cup->TotalLength() ) )
		&& lead->Height() > q.LineThickness() && !q.Style( 4 )
		&& q.AtLeast( LowerBy( cup->Bottom(), lead->Bottom() ), 204, 512, max( cup->Height(), q.LineThickness() ),
			307 );
}

// The whole: no short cuts lead from the top of the cup to the stem or to the hook. The cup stands on the base line.
static void NativePatternC955( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment( 1 );
	const auto cup = q.Arc( 2 ), hook = q.Arc( 3 );
	CImageTools* const tools = q.Tools();
	// Two strokes that should meet only through a given point must have no shorter link. If there
	// is no way at all, the test passes, and asking IsDefined first keeps HasPoint from being
	// called on a missing way. The result is not returned, so the checks below are made whatever
	// this one yields.
	const auto rateWay = [&]( CImagePoint from, CImagePoint to, CImagePoint through ) {
		const auto way = tools->GetShortestWay( from, to );
		q.Test( !way->IsDefined() || way->HasPoint( through ), 307 );
	};
	rateWay( stem->First(), cup->First(), cup->Last() );
	const auto way = tools->GetShortestWay( cup->First(), stem->Last() );
	// The way from the cup's start to the stem's foot should bow more than the stem does; if it is
	// as straight, it is the better stem.
	if( way->IsDefined() && !q.Style( 4 ) ) {
		q.Test( stem->RightLocalLinearity( stem->Length() + Px( 1 ) ) < way->LeftLinearity(), 409 );
	}
	// A hook whose tip lies on the stem is linked to the cup through the stem anyway, so only a
	// separate tip is checked.
	if( hook.IsPresent() && !stem->HasPoint( hook->First() ) ) {
		rateWay( cup->First(), hook->First(), hook->Last() );
	}
	// Half a line is added because the cup's points run along the middle of the ink. The frame's
	// bottom caps the result: with a cup bottom of 80 and a line of 6 it is 83, or 82 if the frame
	// ends there.
	tools->SetBaseLine(
		min<int>( cup->SafeRect().bottom + Round( Part( 512, q.LineThickness() ) ), q.Frame().bottom ) );
}

// The numbers are how the methods are known outside, and other tables can refer to them, so a
// method must keep its number when it is moved.
extern const CNativePatterns Patterns = {
	{ 943, NativePatternC943 }, { 944, NativePatternC944 }, { 945, NativePatternC945 }, { 946, NativePatternC946 },
	{ 947, NativePatternC947 }, { 948, NativePatternC948 }, { 949, NativePatternC949 }, { 950, NativePatternC950 },
	{ 951, NativePatternC951 }, { 952, NativePatternC952 }, { 953, NativePatternC953 }, { 954, NativePatternC954 },
	{ 955, NativePatternC955 } };

} // namespace Native::C0943_StemWithCup
