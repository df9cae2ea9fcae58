// A clockwise arch (1) from the upper left that goes on into a counter-clockwise cup (2) at the bottom.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C1510_ArchIntoCup {

// Arch and cup share these tolerances, so a change here moves both searches. In a character 40
// high, a jump of up to about 18 is allowed.
static void SetHalfOfWave( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetStrictness( Part( 102, s.Rect().DiagonalLength() ) );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->IgnoreCircle();
	generator->SetMaxJump( Part( 460, s.Height() ) );
}

// ---- The arch ----

static void NativePatternC1510( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetBound( 200 );
	generator->LocalizeStartByChainEnd( Region( s, 0, 0, 512, 716 ) );
	generator->LocalizeMiddleByDirection( Region( s, 102, 0, 1024, 614 ), 45 );
	generator->SetClockwise();
	// The arch gives up at a bad curvature or a branching at its end, and the cup is then sought
	// from that end.
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtEnd();
	SetHalfOfWave( s );
}

// A start without a curl is free; a curl keeps off the bottom, and after a loop the arch goes straight down.
static bool RateArchStart( CQualityFrame& q )
{
	const auto arch = q.Arc();
	const CImagePoint start = arch->First();
	if( arch->HasStartCurl() ) {
		CCalligraphArc* const curl = arch->StartCurl();
		if( !( q.AtLeast( LowerBy( q.Rect().bottom, curl->Bottom() ), 102, 307, q.Height(), 512 )
			&& q.AtMost( curl->WhiteSegmentsLength(), 51, 102, curl->TotalLength(), 716 ) ) )
		{
			return false;
		}
	} else if( !q.Test( arch->IsBareStart( 2 * q.LineThickness() ) ) ) {
		return false;
	}
	if( !arch->SelfCrossAtStart() ) {
		return true;
	}
	// When the arch crosses itself at the start, its first point is passed twice. The part from
	// that point on is therefore what follows the closed loop, and it should head down at 100 to
	// 110 degrees.
	if( !( q.AtMost( LowerBy( start, arch->Top() ), 102, 665, arch->Height(), 307 )
		&& q.Direction( TangentAngle( arch->GetEndPart( start ) ), 90, 100, 110, 140, 512, 921 ) ) )
	{
		return false;
	}
	// Takes the loop's rightmost point and follows the arch from there. The part must still pass
	// the crossing, and may bend the wrong way only a little.
	CCalligraphArc* const fall = arch->GetEndPart( arch->GetStartPart( start )->Right() );
	return q.Test( fall->HasPoint( start ) )
		&& ( !fall->IsDefined() || q.AtMost( fall->AntiCurvature(), 102, 307, fall->TotalLength(), 307 ) );
}

// What comes after the rightmost point runs fairly straight to the lower left.
static bool RateArchEnd( CQualityFrame& q )
{
	const auto arch = q.Arc();
	const TDistance back = RighterBy( arch->Right(), arch->Last() );
	// An arch that ends at its rightmost point has no part running back, and a zero `back` would
	// be no use as a scale below. Only its overall direction is rated.
	if( back == 0 ) {
		return q.Direction( TangentAngle( arch ), -20, 0, 30, 70, 512, 512 );
	}
	CCalligraphArc* const tip = arch->GetPartFromEndByLinearity( Part( 102, back ), Part( 512, back ) );
	if( tip->IsDefined() && tip->TotalLength() > Part( 102, q.Width() )
		&& !q.Direction( TangentAngle( tip ), 70, 100, 160, 180 ) )
	{
		return false;
	}
	// The tilt of 5 degrees picks the lower of two points that are equally far right, so a
	// vertical stretch is left out of the fall. A fall of no more than a tenth of the arch is too
	// short to judge and passes.
	CCalligraphArc* const fall = arch->GetPartBetween( arch->Extremum( 5 ), arch->Last() );
	return !( fall->IsDefined() && fall->TotalLength() > Part( 102, arch->TotalLength() ) )
		|| ( q.Direction( TangentAngle( fall ), 80, 90, 145, 165, 307, 512 )
			&& q.AtMost( fall->Curvature(), 102, 409, fall->TotalLength(), 307 )
			&& q.AtMost( fall->AntiCurvature(), 102, 307, fall->TotalLength(), 307 )
			&& q.AtMost( fall->MaxStrictness(), 81, 307, fall->TotalLength(), 307 ) );
}

