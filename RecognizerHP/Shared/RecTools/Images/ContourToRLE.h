// Paints contours: what lies inside outer contours and outside their holes becomes black. So an image whose contours
// were edited is brought back into rows of runs.
#pragma once
#include <Images/Contour.h>

// An image of the given size; the contours must lie inside it.
CRLEImage ConvertContourImageToRLE( const CContourImage&, int width, int height );
