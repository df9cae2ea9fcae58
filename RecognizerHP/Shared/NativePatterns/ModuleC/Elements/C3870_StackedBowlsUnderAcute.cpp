// Two bowls that are open to the right, the lower (1) and the upper one (2), and an accent (3) above them.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/FreeAccents.h>

namespace Native::C3870_StackedBowlsUnderAcute {

// Finds the letter from the bottom up: the lower bowl first, then an upper bowl that ends near its
// start, then the accent, and last it places the upper base line. A setup function bounds each
// search, and the functions that rate a candidate alone run their own chain apart from those that
// compare it with earlier elements. While the upper bowl is rated it is q.Arc() and the lower one
// is q.Arc( 1 ); for the accent they are numbers 2 and 1. The setup of the upper bowl reads the
// lower one, so the lower bowl has to be found before it.
static void NativePatternC3871( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->LocalizeMiddleByDirection( Band( s, 665, 1024 ), 180 );
	generator->LocalizeEndByChainEnd( Band( s, 512, 1024 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 102, s.Height() ) );
	// Jumps are measured by the larger side, unlike the strictness above, so a wide and low
	// rectangle still allows a jump of three tenths of its width.
	generator->SetMaxJump( Part( 307, LargerSide( s ) ) );
	generator->StopAtBadCurvatureAtStart();
	generator->BranchingStopAtStart();
	generator->IgnoreCircle();
}

static void NativePatternC3872( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	// The test for a height above zero has to stay before the division of width by height. A bowl
	// that crosses itself at the end is held to its own height for strictness, not to that of the
	// rectangle. The last rating limits how far the rising part may go above the start: for a bowl
	// 50 pixels high, the limits are 0 and about 20.
	q.AtMost( bowl->WhiteSegmentsLength(), 0, 409, bowl->TotalLength() )
		&& ( bowl->SelfCrossAtEnd() ? q.AtMost( bowl->TotalStrictness(), 51, 204, bowl->Height(), 307 )
			: q.AtMost( bowl->TotalStrictness(), 51, 204, q.Height() ) )
		&& q.AtMost( LowerBy( q.Rect().bottom, bowl->Bottom() ), 102, 307, q.Height() )
		&& q.Test( bowl->Height() > 0 )
		&& q.AtLeast( bowl->Width(), 102, 256, q.Width(), 307 )
		&& q.InRange( bowl->Width() / bowl->Height(), 102, 307, 3072, 5120, 307, 307 )
		&& q.Direction( TangentAngle( bowl ), -180, -150, 140, 160 )
		&& q.AtLeast( bowl->Curvature(), 102, 307, TangentExtent( bowl ), 307 )
		&& q.Test( bowl->AntiCurvature() < q.LineThickness() )
		&& ( !bowl->HasEndCurl() || q.AtMost( bowl->EndCurl()->TotalLength(), 204, 409, bowl->TotalLength(), 307 ) )
		&& q.Test( bowl->DestPointIndex() != bowl->BottomExtremum()
			|| bowl->DestPointIndex() != bowl->LeftExtremum(), 204 )
		&& q.AtMost( LowerBy( bowl->First(), bowl->GetEndPart( bowl->Bottom() )->Top() ), 0, 409, bowl->Height() );
}

static void NativePatternC3873( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto lower = s.Arc( 1 );
	// The end of the upper bowl is sought around the start of the lower one, in a rectangle as
	// wide as the lower bowl and half as high. A lower bowl of 30 by 40 gives 30 by 20.
	generator->LocalizeEndByChainEnd( newRect2( lower->First(), lower->Width(), Part( 512, lower->Height() ) ) );
	generator->LocalizeEndByHypothesisStart( lower );
	generator->LocalizeMiddle( Region( s, 0, 256, 921, 768 ) );
	generator->SetCounterClockwise();
	generator->StopAtBadCurvatureAtStart();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 307, LargerSide( s ) ) );
}

