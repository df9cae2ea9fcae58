#include <Character/StrokeImage.h>
#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>

namespace {

CRLEImage StrokeImage( const CRLEImage& image, const CStrokeImageParams& params, int letterHeight = 30 )
{
	return CStrokeImage( CImageWithMetrics( image, 0, letterHeight, {} ), params ).Image();
}

TEST( StrokeImage, NormalisesSizeSlantAndThickness )
{
	// Bars of eight columns and one of six rows, leaning to the right by a column for three rows.
	std::vector<std::string> rows;
	for( int y = 0; y < 40; y++ ) {
		std::string row( 60, '.' );
		const int left = ( 40 - y ) / 3;
		row.replace( left, 8, 8, '#' );
		row.replace( left + 28, 8, 8, '#' );
		if( 18 <= y && y < 24 ) {
			row.replace( left, 36, 36, '#' );
		}
		rows.push_back( row );
	}
	const CRLEImage image = StrokeImage( ImageFromRows( rows ), { 12, 10, CStrokeImageParams::SlantCorrection } );
	EXPECT_EQ( TextFromImage( image.Transpose() ), DrawnText( R"(
		###......###
		###......###
		###......###
		###......###
		############
		############
		############
		###......###
		###......###
		###......###
	)" ) );
}

TEST( StrokeImage, TreatsThinAndLongCharactersByTheirAspect )
{
	struct CCase {
		int width;
		int height;
		uint32_t flags;
		int letterHeight;
		VObj::CRect black;		// in a picture of 24 by 20
	};
	const uint32_t aspect = CStrokeImageParams::AspectDependent;
	const uint32_t centred = CStrokeImageParams::CentredScaling;
	const CCase cases[] = {
		{ 2, 40, 0, 30, { 0, 0, 24, 20 } },
		{ 2, 40, aspect, 30, { 9, 0, 15, 20 } },
		{ 2, 40, aspect, 13, { 8, 0, 16, 20 } },
		{ 2, 40, aspect | centred, 30, { 10, 0, 16, 20 } },
		{ 40, 3, aspect, 30, { 0, 7, 24, 13 } },
	};
	for( const CCase& c : cases ) {
		SCOPED_TRACE( &c - cases );
		const CRLEImage bar = ImageFromRows( std::vector<std::string>( c.height, std::string( c.width, '#' ) ) );
		CRLEImage image = StrokeImage( bar, { 24, 20, c.flags }, c.letterHeight ).Transpose();
		EXPECT_EQ( image->Width(), 24 );
		EXPECT_EQ( image->Height(), 20 );
		VObj::CRect black;
		image.TrimToBlack( black.top, black.left );
		black.right = black.left + image->Width();
		black.bottom = black.top + image->Height();
		EXPECT_EQ( black, c.black );
		EXPECT_EQ( image.GetBlackPixelCount(), black.Width() * black.Height() );
	}
}

TEST( StrokeImage, TakesAnyCharacter )
{
	for( unsigned seed = 0; seed < 1000; seed++ ) {
		const CRLEImage source = RandomImage( seed, 1 + seed * 31 % 80, 1 + seed * 17 % 70, 20 + seed % 70, seed * 23 % 95 );
		if( source.HasBlack() ) {
			const CRLEImage image = StrokeImage( source, { 2 + seed % 40, 2 + seed % 30, seed % 8 }, 5 + seed % 20 );
			EXPECT_TRUE( image.IsValid() );
			EXPECT_EQ( image->Width(), int( 2 + seed % 30 ) );
			EXPECT_EQ( image->Height(), int( 2 + seed % 40 ) );
		}
	}
	// Whose strokes can't be made as thick as they should, nor the image be doubled.
	const CRLEImage longNoise = RandomImage( 1, 30000, 4, 50, 0 );
	for( const CRLEImage& source : { longNoise, longNoise.Transpose() } ) {
		for( const int letterHeight : { 3, 30 } ) {
			for( const uint32_t flags : { 0u, 1u } ) {
				EXPECT_EQ( StrokeImage( source, { 24, 20, flags }, letterHeight )->Width(), 20 );
			}
		}
	}
	EXPECT_FALSE( StrokeImage( nullptr, { 8, 8, 0 } ) );
	EXPECT_INTERNAL_ERROR( StrokeImage( nullptr, { 0, 8, 0 } ) );
	EXPECT_INTERNAL_ERROR( StrokeImage( nullptr, { 8, 0, 0 } ) );
	EXPECT_INTERNAL_ERROR( StrokeImage( ImageFromText( "..." ), { 8, 8, 0 } ) );
}

} // namespace
