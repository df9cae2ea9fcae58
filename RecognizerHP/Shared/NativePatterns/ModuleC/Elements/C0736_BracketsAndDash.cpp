// Square brackets: a stem (1) with a short arm at its head (2) and one at its foot, first with the arms to the right,
// then to the left. Variable 0 is the line thickness. At the end, a dash across the whole character.
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0736_BracketsAndDash {

// The stem is sought at the first black from the left, and in a band between two parts of the character's width.
static void SetUpStem( const CSetupFrame& s, int left, int right )
{
	// The middle of the stem is offered up to two places, a box at the first black and then a
	// fixed band; the limits set after that hold for whichever is taken.
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Angles run clockwise from 0 at the right, since y grows downwards. This line therefore
	// enters from the middle of the left side and goes to the right.
	const CImageLine midline( s.Frame().LeftSide().Middle(), 0 );
	const CContourPixel firstBlack = s.Tools()->FindContourPixelFromWhiteToBlack( midline );
	// A midline that meets no black gives an undefined pixel, which has no point to build a box
	// on. The band below is then the one place offered.
	if( firstBlack.IsDefined() ) {
		generator->LocalizeMiddle(
			newRect3( firstBlack.Point(), Part( 204, s.Height() ) ), CFit().Place( 180 ).Course( 100 ) );
	}
	generator->LocalizeMiddle( Region( s, left, 256, right, 768 ), CFit( 921 ) );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 307 ) );
	generator->SetMaxJump( Part( 307, s.Height() ) );
	// 100 is downwards with a slight lean to the left. The ratings and both kinds of arm count on
	// this course: they take First() for the head of the stem and Last() for its foot.
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 30, s.Height() ) );
	generator->SetEndIndent( Part( 30, s.Height() ) );
}

// Fills the generator for the stem with arms to the right, so the band is the left half, 0 to 512
// out of 1024. A setup rates nothing and leaves its second argument unnamed.
static void NativePatternC736( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpStem( s, 0, 512 );
}

// The distances of head and foot from the frame are given to the generator, and what those two
// calls return is dropped. The foot's distance is then also a condition for going on: at a height
// of 100 it must be under about 40. A stem that begins low is not stopped here.
static bool RateReachOfStem( CQualityFrame& q )
{
	const auto stem = q.Segment();
	const TDistance height = q.Height();
	const TDistance fromTop = NonSignedDistanceFromPointToSegment( stem->First(), q.Rect().TopSide() );
	const TDistance fromBottom = NonSignedDistanceFromPointToSegment( stem->Last(), q.Rect().BottomSide() );
	q.ForGenerator().AtMost( fromTop, 0, 409, height );
	q.ForGenerator().AtMost( fromBottom, 0, 409, height );
	return q.Test( fromBottom < Part( 409, height ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, stem->Length(), 204 );
}

// Height is tested as well as angle, so a long slanting stroke cannot make up for a small rise by
// its length.
static bool RateUprightStem( CQualityFrame& q )
{
	const auto stem = q.Segment();
	return q.Direction( stem->Angle(), 40, 55, 130, 160 ) && q.Test( stem->Height() > Part( 614, q.Height() ) );
}

// The two sides of the stem have different limits for straightness. They are swapped in the main
// case of NativePatternC745, where the arms go the other way, so a change to one pair probably
// concerns the other.
static void NativePatternC737( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	RateReachOfStem( q )
		&& q.AtMost( stem->LeftDimentionlessLinearity(), 102, 256 )
		&& q.AtMost( stem->RightDimentionlessLinearity(), 51, 204 )
		&& RateUprightStem( q );
}

// Around an end of the stem, by a part of the character's width.
static CImageRect AroundJoint( const CSetupFrame& s, CImagePoint joint, int width )
{
	// The callers vary the width alone: 512 where a chain end is sought, 1024 where an extremum
	// is. The height stays at 409 of the character's.
	return newRect2( joint, Part( width, s.Width() ), Part( 409, s.Height() ) );
}

// Serves the upper arms of both brackets, so it must not assume which end of the arm is at the
// stem. The stem has to be hypothesis 1 by then, because its head places the search.
static void SetUpUpperArm( const CSetupFrame& s )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByChainEnd( AroundJoint( s, s.Segment( 1 )->First(), 512 ), CFit( 921 ) );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetMaxJump( Part( 307, s.Width() ) );
	generator->SetDirection( 0 );
	generator->SetEndIndent( Part( 40, s.Width() ) );
	generator->SetStartIndent( Part( 40, s.Width() ) );
}

static void NativePatternC738( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// -40 points up and to the right, towards the free tip. The other end is offered at the stem's
	// own start.
	generator->LocalizeEndByExtremum( AroundJoint( s, stem->First(), 1024 ), -40, CFit().Place( 0 ).Course( 180 ) );
	generator->LocalizeStartByHypothesisStart( stem );
	SetUpUpperArm( s );
}

