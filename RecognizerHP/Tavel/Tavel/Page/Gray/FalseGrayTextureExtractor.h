// A printed gray background that has become a texture of dots and thin strokes around the writing. It is told by the density of
// its blocks, and filtered away when that leaves the strokes as they are.
#pragma once
#include <ImageStructs/RLEImage.h>

class CFalseGrayTextureExtractor {
public:
	CFalseGrayTextureExtractor( const CRLEImage& strip, int resolution, int lineHeight ) :
		strip( strip ), blockWidth( resolution / 15 ), blockHeight( resolution / 50 ), lineHeight( lineHeight ) {}

	// False when there is no such texture, or when it can't be removed.
	bool Extract();
	// The strip without the texture; no image until that has succeeded.
	const CRLEImage& Output() const { return output; }

private:
	const CRLEImage strip;
	const int blockWidth;
	const int blockHeight;
	const int lineHeight;
	CRLEImage output;
};
