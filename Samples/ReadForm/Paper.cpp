#include "Paper.h"
#include <algorithm>
#include <array>
#include <span>

namespace {

using CLevelCounts = std::array<size_t, 256>;

// Neighbours are mostly alike, and in one table each would wait for the one before.
CLevelCounts CountLevels( std::span<const uint8_t> pixels )
{
	std::array<CLevelCounts, 4> tables{};
	for( size_t i = 0; i < pixels.size(); i++ ) {
		tables[i % 4][pixels[i]]++;
	}
	CLevelCounts counts{};
	for( const CLevelCounts& table : tables ) {
		std::ranges::transform( counts, table, counts.begin(), std::plus() );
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

// What is left of the image without strokes: fields and whole pages may have a tint, or lie in a shadow. A small image tells it, in
// which a pixel stands for a square of these.
class CPaper {
public:
	static constexpr int SquareSize = 4;

	CPaper( const CInkImage&, int strokeWidth );

	int UsualLevel() { return FindLevel( CountLevels( small.Pixels() ), small.Pixels().size() / 2 ); }
	// One for each square.
	const uint8_t* Levels( int y ) const { return small.Row( y / SquareSize ); }

private:
	CInkImage small;

	static CInkImage Shrink( const CInkImage& );
};

// To the mean of each square, which has less grain.
CInkImage CPaper::Shrink( const CInkImage& image )
{
	CInkImage result( ( image.Width() + SquareSize - 1 ) / SquareSize, ( image.Height() + SquareSize - 1 ) / SquareSize );
	std::vector<uint16_t> sums( size_t( result.Width() ) * SquareSize );
	for( int y = 0; y < result.Height(); y++ ) {
		std::ranges::fill( sums, uint16_t( 0 ) );
		for( int i = 0; i < SquareSize; i++ ) {
			const std::span row( image.Row( std::min( y * SquareSize + i, image.Height() - 1 ) ), image.Width() );
			std::ranges::transform( row, sums, sums.begin(), []( uint8_t pixel, uint16_t sum ) { return uint16_t( pixel + sum ); } );
		}
		std::fill( sums.begin() + image.Width(), sums.end(), sums[image.Width() - 1] );
		uint8_t* const output = result.Row( y );
		for( int x = 0; x < result.Width(); x++ ) {
			const uint16_t* const square = &sums[size_t( x ) * SquareSize];
			output[x] = static_cast<uint8_t>( ( square[0] + square[1] + square[2] + square[3] ) / ( SquareSize * SquareSize ) );
		}
	}
	return result;
}

CPaper::CPaper( const CInkImage& image, int strokeWidth ) : small( Shrink( image ) )
{
	const int thickStroke = std::clamp( 6 * strokeWidth, 16, 256 ) / SquareSize;	// is no stroke any more
	const std::span pixels = small.Pixels();
	const size_t margin = size_t( thickStroke ) * small.Width();		// of white above and below
	std::vector<uint8_t> before( pixels.size() + 2 * margin );
	// Each pixel becomes the lightest or the darkest of a square that begins there, or with -1 ends there. Beyond the end of a row the
	// next one begins: both are margins.
	const auto spread = [&]( int size, int direction, auto choose ) {
		for( int reached = 1, step = 0; reached < size; reached += step ) {
			step = std::min( reached, size - reached );
			for( const int distance : { step, step * small.Width() } ) {
				std::ranges::copy( pixels, before.begin() + margin );
				std::ranges::transform( pixels, std::span( before ).subspan( margin + direction * distance ), pixels.begin(), choose );
			}
		}
	};
	const auto lightest = []( uint8_t a, uint8_t b ) { return std::min( a, b ); };
	const auto darkest = []( uint8_t a, uint8_t b ) { return std::max( a, b ); };
	spread( thickStroke, 1, lightest );
	spread( thickStroke, -1, darkest );
	// Where a tint ends, a square may have only a part of it.
	spread( 2, -1, darkest );
	spread( 2, 1, darkest );
}

} // namespace

void Normalize( CInkImage& image )
{
	constexpr int leastContrast = 96;				// of ink and paper, so that the grain of empty paper doesn't become ink
	constexpr size_t largestSpeck = 100;
	const std::span pixels = image.Pixels();
	CLevelCounts counts = CountLevels( pixels );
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
	const int strokeWidth = image.StrokeWidth( usual + ( darkest - usual ) * 3 / 4 );
	CPaper paper( image, strokeWidth );
	const int grain = std::max( usual - paper.UsualLevel(), 0 );
	// For each level of the paper, what becomes of those of the pixels.
	std::vector<std::array<uint8_t, 256>> normalized( 256 );
	for( int paperLevel = 0; paperLevel < 256; paperLevel++ ) {
		const int level = paperLevel + grain;
		for( int pixel = 0; pixel < 256; pixel++ ) {
			// Between the white fields of a tinted page, the tint may be as thin as a stroke.
			const bool isTint = level + leastContrast / 2 < usual && pixel < usual + leastContrast / 4;
			normalized[paperLevel][pixel] = isTint ? uint8_t( 0 )
				: static_cast<uint8_t>( std::clamp( ( pixel - level ) * 255 / std::max( darkest - level, leastContrast ), 0, 255 ) );
		}
	}
	for( int y = 0; y < image.Height(); y++ ) {
		uint8_t* const row = image.Row( y );
		const uint8_t* const levels = paper.Levels( y );
		for( int x = 0; x < image.Width(); x++ ) {
			row[x] = normalized[levels[x / CPaper::SquareSize]][row[x]];
		}
	}
}
