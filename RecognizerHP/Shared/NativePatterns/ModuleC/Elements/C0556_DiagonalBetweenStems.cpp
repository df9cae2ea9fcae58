// A diagonal from the head of the left stem (1) to the foot of the right one (2). In style 5 a second stroke may run
// into the left stem's foot, and a flag may leave the right stem's head.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0556_DiagonalBetweenStems {

// Fits a diagonal between two stems that are already there, then two strokes that may be added:
// one running into the left stem's foot and one leaving the right stem's head. Each of the three
// has a setup, a rating of the stroke alone and a rating against the stems, in that order. The
// stems supply both the search areas and many of the lengths against which offsets are measured.
// Distances from a stem's line are signed: negative on the right of a stem that runs down,
// positive on its left.
static void NativePatternC556( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	generator->SetBound( 150 );
	generator->LocalizeStartByHypothesisStart( left );
	generator->LocalizeEndByHypothesisEnd( right );
	const TDistance length = left->Length();
	// For a left stem of 100 the area gets the measures 50 and 100 at its head in style 5, and
	// otherwise 50 and 75 at a point 20 down the stem, so the diagonal may also leave the stem
	// below its head.
	generator->LocalizeStartByChainEnd( s.Style( 5 ) ? newRect2( left->First(), Part( 512, length ), length )
		: newRect2( left->GetMiddlePoint( Ratio( 204 ) ), Part( 512, length ), Part( 768, length ) ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 60 );
	generator->AddImageLock( left );
	generator->AddImageLock( right );
}

static void NativePatternC557( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto diagonal = q.Segment();
	const TDistance length = diagonal->Length();
	q.AtMost( diagonal->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.AtMost( diagonal->LeftLinearity(), 204, 307, length )
		&& q.AtMost( diagonal->RightLinearity(), 168, 337, length )
		&& q.Direction( diagonal->Angle(), -10, 10, 130, 130, 307, 307 );
}

static void NativePatternC558( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto diagonal = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	const TDistance length = diagonal->Length();
	// Comes first because later tests use this length as their base. Against a left stem of 100
	// the inner limits are about 15 and 200, the outer ones 10 and 300.
	if( !q.InRange( length, 102, 153, 2048, 3072, left->Length(), 102, 0 ) ) {
		return;
	}

	const auto middle = []( const CSegmentRef& stroke ) { return stroke->GetMiddlePoint( Ratio( 512 ) ); };
	const auto angleTo = [&]( const CSegmentRef& stem ) { return AngleClockWise( diagonal->Angle(), stem->Angle() ); };
	const TDistance span = DistanceBetweenPoints( middle( right ), middle( left ) );
	// Positive when the diagonal ends above the right foot. With a right stem 100 high, about 55
	// is the inner limit and 70 the outer; in style 5 both are 90.
	const TDistance aboveFoot = LowerBy( right->Last(), diagonal->Last() );
	// A good angle to either stem is enough. A diagonal at 60 and a stem at 100 differ by 40,
	// inside the inner limits of 10 and 50.
	CAny any;
	// The two tests on the middle keep it between the stems: right of the left one, hence the
	// negative limits, and left of the right one. The last test asks for contact with the right
	// stem or a bare end only when the diagonal is no longer than two line thicknesses.
	q.InRange( LowerBy( diagonal->First(), left->First() ), -870, -665, 563, 870, left->Height(), 0, 102 )
		&& q.InRange( DistanceFromPointToLine( diagonal->First(), left->GetLine() ), -512, -163, 122, 256, span )
		&& q.AtMost( DistanceFromPointToLine( middle( diagonal ), left->GetLine() ), -204, -102, length )
		&& ( q.Style( 5 ) ? q.InRange( aboveFoot, -512, -358, 921, 921, right->Height() )
			: q.InRange( aboveFoot, -512, -358, 563, 716, right->Height() ) )
		&& q.AtLeast( DistanceFromPointToLine( middle( diagonal ), right->GetLine() ), 102, 307, length )
		&& q.InRange( DistanceFromPointToLine( diagonal->Last(), right->GetLine() ), -256, -153, 256, 512, span )
		&& q.Take( any, any.Direction( angleTo( left ), 0, 10, 50, 100, 102, 307 )
			|| any.Direction( angleTo( right ), 0, 10, 50, 110, 102, 307 ) )
		&& q.Test( hasCommonPoints( diagonal, right ) || diagonal->IsBareEnd( q.LineThickness() )
			|| length > 2 * q.LineThickness() );
}

static void NativePatternC559( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 );
	if( !s.Style( 5 ) ) {
		generator->CleanUp();
	}
	generator->LocalizeEndByChainEnd( newRect3( left->Last(), Part( 1536, s.LineThickness() ) ) );
	generator->LocalizeEndByHypothesisEnd( left );
	generator->SetLinearity( Part( 409, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetDirection( 60 );
	s.MakeOptional( generator );
}

// Shared by both added strokes. It rates on the caller's frame, and the callers go on to the
// direction only if it returns true.
static bool RateStraightnessOfAddition( CQualityFrame& q )
{
	const auto stroke = q.Segment();
	const TDistance length = stroke->Length();
	return q.AtMost( stroke->WhiteSegmentsLength(), 0, 307, length, 204 )
		&& q.AtMost( stroke->LeftLinearity(), 204, 409, length )
		&& q.AtMost( stroke->RightLinearity(), 204, 512, length, 307 );
}

static void NativePatternC560( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateStraightnessOfAddition( q ) && q.Direction( q.Segment()->Angle(), -20, 10, 120, 135, 307, 307 );
}

static void NativePatternC561( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), left = q.Segment( 1 );
	if( !q.Test( left->HasPoint( stroke->Last() ) ) ) {
		return;
	}

	// With a line thickness of 6, style 5 grades this between 6 and 18, while the other styles cut
	// off at 9, the same 1.5 thicknesses that the setup uses at the foot. The stroke then has to
	// start on the stem's left, where distances are positive.
	const TDistance fromFoot = DistanceBetweenPoints( stroke->Last(), left->Last() );
	( q.Style( 5 ) ? q.AtMost( fromFoot, 1024, 3072, q.LineThickness() )
			: q.Test( fromFoot <= Part( 1536, q.LineThickness() ) ) )
		&& q.InRange( stroke->Length(), 102, 153, 1024, 2048, left->Length(), 102, 409 )
		&& q.InRange( DistanceFromPointToLine( stroke->First(), left->GetLine() ), 0, 102, 1024, 2560, left->Height(),
			307, 307 )
		&& q.Direction( AngleClockWise( stroke->Angle(), left->Angle() ), 0, 10, 80, 110, 307, 307 );
}

static void NativePatternC562( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto right = s.Segment( 2 );
	if( !s.Style( 5 ) ) {
		generator->CleanUp();
	}
	generator->LocalizeStartByHypothesisChainEnd(
		newRect3( right->First(), Part( 102, s.Height() ) ), right, CFit( 512 ) );
	generator->LocalizeStartByHypothesisStart( right );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetMaxJump( s.LineThickness() );
	generator->SetDirection( 0 );
	generator->SetMaxLength( Part( 512, s.Width() ) );
	generator->SetMinLength( s.LineThickness() );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC563( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateStraightnessOfAddition( q ) && q.Direction( q.Segment()->Angle(), -45, -45, 45, 45 );
}

static void NativePatternC564( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flag = q.Segment(), right = q.Segment( 2 );
	// The end has to be right of the stem's line and also more than half the flag's length right
	// of its head: a flag of 20 must reach over 10 to the right, so a steep one fails.
	q.Test( right->SignedDistanceToPoint( flag->Last() ) < 0 )
		&& q.Test( RighterBy( flag->Last(), right->First() ) > Part( 512, flag->Length() ) )
		&& q.Test( flag->IsBareEnd( q.LineThickness() ) )
		&& q.Direction( AngleClockWise( flag->Angle(), right->Angle() ), 0, 0, 135, 135 );
}

extern const CNativePatterns Patterns = {
	{ 556, NativePatternC556 }, { 557, NativePatternC557 }, { 558, NativePatternC558 }, { 559, NativePatternC559 },
	{ 560, NativePatternC560 }, { 561, NativePatternC561 }, { 562, NativePatternC562 }, { 563, NativePatternC563 },
	{ 564, NativePatternC564 } };

} // namespace Native::C0556_DiagonalBetweenStems
