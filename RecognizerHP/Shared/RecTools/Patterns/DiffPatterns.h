// Which one of two close variants a character image is, seen by the features in which their patterns differ. A diff
// pattern is a weighted sum over a few features of the image and over how much better one of the variants fits. It
// belongs to a pair of patterns of one set, the one with the lower grapheme code first.
#pragma once
#include <Patterns/DiffLevel.h>
#include <Patterns/PatternList.h>
#include <array>

class CPatternsArchive;

struct CDiffPattern {
	struct CTerm {
		uint8_t Feature;
		int8_t Weight;
	};

	CPatternId Second;					// the empty id stands for any
	int16_t Bias;
	int16_t Divisor;
	int16_t WeightFactor;				// of the difference between the weights of the variants
	uint8_t Kind;
	VObj::CArray<CTerm> Terms;
};

// What differs between the files of the recognisers.
struct CDiffPatternsFormat {
	uint8_t UnusedKinds;			// patterns with one of these bits in their kind are not used
	bool IsDivisorFirst;			// it stands before the bias in a record
	bool MayHaveSpareCodes;			// the index may go on beyond the last grapheme code
	bool MayLackDivisor;			// with none above 0 a pattern decides nothing
};

class CDiffPatterns {
public:
	// Replaces all patterns by those of the file that pass the filter.
	void Load( CPatternsArchive&, int featureCount, const CPatternList* filter );
	// Drops the pairs that the list doesn't keep.
	void BuildIndex( const CPatternList& );

	// The pattern for a first and a second pattern of the set, or null. One for a whole grapheme comes before those for
	// single patterns of it.
	const CDiffPattern* Find( CPatternId first, CPatternId second ) const;

protected:
	explicit CDiffPatterns( CDiffPatternsFormat format ) : format( format ) {}

private:
	using CSlot = VObj::CArray<CDiffPattern>;						// sorted by the second ids

	CDiffPatternsFormat format;
	// For each grapheme, as the first one: a slot for the grapheme as a whole and one for each of its patterns, by
	// their variants.
	VObj::CArray<CSlot> slots;
	std::array<int, GraphemeCodeCount + 1> graphemeSlots{};			// where those of a code begin, and their number

	bool IsUsed( const CDiffPattern& pattern ) const { return ( pattern.Kind & format.UnusedKinds ) == 0; }
	const CDiffPattern* Search( CPatternId first, CPatternId second ) const;
};

// The features are the pixels of the raster. Patterns of the kinds 0 and 1 are used.
class CRasterDiffPatterns : public CDiffPatterns {
public:
	CRasterDiffPatterns() : CDiffPatterns( { .UnusedKinds = 0xFE, .IsDivisorFirst = false, .MayHaveSpareCodes = false,
		.MayLackDivisor = false } ) {}
};

// The features are those of the skeleton. Patterns with one of the two lowest bits in their kind are not used.
class CVectorDiffPatterns : public CDiffPatterns {
public:
	CVectorDiffPatterns() : CDiffPatterns( { .UnusedKinds = 0x03, .IsDivisorFirst = true, .MayHaveSpareCodes = true,
		.MayLackDivisor = true } ) {}
};

// How much better the first of two weights is than the second one, in terms of the better one: from -2048 for much
// better to 2048 for much worse.
int RelativeWeightDifference( int firstWeight, int secondWeight, int divisor );
