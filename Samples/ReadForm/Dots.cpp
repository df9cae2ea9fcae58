#include "Dots.h"
#include "LineFinder.h"
#include <algorithm>

using VObj::CRect;

namespace {

// What stands between rows without ink.
std::vector<CRect> FindParts( const CPnmImage& image, const CRect& piece )
{
	std::vector<CRect> parts;
	for( int y = piece.top; y < piece.bottom; y++ ) {
		const CRect ink = image.FindInk( { piece.left, y, piece.right, y + 1 } );
		if( ink.IsEmpty() ) {
			continue;
		}
		if( !parts.empty() && parts.back().bottom == y ) {
			parts.back() = parts.back().Union( ink );
		} else {
			parts.push_back( ink );
		}
	}
	return parts;
}

void DrawDot( CPnmImage& image, const CRect& old, int size )
{
	const auto fill = [&image]( const CRect& area, uint8_t darkness ) {
		const CRect inside = area.Intersection( image.Rect() );
		for( int y = inside.top; y < inside.bottom; y++ ) {
			for( int x = inside.left; x < inside.right; x++ ) {
				image.SetDarkness( x, y, darkness );
			}
		}
	};
	fill( { old.left - 1, old.top - 1, old.right + 1, old.bottom + 1 }, 0 );
	const int left = ( old.left + old.right - size + 1 ) / 2;
	fill( { left, old.bottom - size, left + size, old.bottom }, 255 );
}

} // namespace

void MakeDotsUsual( CPnmImage& image )
{
	for( const CWrittenLine& line : FindLines( image ) ) {
		const int size = std::max( ( line.LetterHeight + 3 ) / 7, 2 );
		const int greatestSize = line.LetterHeight * 3 / 10;
		const int leastSize = ( line.LetterHeight + 10 ) / 20;		// less is dirt
		const auto isDot = [=]( const CRect& part ) {
			const auto [less, more] = std::minmax( { part.Width(), part.Height() } );
			return leastSize <= less && more <= greatestSize;
		};
		const std::vector<CRect> pieces = FindPieces( image, line.Ink );
		for( size_t i = 1; i + 1 < pieces.size(); i++ ) {
			const std::vector<CRect> parts = FindParts( image, pieces[i] );
			if( parts.size() > 2 || !std::ranges::all_of( parts, isDot ) ) {
				continue;
			}
			const bool standsOnLine = 6 * std::abs( parts.back().bottom - line.BaseLine ) <= line.LetterHeight;
			if( parts.size() == 2 ) {
				DrawDot( image, parts[0], size );
				DrawDot( image, parts[1], size );
			} else if( standsOnLine && std::max( parts[0].Width(), parts[0].Height() ) < size ) {
				DrawDot( image, parts[0], size );
			}
		}
	}
}
