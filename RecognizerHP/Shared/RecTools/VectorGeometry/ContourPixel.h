// A pixel of a contour; undefined without a contour, and then always with the index 0. The operations that need the
// contour itself are defined where contours are.
#pragma once
#include <VectorGeometry/ImageGeometry.h>

class CContour;

class CContourPixel {
public:
	constexpr CContourPixel() : contour( nullptr ), index( 0 ) {}
	constexpr CContourPixel( CContour* contour, int index ) :
		contour( contour ), index( contour == nullptr ? 0 : index ) {}

	constexpr Logic IsDefined() const { return contour != nullptr; }
	constexpr CContour* Contour() const { return contour; }
	constexpr int Index() const { return index; }

	// These raise "The point is undefined". The steps go round the contour.
	CImagePoint Point() const;
	CContourPixel ForwardNPixels( int ) const;
	CContourPixel BackwardNPixels( int ) const;

	friend constexpr bool operator==( const CContourPixel&, const CContourPixel& ) = default;

private:
	CContour* contour;
	int index;
};
static_assert( sizeof( CContourPixel ) == 16 );

// Both raise "The contour pixel is undefined".
inline CImagePoint ContourPixelToImagePoint( CContourPixel pixel )
{
	CheckInterpreterCondition( pixel.IsDefined(), "The contour pixel is undefined" );
	return pixel.Point();
}
inline Logic sameContours( CContourPixel a, CContourPixel b )
{
	CheckInterpreterCondition( a.IsDefined() && b.IsDefined(), "The contour pixel is undefined" );
	return a.Contour() == b.Contour();
}
