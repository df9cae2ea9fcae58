// Takes the textures out of a strip and leaves the writing on top of them. Each area is tried with a strong filter first, and with
// a weaker one when that would thin the strokes.
#pragma once
#include <Tavel/Page/Textures/TextureExtractor.h>

// The line is a part of the strip: what was removed from it comes back where it was only a few objects.
CRLEImage RemoveDetectedTextures( const CTextureExtractor&, const CTextureAreas&, const VObj::CRect& line );
