// From graphemes to texts: what each grapheme may stand for. A text has one to three characters; it says in which
// languages it is out of the question, between which lines it stands, and carries flags for context analysis.
//
// The table is built from a list. Beside the texts that the list has for it, an accented grapheme gets those of its base
// with the same accent.
#pragma once
#include <Graphemes/GridAccentTable.h>
#include <UnSup/LanguageIdSet.h>
#include <VellObjects/Array.h>
#include <string_view>

// How high and how low a text reaches. Top: 3 digits, 4 small letters, 5 ascenders and small letters with a mark above,
// 6 capitals, 7 higher than capitals. Bottom: 2 on the base line, 1 below it. 0 stands for none. The previous classes
// are those of the letter without its accent.
struct CTextZone {
	uint8_t Top = 0;
	uint8_t PreviousTop = 0;
	uint8_t Bottom = 0;
	uint8_t PreviousBottom = 0;

	friend constexpr bool operator==( const CTextZone&, const CTextZone& ) = default;
};

enum TTranslationFlags : uint32_t {
	TF_NoAccents = 0x2,				// nothing is derived from this text
	TF_OnlyAccented = 0x40,			// accent pairs count only for accented graphemes
	TF_NoPlainPairs = 0x80			// accent pairs that take the accent away don't count
};

struct CTranslation {
	GraphemeCode Code = 0;
	char16_t Text[4] = {};							// ends with a 0
	const CLanguageIdSet* ExcludedLanguages = nullptr;	// null: none
	CTextZone Zone;
	uint32_t Flags = 0;								// TTranslationFlags and those of context analysis

	std::u16string_view GetText() const noexcept { return Text; }
};

// The same in names, as it stands in the program.
struct CNamedTranslation {
	const char* Grapheme;
	const char* Text;
	CTextZone Zone;
	uint32_t Flags;
	const CLanguageIdSet* ExcludedLanguages = nullptr;
};

class CTranslationTable {
public:
	// Two equal texts of one grapheme are an internal error.
	CTranslationTable( std::span<const CNamedTranslation>, std::span<const CAccentPair> );

	// By grapheme, then by text.
	std::span<const CTranslation> Entries() const noexcept { return entries; }
	std::span<const CTranslation> GetTranslations( int code ) const noexcept;
	// The index in Entries of the grapheme's first text that has the character, or -1.
	int FindCharacter( int code, char16_t ) const noexcept;

private:
	VObj::CArray<CTranslation> entries;
	VObj::CArray<int> offsets;		// by code: where the entries of the grapheme begin; one more at the end
};

// Layer 0 is that of ordinary texts. Layer 1 knows the unknown grapheme only.
const CTranslationTable& GetTranslationTable( int layer );
