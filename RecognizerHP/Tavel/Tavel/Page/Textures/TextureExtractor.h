// Removes textures from the binarised strip of a text line: fine patterns of specks or short strokes in the background of the
// writing. A part of the strip is a texture when it has many tiny objects that are spread evenly, or many short runs that melt
// into solid black under a small dilation.
#pragma once
#include <Tavel/Page/Textures/TextureObjects.h>

// Sizes in pixels, by the resolution of the strip.
struct CTextureSizes {
	explicit CTextureSizes( int resolution );

	int Cell;						// a square of about a quarter inch
	int Dilation;
	CTextureObjectLimits SmallObject;
	int MaxObjectExtent;			// of any object of a texture
	int ShortRun;
	int LargeObject;
};

struct CTextureArea {
	enum TKind : int {
		SparseByCorners,			// its objects hang together by corners too
		Sparse,
		Dense,
		FineDense					// needs a stronger filter
	};

	VObj::CRect Rect;
	TKind Kind;
	CTextureObjectLimits Objects;	// the objects of the texture
};
using CTextureAreas = VObj::CArray<CTextureArea>;

CTextureAreas FindTextures( const CRLEImage&, const CTextureSizes& );

// The strip without textures. Without any, or when hardly anything would be left, the strip itself. The line is a part of it.
CRLEImage RemoveTextures( const CRLEImage&, int resolution, const VObj::CRect& line );
