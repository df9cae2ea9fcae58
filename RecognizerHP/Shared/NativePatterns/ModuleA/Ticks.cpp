// A tick: a stroke down to the right (1) and one up to the right that ends where the first one ends; the second one is
// found from its upper end. By itself a third, upright stroke may go on from the first one's end. In a box come its
// left (3) and right side (4), top and bottom, each of which may be missing.
#include "MarkStrokes.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::Ticks {

// ---- The tick by itself

static void NativePatternA40( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Only the middle of the stroke is bound to a region here; neither end is fixed. The course of
	// 60 matches the direction of 60 set below, so change the two together.
	generator->LocalizeMiddle( newRect2( s.GetMiddlePoint( 0, 337 ), Part( 768, s.Width() ), Part( 512, s.Height() ) ),
		CFit().Place( -120 ).Course( 60 ) );
	AllowTickStroke( s, generator, 60 );
}

static void NativePatternA41( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// The ForGenerator ratings stand outside the chain of tests below, so they are made even for a
	// stroke that the chain then turns down at its first step.
	q.ForGenerator().AtMost( NonSignedDistanceFromPointToSegment( stroke->First(), q.Rect().LeftSide() ), 0, 768,
		q.Width() );
	q.ForGenerator().AtLeast( stroke->Height(), 307, 768, q.Height() );
	q.ForGenerator().AtMost( Bend( stroke ), 0, 368, stroke->Length() );
	// The comparison is strict, so a stroke whose height equals this bound fails. The chain stops
	// at the first test that fails, and the gaps, the bend and the angle are then not looked at.
	q.Test( stroke->Height() > Part( 307, q.Height() ) )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 358, stroke->Length(), 204 )
		&& q.AtMost( Bend( stroke ), 153, 337, stroke->Length(), 204 )
		&& q.Direction( stroke->Angle(), 10, 30, 130, 150 );
}

static void NativePatternA42( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Angles grow clockwise: 60 is down to the right, 90 straight down and 120 down to the left.
	// This stroke therefore starts at its upper right end and runs down to the first one.
	generator->LocalizeMiddle( newRect( s.GetMiddlePoint( 256, 204 ), s.GetMiddlePoint( 1024, 768 ) ),
		CFit( 716 ).Place( -60 ).Course( 120 ) );
	// Ties the last point, not the first, to the end of stroke 1. Stroke 1 must have been found
	// before this is called.
	generator->LocalizeEndByHypothesisEnd( s.Segment( 1 ) );
	AllowTickStroke( s, generator, 120 );
}

static void NativePatternA43( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// The first point is the upper end of this stroke, which is why it is measured from the right
	// side, while the first stroke is measured from the left.
	q.ForGenerator().AtMost( NonSignedDistanceFromPointToSegment( stroke->First(), q.Rect().RightSide() ), 0, 768,
		q.Width() );
	q.ForGenerator().AtLeast( stroke->Height(), 204, 768, q.Height() );
	q.Test( stroke->Height() > Part( 204, q.Height() ) )
		&& q.AtMost( Bend( stroke ), 204, 337, stroke->Length(), 204 )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 358, stroke->Length(), 204 )
		&& q.Direction( stroke->Angle(), 10, 30, 150, 170 );
}

// The two strokes meet at their ends, and open upwards. In a box they may also run into each other there.
static void RateTick( CQualityFrame& q, bool isInBox )
{
	// Both strokes run downwards, so their last points are where they meet and their first points
	// are the open ends. The tests below depend on that order of points. Turning one stroke round
	// would compare an open end with the joint.
	const auto stroke = q.Segment(), first = q.Segment( 1 );
	// The taller stroke sets the scale for the difference in height of the open ends. With heights
	// 20 and 50 the scale is 50, so a short first stroke does not make the limit tighter. The
	// difference is taken in both orders, with a bound of its own for each, because either end may
	// be the higher one.
	const auto height = [&] { return max( first->Height(), stroke->Height() ); };
	// Used only when the strokes share points. They must then end in the same point; in a box it
	// is enough that one of them passes through the last point of the other. Strokes that merely
	// cross somewhere else fail. When nothing is shared, the gap between the last points is rated
	// against the width instead. For directions of 60 and 120 the clockwise angle tested next is
	// 60, well inside 20 to 150; with the strokes exchanged it would not be.
	const auto meets = [&] {
		return first->DestPointIndex() == stroke->DestPointIndex()
			|| ( isInBox && ( first->HasPoint( stroke->Last() ) || stroke->HasPoint( first->Last() ) ) );
	};
	( hasCommonPoints( first, stroke ) ? q.Test( meets() )
			: q.AtMost( DistanceBetweenPoints( first->Last(), stroke->Last() ), 0, 337, q.Width() ) )
		&& q.Direction( AngleClockWise( first->Angle(), stroke->Angle() ), 10, 20, 150, 170 )
		&& q.InRange( first->Length(), 153, isInBox ? 184 : 337, 3072, 6144, stroke->Length() )
		&& q.AtMost( LowerBy( first->First(), stroke->First() ), isInBox ? 819 : 512, 870, height(), 512 )
		&& q.AtMost( LowerBy( stroke->First(), first->First() ), 512, 870, height(), 512 )
		&& q.AtLeast( RighterBy( stroke->First(), first->First() ), -102, isInBox ? 307 : 512, q.Width() );
}

