// What is usual among measures, some of which are far off.
#pragma once
#include <algorithm>
#include <vector>

// So many percent of the values are no greater.
inline int FindValue( std::vector<int> values, int percent )
{
	const auto place = values.begin() + ( std::ssize( values ) - 1 ) * percent / 100;
	std::ranges::nth_element( values, place );
	return *place;
}
