// Two written cups in a row with a tail. The first cup is sub-element 1.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CombStrokes.h>

// ---- The first cup ----

static void NativePatternC1360( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 5 );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 512, 460 ), -80 );
	SetCup( s, 122, Part( 358, s.Width() ) );
	generator->BranchingStopAtEnd();
	generator->SetReverseSearchDirection();
}

static void NativePatternC1361( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto cup = q.Arc();
	PreferLeftArc( q );
	q.ForGenerator().AtLeast( LowerBy( q.Rect().bottom, cup->Last() ), 0, 1024, q.Width(), 512 );
	q.Test( !cup->SelfCrossAtStart() )
		&& q.Direction( TangentAngle( cup ), -60, -45, 80, 100 )
		&& q.InRange( cup->Curvature(), 153, 358, 3072, 3072, TangentExtent( cup ), 0, 1024 )
		&& RateCupGaps( q )
		&& q.AtMost( cup->MaxStrictness(), 0, 153, cup->Height(), 337 )
		&& q.Test( cup->Height() >= Part( 409, q.Height() ) )
		&& q.InRange( cup->Width(), 102, 307, 2048, 3072, cup->Height() )
		&& q.Test( cup->Width() < 3 * cup->Height() )
		&& q.Test( cup->GetEndPart( cup->Bottom() )->DistanceTo( cup->First() ) > Part( 153, cup->Width() ) )
		&& q.AtLeast( LowerBy( cup->Bottom(), cup->First() ), 409, 460, cup->Height(), 716 )
		&& RateFirstCupMouth( q, 204 );
}

NATIVE_PATTERNS( C1359_TwoCupsWithTail,
	{ 1359, SameAs( 1286 ) }, { 1360, NativePatternC1360 }, { 1361, NativePatternC1361 } )
