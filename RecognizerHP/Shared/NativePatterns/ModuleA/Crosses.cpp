// A cross: a stroke down to the right (1), one down to the left (2), and up to four strokes that join their ends: on
// the left (3) and the right (4), above (5) and below (6).
#include "MarkStrokes.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::Crosses {

static void NativePatternA0( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Start and end each get 65% (665 / 1024) of both measures at their own corner, so the two
	// areas overlap in the middle. In a frame of 100 by 100 pixels each is about 65 by 65.
	const TDistance width = Part( 665, s.Width() ), height = Part( 665, s.Height() );
	// The two angles are opposite: the stroke sets out at 60, down to the right, and -120 points
	// back from its start, up to the left.
	generator->LocalizeStartByDirection( newRect2( SafeRectLeftTop( s.Rect() ), width, height ), -120,
		CFit().Place( -120 ).Course( 60 ) );
	generator->LocalizeEndByDirection( newRect2( SafeRectRightBottom( s.Rect() ), width, height ), 120 );
	AllowCrossStroke( s, generator, 60 );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
}

static void NativePatternA1( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	CAny any;
	// The start is measured from the left edge; in a width of 100 pixels the farther limit is 75.
	q.ForGenerator().AtMost( NonSignedDistanceFromPointToSegment( stroke->First(), q.Rect().LeftSide() ), 0, 768,
		q.Width() );
	// One good measure is enough: the width is looked at only if the height gave false.
	q.ForGenerator().Take( any, any.AtLeast( stroke->Height(), 307, 460, q.Height() )
		|| any.AtLeast( stroke->Width(), 307, 768, q.Width() ) );
	q.ForGenerator().AtMost( LinearitySum( stroke ), 0, 409 );
	// Strokes that are short both ways end the chain at once, before the measures relative to
	// their length are taken. In a frame of 40 by 40 pixels the limit is about 8.
	q.Test( stroke->Height() > Part( 204, q.Height() ) || stroke->Width() > Part( 204, q.Width() ) )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 512, stroke->Length(), 204 )
		&& q.AtMost( Bend( stroke ), 153, 409, stroke->Length(), 204 )
		&& q.Direction( stroke->Angle(), 0, 20, 100, 135, 307, 307 );
}

// Needs the first stroke as segment 1, since the new stroke is sought across it and its length
// sets a limit below.
static void NativePatternA2( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto crossed = s.Segment( 1 );
	// Both areas are wider than those of the first stroke, 768 against 665, but just as high.
	const TDistance width = Part( 768, s.Width() ), height = Part( 665, s.Height() );
	generator->LocalizeStartByDirection( newRect2( SafeRectRightTop( s.Rect() ), width, height ), -60 );
	generator->LocalizeEndByDirection( newRect2( SafeRectLeftBottom( s.Rect() ), width, height ), 120 );
	AllowCrossStroke( s, generator, 120 );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
	// The crossing is wanted, so the first stroke may be met on the way. The limit is 675 / 1024
	// of its length, about 33 pixels for a stroke of 50.
	generator->AllowBlockedJump( crossed, true );
	generator->AcceptSingleIntersections( crossed, Part( 675, crossed->Length() ), 1 );
}

// The counterpart of A1 for the second stroke, with the start measured from the right edge. The
// generator's rating asks for height alone here, while the first test of the chain still accepts
// height or width.
static void NativePatternA3( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	q.ForGenerator().AtMost( NonSignedDistanceFromPointToSegment( stroke->First(), q.Rect().RightSide() ), 0, 768,
		q.Width() );
	q.ForGenerator().AtLeast( stroke->Height(), 204, 716, q.Height() );
	q.Test( stroke->Height() > Part( 204, q.Height() ) || stroke->Width() > Part( 204, q.Width() ) )
		&& q.AtMost( Bend( stroke ), 204, 409, stroke->Length(), 204 )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 512, stroke->Length(), 204 )
		&& q.Direction( stroke->Angle(), 50, 70, 160, 180 );
}

