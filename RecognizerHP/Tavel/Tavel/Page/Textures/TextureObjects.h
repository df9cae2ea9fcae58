// The pieces of black in a part of an image, for the search of textures: a texture consists of many small ones.
#pragma once
#include <ImageStructs/RLEImage.h>
#include <VellObjects/Array.h>
#include <VellObjects/Rect.h>
#include <span>

struct CTextureObject : VObj::CRect {
	int PixelCount = 0;

	int Extent() const { return std::max( Width(), Height() ); }
};

struct CTextureObjectLimits {
	int MaxPixelCount;
	int MaxExtent;

	bool Accept( const CTextureObject& object ) const
		{ return object.PixelCount <= MaxPixelCount && object.Extent() <= MaxExtent; }
};

class CTextureObjects {
public:
	// When runs of neighbouring rows hang together.
	enum TConnectivity {
		ByCorners,				// it is enough that corners touch
		BySides,				// they must share a column
		ByLongRuns				// and both be longer than one pixel
	};

	// Of an image's part; the coordinates are those of the image.
	CTextureObjects( const CRLEImage&, const VObj::CRect&, TConnectivity );

	std::span<const CTextureObject> Objects() const { return objects; }
	int Count() const { return static_cast<int>( objects.size() ); }
	// The object of a run. The runs of the part are counted row by row.
	const CTextureObject& ObjectOfRun( int run ) const { return objects[labels[run]]; }

private:
	VObj::CArray<CTextureObject> objects;
	VObj::CArray<int> labels;					// by run
};
