// Which one of two close variants a character image is, seen by the pixels in which their raster patterns differ. A
// diff pattern is a weighted sum over a few pixels of the scaled image and over how much better one of the variants
// fits. It belongs to a pair of raster patterns, the one with the lower grapheme code first.
#pragma once
#include <Patterns/DiffLevel.h>
#include <Patterns/PatternList.h>
#include <array>

class CPatternsArchive;
class CRecVariant;

struct CRasterDiffPattern {
	struct CTerm {
		uint8_t Pixel;					// its place in RasterPatternFeatures::Pixels
		int8_t Weight;
	};
	static constexpr int MaxKind = 1;	// patterns of higher kinds are not used

	CPatternId Second;					// the empty id stands for any
	int16_t Bias;
	int16_t Divisor;
	int16_t WeightFactor;
	uint8_t Kind;
	VObj::CArray<CTerm> Terms;
};

class CRasterDiffPatterns {
public:
	// Replaces all patterns by those of the file that pass the filter. The pixels are those of the raster.
	void Load( CPatternsArchive&, int pixelCount, const CPatternList* filter );
	void Filter( const CPatternList& );

	// The pattern for a first and a second raster pattern, or null. One for a whole grapheme comes before those for
	// single patterns of it.
	const CRasterDiffPattern* Find( CPatternId first, CPatternId second ) const;

private:
	using CSlot = VObj::CArray<CRasterDiffPattern>;					// sorted by the second ids

	// For each grapheme, as the first one: a slot for the grapheme as a whole and one for each of its patterns, by
	// their variants.
	VObj::CArray<CSlot> slots;
	std::array<int, GraphemeCodeCount + 1> graphemeSlots{};			// where those of a code begin, and their number
};

// How much better the raster weight of the first variant is than that of the second: from -2048 for much better to 2048
// for much worse, and 0 if one of them has none.
int RasterWeightDifference( const CRecVariant& first, const CRecVariant& second );
