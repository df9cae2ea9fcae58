// What a diff pattern with neutral values decides by: numbers, some of which may be undefined, and a decision that is clear
// without them.
#pragma once
#include <Patterns/RecResult.h>
#include <climits>

class CAdditionalPatternsContainer;
class CImagesAndFeaturesHolder;
class CImageTools;

class CDiffPatternFeatures {
public:
	enum TDecision { NoDecision, FirstAlternative, SecondAlternative };

	int GetFeaturesCount() const { return features.Size(); }
	bool IsFeatureDefined( int index ) const { return features[index] != undefined; }
	double GetFeature( int index ) const { return features[index]; }
	TDecision GetPresetDecision() const { return decision; }

protected:
	static constexpr int32_t undefined = INT_MIN;

	VObj::CFastArray<int32_t, 18> features;
	TDecision decision = NoDecision;

	CDiffPatternFeatures() = default;
};

// Of two variants of one character image, the lower code first: what the recognisers say of them, and how large the character
// is. All are defined.
class CDefaultDiffPatternFeatures : public CDiffPatternFeatures {
public:
	static constexpr int Count = 18;

	CDefaultDiffPatternFeatures( const CRecVariant& first, const CRecVariant& second, CImagesAndFeaturesHolder&,
		const CAdditionalPatternsContainer& );

	int operator[]( int index ) const { return features[index]; }
};

// Of one variant: whether the character was crossed out (the first alternative) or is that grapheme.
class CErasureDiffPatternFeatures : public CDiffPatternFeatures {
public:
	static constexpr int Count = 9;
	static constexpr int StructQualityIndex = 6;

	CErasureDiffPatternFeatures( const CRecVariant&, CImageTools& );
};
