// Lets the words of a line agree with each other, from the last one to the first: every word is read once more in the
// context of each reading that was kept for the next one.
#pragma once
#include <Context/VectorFragmentComparator.h>
#include <functional>
#include <memory>

class CContextFragment;

struct LineAgreementFragment {
	CContextFragment* WordArc;
	// The best one first. Each is linked to the reading of the next word that it assumes.
	CComparisonCandidateArray Readings;
};

// A word without readings takes no part: its neighbours see each other.
struct LineAgreementTree {
	VObj::CPointerArray<LineAgreementFragment> Fragments;		// in the order of the line
	CContextVariants Variants;					// of the word under way

	void AddWord( CContextFragment& );
};

// Is given each word's chosen reading while the word still holds the others.
using TReadingFinisher = std::function<void( CContextVariant&, CContextFragment& )>;

// Leaves every word with its best reading, and the others among its alternatives when the host wants these.
void RunLineAgreement( LineAgreementTree&, const TReadingFinisher& );
