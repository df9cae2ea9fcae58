// What is usual among measures, some of which are far off.
#pragma once
#include <VellObjects/Rect.h>
#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <utility>
#include <vector>

// So many percent of the values are no greater.
template<class T>
T FindValue( std::vector<T> values, int percent )
{
	const auto place = values.begin() + ( std::ssize( values ) - 1 ) * percent / 100;
	std::ranges::nth_element( values, place );
	return *place;
}

// The middle of those that are nearest to each other.
inline double FindLevel( std::vector<double> values, double tolerance )
{
	std::ranges::sort( values );
	double level = 0;
	ptrdiff_t most = 0;
	for( auto first = values.begin(); first != values.end(); ++first ) {
		const auto end = std::upper_bound( first, values.end(), *first + 2 * tolerance );
		if( end - first > most ) {
			most = end - first;
			level = ( *first + *( end - 1 ) ) / 2;
		}
	}
	return level;
}

// The values up to this one have half of all weight.
inline int FindWeightyValue( std::vector<std::pair<int, int64_t>> valuesAndWeights )
{
	std::ranges::sort( valuesAndWeights );
	int64_t balance = 0;							// the weight of the greater ones less that of those up to here
	for( const auto& [value, weight] : valuesAndWeights ) {
		balance += weight;
	}
	for( const auto& [value, weight] : valuesAndWeights ) {
		balance -= 2 * weight;
		if( balance < 0 ) {
			return value;
		}
	}
	return 0;
}

// The areas up to this height are half of all, one upon the other: many low ones count less than a few high ones.
inline int FindWeightyHeight( const std::vector<VObj::CRect>& areas )
{
	std::vector<std::pair<int, int64_t>> heights;
	for( const VObj::CRect& area : areas ) {
		heights.emplace_back( area.Height(), area.Height() );
	}
	return FindWeightyValue( std::move( heights ) );
}
