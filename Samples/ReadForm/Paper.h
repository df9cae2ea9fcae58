// Writing may be dark on light or light on dark, pale, and on paper that is darker in one place than in another.
#pragma once
#include "InkImage.h"

// Makes the paper white and the ink black. Paper is what is wider than strokes.
void Normalize( CInkImage& );
