// Two letters under an accent that falls to the right, then the same two under one that falls to the left.
// - A stem, followed upwards (1), with a bottom, a middle and a top bar (2 to 4), and the accent (5).
// - The accent (1) over an imported letter within the rectangle of its variable 1: perhaps a flick (1) before a
//   clockwise body (2), an arc that closes its eye (3), and perhaps a spur on its left (4).
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1674_GraveAndAcuteAccents {

// ---- A stem with three bars

static void NativePatternC1674( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const TDistance diagonal = s.Rect().DiagonalLength();
	generator->SetMinHeight( Part( 256, s.Height() ) );
	// The places to start from go from strict to loose, and CFit falls with them: 768 for the
	// wider rectangle, 512 for a bare chain end, 256 for a chain end of any kind.
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 819, 512, 1024 ), 130, CFit().Place( 135 ).Course( -90 ) );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 819, 512, 1024 ), 140, CFit().Place( 135 ).Course( -90 ) );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 716, 768, 1024 ), 130,
		CFit( 768 ).Place( 135 ).Course( -90 ) );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 819, 307, 1024 ),
		CFit( 512 ).Place( 100 ).Course( -90 ) );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 819, 409, 1024 ), CFit( 256 ).Place( 100 ).Course( -90 ) );
	generator->SetDirection( -135 );
	generator->SetLinearity( Part( 153, diagonal ) );
	generator->SetRelativeLinearity( Ratio( 256 ) );
	generator->SetNonPrologateAngle( 75 );
	generator->SetMaxJump( Part( 102, diagonal ) );
	generator->SetMinTrustyLength( Part( 51, diagonal ) );
}

static void RateStem( CQualityFrame& q, int fullHeight )
{
	const auto stem = q.Segment();
	// In a character 100 high, the lower bound is 25, the same as the generator's minimum height,
	// and the upper one is 40 for C1675 or 35 for C1704. The angle is tested first, and a stem at
	// exactly -135 does not pass.
	q.Test( IsAngleMore( stem->Angle(), -135 ) ) && q.AtLeast( stem->Height(), 256, fullHeight, q.Height(), 307 );
}

static void NativePatternC1675( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateStem( q, 409 );
}

// The character's whole width between two heights.
static CImageRect Rows( const CSetupFrame& s, int top, int bottom )
{
	// Takes heights as image coordinates, not as 1024ths like RelativeRect. Nothing holds them
	// inside the character: LocalizeTopBar can ask for rows above its top.
	return newRect( newPoint( s.Rect().left, top ), newPoint( s.Rect().right, bottom ) );
}

// A bar may cross the stem.
static void SetUpCourseOfBar( const CSetupFrame& s, TDirection direction, int relativeLinearity )
{
	// Holds what the bars of both stems have in common. It needs the stem as segment 1, and leaves
	// the starting places and the minimum width to its callers.
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const TDistance diagonal = s.Rect().DiagonalLength();
	generator->SetDirection( direction );
	generator->SetLinearity( Part( 204, diagonal ) );
	generator->SetRelativeLinearity( Ratio( relativeLinearity ) );
	generator->SetMaxJump( Part( 102, diagonal ) );
	generator->AcceptSingleIntersections( s.Segment( 1 ), Part( 153, diagonal ), 1 );
	generator->SetMinTrustyLength( Part( 51, diagonal ) );
}

static void NativePatternC1676( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// The same 153 is the least width in RateBar's call from C1677. If this one is raised alone,
	// narrow bars never reach their rating.
	generator->SetMinWidth( Part( 153, s.Width() ) );
	// The stem is followed upwards, so its start is its foot, where the bottom bar is expected to
	// leave it.
	generator->LocalizeStartByHypothesisStart( stem, CFit().Place( 0 ).Course( 0 ) );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 768, 1024, 1024 ), stem,
		CFit( 768 ).Place( 135 ).Course( 0 ) );
	// Heights grow downwards, so the band begins above the foot: with the foot at 90 and a stem 80
	// high, it runs from 70 to the character's bottom.
	const CImageRect band = Rows( s, stem->First().y - Round( Part( 256, stem->Height() ) ), s.Rect().bottom );
	generator->LocalizeStartByBareChainEnd( band, CFit( 512 ).Place( 180 ).Course( 0 ) );
	SetUpCourseOfBar( s, 45, 512 );
}

static void RateBar( CQualityFrame& q, TAngle steepest, int leastWidth, int fullWidth, int atLeastWidth )
{
	const auto bar = q.Segment();
	// Steepness is a plain limit, while width is graded: for C1677, in a character 100 wide, the
	// bounds are 15 and 35.
	q.Test( IsAngleLess( bar->Angle(), steepest ) )
		&& q.AtLeast( bar->Width(), leastWidth, fullWidth, q.Width(), atLeastWidth );
}

static void NativePatternC1677( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateBar( q, 45, 153, 358, 307 );
}

