// In the cells of a form letters are as far apart as words are elsewhere. The module knows such writing, but only if each letter
// keeps to its cell.
#pragma once
#include "LineFinder.h"

// Moves the letters together as they are usually written, with a space for empty cells. What doesn't belong to the lines becomes
// white.
void CloseUpCells( CPnmImage&, std::vector<CWrittenLine>& );
