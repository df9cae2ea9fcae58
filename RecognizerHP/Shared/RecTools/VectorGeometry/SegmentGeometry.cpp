/*
 * Sides and crossings are decided by 64-bit products of coordinates, lengths and angles by tables.
 * Table distances between points are turned into offsets from one end and handed to the overloads
 * for offsets. The functions for two segments first take the signs of SideOfLine, which tell
 * whether the segments cross, touch, lie apart or share a line, and only then compute a rounded
 * point or distance. Clipping to a rectangle works on one axis after the other. Nothing is kept
 * between calls.
 */
#include <VectorGeometry/SegmentGeometry.h>
#include <VellObjects/Numbers.h>
#include <algorithm>
#include <utility>

using VObj::Verify;

// Products of coordinates need more than 32 bits on a large page.

static int SignOf( int64_t v )
{
	return ( v > 0 ) - ( v < 0 );
}

static int64_t CrossProduct( int64_t ax, int64_t ay, int64_t bx, int64_t by )
{
	return ax * by - ay * bx;
}

static int64_t ScalarProduct( CImagePoint from, CImagePoint to, CImagePoint otherFrom, CImagePoint otherTo )
{
	return static_cast<int64_t>( to.x - from.x ) * ( otherTo.x - otherFrom.x )
		+ static_cast<int64_t>( to.y - from.y ) * ( otherTo.y - otherFrom.y );
}

// Positive when the point lies to the right of the way from a to b, 0 on the line.
static int64_t SideOfLine( CImagePoint a, CImagePoint b, CImagePoint p )
{
	return CrossProduct( b.x - a.x, b.y - a.y, p.x - a.x, p.y - a.y );
}

// The offset is what the overloads for vectors take, so each formula for a table distance exists
// once.
static CImageVector Offset( CImagePoint from, CImagePoint to )
{
	return CImageVector( to.x - from.x, to.y - from.y );
}

static int TableLength( CImageVector v )
{
	return TableVectorLength( v.GetX(), v.GetY() );
}

int TableDistanceToLine( CImageVector point, TDirection direction )
{
	// The sine is in 1/1024, hence the divisor. It is positive when the point's direction is
	// reached from the line's by growing angles, which gives the distance its sign.
	const int sine = TableSine( VecTools::NormalizeAngle( point.Direction() - direction ) );
	return VObj::RoundedQuotient( sine * TableLength( point ), 1024 );
}

int TableDistanceToLine( CImagePoint p, CImagePoint linePoint, TDirection direction )
{
	return TableDistanceToLine( Offset( linePoint, p ), direction );
}

int SignedDistanceToLine( CImagePoint p, CImagePoint a, CImagePoint b )
{
	Verify( a != b );
	// Both the cross product and the length are scaled by 32, so the factor cancels but the length
	// is rounded in finer units. For a = (0, 0), b = (10, 0), p = (8, 3) the quotient is 32 * 30 /
	// 320 = 3. Equal points would give a zero divisor, hence the check.
	const int length = TableVectorLength( 32 * ( b.x - a.x ), 32 * ( b.y - a.y ) );
	return VObj::RoundedQuotient( 32 * SideOfLine( a, b, p ), length );
}

int TableDistanceToSegment( CImageVector point, CImageVector segment )
{
	const CImageVector fromEnd = point - segment;
	// The ends are settled first, so that no direction is asked of a zero offset below.
	if( point == CImageVector() || fromEnd == CImageVector() ) {
		return 0;
	}
	if( segment == CImageVector() ) {
		return TableLength( point );
	}
	const TDirection course = segment.Direction();
	const TAngle angle = VecTools::NormalizeAngle( point.Direction() - course );
	// At a right angle or more to the course the point lies behind the beginning, which is then
	// the nearest point of the segment.
	if( abs( angle ) >= 90 ) {
		return TableLength( point );
	}
	// The same test from the other end: 180 turns the course back toward the beginning, so a right
	// angle or more means that the point is past the end.
	if( abs( VecTools::NormalizeAngle( fromEnd.Direction() - course - 180 ) ) >= 90 ) {
		return TableLength( fromEnd );
	}
	// On the left, exact halves are rounded toward the segment.
	const int height = TableSine( angle ) * TableLength( point );
	// A height of 512 gives 1024 / 1024 = 1, but -512 gives 1023 / 1024 = 0; -513 is the first on
	// the left to give 1. Both branches return a number that is not negative.
	return height > 0 ? ( height + 512 ) / 1024 : ( 511 - height ) / 1024;
}

