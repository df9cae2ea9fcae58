// How unlikely a cut is between two characters.
#pragma once
#include <Graphemes/GraphemeCodes.h>

// The ends of the two images at the cut are classes of CCharacterCell.
int GetCutHeuristicsWeight( GraphemeCode left, int leftEnd, GraphemeCode right, int rightEnd );
