// Prepares gray strips for a binariser. Each filter gives the strip itself when there is nothing to do, else a changed copy.
#pragma once
#include <ImageStructs/GrayImage.h>

using CGrayStrip = VObj::CPtr<CGrayImageBody>;

// Evens the pixels of the paper out when they carry a fine noise; ink stays as it is. The contrasts are those of the columns.
CGrayStrip SmoothBackground( const CGrayStrip&, const VObj::CArray<uint8_t>& contrasts );
// Spreads the levels between paper and ink over the whole range, with a little noise that hides the steps. Equal strips give equal
// results.
CGrayStrip StretchContrast( const CGrayStrip&, const VObj::CArray<uint8_t>& contrasts );
// Blurs a strip that was enlarged by doubling its pixels, if all the rows from one up to another show it.
CGrayStrip BlurDoubledPixels( const CGrayStrip&, int firstRow, int endRow );
