// The proportions of a character image that raster patterns know the usual ranges of.
#pragma once
#include <array>

class CImageWithMetrics;

// In percent, and 0 where the whole is 0:
//	0 the image's height, 1 how far its middle row lies above the base line, 2 the rows above the base line, 3 those below,
//	4 the width, all of the height of small letters;
//	5 the width of the image's height.
std::array<int, 6> CalculateShapeFeatures( const CImageWithMetrics& );
