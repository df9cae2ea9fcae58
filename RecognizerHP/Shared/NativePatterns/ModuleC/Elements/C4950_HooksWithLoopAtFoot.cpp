// A counter-clockwise hook (1) that runs down to a small loop at its lower left (2) and out to the right. A link (3)
// may join the loop to it, and a curl may hang from its start. In the second pattern, from 4962 on, a spur (4) may
// stand for the loop, and there is a descender.
// Variables: 0 the point of the hook at which the loop sits; 1 the height of the letter; 2 the hook from that point on.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C4950_HooksWithLoopAtFoot {

// ---- What both patterns have ----

static void LimitHook( const CSetupFrame& s )
{
	// Part( n, x ) is n/1024 of x, so at a character height of 100 the strictness is about 15, the
	// longest jump 25 and the least height 10. Circles are left out here, while SetUpFootLoop
	// takes nothing but circles, so the two searches do not compete for the same arc.
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 256, s.Height() ) );
	generator->SetMinHeight( Part( 102, s.Height() ) );
	generator->SetAngleJumpCoefficient( Ratio( 512 ) );
	generator->IgnoreCircle();
}

// Both limits of a rating are in 1024ths of its last argument. White gaps should stay within 102
// to 256, a tenth to a quarter of the height, and the worst dent within 102 to 153.
static bool RateGapsAndDents( CQualityFrame& q )
{
	return q.AtMost( q.Arc()->WhiteSegmentsLength(), 102, 256, q.Height() )
		&& q.AtMost( q.Arc()->MaxStrictness(), 102, 153, q.Height() );
}

// The widest gap of a loop leaves some of the loop beside it.
static bool RateGapOfLoop( CQualityFrame& q, CCalligraphArc* loop )
{
	// An arc without a jump passes at once. Otherwise the gap is measured against the loop's
	// extent along the gap's own direction, so a gap of 10 in a loop 40 wide that way counts as
	// 256, well under the lower limit of 512.
	return !loop->MaxJump().IsDefined()
		|| q.AtMost( loop->MaxJumpLength(), 512, 921, loop->Extent( SafeSegmentAngle( loop->MaxJump() ) ) );
}

// Rates the hook by itself, for both patterns. Angles run clockwise from the right, with 90
// pointing down, so -135 is the upper left of the hook and 150 its left side a little below the
// middle.
static bool RateHookShape( CQualityFrame& q )
{
	const auto hook = q.Arc();
	// The hook's back, from its upper left to its lower left. As a lambda it is cut out only if
	// the tests before it in the chain have passed.
	const auto back = [&] {
		return hook->GetPartBetween( q.At( hook->FindExtremum( -135 ) ), q.At( hook->FindExtremum( 150 ) ) );
	};
	// In order: the hook must come down well below its start; if it crosses itself there, the
	// small loop so formed must not be mostly gap; and its end must lie at least a quarter of the
	// width away from its back, which rules out a mere vertical stroke.
	return RateGapsAndDents( q )
		&& q.AtLeast( LowerBy( hook->SafeRect().bottom, hook->First() ), 102, 307, hook->Height() )
		&& ( !hook->SelfCrossAtStart() || RateGapOfLoop( q, hook->GetStartPart( hook->First() ) ) )
		&& q.AtLeast( back()->DistanceTo( hook->Last() ), 256, 307, q.Width() );
}

static void SetUpFootLoop( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	// The loop is sought around the hook's lower left corner. For a hook filling 0 to 100 both
	// ways, its middle may lie from -50 to 50 across and from 50 to 150 down, so it may stick out
	// to the left and below.
	generator->LocalizeMiddle( RelativeRect( s.Arc( 1 )->Rect(), -512, 512, 512, 1536 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 204, s.Height() ) );
	generator->SetAngleJumpCoefficient( Ratio( 512 ) );
	generator->IgnoreNonCircle();
	// One crossing with the hook is allowed, to match the limit of one intersection in
	// RateLoopOutsideHook.
	generator->AcceptSingleIntersections( s.Arc( 1 ), Part( 204, s.Height() ), 1 );
}

