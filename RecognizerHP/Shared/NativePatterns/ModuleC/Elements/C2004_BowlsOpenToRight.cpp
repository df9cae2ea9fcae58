// Two bowls that open to the right, the upper one (1) perhaps closed, the lower one (2) hanging from it.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>

namespace Native::C2004_BowlsOpenToRight {

// Searches for two counter-clockwise arcs, one above the other, and rates how well they make a
// single shape. Functions that open a CSetupFrame tell the arc generator where and how to look;
// those that open a CQualityFrame rate what came of it, the arc alone or together with the earlier
// one. The lower arc depends on the upper one: its start is sought from the upper arc's bottom and
// end, and later functions reach that arc as Arc( 1 ). Checks are chained with &&, so one that
// returns false ends its chain.
static void NativePatternC2004( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddle( Band( s, 0, 204 ) );
	generator->LocalizeStartByBareChainEnd( Band( s, 0, 512 ) );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtEnd();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 358, LargerSide( s ) ) );
}

// Second half of the rating in C2005, which calls it as its last step and only for an arc that is
// not a circle, so the first and last points can be treated as real ends.
static void RateOpenUpperBowl( CQualityFrame& q )
{
	const auto bowl = q.Arc();
	const TDistance length = bowl->TotalLength();
	CAny any;
	// A curl at either end has to be short against the whole arc. At the end there is a second way
	// to pass: the arc may cross itself there, whatever the length of the curl.
	if( !( q.Direction( TangentAngle( bowl ), -150, -135, 140, 180 )
		&& q.AtLeast( bowl->Curvature(), 102, 307, TangentExtent( bowl ), 307 )
		&& ( !bowl->HasEndCurl() || q.Take( any, any.Test( bowl->SelfCrossAtEnd() )
			|| any.AtMost( bowl->EndCurl()->TotalLength(), 307, 409, length, 307 ) ) )
		&& ( !bowl->HasStartCurl() || q.AtMost( bowl->StartCurl()->TotalLength(), 307, 409, length, 307 ) ) ) )
	{
		return;
	}

	// The part after the lowest point must finish near its own right side and stay below the start
	// of the arc. The height check is waived when the arc crosses itself at the end, since such an
	// arc has already come back to itself.
	CCalligraphArc* const rise = bowl->GetEndPart( bowl->Bottom() );
	q.AtLeast( DistanceBetweenPoints( bowl->First(), bowl->Last() ), 0, 1536, q.LineThickness() )
		&& q.AtMost( RighterBy( rise->Right(), bowl->Last() ), 256, 1024, bowl->Width(), 307 )
		&& q.AtLeast( RighterBy( bowl->First(), bowl->Left() ), 0, 153, bowl->Width(), 307 )
		&& ( bowl->SelfCrossAtEnd()
			|| q.AtLeast( LowerBy( rise->Top(), bowl->First() ), 0, 512, bowl->Height(), 307 ) );
}

static void NativePatternC2005( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// Height and width serve as scales for nearly every check below, so an empty rectangle ends
	// the rating first.
	if( !( q.Test( q.Height() > 0 ) && q.Test( q.Width() > 0 ) ) ) {
		return;
	}

	const TDistance above = LowerBy( bowl->Top(), q.Rect().top ), below = LowerBy( q.Rect().bottom, bowl->Bottom() );
	// These three go to the generator's rating and their results are not tested, so none of them
	// stops the function. The room below is measured here against the whole height, but further
	// down against the bowl's own height.
	q.ForGenerator().AtLeast( below, 102, 307, q.Height() );
	q.ForGenerator().AtMost( above, 0, 204, q.Height() );
	q.ForGenerator().AtMost( bowl->TotalStrictness(), 0, 153, q.Width() );
	// A circle takes a constant and must have no internal part, then goes through the same size
	// checks as an open bowl. The last condition stops it before RateOpenUpperBowl, which looks at
	// ends. The test for a positive height has to stay ahead of the division by it.
	if( ( !bowl->IsCircle() || ( q.Constant( 675 ) && q.Test( !bowl->HasInternalPart() ) ) )
		&& q.AtMost( bowl->TotalStrictness(), 51, 153, q.Height(), 307 )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 512, bowl->TotalLength() )
		&& q.Test( bowl->Height() > 0 )
		&& q.AtLeast( bowl->Width(), 102, 256, q.Width(), 307 )
		&& q.InRange( bowl->Width() / bowl->Height(), 153, 337, 2560, 3584, 307, 307 )
		&& q.AtLeast( below, 102, 307, bowl->Height() )
		&& q.AtMost( above, 0, 204, q.Height() )
		&& !bowl->IsCircle() )
	{
		RateOpenUpperBowl( q );
	}
}

