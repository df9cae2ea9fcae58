// How unlikely a cut is between two characters, by what these are and by what their ends look like: where a 7 and a
// dash meet, a T was cut to pieces.
#pragma once
#include <Graphemes/GraphemeCodes.h>

// Makes the table now instead of at its first use.
void BuildCutHeuristics();
// The ends of the two images at the cut are classes of CCharacterCell. 0 when nothing speaks against the cut.
int GetCutHeuristicsWeight( GraphemeCode left, int leftEnd, GraphemeCode right, int rightEnd );
