// Two arcs that run downwards back to back: the left one (1) bulges to the right, the right one (2) to the left. Where
// they do not touch, a short link may join them. Style 2 allows a right arc that is straight or bent the other way.
#include "BackToBackArcs.h"
#include "CharacterRegions.h"
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0682_BackToBackArcs {

// Tells the arc generator where to seek the left arc. Nothing is rated here; C683 judges the arc
// by itself and C684 its curls.
static void NativePatternC682( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	generator->SetBound( 200 );
	// The middle is sought around the left side of the character and the start around its left
	// top, so the search begins at the head and the arc is followed downwards.
	generator->LocalizeMiddle(
		newRect2( s.Rect().LeftSide().Middle(), Part( 768, s.Width() ), Part( 512, s.Height() ) ),
		CFit().Place( -135 ).Course( -45 ) );
	generator->LocalizeStartByDirection( AroundLeftTop( s, 614, 409 ), -120 );
	// An arc that starts at the top and turns clockwise bulges to the right. C685 sets the
	// opposite turn for the right arc, and the later ratings rely on both arcs running from head
	// to foot.
	generator->SetClockwise();
	generator->SetStrictness( Part( 204, s.Height() ) );
	// Gaps may be jumped only if the character has more than one contour: with two contours the
	// limit is a part of the height, with one it is 0.
	generator->SetMaxJump( s.Tools()->NumberOfContours( Px( 1 ) ) > 1 ? Part( 358, s.Height() ) : 0 );
	generator->StopAtBadCurvatureAtStart();
	generator->StopAtBadCurvatureAtEnd();
	generator->IgnoreCircle();
}

static bool RateFreeStart( CQualityFrame& q )
{
	return q.Arc()->SelfCrossAtStart() || q.Test( q.Arc()->IsBareStart( 3 * q.LineThickness() ) );
}

// The end has to lie strictly below the start: an end 40 lower gives 40 and passes, a level one
// gives 0 and fails. Only then is the white length weighed against the whole length.
static bool RateDescent( CQualityFrame& q )
{
	const auto arc = q.Arc();
	return q.Test( LowerBy( arc->Last(), arc->First() ) > 0 )
		&& q.AtMost( arc->WhiteSegmentsLength(), 0, 512, arc->TotalLength(), 204 );
}

// Rates the left arc before there is a right one. The steps run from the free ends over the limits
// meant for the generator to the shape, and the first failed condition of a chain ends it.
static void NativePatternC683( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	const bool isLoose = q.Style( 2 );
	// Only style 2 looks at the end here, which must cross the arc itself or be bare. In the other
	// styles the first operand settles the matter and the end is left to the later ratings.
	if( !( RateFreeStart( q )
		&& ( !isLoose || arc->SelfCrossAtEnd() || q.Test( arc->IsBareEnd( Part( 307, q.Height() ) ) ) ) ) )
	{
		return;
	}

	const CImageRect rect = q.Rect();
	// The room is what remains between the arc's rightmost point and the right edge, where the
	// other arc has to fit. With the edge at 100 and the arc reaching 60 it is 40.
	const TDistance width = q.Width(), room = RighterBy( rect.right, arc->Right() );
	// The results of the calls through ForGenerator are not used as conditions, so each call of
	// the chosen branch runs whatever the one before gave.
	q.ForGenerator().AtMost( RighterBy( arc->First(), rect.left ), isLoose ? 102 : 0, 768, width );
	if( isLoose ) {
		PreferSmoothOutline( q );
		q.ForGenerator().AtLeast( arc->TotalLength(), 102, 1024, rect.DiagonalLength(), 512 );
		q.ForGenerator().AtLeast( room, 0, 307, width, 307 );
	} else {
		q.ForGenerator().AtLeast( arc->TotalLength(), 204, 1536, rect.DiagonalLength() );
		q.ForGenerator().AtLeast( room, 0, 512, width );
	}

	// Strictness is normally weighed as a total against the diagonal of the arc's box. If the
	// largest value already equals the total, the limits are tighter and the arc's length is the
	// measure. Style 2 makes no such distinction.
	const TDistance size = arc->Rect().DiagonalLength();
	( isLoose || q.Test( room > Part( 102, width ) ) )
		&& RateDescent( q )
		&& q.InRange( arc->Curvature(), 30, 153, 1536, 3072, TangentExtent( arc ) )
		&& q.Direction( TangentAngle( arc ), 10, 35, 145, 160 )
		&& ( isLoose ? q.AtMost( arc->TotalStrictness(), 102, 337, size, 337 )
			: arc->MaxStrictness() == arc->TotalStrictness()
				? q.AtMost( arc->MaxStrictness(), 76, 153, arc->TotalLength(), 204 )
				: q.AtMost( arc->TotalStrictness(), 102, 307, size, 256 ) )
		&& q.Test( RighterBy( arc->Left(), rect.left ) < Part( 409, width ) );
}

// The curls before the arc's top and after its bottom are small, and do not meet.
static void NativePatternC684( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto arc = q.Arc();
	// This is how far the arc climbs again after its lowest point. An arc that ends at its lowest
	// point gives 0; one that ends 10 above it gives 10, which is weighed against the arc's
	// height.
	if( !q.AtMost( LowerBy( arc->Bottom(), arc->Last() ), 307, 614, arc->Height() ) ) {
		return;
	}
	CCalligraphArc* const head = arc->GetStartPart( arc->Top() );
	if( q.Test( !hasCommonPoints( head, arc->GetEndPart( arc->Bottom() ) ) ) && arc->SelfCrossAtStart() ) {
		q.Style( 2 ) ? q.AtMost( head->Height(), 409, 819, arc->Height() )
			: q.Test( head->Height() < 2 * q.LineThickness() );
	}
}

// Sets up the search for the right arc. It reads arc 1, so the left arc must have been found
// before.
static void NativePatternC685( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CArcGenerator* const generator = s.ArcGenerator();
	const auto left = s.Arc( 1 );
	// The region is centred by the box of the left arc, not by that of the character, so it moves
	// with the arc that was found. Only its size comes from the character.
	generator->LocalizeMiddle(
		newRect2( GetMiddlePoint( left->Rect(), 1024, 512 ), Part( 512, s.Width() ), Part( 512, s.Height() ) ),
		CFit().Place( -45 ).Course( 135 ) );
	generator->LocalizeStartByDirection( AroundRightTop( s, 665, 256 ), -60 );
	generator->SetCounterClockwise();
	generator->SetStrictness( Part( s.Style( 2 ) ? 409 : 256, s.Height() ) );
	generator->SetMaxJump( Part( 358, s.Height() ) );
	generator->StopAtBadCurvatureAtStart();
	generator->IgnoreCircle();
	// C687 accepts arcs that run along a common stretch, so the image taken by the left arc has to
	// be open to the right one too.
	generator->RemoveImageLock( left );
	// This goes with C686, which in style 2 sets no lower limit for the curvature and allows some
	// bend the other way.
	if( s.Style( 2 ) ) {
		generator->SetWrongArcsAbility();
	}
}

// Mirrors C683 for the right arc: the room is now measured from the left edge to the arc's
// leftmost point, while the free start and the descent are rated by the same helpers.
static void NativePatternC686( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto arc = q.Arc();
	const bool isLoose = q.Style( 2 );
	const TDistance length = arc->TotalLength(), room = RighterBy( arc->Left(), q.Rect().left );
	q.ForGenerator().AtLeast( length, 337, 1536, q.Rect().DiagonalLength() );
	q.ForGenerator().AtLeast( room, 0, 512, q.Width() );
	if( !( RateFreeStart( q ) && ( isLoose || q.Test( room > Part( 153, q.Width() ), 512 ) ) && RateDescent( q ) ) ) {
		return;
	}

	// In style 2 the curvature has only an upper limit, so a straight arc passes, and the opposite
	// bend is limited on its own. The other styles also have a lower limit, which a straight arc
	// misses.
	const TDistance extent = TangentExtent( arc );
	( isLoose ? q.AtMost( arc->Curvature(), 1536, 3072, extent ) && q.Test( arc->AntiCurvature() < Part( 337, extent ) )
			: q.InRange( arc->Curvature(), 30, 204, 1536, 3072, extent ) )
		&& q.Direction( TangentAngle( arc ), 10, 35, 145, 160 )
		&& ( isLoose ? q.AtMost( arc->TotalStrictness(), 102, 409, length, 409 )
			: arc->MaxStrictness() == arc->TotalStrictness() ? q.AtMost( arc->MaxStrictness(), 51, 153, length, 204 )
			: q.AtMost( arc->TotalStrictness(), 102, 256, length, 256 ) );
}

// Each arc has its ends on its own side of the other.
static bool RateSides( CQualityFrame& q )
{
	// Both arcs run downwards, so the sign of the distance means the same side for both. The ends
	// of the left arc must be on the plus side of the right arc, those of the right arc on the
	// minus side of the left one. A right head exactly on the left arc, at distance 0, still
	// passes. In style 2 a left foot on the wrong side is accepted if the right foot lies farther
	// right.
	const auto right = q.Arc(), left = q.Arc( 1 );
	return q.Test( left->TopExtremum() != right->TopExtremum() )
		&& q.Test( left->BottomExtremum() != right->BottomExtremum() )
		&& q.Test( right->SignedDistanceToPoint( left->First() ) > 0 )
		&& q.Test( left->SignedDistanceToPoint( right->First() ) <= 0 )
		&& q.Test( right->SignedDistanceToPoint( left->Last() ) > 0
			|| ( q.Style( 2 ) && RighterBy( right->Last(), left->Last() ) > 0 ) )
		&& q.Test( left->SignedDistanceToPoint( right->Last() ) < 0 );
}

// What they share is one short stretch, and should not reach the top or the bottom of either.
static bool RateSharedBack( CQualityFrame& q, CCalligraphLinearObject* shared )
{
	// The shared part must be defined; C687 checks this before the call.
	const auto right = q.Arc(), left = q.Arc( 1 );
	// The shorter arc is the measure, so that a small arc cannot be mostly shared: for lengths 60
	// and 100 the stretch is compared with 60.
	const TDistance shorter = min( right->TotalLength(), left->TotalLength() );
	// Equal heights show that the stretch reaches an arc's extreme: if its top is at 12 and the
	// left arc's top is at 12 too, the test fails. Style 2 skips this comparison.
	const int top = shared->Top().y, bottom = shared->Bottom().y;
	return ( q.Style( 2 ) ? q.AtMost( shared->TotalLength(), 409, 716, shorter, 307 )
			: q.AtMost( shared->TotalLength(), 337, 614, shorter ) )
		&& q.Test( numberOfIntersections( left, right ) == 1 )
		&& ( q.Style( 2 ) || q.Test( top != left->Top().y && top != right->Top().y && bottom != left->Bottom().y
			&& bottom != right->Bottom().y, 307 ) );
}

// Rates how far the heads and the feet are apart, and how much the arcs overlap sideways. In style
// 2 the limit for the feet starts below zero, so the right foot may even lie left of the left one.
static bool RateSpread( CQualityFrame& q )
{
	const auto right = q.Arc(), left = q.Arc( 1 );
	// The width of both together is later compared with the sum of the two widths. Arcs 40 and 50
	// wide give 90 if they just meet side by side, 70 if they overlap by 20, and more than 90 if
	// there is a gap.
	const TDistance width = SafeRectWidth( RectUnion( left->Rect(), right->Rect() ) );
	const TDistance betweenFeet = RighterBy( right->Last(), left->Last() );
	return q.AtLeast( RighterBy( right->First(), left->First() ), q.Style( 2 ) ? 102 : 204, 256, width )
		&& ( q.Style( 2 ) ? q.AtLeast( betweenFeet, -307, 204, width, 307 )
			: q.AtLeast( betweenFeet, 102, 256, width ) )
		&& q.InRange( width, 512, 768, 1280, 1536, right->Width() + left->Width() );
}

// All four ends stand off the other arc, compared with the bulge of their own; the arcs are alike in size and bend.
// In style 2 the left foot or the right head may lie at the shared stretch instead.
static bool RateBulges( CQualityFrame& q, CCalligraphLinearObject* shared )
{
	const auto right = q.Arc(), left = q.Arc( 1 );
	// Takes the point of the arc that lies farthest out at a right angle to its tangent, and
	// returns the signed distance of that point from the tangent line.
	const auto bulge = []( const CArcRef& arc, TAngle side ) {
		return DistanceFromPointToLine( arc->Extremum( NormalizeAngle( TangentAngle( arc ) + side ) ),
			SafeSegmentLine( arc->Tangent() ) );
	};
	// The two arcs bulge to opposite sides of their tangents, so the left value is negated: -12
	// becomes 12. Both can then serve as positive scales below.
	const TDistance leftBulge = -bulge( left, -90 ), rightBulge = bulge( right, 90 );
	CAny any;
	CAll all;
	// The end must stand off the other arc or, in style 2, lie close to the shared stretch. The
	// check that the stretch is defined comes before its distance is asked for, and has to stay
	// there.
	const auto isOffOrShared = [&]( CImagePoint end, const CArcRef& other, TDistance scale ) {
		return q.Take( any, any.AtLeast( other->DistanceTo( end ), 102, 307, scale )
			|| ( q.Style( 2 ) && shared->IsDefined() && any.Take( all,
				all.Constant( 512 ) && all.InRange( shared->DistanceTo( end ), 0, 0, 153, 153, scale ) ) ) );
	};
	return q.AtLeast( right->DistanceTo( left->First() ), 102, 307, leftBulge )
		&& isOffOrShared( left->Last(), right, leftBulge )
		&& isOffOrShared( right->First(), left, rightBulge )
		&& q.AtLeast( left->DistanceTo( right->Last() ), 102, 307, rightBulge )
		&& ( q.Style( 2 )
			? q.InRange( left->Height(), 204, 512, 2252, 5120, right->Height(), 307, 204 )
				&& q.AtLeast( leftBulge, 102, 307, rightBulge )
				&& q.AtMost( right->Curvature(), 3072, 6144, left->Curvature(), 307 )
			: q.InRange( left->Height(), 307, 614, 2252, 3072, right->Height() )
				&& q.InRange( leftBulge, 102, 307, 4608, 6144, rightBulge )
				&& q.InRange( left->Curvature(), 102, 409, 3072, 6144, right->Curvature(), 307, 307 ) );
}

// Ends are free or have only a small curl; a shared stretch is short and above both bottoms. Both curls at the feet are
// measured by the height of the left arc.
static bool RateContact( CQualityFrame& q, CCalligraphLinearObject* shared, TDistance height )
{
	const auto right = q.Arc(), left = q.Arc( 1 );
	// A foot is plain if it is bare, or if it ends near the end of the arc's tangent, which means
	// that it hardly curls.
	const auto hasPlainFoot = [&]( const CArcRef& arc ) {
		return arc->IsBareEnd( 0 )
			|| DistanceBetweenPoints( arc->Last(), arc->Tangent().dest ) < Part( 153, left->Height() );
	};
	const TDistance headCurl = DistanceBetweenPoints( right->First(), right->Tangent().source );
	const auto hasPlainHead = [&] { return right->IsBareStart( 0 ) || headCurl < Part( 256, right->Height() ); };
	// Arcs that do not touch are settled here by the left foot and the right head alone. What
	// follows deals with contact.
	if( !hasCommonPoints( left, right ) ) {
		return q.Test( hasPlainFoot( left ) && hasPlainHead() );
	}

	const auto aboveBottom = [&]( const CArcRef& arc ) {
		return HigherBy( SafeRectCenter( shared->Rect() ), arc->Bottom() );
	};
	// If the left foot lies on the right arc, the right head is not examined. Otherwise the head
	// has to be plain, and style 2 also allows a larger curl. The limits for the shared stretch
	// apply only if there is one, as arcs may meet without it.
	return ( right->HasPoint( left->Last() ) || hasPlainHead()
			|| ( q.Test( q.Style( 2 ) ) && q.AtMost( headCurl, 307, 512, right->Height() ) ) )
		&& q.Test( hasPlainFoot( right ) )
		&& ( !shared->IsDefined() || ( q.AtMost( shared->Height(), 512, 1024, height )
			&& q.AtLeast( aboveBottom( left ), 51, 204, height, 204 )
			&& q.AtLeast( aboveBottom( right ), 0, 204, height, 204 ) ) );
}

// The arcs are parallel, and their centres, tops or bottoms are level.
static bool RateAlignment( CQualityFrame& q )
{
	const auto right = q.Arc(), left = q.Arc( 1 );
	const CImageSegment tops{ left->Top(), right->Top() }, bottoms{ left->Bottom(), right->Bottom() };
	// The angle between the two tangents would be 0 for parallel arcs. Up to 40 either way is
	// within the inner limits, and style 2 only widens the outer one on one side from 80 to 90.
	if( !q.Direction( AngleClockWise( TangentAngle( left ), TangentAngle( right ) ), -90, -40, 40,
		q.Style( 2 ) ? 90 : 80, 307, 307 ) )
	{
		return false;
	}
	// Compares the line across the tops with the line across the bottoms: 0 if they are parallel,
	// and larger the more the pair narrows towards one side.
	const TAngle taper = AngleClockWise( SafeSegmentAngle( tops ), SafeSegmentAngle( bottoms ) );
	if( !( q.Style( 2 ) ? q.Direction( taper, -90, -70, 70, 145, 204, 307 )
		: q.Direction( taper, -90, -70, 70, 90 ) ) )
	{
		return false;
	}

	// Level means along the top side of the character's own rectangle.
	const TDirection level = SafeSegmentAngle( q.Rect().TopSide() );
	const CImageSegment centres{ SafeRectCenter( left->Rect() ), SafeRectCenter( right->Rect() ) };
	CAny any;
	const auto isLevel = [&]( CImageSegment span, TAngle maxRise ) {
		return any.Direction( AngleClockWise( SafeSegmentAngle( span ), level ), -60, -30, 30, maxRise );
	};
	// One level pair is enough. Centres that coincide give a line without direction, so they are
	// excluded first. For tops and bottoms RateSides, which C687 runs earlier, has already asked
	// for different extrema.
	return q.Take( any, ( centres.source != centres.dest && isLevel( centres, 60 ) ) || isLevel( tops, 60 )
		|| isLevel( bottoms, 85 ) );
}

// Leaves the right arc from its bulge on in variable 0. A straight way from the right head to the left foot has to
// slant like a diagonal.
static void NativePatternC687( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto right = q.Arc(), left = q.Arc( 1 );
	if( !RateSides( q ) ) {
		return;
	}
	// The common part may be undefined, and the helpers that receive it depend on a check before
	// they use it.
	CCalligraphLinearObject* const shared = commonPart( left, right );
	const TDistance height = min( right->Height(), left->Height() );
	// Positive if the right arc reaches lower: 15 if its bottom is 15 below the left one. Style 2
	// lets the right arc go much deeper, but not the left one.
	const TDistance deeper = LowerBy( right->Bottom(), left->Bottom() );
	if( !( ( !shared->IsDefined() || RateSharedBack( q, shared ) )
		&& RateSpread( q )
		&& RateBulges( q, shared )
		&& q.InRange( LowerBy( right->Top(), left->Top() ), -1792, -512, 512, 1228, height, 204, 204 )
		&& ( q.Style( 2 ) ? q.InRange( deeper, -1280, -512, 1024, 3072, height, 204, 204 )
			: q.InRange( deeper, -1280, -512, 512, 1280, height, 204, 204 ) )
		&& RateContact( q, shared, height )
		&& RateAlignment( q ) ) )
	{
		return;
	}

	// Reached only if all the ratings above passed. The cut is at the same point from which
	// RateBulges measures the right bulge. The variable is set before the slant is rated, so it is
	// there even if that rating fails.
	q.Vars().SetArc( 0, right->GetEndPart( right->Extremum( NormalizeAngle( TangentAngle( right ) + 90 ) ) ) );
	CCalligraphLinearObject* const way = q.Tools()->GetShortestWay( right->First(), left->Last() );
	// The slant counts only for a real way between two different points that is nearly straight.
	// If there is none, or it bends more, the rating stays as it is.
	if( way->IsDefined() && way->SourcePointIndex() != way->DestPointIndex()
		&& way->RightLinearity() + way->LeftLinearity() < Part( 204, q.Height() ) )
	{
		q.Direction( SafeSegmentAngle( { right->First(), left->Last() } ), 80, 90, 160, 170 );
	}
}

// Between arcs that touch no link is sought.
static void NativePatternC688( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto left = s.Arc( 1 );
	// Has to come before the early return, so that touching arcs can still go on with an empty
	// link. C691 then rates the pair without one.
	generator->SetCanCreateNullHypothesis( true );
	if( hasCommonPoints( left, s.Arc( 2 ) ) ) {
		return;
	}
	// The left arc bulges to the right, so the link is expected to start around the middle of the
	// right side of its box. Direction 0 then leads it across to the right arc.
	generator->LocalizeStartByChainEnd( newRect2( GetMiddlePoint( left->Rect().RightSide(), 512 ),
		Part( 512, left->Width() ), Part( 512, left->Height() ) ) );
	generator->SetLinearity( Part( 102, s.Width() ) );
	generator->SetMaxJump( Part( 102, s.Width() ) );
	generator->SetDirection( 0 );
}

// Rates the link's shape alone. The outer and inner limits of the angle coincide, so there is no
// margin: 59 is within them and 61 is not.
static void NativePatternC689( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	const auto link = q.Segment();
	q.AtMost( link->LeftLinearity(), 102, 256, link->Length() )
		&& q.AtMost( link->RightLinearity(), 102, 256, link->Length() )
		&& q.Direction( link->Angle(), -60, -60, 60, 60 );
}

// The link must run from the left arc to the right one and meet both near mid-height. On the left
// arc it may sit farther above the centre than below it; on the right arc both ways are alike.
static void NativePatternC690( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto link = q.Segment();
	const auto left = q.Arc( 1 ), right = q.Arc( 2 );
	q.Test( left->HasPoint( link->First() ) )
		&& q.Test( right->HasPoint( link->Last() ) )
		&& q.InRange( LowerBy( SafeRectCenter( left->Rect() ), link->First() ), -307, -307, 307, 512, left->Height() )
		&& q.InRange( LowerBy( SafeRectCenter( right->Rect() ), link->Last() ), -307, -307, 307, 307, right->Height() )
		&& q.Test( link->Length() <= Part( 512, max( left->Width(), right->Width() ) ) );
}

// Without a link the arcs touch, or come close.
static void NativePatternC691( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto left = q.Arc( 1 ), right = q.Arc( 2 );
	// Only a pair with neither link nor contact is measured here; in the other cases nothing is
	// rated.
	if( !q.Linear().IsPresent() && !hasCommonPoints( left, right ) ) {
		q.Test( distanceBetweenHypotheses( left, right ) < Part( 512, min( left->Height(), right->Height() ) ) );
	}
}

// The outline has a notch between the heads and one between the feet.
static void NativePatternC692( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	CImageTools* const tools = q.Tools();
	// The outline is followed from the upper left to the upper right extreme. If this gives no
	// contour part, the test passes.
	CSingleContourPart* const top = tools->GetContourPart( tools->Extremum( -135 ), tools->Extremum( -45 ) );
	q.Test( !top->IsDefined() || top->WhiteHillHeight( 90 ) >= Px( 2 ), 512 );

	// The feet are points of the arcs, and the contour part needs contour pixels, so the nearest
	// ones are taken first.
	const CContourPixel leftFoot = tools->TakeNearestPoint( q.Arc( 1 )->Extremum( 135 ), 135 );
	const CContourPixel rightFoot = tools->TakeNearestPoint( q.Arc( 2 )->Extremum( 45 ), 45 );
	// From right to left, whereas the top went from left to right, so both parts go the same way
	// round the outline.
	CSingleContourPart* const bottom = tools->GetContourPart( rightFoot, leftFoot );
	if( bottom->IsDefined() ) {
		q.AtLeast( bottom->WhiteHillHeight( -90 ), 0, 1024, q.LineThickness(), 512 );
	}
}

// Each search is followed by its ratings: 682 to 684 for the left arc, 685 to 687 for the right
// one, 688 to 691 for the link, and 692 for the outline. Later functions read the arcs as 1 and 2,
// so the order of the elements must stay.
extern const CNativePatterns Patterns = {
	{ 682, NativePatternC682 }, { 683, NativePatternC683 }, { 684, NativePatternC684 }, { 685, NativePatternC685 },
	{ 686, NativePatternC686 }, { 687, NativePatternC687 }, { 688, NativePatternC688 }, { 689, NativePatternC689 },
	{ 690, NativePatternC690 }, { 691, NativePatternC691 }, { 692, NativePatternC692 } };

} // namespace Native::C0682_BackToBackArcs
