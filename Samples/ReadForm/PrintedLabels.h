// A form tells what to write where. Who wants the writing doesn't want these words. They are known by how evenly their letters
// stand, whatever their size and font.
#pragma once
#include "InkImage.h"

// Erases all print from a normalized image of a form. A few short words may stay.
void ErasePrint( CInkImage& );
// Erases only words that are clearly lower than the writing.
void ErasePrintedLabels( CInkImage& );