// The loop's leftmost point has to lie clear of the hook on its outer side, and the hook has to
// run on to the right past the loop by at least a fifth of the width. Without the last test a loop
// closing the end of the stroke would pass too.
static bool RateLoopOutsideHook( CQualityFrame& q )
{
	const auto loop = q.Linear();
	const auto hook = q.Arc( 1 );
	return q.AtLeast( hook->SignedDistanceToPoint( loop->Left() ), 102, 204, q.Width() )
		&& q.Test( numberOfIntersections( hook, loop ) <= 1 )
		&& q.AtLeast( RighterBy( hook->Last(), loop->SafeRect().right ), 204, 307, q.Width() );
}

// Variable 1 starts as the hook's height and can only grow here. With a hook 100 high, a loop
// whose bottom is 110 below the hook's top makes it 110, and one that ends 80 below leaves it at
// 100.
static bool ExtendHeightToLoop( const CQualityFrame& q )
{
	return q.Vars().Set( 1,
		max( q.Vars().Distance( 1 ), LowerBy( q.Linear()->SafeRect().bottom, q.Arc( 1 )->SafeRect().top ) ) );
}

// The link is sought at the right of the loop, within n/1024 of the character's height.
static void LocalizeLink( const CSetupFrame& s, int reach )
{
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Both ends are sought in this one square, the start on a chain end of the loop and the end on
	// one of the hook. The loop must be present, since its right extremum gives the centre.
	const CImageRect place = newRect3( s.At( s.Arc( 2 )->FindExtremum( 0 ) ), Part( reach, s.Height() ) );
	generator->LocalizeStartByHypothesisChainEnd( place, s.Arc( 2 ), CFit() );
	generator->LocalizeEndByHypothesisChainEnd( place, s.Arc( 1 ), CFit() );
}

// Allowing the null hypothesis is what keeps the pattern alive: the element is dropped, but the
// rest of the letter can still be matched without it.
static void RuleOutElement( CHypothesisGenerator* generator )
{
	generator->SetCanCreateNullHypothesis( true );
	generator->CleanUp();
}

// The generator only looks for the ends near the loop and the hook. Here they are required to be
// points of the two arcs, start on the loop and end on the hook, so a link drawn the other way
// round fails.
static bool RateLinkEnds( CQualityFrame& q )
{
	return q.Test( q.Arc( 2 )->ContainsPoint( q.Linear()->SourcePointIndex() ) )
		&& q.Test( q.Arc( 1 )->ContainsPoint( q.Linear()->DestPointIndex() ) );
}

// Takes the rating object as a parameter so that the same test can count directly, as in 4957, or
// as one of several alternatives inside a CAny, as in 4970.
static bool RateLinkAtCorner( CMemberships& m, const CQualityFrame& q, TDirection corner )
{
	return m.AtMost( DistanceBetweenPoints( q.Linear()->Last(), q.At( q.Arc( 1 )->FindExtremum( corner ) ) ), 102, 204,
		q.Height() );
}

// Where the loop meets the hook or, failing that, where the link meets the hook.
static TVectorImagePointIndex JointOnHook( const CQualityFrame& q, const CLinearRef& link )
{
	const auto hook = q.Arc( 1 );
	const auto withLoop = commonPart( hook, q.Arc( 2 ) );
	if( withLoop->IsDefined() ) {
		return withLoop->SourcePointIndex();
	}
	// If neither the loop nor a link shares a point with the hook, the hook's extremum at 150
	// stands in, so an index is returned in each case.
	return link.IsPresent() && commonPart( hook, link )->IsDefined() ? commonPart( hook, link )->SourcePointIndex()
		: hook->FindExtremum( 150 );
}

// The loop is held at its upper right.
static bool RateJointOnLoop( CQualityFrame& q, const CLinearRef& link )
{
	const auto loop = q.Arc( 2 );
	const auto withHook = commonPart( q.Arc( 1 ), loop );
	// The same order of preference as in JointOnHook: the hook itself, then the link, then a
	// fallback, here the loop's rightmost point. The link is tested for presence before it is
	// used.
	const CImagePoint joint = withHook->IsDefined() ? withHook->First()
		: link.IsPresent() && commonPart( link, loop )->IsDefined() ? commonPart( link, loop )->First() : loop->Right();
	CAny any;
	// The joint may lie up to 307 to 512 of the loop's width in from its right edge: 10 in from
	// the edge of a loop 40 wide is 256 and fits. It should also not be near the loop's bottom,
	// but for a loop flatter than two line thicknesses that height says little, so the flatness
	// alone is enough.
	return q.AtMost( RighterBy( loop->SafeRect().right, joint ), 307, 512, loop->Width() )
		&& q.Take( any, any.AtMost( LowerBy( joint, loop->SafeRect().top ), 614, 921, loop->Height() )
			|| any.Test( loop->Height() < 2 * q.LineThickness() ) );
}

