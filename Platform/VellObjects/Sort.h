// Sorting by orders that may be no orders: several of those that rank readings are not transitive. The result is always a
// permutation of the elements, nothing outside the array is touched, and equal elements keep their places.
#pragma once
#include <algorithm>
#include <iterator>
#include <utility>
#include <vector>

namespace VObj {

// compare( a, b ) is below 0 when a goes first, above 0 when b does.
template<class TIterator, class TCompare>
void QuickSort( TIterator first, TIterator last, TCompare compare )
{
	using T = typename std::iterator_traits<TIterator>::value_type;
	constexpr std::ptrdiff_t shortRange = 9;

	const auto count = last - first;
	if( count < shortRange ) {
		for( std::ptrdiff_t i = 1; i < count; i++ ) {
			T value = std::move( first[i] );
			std::ptrdiff_t place = i;
			for( ; place > 0 && compare( value, first[place - 1] ) < 0; place-- ) {
				first[place] = std::move( first[place - 1] );
			}
			first[place] = std::move( value );
		}
		return;
	}
	const TIterator middle = first + count / 2;
	QuickSort( first, middle, compare );
	QuickSort( middle, last, compare );
	std::vector<T> left( std::make_move_iterator( first ), std::make_move_iterator( middle ) );
	auto a = left.begin();
	TIterator b = middle;
	TIterator out = first;
	while( a != left.end() && b != last ) {
		*out++ = compare( *b, *a ) < 0 ? std::move( *b++ ) : std::move( *a++ );
	}
	std::move( a, left.end(), out );
}

template<class TArray, class TCompare>
void QuickSort( TArray& array, TCompare compare ) { QuickSort( std::begin( array ), std::end( array ), compare ); }

} // namespace VObj
