// Two angles that point to the right, one inside the other: the upper and the lower arm of the right one (1 and 2),
// those of the left one (3 and 4), and perhaps a short spur at the tip of each. All arms run towards their tip.
#include "CharacterRegions.h"
#include "DoubleAngles.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C1034_AnglesToRight {

// Sets up and rates two nested angles with their tips on the right, first the outer right one and
// then the left one inside it. For an arm, a setup function guides the segment generator, a second
// function rates the stroke alone, and a compound one compares it with strokes already found. Both
// arms of an angle end at the tip, so the lower arm is tied to the end of the upper one and has to
// be searched after it. The left arms are also matched with their counterparts on the right, and
// one last rule compares the heights of the whole angles.
static void NativePatternC1034( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The end is the ink furthest to the lower right within the right-hand strip, and the middle
	// of the arm is looked for near the top, so the arm may start left of that region.
	generator->LocalizeEndByExtremum( s.RelativeRect( 716, 153, 1024, 870 ), 30, CFit() );
	generator->LocalizeMiddle( s.RelativeRect( 204, 0, 1024, 204 ), CFit( 921 ).ShortChain( 0 ) );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->BranchingStopAtEnd();
	generator->BranchingStopAtStart();
	generator->SetMinLength( Part( 337, s.Height() ) );
	generator->SetMaxJump( Part( 256, s.Height() ) );
	generator->SetDirection( 45 );
}

static void NativePatternC1035( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arm = q.Segment();
	CAny any;
	// The distance from the right edge is measured against the arm's own length: for an arm of 50
	// the limits are about 10 and 17. An arm that starts too low gets the fixed 204 as an
	// alternative and is rated further.
	if( q.Direction( arm->Angle(), -5, 10, 80, 100, 512, 512 )
		&& q.AtMost( RighterBy( q.Rect().right, arm->Last() ), 204, 358, arm->Length(), 307 )
		&& q.Take( any, any.AtMost( LowerBy( arm->First(), q.Rect().top ), 204, 337, q.Height(), 512 )
			|| any.Constant( 204 ) )
		&& q.AtMost( arm->RightDimentionlessLinearity(), 102, 256, 307 )
		&& q.AtMost( arm->LeftDimentionlessLinearity(), 122, 337, 307 ) )
	{
		PreferStraightArm( q );
		q.ForGenerator().Test( !arm->IsBareEnd( 0 ), 716 );
	}
}

static void NativePatternC1036( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Tied by its end, not its start, because this arm too runs up to the tip where arm 1 ends.
	generator->LocalizeEndByHypothesisEnd( s.Segment( 1 ), CFit().ShortChain( 512 ) );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 256, 512, 1024, 1024 ), CFit( 921 ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetStartIndent( Part( 51, s.Height() ) );
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 256, s.Height() ) );
	generator->SetDirection( -45 );
	generator->SetMinLength( Part( 256, s.Height() ) );
}

static void NativePatternC1037( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arm = q.Segment();
	q.Direction( arm->Angle(), -85, -75, -10, 10, 307, 307 )
		&& q.AtMost( arm->RightDimentionlessLinearity(), 102, 358, 307 )
		&& q.AtMost( arm->LeftDimentionlessLinearity(), 102, 307, 307 )
		&& q.AtLeast( arm->Length(), 1024, 2048, q.LineThickness(), 307 )
		&& q.ForGenerator().AtLeast( arm->Length(), 0, 3584, q.LineThickness(), 512 );
}

// A lower arm ends where its upper arm does.
static bool RateTip( CQualityFrame& q, const CSegmentRef& upper )
{
	const auto arm = q.Segment();
	// Sharing points is not enough, since the strokes could cross further back. The ends
	// themselves must be close: with a thickness of 10 the limits are 5 and 15.
	return q.Test( hasCommonPoints( upper, arm ), 512 )
		&& q.AtMost( DistanceBetweenPoints( upper->Last(), arm->Last() ), 512, 1536, q.LineThickness() );
}

