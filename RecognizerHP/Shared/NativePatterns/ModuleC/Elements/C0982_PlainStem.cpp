// One straight stem from the top of the character to its bottom, and nothing else.
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0982_PlainStem {

static void NativePatternC982( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Only the middle and the lower end are searched for; whether the stem also reaches the top is
	// left to 983. The angle 100 points down and slightly to the left.
	generator->LocalizeMiddle( Band( s, 337, 675 ), CFit( 614 ) );
	generator->LocalizeEndByExtremum( Band( s, 819, 1024 ), 100, CFit().Place( 100 ).Course( 100 ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
}

// It is about equally thick in both halves, and should fill a good part of the frame's width.
static void NativePatternC983( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance length = stem->Length(), margin = Part( 204, q.Height() );
	const TDistance fromBottom = NonSignedDistanceFromPointToSegment( stem->Last(), q.Rect().BottomSide() );
	const TDistance fromTop = NonSignedDistanceFromPointToSegment( stem->First(), q.Rect().TopSide() );
	q.ForGenerator().AtMost( fromBottom, 0, 204, q.Height() );
	q.ForGenerator().AtMost( fromTop, 0, 204, q.Height() );
	// Each side may bend a little, but not both fully: for a stem 100 long, 25 is the outer limit
	// for one side and 30 for the two together. The thickness below is measured only for a stem
	// that has passed all this.
	if( !( q.Test( fromBottom < margin )
		&& q.Test( fromTop < margin )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.AtMost( stem->LeftLinearity(), 122, 256, length )
		&& q.AtMost( stem->RightLinearity(), 122, 256, length )
		&& q.AtMost( stem->LeftLinearity() + stem->RightLinearity(), 204, 307, length )
		&& q.Direction( stem->Angle(), 45, 60, 120, 150 ) ) )
	{
		return;
	}
	const TDistance upper = q.Tools()->ThicknessInRect( q.Frame().TopHalf() );
	const TDistance lower = q.Tools()->ThicknessInRect( q.Frame().BottomHalf() );
	// The ratio has no unit, and 1024 stands for equal halves. Thicknesses of 9 and 6 give 1.5,
	// just on the inner limit; 12 and 6 give 2, the outer one.
	q.InRange( upper / lower, 512, 768, 1536, 2048 )
		&& q.Test( max( upper, lower ) >= Part( 256, q.FrameWidth() ), 512 );
}

// Except in style 1, hardly any black is left over.
static void NativePatternC984( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	if( q.Style( 1 ) ) {
		return;
	}
	CAny any;
	// If the first alternative fails, the constant 10 is tried instead. At a height of 200 the
	// limits for the black left over are about 4 and 10.
	q.Take( any,
		any.AtMost( q.Tools()->RemainingBlackTotalLength( q.Hypothesis( 4 ), 0, 0, 0 ), 20, 51, q.Height(), 307 )
			|| any.Constant( 10 ) );
}

extern const CNativePatterns Patterns = {
	{ 982, NativePatternC982 }, { 983, NativePatternC983 }, { 984, NativePatternC984 }, { 985, SameAs( 232 ) } };

} // namespace Native::C0982_PlainStem
