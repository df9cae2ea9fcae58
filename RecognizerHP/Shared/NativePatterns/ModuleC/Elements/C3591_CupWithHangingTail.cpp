// A cup (1), a tail (2) that hangs from under it, and an optional exit stroke. Variable 10: the number of contours.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/SmallLetterBodies.h>

namespace Native::C3591_CupWithHangingTail {

// Finds a letter in three strokes, each configured by one function and then rated by others. A
// setup function tells a generator where to look; a rating function marked Alone judges the
// candidate by its own shape, and one marked InCompound judges it against the strokes already
// taken, which it reaches by index. In a rating chain the first failed condition stops the rest,
// and the verdict stays in the quality frame, which is why the results of the chains are dropped.
// The cup is needed before the tail, and both before the exit stroke. The compound's own generator
// is bounded first, at 2300.
static void NativePatternC3591( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state, 4 );
	s.CompoundGenerator()->SetBound( 2300 );
}

// On the way between the two upper corners, if that sags deep enough.
static void NativePatternC3592( CProgramState& state, CTypifiedObjectBase* )
{
	// Candidate corners are the extreme points of the two halves of the frame, one in direction
	// -125 and one in direction -60. They are useful only if they really lie near the top, which
	// the condition below verifies before the way between them is trusted as the cup.
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	CImageTools* const tools = s.Tools();
	const CImageRect rect = s.Rect();
	const CImagePoint left = s.At( tools->VectorExtremumInRect( rect.LeftHalf(), -125 ) );
	const CImagePoint right = s.At( tools->VectorExtremumInRect( rect.RightHalf(), -60 ) );
	const auto way = tools->GetShortestWay( left, right );
	// Whether the way is defined has to be asked before its height. In a frame 100 high and 100
	// wide, the way must be over 50 high, the left corner less than 30 from the left edge, and
	// both corners less than 40 below the top.
	if( way->IsDefined() && way->Height() > Part( 512, s.Height() )
		&& RighterBy( left, rect.left ) < Part( 307, s.Width() )
		&& LowerBy( left, rect.top ) < Part( 409, s.Height() ) && LowerBy( right, rect.top ) < Part( 409, s.Height() ) )
	{
		s.SearchOnlyAlong( generator, way );
		generator->LocalizeMiddle( way->Rect().LeftHalf(), CFit() );
	} else {
		// Without a usable way the search falls back to fixed regions of the frame, and the start
		// is also sought by its direction, since no corner has been confirmed.
		generator->LocalizeMiddle( s.RelativeRect( 0, 0, 768, 563 ) );
		generator->LocalizeStartByDirection( s.RelativeRect( 0, 0, 768, 460 ), -80 );
	}
	generator->SetStrictness( Part( 102, s.Height() ) );
	// Variable 10 has to be set before the next line reads it. The count is kept as a fixed
	// number, so one contour is 1024. One contour gives a jump of 0; with two the value is 2048,
	// and gaps of up to 358/1024 of the width, about a third, may be bridged.
	s.Vars().Set( 10, Ratio( tools->NumberOfContours( Px( 1 ) ) * 1024 ) );
	generator->SetMaxJump( s.Vars().Number( 10 ) == Ratio( 1024 ) ? 0 : Part( 358, s.Width() ) );
	generator->SetCounterClockwise();
	generator->BranchingStopAtEnd();
	generator->IgnoreCircle();
}

