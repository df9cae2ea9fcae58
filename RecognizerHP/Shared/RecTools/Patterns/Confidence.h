// What a normalised weight from 0 (best) to 255 (worst) means on the scales of the later stages. Both scales fall
// slowly at first and steeply at the end.
#pragma once
#include <Patterns/RecResult.h>
#include <algorithm>
#include <array>
#include <cstdint>

extern const std::array<uint8_t, 256> WeightConfidenceTable;	// 255 to 0
extern const std::array<uint8_t, 256> WeightQualityTable;		// 55 to 0, the quality of a recognition variant

// The weight that a recogniser gave the variant, as a quality; 0 when it gave none.
inline int GetWeightQuality( const CRecVariant& variant, CRecVariant::TFlag recognizer, int weight )
{
	return variant.Has( recognizer ) ? WeightQualityTable[std::clamp( weight, 0, 255 )] : 0;
}
