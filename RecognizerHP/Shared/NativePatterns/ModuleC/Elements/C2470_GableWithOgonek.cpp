// A left and a right leg (1, 2), a bar (3), a serif at the left foot (4), an arch that may join the heads (5), and an
// ogonek at the right foot.
#include "CharacterRegions.h"
#include "Ogoneks.h"
#include "SlantedLegs.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C2470_GableWithOgonek {

static void NativePatternC2470( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The leg is traced downwards, from the upper band to the lower one. All later functions count
	// on this: First() of a leg is its head and Last() its foot. The two bands overlap between 409
	// and 512.
	generator->LocalizeStartByDirection( Band( s, 0, 512 ), -150 );
	generator->LocalizeEndByDirection( Band( s, 409, 1024 ), 120, CFit().Place( 150 ).Course( 120 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 120 );
	generator->SetEndIndent( Part( 76, s.Height() ) );
	generator->SetStartIndent( Part( 76, s.Height() ) );
	generator->BranchingStopAtStart();
}

static void NativePatternC2471( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	const TDistance height = q.Height();
	// The result is dropped, so a leg that starts low is still examined by the gate that follows.
	q.ForGenerator().AtMost( LowerBy( leg->SafeRect().top, q.Rect().top ), 0, 512, height, 512 );
	if( !( RateFootOfLeftLeg( q ) && q.Test( leg->Height() > Part( 256, height ) ) ) ) {
		return;
	}
	CAny any;
	q.ForGenerator().AtLeast( leg->Height(), 256, 614, height );
	const CImagePoint peak = q.At( q.Tools()->VectorExtremumInRect( Band( q, 0, 409 ), -110 ) );
	// The constant is the fallback of the group: a head far below the peak gets this fixed value,
	// so the distance alone cannot rule the leg out.
	q.ForGenerator().Take( any, any.AtMost( LowerBy( leg->First(), peak ), 0, 409, height ) || any.Constant( 512 ) );
	RateCourseOfLeftLeg( q );
}

// The leg reaches from the top of the outline to its lower left corner.
static void NativePatternC2472( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto leg = q.Linear();
	CImageTools* const tools = q.Tools();
	// For any number of contours other than one, the test passes without measuring, as the highest
	// point may then belong to another piece. The check of the foot is a separate statement and is
	// made whatever this one returns.
	q.Test( tools->NumberOfContours( q.LineThickness() ) != 1
		|| HigherBy( tools->ExtremumInRect( q.Frame(), -90 ), leg->First() ) <= Part( 337, q.FrameHeight() ), 307 );
	q.Test( RighterBy( leg->Last(), tools->ExtremumInRect( q.Frame(), 120 ) ) <= Part( 337, q.FrameWidth() ), 307 );
}

static void NativePatternC2473( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 );
	generator->SetBound( 200 );
	// The right leg may begin on the left one, so the lock on the left leg is lifted and its start
	// is offered below as a further place to start from. NativePatternC2475 then decides which
	// contacts between the legs are acceptable.
	generator->RemoveImageLock( left );
	generator->LocalizeStartByDirection( Band( s, 0, 512 ), -30, CFit( 921 ).Place( 30 ).Course( -70 ) );
	generator->LocalizeStartByHypothesisStart( left );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 256 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 60 );
	generator->BranchingStopAtEnd();
	generator->SetEndIndent( Part( 25, s.Height() ) );
	generator->SetStartIndent( Part( 76, s.Height() ) );
}

static void NativePatternC2474( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto leg = q.Segment();
	// Here the ForGenerator rating is a link of the chain, unlike in NativePatternC2471, so a
	// failure there also skips the rating of the leg's course. Size is taken as length, where the
	// left leg uses its height.
	RateFootOfRightLeg( q )
		&& q.Test( leg->Length() > Part( 256, q.Height() ) )
		&& q.ForGenerator().AtLeast( leg->Length(), 256, 819, q.Height() )
		&& RateCourseOfRightLeg( q );
}

