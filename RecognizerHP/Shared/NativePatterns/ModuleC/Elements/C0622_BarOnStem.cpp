// A bar along the top (1) and a stem under its middle (2). A stroke may lead from the bar's start to the stem (3), and
// serifs may hang from the bar's start (4) and end.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0622_BarOnStem {

// Finds a bar, a stem below it and up to three optional strokes, and rates their shape and
// position. The bar is sought first, from the image alone; the stem's search area depends on the
// bar's width, and the optional strokes start from the ends of the bar. Set-up functions steer the
// segment generator, Alone ratings look at one segment's own shape and place, and InCompound
// ratings compare it with segments found before. The optional strokes share SetUpAddition and
// RateShapeOfAddition, and the two serifs also RatePlaceOfSerif. The last rating looks at both
// serifs together, so it needs the outcome for each, present or absent.
static void NativePatternC622( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const TDistance width = s.Width(), height = s.Height();
	generator->LocalizeMiddle( newRect2( s.GetMiddlePoint( 512, 0 ), Part( 512, width ), Part( 409, height ) ) );
	generator->LocalizeStartByDirection(
		newRect2( SafeRectLeftTop( s.Rect() ), Part( 409, width ), Part( 307, height ) ), -135 );
	generator->SetLinearity( Part( 409, width ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetMaxJump( Part( 409, width ) );
	generator->SetDirection( 0 );
	generator->SetStartIndent( Part( 51, width ) );
	generator->SetEndIndent( Part( 51, width ) );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
}

// The bar runs from left to right: its start has to be near the left side, its end near the right,
// and its angle within 60 of level.
static void NativePatternC623( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	const TDistance width = q.Width();
	q.Test( NonSignedDistanceFromPointToSegment( bar->First(), q.Rect().LeftSide() ) < Part( 512, width ) )
		&& q.Test( NonSignedDistanceFromPointToSegment( bar->Last(), q.Rect().RightSide() ) < Part( 409, width ) )
		&& q.Test( bar->Width() > Part( 512, width ) )
		&& q.AtMost( bar->WhiteSegmentsLength(), 0, 409, bar->Length(), 204 )
		&& q.AtMost( bar->RightLinearity(), 204, 337, bar->Length() )
		&& q.AtMost( bar->LeftLinearity() + bar->RightLinearity(), 153, 337, bar->Length() )
		&& q.Direction( bar->Angle(), -60, -30, 30, 60 );
}

static void NativePatternC624( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bar = s.Segment( 1 );
	// The width of the area follows the bar and not the image, so the bar must have been found.
	// The same area serves for the stem's middle and for chain ends at its foot.
	const CImageRect area = newRect2( SafeRectCenter( s.Rect() ), Part( 512, bar->Width() ), Part( 512, s.Height() ) );
	generator->LocalizeMiddle( area );
	generator->LocalizeEndByChainEnd( area );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
	generator->AcceptSingleIntersections( bar, Part( 256, bar->Length() ), 1 );
	generator->SetEndIndent( Part( 51, s.Width() ) );
}

// Bending is limited on each side and then as a sum. A stem that wavers to both sides can keep
// within each single limit and still fail on the two together.
static void NativePatternC625( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance length = stem->Length();
	q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), q.Rect().BottomSide() ) < Part( 204, q.Height() ) )
		&& q.Test( stem->Height() >= Part( 409, q.Height() ), 307 )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 460, length, 204 )
		&& q.Test( stem->LeftLinearity() < Part( 256, length ) )
		&& q.Test( stem->RightLinearity() < Part( 337, length ) )
		&& q.AtMost( stem->LeftLinearity() + stem->RightLinearity(), 153, 337, length )
		&& q.Direction( stem->Angle(), 45, 60, 140, 150, 307, 307 );
}