int TableDistanceToSegment( CImagePoint p, CImagePoint a, CImagePoint b )
{
	return TableDistanceToSegment( Offset( a, p ), Offset( a, b ) );
}

int ProjectionOnDirection( CImageVector v, TDirection direction )
{
	// The cosine is negative beyond a right angle, so going against the direction gives a negative
	// projection.
	const int cosine = TableCosine( VecTools::NormalizeAngle( v.Direction() - direction ) );
	return VObj::RoundedQuotient( cosine * TableLength( v ), 1024 );
}

int ProjectionOnDirection( CImagePoint from, CImagePoint to, TDirection direction )
{
	return ProjectionOnDirection( Offset( from, to ), direction );
}

bool IsDirectionInSector( CImagePoint centre, CImagePoint first, CImagePoint test, CImagePoint last )
{
	// Both turns are counted from the first direction in [0, 360), so a sector across 180 degrees
	// works: from 170 to -170, a test at 180 gives 10 <= 20. The ends belong to the sector.
	const TDirection start = TableAngle( centre, first );
	return NormalizeAngle360( TableAngle( centre, test ) - start )
		<= NormalizeAngle360( TableAngle( centre, last ) - start );
}

// ---- Intersections

static constexpr CImageSegment noIntersection = { UNDEFINED_POINT, UNDEFINED_POINT };

// For segments on one line.
static CImageSegment CommonStretch( CImagePoint a, CImagePoint b, CImagePoint c, CImagePoint d )
{
	// On one line, lying within a segment's bounding rectangle means lying on the segment, so no
	// products are needed. A segment wholly inside the other is returned as it is; the later cases
	// are partial overlaps, bounded by one end of each.
	const CImageRect ab = CImageSegment{ a, b }.Rect();
	const CImageRect cd = CImageSegment{ c, d }.Rect();
	const bool isAInside = cd.PtInRect( a );
	const bool isBInside = cd.PtInRect( b );
	const bool isCInside = ab.PtInRect( c );
	const bool isDInside = ab.PtInRect( d );
	if( isAInside && isBInside ) {
		return { a, b };
	}
	if( isCInside && isDInside ) {
		return { c, d };
	}
	if( isCInside && isBInside ) {
		return { c, b };
	}
	if( isAInside && isCInside ) {
		return { a, c };
	}
	if( isAInside && isDInside ) {
		return { a, d };
	}
	if( isBInside && isDInside ) {
		return { b, d };
	}
	// Two stretches of one line that overlap have at least two ends inside, so one end alone would
	// mean that the points are not on one line.
	Verify( !isAInside && !isBInside && !isCInside && !isDInside );
	return noIntersection;
}

// Where the line ab crosses the line cd, to the nearest pixel. They must not be parallel.
static CImagePoint CrossingPoint( CImagePoint a, CImagePoint b, CImagePoint c, CImagePoint d )
{
	// The share way / wholeWay of ab lies before the crossing. For a = (0, 0), b = (10, 0), c =
	// (4, -2), d = (4, 2) it is -16 / -40, so x moves by 160 / 40 = 4. Multiplying both by the
	// sign keeps the divisor positive.
	const int64_t way = SideOfLine( d, c, a );
	const int64_t wholeWay = CrossProduct( d.x - c.x, d.y - c.y, b.x - a.x, b.y - a.y );
	Verify( wholeWay != 0 );
	const int sign = SignOf( wholeWay );
	const auto offset = [=]( int length ) { return VObj::RoundedQuotient( length * way * sign, wholeWay * sign ); };
	return CImagePoint( a.x + offset( b.x - a.x ), a.y + offset( b.y - a.y ) );
}

