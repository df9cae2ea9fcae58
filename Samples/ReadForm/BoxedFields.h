// Fields that a form has printed: rows of cells, combs, and boxes. Their strokes may be pale, broken and a little askew, and
// letters may touch them. But they are straight, walls go from one rule to the next, and those of cells stand at equal
// distances.
#pragma once
#include "InkImage.h"

struct CBoxedField {
	VObj::CRect Room;								// for letters: in a comb they are higher than the walls
	double CellWidth = 0;							// 0 in a box for any text
	int Corner = 0;									// how much of its rules and walls is round
	std::vector<VObj::CRect> Rules;					// the lower one first; a comb has no other
	std::vector<VObj::CRect> Walls;
};

// In a normalized and level image, none over another.
std::vector<CBoxedField> FindBoxedFields( const CInkImage& );
