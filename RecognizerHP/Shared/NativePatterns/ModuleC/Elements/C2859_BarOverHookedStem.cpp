// A bar (1) over a stem (2), perhaps with a hook from the stem's end to the right (3), a spur from the stem to the left
// (4), and a serif on the bar (5).
// Variables: 0 where the stem is sought, 1 the rectangle of the bar, 2 that of the stem with its hook.
#include "Macrons.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2859_BarOverHookedStem {

// Along the way between the upper corners, if that is wide, high up and flat.
static void NativePatternC2859( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	CImageTools* const tools = s.Tools();
	const CImageRect half = s.Rect().TopHalf();
	// The two ends are the extreme points of the top half towards the upper left (-150) and
	// towards the right, slightly up (-25).
	CCalligraphLinearObject* const way = tools->GetShortestWay( s.At( tools->VectorExtremumInRect( half, -150 ) ),
		s.At( tools->VectorExtremumInRect( half, -25 ) ) );
	// In a character of 100 by 100 the way must be wider than 70, begin less than 10 below the top
	// and be less than 30 high. Otherwise it probably dips into the stem, and the common macron
	// search is used instead.
	if( way->Width() > Part( 716, s.Width() ) && LowerBy( way->SafeRect().top, half.top ) < Part( 102, s.Height() )
		&& way->Height() < Part( 307, s.Height() ) )
	{
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect() );
	} else {
		LocalizeMacronAtTop( s );
	}
	// These settings hold for both branches. A wide part at either end may be left out, more at
	// the end than at the start.
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetStartIndent( Part( 256, s.Width() ) );
	generator->SetEndIndent( Part( 409, s.Width() ) );
	generator->SetMaxJump( Part( 307, s.Width() ) );
}

static void NativePatternC2860( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment();
	const TDistance width = q.Width(), height = q.Height();
	// This measure goes to the generator and its result is not used here, so it cannot end the
	// rating. It favours wide bars up to the full width, while the rating below is already content
	// with 70% and has its worst bound at 30%.
	q.ForGenerator().AtLeast( bar->Width(), 102, 1024, width );
	q.Test( bar->IsBareEnd( Part( 256, width ) ), 716 )
		&& q.Direction( bar->Angle(), -60, -30, 30, 70, 0, 307 )
		&& q.AtLeast( bar->Width(), 307, 716, width )
		&& q.AtMost( LowerBy( bar->SafeRect().top, q.Rect().top ), 102, 307, height )
		&& q.AtLeast( LowerBy( q.Rect().bottom, bar->SafeRect().bottom ), 409, 716, height )
		&& q.AtMost( bar->LeftLinearity() + bar->RightLinearity(), 204, 307, height )
		&& q.AtMost( bar->MaxJumpLength(), 102, 307, width );
}

// The stem is sought from the bar down; or, when there is a gap under the bar, from the first black below the gap.
static void NativePatternC2861( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Linear();
	const auto vars = q.Vars();
	const CImageRect rect = q.Rect();
	// Variable 1 is set before the first test, so it holds the bar even when that test fails.
	// Variable 0 is set only if more than two pixels remain below the bar.
	vars.Set( 1, bar->Rect() );
	if( !q.Test( LowerBy( rect.bottom, bar->Rect().bottom ) > Px( 2 ) ) ) {
		return;
	}
	// The strip begins one row below the bar, spans the whole width and is about one line
	// thickness high. With the bar's bottom at 20 and a thickness of 6 it runs from 21 to 27.
	const int top = bar->SafeRect().bottom + 1;
	const CImageRect gap = newRect4( rect.left, top, rect.right, top + Round( q.LineThickness() ) );
	const CImageRect floor = rect.BottomSide().Rect();
	// This is the default, for a stem that may touch the bar: the region includes the bar itself,
	// so the head can be found on it.
	vars.Set( 0, RectUnion( bar->Rect(), floor ) );
	// With no black in the strip the bar stands apart, and the region shrinks to start at the
	// highest point below the strip. The union with the floor keeps it as wide as the character.
	// NativePatternC2862 and NativePatternC2869 read this region.
	if( blackRemainderInRect( q.Hypothesis( 4 ), gap ) == 0 ) {
		const CImageRect below = newRect( SafeRectLeftBottom( gap ), SafeRectRightBottom( rect ) );
		const CImagePoint head = q.At( q.Tools()->VectorExtremumInRect( below, -90 ) );
		vars.Set( 0, RectUnion( newRect( head, head ), floor ) );
	}
}

