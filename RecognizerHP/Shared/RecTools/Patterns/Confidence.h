// What a normalised weight from 0 (best) to 255 (worst) means on the scales of the later stages. Both scales fall
// slowly at first and steeply at the end.
#pragma once
#include <array>
#include <cstdint>

extern const std::array<uint8_t, 256> WeightConfidenceTable;	// 255 to 0
extern const std::array<uint8_t, 256> WeightQualityTable;		// 55 to 0, the quality of a recognition variant
