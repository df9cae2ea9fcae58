// A box with a cross in it, and a box with nothing in it. The cross has two strokes, down to the right (1) and to the
// left (2); then come the sides of the box that were found: left, right, top and bottom, each of which may be missing.
#include "MarkStrokes.h"
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::Boxes {

// The left and the right side run down, the top and the bottom to the right.
static void AllowUprightSide( const CSetupFrame& s, CSegmentGenerator* generator, TDirection direction )
{
	// The limits of the upright sides scale with the diagonal, so a narrow box does not shrink
	// them as much as the width alone would. The level sides below go by the width.
	const TDistance size = s.Rect().DiagonalLength();
	generator->SetLinearity( Part( 307, size ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 512, size ) );
	generator->SetDirection( direction );
}
// The largest jump comes from the caller: the top sides pass topSideJump, the bottom sides 0.
static void AllowLevelSide( const CSetupFrame& s, CSegmentGenerator* generator, TDistance maxJump )
{
	generator->SetLinearity( Part( 409, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetMaxJump( maxJump );
	generator->SetDirection( 0 );
}
// Raw distances have 1024 to the pixel: 10035 / 1024 = 9.8.
static constexpr TDistance topSideJump = TDistance::FromRaw( 10035 );		// nearly ten pixels

// ---- The cross in the box

static void NativePatternA17( CProgramState& state, CTypifiedObjectBase* )
{
	// The patterns work together in groups: one with a CSetupFrame tells the generator where and
	// how to look for a segment, and those after it with a CQualityFrame rate what was found.
	// Change them together, since a limit loosened in the rating alone brings no new segments from
	// the generator.
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// Places are given in 1024ths of the frame. The start may lie in the upper left 60% (614 /
	// 1024) and the end in the lower right 40%, so the two areas meet only in the point 614, 614.
	generator->LocalizeStartByChainEnd( s.RelativeRect( 0, 0, 614, 614 ) );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 614, 614, 1024, 1024 ) );
	AllowCrossStroke( s, generator, 60 );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 102, s.Height() ) );
}

// Rates the first stroke by itself. The value of the long && chain is dropped: the calls on q do
// the rating, and && only decides whether the next one is still made. Everything after the first
// false is skipped.
static void NativePatternA18( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	CAny any;
	// Height or width will do, and the width is asked only if the height gave false. A flat stroke
	// can thus pass on its width.
	q.ForGenerator().Take( any, any.AtLeast( stroke->Height(), 307, 409, q.Height() )
		|| any.AtLeast( stroke->Width(), 307, 389, q.Width() ) );
	// Stops at strokes that are small both ways. In a box of 50 by 50 pixels the limit is 204 /
	// 1024 * 50, about 10, so a stroke of 9 by 9 fails while one of 9 by 12 goes on to the other
	// tests.
	q.Test( stroke->Height() > Part( 204, q.Height() ) || stroke->Width() > Part( 204, q.Width() ) )
		&& q.AtMost( stroke->MaxJumpLength(), 512, 614, stroke->Length() )
		&& q.AtMost( Bend( stroke ), 296, 409, stroke->Length(), 204 )
		&& q.Direction( stroke->Angle(), 0, 20, 100, 135, 307, 307 );
}

static void NativePatternA19( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The first stroke must have been chosen before this runs, since its length is read below.
	const auto crossed = s.Segment( 1 );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 614, 409, 1024 ) );
	generator->LocalizeMiddle( s.RelativeRect( 102, 102, 819, 819 ) );
	AllowCrossStroke( s, generator, 120 );
	// The second stroke has to pass over the first one, so both calls name that one as something
	// that may be met on the way.
	generator->AllowBlockedJump( crossed, true );
	generator->AcceptSingleIntersections( crossed, Part( 819, crossed->Length() ), 1 );
}