// The stem's head is at the bar or under it, and the bar stands out on both sides.
static void NativePatternC626( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment(), bar = q.Segment( 1 );
	if( !q.InRange( bar->Length(), 204, 460, 3072, 5120, stem->Length() ) ) {
		return;
	}
	const CImagePoint head = stem->First(), leftEnd = bar->First(), rightEnd = bar->Last();
	// A function and not a value, so the middle is worked out only where the stem does not touch
	// the bar.
	const auto middle = [&] { return bar->GetMiddlePoint( Ratio( 512 ) ); };
	const bool touches = hasCommonPoints( stem, bar );
	// Positive distances lie below a bar that runs to the right, so the minus sign turns this into
	// how far the head sticks out above it. That is limited against the stem's length, and the
	// stem may not pass through either end of the bar. Without contact it is the gap under the
	// bar's middle that is limited.
	if( !( touches ? q.AtMost( -bar->SignedDistanceToPoint( head ), 102, 512, stem->Length() )
			&& q.Test( !stem->HasPoint( leftEnd ) )
			&& q.Test( !stem->HasPoint( rightEnd ) )
		: q.AtMost( LowerBy( head, middle() ), 409, 1536, stem->Height() ) ) )
	{
		return;
	}

	// The distance to the stem's line is signed, positive on the left of a stem that runs down.
	// The right one is negated so that both arms come out positive when the ends lie on their
	// proper sides: 12 and -9 become 12 and 9.
	const TDistance leftArm = DistanceFromPointToLine( leftEnd, stem->GetLine() );
	const TDistance rightArm = -DistanceFromPointToLine( rightEnd, stem->GetLine() );
	CAny any;
	// The ends are also compared by x with the head, since a slanting stem's line could leave an
	// end on the proper side but not beyond the head. Where the stem touches, the arms are
	// balanced by their distance from the head; where it does not, either balanced arms or a head
	// near the bar's middle will do.
	if( !( q.Test( leftArm > 0 )
		&& q.Test( rightArm > 0 )
		&& q.Test( head.x > leftEnd.x )
		&& q.Test( rightEnd.x > head.x )
		&& ( touches ? q.InRange( DistanceBetweenPoints( leftEnd, head ), 204, 768, 1536, 5120,
				DistanceBetweenPoints( rightEnd, head ), 204, 204 )
			: q.Take( any, any.InRange( leftArm, 153, 614, 1843, 6144, rightArm )
				|| any.InRange( RighterBy( middle(), head ), -409, -204, 256, 512, bar->Length() ) ) )
		&& q.AtMost( LowerBy( leftEnd, head ), 358, 716, stem->Height() )
		&& q.AtMost( LowerBy( rightEnd, head ), 358, 716, stem->Height() )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 65, 115, 150 ) ) )
	{
		return;
	}

	// Stem and bar may share only a stretch that is short against the shorter of the two. If they
	// share nothing, no rating is added.
	CCalligraphLinearObject* const shared = commonPart( stem, bar );
	if( shared->IsDefined() ) {
		q.Test( shared->TotalLength() < Part( 256, min( bar->Length(), stem->Length() ) ) );
	}
}

// What the three optional strokes have in common. Bar and stem must exist already, as both are
// locked here; the callers choose the starting places themselves and pass only the direction. The
// null hypothesis lets the stroke be missing.
static void SetUpAddition( const CSetupFrame& s, TDirection direction )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( 337, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( direction );
	generator->AddImageLock( s.Segment( 2 ) );
	generator->AddImageLock( s.Segment( 1 ) );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC627( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	s.SegmentGenerator()->LocalizeStartByHypothesisStart( s.Segment( 1 ) );
	SetUpAddition( s, 60 );
}

// Each angle limit is passed twice, so there is no gap between the outer and the inner bound. The
// white part is rated first, and a failure there ends the chain.
static void RateShapeOfAddition( CQualityFrame& q, TDirection from, TDirection to, int maxBend )
{
	const auto stroke = q.Segment();
	q.AtMost( stroke->WhiteSegmentsLength(), 0, 358, stroke->Length(), 204 )
		&& q.Direction( stroke->Angle(), from, from, to, to )
		&& q.AtMost( stroke->LeftLinearity() + stroke->RightLinearity(), 153, maxBend, stroke->Length() );
}

// From 10 to 90 the stroke goes down and to the right, as it must to lead from the bar's left end
// to the stem.
static void NativePatternC628( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfAddition( q, 10, 90, 307 );
}

// The stroke has to begin at exactly the bar's first point, not just near it, and reach the stem
// well below its head.
static void NativePatternC629( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), bar = q.Segment( 1 ), stem = q.Segment( 2 );
	q.Test( stem->HasPoint( stroke->Last() ) )
		&& q.Test( stroke->SourcePointIndex() == bar->SourcePointIndex() )
		&& q.Test( LowerBy( stroke->Last(), stem->First() ) > Part( 307, stem->Height() ) );
}