static void NativePatternC2475( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 1 );
	q.ForGenerator().AtMost( LowerBy( right->SafeRect().bottom, left->SafeRect().bottom ), 0, 614, q.Height(), 512 );

	// Legs that stand apart have no common part, so IsDefined() has to be asked before its length
	// is read.
	CCalligraphLinearObject* const common = commonPart( left, right );
	// The lower of the two middles is measured against the other leg. With the right middle at y
	// 60 and the left at y 50, the right one is lower, and its signed distance to the left leg has
	// to be negative. As the legs run downwards, a negative distance means the right side of a leg
	// and a positive one the left side; the rules for bar and serif use the same signs.
	const CImagePoint middle = right->GetMiddlePoint( Ratio( 512 ) ), leftMiddle = left->GetMiddlePoint( Ratio( 512 ) );
	const TDistance heads = DistanceBetweenPoints( left->First(), right->First() );
	const TDistance height = max( right->Height(), left->Height() );
	// Legs that share points have to meet at a head: either the right leg starts on the left one,
	// or it passes through the left one's start. A crossing lower down, with neither head on the
	// other leg, is not accepted. Legs that stand apart need heads closer together than the height
	// of the taller leg: with heights of 80 and 100, heads 90 apart pass and heads 110 apart do
	// not.
	const bool startsOnLeft = left->HasPoint( right->First() ), passesLeftStart = right->HasPoint( left->First() );
	( !common->IsDefined() || q.AtMost( common->TotalLength(), 512, 819, min( right->Length(), left->Length() ), 307 ) )
		&& q.Test( numberOfIntersections( left, right ) <= 1 )
		&& q.Test( !left->HasPoint( right->Last() ) )
		&& q.Test( !right->HasPoint( left->Last() ) )
		&& q.Test( middle.y > leftMiddle.y ? left->SignedDistanceToPoint( middle ) < 0
			: right->SignedDistanceToPoint( leftMiddle ) > 0 )
		&& ( hasCommonPoints( left, right )
			? q.Test( startsOnLeft || passesLeftStart )
				&& q.Direction( AngleClockWise( right->Angle(), left->Angle() ), -5, 10, 150, 170 )
				&& ( !startsOnLeft || q.AtMost( heads, 409, 819, left->Length() ) )
				&& ( !passesLeftStart || q.AtMost( heads, 409, 819, right->Length() ) )
			: q.Test( heads < height )
				&& q.Test( IsAngleMore( AngleClockWise( right->Angle(), left->Angle() ), -20 ) ) )
		&& q.AtMost( LowerBy( right->First(), left->First() ), 512, 768, left->Height() )
		&& q.AtMost( LowerBy( left->First(), right->First() ), 512, 768, right->Height() )
		&& q.Test( LowerBy( right->Last(), left->Last() ) < Part( 614, height ) )
		&& q.Test( LowerBy( left->Last(), right->Last() ) < Part( 512, height ) )
		&& q.InRange( left->Length(), 307, 614, 2048, 3072, right->Length() );
}

