// Operations of morphology on the rows of binary images, for the search of textures.
//
// The squares are anchored at a corner: dilation spreads black to the right and down, erosion keeps a pixel when those to its
// right and below it are black too. So an erosion followed by a dilation of the same size is an opening, and nothing shifts.
#pragma once
#include <ImageStructs/RLEImage.h>

// Every run grows to the right, or shrinks from there.
CRLEImage ExtendRuns( const CRLEImage&, int distance );
// A negative size is an internal error.
CRLEImage DilateDown( const CRLEImage&, int size );
CRLEImage ErodeUp( const CRLEImage&, int size );
// By a square.
CRLEImage DilateImage( const CRLEImage&, int size );
CRLEImage ErodeImage( const CRLEImage&, int size );
// Keeps the pixels that have black directly above or below them.
CRLEImage RemoveVerticallyIsolatedPixels( const CRLEImage& );
// What lies outside of the rectangle becomes white.
CRLEImage RestrictImageToRect( const CRLEImage&, const VObj::CRect& );
// The destination with the source's pixels inside the rectangle. Images of different sizes are an internal error.
CRLEImage PasteImageRect( const CRLEImage& source, const CRLEImage& destination, const VObj::CRect& );