// Along the way from the highest free point to the lower right corner, past the bar.
static void NativePatternC2862( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto letter = s.Hypothesis( 4 );
	const CImageRect region = s.Vars().Rect( 0 );
	// Locked points are skipped when the ends are chosen.
	CCalligraphLinearObject* way = s.Tools()->GetShortestWay( s.At( letter->ExtremumInRectIgnoreLocked( region, -90 ) ),
		s.At( letter->ExtremumInRectIgnoreLocked( s.Rect(), 45 ) ) );
	// If there is no way between the two points, the search is not bound to one and relies on the
	// places set below. If the way runs along the bar, it is cut to begin at the last common
	// point, so that the stem does not take in a piece of the bar.
	if( way->IsDefined() ) {
		CCalligraphLinearObject* const common = commonPart( way, s.Segment( 1 ) );
		if( common->IsDefined() ) {
			way = way->GetEndPart( common->Last() );
		}
		s.SearchOnlyAlong( generator, way );
	}
	generator->LocalizeStartByDirection( region.TopHalf(), -90 );
	const CImageSegment side = s.Rect().RightSide();
	// The rectangle covers the lowest fifth of the right side: from 80 to 100 for a character 100
	// high. The end is sought from there in two directions, both down and to the left.
	const CImageRect corner = newRect( GetMiddlePoint( side, 819 ), GetMiddlePoint( side, 1024 ) );
	generator->LocalizeEndByDirection( corner, 120 );
	generator->LocalizeEndByDirection( corner, 150 );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 256 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
}

