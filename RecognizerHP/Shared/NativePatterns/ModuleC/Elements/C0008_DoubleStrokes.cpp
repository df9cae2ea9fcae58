// Two short strokes (1 and 2) side by side, high above the base line. A way may join their upper ends, and each may
// have a tail that curls to the left (4 is that of the first one).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0008_DoubleStrokes {

// Both strokes end at bare ends or branchings.
static void AllowShortStroke( const CSetupFrame& s, CSegmentGenerator* generator, int linearity, int maxJump,
	int minHeight )
{
	// The three numbers are in 1/1024 of the height. At a height of 100 the first stroke gets a
	// linearity of about 30, a jump of 25 and a least height of 10; the second one gets 35, 20 and
	// 35.
	generator->SetLinearity( Part( linearity, s.Height() ) );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->BranchingStopAtEnd();
	generator->BranchingStopAtStart();
	generator->DirectionStopAtStart( -85 );
	generator->SetMaxJump( Part( maxJump, s.Height() ) );
	generator->SetMinHeight( Part( minHeight, s.Height() ) );
	generator->SetDirection( 90 );
}

// Sets up the search for the first stroke, from the upper left down to the lower left. The regions
// reach past the middle at the top, so they overlap those of the second stroke, and only the
// rating in the compound settles which is on the left.
static void NativePatternC8( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 614, 512 ), CFit() );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 512, 512, 1024 ), CFit( 716 ) );
	// A top that is joined to something else is no bare end, so the extremum towards the upper
	// left is a further place to start from.
	generator->LocalizeStartByExtremum( newRect( s.GetMiddlePoint( 0, 0 ), s.GetMiddlePoint( 1024, 512 ) ), -120,
		CFit().Place( -120 ).Course( 90 ) );
	AllowShortStroke( s, generator, 307, 256, 102 );
}

// A straight and short stroke, well above the base line. Where it begins at a bare end, others are tried before it.
static void RateShortStroke( CQualityFrame& q, int ofBareStart )
{
	const auto stroke = q.Segment();
	// The heights are judged by the small letters of the line and not by the character's own box,
	// since short strokes fill their box whatever their size.
	const CImageWithMetrics& metrics = q.Tools()->GetImagesHolder().GetMetrImage();
	CAny any;
	// With small letters 40 high, a stroke up to 30 high is good and the limit is about 48. The
	// constant beside the base line condition means that a low stroke loses quality but is not
	// turned down for it. The bare start comes last and is not rated through q, so a stroke
	// without one keeps its quality and merely skips the step below.
	if( q.AtMost( LinearitySum( stroke ), 307, 409 )
		&& q.AtMost( stroke->Height(), 768, 1228, metrics.SmallLetterHeight() )
		&& q.Take( any, any.AtLeast( LowerBy( metrics.AbsoluteBaseLine(), q.Frame().bottom ), 307, 512,
			metrics.SmallLetterHeight(), 307 ) || any.Constant( 512 ) )
		&& stroke->IsBareStart( Part( 204, stroke->Length() ) ) )
	{
		q.ForGenerator().Constant( ofBareStart );
	}
}

// Only the first stroke is also held to the top of its box, before the rating that both strokes
// share.
static void NativePatternC9( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The measure is negative when the stroke starts below the top. In a frame 100 high, a start
	// 20 below gives -20 and is good, 30 below is between the limits, and 45 below fails, as the
	// limit is about -40.
	if( q.AtLeast( LowerBy( q.Rect().top, q.Segment()->First() ), -409, -256, q.FrameHeight(), 512 ) ) {
		RateShortStroke( q, 870 );
	}
}

// Mirrors the search for the first stroke on the right side, without the extremum as a starting
// place. The first stroke is not locked here, so the same ink can be found again; the rating in
// the compound has to keep the two apart.
static void NativePatternC10( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 307, 512, 1024, 1024 ), CFit() );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 512, 0, 1024, 512 ), CFit( 716 ) );
	AllowShortStroke( s, generator, 358, 204, 358 );
}

static void NativePatternC11( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShortStroke( q, 921 );
}

