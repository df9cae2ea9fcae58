// The tables round, so most functions are held against exact geometry within what the tables may err: 5 % of a length
// and two degrees of an angle.
#include <Support/Errors.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <VectorGeometry/SplitRangeEvenly.h>
#include <gtest/gtest.h>
#include <algorithm>
#include <cmath>
#include <random>

namespace {

struct CVector {
	double x, y;

	CVector( double x, double y ) : x( x ), y( y ) {}
	CVector( CImagePoint p ) : x( p.x ), y( p.y ) {}
	friend CVector operator+( CVector a, CVector b ) { return { a.x + b.x, a.y + b.y }; }
	friend CVector operator-( CVector a, CVector b ) { return { a.x - b.x, a.y - b.y }; }
	friend CVector operator*( CVector a, double k ) { return { a.x * k, a.y * k }; }
};

double Cross( CVector a, CVector b ) { return a.x * b.y - a.y * b.x; }
double Dot( CVector a, CVector b ) { return a.x * b.x + a.y * b.y; }
double Length( CVector a ) { return std::hypot( a.x, a.y ); }

double ToSegment( CVector p, CVector a, CVector b )
{
	const double square = Dot( b - a, b - a );
	const double part = square == 0 ? 0 : std::clamp( Dot( p - a, b - a ) / square, 0.0, 1.0 );
	return Length( p - ( a + ( b - a ) * part ) );
}

// The stretch of a segment inside a rectangle, as parts of its way; turned round when there is none.
std::pair<double, double> Clip( CVector p, CVector q, CImageRect rect )
{
	double from = 0;
	double to = 1;
	const auto clip = [&]( double start, double way, double low, double high ) {
		if( way == 0 ) {
			if( start < low || start > high ) {
				to = -1;
			}
			return;
		}
		from = std::max( from, std::min( ( low - start ) / way, ( high - start ) / way ) );
		to = std::min( to, std::max( ( low - start ) / way, ( high - start ) / way ) );
	};
	clip( p.x, q.x - p.x, rect.left, rect.right );
	clip( p.y, q.y - p.y, rect.top, rect.bottom );
	return { from, to };
}

// Random points, near each other and a whole page apart.
class CPoints {
public:
	explicit CPoints( unsigned seed ) : random( seed ) {}

	void ChooseScale() { limit = 1 << std::uniform_int_distribution<int>( 2, 14 )( random ); }
	CImagePoint Next() { return CImagePoint( Coordinate(), Coordinate() ); }
	CImageRect NextRect() { return CImageSegment{ Next(), Next() }.Rect(); }

private:
	std::mt19937 random;
	int limit = 1;

	int Coordinate() { return std::uniform_int_distribution<int>( -limit, limit )( random ); }
};

} // namespace

TEST( SegmentGeometry, PointsAndLines )
{
	EXPECT_EQ( TableDistance( { 0, 0 }, { 100, 3 } ), 100 );
	EXPECT_EQ( SignedDistanceToLine( { 5, 5 }, { 0, 0 }, { 10, 0 } ), 5 );
	EXPECT_EQ( SignedDistanceToLine( { 5, -5 }, { 0, 0 }, { 10, 0 } ), -5 );
	EXPECT_EQ( TableDistanceToSegment( { 50, 30 }, { 0, 0 }, { 100, 0 } ), 30 );
	EXPECT_EQ( TableDistanceToSegment( { 130, 40 }, { 0, 0 }, { 100, 0 } ), 50 );
	EXPECT_EQ( ProjectionOnDirection( { 0, 0 }, { -30, 40 }, 0 ), -30 );
	// Half a pixel on the left of a segment counts as none, on the right as one: 1 * sin 30 = 512/1024.
	EXPECT_EQ( TableDistanceToSegment( { 1, 0 }, { 0, 0 }, { 26, 15 } ), 0 );
	EXPECT_EQ( TableDistanceToSegment( { 1, 0 }, { 0, 0 }, { 26, -15 } ), 1 );
	EXPECT_INTERNAL_ERROR( SignedDistanceToLine( CImagePoint( 1, 1 ), CImagePoint( 5, 5 ), CImagePoint( 5, 5 ) ) );

	CPoints points( 4 );
	for( int i = 0; i < 50000; i++ ) {
		points.ChooseScale();
		const CImagePoint p = points.Next();
		const CImagePoint a = points.Next();
		const CImagePoint b = points.Next();
		const double reach = Length( CVector( p ) - a );
		const double tolerance = 1 + 0.09 * std::max( reach, Length( CVector( p ) - b ) );
		EXPECT_NEAR( TableDistanceToSegment( p, a, b ), ToSegment( p, a, b ), tolerance );
		if( a == b ) {
			continue;
		}
		const double distance = Cross( CVector( b ) - a, CVector( p ) - a ) / Length( CVector( b ) - a );
		EXPECT_NEAR( SignedDistanceToLine( p, a, b ), distance, 0.51 + 0.05 * std::abs( distance ) );
		EXPECT_NEAR( TableDistanceToLine( p, a, TableAngle( a, b ) ), distance, 1 + 0.09 * reach );
		const double projection = Dot( CVector( b ) - a, CVector( p ) - a ) / Length( CVector( b ) - a );
		EXPECT_NEAR( ProjectionOnDirection( a, p, TableAngle( a, b ) ), projection, 1 + 0.09 * reach );
	}
}

