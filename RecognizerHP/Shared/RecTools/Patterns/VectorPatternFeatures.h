// The vector features of one character, together with the corrected copy of its vector image that they were taken from.
#pragma once
#include <Vector/VectorFeatures.h>
#include <Vector/VectorImage.h>
#include <memory>
#include <vector>

class CImageWithMetrics;

class VectorPatternFeatures {
public:
	// The option asks for upright strokes; the kind is that of checkmarks or of symbols. The vector image is left
	// alone.
	VectorPatternFeatures( const CImageWithMetrics&, const CVectorImage&, bool option, bool isCheckmark );

	bool Option() const { return option; }
	bool IsCheckmark() const { return isCheckmark; }
	const CVectorImage& Image() const { return *image; }
	const CVectorFeaturesHolder& Holder() const { return *holder; }
	// Of the present features, as BuildFeatureIndexList gives them.
	const std::vector<int>& Index() const { return index; }

private:
	const bool option;
	const bool isCheckmark;
	const VObj::CPtr<CVectorImage> image;
	const std::unique_ptr<CVectorFeaturesHolder> holder;
	std::vector<int> index;
};
