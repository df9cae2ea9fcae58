// What is usual among measures, some of which are far off.
#pragma once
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

// The values up to this one make up half of the sum of all their powers: many small ones count less than a few great ones.
inline int FindWeightyValue( std::vector<int> values, int power )
{
	std::ranges::sort( values );
	const auto weigh = [power]( int value ) { return power == 1 ? int64_t( value ) : int64_t( value ) * value; };
	int64_t rest = 0;
	for( const int value : values ) {
		rest += weigh( value );
	}
	rest /= 2;
	const auto isReached = [&]( int value ) { return ( rest -= weigh( value ) ) < 0; };
	return *std::ranges::find_if( values.begin(), values.end() - 1, isReached );
}
