// Turns gray images into binary ones. There are two roads: the transformation services
// ("Image.ImageTransformationServices"), and the transformer whose class an algorithm description
// ("Image.AlgorithmClass") names.
#pragma once
#include <Image/inc/IImage.h>
#include <VellObjects/Array.h>
#include <VellObjects/Rect.h>
#include <VellObjects/Strings.h>

namespace Image {

// Created by the name "Image.BinarizationParams".
class IBinarizationParams : public virtual VObj::IObject {
public:
	// The region is the body of a text line: paper and ink are measured there, but not in the excluded rectangles. Letters reach
	// above and below it, so all rows are binarised. The columns beside it become white.
	virtual void SetRegion( const VObj::CRect& ) = 0;
	virtual void SetExcludedRects( const VObj::CArray<VObj::CRect>& ) = 0;
	// Settings of the algorithm; 0 leaves the choice to it.
	virtual void SetOption1( int ) = 0;
	virtual void SetOption2( int ) = 0;
	virtual void SetOption3( int ) = 0;
	virtual void SetOption4( int ) = 0;
};

class IBinarizationResult : public virtual VObj::IObject {
public:
	// Binary, of the gray image's size.
	virtual VObj::CPtr<IImage> GetBinaryImage() = 0;
};

class IImageTransformationServices : public virtual VObj::IObject {
public:
	// Null when the services can't binarise the image.
	virtual VObj::CPtr<IBinarizationResult> Binarize( IImage* gray, IBinarizationParams*,
		const VObj::CUnicodeString& name ) = 0;
};

class IAlgorithm : public virtual VObj::IObject {
public:
	virtual void SetName( const VObj::CUnicodeString& ) = 0;
	virtual void SetParams( VObj::IObject* ) = 0;
	// The class of the transformer that carries the algorithm out.
	virtual VObj::CUnicodeString GetClassName() const = 0;
	virtual VObj::IObject* GetParams() const = 0;
};

class IImageTransformer : public virtual VObj::IObject {
public:
	virtual void Run( IImage*, VObj::IObject* params, int ) = 0;
	virtual VObj::CPtr<IImage> GetOutput() = 0;
};

} // namespace Image
