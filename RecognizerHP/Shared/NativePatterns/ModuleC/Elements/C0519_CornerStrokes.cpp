// A stroke down the left side (1) and one from its end to the right (2). A short stroke may come down to the end of the
// second one (3), and a bar may cross the beginning of the first one (4).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0519_CornerStrokes {

// Finds and rates the strokes of a corner: a left side, a base, an optional short closing stroke
// and an optional bar. For each stroke one function steers the segment generator, and the
// functions after it rate what was found, first Alone and then, from the second stroke on,
// InCompound against strokes of lower index. Strokes are fetched by index, so the setups of 2 and
// 4 need stroke 1, and that of 3 needs both 1 and 2. Most ratings are && chains, where the first
// condition to return false ends the measuring.
static void NativePatternC519( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( newRect( s.GetMiddlePoint( 0, 256 ), s.GetMiddlePoint( 512, 768 ) ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	// This floor depends on the stroke width alone; C520 separately demands a height above Part(
	// 409, q.Height() ), so relaxing one limit does not relax the other.
	generator->SetMinHeight( 2 * s.Tools()->GetImagesHolder().GetStrokeWidthFromLine() );
}

// Angles run from 0 for rightwards to 90 for downwards, so a vertical stroke drawn from its head
// lies at 90, inside the inner limits 55 and 130. Last() is then the foot, which is why it is the
// point held close to the bottom side.
static void NativePatternC520( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	const TDistance length = stroke->Length();
	q.Test( NonSignedDistanceFromPointToSegment( stroke->Last(), q.Rect().BottomSide() ) < Part( 409, q.Height() ) )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Test( stroke->LeftLinearity() < Part( 204, length ) )
		&& q.Test( stroke->RightLinearity() < Part( 256, length ) )
		&& q.AtMost( LinearitySum( stroke ), 102, 337 )
		&& q.Direction( stroke->Angle(), 40, 55, 130, 160 )
		&& q.Test( Part( 409, q.Height() ) < stroke->Height() );
}

// The base is tied to stroke 1 twice: by that stroke's own end, and by chain ends in a rectangle
// built on the same point, so a base that does not share the exact end point can still be
// proposed. C523 then judges how well the two fit.
static void NativePatternC521( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 );
	generator->LocalizeStartByHypothesisEnd( left );
	generator->LocalizeStartByChainEnd( newRect2( left->Last(), s.Width(), Part( 409, s.Height() ) ) );
	generator->LocalizeEndByChainEnd( newRect( s.GetMiddlePoint( 512, 512 ), s.GetMiddlePoint( 1024, 1024 ) ) );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->AddImageLock( left );
	generator->SetDirection( 0 );
	generator->SetEndIndent( Part( 102, s.Width() ) );
}

// The two sides of the base have different limits, so their linearities are rated separately and
// not as a sum, as C520 does. The length is compared with the line thickness because the stroke's
// own length could not tell a speck from a base.
static void NativePatternC522( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	const TDistance length = stroke->Length();
	q.AtMost( stroke->LeftLinearity(), 204, 256, length )
		&& q.AtMost( stroke->RightLinearity(), 153, 307, length )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( stroke->Angle(), -60, -35, 35, 60 )
		&& q.AtLeast( length, 1024, 1536, q.LineThickness() );
}

// The corner is measured from the outermost point of the left stroke's upper half, when that is a point of the stroke.
static void NativePatternC523( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), left = q.Segment( 1 );
	const TDistance length = stroke->Length();
	// The angle of the corner is rated only when all these hold. LowerBy and RighterBy are signed:
	// with the left foot at y = 200 and the base starting at y = 170, the first LowerBy gives 30,
	// and at y = 230 it gives -30. Its limits mirror each other around 0, so overshoot and
	// undershoot count alike. The last gap is scaled by the larger of two parts, so a short base
	// beside a long left stroke is not judged by its own length alone.
	if( !( q.Test( left->HasPoint( stroke->First() ) || stroke->IsBareEnd( 0 ) || stroke->IsBareStart( 0 ) )
		&& q.InRange( length, 71, 204, 1843, 3072, left->Length() )
		&& q.InRange( LowerBy( left->Last(), stroke->First() ), -512, -153, 153, 512, left->Height() )
		&& q.AtLeast( LowerBy( stroke->Last(), left->First() ), 512, 768, left->Height() )
		&& q.AtMost( RighterBy( left->Last(), stroke->First() ), 204, 409, stroke->Width() )
		&& q.AtMost( RighterBy( stroke->First(), left->Last() ), 307, 1024,
			max( Part( 1331, length ), Part( 409, left->Length() ) ) ) ) )
	{
		return;
	}
	// A quarter turn from the stroke's direction: 90 becomes 180, so for a vertical stroke the
	// extremum is sought to the left.
	const TDirection aside = NormalizeAngle( left->Angle() + 90 );
	const auto outermost = q.Tools()->VectorExtremumInRect( left->Rect().TopHalf(), aside );
	// If the extremum were the stroke's end, the segment to left->Last() would have no length; if
	// it is not a point of the stroke, it says nothing about its slope. Both cases fall back to
	// the stroke's overall angle.
	const TDirection down = outermost != left->DestPointIndex() && left->HasPoint( q.At( outermost ) )
		? SafeSegmentAngle( { q.At( outermost ), left->Last() } ) : left->Angle();
	// With the base at 0 and the left side at 90 the clockwise angle is 90, inside the inner
	// limits 70 and 130. Swapping the arguments would reverse the turn being measured.
	q.Direction( AngleClockWise( stroke->Angle(), down ), 30, 70, 130, 160 );
}