// Returns nothing, as the outcome stays in q; the chain merely stops at the first rating that
// fails. The bounds for the direction are symmetric about 0, which lets arms to either side share
// it.
static void RateShapeOfUpperArm( CQualityFrame& q )
{
	const auto arm = q.Segment();
	q.AtMost( arm->LeftDimentionlessLinearity(), 102, 256 )
		&& q.AtMost( arm->RightDimentionlessLinearity(), 102, 256 )
		&& q.AtMost( arm->WhiteSegmentsLength(), 0, 256, arm->Length(), 204 )
		&& q.Direction( arm->Angle(), -45, -30, 30, 45, 204, 204 );
}

static void NativePatternC739( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfUpperArm( q );
}

// The arm's root lies on the stem, or else one of its ends is free.
static bool IsRootedOrFree( const CQualityFrame& q, CImagePoint root )
{
	const auto arm = q.Segment();
	// The root counts for the first question alone. An arm that misses the stem still passes if
	// one of its ends is free, even the far one, so a gap at the joint does not turn it down.
	return q.Segment( 1 )->HasPoint( root ) || arm->IsBareEnd( 0 ) || arm->IsBareStart( 0 );
}

// For the upper arm it is enough that both ends are nearly free. Leaves variable 0.
static bool RateRootOfUpperArm( CQualityFrame& q, CImagePoint root )
{
	const auto arm = q.Segment();
	const TDistance thickness = q.LineThickness();
	// Set before the test, so the thickness is there for RateArmToRight and RateArmToLeft. They
	// read it for the lower arm too, whose own ratings do not set it.
	q.Vars().Set( 0, thickness );
	return q.Test( IsRootedOrFree( q, root )
		|| ( arm->IsBareEnd( 2 * thickness ) && arm->IsBareStart( 2 * thickness ) ) );
}

// An arm to the right ends off the stem; if it begins off it too, then not far to either side of the joint.
static bool RateArmToRight( CQualityFrame& q, CImagePoint joint )
{
	const auto arm = q.Segment(), stem = q.Segment( 1 );
	// Positive where the arm begins left of the joint, negative where it begins right of it. Take
	// a joint at x 100, an arm from 94 to 134 and a thickness of 5: the overhang is 6, less than
	// the reach of 34 and than 337 parts of the length, about 13. A start at 110 would give -10,
	// and the looser 768 parts apply to that side.
	const TDistance overhang = RighterBy( joint, arm->First() );
	return q.Test( !stem->HasPoint( arm->Last() ) )
		&& ( stem->HasPoint( arm->First() ) || ( q.Test( overhang < RighterBy( arm->Last(), joint ) )
			&& q.Test( overhang < max( q.Vars().Distance( 0 ), Part( 337, arm->Length() ) ) )
			&& q.Test( -overhang < max( q.Vars().Distance( 0 ), Part( 768, arm->Length() ) ) ) ) );
}

// The arm is short against the stem, has its root near the joint, and stands at about a right angle.
static bool RateArmAgainstStem( CQualityFrame& q, CImagePoint root, CImagePoint joint, int maxLength, TAngle maxAngle )
{
	const auto arm = q.Segment(), stem = q.Segment( 1 );
	// An arm at 0 and a stem at 90 make an angle of 90, inside the inner bounds of 70 and 115.
	// Callers pass as root the arm's end at the stem, which is First() for arms to the right and
	// Last() for arms to the left.
	return q.InRange( arm->Length(), 51, 102, 409, maxLength, stem->Length(), 307, 307 )
		&& q.AtMost( DistanceBetweenPoints( root, joint ), 51, 256, stem->Height() )
		&& q.Direction( AngleClockWise( arm->Angle(), stem->Angle() ), 45, 70, 115, maxAngle, 102, 204 );
}

static void NativePatternC740( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Segment(), stem = q.Segment( 1 );
	// The root has to be rated first, because the next step reads the variable 0 that it leaves.
	RateRootOfUpperArm( q, arm->First() )
		&& RateArmToRight( q, stem->First() )
		&& RateArmAgainstStem( q, arm->First(), stem->First(), 768, 135 );
}

// Holds what the two lower arms share. The indent is left to the callers, since each sets the one
// at the arm's free end.
static void SetUpLowerArm( const CSetupFrame& s )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 0 );
}

static void NativePatternC741( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// The start is offered at the stem's own end and also at a chain end around it, which lets an
	// arm be found that does not quite meet the stem.
	generator->LocalizeStartByHypothesisEnd( stem );
	generator->LocalizeStartByChainEnd( AroundJoint( s, stem->Last(), 512 ) );
	// The region goes down to 1228, beyond the 1024 of the full height, whereas the arm to the
	// left is sought no lower than 1024.
	generator->LocalizeEndByChainEnd( Region( s, 512, 512, 1024, 1228 ) );
	SetUpLowerArm( s );
	generator->SetEndIndent( Part( 51, s.Width() ) );
}

