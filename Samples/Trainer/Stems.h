// Many people begin a 1 with an upstroke and give an I two bars, even if few of the sheets' writers do. These strokes are added to
// a bare one with the same pen.
#pragma once
#include <ImageStructs/RLEImage.h>
#include <random>

// From the lower left to its top.
CRLEImage AddUpstroke( const CRLEImage& stem, std::mt19937& );
// Across both of its ends.
CRLEImage AddBars( const CRLEImage& stem, std::mt19937& );
