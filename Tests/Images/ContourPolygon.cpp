/*
 * Builds polygons from the contours of small drawn pictures and compares them with what is
 * expected. PolygonOf runs the two steps in their order, building the segments and then merging
 * neighbours of equal direction, so the tests see the merged form. Two tests compare exact segment
 * lists; the last one takes random pictures and checks that each polygon is closed and near its
 * contour, and that the segments are few in total.
 */
#include <Images/ContourPolygon.h>
#include <Support/DrawnImages.h>
#include <gtest/gtest.h>
#include <algorithm>
#include <cmath>

namespace {

CPolygonSegments PolygonOf( const CContour& contour )
{
	CPolygonSegments result;
	BuildContourPolygon( contour, result );
	MergeEqualDirectionSegments( result );
	return result;
}

// The trained patterns know it so: a corner in column -1 lies one row too high, which may change the polygon.
TEST( ContourPolygon, BorrowsARowAtColumnZero )
{
	const auto polygonAt = []( int x ) {
		return PolygonOf( *CContourImage( ImageFromRows( { "####", ".###", "...#" } ), true, x, 5 ).FirstContour() );
	};
	EXPECT_EQ( polygonAt( 5 ), ( CPolygonSegments{
		{ { 8, 7 }, { 6, 6 } }, { { 6, 6 }, { 5, 5 } }, { { 5, 5 }, { 8, 5 } }, { { 8, 5 }, { 8, 7 } } } ) );
	// Moved left by 5, the polygon above would have a corner at (0, 5). Here it stands at (-1, 4),
	// and the other three corners are just moved.
	EXPECT_EQ( polygonAt( 0 ), ( CPolygonSegments{
		{ { 3, 7 }, { 1, 6 } }, { { 1, 6 }, { -1, 4 } }, { { -1, 4 }, { 3, 5 } }, { { 3, 5 }, { 3, 7 } } } ) );
}

TEST( ContourPolygon, PassesThroughCorners )
{
	const CContourImage image( ImageFromText( R"(
		......
		######
		##..##
		##..##
		######
	)" ), true, 5, 5 );
	// Around the black it goes through black pixels, in a hole through white ones.
	const CPolygonSegments outer{ { { 10, 9 }, { 5, 9 } }, { { 5, 9 }, { 5, 6 } }, { { 5, 6 }, { 10, 6 } }, { { 10, 6 }, { 10, 9 } } };
	EXPECT_EQ( PolygonOf( *image.FirstContour() ), outer );
	const CPolygonSegments hole{ { { 7, 8 }, { 8, 8 } }, { { 8, 8 }, { 8, 7 } }, { { 8, 7 }, { 7, 7 } }, { { 7, 7 }, { 7, 8 } } };
	EXPECT_EQ( PolygonOf( *image.FirstContour()->FirstChild() ), hole );

	EXPECT_TRUE( PolygonOf( *CContourImage( ImageFromText( "#" ), true, 5, 5 ).FirstContour() ).empty() );
	// The segment from (9, 0) to itself has no direction; it must vanish without parting its
	// neighbours, which join to one from 0 to 12.
	CPolygonSegments chain{ { { 0, 0 }, { 9, 0 } }, { { 9, 0 }, { 9, 0 } }, { { 9, 0 }, { 12, 0 } }, { { 12, 0 }, { 12, 5 } } };
	MergeEqualDirectionSegments( chain );
	EXPECT_EQ( chain, ( CPolygonSegments{ { { 0, 0 }, { 12, 0 } }, { { 12, 0 }, { 12, 5 } } } ) );
}

double DistanceToSegment( CImagePoint p, const CImageSegment& s )
{
	const double dx = s.dest.x - s.source.x;
	const double dy = s.dest.y - s.source.y;
	// The clamp keeps the nearest point on the segment: for p (5, 4) and (0, 0)-(2, 0), 10 / 4
	// becomes 1 and the distance is hypot(3, 4) = 5. The segment needs a length, as its square is
	// the divisor.
	const double along = std::clamp( ( ( p.x - s.source.x ) * dx + ( p.y - s.source.y ) * dy ) / ( dx * dx + dy * dy ), 0.0, 1.0 );
	return std::hypot( p.x - s.source.x - along * dx, p.y - s.source.y - along * dy );
}

TEST( ContourPolygon, IsClosedAndStaysAtTheContour )
{
	int pointCount = 0;
	int segmentCount = 0;
	for( unsigned seed = 0; seed < 200; seed++ ) {
		const CRLEImage drawing = RandomImage( seed, 40, 30, 45, 97 );
		SCOPED_TRACE( TextFromImage( drawing ) );
		const CContourImage image( drawing, true, 1, 1 );
		for( const CContour& contour : CAllContours( image ) ) {
			const CPolygonSegments polygon = PolygonOf( contour );
			for( int i = 0; i < polygon.Size(); i++ ) {
				EXPECT_EQ( polygon[i].dest, polygon[( i + 1 ) % polygon.Size()].source );
			}
			for( const CImagePoint p : contour.Points() ) {
				// A contour without segments passes; otherwise 100 is above the limit, so some
				// segment must come near the point.
				double least = polygon.empty() ? 0 : 100;
				for( const CImageSegment& s : polygon ) {
					least = std::min( least, DistanceToSegment( p, s ) );
				}
				EXPECT_LE( least, 2.0 );
			}
			pointCount += contour.PointCount();
			segmentCount += polygon.Size();
		}
	}
	EXPECT_LT( segmentCount * 2, pointCount );
}

} // namespace
