// How the tail (2) of a ring (1) goes on from the ring, which may be closed or open, and the short strokes at them: one
// that leads into the ring's right side (3), one at the tail's end (4), and one that closes the way from the ring to
// the tail (5).
#include <NativePatterns/Kit/NativeKit.h>
#include <NativePatterns/Kit/NativeTable.h>

namespace Native::C0285_RingTails {

// Above 0 on the right of the way from one point to another.
static TDistance DistanceFromWay( CImagePoint p, CImagePoint from, CImagePoint to )
{
	// Swapping from and to flips the sign, so callers choose the order. On a way that goes down
	// the image, its right is the image's left, which is why a ring on the left of the tail gives
	// distances above 0.
	return DistanceFromPointToLine( p, SafeSegmentLine( { from, to } ) );
}

// Some writings leave it open where the tail begins.
static bool HasFreeTail( const CQualityFrame& q ) { return q.Style( 4 ) || q.Style( 7 ) || q.Style( 2 ); }

// The point of the tail that stands out farthest to one side of its tangent. The difference is
// normalized because taking 91 away may leave the range of angles.
static CImagePoint FindTurn( CCalligraphArc* tail )
{
	return tail->Extremum( NormalizeAngle( TangentAngle( tail ) - 91 ) );
}

// Rates the curve against the tangent's extent, so that the size of the writing does not matter.
// NativePatternC285 calls it first and gives up at once when it fails.
static bool RateTailCurve( CQualityFrame& q )
{
	CAny any;
	const auto tail = q.Arc(), ring = q.Arc( 1 );
	const TDistance extent = TangentExtent( tail ), curvature = tail->Curvature(), opposite = tail->AntiCurvature();
	// A tail of style 2 that starts over the left half of the ring has limits of its own. With an
	// extent of 100 they are 50 and about 70 for the curvature, and 30 and 50 for the curve the
	// other way.
	if( q.Style( 2 ) && RighterBy( tail->First(), ring->SafeRect().left ) < Part( 512, ring->Width() ) ) {
		return q.AtMost( curvature, 512, 716, extent, 512 ) && q.AtMost( opposite, 307, 512, extent );
	}
	// Styles 5 and 6 fade towards a straight tail, while for the others the inner and outer limits
	// are the same, so there is no fading between 0 and one and a half extents. A tail with no
	// curvature at all is then judged by its opposite curve, where less than a line's thickness is
	// still worth 768; a curved one is judged by its strictness, against its diagonal or the
	// line's thickness.
	return ( q.Style( 5 ) ? q.InRange( curvature, 0, 153, 1536, 1536, extent, 512, 1024 )
			: q.Style( 6 ) ? q.InRange( curvature, 0, 51, 1228, 1536, extent, 1024, 512 )
			: q.InRange( curvature, 0, 0, 1536, 1536, extent ) )
		&& ( curvature == 0
			? q.Take( any, any.AtMost( opposite, 0, 153, extent, 512 )
				|| ( opposite < q.LineThickness() && any.Constant( 768 ) ) )
			: q.Take( any, any.AtMost( tail->MaxStrictness(), 122, 179, tail->Rect().DiagonalLength() )
				|| any.AtMost( tail->MaxStrictness(), 512, 1024, q.LineThickness() ) ) );
}

// In a character of one piece the strokes below the ring are not much thicker than those above.
static bool RateThickness( CQualityFrame& q )
{
	const auto ring = q.Arc( 1 );
	// The comparison is made for exactly one contour; otherwise nothing is rated and the character
	// passes.
	if( q.Tools()->NumberOfContours( Px( 2 ) ) != 1 ) {
		return true;
	}
	const CImageRect frame = q.Frame();
	// The middle of the ring's lower half is three quarters of the way down. For a ring from 0 to
	// 80 the upper band ends at 60 and the lower one begins at 80, so the ring's own bottom counts
	// in neither.
	const int middle = SafeRectCenter( ring->Rect().BottomHalf() ).y;
	const TDistance upper = q.Tools()->ThicknessInRect(
		newRect( newPoint( frame.left, frame.top ), newPoint( frame.right, middle ) ) );
	const TDistance lower = q.Tools()->ThicknessInRect(
		newRect( newPoint( frame.left, ring->Bottom().y ), newPoint( frame.right, frame.bottom ) ) );
	// In parts of 1024, the limits are 1.3 and 2 times the upper thickness.
	return q.AtMost( lower / upper, 1331, 2048 );
}

// The ring lies on the left of the tail: of its start when it turns low, or else of the way from its top to its bottom.
static bool RateSideOfRing( CQualityFrame& q )
{
	const auto tail = q.Arc(), ring = q.Arc( 1 );
	const TDistance width = ring->Width(), half = Part( 512, tail->Height() );
	const CImagePoint top = tail->Top(), turn = FindTurn( tail );
	// In a tail 80 high, a turn 40 or more below the top comes here, and then just the sideways
	// distance from the ring's left to the tail's start counts. For a ring 40 wide the best
	// distances are 10 to 60, with the outer limits at 0 and 100.
	if( LowerBy( turn, top ) >= half ) {
		return tail->TopExtremum() == tail->FindExtremum( NormalizeAngle( TangentAngle( tail ) - 91 ) )
			|| q.InRange( RighterBy( tail->First(), ring->Left() ), 0, 256, 1536, 2560, width, 337, 0 );
	}
	const auto distance = [&]( CImagePoint p ) { return DistanceFromWay( p, top, tail->Bottom() ); };
	// The styles with a free tail are measured at the ring's left end. Style 2 below also lets
	// that end lie over the line, by up to 0.4 of the ring's width.
	if( q.Style( 4 ) || q.Style( 7 ) ) {
		return q.InRange( distance( ring->Left() ), 0, 256, 1536, 2560, width, 307, 307 );
	}
	if( q.Style( 2 ) ) {
		return q.InRange( distance( ring->Left() ), -409, 256, 1536, 2560, width, 512, 307 );
	}
	// Here a point inside the ring is taken, a quarter of the width from its left, so the outer
	// edge alone cannot satisfy the test. Style 8 lets even this point cross the line, by up to
	// 0.3 of the width.
	const CImagePoint inside = GetMiddlePoint( ring->Rect(), 256, 512 );
	return q.Style( 8 ) ? q.InRange( distance( inside ), -307, -256, 1536, 2560, width )
		: q.InRange( distance( inside ), 0, 256, 1536, 2560, width );
}

// Where the start of an open ring lies beside the upper part of the tail.
static bool RateStartOfOpenRing( CQualityFrame& q )
{
	const auto tail = q.Arc(), ring = q.Arc( 1 );
	// Three quarters of the height stand in for the width of a narrow ring, which would otherwise
	// get too tight a limit: 20 wide and 80 high gives 60.
	const TDistance width = ring->Width(), size = max( width, Part( 768, ring->Height() ) );
	const CImagePoint top = tail->Top(), turn = FindTurn( tail );
	// A turn close to the top gives too short a way to take a direction from, so the whole way
	// from top to bottom is used. If top and bottom are one point there is no way at all, and the
	// test is passed over.
	if( DistanceBetweenPoints( top, turn ) <= Part( 409, tail->Height() ) ) {
		return tail->TopExtremum() == tail->BottomExtremum()
			|| q.InRange( DistanceFromWay( ring->First(), top, tail->Bottom() ), Part( -512, width ),
				Part( -256, width ), Part( 409, size ), size );
	}
	// The ring's tangent may turn from the tail's upper part by -120 to 45 degrees, fading out at
	// 90. The first two limits are equal, so there is no fading on the lower side.
	return q.Direction( AngleClockWise( SafeSegmentAngle( { top, turn } ), TangentAngle( ring ) ), -120, -120, 45, 90 )
		&& q.InRange( DistanceFromWay( ring->First(), top, turn ), Part( -768, width ), Part( -358, width ),
			Part( 409, size ), size );
}

static bool RateTailOfOpenRing( CQualityFrame& q )
{
	CAny any;
	const auto tail = q.Arc(), ring = q.Arc( 1 );
	const TDistance width = ring->Width(), height = ring->Height(), size = max( width, height );
	const TDistance thickness = q.LineThickness();
	const CImagePoint start = tail->First(), first = ring->First(), last = ring->Last();
	// Compares the places on the contour, not just the coordinates. rateEndOfRing and the first
	// test of the long condition below both depend on it.
	const bool haveOneStart = ring->SourcePointIndex() == tail->SourcePointIndex();
	// A tail no more curved than the line is thick is treated as straight, and the ring's right
	// end is measured from its tangent. The minus turns the distance round, so that what counts is
	// how far the ring sticks out on the left of the way, the image's right when the way goes
	// down. For a curved tail the two right ends are compared.
	const auto rateRightSide = [&] {
		return tail->Curvature() <= thickness
			? q.AtMost( -DistanceFromPointToLine( ring->Right(), SafeSegmentLine( tail->Tangent() ) ),
				512, 1024, thickness )
			: q.AtMost( RighterBy( ring->Right(), tail->Right() ), 256, 614, width );
	};
	// True when the ring runs past its own start. A ring that starts at its left end is left out,
	// as its start would lie on that part in any case.
	const auto startsWithinEnd = [&] {
		return ring->GetPartBetween( ring->Left(), last )->HasPoint( first )
			&& ring->LeftExtremum() != ring->SourcePointIndex();
	};
	// Free styles skip rateRightSide altogether, so it costs them no quality. A ring that runs
	// past its start has to end exactly where the tail begins.
	if( !( ( HasFreeTail( q ) || rateRightSide() )
		&& ( !startsWithinEnd() || q.Test( ring->DestPointIndex() == tail->SourcePointIndex() ) ) ) )
	{
		return false;
	}

	const auto head = ring->GetStartPart( ring->Left() );
	const auto upperTail = tail->GetStartPart( FindTurn( tail ) );
	// When both arcs start together, the ring's end must stay off the tail, yet within 0.3 to 0.6
	// of their joint width. Otherwise the end is either well away from the tail's start, about 30
	// for a ring 90 high, or the ring's start must not lie on the tail.
	const auto rateEndOfRing = [&] {
		if( haveOneStart ) {
			return q.Test( tail->DistanceTo( last ) > 0 )
				&& q.AtMost( tail->DistanceTo( last ), 307, 614,
					SafeRectWidth( RectUnion( ring->Rect(), tail->Rect() ) ) );
		}
		return DistanceBetweenPoints( last, start ) >= Part( 337, height ) || q.Test( tail->DistanceTo( first ) > 0 );
	};
	// The tests run in order and stop at the first that fails. The tail may start from 0.35 of the
	// ring's height above its top to 1.1 below it without loss. In the pair under any, one of the
	// two is enough: the ring's end or the tail's start not too far below the ring's start. The
	// last test concerns just a ring that starts within 0.15 of its height from the top and ends
	// at its bottom; such an end has to lie below the tail's start.
	return ( !head->HasPoint( start ) || q.Test( haveOneStart || tail->IsTouchedByStartFromLeft( head ) ) )
		&& q.InRange( LowerBy( start, ring->Top() ), -768, -358, 1126, 1433, height )
		&& rateEndOfRing()
		&& q.AtMost( abs( LowerBy( start, first ) ), 512, 1024, size, 307 )
		&& ( hasCommonPoints( ring, tail ) || q.AtMost( upperTail->DistanceTo( last ), 512, 1024, size ) )
		&& RateStartOfOpenRing( q )
		&& ( ring->DestPointIndex() == ring->BottomExtremum()
			|| q.InRange( LowerBy( GetMiddlePoint( tail->Tangent(), 512 ), last ), -512, -256, 1331, 1536,
				tail->Height() ) )
		&& q.AtMost( abs( RighterBy( last, ring->Tangent().dest ) ), 204, 768, width )
		&& q.Take( any, any.AtMost( LowerBy( last, first ), 768, 1024, height, 307 )
			|| any.AtMost( LowerBy( start, first ), 768, 1024, height, 307 ) )
		&& ( LowerBy( first, ring->Top() ) > Part( 153, height ) || ring->DestPointIndex() != ring->BottomExtremum()
			|| q.AtLeast( LowerBy( last, start ), 102, 256, height ) );
}

static bool RateTailOfClosedRing( CQualityFrame& q )
{
	CAny any;
	const auto tail = q.Arc(), ring = q.Arc( 1 );
	const TDistance width = ring->Width(), height = ring->Height();
	const CImagePoint start = tail->First();
	// Style 8 counts as free here, though HasFreeTail leaves it out, because an open ring is not
	// treated so.
	const bool isFree = HasFreeTail( q ) || q.Style( 8 );
	const auto hasFlatSide = [&] {
		return ring->GetPartBetween( ring->Top(), ring->Bottom() )->RightLinearity() < Px( 1 ) && !q.Style( 8 );
	};
	const auto goesOnFromRing = [&] {
		return ring->TopExtremum() == tail->RightExtremum() || ring->RightExtremum() == tail->RightExtremum() || isFree;
	};
	// The larger of the two distances counts, so the tail's start has to be near both lines, the
	// one from the ring's right and the one from its top.
	const auto startDistance = [&] {
		return max( DistanceFromWay( start, ring->Right(), tail->Right() ),
			DistanceFromWay( start, ring->Top(), tail->Right() ) );
	};
	// A flat right side lowers the quality instead of ending the match, and more so, to 307
	// against 675, when the tail ends within a pixel of its bottom. For a ring 60 high the tail
	// starts best 21 to 66 below the ring's top, and the outer limits are 0 and 84.
	if( !( ( !hasFlatSide() || q.Constant( LowerBy( tail->Bottom(), tail->Last() ) <= Px( 1 ) ? 307 : 675 ) )
		&& q.InRange( LowerBy( start, ring->Top() ), 0, 358, 1126, 1433, height, 307, 0 )
		&& ( isFree || ring->BottomExtremum() == ring->RightExtremum()
			|| q.Test( DistanceFromWay( start, ring->Bottom(), ring->Top() ) >= 0 ) )
		&& q.AtMost( ring->DistanceTo( start ), 0, 665, max( height, width ) )
		&& q.Take( any, any.AtLeast( LowerBy( GetMiddlePoint( ring->Rect(), 512, 768 ), tail->Right() ),
				102, 512, height )
			|| any.Test( goesOnFromRing() ) || any.AtMost( startDistance(), 102, 614, width, 307 ) ) ) )
	{
		return false;
	}
	// A tail standing apart from the ring is done here: the distance to its start has been rated
	// above, and the common tangent is asked for just where the two share points.
	if( !hasCommonPoints( ring, tail ) ) {
		return true;
	}
	const CImageSegment side = commonTangent( ring, tail,
		NormalizeAngle( SafeSegmentAngle( { ring->Top(), tail->Bottom() } ) - 90 ) );
	// The tangent must exist before its ends are used. One that touches both arcs in a single
	// point is accepted; otherwise a start more than a quarter of the ring's width beyond it costs
	// some quality, except in style 8.
	return q.Test( side.IsDefined() )
		&& ( side.source == side.dest || DistanceFromPointToLine( start, SafeSegmentLine( side ) ) <= Part( 256, width )
			|| q.Style( 8 ) || q.Constant( 768 ) );
}

// The right side of an open ring is round, and the tail begins at its right end, or right of it.
static bool RateRightOfOpenRing( CQualityFrame& q )
{
	CAny any;
	const auto tail = q.Arc(), ring = q.Arc( 1 );
	const auto side = ring->GetPartBetween( ring->First(), ring->Bottom() );
	const auto beginsOnRight = [&] {
		return ring->RightExtremum() == tail->SourcePointIndex() || LowerBy( ring->Right(), tail->First() ) > 0
			|| tail->SourcePointIndex() == tail->RightExtremum()
			|| ( ring->DestPointIndex() == tail->SourcePointIndex()
				&& RighterBy( ring->First(), ring->Last() ) <= q.LineThickness() )
			|| ring->RightExtremum() == tail->RightExtremum();
	};
	// A ring that starts within half its height of its bottom has too short a side for roundness
	// to be asked of it. A tail that shares points with the ring but begins neither at its right
	// nor near the line between the right ends still keeps 512.
	return ( DistanceBetweenPoints( ring->First(), ring->Bottom() ) <= Part( 512, ring->Height() )
			|| q.AtLeast( side->RightLinearity(), 0, 102, side->TotalLength() ) )
		&& ( !hasCommonPoints( ring, tail ) || q.Take( any, any.Test( beginsOnRight() )
			|| any.AtMost( DistanceFromWay( tail->First(), ring->Right(), tail->Right() ), 51, 204, ring->Width() )
			|| any.Constant( 512 ) ) );
}

// A tail that does not cross itself at its end passes. Style 7 expects a curl and lets it rise to
// half the tail's height, fading at three quarters; the others allow 0.2 to 0.35, or an end close
// to the end of the tangent.
static bool RateCrossedEnd( CQualityFrame& q )
{
	CAny any;
	const auto tail = q.Arc();
	if( !tail->SelfCrossAtEnd() ) {
		return true;
	}
	const auto curlHeight = [&] { return LowerBy( tail->Bottom(), tail->EndCurl()->Top() ); };
	if( q.Style( 7 ) ) {
		// The curl is tested first, so that in this style its height is not asked for without one.
		return q.Test( tail->HasEndCurl() ) && q.AtMost( curlHeight(), 512, 768, tail->Height(), 204 );
	}
	return q.Take( any,
		any.AtMost( DistanceBetweenPoints( tail->Last(), tail->Tangent().dest ), 512, 2048, q.LineThickness() )
		|| any.AtMost( curlHeight(), 204, 358, tail->Height(), 204 ) );
}

static bool RateEndOfTail( CQualityFrame& q )
{
	CAny any;
	const auto tail = q.Arc(), ring = q.Arc( 1 );
	const TDistance extent = TangentExtent( tail ), curvature = tail->Curvature();
	const auto end = tail->GetEndPart( tail->Bottom() );
	const bool endsAtBottom = tail->DestPointIndex() == tail->BottomExtremum();
	// Reaches from the left of the part after the tail's bottom to the right of the part after its
	// tangent's end, so it shows how widely the end swings out.
	const auto endWidth = [&] {
		return SafeSegmentWidth( { end->Left(), tail->GetEndPart( tail->Tangent().dest )->Right() } );
	};
	const auto isPlainStroke = [&] {
		return q.Style( 5 ) && endsAtBottom && curvature < Part( 153, extent )
			&& IsInSector( TangentAngle( tail ), 0, 100 );
	};
	// The part after the tail's bottom must not come back to the ring. A tail with little curve,
	// under 15 to 20 for an extent of 100, is accepted by its direction instead, best from 60 to
	// 135 degrees. A nearly straight stroke of style 5 loses about a fifth, and a tail that ends
	// at its bottom has to end bare.
	return q.Test( !hasCommonPoints( ring, end ) )
		&& q.AtLeast( ring->DistanceTo( tail->Last() ), 51, 409,
			DistanceBetweenPoints( ring->Bottom(), tail->Bottom() ) )
		&& RateCrossedEnd( q )
		&& ( q.Style( 7 ) || q.AtMost( endWidth(), 307, 614, tail->Width(), 307 ) )
		&& q.Take( any, any.AtLeast( curvature, 153, 204, extent, 204 )
			|| any.Direction( TangentAngle( tail ), 30, 60, 135, 160 ) )
		&& ( !isPlainStroke() || q.Constant( 819 ) )
		&& ( !endsAtBottom || q.Test( tail->IsBareEnd( Part( 256, tail->TotalLength() ) ), 307 ) );
}

static void NativePatternC285( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc(), ring = q.Arc( 1 );
	if( !RateTailCurve( q ) ) {
		return;
	}
	const TDistance below = LowerBy( q.Rect().bottom, ring->Bottom() );
	// The distance is the unit of the rating, so a frame that ends level with the ring's bottom is
	// passed over.
	if( below != 0 ) {
		q.ForGenerator().AtMost( LowerBy( tail->First(), ring->Bottom() ), 102, 768, below );
	}

	const TDistance diagonal = tail->Rect().DiagonalLength(), thickness = q.LineThickness();
	const auto shared = commonPart( tail, ring );
	// A closed ring may share one stretch with the tail, an open one two. A closed ring goes to
	// RateTailOfClosedRing; an open one needs both RateTailOfOpenRing and RateRightOfOpenRing. The
	// last line also stops a pair without common points, which keeps the quality it has, since the
	// check below needs a shared way.
	if( !( ( !shared->IsDefined() || q.Test( shared->NumberOfParts() <= ( ring->IsCircle() ? 1 : 2 ) ) )
		&& RateThickness( q )
		&& q.InRange( ring->Rect().DiagonalLength(), 153, 512, 3584, 6144, diagonal )
		&& q.AtMost( LowerBy( tail->First(), tail->Top() ), 122, 337, diagonal )
		&& RateSideOfRing( q )
		&& q.AtMost( RighterBy( tail->Right(), ring->Right() ), 1536, 2560, ring->Width() )
		&& ( ring->BottomExtremum() == tail->SourcePointIndex()
			|| q.AtLeast( LowerBy( tail->Last(), ring->Bottom() ), -102, 204, ring->Height(), 307 ) )
		&& ( ring->IsCircle() ? RateTailOfClosedRing( q ) : RateTailOfOpenRing( q ) && RateRightOfOpenRing( q ) )
		&& RateEndOfTail( q )
		&& q.Test( LowerBy( tail->Bottom(), ring->Bottom() ) > thickness )
		&& q.AtLeast( ring->DistanceTo( tail->Bottom() ), 1024, 2048, thickness ) )
		|| !hasCommonPoints( ring, tail ) )
	{
		return;
	}
	const auto way = commonPart( ring, tail );
	// If the shared way ends above three quarters of the ring's height, ring and tail have parted
	// there, so the ring's bottom must lie clear of the tail, by a line's thickness for full
	// quality.
	if( way->IsDefined() && LowerBy( SafeRectCenter( ring->Rect().BottomHalf() ), way->Bottom() ) > 0 ) {
		q.AtLeast( tail->DistanceTo( ring->Bottom() ), 512, 1024, thickness );
	}
}

static void NativePatternC286( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto ring = s.Arc( 1 ), tail = s.Arc( 2 );
	generator->SetBound( 50 );
	generator->ProcessedSegmentsBound( 5 );
	generator->SetCanCreateNullHypothesis( true );
	// On a closed ring the stroke may end anywhere in the right half, down to 0.6 of the height;
	// on an open one it ends where the tail starts. NativePatternC287 tests the same places again.
	if( ring->IsCircle() ) {
		generator->LocalizeEndByHypothesisChainEnd( RelativeRect( ring->Rect(), 512, 0, 1024, 614 ), ring, CFit() );
	} else {
		generator->LocalizeEndByHypothesisStart( tail );
	}
	generator->SetLinearity( Part( 153, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetDirection( 120 );
	generator->SetMaxHeight( min( ring->Height(), tail->Height() ) );
	generator->SetMaxWidth( ring->Width() );
}

static void NativePatternC287( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto ring = q.Arc( 1 ), tail = q.Arc( 2 );
	const bool endsOnClosedRing = ring->IsCircle() && ring->HasPoint( stroke->Last() );
	const bool endsAtTail = tail->SourcePointIndex() == stroke->DestPointIndex();
	// After the tests come the cases with nothing more to compare: the stroke ends at the tail, or
	// the tail does not start on the ring. What remains has both points on the closed ring, as the
	// part between them requires.
	if( !( q.Test( stroke->IsBareStart( Part( 153, stroke->Length() ) ) )
		&& q.Test( stroke->Height() < min( ring->Height(), tail->Height() ) )
		&& q.Test( stroke->Width() < ring->Width() )
		&& q.Test( endsOnClosedRing || endsAtTail )
		&& q.Test( RighterBy( ring->Right(), stroke->Last() ) < Part( 512, ring->Width() ) )
		&& q.Test( LowerBy( stroke->Last(), ring->Top() ) <= Part( 614, ring->Height() ) ) )
		|| endsAtTail || !endsOnClosedRing || !ring->HasPoint( tail->First() ) )
	{
		return;
	}
	const auto between = ring->GetPartBetween( tail->First(), stroke->Last() );
	// The ring between stroke and tail has to be nearly straight. It was taken from the tail's
	// start to the stroke's end, so its angle is turned by 180 to compare it with the stroke's own
	// direction.
	q.Test( between->RightDimentionlessLinearity() < Ratio( 102 ) || between->Curvature() < q.LineThickness() )
		&& q.Direction( AngleClockWise( stroke->Angle(), NormalizeAngle( TangentAngle( between ) - 180 ) ),
			-170, -170, 60, 60 );
}

static void NativePatternC288( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto tail = s.Arc( 2 );
	generator->SetBound( 20 );
	generator->ProcessedSegmentsBound( 5 );
	s.MakeOptional( generator );
	// True for a tail that has come up again past the middle of its own height.
	if( HigherBy( tail->Last(), SafeRectCenter( tail->Rect() ) ) > 0 ) {
		generator->CleanUp();					// and on
	}
	generator->LocalizeEndByHypothesisEnd( tail );
	generator->SetLinearity( Part( 307, s.Width() ) );
	generator->SetDirection( -90 );
	generator->SetMaxLength( Part( 512, tail->TotalLength() ) );
}

static void NativePatternC289( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto tail = q.Arc( 2 );
	// The stroke starts free, since its other end is the one placed at the tail's end. For a tail
	// 80 high it must lie wholly more than 20 below the tail's top, and the tail must not end on
	// the ring.
	q.Test( stroke->IsBareStart( Part( 153, stroke->Length() ) ) )
		&& q.Test( stroke->Length() < Part( 512, tail->TotalLength() ) )
		&& q.Direction( stroke->Angle(), -175, -175, 45, 45 )
		&& q.Test( LowerBy( stroke->Top(), SafeRectCenter( tail->Rect().TopHalf() ) ) > 0 )
		&& q.Test( !q.Arc( 1 )->HasPoint( tail->Last() ) );
}

// Without the stroke, the tail's end has to be bare, or within the tail.
static void NativePatternC290( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto tail = q.Arc( 2 );
	const TDistance thickness = q.LineThickness();
	// A present stroke, a crossed end or an end bare for one thickness leaves the quality alone.
	// With a thickness of 6, an end that is bare only by the measure of 9 keeps 204, and any other
	// gets 0.
	if( !q.Segment().IsPresent() && !tail->SelfCrossAtEnd() && !tail->IsBareEnd( thickness ) ) {
		q.Constant( tail->IsBareEnd( Part( 1536, thickness ) ) ? 204 : 0 );
	}
}

static void NativePatternC291( CProgramState& state, CTypifiedObjectBase* )
{
	const CSetupFrame s( state );
	CSegmentGenerator* const generator = s.SegmentGenerator();
	const auto ring = s.Arc( 1 );
	// This stroke may be missing, and it is better so: NativePatternC293 lowers the quality when
	// it is there.
	generator->SetCanCreateNullHypothesis( true );
	generator->LocalizeStartByHypothesisChainEnd(
		newRect2( ring->Bottom(), Part( 512, ring->Width() ), Part( 204, ring->Height() ) ), ring, CFit() );
	generator->SetLinearity( Part( 256, s.Height() ) );
	generator->SetRelativeLinearity( Ratio( 337 ) );
	generator->SetDirection( 100 );
	generator->SetPenalizing();
}

static void NativePatternC292( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, InCompound );
	const auto stroke = q.Segment();
	const auto tail = q.Arc( 2 );
	// The stroke closes the way if it runs from the ring to the tail beyond its lowest point, or
	// to a place on the tail at least three quarters down, 60 or more for a tail 80 high.
	q.Test( q.Arc( 1 )->HasPoint( stroke->First() ) )
		&& q.Test( tail->GetEndPart( tail->Bottom() )->HasPoint( stroke->Last() ) || ( tail->HasPoint( stroke->Last() )
			&& LowerBy( stroke->Last(), SafeRectCenter( tail->Rect().BottomHalf() ) ) >= 0 ) );
}

// The whole character. A closed way below the ring speaks against it, and the line lies under the ring.
static void NativePatternC293( CProgramState& state, CTypifiedObjectBase* out )
{
	CQualityFrame q( state, out, Alone );
	q.Test( !q.Segment( 5 ).IsPresent(), 204 );
	// The ring's bottom is taken and not the frame's, because the tail hangs below the line.
	q.PlaceLowerBaseLine( q.Arc( 1 )->SafeRect().bottom );
}

// A const object at namespace scope is local to its source file unless it is declared extern, and
// the table has to be reached from outside. Each number must stay with its own function.
extern const CNativePatterns Patterns = {
	{ 285, NativePatternC285 }, { 286, NativePatternC286 }, { 287, NativePatternC287 }, { 288, NativePatternC288 },
	{ 289, NativePatternC289 }, { 290, NativePatternC290 }, { 291, NativePatternC291 }, { 292, NativePatternC292 },
	{ 293, NativePatternC293 } };

} // namespace Native::C0285_RingTails
