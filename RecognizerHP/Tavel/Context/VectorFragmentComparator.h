// Decides which readings of a word are better. A comparison is the sum of many small judgements, the rules: some rate a
// reading by itself, others two readings of the same image, or the places where they differ.
//
// The comparator is bound to a word while it works on the word's readings.
#pragma once
#include <Context/ContextTag.h>
#include <Context/ContextVariant.h>

class CContextEngine;
class CContextFragment;

// A reading in a comparison.
struct CComparisonCandidate {
	// The reading of the word that was decided on before, when the word is read in its line.
	const CComparisonCandidate* Left = nullptr;
	CContextVariant* Variant = nullptr;
	int Score = 0;
	int Difference = 0;				// to the candidate before it, or to the first one: 0 or less
	CContextTag Tag;
};

using CComparisonCandidateArray = VObj::CFastArray<CComparisonCandidate, 50>;

class CVectorFragmentComparator {
public:
	explicit CVectorFragmentComparator( CContextEngine& );

	// The neighbour follows the word in its line, or is null.
	void BeginFragment( const CContextFragment*, const CContextFragment* neighbour );
	void EndFragment();

	// Computes the reading's bonus, once. Stops early when the reading falls below the bound.
	void GetVariantBonus( CContextVariant&, int bound );
	// What is taken off for a reading that nobody else can vouch for.
	int GetEmergencyBonus( const CContextVariant& );
	// Puts the best reading first and deletes those that can't win.
	void ExtractBestVariants( CContextVariants& );
	// Ranks a word's readings in the context of its neighbour's, and keeps the best of them.
	void CompareLineVariants( CComparisonCandidateArray& );
};