// Rated in the compound because it needs stroke 1 as well. The functions here that rate a stroke
// Alone read no element but their own.
static void NativePatternA44( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	RateTick( q, false );
}

static void NativePatternA45( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Hangs the upright stroke on the last point of stroke 1, so stroke 1 has to be there first.
	generator->LocalizeStartByHypothesisEnd( s.Segment( 1 ) );
	generator->SetLinearity( Part( 204, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 256 ) );
	generator->SetDirection( 90 );
	s.MakeOptional( generator );
}

static void NativePatternA46( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// Here the height has an upper bound, unlike the strokes of the tick, which must exceed a
	// lower one. The last point must also lie exactly on the bottom of the rectangle: with the
	// bottom at 80, a stroke that ends at 79 fails.
	q.Test( stroke->Height() < Part( 512, q.Height() ) )
		&& q.Direction( stroke->Angle(), 45, 60, 120, 135 )
		&& q.Test( stroke->Last().y == q.Rect().bottom );
}

// ---- The tick in a box

static void NativePatternA47( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( s.RelativeRect( 102, 204, 512, 921 ) );
	// Inside a box the start is bound to a region too, not just the middle as for the tick by
	// itself.
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 512, 819 ) );
	AllowTickStroke( s, generator, 60 );
}

static void NativePatternA48( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	q.ForGenerator().AtMost( NonSignedDistanceFromPointToSegment( stroke->First(), q.Rect().LeftSide() ), 512, 768,
		q.Width() );
	q.ForGenerator().AtLeast( stroke->Height(), 204, 256, q.Height() );
	q.ForGenerator().AtMost( Bend( stroke ), 307, 368, stroke->Length() );
	// Besides the lower bound on height there is an upper one on length, taken from the diagonal,
	// so a line that runs across nearly the whole box is not taken for the first stroke.
	q.Test( stroke->Height() > Part( 102, q.Height() ) )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 358, stroke->Length(), 204 )
		&& q.AtMost( Bend( stroke ), 235, 409, stroke->Length(), 204 )
		&& q.Direction( stroke->Angle(), 10, 30, 130, 150 )
		&& q.Test( stroke->Length() < Part( 819, q.Rect().DiagonalLength() ) );
}

static void NativePatternA49( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( s.RelativeRect( 307, 307, 819, 819 ), CFit( 716 ).Place( -60 ).Course( 120 ) );
	generator->LocalizeEndByHypothesisEnd( s.Segment( 1 ) );
	AllowTickStroke( s, generator, 120 );
}

static void NativePatternA50( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	q.ForGenerator().AtLeast( stroke->Height(), 102, 194, q.Height() );
	q.Test( stroke->Height() > Part( 204, q.Height() ) )
		&& q.AtMost( Bend( stroke ), 102, 337, stroke->Length(), 204 )
		&& q.AtMost( stroke->WhiteSegmentsLength(), 0, 358, stroke->Length(), 204 )
		&& q.Direction( stroke->Angle(), 10, 30, 161, 170 );
}

static void NativePatternA51( CProgramState& state, CTypifiedObjectBase* out )
{
	// Same rating as for the tick by itself, but the flag lets the strokes overlap at the joint
	// and loosens the limits on their lengths and open ends.
	CQualityFrame q( state, out, InCompound );
	RateTick( q, true );
}

