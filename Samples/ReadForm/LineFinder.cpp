#include "LineFinder.h"

std::vector<VObj::CRect> FindLines( const CPnmImage& image )
{
	constexpr int minHeight = 8;
	constexpr int maxGap = 3;				// inside of a line: above the dot of an i, say
	std::vector<VObj::CRect> lines;
	for( int y = 0; y < image.Height(); y++ ) {
		VObj::CRect ink;
		for( int x = 0; x < image.Width(); x++ ) {
			if( image.Darkness( x, y ) >= 128 ) {
				ink = ink.Union( { x, y, x + 1, y + 1 } );
			}
		}
		if( ink.IsEmpty() ) {
			continue;
		}
		if( !lines.empty() && y - lines.back().bottom <= maxGap ) {
			lines.back() = lines.back().Union( ink );
		} else {
			lines.push_back( ink );
		}
	}
	std::erase_if( lines, []( const VObj::CRect& line ) { return line.Height() < minHeight; } );
	return lines;
}