TEST( SegmentGeometry, Sectors )
{
	const CImagePoint centre( 10, 10 );
	const CImagePoint right( 20, 10 );
	const CImagePoint down( 10, 20 );
	EXPECT_TRUE( IsDirectionInSector( centre, right, { 20, 20 }, down ) );
	EXPECT_FALSE( IsDirectionInSector( centre, right, { 0, 10 }, down ) );
	EXPECT_TRUE( IsDirectionInSector( centre, down, { 0, 10 }, right ) );
	EXPECT_TRUE( IsDirectionInSector( centre, right, right, right ) );
	EXPECT_FALSE( IsDirectionInSector( centre, right, down, right ) );
}

// All segments between the points of a small grid, single points too.
TEST( SegmentGeometry, IntersectionsAreComplete )
{
	constexpr int side = 4;
	const auto gridPoint = []( int i ) { return CImagePoint( i % side, i / side ); };
	const auto isOn = []( CImagePoint p, CImagePoint a, CImagePoint b ) { return ToSegment( p, a, b ) < 1e-9; };
	constexpr int count = side * side;
	for( int i = 0; i < count * count * count * count; i++ ) {
		const CImagePoint a = gridPoint( i % count );
		const CImagePoint b = gridPoint( i / count % count );
		const CImagePoint c = gridPoint( i / count / count % count );
		const CImagePoint d = gridPoint( i / count / count / count );
		const CImageSegment common = SegmentsIntersection( a, b, c, d );
		const double turn = Cross( CVector( b ) - a, CVector( d ) - c );
		if( turn != 0 ) {
			const double part = Cross( CVector( c ) - a, CVector( d ) - c ) / turn;
			const double otherPart = Cross( CVector( c ) - a, CVector( b ) - a ) / turn;
			const bool meet = part >= 0 && part <= 1 && otherPart >= 0 && otherPart <= 1;
			ASSERT_EQ( common.IsDefined(), meet ) << i;
			if( meet ) {
				EXPECT_EQ( DistanceBetweenSegments( a, b, c, d ), 0 ) << i;
				const CVector crossing = CVector( a ) + ( CVector( b ) - a ) * part;
				EXPECT_EQ( common.source, common.dest );
				EXPECT_NEAR( common.source.x, crossing.x, 0.5 + 1e-9 ) << i;
				EXPECT_NEAR( common.source.y, crossing.y, 0.5 + 1e-9 ) << i;
			}
			continue;
		}
		for( int k = 0; k < count; k++ ) {
			const CImagePoint p = gridPoint( k );
			const bool isCommon = isOn( p, a, b ) && isOn( p, c, d );
			EXPECT_EQ( common.IsDefined() && isOn( p, common.source, common.dest ), isCommon ) << i << ' ' << k;
			if( isCommon ) {
				EXPECT_EQ( DistanceBetweenSegments( a, b, c, d ), 0 ) << i;
			}
		}
	}
	constexpr int far = 30000;
	const CImageSegment crossing = SegmentsIntersection( { -far, -far }, { far, far }, { -far, far }, { far, -far } );
	EXPECT_EQ( crossing.source, CImagePoint( 0, 0 ) );
}

TEST( SegmentGeometry, SegmentsAndLines )
{
	EXPECT_EQ( SegmentLineIntersection( { 0, 0 }, { 2, 0 }, { 5, -1 }, { 5, 1 } ), UNDEFINED_POINT );
	EXPECT_EQ( SegmentLineIntersection( { 0, 0 }, { 9, 0 }, { 5, 7 }, { 5, 8 } ), CImagePoint( 5, 0 ) );
	EXPECT_EQ( SegmentLineIntersection( { 0, 0 }, { 9, 0 }, { 9, 7 }, { 9, 8 } ), CImagePoint( 9, 0 ) );
	EXPECT_EQ( SegmentLineIntersection( { 0, 0 }, { 9, 0 }, { 3, 3 }, { 9, 0 } ), CImagePoint( 9, 0 ) );
	// Halves are taken away from the segment's start.
	EXPECT_EQ( SegmentLineIntersection( { 0, 0 }, { 3, 0 }, { 1, -1 }, { 2, 1 } ), CImagePoint( 2, 0 ) );
	EXPECT_EQ( SegmentLineIntersection( { 3, 0 }, { 0, 0 }, { 1, -1 }, { 2, 1 } ), CImagePoint( 1, 0 ) );
}