static void NativePatternC3593( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	// This preference stands outside the chain below, so the chain goes on whatever it gives. It
	// favours a cup whose centre lies in the left part of the frame.
	q.ForGenerator().AtMost( RighterBy( GetMiddlePoint( cup->Rect(), 512, 512 ), q.Rect().left ), 614, 1024,
		q.Width(), 512 );
	const TDistance width = cup->Width(), height = cup->Height();
	// The head is the stretch from the start of the cup to its leftmost point. It serves twice: to
	// measure the opening of the cup, and to judge the hook before the left side.
	CCalligraphArc* const head = cup->GetStartPart( cup->Left() );
	CAny any;
	// The cup has to stay open: in a cup 100 wide, the head and the stretch from the rightmost
	// point to the end should be 55 to 70 apart. If the rightmost point is the end itself, there
	// is no such stretch and the distance is not needed. The list of alternatives is filled while
	// the arguments are evaluated, before Take uses it.
	q.Take( any, any.AtLeast( distanceBetweenHypotheses( head, cup->GetEndPart( cup->Right() ) ), 563, 716, width, 819 )
			|| any.Test( cup->RightExtremum() == cup->DestPointIndex() ) )
		&& q.Test( !cup->SelfCrossAtStart() )
		&& q.Direction( SafeSegmentAngle( { cup->First(), cup->Last() } ), -60, -45, 80, 100 )
		&& q.InRange( cup->Curvature(), 153, 358, 3072, 3072, preciseDistance( cup->Chord() ), 0, 1024 )
		&& q.AtMost( cup->WhiteSegmentsLength(), 30, 102, cup->TotalLength() )
		&& q.Test( height >= Part( 256, q.Height() ) )
		&& q.Test( width < 3 * height )
		&& q.AtLeast( LowerBy( cup->Bottom(), cup->First() ), 337, 460, height, 716 )
		&& ( !cup->HasStartCurl() || q.Test( cup->StartCurl()->TotalLength() < Part( 204, height ) ) )
		&& q.Test( DistanceBetweenPoints( cup->First(), cup->Last() ) > Part( 307, width ) )
		&& ( cup->First().x <= cup->Top().x
			|| q.AtMost( DistanceBetweenPoints( cup->First(), cup->Top() ), 1228, 2048, q.LineThickness(), 716 ) )
		&& ( cup->LeftExtremum() == cup->SourcePointIndex()
			|| head->Curvature() <= max( Part( 512, q.LineThickness() ), Px( 2 ) )
			|| q.Take( any, any.AtMost( RighterBy( cup->First(), cup->Left() ), 307, 409, width, 307 )
				|| any.Test( DistanceBetweenPoints( cup->Left(), cup->First() )
					> Part( 716, cup->Rect().DiagonalLength() ) ) ) );
}

static void NativePatternC3595( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeStartByChainEnd( s.RelativeRect( 204, 204, 819, 819 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 204, 204, 1024, 1024 ) );
	generator->SetStrictness( Part( 76, s.Height() ) );
	generator->SetMaxJump( 0 );
	generator->SetClockwise();
	generator->SetWrongArcsAbility();
	generator->IgnoreCircle();
}

static void NativePatternC3596( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Arc();
	// The tail must be nearly straight: if its path is 100 long, its ends are at least about 70
	// apart. Its start may lie lower than its end by less than a line's thickness, so a level tail
	// passes here; the real descent is demanded in NativePatternC3597, where the cup is known.
	q.Test( tail->Curvature() <= Part( 2560, TangentExtent( tail ) ) )
		&& q.Test( tail->AntiCurvature() <= Part( 153, preciseDistance( tail->Chord() ) ) )
		&& q.AtMost( tail->WhiteSegmentsLength(), 0, 409, tail->TotalLength(), 256 )
		&& q.Test( LowerBy( tail->First(), tail->Last() ) < q.LineThickness() )
		&& q.Test( DistanceBetweenPoints( tail->First(), tail->Last() ) >= Part( 716, tail->TotalLength() ) );
}

static void NativePatternC3597( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), cup = q.Arc( 1 );
	CAny any;
	CAll all;
	// The cup's diagonal is measured by the tail's, so the lower limit of 409 means that the tail
	// may be about 2.5 times as large as the cup, and 20480 that it may be 20 times smaller. Then
	// the tail must either bend or, with a bare end, reach below the cup. Its end lies well under
	// its own start and under the cup's end, and its start lies between the cup's ends, more than
	// 5 pixels from the right one.
	q.Test( cup->First().x <= tail->Last().x )
		&& q.InRange( cup->Rect().DiagonalLength(), 409, 1228, 20480, 20480, tail->Rect().DiagonalLength(), 0, 1024 )
		&& q.Test( LowerBy( tail->Right(), tail->First() ) < 2 * tail->Height() )
		&& q.Take( any, any.Test( tail->Curvature() > Part( 102, preciseDistance( tail->Chord() ) ) )
			|| any.Take( all, all.Test( tail->IsBareEnd( 0 ) )
				&& all.AtLeast( LowerBy( tail->Bottom(), cup->Rect().bottom ), 0, 204,
					SafeRectHeight( cup->Rect() ) ) ) )
		&& q.Test( LowerBy( tail->Last(), tail->First() ) > Part( 409, tail->TotalLength() ) )
		&& q.Test( LowerBy( tail->Last(), cup->Last() ) > Part( 512, tail->TotalLength() ) )
		&& q.Test( RighterBy( cup->Last(), tail->First() ) > Px( 5 ) && tail->First().x > cup->First().x )
		&& q.Test( RighterBy( tail->First(), GetMiddlePoint( cup->Chord(), 512 ) ) < Part( 512, cup->Width() ) )
		&& q.Test( tail->TotalLength() > Part( 204, cup->TotalLength() ) );
}

