// How the recognisers of the first level together decide between two graphemes: a linear rule over what their patterns say of
// both and how large the character is, trained for each pair.
#pragma once
#include <array>
#include <cstdint>

class CImagesAndFeaturesHolder;
class CRecVariant;

namespace VObj {
class CArchive;
}

// How much more confident a recogniser is in the second variant than in the first. Programs of the structure language see
// it.
struct CWeightDifferenceRule {
	int8_t FirstFactor = 1;
	int8_t SecondFactor = -1;
	int16_t Offset = 0;

	// From the weights of the variants, 0 (best) to 255. All bad ones count alike.
	int Apply( int firstWeight, int secondWeight ) const;
};

struct CCombineDiffPattern {
	static constexpr int FeaturesCount = 16;
	static constexpr int StoredSize = 33;
	using CFeatures = std::array<int, FeaturesCount>;

	int32_t FreeTerm = 0;
	std::array<int8_t, FeaturesCount> Coefficients{};
	CWeightDifferenceRule RasterRule;
	CWeightDifferenceRule VectorRule;
	CWeightDifferenceRule ContourRule;
	bool Flag = false;								// kept for whoever writes the files

	// The first variant has the lower code, else it is an internal error. The levels are those of the recognisers' own diff
	// patterns.
	static CFeatures CalculateFeatures( const CImagesAndFeaturesHolder&, const CRecVariant& first, const CRecVariant& second,
		int rasterLevel, int vectorLevel );
	// Above 0 for the first variant.
	int Compare( const CFeatures& ) const;
	void Serialize( VObj::CArchive& );
};
