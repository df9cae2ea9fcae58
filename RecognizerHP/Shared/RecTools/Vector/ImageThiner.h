// Thins a binary image to a skeleton that is one pixel wide, straight on its run-length rows. The skeleton keeps the ends of
// strokes and is connected as the image was.
#pragma once
#include <ImageStructs/RLEImage.h>

class CImageThiner {
public:
	// The size is the height of the letters.
	CImageThiner( int size, int hairDepth ) : size( size ), hairDepth( hairDepth ) {}

	// Removes hairs that stick out of strokes, no wider than this and a few rows long, and closes notches of one pixel in the
	// strokes' edges: each would become a branch of the skeleton.
	void PrepareImage( CRLEImage&, int hairWidth ) const;
	static void Thin( CRLEImage& );

private:
	const int size;
	const int hairDepth;
};
