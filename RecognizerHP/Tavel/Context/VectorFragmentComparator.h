// Decides which readings of a word are better.
#pragma once
#include <Context/ContextVariant.h>

class CContextFragment;

class CVectorFragmentComparator {
public:
	// The neighbour follows the word in its line, or is null.
	void BeginFragment( const CContextFragment*, const CContextFragment* neighbour );
	void EndFragment();
	// Computes the reading's bonus, once. Stops early when the reading falls below the bound.
	void GetVariantBonus( CContextVariant&, int bound );
};
