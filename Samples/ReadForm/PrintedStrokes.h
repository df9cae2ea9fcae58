// The straight strokes that a form has printed around its fields, in an area of ink: rules, and walls that stand on them. Letters
// may touch or cross them.
#pragma once
#include "LevelStrokes.h"

class CPrintedStrokes {
public:
	// Pixels that are no ink are white.
	explicit CPrintedStrokes( const CPnmImage& ink );

	// Its four sides.
	void AddBox( const VObj::CRect& );
	// Long rules and walls, and the lower walls that stand on a long rule or hang from it: at both of its ends, or at equal
	// distances.
	void FindOthers( int leastWidth, int leastHeight, int letterHeight );
	// What is to be erased: writing that touches or crosses a stroke remains.
	std::vector<VObj::CPoint> FindFreePlaces() const;

private:
	CLevelStrokes rules;
	CLevelStrokes walls;							// with x and y exchanged
};
