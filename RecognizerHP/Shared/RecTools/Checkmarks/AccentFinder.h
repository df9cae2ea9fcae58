// Reads letters whose accent stands well apart: cuts the character into an upper part, the accent, and a lower one, the letter,
// recognises both, and puts the readings together.
#pragma once
#include <StructCode/StructCharRecognizer.h>

// Whether the request has accented letters that the readings so far don't settle.
bool IsAccentSearchNeeded( const CRecResult&, const GraphemeSet& requested );

struct CAccentContext {
	CImagesAndFeaturesHolder& Holder;
	const CStructCharRecognizer::CGraphemes& Graphemes;
};

// False when the character doesn't fall into two parts that make accented letters; the result is of no use then.
bool FindAccents( const CAccentContext&, int language, CStructPatternsSelection&, CRecResult& );

// The image above and below a way from the left edge to the right one that touches no black and has as much as possible above
// it. False when there is no such way or too little above it.
bool SplitOffAccent( const CRLEImage&, CRLEImage& accent, CRLEImage& base );