static void LocalizeMiddleBar( const CSetupFrame& s )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 153, 1024, 870 ), stem,
		CFit().Place( 180 ).Course( 0 ) );
	const int top = stem->Last().y;
	// Measured down from the stem's upper end, which is its last point. With that end at 10 and a
	// stem 80 high, the band runs from 22 to 78, leaving the two tips to the other bars.
	const CImageRect band
		= Rows( s, top + Round( Part( 153, stem->Height() ) ), top + Round( Part( 870, stem->Height() ) ) );
	generator->LocalizeStartByBareChainEnd( band, CFit( 768 ).Place( 180 ).Course( 0 ) );
	// Looking for the far end as well finds a bar whose near end is not free, for instance because
	// it runs into the stem.
	generator->LocalizeEndByBareChainEnd( band, CFit( 768 ).Place( 0 ).Course( 0 ) );
	// The stem's very tip is outside the band, so it is offered as a separate start, with a CFit
	// of 512.
	generator->LocalizeStartByHypothesisEnd( stem, CFit( 512 ) );
}

static void NativePatternC1678( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	s.SegmentGenerator()->SetMinWidth( Part( 102, s.Width() ) );
	LocalizeMiddleBar( s );
	SetUpCourseOfBar( s, 45, 512 );
}

static void NativePatternC1679( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateBar( q, 45, 153, 256, 307 );
}

// The margin is 0 of the character's height, which must have one.
static bool IsAbove( const CQualityFrame& q, CImagePoint point, CImagePoint other )
{
	// The comparison is strict: two points at the same height fail, whichever of them is asked
	// about.
	return HigherBy( point, other ) > Part( 0, q.Height() );
}

// Both ends of the bar are above those of the bar under it.
static bool RateOrderOfBars( CQualityFrame& q, const CSegmentRef& lower, int otherwise = 0 )
{
	// Each end is compared with its counterpart, so a slanting bar can fail on one side only. Ends
	// at 40 and 38 over a lower bar with ends at 70 and 36 pass on the left and fail on the right.
	// C1712 passes 296 as otherwise, to mark this down instead of ruling it out.
	const auto bar = q.Linear();
	return q.Test( IsAbove( q, bar->First(), lower->First() ), otherwise )
		&& q.Test( IsAbove( q, bar->Last(), lower->Last() ), otherwise );
}

static void NativePatternC1680( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Linear();
	const auto stem = q.Segment( 1 ), lower = q.Segment( 2 );
	// The bar has to be above the bottom one and clear of it. Running away from the stem is a
	// softer demand: a bar that ends no farther from it than it starts gets 296.
	RateOrderOfBars( q, lower )
		&& q.Test( !hasCommonPoints( lower, bar ) )
		&& q.Test( stem->DistanceTo( bar->Last() ) > stem->DistanceTo( bar->First() ), 296 );
}

// About as high as the stem's top, give or take a part of its height, or else above it.
static void LocalizeTopBar( const CSetupFrame& s, int margin )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	generator->SetMinWidth( Part( 153, s.Width() ) );
	// The stem's own tip is the first choice. Chain ends on the upper half of the stem and free
	// ends near or above the tip follow with lower numbers: 768, 512 and 256.
	generator->LocalizeStartByHypothesisEnd( stem, CFit() );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 0, 1024, 512 ), stem,
		CFit( 768 ).Place( -135 ).Course( 0 ) );
	// With the stem's tip at 30, a height of 80 and a margin of 204, reach is 16 and the band runs
	// from 14 to 46. C1710 passes 307, which widens it to 6 to 54.
	const int top = stem->Last().y, reach = Round( Part( margin, stem->Height() ) );
	const CImageRect around = Rows( s, top - reach, top + reach );
	generator->LocalizeEndByBareChainEnd( around, CFit( 512 ).Place( 0 ).Course( 0 ) );
	generator->LocalizeStartByBareChainEnd( around, CFit( 512 ).Place( 180 ).Course( 0 ) );
	// Goes a whole stem's height upwards, for a top bar that floats over the stem. Its rows can
	// begin outside the character.
	const CImageRect above = Rows( s, top - Round( stem->Height() ), top );
	generator->LocalizeStartByBareChainEnd( above, CFit( 256 ).Place( 180 ).Course( 0 ) );
	generator->LocalizeEndByBareChainEnd( above, CFit( 256 ).Place( 0 ).Course( 0 ) );
}

static void NativePatternC1681( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	LocalizeTopBar( s, 204 );
	SetUpCourseOfBar( s, 45, 512 );
}

static void NativePatternC1682( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateBar( q, 55, 153, 204, 512 );
}

static bool LiesMostlyRightOf( const CSegmentRef& bar, const CSegmentRef& stem )
{
	// Distances are signed, positive to the right of the upward stem, so a bar that crosses it is
	// judged by its longer side. Ends at -10 and 30 pass, since 30 > 10; ends at -10 and 5 do not.
	return stem->SignedDistanceToPoint( bar->Last() ) > -stem->SignedDistanceToPoint( bar->First() );
}

static void NativePatternC1683( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 ), lower = q.Segment( 3 );
	RateOrderOfBars( q, lower ) && q.Test( LiesMostlyRightOf( bar, stem ) ) && q.Test( !hasCommonPoints( bar, lower ) );
}