CImageSegment SegmentsIntersection( CImagePoint a, CImagePoint b, CImagePoint c, CImagePoint d )
{
	const int sideOfC = SignOf( SideOfLine( a, b, c ) );
	const int sideOfD = SignOf( SideOfLine( a, b, d ) );
	// Signs are multiplied, not the products themselves, which could overflow. A zero passes, so
	// touching counts as meeting.
	if( sideOfC * sideOfD > 0 || SignOf( SideOfLine( c, d, a ) ) * SignOf( SideOfLine( c, d, b ) ) > 0 ) {
		return noIntersection;
	}
	if( sideOfC == 0 && sideOfD == 0 ) {
		return CommonStretch( a, b, c, d );
	}
	// Here c and d have different sides of ab, so the lines are not parallel, as CrossingPoint
	// demands.
	const CImagePoint crossing = CrossingPoint( a, b, c, d );
	return { crossing, crossing };
}

CImagePoint SegmentLineIntersection( CImagePoint a, CImagePoint b, CImagePoint c, CImagePoint d )
{
	// Shared ends and ends on the line are returned exactly, without rounding. If ab lies along
	// the line, the answer is a shared end if there is one, otherwise a.
	if( a == c || b == c ) {
		return c;
	}
	if( a == d || b == d ) {
		return d;
	}
	const int sideOfA = SignOf( SideOfLine( c, d, a ) );
	if( sideOfA == 0 ) {
		return a;
	}
	const int sideOfB = SignOf( SideOfLine( c, d, b ) );
	if( sideOfB == 0 ) {
		return b;
	}
	return sideOfA == sideOfB ? UNDEFINED_POINT : CrossingPoint( a, b, c, d );
}

// ---- Distance between segments

int DistanceBetweenSegments( CImagePoint a, CImagePoint b, CImagePoint c, CImagePoint d )
{
	const int sideOfC = SignOf( SideOfLine( a, b, c ) );
	const int sideOfD = SignOf( SideOfLine( a, b, d ) );
	// How d lies to c as seen from ab, and b to a as seen from cd: the same number, turned round.
	const int turn = SignOf( CrossProduct( d.x - c.x, d.y - c.y, b.x - a.x, b.y - a.y ) );
	// Both ends of cd are strictly on one side of ab, so the nearer one decides. For a = (0, 0), b
	// = (10, 0), c = (2, 5), d = (8, 3) the side and the turn are both 1: d is nearer, and the
	// distance is 3. Parallel segments have turn 0 and take c.
	if( sideOfC == sideOfD && sideOfC != 0 ) {
		const bool isDNearer = sideOfC == turn;
		const CImagePoint near = isDNearer ? d : c;
		const CImagePoint far = isDNearer ? c : d;
		// If the nearer end projects outside ab, the closest point of ab is its end on that side,
		// and the distance is measured from there to the whole of cd.
		if( ScalarProduct( a, near, a, b ) < 0 ) {
			return TableDistanceToSegment( a, near, far );
		}
		if( ScalarProduct( b, a, b, near ) < 0 ) {
			return TableDistanceToSegment( b, near, far );
		}
		return abs( SignedDistanceToLine( near, a, b ) );
	}
	const int sideOfA = SignOf( SideOfLine( c, d, a ) );
	const int sideOfB = SignOf( SideOfLine( c, d, b ) );
	// Now cd reaches or crosses the line ab, while ab stays on one side of cd. The end of ab
	// nearer to the line cd is the closest; turn tells which it is.
	if( sideOfA == sideOfB && sideOfA != 0 ) {
		return TableDistanceToSegment( sideOfA == -turn ? b : a, c, d );
	}
	const bool isOneLine = sideOfC == 0 && sideOfD == 0 && sideOfA == 0 && sideOfB == 0;
	return isOneLine ? CollinearSegmentsGap( a, b, c, d ) : 0;
}

int CollinearSegmentsGap( CImagePoint a, CImagePoint b, CImagePoint c, CImagePoint d )
{
	// A single point has no course to order the other segment by.
	if( a == b ) {
		return TableDistanceToSegment( a, c, d );
	}
	// Orders cd along the course of ab, by y when ab is vertical. With a = (0, 0), b = (4, 0), c =
	// (9, 0), d = (7, 0) the first is d, and the gap is 3.
	const bool isOriented = a.x != b.x ? SignOf( d.x - c.x ) == SignOf( b.x - a.x )
		: SignOf( d.y - c.y ) == SignOf( b.y - a.y );
	const CImagePoint first = isOriented ? c : d;
	const CImagePoint last = isOriented ? d : c;
	if( ScalarProduct( b, first, a, b ) >= 0 ) {
		return TableDistance( b, first );
	}
	if( ScalarProduct( last, a, a, b ) >= 0 ) {
		return TableDistance( last, a );
	}
	return 0;
}

