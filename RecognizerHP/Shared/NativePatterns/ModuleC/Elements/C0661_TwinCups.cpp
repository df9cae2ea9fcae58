// Two cups side by side (1 and 2). Each may have a spur below it (3 and 4); there may be an entry flag (5), an exit
// flag, and an upstroke into the outer wall of the left cup. The variables are the outer wall of the left and of the
// right cup (0 and 1), the line thickness (2), the heights of both cups with their spurs (3 and 4), and the point of
// the left cup that lies deepest under its tangent (5).
#include "CupsAndFlags.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0661_TwinCups {

static void NativePatternC661( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	// The middle is sought around a point in the left part of the frame, which leaves the right
	// part to the second cup.
	generator->LocalizeMiddle(
		newRect2( GetMiddlePoint( s.Frame(), 153, 512 ), Part( 256, s.Width() ), Part( 358, s.Height() ) ) );
	// The start has two possible places: an end of a chain near the upper left corner, or, in a
	// larger rectangle, a spot where the line has the direction -135. The second also serves a cup
	// whose line does not end there, for instance because an entry flag leads into it.
	generator->LocalizeStartByChainEnd( AroundLeftTop( s, 256, 409 ) );
	generator->LocalizeStartByDirection( AroundLeftTop( s, 409, 512 ), -135 );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 153, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->DirectionStopAtEnd( -60 );
	generator->IgnoreCircle();
}

static void NativePatternC662( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	const CImageRect rect = q.Rect();
	// The results of the ForGenerator() ratings are not used here, so a poor value does not cut
	// off the chain of tests below. In NativePatternC638 such a rating is a link of the chain.
	q.ForGenerator().AtLeast( cup->TotalLength(), 337, 1536, rect.DiagonalLength() );
	// The space to the right of the cup is where the second cup must fit. It is graded first, and
	// then required to exceed a minimum in the chain.
	const TDistance room = RighterBy( rect.right, cup->Right() );
	q.ForGenerator().AtLeast( room, 0, 512, q.Width() );
	q.ForGenerator().AtMost( LowerBy( cup->First(), rect.top ), 0, 870, q.Height() );
	q.Test( cup->Width() < Part( 819, q.Width() ) )
		&& q.Test( room > Part( 153, q.Width() ) )
		&& q.AtMost( cup->WhiteSegmentsLength(), 0, 512, cup->TotalLength(), 204 )
		&& q.InRange( cup->Curvature(), 102, 204, 3072, 4096, TangentExtent( cup ) )
		&& q.Direction( TangentAngle( cup ), -80, -60, 100, 120 )
		&& q.AtMost( cup->MaxStrictness(), 76, 204, cup->Rect().DiagonalLength() )
		&& q.Test( RighterBy( cup->Left(), rect.left ) < Part( 409, q.Width() ) );
}

// Leaves the variables 2, 0 and 5.
static void NativePatternC663( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto vars = q.Vars();
	// The outer wall is fetched before variable 0 is filled. Its first use comes after SetArc in
	// the chain below, and checks that use it have to stay behind that step.
	const auto cup = q.Arc(), outerWall = vars.Arc( 0 );
	const TDistance thickness = q.LineThickness();
	// The thickness is stored before the tests. RateRidge, RateSpur and NativePatternC671 measure
	// with it later.
	vars.Set( 2, thickness );
	// The cup is cut at its lowest point, while variable 5 gets the point farthest from the
	// tangent; in a leaning cup the two differ. That variable is set as the last link of the
	// chain, so it is filled only if the checks before it pass, and RateRidge depends on it.
	const CImagePoint bottom = cup->Bottom(), start = cup->First(), end = cup->Last();
	// The inner wall is needed ahead of the main checks, because a loop at the cup's end is
	// accepted only if that end lies high enough above the bottom, measured by this wall. Further
	// on, the end must stand clear of the outer wall's tangent. That distance is signed, and the
	// minus makes the wanted side positive.
	CCalligraphArc* const innerWall = cup->GetEndPart( bottom );
	( !cup->SelfCrossAtStart() || q.Test( LowerBy( bottom, start ) > Part( 512, cup->Height() ) ) )
		&& ( !cup->SelfCrossAtEnd() || q.Test( LowerBy( bottom, end ) > Part( 337, innerWall->Height() ) ) )
		&& q.Test( cup->SourcePointIndex() != cup->BottomExtremum() )
		&& q.AtLeast( DistanceBetweenPoints( start, end ), 256, 358, cup->Width() )
		&& vars.SetArc( 0, cup->GetStartPart( bottom ) )
		&& q.AtLeast( -DistanceFromPointToSegment( end, outerWall->Tangent() ), 51, 256, cup->Width() )
		&& q.Test( !outerWall->HasPoint( end ) )
		&& q.AtMost( LowerBy( outerWall->Top(), end ), 512, 1228, outerWall->Height() )
		&& q.AtLeast( LowerBy( outerWall->Bottom(), end ), 0, 1024, thickness, 204 )
		&& q.Test( !innerWall->HasPoint( start ) )
		&& q.AtLeast( innerWall->DistanceTo( start ), 512, 2048, thickness, 512 )
		&& ( LowerBy( outerWall->Top(), innerWall->Top() ) <= 0 || q.Test( !cup->HasStartCurl(), 307 ) )
		&& ( cup->SelfCrossAtEnd() || q.Test( LowerBy( end, innerWall->Top() ) < thickness ) )
		&& vars.Set( 5, cup->Extremum( NormalizeAngle( TangentAngle( cup ) + 90 ) ) );
}