static void NativePatternC3874( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto bowl = q.Arc();
	const TDistance height = q.Height();
	// A rectangle without height or width ends the rating here, before the two sizes serve as
	// units for the limits below.
	if( !( q.Test( height > 0 ) && q.Test( q.Width() > 0 ) ) ) {
		return;
	}

	// The two margins tell the upper bowl from the lower. In a rectangle 100 pixels high the bowl
	// has to leave between 10 and 30 below it, by the limits in the chain, and less than 75 above
	// it.
	const TDistance below = LowerBy( q.Rect().bottom, bowl->Bottom() ), above = LowerBy( bowl->Top(), q.Rect().top );
	// The ratings made through ForGenerator are separate statements, so all five are made whatever
	// each of them reports. The chain after them repeats some with limits of its own.
	q.ForGenerator().AtLeast( below, 102, 204, height );
	q.ForGenerator().AtMost( above, 307, 768, height );
	q.ForGenerator().AtLeast( above, 0, 307, height, 102 );
	q.ForGenerator().AtLeast( LowerBy( bowl->Bottom(), q.Rect().top ), 307, 819, height, 102 );
	// In the chain that follows, a closed bowl pays a constant and must have no internal part. The
	// later bare condition on IsCircle is not passed to q: for a closed bowl it only ends the
	// chain, so direction, curvature and curls are rated for open bowls alone. The height is again
	// tested before it divides the width.
	q.ForGenerator().AtMost( bowl->TotalStrictness(), 0, 153, q.Width() );
	( !bowl->IsCircle() || ( q.Constant( 675 ) && q.Test( !bowl->HasInternalPart() ) ) )
		&& q.AtMost( bowl->TotalStrictness(), 51, 256, bowl->Rect().DiagonalLength(), 307 )
		&& q.AtMost( bowl->WhiteSegmentsLength(), 0, 409, bowl->TotalLength() )
		&& q.Test( bowl->Height() > 0 )
		&& q.AtLeast( bowl->Width(), 102, 256, q.Width(), 307 )
		&& q.InRange( bowl->Width() / bowl->Height(), 153, 337, 2560, 3584, 307, 307 )
		&& q.AtLeast( below, 102, 307, height )
		&& q.Test( above < Part( 768, height ) )
		&& !bowl->IsCircle()
		&& q.Direction( TangentAngle( bowl ), -150, -135, 140, 190, 307, 307 )
		&& q.AtLeast( bowl->Curvature(), 102, 307, TangentExtent( bowl ), 307 )
		&& ( !bowl->HasEndCurl() || bowl->SelfCrossAtEnd()
			|| q.AtMost( bowl->EndCurl()->TotalLength(), 307, 409, bowl->TotalLength(), 307 ) )
		&& ( !bowl->HasStartCurl() || q.AtMost( bowl->StartCurl()->TotalLength(), 307, 409, bowl->TotalLength(), 307 ) )
		&& q.AtLeast( RighterBy( bowl->First(), bowl->Left() ), 0, 153, bowl->Width(), 307 );
}

// An open upper bowl does not close on itself, and has little beyond the start of the lower one.
static bool RateEndOfUpperBowl( CQualityFrame& q )
{
	const auto upper = q.Arc(), lower = q.Arc( 1 );
	const TDistance line = q.LineThickness();
	// Chained means that the upper bowl ends at the very point of the image where the lower one
	// starts.
	const bool areChained = upper->DestPointIndex() == lower->SourcePointIndex();
	// A chained lower bowl should start to the right of its own left side, by more than half a
	// line and more than one pixel. With a line of 8 pixels that is more than 4.
	if( areChained && !q.Test( RighterBy( lower->First(), lower->Left() ) > max( Part( 512, line ), Px( 1 ) ), 512 ) ) {
		return false;
	}
	// If both ends of the upper bowl lie on the lower one, the distance between them says nothing
	// about an open mouth, and this block is skipped.
	if( !( lower->HasPoint( upper->Last() ) && lower->HasPoint( upper->First() ) ) ) {
		CCalligraphArc* const rise = upper->GetEndPart( upper->Bottom() );
		if( !( q.AtLeast( DistanceBetweenPoints( upper->First(), upper->Last() ), 0, 1536, line )
			&& q.AtMost( RighterBy( rise->Right(), upper->Last() ), 256, 1024, upper->Width(), 307 )
			&& ( upper->SelfCrossAtEnd()
				|| q.AtLeast( LowerBy( rise->Top(), upper->First() ), 0, 512, upper->Height(), 307 ) ) ) )
		{
			return false;
		}
	}
	// What follows applies only where the lower bowl starts somewhere on the upper one without
	// being chained to it. Otherwise there is no tongue to measure.
	if( areChained || !upper->HasPoint( lower->First() ) ) {
		return true;
	}
	// The tongue is what the upper bowl still has after the point where the lower one starts. It
	// should be no wider than one to two widths of the lower bowl, and nearly straight on its
	// left.
	CCalligraphArc* const tongue = upper->GetEndPart( lower->First() );
	return q.AtMost( tongue->Width(), 1024, 2048, lower->Width() )
		&& q.AtMost( tongue->LeftDimentionlessLinearity(), 0, 204, 307 );
}

