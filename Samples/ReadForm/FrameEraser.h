// A form may have frames, tables, combs or boxes around the writing, and the dark edge that a scanner leaves.
#pragma once
#include "PnmImage.h"
#include <VellObjects/Rect.h>
#include <vector>

// Erases their straight strokes from a normalized image. Writing that touches or crosses them remains. Returns the combs and
// boxes whose cells take a letter each.
std::vector<VObj::CRect> EraseFrames( CPnmImage& );
