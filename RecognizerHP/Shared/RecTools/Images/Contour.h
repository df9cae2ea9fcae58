// The black of a binary image, described by its boundaries. Each connected piece of black (corners connect) has an
// outer contour; each white hole in it has a contour below that one; black inside a hole is an outer contour again,
// below the hole's, and so on.
//
// A contour runs along the cracks between the pixels and has the black on the right-hand side of its steps (y grows
// downwards). So outer contours run clockwise and have a positive area, holes run counter-clockwise and have a negative
// one, and the areas of all contours sum up to the number of black pixels.
//
// Two kinds of coordinates occur. Lattice points are the corners of pixels: (x, y) is the top left corner of the pixel
// (x, y). The start point, the steps and the rectangle of a contour are lattice values. The points of a contour are
// pixels: the black ones along the boundary in the order of the walk, each once per visit.
#pragma once
#include <VectorGeometry/ContourPixel.h>
#include <ImageStructs/RLEImage.h>
#include <VellObjects/Rect.h>
#include <VellObjects/Tree.h>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>

class CContourImage;
class CRasterToContourMap;

// A step of a contour. The next code is a turn to the right around the same black pixel.
enum TContourCode : uint8_t { CC_Right, CC_Down, CC_Left, CC_Up };

struct CContourStep {
	int dx, dy;				// the step itself
	int blackX, blackY;		// from the lattice point where the step begins to the black pixel beside it
};
inline constexpr CContourStep ContourSteps[4] = {
	{ 1, 0, 0, 0 }, { 0, 1, -1, 0 }, { -1, 0, -1, -1 }, { 0, -1, 0, -1 }
};

constexpr bool IsTurnAroundPixel( uint8_t code, uint8_t nextCode ) { return nextCode == ( ( code + 1 ) & 3 ); }

// One closed boundary. It belongs to the contour above it or to the contour image, and destroying it destroys what is
// nested in it. Lengths, the diameter and the points are computed when first asked for and kept.
class CContour final : public VObj::CTree<CContour> {
public:
	CContourImage& Owner() const noexcept { return *owner; }
	bool IsNestedInContour() const noexcept;
	// Not a hole.
	bool IsBlackInside() const noexcept { return area > 0; }

	VObj::CPoint StartPoint() const noexcept { return start; }
	std::span<const uint8_t> Codes() const noexcept { return { codes, static_cast<size_t>( codeCount ) }; }
	const VObj::CRect& Rect() const noexcept { return rect; }
	// The pixels along the boundary lie in it. Around a hole these are the black pixels around it.
	CImageRect PixelRect() const noexcept;
	int Area() const noexcept { return area; }
	// The black of this contour and of all that is nested in it.
	int GetImageArea() const noexcept;

	// Builds the points of this contour and of all that is nested in it; where there are points, they stay.
	void BuildPoints();
	int PointCount() const noexcept { return pointCount; }
	std::span<const CImagePoint> Points() const noexcept { return { points.get(), static_cast<size_t>( pointCount ) }; }

	// These need points; a contour without them is an internal error.

	// Where the steps around a point begin.
	struct CPlace {
		VObj::CPoint position;
		int code;				// the number of the first one
	};
	CPlace PlaceOfPoint( int index ) const;
	// From one point forward to another one, in 1/32 pixel.
	int PolylineLength( int from, int to ) const;
	// The two corners farthest apart.
	CImageSegment Diameter() const;
	// Of the area between the chord of two different points and the contour's way from the first to the second one.
	CFixedNumber ChordArea( int from, int to ) const;
	// Some point lies in the rectangle.
	bool HasPointInRect( const VObj::CRect& ) const;
	// Some points of the two are at most dx columns and dy rows apart.
	friend bool ContoursAreNear( const CContour&, const CContour&, int dx, int dy );

	// These need none.