static void NativePatternA20( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stroke = q.Segment();
	// The distance runs from the start of the stroke to the right edge, so a start far to the left
	// counts against it. In a width of 100 pixels the two limits are 65 and 75.
	q.ForGenerator().AtMost( NonSignedDistanceFromPointToSegment( stroke->First(), q.Rect().RightSide() ), 665, 768,
		q.Width(), 512 );
	q.ForGenerator().AtLeast( stroke->Height(), 10, 61, q.Height() );
	// The limits on the height above are low, so it is this test that stops strokes small in both
	// directions.
	q.Test( stroke->Height() > Part( 204, q.Height() ) || stroke->Width() > Part( 204, q.Width() ) )
		&& q.AtMost( Bend( stroke ), 286, 327, stroke->Length(), 204 )
		&& q.AtMost( stroke->MaxJumpLength(), 204, 307, stroke->Length() )
		&& q.Direction( stroke->Angle(), 50, 70, 160, 180 );
}

// The second stroke lies across the first one, each end on its own side.
static void NativePatternA21( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment(), crossed = q.Segment( 1 );
	// The taller of the two gives the scale for the height differences, so one short stroke does
	// not tighten the limits.
	const TDistance height = max( stroke->Height(), crossed->Height() );
	// Each height difference is asked in both orders, because one AtMost bounds it in one
	// direction only. The four sign tests at the end are the crossing itself: the first and the
	// last point of each stroke must lie on opposite sides of the other stroke. Zero passes, so an
	// end exactly on the other stroke is accepted. RateCrossing is reached only when the whole
	// chain holds.
	if( q.Direction( AngleClockWise( crossed->Angle(), stroke->Angle() ), 10, 20, 150, 170 )
		&& q.InRange( crossed->Length(), 153, 337, 3072, 6144, stroke->Length() )
		&& q.AtMost( LowerBy( crossed->First(), stroke->First() ), 768, 870, height, 512 )
		&& q.AtMost( LowerBy( stroke->First(), crossed->First() ), 716, 870, height, 512 )
		&& q.AtLeast( RighterBy( stroke->First(), crossed->First() ), -102, 51, q.Width() )
		&& q.AtMost( LowerBy( crossed->Last(), stroke->Last() ), 768, 870, height, 512 )
		&& q.AtMost( LowerBy( stroke->Last(), crossed->Last() ), 512, 870, height, 512 )
		&& q.Test( crossed->SignedDistanceToPoint( stroke->First() ) <= 0 )
		&& q.Test( stroke->SignedDistanceToPoint( crossed->First() ) >= 0 )
		&& q.Test( crossed->SignedDistanceToPoint( stroke->Last() ) >= 0 )
		&& q.Test( stroke->SignedDistanceToPoint( crossed->Last() ) <= 0 ) )
	{
		RateCrossing( q );
	}
}

// ---- The box around it

static void NativePatternA22( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto first = s.Segment( 1 ), second = s.Segment( 2 );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 716, 409, 1024 ) );
	// The middle is held to the left tenth (102 of 1024), while the end may reach as far as 409,
	// so the side may swing inwards at its foot.
	generator->LocalizeMiddle( s.RelativeRect( 0, 307, 102, 819 ) );
	AllowUprightSide( s, generator, 100 );
	// Of the sides only the left one has a least length, here and in the box without a mark: 409 /
	// 1024 of the frame's height, which is 24 pixels of 60.
	generator->SetMinLength( Part( 409, s.FrameHeight() ) );
	// The side may be missing, so an empty candidate is allowed too. This is why A24 asks
	// IsPresent before it rates the joint.
	generator->SetCanCreateNullHypothesis( true );
	generator->AcceptSingleIntersections( first, Part( 307, first->Length() ), 1 );
	generator->AcceptSingleIntersections( second, Part( 409, second->Length() ), 1 );
}

