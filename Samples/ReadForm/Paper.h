// Writing may be dark on light or light on dark, pale, and on paper that is darker in one place than in another.
#pragma once
#include "InkImage.h"

// Makes the paper white and the ink black. Paper is what most of the image is.
void Normalize( CInkImage& );
