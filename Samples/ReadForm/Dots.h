// The module knows periods and colons by dots about as thick as a stroke. It takes smaller ones for dirt, and colons of larger ones
// for something else.
#pragma once
#include "PnmImage.h"

// Gives this size to both dots of a colon, and to smaller periods, where they stand between characters of a normalized image.
void MakeDotsUsual( CPnmImage& );
