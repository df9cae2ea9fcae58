// The signs that stand between letters and digits, as a hand might write them. They are little but strokes and dots: only
// their place in the line and their size tell most of them apart.
#pragma once
#include <Graphemes/GraphemeSet.h>
#include <ImageStructs/RLEImage.h>
#include <random>

inline constexpr GraphemeSet SignGraphemes( "- . , ' / : +" );

struct CDrawnSign {
	CRLEImage Image;				// without white margins
	int BaseLine;					// of the line, in rows from the top of the image; above it or below it, too
	GraphemeCode Code;
};

// One of them, for a line with capitals of this height.
CDrawnSign DrawSign( int capitalHeight, std::mt19937& );
