#include <Character/ImageWithMetrics.h>
#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>

namespace {

// Blocks of black at the left side, one below the other; the width 0 makes white rows.
struct CBlock {
	int width;
	int height;
};

CRLEImage Blocks( int width, std::initializer_list<CBlock> list )
{
	std::vector<std::string> rows;
	for( const CBlock block : list ) {
		rows.insert( rows.end(), block.height, std::string( block.width, '#' ) + std::string( width - block.width, '.' ) );
	}
	return ImageFromRows( rows );
}

CImageWithMetrics Metrics( const CRLEImage& image, int baseLine = 10, int letterHeight = 10 )
{
	return { image, baseLine, letterHeight, { 100, 200, 100 + image->Width(), 200 + image->Height() } };
}

TEST( ImageWithMetrics, CutsOffNoiseBelow )
{
	// Two pixels, five rows below the letter.
	CImageWithMetrics image = Metrics( Blocks( 8, { { 8, 10 }, { 0, 5 }, { 2, 1 } } ) );
	const CImageWithMetrics original = image;
	CRowPixelCounts rows;
	image.CalculateMetrics( NoiseBelowOnly, rows );
	EXPECT_EQ( TextFromImage( image.Image() ), TextFromImage( Blocks( 8, { { 8, 10 } } ) ) );
	EXPECT_EQ( image.Rect(), ( VObj::CRect{ 100, 200, 108, 210 } ) );
	EXPECT_EQ( image.RemovedBlack(), 2 );
	EXPECT_FALSE( image.HasEmptyRow() );
	EXPECT_EQ( rows.total, 80 );
	EXPECT_EQ( original.Image()->Height(), 16 );

	for( const CRLEImage& kept : { Blocks( 8, { { 8, 10 }, { 0, 4 }, { 2, 1 } } ), Blocks( 8, { { 8, 10 }, { 0, 5 }, { 3, 1 } } ) } ) {
		image = Metrics( kept );
		image.CalculateMetrics( NoiseBelowOnly );
		EXPECT_EQ( TextFromImage( image.Image() ), TextFromImage( kept ) );
		EXPECT_TRUE( image.HasEmptyRow() );
	}
	for( const CNoisePlace elsewhere : { NoNoise, CNoisePlace{ 0, 10 } } ) {
		image = original;
		image.CalculateMetrics( elsewhere );
		EXPECT_EQ( image.RemovedBlack(), 0 );
	}
}

TEST( ImageWithMetrics, CutsOffNoiseAbove )
{
	struct CCase {
		int gap;
		CNoisePlace place;
		int removed;
	};
	for( const CCase c : { CCase{ 33, NoiseAnywhere, 2 }, CCase{ 32, NoiseAnywhere, 0 }, CCase{ 33, NoiseBelowOnly, 0 },
		CCase{ 33, { 34, INT_MAX }, 0 }, CCase{ 33, { 35, INT_MAX }, 2 } } )
	{
		CImageWithMetrics image = Metrics( Blocks( 2, { { 2, 1 }, { 0, c.gap }, { 1, 80 } } ), 114 );
		CRowPixelCounts rows;
		image.CalculateMetrics( c.place, rows );
		EXPECT_EQ( image.RemovedBlack(), c.removed ) << c.gap << " " << c.place.above;
		// The counts have moved with the image's top.
		EXPECT_EQ( rows.counts[0], c.removed > 0 ? 1 : 2 );
		EXPECT_EQ( image.BaseLine(), c.removed > 0 ? 114 - 34 : 114 );
		EXPECT_EQ( image.AbsoluteBaseLine(), 314 );
	}
}

// Another line's black at the edge of this line's image is told by its place, however much it is.
TEST( ImageWithMetrics, CutsOffOtherLines )
{
	const CRLEImage picture = Blocks( 9, { { 9, 4 }, { 0, 1 }, { 3, 15 }, { 0, 1 }, { 9, 4 } } );
	struct CCase {
		bool isWhiteAbove;
		bool isWhiteBelow;
		int top;
		int bottom;
	};
	for( const CCase c : { CCase{ false, false, 5, 20 }, CCase{ true, false, 0, 20 }, CCase{ false, true, 5, 25 }, CCase{ true, true, 0, 25 } } ) {
		CImageWithMetrics image( picture, 20, 10, { 0, 0, 9, 25 } );
		CRowPixelCounts rows;
		ASSERT_TRUE( image.CountRowPixels( rows ) );
		CNoiseLimits limits;
		limits.lineHeight = 25;
		limits.isWhiteAboveLine = c.isWhiteAbove;
		limits.isWhiteBelowLine = c.isWhiteBelow;
		EXPECT_EQ( image.FindAndCropRows( NoiseAnywhere, limits, rows ), !c.isWhiteAbove || !c.isWhiteBelow );
		EXPECT_EQ( image.Rect().top, c.top );
		EXPECT_EQ( image.Rect().bottom, c.bottom );
		EXPECT_EQ( image.Rect().Width(), image.Image()->Width() );
		EXPECT_EQ( image.BaseLine(), 20 - c.top );
	}
}

TEST( ImageWithMetrics, RefusesToCropTooMuchWidth )
{
	const CRLEImage picture = ImageFromText( R"(
		..........
		.######...
		..........
	)" );
	struct CCase {
		int letterHeight;
		bool crops;
	};
	for( const CCase c : { CCase{ 14, true }, CCase{ 13, false }, CCase{ 0, false } } ) {
		CImageWithMetrics image = Metrics( picture, 1, c.letterHeight );
		CRowPixelCounts rows;
		image.CountRowPixels( rows );
		EXPECT_EQ( image.CropRows( 0, 3, true, rows ), c.crops ) << c.letterHeight;
		EXPECT_TRUE( c.crops || image.CropRows( 0, 3, false, rows ) );
		EXPECT_EQ( TextFromImage( image.Image() ), DrawnText( "######" ) );
		EXPECT_EQ( image.Rect(), ( VObj::CRect{ 101, 201, 107, 202 } ) );
	}
}

TEST( ImageWithMetrics, FindsTheJumps )
{
	CImageWithMetrics image = Metrics( Blocks( 10, { { 2, 10 }, { 10, 10 } } ), 20 );
	image.CalculateMetrics( NoiseBelowOnly );
	EXPECT_EQ( image.UpperJump(), 11 );
	EXPECT_EQ( image.LowerJump(), CImageWithMetrics::NoJump );

	image = Metrics( Blocks( 10, { { 10, 10 }, { 2, 10 } } ), 10 );
	image.CalculateMetrics( NoiseBelowOnly );
	EXPECT_EQ( image.UpperJump(), CImageWithMetrics::NoJump );
	EXPECT_EQ( image.LowerJump(), -1 );
}

TEST( ImageWithMetrics, KeepsToItsLimits )
{
	CImageWithMetrics highest = Metrics( Blocks( 1, { { 1, 1200 } } ) );
	highest.CalculateMetrics( NoiseBelowOnly );
	EXPECT_EQ( highest.ImageHeight(), Px( 1200 ) );
	CImageWithMetrics tooHigh = Metrics( Blocks( 1, { { 1, 1201 } } ) );
	EXPECT_INTERNAL_ERROR( tooHigh.CalculateMetrics( NoiseBelowOnly ) );
	CRowPixelCounts rows;
	EXPECT_FALSE( tooHigh.CountRowPixels( rows ) );
	EXPECT_EQ( rows.total, 0 );

	CImageWithMetrics white = Metrics( Blocks( 5, { { 0, 5 } } ) );
	white.CalculateMetrics( NoiseBelowOnly );
	EXPECT_FALSE( white.Image() );
	EXPECT_INTERNAL_ERROR( white.CalculateMetrics( NoiseBelowOnly ) );

	// Any picture with any base line and letter height.
	for( unsigned seed = 0; seed < 500; seed++ ) {
		CImageWithMetrics image( RandomImage( seed, 1 + seed % 40, 1 + seed * 7 % 60, 1 + seed % 20, 70 ),
			int( seed * 13 % 200 ) - 70, seed * 11 % 90, {} );
		image.CalculateMetrics( { seed % 3 == 0 ? INT_MAX : 0, seed % 2 == 0 ? -1 : 10 } );
		EXPECT_TRUE( image.Image().IsValid() );
		EXPECT_TRUE( !image.Image() || image.Image()->Height() == image.Rect().Height() || image.RemovedBlack() == 0 );
	}
}

} // namespace
