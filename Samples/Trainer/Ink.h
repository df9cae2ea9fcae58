// The black pixels of a character.
#pragma once
#include <ImageStructs/RasterImage.h>
#include <ImageStructs/RLEImage.h>

template<class TOperation>
void ForEachBlackPixel( const CRLEImage& image, TOperation operation )
{
	const CRLERun* run = image->Rows();
	for( int y = 0; y < image->Height(); y++, run++ ) {
		for( ; !run->IsRowEnd(); run++ ) {
			for( int x = run->start; x < run->end; x++ ) {
				operation( x, y );
			}
		}
	}
}

// Without white margins. No image if nothing is black.
CRLEImage TrimToInk( CRLEImage );
inline CRLEImage TrimToInk( const CRasterImage& image ) { return TrimToInk( RasterToRLEImage( image ) ); }

// How many strokes the image consists of. They may lean, but each is a piece of its own. None if there is anything else.
int CountStrokes( const CRLEImage& );
