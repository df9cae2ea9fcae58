// A printed gray background that has become a texture of dots and thin strokes around the writing. It is told by the density of
// its blocks, and filtered away when that leaves the strokes as they are.
#pragma once
#include <ImageStructs/RLEImage.h>

// False, and no result, when there is no such texture, or when it can't be removed.
bool ExtractFalseGrayTexture( const CRLEImage& strip, int resolution, int lineHeight, CRLEImage& result );
