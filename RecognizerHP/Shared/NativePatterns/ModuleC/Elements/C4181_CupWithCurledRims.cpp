// A cup (1) whose rims may curl outwards, on the right (2) and on the left (3). Variables: 0 and 1 its left and right
// side, 2 the thickness of a line.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/RimmedCups.h>

namespace Native::C4181_CupWithCurledRims {

// Sets up and rates a cup together with a curl at each of its rims. Set-up functions give the
// generator its search regions and limits; rating functions grade what was found, either alone or
// in compound with other elements, partly through helpers made for rimmed cups in general. The
// curls are judged against the cup as element 1 and the line thickness in variable 2, so both have
// to be known before a curl is rated.
static void NativePatternC4181( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( newRect2( GetMiddlePoint( s.Rect().BottomSide(), 512 ), Part( 512, s.Width() ),
		Part( 512, s.Height() ) ) );
	generator->LocalizeStartByChainEnd( AroundLeftTop( s, 512, 512 ) );
	SetRimmedCup( s );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
}

static void NativePatternC4182( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateRimmedCup( q, 256 );
}

static void NativePatternC4183( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateSidesOfRimmedCup( q, 512 );
}

// The right curl.
static void NativePatternC4184( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByHypothesisEnd( s.Arc( 1 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 512, 0, 1024, 1024 ), CFit() );
	generator->SetClockwise();
	generator->SetStrictness( Part( 122, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	s.MakeOptional( generator );
}

static void NativePatternC4185( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Arc(), cup = q.Arc( 1 );
	// The curl may start in the cup's very last point or touch the cup with its end. What the cup
	// still runs past the curl's start must stay below 204/1024 of its height, about 20 for a cup
	// 100 high.
	RateOneWayBend( q )
		&& q.Test( cup->DestPointIndex() == curl->SourcePointIndex() || curl->IsTouchedByEndFromRight( cup ) )
		&& RateTipOfRimCurl( q, curl->Last() )
		&& q.Test( cup->GetEndPart( curl->First() )->TotalLength() < Part( 204, cup->Height() ) )
		&& q.Test( curl->IsBareEnd( q.Vars().Distance( 2 ) ) )
		&& RateSizeOfRimCurl( q, 409, 614, 307 );
}

// The left curl.
static void NativePatternC4187( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The chain stops at the first failure, so the size is rated for a curl that has passed the
	// other checks.
	RateLeftRimCurl( q ) && RateSizeOfRimCurl( q, -102, 614, 512 );
}

extern const CNativePatterns Patterns = {
	{ 4181, NativePatternC4181 }, { 4182, NativePatternC4182 }, { 4183, NativePatternC4183 },
	{ 4184, NativePatternC4184 }, { 4185, NativePatternC4185 }, { 4186, SameAs( 2646 ) },
	{ 4187, NativePatternC4187 } };

} // namespace Native::C4181_CupWithCurledRims