// Reads variable 0, so it may be called only after 4958, 4973 or 4974 has set it.
static CImagePoint Joint( const CQualityFrame& q )
{
	return q.At( q.Vars().Index( 0 ) );
}

// The foot is the hook from the joint on. It must be a real, open piece of line, and its tangent
// should point between slightly upward to the right and downward.
static bool RateFootOfHook( CQualityFrame& q, CCalligraphArc* foot )
{
	return q.Test( !foot->HasOnlyOnePoint() ) && q.Test( !foot->IsCircle() )
		&& q.Direction( TangentAngle( foot ), -30, -10, 60, 90 );
}

// There is no short cut from the top of the hook to its end that avoids the joint.
static bool RateWayThroughJoint( CQualityFrame& q )
{
	const auto way = q.Tools()->GetShortestWay( q.Arc( 1 )->Top(), q.Arc( 1 )->Last() );
	CAny any;
	// No way at all passes. Otherwise the way should come within a fifth of the letter's height of
	// the joint; if that rating fails, the constant is taken as the alternative, so a short cut
	// does not by itself end the chain.
	return !way->IsDefined() || q.Take( any,
		any.AtMost( way->DistanceTo( Joint( q ) ), 0, 204, q.Vars().Distance( 1 ) ) || any.Constant( 102 ) );
}

// A hook that starts behind its own back has no curl.
static void SetUpHeadCurl( const CSetupFrame& s )
{
	CArcGenerator* const generator = s.ArcGenerator();
	const auto hook = s.Arc( 1 );
	if( hook->GetEndPart( hook->Top() )->SignedDistanceToPoint( hook->First() ) < 0 ) {
		generator->CleanUp();
	}
	// The curl is optional, which is why 4977 asks whether it is present.
	generator->SetCanCreateNullHypothesis( true );
	generator->SetClockwise();
}

static void LimitHeadCurl( const CSetupFrame& s, CImageRect start )
{
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByHypothesisChainEnd( start, s.Arc( 1 ), CFit() );
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetWrongArcsAbility();
}

// It hangs below the hook's start by more than n/1024 of its length, and stays above the joint.
static bool RateHeadCurl( CQualityFrame& q, int drop )
{
	const auto curl = q.Linear();
	const auto hook = q.Arc( 1 );
	// The side on which the curl touches is checked only if its first point is shared with the
	// hook; a curl that starts a little apart from it is judged by the other tests alone.
	return ( !hook->ContainsPoint( curl->SourcePointIndex() ) || q.Test( curl->IsTouchedByStartFromRight( hook ) ) )
		&& q.Test( hook->GetEndPart( hook->First() )->SignedDistanceToPoint( curl->Last() ) > 0 )
		&& q.Test( LowerBy( curl->SafeRect().bottom, hook->First() ) > Part( drop, curl->TotalLength() ) )
		&& q.AtLeast( LowerBy( Joint( q ), curl->SafeRect().bottom ), 51, 153, q.Vars().Distance( 1 ) );
}

static bool RateHeadCurlAboveLoop( CQualityFrame& q )
{
	return q.Test( LowerBy( q.Arc( 2 )->SafeRect().top, q.Linear()->SafeRect().bottom )
		> Part( 102, q.Vars().Distance( 1 ) ) );
}

// ---- The hook on the base line ----

static void NativePatternC4950( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The hook's middle lies in the upper half of the character and its end in the lower right,
	// from 614, or three fifths, on both ways.
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 512 ) );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 614, 614, 1024, 1024 ) );
	LimitHook( s );
}

static void NativePatternC4951( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The value of the chain is not used; it is the calls on q that rate, and the && stops them at
	// the first that returns false. The last test makes the hook end within a tenth of the height
	// of its lowest point, that is, on the base line.
	RateHookShape( q ) && q.Test( LowerBy( q.Arc()->SafeRect().bottom, q.Arc()->Last() ) < Part( 102, q.Height() ) );
}

