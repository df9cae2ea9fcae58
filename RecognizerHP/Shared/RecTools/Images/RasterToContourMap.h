// Leads from a pixel to the contour that runs along one of its sides. Every crack between black and white belongs to
// one step of one contour, so there is at most one answer. The contours must have points, and must not change
// afterwards.
#pragma once
#include <Images/Contour.h>
#include <VellObjects/Array.h>

class CRasterToContourMap {
public:
	explicit CRasterToContourMap( const CContourImage& );

	// The contour pixel that is this pixel and has a contour on the given side: 0 right, 1 bottom, 2 left, 3 top.
	// Undefined if there is none.
	CContourPixel Find( CImagePoint pixel, int side ) const;

private:
	struct CEntry {
		CContourPixel pixel;
		int16_t y;
		uint8_t side;
	};

	const int left;
	VObj::CArray<int> columns;			// where the entries of each column begin, and where the last ones end
	VObj::CArray<CEntry> entries;		// by column
};