static void NativePatternC1511( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arch = q.Arc();
	const CImageRect rect = q.Rect();
	const CImagePoint start = arch->First(), end = arch->Last(), top = arch->Top(), bottom = arch->Bottom();
	const TDistance height = q.Height(), line = q.LineThickness(), length = arch->TotalLength();
	// A level arch must bulge more to get full marks: over an extent of 100 it needs a curvature
	// of about 30, a slanting one only about 10.
	const auto isLevel = [&] {
		return IsAngleLess( AngleClockWise( SafeSegmentAngle( rect.TopSide() ), TangentAngle( arch ) ), 30 );
	};
	q.ForGenerator().AtLeast( RighterBy( end, start ), 51, 204, q.Width(), 512 );
	// The conditions before || spare an arch a test that does not apply to it: the right-hand
	// reach is asked only if the start has no curl, the drop below the end only if the end is not
	// bare. An arch that ends lower than it starts must have its lowest point at that end.
	q.Test( !arch->HasEndCurl() )
		&& q.InRange( arch->Rect().DiagonalLength(), 307, 409, 921, 1024, rect.DiagonalLength(), 921, 972 )
		&& q.AtMost( LowerBy( top, rect.top ), 1024, 3584, line, 1024 )
		&& ( !( LowerBy( bottom, start ) > Part( 102, height ) && LowerBy( bottom, end ) > 2 * line )
			|| q.AtLeast( LowerBy( rect.bottom, bottom ), 102, 307, height, 204 ) )
		&& RateArchStart( q )
		&& q.InRange( LowerBy( rect.bottom, start ), 102, 307, 972, 1034, height, 512, 921 )
		&& q.AtMost( arch->WhiteSegmentsLength(), 51, 409, length, 204 )
		&& q.AtMost( arch->TotalStrictness(), 51, 204, length, 204 )
		&& ( start.y > rect.top || q.AtLeast( RighterBy( arch->Right(), start ), 102, 512, arch->Width() ) )
		&& ( arch->IsBareEnd( 0 ) || q.AtMost( LowerBy( bottom, end ), 5, 204, arch->Height(), 1024 ) )
		&& ( start.y > top.y || q.AtMost( LowerBy( start, rect.top ), 51, 102, height ) )
		&& q.InRange( arch->Width(), 102, 204, 1024, 1536, length )
		&& RateArchEnd( q )
		&& q.AtMost( arch->AntiCurvature(), 10, 204, preciseDistance( arch->Tangent() ), 307 )
		&& q.InRange( arch->Curvature(), 0, isLevel() ? 307 : 102, 1536, 2969, TangentExtent( arch ), 307, 512 )
		&& ( arch->HasStartCurl() || q.AtLeast( RighterBy( arch->Right(), start ), 0, 409, arch->Width(), 307 ) )
		&& ( end.y <= start.y || q.Test( bottom.y == end.y ) );
}

// ---- The cup ----

static void NativePatternC1512( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The arch has to be found first, as the cup is looked for from its end. SetHalfOfWave adds
	// the tolerances used for the arch.
	generator->LocalizeStartByHypothesisEnd( s.Arc( 1 ) );
	generator->LocalizeEndByBareChainEnd( Region( s, 204, 204, 1024, 1024 ) );
	generator->SetWrongArcsAbility();
	generator->SetCounterClockwise();
	SetHalfOfWave( s );
}