static void NativePatternC1684( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const TDistance diagonal = s.Rect().DiagonalLength();
	// An extremum may lie in the top quarter, but a bare chain end has to be higher still, in the
	// top 153/1024.
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 1024, 256 ), -135, CFit().Place( -135 ).Course( 45 ) );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 153 ), CFit().Place( -135 ).Course( 45 ) );
	generator->SetDirection( 45 );
	generator->SetLinearity( Part( 153, diagonal ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetMaxJump( Part( 102, diagonal ) );
	generator->SetMinTrustyLength( Part( 51, diagonal ) );
}

static void NativePatternC1685( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto accent = q.Segment();
	CAny any;
	// Inner and outer bounds coincide, so there is no gradual fall: an angle from 0 (to the right)
	// to 90 (straight down) fits, and any other gets the constant.
	q.Take( any, any.Direction( accent->Angle(), 0, 0, 90, 90 ) || any.Constant( 296 ) )
		&& q.Test( accent->Length() > Part( 102, q.Rect().DiagonalLength() ), 296 );
}

static void NativePatternC1686( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The accent has to start higher than the middle of the top bar and end well away from the
	// middle one. It may meet the top bar only with its own end, from the left, and not at all
	// when that bar stands farther from the stem than 102/1024 of the diagonal.
	const auto accent = q.Segment(), stem = q.Segment( 1 ), middle = q.Segment( 3 ), top = q.Segment( 4 );
	q.Test( IsAbove( q, accent->First(), top->GetMiddlePoint( Ratio( 512 ) ) ) )
		&& q.Test( !hasCommonPoints( accent, stem ) )
		&& q.Test( !hasCommonPoints( accent, top ) || accent->IsTouchedByEndFromLeft( top ) )
		&& ( distanceBetweenHypotheses( top, stem ) <= Part( 102, q.Rect().DiagonalLength() )
			|| q.Test( !hasCommonPoints( top, accent ) ) )
		&& q.Test( middle->DistanceTo( accent->Last() ) > Part( 153, q.Height() ) );
}

static void NativePatternC1687( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment( 1 ), bar = q.Segment( 4 ), accent = q.Segment( 5 );
	// Smaller coordinates are higher, so this picks the higher of the two tops: with the bar's at
	// 12 and the stem's at 10, the stem's is used. The accent is left out, so it does not lift the
	// base line.
	const CImagePoint top = bar->SafeRect().top > stem->SafeRect().top ? stem->Top() : bar->Top();
	// The second argument is true when the accent is clear of both strokes. Table entry 1716 uses
	// this function as well, so segments 1, 4 and 5 must mean the same in both characters.
	q.PlaceUpperBaseLine( top, !hasCommonPoints( bar, accent ) && !hasCommonPoints( stem, accent ) );
}

// ---- A body with an eye

static void NativePatternC1688( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The letter is measured by this rectangle, not by the character, whose size includes the
	// accent. Whatever imports the letter has to fill the variable first.
	const CImageRect box = s.Vars().Rect( 1 );
	generator->SetMaxLength( Part( 307, box.DiagonalLength() ) );
	generator->SetStrictness( Px( 1 ) );
	generator->LocalizeStartByBareChainEnd( RelativeRect( box, 921, 153, 1024, 1024 ), CFit() );
	generator->SetCounterClockwise();
	s.MakeOptional( generator );
}

static void NativePatternC1689( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto flick = q.Arc();
	// The flick must end higher than it starts. Even then the constant goes into its rating, so a
	// good shape is not enough for a full one.
	q.Test( LowerBy( flick->Last(), flick->First() ) < 0 ) && q.Constant( 296 );
}

static void NativePatternC1690( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto flick = s.Arc( 1 );
	const CImageRect box = s.Vars().Rect( 1 );
	const TDistance diagonal = box.DiagonalLength();
	// Both limits are exclusive: a box of exactly 10 by 5 pixels is still large enough.
	if( SafeRectHeight( box ) < Px( 10 ) || SafeRectWidth( box ) < Px( 5 ) ) {
		generator->CleanUp();
	}
	// With a diagonal of 100, the body may be 75 to 210 long. C1692 then grades the lower side
	// again, with bounds of 85 and 110.
	generator->SetMinLength( Part( 768, diagonal ) );
	generator->SetMaxLength( Part( 2150, diagonal ) );
	generator->SetMinWidth( Part( 307, SafeRectWidth( box ) ) );
	generator->SetMinHeight( Part( 614, SafeRectHeight( box ) ) );
	generator->DirectionStopAtEnd( -40 );
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 307, diagonal ) );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	// After a flick the body has one place to start, the flick's end. Without one, it is looked
	// for from free ends at the lower right, the lower left and the upper right, from its far end,
	// and by direction in the lower right corner.
	if( flick.IsPresent() ) {
		generator->LocalizeStartByHypothesisEnd( flick );
	} else {
		generator->LocalizeStartByBareChainEnd( RelativeRect( box, 512, 512, 1024, 1024 ), CFit() );
		generator->LocalizeStartByBareChainEnd( RelativeRect( box, 153, 819, 512, 1024 ), CFit() );
		generator->LocalizeStartByBareChainEnd( RelativeRect( box, 819, 0, 1024, 512 ), CFit() );
		generator->LocalizeEndByChainEnd( RelativeRect( box, 665, 0, 1024, 563 ) );
		generator->DirectionStopAtStart( 0 );
		generator->LocalizeStartByDirection( RelativeRect( box, 921, 921, 1024, 1024 ), 0, CFit( 153 ) );
	}
	generator->SetClockwise();
	generator->SetStrictness( Part( 133, diagonal ) );
	generator->IgnoreCircle();
}

