// Two short upright strokes (1, 2) side by side near the base line, perhaps with a link (3) from the left to the right
// one.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C1515_LowTwinTicks {

// The jump and the least height are parts of the character's height.
static void SetTick( const CSetupFrame& s, int maxJump, int minHeight )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( 409, s.Height() ) );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( maxJump, s.Height() ) );
	generator->SetMinHeight( Part( minHeight, s.Height() ) );
	generator->SetDirection( 90 );
}

// The character does not float more than n/1024 of a small letter above the base line.
static bool RateLift( CQualityFrame& q, int highest )
{
	auto& metrics = q.Tools()->GetImagesHolder().GetMetrImage();
	return q.AtMost( LowerBy( metrics.AbsoluteBaseLine(), q.Frame().bottom ), 307, highest, metrics.SmallLetterHeight(),
		307 );
}

// A tick of n/1024 of a small letter or more is worth half.
static bool RateTickHeight( CQualityFrame& q, int tallest )
{
	const TDistance letter = q.Tools()->GetImagesHolder().GetMetrImage().SmallLetterHeight();
	CAny any;
	return q.Take( any, any.AtMost( q.Segment()->Height(), 512, tallest, letter ) || any.Constant( 512 ) );
}

// It is a free start that lowers the tick for the search.
static bool RateStartForSearch( CQualityFrame& q, int quality )
{
	const auto tick = q.Segment();
	return q.ForGenerator().Test( !tick->IsBareStart( Part( 204, tick->Length() ) ), quality );
}

static void NativePatternC1515( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 614, 512 ), CFit() );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 512, 512, 1024 ), CFit( 716 ) );
	generator->LocalizeStartByDirection( Region( s, 0, 0, 512, 512 ), -110 );
	SetTick( s, 256, 102 );
}

static void NativePatternC1516( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tick = q.Segment();
	q.AtLeast( LowerBy( q.Rect().top, tick->First() ), -409, -256, q.FrameHeight(), 512 )
		&& q.AtMost( LinearitySum( tick ), 307, 512 )
		&& RateLift( q, 768 )
		&& RateTickHeight( q, 819 )
		&& RateStartForSearch( q, 870 );
}

static void NativePatternC1517( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 307, 512, 1024, 1024 ), CFit() );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 512, 0, 1024, 512 ), CFit( 716 ) );
	generator->LocalizeStartByDirection( Region( s, 0, 0, 1024, 512 ), -70 );
	SetTick( s, 204, 204 );
}

static void NativePatternC1518( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.AtMost( LinearitySum( q.Segment() ), 307, 512 )
		&& RateTickHeight( q, 870 )
		&& RateLift( q, 512 )
		&& RateStartForSearch( q, 921 );
}

// How much more it bulges to its right than to its left.
static CFixedNumber GetBend( const CSegmentRef& tick )
{
	return tick->RightDimentionlessLinearity() - tick->LeftDimentionlessLinearity();
}

// The ticks are parallel, alike and level, and do not bend opposite ways.
static void NativePatternC1519( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 1 );
	const TDistance line = q.LineThickness(), overlap = LowerBy( left->Extremum( 90 ), right->Extremum( -90 ) );
	q.Direction( AngleClockWise( left->Angle(), right->Angle() ), -35, -10, 10, 35, 102, 102 )
		&& q.InRange( right->Length(), 337, 716, 1536, 3072, left->Length(), 307, 307 )
		&& q.AtMost( DistanceBetweenSegments( left->GetSegment(), right->GetSegment() ), 1945, 2048,
			max( right->Length(), left->Length() ), 307 )
		&& ( GetBend( left ) <= Ratio( 102 )
			|| q.Test( GetBend( right ) >= Ratio( -102 ) || right->LeftLinearity() < Part( 512, line ) ) )
		&& ( GetBend( left ) >= Ratio( -102 )
			|| q.Test( GetBend( right ) <= Ratio( 102 ) || right->RightLinearity() < Part( 512, line ) ) )
		&& q.AtLeast( DistanceFromPointToLine( GetMiddlePoint( left->GetSegment(), 512 ), right->GetLine() ), 0, 1126,
			line, 307 )
		&& ( hasCommonPoints( left, right ) ? q.Constant( 512 ) && q.AtLeast( overlap, 102, 256, q.Height(), 102 )
			: q.AtMost( -overlap, 0, 204, q.Height(), 102 ) );
}

// ---- The link ----

static void NativePatternC1520( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 );
	generator->LocalizeStartByChainEnd( left->Rect(), CFit() );
	generator->LocalizeStartByHypothesisStart( left, CFit( 716 ) );
	generator->LocalizeStartByHypothesisEnd( left, CFit( 665 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetMaxJump( Part( 102, s.Width() ) );
	generator->SetMinLength( Part( 153, s.Rect().DiagonalLength() ) );
	generator->SetDirection( 0 );
	s.MakeOptional( generator );
}

static void NativePatternC1522( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	q.Test( !hasCommonPoints( left, right ) )
		&& q.Test( left->HasPoint( link->First() ) )
		&& q.Test( right->HasPoint( link->Last() ) )
		&& q.Direction( link->Angle(), -90, -90, -45, 0, 1024, 307 );
}

// A link from the foot of the left tick rises to the upper part of the right one.
static void NativePatternC1523( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Segment(), right = q.Segment( 2 );
	if( link.IsPresent() && link->SourcePointIndex() == q.Segment( 1 )->DestPointIndex() ) {
		q.Test( LowerBy( link->Last(), right->First() ) < Part( 614, right->Height() ) );
	}
}

extern const CNativePatterns Patterns = {
	{ 1515, NativePatternC1515 }, { 1516, NativePatternC1516 }, { 1517, NativePatternC1517 },
	{ 1518, NativePatternC1518 }, { 1519, NativePatternC1519 }, { 1520, NativePatternC1520 }, { 1521, SameAs( 14 ) },
	{ 1522, NativePatternC1522 }, { 1523, NativePatternC1523 } };

} // namespace Native::C1515_LowTwinTicks
