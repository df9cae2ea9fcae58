#include "Paper.h"
#include <algorithm>
#include <array>
#include <numeric>

namespace {

// Paper is found on a small image, in which a pixel stands for a square of these. Around the page it has white squares.
constexpr int squareSize = 4;
constexpr int leastDifference = 24;					// of two kinds of paper
constexpr int leastContrast = 96;					// of ink and paper, so that the grain of empty paper doesn't become ink

// For each level, how many pixels are so dark or darker.
std::vector<size_t> CountLevels( std::span<const uint8_t> pixels )
{
	std::vector<size_t> counts( 256 );
	for( const uint8_t pixel : pixels ) {
		counts[pixel]++;
	}
	std::partial_sum( counts.rbegin(), counts.rend(), counts.rbegin() );
	return counts;
}

// The darkest one that more than so many pixels reach.
int FindLevel( const std::vector<size_t>& counts, size_t pixels )
	{ return static_cast<int>( std::ranges::count_if( counts, [pixels]( size_t count ) { return count > pixels; } ) ) - 1; }

// Black pixels without a neighbour: grays of a page that was scanned in black and white.
void EraseSpecks( CInkImage& image )
{
	image.Filter( []( const auto& pixels ) {
		const auto& [a, b, c, d, own, e, f, g, h] = pixels;
		return std::min( own, std::max( { a, b, c, d, e, f, g, h } ) );
	} );
}

// To the mean of each whole square, which has less grain.
CInkImage Shrink( const CInkImage& image )
{
	CInkImage result( image.Width() / squareSize + 3, image.Height() / squareSize + 3 );
	for( int y = 0; y < image.Height() / squareSize; y++ ) {
		for( int x = 0; x < image.Width() / squareSize; x++ ) {
			int sum = 0;
			for( int i = 0; i < squareSize * squareSize; i++ ) {
				sum += image.Darkness( x * squareSize + i % squareSize, y * squareSize + i / squareSize );
			}
			result.SetDarkness( x + 1, y + 1, static_cast<uint8_t>( sum / ( squareSize * squareSize ) ) );
		}
	}
	return result;
}

// Without strokes: fields and whole pages may have a tint, or lie in a shadow.
CInkImage FindPaper( const CInkImage& small, int strokeWidth )
{
	CInkImage paper = small;
	const int thickness = std::clamp( 6 * strokeWidth, 16, 256 ) / squareSize;		// of what is no stroke any more
	// From each pixel a square grows, first down and to the right, then back.
	for( int i = 1; i < thickness; i++ ) {
		paper.Filter( []( const auto& pixels ) { return std::min( { pixels[4], pixels[5], pixels[7], pixels[8] } ); } );
	}
	for( int i = 1; i < thickness; i++ ) {
		paper.Filter( []( const auto& pixels ) { return std::max( { pixels[0], pixels[1], pixels[3], pixels[4] } ); } );
	}
	// Between two fields the paper around them may be as thin as a stroke, and so are parts of a dark bar with white letters.
	// But they are as dark as where it is wide.
	const std::span pixels = paper.Pixels();
	const auto goOn = [&]( size_t square, uint8_t level ) {
		if( pixels[square] + leastDifference <= level && std::abs( small.Row( 0 )[square] - level ) <= leastDifference / 2 ) {
			pixels[square] = level;
		}
	};
	const size_t width = paper.Width();
	for( size_t i = width; i < pixels.size(); i++ ) {
		goOn( i, std::max( pixels[i - 1], pixels[i - width] ) );
	}
	for( size_t i = pixels.size() - width; i-- > 0; ) {
		goOn( i, std::max( pixels[i + 1], pixels[i + width] ) );
	}
	return paper;
}

// Pixels of a darker paper that are next to a lighter one.
std::vector<uint8_t*> FindBorders( CInkImage& image, const CInkImage& paper )
{
	constexpr int thickness = 2;
	const ptrdiff_t below = ptrdiff_t( thickness ) * image.Width();
	std::vector<uint8_t*> borders;
	for( int y = 2; y + 3 < paper.Height(); y++ ) {
		for( int x = 2; x + 3 < paper.Width(); x++ ) {
			const auto [lightest, darkest] = std::minmax( { paper.Darkness( x - 1, y ), paper.Darkness( x + 1, y ),
				paper.Darkness( x, y - 1 ), paper.Darkness( x, y + 1 ) } );
			const int middle = ( lightest + darkest ) / 2;
			for( int i = 0; lightest + leastDifference <= darkest && i < squareSize * squareSize; i++ ) {
				uint8_t* const pixel = image.Row( ( y - 1 ) * squareSize + i / squareSize ) + ( x - 1 ) * squareSize + i % squareSize;
				const int nearby = std::min( { pixel[-thickness], pixel[thickness], pixel[-below], pixel[below] } );
				if( nearby < middle && middle <= *pixel ) {
					borders.push_back( pixel );
				}
			}
		}
	}
	return borders;
}

// What is as light as the paper there becomes white.
void TakeOff( const CInkImage& paper, int grain, int inkLevel, CInkImage& image )
{
	// For each level of the paper, what becomes of those of the pixels.
	std::vector<std::array<uint8_t, 256>> normalized( 256 );
	for( int i = 0; i < 256 * 256; i++ ) {
		const int level = i / 256 + grain;
		const int contrast = std::max( inkLevel - level, leastContrast );
		normalized[i / 256][i % 256] = static_cast<uint8_t>( std::clamp( ( i % 256 - level ) * 255 / contrast, 0, 255 ) );
	}
	for( int y = 0; y < image.Height(); y++ ) {
		const std::span row( image.Row( y ), image.Width() );
		const uint8_t* const levels = paper.Row( y / squareSize + 1 ) + 1;
		for( size_t x = 0; x < row.size(); x++ ) {
			row[x] = normalized[levels[x / squareSize]][row[x]];
		}
	}
}

} // namespace

void Normalize( CInkImage& image )
{
	constexpr size_t largestSpeck = 100;
	constexpr uint8_t paleStroke = 40;
	const std::span pixels = image.Pixels();
	const std::vector<size_t> counts = CountLevels( pixels );
	const size_t few = std::min( pixels.size() / 1000, largestSpeck );
	const int lightest = FindLevel( counts, pixels.size() - 1 - few );
	int usual = FindLevel( counts, ( pixels.size() - 1 ) / 2 );
	int darkest = FindLevel( counts, few );
	// Tinted paper may have white fields, but then its ink is darker still.
	if( darkest - usual < std::min( usual - lightest, leastContrast ) ) {
		std::ranges::transform( pixels, pixels.begin(), []( uint8_t pixel ) { return uint8_t( 255 - pixel ); } );
		usual = 255 - usual;
		darkest = 255 - lightest;
	}
	if( !image.HasGrays() ) {
		EraseSpecks( image );
	}
	CInkImage paper = FindPaper( Shrink( image ), image.StrokeWidth( ( usual + 3 * darkest ) / 4 ) );
	const std::vector<uint8_t*> borders = FindBorders( image, paper );
	paper.Filter( std::ranges::max );				// where a tint ends, a square may have only a part of it
	const size_t squares = pixels.size() / ( squareSize * squareSize );
	const int grain = std::max( usual - FindLevel( CountLevels( paper.Pixels() ), squares / 2 ), 0 );
	TakeOff( paper, grain, darkest, image );
	// People see fields by where the paper changes.
	for( uint8_t* const pixel : borders ) {
		*pixel = std::max( *pixel, paleStroke );
	}
}