static void NativePatternC1038( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Segment(), upper = q.Segment( 1 );
	// Directions of -45 here and 45 for the upper arm make a turn of 90 degrees. The length limits
	// of about 0.2, 0.5, 2 and 5 are reciprocal, so it makes no difference which arm serves as the
	// unit.
	RateTip( q, upper )
		&& q.Direction( AngleClockWise( arm->Angle(), upper->Angle() ), 15, 30, 140, 160, 307, 307 )
		&& q.InRange( arm->Length(), 204, 512, 2048, 5120, upper->Length() );
}

// ---- The left angle ----

static void NativePatternC1039( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 0, 0, 409, 614 ), CFit().ShortChain( 0 ) );
	generator->LocalizeEndByDirection( s.Rect(), 0, CFit( 716 ).ShortChain( 0 ) );
	generator->SetLinearity( Part( 512, s.Height() ) );
	generator->SetStartIndent( Part( 153, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	generator->BranchingStopAtEnd();
	generator->SetMaxJump( Part( 256, s.Height() ) );
	generator->SetDirection( 45 );
}

static void NativePatternC1040( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arm = q.Segment();
	q.Direction( arm->Angle(), -5, 5, 75, 90, 512, 307 )
		&& q.AtMost( RighterBy( arm->First(), q.Rect().left ), 256, 460, q.Width(), 307 )
		&& q.AtMost( arm->RightDimentionlessLinearity(), 102, 256, 307 )
		&& q.AtMost( arm->LeftDimentionlessLinearity(), 102, 307, 307 );
}

// An arm is about parallel to its counterpart in the right angle, and about as long.
static bool RateLikeness( CQualityFrame& q, const CSegmentRef& counterpart )
{
	const auto arm = q.Segment();
	// Here the length limits are not reciprocal: the inner range is 0.4 to 2, so a left arm may be
	// somewhat shorter than half its counterpart. For a counterpart of 50 that is 20 to 100.
	return q.Direction( AngleClockWise( arm->Angle(), counterpart->Angle() ), -45, -30, 30, 45, 307, 307 )
		&& q.InRange( arm->Length(), 153, 409, 2048, 5120, counterpart->Length() );
}

static void NativePatternC1041( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Segment(), upper = q.Segment( 1 ), lower = q.Segment( 2 );
	const TDistance line = StrokeWidthFromLine( q );
	// Both right arms run towards the tip, so the inside of the angle is on opposite sides of
	// them: positive for the upper arm, negative for the lower one. That is why the distance from
	// the lower arm is negated and the other is not. The start of this arm is measured from the
	// line through the upper arm, as it may lie beyond that stroke's own start. The last height
	// rule lets the left tip be a little higher or lower than the right one.
	if( q.AtLeast( upper->SignedDistanceToPoint( arm->Last() ), 0, 1536, line, 614 )
		&& q.AtLeast( DistanceFromPointToLine( arm->First(), upper->GetLine() ), -512, 1024, line, 512 )
		&& q.AtLeast( -lower->SignedDistanceToPoint( arm->Last() ), 0, 1536, line, 307 )
		&& q.AtLeast( LowerBy( upper->Last(), arm->First() ), -440, 204, upper->Length(), 440 )
		&& q.InRange( LowerBy( arm->Last(), upper->Last() ), -870, -358, 409, 1024, upper->Length(), 512, 512 )
		&& RateLikeness( q, upper ) )
	{
		PreferStraightArm( q );
	}
}

static void NativePatternC1042( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto lower = s.Segment( 2 );
	generator->LocalizeEndByHypothesisEnd( s.Segment( 3 ), CFit() );
	generator->LocalizeStartByBareChainEnd( s.RelativeRect( 307, 307, 1024, 1024 ), CFit( 921 ).ShortChain( 0 ) );
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 256, s.Height() ) );
	generator->SetDirection( -45 );
	// Arm 2 must be known here, because the limit is a quarter of its length.
	generator->AcceptSingleIntersections( lower, Part( 256, lower->Length() ), 1 );
}

