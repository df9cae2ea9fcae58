// Points, vectors, segments, lines and rectangles of an image, and the structure language's functions over them.
// Coordinates are whole pixels in 16 bits, and whatever is computed is cut to them. x grows to the right, y downward.
// An undefined value is marked by its first coordinate alone; the functions named "Safe" and their kin refuse one or
// pass it on.
#pragma once
#include <VectorGeometry/GeometryTables.h>

class CImageVector {
public:
	constexpr CImageVector() : x( 0 ), y( 0 ) {}
	constexpr CImageVector( int x, int y ) : x( x ), y( y ) {}

	constexpr int GetX() const { return x; }
	constexpr int GetY() const { return y; }
	TDistance Length() const { return Px( TableVectorLength( x, y ) ); }
	TDirection Direction() const { return TableAngle( x, y ); }

	friend constexpr bool operator==( const CImageVector&, const CImageVector& ) = default;

private:
	int x, y;
};

// Undefined when x is -32768, whatever y is.
struct CImagePoint {
	int16_t x, y;

	CImagePoint() = default;
	// Keeps the low 16 bits.
	constexpr CImagePoint( int x, int y ) : x( static_cast<int16_t>( x ) ), y( static_cast<int16_t>( y ) ) {}

	constexpr TCoordX GetX() const { return x; }
	constexpr TCoordY GetY() const { return y; }
	constexpr Logic IsDefined() const { return x != -32768; }

	friend constexpr bool operator==( const CImagePoint&, const CImagePoint& ) = default;
};
inline constexpr CImagePoint UNDEFINED_POINT( -32768, -32768 );

struct CImageSegment;

// Its bounds belong to it: one pixel has left = right. Undefined when left is 32767, empty when a side is turned round.
struct CImageRect {
	int16_t left, top, right, bottom;

	CImageRect() = default;
	// Keeps the low 16 bits.
	constexpr CImageRect( int left, int top, int right, int bottom ) :
		left( static_cast<int16_t>( left ) ), top( static_cast<int16_t>( top ) ),
		right( static_cast<int16_t>( right ) ), bottom( static_cast<int16_t>( bottom ) ) {}

	constexpr TCoordX GetLeft() const { return left; }
	constexpr TCoordX GetRight() const { return right; }
	constexpr TCoordY GetTop() const { return top; }
	constexpr TCoordY GetBottom() const { return bottom; }
	constexpr TDistance Width() const { return Px( right - left ); }		// without + 1
	constexpr TDistance Height() const { return Px( bottom - top ); }
	TDistance DiagonalLength() const { return Px( TableVectorLength( right - left, bottom - top ) ); }
	constexpr Logic IsDefined() const { return left != 32767; }
	constexpr bool IsEmpty() const { return left > right || top > bottom; }
	constexpr Logic PtInRect( CImagePoint p ) const
		{ return left <= p.x && p.x <= right && top <= p.y && p.y <= bottom; }
	// The point that lies at these parts of the way from left to right and from top to bottom.
	constexpr CImagePoint GetMiddlePoint( CFixedNumber x, CFixedNumber y ) const;
	// The rectangle between two such points. An empty one stays as it is.
	constexpr CImageRect RelativeRect( CFixedNumber left, CFixedNumber top, CFixedNumber right,
		CFixedNumber bottom ) const;
	constexpr CImageRect LeftHalf() const { return CImageRect( left, top, left + ( right - left ) / 2, bottom ); }
	constexpr CImageRect RightHalf() const { return CImageRect( left + ( right - left + 1 ) / 2, top, right, bottom ); }
	constexpr CImageRect TopHalf() const { return CImageRect( left, top, right, top + ( bottom - top ) / 2 ); }
	constexpr CImageRect BottomHalf() const
		{ return CImageRect( left, top + ( bottom - top + 1 ) / 2, right, bottom ); }
	constexpr CImageSegment LeftSide() const;
	constexpr CImageSegment RightSide() const;
	constexpr CImageSegment TopSide() const;
	constexpr CImageSegment BottomSide() const;

	friend constexpr bool operator==( const CImageRect&, const CImageRect& ) = default;
};
// The union of it and a rectangle is that rectangle.
inline constexpr CImageRect UNDEFINED_RECT( 32767, 32767, -32768, -32768 );

// Undefined when its source is.
struct CImageSegment {
	CImagePoint source, dest;

	static constexpr CImageSegment Create( CImagePoint source, CImagePoint dest ) { return { source, dest }; }

	constexpr CImagePoint GetSource() const { return source; }
	constexpr CImagePoint GetDest() const { return dest; }
	constexpr CImagePoint Middle() const
	{
		return CImagePoint( source.x + ( ( dest.x - source.x + 1 ) >> 1 ),
			source.y + ( ( dest.y - source.y + 1 ) >> 1 ) );
	}
	TDistance Length() const { return Px( TableVectorLength( dest.x - source.x, dest.y - source.y ) ); }
	constexpr CImageRect Rect() const;
	constexpr Logic IsDefined() const { return source.IsDefined(); }

