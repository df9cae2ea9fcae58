// A stem (1) with a hook that hangs below it and opens to the right.
// - With a bar at its head (2), perhaps a serif on that bar (3), a bar at its foot (4), and the hook (5).
// - With nothing but the hook (2).
// Variable 0 is the rectangle of what was found.
#include "ArcAndStemMeasures.h"
#include "StrokeMeasures.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2834_StemsWithHookBelow {

// ---- With bars

static void NativePatternC2835( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const TDistance height = s.Height();
	// Sizes are given in 1024ths of a whole: 512 is half and 337 about a third. For a character of
	// 100 by 100 the box is about 50 by 33 and sits on the centre of the top half. The stem's
	// middle is sought in it, and its start upwards from it.
	const CImageRect top =
		newRect2( SafeRectCenter( s.Rect().TopHalf() ), Part( 512, s.Width() ), Part( 337, height ) );
	generator->LocalizeMiddle( top );
	generator->LocalizeStartByDirection( top, -90, CFit().Place( -85 ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetStartIndent( Part( 51, height ) );
	generator->SetEndIndent( Part( 51, height ) );
	generator->SetMaxJump( Part( 358, height ) );
	// Angles grow clockwise from 0, which points right: 90 is down, -90 is up and 180 is left. So
	// 100 means down with a slight lean to the left.
	generator->SetDirection( 100 );
	generator->SetLinearity( Part( 204, height ) );
}

// Rates the stem by its shape alone. Pattern 2853 uses this function too, so a changed bound moves
// the stems with bars and those without.
static void NativePatternC2836( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	// AtMost takes the good bound before the worst one, and the whole they are parts of comes
	// last. In a character 100 high a bulge to either side is good up to about 12 and reaches the
	// worst bound at 20. Direction takes the worst and good lower bounds, then the good and worst
	// upper ones, so leans from 73 to 145 are good.
	q.Gaps( stem, stem->Length() )
		&& q.AtMost( stem->LeftLinearity(), 122, 204, q.Height() )
		&& q.AtMost( stem->RightLinearity(), 122, 204, q.Height() )
		&& q.Direction( stem->Angle(), 45, 73, 145, 160 );
}

// The upper bar is sought around the start of the stem, so segment 1 must be found before this
// runs. The box takes the full width of the character, which lets the bar lie to either side, and
// one crossing with the stem is accepted.
static void NativePatternC2838( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeMiddle( newRect2( stem->First(), s.Width(), Part( 337, s.Height() ) ) );
	generator->AcceptSingleIntersections( stem, Part( 307, stem->TotalLength() ), 1 );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 409, s.Width() ) );
}

// A bar or a serif is whole and straight. Its bulge to the right is bounded in parts of the character's width.
static bool RateStraightness( CQualityFrame& q, int goodBulge, int worstBulge )
{
	// The left bulge has the same bounds for the three callers, while the right one depends on the
	// stroke. In a character 100 wide its good and worst values are about 32 and 40 for the upper
	// bar, 24 and 30 for the lower bar, 20 and 25 for the serif.
	const auto stroke = q.Segment();
	return q.Gaps( stroke, stroke->Length() )
		&& q.AtMost( stroke->LeftLinearity(), 204, 256, q.Width() )
		&& q.AtMost( stroke->RightLinearity(), goodBulge, worstBulge, q.Width() );
}

// This looks at the bar's own slope, good up to 56 degrees either way. Its angle with the stem is
// measured later, in NativePatternC2840.
static void NativePatternC2839( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateStraightness( q, 327, 409 ) && q.Direction( q.Segment()->Angle(), -70, -56, 56, 70 );
}

