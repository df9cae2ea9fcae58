#include <Character/HandprintedGeometryInfo.h>
#include <Character/ImagesAndFeaturesHolder.h>
#include <Support/DrawnImages.h>
#include <Support/VectorImages.h>
#include <gtest/gtest.h>

// Strokes are 4 pixels thick and small letters 40 high. The skeleton's box is a pixel smaller than the image. A measure half
// way between good and impossible costs 13.
TEST( HandprintedGeometryInfo, RatesTheSizeAndThePlaceOfAMark )
{
	enum { SizeOnly = 1, Reduced = 2 };
	const struct {
		const char* grapheme;
		int width;
		int height;
		int baseLine;			// below the top
		int flags;
		int penalty;
	} cases[] = {
		{ ".", 16, 16, 14, 0, 0 },
		{ ".", 18, 18, 27, 0, 13 + 13 },				// 4.5 strokes large, 45 % of a letter up
		{ ".", 18, 18, 27, SizeOnly, 13 },
		{ ".", 21, 5, 40, 0, 55 + 55 },
		{ "blt", 18, 18, 29, 0, 0 },
		{ "blt", 8, 8, 11, 0, 12 },						// 17.5 % count as 18
		{ "arabic_0", 34, 4, 0, 0, 13 },
		{ "-", 25, 9, 24, 0, 0 },
		{ "-", 29, 17, 16, 0, 13 + 13 + 6 },			// stout, high and low
		{ "-", 9, 25, 60, 0, 3 * 55 },
		{ ",", 9, 29, 32, 0, 13 + 13 },					// ends a stroke above the base line, 70 % of a letter high
		{ ",", 9, 29, 32, Reduced, 13 },
		{ "A", 21, 31, 6, 0, 13 },						// its top is 1.5 strokes up
		{ "Й", 21, 31, 6, 0, 13 },
		{ "A", 21, 31, 6, Reduced, 6 },
		{ "A", 21, 31, 6, Reduced | SizeOnly, 0 },
		{ "A", 38, 20, 20, 0, 13 },						// 1.9 times as wide as high
		{ "'", 5, 9, 24, Reduced | SizeOnly, 13 + 6 },	// the top of a quote always counts
		{ "Dirt", 90, 2, -50, 0, 0 },
	};
	for( const auto& c : cases ) {
		const int top = 100;
		CImageWithMetrics image( ImageFromRows( std::vector( c.height, std::string( c.width, '#' ) ) ), c.baseLine, 40,
			{ 0, top, c.width, top + c.height } );
		const auto skeleton = MakeVectorImage( "0,0 " + std::to_string( c.width - 1 ) + "," + std::to_string( c.height - 1 ) );
		skeleton->Offset( 0, top );
		const CImagesAndFeaturesHolder holder( image, skeleton, Px( 4 ) );
		EXPECT_EQ( CHandprintedGeometryInfo::GetGeometryPenalty( FindGraphemeCode( c.grapheme ), holder,
			( c.flags & SizeOnly ) != 0, ( c.flags & Reduced ) != 0 ), c.penalty ) << &c - cases;
	}
}