// The short stroke is searched by its end, since it is the end of the base that it comes down to.
// No jump is allowed here, unlike in the other setups, and the generator is made optional last;
// C527 rates the case where nothing was taken.
static void NativePatternC524( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto base = s.Segment( 2 );
	generator->LocalizeEndByHypothesisEnd( base );
	generator->LocalizeEndByChainEnd( newRect3( base->Last(), Part( 204, base->Length() ) ) );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetMaxJump( 0 );
	generator->AddImageLock( s.Segment( 1 ) );
	generator->AddImageLock( base );
	generator->SetDirection( 90 );
	s.MakeOptional( generator );
}

static void NativePatternC525( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( q.Segment()->Angle(), 20, 50, 140, 170 ) && q.Test( q.Segment()->IsBareStart( 0 ) );
}

// A base at 0 and a stroke at 90 give 90, within the inner limits 60 and 120. The length is
// limited against both neighbours. To show that the stroke starts well below the head of the left
// side, either the projection onto it or the plain height difference is enough: with the left side
// from y = 100 to 200 and a start at 160, the latter is 60 against a height of 100.
static void NativePatternC526( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), left = q.Segment( 1 ), base = q.Segment( 2 );
	CAny any;
	q.Test( DistanceBetweenPoints( base->Last(), stroke->Last() ) < Part( 204, base->Length() ) )
		&& q.AtMost( stroke->Length(), 1638, 2560, base->Length() )
		&& q.AtMost( stroke->Length(), 512, 614, left->Length() )
		&& q.Direction( AngleClockWise( base->Angle(), stroke->Angle() ), 20, 60, 120, 140 )
		&& q.Take( any, any.AtLeast( ProjectionPointToSegment( stroke->First(), left->GetSegment() ), 307, 512 )
			|| any.AtLeast( LowerBy( stroke->First(), left->First() ), 307, 512, left->Height() ) );
}

// Without the short stroke the base should not sag.
static void NativePatternC527( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto base = q.Segment( 2 );
	CAny any;
	// Presence comes first, so with a short stroke there the base's linearity is not measured at
	// all. The constant is reached only when both other alternatives return false.
	q.Take( any, any.Test( q.Linear().IsPresent() ) || any.AtMost( base->LeftLinearity(), 51, 153, base->Length() )
		|| any.Constant( 675 ) );
}

// The bar may be missing, hence the null hypothesis. It is sought around the head of stroke 1,
// which it is allowed to cross once.
static void NativePatternC528( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 );
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeMiddle( newRect2( left->First(), Part( 409, s.Width() ), Part( 337, s.Height() ) ) );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->AddImageLock( left );
	generator->SetDirection( 0 );
	generator->AcceptSingleIntersections( left, Part( 256, left->Length() ), 1 );
}

static void NativePatternC529( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	const TDistance length = bar->Length();
	q.AtMost( bar->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.Direction( bar->Angle(), -60, -60, 60, 60 )
		&& q.AtMost( bar->RightLinearity(), 204, 307, length );
}

static void NativePatternC530( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), left = q.Segment( 1 ), base = q.Segment( 2 );
	const TDistance length = bar->Length();
	const auto startAside = [&] { return DistanceFromPointToLine( bar->First(), left->GetLine() ); };
	// The bar has to pass from left to right. Distances are positive to the left of a stroke that
	// runs down: for a vertical one at x = 50 and a bar from x = 30 to 90, startAside() is 20 and
	// the distance of the end is -40. startAside() is bounded from below by the bar's length and
	// from above by the base's, so the bar must stick out, but not far.
	q.Test( hasCommonPoints( left, bar ) )
		&& q.AtLeast( startAside(), 0, 307, length, 204 )
		&& q.AtMost( left->SignedDistanceToPoint( bar->Last() ), -307, 0, length, 512 )
		&& q.AtMost( startAside(), 512, 1024, base->Length(), 204 )
		&& q.Test( DistanceBetweenPoints( bar->First(), left->First() )
			> Part( 512, DistanceBetweenPoints( bar->Last(), left->First() ) ) )
		&& q.AtMost( LowerBy( bar->GetMiddlePoint( Ratio( 512 ) ), left->First() ), 153, 337, left->Height() )
		&& q.AtMost( length, 1024, 2048, base->Length(), 307 )
		&& q.Direction( AngleClockWise( bar->Angle(), left->Angle() ), 30, 60, 125, 160 );
}

// The functions share one signature, so a number paired with the wrong function still compiles;
// keep each number equal to the one in the function's name.
extern const CNativePatterns Patterns = {
	{ 519, NativePatternC519 }, { 520, NativePatternC520 }, { 521, NativePatternC521 }, { 522, NativePatternC522 },
	{ 523, NativePatternC523 }, { 524, NativePatternC524 }, { 525, NativePatternC525 }, { 526, NativePatternC526 },
	{ 527, NativePatternC527 }, { 528, NativePatternC528 }, { 529, NativePatternC529 }, { 530, NativePatternC530 } };

} // namespace Native::C0519_CornerStrokes
