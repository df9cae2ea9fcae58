// How graphemes are written in a language: each has spellings, texts of one length.
#pragma once
#include <Graphemes/GraphemeSet.h>
#include <Graphemes/TranslationTable.h>
#include <VellObjects/UnicodeSet.h>
#include <memory>

class CContextEngine;

struct LanguageGridMap {
	struct GridMapEntry {
		uint8_t Count = 0;				// of spellings
		uint8_t Length = 0;				// of each
		uint16_t Offset = 0;
	};
	VObj::CArray<GridMapEntry> Entries;			// by grapheme code
	// A spelling ends with a 0: the k-th one of a grapheme starts at Offset + k * ( Length + 1 ).
	VObj::CArray<char16_t> Spellings;
	uint32_t MovedCells = 0;					// left free by blocks that were moved

	int SpellingCount( int grapheme ) const noexcept
		{ return 0 <= grapheme && grapheme < static_cast<int>( Entries.size() ) ? Entries[grapheme].Count : 0; }
	const char16_t* Spelling( int grapheme, int index ) const
		{ return &Spellings[Entries[grapheme].Offset + index * ( Entries[grapheme].Length + 1 )]; }
	// Whether a spelling of the grapheme has the character.
	bool HasCharacter( int grapheme, char16_t ) const noexcept;
};

// Only what is seen in the image, and also what may stand for it. A map is made when it is first asked for, and never
// changes. Those of no language, 0, are empty.
const LanguageGridMap& GetLanguageGridMap( int layer, uint16_t languageId );
const LanguageGridMap& GetExtendedLanguageGridMap( const CContextEngine&, int layer );

// 0 when the grapheme has no spelling.
int GetSpellingLength( const LanguageGridMap&, int grapheme );
// Makes the map one of the translations that pass the filter.
using TGridMapFilter = bool ( * )( const CTranslation&, uint16_t languageId );
void FillGridMap( LanguageGridMap&, const CTranslationTable&, TGridMapFilter, uint16_t languageId );
void ClearGridMap( LanguageGridMap& );
// All spellings of a grapheme must be of one length.
void AddGridMapSpelling( LanguageGridMap&, GraphemeCode, std::u16string_view spelling );
// Only the spellings that consist of characters of the set.
std::unique_ptr<LanguageGridMap> RestrictGridMap( const LanguageGridMap&, const VObj::CUnicodeSet& );
// The graphemes with a spelling of allowed characters, one of which is wanted.
void CollectGridMapGraphemes( const LanguageGridMap&, GraphemeSet&, const VObj::CUnicodeSet& wanted,
	const VObj::CUnicodeSet& allowed );
