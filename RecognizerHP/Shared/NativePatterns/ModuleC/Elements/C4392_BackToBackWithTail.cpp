// A left (1) and a right arc (2) back to back. A tail (3) may hang from the end of the right one, and a link (4) join
// them. Variable 0 is the right arc from its back to its end.
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <NativePatterns/ModuleC/Elements/BackToBackArcs.h>
#include <NativePatterns/ModuleC/Elements/CharacterRegions.h>
#include <NativePatterns/ModuleC/Elements/StrokeMeasures.h>

namespace Native::C4392_BackToBackWithTail {

// The left arc.
static void NativePatternC4392( CProgramState& state, CTypifiedObjectBase* )
{
	// Setup functions only tell the generator where and how to trace. Whether a traced arc is good
	// enough is decided later, by the functions that open a CQualityFrame.
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetBound( 200 );
	// The middle is tied to both a window and a direction, so a stroke that passes through the
	// right spot on a different course does not fit.
	generator->LocalizeMiddle( newRect2( s.GetMiddlePoint( 0, 512 ), Part( 409, s.Width() ), Part( 512, s.Height() ) ),
		CFit().Place( -135 ).Course( -45 ) );
	generator->LocalizeStartByChainEnd( AroundLeftTop( s, 409, 409 ) );
	generator->SetClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	// Jumps are allowed only if the count comes out above 1. A count of 1 gives a maximum jump of
	// 0, while a count of 2 gives the height-based allowance that the right arc and the tail get
	// unconditionally.
	generator->SetMaxJump( s.Tools()->NumberOfContours( Px( 1 ) ) > 1 ? Part( 358, s.Height() ) : 0 );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->IgnoreCircle();
}

static void NativePatternC4393( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	// Each end must either cross the arc itself or be bare, the start measured by line thickness
	// and the end by image height. An arc that fails leaves here, so not even the generator
	// ratings below are applied to it.
	if( !( q.Test( arc->SelfCrossAtStart() || arc->IsBareStart( 4 * q.LineThickness() ) )
		&& q.Test( arc->SelfCrossAtEnd() || arc->IsBareEnd( Part( 307, q.Height() ) ) ) ) )
	{
		return;
	}
	// This margin is used twice: as a graded rating for the generator, and as a hard minimum that
	// opens the chain below.
	const TDistance rightMargin = RighterBy( q.Rect().right, arc->Right() );
	// The ForGenerator ratings stand as separate statements, so a poor one does not keep the next
	// from running, unlike the && chain further down.
	q.ForGenerator().AtMost( RighterBy( arc->First(), q.Rect().left ), 512, 768, q.Width() );
	PreferSmoothOutline( q );
	q.ForGenerator().AtLeast( arc->TotalLength(), 102, 716, q.Rect().DiagonalLength(), 512 );
	q.ForGenerator().AtLeast( rightMargin, 0, 307, q.Width() );
	// Each link of the chain runs only if the one before it returned true. The last branch depends
	// on whether the strictness sits in one place: a maximum of 40 and a total of 40 are judged
	// against the arc's length, but a maximum of 40 and a total of 65 go by the total against the
	// diagonal of the arc's own rectangle.
	q.Test( rightMargin > Part( 102, q.Width() ) )
		&& q.Test( arc->Last().y > arc->First().y )
		&& q.AtMost( arc->WhiteSegmentsLength(), 0, 512, arc->TotalLength(), 204 )
		&& q.InRange( arc->Curvature(), 30, 61, 2048, 3072, TangentExtent( arc ) )
		&& q.Direction( TangentAngle( arc ), 10, 23, 146, 160 )
		&& ( arc->MaxStrictness() == arc->TotalStrictness()
			? q.AtMost( arc->MaxStrictness(), 143, 184, arc->TotalLength(), 204 )
			: q.AtMost( arc->TotalStrictness(), 307, 358, RectDiagonalOf( arc ), 256 ) )
		&& q.Test( RighterBy( arc->Left(), q.Rect().left ) < Part( 409, q.Width() ) );
}

static void NativePatternC4394( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	// The head runs from the start to the top and the foot from the bottom to the end. If the
	// bottom came before the top along the arc, the two would overlap and the pair test below
	// would reject it.
	const auto head = arc->GetStartPart( arc->Top() ), foot = arc->GetEndPart( arc->Bottom() );
	// The first rating limits how far the end climbs back above the bottom. The height limits on
	// head and foot apply only at an end that crosses itself; without a crossing, the || is
	// already true.
	q.AtMost( LowerBy( arc->Bottom(), arc->Last() ), 563, 614, arc->Height() )
		&& q.Test( !hasCommonPoints( head, foot ) )
		&& ( !arc->SelfCrossAtStart() || q.AtMost( head->Height(), 716, 819, arc->Height() ) )
		&& ( !arc->SelfCrossAtEnd() || q.AtMost( foot->Height(), 614, 819, arc->Height() ) );
}

// The right arc; it may share a stretch with the left one.
static void NativePatternC4395( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The left arc must already be in slot 1, because the search window below is built from its
	// rectangle and moves with it.
	const auto left = s.Arc( 1 );
	generator->LocalizeMiddle( newRect2( GetMiddlePoint( left->Rect(), 1024, 512 ), Part( 409, s.Width() ),
		Part( 409, s.Height() ) ), CFit().Place( -45 ).Course( 135 ) );
	generator->LocalizeStartByChainEnd( AroundRightTop( s, 409, 512 ) );
	generator->LocalizeEndByDirection( newRect2( s.GetMiddlePoint( 1024, 512 ), Part( 512, s.Width() ),
		Part( 409, s.Height() ) ), 0, CFit( 512 ) );
	// The turn is opposite to that of the left arc. The two starts are both sought at the top,
	// which is why the ratings can compare First with First and Last with Last.
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtStart();
	generator->IgnoreCircle();
	// This goes with the permission to share a stretch. How much may really be shared is limited
	// later, by RateCommonBack and RateLevels.
	generator->RemoveImageLock( left );
}

static void NativePatternC4396( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	q.ForGenerator().AtLeast( arc->TotalLength(), 307, 614, q.Height() );
	q.ForGenerator().AtLeast( RighterBy( arc->Left(), q.Rect().left ), 0, 204, q.Width() );
	// A start that crosses itself is enough here, and then the arc need not end lower than it
	// starts; a bare start must meet that demand too. The arc's end is not tested for bareness,
	// which leaves room for the tail.
	q.Test( arc->SelfCrossAtStart() || ( arc->IsBareStart( 4 * q.LineThickness() ) && arc->Last().y > arc->First().y ) )
		&& q.Test( LowerBy( arc->Bottom(), arc->First() ) > Part( 307, arc->Height() ) )
		&& q.AtMost( arc->WhiteSegmentsLength(), 0, 512, arc->TotalLength(), 204 )
		&& q.InRange( arc->Curvature(), 30, 51, 2252, 3072, TangentExtent( arc ) )
		&& q.Direction( TangentAngle( arc ), 10, 20, 145, 160 )
		&& ( arc->MaxStrictness() != arc->TotalStrictness()
			? q.AtMost( arc->TotalStrictness(), 215, 256, arc->TotalLength(), 256 )
			: q.AtMost( arc->MaxStrictness(), 51, 92, arc->TotalLength(), 204 ) );
}

// The arcs meet once, and best away from their tops and bottoms.
static bool RateCommonBack( CQualityFrame& q, CCalligraphLinearObject* common )
{
	// The caller must make sure that the common part is defined, since its top and bottom are read
	// at once without a check.
	const auto right = q.Arc(), left = q.Arc( 1 );
	const int top = common->Top().y, bottom = common->Bottom().y;
	// The shared length is held against the shorter arc: with lengths 80 and 100, the base is 80.
	// The level test compares exact rows, so a common top at 40 counts against an arc topping at
	// 40, but not against one topping at 41.
	return q.AtMost( common->TotalLength(), 604, 665, min( right->TotalLength(), left->TotalLength() ) )
		&& q.Test( numberOfIntersections( left, right ) == 1 )
		&& q.Test( top != left->Top().y && top != right->Top().y && bottom != left->Bottom().y
			&& bottom != right->Bottom().y, 307 );
}

static bool RateWidthOfPair( CQualityFrame& q )
{
	// Comparing the joint width with the sum of the widths limits both overlap and gap. Arcs 30
	// and 40 wide with 5 between them give 75 against 70; if one lies wholly within the other's
	// columns, it is 40 against 70.
	const auto right = q.Arc(), left = q.Arc( 1 );
	const TDistance width = SafeRectWidth( RectUnion( right->Rect(), left->Rect() ) );
	return q.AtLeast( RighterBy( right->First(), left->First() ), 102, 153, width )
		&& q.AtLeast( RighterBy( right->Last(), left->Last() ), 102, 256, width )
		&& q.InRange( width, 512, 665, 1433, 1536, right->Width() + left->Width() );
}

static CImagePoint BackOfRightArc( const CQualityFrame& q )
{
	// Normalizing keeps the angle in range after the quarter turn. The same point measures the
	// right arc's depth and cuts variable 0, so a change here moves both.
	return q.Arc()->Extremum( NormalizeAngle( TangentAngle( q.Arc() ) + 90 ) );
}

// The tips of each arc stand off the other one, measured by its own depth; the arcs are alike.
static bool RateDepths( CQualityFrame& q, CCalligraphLinearObject* common )
{
	const auto right = q.Arc(), left = q.Arc( 1 );
	CAny any;
	CAll all;
	const CImagePoint leftBack = left->Extremum( NormalizeAngle( TangentAngle( left ) - 90 ) );
	// The backs lie on opposite sides of their tangents, so one sign is turned: distances of -12
	// and 12 both become a depth of 12. Both depths serve as bases for the ratings below and need
	// to be positive.
	const TDistance leftDepth = -DistanceFromPointToLine( leftBack, SafeSegmentLine( left->Tangent() ) );
	const TDistance rightDepth = DistanceFromPointToLine( BackOfRightArc( q ), SafeSegmentLine( right->Tangent() ) );
	// A second chance for a tip that lies too close to the other arc: it may pass if it is near
	// the stretch the arcs share. Without a defined common part it fails before any distance is
	// taken.
	const auto atCommonBack = [&]( CImagePoint tip, TDistance depth ) {
		return any.Take( all, all.Test( common->IsDefined() )
			&& all.InRange( common->DistanceTo( tip ), 0, 0, 153, 153, depth ) && all.Constant( 512 ) );
	};
	// Only the left arc's last point and the right arc's first point get the second chance, and
	// only when the plain distance rating returns false. The size comparisons take the right arc
	// as base, so swapping the arcs would change the result: heights 50 and 100 give a half one
	// way and two the other.
	return q.AtLeast( right->DistanceTo( left->First() ), 102, 163, leftDepth )
		&& q.Take( any, any.AtLeast( right->DistanceTo( left->Last() ), 71, 81, leftDepth )
			|| atCommonBack( left->Last(), leftDepth ) )
		&& q.Take( any, any.AtLeast( left->DistanceTo( right->First() ), -102, 0, rightDepth )
			|| atCommonBack( right->First(), rightDepth ) )
		&& q.AtLeast( left->DistanceTo( right->Last() ), 102, 307, rightDepth )
		&& q.InRange( left->Height(), 307, 409, 2764, 3072, right->Height() )
		&& q.InRange( leftDepth, 102, 204, 4608, 6144, rightDepth )
		&& q.InRange( left->Curvature(), 102, 204, 4096, 6144, right->Curvature(), 307, 307 );
}

static bool RateLevels( CQualityFrame& q, CCalligraphLinearObject* common )
{
	const auto right = q.Arc(), left = q.Arc( 1 );
	// The shorter arc sets the scale: for heights 60 and 90, shifts of tops and bottoms are judged
	// against 60.
	const TDistance height = min( right->Height(), left->Height() );
	// The last condition has three cases. Arcs without common points need their starts apart; arcs
	// that touch without a defined common part pass as they are; a defined part must not be too
	// tall, and its centre may not lie below the right arc's bottom, though level with it is
	// allowed.
	return q.InRange( LowerBy( right->Top(), left->Top() ), -1792, -1024, 1126, 1228, height, 204, 204 )
		&& q.InRange( LowerBy( right->Bottom(), left->Bottom() ), -1280, -1228, 1126, 1280, height, 204, 204 )
		&& ( !hasCommonPoints( left, right )
			? q.AtLeast( DistanceBetweenPoints( left->First(), right->First() ), 102, 204, q.Width() )
			: !common->IsDefined() || ( q.AtMost( common->Height(), 921, 1024, height )
				&& q.AtLeast( LowerBy( left->Bottom(), SafeRectCenter( common->Rect() ) ), 51, 204, height, 204 )
				&& q.Test( right->Bottom().y >= SafeRectCenter( common->Rect() ).y ) ) );
}

// The arcs face away from each other, and stand side by side by their centres, tops or bottoms.
static bool RateAlignment( CQualityFrame& q )
{
	const auto right = q.Arc(), left = q.Arc( 1 );
	CAny any;
	// Both segments go from the left arc to the right one. Reversing one would turn its angle by
	// 180 degrees and upset the comparisons below.
	const CImageSegment tops{ left->Top(), right->Top() }, bottoms{ left->Bottom(), right->Bottom() };
	const auto tilt = [&]( CImageSegment across ) {
		return AngleClockWise( SafeSegmentAngle( across ), SafeSegmentAngle( q.Rect().TopSide() ) );
	};
	// The first two conditions are both required, while of the three tilts one is enough, so arcs
	// of unequal height can still pass by their tops or bottoms alone.
	return q.Direction( AngleClockWise( TangentAngle( left ), TangentAngle( right ) ), -90, -74, 80, 90, 307, 307 )
		&& q.Direction( AngleClockWise( SafeSegmentAngle( tops ), SafeSegmentAngle( bottoms ) ), -90, -76, 81, 90 )
		&& q.Take( any, any.Direction( tilt( { SafeRectCenter( left->Rect() ), SafeRectCenter( right->Rect() ) } ),
			-60, -41, 45, 60 )
			|| any.Direction( tilt( tops ), -60, -30, 30, 60 ) || any.Direction( tilt( bottoms ), -60, -30, 32, 60 ) );
}

static void NativePatternC4397( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	// In this function and its helpers the right arc is the one being rated and the left is slot
	// 1. The tail and link functions find the right arc in slot 2 instead.
	const auto right = q.Arc(), left = q.Arc( 1 );
	const auto common = commonPart( left, right );
	// The signs differ because each arc lies on the opposite side of the other. Zero is accepted,
	// so a tip touching the other arc passes, while a tip across it fails. The IsDefined check
	// must stay ahead of RateCommonBack.
	if( !( q.Test( right->TopExtremum() != left->TopExtremum() && right->BottomExtremum() != left->BottomExtremum() )
		&& q.Test( right->SignedDistanceToPoint( left->First() ) >= 0
			&& left->SignedDistanceToPoint( right->First() ) <= 0 )
		&& q.Test( right->SignedDistanceToPoint( left->Last() ) >= 0
			&& left->SignedDistanceToPoint( right->Last() ) <= 0 )
		&& ( !common->IsDefined() || RateCommonBack( q, common ) )
		&& RateWidthOfPair( q ) && RateDepths( q, common ) && RateLevels( q, common ) && RateAlignment( q ) ) )
	{
		return;
	}
	// The variable is set only for a pair that passed everything above, and before the diagonal is
	// rated, so it does not depend on that rating.
	q.Vars().SetArc( 0, right->GetEndPart( BackOfRightArc( q ) ) );

	// A straight way from the upper right tip to the lower left one must be a fair diagonal.
	const auto way = q.Tools()->GetShortestWay( right->First(), left->Last() );
	// The diagonal is rated only if a way exists, has two different ends and is nearly straight;
	// otherwise the pair keeps its rating. From a tip at (60, 10) to one at (20, 50) the direction
	// is 135 degrees, well inside the limits.
	if( way->IsDefined() && way->SourcePointIndex() != way->DestPointIndex()
		&& TotalDeviationOf( way ) < Part( 204, q.Height() ) ) {
		q.Direction( SafeSegmentAngle( { right->First(), left->Last() } ), 80, 90, 160, 170 );
	}
}

// The tail.
static void NativePatternC4398( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto right = s.Arc( 2 );
	// The tail is traced from its free tip at the lower right towards the right arc. So First is
	// the free tip and Last is the joint, which the ratings below rely on.
	generator->LocalizeStartByChainEnd( newRect2( SafeRectRightBottom( s.Rect() ), Part( 409, s.Width() ),
		Part( 409, s.Height() ) ) );
	generator->LocalizeEndByHypothesisEnd( right );
	generator->LocalizeEndByHypothesisChainEnd( newRect3( right->Last(), Part( 614, s.Height() ) ), right,
		CFit( 512 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->IgnoreCircle();
}

static void NativePatternC4399( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto tail = q.Linear();
	// Both level checks are measured from this one point: the free tip must lie below it, and the
	// tail's lowest point must be lower by a larger share of the height.
	const CImagePoint middle = GetMiddlePoint( q.Rect().RightSide(), 512 );
	q.ForGenerator().AtLeast( RighterBy( tail->First(), q.Rect().left ), 204, 512, q.Width() );
	q.ForGenerator().AtLeast( tail->TotalLength(), 204, 266, q.Height(), 512 );
	q.AtLeast( LowerBy( tail->First(), middle ), 61, 68, q.Height() )
		&& q.Test( LowerBy( tail->Extremum( 90 ), middle ) > Part( 337, q.Height() ) )
		&& q.AtMost( tail->WhiteSegmentsLength(), 0, 512, tail->TotalLength(), 204 );
}

static void NativePatternC4400( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Linear();
	const auto left = q.Arc( 1 ), right = q.Arc( 2 );
	// The tail must touch the right arc but not reach back to its starting point. Its free tip has
	// to be strictly on the right arc's side of the left arc, where 0 fails, and on the outer side
	// of the right arc, where 0 passes. A start that crosses itself lifts the demand that the
	// joint lie below it.
	q.Test( hasCommonPoints( right, tail ), 716 )
		&& q.Test( !tail->ContainsPoint( right->SourcePointIndex() ) )
		&& q.Test( left->SignedDistanceToPoint( tail->First() ) < 0 )
		&& q.Test( right->SignedDistanceToPoint( tail->First() ) >= 0 )
		&& ( right->SelfCrossAtStart()
			|| q.AtLeast( LowerBy( tail->Last(), right->First() ), 102, 204, right->Height() ) )
		&& q.Test( tail->TotalLength() < Part( 512, right->TotalLength() ) );
}

// The link.
static void NativePatternC4403( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Segment();
	const auto left = q.Arc( 1 ), right = q.Arc( 2 );
	// The link has a direction, from the left arc to the right one, and may not pass through the
	// left arc's start. It should meet each arc near the middle of its height, with more leeway
	// upwards on the left arc than on the right.
	q.Test( left->HasPoint( link->First() ) && right->HasPoint( link->Last() ) && !link->HasPoint( left->First() ) )
		&& q.InRange( LowerBy( SafeRectCenter( left->Rect() ), link->First() ), -307, -307, 307, 512, left->Height() )
		&& q.InRange( LowerBy( SafeRectCenter( right->Rect() ), link->Last() ), -307, -307, 307, 307, right->Height() )
		&& q.Test( link->Length() <= Part( 512, max( right->Width(), left->Width() ) ) );
}

static void NativePatternC4404( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Arc( 1 ), right = q.Arc( 2 );
	// One of three ties is enough: a link, shared points, or a small gap. The gap is worked out
	// only when the first two are absent, and is judged by the shorter arc.
	q.Test( q.Segment().IsPresent() || hasCommonPoints( left, right )
		|| distanceBetweenHypotheses( left, right ) < Part( 716, min( right->Height(), left->Height() ) ) );
}

// Numbers 4401, 4402 and 4405 have no function here and borrow theirs through SameAs. The extern
// is needed because a const at namespace scope is otherwise visible only within its own source
// file.
extern const CNativePatterns Patterns = {
	{ 4392, NativePatternC4392 }, { 4393, NativePatternC4393 }, { 4394, NativePatternC4394 },
	{ 4395, NativePatternC4395 }, { 4396, NativePatternC4396 }, { 4397, NativePatternC4397 },
	{ 4398, NativePatternC4398 }, { 4399, NativePatternC4399 }, { 4400, NativePatternC4400 },
	{ 4401, SameAs( 688 ) }, { 4402, SameAs( 689 ) }, { 4403, NativePatternC4403 },
	{ 4404, NativePatternC4404 }, { 4405, SameAs( 692 ) } };

} // namespace Native::C4392_BackToBackWithTail
