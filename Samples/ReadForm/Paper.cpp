#include "Paper.h"
#include <algorithm>
#include <array>
#include <span>

namespace {

// Paper is found on a small image, in which a pixel stands for a square of these.
constexpr int squareSize = 4;
constexpr int leastDifference = 24;					// of two kinds of paper

using CLevelCounts = std::array<size_t, 256>;

CLevelCounts CountLevels( std::span<const uint8_t> pixels )
{
	CLevelCounts counts{};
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

uint8_t Lightest( uint8_t a, uint8_t b ) { return std::min( a, b ); }
uint8_t Darkest( uint8_t a, uint8_t b ) { return std::max( a, b ); }

// Each pixel becomes the lightest or darkest of a square that begins there, or with -1 ends there. Around the image all is white.
template<uint8_t ( *choose )( uint8_t, uint8_t )>
void Spread( CInkImage& image, int size, int direction )
{
	const std::span pixels = image.Pixels();
	const size_t margin = size_t( size ) * image.Width();
	std::vector<uint8_t> before( pixels.size() + 2 * margin );
	for( int reached = 1, step = 0; reached < size; reached += step ) {
		step = std::min( reached, size - reached );
		// Beyond the end of a row the next one begins: both are margins.
		for( const int distance : { step, step * image.Width() } ) {
			std::ranges::copy( pixels, before.begin() + margin );
			const auto other = before.begin() + margin + direction * distance;
			std::transform( pixels.begin(), pixels.end(), other, pixels.begin(), choose );
		}
	}
}

// To the mean of each square, which has less grain.
CInkImage Shrink( const CInkImage& image )
{
	CInkImage result( ( image.Width() + squareSize - 1 ) / squareSize, ( image.Height() + squareSize - 1 ) / squareSize );
	std::vector<uint16_t> sums( size_t( result.Width() ) * squareSize );
	for( int y = 0; y < result.Height(); y++ ) {
		std::ranges::fill( sums, uint16_t( 0 ) );
		for( int i = 0; i < squareSize; i++ ) {
			const std::span row( image.Row( std::min( y * squareSize + i, image.Height() - 1 ) ), image.Width() );
			std::transform( row.begin(), row.end(), sums.begin(), sums.begin(),
				[]( uint8_t pixel, uint16_t sum ) { return uint16_t( pixel + sum ); } );
		}
		std::fill( sums.begin() + image.Width(), sums.end(), sums[image.Width() - 1] );
		for( int x = 0; x < result.Width(); x++ ) {
			const uint16_t* const square = &sums[size_t( x ) * squareSize];
			result.Row( y )[x] = uint8_t( ( square[0] + square[1] + square[2] + square[3] ) / ( squareSize * squareSize ) );
		}
	}
	return result;
}

// Without strokes: fields and whole pages may have a tint, or lie in a shadow.
CInkImage FindPaper( const CInkImage& small, int strokeWidth )
{
	constexpr int grain = 12;
	CInkImage paper = small;
	const int thickness = std::clamp( 6 * strokeWidth, 16, 256 ) / squareSize;		// of what is no stroke any more
	Spread<Lightest>( paper, thickness, 1 );
	Spread<Darkest>( paper, thickness, -1 );
	// Between two fields the paper around them may be as thin as a stroke, and so are parts of a dark bar with white letters.
	// But they are as dark as where it is wide.
	const std::span pixels = paper.Pixels();
	const auto goOn = [&]( size_t square, int level ) {
		if( pixels[square] + leastDifference <= level && std::abs( small.Row( 0 )[square] - level ) <= grain ) {
			pixels[square] = static_cast<uint8_t>( level );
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
std::vector<size_t> FindBorders( const CInkImage& image, const CInkImage& paper )
{
	constexpr int thickness = 2;
	const ptrdiff_t below = ptrdiff_t( thickness ) * image.Width();
	std::vector<size_t> borders;
	for( int y = 1; y + 2 < paper.Height(); y++ ) {
		for( int x = 1; x + 2 < paper.Width(); x++ ) {
			const auto [lightest, darkest] = std::minmax( { paper.Darkness( x - 1, y ), paper.Darkness( x + 1, y ),
				paper.Darkness( x, y - 1 ), paper.Darkness( x, y + 1 ) } );
			const int middle = ( lightest + darkest ) / 2;
			for( int i = 0; lightest + leastDifference <= darkest && i < squareSize * squareSize; i++ ) {
				const size_t place = size_t( y * squareSize + i / squareSize ) * image.Width() + x * squareSize + i % squareSize;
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

// Black pixels without a neighbour: grays of a page that was scanned in black and white.
void EraseSpecks( CInkImage& image )
{
	const auto ink = []( const uint8_t* pixel ) { return pixel[-1] | pixel[1]; };
	image.Filter( [ink]( const uint8_t* above, const uint8_t* own, const uint8_t* below )
		{ return *own & ( ink( above ) | *above | ink( own ) | ink( below ) | *below ); } );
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
	if( !image.HasGrays() ) {
		EraseSpecks( image );
	}
	CInkImage paper = FindPaper( Shrink( image ), image.StrokeWidth( usual + ( darkest - usual ) * 3 / 4 ) );
	const std::vector<size_t> borders = FindBorders( image, paper );
	// Where a tint ends, a square may have only a part of it.
	Spread<Darkest>( paper, 2, -1 );
	Spread<Darkest>( paper, 2, 1 );
	const int grain = std::max( usual - FindLevel( CountLevels( paper.Pixels() ), paper.Pixels().size() / 2 ), 0 );
	// For each level of the paper, what becomes of those of the pixels.
	std::vector<std::array<uint8_t, 256>> normalized( 256 );
	for( int paperLevel = 0; paperLevel < 256; paperLevel++ ) {
		const int level = paperLevel + grain;
		for( int pixel = 0; pixel < 256; pixel++ ) {
			const int contrast = std::max( darkest - level, leastContrast );
			normalized[paperLevel][pixel] = static_cast<uint8_t>( std::clamp( ( pixel - level ) * 255 / contrast, 0, 255 ) );
		}
	}
	for( int y = 0; y < image.Height(); y++ ) {
		const std::span row( image.Row( y ), image.Width() );
		const uint8_t* const levels = paper.Row( y / squareSize );
		for( size_t x = 0; x < row.size(); x++ ) {
			row[x] = normalized[levels[x / squareSize]][row[x]];
		}
	}
	// People see fields by where the paper changes, and so there are pale strokes.
	constexpr uint8_t paleStroke = 40;
	for( const size_t pixel : borders ) {
		pixels[pixel] = std::max( pixels[pixel], paleStroke );
	}
}
