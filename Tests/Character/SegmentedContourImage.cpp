#include <Character/SegmentedContourImage.h>
#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <VellObjects/Archive.h>
#include <gtest/gtest.h>
#include <algorithm>

namespace {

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
	EXPECT_EQ( image.Segments().size(), 8u );
	EXPECT_EQ( image.Rect(), CImageRect( -120, -120, 120, 120 ) );
	EXPECT_EQ( image.CentreX(), ( 20 - 10 ) * 100 / 22 );
	EXPECT_EQ( image.CentreY(), 40 );
	EXPECT_EQ( image.Aspect(), 22 * 100 / 5 );
	EXPECT_EQ( image.BaseLine(), 80 );

	EXPECT_TRUE( CSegmentedContourImage( CContourImage( ImageFromText( "#" ) ), 0 ).Segments().empty() );
	EXPECT_INTERNAL_ERROR( CSegmentedContourImage( CContourImage( ImageFromText( "..." ) ), 0 ) );
}

TEST( SegmentedContourImage, IsStoredAndLoaded )
{
	CSegmentedContourImage image( CContourImage( ImageFromText( ring ) ), 4 );
	VObj::CMemoryFile file;
	{
		VObj::CArchive archive( file, VObj::CArchive::store );
		image.Serialize( archive );
	}
	const auto load = [&]( CSegmentedContourImage& loaded ) {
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
		file.Seek( damage.place );
		file.Write( &original, 4 );
	}
}

TEST( SegmentedContourImage, ScoresFeaturesByNibbles )
{
	const uint8_t weights[] = { 0x9E, 0x70 };
	const uint16_t features[] = { 0, 1, 2, 3 };
	EXPECT_EQ( ScoreSegmentedContourFeatures( { features, 1 }, weights ), 2 );
	EXPECT_EQ( ScoreSegmentedContourFeatures( features, weights ), 2 + 7 + 0 - 7 );
	EXPECT_EQ( ScoreSegmentedContourFeatures( {}, weights ), 0 );
}

} // namespace
