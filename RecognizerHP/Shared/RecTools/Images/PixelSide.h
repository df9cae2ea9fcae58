// The sides of a pixel, as contours and walks through an image number them: 0 right, 1 bottom, 2 left, 3 top.
#pragma once
#include <VectorGeometry/Numbers.h>

// Where one leaves a pixel in a direction.
constexpr int NearestSide( TDirection direction )
{
	direction = VecTools::NormalizeAngle( direction );
	if( direction >= -45 && direction <= 45 ) {
		return 0;
	}
	if( direction > 135 || direction < -135 ) {
		return 2;
	}
	return direction > 0 ? 1 : 3;
}

// The next best one.
constexpr int SecondNearestSide( TDirection direction )
{
	direction = VecTools::NormalizeAngle( direction );
	if( ( direction >= -45 && direction <= 45 ) || direction > 135 || direction < -135 ) {
		return direction > 0 ? 1 : 3;
	}
	return direction >= -90 && direction <= 90 ? 0 : 2;
}

constexpr int OppositeSide( int side ) { return side ^ 2; }
