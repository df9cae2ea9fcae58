// Element functions that later entries use again, and whose own patterns have no file yet.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

// A beak that points down or to the left.
static void NativePatternC4990( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto beak = q.Segment();
	q.Direction( beak->Angle(), 70, 80, 170, 190 ) && q.Test( beak->IsBareEnd( Part( 102, q.Height() ) ), 512 );
}

NATIVE_PATTERNS( SharedModels, { 4990, NativePatternC4990 } )