// The ends of an open upper bowl keep off the lower one.
static bool RateMouthsOfBowls( CQualityFrame& q )
{
	const auto upper = q.Arc(), lower = q.Arc( 1 );
	const TDistance line = q.LineThickness();
	CAny any;
	// The start of the upper bowl normally has to keep 1 to 1.5 lines away from the lower bowl. If
	// that alternative reports false, || goes on to the constant, so closeness lowers the rating
	// without ending the chain. An upper bowl that crosses itself at its end must also share
	// points with the lower one.
	return ( upper->SelfCrossAtStart() ? q.Test( upper->DistanceTo( lower->Last() ) > line, 512 )
			: q.Take( any, any.AtLeast( lower->DistanceTo( upper->First() ), 1024, 1536, line )
				|| any.Constant( 614 ) ) )
		&& q.AtLeast( DistanceBetweenPoints( upper->Last(), lower->Last() ), 1024, 1536, line )
		&& ( !upper->SelfCrossAtEnd() || q.Test( hasCommonPoints( upper, lower ) ) );
}

// The lower bowl falls from the upper one and rises again clear of it.
static bool RateLevelOfLowerBowl( CQualityFrame& q )
{
	const auto upper = q.Arc(), lower = q.Arc( 1 );
	// Only the part of the lower bowl after its bottom is kept free of the upper bowl. The part
	// before it may touch, since that is where the two are joined.
	if( !( q.AtLeast( LowerBy( lower->Bottom(), lower->Last() ), 0, 102, lower->Height(), 768 )
		&& q.AtLeast( LowerBy( lower->First(), SafeRectCenter( upper->Rect() ) ), 0, 256, upper->Height() )
		&& q.AtLeast( LowerBy( lower->Last(), SafeRectCenter( upper->Rect().TopHalf() ) ), 0, 256, upper->Height() )
		&& q.Test( !hasCommonPoints( upper, lower->GetEndPart( lower->Bottom() ) ) ) ) )
	{
		return false;
	}
	CCalligraphArc* const fall = lower->GetStartPart( lower->Bottom() );
	// The falling part has to be more than about a third of the lower bowl's height. It also has
	// to begin deep enough: with an upper bowl 40 high whose bottom is at 100, the top of the fall
	// must lie below 80.
	return q.Test( fall->Height() > Part( 337, lower->Height() ) )
		&& q.Test( LowerBy( upper->SafeRect().bottom, fall->Top() ) < Part( 512, upper->Height() ) )
		&& q.Test( LowerBy( lower->First(), fall->Top() ) < Part( 512, lower->Height() ) )
		&& ( !upper->IsCircle() || q.Test( !fall->HasPoint( lower->Last() ) ) );
}

static bool RateDetachedBowls( CQualityFrame& q )
{
	const auto upper = q.Arc(), lower = q.Arc( 1 );
	// The distance is signed. Its sign matters only when the lower bowl starts below the bottom of
	// the upper one; at that level or higher, only the upper limit of 1 to 3 lines applies.
	const TDistance gap = upper->SignedDistanceToPoint( lower->First() );
	return ( lower->First().y <= upper->Bottom().y || q.Test( gap > 0 ) )
		&& q.AtMost( gap, 1024, 3072, q.LineThickness() )
		&& q.AtMost( RighterBy( upper->Left(), lower->First() ), 0, 256, lower->Width() )
		&& q.AtMost( RighterBy( lower->First(), upper->Right() ), 0, 337, lower->Width() );
}

// What the lower bowl has before the joint does not close it.
static bool RateLowerBowlBeforeJoint( CQualityFrame& q )
{
	const auto upper = q.Arc(), lower = q.Arc( 1 );
	// The caller makes sure that the end of the upper bowl lies on the lower one, so this point
	// can divide it.
	CCalligraphArc* const tongue = lower->GetStartPart( upper->Last() );
	CCalligraphArc* const rise = lower->GetEndPart( lower->Bottom() );
	const TDistance height = SafeRectHeight( RectUnion( upper->Rect(), lower->Rect() ) );
	CAny any;
	// One clear gap is enough: from the start of the tongue to the rising part, or from the tongue
	// to the end of the bowl. Both are measured against the height of the two bowls together, so
	// with 100 pixels the limits are about 10 and 20.
	return q.Take( any, any.AtLeast( rise->DistanceTo( tongue->First() ), 102, 204, height )
		|| any.AtLeast( tongue->DistanceTo( lower->Last() ), 102, 204, height ) );
}

