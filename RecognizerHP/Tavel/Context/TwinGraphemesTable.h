// Graphemes that read the same: whatever one of them is written as, another one is, too.
#pragma once
#include <Context/LanguageGridMap.h>

struct TwinGraphemesTable {
	VObj::CArray<uint32_t> TwinRanges;		// by grapheme: the count of its twins, and in the high half where they begin
	VObj::CArray<uint32_t> Twins;			// a grapheme, and in the high half how much worse it must be to be dropped
};

// Adds the twins of the grapheme.
void FindTwinGraphemes( TwinGraphemesTable&, GraphemeCode, const LanguageGridMap&, const CTranslationTable&,
	const GraphemeSet& );
