// A cup in the upper half of the character (1) on a stem (2). There may be a bar under the stem's foot, an entry flag
// (4) and an exit flag.
#include "BarsUnderCups.h"
#include "CupsAndFlags.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0693_CupOnStem {

// Sets up the search for the cup around the centre of the upper half, with the start near the left
// top.
static void NativePatternC693( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const CImagePoint centre = SafeRectCenter( s.Rect().TopHalf() );
	generator->LocalizeMiddle( newRect2( centre, Part( 512, s.Width() ), Part( 337, s.Height() ) ), CFit( 819 ) );
	generator->LocalizeStartByChainEnd( AroundLeftTop( s, 409, 409 ), CFit() );
	// From the left top, a counter-clockwise turn leads down, through the bottom and up on the
	// right, so the cup opens upwards. Later functions take its first point as the left rim and
	// its last as the right one.
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 409, s.Width() ) );
	generator->BranchingStopAtStart();
	generator->BranchingStopAtEnd();
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->IgnoreCircle();
}

// Rates the cup before a stem is known: the room below it, then its gaps, its bend, the tilt of
// its mouth and its share of the character's width.
static void NativePatternC694( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	const TDistance size = cup->Rect().DiagonalLength(), roomForStem = Part( 337, q.Height() );
	// The two values serve as lower and upper limit, so the line thickness has to be the smaller
	// one. With a thickness of 8 and a room of 30 the limits are 8 and 30; with a thickness of 30
	// the check is skipped.
	if( q.LineThickness() < roomForStem ) {
		q.ForGenerator().AtLeast( HigherBy( cup->Bottom(), q.Rect().bottom ), q.LineThickness(), roomForStem );
	}
	q.AtMost( cup->WhiteSegmentsLength(), 0, 512, size, 204 )
		&& q.AtMost( cup->MaxStrictness(), 51, 204, size )
		&& q.InRange( cup->Curvature(), 512, 614, 2048, 3072, TangentExtent( cup ), 307, 307 )
		&& q.Direction( TangentAngle( cup ), -20, -15, 15, 20 )
		&& q.AtMost( q.Width(), 1792, 2560, cup->Width() )
		&& q.Test( !cup->SelfCrossAtStart() )
		&& q.Test( !cup->SelfCrossAtEnd() );
}

// The cup is symmetric and wide open.
static void NativePatternC695( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc();
	const CImageRect rect = cup->Rect();
	const TDistance width = cup->Width();
	// The lowest point has to be near the middle of the box, and the distance between the two ends
	// large enough against the width, before the walls are compared.
	if( !( q.InRange( RighterBy( cup->Bottom(), SafeRectCenter( rect ) ), -409, -358, 358, 409, width )
		&& q.AtLeast( preciseDistance( cup->Tangent() ), 409, 768, width, 307 ) ) )
	{
		return;
	}

	// Cutting at the lowest point gives the two walls, which are compared with each other below.
	CCalligraphArc* const left = cup->GetStartPart( cup->Bottom() );
	CCalligraphArc* const right = cup->GetEndPart( cup->Bottom() );
	// The walls must be alike in height and length, and each must keep away from the opposite rim,
	// so that the cup does not close. Their lengths are also weighed against the line thickness.
	q.InRange( left->Height(), 337, 460, 2304, 3072, right->Height() )
		&& q.AtLeast( left->DistanceTo( cup->Last() ), 204, 337, width )
		&& q.AtLeast( right->DistanceTo( cup->First() ), 204, 337, width )
		&& q.AtLeast( RighterBy( cup->Last(), SafeRectCenter( rect.LeftHalf() ) ), 0, 409, width )
		&& q.AtLeast( LefterBy( cup->First(), SafeRectCenter( rect.RightHalf() ) ), 0, 409, width )
		&& q.AtLeast( left->TotalLength(), 1024, 1536, q.LineThickness() )
		&& q.AtLeast( right->TotalLength(), 1024, 1536, q.LineThickness() )
		&& q.AtMost( abs( left->TotalLength() - right->TotalLength() ), 409, 512, width );
}

// Sets up the search for the stem, which starts around the cup's lowest point and goes down. The
// cup must therefore be known first.
static void NativePatternC696( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto cup = s.Arc( 1 );
	generator->LocalizeStartByChainEnd(
		newRect2( cup->Bottom(), Part( 512, cup->Width() ), Part( 665, cup->Height() ) ) );
	generator->SetLinearity( Part( 256, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 256 ) );
	generator->SetMaxJump( Part( 358, s.Width() ) );
	generator->SetEndIndent( Part( 51, s.Height() ) );
	generator->SetDirection( 90 );
	// The stem begins at the cup, so meeting it must not rule the stem out.
	generator->AcceptSingleIntersections( cup, Part( 256, cup->Height() ), 1 );
}

