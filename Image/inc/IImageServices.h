// Makes images. Created by the name "Image.ImageServices".
#pragma once
#include <Image/inc/IImage.h>

namespace Image {

class IImageServices : public virtual VObj::IObject {
public:
	// A white gray image. The resolutions are in dots per inch; the two objects are optional.
	virtual VObj::CPtr<IImage> CreateGrayImage( int width, int height, int horizontalResolution, int verticalResolution,
		VObj::IObject*, VObj::IObject* ) = 0;
	enum TDerivation { WritableImage = 4 };
	// An image with the pixels of the other one that can be used as the kind says.
	virtual VObj::CPtr<IImage> CreateDerivedImage( IImage*, int derivation ) = 0;
};

} // namespace Image