static void NativePatternC1691( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto body = q.Arc();
	// Besides not crossing itself, the body has to go on past its lowest point: one that ends
	// right there is rejected.
	q.Test( !body->SelfCrossAtEnd() )
		&& q.Test( !body->SelfCrossAtStart() )
		&& q.Test( body->DestPointIndex() != body->BottomExtremum() );
}

static void NativePatternC1692( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto body = q.Arc(), flick = q.Arc( 1 );
	const CImageRect box = q.Vars().Rect( 1 );
	// In a box 60 high, the body's height is graded between 36 and 48, and the gap under it
	// between 3 and 21. Length and width have a constant to fall back on; jumps, height and
	// strictness do not. Without a flick, the body must also start at a free end, or it gets 296.
	const TDistance diagonal = box.DiagonalLength();
	CAny any;
	( flick.IsPresent() || q.Test( body->IsBareStart( Part( 153, q.Height() ) ), 296 ) )
		&& q.Take( any, any.AtLeast( body->TotalLength(), 870, 1126, diagonal ) || any.Constant( 307 ) )
		&& q.AtMost( body->MaxJumpLength(), 153, 307, diagonal )
		&& q.Take( any, any.AtLeast( body->Width(), 409, 563, SafeRectWidth( box ), 307 ) || any.Constant( 307 ) )
		&& q.AtLeast( body->Height(), 614, 819, SafeRectHeight( box ) )
		&& q.AtMost( LowerBy( box.bottom, body->Bottom() ), 51, 358, SafeRectHeight( box ) )
		&& q.AtMost( body->MaxStrictness(), 71, 133, diagonal )
		&& q.AtLeast( body->Curvature(), 153, 358, diagonal )
		&& q.AtMost( RighterBy( box.right, body->First() ), 358, 870, SafeRectWidth( box ), 307 );
}

