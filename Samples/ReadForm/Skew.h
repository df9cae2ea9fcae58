// A page may lie askew in the scanner, so that its lines overlap and no row between them is free of ink.
#pragma once
#include "PnmImage.h"

// Makes the lines level where that parts them.
void Straighten( CPnmImage& );
