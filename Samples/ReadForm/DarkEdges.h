// A page that doesn't cover the glass of a scanner has wide dark edges. They would be taken for paper, and what lies between them
// and the real paper for ink.
#pragma once
#include "PnmImage.h"

// Gives them the color of the paper beside them, in an image as it comes. Narrow ones stay.
void EraseDarkEdges( CPnmImage& );