// Rates the stem by its place and shape. The generator gets gradual measures, best when the end is
// at the bottom and the start is within 15% of the top. The rating itself has looser, sharp
// limits: the end less than half the height from the bottom, the start less than 80% from the top.
static void NativePatternC2863( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const TDistance height = q.Height();
	const TDistance fromBottom = NonSignedDistanceFromPointToSegment( stem->Last(), q.Rect().BottomSide() );
	q.ForGenerator().AtMost( fromBottom, 0, 512, height );
	const TDistance fromTop = NonSignedDistanceFromPointToSegment( stem->First(), q.Rect().TopSide() );
	q.ForGenerator().AtMost( fromTop, 153, 614, height );
	q.Test( fromBottom < Part( 512, height ) )
		&& q.Test( fromTop < Part( 819, height ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, stem->Length(), 204 )
		&& q.AtMost( stem->LeftLinearity(), 122, 256, stem->Length() )
		&& q.AtMost( stem->RightLinearity() + stem->LeftLinearity(), 204, 307, stem->Length() )
		&& q.Direction( stem->Angle(), 30, 60, 120, 150 );
}

// The stem should stand clear of the bar; one that reaches it starts at its middle.
static void NativePatternC2864( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Linear();
	const auto bar = q.Segment( 1 );
	const TDistance height = q.Height();
	const CImagePoint head = stem->First();
	// If black joins the head to the bar, the two strokes must share points. A head nearer to the
	// bar than one line thickness asks for a wider bar, good from 40% of the height instead of
	// 10%, and must fall on its middle part, good from 20% to 75% along it. Strokes that share
	// points must meet at the stem's own start. Variable 2 is set last, so it changes only when
	// the rest has passed.
	q.Test( stem->IsBareStart( Part( 153, height ) ), 716 )
		&& q.Test( !q.Tools()->GetShortestWay( head, bar->First() )->IsDefined() || hasCommonPoints( stem, bar ), 102 )
		&& ( bar->DistanceTo( head ) < q.LineThickness()
			? q.InRange( bar->Width(), 153, 409, 1228, 1536, height )
				&& q.InRange( ProjectionPointToSegment( head, bar->GetSegment() ), 0, 204, 768, 819, 102 )
			: q.InRange( bar->Width(), 51, 102, 1228, 1536, height ) )
		&& ( !hasCommonPoints( bar, stem )
			|| ( q.Test( bar->ContainsPoint( stem->SourcePointIndex() ) ) && q.Constant( 716 ) ) )
		&& q.Vars().Set( 2, stem->Rect() );
}

// The hook may be missing, so a null hypothesis is allowed. It starts at the stem's end, or at a
// chain end of the stem close by, and may take up half the character's height at most.
static void NativePatternC2865( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto stem = s.Segment( 2 );
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->LocalizeStartByHypothesisChainEnd( newRect3( stem->Last(), Part( 102, s.Height() ) ), stem, CFit() );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMinLength( Part( 102, s.Width() ) );
	generator->SetMaxHeight( Part( 512, s.Height() ) );
	generator->SetMaxJump( Part( 256, s.Width() ) );
	generator->IgnoreCircle();
}

// The hook falls and rises to the right, and ends freely or in a small loop.
static void NativePatternC2866( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	const TDistance height = q.Height();
	// A hook that crosses itself at its start is refused. At its end a loop is allowed, with a
	// diameter good up to 10% of the height and 15% at worst; without a loop the end must be bare.
	if( !( q.AtMost( hook->WhiteSegmentsLength(), 102, 256, q.Width() )
		&& q.Test( !hook->SelfCrossAtStart() )
		&& ( hook->SelfCrossAtEnd()
			? q.AtMost( preciseDistance( hook->GetEndPart( hook->Last() )->Diameter() ), 102, 153, height )
			: q.Test( hook->IsBareEnd( Part( 153, height ) ), 512 ) ) ) )
	{
		return;
	}
	// The hook is split at its lowest point, because the two halves run in different directions:
	// the first down or right, the second right or up. A hook that does not rise again has a
	// second half of one point. Such a half, like a circle, has no useful direction and skips the
	// measure.
	CCalligraphArc* const fall = hook->GetStartPart( hook->Bottom() );
	CCalligraphArc* const rise = hook->GetEndPart( hook->Bottom() );
	( fall->HasOnlyOnePoint() || fall->IsCircle() || q.Direction( TangentAngle( fall ), 0, 0, 80, 100 ) )
		&& ( rise->HasOnlyOnePoint() || rise->IsCircle() || q.Direction( TangentAngle( rise ), -110, -90, 0, 0 ) )
		&& q.Test( hook->Width() > Part( 102, q.Width() ) || hook->TotalLength() > Part( 102, height ) );
}

// It ends right of the stem, and stays low.
static void NativePatternC2867( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Linear();
	const auto stem = q.Segment( 2 );
	// A negative distance lies right of a stem that runs down. For lowness, take the stem's top at
	// 0 and the hook's bottom at 100: the hook's top is good from 50 and at worst 10. Variable 2
	// grows by the hook only after both have passed.
	q.Test( stem->SignedDistanceToPoint( hook->Last() ) < 0 )
		&& q.AtLeast( LowerBy( hook->SafeRect().top, stem->SafeRect().top ), 102, 512,
			LowerBy( hook->SafeRect().bottom, stem->SafeRect().top ) )
		&& q.Vars().Set( 2, RectUnion( stem->Rect(), hook->Rect() ) );
}

// With or without a hook, the stem reaches the bottom.
static void NativePatternC2868( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Variable 2 holds the stem alone if no hook was added, so one measure serves both cases. The
	// space left below is good up to 10% of the height, and 25% is the worst.
	q.AtMost( LowerBy( q.Rect().bottom, q.Vars().Rect( 2 ).bottom ), 102, 256, q.Height() );
}

// There is no spur without a hook.
static void NativePatternC2869( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 2 );
	generator->SetCanCreateNullHypothesis( true );
	if( !s.Arc( 3 ).IsPresent() ) {
		generator->CleanUp();
	}
	generator->SetLinearity( Part( 102, s.Height() ) );
	// The limit comes from the region in which the stem was sought, not from the stem found, so it
	// does not shrink with a short stem. Nothing shorter than the line is thick counts as a spur.
	generator->SetMaxLength( Part( 716, SafeRectHeight( s.Vars().Rect( 0 ) ) ) );
	generator->SetMinLength( s.LineThickness() );
	const CImageRect rect = stem->SafeRect();
	generator->SetMaxHeight( LowerBy( s.Rect().bottom, rect.top ) );
	generator->SetDirection( 180 );
	generator->LocalizeStartByHypothesisChainEnd( rect, stem, CFit() );
	// The second place for the start reaches from a tenth of the width left of the stem to the
	// stem's middle. With a character 100 wide and a stem from 50 to 60, that is 40 to 55. It lets
	// a spur begin beside the stem without touching it.
	const int left = rect.left - Round( Part( 102, s.Width() ) );
	generator->LocalizeStartByDirection( newRect4( left, rect.top, SafeRectCenter( rect ).x, rect.bottom ), -45,
		CFit( 512 ) );
	generator->SetMaxJump( Part( 102, s.Width() ) );
}

