// Contours as polygons of few straight segments. Each step of a contour has a black pixel on its right and a white one
// on its left; the polygon is pulled taut between them.
#pragma once
#include <Images/Contour.h>
#include <VellObjects/Array.h>

using CPolygonSegments = VObj::CFastArray<CImageSegment, 20>;

// Appends the closed polygon of a contour of at least three steps.
void BuildContourPolygon( const CContour&, CPolygonSegments& );
// Drops the segments that end where they begin, and unites neighbours of the same direction.
void MergeEqualDirectionSegments( CPolygonSegments& );
