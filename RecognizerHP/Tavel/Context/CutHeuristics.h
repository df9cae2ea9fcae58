// How unlikely a cut is between two characters, by what these are and by what their ends look like: where a 7 and a
// dash meet, a T was cut to pieces.
#pragma once
#include <LineFrag/ImageRecognizer.h>

// Makes the table now instead of at its first use.
void BuildCutHeuristics();
// By the ends of the two images at the cut. 0 when nothing speaks against it.
int GetCutHeuristicsWeight( GraphemeCode left, CCharacterCell::TCutClass leftEnd, GraphemeCode right,
	CCharacterCell::TCutClass rightEnd );
