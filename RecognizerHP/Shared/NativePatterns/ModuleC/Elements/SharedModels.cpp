// Element functions that later entries use again, and whose own patterns have no file yet.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

// A bar across a stem.
static void NativePatternC4463( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto bar = q.Segment();
	q.AtMost( bar->Height(), 512, 614, q.Height() )
		&& q.AtLeast( bar->Width(), 0, 204, q.Width(), 307 )
		&& q.Direction( bar->Angle(), -60, -60, 60, 60 );
}

// A stem that starts in the upper right.
static void NativePatternC4465( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 5 );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 512 ), CFit( 819 ) );
	generator->LocalizeStartByExtremum( s.RelativeRect( 204, 0, 1024, 409 ), -50, CFit() );
	generator->LocalizeStartByDirection( s.RelativeRect( 204, 0, 1024, 460 ), -100, CFit() );
	generator->SetMinLength( Part( 256, s.Height() ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetMaxJump( Part( 256, s.Height() ) );
	generator->SetDirection( 90 );
}

// A cup that ends on that stem.
static void NativePatternC4467( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 5 );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 665 ), CFit() );
	generator->LocalizeEndByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 0, 1024, 819 ), stem, CFit() );
	generator->LocalizeEndByHypothesisStart( stem );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 204, 0, 1024, 819 ), CFit( 819 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 307, s.Height() ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	generator->StopAtBadCurvatureAtStart();
}

// A beak that points down or to the left.
static void NativePatternC4990( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	const auto beak = q.Segment();
	q.Direction( beak->Angle(), 70, 80, 170, 190 ) && q.Test( beak->IsBareEnd( Part( 102, q.Height() ) ), 512 );
}

NATIVE_PATTERNS( SharedModels,
	{ 4463, NativePatternC4463 },
	{ 4465, NativePatternC4465 }, { 4467, NativePatternC4467 }, { 4990, NativePatternC4990 } )
