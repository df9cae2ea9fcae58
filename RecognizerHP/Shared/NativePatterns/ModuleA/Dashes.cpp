// A level stroke across the whole field.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::Dashes {

static void NativePatternA61( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Bounds are in 1024ths of the field: the start lies in the left 307 and the end from 716 on.
	// A field 200 wide thus leaves about 80 between the two zones.
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 307, 1024 ), -177, CFit() );
	generator->LocalizeEndByExtremum( s.RelativeRect( 716, 0, 1024, 1024 ), 0, CFit( 512 ) );
	generator->SetLinearity( Part( 512, s.Width() ) );
	// The lesser bound counts, so a field with little skeleton allows smaller jumps: 50 of
	// skeleton in a width of 100 allows about 15, not 30.
	generator->SetMaxJump( min( Part( 307, s.Tools()->GetVectorImage().LengthInRect( s.Rect() ) ),
		Part( 307, s.Width() ) ) );
	generator->SetMinWidth( Part( 512, s.Height() ) );
	generator->SetDirection( 0 );
}

static void NativePatternA62( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// A test runs only when those before it succeeded. The gaps have to stay below 716 / 1024 of
	// the black, so 100 of black allows just under 70 of white.
	q.Direction( stroke->Angle(), -60, -35, 35, 60, 512, 512 )
		&& q.AtLeast( stroke->Width(), 512, 921, q.Height(), 512 )
		&& q.Test( stroke->WhiteSegmentsLength() < Part( 716, stroke->BlackSegmentsLength() ) )
		&& q.AtMost( LinearitySum( stroke ), 256, 512, 307 );
}

// The stroke is nearly all that there is.
static void NativePatternA63( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	q.AtLeast( q.Tools()->GetVectorImage().LengthInRect( q.Rect() ), 256, 409, q.Width(), 307 )
		&& q.AtMost( blackRemainderInRect( q.Hypothesis( 4 ), q.Frame() ), 307, 409, q.Segment()->Length(), 307 );
}

extern const CNativePatterns Patterns = { { 61, NativePatternA61 }, { 62, NativePatternA62 }, { 63, NativePatternA63 } };

} // namespace Native::Dashes