static void NativePatternC2476( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	generator->SetBound( 75 );
	generator->ProcessedSegmentsBound( 5 );
	generator->LocalizeMiddle( Region( s, 204, 204, 921, 921 ) );
	// The bar has to touch or cross both legs, so they are locked for localization only, and jumps
	// over them are allowed further down. NativePatternC2478 accordingly lets the bar start on
	// either side of the left leg and end on either side of the right one.
	generator->AddImageLockForLocalizationOnly( left );
	generator->AddImageLockForLocalizationOnly( right );
	SetBarAcrossLegs( s, left, right, s.Height() );
	generator->AllowBlockedJump( left, true );
	generator->AllowBlockedJump( right, true );
	// The bar may be absent. Later functions therefore have to ask bar.IsPresent() before they
	// read it.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC2478( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto bar = q.Segment(), left = q.Segment( 1 ), right = q.Segment( 2 );
	if( !( q.Test( !bar->HasPoint( left->First() ) ) && q.Test( !bar->HasPoint( right->First() ) ) ) ) {
		return;
	}

	// The largest of three measures is the yardstick for the bar: with 40, 55 and 30 it is 55. It
	// can be zero or less for legs that cross, and would then be useless as a reference, so
	// RateBarOfCrossedLegs takes over in that case.
	const TDistance spread = max( RighterBy( right->Right(), left->Left() ),
		DistanceFromPointToLine( right->Last(), left->GetLine() ),
		DistanceFromPointToLine( left->Last(), right->GetLine() ) );
	const TDistance startToLeft = left->SignedDistanceToPoint( bar->First() );
	const TDistance startToRight = right->SignedDistanceToPoint( bar->First() );
	const TDistance endToLeft = left->SignedDistanceToPoint( bar->Last() );
	const TDistance endToRight = right->SignedDistanceToPoint( bar->Last() );
	// Depth is counted from the lower of the two heads, which is the one with the larger y: for
	// heads at y 12 and 20 it is counted from 20.
	const TDistance depth = LowerBy( bar->GetMiddlePoint( Ratio( 512 ) ), max( left->First().y, right->First().y ) );
	// The bar has to start on or left of the right leg and end on or right of the left leg. A
	// distance of exactly zero passes that rule but has a test of its own next to it. Since
	// endToLeft is not positive by then, -endToLeft can serve as a reference length. The joints
	// are rated only when all of this holds.
	if( q.Test( startToRight >= 0 ) && q.Test( startToRight != 0, 512 )
		&& q.Test( endToLeft <= 0 ) && q.Test( endToLeft != 0, 512 )
		&& ( spread <= 0 ? RateBarOfCrossedLegs( q, left, right )
			: q.InRange( startToLeft, -768, -409, 768, 1536, spread )
				&& q.AtLeast( startToRight, 102, 153, spread, 307 )
				&& q.AtMost( bar->Length(), 1228, 3072, spread, 307 )
				&& q.InRange( endToRight, -2048, -1024, 358, 716, spread ) )
		&& q.AtLeast( bar->Length(), 76, 307, SafeRectWidth( RectUnion( left->Rect(), right->Rect() ) ) )
		&& ( hasCommonPoints( left, right ) ? q.AtLeast( depth, 102, 256, q.Height(), 307 )
			: q.AtLeast( depth, 0, 204, HeightOfEarlierElements( q ), 307 ) )
		&& q.AtMost( abs( startToLeft ), 2560, 3584, startToRight )
		&& q.AtMost( abs( endToRight ), 2560, 3584, -endToLeft )
		&& q.Test( left->Last().y >= bar->First().y )
		&& q.Test( right->Last().y >= bar->Last().y ) )
	{
		RateJointsOfBar( q, left, right, 0 );
	}
}