static void NativePatternA52( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Both strokes of the tick are read without asking whether they are present, as their lengths
	// set how much crossing is accepted. They must be found before any side of the box.
	const auto first = s.Segment( 1 ), second = s.Segment( 2 );
	const TDistance size = s.Rect().DiagonalLength();
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 716, 204, 1024 ) );
	generator->LocalizeMiddle( s.RelativeRect( 0, 204, 102, 819 ) );
	generator->SetLinearity( Part( 204, size ) );
	generator->SetRelativeLinearity( Ratio( 204 ) );
	generator->SetMaxJump( Part( 512, size ) );
	generator->SetDirection( 90 );
	generator->SetMinLength( Part( 512, s.FrameHeight() ) );
	generator->AcceptSingleIntersections( first, Part( 307, first->Length() ), 1 );
	generator->AcceptSingleIntersections( second, Part( 409, second->Length() ), 1 );
	// Lets the side be missing. Whatever reads this element later has to ask IsPresent first.
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternA53( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto side = q.Segment();
	const TDistance length = side->Length();
	// A side no longer than the line is thick is turned down: with a thickness of 4, a length of 4
	// fails and 5 passes. This comes first because the length is the scale for the tests that
	// follow.
	q.Test( length > q.LineThickness() )
		&& q.AtMost( side->WhiteSegmentsLength(), 204, 512, length, 204 )
		&& q.AtMost( side->RightLinearity(), 163, 307, length, 307 )
		&& q.AtMost( side->LeftLinearity(), 204, 307, length )
		&& q.Direction( side->Angle(), 45, 60, 120, 135 );
}

// Leaves what the strokes of the tick have in common in variable 0.
static void NativePatternA54( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto first = q.Segment( 1 ), second = q.Segment( 2 );
	// Done even when the left side is missing, since the ratings of the right side, the top and
	// the bottom read this variable later. It must also come before RateJoint, which reads it at
	// once.
	q.Vars().SetLinear( 0, commonPart( first, second ) );
	if( q.Segment().IsPresent() ) {
		// The left side runs from the start of the first stroke to the end of the second, so the
		// strokes are passed in that order.
		RateJoint( q, first, second, 2457, 2969 );
	}
}

static void NativePatternA55( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto first = s.Segment( 1 ), second = s.Segment( 2 );
	const TDistance size = s.Rect().DiagonalLength();
	generator->LocalizeMiddle( s.RelativeRect( 819, 307, 1024, 716 ) );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 716, 512, 1024, 1024 ) );
	generator->SetLinearity( Part( 102, size ) );
	generator->SetRelativeLinearity( Ratio( 102 ) );
	generator->SetMaxJump( Part( 512, size ) );
	generator->SetDirection( 90 );
	generator->AcceptSingleIntersections( first, Part( 307, first->Length() ), 1 );
	generator->AcceptSingleIntersections( second, Part( 614, second->Length() ), 1 );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternA56( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto side = q.Segment(), left = q.Segment( 3 );
	const TDistance length = side->Length();
	// The strokes go to RateJoint in the opposite order to the left side: this side runs from the
	// upper end of the second to the lower end of the first. A missing left side ends the chain
	// before the heights of the two upper ends are compared.
	q.Test( length > q.LineThickness() )
		&& q.AtMost( side->MaxJumpLength(), 204, 307, length )
		&& q.AtMost( side->LeftLinearity(), 204, 256, length, 204 )
		&& q.AtMost( side->RightLinearity(), 51, 256, length )
		&& q.Direction( side->Angle(), 45, 60, 120, 135, 307, 307 )
		&& RateJoint( q, q.Segment( 2 ), q.Segment( 1 ), 1536, 2048 )
		&& left.IsPresent()
		&& q.AtMost( LowerBy( left->First(), side->First() ), 102, 204, q.FrameHeight() );
}

