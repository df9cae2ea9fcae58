// Graphemes that are written in two separate pieces: a letter with an apostrophe or a comma, two apostrophes that are a
// double quote.
#pragma once
#include <Graphemes/GraphemeSet.h>
#include <span>

struct CPreBoundPair {
	GraphemeCode First;
	GraphemeCode Second;
	GraphemeCode Merged;
	uint32_t Conditions;			// in which the pair isn't joined, or only there
	int GapDelta;					// to the quality of the joined one: over a gap, and over a cut through ink
	int CutDelta;
};

// Ascending by their graphemes.
std::span<const CPreBoundPair> GetPreBoundPairs() noexcept;
// Adds the pieces of every grapheme in the set.
void AddPreBoundGraphemes( GraphemeSet& );
