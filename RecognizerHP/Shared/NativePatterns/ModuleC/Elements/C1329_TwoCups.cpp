// Two written cups in a row (1, 2), perhaps with a third arc (3) as the right side of the second, and with a lead-in
// stroke (4).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CombStrokes.h>

// ---- The first cup ----

static void NativePatternC1330( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 5 );
	CArcGenerator* const generator = s.ArcGenerator();
	const CImagePoint top = s.At( s.Tools()->VectorExtremumInRect( s.Rect().LeftHalf(), -125 ) );
	const CImagePoint bottom = s.At( s.Tools()->VectorExtremumInRect( s.Rect().LeftHalf(), 125 ) );
	CCalligraphLinearObject* const way = s.Tools()->GetShortestWay( top, bottom );
	if( SpansLeftSide( s, way, top, bottom ) ) {
		generator->LocalizeMiddle( way->Rect(), CFit() );
	} else {
		generator->LocalizeMiddle( s.RelativeRect( 0, 358, 512, 1024 ) );
	}
	SetCup( s, 102, s.Tools()->NumberOfContours( Px( 1 ) ) == 1 ? TDistance( 0 ) : Part( 358, s.Width() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->SetMinHeight( Part( 512, s.Height() ) );
}

static void NativePatternC1331( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto cup = q.Arc();
	PreferLeftArc( q );
	q.ForGenerator().AtLeast( cup->Height(), 512, 768, q.Height() );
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
	const CSetupFrame s( state, 5 );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto first = s.Arc( 1 );
	generator->LocalizeStartByChainEnd( newRect2( first->Last(), Part( 307, s.Width() ), s.Height() ), CFit( 819 ) );
	SetCup( s, 102, Part( 358, s.Width() ) );
	generator->AcceptSingleIntersections( first, Part( 337, first->TotalLength() ), 1 );
}

static void NativePatternC1333( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto cup = q.Arc();
	q.ForGenerator().AtMost( abs( RighterBy( GetMiddlePoint( cup->Rect(), 512, 512 ), SafeRectCenter( q.Rect() ) ) ),
		153, 512, q.Width() );
	q.ForGenerator().AtLeast( cup->Height(), 204, 768, q.Height() );
	q.Direction( TangentAngle( cup ), -75, -60, 70, 100, 307 )
		&& q.InRange( cup->Curvature(), 102, 153, 3072, 3072, TangentExtent( cup ), 0, 1024 )
		&& ( DistanceBetweenPoints( cup->Bottom(), cup->Last() ) <= 0
			|| q.Test( !cup->GetStartPart( cup->Bottom() )->HasPoint( cup->Last() ) ) )
		&& q.Test( !cup->SelfCrossAtStart() )
		&& q.Test( !cup->SelfCrossAtEnd() )
		&& RateCupGaps( q );
}

// Past its bottom the element is clear of the cup before it.
static bool RateRiseIsFree( CQualityFrame& q, const CArcRef& previous )
{
	const auto arc = q.Arc();
	return DistanceBetweenPoints( arc->Bottom(), arc->First() ) <= 0
		|| q.Test( !hasCommonPoints( arc->GetEndPart( arc->Bottom() ), previous ) );
}

// It stands right of the first cup, level with it and of a like size.
static void NativePatternC1334( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 5 );
	const auto cup = q.Arc(), first = q.Arc( 1 );
	const bool touch = hasCommonPoints( first, cup );
	const CImagePoint start = cup->First(), end = cup->Last();
	const TDistance width = cup->Width(), height = first->Height();
	const TCoordY low = GetMiddlePoint( first->Rect(), 0, 768 ).y;
	if( !( ( !touch || !commonPart( first, cup )->IsDefined()
		|| q.Test( commonPart( first, cup )->NumberOfParts() == 1 ) )
		&& q.Test( !cup->HasPoint( first->First() ) )
		&& RateRiseIsFree( q, first )
		&& q.Test( !cup->GetEndPart( cup->Bottom() )->HasPoint( first->Last() ) )
		&& ( !touch || commonPart( first, cup )->HasOnlyOnePoint() || q.Test( first->HasPoint( start ) ) )
		&& q.InRange( width, 204, 460, 4096, 4096, first->Width(), 0, 1024 )
		&& q.InRange( cup->Height(), 102, 512, 3072, 3072, height, 0, 1024 )
		&& q.Test( low > first->Tangent().dest.y || low > start.y )
		&& q.Test( RighterBy( end, first->Last() ) > Part( 51, width ) )
		&& q.Test( first->DistanceTo( end ) > Part( 102, width ) )
		&& q.AtLeast( RighterBy( start, GetMiddlePoint( first->Rect(), 512, 0 ) ), -256, 0, first->Width() )
		&& q.Test( end.y >= first->First().y - Round( height )
			&& end.y <= first->Bottom().y + Round( Part( 256, height ) ) )
		&& q.AtMost( abs( LowerBy( first->Bottom(), cup->Bottom() ) ), 307, 409, height )
		&& q.Test( DistanceBetweenPoints( start, end ) > Part( 337, width ) ) ) )
	{
		return;
	}
	const CImagePoint belly = cup->Extremum( NormalizeAngle( TangentAngle( cup ) + 90 ) );
	CAny any;
	q.Take( any, any.Test( cup->Curvature() < Part( 153, preciseDistance( cup->Tangent() ) ) )
			|| any.AtMost( abs( LowerBy( belly, cup->Bottom() ) ), 460, 512, cup->TotalLength() )
			|| any.AtMost( abs( RighterBy( cup->Right(), belly ) ), 460, 512, cup->TotalLength() ) )
		&& q.Test( start.y != first->Bottom().y, 256 )
		&& ( cup->BottomExtremum() != cup->SourcePointIndex() || q.Test( LowerBy( start, first->Last() ) > 0 ) );
}

