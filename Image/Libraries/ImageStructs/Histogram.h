// Counts of whole numbers in a closed range. Outside the range all counts are 0.
#pragma once
#include <VellObjects/Array.h>
#include <cstdint>

class CHistogram {
public:
	// A range that ends before it starts is an internal error.
	CHistogram( int min, int max );

	int Min() const noexcept { return min; }
	int Max() const noexcept { return max; }
	// The value lies in the range.
	uint32_t& operator[]( int value ) noexcept { return counts[int64_t( value ) - min]; }
	uint32_t operator[]( int value ) const noexcept { return counts[int64_t( value ) - min]; }
	uint32_t Count( int value ) const noexcept { return min <= value && value <= max ? ( *this )[value] : 0; }

	// Both ends belong to the sum.
	uint32_t GetSum( int from, int to ) const noexcept;
	// The first value with the greatest count. Both ends belong to the search, as far as they lie in the range.
	int FindHistogramMaximum( int from, int to ) const noexcept;
	// The first value from which on the next count is greater, or smaller; the end if there is none before it.
	int FindIncrease( int from, int to ) const noexcept;
	int FindDecrease( int from, int to ) const noexcept;
	// Every count becomes the mean of those two before and two behind it, with the first and the last count standing for
	// what lies beyond. Fewer than five counts are an internal error.
	void Smooth();

private:
	int min;
	int max;
	VObj::CArray<uint32_t> counts;
};
