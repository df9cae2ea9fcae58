/*
 * Checks the polygons of contours and the object that gathers them for a whole picture.
 * CSegmentedContourImage keeps the segments of the contours in one list, with bounds that tell
 * where each contour's part begins and ends, stretched to a common rectangle, together with the
 * centre, aspect and base line. The tests go from building through storing and loading to the
 * refusal of damaged archives. The last one checks how features are scored with weights of four
 * bits.
 */
#include <Images/SegmentedContourImage.h>
#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <VellObjects/Archive.h>
#include <gtest/gtest.h>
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
	// The temporary image lives until the return statement is done, so the contour it lends is
	// valid while PolygonOf copies the segments out.
	const auto polygonAt = []( int x ) {
		return PolygonOf( *CContourImage( ImageFromRows( { "####", ".###", "...#" } ), true, x, 5 ).FirstContour() );
	};
	EXPECT_EQ( polygonAt( 5 ), ( CPolygonSegments{
		{ { 8, 7 }, { 6, 6 } }, { { 6, 6 }, { 5, 5 } }, { { 5, 5 }, { 8, 5 } }, { { 8, 5 }, { 8, 7 } } } ) );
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
	// With y growing downwards, the outer polygon runs left along its bottom and then up, while
	// the hole runs right along its bottom and then up: the two go round in opposite directions.
	const CPolygonSegments hole{ { { 7, 8 }, { 8, 8 } }, { { 8, 8 }, { 8, 7 } }, { { 8, 7 }, { 7, 7 } }, { { 7, 7 }, { 7, 8 } } };
	EXPECT_EQ( PolygonOf( *image.FirstContour()->FirstChild() ), hole );

	// A single pixel gives no segments at all, so callers must expect an empty polygon.
	EXPECT_TRUE( PolygonOf( *CContourImage( ImageFromText( "#" ), true, 5, 5 ).FirstContour() ).empty() );
	CPolygonSegments chain{ { { 0, 0 }, { 9, 0 } }, { { 9, 0 }, { 9, 0 } }, { { 9, 0 }, { 12, 0 } }, { { 12, 0 }, { 12, 5 } } };
	MergeEqualDirectionSegments( chain );
	EXPECT_EQ( chain, ( CPolygonSegments{ { { 0, 0 }, { 12, 0 } }, { { 12, 0 }, { 12, 5 } } } ) );
}

double DistanceToSegment( CImagePoint p, const CImageSegment& s )
{
	const double dx = s.dest.x - s.source.x;
	const double dy = s.dest.y - s.source.y;
	// The share of the way from source to dest, held between 0 and 1, so that a point beyond an
	// end is measured to that end and not to the endless line.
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
				// The remainder brings the last segment back to the first, so closedness is
				// checked too and not just the chain.
				EXPECT_EQ( polygon[i].dest, polygon[( i + 1 ) % polygon.Size()].source );
			}
			for( const CImagePoint p : contour.Points() ) {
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
	// The sum over all the pictures counts here; a single small contour may well have more
	// segments than half its points.
	EXPECT_LT( segmentCount * 2, pointCount );
}

const char* const ring = R"(
	####################..
	#..................#..
	#..................#..
	#..................#.#
	####################..
)";

TEST( SegmentedContourImage, StretchesEachSideOfTheCentre )
{
	const CContourImage contours( ImageFromText( ring ), true, 10, 20 );
	const CSegmentedContourImage image( contours, 4 );
	// The dot at the right is gone, though it counts for the width.
	EXPECT_EQ( image.Bounds().size(), 3u );
	// Four segments for the outside of the ring and four for its hole. Two contours need three
	// bounds, as the end of one is the start of the next.
	EXPECT_EQ( image.Segments().size(), 8u );
	// The sides left, right, above and below the centre are each stretched to 120, wherever the
	// centre lies between them.
	EXPECT_EQ( image.Rect(), CImageRect( -120, -120, 120, 120 ) );
	// Places are in hundredths of the picture's size, 22 by 5 with the dot, rounded down: 1000 /
	// 22 gives 45. Row 2 of 5 gives the 40 and the last row, 4, the 80 of the base line.
	EXPECT_EQ( image.CentreX(), ( 20 - 10 ) * 100 / 22 );
	EXPECT_EQ( image.CentreY(), 40 );
	EXPECT_EQ( image.Aspect(), 22 * 100 / 5 );
	EXPECT_EQ( image.BaseLine(), 80 );

	// A picture whose contours have no segments is allowed, but one without any contour is an
	// error of the caller.
	EXPECT_TRUE( CSegmentedContourImage( CContourImage( ImageFromText( "#" ) ), 0 ).Segments().empty() );
	EXPECT_INTERNAL_ERROR( CSegmentedContourImage( CContourImage( ImageFromText( "..." ) ), 0 ) );
}

TEST( SegmentedContourImage, IsStoredAndLoaded )
{
	CSegmentedContourImage image( CContourImage( ImageFromText( ring ) ), 4 );
	// The inner block ends the life of the storing archive before the file is read back.
	VObj::CMemoryFile file;
	{
		VObj::CArchive archive( file, VObj::CArchive::store );
		image.Serialize( archive );
	}
	const auto load = [&]( CSegmentedContourImage& loaded ) {
		// Going back to the start lets the same file be loaded again after each damage below.
		file.Seek( 0 );
		VObj::CArchive archive( file, VObj::CArchive::load );
		loaded.Serialize( archive );
	};
	CSegmentedContourImage loaded;
	load( loaded );
	EXPECT_TRUE( std::ranges::equal( loaded.Segments(), image.Segments() ) );
	EXPECT_TRUE( std::ranges::equal( loaded.Bounds(), image.Bounds() ) );
	EXPECT_EQ( loaded.Rect(), image.Rect() );
	EXPECT_EQ( loaded.CentreX(), image.CentreX() );
	EXPECT_EQ( loaded.BaseLine(), image.BaseLine() );

	// A count that can't be, and bounds that lead out of the segments.
	const int boundsPlace = 4 + 8 * static_cast<int>( image.Segments().size() ) + 4;
	const struct {
		int place;
		int value;
	} damages[] = { { 0, -1 }, { 0, 1000000 }, { boundsPlace, 1 }, { boundsPlace + 4, 9 }, { boundsPlace + 8, 7 } };
	for( const auto& damage : damages ) {
		int32_t original;
		file.Seek( damage.place );
		file.Read( &original, 4 );
		file.Seek( damage.place );
		file.Write( &damage.value, 4 );
		EXPECT_EQ( ErrorOf( [&] { CSegmentedContourImage damaged; load( damaged ); } ), VObj::ERR_BAD_ARCHIVE.Id() ) << damage.place;
		// Puts the old word back, so that each damage is tried alone.
		file.Seek( damage.place );
		file.Write( &original, 4 );
	}
}

TEST( SegmentedContourImage, ScoresFeaturesByNibbles )
{
	// Feature n takes byte n / 2, the low half if n is even and the high half if odd. The half is
	// a signed number and is subtracted: E is -2 and adds 2, 9 is -7 and adds 7, 0 adds nothing,
	// and 7 takes 7 away.
	const uint8_t weights[] = { 0x9E, 0x70 };
	const uint16_t features[] = { 0, 1, 2, 3 };
	EXPECT_EQ( ScoreSegmentedContourFeatures( { features, 1 }, weights ), 2 );
	EXPECT_EQ( ScoreSegmentedContourFeatures( features, weights ), 2 + 7 + 0 - 7 );
	EXPECT_EQ( ScoreSegmentedContourFeatures( {}, weights ), 0 );
}

} // namespace
