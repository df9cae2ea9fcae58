/*
 * Checks the bitmap with 32 pixels per word against the runs it is made from and converted back
 * to. Reading must work a little way outside the image, where it is white.
 */
#include <ImageStructs/RasterImage.h>
#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>

TEST( RasterImage, HasThePixelsAndWhiteMargins )
{
	// Widths around multiples of 16, where the pixels or the margin begin to need another word.
	for( const int width : { 1, 15, 16, 17, 31, 32, 33, 47, 48, 49, 64, 100 } ) {
		const CRLEImage image = RandomImage( width, width, 7, 50, 50 );
		const std::vector<std::string> rows = RowsFromImage( image );
		CRasterImage raster( image );
		for( int y = -1; y <= 7; y++ ) {
			for( int x = -CRasterImage::LeftMargin; x < width + 16; x++ ) {
				const bool isInside = 0 <= y && y < 7 && 0 <= x && x < width;
				EXPECT_EQ( raster.IsBlack( x, y ), isInside && rows[y][x] == '#' ) << x << " " << y << " of " << width;
			}
		}
		EXPECT_EQ( TextFromImage( RasterToRLEImage( raster ) ), TextFromImage( image ) );

		// What was written into the margins is not a part of the image.
		raster.Row( 3 )[0] |= 0xFFFF;
		raster.SetBlack( width, 3 );
		EXPECT_EQ( TextFromImage( RasterToRLEImage( raster ) ), TextFromImage( image ) );
	}
	EXPECT_INTERNAL_ERROR( CRasterImage( CRLEImage{} ) );
}

TEST( RasterImage, LiesWherePixel16IsTheFirst )
{
	CRasterImage raster( 1, 1 );
	// 16 pixels of margin on both sides and one of the image are 33 bits.
	EXPECT_EQ( raster.WordsPerRow(), 2 );
	raster.SetBlack( 0, 0 );
	// The left margin takes the bits 0 to 15, so pixel 0 is bit 16.
	EXPECT_EQ( raster.Row( 0 )[0], 0x10000u );
	EXPECT_EQ( TextFromImage( RasterToRLEImage( raster ) ), DrawnText( "#" ) );
}
