// What is usual among measures, some of which are far off.
#pragma once
#include <VellObjects/Rect.h>
#include <algorithm>
#include <cstdint>
#include <functional>
#include <vector>

// So many percent of the values are no greater.
inline int FindValue( std::vector<int> values, int percent )
{
	const auto place = values.begin() + ( std::ssize( values ) - 1 ) * percent / 100;
	std::ranges::nth_element( values, place );
	return *place;
}

// The areas up to this height have half of the weight of all: many low ones count less than a few high ones.
template<class T>
int FindWeightyHeight( std::vector<VObj::CRect> areas, T weigh )
{
	std::ranges::sort( areas, {}, &VObj::CRect::Height );
	int64_t rest = 0;
	for( const VObj::CRect& area : areas ) {
		rest += std::invoke( weigh, area );
	}
	rest /= 2;
	const auto isReached = [&]( const VObj::CRect& area ) { return ( rest -= std::invoke( weigh, area ) ) < 0; };
	return std::ranges::find_if( areas.begin(), areas.end() - 1, isReached )->Height();
}