// The upper bar lies over the stem's start, or crosses the stem near it.
static bool RateBarAtHead( CQualityFrame& q )
{
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const bool touches = hasCommonPoints( stem, bar );
	const CImagePoint head = stem->First(), centre = CentreOf( bar );
	CAll all;
	// A bar that is apart from the stem is placed by its centre. With a stem 100 high the centre
	// may be up to 10 below the head or 60 above it; the good and worst bounds are equal, so these
	// limits are sharp. The stem is oriented upwards before the distance to its line is taken, so
	// that the sign means the same side. With a bar 100 long the good distances run from -52 to
	// 48, so the stem's line passes under the bar.
	if( !touches ) {
		return q.Take( all, all.AtMost( LowerBy( centre, head ), 1024, 1024, LowerBy( LevelOnStem( stem, 102 ), head ) )
			&& all.AtMost( LowerBy( head, centre ), 1024, 1024, LowerBy( head, LevelOnStem( stem, -614 ) ) )
			&& all.InRange( DistanceFromPointToLine( centre, SafeSegmentLine( safeOrient( stem->GetSegment(), -90 ) ) ),
				-665, -532, 491, 614, bar->Length() ) );
	}
	CCalligraphLinearObject* const common = commonPart( stem, bar );
	// Strokes that touch but have no defined common part pass with no further measure, whereas
	// RateBarAtFoot refuses them. Otherwise the common part must lie near the head. A positive
	// distance from a stem that runs down is on its left, so a bar 100 long may start from 6 right
	// of the stem to 116 left of it and still be good.
	return !common->IsDefined()
		|| q.Take( all, all.AtMost( preciseDistance( { head, CentreOf( common ) } ), 389, 512, stem->Length() )
			&& all.InRange( stem->SignedDistanceToPoint( bar->First() ), -204, -61, 1187, 1361, bar->Length() )
			&& all.AtMost( LowerBy( centre, head ), 512, 1024, LowerBy( LevelOnStem( stem, 409 ), head ) ) );
}

// Joins the bar to the stem. With a stem 100 long, bars from 19 to 193 are good, and the worst
// bounds are 5 and 300. A level bar (0) and an upright stem (90) give an angle of 90, the middle
// of the accepted range.
static void NativePatternC2840( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	q.Vars().Widen( 0, bar )
		&& RateBarAtHead( q )
		&& q.InRange( bar->Length(), 51, 194, 1976, 3072, stem->Length() )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 42, 146, 160 );
}

// The serif may be missing, so a null hypothesis is allowed. Its start is offered in three ways
// around the start of the bar: a chain end in the box, a chain end of the bar there, or the bar's
// start itself. From there it runs down.
static void NativePatternC2841( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto bar = s.Segment( 2 );
	const CImageRect start = newRect2( bar->First(), Part( 409, s.Width() ), Part( 204, s.Segment( 1 )->Height() ) );
	generator->LocalizeStartByChainEnd( start );
	generator->LocalizeStartByHypothesisChainEnd( start, bar, CFit() );
	generator->LocalizeStartByHypothesisStart( bar );
	generator->SetDirection( 90 );
	generator->SetCanCreateNullHypothesis( true );
	generator->SetLinearity( Part( 256, s.Width() ) );
}

// The good and worst angles are equal here, so a serif outside 30 to 160 gets no gradual loss.
static void NativePatternC2842( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateStraightness( q, 204, 256 ) && q.Direction( q.Segment()->Angle(), 30, 30, 160, 160 );
}

// The serif hangs from the left half of the bar, along the stem.
static void NativePatternC2843( CProgramState& state, CTypifiedObjectBase* out )
{
	// A serif longer than the bar is still accepted, up to one and a half times its length. It may
	// turn from the stem's direction by 60 degrees at most, a sharp limit on both sides.
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Segment(), bar = q.Segment( 2 );
	q.Vars().Widen( 0, serif )
		&& q.Test( hasCommonPoints( bar, serif ) )
		&& q.Test( preciseDistance( { serif->First(), bar->First() } ) < Part( 512, bar->Length() ) )
		&& q.InRange( serif->Length(), 51, 51, 1024, 1536, bar->Length() )
		&& q.Direction( AngleClockWise( serif->Angle(), q.Segment( 1 )->Angle() ), -60, -60, 60, 60 );
}

// The lower bar may start or end at the stem's end, or cross the stem once, so both of its ends
// are offered that point. The box around the stem's end is as wide as the character and half as
// high as the stem.
static void NativePatternC2844( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	const CImageRect foot = newRect2( stem->Last(), s.Width(), Part( 512, stem->Height() ) );
	generator->LocalizeStartByDirection( foot, -170 );
	generator->LocalizeStartByHypothesisChainEnd( foot, stem, CFit() );
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->LocalizeEndByHypothesisEnd( stem );
	generator->AcceptSingleIntersections( stem, Part( 307, stem->TotalLength() ), 1 );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 716 ) );
}

// Bounds are tighter than for the upper bar, both for the slope and for the bulge to the right.
static void NativePatternC2845( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateStraightness( q, 245, 307 ) && q.Direction( q.Segment()->Angle(), -60, -48, 48, 60 );
}

