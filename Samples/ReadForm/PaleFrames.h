// A form may be printed in a color that the scanner hardly sees: its strokes are too pale to be ink, but not for the module,
// which tells ink from paper by what is near.
#pragma once
#include "PnmImage.h"
#include <VellObjects/Rect.h>
#include <vector>

// Erases them from a normalized image. Returns the combs and boxes whose cells take a letter each.
std::vector<VObj::CRect> ErasePaleFrames( CPnmImage& );
