// Removes textures from the binarised strip of a text line: fine patterns of specks or short strokes in the background of the
// writing. A part of the strip is a texture when it has many tiny objects that are spread evenly, or many short runs that melt
// into solid black under a small dilation.
#pragma once
#include <Tavel/Page/Textures/TextureObjects.h>

struct CTextureArea {
	enum TKind : int {
		SparseByCorners,			// its objects hang together by corners too
		Sparse,
		Dense,
		FineDense					// needs a stronger filter
	};

	VObj::CRect Rect;
	TKind Kind;
	CSmallObjectDeterminant Objects;	// the objects of the texture

	bool IsSparse() const { return Kind == SparseByCorners || Kind == Sparse; }
	// Those of a part of an image, as they hang together in a texture of this kind.
	CConnectedObjectsFinder FindObjects( const CRLEImage& image, const VObj::CRect& part ) const
		{ return Kind == SparseByCorners ? Find8ConnectedObjects( image, part ) : Find4ConnectedObjects( image, part ); }
};
using CTextureAreas = VObj::CArray<CTextureArea>;

// A strip, and sizes in its pixels, which go by its resolution.
class CTextureExtractor {
public:
	CTextureExtractor( int resolution, const CRLEImage& strip );

	const CRLEImage Strip;
	const int CellSize;					// a square of about a quarter inch
	const int DilationStep;
	const CSmallObjectDeterminant SmallObject;
	const int MaxObjectExtent;			// of any object of a texture
	const int ShortRun;
	const int LargeObject;

	// Without a usable resolution nothing is small or large, and there are none.
	CTextureAreas FindTextures() const;
};

// The strip without textures. Without any, or when hardly anything would be left, the strip itself. The line is a part of it.
CRLEImage RemoveTextures( const CRLEImage&, int resolution, const VObj::CRect& line );