static bool RateJoinedBowls( CQualityFrame& q )
{
	const auto upper = q.Arc(), lower = q.Arc( 1 );
	const bool endsOnLower = lower->HasPoint( upper->Last() );
	// The joint may be made from either side: the lower bowl starts on the upper, or the upper
	// ends on the lower, and the touch has to come from the right. If the upper bowl starts on the
	// lower one, it has to end there too.
	return q.Test( ( upper->HasPoint( lower->First() ) && lower->IsTouchedByStartFromRight( upper ) )
			|| ( endsOnLower && upper->IsTouchedByEndFromRight( lower ) ) )
		&& ( upper->IsCircle() || !endsOnLower || RateLowerBowlBeforeJoint( q ) )
		&& q.AtLeast( RighterBy( lower->First(), upper->Left() ), 0, 1024, q.LineThickness(), 512 )
		&& ( !lower->HasPoint( upper->First() ) || q.Test( endsOnLower ) );
}

static void NativePatternC3875( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// A closed upper bowl skips the ratings of its ends and its mouth. Shared points then choose
	// between the rules for joined and for detached bowls, and the last rating asks that the lower
	// bowl reach well below the upper: by 16 to 30 pixels for a height of 40.
	const auto upper = q.Arc(), lower = q.Arc( 1 );
	( upper->IsCircle() || RateEndOfUpperBowl( q ) )
		&& q.InRange( upper->Width() / lower->Width(), 102, 256, 3584, 5120, 307, 307 )
		&& q.InRange( upper->Height() / lower->Height(), 102, 256, 2560, 4096 )
		&& ( upper->IsCircle() || RateMouthsOfBowls( q ) )
		&& RateLevelOfLowerBowl( q )
		&& ( hasCommonPoints( upper, lower ) ? RateJoinedBowls( q ) : RateDetachedBowls( q ) )
		&& ( !( lower->SelfCrossAtStart() || lower->SelfCrossAtEnd() )
			|| q.AtLeast( DistanceBetweenPoints( lower->Last(), lower->First() ), 0, 1536, q.LineThickness() ) )
		&& q.AtLeast( LowerBy( lower->Bottom(), upper->Bottom() ), 409, 768, lower->Height() );
}

static void NativePatternC3876( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto upper = q.Arc();
	// A loose end is accepted without cost if the bowl is closed, runs on into the lower one,
	// crosses itself or ends bare. Otherwise the end touches something else, and that costs.
	q.Test( upper->IsCircle() || upper->DestPointIndex() == q.Arc( 1 )->SourcePointIndex() || upper->SelfCrossAtEnd()
		|| upper->IsBareEnd( 0 ), 512 );
}

static void NativePatternC3877( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpFreeAccent( s, 100 );
}

static void NativePatternC3878( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto accent = q.Segment();
	q.AtMost( LinearitySum( accent ), 307, 512 )
		&& q.Test( accent->IsBareEnd( min( Part( 102, q.Height() ), Part( 512, accent->Length() ) ) ), 768 );
}

// The accent is level, or nearly level and goes on from the start of the upper bowl.
static bool IsFlatAccent( const CQualityFrame& q )
{
	const auto accent = q.Segment();
	const TDirection angle = accent->Angle();
	const TVectorImagePointIndex head = q.Arc( 2 )->SourcePointIndex();
	// The second sector of each pair runs through 180. An angle of 5 or 175 is flat in any case,
	// while -20 or 160 is flat only if the accent starts or ends at the start of the upper bowl.
	return ( ( IsInSector( angle, -30, 10 ) || IsInSector( angle, 150, -170 ) )
			&& ( head == accent->SourcePointIndex() || head == accent->DestPointIndex() ) )
		|| IsInSector( angle, -10, 10 ) || IsInSector( angle, 170, -170 );
}