static void NativePatternA57( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto first = s.Segment( 1 ), second = s.Segment( 2 ), left = s.Segment( 3 ), right = s.Segment( 4 );
	// The top is hung on the upper ends of the sides that were found, and on a region of the
	// rectangle where one is missing. Both sides must be settled, found or missing, before this is
	// called.
	if( left.IsPresent() ) {
		generator->LocalizeStartByHypothesisStart( left );
	} else {
		generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 512, 307 ) );
	}
	if( right.IsPresent() ) {
		// The start of the right side, not its end, because the sides run downwards and the top
		// runs from left to right.
		generator->LocalizeEndByHypothesisStart( right );
	} else {
		generator->LocalizeEndByChainEnd( s.RelativeRect( 716, 0, 1024, 409 ) );
	}
	generator->SetLinearity( Part( 409, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetMinLength( Part( 204, s.FrameWidth() ) );
	generator->SetMaxJump( Part( 716, s.FrameWidth() ) );
	generator->BranchingStopAtEnd();
	generator->SetDirection( 0 );
	generator->AcceptSingleIntersections( first, Part( 307, first->Length() ), 1 );
	generator->AcceptSingleIntersections( second, Part( 409, second->Length() ), 1 );
	generator->RemoveImageLock( right );
	generator->RemoveImageLock( left );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternA58( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto side = q.Segment(), first = q.Segment( 1 ), second = q.Segment( 2 ), right = q.Segment( 4 );
	const auto common = q.Vars().Linear( 0 );
	const TDistance length = side->Length();
	// The top's first point is held against the start of the first stroke and its last point
	// against the start of the second. As y grows downwards, the common part of the strokes must
	// have its top below the lowest point of this side. A missing right side passes the joint test
	// but ends the chain before the last one, which asks that the second stroke starts free or on
	// the right side or the top.
	q.Test( length > q.LineThickness() )
		&& q.AtMost( side->MaxJumpLength(), 409, 512, length )
		&& q.AtMost( side->LeftLinearity(), 102, 153, length, 204 )
		&& q.AtMost( side->RightLinearity(), 204, 358, length )
		&& q.Direction( side->Angle(), -45, -30, 30, 45, 307, 307 )
		&& RateEndDistance( q, side->First(), first->First(), 870, 972, q.FrameWidth() )
		&& RateEndDistance( q, side->Last(), second->First(), 819, 921, q.FrameWidth() )
		&& ( !hasCommonPoints( first, second ) || !common->IsDefined() || q.Test( common->Top().y > side->Bottom().y ) )
		&& ( !right.IsPresent() || side->DestPointIndex() == right->SourcePointIndex()
			|| q.AtMost( DistanceBetweenPoints( right->First(), side->Last() ), 51, 102, q.FrameWidth() ) )
		&& q.AtLeast( length, 819, 921, q.FrameWidth() )
		&& right.IsPresent()
		&& q.Test( second->IsBareStart( 0 ) || right->HasPoint( second->First() )
			|| side->HasPoint( second->First() ) );
}

static void NativePatternA59( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Segment( 3 );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 819, 819, 1024, 1024 ) );
	generator->LocalizeMiddle( s.RelativeRect( 307, 819, 819, 1024 ) );
	// With no left side the start stays unbound, and only the regions for the middle and the end
	// place the bottom.
	if( left.IsPresent() ) {
		generator->LocalizeStartByHypothesisEnd( left );
	}
	generator->SetLinearity( Part( 204, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 204 ) );
	// The other three sides are allowed a jump in proportion to the size of the box; the bottom
	// gets none.
	generator->SetMaxJump( 0 );
	generator->SetDirection( 0 );
	generator->RemoveImageLock( s.Segment( 1 ) );
	generator->RemoveImageLock( s.Segment( 2 ) );
	// Either side may be missing, and its length is needed for the limit, so both go through the
	// helper that checks for presence.
	AllowCrossing( generator, left );
	AllowCrossing( generator, s.Segment( 4 ) );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternA60( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto side = q.Segment(), first = q.Segment( 1 ), second = q.Segment( 2 );
	const auto common = q.Vars().Linear( 0 );
	const TDistance length = side->Length();
	// Here the ends are held against the lower ends of the strokes, the start against the second
	// and the end against the first. The whole side must lie below the common part: if that
	// reaches down to y 70, the highest point of the bottom must be at 71 or more.
	q.Test( length > q.LineThickness() )
		&& q.AtMost( side->WhiteSegmentsLength(), 0, 512, length, 204 )
		&& q.AtMost( side->RightLinearity(), 307, 460, length, 204 )
		&& q.AtMost( side->LeftLinearity(), 153, 204, length )
		&& q.Direction( side->Angle(), -45, -30, 33, 45, 307, 307 )
		&& RateEndDistance( q, side->First(), second->Last(), 1331, 1536, q.FrameWidth() )
		&& RateEndDistance( q, side->Last(), first->Last(), 2969, 3072, q.FrameWidth() )
		&& ( !hasCommonPoints( first, second ) || !common->IsDefined()
			|| q.Test( side->Top().y > common->Bottom().y ) );
}

// The functions are static, so they are reached from outside only through this table. Each number
// must stay with the function of the same number. Without extern a const object at namespace level
// would be visible in this source alone.
extern const CNativePatterns Patterns = {
	{ 40, NativePatternA40 }, { 41, NativePatternA41 }, { 42, NativePatternA42 }, { 43, NativePatternA43 },
	{ 44, NativePatternA44 }, { 45, NativePatternA45 }, { 46, NativePatternA46 }, { 47, NativePatternA47 },
	{ 48, NativePatternA48 }, { 49, NativePatternA49 }, { 50, NativePatternA50 }, { 51, NativePatternA51 },
	{ 52, NativePatternA52 }, { 53, NativePatternA53 }, { 54, NativePatternA54 }, { 55, NativePatternA55 },
	{ 56, NativePatternA56 }, { 57, NativePatternA57 }, { 58, NativePatternA58 }, { 59, NativePatternA59 },
	{ 60, NativePatternA60 } };

} // namespace Native::Ticks
