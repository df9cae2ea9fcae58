// What the raster, vector, contour and segmented patterns say of a character, weighed together.
#pragma once
#include <Patterns/Patterns.h>

class CCombinePatterns : public CPatterns {
};
