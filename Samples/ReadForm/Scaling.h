// Writing of any size becomes as large as what the data has learned.
#pragma once
#include "InkImage.h"

// So many times as large, and sharper: strokes of a pixel's width stay dark, and those that nearly touch stay apart.
CInkImage Scale( const CInkImage&, double factor );
// Each pixel becomes the mean of nine.
void Smooth( CInkImage& );