// The exit stroke may run along the cup.
static void NativePatternC3598( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The cup has already claimed its part of the image, so its lock is lifted to let the exit
	// stroke reuse those points. NativePatternC3600 then limits how much may be shared.
	generator->RemoveImageLock( s.Arc( 1 ) );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 665, 204, 1024, 1024 ), CFit() );
	generator->LocalizeEndByBareChainEnd( s.RelativeRect( 358, 716, 1024, 1024 ), CFit() );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Width() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->BranchingStopAtStart();
	generator->SetMaxJump( Part( 153, s.Height() ) );
	generator->IgnoreCircle();
	s.MakeOptional( generator );
}

static void NativePatternC3599( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto flick = q.Arc();
	// The exit stroke may end higher than it began, by up to about 0.6 of its own height, but it
	// is rated better when it ends lower.
	q.AtLeast( LowerBy( flick->Last(), flick->First() ), -614, 358, flick->Height(), 307 )
		&& q.AtMost( flick->MaxStrictness(), 512, 1024, q.LineThickness(), 102 )
		&& q.Test( !flick->HasStartCurl() )
		&& q.Test( !flick->SelfCrossAtEnd() )
		&& q.AtMost( RighterBy( flick->Right(), flick->Last() ), 1024, 1536, flick->Width() );
}

static void NativePatternC3600( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flick = q.Arc(), cup = q.Arc( 1 ), tail = q.Arc( 2 );
	// The exit stroke begins within 3 line thicknesses of the cup, though not at the very point
	// where the cup ends.
	if( !( q.AtMost( flick->DistanceTo( cup->Last() ), 11980, 12800, ThicknessInFrame( q ), 307 )
		&& q.AtMost( cup->DistanceTo( flick->First() ), 921, 3072, q.LineThickness(), 440 )
		&& q.Test( cup->DestPointIndex() != flick->SourcePointIndex() ) ) )
	{
		return;
	}

	// A shared stretch is allowed if it holds one end of the exit stroke and lies within 2.5 line
	// thicknesses of its start. Without one, these checks are skipped and the last ones still
	// apply.
	CCalligraphLinearObject* const common = commonPart( cup, flick );
	if( common->IsDefined() ) {
		if( !( q.Test( common->HasPoint( flick->First() ) || common->HasPoint( flick->Last() ) )
			&& q.Test( common->DistanceTo( flick->First() ) < Part( 2560, q.LineThickness() ) ) ) )
		{
			return;
		}
		// The stub is what the exit stroke has before it joins the cup. It must start at its
		// highest point and take less than a quarter of the stroke, so that the stroke cannot come
		// up to the cup from below.
		CCalligraphArc* const stub = flick->GetStartPart( common->First() );
		if( !( q.Test( stub->TopExtremum() == flick->SourcePointIndex() )
			&& q.Test( stub->TotalLength() < Part( 256, flick->TotalLength() ) ) ) )
		{
			return;
		}
	}
	// Exactly one meeting with the cup is demanded, whether or not a shared stretch was found, and
	// the exit stroke starts clearly to the right of the tail.
	q.Test( numberOfIntersections( cup, flick ) == 1 )
		&& q.Test( RighterBy( flick->First(), tail->First() ) > Part( 307, cup->Width() ) );
}

// Binds the pattern numbers to the functions above. Number 3594 has no function here and takes the
// behaviour of 1289, so a change there changes this letter too.
extern const CNativePatterns Patterns = {
	{ 3591, NativePatternC3591 }, { 3592, NativePatternC3592 }, { 3593, NativePatternC3593 },
	{ 3594, SameAs( 1289 ) }, { 3595, NativePatternC3595 }, { 3596, NativePatternC3596 },
	{ 3597, NativePatternC3597 }, { 3598, NativePatternC3598 }, { 3599, NativePatternC3599 },
	{ 3600, NativePatternC3600 } };

} // namespace Native::C3591_CupWithHangingTail