static void NativePatternC2006( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto upper = s.Arc( 1 );
	// The start is tied to the upper bowl in two ways: a box made from its lowest point, its width
	// and part of its height, and its own end point.
	generator->LocalizeStartByChainEnd( newRect2( upper->Bottom(), upper->Width(), Part( 512, upper->Height() ) ) );
	generator->LocalizeStartByHypothesisEnd( upper );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	generator->SetMaxJump( Part( 307, LargerSide( s ) ) );
	generator->IgnoreCircle();
}

static void NativePatternC2007( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// The height test guards the division two lines later. The last test fails only when the end
	// point is both the lowest and the leftmost extremum: with end index 40, bottom 40 and left 40
	// it fails, with left 12 it passes.
	q.AtMost( bowl->WhiteSegmentsLength(), 0, 409, bowl->TotalLength() )
		&& q.AtMost( bowl->TotalStrictness(), 51, 204, q.Height(), 307 )
		&& q.AtMost( LowerBy( q.Rect().bottom, bowl->Bottom() ), 102, 307, q.Height() )
		&& q.Test( bowl->Height() > 0 )
		&& q.AtLeast( bowl->Width(), 102, 256, q.Width(), 307 )
		&& q.InRange( bowl->Width() / bowl->Height(), 102, 307, 3072, 5120, 307, 307 )
		&& q.Direction( TangentAngle( bowl ), -180, -150, 140, 160 )
		&& q.AtLeast( bowl->Curvature(), 102, 307, TangentExtent( bowl ), 307 )
		&& q.Test( bowl->AntiCurvature() < q.LineThickness() )
		&& ( !bowl->HasEndCurl() || q.AtMost( bowl->EndCurl()->TotalLength(), 204, 409, bowl->TotalLength(), 307 ) )
		&& q.Test( bowl->DestPointIndex() != bowl->BottomExtremum() || bowl->DestPointIndex() != bowl->LeftExtremum(),
			204 );
}

// The lower bowl begins on the upper one, and the two ends stay apart.
static bool RateJoinedBowls( CQualityFrame& q )
{
	const auto lower = q.Arc(), upper = q.Arc( 1 );
	if( !( q.Test( upper->HasPoint( lower->First() ) ) && q.Test( lower->IsTouchedByStartFromRight( upper ) ) ) ) {
		return false;
	}
	// A closed upper bowl has no loose end to compare. For an open one, the tongue is what remains
	// of it after the junction. One of two distances is enough: the tongue's tip from the lower
	// bowl's second half, or the lower bowl's end from the tongue.
	if( !upper->IsCircle() ) {
		CCalligraphArc* const tongue = upper->GetEndPart( lower->First() );
		const TDistance height = SafeRectHeight( RectUnion( upper->Rect(), lower->Rect() ) );
		CAny any;
		if( !q.Take( any,
			any.AtLeast( lower->GetEndPart( lower->Bottom() )->DistanceTo( tongue->Last() ), 102, 204, height )
				|| any.AtLeast( tongue->DistanceTo( lower->Last() ), 102, 204, height ) ) )
		{
			return false;
		}
	}
	return q.AtLeast( RighterBy( lower->First(), upper->Left() ), 0, 1024, q.LineThickness(), 512 );
}

static bool RateSeparateBowls( CQualityFrame& q )
{
	const auto lower = q.Arc(), upper = q.Arc( 1 );
	const CImagePoint start = lower->First();
	const TDistance gap = upper->SignedDistanceToPoint( start );
	// The side of the upper bowl matters only while the start is higher than that bowl's lowest
	// point. With the bottom at y 60, a start at y 64 skips the test, and one at y 50 needs a
	// positive gap. The start may overhang the upper bowl a little on either side, measured by the
	// lower bowl's width.
	return ( upper->Bottom().y <= start.y || q.Test( gap > 0 ) )
		&& q.AtMost( gap, 1024, 3072, q.LineThickness() )
		&& q.AtMost( RighterBy( upper->Left(), start ), 0, 256, lower->Width() )
		&& q.AtMost( RighterBy( start, upper->Right() ), 0, 256, lower->Width() );
}