static void RateShapeOfLowerArm( CQualityFrame& q )
{
	const auto arm = q.Segment();
	q.AtMost( arm->LeftLinearity(), 102, 256, arm->Length() )
		&& q.AtMost( arm->RightLinearity(), 102, 256, arm->Length() )
		&& q.AtMost( arm->WhiteSegmentsLength(), 0, 307, arm->Length(), 204 )
		&& q.Direction( arm->Angle(), -45, -30, 30, 45 );
}

static void NativePatternC742( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfLowerArm( q );
}

// The lower arm is parallel to the upper one, and its length lies between two parts of that one's.
static bool RateArmsAlike( CQualityFrame& q, int minLength, int maxLength )
{
	// Hypothesis 2 must be the upper arm. If that is 100 long, a minLength of 337 puts the outer
	// limits at about 33 and, with a maxLength of 3072, at 300; the inner ones are fixed at 50 and
	// 200.
	const auto lower = q.Segment(), upper = q.Segment( 2 );
	return q.InRange( lower->Length(), minLength, 512, 2048, maxLength, upper->Length(), 307, 307 )
		&& q.Direction( AngleClockWise( lower->Angle(), upper->Angle() ), -60, -45, 45, 60, 102, 204 );
}

// Goes through the steps of NativePatternC740 with the stem's foot as the joint. The root must
// really touch or have a bare end, with no allowance of two thicknesses, and variable 0 is still
// the one left by pattern 740.
static void NativePatternC743( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Segment(), stem = q.Segment( 1 );
	q.Test( IsRootedOrFree( q, arm->First() ) )
		&& RateArmToRight( q, stem->Last() )
		&& RateArmAgainstStem( q, arm->First(), stem->Last(), 870, 135 )
		&& RateArmsAlike( q, 337, 3072 );
}

static void NativePatternC744( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// This band overlaps the one for the other stem between 307 and 512, so a stem a little left
	// of the middle may be found by both setups.
	SetUpStem( s, 307, 1024 );
}

static void NativePatternC745( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	if( !RateReachOfStem( q ) ) {
		return;
	}
	const auto stem = q.Segment();
	// Where both sides exceed 92, their sum is rated: 100 and 110 give 210, between 102 and 256.
	// With 80 and 110 the sides are rated singly, each by its own limits. The upright test follows
	// in both cases.
	const CFixedNumber left = stem->LeftDimentionlessLinearity(), right = stem->RightDimentionlessLinearity();
	( left > Ratio( 92 ) && right > Ratio( 92 ) ? q.AtMost( left + right, 102, 256 )
			: q.AtMost( left, 51, 204 ) && q.AtMost( right, 102, 256 ) )
		&& RateUprightStem( q );
}

// The chain end near the joint is offered as the start of this arm too, though the joint is its end.
static void NativePatternC746( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// -140 is the mirror image of the -40 used for the arm to the right. The direction remains 0,
	// so the free tip is the start of this arm and the joint its end.
	generator->LocalizeStartByExtremum(
		AroundJoint( s, stem->First(), 1024 ), -140, CFit().Place( 180 ).Course( 180 ) );
	generator->LocalizeEndByHypothesisStart( stem );
	SetUpUpperArm( s );
}

static void NativePatternC747( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// What this returns is not used, so a short arm still goes on to the rating of its shape. The
	// arms to the right have no such rating of length against width.
	q.ForGenerator().AtLeast( q.Segment()->Length(), 0, 512, q.Width() );
	RateShapeOfUpperArm( q );
}

// An arm to the left that ends off the stem ends not far to either side of the stem's foot, also the upper arm. A gap
// is measured between the outlines, where both are found.
static bool RateArmToLeft( CQualityFrame& q )
{
	const auto arm = q.Segment(), stem = q.Segment( 1 );
	const CImagePoint root = arm->Last(), foot = stem->Last();
	if( stem->HasPoint( root ) ) {
		return true;
	}
	// The larger of the thickness and a part of the length is the limit. With a thickness of 6 and
	// an arm of 10, 409 parts make about 4, so the thickness decides.
	const auto isSmall = [&]( TDistance gap, int part, TDistance length ) {
		return q.Test( gap < max( q.Vars().Distance( 0 ), Part( part, length ) ) );
	};
	// A root at or to the right of the foot overshoots the stem. With the foot at x 50, a root at
	// 53 overshoots by 3 and is held to 409 parts, while one at 42 leaves a gap of 8 and is held
	// to 870 below.
	if( RighterBy( foot, root ) <= 0 ) {
		return isSmall( RighterBy( root, foot ), 409, arm->Length() );
	}

	// The two rays start towards each other and leave the black at the facing outlines. If a foot
	// at x 50 has its edge at 47 and a root at 42 has its edge at 43, the gap counts as 4 and not
	// 8.
	const CContourPixel stemEdge = q.Tools()->FindContourPixelFromBlackToWhite( CImageLine( foot, 180 ) );
	const CContourPixel armEdge = q.Tools()->FindContourPixelFromBlackToWhite( CImageLine( root, 0 ) );
	return stemEdge.IsDefined() && armEdge.IsDefined()
		? isSmall( RighterBy( stemEdge, armEdge ), 870, preciseDistance( { arm->First(), armEdge.Point() } ) )
		: isSmall( RighterBy( foot, root ), 870, arm->Length() );
}

