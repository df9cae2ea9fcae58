#include <Character/ContourFeatures.h>
#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>
#include <algorithm>

namespace {

CImageWithMetrics Placed( const CRLEImage& image, int left, int top, int letterHeight = 20 )
{
	return CImageWithMetrics( image, 0, letterHeight, { left, top, left + image->Width(), top + image->Height() } );
}

CContourFeatures FeaturesOf( const CImageWithMetrics& image )
{
	return ComputeContourFeatures( image, CContourImage( image.Image(), true, image.Rect().left, image.Rect().top ) );
}

std::vector<int> Slice( const CContourFeatures& features, int from, int count )
{
	return std::vector<int>( features.begin() + from, features.begin() + from + count );
}

TEST( ContourFeatures, OfASquare )
{
	const CRLEImage square = ImageFromRows( std::vector<std::string>( 12, std::string( 12, '#' ) ) );
	const CContourFeatures features = FeaturesOf( Placed( square, 3, 7 ) );
	EXPECT_EQ( features, FeaturesOf( Placed( square, 0, 0 ) ) );
	// No margins, one run; then black all over, with columns counted from the zone's first one.
	const std::vector<int> band{ 0, 0, 5 };
	const int centreOfSixColumns = 5 * 15 / 6;
	for( int i = 0; i < 6; i++ ) {
		EXPECT_EQ( Slice( features, 3 * i, 3 ), band );
	}
	for( int i = 0; i < 4; i++ ) {
		EXPECT_EQ( features[18 + 14 * i], 30 );
		EXPECT_EQ( features[22 + 14 * i], 15 );
		EXPECT_EQ( features[23 + 14 * i], centreOfSixColumns );
	}
	// Clockwise around the square: in the upper left zone up and to the right, in the lower right one down and to the
	// left.
	const std::vector<int> upperLeft = Slice( features, 24, 8 );
	const std::vector<int> lowerRight = Slice( features, 24 + 3 * 14, 8 );
	EXPECT_TRUE( upperLeft[6] > 0 && upperLeft[0] > 0 && upperLeft[2] == 0 && upperLeft[4] == 0 );
	EXPECT_TRUE( lowerRight[2] > 0 && lowerRight[4] > 0 && lowerRight[6] == 0 && lowerRight[0] == 0 );
}

// The same by pixels, for what depends on pixels only.
TEST( ContourFeatures, AgreeWithPixels )
{
	for( unsigned seed = 0; seed < 300; seed++ ) {
		const int width = 1 + seed % 30;
		const int height = 1 + seed % 23;
		const CRLEImage drawing = RandomImage( seed, width, height, 50, seed % 95 );
		SCOPED_TRACE( TextFromImage( drawing ) );
		const std::vector<std::string> rows = RowsFromImage( drawing );
		const CContourFeatures features = FeaturesOf( Placed( drawing, 5, 2 ) );
		const CContourFeatures transposed = FeaturesOf( Placed( drawing.Transpose(), 2, 5 ) );

		const auto zoneOf = []( int size, int index ) {
			const int half = size < 5 ? size : std::max( size / 2, 4 );
			return index == 0 ? std::pair( 0, half ) : std::pair( size - half, size );
		};
		for( int zone = 0; zone < 4; zone++ ) {
			const auto [left, right] = zoneOf( width, zone / 2 );
			const auto [top, bottom] = zoneOf( height, zone % 2 );
			int black = 0;
			int sumX = 0;
			int sumY = 0;
			for( int y = top; y < bottom; y++ ) {
				for( int x = left; x < right; x++ ) {
					const int value = rows[y][x] == '#';
					black += value;
					sumX += value * ( x - left );
					sumY += value * ( 2 * ( y - top ) + 1 );
				}
			}
			const int area = ( right - left ) * ( bottom - top );
			const int unit = std::max( area * ( width * height / 2 ) / ( width * height ), 1 );
			const uint8_t* const found = &features[18 + 14 * zone];
			EXPECT_EQ( found[0], std::min( black * 30 / unit, 30 ) );
			EXPECT_EQ( found[4], std::min( sumY * 30 / std::max( 2 * ( bottom - top ) * black, 1 ), 30 ) );
			EXPECT_EQ( found[5], std::min( sumX * 30 / std::max( ( right - left ) * black, 1 ), 30 ) );
			// Turned over the diagonal, the same black lies in the zone with column and row exchanged.
			EXPECT_EQ( found[0], transposed[18 + 14 * ( zone % 2 * 2 + zone / 2 )] );
		}
		EXPECT_LE( *std::ranges::max_element( features ), 30 );
	}
}

TEST( ContourFeatures, BandsSeeMarginsAndRuns )
{
	const CContourFeatures features = FeaturesOf( Placed( ImageFromText( R"(
		....####....
		....####....
		....#..#....
		....####....
		....#..#....
		....#..#....
		....#..#....
		....#..#....
		############
		############
		############
		############
	)" ), 0, 0 ) );
	// Rows 1 to 4, 3 to 8 and 7 to 10. The single run between two rows of two counts as two.
	EXPECT_EQ( Slice( features, 9, 9 ), ( std::vector<int>{ 8, 8, 7, 6, 6, 9, 0, 0, 6 } ) );

	// A white row is all margin.
	const CContourFeatures colon = FeaturesOf( Placed( ImageFromRows( {
		"####", "####", "####", "####", "....", "....", "....", "....", "####", "####", "####", "####" } ), 0, 0 ) );
	EXPECT_EQ( Slice( colon, 9, 9 ), ( std::vector<int>{ 0, 0, 3, 16, 16, 1, 0, 0, 3 } ) );
}

TEST( ContourFeatures, HalvingNeedsSomethingToHalve )
{
	CImageWithMetrics line = Placed( ImageFromText( "#\n#\n#\n#" ), 0, 0 );
	EXPECT_FALSE( HalveImageWithMetrics( line ) );
	CImageWithMetrics dot = Placed( ImageFromText( "....\n.#..\n....\n...." ), 0, 0 );
	EXPECT_FALSE( HalveImageWithMetrics( dot ) );
	EXPECT_EQ( TextFromImage( dot.Image() ), DrawnText( "....\n.#..\n....\n...." ) );

	CImageWithMetrics letter( ImageFromText( R"(
		........
		........
		..####..
		..####..
		..##....
		..##....
	)" ), 5, 9, { 10, 10, 18, 16 } );
	EXPECT_TRUE( HalveImageWithMetrics( letter ) );
	EXPECT_EQ( TextFromImage( letter.Image() ), DrawnText( "##\n#." ) );
	EXPECT_EQ( letter.Rect(), ( VObj::CRect{ 0, 0, 2, 2 } ) );
	EXPECT_EQ( letter.BaseLine(), 2 );
	EXPECT_EQ( letter.SmallLetterHeight(), Px( 4 ) );
	CImageWithMetrics nothing;
	EXPECT_INTERNAL_ERROR( HalveImageWithMetrics( nothing ) );
	EXPECT_INTERNAL_ERROR( ComputeContourFeatures( nothing, CContourImage( ImageFromText( "#" ) ) ) );
}

} // namespace
