#include "Paper.h"
#include <algorithm>
#include <array>
#include <numeric>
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

uint8_t Lightest( uint8_t a, uint8_t b ) { return std::min( a, b ); }
uint8_t Darkest( uint8_t a, uint8_t b ) { return std::max( a, b ); }

// Each pixel becomes the lightest or the darkest of a square that begins there, or with -1 ends there. Beyond the image it is white.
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
			std::ranges::transform( pixels, std::span( before ).subspan( margin + direction * distance ), pixels.begin(), choose );
		}
	}
}

// Those that are thinner than this.
void EraseStrokes( CInkImage& image, int thickness )
{
	Spread<Lightest>( image, thickness, 1 );
	Spread<Darkest>( image, thickness, -1 );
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
	// Pixels of the darker paper that are next to the lighter one.
	const std::vector<size_t>& Borders() const { return borders; }

private:
	static constexpr int leastContrast = 24;		// of two kinds of paper
	CInkImage small;
	std::vector<size_t> borders;

	static CInkImage Shrink( const CInkImage& );
	void GoOn( const CInkImage& original );
	void FindBorders( const CInkImage& );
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

// Between two fields the paper around them may be as thin as a stroke, and so are parts of a dark bar with white letters. But they are
// as dark as where it is wide.
void CPaper::GoOn( const CInkImage& original )
{
	constexpr int grain = 12;
	constexpr int reach = 3;						// across the strokes of white letters
	const std::span pixels = small.Pixels();
	const uint8_t* const levels = original.Row( 0 );
	const CLevelCounts counts = CountLevels( pixels );
	const int darkest = *std::max_element( levels, levels + pixels.size() );
	std::array<bool, 256> isCommon{};				// unlike the shadow of a box, say
	for( int level = leastContrast; level < 256; level++ ) {
		const auto end = counts.begin() + std::min( level + grain, 256 );
		const size_t count = std::accumulate( counts.begin() + level - grain, end, size_t() );
		isCommon[level] = 10 * count >= pixels.size() || level + 2 * grain >= darkest;
	}
	const auto goOn = [&]( size_t square, ptrdiff_t direction ) {
		for( ptrdiff_t distance = direction; std::abs( distance ) <= reach; distance += direction ) {
			for( const int level : { pixels[square + distance], pixels[square + distance * small.Width()] } ) {
				if( isCommon[level] && pixels[square] + leastContrast <= level && std::abs( levels[square] - level ) <= grain ) {
					pixels[square] = static_cast<uint8_t>( level );
				}
			}
		}
	};
	const size_t margin = std::min( reach * size_t( small.Width() ), pixels.size() );
	for( size_t i = margin; i < pixels.size(); i++ ) {
		goOn( i, -1 );
	}
	for( size_t i = pixels.size() - margin; i-- > 0; ) {
		goOn( i, 1 );
	}
}

void CPaper::FindBorders( const CInkImage& image )
{
	constexpr int thickness = 2;
	const auto findBorder = [&]( int left, int top, int middle ) {
		for( int y = top; y < top + SquareSize; y++ ) {
			for( int x = left; x < left + SquareSize; x++ ) {
				const int lightest = std::min( { image.Darkness( x - thickness, y ), image.Darkness( x + thickness, y ),
					image.Darkness( x, y - thickness ), image.Darkness( x, y + thickness ) } );
				if( lightest < middle && middle <= image.Darkness( x, y ) ) {
					borders.push_back( size_t( y ) * image.Width() + x );
				}
			}
		}
	};
	const std::span pixels = small.Pixels();
	for( int y = 1; y + 2 < small.Height(); y++ ) {
		for( int x = 1; x + 2 < small.Width(); x++ ) {
			const size_t square = size_t( y ) * small.Width() + x;
			for( const int distance : { 1, small.Width() } ) {
				const auto [lighter, darker] = std::minmax( { square - distance, square + distance },
					[&]( size_t a, size_t b ) { return pixels[a] < pixels[b]; } );
				if( pixels[lighter] + leastContrast <= pixels[darker] ) {
					findBorder( x * SquareSize, y * SquareSize, ( pixels[lighter] + pixels[darker] ) / 2 );
					break;
				}
			}
		}
	}
}

CPaper::CPaper( const CInkImage& image, int strokeWidth ) : small( Shrink( image ) )
{
	const int thickness = std::clamp( 6 * strokeWidth, 16, 256 ) / SquareSize;		// of what is no stroke any more
	const CInkImage original = small;
	EraseStrokes( small, thickness );
	GoOn( original );
	FindBorders( image );
	// Where a tint ends, a square may have only a part of it.
	Spread<Darkest>( small, 2, -1 );
	Spread<Darkest>( small, 2, 1 );
}

// Black pixels without a neighbour: grays of a page that were scanned in black and white.
void EraseSpecks( CInkImage& image )
{
	const int width = image.Width();
	std::vector<uint8_t> above( width );
	std::vector<uint8_t> middle( width );
	for( int y = 0; y < image.Height(); y++ ) {
		uint8_t* const output = image.Row( y );
		const uint8_t* const below = image.Row( std::min( y + 1, image.Height() - 1 ) );
		middle.assign( output, output + width );
		for( int x = 1; x + 1 < width; x++ ) {
			const int neighbours = above[x - 1] | above[x] | above[x + 1] | middle[x - 1] | middle[x + 1] | below[x - 1] | below[x]
				| below[x + 1];
			output[x] &= neighbours;
		}
		above.swap( middle );
	}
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
	const int strokeWidth = image.StrokeWidth( usual + ( darkest - usual ) * 3 / 4 );
	CPaper paper( image, strokeWidth );
	const int grain = std::max( usual - paper.UsualLevel(), 0 );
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
		uint8_t* const row = image.Row( y );
		const uint8_t* const levels = paper.Levels( y );
		for( int x = 0; x < image.Width(); x++ ) {
			row[x] = normalized[levels[x / CPaper::SquareSize]][row[x]];
		}
	}
	// People see fields by where the paper changes, and so there are pale strokes.
	constexpr uint8_t paleStroke = 40;
	for( const size_t pixel : paper.Borders() ) {
		pixels[pixel] = std::max( pixels[pixel], paleStroke );
	}
}
