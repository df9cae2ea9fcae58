// A dot that is the whole character and floats above the base line.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1480_RaisedDot {

// Rates the dot's height against its own width, then the frame against the small letters. lift is
// the gap down to the base line: a base line at y 100 and a frame bottom at y 70 give 30. A
// negative lift is turned down.
static void NativePatternC1481( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const CImageRect dot = q.Point()->RasterRect();
	auto& metrics = q.Tools()->GetImagesHolder().GetMetrImage();
	const TDistance lift = LowerBy( metrics.AbsoluteBaseLine(), q.Frame().bottom );
	q.InRange( SafeRectHeight( dot ), 337, 665, 1740, 3072, SafeRectWidth( dot ), 307, 307 )
		&& q.AtMost( q.FrameHeight(), 102, 307, metrics.SmallLetterHeight(), 102 )
		&& q.Test( lift >= 0 )
		&& q.AtLeast( lift, 358, 768, metrics.SmallLetterHeight(), 102 );
}

extern const CNativePatterns Patterns = {
	{ 1480, SameAs( 113 ) }, { 1481, NativePatternC1481 } };

} // namespace Native::C1480_RaisedDot
