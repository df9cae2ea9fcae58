// The module knows periods and colons by dots about as thick as a stroke: it takes smaller ones for dirt, and larger ones for
// something else.
#pragma once
#include "PnmImage.h"

// Gives this size to the dots that stand between characters of a normalized image.
void MakeDotsUsual( CPnmImage& );
