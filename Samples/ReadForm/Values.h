// What is usual among measures, some of which are far off.
#pragma once
#include <VellObjects/Rect.h>
#include <algorithm>
#include <cstdint>
#include <vector>

// So many percent of the values are no greater.
inline int FindValue( std::vector<int> values, int percent )
{
	const auto place = values.begin() + ( std::ssize( values ) - 1 ) * percent / 100;
	std::ranges::nth_element( values, place );
	return *place;
}

// The areas up to this height are half of all, one upon the other: many low ones count less than a few high ones.
inline int FindWeightyHeight( std::vector<VObj::CRect> areas )
{
	std::ranges::sort( areas, {}, &VObj::CRect::Height );
	int64_t balance = 0;
	for( const VObj::CRect& area : areas ) {
		balance += area.Height();
	}
	const auto isHalf = [&balance]( const VObj::CRect& area ) { return ( balance -= 2 * area.Height() ) < 0; };
	const auto place = std::ranges::find_if( areas, isHalf );
	return place == areas.end() ? 0 : place->Height();
}
