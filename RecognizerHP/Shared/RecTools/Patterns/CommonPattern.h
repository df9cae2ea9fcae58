// Contour patterns and the search for the one that is nearest to the contour features of a character.
#pragma once
#include <Character/ContourFeatures.h>
#include <Graphemes/PatternId.h>
#include <array>
#include <span>

// As it stands in the file.
struct CContourPattern {
	static constexpr int FeatureCount = std::tuple_size_v<CContourFeatures::array>;

	CPatternId Id;
	// For each feature the value that is expected, from 0 to 31, times 8, and how much the difference counts, from 0
	// (not at all) to 7 (its square).
	std::array<uint8_t, FeatureCount> Features;
};
static_assert( sizeof( CContourPattern ) == 78 );

// The index of the first one of the nearest patterns, if its distance is below the limit; that distance becomes the
// limit. Otherwise -1, and the limit stays.
int FindBestContourPattern( const CContourFeatures&, std::span<const CContourPattern>, int& limit );