// The lower bar lies under the stem's end, or crosses the stem near it.
static bool RateBarAtFoot( CQualityFrame& q )
{
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	const bool touches = hasCommonPoints( stem, bar );
	const CImagePoint foot = stem->Last(), centre = CentreOf( bar );
	CAll all;
	if( !touches ) {
		// With a stem 100 high the centre of a separate bar is good up to 39 below the foot and at
		// worst 60. Above the foot it is good up to about 6 and at worst 10. Sideways it must lie
		// near the stem's line, good within about a fifth of the bar's length.
		return q.Take( all, all.AtMost( LowerBy( centre, foot ), 665, 1024, LowerBy( LevelOnStem( stem, 1638 ), foot ) )
			&& all.AtMost( LowerBy( foot, centre ), 665, 1024, LowerBy( foot, LevelOnStem( stem, 921 ) ) )
			&& all.InRange( stem->SignedDistanceToPoint( centre ), -675, -225, 204, 614, bar->Length() ) );
	}
	const CImageRect common = commonPart( stem, bar )->Rect();
	// IsDefined is tested first, so that the centre is taken of a defined rectangle only. The bar
	// must start left of the stem or hardly right of it, by a tenth of its length at worst, and
	// its centre may not rise above the foot by more than about a third of the stem's height.
	return q.Take( all, all.Test( common.IsDefined() )
		&& all.AtMost( preciseDistance( { foot, SafeRectCenter( common ) } ), 256, 337, stem->Length() )
		&& all.InRange( stem->SignedDistanceToPoint( bar->First() ), -102, 20, 1003, 1126, bar->Length() )
		&& all.AtMost( LowerBy( foot, centre ), 512, 1024, LowerBy( foot, LevelOnStem( stem, 675 ) ) ) );
}

// The lower bar is compared with the upper one as well: if that is 20 long, lengths from 8 to 90
// are good, and 3 and 120 are the worst. The angle with the stem is stricter than at the head. A
// bar that rises by 20 degrees against an upright stem gives 110 and fails here, while one that
// sinks by 20 gives 70 and is good.
static void NativePatternC2846( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	q.Vars().Widen( 0, bar )
		&& RateBarAtFoot( q )
		&& q.InRange( bar->Length(), 51, 194, 1976, 3072, stem->Length() )
		&& q.InRange( bar->Length(), 153, 409, 4608, 6144, q.Segment( 2 )->Length() )
		&& q.Direction( AngleClockWise( bar->Angle(), stem->Angle() ), 30, 42, 90, 100 );
}

// The hook lies low in the character, and may start on the lower half of the stem.
static void LocalizeHook( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 1 );
	generator->IgnoreCircle();
	// The box sits on a point four fifths down, so it covers from about half the character's
	// height to a tenth below its bottom. NativePatternC2847 and NativePatternC2855 both begin
	// with this and add their own starts.
	generator->LocalizeMiddle(
		newRect2( s.GetMiddlePoint( 512, 819 ), Part( 819, s.Width() ), Part( 614, s.Height() ) ) );
	generator->LocalizeStartByHypothesisChainEnd( stem->Rect().BottomHalf(), stem, CFit() );
}

// It may cross the stroke that it hangs from twice.
static void SetHookSearch( const CSetupFrame& s, const CSegmentRef& holder )
{
	// Counterclockwise means down first, then right, then up, which makes the hook open to the
	// right. The holder is the lower bar when there are bars, and the stem when there are none.
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->AcceptSingleIntersections( holder, Part( 512, holder->TotalLength() ), 2 );
}

// With bars the hook hangs from segment 4, so besides the stem's lower half both ends of that bar
// and the chain ends along it are offered as starts.
static void NativePatternC2847( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto bar = s.Segment( 4 );
	LocalizeHook( s );
	generator->LocalizeStartByHypothesisEnd( bar );
	generator->LocalizeStartByHypothesisStart( bar );
	generator->LocalizeStartByHypothesisChainEnd( bar->Rect(), bar, CFit() );
	SetHookSearch( s, bar );
	generator->SetWrongArcsAbility();
}

// Rates the hook's shape for patterns 2848 and 2856. A slight bend the other way is let through,
// down to -204, because a nearly straight hook is accepted too.
static void NativePatternC2848( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	q.Gaps( hook, hook->TotalLength() )
		&& q.InRange( hook->Curvature(), -204, -204, 1433, 2560, SizeOfArc( hook ) )
		&& q.Direction( TangentAngle( hook ), -45, 0, 129, 150 );
}

