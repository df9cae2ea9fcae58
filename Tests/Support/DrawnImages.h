// Images that tests draw as text, a row a line, '#' black and '.' white:
//	const CRLEImage image = ImageFromText( R"(
//		.##.
//		#..#
//	)" );
//	EXPECT_EQ( TextFromImage( image.Transpose() ), DrawnText( ".#\n#.\n#.\n.#" ) );
#pragma once
#include <ImageStructs/RLEImage.h>
#include <string>
#include <string_view>
#include <vector>

// The rows of a drawing without the blanks around them and without empty lines. Rows of different lengths, and other
// characters than '#' and '.', fail the test.
std::vector<std::string> DrawnRows( std::string_view text );
// The same as one text, a row a line.
std::string DrawnText( std::string_view text );

CRLEImage ImageFromText( std::string_view text );
CRLEImage ImageFromRows( const std::vector<std::string>& rows );

std::vector<std::string> RowsFromImage( const CRLEImage& );
// As DrawnText has it; "no image" for an empty handle.
std::string TextFromImage( const CRLEImage& );

// Blots of black, the same for the same seed. The grain, in percent, tells how many pixels take their colour from a
// neighbour: 0 is plain noise.
CRLEImage RandomImage( unsigned seed, int width, int height, int blackPercent = 50, int grain = 60 );