static void NativePatternC1693( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto body = s.Arc( 2 );
	// A letter whose eye is filled with ink has no such arc, and C1696 takes care of that case.
	generator->SetCanCreateNullHypothesis( true );
	if( !body.IsPresent() ) {
		generator->CleanUp();
	}
	const CImageRect box = s.Vars().Rect( 1 );
	const TDistance diagonal = box.DiagonalLength();
	generator->SetMinLength( Part( 153, diagonal ) );
	generator->SetMaxLength( Part( 1331, diagonal ) );
	generator->SetMaxJump( Part( 153, diagonal ) );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->BranchingStopAtEnd();
	generator->LocalizeStartByHypothesisEnd( body );
	const TDistance height = SafeRectHeight( box );
	// Used on either side of the body's end, where a free end may begin the eye if pen lines do
	// not join. In a box 40 by 60 that is 12 to each side, with 3 and 18 for the two vertical
	// reaches.
	const TDistance aside = Part( 307, SafeRectWidth( box ) );
	generator->LocalizeStartByBareChainEnd(
		RectAround( body->Last(), aside, Part( 51, height ), aside, Part( 307, height ) ), CFit( 512 ) );
	generator->LocalizeMiddleByDirection( box.TopHalf(), 0, CFit( 153 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 256, height ) );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC1694( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto eye = q.Arc();
	q.Test( !eye->IsCircle() ) && q.Test( !eye->SelfCrossAtEnd() ) && q.Test( !eye->SelfCrossAtStart() );
}

// The eye is joined to the body at both its ends, at its start, at its end, or not at all.
static bool RateJointsOfEye( CQualityFrame& q, CImageRect box )
{
	// Needs the body in place as arc 2. The gap runs from the body's end to the eye's start, and
	// is 0 when one continues the other.
	const auto eye = q.Arc(), body = q.Arc( 2 );
	const TDistance diagonal = box.DiagonalLength(), gap = DistanceBetweenPoints( eye->First(), body->Last() );
	// Compares vertices, not positions: two ends that lie close together without sharing a vertex
	// do not continue each other.
	const bool continues = eye->SourcePointIndex() == body->DestPointIndex();
	CAny any, near;
	CAll all;
	// The four cases are tried in the order of the comment on this function. Joined at both ends
	// needs nothing more. Joined at the start, the eye must be wide enough, end near the body and
	// have no curl at its end. Joined at the end, a large gap at the start is only marked down.
	// Not joined at all, the gap is limited twice, by the letter's diagonal and by the eye's own
	// length.
	return q.Take( any,
		any.Test( continues && eye->IsTouchedByEndFromRight( body ) && body->CountCommonVerticesWith( eye ) == 2 )
		|| any.Take( all, all.Test( continues && body->CountCommonVerticesWith( eye ) == 1 )
			&& all.AtLeast( eye->Width() / SafeRectWidth( box ), 0, 204 )
			&& all.AtLeast( eye->Width() / preciseDistance( eye->Chord() ), 0, 307 )
			&& all.AtMost( body->DistanceTo( eye->Last() ), 256, 337, diagonal )
			&& all.Test( eye->EndCurlLength() / diagonal == 0 ) )
		|| any.Take( all, all.Test( eye->IsTouchedByEndFromRight( body ) && body->CountCommonVerticesWith( eye ) == 1 )
			&& all.Take( near, near.AtMost( gap / diagonal, 0, 307 ) || near.Constant( 296 ) )
			&& all.Test( eye->DestPointIndex() != body->DestPointIndex() ) )
		|| any.Take( all, all.Test( !hasCommonPoints( body, eye ) )
			&& all.AtMost( gap / diagonal, 0, 512 )
			&& all.AtMost( gap / eye->TotalLength(), 460, 921 ) ) );
}

// The loop around a closed eye is measured by the whole character, everything else by the letter.
static void NativePatternC1695( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto eye = q.Arc(), body = q.Arc( 2 );
	const CImageRect box = q.Vars().Rect( 1 );
	const TDistance diagonal = box.DiagonalLength(), length = eye->TotalLength();
	// Rejects unlikely eyes before the joints are examined. With a diagonal of 100, a length of 25
	// to 95 is best, and the outer bounds are 15 and 130. The length over the body's is a ratio
	// already, so no scale follows its bounds. An eye that ends on the body's very first vertex is
	// refused.
	if( !( q.InRange( length, 153, 256, 972, 1331, diagonal )
		&& q.InRange( length / body->TotalLength(), 102, 153, 614, 1536, 0, 307 )
		&& q.Test( LowerBy( box.top, eye->Top() ) <= Part( 0, SafeRectHeight( box ) ) )
		&& q.Test( eye->DestPointIndex() != body->SourcePointIndex() ) ) )
	{
		return;
	}

	// Guards the measurements that cut the body at the eye's last point, since there is nothing to
	// cut at unless the eye ends on the body.
	const bool endsOnBody = body->ContainsPoint( eye->DestPointIndex() );
	const bool continues = body->DestPointIndex() == eye->SourcePointIndex();
	// Kept as a lambda so that body and eye are united only when one continues the other. If
	// uniting them yields nothing, the test is passed; otherwise the joined line must not bulge
	// too far the wrong way.
	const auto bendsTogether = [&] {
		CCalligraphLinearObject* const whole = body->UniteWith( eye );
		return !whole->IsDefined() || q.AtLeast( whole->RightLinearity(), 0, 2048, q.LineThickness() );
	};
	( !endsOnBody || q.AtLeast( body->GetStartPart( eye->Last() )->TotalLength(), 102, 512, diagonal ) )
		&& RateJointsOfEye( q, box )
		&& ( !continues || bendsTogether() )
		&& q.AtMost( LowerBy( body->Last(), box.top ), 512, 768, SafeRectHeight( box ) )
		&& q.AtMost( body->DistanceTo( eye->Last() ), 307, 1126, length )
		&& q.AtMost( eye->DistanceTo( body->Last() ), 307, 768, SafeRectWidth( box ) )
		&& q.InRange( body->SignedDistanceToPoint( eye->Last() ) / diagonal, 0, 0, 102, 409 )
		&& ( !( endsOnBody && continues )
			|| q.InRange( body->GetEndPart( eye->Last() )->UniteWith( eye )->TotalLength(), 358, 819, 1843, 2355,
				q.Rect().DiagonalLength(), 307, 307 ) );
}

// An eye that is missing has been filled with ink: the body's upper half is the thicker one.
static void NativePatternC1696( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto body = q.Arc( 2 );
	// An eye that was found ends the function at once. Otherwise the constant goes in first, so a
	// letter without an eye is rated lower even if the ink explains it, and the body must end
	// freely.
	if( q.Arc().IsPresent() || !( q.Constant( 716 )
		&& q.Test( body->IsBareEnd( 0 ) )
		&& q.Test( body->LeftDimentionlessLinearity() > Ratio( 256 ) ) ) )
	{
		return;
	}
	// Thickness is taken separately for the two halves of the body's own rectangle, so the accent
	// above does not count unless it reaches into it.
	const TDistance upper = q.Tools()->ThicknessInRect( body->Rect().TopHalf() );
	const TDistance lower = q.Tools()->ThicknessInRect( body->Rect().BottomHalf() );
	CAny any;
	CAll all;
	// The test for lower > 0 has to stay first, as the next line divides by it. Thicknesses of 8
	// and 5 give 1.6, between the bounds of 1 and 2, and 8 is also over 5 pixels. If any of the
	// tests fails, the constant is used.
	q.Take( any, any.Take( all, all.Test( lower > 0 )
			&& all.AtLeast( upper / lower, 1024, 2048 )
			&& all.Test( upper > Px( 5 ) )
			&& all.Test( body->DestPointIndex() == body->FindExtremum( -80 ) ) )
		|| any.Constant( 296 ) );
}

static void NativePatternC1697( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto body = s.Arc( 2 ), eye = s.Arc( 3 );
	s.MakeOptional( generator );
	// The spur is tried when there is no eye, or when the eye closes on the body; an open eye
	// rules it out.
	if( eye.IsPresent() && !eye->IsTouchedByEndFromRight( body ) ) {
		generator->CleanUp();
	}
	const TDistance diagonal = s.Vars().Rect( 1 ).DiagonalLength();
	generator->SetMinLength( Part( 76, diagonal ) );
	generator->SetMaxLength( Part( 614, diagonal ) );
	// No jump at all: the spur has to be one unbroken line.
	generator->SetMaxJump( 0 );
	generator->SetAngleJumpCoefficient( Ratio( 256 ) );
	generator->DirectionStopAtEnd( 180 );
	// Starts on the left half of the body, from just under its top down to its foot.
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( body->Rect(), 0, 20, 512, 1024 ), body, CFit() );
	generator->SetDirection( 150 );
	generator->SetLinearity( Part( 337, diagonal ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetNonPrologateAngle( 110 );
}

static void NativePatternC1698( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// A spur that runs on into other lines gets 296, not a rejection.
	q.Test( q.Segment()->IsBareEnd( Part( 153, q.Rect().DiagonalLength() ) ), 296 );
}

// Variable 0 allows the spur any direction.
static void NativePatternC1699( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment();
	const auto body = q.Arc( 2 ), eye = q.Arc( 3 );
	const auto vars = q.Vars();
	CAny any;
	if( body.IsPresent() && eye.IsPresent() && eye->IsTouchedByEndFromRight( body ) ) {
		// Compares the spur with the line from the eye's end to the body's start. A turn of -10
		// degrees passes outright and 90 lies halfway between the bounds, but 30 satisfies neither
		// test and ends the rating.
		const TAngle turn = AngleClockWise( SafeSegmentAngle( { eye->Last(), body->First() } ), spur->Angle() );
		if( !q.Take( any, any.AngleAtLeast( turn, 60, 120 ) || any.Test( IsAngleLessOrEqual( turn, 0 ) ) ) ) {
			return;
		}
	}
	// The spur must not rise over the letter's box, must start on the body from the left and must
	// stay short: with a diagonal of 100, the bounds are 40 and 55. Ending on the body again only
	// lowers its rating to 296.
	if( !( q.Test( LowerBy( spur->Last(), vars.Rect( 1 ).top ) >= 0 )
		&& q.AtMost( spur->Length(), 409, 563, vars.Rect( 1 ).DiagonalLength() )
		&& ( vars.Flag( 0 ) || q.Direction( AngleClockWise( spur->Angle(), 180 ), -60, -45, 80, 110 ) )
		&& q.Test( spur->IsTouchedByStartFromLeft( body ) )
		&& q.Test( !body->ContainsPoint( spur->DestPointIndex() ), 296 ) ) )
	{
		return;
	}
	// The body is cut at the eye's last point below, so the eye has to end on it.
	if( eye.IsPresent() && !eye->IsCircle() && spur.IsPresent() && body->ContainsPoint( eye->DestPointIndex() ) ) {
		CCalligraphArc* const toSpur = body->GetStartPart( spur->First() );
		CCalligraphArc* const toEye = body->GetStartPart( eye->Last() );
		// The piece of the body before whichever joint comes first. It should bulge a little to
		// the left, by 10 to 51 1024ths of the character's diagonal; a straight one falls back to
		// the constant.
		CCalligraphArc* const foot = toSpur->TotalLength() < toEye->TotalLength() ? toSpur : toEye;
		q.Take( any, any.AtLeast( foot->LeftLinearity(), 10, 51, q.Rect().DiagonalLength(), 307 )
			|| any.Constant( 296 ) );
	}
}

// The accent is looked for before its letter: from a free end at the top, down to n/1024 of the character at best.
static void SetUpLeadingAccent( const CSetupFrame& s, int minLength, int lowestEnd )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const TDistance diagonal = s.Rect().DiagonalLength();
	// The letter is not known yet, so everything is measured by the whole character. With a
	// diagonal of 100, the length runs from 10 or 5, depending on the caller, up to 75. Direction
	// and linearity are left to the callers.
	generator->SetMinLength( Part( minLength, diagonal ) );
	generator->SetMaxLength( Part( 768, diagonal ) );
	generator->SetMaxHeight( Part( 768, s.Height() ) );
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 102, diagonal ) );
	generator->SetAngleJumpCoefficient( 0 );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 102 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 0, 0, 1024, lowestEnd ), CFit( 768 ) );
}

