#include "LetterRows.h"
#include <algorithm>

using VObj::CRect;

std::vector<CRect> JoinRows( std::vector<CRect> rects )
{
	std::erase_if( rects, []( const CRect& rect ) { return rect.IsEmpty(); } );
	std::ranges::sort( rects, {}, &CRect::top );
	std::vector<CRect> joined;
	for( const CRect& rect : rects ) {
		if( !joined.empty() && rect.top < joined.back().bottom ) {
			joined.back() = joined.back().Union( rect );
		} else {
			joined.push_back( rect );
		}
	}
	return joined;
}

std::vector<CRect> FindMiddles( const std::vector<CRect>& letters, int usualHeight )
{
	std::vector<CRect> middles;
	for( const CRect& letter : letters ) {
		const int height = letter.Height();
		if( 2 * height >= usualHeight && 2 * height <= 3 * usualHeight ) {
			middles.push_back( { letter.left, letter.top + height / 4, letter.right, letter.bottom - height / 4 } );
		}
	}
	return JoinRows( std::move( middles ) );
}
