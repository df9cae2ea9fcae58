#include "Paper.h"
#include <algorithm>
#include <array>
#include <numeric>

namespace {

// Paper is found on a small image, in which a pixel stands for a square of these.
constexpr int squareSize = 4;
constexpr int leastDifference = 24;					// of two kinds of paper
constexpr int leastContrast = 96;					// of ink and paper, so that the grain of empty paper doesn't become ink

// How many pixels are so light or lighter.
using CLevelCounts = std::array<size_t, 256>;

CLevelCounts CountLevels( std::span<const uint8_t> pixels )
{
	CLevelCounts counts{};
	for( const uint8_t pixel : pixels ) {
		counts[pixel]++;
	}
	std::partial_sum( counts.begin(), counts.end(), counts.begin() );
	return counts;
}

// Of a pixel for which so many are lighter.
int FindLevel( const CLevelCounts& counts, size_t rank )
	{ return static_cast<int>( std::ranges::upper_bound( counts, rank ) - counts.begin() ); }

// To the mean of each whole square, which has less grain. Around them is the usual paper.
CInkImage Shrink( const CInkImage& image, int usual )
{
	CInkImage result( image.Width() / squareSize + 3, image.Height() / squareSize + 3 );
	result.Fill( result.Rect(), static_cast<uint8_t>( usual ) );
	for( int y = 1; y <= image.Height() / squareSize; y++ ) {
		for( int x = 1; x <= image.Width() / squareSize; x++ ) {
			int sum = 0;
			for( int i = 0; i < squareSize * squareSize; i++ ) {
				sum += image.Darkness( ( x - 1 ) * squareSize + i % squareSize, ( y - 1 ) * squareSize + i / squareSize );
			}
			result.SetDarkness( x, y, static_cast<uint8_t>( sum / ( squareSize * squareSize ) ) );
		}
	}
	return result;
}

constexpr auto lightest = []( uint8_t a, uint8_t b ) { return std::min( a, b ); };
constexpr auto darkest = []( uint8_t a, uint8_t b ) { return std::max( a, b ); };

// Each pixel becomes the lightest or darkest of a square that begins there, or with -1 ends there.
void Spread( CInkImage& image, int size, int direction, auto choose )
{
	for( int i = 1; i < size; i++ ) {
		image.Filter( [=]( const uint8_t* above, const uint8_t* own, const uint8_t* below ) {
			const uint8_t* const next = direction > 0 ? below : above;
			return choose( choose( own[0], own[direction] ), choose( next[0], next[direction] ) );
		} );
	}
}

// Without strokes: fields and whole pages may have a tint, or lie in a shadow.
CInkImage FindPaper( const CInkImage& small, int strokeWidth )
{
	CInkImage paper = small;
	const int thickness = std::clamp( 6 * strokeWidth, 16, 256 ) / squareSize;		// of what is no stroke any more
	Spread( paper, thickness, 1, lightest );
	Spread( paper, thickness, -1, darkest );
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

// Black pixels without a neighbour: grays of a page that was scanned in black and white.
void EraseSpecks( CInkImage& image )
{
	image.Filter( []( const uint8_t* above, const uint8_t* own, const uint8_t* below ) {
		return *own & ( above[-1] | above[0] | above[1] | own[-1] | own[1] | below[-1] | below[0] | below[1] );
	} );
}

// What is as light as the paper there becomes white. People see fields by where the paper changes: there are pale strokes.
void TakeOff( CInkImage paper, int paperLevel, int inkLevel, CInkImage& image )
{
	constexpr uint8_t paleStroke = 20;
	constexpr int thickness = 2;					// of these
	CInkImage lighterPaper = paper;
	// Where a tint ends, a square may have only a part of it.
	for( const int direction : { -1, 1 } ) {
		Spread( paper, 2, direction, darkest );
		Spread( lighterPaper, 2, direction, lightest );
	}
	const int grain = std::max( paperLevel - FindLevel( CountLevels( paper.Pixels() ), paper.Pixels().size() / 2 ), 0 );
	// For each level of the paper, what becomes of those of the pixels.
	std::vector<std::array<uint8_t, 256>> normalized( 256 );
	for( int i = 0; i < std::ssize( normalized ); i++ ) {
		const int level = i + grain;
		for( int pixel = 0; pixel < 256; pixel++ ) {
			const int contrast = std::max( inkLevel - level, leastContrast );
			normalized[i][pixel] = static_cast<uint8_t>( std::clamp( ( pixel - level ) * 255 / contrast, 0, 255 ) );
		}
	}
	for( int y = 0; y < image.Height(); y++ ) {
		uint8_t* const row = image.Row( y );
		const uint8_t* const below = image.Row( std::min( y + thickness, image.Height() - 1 ) );
		const uint8_t* const levels = paper.Row( y / squareSize + 1 ) + 1;
		const uint8_t* const lighterLevels = lighterPaper.Row( y / squareSize + 1 ) + 1;
		for( int x = 0; x < image.Width(); x++ ) {
			const int level = levels[x / squareSize];
			const int lighterLevel = lighterLevels[x / squareSize];
			const auto isTint = [middle = ( level + lighterLevel ) / 2]( uint8_t pixel ) { return pixel > middle; };
			const uint8_t pixel = row[x];
			row[x] = normalized[level][pixel];
			if( level - lighterLevel >= leastDifference && ( isTint( pixel ) != isTint( below[x] )
				|| isTint( pixel ) != isTint( row[std::min( x + thickness, image.Width() - 1 )] ) ) )
			{
				row[x] = std::max( row[x], paleStroke );
			}
		}
	}
}

} // namespace

void Normalize( CInkImage& image )
{
	constexpr size_t largestSpeck = 100;
	const std::span pixels = image.Pixels();
	const CLevelCounts counts = CountLevels( pixels );
	const size_t few = std::min( pixels.size() / 1000, largestSpeck );
	const int paperLevel = FindLevel( counts, ( pixels.size() - 1 ) / 2 );	// no higher, or both polarities may seem wrong
	const int inkLevel = FindLevel( counts, pixels.size() - 1 - few );
	// Tinted paper may have white fields, but then its ink is darker still.
	if( inkLevel - paperLevel < std::min( paperLevel - FindLevel( counts, few ), leastContrast ) ) {
		std::ranges::transform( pixels, pixels.begin(), []( uint8_t pixel ) { return uint8_t( 255 - pixel ); } );
		return Normalize( image );
	}
	if( !image.HasGrays() ) {
		EraseSpecks( image );
	}
	const int strokeWidth = image.StrokeWidth( ( paperLevel + 3 * inkLevel ) / 4 );
	TakeOff( FindPaper( Shrink( image, paperLevel ), strokeWidth ), paperLevel, inkLevel, image );
}
