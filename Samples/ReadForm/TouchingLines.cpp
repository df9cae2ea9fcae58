#include "TouchingLines.h"
#include "InkAreas.h"
#include <algorithm>
#include <span>

using VObj::CRect;

namespace {

// How many letters have their middle in each row: those of a line are apart from those of the next one.
std::vector<int> CountMiddles( const std::vector<CRect>& letters, int letterHeight, int rowCount )
{
	std::vector<int> counts( rowCount );
	for( const CRect& letter : letters ) {
		const bool isWhole = 2 * letter.Height() >= letterHeight && 2 * letter.Height() <= 3 * letterHeight;
		for( int y = letter.top + letter.Height() / 4; isWhole && y < letter.bottom - letter.Height() / 4; y++ ) {
			counts[y]++;
		}
	}
	return counts;
}

// The one with the least ink.
int FindBestRow( const CInkImage& image, const CRect& rows )
{
	int best = rows.top;
	int64_t leastInk = rows.Width() + 1;
	for( int y = rows.top; y < rows.bottom; y++ ) {
		const int64_t count = std::ranges::count_if( std::span( image.Row( y ) + rows.left, rows.Width() ), CInkAreas::IsInk );
		if( count < leastInk ) {
			leastInk = count;
			best = y;
		}
	}
	return best;
}

} // namespace

std::vector<CRect> PartTouchingLines( const CInkImage& image, const CRect& rows )
{
	constexpr int minHeight = 8;
	std::vector<CRect> letters;
	const CInkAreas areas( image.Copy( rows ) );
	std::ranges::copy_if( areas.Rects(), std::back_inserter( letters ), []( const CRect& area ) { return area.Height() >= minHeight; } );
	if( letters.empty() ) {
		return { rows };
	}
	const auto middle = letters.begin() + std::ssize( letters ) / 2;
	std::ranges::nth_element( letters, middle, {}, &CRect::Height );
	const int letterHeight = middle->Height();
	if( 2 * rows.Height() < 3 * letterHeight ) {
		return { rows };
	}

	const std::vector<int> counts = CountMiddles( letters, letterHeight, rows.Height() );
	const int few = std::max( std::ranges::max( counts ) / 10, 1 );		// such as remains of print at the edge of a field
	std::vector<int> cuts{ rows.top };
	int lastMiddle = -1;
	for( int y = 0; y < rows.Height(); y++ ) {
		if( counts[y] <= few ) {
			continue;
		}
		if( lastMiddle >= 0 && lastMiddle + 1 < y ) {
			cuts.push_back( FindBestRow( image, { rows.left, rows.top + lastMiddle + 1, rows.right, rows.top + y } ) );
		}
		lastMiddle = y;
	}
	cuts.push_back( rows.bottom );
	std::vector<CRect> lines;
	for( size_t i = 1; i < cuts.size(); i++ ) {
		// Marks that are too pale for ink make no line.
		if( const CRect ink = image.FindInk( { rows.left, cuts[i - 1], rows.right, cuts[i] } ); !ink.IsEmpty() ) {
			lines.push_back( ink );
		}
	}
	return lines;
}
