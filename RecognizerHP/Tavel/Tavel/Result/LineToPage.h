// The way back from the image of a line to the page. The image was scaled, and mirrored if its text runs from right to left;
// what was measured in it counts from the page's corner already, but in pixels of the image.
#pragma once
#include <VellObjects/Rational.h>
#include <VellObjects/Rect.h>

class CVectorLine;

int ValueToPage( const CVectorLine&, int value );
VObj::rational WidthToPage( const CVectorLine&, const VObj::rational& width );
// At least one pixel in each direction.
VObj::CRect LineRectToPage( const CVectorLine&, VObj::CRect );