static void NativePatternC1700( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	SetUpLeadingAccent( s, 102, 307 );
	generator->SetDirection( 89 );
	generator->SetLinearity( Part( 204, s.Rect().DiagonalLength() ) );
	generator->SetRelativeLinearity( Ratio( 614 ) );
}

static bool EndsFreelyOrAtFork( const CQualityFrame& q )
{
	const auto accent = q.Segment();
	// The edges are counted only if the end is not free. Exactly three must leave the point, so a
	// plain bend or a crossing of four does not count as a fork.
	return accent->IsBareEnd( 0 )
		|| q.Tools()->OutgoingEdgesCount( accent->DestPointIndex(), Part( 102, q.Height() ) ) == 3;
}

static void NativePatternC1701( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Has no softer alternative here, while C1718 gives 296 for the same failure.
	q.Test( EndsFreelyOrAtFork( q ) );
}

static void NativePatternC1702( CProgramState& state, CTypifiedObjectBase* out )
{
	// The accent is segment 1 and the import is field 2, so the body is reached through the
	// import. Table entry 1719 uses this function too, and relies on the same order of fields.
	CQualityFrame q( state, out, Alone );
	const auto body = q.Compound( 2 ).Compound( 0 ).Arc( 2 );		// field 0 of an import is what it imports
	const CImagePoint top = body->Top();
	// As in C1687, the second argument tells whether the accent is clear of the letter.
	q.PlaceUpperBaseLine( top, !hasCommonPoints( body, q.Segment( 1 ) ) );
}