// A cup that starts near its bottom only rises, and is flatter.
static void NativePatternC1513( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	const CImageRect rect = q.Rect();
	const CImagePoint bottom = cup->Bottom();
	const TDistance length = cup->TotalLength();
	const auto span = [&] { return preciseDistance( cup->Tangent() ); };
	q.InRange( cup->Rect().DiagonalLength(), 153, 307, 716, 870, rect.DiagonalLength(), 972, 972 )
		&& q.AtMost( LowerBy( rect.bottom, bottom ), 2560, 3072, min( q.LineThickness(), Part( 102, q.Height() ) ),
			1024 )
		&& q.AtMost( cup->WhiteSegmentsLength(), 51, 409, length, 512 )
		&& q.Test( !cup->SelfCrossAtStart() )
		&& q.Test( !cup->SelfCrossAtEnd() )
		&& ( LowerBy( bottom, cup->First() ) < Part( 204, LowerBy( bottom, rect.top ) )
			? q.Direction( TangentAngle( cup ), -70, -60, -20, 45, 307, 307 )
				&& q.InRange( cup->Curvature(), 0, 102, 614, 1024, span(), 921, 512 )
				&& q.AtMost( cup->TotalStrictness(), 51, 153, length, 512 )
			: q.Direction( TangentAngle( cup ), -80, -40, 40, 80, 307, 307 )
				&& q.InRange( cup->Curvature(), 0, 204, 1024, 2048, span(), 512, 512 )
				&& q.AtMost( cup->TotalStrictness(), 51, 204, length, 204 ) )
		&& q.AtMost( cup->AntiCurvature(), 51, 153, span(), 512 );
}

static void NativePatternC1514( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc(), arch = q.Arc( 1 );
	// The gap is later measured against arch plus gap, which keeps the scale above zero whenever
	// there is a gap. With an arch of 60, a gap of 40 is at the limit, since 409/1024 of 100 is
	// about 40.
	const TDistance gap = DistanceBetweenPoints( arch->Last(), cup->First() ), line = q.LineThickness();
	const TDistance clearance = arch->DistanceTo( cup->Last() );
	// An arch that crosses itself carries the extra length of its loop, so more is asked of it
	// relative to the cup: full marks from 1.3 cup lengths instead of 0.8. A gap of two line
	// thicknesses or more is accepted only between two free ends.
	q.Test( !arch->HasPoint( cup->Last() ) )
		&& q.Test( !cup->HasPoint( arch->First() ) )
		&& ( RighterBy( arch->Right(), arch->Last() ) <= 0 || q.Test( cup->CountCommonVerticesWith( arch ) < 2 ) )
		&& q.AtMost( gap, 0, 409, arch->TotalLength() + gap, 307 )
		&& q.AtMost( arch->DistanceTo( cup->First() ), 512, 1024, clearance, 1024 )
		&& ( arch->SelfCrossAtStart()
			? q.InRange( arch->TotalLength(), 512, 1331, 3072, 7168, cup->TotalLength(), 512, 512 )
			: q.InRange( arch->TotalLength(), 307, 819, 3072, 7168, cup->TotalLength(), 512, 512 ) )
		&& q.AtLeast( LowerBy( cup->Top(), arch->Top() ), -102, 102, q.Height(), 51 )
		&& q.Test( gap < 2 * line || ( arch->IsBareEnd( 2 * line ) && cup->IsBareStart( line ) ) )
		&& q.AtLeast( clearance, 204, 819, cup->TotalLength(), 921 );
}

// The handlers share one signature, so a number paired with the wrong function would still
// compile. Keep each number equal to the one in the function's name.
extern const CNativePatterns Patterns = {
	{ 1510, NativePatternC1510 }, { 1511, NativePatternC1511 }, { 1512, NativePatternC1512 },
	{ 1513, NativePatternC1513 }, { 1514, NativePatternC1514 } };

} // namespace Native::C1510_ArchIntoCup
