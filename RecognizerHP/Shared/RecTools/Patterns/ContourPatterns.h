// Patterns that are compared with the contour features of a character image.
#pragma once
#include <Patterns/Patterns.h>

class CContourPatterns : public CPatterns {
};