static void NativePatternC1043( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arm = q.Segment();
	q.AtMost( arm->LeftDimentionlessLinearity(), 102, 256, 307 )
		&& q.AtMost( arm->RightDimentionlessLinearity(), 102, 307, 307 )
		&& q.AtLeast( arm->Length(), 1024, 2150, q.LineThickness(), 307 );
}

static void NativePatternC1044( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arm = q.Segment(), counterpart = q.Segment( 2 ), upper = q.Segment( 3 );
	// The line of arm 2 is negative on the inside, hence the minus sign. After the position come
	// the join with arm 3 and then the likeness to arm 2, so a stroke that is out of place is
	// dropped before its shape is compared.
	q.AtLeast( -DistanceFromPointToLine( arm->First(), counterpart->GetLine() ), 102, 1536, StrokeWidthFromLine( q ) )
		&& RateTip( q, upper )
		&& q.Direction( AngleClockWise( arm->Angle(), upper->Angle() ), 20, 40, 140, 160, 307, 307 )
		&& q.InRange( upper->Length(), 204, 512, 2048, 5120, arm->Length() )
		&& RateLikeness( q, counterpart );
}

// The right angle is not far taller than the left one.
static void NativePatternC1045( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The unnumbered segment is the left angle's lower arm, so this needs both angles complete.
	// For a left angle 20 high the limits for the right one are 42 and 66.
	q.AtMost( SafeRectHeight( RectUnion( q.Segment( 1 )->Rect(), q.Segment( 2 )->Rect() ) ), 2150, 3379,
		SafeRectHeight( RectUnion( q.Segment( 3 )->Rect(), q.Segment()->Rect() ) ), 102 );
}

// ---- The spurs ----

static void NativePatternC1046( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// The spur starts at the tip and leads away from it, so its last point is the free end.
	s.SegmentGenerator()->LocalizeStartByHypothesisEnd( s.Segment( 1 ), CFit() );
	SetUpSpurOfAngle( s, 2560 );
}

// Used for both spurs, as 1047 and as 1049.
static void NativePatternC1047( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Direction( q.Segment()->Angle(), -50, -40, 40, 50 );
}

static void NativePatternC1048( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	s.SegmentGenerator()->LocalizeStartByHypothesisEnd( s.Segment( 3 ), CFit() );
	SetUpSpurOfAngle( s, 3072 );
}

// The left angle's spur ends inside the right angle.
static void NativePatternC1050( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Linear();
	// The left arms must really meet before the spur at their tip means anything. The signs follow
	// the same rule as for arm 3: inside is positive for arm 1 and negative for arm 2.
	q.Test( hasCommonPoints( q.Segment( 3 ), q.Segment( 4 ) ) )
		&& q.AtLeast( q.Segment( 1 )->SignedDistanceToPoint( spur->Last() ), 512, 1536, StrokeWidthFromLine( q ) )
		&& q.AtLeast( -q.Segment( 2 )->SignedDistanceToPoint( spur->Last() ), 0, 1536, StrokeWidthFromLine( q ), 614 );
}

extern const CNativePatterns Patterns = {
	{ 1034, NativePatternC1034 }, { 1035, NativePatternC1035 }, { 1036, NativePatternC1036 },
	{ 1037, NativePatternC1037 }, { 1038, NativePatternC1038 }, { 1039, NativePatternC1039 },
	{ 1040, NativePatternC1040 }, { 1041, NativePatternC1041 }, { 1042, NativePatternC1042 },
	{ 1043, NativePatternC1043 }, { 1044, NativePatternC1044 }, { 1045, NativePatternC1045 },
	{ 1046, NativePatternC1046 }, { 1047, NativePatternC1047 }, { 1048, NativePatternC1048 },
	{ 1049, NativePatternC1047 }, { 1050, NativePatternC1050 } };

} // namespace Native::C1034_AnglesToRight