static void NativePatternC748( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Segment(), stem = q.Segment( 1 );
	// The arm's distance and angle are rated at the stem's head, although RateArmToLeft has
	// compared the root with the foot. Variable 0 must again be set first.
	RateRootOfUpperArm( q, arm->Last() )
		&& RateArmToLeft( q )
		&& RateArmAgainstStem( q, arm->Last(), stem->First(), 768, 135 );
}

static void NativePatternC749( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stem = s.Segment( 1 );
	// Here the end of the arm is tied to the stem and the start is sought in the lower left, the
	// reverse of NativePatternC741.
	generator->LocalizeEndByHypothesisEnd( stem );
	generator->LocalizeEndByChainEnd( AroundJoint( s, stem->Last(), 512 ) );
	generator->LocalizeStartByChainEnd( Region( s, 0, 512, 512, 1024 ) );
	SetUpLowerArm( s );
	generator->SetStartIndent( Part( 51, s.Width() ) );
}

static void NativePatternC750( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.ForGenerator().AtLeast( q.Segment()->Length(), 0, 512, q.Width() );
	RateShapeOfLowerArm( q );
}

static void NativePatternC751( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Segment(), stem = q.Segment( 1 );
	// Looser than the other three arms: the outer angle is 140 instead of 135, and the length may
	// go from 307 to 3584 parts of the upper arm's.
	q.Test( IsRootedOrFree( q, arm->Last() ) )
		&& RateArmToLeft( q )
		&& RateArmAgainstStem( q, arm->Last(), stem->Last(), 870, 140 )
		&& RateArmsAlike( q, 307, 3584 );
}

// Needs no earlier hypothesis, as the dash is sought in the whole rectangle of the character.
static void NativePatternC752( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( s.Rect(), CFit().Place( 180 ).Course( 0 ) );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetStartIndent( Part( 102, s.Width() ) );
	generator->SetEndIndent( Part( 102, s.Width() ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetDirection( 0 );
}

// The shape of the character is rated before the stroke: at a width of 100 the outer limit for its
// height is about 70. The margins at both sides are measured in line thicknesses, from a half up
// to three, so they do not grow with the width.
static void NativePatternC753( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto dash = q.Segment();
	q.AtMost( q.Height(), 204, 716, q.Width() )
		&& q.AtMost( dash->WhiteSegmentsLength(), 0, 409, dash->Length(), 102 )
		&& q.Direction( dash->Angle(), -30, -10, 10, 30, 512, 512 )
		&& q.AtMost( dash->LeftLinearity(), 102, 307, dash->Length(), 307 )
		&& q.AtMost( dash->RightLinearity(), 102, 307, dash->Length(), 307 )
		&& q.Test( dash->IsBareStart( 2 * q.LineThickness() ), 307 )
		&& q.Test( dash->IsBareEnd( 2 * q.LineThickness() ), 307 )
		&& q.AtMost( RighterBy( dash->First(), q.Rect().left ), 512, 3072, q.LineThickness(), 204 )
		&& q.AtMost( RighterBy( q.Rect().right, dash->Last() ), 512, 3072, q.LineThickness(), 204 );
}

// A const object at namespace scope has internal linkage by default; extern is what makes this
// table reachable from other sources.
extern const CNativePatterns Patterns = {
	{ 736, NativePatternC736 }, { 737, NativePatternC737 }, { 738, NativePatternC738 }, { 739, NativePatternC739 },
	{ 740, NativePatternC740 }, { 741, NativePatternC741 }, { 742, NativePatternC742 }, { 743, NativePatternC743 },
	{ 744, NativePatternC744 }, { 745, NativePatternC745 }, { 746, NativePatternC746 }, { 747, NativePatternC747 },
	{ 748, NativePatternC748 }, { 749, NativePatternC749 }, { 750, NativePatternC750 }, { 751, NativePatternC751 },
	{ 752, NativePatternC752 }, { 753, NativePatternC753 } };

} // namespace Native::C0736_BracketsAndDash
