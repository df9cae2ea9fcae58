#include <VectorGeometry/SegmentGeometry.h>
#include <algorithm>
#include <utility>

using VObj::Verify;

// Products of coordinates need more than 32 bits on a large page.

static int signOf( int64_t v )
{
	return ( v > 0 ) - ( v < 0 );
}

static int64_t crossProduct( int64_t ax, int64_t ay, int64_t bx, int64_t by )
{
	return ax * by - ay * bx;
}

static int64_t scalarProduct( CImagePoint from, CImagePoint to, CImagePoint otherFrom, CImagePoint otherTo )
{
	return static_cast<int64_t>( to.x - from.x ) * ( otherTo.x - otherFrom.x )
		+ static_cast<int64_t>( to.y - from.y ) * ( otherTo.y - otherFrom.y );
}

// Positive when the point lies to the right of the way from a to b, 0 on the line.
static int64_t sideOfLine( CImagePoint a, CImagePoint b, CImagePoint p )
{
	return crossProduct( b.x - a.x, b.y - a.y, p.x - a.x, p.y - a.y );
}

// Halves away from zero.
static int roundedQuotient( int64_t dividend, int64_t divisor )
{
	const int64_t half = divisor / 2;
	return static_cast<int>( ( dividend > 0 ? dividend + half : dividend - half ) / divisor );
}

static CImageVector offset( CImagePoint from, CImagePoint to )
{
	return CImageVector( to.x - from.x, to.y - from.y );
}

static int tableLength( CImageVector v )
{
	return TableVectorLength( v.GetX(), v.GetY() );
}

int TableDistanceToLine( CImageVector point, TDirection direction )
{
	return roundedQuotient( TableSine( VecTools::NormalizeAngle( point.Direction() - direction ) ) * tableLength( point ), 1024 );
}

int TableDistanceToLine( CImagePoint p, CImagePoint linePoint, TDirection direction )
{
	return TableDistanceToLine( offset( linePoint, p ), direction );
}

int SignedDistanceToLine( CImagePoint p, CImagePoint a, CImagePoint b )
{
	Verify( a != b );
	const int length = TableVectorLength( 32 * ( b.x - a.x ), 32 * ( b.y - a.y ) );
	return roundedQuotient( 32 * sideOfLine( a, b, p ), length );
}

int TableDistanceToSegment( CImageVector point, CImageVector segment )
{
	const CImageVector fromEnd = point - segment;
	if( point == CImageVector() || fromEnd == CImageVector() ) {
		return 0;
	}
	if( segment == CImageVector() ) {
		return tableLength( point );
	}
	const TDirection course = segment.Direction();
	const TAngle angle = VecTools::NormalizeAngle( point.Direction() - course );
	if( abs( angle ) >= 90 ) {
		return tableLength( point );
	}
	if( abs( VecTools::NormalizeAngle( fromEnd.Direction() - course - 180 ) ) >= 90 ) {
		return tableLength( fromEnd );
	}
	// On the left, exact halves are rounded toward the segment.
	const int height = TableSine( angle ) * tableLength( point );
	return height > 0 ? ( height + 512 ) / 1024 : ( 511 - height ) / 1024;
}

int TableDistanceToSegment( CImagePoint p, CImagePoint a, CImagePoint b )
{
	return TableDistanceToSegment( offset( a, p ), offset( a, b ) );
}

int ProjectionOnDirection( CImageVector v, TDirection direction )
{
	return roundedQuotient( TableCosine( VecTools::NormalizeAngle( v.Direction() - direction ) ) * tableLength( v ), 1024 );
}

int ProjectionOnDirection( CImagePoint from, CImagePoint to, TDirection direction )
{
	return ProjectionOnDirection( offset( from, to ), direction );
}

bool IsDirectionInSector( CImagePoint centre, CImagePoint first, CImagePoint test, CImagePoint last )
{
	const TDirection start = TableAngle( centre, first );
	return NormalizeAngle360( TableAngle( centre, test ) - start )
		<= NormalizeAngle360( TableAngle( centre, last ) - start );
}

// ---- Intersections

static constexpr CImageSegment noIntersection = { UNDEFINED_POINT, UNDEFINED_POINT };

// For segments on one line.
static CImageSegment commonStretch( CImagePoint a, CImagePoint b, CImagePoint c, CImagePoint d )
{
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
	Verify( !isAInside && !isBInside && !isCInside && !isDInside );
	return noIntersection;
}

// Where the line ab crosses the line cd, to the nearest pixel. They must not be parallel.
static CImagePoint crossingPoint( CImagePoint a, CImagePoint b, CImagePoint c, CImagePoint d )
{
	const int64_t way = sideOfLine( d, c, a );
	const int64_t wholeWay = crossProduct( d.x - c.x, d.y - c.y, b.x - a.x, b.y - a.y );
	Verify( wholeWay != 0 );
	const int sign = signOf( wholeWay );
	const auto offset = [=]( int length ) { return roundedQuotient( length * way * sign, wholeWay * sign ); };
	return CImagePoint( a.x + offset( b.x - a.x ), a.y + offset( b.y - a.y ) );
}

