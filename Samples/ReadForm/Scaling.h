// Writing of any size becomes as large as what the data has learned.
#pragma once
#include "InkImage.h"

// What four pixels in a row count for a place that is so far from the second one to the third.
constexpr std::array<float, 4> FindShares( float t )
{
	return { ( ( 2 - t ) * t - 1 ) * t / 2, ( ( 3 * t - 5 ) * t * t + 2 ) / 2, ( ( 4 - 3 * t ) * t + 1 ) * t / 2,
		( t - 1 ) * t * t / 2 };
}

// So many times as large, and sharper: strokes of a pixel's width stay dark, and those that nearly touch stay apart.
CInkImage Scale( const CInkImage&, double factor );
// Each pixel becomes the mean of nine.
void Smooth( CInkImage& );