static void NativePatternC4952( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// Sets variable 1 before the loop is judged; 4955 may then raise it.
	q.Vars().Set( 1, q.Linear()->Height() );
}

static void NativePatternC4953( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpFootLoop( s );
}

static void NativePatternC4954( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto loop = q.Arc();
	// Also serves as 4966 in the second pattern. A loop may enclose nothing; if it has an inner
	// part, that part should be no longer than one to two line thicknesses.
	RateGapsAndDents( q ) && RateGapOfLoop( q, loop )
		&& ( !loop->HasInternalPart()
			|| q.AtMost( loop->InternalPart()->TotalLength(), 1024, 2048, q.LineThickness() ) );
}

static void NativePatternC4955( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Linear();
	const auto hook = q.Arc( 1 );
	// The loop must begin below the hook's start and be at most about half as high as the hook.
	// The height is extended last, so a loop that fails these tests leaves variable 1 as it was.
	RateLoopOutsideHook( q )
		&& q.AtLeast( LowerBy( loop->SafeRect().top, hook->First() ), 0, 102, q.Height() )
		&& q.AtMost( loop->Height(), 460, 512, hook->Height() )
		&& ExtendHeightToLoop( q );
}

static void NativePatternC4956( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// A loop that already touches the hook needs no link.
	if( hasCommonPoints( s.Arc( 1 ), s.Arc( 2 ) ) ) {
		RuleOutElement( generator );
	}
	LocalizeLink( s, 102 );
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 102, s.Height() ) );
	generator->SetMaxLength( Part( 307, s.Width() ) );
}

static void NativePatternC4957( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateLinkEnds( q ) && RateLinkAtCorner( q, q, 150 );
}

// Leaves variable 0.
static void NativePatternC4958( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc( 1 );
	// Must come first, as Joint, and through it 4960, reads this variable. The link may be absent;
	// JointOnHook and RateJointOnLoop check for that.
	q.Vars().SetIndex( 0, JointOnHook( q, q.Linear() ) );
	if( !( q.Test( LowerBy( Joint( q ), hook->First() ) > Part( 102, q.Height() ) )
		&& RateJointOnLoop( q, q.Linear() ) ) )
	{
		return;
	}
	const auto foot = hook->GetEndPart( Joint( q ) );
	// The loop may hang below the foot by no more than 153 to 256 of the letter's height, so it
	// stays a detail at the foot and does not become a descender.
	RateFootOfHook( q, foot )
		&& q.AtMost( LowerBy( q.Arc( 2 )->SafeRect().bottom, foot->SafeRect().bottom ), 153, 256,
			q.Vars().Distance( 1 ) )
		&& RateWayThroughJoint( q );
}

static void NativePatternC4959( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpHeadCurl( s );
	LimitHeadCurl( s, newRect3( s.Arc( 1 )->First(), Part( 204, s.Height() ) ) );
}

static void NativePatternC4960( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateHeadCurl( q, 102 ) && RateHeadCurlAboveLoop( q );
}

static void NativePatternC4961( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The height including the loop should fill most of the character: with a character 100 high,
	// 95 is beyond the upper limit of about 90, while 60 is under the lower one of about 70.
	q.AtLeast( q.Vars().Distance( 1 ), 716, 921, q.Height() );
}

// ---- The hook over a descender ----

static void NativePatternC4962( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// Both areas lie higher than in 4950, the end between 409 and 819, because the descender takes
	// up the space below.
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 409 ) );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 614, 409, 1024, 819 ) );
	LimitHook( s );
}

static void NativePatternC4963( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	// These two ratings go through ForGenerator and stand outside the chain, so both are made
	// whatever RateHookShape returns. They ask that the hook reach far enough to the right and
	// begin near the top.
	q.ForGenerator().AtMost( RighterBy( q.Rect().right, hook->Last() ), 0, 716, q.Width() );
	q.ForGenerator().AtMost( LowerBy( hook->SafeRect().top, q.Rect().top ), 0, 512, q.Height() );
	RateHookShape( q );
}

static void NativePatternC4964( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Linear();
	q.Vars().Set( 1, hook->Height() );
	// The foot may rise again from the hook's lowest point by a third to a half of the hook's
	// height; 4951 allows only a tenth.
	q.AtMost( LowerBy( hook->SafeRect().bottom, hook->Last() ), 307, 512, hook->Height() );
}

