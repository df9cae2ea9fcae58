// Patterns that are compared with the features of a character's skeleton.
#pragma once
#include <Patterns/Patterns.h>

class CImagesAndFeaturesHolder;
class CRecVariant;

class CVectorPatterns : public CPatterns {
public:
	bool HasPatterns( int code ) const;

	// Gives a variant its vector weight, unless it has one or there are no patterns of its grapheme.
	void CalculateDistance( CRecVariant&, CImagesAndFeaturesHolder& ) const;

	// Whether there is a diff pattern for two variants. Their missing vector weights are calculated.
	bool HasDiffPattern( CRecVariant&, CRecVariant&, CImagesAndFeaturesHolder& ) const;
	// Above 0 if the first variant is the worse one; changes its sign with the order of the variants. INT32_MAX if there
	// is no diff pattern for them.
	int GetDiffLevel( const CRecVariant&, const CRecVariant&, CImagesAndFeaturesHolder& ) const;
};

// How much better the vector weight of the first variant is than that of the second: from -2048 for much better to 2048
// for much worse, and 0 if one of them has none.
int VectorWeightRatio( const CRecVariant& first, const CRecVariant& second );
