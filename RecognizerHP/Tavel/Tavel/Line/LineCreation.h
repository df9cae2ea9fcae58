// Makes the line object of an image.
#pragma once
#include <Tavel/Line/Line.h>

// The line is built, and has the class that suits it: a comb field whose gaps agree with no comb becomes a line of free
// handwriting. The slant of the writing is removed from the image, and the description is moved accordingly. The base slant
// is what was removed before. The flags are CVectorLine::TFlags.
VObj::CPtr<CVectorLine> CreateLine( const CRLEImage&, const CLineDescription&, uint32_t flags, int alphabetIndex,
	VObj::rational baseSlant = 0 );
