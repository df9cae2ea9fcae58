// Strokes, tints and letters of drawn forms.
#pragma once
#include <Samples/ReadForm/InkImage.h>

// Its corners may be round.
void DrawBox( CInkImage&, const VObj::CRect& box, int radius = 0 );
// One image takes the place of what is in the other.
void Paste( CInkImage& image, const CInkImage& part, int left, int top );
// The same stroke again and again, up to a column.
void DrawRow( CInkImage&, VObj::CRect stroke, int step, int end );
// Below all ink that is there.
void AddTint( CInkImage&, const VObj::CRect& area, uint8_t darkness );
// Of pale strokes, below all ink that is there.
void DrawSquares( CInkImage& );
// As it lies askew in a scanner.
CInkImage Turn( const CInkImage&, int columnsPerRow );
// As a pencil draws it.
CInkImage MakePale( CInkImage );
// Nearly a box, but for its corners.
void DrawThickZero( CInkImage&, int left, int top );