// The second stroke lies across the first one.
static void NativePatternA4( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), crossed = q.Segment( 1 );
	// Height differences are measured against the taller stroke, so one short stroke does not
	// tighten their limits.
	const TDistance height = max( stroke->Height(), crossed->Height() );
	// The last four terms ask that each stroke begins and ends on opposite sides of the other.
	// Where the signed distance has to be negative, for the start of this stroke and the end of
	// the first one, it is negated, so that all four can be asked as AtLeast. Unlike the plain
	// sign tests in the box, they also weigh how far an end reaches past the other stroke: for the
	// two starts the upper limit is 204 / 1024 of the stroke's length, 10 pixels for 50.
	if( q.Direction( AngleClockWise( crossed->Angle(), stroke->Angle() ), 10, 20, 150, 170 )
		&& q.InRange( crossed->Length(), 153, 337, 3072, 6144, stroke->Length() )
		&& q.AtMost( LowerBy( crossed->First(), stroke->First() ), 512, 870, height, 512 )
		&& q.AtMost( LowerBy( stroke->First(), crossed->First() ), 512, 870, height, 512 )
		&& q.AtLeast( RighterBy( stroke->First(), crossed->First() ), -102, 512, q.Width() )
		&& q.AtMost( LowerBy( crossed->Last(), stroke->Last() ), 512, 870, height, 512 )
		&& q.AtMost( LowerBy( stroke->Last(), crossed->Last() ), 614, 870, height, 512 )
		&& q.AtLeast( -crossed->SignedDistanceToPoint( stroke->First() ), 0, 204, stroke->Length(), 307 )
		&& q.AtLeast( stroke->SignedDistanceToPoint( crossed->First() ), 0, 204, crossed->Length(), 307 )
		&& q.AtLeast( crossed->SignedDistanceToPoint( stroke->Last() ), 0, 133, stroke->Length(), 307 )
		&& q.AtLeast( -stroke->SignedDistanceToPoint( crossed->Last() ), 0, 153, crossed->Length(), 307 ) )
	{
		RateCrossing( q );
	}
}

// Looks for the left joining stroke, straight down from the start of the first stroke. No place is
// set for its end; whether it reaches the second stroke is left to A6.
static void NativePatternA5( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stroke = s.Segment( 1 );
	generator->LocalizeStartByHypothesisStart( stroke );
	// Chain ends around the start count too, in an area sized by half of the stroke's length, so
	// the joining stroke need not begin exactly where the first one does.
	generator->LocalizeStartByChainEnd( newRect3( stroke->First(), Part( 512, stroke->Length() ) ) );
	generator->SetMaxJump( Part( 409, s.Height() ) );
	generator->SetLinearity( Part( 409, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 512 ) );
	generator->SetDirection( 90 );
	generator->BranchingStopAtEnd();
	// A plain cross has no such stroke, so an empty candidate must be possible. A7, A12, A15 and
	// A16 therefore ask IsPresent.
	generator->SetCanCreateNullHypothesis( true );
}

// On the left, from the start of the first stroke to the end of the second one.
static void NativePatternA6( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto side = q.Segment(), first = q.Segment( 1 ), second = q.Segment( 2 );
	const TDistance length = side->Length();
	// A much tighter limit than in the box. With a line of 2 pixels and a side of 30 it is the
	// least of 2.5, 6 and 5, so 2.5 pixels.
	const TDistance near = min( Part( 1280, q.LineThickness() ), Part( 204, length ), Px( 5 ) );
	// Sharing points is not enough: the start of the first stroke must be the side's own start or
	// touch the side from the right, and the same goes for the end of the second stroke at the
	// foot. The limit near decides only where a stroke shares no points with the side.
	q.Test( length > q.LineThickness() )
		&& q.Test( hasCommonPoints( first, side )
			? first->SourcePointIndex() == side->SourcePointIndex() || side->IsTouchedByStartFromRight( first )
			: first->DistanceTo( side->First() ) < near )
		&& q.Test( hasCommonPoints( second, side )
			? second->DestPointIndex() == side->DestPointIndex() || side->IsTouchedByEndFromRight( second )
			: second->DistanceTo( side->Last() ) < near )
		&& q.AtMost( side->WhiteSegmentsLength(), 0, 512, length, 204 )
		&& q.AtMost( side->RightLinearity(), 256, 512, length, 307 )
		&& q.AtMost( side->LeftLinearity(), 102, 307, length )
		&& q.Direction( side->Angle(), 45, 60, 120, 135, 307, 307 );
}

