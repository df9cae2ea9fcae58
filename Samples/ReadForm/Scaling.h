// Writing of any size becomes as large as what the data has learned.
#pragma once
#include "InkImage.h"

// So many times as large, and sharper: strokes of a pixel's width stay dark, and those that nearly touch stay apart. What is black
// and white has steps at its edges, which would become branches of the strokes unless they are smoothed.
enum TSteps { KeepSteps, SmoothSteps };
CInkImage Enlarge( const CInkImage&, int factor, TSteps = KeepSteps );
// Of any other size, with smooth edges.
CInkImage Scale( const CInkImage&, double factor );
// Each pixel becomes the mean of nine.
void Smooth( CInkImage& );
