// From graphemes to texts: what each grapheme may stand for. A text has one to three characters; it says in which
// languages it is out of the question, between which lines it stands, and whether it is written like the grapheme or
// only taken for it.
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

// Where the image of a text has one of the two lines that its letter stands between. Inside, only the structural
// recogniser can measure it: under an ascender or a dot, over a descender. Nowhere: the text doesn't tell it.
enum class TLinePlace : uint8_t { Nowhere, Edge, Inside };

enum TTranslationFlags : uint32_t {
	TF_Unread = 0x1,				// the grapheme is never read so; only the text's zone and lines are asked for
	TF_StandsIn = 0x2,				// the text is written otherwise, but may be meant; nothing is derived from it
	// How usual it is that such a text is meant. None of them: it hardly ever is.
	TF_Seldom = 0x8,
	TF_Often = 0x10,
	TF_Usual = 0x20,
	TF_OnlyAccented = 0x40,			// accent pairs count only for accented graphemes
	TF_NoPlainPairs = 0x80,			// accent pairs that take the accent away don't count
	TF_ReadAnyway = 0x100			// a language with the text has the grapheme, too, if it isn't strict
};

struct CTranslation {
	static constexpr int MaxRarity = 3;

	GraphemeCode Code = 0;
	char16_t Text[4] = {};							// ends with a 0
	TLinePlace UpperLine = TLinePlace::Nowhere;		// of an accented grapheme: those of its base
	TLinePlace LowerLine = TLinePlace::Nowhere;
	const CLanguageIdSet* ExcludedLanguages = nullptr;	// null: none
	CTextZone Zone;
	uint32_t Flags = 0;								// TTranslationFlags

	std::u16string_view GetText() const noexcept { return Text; }
	bool Has( TTranslationFlags flag ) const noexcept { return ( Flags & flag ) != 0; }
	// Whether the text is written like the grapheme; it may be meant without that.
	bool IsSeen() const noexcept { return ( Flags & ( TF_Unread | TF_StandsIn ) ) == 0; }
	bool IsSeenOrMeant() const noexcept { return !Has( TF_Unread ); }
	// How seldom the text is meant where it isn't seen: from 0, as a matter of course, to MaxRarity. A text that is seen
	// has no flag for it, and MaxRarity.
	int GetRarity() const noexcept
		{ return Has( TF_Usual ) ? 0 : Has( TF_Often ) ? 1 : Has( TF_Seldom ) ? 2 : MaxRarity; }
};

// The same in names, as it stands in the program.
struct CNamedTranslation {
	const char* Grapheme;
	const char* Text;
	CTextZone Zone;
	uint32_t Flags;
	const CLanguageIdSet* ExcludedLanguages = nullptr;
	TLinePlace UpperLine = TLinePlace::Nowhere;
	TLinePlace LowerLine = TLinePlace::Nowhere;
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