CImageSegment SegmentsIntersection( CImagePoint a, CImagePoint b, CImagePoint c, CImagePoint d )
{
	const int sideOfC = signOf( sideOfLine( a, b, c ) );
	const int sideOfD = signOf( sideOfLine( a, b, d ) );
	if( sideOfC * sideOfD > 0 || signOf( sideOfLine( c, d, a ) ) * signOf( sideOfLine( c, d, b ) ) > 0 ) {
		return noIntersection;
	}
	if( sideOfC == 0 && sideOfD == 0 ) {
		return commonStretch( a, b, c, d );
	}
	const CImagePoint crossing = crossingPoint( a, b, c, d );
	return { crossing, crossing };
}

CImagePoint SegmentLineIntersection( CImagePoint a, CImagePoint b, CImagePoint c, CImagePoint d )
{
	if( a == c || b == c ) {
		return c;
	}
	if( a == d || b == d ) {
		return d;
	}
	const int sideOfA = signOf( sideOfLine( c, d, a ) );
	if( sideOfA == 0 ) {
		return a;
	}
	const int sideOfB = signOf( sideOfLine( c, d, b ) );
	if( sideOfB == 0 ) {
		return b;
	}
	return sideOfA == sideOfB ? UNDEFINED_POINT : crossingPoint( a, b, c, d );
}

// ---- Distance between segments

int DistanceBetweenSegments( CImagePoint a, CImagePoint b, CImagePoint c, CImagePoint d )
{
	const int sideOfC = signOf( sideOfLine( a, b, c ) );
	const int sideOfD = signOf( sideOfLine( a, b, d ) );
	// How d lies to c as seen from ab, and b to a as seen from cd: the same number, turned round.
	const int turn = signOf( crossProduct( d.x - c.x, d.y - c.y, b.x - a.x, b.y - a.y ) );
	if( sideOfC == sideOfD && sideOfC != 0 ) {
		const bool isDNearer = sideOfC == turn;
		const CImagePoint near = isDNearer ? d : c;
		const CImagePoint far = isDNearer ? c : d;
		if( scalarProduct( a, near, a, b ) < 0 ) {
			return TableDistanceToSegment( a, near, far );
		}
		if( scalarProduct( b, a, b, near ) < 0 ) {
			return TableDistanceToSegment( b, near, far );
		}
		return abs( SignedDistanceToLine( near, a, b ) );
	}
	const int sideOfA = signOf( sideOfLine( c, d, a ) );
	const int sideOfB = signOf( sideOfLine( c, d, b ) );
	if( sideOfA == sideOfB && sideOfA != 0 ) {
		return TableDistanceToSegment( sideOfA == -turn ? b : a, c, d );
	}
	const bool isOneLine = sideOfC == 0 && sideOfD == 0 && sideOfA == 0 && sideOfB == 0;
	return isOneLine ? CollinearSegmentsGap( a, b, c, d ) : 0;
}

int CollinearSegmentsGap( CImagePoint a, CImagePoint b, CImagePoint c, CImagePoint d )
{
	if( a == b ) {
		return TableDistanceToSegment( a, c, d );
	}
	const bool isOriented = a.x != b.x ? signOf( d.x - c.x ) == signOf( b.x - a.x )
		: signOf( d.y - c.y ) == signOf( b.y - a.y );
	const CImagePoint first = isOriented ? c : d;
	const CImagePoint last = isOriented ? d : c;
	if( scalarProduct( b, first, a, b ) >= 0 ) {
		return TableDistance( b, first );
	}
	if( scalarProduct( last, a, a, b ) >= 0 ) {
		return TableDistance( last, a );
	}
	return 0;
}

// ---- Segments and rectangles

int InterpolateCoordinate( int a0, int b0, int a1, int b1, int a )
{
	Verify( a0 != a1 );
	return b0 + roundedQuotient( static_cast<int64_t>( a - a0 ) * ( b1 - b0 ), a1 - a0 );
}

// Of a segment along an axis: what its two coordinates leave between the two bounds.
static int clippedLength( int from, int to, int low, int high )
{
	return std::max( std::min( std::max( from, to ), high ) - std::max( std::min( from, to ), low ), 0 );
}

int SegmentLengthInRect( CImagePoint p, CImagePoint q, CImageRect rect )
{
	if( p.x == q.x ) {
		return rect.left <= p.x && p.x <= rect.right ? clippedLength( p.y, q.y, rect.top, rect.bottom ) : 0;
	}
	if( p.y == q.y ) {
		return rect.top <= p.y && p.y <= rect.bottom ? clippedLength( p.x, q.x, rect.left, rect.right ) : 0;
	}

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
	if( bounds.right < rect.left || bounds.left > rect.right || bounds.bottom < rect.top || bounds.top > rect.bottom ) {
		return false;
	}
	const int sides = signOf( sideOfLine( p, q, CImagePoint( rect.left, rect.top ) ) )
		+ signOf( sideOfLine( p, q, CImagePoint( rect.right, rect.top ) ) )
		+ signOf( sideOfLine( p, q, CImagePoint( rect.left, rect.bottom ) ) )
		+ signOf( sideOfLine( p, q, CImagePoint( rect.right, rect.bottom ) ) );
	return abs( sides ) != 4;
}
