// Even division in whole numbers, for whoever scales an image to a raster.
#pragma once

// Divides a length into parts that differ by 1 at most, the longer ones spread evenly. Fills count + 1 bounds, from 0
// to the total; count is at least 1.
inline void SplitRangeEvenly( int total, int count, int* bounds )
{
	const int part = total > count ? total / count : 0;
	const int rest = total - part * count;
	int gathered = count / 2;
	bounds[0] = 0;
	for( int i = 1; i <= count; i++ ) {
		gathered += rest;
		bounds[i] = bounds[i - 1] + part;
		if( gathered >= count ) {
			gathered -= count;
			bounds[i]++;
		}
	}
}
