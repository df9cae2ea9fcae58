// Graphemes that are written in two separate pieces: a letter with an apostrophe or a comma, two apostrophes that are a
// double quote.
#pragma once
#include <Graphemes/GraphemeSet.h>
#include <array>
#include <span>

struct CPreBoundPair {
	enum TConditions : int {
		// These keep the pieces apart, unless the pair has them.
		TopsDiffer = 2, BottomsDiffer = 4, HasWideGap = 512, IsSecondJoined = 1024,
		// These keep the pieces apart if the pair has them.
		IsGap = 8, HasGap = 16, BeginsAtCut = 2048, EndsAtCut = 4096
	};

	GraphemeCode First;
	GraphemeCode Second;
	GraphemeCode Merged;
	uint32_t Conditions;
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
