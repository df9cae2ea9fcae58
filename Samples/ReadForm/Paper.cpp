#include "Paper.h"
#include "InkAreas.h"
#include "Scaling.h"
#include <algorithm>
#include <numeric>

namespace {

// Paper is found on a small image, in which a pixel stands for a square of these.
constexpr int squareSize = 4;
constexpr int squareArea = squareSize * squareSize;
constexpr int leastDifference = 24;					// of two kinds of paper
constexpr int leastContrast = 96;					// of ink and paper, so that the grain of empty paper doesn't become ink

// Dust, or a gray that was scanned in black and white: much darker than all around it, which the end of a thin stroke isn't.
void EraseSpecks( CInkImage& image )
{
	image.Filter( []( const auto& nine ) {
		const uint8_t around = std::max( { nine[0], nine[1], nine[2], nine[3], nine[5], nine[6], nine[7], nine[8] } );
		return around < nine[4] - nine[4] / 4 ? around : nine[4];
	} );
}

// Two specks that touch, or one at the corner of a letter. A stroke only loses its ends.
void ErasePairsOfSpecks( CInkImage& image )
{
	image.Filter( []( const auto& nine ) {
		uint8_t darkest = 0;						// of the pixels around
		uint8_t second = 0;
		for( const int i : { 0, 1, 2, 3, 5, 6, 7, 8 } ) {
			second = std::max( second, std::min( darkest, nine[i] ) );
			darkest = std::max( darkest, nine[i] );
		}
		return std::min( nine[4], second );
	} );
}

ptrdiff_t CountInk( CInkImage& image ) { return std::ranges::count_if( image.Pixels(), CInkAreas::IsInk ); }

// To the mean of each whole square, which has less grain. Around the page are white squares.
CInkImage Shrink( const CInkImage& image, int margin )
{
	CInkImage result( image.Width() / squareSize + 2 * margin, image.Height() / squareSize + 2 * margin );
	for( int y = 0; y < image.Height() / squareSize; y++ ) {
		for( int x = 0; x < image.Width() / squareSize; x++ ) {
			int sum = 0;
			for( int i = 0; i < squareArea; i++ ) {
				sum += image.Darkness( x * squareSize + i % squareSize, y * squareSize + i / squareSize );
			}
			result.SetDarkness( margin + x, margin + y, static_cast<uint8_t>( sum / squareArea ) );
		}
	}
	return result;
}

// The dark edge that the lid of a scanner leaves is thicker than printed strokes. It goes on in the margin, and so is wide.
void WidenDarkEdges( CInkImage& small, int margin, int inkLevel )
{
	const auto widen = [&]( int x, int y, int inwardX, int inwardY ) {
		constexpr int depth = 3;
		if( std::min( small.Darkness( x, y ), small.Darkness( x + depth * inwardX, y + depth * inwardY ) ) >= inkLevel ) {
			for( int i = 1; i < margin; i++ ) {		// filters leave the outermost squares as they are
				small.SetBlack( x - i * inwardX, y - i * inwardY );
			}
		}
	};
	for( int y = margin; y < small.Height() - margin; y++ ) {
		widen( margin, y, 1, 0 );
		widen( small.Width() - margin - 1, y, -1, 0 );
	}
	for( int x = margin; x < small.Width() - margin; x++ ) {
		widen( x, margin, 0, 1 );
		widen( x, small.Height() - margin - 1, 0, -1 );
	}
}

// So many squares wide and high at least.
CInkImage FindWideAreas( CInkImage image, int thickness )
{
	// Each becomes the lightest of a square that begins there, and then the darkest of one that ends there.
	for( int i = 1; i < thickness; i++ ) {
		image.Filter( []( const auto& nine ) { return std::min( { nine[4], nine[5], nine[7], nine[8] } ); } );
	}
	for( int i = 1; i < thickness; i++ ) {
		image.Filter( []( const auto& nine ) { return std::max( { nine[0], nine[1], nine[3], nine[4] } ); } );
	}
	return image;
}

// Fields and whole pages may have a tint, or lie in a shadow. Also has the squares of which the page fills only a part.
CInkImage FindPaper( const CInkImage& image, int inkLevel )
{
	const int thickness = std::clamp( 6 * image.StrokeWidth( inkLevel ), 16, 256 ) / squareSize;	// of what is no stroke
	const int margin = 2 * thickness;
	CInkImage small = Shrink( image, margin );
	WidenDarkEdges( small, margin, inkLevel );
	CInkImage paper = FindWideAreas( small, thickness );
	const std::span pixels = paper.Pixels();
	// Where a thick pen turns, ink is wide, too. So paper that is as dark must be wider.
	std::ranges::transform( pixels, FindWideAreas( paper, 2 * thickness ).Pixels(), pixels.begin(),
		[inkLevel]( uint8_t level, uint8_t wide ) { return level < inkLevel ? level : wide; } );
	// Between two fields the paper around them may be as thin as a stroke, and so are parts of a dark bar with white letters.
	// But they are as dark as where it is wide.
	for( const int direction : { -1, 1 } ) {
		for( size_t i = paper.Width(); i < pixels.size() - paper.Width(); i++ ) {
			const size_t square = direction < 0 ? i : pixels.size() - 1 - i;
			const uint8_t level = std::max( pixels[square + direction], pixels[square + direction * paper.Width()] );
			if( pixels[square] + leastDifference <= level && std::abs( small.Row( 0 )[square] - level ) <= leastDifference / 2 ) {
				pixels[square] = level;
			}
		}
	}
	paper.Filter( std::ranges::max );				// where a tint ends, a square may have only a part of it
	return paper.Copy( { margin, margin, paper.Width() - margin + 1, paper.Height() - margin + 1 } );
}

// What is as light as the paper there becomes white, and what is as dark as ink black.
void TakeOff( const CInkImage& paper, int usualLevel, int inkLevel, CInkImage& image )
{
	// What becomes of each darkness on each paper: a page has too many pixels to divide for each.
	std::vector<std::array<uint8_t, 256>> normalized( 256 );
	for( int level = 0; level < 256; level++ ) {
		// The darker a tint, the coarser its grain, which is no ink either. But ink must remain dark there.
		const int contrastOfTint = std::min( leastContrast + ( level - usualLevel ) * 3 / 4, ( inkLevel - level ) * 3 / 2 );
		const int contrast = std::max( { inkLevel - level, leastContrast, contrastOfTint } );
		for( int darkness = level; darkness < 256; darkness++ ) {
			normalized[level][darkness] = static_cast<uint8_t>( std::min( ( darkness - level ) * 255 / contrast, 255 ) );
		}
	}
	for( int y = 0; y < image.Height(); y++ ) {
		uint8_t* const row = image.Row( y );
		const uint8_t* const levels = paper.Row( y / squareSize );
		for( int x = 0; x < image.Width(); x++ ) {
			row[x] = normalized[levels[x / squareSize]][row[x]];
		}
	}
}

} // namespace