// ---- The third arc ----

static void NativePatternC1335( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 5 );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto second = s.Arc( 2 );
	generator->LocalizeStartByChainEnd( newRect2( second->Last(), Part( 409, s.Width() ), s.Height() ), CFit( 819 ) );
	generator->LocalizeMiddle( newRect2( GetMiddlePoint( second->Rect(), 768, 512 ), Part( 307, s.Width() ),
		s.Height() ) );
	SetCup( s, 76, Part( 358, s.Width() ) );
	s.MakeOptional( generator );
}

static void NativePatternC1336( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto arc = q.Arc();
	q.Test( !arc->SelfCrossAtEnd() )
		&& q.Direction( TangentAngle( arc ), -70, -20, 90, 110, 0, 716 )
		&& RateLastCupDepth( q )
		&& RateCupGaps( q );
}

// It starts at the right side of the second cup and goes down to the bottoms of the cups.
static void NativePatternC1337( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 5 );
	const auto arc = q.Arc(), first = q.Arc( 1 ), second = q.Arc( 2 );
	const CImagePoint start = arc->First();
	if( !( RateRiseIsFree( q, second )
		&& q.Test( hasCommonPoints( second, arc ) || arc->IsBareEnd( 0 ) )
		&& ( DistanceBetweenPoints( start, second->Bottom() ) <= 0
			|| q.Test( !second->GetStartPart( second->Bottom() )->HasPoint( start ) ) )
		&& q.Test( RighterBy( start, second->First() ) > 0 )
		&& q.Test( !hasCommonPoints( first, arc ) ) ) )
	{
		return;
	}
	CCalligraphArc* const rise = second->GetEndPart( second->Bottom() );
	const CImageRect cups = RectUnion( first->Rect(), second->Rect() );
	const TDistance height = second->Height(), cupsWidth = SafeRectWidth( cups ), cupsHeight = SafeRectHeight( cups );
	const TDistance half = Part( 512, height ), highest = -half - Part( 204, cupsHeight );
	const TDistance size = min( cupsWidth, cupsHeight );
	( hasCommonPoints( arc, rise ) && rise->Height() >= Part( 307, first->Height() )
			? q.InRange( LowerBy( start, GetMiddlePoint( second->Rect(), 0, 512 ) ), highest, highest,
				Part( 409, height ), half, 1024 )
			: q.Test( LowerBy( GetMiddlePoint( cups, 0, 768 ), start ) >= 0 ) )
		&& q.Test( min( arc->DistanceTo( second->Last() ), second->DistanceTo( start ) ) < Part( 512, cupsWidth ) )
		&& q.InRange( arc->Rect().DiagonalLength(), 102, 102, 3072, 3072, first->Rect().DiagonalLength(), 1024, 1024 )
		&& ( arc->Curvature() >= Part( 153, preciseDistance( arc->Tangent() ) )
			? q.InRange( NonSignedDistanceFromPointToSegment( second->Bottom(), { first->Bottom(), arc->Bottom() } ),
				-337, 256, 614, 819, cupsHeight )
			: q.InRange( LowerBy( arc->Bottom(), second->Bottom() ), -half, -half, Part( 256, size ), Part( 512, size ),
				1024 ) );
}

// Without the third arc the second cup has to rise on the right by itself.
static void NativePatternC1338( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 5 );
	const auto first = q.Arc( 1 ), second = q.Arc( 2 );
	CCalligraphArc* const rise = second->GetEndPart( second->Bottom() );
	if( q.Arc().IsPresent() ) {
		return;
	}
	const TDistance height = first->Height();
	const CImageSegment rim = { second->Last(), first->First() };
	const auto isUnderRim = [&]( CImagePoint point ) {
		return DistanceFromPointToSegment( point, rim ) <= Part( 307, preciseDistance( rim ) );
	};
	CAny any;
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
	const CSetupFrame s( state, 5 );
	CArcGenerator* const generator = s.ArcGenerator();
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
	CQualityFrame q( state, out, 5 );
	const auto leadIn = q.Linear();
	const auto cup = q.Arc( 1 );
	const TDistance size = leadIn->Rect().DiagonalLength(), cupSize = cup->Rect().DiagonalLength();
	q.Test( cup->HasPoint( leadIn->Last() ) )
		&& q.AtMost( cup->DistanceTo( leadIn->First() ), 870, 1024, size, 307 )
		&& q.Test( leadIn->IsBareStart( 0 ) )
		&& q.Test( size < Part( 665, cupSize ) )
		&& q.Test( cup->SignedDistanceToPoint( leadIn->First() ) > Part( 51, cupSize ) )
		&& q.Test( LowerBy( SafeRectCenter( cup->Rect() ), leadIn->Last() ) > 0 );
}

NATIVE_PATTERNS( C1329_TwoCups,
	{ 1329, SameAs( 1286 ) }, { 1330, NativePatternC1330 }, { 1331, NativePatternC1331 },
	{ 1332, NativePatternC1332 }, { 1333, NativePatternC1333 }, { 1334, NativePatternC1334 },
	{ 1335, NativePatternC1335 }, { 1336, NativePatternC1336 }, { 1337, NativePatternC1337 },
	{ 1338, NativePatternC1338 }, { 1339, NativePatternC1339 }, { 1340, SameAs( 1203 ) },
	{ 1341, NativePatternC1341 } )