// The spur must run between straight down (90) and left (180), with some room for a slight rise up
// to 200. The lower limit is sharp.
static void NativePatternC2870( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( q.Segment()->Angle(), 90, 90, 180, 200 );
}

// The spur starts on the stem or left of it, well above its foot, and keeps off the hook.
static void NativePatternC2871( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Linear();
	const auto stem = q.Segment( 2 );
	const auto hook = q.Arc( 3 );
	// The body is the stem with its hook, so the spur's height is counted from the hook's bottom:
	// its start is good from 20% of the body's height above that. The spur's left edge should
	// reach at least as far left as the body.
	const CImageRect body = q.Vars().Rect( 2 );
	q.AtLeast( RighterBy( body.left, spur->SafeRect().left ), -204, 0, q.Width() )
		&& q.Test( spur->IsTouchedByStartFromRight( stem )
			|| ( !hasCommonPoints( spur, stem ) && stem->SignedDistanceToPoint( spur->First() ) > 0 ) )
		&& ( !hook.IsPresent() || q.Test( !hasCommonPoints( spur, hook ) ) )
		&& q.AtLeast( LowerBy( body.bottom, spur->First() ), 153, 204, SafeRectHeight( body ) );
}

// The serif may run from level to the right (0) through down (90) to a little leftwards (120),
// with sharp limits at both ends.
static void NativePatternC2873( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Segment();
	q.Direction( serif->Angle(), 0, 0, 120, 120 ) && q.Test( serif->IsBareEnd( Part( 153, q.Height() ) ), 716 );
}

// The serif is short, and ends below the bar.
static void NativePatternC2874( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Linear();
	const auto bar = q.Segment( 1 );
	// The limits are strict: less than half the bar's width and less than a quarter of the
	// character's height. A positive distance lies below a bar that runs to the right.
	q.Test( serif->Width() < Part( 512, bar->Width() ) )
		&& q.Test( serif->Height() < Part( 256, q.Height() ) )
		&& q.Test( bar->SignedDistanceToPoint( serif->Last() ) > 0 );
}