// ---- The same letters under the other accent

static void NativePatternC1703( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const TDistance diagonal = s.Rect().DiagonalLength();
	generator->SetMinHeight( Part( 256, s.Height() ) );
	// The wider the rectangle, the less of the height it covers: half the width from 716 down,
	// then from 768, and three quarters of it from 880 only.
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 716, 512, 1024 ), 145, CFit() );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 768, 512, 1024 ), 135, CFit() );
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 880, 768, 1024 ), 125, CFit() );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 716, 307, 1024 ),
		CFit( 512 ).Place( 100 ).Course( -90 ) );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 768, 614, 1024 ), CFit( 256 ).Place( 100 ).Course( -90 ) );
	// This stem gets two stopping rules at its upper end that C1674 does not set.
	generator->DirectionStopAtEnd( -140 );
	generator->BranchingStopAtEnd();
	generator->SetDirection( -135 );
	generator->SetLinearity( Part( 153, diagonal ) );
	generator->SetRelativeLinearity( Ratio( 256 ) );
	generator->SetNonPrologateAngle( 75 );
	generator->SetMaxJump( Part( 102, diagonal ) );
	generator->SetMinTrustyLength( Part( 102, diagonal ) );
}

static void NativePatternC1704( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateStem( q, 358 );
}

static void NativePatternC1705( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// Narrower bars are let in than in C1676, and C1706 lowers its least width to the same 102.
	generator->SetMinWidth( Part( 102, s.Width() ) );
	generator->LocalizeStartByHypothesisStart( stem, CFit().Place( 0 ).Course( 0 ) );
	generator->LocalizeStartByHypothesisChainEnd( RelativeRect( stem->Rect(), 0, 665, 1024, 1024 ), stem,
		CFit( 768 ).Place( 135 ).Course( 0 ) );
	// Reaches higher than in C1676: with the foot at 90 and a stem 80 high, the band starts at 62
	// instead of 70.
	const CImageRect band = Rows( s, stem->First().y - Round( Part( 358, stem->Height() ) ), s.Rect().bottom );
	generator->LocalizeStartByBareChainEnd( band, CFit( 512 ).Place( 180 ).Course( 0 ) );
	generator->LocalizeEndByBareChainEnd( band, CFit( 512 ).Place( 180 ).Course( 0 ) );
	generator->DirectionStopAtEnd( 45 );
	SetUpCourseOfBar( s, 35, 512 );
}

static void NativePatternC1706( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateBar( q, 45, 102, 307, 307 );
}

static void NativePatternC1707( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Matches the least width that C1708 hands to RateBar; the two should change together.
	generator->SetMinWidth( Part( 51, s.Width() ) );
	LocalizeMiddleBar( s );
	generator->DirectionStopAtEnd( -45 );
	SetUpCourseOfBar( s, 35, 512 );
}

static void NativePatternC1708( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateBar( q, 45, 51, 256, 307 );
}

// A bar starts on the stem, or else well to the right of it.
static bool RateStartOfBar( CQualityFrame& q, int fullDistance )
{
	const auto bar = q.Segment(), stem = q.Segment( 1 );
	CAny any;
	return q.Take( any, any.AtLeast( RighterBy( bar->First(), stem->Left() ), 0, fullDistance,
			min( 5 * q.LineThickness(), stem->Width() ) )
		|| any.Test( stem->HasPoint( bar->First() ) ) );
}

static void NativePatternC1709( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 ), lower = q.Segment( 2 );
	// Order and clearance are strict here, while a bar that lies mostly to the left gets 296. At
	// least one of the two bars must end freely, so two bars joined to something at their far ends
	// are refused.
	RateOrderOfBars( q, lower )
		&& q.Test( !hasCommonPoints( lower, bar ) )
		&& q.Test( LiesMostlyRightOf( bar, stem ), 296 )
		&& RateStartOfBar( q, 5120 )
		&& q.Test( lower->IsBareEnd( 0 ) || bar->IsBareEnd( 0 ) );
}

static void NativePatternC1710( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	LocalizeTopBar( s, 307 );
	generator->DirectionStopAtEnd( 45 );
	generator->BranchingStopAtEnd();
	// The relative linearity is 102, against 512 for the other bars.
	SetUpCourseOfBar( s, 35, 102 );
}

static void NativePatternC1711( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateBar( q, 55, 153, 307, 307 );
}

static void NativePatternC1712( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), stem = q.Segment( 1 ), lower = q.Segment( 3 );
	// The first tests fall back to 296, so a top bar that is out of order or touches the middle
	// one is marked down several times over but can stay in play. The distance from the stem is
	// asked for more strictly than in C1709: 8 times the scale instead of 5.
	RateOrderOfBars( q, lower, 296 )
		&& q.Test( stem->DistanceTo( bar->Last() ) > stem->DistanceTo( bar->First() ), 296 )
		&& q.Test( !hasCommonPoints( bar, lower ), 296 )
		&& RateStartOfBar( q, 8192 );
}

