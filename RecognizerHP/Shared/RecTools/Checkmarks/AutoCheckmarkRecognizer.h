// Checkmarks in fields of any form. The host once shows the empty field; a field is marked when it has black that the empty one
// doesn't explain.
#pragma once
#include <ImageStructs/RLEImage.h>
#include <RecognizerHP/inc/ICheckmarkRecognizerSession.h>

// None when the template has none. An object of the host's in its place is an internal error.
CRLEImage GetTemplateImage( const CAutoCheckmarkTemplate& );

struct CCheckmarkResult {
	static constexpr int FullScore = 1024;

	uint32_t State = ICheckmarkField::Undecided;
	int Score = 0;						// how sure it is, up to 1024
	int BlackPercentage = ICheckmarkField::UnknownPercentage;
};

// All 0 for an image without a body.
CAutoCheckmarkGeometry CalculateAutoCheckmarkGeometry( const CRLEImage& );

// Like CRLEImage::ScaleWidth, but a run that shrinks to nothing keeps a pixel: the thin walls of a box don't vanish.
void ResampleImageWidth( CRLEImage&, int newWidth );

// Compares the field with a template of the empty one, at the place where they fit best.
class CAdvancedAutoCheckmarkRecognizer {
public:
	// Completes a template that has its geometry. Without an image: an internal error.
	static void CreateTemplate( const CRLEImage& emptyField, CAutoCheckmarkTemplate& );
	static void Recognize( const CRLEImage& field, const CAutoCheckmarkTemplate&, CCheckmarkResult& );
};

// Compares only what was measured on both.
class CAutoCheckmarkCalculator {
public:
	// The empty field must have black: an internal error.
	static void Recognize( const CRLEImage& field, const CAutoCheckmarkGeometry& emptyField, CCheckmarkResult& );
};