void Normalize( CInkImage& image )
{
	CInkImage clean = image;
	EraseSpecks( clean );
	// So many specks also touch the letters and one another: what is left of them becomes gray again. Fewer are erased below,
	// for fine writing loses by this.
	if( 100 * ( CountInk( image ) - CountInk( clean ) ) > std::ssize( image.Pixels() ) ) {
		image = std::move( clean );
		ErasePairsOfSpecks( image );
		Smooth( image );							// twice would leave thin rules too pale to be found
	}
	const std::span pixels = image.Pixels();
	std::vector<size_t> counts( 256 );				// of the pixels that are so dark or darker
	for( const uint8_t pixel : pixels ) {
		counts[pixel]++;
	}
	std::partial_sum( counts.rbegin(), counts.rend(), counts.rbegin() );
	// What more than so many pixels reach.
	const auto findDarkness = [&counts]( size_t most )
		{ return static_cast<int>( std::ranges::count_if( counts, [most]( size_t count ) { return count > most; } ) ) - 1; };
	const size_t few = std::min<size_t>( pixels.size() / 1000, 100 );
	const int lightest = findDarkness( pixels.size() - 1 - few );
	int usual = findDarkness( ( pixels.size() - 1 ) / 2 );
	int darkest = findDarkness( few );
	// Tinted paper may have white fields, but then its ink is darker still.
	if( darkest - usual < std::min( usual - lightest, leastContrast ) ) {
		std::ranges::transform( pixels, pixels.begin(), []( uint8_t pixel ) { return uint8_t( 255 - pixel ); } );
		usual = 255 - usual;
		darkest = 255 - lightest;
	}
	EraseSpecks( image );
	const int inkLevel = ( usual + 3 * darkest ) / 4;
	TakeOff( FindPaper( image, inkLevel ), usual, darkest, image );
}
