// Recognises a single character that the host delivers by itself.
#pragma once
#include <Character/ImageWithMetrics.h>
#include <RecognizerHP/inc/IRecognizerSession.h>
#include <VellObjects/Memory.h>

class CHandPrintedRecognizerSession;

// The base line counts from the top of the image. An image that can't be read is an internal error.
CImageWithMetrics ReadCharacterImage( Image::IImage*, uint32_t baseLine, uint32_t smallLetterHeight,
	uint32_t flagsValue );

// The best readings, at most 13; none of an image without black.
void RecognizeCharacterImage( const CHandPrintedRecognizerSession&, CImageWithMetrics&,
	VObj::CArray<CharacterVariantOut>&, VObj::IMemoryManager* hostMemoryManager );