static void NativePatternC4965( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The loop is optional here, so the later steps must test it for presence before using it.
	generator->SetCanCreateNullHypothesis( true );
	SetUpFootLoop( s );
}

static void NativePatternC4967( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto loop = q.Linear();
	const auto hook = q.Arc( 1 );
	// Looser than 4955: the loop may begin up to a tenth of the character's height above the
	// hook's start, and may be up to about 0.7 of the hook's height.
	RateLoopOutsideHook( q )
		&& q.AtLeast( LowerBy( loop->SafeRect().top, hook->First() ), -102, 0, q.Height() )
		&& q.AtMost( loop->Height(), 512, 716, hook->Height(), 307 )
		&& ExtendHeightToLoop( q );
}

static void NativePatternC4968( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto loop = s.Arc( 2 );
	// Presence is tested first, because there is nothing to compare with the hook if the loop is
	// absent. In consequence a link is found only where there is a loop apart from the hook, and
	// 4974 relies on this.
	if( !loop.IsPresent() || hasCommonPoints( s.Arc( 1 ), loop ) ) {
		RuleOutElement( generator );
	}
	if( loop.IsPresent() ) {
		LocalizeLink( s, 153 );
	}
	generator->SetDirection( 0 );
	generator->SetLinearity( Part( 102, s.Height() ) );
	generator->SetMaxLength( Part( 512, s.Vars().Distance( 1 ) ) );
}

static void NativePatternC4969( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.AtMost( q.Segment()->Length(), 307, 614, q.Width() );
}

static void NativePatternC4970( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	CAny any;
	// The link may meet the hook at its lower left or almost at its leftmost point. The second
	// corner is tried only if the first fails.
	RateLinkEnds( q ) && q.Take( any, RateLinkAtCorner( any, q, 150 ) || RateLinkAtCorner( any, q, 170 ) );
}

// The spur.
static void NativePatternC4971( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto hook = s.Arc( 1 );
	// Loop and spur exclude each other. This also means that variable 0 is set from the spur in
	// 4973 or from the loop in 4974, but not from both.
	if( s.Arc( 2 ).IsPresent() ) {
		RuleOutElement( generator );
	}
	// Downward and a little to the left, starting near the hook's leftmost region and at most
	// about 0.7 of the letter's height.
	generator->SetDirection( 120 );
	generator->LocalizeStartByHypothesisChainEnd( newRect3( s.At( hook->FindExtremum( 170 ) ),
		Part( 102, s.Height() ) ), hook, CFit() );
	generator->SetLinearity( Part( 102, s.Height() ) );
	generator->SetMaxHeight( Part( 716, s.Vars().Distance( 1 ) ) );
}

static void NativePatternC4972( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto spur = q.Segment();
	q.Direction( spur->Angle(), 90, 90, 150, 170 ) && q.Test( spur->IsBareEnd( Part( 102, q.Height() ) ) );
}

// The spur goes straight on from the hook's back. Leaves variable 0.
static void NativePatternC4973( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Linear();
	const auto hook = q.Arc( 1 );
	const auto vars = q.Vars();
	if( !( q.Test( hook->ContainsPoint( spur->SourcePointIndex() ) )
		&& q.InRange( LowerBy( hook->SafeRect().bottom, spur->Last() ), -256, -153, 102, 204, vars.Distance( 1 ) )
		&& q.Test( spur->IsTouchedByStartFromRight( hook ) ) ) )
	{
		return;
	}
	vars.SetIndex( 0, spur->SourcePointIndex() );
	// The back from the top of the hook to the spur is joined with the spur into one line, and its
	// bulges to both sides are added. A kink where the spur begins makes the sum large.
	const auto back = hook->GetPartBetween( hook->Top(), spur->First() )->UniteWith( spur );
	q.Test( back->IsDefined() )
		&& q.AtMost( back->LeftLinearity() + back->RightLinearity(), 102, 256, vars.Distance( 1 ) );
}

