#include "TouchingLines.h"
#include "InkAreas.h"
#include <algorithm>
#include <span>

using VObj::CRect;

std::vector<CRect> PartTouchingLines( const CInkImage& image, const CRect& rows )
{
	constexpr int minHeight = 8;
	std::vector<CRect> letters;
	const CInkAreas areas( image.Copy( rows ) );
	for( const CRect& area : areas.Rects() ) {
		if( area.Height() >= minHeight ) {
			letters.push_back( area );
		}
	}
	if( letters.empty() ) {
		return { rows };
	}
	const auto middle = letters.begin() + std::ssize( letters ) / 2;
	std::ranges::nth_element( letters, middle, {}, &CRect::Height );
	const int letterHeight = middle->Height();
	if( 2 * rows.Height() < 3 * letterHeight ) {
		return { rows };
	}

	// The middles of the letters of a line are apart from those of the next one.
	std::vector<int> counts( rows.Height() );
	for( const CRect& letter : letters ) {
		const bool isWhole = 2 * letter.Height() >= letterHeight && 2 * letter.Height() <= 3 * letterHeight;
		for( int y = letter.top + letter.Height() / 4; isWhole && y < letter.bottom - letter.Height() / 4; y++ ) {
			counts[y] += std::max( letter.Width() / letterHeight, 1 );		// letters may touch, too
		}
	}
	const int few = std::max( std::ranges::max( counts ) / 10, 1 );		// such as remains of print at the edge of a field
	std::vector<CRect> lines;
	int top = rows.top;
	const auto addLineTo = [&]( int bottom ) {
		// Marks that are too pale for ink make no line.
		if( const CRect ink = image.FindInk( { rows.left, top, rows.right, bottom } ); !ink.IsEmpty() ) {
			lines.push_back( ink );
		}
		top = bottom;
	};
	int lastMiddle = -1;
	for( int y = 0; y < rows.Height(); y++ ) {
		if( counts[y] <= few ) {
			continue;
		}
		if( lastMiddle >= 0 && lastMiddle + 1 < y ) {
			int cut = y;
			int leastInk = rows.Width() + 1;
			for( int row = lastMiddle + 1; row < y; row++ ) {
				const std::span ink( image.Row( rows.top + row ) + rows.left, rows.Width() );
				const auto count = static_cast<int>( std::ranges::count_if( ink, CInkAreas::IsInk ) );
				if( count < leastInk ) {
					leastInk = count;
					cut = row;
				}
			}
			addLineTo( rows.top + cut );
		}
		lastMiddle = y;
	}
	addLineTo( rows.bottom );
	return lines;
}
