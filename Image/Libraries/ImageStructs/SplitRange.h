// Even division of a range.
#pragma once

// Divides a length into whole parts that differ by at most 1: part k lies between bounds k and k + 1. Writes count + 1
// bounds, from 0 to the total. A negative total has empty parts only.
inline void SplitRangeEvenly( int total, int count, int* bounds ) noexcept
{
	const int step = total > count ? total / count : 0;
	const int rest = total > count ? total % count : total;
	int carried = count / 2;
	bounds[0] = 0;
	for( int k = 1; k <= count; k++ ) {
		carried += rest;
		bounds[k] = bounds[k - 1] + step;
		if( carried >= count ) {
			carried -= count;
			bounds[k]++;
		}
	}
}