static void NativePatternA7( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	if( q.Segment().IsPresent() ) {
		RateJoint( q, q.Segment( 1 ), q.Segment( 2 ), 614, 716 );
	}
}

static void NativePatternA8( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// On the right the anchor is the start of the second stroke, and the area around it is sized
	// by 409 / 1024 of its length, not by 512 as on the left.
	const auto stroke = s.Segment( 2 );
	generator->LocalizeStartByHypothesisStart( stroke );
	generator->LocalizeStartByChainEnd( newRect3( stroke->First(), Part( 409, stroke->Length() ) ) );
	generator->SetLinearity( Part( 409, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 90 );
	generator->BranchingStopAtEnd();
	generator->SetCanCreateNullHypothesis( true );
}

// On the right, from the start of the second stroke to the end of the first one.
static void NativePatternA9( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto side = q.Segment(), first = q.Segment( 1 ), second = q.Segment( 2 );
	const TDistance length = side->Length(), line = q.LineThickness();
	// The two ends are not held equally tight. With a line of 2 pixels and a frame 80 high, a
	// separate first stroke may lie up to 26 pixels from the foot (the least of 40, 44.5 and 26),
	// but the second one must come within 2.5 of the top (the least of 8, 2.5 and 6). The side is
	// sought from the second stroke's start, so the top is the better known end.
	q.Test( length > line )
		&& q.Test( hasCommonPoints( first, side )
			? first->DestPointIndex() == side->DestPointIndex() || side->IsTouchedByEndFromLeft( first )
			: first->DistanceTo( side->Last() ) < min( Part( 512, q.FrameHeight() ), Part( 22784, line ), Px( 26 ) ) )
		&& q.Test( hasCommonPoints( second, side )
			? second->SourcePointIndex() == side->SourcePointIndex() || side->IsTouchedByStartFromLeft( second )
			: second->DistanceTo( side->First() ) < min( Part( 102, q.FrameHeight() ), Part( 1280, line ), Px( 6 ) ) )
		&& q.AtMost( side->WhiteSegmentsLength(), 0, 512, length, 204 )
		&& q.AtMost( side->LeftLinearity(), 256, 512, length, 204 )
		&& q.AtMost( side->RightLinearity(), 102, 256, length )
		&& q.Direction( side->Angle(), 45, 60, 120, 135, 307, 307 )
		&& RateJoint( q, second, first, 614, 716 );
}

// Looks for the joining stroke above. It runs level, so its limits scale with the width, and its
// largest jump is 0, unlike those of the upright ones.
static void NativePatternA10( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto stroke = s.Segment( 1 );
	generator->LocalizeStartByHypothesisStart( stroke );
	generator->LocalizeStartByChainEnd( newRect3( stroke->First(), Part( 204, stroke->Length() ) ) );
	generator->SetLinearity( Part( 409, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetMaxJump( 0 );
	generator->SetDirection( 0 );
	generator->SetCanCreateNullHypothesis( true );
}

// Above, from the start of the first stroke to that of the second one.
static void NativePatternA11( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto side = q.Segment(), first = q.Segment( 1 ), second = q.Segment( 2 );
	const auto common = q.Vars().Linear( 0 );
	const TDistance length = side->Length();
	// Common points with one of the strokes are enough, and so is one proper touch, but the
	// distances at both ends are rated all the same. If the strokes have a defined common part, it
	// must lie wholly below this side, as y grows downwards. One false anywhere leaves the
	// function, so the last check is made only for a side that passed.
	if( !( q.Test( hasCommonPoints( first, side ) || hasCommonPoints( second, side ) )
		&& q.Test( side->IsTouchedByStartFromLeft( first ) || side->IsTouchedByEndFromRight( second ) )
		&& q.Test( length > q.LineThickness() )
		&& q.AtMost( side->WhiteSegmentsLength(), 0, 512, length, 204 )
		&& q.AtMost( side->LeftLinearity(), 256, 460, length, 204 )
		&& q.AtMost( side->RightLinearity(), 102, 256, length )
		&& q.Direction( side->Angle(), -45, -30, 30, 45, 307, 307 )
		&& RateEndDistance( q, side->First(), first->First(), 307, 409, first->Length() )
		&& RateEndDistance( q, side->Last(), second->First(), 358, 409, second->Length() )
		&& ( !hasCommonPoints( first, second ) || !common->IsDefined()
			|| q.Test( common->Top().y > side->Bottom().y ) ) ) )
	{
		return;
	}
	// Both ends have to be astray before this applies, each by more than 204 / 1024 of its
	// stroke's length: 10 pixels for a stroke of 50.
	if( DistanceBetweenPoints( side->First(), first->First() ) > Part( 204, first->Length() )
		&& DistanceBetweenPoints( side->Last(), second->First() ) > Part( 204, second->Length() ) )
	{
		q.Constant( 512 );
	}
}

// Whether nothing but the joining stroke goes on where a stroke of the cross begins or ends: the side that was found
// before, or the element. The end may lie on the other stroke.
static void NativePatternA12( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto side = q.Segment(), first = q.Segment( 1 ), second = q.Segment( 2 );
	const auto left = q.Segment( 3 ), right = q.Segment( 4 );
	// The start is excused when the left stroke (3) or the one above begins at the very same
	// point. IsPresent stands first in both brackets, so that the points of a missing stroke are
	// not read.
	if( !( left.IsPresent() && left->SourcePointIndex() == first->SourcePointIndex() )
		&& !( side.IsPresent() && side->SourcePointIndex() == first->SourcePointIndex() ) )
	{
		q.Test( first->IsBareStart( Part( 512, first->Length() ) ) || second->HasPoint( first->First() ), 512 );
	}
	// The stroke above runs from the first stroke to the second, so here its last point, not its
	// first, is compared.
	if( !( right.IsPresent() && right->SourcePointIndex() == second->SourcePointIndex() )
		&& !( side.IsPresent() && side->DestPointIndex() == second->SourcePointIndex() ) )
	{
		q.Test( second->IsBareStart( Part( 512, second->Length() ) ) || first->HasPoint( second->First() ), 512 );
	}
}

// Looks for the joining stroke below, the only one tied at both ends: from the end of the second
// stroke to the end of the first. Chain ends in the whole rectangle of the second stroke may serve
// as starts too, not just those near its end.
static void NativePatternA13( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto first = s.Segment( 1 ), second = s.Segment( 2 );
	generator->LocalizeStartByHypothesisEnd( second );
	generator->LocalizeEndByHypothesisEnd( first );
	generator->LocalizeStartByChainEnd( second->Rect() );
	generator->SetLinearity( Part( 409, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetMaxJump( 0 );
	generator->SetDirection( 0 );
	generator->SetCanCreateNullHypothesis( true );
}

// Below, from the end of the second stroke to that of the first one.
static void NativePatternA14( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto side = q.Segment(), first = q.Segment( 1 ), second = q.Segment( 2 );
	const auto common = q.Vars().Linear( 0 );
	const TDistance length = side->Length();
	// At least one stroke must share points with the side. One that does must touch it with its
	// end; one that does not is rated by its distance in the last two terms. For a side of 40
	// pixels those limits are 18 and 22 for the second stroke, but only 4 and 10 for the first.
	if( !( q.Test( hasCommonPoints( first, side ) || hasCommonPoints( second, side ) )
		&& ( !hasCommonPoints( first, side ) || q.Test( side->IsTouchedByEndFromRight( first ) ) )
		&& ( !hasCommonPoints( second, side ) || q.Test( side->IsTouchedByStartFromLeft( second ) ) )
		&& q.Test( length > q.LineThickness() )
		&& q.AtMost( side->WhiteSegmentsLength(), 0, 512, length, 204 )
		&& q.AtMost( side->RightLinearity(), 204, 460, length, 204 )
		&& q.AtMost( side->LeftLinearity(), 102, 204, length )
		&& q.Direction( side->Angle(), -45, -39, 30, 45, 307, 307 )
		&& RateEndDistance( q, side->First(), second->Last(), 153, 409, second->Length() )
		&& RateEndDistance( q, side->Last(), first->Last(), 266, 409, first->Length() )
		&& ( !hasCommonPoints( first, second ) || !common->IsDefined() || q.Test( side->Top().y > common->Bottom().y ) )
		&& ( hasCommonPoints( second, side ) || q.AtMost( second->DistanceTo( side->First() ), 460, 563, length, 307 ) )
		&& ( hasCommonPoints( first, side )
			|| q.AtMost( first->DistanceTo( side->Last() ), 102, 256, length, 307 ) ) ) )
	{
		return;
	}
	// One end astray is enough here, where A11 needs both. The first stroke has more room: for
	// strokes of 50 pixels its limit is 25, that of the second 10.
	if( DistanceBetweenPoints( side->First(), second->Last() ) > Part( 204, second->Length() )
		|| DistanceBetweenPoints( side->Last(), first->Last() ) > Part( 512, first->Length() ) )
	{
		q.Constant( 512 );
	}
}

// Asks of the ends of both strokes what A12 asks of their starts: an end passes if it is bare,
// judged with half of the stroke's length, or if it lies on the other stroke.
static void NativePatternA15( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto side = q.Segment(), first = q.Segment( 1 ), second = q.Segment( 2 );
	const auto left = q.Segment( 3 ), right = q.Segment( 4 );
	if( !( left.IsPresent() && left->DestPointIndex() == second->DestPointIndex() )
		&& !( side.IsPresent() && side->DestPointIndex() == second->DestPointIndex() ) )
	{
		q.Test( second->IsBareEnd( Part( 512, second->Length() ) ) || first->HasPoint( second->Last() ), 512 );
	}
	// The right stroke (4) and the one below both run to the end of the first stroke, so last
	// points are compared. If both are missing, the test is made.
	if( !( right.IsPresent() && right->DestPointIndex() == first->DestPointIndex() )
		&& !( side.IsPresent() && side->DestPointIndex() == first->DestPointIndex() ) )
	{
		q.Test( first->IsBareEnd( Part( 512, first->Length() ) ) || second->HasPoint( first->Last() ), 512 );
	}
}

// The whole cross: two joining strokes are unlikely, more are impossible.
static void NativePatternA16( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	int count = 0;
	// Segments 3 to 6 are the four joining strokes, and each one present adds 1.
	for( int i = 3; i <= 6; i++ ) {
		count += q.Segment( i ).IsPresent();
	}
	// None or one leaves the rating as it is; two give 614, three or four give 0.
	if( count >= 2 ) {
		q.Constant( count == 2 ? 614 : 0 );
	}
}

// These entries take the places 0 to 16 and the box patterns go on at 17, so a pattern added here
// cannot simply have the next number. The start-up code refuses a place that is filled twice in
// one module.
extern const CNativePatterns Patterns = {
	{ 0, NativePatternA0 }, { 1, NativePatternA1 }, { 2, NativePatternA2 }, { 3, NativePatternA3 },
	{ 4, NativePatternA4 }, { 5, NativePatternA5 }, { 6, NativePatternA6 }, { 7, NativePatternA7 },
	{ 8, NativePatternA8 }, { 9, NativePatternA9 }, { 10, NativePatternA10 }, { 11, NativePatternA11 },
	{ 12, NativePatternA12 }, { 13, NativePatternA13 }, { 14, NativePatternA14 }, { 15, NativePatternA15 },
	{ 16, NativePatternA16 } };

} // namespace Native::Crosses