// Rates the left side, which has to meet the start of the first stroke at its top and the end of
// the second one at its foot.
static void NativePatternA23( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto side = q.Segment(), first = q.Segment( 1 ), second = q.Segment( 2 );
	const TDistance length = side->Length(), line = q.LineThickness();
	// The least of the three limits counts, so a thick line or a long side cannot stretch it
	// beyond 25 pixels. With a line of 2 pixels and a side of 40 they are 24.5, 20 and 25, which
	// gives 20.
	const TDistance near = min( Part( 12544, line ), Part( 512, length ), Px( 25 ) );
	// What is asked of a stroke depends on whether it shares points with the side. If it does, its
	// proper end must be the part that touches the side or lies near. If it does not, its distance
	// to the end of the side decides, and there the foot has more room (at most 55 pixels) than
	// the top (at most 35).
	q.Test( length > line )
		&& q.Test( hasCommonPoints( first, side )
			? first->SourcePointIndex() == side->SourcePointIndex() || side->IsTouchedByStartFromRight( first )
				|| side->HasPoint( first->First() ) || DistanceBetweenPoints( side->First(), first->First() ) < near
			: first->DistanceTo( side->First() ) < min( Part( 33024, line ), Part( 716, length ), Px( 35 ) ) )
		&& q.Test( hasCommonPoints( second, side )
			? second->DestPointIndex() == side->DestPointIndex() || side->IsTouchedByEndFromRight( second )
				|| side->HasPoint( second->Last() ) || DistanceBetweenPoints( side->Last(), second->Last() ) < near
			: second->DistanceTo( side->Last() ) < min( Part( 53504, line ), Part( 921, length ), Px( 55 ) ) )
		&& q.AtMost( side->WhiteSegmentsLength(), 204, 512, length, 204 )
		&& q.AtMost( side->RightLinearity(), 409, 512, length, 307 )
		&& q.AtMost( side->LeftLinearity(), 204, 307, length )
		&& q.Direction( side->Angle(), 45, 60, 120, 135, 307, 307 );
}

static void NativePatternA24( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	if( q.Segment().IsPresent() ) {
		RateJoint( q, q.Segment( 1 ), q.Segment( 2 ), 1792, 1945 );
	}
}

// The length of the first stroke also limits what may lie on the second one.
static void NativePatternA25( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto first = s.Segment( 1 ), second = s.Segment( 2 );
	generator->LocalizeMiddle( s.RelativeRect( 819, 409, 1024, 716 ), CFit( 512 ) );
	generator->LocalizeEndByChainEnd( s.RelativeRect( 716, 512, 1024, 1024 ) );
	AllowUprightSide( s, generator, 90 );
	generator->SetCanCreateNullHypothesis( true );
	generator->AcceptSingleIntersections( first, Part( 409, first->Length() ), 1 );
	generator->AcceptSingleIntersections( second, Part( 409, first->Length() ), 1 );
}

// The counterpart of A23: the right side meets the start of the second stroke at its top and the
// end of the first one at its foot. Most distance limits scale with the frame's height instead of
// the side's length. The joint is rated at the end of the same chain, so only for a side that
// passed the tests before it.
static void NativePatternA26( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto side = q.Segment(), first = q.Segment( 1 ), second = q.Segment( 2 );
	const TDistance length = side->Length(), line = q.LineThickness();
	// An example for a first stroke that shares no points with the side: with a line of 1 pixel
	// and a frame 60 high the limits are 32.25, 42 and 36, so it must come within 32.25 pixels of
	// the foot.
	q.Test( length > line )
		&& q.Test( hasCommonPoints( first, side )
			? first->DestPointIndex() == side->DestPointIndex() || side->IsTouchedByEndFromLeft( first )
				|| side->HasPoint( first->Last() ) || side->DistanceTo( first->Last() ) < Part( 512, first->Length() )
			: first->DistanceTo( side->Last() ) < min( Part( 33024, line ), Part( 716, q.FrameHeight() ), Px( 36 ) ) )
		&& q.Test( hasCommonPoints( second, side )
			? second->SourcePointIndex() == side->SourcePointIndex() || side->IsTouchedByStartFromLeft( second )
				|| DistanceBetweenPoints( side->First(), second->First() ) < Part( 204, q.FrameHeight() )
				|| side->HasPoint( second->First() )
			: second->DistanceTo( side->First() ) < min( Part( 56576, line ), Part( 921, q.FrameHeight() ), Px( 56 ) ) )
		&& q.AtMost( side->MaxJumpLength(), 204, 307, length )
		&& q.AtMost( side->LeftLinearity(), 358, 460, length, 204 )
		&& q.AtMost( side->RightLinearity(), 307, 358, length )
		&& q.Direction( side->Angle(), 45, 60, 130, 135, 307, 307 )
		&& RateJoint( q, second, first, 1740, 2048 );
}