// ---- Segments and rectangles

int InterpolateCoordinate( int a0, int b0, int a1, int b1, int a )
{
	Verify( a0 != a1 );
	// The product is made in 64 bits. An a outside the two given coordinates extrapolates.
	return b0 + VObj::RoundedQuotient( static_cast<int64_t>( a - a0 ) * ( b1 - b0 ), a1 - a0 );
}

// Of a segment along an axis: what its two coordinates leave between the two bounds.
static int ClippedLength( int from, int to, int low, int high )
{
	// From 2 to 12 within 0 to 10 leaves 10 - 2 = 8; a stretch outside the bounds would come out
	// negative and becomes 0.
	return std::max( std::min( std::max( from, to ), high ) - std::max( std::min( from, to ), low ), 0 );
}

int SegmentLengthInRect( CImagePoint p, CImagePoint q, CImageRect rect )
{
	// Segments along an axis are taken apart because a stretch on the border counts for them,
	// while the clipping below gives 0 there.
	if( p.x == q.x ) {
		return rect.left <= p.x && p.x <= rect.right ? ClippedLength( p.y, q.y, rect.top, rect.bottom ) : 0;
	}
	if( p.y == q.y ) {
		return rect.top <= p.y && p.y <= rect.bottom ? ClippedLength( p.x, q.x, rect.left, rect.right ) : 0;
	}

	// With p on the left, each bound can cut only one known end. The strict comparisons also
	// guarantee that the coordinates given to InterpolateCoordinate differ.
	if( p.x > q.x ) {
		std::swap( p, q );
	}
	if( p.x < rect.left && rect.left < q.x ) {
		p = CImagePoint( rect.left, InterpolateCoordinate( p.x, p.y, q.x, q.y, rect.left ) );
	}
	if( p.x < rect.right && rect.right < q.x ) {
		q = CImagePoint( rect.right, InterpolateCoordinate( p.x, p.y, q.x, q.y, rect.right ) );
	}
	if( q.x <= rect.left || p.x >= rect.right ) {
		return 0;
	}

	// The same for y, on what the clipping by x has left; the order of the ends may change again.
	if( p.y > q.y ) {
		std::swap( p, q );
	}
	if( p.y < rect.top && rect.top < q.y ) {
		p = CImagePoint( InterpolateCoordinate( p.y, p.x, q.y, q.x, rect.top ), rect.top );
	}
	if( p.y < rect.bottom && rect.bottom < q.y ) {
		q = CImagePoint( InterpolateCoordinate( p.y, p.x, q.y, q.x, rect.bottom ), rect.bottom );
	}
	return q.y <= rect.top || p.y >= rect.bottom ? 0 : TableDistance( p, q );
}

bool SegmentIntersectsRect( CImagePoint p, CImagePoint q, CImageRect rect )
{
	const CImageRect bounds = CImageSegment{ p, q }.Rect();
	// This must come before the corners are looked at: they are compared with the endless line,
	// which may cut the rectangle beyond the segment's ends.
	if( bounds.right < rect.left || bounds.left > rect.right || bounds.bottom < rect.top || bounds.top > rect.bottom ) {
		return false;
	}
	const int sides = SignOf( SideOfLine( p, q, CImagePoint( rect.left, rect.top ) ) )
		+ SignOf( SideOfLine( p, q, CImagePoint( rect.right, rect.top ) ) )
		+ SignOf( SideOfLine( p, q, CImagePoint( rect.left, rect.bottom ) ) )
		+ SignOf( SideOfLine( p, q, CImagePoint( rect.right, rect.bottom ) ) );
	// The sum is 4 or -4 only when all corners are strictly on one side. A line through one corner
	// with the others on one side gives 3 and counts as touching.
	return abs( sides ) != 4;
}
