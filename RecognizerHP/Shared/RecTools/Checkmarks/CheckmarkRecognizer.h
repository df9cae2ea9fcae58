// Recognises one checkmark field of the host.
#pragma once
#include <Checkmarks/AutoCheckmarkRecognizer.h>

void RecognizeCheckmark( ICheckmarkField&, CCheckmarkResult& );

// Cuts the frame and the margins off the image of a field: keeps the rows and columns around its middle that have ink. The answer
// is where the whole field lies, relative to the image then.
VObj::CRect FindCheckmarkFieldArea( CRLEImage& );
