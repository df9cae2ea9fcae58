// Two long strokes down the character, 1 on its left and 2 on its right, that do not meet.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0551_ParallelStems {

// Looks for the left stroke and rates it by itself, then does the same for the right stroke, which
// in the end is also rated against the left one. Setup functions only tell the generator where and
// how to search; quality functions pass measurements to q in && chains that stop at the first test
// giving false. The right stroke reads the left one as Segment( 1 ), so the left one has to be
// found first. Limits are in 1/1024 of a reference length, and angles grow clockwise from 0 at the
// right, with 90 pointing down.
static void NativePatternC551( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto onLeftSide = [&]( int width ) {
		return newRect2( s.GetMiddlePoint( 0, 665 ), Part( width, s.Width() ), Part( 409, s.Height() ) );
	};
	// Style 5 also gives the start an area, in the upper left, and widens the areas for the middle
	// and the end; the other styles set none for the start.
	if( s.Style( 5 ) ) {
		generator->LocalizeEndByDirection( s.RelativeRect( 0, 512, 716, 1024 ), 90 );
		generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 614, 512 ), -90, CFit( 768 ) );
		generator->LocalizeMiddle( onLeftSide( 614 ), CFit( 512 ) );
	} else {
		generator->LocalizeMiddle( onLeftSide( 512 ), CFit( 512 ) );
		generator->LocalizeEndByDirection( s.RelativeRect( 0, 512, 512, 1024 ), 120 );
	}
	generator->SetLinearity( Part( 307, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 102, s.Height() ) );
}

static void NativePatternC552( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const CImageRect rect = q.Rect();
	const TDistance length = stem->Length();
	// Kept out of the && chain below, so a low stem does not stop the later tests at this point.
	q.ForGenerator().AtLeast( stem->Height(), 0, 819, q.Height() );
	// A bow to the left may go further than one to the right: for a length of 100 the outer limits
	// are about 30 on the left, or 40 in style 5, and 20 on the right.
	q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), rect.BottomSide() ) < Part( 409, q.Height() ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& ( q.Style( 5 ) ? q.AtMost( stem->LeftLinearity(), 204, 409, length, 307 )
			: q.AtMost( stem->LeftLinearity(), 204, 307, length ) )
		&& q.AtMost( stem->RightLinearity(), 153, 204, length )
		&& q.Direction( stem->Angle(), 40, 55, 145, 160 )
		&& q.AtLeast( stem->Height(), 204, 337, q.Height(), 307 )
		&& q.Test( RighterBy( stem->Left(), rect.left ) < Part( 512, q.Width() ) );
}

static void NativePatternC553( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeMiddle( s.RelativeRect( 512, 102, 1024, 921 ), CFit( 512 ) );
	generator->LocalizeStartByDirection( s.RelativeRect( 614, 0, 1024, 307 ), -90, CFit() );
	generator->SetLinearity( Part( 460, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 460 ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->SetDirection( 100 );
	generator->SetStartIndent( Part( 102, s.Height() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	// Takes the left stem's measured angle in place of a fixed one, so this setup depends on
	// Segment( 1 ).
	generator->DirectionStopAtEnd( s.Segment( 1 )->Angle() );
}

static void NativePatternC554( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	const CImageRect rect = q.Rect();
	const TDistance length = stem->Length();
	q.Test( NonSignedDistanceFromPointToSegment( stem->Last(), rect.BottomSide() ) < Part( 512, q.Height() ) )
		&& q.Test( RighterBy( rect.right, stem->Right() ) < Part( 409, q.Width() ) )
		&& q.AtMost( stem->WhiteSegmentsLength(), 0, 358, length, 204 )
		&& q.AtMost( stem->LeftLinearity(), 307, 460, length )
		&& q.AtMost( stem->RightLinearity(), 204, 307, length )
		&& q.Direction( stem->Angle(), 30, 45, 145, 160 );
}

static void NativePatternC555( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment(), left = q.Segment( 1 );
	// Positive when the right stem begins lower than the left. With a left height of 100 the inner
	// limits are about 160 above and 35 below; style 5 moves the upper one to 300.
	const TDistance lower = LowerBy( stem->First(), left->First() ), height = left->Height();
	( q.Style( 5 )
			? q.InRange( lower, -5120, -3072, 358, 665, height, 512, 0 )
				&& q.InRange( stem->Length(), 204, 614, 3072, 5120, left->Length(), 0, 512 )
			: q.InRange( lower, -2048, -1638, 358, 665, height )
				&& q.InRange( stem->Length(), 204, 614, 3072, 5120, left->Length() ) )
		&& q.InRange( LowerBy( stem->Last(), left->Last() ), -819, -614, 1433, 2048, height )
		&& q.InRange( RighterBy( stem->First(), left->First() ), 0, 204, 2048, 3072, q.Height() )
		&& q.InRange( RighterBy( stem->Last(), left->Last() ), 102, 204, 2048, 3072, q.Height() )
		&& q.Test( !hasCommonPoints( left, stem ) )
		&& q.Direction( AngleClockWise( stem->Angle(), left->Angle() ), -45, -30, 30, 45 )
		&& q.Test( stem->DestPointIndex() == stem->FindExtremum( left->Angle() ) );
}

extern const CNativePatterns Patterns = {
	{ 551, NativePatternC551 }, { 552, NativePatternC552 }, { 553, NativePatternC553 }, { 554, NativePatternC554 },
	{ 555, NativePatternC555 } };

} // namespace Native::C0551_ParallelStems
