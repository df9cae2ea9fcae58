// What the vector patterns know of a character: a fixed row of yes/no features of its corrected vector image.
//
// A symbol has 224 of them: where its strokes end, turn and extend, in nine overlapping zones of its box, which shapes
// they have, how often a line across the box meets one, and how the ink is spread. A checkmark has 128: how many ends,
// lengths and crossings of each kind there are. A count is a run of features, as many of them set as were counted.
#pragma once
#include <cstdint>
#include <span>
#include <vector>

class CVectorImage;

class CVectorFeaturesHolder {
public:
	virtual ~CVectorFeaturesHolder() = default;

	// From a finished image. An image without chains has no features.
	virtual void Calculate( const CVectorImage& ) = 0;

	// A byte for each feature, 0 or 1.
	std::span<const uint8_t> Features() const { return features; }

protected:
	explicit CVectorFeaturesHolder( int size ) : features( size ) {}

	std::vector<uint8_t> features;
};

class CVectorFeaturesSymbolHolder : public CVectorFeaturesHolder {
public:
	CVectorFeaturesSymbolHolder() : CVectorFeaturesHolder( 224 ) {}

	void Calculate( const CVectorImage& ) override;
};

class CVectorFeaturesCheckmarkHolder : public CVectorFeaturesHolder {
public:
	CVectorFeaturesCheckmarkHolder() : CVectorFeaturesHolder( 128 ) {}

	void Calculate( const CVectorImage& ) override;
};

// The indices of the present features: first all multiples of 4, then those that leave 1, 2 and 3.
std::vector<int> BuildFeatureIndexList( const CVectorFeaturesHolder& );
