#include "Paper.h"
#include "Scaling.h"
#include <algorithm>
#include <array>
#include <numeric>

namespace {

// Paper is found on a small image, in which a pixel stands for a square of these. Around the page it has white squares.
constexpr int squareSize = 4;
constexpr int squareArea = squareSize * squareSize;
constexpr int leastDifference = 24;					// of two kinds of paper
constexpr int leastContrast = 96;					// of ink and paper, so that the grain of empty paper doesn't become ink

// For each darkness, how many pixels are so dark or darker.
std::vector<size_t> CountPixels( std::span<const uint8_t> pixels )
{
	std::vector<size_t> counts( 256 );
	for( const uint8_t pixel : pixels ) {
		counts[pixel]++;
	}
	std::partial_sum( counts.rbegin(), counts.rend(), counts.rbegin() );
	return counts;
}

// What more than so many pixels reach.
int FindDarkness( const std::vector<size_t>& counts, size_t pixels )
	{ return static_cast<int>( std::ranges::count_if( counts, [pixels]( size_t count ) { return count > pixels; } ) ) - 1; }

// Where in the image a pixel of a square is. They are counted row by row.
size_t FindPixel( const CInkImage& image, int x, int y, int i )
	{ return size_t( ( y - 1 ) * squareSize + i / squareSize ) * image.Width() + ( x - 1 ) * squareSize + i % squareSize; }

// Black pixels without a neighbour: grays of a page that was scanned in black and white.
void EraseSpecks( CInkImage& image )
{
	image.Filter( []( const auto& nine )
		{ return std::accumulate( nine.begin(), nine.end(), 0 ) > 255 ? nine[4] : 0; } );
}

// They are a good part of its ink.
bool HasTintsOfSpecks( CInkImage& image )
{
	if( image.HasGrays() ) {
		return false;
	}
	CInkImage clean = image;
	EraseSpecks( clean );
	const auto countInk = []( CInkImage& page ) { return std::ranges::count( page.Pixels(), 255 ); };
	return 10 * countInk( clean ) < 9 * countInk( image );
}

// To the mean of each whole square, which has less grain.
CInkImage Shrink( const CInkImage& image )
{
	CInkImage result( image.Width() / squareSize + 3, image.Height() / squareSize + 3 );
	for( int y = 1; y + 2 < result.Height(); y++ ) {
		for( int x = 1; x + 2 < result.Width(); x++ ) {
			int sum = 0;
			for( int i = 0; i < squareArea; i++ ) {
				sum += image.Row( 0 )[FindPixel( image, x, y, i )];
			}
			result.SetDarkness( x, y, static_cast<uint8_t>( sum / squareArea ) );
		}
	}
	return result;
}

// Without strokes: fields and whole pages may have a tint, or lie in a shadow.
CInkImage FindPaper( const CInkImage& small, int strokeWidth )
{
	CInkImage paper = small;
	const int thickness = std::clamp( 6 * strokeWidth, 16, 256 ) / squareSize;		// of what is no stroke any more
	// Each becomes the lightest of a square that begins there, and then the darkest of one that ends there.
	for( int i = 1; i < thickness; i++ ) {
		paper.Filter( []( const auto& nine ) { return std::min( { nine[4], nine[5], nine[7], nine[8] } ); } );
	}
	for( int i = 1; i < thickness; i++ ) {
		paper.Filter( []( const auto& nine ) { return std::max( { nine[0], nine[1], nine[3], nine[4] } ); } );
	}
	// Between two fields the paper around them may be as thin as a stroke, and so are parts of a dark bar with white letters.
	// But they are as dark as where it is wide.
	const std::span pixels = paper.Pixels();
	for( const int direction : { -1, 1 } ) {
		for( size_t i = paper.Width(); i < pixels.size() - paper.Width(); i++ ) {
			const size_t square = direction < 0 ? i : pixels.size() - 1 - i;
			const uint8_t level = std::max( pixels[square + direction], pixels[square + direction * paper.Width()] );
			if( pixels[square] + leastDifference <= level && std::abs( small.Row( 0 )[square] - level ) <= leastDifference / 2 ) {
				pixels[square] = level;
			}
		}
	}
	return paper;
}

// Places of pixels on a darker paper that are next to a lighter one.
std::vector<size_t> FindBorders( const CInkImage& image, const CInkImage& paper )
{
	constexpr int thickness = 2;
	const ptrdiff_t below = ptrdiff_t( thickness ) * image.Width();
	std::vector<size_t> borders;
	for( int y = 2; y + 3 < paper.Height(); y++ ) {
		for( int x = 2; x + 3 < paper.Width(); x++ ) {
			const auto [lightest, darkest] = std::minmax( { paper.Darkness( x - 1, y ), paper.Darkness( x + 1, y ),
				paper.Darkness( x, y - 1 ), paper.Darkness( x, y + 1 ) } );
			const int middle = ( lightest + darkest ) / 2;
			for( int i = 0; lightest + leastDifference <= darkest && i < squareArea; i++ ) {
				const size_t place = FindPixel( image, x, y, i );
				const uint8_t* const pixel = image.Row( 0 ) + place;
				const int nearby = std::min( { pixel[-thickness], pixel[thickness], pixel[-below], pixel[below] } );
				if( nearby < middle && middle <= *pixel ) {
					borders.push_back( place );
				}
			}
		}
	}
	return borders;
}

// What is as light as the paper there becomes white, and what is as dark as ink black.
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
	if( HasTintsOfSpecks( image ) ) {				// which become gray again
		Smooth( image );
		Smooth( image );
	}
	const std::span pixels = image.Pixels();
	const std::vector<size_t> counts = CountPixels( pixels );
	const size_t few = std::min( pixels.size() / 1000, largestSpeck );
	const int lightest = FindDarkness( counts, pixels.size() - 1 - few );
	int usual = FindDarkness( counts, ( pixels.size() - 1 ) / 2 );
	int darkest = FindDarkness( counts, few );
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
	const std::vector<size_t> borders = FindBorders( image, paper );
	paper.Filter( std::ranges::max );				// where a tint ends, a square may have only a part of it
	const int grain = std::max( usual - FindDarkness( CountPixels( paper.Pixels() ), pixels.size() / squareArea / 2 ), 0 );
	TakeOff( paper, grain, darkest, image );
	// People see fields by where the paper changes.
	for( const size_t place : borders ) {
		pixels[place] = std::max( pixels[place], paleStroke );
	}
}
