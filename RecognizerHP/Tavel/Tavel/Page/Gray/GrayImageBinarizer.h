// Turns the gray strip of a text line into black and white.
#pragma once
#include <ImageStructs/GrayImage.h>
#include <ImageStructs/RLEImage.h>
#include <Tavel/Page/TextLineDescriptionExt.h>

// The result has the strip's size. The strip ends with the record's band and may begin above it.
CRLEImage BinarizeGrayImage( const VObj::CPtr<CGrayImageBody>& strip, const CTextLineDescriptionExt& record );
