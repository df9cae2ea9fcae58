// A cup (1) whose rims may curl outwards, on the right (2) and on the left (3). Variables: 0 and 1 its left and right
// side, 2 the thickness of a line.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

static void NativePatternC4181( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 5 );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( newRect2( GetMiddlePoint( s.Rect().BottomSide(), 512 ), Part( 512, s.Width() ),
		Part( 512, s.Height() ) ) );
	generator->LocalizeStartByChainEnd( AroundLeftTop( s, 512, 512 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( max( Part( 614, s.Width() ), Part( 358, s.Height() ) ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->IgnoreCircle();
}

static void NativePatternC4182( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto cup = q.Arc();
	q.Test( cup->Height() > Part( 256, q.Height() ) )
		&& q.AtMost( cup->WhiteSegmentsLength(), 0, 409, cup->TotalLength(), 204 )
		&& q.AtMost( cup->TotalStrictness(), 51, 153, RectDiagonalOf( cup ), 307 )
		&& ( abs( LowerBy( cup->Last(), cup->First() ) ) >= Part( 204, cup->Height() )
			|| q.InRange( cup->Curvature(), 256, 409, 2048, 3072, TangentExtent( cup ) ) )
		&& q.Direction( TangentAngle( cup ), -80, -80, 80, 80, 409, 409 );
}

static void NativePatternC4183( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 5 );
	const auto cup = q.Arc(), left = q.Vars().Arc( 0 ), right = q.Vars().Arc( 1 );
	q.Vars().Set( 2, q.LineThickness() );
	const TDistance leastDepth = min( Part( 204, cup->Height() ), q.LineThickness() );
	if( !q.Test( LowerBy( cup->Bottom(), cup->First() ) > leastDepth
		&& LowerBy( cup->Bottom(), cup->Last() ) > leastDepth ) ) {
		return;
	}
	const TDirection down = NormalizeAngle( TangentAngle( cup ) + 90 );
	const auto floor = cup->FindExtremum( down );
	if( !q.Test( floor != cup->SourcePointIndex() && floor != cup->DestPointIndex() ) ) {
		return;
	}
	q.Vars().SetArc( 0, cup->GetStartPart( q.At( floor ) ) );
	q.Vars().SetArc( 1, cup->GetEndPart( q.At( floor ) ) );
	const TDistance step = LowerBy( right->Top(), left->Top() ), size = max( cup->Width(), cup->Height() );
	q.Test( !left->HasPoint( cup->Last() ) && !right->HasPoint( cup->First() ) )
		&& q.AtLeast( max( left->DistanceTo( right->Extremum( -90 ) ), right->DistanceTo( left->Extremum( -90 ) ) ),
			256, 512, cup->Width() )
		&& q.AtMost( step, 409, 716, cup->Height() )
		&& q.AtMost( -step, 512, 768, cup->Height(), 307 )
		&& ( abs( step ) < Part( 204, cup->Height() )
			? q.InRange( cup->Extent( down ), 307, 512, 2560, 5120, TangentExtent( cup ) )
			: q.InRange( cup->Height(), 256, 512, 2560, 5120, cup->Width() ) )
		&& ( cup->HasStartCurl() ? q.AtMost( cup->StartCurl()->TotalLength(), 204, 512, size )
			: left->TopExtremum() == cup->SourcePointIndex()
				|| q.AtMost( cup->GetStartPart( left->Top() )->TotalLength(), 204, 665, size ) )
		&& ( cup->HasEndCurl() ? q.AtMost( cup->EndCurl()->TotalLength(), 204, 512, size )
			: right->TopExtremum() == cup->DestPointIndex()
				|| q.AtMost( cup->GetEndPart( right->Top() )->TotalLength(), 204, 665, size ) );
}

// The right curl.
static void NativePatternC4184( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 5 );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByHypothesisEnd( s.Arc( 1 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 512, 0, 1024, 1024 ), CFit() );
	generator->SetClockwise();
	generator->SetStrictness( Part( 122, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	s.MakeOptional( generator );
}

// It bends one way only.
static bool RateShapeOfCurl( CQualityFrame& q )
{
	const auto curl = q.Arc();
	return q.AtMost( curl->Curvature(), 1331, 2048, TangentExtent( curl ), 307 )
		&& q.Test( curl->AntiCurvature() < Part( 307, TangentExtent( curl ) ) )
		&& ( curl->AntiCurvature() <= 0 || q.Test( curl->Curvature() == 0 ) )
		&& ( curl->Curvature() <= 0 || q.Test( curl->AntiCurvature() == 0 ) )
		&& q.Direction( TangentAngle( curl ), -90, -90, 60, 60 );
}

static bool RateTipOfCurl( CQualityFrame& q, CImagePoint tip )
{
	const auto cup = q.Arc( 1 );
	return q.Test( !cup->HasPoint( tip ) ) && q.AtMost( cup->DistanceTo( tip ), 870, 1024, RectDiagonalOf( cup ), 307 );
}

// It is shorter than the cup, and stays above its bottom by a part of the left side's height.
static bool RateSizeOfCurl( CQualityFrame& q, int leastElevation, int quality )
{
	const auto curl = q.Arc(), cup = q.Arc( 1 );
	return q.AtMost( curl->TotalLength(), 512, 1024, cup->TotalLength(), 409 )
		&& q.AtLeast( LowerBy( cup->Bottom(), curl->Bottom() ), leastElevation, 614, q.Vars().Arc( 0 )->Height(),
			quality );
}

static void NativePatternC4185( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 5 );
	const auto curl = q.Arc(), cup = q.Arc( 1 );
	RateShapeOfCurl( q )
		&& q.Test( cup->DestPointIndex() == curl->SourcePointIndex() || curl->IsTouchedByEndFromRight( cup ) )
		&& RateTipOfCurl( q, curl->Last() )
		&& q.Test( cup->GetEndPart( curl->First() )->TotalLength() < Part( 204, cup->Height() ) )
		&& q.Test( curl->IsBareEnd( q.Vars().Distance( 2 ) ) )
		&& RateSizeOfCurl( q, 409, 307 );
}

// The left curl.
static void NativePatternC4187( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 5 );
	const auto curl = q.Arc(), cup = q.Arc( 1 );
	RateShapeOfCurl( q )
		&& q.Test( cup->SourcePointIndex() == curl->DestPointIndex() || curl->IsTouchedByEndFromRight( cup ) )
		&& RateTipOfCurl( q, curl->First() )
		&& q.Test( cup->GetStartPart( curl->Last() )->TotalLength() < Part( 204, cup->Height() ) )
		&& q.Test( curl->IsBareStart( q.Vars().Distance( 2 ) ) )
		&& RateSizeOfCurl( q, -102, 512 );
}

NATIVE_PATTERNS( C4181_CupWithCurledRims,
	{ 4181, NativePatternC4181 }, { 4182, NativePatternC4182 }, { 4183, NativePatternC4183 },
	{ 4184, NativePatternC4184 }, { 4185, NativePatternC4185 }, { 4186, SameAs( 2646 ) },
	{ 4187, NativePatternC4187 } )
