// A walk over pixels that share a side, from a point along an angle: each step is the one that keeps the angle better.
#pragma once
#include <Images/PixelSide.h>
#include <VectorGeometry/SegmentGeometry.h>

class CPixelWalk {
public:
	CPixelWalk( CImagePoint origin, TDirection direction ) : CPixelWalk( origin, origin, direction ) {}
	// The angle is measured from the origin, wherever the walk begins.
	CPixelWalk( CImagePoint origin, CImagePoint start, TDirection newDirection ) :
		origin( origin ), position( start ), direction( VecTools::NormalizeAngle( newDirection ) ),
		dx( direction == 90 || direction == -90 ? 0 : abs( direction ) < 90 ? 1 : -1 ),
		dy( direction == 0 || direction == 180 ? 0 : direction > 0 ? 1 : -1 ) {}

	CImagePoint Position() const { return position; }

	// Goes on by a pixel. The result is the side through which the old one was left.
	int Step()
	{
		if( dy == 0 || ( dx != 0 && Deviation( dx, 0 ) < Deviation( 0, dy ) ) ) {
			position.x += static_cast<int16_t>( dx );
			return dx > 0 ? 0 : 2;
		}
		position.y += static_cast<int16_t>( dy );
		return dy > 0 ? 1 : 3;
	}

private:
	const CImagePoint origin;
	CImagePoint position;
	const TDirection direction;
	const int dx, dy;

	int Deviation( int x, int y ) const
		{ return abs( TableAngle( position.x + x - origin.x, position.y + y - origin.y ) - direction ); }
};
