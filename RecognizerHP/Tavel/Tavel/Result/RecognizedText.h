// The text of a few pieces of lines, as it goes to the host's results. What it refers to belongs to the recogniser.
#pragma once
#include <VellObjects/Array.h>
#include <VellObjects/Rational.h>
#include <VellObjects/Rect.h>

class CContextFragment;
class CVectorLine;

struct CRecognizedText {
	// A piece of a line, from one word gap to another.
	struct CPart {
		const CVectorLine* Line = nullptr;
		bool IsEmpty = false;						// nothing was read in it
		int BaseLine = 0;							// in the line's image
		VObj::rational StrokeWidth;
		VObj::CArray<int> WordBreaks;				// cuts in words at which others may end; ascending
	};
	VObj::CArray<CPart> Parts;
	VObj::CArray<const CContextFragment*> Words;	// each with its best reading first
	int AlphabetIndex = 0;
	int MeanConfidence = 55;						// of the characters of the request so far
};

// A dash that stands apart from all words.
struct CRecognizedDash {
	const CVectorLine* Line = nullptr;
	int BaseLine = 0;								// in the line's image
	int Quality = 0;
	int Extent = 0;
	int AlphabetIndex = 0;
	VObj::CRect Rect;								// in the line's image
};
