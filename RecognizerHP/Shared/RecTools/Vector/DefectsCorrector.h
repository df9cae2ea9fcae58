// Repairs what thinning and tracing leave in a vector image that is being built: loops that are strokes, chains that
// lie on each other, and dots without a length.
#pragma once
#include <Vector/VectorImage.h>

class CDefectsCorrector {
public:
	// The bounds are those of the raster image.
	CDefectsCorrector( CVectorImage& image, CImageRect bounds ) : image( image ), bounds( bounds ) {}

	void CorrectDefects();

private:
	CVectorImage& image;
	const CImageRect bounds;

	bool TurnLoopsIntoSpurs();
	bool RemoveDuplicateChains();
	void FixSinglePointChains();
};