	friend constexpr bool operator==( const CImageSegment&, const CImageSegment& ) = default;
};

// Undefined when its point is.
class CImageLine {
public:
	CImageLine() = default;
	constexpr CImageLine( CImagePoint point, TDirection direction ) : point( point ), direction( direction ) {}
	// The points must differ.
	CImageLine( CImagePoint from, CImagePoint to ) :
		point( from ), direction( TableAngle( to.x - from.x, to.y - from.y ) ) { VObj::Verify( from != to ); }

	constexpr CImagePoint GetPoint() const { return point; }
	constexpr TDirection GetAngle() const { return direction; }
	constexpr Logic IsDefined() const { return point.IsDefined(); }

	friend constexpr bool operator==( const CImageLine&, const CImageLine& ) = default;

private:
	CImagePoint point;
	TDirection direction;
};

static_assert( sizeof( CImagePoint ) == 4 && sizeof( CImageVector ) == 8 && sizeof( CImageRect ) == 8 );
static_assert( sizeof( CImageSegment ) == 8 && sizeof( CImageLine ) == 8 );

// The coordinate at this part of the way from one to the other.
constexpr int PartOfWay( int from, int to, CFixedNumber part ) { return from + Round( ( to - from ) * part ); }

constexpr CImagePoint CImageRect::GetMiddlePoint( CFixedNumber x, CFixedNumber y ) const
	{ return CImagePoint( PartOfWay( left, right, x ), PartOfWay( top, bottom, y ) ); }
constexpr CImageRect CImageRect::RelativeRect( CFixedNumber x0, CFixedNumber y0, CFixedNumber x1,
	CFixedNumber y1 ) const
{
	if( IsEmpty() ) {
		return *this;
	}
	return CImageRect( PartOfWay( left, right, x0 ), PartOfWay( top, bottom, y0 ),
		PartOfWay( left, right, x1 ), PartOfWay( top, bottom, y1 ) );
}
constexpr CImageSegment CImageRect::LeftSide() const { return { { left, top }, { left, bottom } }; }
constexpr CImageSegment CImageRect::RightSide() const { return { { right, top }, { right, bottom } }; }
constexpr CImageSegment CImageRect::TopSide() const { return { { left, top }, { right, top } }; }
constexpr CImageSegment CImageRect::BottomSide() const { return { { left, bottom }, { right, bottom } }; }
constexpr CImageRect CImageSegment::Rect() const
{
	return CImageRect( nonTemplateMin( source.x, dest.x ), nonTemplateMin( source.y, dest.y ),
		nonTemplateMax( source.x, dest.x ), nonTemplateMax( source.y, dest.y ) );
}

// ---- Vector arithmetic ----------------------------------------------------------------------------------------------
constexpr CImageVector operator-( CImageVector v ) { return CImageVector( -v.GetX(), -v.GetY() ); }
constexpr CImageVector operator+( CImageVector a, CImageVector b )
	{ return CImageVector( a.GetX() + b.GetX(), a.GetY() + b.GetY() ); }
constexpr CImageVector operator-( CImageVector a, CImageVector b )
	{ return CImageVector( a.GetX() - b.GetX(), a.GetY() - b.GetY() ); }
constexpr CImageVector operator*( CImageVector v, CFixedNumber k )
	{ return CImageVector( Round( v.GetX() * k ), Round( v.GetY() * k ) ); }
constexpr CImageVector operator*( CFixedNumber k, CImageVector v ) { return v * k; }
CImageVector operator/( CImageVector, CFixedNumber );		// "Division by zero"
constexpr CImagePoint operator+( CImagePoint p, CImageVector v )
	{ return CImagePoint( p.x + v.GetX(), p.y + v.GetY() ); }
constexpr CImagePoint operator+( CImageVector v, CImagePoint p ) { return p + v; }
constexpr CImagePoint operator-( CImagePoint p, CImageVector v ) { return p + -v; }
constexpr CImageSegment operator-( CImageSegment s ) { return { s.dest, s.source }; }	// the reversed segment
constexpr CImageSegment operator+( CImageSegment s, CImageVector v ) { return { s.source + v, s.dest + v }; }
constexpr CImageSegment operator+( CImageVector v, CImageSegment s ) { return s + v; }
constexpr CImageSegment operator-( CImageSegment s, CImageVector v ) { return s + -v; }
constexpr CImageRect operator+( CImageRect r, CImageVector v )
	{ return CImageRect( r.left + v.GetX(), r.top + v.GetY(), r.right + v.GetX(), r.bottom + v.GetY() ); }
constexpr CImageRect operator+( CImageVector v, CImageRect r ) { return r + v; }
constexpr CImageRect operator-( CImageRect r, CImageVector v ) { return r + -v; }

// ---- Offsets --------------------------------------------------------------------------------------------------------
constexpr TDistance HigherBy( TCoordY a, TCoordY b ) { return Px( b - a ); }
constexpr TDistance LowerBy( TCoordY a, TCoordY b ) { return Px( a - b ); }
constexpr TDistance LefterBy( TCoordX a, TCoordX b ) { return Px( b - a ); }
constexpr TDistance RighterBy( TCoordX a, TCoordX b ) { return Px( a - b ); }