// Leaves variable 2, and variable 0 if there is a loop.
static void NativePatternC4974( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	const auto hook = q.Arc( 1 ), loop = q.Arc( 2 ), foot = vars.Arc( 2 );
	const auto link = q.Linear( 3 );
	// Without a loop variable 0 is left alone and keeps what 4973 took from the spur.
	if( loop.IsPresent() && !( vars.SetIndex( 0, JointOnHook( q, link ) ) && RateJointOnLoop( q, link ) ) ) {
		return;
	}
	// Computed only now, because Joint needs the variable 0 set just above.
	const TDistance height = vars.Distance( 1 ), drop = LowerBy( Joint( q ), hook->First() );
	CAny any;
	// Normally the joint lies below the hook's start. With a link it may lie up to a tenth of the
	// height above it, provided the loop itself is clearly below. The link's presence is tested
	// before the loop is used, and a link implies a loop.
	q.Take( any, any.AtLeast( drop, 0, 102, height ) || any.Test( link.IsPresent() && drop > Part( -102, height )
			&& LowerBy( loop->SafeRect().top, hook->First() ) > Part( 102, height ) ) )
		&& vars.SetArc( 2, hook->GetEndPart( Joint( q ) ) )
		&& RateFootOfHook( q, foot )
		&& ( !loop.IsPresent()
			|| q.AtMost( LowerBy( loop->SafeRect().bottom, foot->SafeRect().bottom ), 204, 307, height ) )
		&& RateWayThroughJoint( q );
}

static void NativePatternC4975( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	const auto hook = s.Arc( 1 );
	SetUpHeadCurl( s );
	// A hook that crosses itself at its start has the curl sought right around that start,
	// otherwise in a wider area placed by the hook's top.
	LimitHeadCurl( s, hook->SelfCrossAtStart() ? newRect3( hook->First(), Part( 204, s.Height() ) )
		: newRect1( hook->Top(), Part( 307, s.Width() ), Part( -512, s.Width() ), Part( 614, s.Vars().Distance( 1 ) ),
			Px( -1 ) ) );
}

static void NativePatternC4976( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// With a drop of 0 it is enough that the curl reaches below the hook's start at all, where
	// 4960 asks for a tenth of the curl's length.
	RateHeadCurl( q, 0 ) && ( !q.Arc( 2 ).IsPresent() || RateHeadCurlAboveLoop( q ) );
}

// Under a large loop or curl at the head the spur may be short.
static void NativePatternC4977( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto curl = q.Linear();
	const auto hook = q.Arc( 1 );
	const auto spur = q.Segment( 4 );
	if( !spur.IsPresent() ) {
		return;
	}
	// With a letter 100 high, a spur 8 high lies between the lower limits of 0 and 10 if the head
	// is large, but falls short of the 20 needed otherwise. The upper limits are the same in both
	// cases.
	const TDistance height = q.Vars().Distance( 1 );
	( hook->SelfCrossAtStart() && hook->GetStartPart( hook->First() )->Height() > Part( 256, height ) )
		|| ( curl.IsPresent() && curl->TotalLength() > Part( 512, height ) )
			? q.InRange( spur->Height(), 0, 102, 512, 716, height )
				: q.InRange( spur->Height(), 204, 256, 512, 716, height );
}

// The descender may cross the hook's foot.
static void NativePatternC4978( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Variable 2 comes from 4974, so that step has to be done before this one.
	const auto foot = s.Vars().Arc( 2 );
	generator->SetDirection( 90 );
	// The end may lie up to a fifth of the height below the character's frame, as 1228 is 1.2
	// times 1024; the maximum length of 1.3 heights leaves room for that.
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 716, 1024, 1228 ), CFit().Place( 90 ) );
	generator->LocalizeEndByDirection( s.RelativeRect( 0, 819, 1024, 1126 ), 90, CFit().Place( 90 ) );
	generator->SetMaxLength( Part( 1331, s.Height() ) );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->AcceptSingleIntersections( foot, Part( 204, s.Height() ), 1 );
	generator->AllowBlockedJump( foot, true );
}

static void NativePatternC4979( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto descender = q.Segment();
	// The direction may lean widely to either side of straight down. The descender must start at
	// least 0.3 of the height below the top, which keeps it apart from the hook's back, and end
	// close to the bottom of the character.
	q.Direction( descender->Angle(), 15, 45, 160, 170 )
		&& q.AtMost( descender->WhiteSegmentsLength(), 51, 102, q.Height() )
		&& q.AtMost( descender->LeftLinearity() + descender->RightLinearity(), 153, 204, q.Height(), 307 )
		&& q.AtLeast( LowerBy( descender->SafeRect().top, q.Rect().top ), 307, 409, q.Height() )
		&& q.AtMost( LowerBy( q.Rect().bottom, descender->SafeRect().bottom ), 102, 153, q.Height() )
		&& q.AtLeast( descender->Height(), 0, 153, q.Height() );
}

