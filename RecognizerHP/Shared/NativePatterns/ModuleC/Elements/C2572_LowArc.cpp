// A counter-clockwise arc through the bottom of the character.
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeTable.h>

// Sets up the search for the arc: its middle must lie in the box from 788/1024 of the way along
// the left side to the lower right corner, and the larger of two shares, of width and height,
// limits its jumps.
static void NativePatternC2572( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 5 );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( newRect( GetMiddlePoint( s.Rect().LeftSide(), 788 ), SafeRectRightBottom( s.Rect() ) ) );
	generator->SetStrictness( Part( 153, s.Rect().DiagonalLength() ) );
	generator->SetMaxJump( max( Part( 460, s.Width() ), Part( 358, s.Height() ) ) );
	generator->SetCounterClockwise();
}

NATIVE_PATTERNS( C2572_LowArc,
	{ 2572, NativePatternC2572 } )