// The second stroke is like the first one, and on its right.
static void NativePatternC12( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), first = q.Segment( 1 );
	const TDistance line = q.Tools()->LineThicknessInRect( q.Frame() );
	// Positive when the stroke bulges more to its right-hand side, which is the left of the page
	// for a stroke that runs down.
	const auto bend = []( const CSegmentRef& s ) {
		return s->RightDimentionlessLinearity() - s->LeftDimentionlessLinearity();
	};
	// The lengths may differ by a factor of about 2.5 either way, and the strokes may lie up to 8
	// line thicknesses apart. The condition on the bends turns down a pair that bulges away from
	// each other: with 0.2 for the first and -0.2 for the second, both sides of the || fail, as
	// the bounds are about 0.1 and -0.1. The signed distance is positive when the first stroke's
	// middle is to the left of the second one.
	q.Direction( AngleClockWise( first->Angle(), stroke->Angle() ), -35, -10, 10, 35, 102, 102 )
		&& q.InRange( stroke->Length(), 409, 716, 1433, 2560, first->Length(), 204, 204 )
		&& q.AtMost( DistanceBetweenSegments( first->GetSegment(), stroke->GetSegment() ), 3174, 8192, line, 307 )
		&& ( bend( first ) <= Ratio( 102 ) || q.Test( bend( stroke ) >= Ratio( -102 ) ) )
		&& q.AtLeast( stroke->SignedDistanceToPoint( GetMiddlePoint( first->GetSegment(), 512 ) ), 0, 1126, line, 307 )
		&& q.AtMost( LowerBy( stroke->Extremum( -90 ), first->Extremum( 90 ) ), 0, 204, q.Height(), 102 );
}

