// Optional straight flicks at the upper bowl (1) of a wave with a lower bowl (2) and a cedilla (3).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C3348_FlicksOfWave {

// A flick has no tolerance at all; its character has to have a rectangle all the same.
static void SetStraightFlick( const CSetupFrame& s, TDirection direction )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( 0, s.Height() ) );
	generator->SetDirection( direction );
	generator->SetCanCreateNullHypothesis( true );
}

// The flick that goes on from the bowl's end.
static void NativePatternC3348( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByHypothesisEnd( s.Arc( 1 ) );
	SetStraightFlick( s, 45 );
}

static void NativePatternC3349( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Segment();
	const auto upper = q.Arc( 1 ), lower = q.Arc( 2 );
	q.AtLeast( RighterBy( flick->First(), lower->Right() ), 0, 102, q.Width(), 1024 )
		&& q.Test( !hasCommonPoints( q.Arc( 3 ), flick ) )
		&& q.AtMost( flick->Length(), 153, 921, max( lower->Width(), upper->Width() ) )
		&& flick->Length() > Part( 1536, q.LineThickness() )
		&& q.Direction( AngleClockWise( TangentAngle( upper->GetPartFromEndByLinearity( 0, 0 ) ), flick->Angle() ),
			-40, -20, -5, 5 );
}

// The lower bowl, with the flick, reaches the middle of the upper one.
static void NativePatternC3350( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Segment();
	const auto upper = q.Arc( 1 ), lower = q.Arc( 2 );
	const CImageRect below = flick.IsPresent() ? RectUnion( flick->Rect(), lower->Rect() ) : lower->SafeRect();
	q.AtLeast( RighterBy( below.right, SafeRectCenter( upper->Rect() ) ), -204, 102,
		max( upper->Width(), SafeRectWidth( below ) ) );
}

// The flick that comes to the bowl's back.
static void NativePatternC3351( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto upper = s.Arc( 1 );
	generator->LocalizeEndByChainEnd(
		newRect3( upper->Extremum( -175 ), Part( 51, min( upper->Width(), upper->Height() ) ) ) );
	SetStraightFlick( s, 0 );
}

static void NativePatternC3352( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Segment();
	const auto upper = q.Arc( 1 );
	q.AtLeast( LefterBy( flick->First(), upper->Left() ), 0, 512, flick->Length() )
		&& q.AtMost( flick->Length(), 153, 921, upper->Width() );
}

extern const CNativePatterns Patterns = {
	{ 3348, NativePatternC3348 }, { 3349, NativePatternC3349 }, { 3350, NativePatternC3350 },
	{ 3351, NativePatternC3351 }, { 3352, NativePatternC3352 }, { 3353, SameAs( 1673 ) } };

} // namespace Native::C3348_FlicksOfWave