static void NativePatternC1713( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const TDistance diagonal = s.Rect().DiagonalLength();
	generator->LocalizeStartByExtremum( s.RelativeRect( 0, 0, 1024, 256 ), -45, CFit() );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 1024, 153 ), CFit() );
	generator->SetDirection( 130 );
	generator->SetLinearity( Part( 153, diagonal ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetMaxJump( Part( 102, diagonal ) );
	generator->SetMinTrustyLength( Part( 102, diagonal ) );
}

static void NativePatternC1714( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Length is all that is rated here, rising from 0 to a tenth of the diagonal; there is no test
	// of the angle as in C1685.
	q.AtLeast( q.Segment()->Length(), 0, 102, q.Rect().DiagonalLength() );
}

// The accent stands clear of the top bar, or meets it end on.
static void NativePatternC1715( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment(), stem = q.Segment( 1 );
	const auto bottom = q.Segment( 2 ), middle = q.Segment( 3 ), top = q.Segment( 4 );
	const TDistance diagonal = q.Rect().DiagonalLength();
	// Touching the top bar or the stem brings extra demands: the accent must be longer than a
	// fifth of the diagonal, or it gets 296, and in a character 100 high it must start 10 to 15
	// over the bar's top. Touching the middle or the bottom bar is refused. The top bar may stand
	// twice as far from the stem as in C1686 before contact with it is ruled out.
	if( !( q.Test( IsAbove( q, accent->First(), top->GetMiddlePoint( Ratio( 512 ) ) ) )
		&& q.Test( !hasCommonPoints( accent, stem ), 296 )
		&& q.Test( !hasCommonPoints( accent, top ) || accent->IsTouchedByEndFromLeft( top )
			|| top->IsTouchedByEndFromRight( accent ) )
		&& ( distanceBetweenHypotheses( top, stem ) <= Part( 204, diagonal )
			|| q.Test( !hasCommonPoints( top, accent ) ) )
		&& ( !( hasCommonPoints( accent, top ) || hasCommonPoints( accent, stem ) )
			|| ( q.Test( accent->Length() > Part( 204, diagonal ), 296 )
				&& q.AtLeast( LowerBy( top->Top(), accent->First() ), 102, 153, q.Height(), 307 ) ) )
		&& q.Test( !hasCommonPoints( accent, middle ) )
		&& q.Test( !hasCommonPoints( accent, bottom ) ) ) )
	{
		return;
	}
	CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( accent->Last(), stem->Last() );
	// Two strokes that end at the same vertex, or an accent that meets the top bar, are joined in
	// a way already judged above. In the remaining cases a path from one end to the other means
	// that some other line connects them, and the rating falls to 296.
	if( accent->DestPointIndex() != stem->DestPointIndex() && !hasCommonPoints( top, accent ) ) {
		q.Test( !way->IsDefined(), 296 );
	}
}

static void NativePatternC1717( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const TDistance diagonal = s.Rect().DiagonalLength();
	// Allows a shorter accent than C1700 does, half the minimum length, and lets it end as low as
	// the middle of the character.
	SetUpLeadingAccent( s, 51, 512 );
	generator->SetDirection( 145 );
	generator->SetLinearity( Part( 153, diagonal ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetMinTrustyLength( Part( 102, diagonal ) );
}

static void NativePatternC1718( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Test( EndsFreelyOrAtFork( q ), 296 );
}

// The number in an entry need not be that of its function: 1716 runs C1687 and 1719 runs C1702. A
// change to either of those reaches the characters under both accents.
extern const CNativePatterns Patterns = {
	{ 1674, NativePatternC1674 }, { 1675, NativePatternC1675 }, { 1676, NativePatternC1676 },
	{ 1677, NativePatternC1677 }, { 1678, NativePatternC1678 }, { 1679, NativePatternC1679 },
	{ 1680, NativePatternC1680 }, { 1681, NativePatternC1681 }, { 1682, NativePatternC1682 },
	{ 1683, NativePatternC1683 }, { 1684, NativePatternC1684 }, { 1685, NativePatternC1685 },
	{ 1686, NativePatternC1686 }, { 1687, NativePatternC1687 }, { 1688, NativePatternC1688 },
	{ 1689, NativePatternC1689 }, { 1690, NativePatternC1690 }, { 1691, NativePatternC1691 },
	{ 1692, NativePatternC1692 }, { 1693, NativePatternC1693 }, { 1694, NativePatternC1694 },
	{ 1695, NativePatternC1695 }, { 1696, NativePatternC1696 }, { 1697, NativePatternC1697 },
	{ 1698, NativePatternC1698 }, { 1699, NativePatternC1699 }, { 1700, NativePatternC1700 },
	{ 1701, NativePatternC1701 }, { 1702, NativePatternC1702 }, { 1703, NativePatternC1703 },
	{ 1704, NativePatternC1704 }, { 1705, NativePatternC1705 }, { 1706, NativePatternC1706 },
	{ 1707, NativePatternC1707 }, { 1708, NativePatternC1708 }, { 1709, NativePatternC1709 },
	{ 1710, NativePatternC1710 }, { 1711, NativePatternC1711 }, { 1712, NativePatternC1712 },
	{ 1713, NativePatternC1713 }, { 1714, NativePatternC1714 }, { 1715, NativePatternC1715 },
	{ 1716, NativePatternC1687 }, { 1717, NativePatternC1717 }, { 1718, NativePatternC1718 },
	{ 1719, NativePatternC1702 } };

} // namespace Native::C1674_GraveAndAcuteAccents