TEST( SegmentGeometry, DistancesBetweenSegments )
{
	EXPECT_EQ( DistanceBetweenSegments( { 0, 0 }, { 10, 0 }, { 3, 4 }, { 7, 5 } ), 4 );
	EXPECT_EQ( DistanceBetweenSegments( { 0, 0 }, { 10, 0 }, { 13, 4 }, { 20, 4 } ), 5 );
	EXPECT_EQ( DistanceBetweenSegments( { 0, 0 }, { 10, 0 }, { 25, 0 }, { 13, 0 } ), 3 );
	EXPECT_EQ( DistanceBetweenSegments( { 0, 0 }, { 10, 0 }, { -2, 0 }, { -9, 0 } ), 2 );
	// A single point on the other segment.
	EXPECT_EQ( DistanceBetweenSegments( { 0, 0 }, { 10, 0 }, { 5, 0 }, { 5, 0 } ), 0 );
	EXPECT_EQ( DistanceBetweenSegments( { 5, 0 }, { 5, 0 }, { 0, 0 }, { 10, 0 } ), 0 );

	CPoints points( 5 );
	for( int i = 0; i < 50000; i++ ) {
		points.ChooseScale();
		const CImagePoint a = points.Next();
		const CImagePoint b = points.Next();
		const CImagePoint c = points.Next();
		const CImagePoint d = points.Next();
		const double expected = SegmentsIntersection( a, b, c, d ).IsDefined() ? 0
			: std::min( { ToSegment( a, c, d ), ToSegment( b, c, d ), ToSegment( c, a, b ), ToSegment( d, a, b ) } );
		const double reach = std::max( { Length( CVector( a ) - c ), Length( CVector( a ) - d ),
			Length( CVector( b ) - c ), Length( CVector( b ) - d ) } );
		EXPECT_NEAR( DistanceBetweenSegments( a, b, c, d ), expected, 1 + 0.09 * reach )
			<< a.x << ',' << a.y << ' ' << b.x << ',' << b.y << ' ' << c.x << ',' << c.y << ' ' << d.x << ',' << d.y;
	}
}

TEST( SegmentGeometry, SegmentsInRectangles )
{
	const CImageRect rect( 0, 0, 10, 10 );
	EXPECT_EQ( SegmentLengthInRect( { -5, 0 }, { 20, 0 }, rect ), 10 );
	EXPECT_EQ( SegmentLengthInRect( { 4, 3 }, { 4, 7 }, rect ), 4 );
	EXPECT_EQ( SegmentLengthInRect( { 11, 3 }, { 11, 7 }, rect ), 0 );
	EXPECT_EQ( SegmentLengthInRect( { -5, 5 }, { 5, -5 }, rect ), 0 );
	EXPECT_TRUE( SegmentIntersectsRect( { -5, 5 }, { 5, -5 }, rect ) );
	EXPECT_FALSE( SegmentIntersectsRect( { -6, 5 }, { 5, -6 }, rect ) );
	EXPECT_EQ( InterpolateCoordinate( 0, 0, 2, -1, 1 ), -1 );
	EXPECT_INTERNAL_ERROR( InterpolateCoordinate( 3, 0, 3, 5, 3 ) );

	CPoints points( 6 );
	for( int i = 0; i < 50000; i++ ) {
		points.ChooseScale();
		const CImagePoint p = points.Next();
		const CImagePoint q = points.Next();
		const CImageRect frame = points.NextRect();
		const auto [from, to] = Clip( p, q, frame );
		if( std::abs( to - from ) > 1e-9 ) {
			EXPECT_EQ( SegmentIntersectsRect( p, q, frame ), to > from ) << i;
		}
		// Ends are cut to whole pixels, so a flat segment along a border may count as inside or not.
		const auto lengthIn = [&]( const CImageRect& r ) {
			const auto [start, end] = Clip( p, q, r );
			return r.IsEmpty() ? 0.0 : std::max( 0.0, end - start ) * Length( CVector( q ) - p );
		};
		const CImageRect inner( frame.left + 1, frame.top + 1, frame.right - 1, frame.bottom - 1 );
		const CImageRect outer( frame.left - 1, frame.top - 1, frame.right + 1, frame.bottom + 1 );
		const int length = SegmentLengthInRect( p, q, frame );
		EXPECT_GE( length, 0.95 * lengthIn( inner ) - 1 ) << i;
		EXPECT_LE( length, 1.05 * lengthIn( outer ) + 1 ) << i;
	}
}

TEST( SplitRangeEvenly, PartsDifferByOneAtMost )
{
	const auto split = []( int total, int count ) {
		std::vector<int> bounds( count + 1, -1 );
		SplitRangeEvenly( total, count, bounds.data() );
		return bounds;
	};
	EXPECT_EQ( split( 10, 4 ), ( std::vector{ 0, 3, 5, 8, 10 } ) );
	EXPECT_EQ( split( 3, 4 ), ( std::vector{ 0, 1, 2, 2, 3 } ) );
	EXPECT_EQ( split( 7, 3 ), ( std::vector{ 0, 2, 5, 7 } ) );
	for( int total = 0; total < 60; total++ ) {
		for( int count = 1; count < 60; count++ ) {
			const std::vector<int> bounds = split( total, count );
			EXPECT_EQ( bounds.back(), total );
			for( int i = 0; i < count; i++ ) {
				EXPECT_LE( std::abs( ( bounds[i + 1] - bounds[i] ) * count - total ), count ) << total << ' ' << count;
			}
		}
	}
}