// Straight down is 90. On one side the limits coincide at 40, on the other they run from 125 to
// 160, so a stem that leans to the left on its way down has more freedom than one that leans to
// the right.
static void NativePatternC697( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto stem = q.Segment();
	q.AtMost( stem->LeftLinearity(), 102, 307, stem->Length() )
		&& q.AtMost( stem->RightLinearity(), 102, 307, stem->Length() )
		&& q.Direction( stem->Angle(), 40, 40, 125, 160 );
}

// The stem hangs from the middle of the cup's bottom, and does not just prolong its left wall.
static void NativePatternC698( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stem = q.Segment();
	const auto cup = q.Arc( 1 );
	if( !q.InRange( stem->Height(), 204, 512, 2048, 5120, cup->Height() ) ) {
		return;
	}

	// The part from the stem's leftmost point to its foot, rated for straightness below. It is
	// enough if one of its two sides is straight, and without such a part the condition passes.
	CCalligraphSegment* const lowerPart = stem->GetEndPart( stem->Left() );
	const CImagePoint head = stem->First(), foot = stem->Last(), bottom = cup->Bottom();
	const TDistance width = cup->Width(), height = cup->Height();
	// The angle from the stem's direction to that of the given line; 0 means that the line points
	// the same way as the stem.
	const auto turnTo = [&]( CImageSegment span ) { return AngleClockWise( stem->Angle(), SafeSegmentAngle( span ) ); };
	const auto mouth = [&] { return cup->Tangent().Middle(); };
	CAny any;
	// Two of the angles are guarded by a comparison first: if the stem starts at the middle of the
	// mouth or at the cup's rightmost point, the line to it would have no direction. The last
	// condition limits how far the foot may go below the base line.
	if( !( ( !lowerPart->IsDefined()
			|| q.Take( any, any.AtMost( lowerPart->LeftLinearity(), 10, 15, lowerPart->Length() )
				|| any.AtMost( lowerPart->RightLinearity(), 10, 15, lowerPart->Length() ) ) )
		&& q.InRange( LowerBy( head, bottom ), -337, -204, 153, 337, max( width, height ), 307, 307 )
		&& q.Test( LowerBy( foot, bottom ) > Part( 204, height ) )
		&& q.InRange( RighterBy( head, SafeRectCenter( cup->Rect() ) ), -665, -307, 204, 614, width )
		&& ( mouth() == head || q.Direction( turnTo( { mouth(), head } ), -40, -15, 45, 60 ) )
		&& ( cup->RightExtremum() == stem->SourcePointIndex()
			|| q.Direction( turnTo( { cup->Right(), head } ), 0, 20, 70, 90 ) )
		&& ( hasCommonPoints( stem, cup ) || q.Test( LowerBy( head, bottom ) > 0 ) )
		&& q.InRange( RighterBy( head, SafeRectCenter( q.Frame() ) ), -665, -307, 204, 614, width )
		&& q.AtMost( LowerBy( foot, q.Tools()->GetImagesHolder().GetMetrImage().AbsoluteBaseLine() ), 512, 614,
			stem->Length() ) ) )
	{
		return;
	}

	CCalligraphArc* const leftWall = cup->GetStartPart( bottom );
	CCalligraphArc* const rightWall = cup->GetEndPart( bottom );
	// The left wall is looked at only if the right one turns away by more than 100. With a right
	// turn of 120, a left wall that differs from the stem by 3 fails and one that differs by 20
	// passes; with a right turn of 90 neither is tested.
	if( abs( turnTo( rightWall->Tangent() ) ) > 100 ) {
		q.Test( abs( turnTo( leftWall->Tangent() ) ) > 5 );
	}
}

// The bar is optional, so an empty result is allowed; C701 then rates the foot of the stem. The
// region reaches from the lower part of the left side to the bottom right corner.
static void NativePatternC699( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	const CImageRect rect = s.Rect();
	s.SegmentGenerator()->SetCanCreateNullHypothesis( true );
	SetUpBar( s, newRect( GetMiddlePoint( rect.LeftSide(), 614 ), newPoint( rect.right, rect.bottom ) ), 358, 337, 204 );
}

static void NativePatternC700( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// The bar has to exceed the larger of two lengths: with a line thickness of 6 and a stem part
	// of 10 it must be longer than 10.
	RateBarAtFoot( q )
		&& q.Test( q.Segment()->Length() > max( q.LineThickness(), Part( 102, q.Segment( 2 )->Length() ) ) );
}