static void NativePatternC3879( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto accent = q.Segment();
	const auto lower = q.Arc( 1 ), upper = q.Arc( 2 );
	const CImageRect letter = RectUnion( lower->Rect(), upper->Rect() );
	// The horizontal limits use at least 0.85 of the height, so a narrow letter does not make them
	// too tight. A letter 40 high and 20 wide gives a size of about 34. In the ratings that
	// follow, an accent may touch the upper bowl with one end but not with both, and may not touch
	// the lower one; a detached accent has its length rated by a helper instead.
	const TDistance height = SafeRectHeight( letter ), size = max( Part( 870, height ), SafeRectWidth( letter ) );
	( !upper->HasPoint( accent->Last() ) || q.Test( accent->IsTouchedByEndFromRight( upper ) ) )
		&& ( !upper->HasPoint( accent->First() ) || q.Test( accent->IsTouchedByStartFromRight( upper ) ) )
		&& q.Test( !IsFlatAccent( q ), 512 )
		&& ( upper->Top().y >= accent->Top().y || q.Test( upper->SignedDistanceToPoint( accent->Last() ) >= 0 ) )
		&& RateStartOfFreeAccent( q )
		&& q.InRange( RighterBy( letter.left, accent->First() ), -2048, -1024, 1024, 2048, size )
		&& q.InRange( RighterBy( letter.left, accent->Last() ), -1536, -768, 1024, 2048, size )
		&& q.AtMost( LowerBy( accent->Top(), letter.top ), 0, 768, upper->Height() )
		&& q.AtMost( LowerBy( letter.top, accent->Top() ), 1536, 2048, height )
		&& ( accent->Top().y < letter.top
			? q.InRange( LowerBy( letter.top, accent->Bottom() ), -768, -512, 1024, 1536, height )
			: q.InRange( LowerBy( letter.top, accent->Bottom() ), -512, -256, 1024, 1536, height ) )
		&& q.AtMost( accent->Height() / height, 1536, 3584 )
		&& ( !hasCommonPoints( upper, accent )
			|| ( q.AtLeast( accent->Length(), 1024, 2048, q.LineThickness(), 102 )
				&& q.Test( HasEndOfAccent( q, upper ) ) ) )
		&& q.Test( !hasCommonPoints( lower, accent ) )
		&& ( hasCommonPoints( upper, accent ) || RateLengthOfDetachedAccent( q ) )
		&& q.Test( !HasBothEndsOfAccent( q, upper ) );
}

// The way between the free ends of the upper bowl keeps far to the right of it.
static bool IsUpperBowlBypassed( const CQualityFrame& q )
{
	const auto upper = q.Arc( 2 );
	// Both ends have to be bare before a way between them is looked for; an end that touches
	// something gives no bypass.
	if( !upper->IsBareStart( 0 ) || !upper->IsBareEnd( 0 ) ) {
		return false;
	}
	const auto way = q.Tools()->GetShortestWay( upper->First(), upper->Last() );
	// With an upper bowl 30 pixels wide, the leftmost point of the way must lie more than 15 to
	// the right of the bowl's left side.
	return way->IsDefined() && RighterBy( way->Left(), upper->Left() ) > Part( 512, upper->Width() );
}

// The left side of the outline has a waist. The upper base line is put on the lower bowl, not on the upper one.
static void NativePatternC3880( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	CImageTools* const tools = q.Tools();
	const auto lower = q.Arc( 1 );
	// A bypass costs, but the placing of the base line below does not depend on the result.
	q.Test( !IsUpperBowlBypassed( q ), 204 );
	// The left side is cut from the outline between two extreme points of the frame, in the
	// directions 135 and -135.
	CSingleContourPart* const side
		= tools->GetContourPart( tools->ExtremumInRect( q.Frame(), 135 ), tools->ExtremumInRect( q.Frame(), -135 ) );
	// If no such part of the outline is found, the line is placed without rating a waist.
	// Otherwise the rating has to hold first.
	if( !side->IsDefined() || q.AtLeast( side->ConvexityUpCrash(), 0, 1024, q.LineThickness(), 307 ) ) {
		q.PlaceUpperBaseLine( lower->Top(), !hasCommonPoints( lower, q.Segment( 3 ) ) );
	}
}

// The table ties the numbers to the functions. Number 3870 has no function here and takes over
// entry 117.
extern const CNativePatterns Patterns = {
	{ 3870, SameAs( 117 ) }, { 3871, NativePatternC3871 }, { 3872, NativePatternC3872 },
	{ 3873, NativePatternC3873 }, { 3874, NativePatternC3874 }, { 3875, NativePatternC3875 },
	{ 3876, NativePatternC3876 }, { 3877, NativePatternC3877 }, { 3878, NativePatternC3878 },
	{ 3879, NativePatternC3879 }, { 3880, NativePatternC3880 } };

} // namespace Native::C3870_StackedBowlsUnderAcute