// The hook goes down from its start, which is its nearer end, to below the end of the stroke that it hangs from.
static bool RateDescentOfHook( CQualityFrame& q, const CSegmentRef& holder, TDistance size )
{
	// In a hook 50 high the bottom must be at least 20 below the start, and is good from 35.
	// Callers choose the size for the second measure: the diagonal when there are bars, the height
	// when there are none. If the start is not the nearer end, the outcome is left to
	// TakeHeightPenalty.
	const auto hook = q.Arc();
	const TDistance height = hook->Height();
	return q.AtLeast( LowerBy( hook->Bottom(), hook->First() ), 409, 716, height )
		&& q.AtLeast( LowerBy( hook->Bottom(), holder->Last() ), 0, 204, size )
		&& ( holder->DistanceTo( hook->First() ) < holder->DistanceTo( hook->Last() )
			|| TakeHeightPenalty( q, q, 819 ) );
}

// Against the stem.
static bool RateSizeOfHook( CQualityFrame& q )
{
	// With a stem from 0 to 100, the larger side of the hook is good from 15 to 125. Depth is
	// counted from level 130, which is 30 below the foot: a bottom down to 226 is good, and 250 is
	// the worst.
	const auto hook = q.Arc();
	const auto stem = q.Segment( 1 );
	const int level = LevelOnStem( stem, 1331 );
	return q.InRange( max( hook->Width(), hook->Height() ), 51, 153, 1280, 1536, stem->Length() )
		&& q.AtMost( LowerBy( hook->Bottom(), level ), 819, 1024, LowerBy( LevelOnStem( stem, 2560 ), level ) );
}

// The angle is 0 when the hook goes on along the stem and negative when it turns to the right: a
// stem at 90 and a hook at 45 give -45.
static TAngle TurnOfHook( const CQualityFrame& q )
{
	return AngleClockWise( q.Segment( 1 )->Angle(), TangentAngle( q.Arc() ) );
}

static void NativePatternC2849( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc();
	const auto stem = q.Segment( 1 ), bar = q.Segment( 4 );
	// Holds three alternatives, tried in order: a clear bulge by the right linearity, at least
	// 0.15; the same by the left one, with a turn that must then fit; or a turn close to the
	// stem's own direction.
	CAny any;
	// The hook may touch the stem or the bar but not both, unless these two meet and its end is
	// bare. A start that is both above the bar and right of the bar's line is fine, but one above
	// the bar and left of the stem is refused. Nor may the hook start left of the bar's start.
	q.Vars().Widen( 0, hook )
		&& q.Test( !hasCommonPoints( stem, hook ) || !hasCommonPoints( bar, hook )
			|| ( hasCommonPoints( bar, stem ) && hook->IsBareEnd( 0 ) ) )
		&& q.Test( bar->SignedDistanceToPoint( hook->First() ) >= 0
			|| stem->SignedDistanceToPoint( hook->First() ) <= 0 )
		&& q.AtMost( RighterBy( bar->Last(), hook->First() ), 1024, 1024, RighterBy( bar->Last(), bar->First() ) )
		&& RateDescentOfHook( q, bar, hook->Rect().DiagonalLength() )
		&& q.AtMost( bar->DistanceTo( hook->First() ), 655, 819, stem->Length() )
		&& RateSizeOfHook( q )
		&& q.Take( any, any.Test( hook->RightDimentionlessLinearity() >= Ratio( 153 ) )
			|| ( hook->LeftDimentionlessLinearity() >= Ratio( 153 )
				&& any.Direction( TurnOfHook( q ), -45, 0, 73, 100 ) )
			|| any.Direction( TurnOfHook( q ), -60, -30, 30, 60 ) );
}

// ---- Without bars

static void NativePatternC2852( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const TDistance height = s.Height();
	// Unlike NativePatternC2835, this fixes the start rather than the middle, and the box sits on
	// the top side itself, for without a bar the stem is expected to begin at the top.
	generator->LocalizeStartByDirection(
		newRect2( s.Rect().TopSide().Middle(), Part( 512, s.Width() ), Part( 337, height ) ), -90 );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->SetEndIndent( Part( 30, height ) );
	generator->SetMaxJump( Part( 358, height ) );
	generator->SetDirection( 100 );
	generator->SetLinearity( Part( 204, height ) );
}

