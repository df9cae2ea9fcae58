// Two written cups in a row (1, 2), perhaps with a third arc (3) as the right side of the second, and with a lead-in
// stroke (4).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CombStrokes.h>

namespace Native::C1329_TwoCups {

// ---- The first cup ----

static void NativePatternC1330( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const CImagePoint top = s.At( s.Tools()->VectorExtremumInRect( s.Rect().LeftHalf(), -125 ) );
	const CImagePoint bottom = s.At( s.Tools()->VectorExtremumInRect( s.Rect().LeftHalf(), 125 ) );
	CCalligraphLinearObject* const way = s.Tools()->GetShortestWay( top, bottom );
	// When the path between the two extreme points passes for the left side, its own rectangle
	// tells where the middle of the cup is sought. Otherwise a fixed area serves: the left half,
	// from 358 / 1024 of the height downwards.
	if( SpansLeftSide( s, way, top, bottom ) ) {
		generator->LocalizeMiddle( way->Rect(), CFit() );
	} else {
		generator->LocalizeMiddle( s.RelativeRect( 0, 358, 512, 1024 ) );
	}
	// With exactly one contour the last argument is zero; otherwise it grows with the width, to
	// about 35 for a width of 100. The explicit TDistance( 0 ) gives both branches the same type.
	SetCup( s, 102, s.Tools()->NumberOfContours( Px( 1 ) ) == 1 ? TDistance( 0 ) : Part( 358, s.Width() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->SetMinHeight( Part( 512, s.Height() ) );
}

static void NativePatternC1331( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	PreferLeftArc( q );
	q.ForGenerator().AtLeast( cup->Height(), 512, 768, q.Height() );
	// The cup has to stay open: the part after its bottom must keep further from the start than
	// about 15 hundredths of the cup width. It must also be deep on the left: in a cup 100 high
	// the bottom lies more than 44 below the start.
	q.Test( !cup->SelfCrossAtStart() )
		&& q.Direction( TangentAngle( cup ), -60, -45, 80, 100 )
		&& q.InRange( cup->Curvature(), 153, 358, 3072, 4096, TangentExtent( cup ), 0, 512 )
		&& RateCupGaps( q )
		&& q.Test( cup->Width() < 3 * cup->Height() )
		&& q.Test( cup->GetEndPart( cup->Bottom() )->DistanceTo( cup->First() ) > Part( 153, cup->Width() ) )
		&& q.Test( LowerBy( cup->Bottom(), cup->First() ) > Part( 460, cup->Height() ) )
		&& RateFirstCupMouth( q, 307 );
}

// ---- The second cup ----

static void NativePatternC1332( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto first = s.Arc( 1 );
	generator->LocalizeStartByChainEnd( newRect2( first->Last(), Part( 307, s.Width() ), s.Height() ), CFit( 819 ) );
	SetCup( s, 102, Part( 358, s.Width() ) );
	// One crossing with the first cup is let through here, and C1334 agrees with that by demanding
	// that a defined common part consists of a single piece. Change the two together.
	generator->AcceptSingleIntersections( first, Part( 337, first->TotalLength() ), 1 );
}

static void NativePatternC1333( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	// The abs makes a shift to the left count as much as one to the right. In a rectangle 200 wide
	// the limits for the distance between the two centres are about 30 and 100.
	q.ForGenerator().AtMost( abs( RighterBy( GetMiddlePoint( cup->Rect(), 512, 512 ), SafeRectCenter( q.Rect() ) ) ),
		153, 512, q.Width() );
	q.ForGenerator().AtLeast( cup->Height(), 204, 768, q.Height() );
	// A cup that ends at its own bottom skips the test of its start part. That part runs up to the
	// bottom, so it would hold the last point by construction and the test would fail.
	q.Direction( TangentAngle( cup ), -75, -60, 70, 100, 307 )
		&& q.InRange( cup->Curvature(), 102, 153, 3072, 3072, TangentExtent( cup ), 0, 1024 )
		&& ( DistanceBetweenPoints( cup->Bottom(), cup->Last() ) <= 0
			|| q.Test( !cup->GetStartPart( cup->Bottom() )->HasPoint( cup->Last() ) ) )
		&& q.Test( !cup->SelfCrossAtStart() )
		&& q.Test( !cup->SelfCrossAtEnd() )
		&& RateCupGaps( q );
}

// Tests how the second cup lies to the first. Cups that do not touch, or whose common part is
// undefined, skip the count of common pieces. The start of the first cup must not lie on the
// second at all, while its end is ruled out only for the part after the bottom, so the cups may
// still share a stretch before it.
static void NativePatternC1334( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc(), first = q.Arc( 1 );
	( !hasCommonPoints( first, cup ) || !commonPart( first, cup )->IsDefined()
			|| q.Test( commonPart( first, cup )->NumberOfParts() == 1 ) )
		&& q.Test( !cup->HasPoint( first->First() ) )
		&& RateRiseIsFree( q, first )
		&& q.Test( !cup->GetEndPart( cup->Bottom() )->HasPoint( first->Last() ) )
		&& RateSecondCupPlace( q )
		&& q.AtMost( abs( LowerBy( first->Bottom(), cup->Bottom() ) ), 307, 409, first->Height() )
		&& RateSecondCupShape( q );
}

// ---- The third arc ----

static void NativePatternC1335( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto second = s.Arc( 2 );
	generator->LocalizeStartByChainEnd( newRect2( second->Last(), Part( 409, s.Width() ), s.Height() ), CFit( 819 ) );
	// The middle is sought around a point three quarters across the second cup and halfway down,
	// because this arc stands for the right side of that cup. Being optional, it may be absent,
	// and then C1338 does its tests.
	generator->LocalizeMiddle( newRect2( GetMiddlePoint( second->Rect(), 768, 512 ), Part( 307, s.Width() ),
		s.Height() ) );
	SetCup( s, 76, Part( 358, s.Width() ) );
	s.MakeOptional( generator );
}

static void NativePatternC1336( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	q.Test( !arc->SelfCrossAtEnd() )
		&& q.Direction( TangentAngle( arc ), -70, -20, 90, 110, 0, 716 )
		&& RateLastCupDepth( q )
		&& RateCupGaps( q );
}

static void NativePatternC1337( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc(), second = q.Arc( 2 );
	RateRiseIsFree( q, second )
		&& q.Test( hasCommonPoints( second, arc ) || arc->IsBareEnd( 0 ) )
		&& RateThirdArcPlace( q, true );
}

// Without the third arc the second cup has to rise on the right by itself.
static void NativePatternC1338( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto first = q.Arc( 1 ), second = q.Arc( 2 );
	CCalligraphArc* const rise = second->GetEndPart( second->Bottom() );
	// The current element is the third arc. When it is present nothing below applies, as C1337
	// rates it instead. Only its presence is asked for, so nothing is read from an absent arc.
	if( q.Arc().IsPresent() ) {
		return;
	}
	const TDistance height = first->Height();
	// The rim runs from right to left, which makes the signed distance negative for points below
	// it. Swapping its ends would turn the test round. Points above the rim still pass up to about
	// 30 for a rim of 100.
	const CImageSegment rim = { second->Last(), first->First() };
	const auto isUnderRim = [&]( CImagePoint point ) {
		return DistanceFromPointToSegment( point, rim ) <= Part( 307, preciseDistance( rim ) );
	};
	CAny any;
	// The alternatives inside Take are tried from left to right, so the constant 409 comes into
	// play only when the width of the second cup fails its range.
	q.Test( LowerBy( rise->Top(), first->First() ) < Part( 512, height ) )
		&& q.Take( any, any.InRange( LowerBy( first->GetEndPart( first->Bottom() )->Top(), first->First() ),
				-512, -512, 768, 768, height, 1024, 1024 )
			|| any.InRange( LowerBy( second->First(), first->Top() ), -512, -512, 563, 768, height, 1024 ) )
		&& q.Take( any, any.InRange( second->Width(), 337, 512, 2816, 2816, first->Width(), 0, 1024 )
			|| any.Constant( 409 ) )
		&& q.Test( isUnderRim( second->First() ) )
		&& q.Test( DistanceBetweenPoints( first->Bottom(), second->Bottom() ) > 0 )
		&& q.Test( isUnderRim( first->Top() ) )
		&& q.Test( first->DestPointIndex() != second->SourcePointIndex(), 532 )
		&& RateOverhang( q, second->Last(), second->Top() );
}

// ---- The lead-in stroke ----

static void NativePatternC1339( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The stroke has to end where the first cup begins, so that cup must already be found. Zero as
	// the largest jump keeps the stroke from bridging gaps.
	generator->LocalizeEndByHypothesisStart( s.Arc( 1 ) );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 307, 1024 ), CFit() );
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( 0 );
	generator->SetClockwise();
	generator->SetWrongArcsAbility();
	s.MakeOptional( generator );
}

static void NativePatternC1341( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leadIn = q.Linear();
	const auto cup = q.Arc( 1 );
	// Both sizes are diagonals, so a flat stroke and a steep one are measured alike. For a cup of
	// 100 the stroke must stay under about 65, and its start must lie about 5 off the cup on the
	// positive side. The end, in contrast, must be a point of the cup, above the centre of its
	// rectangle.
	const TDistance size = leadIn->Rect().DiagonalLength(), cupSize = cup->Rect().DiagonalLength();
	q.Test( cup->HasPoint( leadIn->Last() ) )
		&& q.AtMost( cup->DistanceTo( leadIn->First() ), 870, 1024, size, 307 )
		&& q.Test( leadIn->IsBareStart( 0 ) )
		&& q.Test( size < Part( 665, cupSize ) )
		&& q.Test( cup->SignedDistanceToPoint( leadIn->First() ) > Part( 51, cupSize ) )
		&& q.Test( LowerBy( SafeRectCenter( cup->Rect() ), leadIn->Last() ) > 0 );
}

// Patterns 1338 and 1341 are also used under the numbers 1368 and 1374 for the cups with a tail.
// They read only the current element and the cups 1 and 2, so they must not come to depend on
// other element numbers.
extern const CNativePatterns Patterns = {
	{ 1329, SameAs( 1286 ) }, { 1330, NativePatternC1330 }, { 1331, NativePatternC1331 },
	{ 1332, NativePatternC1332 }, { 1333, NativePatternC1333 }, { 1334, NativePatternC1334 },
	{ 1335, NativePatternC1335 }, { 1336, NativePatternC1336 }, { 1337, NativePatternC1337 },
	{ 1338, NativePatternC1338 }, { 1339, NativePatternC1339 }, { 1340, SameAs( 1203 ) },
	{ 1341, NativePatternC1341 } };

} // namespace Native::C1329_TwoCups