// ---- Points and lines -----------------------------------------------------------------------------------------------
constexpr CImagePoint newPoint( TCoordX x, TCoordY y ) { return CImagePoint( x, y ); }
CImageLine CreateImageLine( CImagePoint from, CImagePoint to );
TDirection ImageLineToDirection( CImageLine );

// ---- Rectangles -----------------------------------------------------------------------------------------------------
// The point's pixel; an undefined point gives four times -32768.
constexpr CImageRect Rect( CImagePoint p )
	{ return p.IsDefined() ? CImageRect( p.x, p.y, p.x, p.y ) : CImageRect( -32768, -32768, -32768, -32768 ); }
CImageRect Rect( CImagePoint, TCoordX halfWidth, TCoordY halfHeight );
CImageRect newRect( CImagePoint leftTop, CImagePoint rightBottom );
// Left and up are negative distances.
CImageRect newRect1( CImagePoint centre, TDistance right, TDistance left, TDistance down, TDistance up );
CImageRect newRect2( CImagePoint centre, TDistance halfWidth, TDistance halfHeight );
CImageRect newRect3( CImagePoint centre, TDistance half );
CImageRect newRect4( TCoordX, TCoordY, TCoordX, TCoordY );			// whole pixels, cut to 16 bits
CImageRect newRect4( TDistance, TDistance, TDistance, TDistance );	// rounded to pixels
constexpr CImageRect RectUnion( CImageRect a, CImageRect b )
{
	return CImageRect( nonTemplateMin( a.left, b.left ), nonTemplateMin( a.top, b.top ),
		nonTemplateMax( a.right, b.right ), nonTemplateMax( a.bottom, b.bottom ) );
}
constexpr CImageRect RectUnion( CImageRect a, CImageRect b, CImageRect c ) { return RectUnion( RectUnion( a, b ), c ); }
constexpr CImageRect RectUnion( CImageRect a, CImageRect b, CImageRect c, CImageRect d )
	{ return RectUnion( RectUnion( a, b, c ), d ); }
// In pixels, bounds included.
constexpr int rectSquare( CImageRect r ) { return ( r.right - r.left + 1 ) * ( r.bottom - r.top + 1 ); }

// "The rectangle is undefined".
TDistance SafeRectWidth( CImageRect );
TDistance SafeRectHeight( CImageRect );
CImagePoint SafeRectLeftTop( CImageRect );
CImagePoint SafeRectRightTop( CImageRect );
CImagePoint SafeRectLeftBottom( CImageRect );
CImagePoint SafeRectRightBottom( CImageRect );
CImagePoint SafeRectCenter( CImageRect );

// ---- Segments -------------------------------------------------------------------------------------------------------
// "The segment is undefined".
TCoordX SafeSegmentLeft( CImageSegment );
TCoordX SafeSegmentRight( CImageSegment );
TCoordY SafeSegmentTop( CImageSegment );
TCoordY SafeSegmentBottom( CImageSegment );
TDistance SafeSegmentWidth( CImageSegment );
TDistance SafeSegmentHeight( CImageSegment );
// Also "The segment start and end points must differ", and that first.
TDirection SafeSegmentAngle( CImageSegment );
CImageLine SafeSegmentLine( CImageSegment );

// An undefined segment gives the undefined point.
CImagePoint SafeSegmentLeftExtremum( CImageSegment );
CImagePoint SafeSegmentRightExtremum( CImageSegment );
CImagePoint SafeSegmentTopExtremum( CImageSegment );
CImagePoint SafeSegmentBottomExtremum( CImageSegment );
CImagePoint GetSafeSegmentMiddlePoint( CImageSegment, CFixedNumber );

// Reversed when it points more than 89 degrees away from the direction.
CImageSegment safeOrient( CImageSegment, TDirection );

// ---- Distances ------------------------------------------------------------------------------------------------------
// In square pixels.
constexpr int64_t SquaredDistance( CImagePoint a, CImagePoint b )
{
	const int64_t dx = a.x - b.x;
	const int64_t dy = a.y - b.y;
	return dx * dx + dy * dy;
}
// These two are precise to 1/32 pixel, the others to a whole one.
TDistance preciseDistance( CImageSegment );
TDistance DistanceBetweenPoints( CImagePoint, CImagePoint );
// Signed: positive on the side that growing angles reach first.
TDistance DistanceFromPointToLine( CImagePoint, CImageLine );
TDistance DistanceFromPointToSegment( CImagePoint, CImageSegment );
TDistance NonSignedDistanceFromPointToSegment( CImagePoint, CImageSegment );
TDistance DistanceBetweenSegments( CImageSegment, CImageSegment );
// Where along the segment the point's projection falls: 0 at its source, 1 at its dest.
CFixedNumber ProjectionPointToSegment( CImagePoint, CImageSegment );
