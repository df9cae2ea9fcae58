// An upright stroke (1) that may have a second one beside it, and a dot below.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0000_StrokesWithDots {

// Each element has a function that sets up its generator and one or two that rate what was found,
// alone or against stroke 1, in && chains that stop at the first failure. The stroke is sought
// from the top downwards and must stop short of the bottom, which leaves room for the dot. The
// second stroke may be absent, and the dot is measured against stroke 1 only.
static void NativePatternC0( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 1024, 102 ), -87, CFit().ShortChain( 0 ) );
	generator->SetDirection( 90 );
	generator->SetLinearity( Part( 153, s.Height() ) );
	generator->SetMinLength( Part( 307, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
}

static void NativePatternC1( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// The gap is measured from the stroke's end down to the bottom of the box. At a height of 100,
	// a gap of 30 is within the good 20 to 40, and one of 75 is past the limit of 70.
	q.Direction( stroke->Angle(), 60, 80, 100, 130 )
		&& q.InRange( LowerBy( q.Rect().bottom, stroke->Last() ), 0, 204, 409, 716, q.Height() )
		&& q.Test( stroke->IsBareEnd( q.Tools()->GetImagesHolder().GetStrokeWidthFromLine() ) );
}

static void NativePatternC2( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 1024, 512 ), CFit() );
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 512 ), CFit() );
	generator->SetDirection( 90 );
	generator->SetLinearity( Part( 153, s.Height() ) );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC3( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// On the way down, the left-hand side is the right of the page, so the stroke must bulge to
	// the right.
	q.Test( stroke->LeftDimentionlessLinearity() > stroke->RightDimentionlessLinearity() )
		&& q.Direction( stroke->Angle(), 60, 80, 100, 130 );
}

// The second stroke bulges out of the first one, from point to point of it.
static void NativePatternC4( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bulge = q.Linear();
	const auto stroke = q.Segment( 1 );
	const auto extremum = [&]( CCalligraphLinearObject* object, TAngle aside ) {
		return object->Extremum( NormalizeAngle( stroke->Angle() + aside ) );
	};
	// For a stroke at 90 degrees the directions become 0 and 180, so the bulge's rightmost point
	// is compared with the stroke's leftmost one.
	q.Test( stroke->HasPoint( bulge->First() ) )
		&& q.Test( stroke->HasPoint( bulge->Last() ) )
		&& q.InRange( RighterBy( extremum( bulge, -90 ), extremum( stroke, 90 ) ), 0, 102, 204, 409, stroke->Height(),
			0, 307 );
}

static void NativePatternC5( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CPointGenerator* const generator = s.PointGenerator();
	generator->LocalizeInRect( RelativeRect( s.Frame(), 0, 512, 1024, 1024 ) );
	generator->SetMaxSize( Part( 512, s.Height() ) );
}

static void NativePatternC6( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const CImageRect dot = q.Point()->RasterRect();
	CAny any;
	// A dot 10 high and 20 wide has the ratio 2.0, past the limit of 1.4, but the constant still
	// lets it through at a lower quality.
	q.AtMost( SafeRectHeight( dot ), 307, 512, q.FrameHeight(), 512 )
		&& q.Take( any, any.InRange( SafeRectWidth( dot ), 307, 563, 1126, 1433, SafeRectHeight( dot ), 716, 716 )
			|| any.Constant( 716 ) );
}

static void NativePatternC7( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	q.InRange( LowerBy( q.Point()->RasterRect().top, q.Segment( 1 )->Rect().bottom ), 0, 102, 307, 512,
		q.FrameHeight() );
}

extern const CNativePatterns Patterns = {
	{ 0, NativePatternC0 }, { 1, NativePatternC1 }, { 2, NativePatternC2 }, { 3, NativePatternC3 },
	{ 4, NativePatternC4 }, { 5, NativePatternC5 }, { 6, NativePatternC6 }, { 7, NativePatternC7 } };

} // namespace Native::C0000_StrokesWithDots