// The letter as a whole, with or without the serif.
static void NativePatternC2875( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Linear();
	const auto bar = q.Segment( 1 ), stem = q.Segment( 2 );
	const CImageRect rect = q.Rect();
	const TDistance width = q.Width(), height = q.Height();
	// The start of the bar must be bare, unless a serif that is present covers it. The black left
	// over is limited too, so that large strokes outside the pattern are not ignored.
	if( !( q.Test( bar->IsBareStart( Part( 256, width ) )
			|| ( serif.IsPresent() && serif->ContainsPoint( bar->SourcePointIndex() ) ), 716 )
		&& q.AtMost( blackRemainderInRect( q.Hypothesis( 4 ), rect ), 409, 716, height ) ) )
	{
		return;
	}
	CImageTools* const tools = q.Tools();
	// The way joins the extreme points at the lower right (45) and the lower left (135). When it
	// is shorter than a tenth of the height, both lie on one narrow foot, and that foot is on the
	// left if it stands more than a fifth of the width left of the stem with its hook.
	CCalligraphLinearObject* const base = tools->GetShortestWay(
		q.At( tools->VectorExtremumInRect( rect.BottomHalf(), 45 ) ),
		q.At( tools->VectorExtremumInRect( rect.BottomHalf(), 135 ) ) );
	const bool hasFootOnLeft = base->IsDefined() && base->TotalLength() < Part( 102, height )
		&& RighterBy( q.Vars().Rect( 2 ).left, base->SafeRect().left ) > Part( 204, width );
	// These checks matter only when the head is close to the bar; a stem that stands clear is done
	// by now. In a character 100 wide, a hooked stem may start up to 75 from the left and still be
	// good, as the hook needs room on the right. Without a hook the stem's right edge should lie
	// at least 45 from the left.
	if( bar->DistanceTo( stem->First() ) < Part( 102, height ) ) {
		q.Test( !hasFootOnLeft, 102 )
			&& ( q.Arc( 3 ).IsPresent() ? q.AtMost( RighterBy( stem->First(), rect.left ), 768, 870, width )
				: q.AtLeast( RighterBy( stem->SafeRect().right, rect.left ), 358, 460, width ) );
	}
}

// The outline above the stem counts only when the bar with its serif is clear of the stem with its spur.
static void NativePatternC2876( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bar = q.Segment( 1 ), stem = q.Segment( 2 ), spur = q.Segment( 4 ), serif = q.Segment( 5 );
	const CImagePoint top = stem->Top();
	// IsPresent comes before each use of the spur or the serif, since either may be missing.
	// Contact between bar and serif, or between stem and spur, does not count, because those
	// belong to the same side of the gap.
	const bool isJoined = hasCommonPoints( bar, stem )
		|| ( spur.IsPresent() && hasCommonPoints( bar, spur ) )
		|| ( serif.IsPresent() && hasCommonPoints( stem, serif ) )
		|| ( serif.IsPresent() && spur.IsPresent() && hasCommonPoints( spur, serif ) );
	// The line is placed by the stem's top in both cases; only the flag depends on the contact.
	q.PlaceUpperBaseLine( top, !isJoined );
}

// The order matters, as later functions read what earlier ones left: 2861 sets variables 0 and 1,
// 2864 sets variable 2, and 2867 widens it before 2868, 2871 and 2875 read it.
extern const CNativePatterns Patterns = {
	{ 2859, NativePatternC2859 }, { 2860, NativePatternC2860 }, { 2861, NativePatternC2861 },
	{ 2862, NativePatternC2862 }, { 2863, NativePatternC2863 }, { 2864, NativePatternC2864 },
	{ 2865, NativePatternC2865 }, { 2866, NativePatternC2866 }, { 2867, NativePatternC2867 },
	{ 2868, NativePatternC2868 }, { 2869, NativePatternC2869 }, { 2870, NativePatternC2870 },
	{ 2871, NativePatternC2871 }, { 2872, SameAs( 2723 ) }, { 2873, NativePatternC2873 },
	{ 2874, NativePatternC2874 }, { 2875, NativePatternC2875 }, { 2876, NativePatternC2876 } };

} // namespace Native::C2859_BarOverHookedStem
