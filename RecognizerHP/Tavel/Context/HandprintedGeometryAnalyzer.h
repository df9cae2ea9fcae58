// Whether two neighbouring characters stand as high and reach as low as what they are read as would: a capital beside a
// small letter, a quote above, a comma below. The result is 0, or below 0 the less they do.
#pragma once
#include <Context/ContextVariant.h>
#include <array>

class CContextEngine;

// Where the text of a character lies between the lines: classes 0 to 7 for its top, its top without an accent, and the
// same for its bottom.
using CGeometryProfile = std::array<int, 4>;

// Of a position and the next one; 0 when these aren't two images. The punctuation term rates marks by their height. The
// reduced scale takes differences more seriously.
int GetLocalGeometryPenalty( const CContextVariant&, int position, bool hasPunctuationTerm, bool isScaleReduced );
int AnalyzeLocalGeometry( const ContextPosition& first, const ContextPosition& second, const CContextEngine&,
	bool isPitchKnown, bool hasPunctuationTerm, bool isScaleReduced );

// What all candidates of the grapheme have in common.
CGeometryProfile GetGeometryProfile( GraphemeCode, const char16_t* candidates );
