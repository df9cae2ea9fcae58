#include "Paper.h"
#include "Scaling.h"
#include <algorithm>
#include <array>
#include <span>

namespace {

std::array<size_t, 256> CountLevels( std::span<const uint8_t> pixels )
{
	std::array<size_t, 256> counts{};
	for( const uint8_t pixel : pixels ) {
		counts[pixel]++;
	}
	return counts;
}

// The first level with more than so many pixels up to it.
int FindLevel( std::span<const size_t> counts, size_t pixels )
{
	int level = 0;
	for( size_t count = counts[0]; count <= pixels && level + 1 < std::ssize( counts ); count += counts[level] ) {
		level++;
	}
	return level;
}

// What is left of the image without strokes: fields and whole pages may have a tint, or lie in a shadow.
CInkImage FindPaper( const CInkImage& image )
{
	constexpr int thickStroke = 32;
	constexpr int blur = 2;							// at the edges of a tint
	CInkImage paper = image;
	Smooth( paper );								// its grain
	const std::span pixels = paper.Pixels();
	const size_t margin = size_t( thickStroke ) * image.Width();		// of white above and below
	std::vector<uint8_t> before( pixels.size() + 2 * margin );
	// Each pixel becomes the lightest or the darkest of a square that begins there, or with -1 ends there. Beyond the end of a row the
	// next one begins: both are margins.
	const auto spread = [&]( int squareSize, int direction, auto choose ) {
		for( int step = 1; step < squareSize; step *= 2 ) {
			for( const int distance : { step, step * image.Width() } ) {
				std::ranges::copy( pixels, before.begin() + margin );
				std::ranges::transform( pixels, std::span( before ).subspan( margin + direction * distance ), pixels.begin(), choose );
			}
		}
	};
	const auto lightest = []( uint8_t a, uint8_t b ) { return std::min( a, b ); };
	const auto darkest = []( uint8_t a, uint8_t b ) { return std::max( a, b ); };
	spread( thickStroke, 1, lightest );
	spread( thickStroke, -1, darkest );
	spread( blur, -1, darkest );
	spread( blur, 1, darkest );
	return paper;
}

} // namespace

void Normalize( CInkImage& image )
{
	constexpr int leastContrast = 96;				// of ink and paper, so that the grain of empty paper doesn't become ink
	constexpr size_t largestSpeck = 100;
	const std::span pixels = image.Pixels();
	std::array<size_t, 256> counts = CountLevels( pixels );
	const size_t few = std::min( pixels.size() / 1000, largestSpeck );
	const int lightest = FindLevel( counts, few );
	int usual = FindLevel( counts, pixels.size() / 2 );
	std::ranges::reverse( counts );
	int darkest = 255 - FindLevel( counts, few );
	// Tinted paper may have white fields, but then its ink is darker still.
	if( darkest - usual < std::min( usual - lightest, leastContrast ) ) {
		std::ranges::transform( pixels, pixels.begin(), []( uint8_t pixel ) { return uint8_t( 255 - pixel ); } );
		usual = 255 - usual;
		darkest = 255 - lightest;
	}
	CInkImage paper = FindPaper( image );
	const int grain = std::max( usual - FindLevel( CountLevels( paper.Pixels() ), pixels.size() / 2 ), 0 );
	const int darkestPaper = ( usual + darkest ) / 2;		// what is darker is a very thick stroke, or the edge of a scan
	std::ranges::transform( pixels, paper.Pixels(), pixels.begin(), [=]( uint8_t pixel, uint8_t paperPixel ) {
		const int level = std::min( paperPixel + grain, darkestPaper );
		// Between the white fields of a tinted page, the tint may be as thin as a stroke.
		if( level + leastContrast / 2 < usual && pixel < usual + leastContrast / 4 ) {
			return uint8_t( 0 );
		}
		return static_cast<uint8_t>( std::clamp( ( pixel - level ) * 255 / std::max( darkest - level, leastContrast ), 0, 255 ) );
	} );
}
