#include "LineFinder.h"
#include <algorithm>

using VObj::CRect;

// The dot of an i, say: much lower than its line, and near to it.
static bool areOneLine( const CRect& upper, const CRect& lower )
{
	const auto [less, more] = std::minmax( { upper.Height(), lower.Height() } );
	return 2 * less < more && 4 * ( lower.top - upper.bottom ) <= more;
}

std::vector<CRect> FindLines( const CPnmImage& image )
{
	constexpr int minHeight = 8;
	std::vector<CRect> bands;
	for( int y = 0; y < image.Height(); y++ ) {
		const CRect ink = image.FindInk( { 0, y, image.Width(), y + 1 } );
		if( ink.IsEmpty() ) {
			continue;
		}
		if( !bands.empty() && bands.back().bottom == y ) {
			bands.back() = bands.back().Union( ink );
		} else {
			bands.push_back( ink );
		}
	}
	std::vector<CRect> lines;
	for( const CRect& band : bands ) {
		if( !lines.empty() && areOneLine( lines.back(), band ) ) {
			lines.back() = lines.back().Union( band );
		} else {
			lines.push_back( band );
		}
	}
	std::erase_if( lines, []( const CRect& line ) { return line.Height() < minHeight; } );
	return lines;
}
