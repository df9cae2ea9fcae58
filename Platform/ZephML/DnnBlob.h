// The input of a network: a batch of objects, each a block of numbers of the same shape. Sources that are no images are
// written by a filler, which the network makes by its class name.
#pragma once
#include <VellObjects/Array.h>
#include <VellObjects/Object.h>

namespace ZephML {

enum TDnnBlobType {
	DBT_Float = 1,
	DBT_Int = 2
};

struct CDnnBlobDesc {
	int BatchLength = 1;
	int BatchWidth = 1;
	int ListSize = 1;
	int Height = 1;
	int Width = 1;
	int Channels = 1;
	TDnnBlobType DataType = DBT_Float;

	int ObjectCount() const { return BatchLength * BatchWidth * ListSize; }
	int ObjectSize() const { return Height * Width * Channels; }
};

class CDnnBlob : public virtual VObj::IObject {
public:
	// All data is 0. A dimension below 1 or a blob of more than 2^28 numbers is an internal error.
	explicit CDnnBlob( const CDnnBlobDesc& );

	const CDnnBlobDesc& GetDesc() const { return desc; }
	// The whole data. Numbers of the other type are an internal error here and below.
	const float* GetData() const;
	// Copies numbers to the beginning of an object. An index outside the blob, or more numbers than an object has, is
	// an internal error.
	void SetObjectData( int index, const float* values, int count );

private:
	const CDnnBlobDesc desc;
	VObj::CArray<float> data;
};

class IDnnSourceBlobFiller : public virtual VObj::IObject {
public:
	// Called once before the first object of a batch.
	virtual void Prepare() = 0;
	// Writes the object with this index from the caller's item.
	virtual void Fill( const void* item, CDnnBlob&, int index ) = 0;
};

} // namespace ZephML