// Without a bar the stem ends freely.
static void NativePatternC701( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	q.Test( q.Linear().IsPresent() || q.Segment( 2 )->IsBareEnd( 0 ) );
}

// Rates the entry flag against the cup. It has to start to the left of the cup's head and must not
// end to the right of the cup's end.
static void NativePatternC704( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flag = q.Segment();
	const auto cup = q.Arc( 1 );
	// The flag may touch the cup only if it also contains the cup's first point. If it ends
	// exactly where the cup starts, its own start must be bare.
	q.AtMost( flag->Length(), 665, 921, cup->Height() )
		&& RateReachOfFlag( q, cup, cup->First() )
		&& q.Test( cup->First().x > flag->First().x )
		&& q.Test( cup->Last().x >= flag->Last().x )
		&& q.Test( flag->HasPoint( cup->First() ) || !hasCommonPoints( flag, cup ) )
		&& q.Test( flag->DestPointIndex() != cup->SourcePointIndex() || flag->IsBareStart( 0 ) )
		&& RateHeightOfFlag( q, cup );
}

// Without an entry flag the cup begins freely.
static void NativePatternC705( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc( 1 );
	// With a flag present the test passes without a look at the cup's start.
	q.Test( q.Linear().IsPresent() || cup->IsBareStart( Part( 204, cup->TotalLength() ) ) );
}

// The cup is handed over because the exit flag is sought at its rim.
static void NativePatternC706( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpExitFlagAtRim( s, s.Arc( 1 ) );
}

static void NativePatternC707( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfFlag( q, 337, -45, 60 );
}

static void NativePatternC708( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc( 1 );
	// The entry flag, segment 4, is passed on so that the exit flag is rated with regard to it as
	// well.
	q.AtMost( q.Segment()->Length(), 870, 1792, cup->Height() )
		&& RateStartOfExitFlag( q, cup )
		&& RateFreedomOfExitFlag( q, cup, q.Segment( 4 ) );
}

// Without an exit flag the cup ends freely; without any flag its walls are bent alike.
static void NativePatternC709( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto cup = q.Arc( 1 );
	const bool hasExitFlag = q.Linear().IsPresent();
	// The free end is tested in any case. The walls are compared only if neither flag is present,
	// so a cup with one flag is done here.
	if( !q.Test( hasExitFlag || cup->IsBareEnd( Part( 204, cup->TotalLength() ) ) )
		|| q.Segment( 4 ).IsPresent() || hasExitFlag )
	{
		return;
	}

	// Here the cut is made at the extreme in direction 80, not at the lowest point as in C695. If
	// it falls on an end of the cup, one wall would be empty, so both ends are ruled out before
	// the cut.
	const auto bottom = cup->FindExtremum( 80 );
	if( q.Test( bottom != cup->SourcePointIndex() ) && q.Test( bottom != cup->DestPointIndex() ) ) {
		CCalligraphArc* const left = cup->GetStartPart( q.At( bottom ) );
		CCalligraphArc* const right = cup->GetEndPart( q.At( bottom ) );
		q.AtMost( abs( left->Curvature() - right->Curvature() ), 256, 409, max( cup->Width(), cup->Height() ), 512 );
	}
}

// The cup stands on the base line.
static void NativePatternC710( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	// The stem's foot is not used, because C698 has placed it below the cup's bottom: the stem
	// goes down past this line.
	q.PlaceLowerBaseLine( q.Arc( 1 )->SafeRect().bottom );
}

// The elements are the cup (693 to 695), the stem (696 to 698), the bar (699 to 701), the entry
// flag (702 to 705) and the exit flag (706 to 709); 710 sets the base line. 702 and 703 take over
// patterns 672 and 647, so a change to those is felt here too.
extern const CNativePatterns Patterns = {
	{ 693, NativePatternC693 }, { 694, NativePatternC694 }, { 695, NativePatternC695 }, { 696, NativePatternC696 },
	{ 697, NativePatternC697 }, { 698, NativePatternC698 }, { 699, NativePatternC699 }, { 700, NativePatternC700 },
	{ 701, NativePatternC701 }, { 702, SameAs( 672 ) }, { 703, SameAs( 647 ) }, { 704, NativePatternC704 },
	{ 705, NativePatternC705 }, { 706, NativePatternC706 }, { 707, NativePatternC707 }, { 708, NativePatternC708 },
	{ 709, NativePatternC709 }, { 710, NativePatternC710 } };

} // namespace Native::C0693_CupOnStem
