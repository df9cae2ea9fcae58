// A border of a line's division as the place of a cut.
#pragma once
#include <LineFrag/RLEBound.h>
#include <Vector/VectorImage.h>

struct CVectorBound {
	const CVectorLine* line = nullptr;
	int border = 0;

	friend bool operator==( const CVectorBound&, const CVectorBound& ) = default;
};

// Moves a bound of the same line to the border: the ink of the parts before the border comes to lie on its left, that
// of the parts behind it on its right. It stays on the left of the limit where it can. False, without a move, when
// there is no such way.
bool CalculateVectorBounds( const CVectorBound&, CRLEBound&, int limit );

// The skeleton between two borders, still being built. Null when they are the same.
VObj::CPtr<CVectorImage> BuildVectorImageBetweenBounds( const CVectorBound& left, const CVectorBound& right );

// The rows at which strokes of the parts on both sides of the border meet: from 32767 to -32768 when there are none.
void GetSharedVertexRows( const CVectorBound&, int& top, int& bottom );