// The serif runs into the foot of the left leg.
static void NativePatternC2480( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto left = s.Segment( 1 );
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 5 );
	// The serif is traced towards the leg, so its Last() is the joint at the foot and its First()
	// the free tip. NativePatternC2482 relies on this when it asks for the end to be nearer to the
	// leg than the start.
	generator->LocalizeEndByHypothesisEnd( left );
	generator->LocalizeEndByChainEnd( AroundFoot( left ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	// No gap is allowed: the serif has to be a connected stroke.
	generator->SetMaxJump( 0 );
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
	// A leg without a serif is valid too, which is why NativePatternC2483 and NativePatternC2492
	// ask for its presence.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC2481( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto serif = q.Arc();
	const TDistance height = q.Height();
	// These two tests keep the serif in the lower part of the character, by its bottom and by its
	// top, before its shape is rated.
	q.Test( HigherBy( serif->Bottom(), q.Rect().bottom ) < Part( 512, height ) )
		&& q.Test( LowerBy( serif->Top(), q.Rect().top ) > Part( 337, height ) )
		&& RateShapeOfFootSerif( q, 204, 512 )
		&& q.Direction( TangentAngle( serif ), -90, -90, 150, 150 );
}

static void NativePatternC2482( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Arc();
	const auto left = q.Segment( 1 ), bar = q.Segment( 3 );
	const TDistance line = q.LineThickness();
	// The signed distance of the free tip from the left leg, positive on the outer side. It is
	// worked out only when the chain gets there: first it must not be negative, then it must
	// exceed the distance of the joint, so a tip at 12 with a joint at 3 passes.
	const auto aside = [&] { return left->SignedDistanceToPoint( serif->First() ); };
	q.Test( serif->TotalLength() > line )
		&& q.Test( !bar.IsPresent() || LowerBy( serif->Bottom(), bar->First() ) > line )
		&& RateFootSerifAgainstLeg( q, left, serif->First() )
		&& q.Test( aside() >= 0 )
		&& q.Test( left->SignedDistanceToPoint( serif->Right() ) >= 0 )
		&& q.Test( left->DestPointIndex() == serif->DestPointIndex() || !left->HasPoint( serif->First() ) )
		&& q.Test( left->DistanceTo( serif->Last() ) < aside() )
		&& q.AtMost( DistanceBetweenPoints( serif->Last(), left->Last() ), 0, 460, left->Length(), 204 );
}

// With or without the serif: the bar lies between heads and feet, and the feet are level.
static void NativePatternC2483( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto serif = q.Arc();
	const auto left = q.Segment( 1 ), right = q.Segment( 2 ), bar = q.Segment( 3 );
	// FootWithSerif is called before serif.IsPresent() is asked, so it has to accept an absent
	// serif.
	const CImagePoint leftFoot = FootWithSerif( left, serif ), rightFoot = right->Last();
	// Each end of the bar is compared with the leg on its own side, the start with the left and
	// the end with the right. Without a bar, only the level of the feet is rated.
	if( bar.IsPresent() && !( q.AtLeast( LowerBy( bar->First(), left->First() ), 0, 256, left->Height() )
		&& RateFootBelowBar( q, left, serif, leftFoot, bar->First(), 0 )
		&& q.AtLeast( LowerBy( bar->Last(), right->First() ), 0, 256, right->Height() )
		&& q.AtLeast( LowerBy( rightFoot, bar->Last() ), 0, 153, right->Height(), 204 ) ) )
	{
		return;
	}
	// With a serif, each difference in level is set against the full drop of the leg whose foot is
	// the lower in that test. Without one, the height of the taller leg is the reference for both
	// directions, and the left leg also has to end bare.
	if( serif.IsPresent() ) {
		q.AtMost( LowerBy( leftFoot, rightFoot ), 307, 614, LowerBy( leftFoot, left->First() ) )
			&& q.AtMost( LowerBy( rightFoot, leftFoot ), 204, 512, LowerBy( rightFoot, right->First() ) );
	} else {
		const TDistance height = max( left->Height(), right->Height() );
		q.AtMost( LowerBy( rightFoot, leftFoot ), 204, 614, height )
			&& q.AtMost( LowerBy( leftFoot, rightFoot ), 256, 512, height )
			&& q.Test( left->IsBareEnd( 0 ), 665 );
	}
}

// The arch is sought only between legs that do not meet.
static void NativePatternC2484( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto left = s.Segment( 1 ), right = s.Segment( 2 );
	generator->SetBound( 30 );
	generator->ProcessedSegmentsBound( 10 );
	if( hasCommonPoints( left, right ) ) {
		generator->CleanUp();
	}
	// The arch is traced from the left head to the right one, which RateArchFromLeftToRight checks
	// later. Its start has two sources, the start of the left leg itself and chain ends around
	// that head, the second with a lower fit value.
	generator->LocalizeStartByHypothesisStart( left, CFit( 921 ) );
	generator->LocalizeEndByHypothesisStart( right );
	generator->LocalizeStartByChainEnd( AroundHeadOfLeg( left ), CFit( 819 ) );
	SetArchSearch( s );
}

static void NativePatternC2486( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Segment( 1 ), right = q.Segment( 2 );
	// The legs are passed in the order left, right throughout, matching the direction of the arch.
	// The tilt has the same bounds both ways, so neither head has to be the higher one.
	RateArchAcrossGap( q, left, right, 512, 716 )
		&& RateArchAmidHeads( q, left, right, 409, 512 )
		&& q.Direction( TiltOfArch( q, left, right ), -65, -65, 65, 65 )
		&& RateArchFromLeftToRight( q, left, right );
}

static void NativePatternC2488( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto right = s.Segment( 2 ), bar = s.Segment( 3 );
	generator->SetBound( 50 );
	generator->ProcessedSegmentsBound( 10 );
	const CImagePoint foot = right->Last();
	// The reach grows with the right leg, and the limits of the search lie that far to the left of
	// and above its foot. For a foot at (200, 300) and a reach of 40 they are 160 and 260.
	const int reach = Round( Part( 512, right->Length() ) );
	generator->LocalizeStartByHypothesisEnd( right );
	LocalizeOgonekBeyond( s, foot.x - reach, foot.y - reach );
	// An ogonek may also go on from the end of the bar, if there is one.
	if( bar.IsPresent() ) {
		generator->LocalizeStartByHypothesisEnd( bar );
	}
	generator->AcceptSingleIntersections( right, Part( 512, s.Height() ), 1 );
	SetOgonekSearch( s, 409 );
	// The left leg is locked for localization only; NativePatternC2490 afterwards turns down a
	// hook that shares a point with it.
	generator->AddImageLockForLocalizationOnly( s.Segment( 1 ) );
	// The same lower limit is tested again as hook->TotalLength() >= line in NativePatternC2490,
	// so the two should change together.
	generator->SetMinLength( s.LineThickness() );
}

static void NativePatternC2489( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Only the shape is judged here. Where the ogonek hangs is left to NativePatternC2490, and how
	// it joins the right leg to NativePatternC2491.
	RateShapeOfOgonek( q, 921, 2048 );
}

static void NativePatternC2490( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc();
	const auto left = q.Segment( 1 ), right = q.Segment( 2 ), bar = q.Segment( 3 );
	const CImagePoint bottom = hook->Bottom();
	const TDistance line = q.LineThickness();
	// The foot in the second test depends on the right leg: if that leg reaches lower than the
	// hook, the left foot is used, otherwise the right one. It may lie below the hook by less than
	// one line thickness. With the hook's bottom at y 300, the right leg's at 310 and a line of 8,
	// a left foot at 306 passes and one at 309 does not. A hook that touches the right leg may not
	// end at the point where the bar ends.
	q.Test( bottom.y > right->Bottom().y || bottom.y > left->Bottom().y
		|| DistanceFromPointToLine( bottom, right->GetLine() ) < 0 )
		&& q.Test( LowerBy( right->Bottom().y > bottom.y ? FootWithSerif( left, q.Arc( 4 ) ) : right->Last(), bottom )
			< line )
		&& q.Test( hook->TotalLength() >= line )
		&& q.Test( hook->DistanceTo( right->Last() ) < hook->DistanceTo( left->Last() ), 512 )
		&& ( !bar.IsPresent() || ( q.Test( LowerBy( bottom, bar->Last() ) > line )
			&& q.Test( !hasCommonPoints( right, hook ) || hook->DestPointIndex() != bar->DestPointIndex() ) ) )
		&& q.AtLeast( LowerBy( right->Last(), right->First() ), 204, 204, right->Height() )
		&& RateSizeOfHook( q, hook, left, right )
		&& q.Test( !hasCommonPoints( left, hook ) );
}

// Without a bar, an ogonek that just goes on from the right leg has to be bent.
static void NativePatternC2491( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Equal indices mean that the ogonek starts at the very point where the leg ends, so both
	// could be one long stroke, and only the bend tells them apart. If it starts elsewhere, no
	// bend is asked for.
	q.Test( q.Segment( 3 ).IsPresent() || q.Segment( 2 )->DestPointIndex() != q.Arc()->SourcePointIndex()
		|| LinearitySum( q.Arc() ) > Ratio( 102 ) );
}

// The letter stands on its left foot.
static void NativePatternC2492( CProgramState& state, CTypifiedObjectBase* out )
{
	const CQualityFrame q( state, out, Alone );
	const auto serif = q.Arc( 4 );
	// The right leg and the ogonek are left out, because the ogonek may hang below the line the
	// letter stands on. Larger y is lower, so a serif bottom at 205 and a leg bottom at 200 give
	// 205; without a serif the result is 200.
	const int bottom = q.Segment( 1 )->SafeRect().bottom;
	q.PlaceLowerBaseLine( serif.IsPresent() ? max<int>( serif->SafeRect().bottom, bottom ) : bottom );
}

// The entries follow the order of the letter's parts, with setup, rating alone and rating in the
// compound as separate numbers. 2477, 2479, 2485 and 2487 borrow patterns registered under other
// numbers, so part of the behaviour for the bar, serif and arch is changed there and not in this
// table.
extern const CNativePatterns Patterns = {
	{ 2470, NativePatternC2470 }, { 2471, NativePatternC2471 }, { 2472, NativePatternC2472 },
	{ 2473, NativePatternC2473 }, { 2474, NativePatternC2474 }, { 2475, NativePatternC2475 },
	{ 2476, NativePatternC2476 }, { 2477, SameAs( 1575 ) }, { 2478, NativePatternC2478 },
	{ 2479, SameAs( 69 ) }, { 2480, NativePatternC2480 }, { 2481, NativePatternC2481 },
	{ 2482, NativePatternC2482 }, { 2483, NativePatternC2483 }, { 2484, NativePatternC2484 },
	{ 2485, SameAs( 358 ) }, { 2486, NativePatternC2486 }, { 2487, SameAs( 2083 ) },
	{ 2488, NativePatternC2488 }, { 2489, NativePatternC2489 }, { 2490, NativePatternC2490 },
	{ 2491, NativePatternC2491 }, { 2492, NativePatternC2492 } };

} // namespace Native::C2470_GableWithOgonek
