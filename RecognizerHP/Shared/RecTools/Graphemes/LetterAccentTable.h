// Which letters of texts are a letter with an accent: for characters what CGridAccentTable is for graphemes. The
// accented forms of a letter and the letter itself, their base, make a ring.
#pragma once
#include <Graphemes/GridAccentTable.h>
#include <unordered_map>

struct CLetterAccent {
	char16_t Base;			// the letter itself, unless it is accented
	char16_t Next;			// on the ring; the letter itself when it is alone
	uint32_t Kind;			// TAccentKind
};

class CLetterAccentTable {
public:
	CLetterAccentTable();

	// Only letters that have accented forms or are one.
	bool Has( char16_t letter ) const noexcept { return records.find( letter ) != records.end(); }
	// A letter that isn't in the table is an internal error.
	const CLetterAccent& Get( char16_t letter ) const;
	// The letter with that accent, or 0; without an accent the letter itself. An accented letter, or AK_OtherForm, is
	// an internal error.
	char16_t FindAccentVariant( char16_t letter, uint32_t kind ) const;

private:
	std::unordered_map<char16_t, CLetterAccent> records;

	void Add( char16_t accented, char16_t base, uint32_t kind );
};

const CLetterAccentTable& GetLetterAccentTable();