	// Of the closed polygon through the points, in whole pixels.
	int GetLength() const;
	// Lies below the other contour, at any depth.
	bool IsInto( const CContour& outer ) const noexcept;
	// The contours directly below this one whose width or height exceeds the size; all of them for the size 0.
	int CountChildrenLargerThan( TDistance size ) const noexcept;
	// The pixel is enclosed, whatever its colour.
	Logic IsPointInside( CImagePoint ) const noexcept;
	// How often the boundary crosses the horizontal or vertical line; other lines raise an error.
	int NumberOfIntersections( CImageLine ) const;
	// The places where this contour and those nested in it enter, leave or turn inside the rectangle, whose right and
	// bottom edge belong to it.
	int CountCornersInRect( const CImageRect& ) const noexcept;

	static void operator delete( void* ) noexcept;

private:
	friend class CContourImage;
	friend class CContourizer;

	CContourImage* owner;
	VObj::CPoint start;
	VObj::CRect rect;
	int area = 0;
	int codeCount;
	int pointCount = 0;
	std::unique_ptr<CImagePoint[]> points;
	mutable int length = -1;
	mutable CImageSegment diameter{ UNDEFINED_POINT, UNDEFINED_POINT };
	uint8_t codes[];

	// The maker fills in the codes, the rectangle and the area.
	CContour( CContourImage& owner, VObj::CPoint start, int codeCount ) noexcept :
		owner( &owner ), start( start ), codeCount( codeCount ) {}
	static void* operator new( size_t size, int codeCount );
	static void operator delete( void*, int codeCount ) noexcept;

	void Shift( int dx, int dy ) noexcept;
	void BuildOwnPoints();
	int CountOwnCorners( const CImageRect& ) const noexcept;
};

// The smallest rectangle around both. An empty one adds nothing; two of them give the one with all edges 0.
VObj::CRect UniteRects( const VObj::CRect&, const VObj::CRect& ) noexcept;

// All contours below a node of the contour tree, each before those nested in it:
//	for( CContour& contour : CAllContours( image ) ) ...
// The contour at hand may be changed but not destroyed.
class CAllContours {
public:
	explicit CAllContours( const VObj::CTreeBase& root ) noexcept : root( root ) {}

	class CIterator {
	public:
		CIterator( const VObj::CTreeBase* root, VObj::CTreeBase* node ) noexcept : root( root ), node( node ) {}

		CContour& operator*() const noexcept { return *static_cast<CContour*>( node ); }
		CIterator& operator++() noexcept;
		friend bool operator==( const CIterator& a, const CIterator& b ) noexcept { return a.node == b.node; }

	private:
		const VObj::CTreeBase* root;
		VObj::CTreeBase* node;
	};
	CIterator begin() const noexcept { return { &root, root.FirstChildNode() }; }
	CIterator end() const noexcept { return { &root, nullptr }; }

private:
	const VObj::CTreeBase& root;
};

// All contours of an image; those that no other one encloses are its children. Made whole by the constructor, later
// only read, by one thread at a time: the measures are computed when first asked for.
class CContourImage : public VObj::CTreeBase, public virtual VObj::IObject {
public:
	// The contours of a binary image that lies with its top left corner at (dx, dy).
	explicit CContourImage( const CRLEImage&, bool buildPoints = true, int dx = 0, int dy = 0 );
	~CContourImage() override;

	CContour* FirstContour() const noexcept { return static_cast<CContour*>( FirstChildNode() ); }
	// Around all black, in lattice coordinates; all 0 without contours.
	const VObj::CRect& Rect() const noexcept { return rect; }
	int Area() const noexcept { return area; }		// the number of black pixels

	// The lengths of all contours.
	int GetPerimeter() const;
	// The width of a stroke that has this area and perimeter.
	TDistance LineThickness() const;
	// The contour pixel that is this pixel and has a boundary on the given side: 0 right, 1 bottom, 2 left, 3 top. It
	// is undefined where there is no boundary. The contours must have points and not be changed afterwards.
	CContourPixel GetContourPixelAt( CImagePoint, int side ) const;

private:
	VObj::CRect rect;
	int area = 0;
	mutable int perimeter = -1;
	mutable TDistance lineThickness = Px( -1 );
	mutable std::unique_ptr<CRasterToContourMap> contourMap;
};
