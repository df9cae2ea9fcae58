// Turns the gray strip of a text line into black and white. The image services do that itself; the strip is prepared for them,
// and textures are taken out of what they give.
#pragma once
#include <ImageStructs/GrayImage.h>
#include <ImageStructs/RLEImage.h>
#include <Tavel/Page/Gray/GrayColumnStatistics.h>
#include <Tavel/Page/TextLineDescriptionExt.h>

class CGrayImageBinarizer {
public:
	// The strip ends with the record's band and may begin above it. Its pixels stay as they are.
	CGrayImageBinarizer( const VObj::CPtr<CGrayImageBody>& strip, const CTextLineDescriptionExt& record ) :
		strip( strip ), record( record ), rows( *strip, record ) {}

	// Runs once. The result has the strip's size.
	CRLEImage BinarizeGrayImage();

private:
	VObj::CPtr<CGrayImageBody> strip;			// each filter may put a changed copy here
	const CTextLineDescriptionExt& record;
	const CStripRows rows;

	VObj::CArray<VObj::CRect> FindExcludedRects() const;
	CRLEImage Binarize( const VObj::CRect& inkRect ) const;
	CRLEImage WithoutTextures( const CRLEImage& ) const;
};
