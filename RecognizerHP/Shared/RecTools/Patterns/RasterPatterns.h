// Patterns that are compared with the blackness of a character image, cell by cell.
#pragma once
#include <Patterns/Patterns.h>

class CRasterPatterns : public CPatterns {
};
