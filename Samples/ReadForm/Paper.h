// Writing may be dark on light or light on dark, pale, and on paper that is darker in one place than in another.
#pragma once
#include "InkImage.h"

// Makes the paper white and the ink black. Paper is what is wider than strokes. Where a darker one ends there is a pale stroke,
// for people see by this where a field is.
void Normalize( CInkImage& );