// What the descender has before the foot comes from the hook's inside, and what it has after leaves to the outside.
static bool RateDescenderAcrossFoot( CQualityFrame& q )
{
	const auto descender = q.Segment();
	const auto common = commonPart( descender, q.Vars().Arc( 2 ) );
	// A descender that shares no point with the foot has nothing to be checked here.
	if( !common->IsDefined() ) {
		return true;
	}
	const auto before = descender->GetStartPart( common->First() ), after = descender->GetEndPart( common->Last() );
	// What sticks out beyond the foot must be at least as long as the line is thick, or else is
	// rated by its length against the width. A piece that is a single point has no side from which
	// it could touch, so the side tests skip it.
	return ( after->Length() >= q.LineThickness() || q.AtLeast( after->TotalLength(), 102, 153, q.Width() ) )
		&& ( before->HasOnlyOnePoint() || q.Test( before->IsTouchedByEndFromLeft( q.Arc( 1 ) ) ) )
		&& ( after->HasOnlyOnePoint() || q.Test( after->IsTouchedByStartFromRight( q.Arc( 1 ) ) ) );
}

static void NativePatternC4980( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto descender = q.Segment();
	const auto loop = q.Arc( 2 ), foot = q.Vars().Arc( 2 );
	const bool onLoop = loop.IsPresent() && hasCommonPoints( descender, loop );
	// If the descender shares points with the loop, it must start on it, leave it on the right
	// side of its course and begin not far from the hook.
	if( onLoop && !( q.Test( loop->ContainsPoint( descender->SourcePointIndex() ) )
		&& q.Test( descender->IsTouchedByStartFromRight( loop ) )
		&& q.AtMost( q.Arc( 1 )->DistanceTo( descender->First() ), 153, 256, q.Height() ) ) )
	{
		return;
	}
	const bool onFoot = hasCommonPoints( descender, foot );
	( !( onFoot || onLoop ) || q.AtLeast( descender->Length(), 102, 204, q.Height() ) )
		&& ( !onFoot || q.Test( descender->SignedDistanceToPoint( foot->Last() ) < 0 ) )
		&& RateDescenderAcrossFoot( q )
		&& q.Test( !q.Tools()->GetShortestWay( descender->Last(), foot->Last() )->IsDefined() || onFoot
			|| onLoop, 307 );
}

// Steps are looked up by number. 4966 reuses the function of 4954, as a loop by itself is judged
// alike in both patterns, so a change there affects both.
extern const CNativePatterns Patterns = {
	{ 4950, NativePatternC4950 }, { 4951, NativePatternC4951 }, { 4952, NativePatternC4952 },
	{ 4953, NativePatternC4953 }, { 4954, NativePatternC4954 }, { 4955, NativePatternC4955 },
	{ 4956, NativePatternC4956 }, { 4957, NativePatternC4957 }, { 4958, NativePatternC4958 },
	{ 4959, NativePatternC4959 }, { 4960, NativePatternC4960 }, { 4961, NativePatternC4961 },
	{ 4962, NativePatternC4962 }, { 4963, NativePatternC4963 }, { 4964, NativePatternC4964 },
	{ 4965, NativePatternC4965 }, { 4966, NativePatternC4954 }, { 4967, NativePatternC4967 },
	{ 4968, NativePatternC4968 }, { 4969, NativePatternC4969 }, { 4970, NativePatternC4970 },
	{ 4971, NativePatternC4971 }, { 4972, NativePatternC4972 }, { 4973, NativePatternC4973 },
	{ 4974, NativePatternC4974 }, { 4975, NativePatternC4975 }, { 4976, NativePatternC4976 },
	{ 4977, NativePatternC4977 }, { 4978, NativePatternC4978 }, { 4979, NativePatternC4979 },
	{ 4980, NativePatternC4980 }, { 4981, SameAs( 1673 ) } };

} // namespace Native::C4950_HooksWithLoopAtFoot