// Sets up the search for the way between the strokes, from left to right. It can start at a chain
// end in the first stroke's box or at either end of that stroke, so stroke 1 must be there
// already. An empty result is allowed, because the strokes may stand apart.
static void NativePatternC13( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto first = s.Segment( 1 );
	generator->LocalizeStartByChainEnd( first->Rect(), CFit() );
	generator->LocalizeStartByHypothesisStart( first, CFit( 716 ) );
	generator->LocalizeStartByHypothesisEnd( first, CFit( 665 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 102, s.Width() ) );
	generator->SetMinLength( Part( 153, s.Rect().DiagonalLength() ) );
	generator->SetDirection( 0 );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC14( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto way = q.Linear();
	// The middle is that of the straight line between the ends, not a point on the way itself, so
	// a bend in the way doesn't shift it. Only its horizontal place counts.
	q.InRange( RighterBy( GetMiddlePoint( { way->First(), way->Last() }, 512 ), q.Rect().left ), 0, 204, 819, 1024,
		q.Width() );
}

// From the first stroke to the second one, between them.
static void NativePatternC15( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto way = q.Linear();
	const auto first = q.Segment( 1 ), second = q.Segment( 2 );
	const TDistance line = q.Tools()->LineThicknessInRect( q.Frame() );
	// Being a lambda, it is worked out only once both ends are known to lie on the strokes.
	const auto middle = [&] { return GetMiddlePoint( { way->First(), way->Last() }, 512 ); };
	// Both strokes run down, so a point to the right of one has a negative signed distance. The
	// middle is therefore wanted at -0.3 line thicknesses or less from the first and at 0.3 or
	// more from the second.
	q.Test( first->HasPoint( way->First() ) )
		&& q.Test( second->HasPoint( way->Last() ) )
		&& q.AtMost( first->SignedDistanceToPoint( middle() ), -307, 0, line )
		&& q.AtLeast( second->SignedDistanceToPoint( middle() ), 0, 307, line );
}

// A tail turns to the left, and may be missing.
static void AllowTail( const CSetupFrame& s, CArcGenerator* generator )
{
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	// The smaller limit holds, so neither a wide nor a tall box allows a long jump. At 60 wide and
	// 40 high these are 42 and 14, and 14 is used.
	generator->SetMaxJump( min( Part( 716, s.Width() ), Part( 358, s.Height() ) ) );
	generator->SetMaxHeight( Part( 512, s.Height() ) );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC16( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The search is centred on the upper end of the first stroke, so that is where the tail has to
	// begin.
	generator->LocalizeStartByChainEnd( newRect3( s.Segment( 1 )->First(), Part( 307, s.Height() ) ), CFit() );
	AllowTail( s, generator );
	generator->SetMinLength( s.Tools()->LineThicknessInRect( s.Frame() ) );
}

// Rates the first stroke's tail. It must touch its own stroke, while touching the second one only
// costs quality. For a stroke 40 high, the tail's lowest point is best 20 or more above the
// stroke's, and fails if less than about 4 above, so a tail at the foot is kept out.
static void NativePatternC17( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Linear();
	const auto first = q.Segment( 1 ), second = q.Segment( 2 );
	q.Test( hasCommonPoints( first, tail ) )
		&& q.Test( !hasCommonPoints( tail, second ), 307 )
		&& q.AtLeast( LowerBy( first->Extremum( 90 ), tail->Extremum( 90 ) ), 102, 512, first->Height(), 512 )
		&& q.AtMost( tail->Rect().DiagonalLength(), 460, 716, first->Length(), 102 );
}

static void NativePatternC18( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The centre is about 30% of the way down the second stroke, and either end of the tail may be
	// found there. The least length is also below that of the first tail, at 0.7 of a line
	// thickness.
	const CImageRect around = newRect3( GetMiddlePoint( s.Segment( 2 )->GetSegment(), 307 ), Part( 460, s.Height() ) );
	generator->LocalizeStartByChainEnd( around, CFit() );
	generator->LocalizeEndByChainEnd( around, CFit( 716 ) );
	AllowTail( s, generator );
	generator->SetWrongArcsAbility();
	generator->SetMinLength( Part( 716, s.Tools()->LineThicknessInRect( s.Frame() ) ) );
}

// The tail of the second stroke stays clear of the first one's, or else of the first stroke.
static void NativePatternC19( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Linear();
	const auto first = q.Segment( 1 ), second = q.Segment( 2 );
	const auto other = q.Arc( 4 );
	// The first tail may be missing, so its box is used only after IsPresent. When it is there and
	// 10 wide, the second tail may reach back over it by up to 5, but may not touch it.
	q.Test( hasCommonPoints( second, tail ) )
		&& q.AtLeast( LowerBy( second->Extremum( 90 ), tail->Extremum( 90 ) ), 307, 614, second->Height(), 512 )
		&& q.AtLeast( LowerBy( GetMiddlePoint( second->GetSegment(), 512 ), SafeRectCenter( tail->Rect() ) ), 0, 204,
			second->Height(), 102 )
		&& q.AtMost( tail->Rect().DiagonalLength(), 512, 716, second->Length(), 409 )
		&& ( other.IsPresent()
			? q.AtLeast( RighterBy( tail->Rect().left, other->Rect().right ), -512, 0, other->Width(), 307 )
				&& q.Test( !hasCommonPoints( other, tail ) )
			: q.Test( !hasCommonPoints( first, tail ) ) );
}

// Both strokes have a tail, or none.
static void NativePatternC20( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Only presence is compared, so this also holds when both tails are missing. A single tail is
	// rated down by the 614.
	q.Test( q.Arc().IsPresent() == q.Arc( 4 ).IsPresent(), 614 );
}

// Seven functions stand under two numbers, such as NativePatternC8 under 8 and 3726, so a change
// to one of them acts on both entries. The comparison of the strokes and the functions for the
// tails have one number each.
extern const CNativePatterns Patterns = {
	{ 8, NativePatternC8 }, { 3726, NativePatternC8 }, { 9, NativePatternC9 }, { 3727, NativePatternC9 },
	{ 10, NativePatternC10 }, { 3728, NativePatternC10 }, { 11, NativePatternC11 }, { 3729, NativePatternC11 },
	{ 12, NativePatternC12 }, { 13, NativePatternC13 }, { 3731, NativePatternC13 }, { 14, NativePatternC14 },
	{ 3732, NativePatternC14 }, { 15, NativePatternC15 }, { 3733, NativePatternC15 }, { 16, NativePatternC16 },
	{ 17, NativePatternC17 }, { 18, NativePatternC18 }, { 19, NativePatternC19 }, { 20, NativePatternC20 } };

} // namespace Native::C0008_DoubleStrokes
