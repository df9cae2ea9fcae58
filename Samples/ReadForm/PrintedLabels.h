// A form tells beside or above a field what to write there. Who wants the writing doesn't want these words.
#pragma once
#include "InkImage.h"

// Erases words in print that is clearly lower than the writing, from a normalized image without frames. What comes behind larger
// writing stays, and so does print without any writing.
void ErasePrintedLabels( CInkImage& );
