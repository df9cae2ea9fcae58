#include <ImageStructs/Histogram.h>
#include <algorithm>

CHistogram::CHistogram( int min, int max ) : min( min ), max( max )
{
	VObj::Verify( min <= max );
	counts.resize( int64_t( max ) - min + 1 );
}

uint32_t CHistogram::GetSum( int from, int to ) const noexcept
{
	uint32_t sum = 0;
	for( int64_t value = std::max( from, min ); value <= std::min( to, max ); value++ ) {
		sum += ( *this )[static_cast<int>( value )];
	}
	return sum;
}

int CHistogram::FindHistogramMaximum( int from, int to ) const noexcept
{
	int best = std::max( from, min );
	for( int64_t value = best; value <= std::min( to, max ); value++ ) {
		best = counts[value - min] > Count( best ) ? static_cast<int>( value ) : best;
	}
	return best;
}

int CHistogram::FindIncrease( int from, int to ) const noexcept
{
	while( from < to && Count( from + 1 ) <= Count( from ) ) {
		from++;
	}
	return from;
}

int CHistogram::FindDecrease( int from, int to ) const noexcept
{
	while( from < to && Count( from + 1 ) >= Count( from ) ) {
		from++;
	}
	return from;
}

void CHistogram::Smooth()
{
	const int last = static_cast<int>( counts.size() ) - 1;
	VObj::Verify( last >= 4 );
	const VObj::CArray<uint32_t> old = counts;
	for( int i = 0; i <= last; i++ ) {
		const int sum = static_cast<int>( old[std::max( i - 2, 0 )] + old[std::min( i + 2, last )] );
		counts[i] = sum / 2;
	}
}