static void NativePatternC2008( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lower = q.Arc(), upper = q.Arc( 1 );
	const TDistance line = q.LineThickness();
	// The bowls must be of comparable size, and the lower one may meet the upper one only before
	// its own lowest point. The distance to the upper bowl's start is not asked of a circle.
	if( !( q.InRange( upper->Width() / lower->Width(), 102, 256, 3584, 5120, 307, 307 )
		&& q.InRange( upper->Height() / lower->Height(), 102, 256, 2560, 4096 )
		&& ( upper->IsCircle()
			|| q.Test( lower->DistanceTo( upper->First() ) > line, upper->SelfCrossAtStart() ? 512 : 0 ) )
		&& q.AtLeast( LowerBy( lower->Bottom(), lower->Last() ), 0, 102, lower->Height(), 675 )
		&& q.AtLeast( LowerBy( lower->First(), SafeRectCenter( upper->Rect() ) ), 0, 256, upper->Height() )
		&& q.AtLeast( LowerBy( lower->Last(), SafeRectCenter( upper->Rect().TopHalf() ) ), 0, 256, upper->Height() )
		&& q.Test( !hasCommonPoints( upper, lower->GetEndPart( lower->Bottom() ) ) ) ) )
	{
		return;
	}

	CCalligraphArc* const back = lower->GetStartPart( lower->Bottom() );
	// The back of the lower bowl must be tall enough, begin near the upper bowl's bottom and climb
	// less than one line thickness above its own start. Contact between the arcs then decides
	// which of the two helpers rates the junction.
	q.Test( back->Height() > Part( 337, lower->Height() ) )
		&& q.Test( LowerBy( upper->SafeRect().bottom, back->Top() ) < Part( 512, upper->Height() ) )
		&& q.Test( LowerBy( lower->First(), back->Top() ) < line )
		&& ( !upper->IsCircle() || q.Test( !back->HasPoint( lower->Last() ) ) )
		&& ( hasCommonPoints( upper, lower ) ? RateJoinedBowls( q ) : RateSeparateBowls( q ) )
		&& ( !( lower->SelfCrossAtStart() || lower->SelfCrossAtEnd() )
			|| q.AtLeast( DistanceBetweenPoints( lower->First(), lower->Last() ), 0, 1536, line ) )
		&& q.AtLeast( LowerBy( lower->Bottom(), upper->Bottom() ), 409, 768, lower->Height() );
}

static void NativePatternC2009( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto lower = q.Arc(), upper = q.Arc( 1 );
	if( !upper->IsCircle() ) {
		// An open upper bowl needs an explanation for its end: the lower bowl starts at that very
		// contour point, the arc crosses itself there, or the end is bare.
		q.Test( upper->DestPointIndex() == lower->SourcePointIndex() || upper->SelfCrossAtEnd()
			|| upper->IsBareEnd( 0 ), 512 );
	}
}

// The whole: no shortcut across the upper bowl, and a waist in the left side of the outline.
static void NativePatternC2010( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto upper = q.Arc( 1 );
	CImageTools* const tools = q.Tools();
	// Between two bare ends, the way through the ink should lead back round the left side. If even
	// its leftmost point stays far to the right of the bowl's left side, the ends are connected
	// more directly and the constant is applied.
	if( upper->IsBareStart( 0 ) && upper->IsBareEnd( 0 ) ) {
		CCalligraphLinearObject* const way = tools->GetShortestWay( upper->First(), upper->Last() );
		if( way->IsDefined() && RighterBy( way->Left(), upper->Left() ) > Part( 512, upper->Width() ) ) {
			q.Constant( 204 );
		}
	}
	CSingleContourPart* const side = tools->GetContourPart( tools->Extremum( 135 ), tools->Extremum( -135 ) );
	if( side->IsDefined() ) {
		q.AtLeast( side->ConvexityUpCrash(), 0, 1024, q.LineThickness(), 307 );
	}
}

// The functions above are static, so this table is their only way out; a number must stay with its
// own function. The extern is needed because a const object at namespace scope otherwise has
// internal linkage.
extern const CNativePatterns Patterns = {
	{ 2004, NativePatternC2004 }, { 2005, NativePatternC2005 }, { 2006, NativePatternC2006 },
	{ 2007, NativePatternC2007 }, { 2008, NativePatternC2008 }, { 2009, NativePatternC2009 },
	{ 2010, NativePatternC2010 } };

} // namespace Native::C2004_BowlsOpenToRight
