// A form tells what to write where. Who wants the writing doesn't want these words. They are known by how evenly their letters
// stand, whatever their size and font.
#pragma once
#include "BoxedFields.h"

// Erases them from a normalized image. Where most is writing, they must also be lower, for some of it happens to be even.
void ErasePrint( CInkImage& );
// Leaves only the words that are as high, with the marks beside their letters: no print, and no shades of the paper.
void EraseLowWords( CInkImage&, int leastHeight );
