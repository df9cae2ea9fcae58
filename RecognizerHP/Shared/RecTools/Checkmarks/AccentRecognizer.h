// Which accented letters a letter and an accent make that were recognised apart.
#pragma once
#include <Checkmarks/AccentFinder.h>

// Of a mark that stands for an accent; any other grapheme is an internal error.
uint32_t GetAccentKind( int mark );
// The base letters that one of the accents makes a requested letter of.
GraphemeSet GetBaseCandidates( const CStructCharRecognizer::CGraphemes&, const CRecResult& accents );
// Replaces the result by the requested letters that the two make, the best first.
void CombineAccents( const GraphemeSet& requested, const CRecResult& bases, const CRecResult& accents, CRecResult& );
