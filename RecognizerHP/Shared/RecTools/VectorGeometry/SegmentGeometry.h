// Whole-pixel geometry of bare points: what the vector image, the finders and the language's distances are computed
// with. Nothing here asks whether a point is defined. Distances are rounded, and a side is positive where growing
// angles reach it first: right of the way from a to b, as one sees it on the image.
#pragma once
#include <VectorGeometry/ImageGeometry.h>

inline int TableDistance( CImagePoint a, CImagePoint b ) { return TableVectorLength( b.x - a.x, b.y - a.y ); }
inline TDirection TableAngle( CImagePoint from, CImagePoint to ) { return TableAngle( to.x - from.x, to.y - from.y ); }

// The distances below for offsets of any size, in whatever unit they have: of the point from the line's point, and of the
// point and the segment's other end from the segment's beginning.
int TableDistanceToLine( CImageVector point, TDirection );
int TableDistanceToSegment( CImageVector point, CImageVector segment );
int ProjectionOnDirection( CImageVector, TDirection );

// Signed, from the line through a point in a direction.
int TableDistanceToLine( CImagePoint, CImagePoint linePoint, TDirection );
// Signed, from the line through two points, which must differ. More precise: it works in 1/32 pixel.
int SignedDistanceToLine( CImagePoint, CImagePoint a, CImagePoint b );
// Never negative.
int TableDistanceToSegment( CImagePoint, CImagePoint a, CImagePoint b );
// How far one gets in a direction by going from one point to the other.
int ProjectionOnDirection( CImagePoint from, CImagePoint to, TDirection );
// Whether the test point is seen from the centre between the first and the last, turning with growing angles.
bool IsDirectionInSector( CImagePoint centre, CImagePoint first, CImagePoint test, CImagePoint last );

// What the segments ab and cd have in common: a point twice, the two ends of a common stretch, or an undefined segment.
CImageSegment SegmentsIntersection( CImagePoint a, CImagePoint b, CImagePoint c, CImagePoint d );
// Where the segment ab meets the line through c and d; undefined when it doesn't reach it.
CImagePoint SegmentLineIntersection( CImagePoint a, CImagePoint b, CImagePoint c, CImagePoint d );
int DistanceBetweenSegments( CImagePoint a, CImagePoint b, CImagePoint c, CImagePoint d );
// The same for segments on one line.
int CollinearSegmentsGap( CImagePoint a, CImagePoint b, CImagePoint c, CImagePoint d );

// The second coordinate at a on the line through ( a0, b0 ) and ( a1, b1 ); a0 and a1 must differ.
int InterpolateCoordinate( int a0, int b0, int a1, int b1, int a );
// Of the part inside; along a border it counts, at a single point it is 0.
int SegmentLengthInRect( CImagePoint, CImagePoint, CImageRect );
bool SegmentIntersectsRect( CImagePoint, CImagePoint, CImageRect );
