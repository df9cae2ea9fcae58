// A form may have frames, tables, combs or boxes around the writing, and the dark edge that a scanner leaves.
#pragma once
#include "InkImage.h"

// Erases their straight strokes from a normalized image. Writing that touches or crosses them remains.
void EraseFrames( CInkImage& );
// The same for dotted and dashed ones.
void EraseDots( CInkImage& );
