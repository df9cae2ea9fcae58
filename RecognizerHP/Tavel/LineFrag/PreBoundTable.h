// Graphemes that are written in two separate pieces: a letter with an apostrophe or a comma, two apostrophes that are a
// double quote.
#pragma once
#include <Graphemes/GraphemeSet.h>
#include <array>
#include <span>

struct CPreBoundPair {
	GraphemeCode First;
	GraphemeCode Second;
	GraphemeCode Merged;
	uint32_t Conditions;			// in which the pair isn't joined, or only there
	int GapDelta;					// to the quality of the joined one: over a gap, and over a cut through ink
	int CutDelta;
};

struct CPreBoundTable {
	static constexpr size_t PairsCount = 29;

	std::array<CPreBoundPair, PairsCount> Pairs{};		// ascending by their graphemes

	// Those that begin with the grapheme.
	std::span<const CPreBoundPair> FindPairs( GraphemeCode first ) const;
};

extern const CPreBoundTable PreBoundTable;

// Adds the pieces of every grapheme in the set.
void AddPreBoundGraphemes( GraphemeSet& );