static void NativePatternC2854( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Linear();
	// Variable 0 is set here, not widened, since the stem is the first stroke; NativePatternC2857
	// then widens it by the hook. The stem must start within a fifth of the character's height
	// from the top.
	q.Vars().Set( 0, stem->Rect() )
		&& q.Test( SafeSegmentHeight( { SafeRectLeftTop( q.Rect() ), stem->First() } ) < Part( 204, q.Height() ) );
}

// Without bars the stem itself is the holder, so its end is added to the starts from LocalizeHook.
static void NativePatternC2855( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	LocalizeHook( s );
	s.ArcGenerator()->LocalizeStartByHypothesisEnd( s.Segment( 1 ) );
	SetHookSearch( s, s.Segment( 1 ) );
}

// The hook bulges to one side and reaches left of the stem's end, or it is straight and turns aside.
static void NativePatternC2857( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc();
	const auto stem = q.Segment( 1 );
	CAny any, orHalf;
	CAll all;
	// Measures how far the extreme point stays right of x, which lies a part of the hook's width
	// left of the stem's end. For a hook 40 wide and a reach of 512, x is 20 left of that end; an
	// extreme 10 left of the end is still good, and one level with it is the worst. Past that
	// TakeHeightPenalty decides.
	const auto reachesLeft = [&]( CImagePoint extreme, int reach, int good ) {
		const int x = stem->Last().x - Round( Part( reach, hook->Width() ) );
		return any.Take( orHalf, orHalf.AtMost( RighterBy( extreme, x ), good, 1024, RighterBy( stem->Last(), x ) )
			|| TakeHeightPenalty( orHalf, q, 819 ) );
	};
	// The hook has to start near the stem's end: with a stem 100 long, 28 away is good and 40 the
	// worst.
	q.Vars().Widen( 0, hook )
		&& q.AtMost( preciseDistance( { hook->First(), stem->Last() } ), 286, 409, stem->Length() )
		&& RateDescentOfHook( q, stem, hook->Height() )
		&& RateSizeOfHook( q )
		&& q.Take( any, ( hook->RightDimentionlessLinearity() >= Ratio( 153 ) && reachesLeft( hook->Left(), 512, 512 ) )
			|| ( hook->LeftDimentionlessLinearity() >= Ratio( 153 ) && reachesLeft( hook->Right(), 409, 716 ) )
			|| any.Take( all, all.Direction( TurnOfHook( q ), -60, -30, 30, 60 )
				&& all.Direction( TurnOfHook( q ), 20, 40, 100, 100 )
				&& all.Take( orHalf, orHalf.Direction( TurnOfHook( q ), -100, -100, -40, -20 )
					|| TakeHeightPenalty( orHalf, q, 819 ) ) ) );
}

// The base line is put at the bottom of the stem, not of the hook, so the hook counts as hanging
// below the line.
static void NativePatternC2858( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.PlaceLowerBaseLine( q.Segment( 1 )->SafeRect().bottom );
}

// Numbers 2834 to 2849 serve the form with bars, 2850 to 2858 the one without. A stroke usually
// takes a search setup, a rating alone and a rating against the strokes before it, as in 2847,
// 2848 and 2849. Functions that read segments 1, 2 or 4 rely on that order.
extern const CNativePatterns Patterns = {
	{ 2834, SameAs( 2764 ) }, { 2835, NativePatternC2835 }, { 2836, NativePatternC2836 },
	{ 2837, SameAs( 2196 ) }, { 2838, NativePatternC2838 }, { 2839, NativePatternC2839 },
	{ 2840, NativePatternC2840 }, { 2841, NativePatternC2841 }, { 2842, NativePatternC2842 },
	{ 2843, NativePatternC2843 }, { 2844, NativePatternC2844 }, { 2845, NativePatternC2845 },
	{ 2846, NativePatternC2846 }, { 2847, NativePatternC2847 }, { 2848, NativePatternC2848 },
	{ 2849, NativePatternC2849 }, { 2850, SameAs( 2663 ) }, { 2851, SameAs( 2764 ) },
	{ 2852, NativePatternC2852 }, { 2853, NativePatternC2836 }, { 2854, NativePatternC2854 },
	{ 2855, NativePatternC2855 }, { 2856, NativePatternC2848 }, { 2857, NativePatternC2857 },
	{ 2858, NativePatternC2858 } };

} // namespace Native::C2834_StemsWithHookBelow
