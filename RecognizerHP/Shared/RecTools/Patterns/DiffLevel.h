// How strongly a diff pattern prefers one of two variants. The sign tells which one, and 0 decides nothing.
#pragma once
#include <algorithm>
#include <cstdint>

inline constexpr int NoDiffLevel = INT32_MAX;		// there is no diff pattern for the two

// A whole number as a level. However large it is, it keeps its sign, can be negated, and is not taken for NoDiffLevel.
inline int ToDiffLevel( double value )
{
	constexpr double highest = NoDiffLevel - 1;
	return static_cast<int>( std::clamp( value, -highest, highest ) );
}
