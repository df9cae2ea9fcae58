// A bowl with a neck (1), and an optional hook (2) at the top of the neck. Variables: 0 whether the bowl is closed, 1
// its loop if it is, 2 its top.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C3924_BowlWithHookedNeck {

// Seeks the bowl and its neck as one clockwise arc, whose middle lies in the lowest 30 percent of
// the character.
static void NativePatternC3924( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->LocalizeMiddle( RelativeRect( s.Frame(), 0, 716, 1024, 1024 ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->SetMaxJump( Part( 204, s.Width() ) );
}

static void NativePatternC3925( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto body = q.Arc();
	// A ring has no ends to judge, so the tests on them are skipped for it. Another arc must end
	// no higher than it starts, and either cross itself at its end or have an end curl of some
	// width. If it crosses itself, the top of that loop must lie below the start.
	const bool isRing = body->IsCircle();
	( isRing || !body->SelfCrossAtEnd() || q.Test( body->GetEndPart( body->Last() )->Top().y > body->First().y ) )
		&& q.AtMost( body->WhiteSegmentsLength(), 51, 204, q.Width() )
		&& q.AtMost( body->TotalStrictness(), 51, 153, q.Height() )
		&& q.Test( isRing || body->Last().y >= body->First().y )
		&& ( isRing ? q.Test( body->InternalPartLength() < Part( 102, q.Height() ) )
			: q.AtMost( LowerBy( body->First(), body->Top() ), 51, 102, q.Height() ) )
		&& q.AtLeast( body->Width(), 102, 204, body->Height(), 819 )
		&& ( isRing || q.AtLeast( body->LeftDimentionlessLinearity(), 0, 51, 921 ) )
		&& ( isRing || body->SelfCrossAtEnd()
			|| ( q.Test( body->HasEndCurl() ) && q.AtLeast( body->EndCurl()->Width(), 102, 307, q.Width() ) ) );
}

// An open bowl comes round to near the falling side. Its top is given from the middle of the character down.
static bool RateOpenBowl( CQualityFrame& q, TDistance belowMiddle )
{
	const auto body = q.Arc();
	// The falling side runs from the highest to the lowest point. A clockwise arc curls to its
	// positive side, so the end must lie there.
	const auto fall = body->GetPartBetween( body->Top(), body->Bottom() );
	if( !( q.AtLeast( fall->Height(), 102, 204, q.Height() )
		&& q.Test( fall->SignedDistanceToPoint( body->Last() ) > 0 ) ) )
	{
		return false;
	}

	const CImagePoint closing = fall->ProjectionOf( body->Last() );
	// At a width of 100, an end 20 away from the falling side is within the inner limit of 30. A
	// long end curl lets the top of the bowl lie above the middle, with limits of about -20 and
	// -10 at a height of 100 instead of 0 and 10.
	if( !( q.AtMost( DistanceBetweenPoints( body->Last(), closing ), 307, 1024, q.Width(), 512 )
		&& q.AtLeast( LowerBy( body->Bottom(), body->Last() ), 307, 614, q.Width(), 512 )
		&& q.AtLeast( DistanceBetweenPoints( body->Extremum( 150 ), closing ), 614, 921, q.Width(), 614 )
		&& ( body->HasEndCurl() && body->EndCurlLength() > Part( 307, q.Width() )
			? q.AtLeast( belowMiddle, -204, -102, q.Height() ) : q.AtLeast( belowMiddle, 0, 102, q.Height() ) ) ) )
	{
		return false;
	}
	// The neck goes from the start to the rightmost point. If that is a single point or a ring,
	// its curvature is not rated.
	CCalligraphArc* const neck = body->GetStartPart( body->Right() );
	return neck->HasOnlyOnePoint() || neck->IsCircle() || q.AtMost( neck->Curvature(), 512, 614, q.Width() );
}

static bool RateClosedBowl( CQualityFrame& q, TDistance belowMiddle )
{
	const auto body = q.Arc(), loop = q.Vars().Arc( 1 );
	// The loop was fetched before variable 1 is set, so the code relies on it following the
	// variable; the terms that use it must stay after SetArc.
	return q.Vars().Set( 0, true )
		&& q.Vars().SetArc( 1, body->GetEndPart( body->Last() ) )
		&& q.AtLeast( preciseDistance( loop->Diameter() ), 614, 921, q.Width(), 614 )
		&& q.AtLeast( belowMiddle, -256, -204, q.Height() )
		&& ( body->IsCircle() || q.AtLeast( LowerBy( SafeRectCenter( loop->Rect() ), loop->First() ), -204, 0,
			loop->Height() ) );
}

static void NativePatternC3926( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto body = q.Arc();
	// With a line of 3 and a height of 100, the body must be wider than max( 6, 10 ) = 10.
	if( !q.Test( max( 2 * q.LineThickness(), Part( 102, q.Height() ) ) < body->Width() ) ) {
		return;
	}
	const bool isClosed = body->IsCircle() || body->SelfCrossAtEnd();
	// The top of the bowl, not of the neck: the ring's own top, the top of the loop at the end,
	// or, for an open bowl, the top of what follows the lowest point.
	const CImagePoint top = body->IsCircle() ? body->Top()
		: body->GetEndPart( isClosed ? body->Last() : body->Bottom() )->Top();
	// Cleared first, because the closed case sets it to true and the open case does not touch it.
	// The hook's tests read it later.
	q.Vars().Set( 0, false );
	q.Vars().Set( 2, top );
	const TDistance belowMiddle = LowerBy( top, q.GetMiddlePoint( 0, 512 ) );
	( isClosed ? RateClosedBowl( q, belowMiddle ) : RateOpenBowl( q, belowMiddle ) )
		&& q.Test( LowerBy( top, q.Rect().top ) > 2 * q.LineThickness() );
}

// The hook turns the other way from the bowl, is sought in the top 30 percent, and may be missing.
static void NativePatternC3927( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetCanCreateNullHypothesis( true );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->LocalizeMiddle( s.RelativeRect( 0, 0, 1024, 307 ) );
}

static void NativePatternC3928( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto hook = q.Arc();
	q.AtMost( hook->WhiteSegmentsLength(), 51, 204, q.Width() )
		&& ( !hook->IsCircle() || q.Test( hook->InternalPartLength() == 0 ) )
		&& q.AtMost( hook->TotalStrictness(), 51, 153, q.Height() );
}

// A loop of the hook is smaller than a closed bowl and well above it, and is tied at its bottom.
static bool RateLoopOfHook( CQualityFrame& q )
{
	const auto hook = q.Arc(), bowl = q.Vars().Arc( 1 );
	if( !( hook->SelfCrossAtEnd() || hook->SelfCrossAtStart() || hook->IsCircle() ) ) {
		return true;
	}
	// The whole ring is the loop; otherwise a loop at the end goes before one at the start. The
	// bowl is compared only when variable 0 is set, as variable 1 is filled only then.
	CCalligraphArc* loop = hook;
	if( !hook->IsCircle() ) {
		loop = hook->SelfCrossAtEnd() ? hook->GetEndPart( hook->Last() ) : hook->GetStartPart( hook->First() );
	}
	return ( !q.Vars().Flag( 0 )
			|| ( q.Test( loop->Width() < bowl->Width() )
				&& q.Test( loop->Height() < bowl->Height() )
				&& q.AtLeast( LowerBy( bowl->SafeRect().top, loop->SafeRect().bottom ), 102, 204, q.Height(), 512 ) ) )
		&& q.AtMost( LowerBy( loop->SafeRect().bottom, loop->First() ), 0, 51, q.Height() );
}

// A hook that stands at a side of a closed bowl ends near its own top, and is not bent much.
static bool RateHookAtSide( CQualityFrame& q, CImagePoint root, CImagePoint tip )
{
	const auto hook = q.Arc(), body = q.Arc( 1 );
	// Each half applies when the root is less than a fifth of the width from that side of the
	// body: at a width of 100, a root 10 from the left is rated, one 25 away is not. On the right,
	// a root at the hook's end frees it from the curvature limit.
	return ( RighterBy( root, body->Left() ) >= Part( 204, q.Width() )
			|| ( q.AtMost( LowerBy( tip, hook->Top() ), 51, 102, q.Height() )
				&& q.AtMost( hook->Curvature(), 307, 512, q.Width(), 512 )
				&& q.AtLeast( RighterBy( q.Rect().right, tip ), 102, 307, q.Width() ) ) )
		&& ( RighterBy( body->Right(), root ) >= Part( 204, q.Width() )
			|| ( q.AtMost( LowerBy( tip, hook->Top() ), 51, 102, q.Height() )
				&& ( root == hook->Last() || q.AtMost( hook->Curvature(), 204, 409, q.Width() ) ) ) );
}

// The hook may run either way; its root is the end that is nearer to the body.
static void NativePatternC3929( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc(), body = q.Arc( 1 ), bowl = q.Vars().Arc( 1 );
	// When both ends are equally far from the body, the last point is taken as the root.
	const bool startsAtRoot = body->DistanceTo( hook->First() ) < body->DistanceTo( hook->Last() );
	const CImagePoint root = startsAtRoot ? hook->First() : hook->Last();
	const CImagePoint tip = startsAtRoot ? hook->Last() : hook->First();
	const TDistance offNeck = DistanceBetweenPoints( body->First(), root );
	// The root end must have no curl unless the hook is a ring. On an open body, the root belongs
	// near the start of the neck: at a height of 100 the limits are about 5 and 10, or 10 and 15
	// if it is a point of the body itself.
	CAny any;
	( startsAtRoot
			? q.Test( hook->IsCircle() || !hook->HasStartCurl() )
				&& ( hook->SelfCrossAtEnd() || q.AtMost( RighterBy( hook->Top(), tip ), 204, 307, q.Width(), 512 ) )
			: q.Test( hook->IsCircle() || !hook->HasEndCurl() ) )
		&& ( body->IsCircle() ? q.AtMost( body->DistanceTo( root ), 51, 102, q.Height() )
			: q.Take( any, any.AtMost( offNeck, 51, 102, q.Height() )
				|| ( body->HasPoint( root ) && any.AtMost( offNeck, 102, 153, q.Height(), 819 ) ) ) )
		&& q.AtLeast( LowerBy( q.Vars().Point( 2 ), tip ), 0, 102, q.Height() )
		&& q.AtMost( LowerBy( hook->SafeRect().bottom, root ), 51, 1024, q.Height() )
		&& q.AtMost( hook->Width(), 1024, 1177, body->Width() )
		&& RateLoopOfHook( q )
		&& q.Test( numberOfIntersections( hook, body ) <= 1 )
		&& ( !q.Vars().Flag( 0 ) || q.AtLeast( LowerBy( SafeRectCenter( bowl->Rect() ), hook->SafeRect().bottom ),
			-512, 0, bowl->Height(), 512 ) )
		&& q.AtMost( RighterBy( hook->SafeRect().right, body->SafeRect().right ), 102, 204, q.Width() )
		&& q.AtMost( RighterBy( body->SafeRect().left, hook->SafeRect().left ), 102, 204, q.Height() )
		&& ( !q.Vars().Flag( 0 ) || RateHookAtSide( q, root, tip ) );
}

// The element is the hook, found or not. The letter is taller than wide.
static void NativePatternC3930( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto hook = q.Arc(), body = q.Arc( 1 );
	// A missing hook has no rectangle to join, so the body stands alone.
	const CImageRect letter = hook.IsPresent() ? RectUnion( hook->Rect(), body->Rect() ) : body->Rect();
	// A ring needs a hook, for it has no neck of its own. Without a hook, the body has to start
	// near its top.
	q.Test( !body->IsCircle() || hook.IsPresent() )
		&& q.Test( SafeRectWidth( letter ) < SafeRectHeight( letter ) )
		&& ( hook.IsPresent() || q.AtMost( LowerBy( body->First(), body->Top() ), 51, 102, q.Height() ) );
}

static void NativePatternC3931( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// Uses the top that was stored when the body was rated, so the body must come first.
	q.PlaceUpperBaseLine( q.Vars().Point( 2 ).y );
}

extern const CNativePatterns Patterns = {
	{ 3924, NativePatternC3924 }, { 3925, NativePatternC3925 }, { 3926, NativePatternC3926 },
	{ 3927, NativePatternC3927 }, { 3928, NativePatternC3928 }, { 3929, NativePatternC3929 },
	{ 3930, NativePatternC3930 }, { 3931, NativePatternC3931 } };

} // namespace Native::C3924_BowlWithHookedNeck
