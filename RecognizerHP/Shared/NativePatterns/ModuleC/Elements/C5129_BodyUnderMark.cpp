// The body of a character that may have a mark above it.
// Variable 0 says whether the character has style 1; variable 1 is the rectangle of the body.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C5129_BodyUnderMark {

// A large contour that begins well below the top of the frame is the body. Else it is all but the uppermost tenth.
static CImageRect FindBody( const CSetupFrame& s )
{
	CImageTools* const tools = s.Tools();
	const CImageRect frame = s.Frame();
	CConnectedContour* body = tools->GetBiggestContour( RelativeRect( frame, 0, 256, 1024, 1024 ) );
	if( !body->IsDefined() ) {
		body = tools->GetContour( tools->ExtremumInRect( frame, 90 ) );
	}
	if( !body->IsDefined() || body->Height() <= Part( 256, s.FrameHeight() )
		|| LowerBy( body->Extremum( -90 ), frame.top ) <= s.LineThickness() + Px( 1 ) )
	{
		return s.RelativeRect( 0, 102, 1024, 1024 );
	}

	const CImagePoint top = s.At( tools->VectorExtremumInRect( body->Rect(), -90 ) );
	const CImageRect below = RectUnion( s.Rect().BottomSide().Rect(), Rect( top ) );
	const auto outermost = [&]( TDirection side ) { return s.At( tools->VectorExtremumInRect( below, side ) ); };
	return newRect( newPoint( outermost( 180 ).x, outermost( -90 ).y ),
		newPoint( outermost( 0 ).x, outermost( 90 ).y ) );
}

static void NativePatternC5129( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	s.Vars().Set( 1, FindBody( s ) );
	s.Vars().Set( 0, s.Style( 1 ) );
}

extern const CNativePatterns Patterns = { { 5129, NativePatternC5129 } };

} // namespace Native::C5129_BodyUnderMark
