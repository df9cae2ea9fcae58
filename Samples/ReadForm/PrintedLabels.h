// A form tells what to write where. Who wants the writing doesn't want these words. They are known by how evenly and how close
// their letters stand, whatever their size and font.
#pragma once
#include "InkImage.h"

// Erases them from a normalized image.
void ErasePrint( CInkImage& );
