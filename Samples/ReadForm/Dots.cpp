#include "Dots.h"
#include "LineFinder.h"
#include <algorithm>

using VObj::CRect;

namespace {

void DrawDot( CPnmImage& image, const CRect& old, int size )
{
	image.Fill( image.Rect().Intersection( { old.left - 1, old.top - 1, old.right + 1, old.bottom + 1 } ), 0 );
	const int left = ( old.left + old.right - size + 1 ) / 2;
	image.Fill( image.Rect().Intersection( { left, old.bottom - size, left + size, old.bottom } ), 255 );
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
			const std::vector<CRect> parts = FindBands( image, pieces[i] );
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
