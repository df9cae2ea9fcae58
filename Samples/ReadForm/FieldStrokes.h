// What tells the strokes of a field from writing and from the grain of the paper. They may be pale, dotted and blurred.
#pragma once
#include "Rules.h"
#include <algorithm>
#include <ranges>

namespace FieldStrokes {

constexpr uint8_t LeastDarkness = CRule::PaleInk;

inline bool HasInk( const CInkImage& image, const VObj::CRect& place ) { return image.HasInk( place, LeastDarkness ); }
// For each pixel that a stroke is long.
int MeasureInk( const CInkImage&, const VObj::CRect& stroke );
// In a tenth of what is straight between its corners.
bool HasGaps( const CInkImage&, const VObj::CRect& stroke, int corner );
// Whether the upper or the lower edge of a rule is a stroke between two columns.
bool HasEdge( const CInkImage&, const CRule&, int CRule::CRows::* edge, double left, double right );

// Whether there is ink in each stretch of the way. The sum of some pixels tells a pale or dotted stroke from the grain of the
// paper.
bool IsWhole( int first, int last, auto sumInk )
{
	const int count = std::max( ( last - first ) / std::clamp( ( last - first ) / 7, 3, 12 ), 1 );
	for( int i = 0; i < count; i++ ) {
		const int begin = first + ( last - first ) * i / count;
		const int end = first + ( last - first ) * ( i + 1 ) / count;
		int sum = 0;
		for( int place = begin; place < end; place++ ) {
			sum += std::min( sumInk( place ), 3 * LeastDarkness );
		}
		if( sum < LeastDarkness * ( end - begin ) ) {
			return false;
		}
	}
	return first < last;
}

// In hatching, all rows or columns beside a stroke have about as much ink as itself. Beside a rule or a wall some have little,
// even if it is dotted. The ink is counted at a distance before and behind it.
bool IsAmongHatching( int ownInk, auto countBefore, auto countBehind )
{
	const auto isFree = [&]( int distance )
		{ return 2 * std::min( countBefore( distance ), countBehind( distance ) ) <= ownInk; };
	return std::ranges::none_of( std::views::iota( 2, 11 ), isFree );		// next to it is its blur
}

} // namespace FieldStrokes