static void NativePatternC664( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto left = s.Arc( 1 );
	generator->SetBound( 200 );
	// The right cup may start at the end of the left one or at an end of a chain around it. The
	// second place covers cups that do not touch, which RateSharedWall accepts.
	generator->LocalizeStartByHypothesisEnd( left, CFit() );
	generator->LocalizeStartByChainEnd(
		newRect2( left->Last(), Part( 409, s.Width() ), Part( 921, s.Height() ) ), CFit( 819 ) );
	generator->LocalizeEndByChainEnd( AroundRightTop( s, 409, 409 ), CFit( 716 ) );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( 204, max( s.Width(), s.Height() ) ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->StopAtBadCurvatureAtEnd();
	generator->BranchingStopAtEnd();
	generator->IgnoreCircle();
	// The right cup may run along part of the left one, as RateSharedWall allows, so the lock on
	// the left cup is taken off for this search.
	generator->RemoveImageLock( left );
}

static void NativePatternC665( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto cup = q.Arc();
	q.ForGenerator().AtLeast( cup->TotalLength(), 337, 1536, q.Rect().DiagonalLength() );
	// Mirrors the left cup, which has to lie near the left edge: this one must come close to the
	// right edge. Its two ends must also stand apart, so a nearly closed ring fails.
	q.AtMost( cup->WhiteSegmentsLength(), 0, 512, cup->TotalLength(), 204 )
		&& q.InRange( cup->Curvature(), 102, 204, 2560, 3072, TangentExtent( cup ) )
		&& q.Direction( TangentAngle( cup ), -120, -80, 50, 80 )
		&& q.AtMost( cup->MaxStrictness(), 102, 153, cup->Rect().DiagonalLength() )
		&& q.Test( RighterBy( q.Rect().right, cup->Right() ) < Part( 512, q.Width() ) )
		&& q.AtLeast( DistanceBetweenPoints( cup->First(), cup->Last() ), 256, 512, cup->Width() );
}

// The cups may share a stretch of their inner walls, or touch in one point.
static bool RateSharedWall( CQualityFrame& q )
{
	const auto right = q.Arc(), left = q.Arc( 1 );
	CCalligraphLinearObject* const shared = commonPart( left, right );
	// Cups without a common part have nothing to rate here. Their distance is judged by
	// RatePlaceOfRightCup.
	if( !shared->IsDefined() ) {
		return true;
	}
	// A length above 0 is a shared stretch, 0 a single point. Along a stretch the left cup must
	// end freely, or the right one begin freely or in a loop, and the left end must not lie right
	// of the right start; equal x passes. At a point, one cup must touch the other from the right,
	// and the right start must not lie far below the left end.
	return q.Test( shared->TotalLength() < Part( 512, left->TotalLength() ) )
		&& q.Test( numberOfIntersections( left, right ) == 1 )
		&& ( shared->TotalLength() > 0
			? q.Test( left->IsBareEnd( 0 ) || right->IsBareStart( 0 ) || right->SelfCrossAtStart() )
				&& q.Test( RighterBy( left->Last(), right->First() ) <= 0 )
			: q.Test( right->IsTouchedByStartFromRight( left ) || left->IsTouchedByStartFromRight( right ) )
				&& q.Test( LowerBy( right->First(), left->Last() ) < Part( 512, left->Height() ) ) );
}

// The right cup begins about where the left one ends, and opens beside it.
static bool RatePlaceOfRightCup( CQualityFrame& q )
{
	const auto right = q.Arc(), left = q.Arc( 1 );
	const CImagePoint start = right->First(), end = right->Last();
	// True if the line runs from one cup into the other through the same contour point. The left
	// end and the right start then coincide, so the distance from the left end to the right end is
	// not rated separately: the rating of the right cup's own opening covers it.
	const bool goesOn = left->DestPointIndex() == right->SourcePointIndex();
	const auto centre = []( const CArcRef& cup ) { return SafeRectCenter( cup->Rect() ); };
	// It is enough that one of the two ends at the joint lies near the tangent of the other cup:
	// the right start by the left cup, or the left end by the right cup.
	CAny any;
	return ( !hasCommonPoints( left, right ) || left->SelfCrossAtEnd()
			|| q.Test( goesOn || ( !left->HasPoint( start ) && !right->SelfCrossAtStart() ) ) )
		&& ( goesOn || q.AtLeast( DistanceBetweenPoints( left->Last(), end ), 256, 512, right->Width() ) )
		&& q.AtLeast( DistanceBetweenPoints( left->First(), end ), 256, 512,
			SafeRectWidth( RectUnion( left->Rect(), right->Rect() ) ) )
		&& q.Test( RighterBy( left->First(), end ) <= 0 )
		&& q.Test( !right->HasPoint( left->First() ) )
		&& RateSharedWall( q )
		&& q.Test( RighterBy( centre( right ), centre( left ) ) > Part( 204, max( right->Width(), left->Width() ) ) )
		&& q.InRange( LowerBy( centre( left ), centre( right ) ), -1536, -1228, 1228, 1536, left->Height() )
		&& q.Take( any, any.InRange( left->SignedDistanceToPoint( start ), -337, -153, 204, 409, left->Width() )
			|| any.InRange( right->SignedDistanceToPoint( left->Last() ), -337, -153, 358, 512, left->Width() ) )
		&& q.AtLeast( DistanceBetweenPoints( start, end ), 256, 358, right->Width() )
		&& q.AtMost( DistanceBetweenPoints( start, left->Last() ), 768, 1024, left->Height(), 204 );
}

// The outer wall of the left cup meets the right cup at most at its own bottom; the right one ends apart, about as
// high as the left cup.
static bool RateOuterWalls( CQualityFrame& q )
{
	// Both outer walls are read from the variables. NativePatternC666 has to set variable 1 before
	// it calls this function.
	const auto right = q.Arc(), left = q.Arc( 1 ), leftWall = q.Vars().Arc( 0 ), rightWall = q.Vars().Arc( 1 );
	const CImagePoint end = right->Last();
	if( !( q.InRange( LowerBy( right->First(), SafeRectCenter( rightWall->Rect() ) ), -2048, -1024, 614, 768,
			rightWall->Height() )
		&& q.Test( !hasCommonPoints( rightWall, leftWall ),
			right->SourcePointIndex() == left->BottomExtremum() ? 204 : 0 ) ) )
	{
		return false;
	}
	if( hasCommonPoints( leftWall, right ) ) {
		// The walls may meet in a spot and no more. The contact must be very small and its centre
		// must be exactly the left cup's bottom. A single point has a diagonal of 0 and is its own
		// centre, so it passes if it is that bottom. A contact further up the wall rejects the
		// pair.
		const CImageRect contact = commonPart( leftWall, right )->Rect();
		if( !( q.Test( contact.DiagonalLength() < Part( 51, left->Height() ) )
			&& q.Test( SafeRectCenter( contact ) == left->Bottom() )
			&& q.Constant( 307 ) ) )
		{
			return false;
		}
	}
	// The right end is compared with the left top in both directions. With the top at y 10 and the
	// end at y 4, the first check sees 6 and the second -6. An end above the top is measured by
	// the larger side of the left cup, an end below it by the height alone.
	return q.AtMost( LowerBy( left->Top(), end ), 1024, 1792, max( left->Width(), left->Height() ), 307 )
		&& q.AtMost( LowerBy( end, left->Top() ), 665, 819, left->Height() )
		&& q.Test( RighterBy( left->Last(), end ) < Part( 204, left->Width() ) )
		&& q.Test( left->DistanceTo( end ) > Part( 102, right->Width() ) );
}

// A long shared wall should end above the bottoms of both cups.
static bool RateFootOfSharedWall( CQualityFrame& q )
{
	const auto right = q.Arc(), left = q.Arc( 1 );
	if( !hasCommonPoints( left, right ) ) {
		return true;
	}
	CCalligraphLinearObject* const shared = commonPart( left, right );
	if( !shared->IsDefined() ) {
		return true;
	}
	// The box without the last part gives the scale for what counts as a long shared wall. If the
	// box is undefined or the wall is short against it, the foot is not rated.
	const CImageRect before = q.Hypothesis( 4 )->GetBoundingRectWithoutLastSubHypothesis();
	if( !before.IsDefined() || shared->Rect().DiagonalLength() <= Part( 102, SafeRectHeight( before ) ) ) {
		return true;
	}

	CAny any;
	CAll all;
	// Both cups rate into the same collector, and both are measured by the height of the left one.
	// If either bottom is not deep enough below the foot, the constant 675 is used as the
	// alternative.
	const auto isDeeper = [&]( const CArcRef& cup ) {
		return all.AtLeast( LowerBy( cup->Bottom(), shared->Bottom() ), 0, 153, left->Height() );
	};
	return q.Take( any, any.Take( all, isDeeper( left ) && isDeeper( right ) ) || any.Constant( 675 ) );
}

// Between the two bottoms the line rises: away from the left one, and above the tangent that both stand on.
static bool RateRidge( CQualityFrame& q )
{
	const auto right = q.Arc(), left = q.Arc( 1 );
	const auto vars = q.Vars();
	// Relies on the variables 1, 2 and 5. The first is set by NativePatternC666 just before, the
	// others by NativePatternC663 for the left cup.
	const CImagePoint start = right->First(), leftBottom = left->Bottom();
	CAny any;
	// The right start must lie either to the right of the left bottom or above it. The right cup
	// must then keep away from the left one's deepest point or from its lowest one. Having both
	// points helps with a leaning cup, where they differ.
	if( !( q.Take( any, any.AtLeast( RighterBy( start, leftBottom ), 0, 204, left->Width(), 204 )
			|| any.AtLeast( LowerBy( leftBottom, start ), 0, 204, left->Height(), 204 ) )
		&& q.Take( any, any.AtLeast( right->DistanceTo( vars.Point( 5 ) ), 0, 204, left->Height(), 204 )
			|| any.AtLeast( right->DistanceTo( leftBottom ), 0, 204, left->Height(), 204 ) )
		&& q.AtLeast( LowerBy( vars.Arc( 1 )->Bottom(), start ), 0, 1024, vars.Distance( 2 ), 204 ) ) )
	{
		return false;
	}

	// Down is taken square to the line over both cups. A level line of 0 gives 90, and one that
	// rises at -10 gives 80, so the ground below tilts with the writing.
	const TDirection downwards = NormalizeAngle( SafeSegmentAngle( { left->First(), right->Last() } ) + 90 );
	const CImageSegment ground = commonTangent( left, right, downwards );
	// To be called only once the ground is known to be a real line. The chain below ensures this
	// by testing IsDefined() and the case of equal ends first.
	const auto above = [&]( CImagePoint point ) { return DistanceFromPointToLine( point, SafeSegmentLine( ground ) ); };
	// If both cups share their deepest point, the ground shrinks to a point and no height above it
	// can be measured, so a constant stands for the rating. Otherwise the higher of the left end
	// and the right start counts: with 2 and 9 it is 9.
	return q.Test( ground.IsDefined() )
		&& ( !hasCommonPoints( left, right ) || ( ground.source == ground.dest ? q.Constant( 512 )
			: q.AtLeast( max( above( left->Last() ), above( start ) ), 0, 153, min( left->Height(), right->Height() ),
				512 ) ) );
}

// Leaves variable 1.
static void NativePatternC666( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Arc(), wall = q.Vars().Arc( 1 );
	// The order matters. The place is rated without the wall, then variable 1 is set, and the
	// functions after it read that variable. The last check also uses the wall: it limits how far
	// the line runs on past the wall's highest point, measured against the whole cup.
	RatePlaceOfRightCup( q )
		&& q.Vars().SetArc( 1, right->GetEndPart( right->Bottom() ) )
		&& RateOuterWalls( q )
		&& RateFootOfSharedWall( q )
		&& RateRidge( q )
		&& q.AtMost( right->GetEndPart( wall->Top() )->TotalLength(), 256, 512, right->TotalLength() );
}

// A spur begins near the bottom of its cup; how far aside is a part of the cup's width.
static void SetUpSpur( const CSetupFrame& s, const CArcRef& cup, int aside, TDistance linearity )
{
	// Shared by both spurs. The start is sought around the cup's lowest point, and the direction
	// 90 is straight down. A null hypothesis is allowed because a cup need not have a spur.
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByChainEnd(
		newRect2( cup->Bottom(), Part( aside, cup->Width() ), Part( 256, cup->Height() ) ) );
	generator->SetLinearity( linearity );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	generator->SetDirection( 90 );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC667( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpSpur( s, s.Arc( 1 ), 512, Part( 307, s.Height() ) );
}

// A spur hangs freely from its cup, though not from an end of it.
static bool RateSpur( CQualityFrame& q, const CArcRef& cup, TAngle maxTurn )
{
	// The start must be a point of the cup but neither of its ends, since a line going on from an
	// end would be a continuation and not a spur.
	const auto spur = q.Segment();
	// The height is measured by the taller of the two cups, whichever cup the spur belongs to. A
	// spur no longer than the line thickness skips the check of its turn from the tangent. With a
	// level tangent of 0, a spur straight down turns by 90, between 10 and the limit that the
	// caller gives.
	return q.Test( cup->SourcePointIndex() != spur->SourcePointIndex() )
		&& q.Test( cup->DestPointIndex() != spur->SourcePointIndex() )
		&& q.AtMost( spur->Height(), 512, 1536, max( q.Arc( 1 )->Height(), q.Arc( 2 )->Height() ), 204 )
		&& q.Test( cup->HasPoint( spur->First() ) )
		&& q.Direction( spur->Angle(), 45, 45, 150, 150 )
		&& ( spur->Length() <= q.Vars().Distance( 2 )
			|| q.Direction( AngleClockWise( TangentAngle( cup ), spur->Angle() ), 10, 10, maxTurn, maxTurn ) )
		&& q.Test( spur->IsBareEnd( Part( 204, spur->Length() ) ) );
}

// It goes on between the directions of the two walls.
static bool RateCourseOfSpur( CQualityFrame& q, const CArcRef& cup )
{
	const auto spur = q.Segment();
	// Measures the turn from the line between a rim and the start of the spur to the spur itself.
	// If that line falls at 60 from the left rim and at 120 from the right one, a spur at 90 turns
	// by 30 and by -30. The first must be about positive and the second about negative, which
	// keeps the spur between the walls.
	const auto turnFrom = [&]( CImagePoint rim ) {
		return AngleClockWise( SafeSegmentAngle( { rim, spur->First() } ), spur->Angle() );
	};
	return q.Direction( turnFrom( cup->First() ), 0, 15, 60, 90, 512, 512 )
		&& q.Direction( turnFrom( cup->Last() ), -90, -60, 0, 15, 512, 512 );
}

static void NativePatternC668( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto spur = q.Segment();
	const auto left = q.Arc( 1 ), right = q.Arc( 2 );
	// The right cup may meet the left spur only if it starts at the left cup's lowest point, where
	// a contact cannot be avoided. Cup and spur together must also reach a minimum share of the
	// picture's height.
	q.Test( !hasCommonPoints( right, spur ) || right->SourcePointIndex() == left->BottomExtremum() )
		&& RateSpur( q, left, 150 )
		&& q.Test( left->Height() + spur->Height() > Part( 337, q.Height() ) )
		&& RateCourseOfSpur( q, left );
}

static void NativePatternC669( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	// The right spur may start further aside than the left one, 665 against 512, but its linearity
	// limit is taken from a reduced height.
	SetUpSpur( s, s.Arc( 2 ), 665, Part( 307, Part( 512, s.Height() ) ) );
}

static void NativePatternC670( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Arc( 1 ), right = q.Arc( 2 );
	// No exception is made here for a contact with the other cup, unlike for the left spur.
	q.Test( !hasCommonPoints( left, q.Segment() ) ) && RateSpur( q, right, 160 ) && RateCourseOfSpur( q, right );
}

// The lowest point of a cup and its spur.
static TVectorImagePointIndex FootOf( const CArcRef& cup, const CLinearRef& spur )
{
	// The presence is tested first, so an absent spur is not asked for its bottom. If both bottoms
	// have the same y, the cup's point is returned.
	return spur.IsPresent() && spur->Bottom().y > cup->Bottom().y ? spur->BottomExtremum() : cup->BottomExtremum();
}

// With their spurs the cups are alike in size, and stand side by side. Leaves the variables 3 and 4.
static void NativePatternC671( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Arc( 1 ), right = q.Arc( 2 );
	const auto leftSpur = q.Linear( 3 ), rightSpur = q.Linear();
	const auto vars = q.Vars();
	// The feet are kept as indices as well as points, because the test below has to know whether
	// both are the same contour point.
	const auto leftIndex = FootOf( left, leftSpur ), rightIndex = FootOf( right, rightSpur );
	const CImagePoint leftFoot = q.At( leftIndex ), rightFoot = q.At( rightIndex );
	CCalligraphLinearObject* const shared = commonPart( left, right );
	// Concerns cups that join end to start in a single point and have different feet. The joint
	// must then stand off the line between the feet, or there is no ridge between two cups. On
	// this return the variables 3 and 4 stay unset.
	if( shared->IsDefined() && shared->TotalLength() == 0 && left->DestPointIndex() == right->SourcePointIndex()
		&& leftIndex != rightIndex
		&& !q.AtLeast( DistanceFromPointToSegment( left->Last(), { rightFoot, leftFoot } ), 512, 1024,
			min( vars.Distance( 2 ), Px( 5 ) ) ) )
	{
		return;
	}

	// The heights run from the top of the cup to its foot, spur included: a top at y 10 and a foot
	// at y 50 give 40. They are stored before the ratings because the patterns for the flags and
	// the upstroke measure by them.
	const TDistance leftHeight = LowerBy( leftFoot, left->Top() ), rightHeight = LowerBy( rightFoot, right->Top() );
	vars.Set( 3, leftHeight );
	vars.Set( 4, rightHeight );
	// Without spurs the widths of the cups are compared directly. With a spur, the distances to
	// the picture's outer edges are used: from the right cup's left side to the right edge, and
	// from the left edge to the left cup's right side.
	q.InRange( LowerBy( rightFoot, leftFoot ), -768, -512, 512, 768, max( left->Height(), right->Height() ) )
		&& q.InRange( leftHeight, 256, 460, 2048, 4096, rightHeight, 204, 204 )
		&& q.AtLeast( RighterBy( rightFoot, leftFoot ), 0, 256, RighterBy( right->Right(), left->Left() ), 204 )
		&& q.Test( rightHeight > Part( 256, q.Height() ) )
		&& ( !leftSpur.IsPresent() && !rightSpur.IsPresent()
			? q.InRange( right->Width(), 204, 512, 3072, 6144, left->Width() )
			: q.InRange( RighterBy( q.Rect().right, right->Left() ), 204, 512, 3072, 6144,
				RighterBy( left->Right(), q.Rect().left ) ) );
}

static void NativePatternC672( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	generator->LocalizeStartByChainEnd( AroundLeftTop( s, 409, 512 ) );
	generator->LocalizeEndByHypothesisStart( s.Arc( 1 ) );
	// An additional place for the start, in a smaller rectangle, for a flag that does not begin at
	// an end of a chain.
	generator->LocalizeStartByDirection( AroundLeftTop( s, 204, 256 ), -150 );
	SetUpFlag( s, s.Arc( 1 ), 102 );
}

static void NativePatternC674( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flag = q.Segment();
	const auto left = q.Arc( 1 ), right = q.Arc( 2 );
	// The length is measured by the left cup's height with its spur, from variable 3. The flag may
	// touch the left cup only if it holds the cup's first point, and must not touch the right cup.
	// If both begin at the same point, the flag's other end must be bare.
	q.AtMost( flag->Length(), 665, 921, q.Vars().Distance( 3 ) )
		&& RateReachOfFlag( q, left, left->First() )
		&& q.Test( left->First().x >= flag->First().x )
		&& q.Test( left->Last().x >= flag->Last().x )
		&& q.Test( flag->HasPoint( left->First() ) || !hasCommonPoints( flag, left ) )
		&& q.Test( !hasCommonPoints( flag, right ) )
		&& ( flag->SourcePointIndex() != left->SourcePointIndex() || q.Test( flag->IsBareEnd( 0 ) ) )
		&& RateHeightOfFlag( q, left );
}

static void NativePatternC675( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	SetUpExitFlagAtRim( s, s.Arc( 2 ) );
}

static void NativePatternC676( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	RateShapeOfFlag( q, 337, -60, 70 );
}

static void NativePatternC677( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto flag = q.Segment();
	const auto left = q.Arc( 1 ), right = q.Arc( 2 );
	// Variable 4 holds the right cup's height with its spur. The entry flag is handed on as well,
	// so that the exit flag's freedom is judged with regard to it.
	q.AtMost( flag->Length(), 1024, 2048, q.Vars().Distance( 4 ) )
		&& RateStartOfExitFlag( q, right )
		&& q.Test( !hasCommonPoints( flag, left ) )
		&& RateFreedomOfExitFlag( q, right, q.Segment( 5 ) );
}

// Without an exit flag the right cup ends freely, or in a loop.
static void NativePatternC678( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Arc( 2 );
	// A present exit flag settles the test at once. Otherwise the end must be bare within a
	// tolerance that grows with the cup's length, or cross the cup itself.
	q.Test( q.Linear().IsPresent() || right->IsBareEnd( Part( 204, right->TotalLength() ) )
		|| right->SelfCrossAtEnd() );
}

static void NativePatternC679( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	// The upstroke may end in the box of the whole outer wall or at the start of the left cup.
	// Variable 0 must therefore be set before this set-up runs.
	generator->LocalizeEndByChainEnd( s.Vars().Arc( 0 )->Rect() );
	generator->LocalizeEndByHypothesisStart( s.Arc( 1 ) );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetRelativeLinearity( Ratio( 409 ) );
	generator->SetMaxJump( Part( 102, s.Height() ) );
	// The direction -45 leads up to the right, from the free start towards the wall.
	generator->SetDirection( -45 );
	generator->SetCanCreateNullHypothesis( true );
}

static void NativePatternC680( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto upstroke = q.Segment();
	// The upstroke must end on the outer wall itself, so lying in its box is not enough, and its
	// start must be bare. Its length is limited by the left cup's height with its spur.
	q.Test( upstroke->Length() < Part( 1536, q.Vars().Distance( 3 ) ) )
		&& q.Test( q.Vars().Arc( 0 )->HasPoint( upstroke->Last() ) )
		&& q.Direction( upstroke->Angle(), -90, -90, 45, 45 )
		&& q.Test( upstroke->IsBareStart( Part( 204, upstroke->Length() ) ) );
}

// Without an upstroke or an entry flag the left cup begins in a loop, or freely.
static void NativePatternC681( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Arc( 1 );
	// The alternatives are tried in order, so the cup's own start matters only if neither stroke
	// is present. It must then lie in a loop or be bare with tolerance 0, stricter than the right
	// cup's end.
	q.Test( q.Linear().IsPresent() || q.Segment( 5 ).IsPresent() || left->SelfCrossAtStart()
		|| left->IsBareStart( 0 ) );
}

// Entry 673 takes the shape rating of the plain cup's entry flag, so the limits for it are kept in
// that file and not here.
extern const CNativePatterns Patterns = {
	{ 661, NativePatternC661 }, { 662, NativePatternC662 }, { 663, NativePatternC663 }, { 664, NativePatternC664 },
	{ 665, NativePatternC665 }, { 666, NativePatternC666 }, { 667, NativePatternC667 }, { 668, NativePatternC668 },
	{ 669, NativePatternC669 }, { 670, NativePatternC670 }, { 671, NativePatternC671 }, { 672, NativePatternC672 },
	{ 673, SameAs( 647 ) }, { 674, NativePatternC674 }, { 675, NativePatternC675 }, { 676, NativePatternC676 },
	{ 677, NativePatternC677 }, { 678, NativePatternC678 }, { 679, NativePatternC679 }, { 680, NativePatternC680 },
	{ 681, NativePatternC681 } };

} // namespace Native::C0661_TwinCups