static void NativePatternC630( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bar = s.Segment( 1 );
	if( s.Segment( 3 ).IsPresent() ) {
		generator->CleanUp();
	}
	generator->LocalizeStartByHypothesisStart( bar );
	generator->LocalizeStartByChainEnd( newRect3( bar->First(), Part( 256, bar->Length() ) ) );
	SetUpAddition( s, 90 );
}

// Serves both serifs: the table below lists it under 631 and again under 634, so a change of these
// limits affects the left and the right one.
static void NativePatternC631( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfAddition( q, 30, 150, 256 );
}

// A serif hangs freely from the bar, on its own side of the stem.
static bool RatePlaceOfSerif( CQualityFrame& q, bool isLeft )
{
	const auto serif = q.Segment(), bar = q.Segment( 1 ), stem = q.Segment( 2 );
	const CImagePoint tip = serif->Last();
	// The serif starts on the bar but its tip touches neither bar nor stem, which sets it apart
	// from the stroke that leads to the stem. The sign of the distance tells the sides: positive
	// is left of the downward stem. The tip must not hang too far below the stem's head.
	return q.Test( bar->HasPoint( serif->First() ) )
		&& q.Test( !stem->HasPoint( tip ) )
		&& q.Test( !bar->HasPoint( tip ) )
		&& q.Test( isLeft ? stem->SignedDistanceToPoint( tip ) > 0 : stem->SignedDistanceToPoint( tip ) < 0 )
		&& q.Test( LowerBy( tip, stem->First() ) < Part( 614, stem->Height() ) );
}

static void NativePatternC632( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RatePlaceOfSerif( q, true );
}

// The counterpart of NativePatternC630 at the bar's other end, with the same reach and direction.
static void NativePatternC633( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bar = s.Segment( 1 );
	generator->LocalizeStartByHypothesisEnd( bar );
	generator->LocalizeStartByChainEnd( newRect3( bar->Last(), Part( 256, bar->Length() ) ) );
	SetUpAddition( s, 90 );
}

// A serif without its twin has to be short.
static bool RateSoleSerif( CQualityFrame& q, const CSegmentRef& serif )
{
	const auto stem = q.Segment( 2 );
	return q.AtMost( LowerBy( serif->Last(), stem->First() ), 409, 614, stem->Height() );
}

static void NativePatternC635( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 4 );
	// With both serifs present their lengths must be of similar order. One pixel is added to each,
	// which keeps the divisor above zero: lengths of 9 and 4 give 10 / 5 = 2. If the left one is
	// missing, the right one must pass as a sole serif.
	RatePlaceOfSerif( q, false ) && ( left.IsPresent()
		? q.InRange( ( left->Length() + Px( 1 ) ) / ( right->Length() + Px( 1 ) ), 256, 614, 1945, 4096 )
		: RateSoleSerif( q, right ) );
}

static void NativePatternC636( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 4 );
	// Acts only if exactly one serif is there. A lone left one is checked for length here, because
	// the right one was not known when it was rated; a lone right one has already been through
	// that check in NativePatternC635. Either way the constant 768 is applied, while two serifs or
	// none change nothing.
	if( left.IsPresent() != right.IsPresent() ) {
		( !left.IsPresent() || RateSoleSerif( q, left ) ) && q.Constant( 768 );
	}
}

// There is no function named after 634, because that number shares NativePatternC631. As in any
// such table, extern makes the const object visible outside this source file.
extern const CNativePatterns Patterns = {
	{ 622, NativePatternC622 }, { 623, NativePatternC623 }, { 624, NativePatternC624 }, { 625, NativePatternC625 },
	{ 626, NativePatternC626 }, { 627, NativePatternC627 }, { 628, NativePatternC628 }, { 629, NativePatternC629 },
	{ 630, NativePatternC630 }, { 631, NativePatternC631 }, { 632, NativePatternC632 }, { 633, NativePatternC633 },
	{ 634, NativePatternC631 }, { 635, NativePatternC635 }, { 636, NativePatternC636 } };

} // namespace Native::C0622_BarOnStem
