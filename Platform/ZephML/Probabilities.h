// From the scores that a classifier gives its classes to their probabilities.
#pragma once
#include <VellObjects/Array.h>
#include <algorithm>
#include <cmath>

namespace ZephML {

// The logarithm of the odds becomes the probability, in place; the sum is 1. Scores that are no numbers are an internal
// error.
template<class T>
void ScoresToProbabilities( VObj::CArray<T>& scores )
{
	const T greatest = *std::max_element( scores.begin(), scores.end() );
	T sum = 0;
	for( T& score : scores ) {
		score = std::exp( score - greatest );
		sum += score;
	}
	VObj::Verify( std::isfinite( sum ) );
	for( T& score : scores ) {
		score /= sum;
	}
}

} // namespace ZephML
