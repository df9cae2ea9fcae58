// The straight strokes that a form has printed around its fields, in an area of ink: rules, and walls that stand on them. Letters
// may touch or cross them.
#pragma once
#include "LevelStrokes.h"

class CPrintedStrokes {
public:
	// Pixels that are no ink are white.
	explicit CPrintedStrokes( const CInkImage& ink );

	// Rules and walls of at least these lengths.
	void FindLong( int leastWidth, int leastHeight );
	// Those of them that letters have.
	void DropLetters( int letterHeight );
	// Its four sides.
	void AddBox( const VObj::CRect& );
	// Follows the strokes to their ends, and finds the low walls that stand on a long rule or hang from it: at both of its ends,
	// or at equal distances.
	void Complete( int leastWidth, int letterHeight );
	// What is to be erased: writing that touches or crosses a stroke remains.
	std::vector<VObj::CPoint> FindFreePlaces() const;

private:
	void FindWallsBetweenRules( int letterHeight );

	CLevelStrokes rules;
	CLevelStrokes walls;							// with x and y exchanged
};
