// Graphemes that read the same: whatever one of them is written as, another one is, too. An image that was taken for
// both needn't be tried twice.
#pragma once
#include <Context/LanguageGridMap.h>
#include <span>

struct TwinGraphemesTable {
	VObj::CArray<uint32_t> TwinRanges;		// by grapheme: how many twins it has; in the high half where they begin
	VObj::CArray<uint32_t> Twins;			// a grapheme, and in the high half how much worse it must be to be dropped

	std::span<const uint32_t> GetTwins( int grapheme ) const noexcept
	{
		if( grapheme >= static_cast<int>( TwinRanges.size() ) ) {
			return {};
		}
		return std::span( Twins ).subspan( TwinRanges[grapheme] >> 16, TwinRanges[grapheme] & 0xFFFF );
	}
};

// Adds the twins of the grapheme. Graphemes are added in ascending order.
void FindTwinGraphemes( TwinGraphemesTable&, GraphemeCode, const LanguageGridMap&, const CTranslationTable&,
	const GraphemeSet& );
