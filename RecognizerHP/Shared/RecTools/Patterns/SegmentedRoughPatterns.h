// Patterns that are compared with the rough course of a character's contours.
#pragma once
#include <Patterns/Patterns.h>

class CImagesAndFeaturesHolder;
class CRecVariant;

class CSegmentedRoughPatterns : public CPatterns {
public:
	bool HasPatterns( int code ) const;

	// Gives a variant its segmented weight, unless it has one or there are no patterns of its grapheme.
	void CalculateDistance( CRecVariant&, CImagesAndFeaturesHolder& ) const;
};
