// The geometry of a character as the input of a network: three proportions to a scale.
#pragma once
#include <ZephML/DnnBlob.h>
#include <cstdint>

// The item that the network's caller hands over.
struct CDnnGeometry {
	int32_t Scale;
	int32_t Values[3];
};

class IGeometrySourceDnnBlobFiller : public ZephML::IDnnSourceBlobFiller {
public:
	static constexpr int FeatureCount = 3;

	// A scale of 0 is an internal error.
	virtual void GetGeometryFeatures( const CDnnGeometry&, float* features ) const = 0;
};

// Made by networks under the name "ZephGeometrySourceBlobFiller".
class CGeometrySourceDnnBlobFiller : public IGeometrySourceDnnBlobFiller {
public:
	void Prepare() override {}
	// The item is a CDnnGeometry. The objects of the blob must be rows of FeatureCount numbers.
	void Fill( const void* item, ZephML::CDnnBlob&, int index ) override;
	void GetGeometryFeatures( const CDnnGeometry&, float* features ) const override;
};
