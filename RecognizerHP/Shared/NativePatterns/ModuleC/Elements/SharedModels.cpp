// Element functions that later entries use again, and whose own patterns have no file yet.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

// The whole character is the body. Leaves whether it has style 1, and its rectangle.
static void NativePatternC779( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	s.Vars().Set( 0, s.Style( 1 ) );
	s.Vars().Set( 1, s.Rect() );
}

// A whole that leaves little black over, and fills the line from base line to base line.
static void NativePatternC780( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, 3 );
	CImageTools* const tools = q.Tools();
	const TDistance slack = Part( 102, q.Rect().DiagonalLength() );
	if( q.Take( tools->RemainingBlackPenaltyWithParams( q.Compound(), slack, slack, slack ) ) ) {
		tools->SetBaseLine( q.Frame().bottom );
		tools->SetUpperBaseLine( q.Frame().top );
	}
}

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
	{ 779, NativePatternC779 }, { 780, NativePatternC780 }, { 4463, NativePatternC4463 },
	{ 4465, NativePatternC4465 }, { 4467, NativePatternC4467 }, { 4990, NativePatternC4990 } )
