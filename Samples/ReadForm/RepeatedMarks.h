// Brackets, corners, circles or bars that a form has printed for each digit or each line. Nobody writes the same mark so often
// at exactly equal distances.
#pragma once
#include "InkImage.h"

// Erases them from a page that is level.
void EraseRepeatedMarks( CInkImage& );