static void NativePatternA27( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByChainEnd( s.RelativeRect( 716, 0, 1024, 307 ) );
	generator->LocalizeMiddle( s.RelativeRect( 307, 0, 716, 204 ) );
	AllowLevelSide( s, generator, topSideJump );
	generator->BranchingStopAtEnd();
	// The top side runs into corners where the two strokes and the left side (3) may already lie,
	// so the locks of the strokes are lifted and the left side may be crossed.
	generator->RemoveImageLock( s.Segment( 2 ) );
	generator->RemoveImageLock( s.Segment( 1 ) );
	AllowCrossing( generator, s.Segment( 3 ) );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternA28( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto side = q.Segment(), first = q.Segment( 1 ), second = q.Segment( 2 );
	const auto common = q.Vars().Linear( 0 );
	const TDistance length = side->Length(), line = q.LineThickness();
	// At the end of the chain, IsDefined must come before the Top of the common part is read.
	// Neither it nor the bare hasCommonPoints goes through q, so a false there only ends the
	// chain, and the height test is made just when the common part is known. As y grows downwards,
	// that test wants the common part of the strokes wholly below the top side.
	q.Test( hasCommonPoints( first, side )
			? first->SourcePointIndex() == side->SourcePointIndex() || side->IsTouchedByStartFromLeft( first )
				|| side->HasPoint( first->First() )
			: first->DistanceTo( side->Last() ) < min( Part( 93440, line ), Part( 921, q.FrameHeight() ), Px( 96 ) ) )
		&& q.Test( hasCommonPoints( second, side )
			? second->SourcePointIndex() == side->DestPointIndex() || side->IsTouchedByStartFromLeft( second )
				|| side->HasPoint( second->First() ) || second->HasPoint( side->Last() )
			: second->DistanceTo( side->Last() ) < min( Part( 52480, line ), Part( 921, q.FrameHeight() ), Px( 56 ) ) )
		&& q.Test( length > line )
		&& q.AtMost( side->MaxJumpLength(), 204, 307, length )
		&& q.AtMost( side->LeftLinearity(), 307, 460, length, 204 )
		&& q.AtMost( side->RightLinearity(), 235, 286, length )
		&& q.Direction( side->Angle(), -45, -32, 45, 49, 307, 307 )
		&& RateEndDistance( q, side->First(), first->First(), 1536, 1843, first->Length() )
		&& RateEndDistance( q, side->Last(), second->First(), 1536, 1945, second->Length() )
		&& hasCommonPoints( first, second )
		&& common->IsDefined()
		&& q.Test( common->Top().y > side->Bottom().y );
}

// Set up like the top side, but with a largest jump of 0, with the end sought by direction instead
// of by chain ends, and with both upright sides (3 and 4) open to crossing.
static void NativePatternA29( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByDirection( s.RelativeRect( 716, 716, 1024, 1024 ), 30 );
	generator->LocalizeMiddle( s.RelativeRect( 307, 716, 819, 1024 ) );
	AllowLevelSide( s, generator, 0 );
	generator->RemoveImageLock( s.Segment( 2 ) );
	generator->RemoveImageLock( s.Segment( 1 ) );
	AllowCrossing( generator, s.Segment( 3 ) );
	AllowCrossing( generator, s.Segment( 4 ) );
	generator->SetCanCreateNullHypothesis( true );
}

// Rates the bottom side, which runs from the end of the second stroke to the end of the first one.
static void NativePatternA30( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto side = q.Segment(), first = q.Segment( 1 ), second = q.Segment( 2 );
	const auto common = q.Vars().Linear( 0 );
	const TDistance length = side->Length(), line = q.LineThickness();
	// Worked out on call, so only when the tests before it in the || chains have failed.
	const auto near = [&] { return min( Part( 54528, line ), Part( 921, q.FrameHeight() ), Px( 56 ) ); };
	// The last two terms concern a stroke that shares no points with the side: its distance must
	// also be small against the side's own length. For a side of 40 pixels the limits are 30 and
	// 34 for the second stroke, 22 and 26 for the first. The height test before them is passed
	// over when the strokes have no defined common part.
	q.Test( hasCommonPoints( first, side )
			? first->DestPointIndex() == side->DestPointIndex() || side->IsTouchedByEndFromLeft( first )
				|| side->HasPoint( first->Last() ) || side->HasPoint( second->Last() )
				|| DistanceBetweenPoints( side->Last(), first->Last() ) < near()
			: first->DistanceTo( side->Last() ) < min( Part( 23808, line ), Part( 716, q.FrameHeight() ), Px( 36 ) ) )
		&& q.Test( hasCommonPoints( second, side )
			? second->DestPointIndex() == side->SourcePointIndex() || side->IsTouchedByStartFromLeft( second )
				|| side->HasPoint( second->Last() ) || second->HasPoint( side->First() )
				|| DistanceBetweenPoints( side->First(), second->Last() ) < near()
			: second->DistanceTo( side->First() ) < min( Part( 54528, line ), Part( 819, q.FrameHeight() ), Px( 56 ) ) )
		&& q.Test( length > line )
		&& q.AtMost( side->WhiteSegmentsLength(), 0, 512, length, 204 )
		&& q.AtMost( side->RightLinearity(), 307, 460, length, 204 )
		&& q.AtMost( side->LeftLinearity(), 184, 204, length )
		&& q.Direction( side->Angle(), -45, -30, 33, 45, 307, 307 )
		&& RateEndDistance( q, side->First(), second->Last(), 819, 921, second->Length() )
		&& RateEndDistance( q, side->Last(), first->Last(), 819, 921, first->Length() )
		&& ( !hasCommonPoints( first, second ) || !common->IsDefined() || q.Test( side->Top().y > common->Bottom().y ) )
		&& ( hasCommonPoints( second, side ) || q.AtMost( second->DistanceTo( side->First() ), 768, 870, length, 307 ) )
		&& ( hasCommonPoints( first, side ) || q.AtMost( first->DistanceTo( side->Last() ), 563, 665, length, 307 ) );
}

// ---- The box without a mark: its left (1) and right side (2), top and bottom

static void NativePatternA31( CProgramState& state, CTypifiedObjectBase* )
{
	// There are no strokes to refer to, so place, direction and length alone guide the search. The
	// middle may lie in the left 307 of 1024, three times the width that A22 allows.
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByChainEnd( s.RelativeRect( 0, 716, 307, 1024 ) );
	generator->LocalizeMiddle( s.RelativeRect( 0, 307, 307, 819 ) );
	AllowUprightSide( s, generator, 100 );
	generator->SetMinLength( Part( 409, s.FrameHeight() ) );
	generator->SetCanCreateNullHypothesis( true );
}

// With no strokes to check against, the angle is held closer: 80 to 115 at the outside, against 45
// to 135 in A23.
static void NativePatternA32( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto side = q.Segment();
	const TDistance length = side->Length();
	q.Test( length > q.LineThickness() )
		&& q.AtMost( side->WhiteSegmentsLength(), 204, 512, length, 204 )
		&& q.AtMost( side->RightLinearity(), 409, 512, length, 307 )
		&& q.AtMost( side->LeftLinearity(), 204, 307, length )
		&& q.Direction( side->Angle(), 80, 85, 110, 115, 307, 307 );
}

// Unlike A25, this one also says where the side starts, in the upper 409 of the right strip, since
// no second stroke marks that corner.
static void NativePatternA33( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByChainEnd( s.RelativeRect( 716, 512, 1024, 1024 ) );
	generator->LocalizeStartByChainEnd( s.RelativeRect( 716, 0, 1024, 409 ) );
	AllowUprightSide( s, generator, 90 );
	generator->SetCanCreateNullHypothesis( true );
}

// The lower angles are those of A26, 45 and 60, but the upper ones are 110 and 115 instead of 130
// and 135.
static void NativePatternA34( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto side = q.Segment();
	const TDistance length = side->Length();
	q.Test( length > q.LineThickness() )
		&& q.AtMost( side->MaxJumpLength(), 204, 307, length )
		&& q.AtMost( side->LeftLinearity(), 358, 460, length, 204 )
		&& q.AtMost( side->RightLinearity(), 307, 358, length )
		&& q.Direction( side->Angle(), 45, 60, 110, 115, 307, 307 );
}

// Both upright sides begin at the same height.
static void NativePatternA35( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Segment(), left = q.Segment( 1 );
	// Either side may be missing, and then there are no heights to compare.
	if( left.IsPresent() && right.IsPresent() ) {
		// Asked both ways round, because each call bounds the difference in one direction only. In
		// a frame 100 pixels high the two limits are 10 and 20 pixels.
		q.AtMost( LowerBy( right->First(), left->First() ), 102, 204, q.FrameHeight() )
			&& q.AtMost( LowerBy( left->First(), right->First() ), 102, 204, q.FrameHeight() );
	}
}

static void NativePatternA36( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByChainEnd( s.RelativeRect( 716, 0, 1024, 307 ) );
	generator->LocalizeMiddle( s.RelativeRect( 307, 0, 716, 204 ) );
	AllowLevelSide( s, generator, topSideJump );
	generator->BranchingStopAtEnd();
	// Segments 1 and 2 are the upright sides here, and both may be crossed; A27 allows this for
	// the left side only.
	AllowCrossing( generator, s.Segment( 1 ) );
	AllowCrossing( generator, s.Segment( 2 ) );
	generator->SetCanCreateNullHypothesis( true );
}

// Nothing here looks at the upright sides: the top side is rated by its own shape and direction.
static void NativePatternA37( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto side = q.Segment();
	const TDistance length = side->Length();
	q.Test( length > q.LineThickness() )
		&& q.AtMost( side->MaxJumpLength(), 204, 307, length )
		&& q.AtMost( side->LeftLinearity(), 102, 204, length, 204 )
		&& q.AtMost( side->RightLinearity(), 235, 286, length )
		&& q.Direction( side->Angle(), -32, -32, 45, 49, 307, 307 );
}

// The search of A29 without the strokes and their locks; the upright sides are now 1 and 2 instead
// of 3 and 4.
static void NativePatternA38( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeEndByDirection( s.RelativeRect( 716, 716, 1024, 1024 ), 30 );
	generator->LocalizeMiddle( s.RelativeRect( 307, 716, 819, 1024 ) );
	AllowLevelSide( s, generator, 0 );
	AllowCrossing( generator, s.Segment( 1 ) );
	AllowCrossing( generator, s.Segment( 2 ) );
	generator->SetCanCreateNullHypothesis( true );
}

// As in the box with a cross, the bottom side is rated by WhiteSegmentsLength where the top side
// is rated by MaxJumpLength.
static void NativePatternA39( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto side = q.Segment();
	const TDistance length = side->Length();
	q.Test( length > q.LineThickness() )
		&& q.AtMost( side->WhiteSegmentsLength(), 0, 512, length, 204 )
		&& q.AtMost( side->RightLinearity(), 102, 204, length, 204 )
		&& q.AtMost( side->LeftLinearity(), 102, 204, length )
		&& q.Direction( side->Angle(), -35, -30, 33, 45, 307, 307 );
}

// The extern is needed: a const at namespace scope is otherwise private to its file, and the
// start-up code could not take its address. The number in an entry is its place in the module's
// table and must be unique there; the order of the entries does not matter.
extern const CNativePatterns Patterns = {
	{ 17, NativePatternA17 }, { 18, NativePatternA18 }, { 19, NativePatternA19 }, { 20, NativePatternA20 },
	{ 21, NativePatternA21 }, { 22, NativePatternA22 }, { 23, NativePatternA23 }, { 24, NativePatternA24 },
	{ 25, NativePatternA25 }, { 26, NativePatternA26 }, { 27, NativePatternA27 }, { 28, NativePatternA28 },
	{ 29, NativePatternA29 }, { 30, NativePatternA30 }, { 31, NativePatternA31 }, { 32, NativePatternA32 },
	{ 33, NativePatternA33 }, { 34, NativePatternA34 }, { 35, NativePatternA35 }, { 36, NativePatternA36 },
	{ 37, NativePatternA37 }, { 38, NativePatternA38 }, { 39, NativePatternA39 } };

} // namespace Native::Boxes
