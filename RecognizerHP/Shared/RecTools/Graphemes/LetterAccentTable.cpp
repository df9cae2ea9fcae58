/*
 * Links Unicode letters with their accented forms, in rings like those of the graphemes but kept
 * in a map by letter. The constructor goes through the list of names and Add puts each letter on
 * the ring of its base; after that the table is only read. A letter that the list doesn't mention
 * has no record at all, so it has to be tested with Has before Get.
 */
#include <Graphemes/LetterAccentTable.h>
#include <Tessel/Unicode.h>

namespace {

// An entry of the list below. Both names are converted to single UTF-16 symbols before they get
// into the table, so the map is searched by symbol and never by name.
struct CAccentedName {
	const char* Accented;
	const char* Base;
	// A value of TAccentKind. The kind 20 may occur more than once under a base, as for "D-1" and
	// "D2"; the marks proper identify one variant, so "S," has 17 and "S_," has 16.
	uint32_t Kind;
};

// The rings run from the base through its variants, the last one of this list first.
constexpr CAccentedName accentedNames[] = {
	{ "i", "i.", 7 }, { "i^", "i.", 3 }, { "i:", "i.", 8 }, { "i`", "i.", 2 }, { "i/", "i.", 1 }, { "i~", "i.", 4 },
	{ "i-", "i.", 5 }, { "i(", "i.", 6 }, { "i,", "i.", 20 },
	{ "A`", "A", 2 }, { "A^", "A", 3 }, { "A:", "A", 8 }, { "A/", "A", 1 }, { "A~", "A", 4 }, { "Ao", "A", 9 },
	{ "A-", "A", 5 }, { "A(", "A", 6 }, { "A,", "A", 18 }, { "Ao/", "A", 15 },
	{ "a`", "a", 2 }, { "a^", "a", 3 }, { "a:", "a", 8 }, { "a/", "a", 1 }, { "a~", "a", 4 }, { "ao", "a", 9 },
	{ "a-", "a", 5 }, { "a(", "a", 6 }, { "a,", "a", 18 }, { "ao/", "a", 15 },
	{ "C,", "C", 17 }, { "C/", "C", 1 }, { "C^", "C", 3 }, { "C.", "C", 7 }, { "Cv", "C", 11 },
	{ "c,", "c", 17 }, { "c/", "c", 1 }, { "c^", "c", 3 }, { "c.", "c", 7 }, { "cv", "c", 11 },
	{ "_С,", "_С", 17 },
	{ "_с,", "_с", 17 },
	{ "E`", "E", 2 }, { "E/", "E", 1 }, { "E^", "E", 3 }, { "E:", "E", 8 }, { "E-", "E", 5 }, { "E(", "E", 6 },
	{ "E.", "E", 7 }, { "E,", "E", 18 }, { "Ev", "E", 11 },
	{ "e`", "e", 2 }, { "e/", "e", 1 }, { "e^", "e", 3 }, { "e:", "e", 8 }, { "e-", "e", 5 }, { "e(", "e", 6 },
	{ "e.", "e", 7 }, { "e,", "e", 18 }, { "ev", "e", 11 },
	{ "I^", "I", 3 }, { "I:", "I", 8 }, { "I`", "I", 2 }, { "I/", "I", 1 }, { "I~", "I", 4 }, { "I-", "I", 5 },
	{ "I(", "I", 6 }, { "I,", "I", 18 }, { "I.", "I", 7 },
	{ "O^", "O", 3 }, { "O:", "O", 8 }, { "O1", "O", 20 }, { "O`", "O", 2 }, { "O/", "O", 1 }, { "O~", "O", 4 },
	{ "O-", "O", 5 }, { "O(", "O", 6 }, { "O\"", "O", 10 }, { "O1/", "O", 20 },
	{ "o^", "o", 3 }, { "o:", "o", 8 }, { "o1", "o", 20 }, { "o`", "o", 2 }, { "o/", "o", 1 }, { "o~", "o", 4 },
	{ "o-", "o", 5 }, { "o(", "o", 6 }, { "o\"", "o", 10 }, { "o1/", "o", 20 },
	{ "_О:", "_О", 8 },
	{ "_о:", "_о", 8 },
	{ "_От:", "_От", 8 },
	{ "_от:", "_от", 8 },
	{ "U`", "U", 2 }, { "U^", "U", 3 }, { "U:", "U", 8 }, { "U/", "U", 1 }, { "U~", "U", 4 }, { "U-", "U", 5 },
	{ "U(", "U", 6 }, { "Uo", "U", 9 }, { "U\"", "U", 10 }, { "U,", "U", 18 },
	{ "u`", "u", 2 }, { "u^", "u", 3 }, { "u:", "u", 8 }, { "u/", "u", 1 }, { "u~", "u", 4 }, { "u-", "u", 5 },
	{ "u(", "u", 6 }, { "uo", "u", 9 }, { "u\"", "u", 10 }, { "u,", "u", 18 },
	{ "_А:", "_А", 8 }, { "_А(", "_А", 6 },
	{ "_а:", "_а", 8 }, { "_а(", "_а", 6 },
	{ "_Ат:", "_Ат", 8 },
	{ "_ат:", "_ат", 8 },
	{ "_Ж:", "_Ж", 8 }, { "_Ж(", "_Ж", 6 }, { "_Ж,", "_Ж", 19 },
	{ "_ж:", "_ж", 8 }, { "_ж(", "_ж", 6 }, { "_ж,", "_ж", 19 },
	{ "_З:", "_З", 8 }, { "_З,", "_З", 17 },
	{ "_з:", "_з", 8 }, { "_з,", "_з", 17 },
	{ "_И:", "_И", 8 }, { "_Й", "_И", 6 }, { "_И|", "_И", 5 },
	{ "_и:", "_и", 8 }, { "_й", "_и", 6 }, { "_и|", "_и", 5 },
	{ "_Ч:", "_Ч", 8 }, { "_Ч,", "_Ч", 19 }, { "_Чх", "_Ч", 20 },
	{ "_ч:", "_ч", 8 }, { "_ч,", "_ч", 19 }, { "_чх", "_ч", 20 },
	{ "_Ы:", "_Ы", 8 },
	{ "_ы:", "_ы", 8 },
	{ "_I:", "_I", 8 },
	{ "_i:", "_i", 20 },
	{ "_Гу", "_Г", 20 }, { "_Г/", "_Г", 1 },
	{ "_гу", "_г", 20 }, { "_г/", "_г", 1 },
	{ "_Уv", "_У", 6 }, { "_У:", "_У", 8 }, { "_У|", "_У", 5 }, { "_У\"", "_У", 10 },
	{ "_уv", "_у", 6 }, { "_у:", "_у", 8 }, { "_у|", "_у", 5 }, { "_у\"", "_у", 10 },
	{ "_Е:", "_Е", 8 }, { "_Е(", "_Е", 6 },
	{ "_е:", "_е", 8 }, { "_е(", "_е", 6 },
	{ "Sv", "S", 11 }, { "S/", "S", 1 }, { "S^", "S", 3 }, { "S,", "S", 17 }, { "S_,", "S", 16 },
	{ "sv", "s", 11 }, { "s/", "s", 1 }, { "s^", "s", 3 }, { "s,", "s", 17 }, { "s_,", "s", 16 },
	{ "Y:", "Y", 8 }, { "Y/", "Y", 1 }, { "Y^", "Y", 3 }, { "Y`", "Y", 2 },
	{ "N~", "N", 4 }, { "N/", "N", 1 }, { "N,", "N", 17 }, { "Nv", "N", 11 },
	{ "n~", "n", 4 }, { "n/", "n", 1 }, { "n,", "n", 17 }, { "nv", "n", 11 }, { "n'", "n", 20 },
	{ "y/", "y", 1 }, { "y:", "y", 8 }, { "y^", "y", 3 }, { "y`", "y", 2 },
	{ "_к/", "_к", 1 }, { "_к,", "_к", 19 }, { "_К,2", "_к", 20 }, { "_к,2", "_к", 20 }, { "_Кб", "_к", 20 },
	{ "_кб", "_к", 20 },
	{ "_К/", "_К", 1 }, { "_К,", "_К", 19 },
	{ "Dv", "D", 11 }, { "D-1", "D", 20 }, { "D2", "D", 20 },
	{ "d'", "d", 20 }, { "d-1", "d", 20 }, { "d2", "d", 20 },
	{ "G^", "G", 3 }, { "G(", "G", 6 }, { "G.", "G", 7 }, { "G,", "G", 17 },
	{ "g^", "g", 3 }, { "g(", "g", 6 }, { "g.", "g", 7 }, { "g'", "g", 12 },
	{ "H^", "H", 3 }, { "H-", "H", 20 },
	{ "h^", "h", 3 }, { "h-", "h", 20 },
	{ "J^", "J", 3 },
	{ "j^", "j", 20 },
	{ "K,", "K", 17 }, { "K2", "K", 20 },
	{ "k,", "k", 17 }, { "k2", "k", 20 },
	{ "L/", "L", 1 }, { "L,", "L", 17 }, { "L'", "L", 20 }, { "L.", "L", 20 }, { "L1", "L", 20 },
	{ "l/", "l", 1 }, { "l,", "l", 17 }, { "l'", "l", 20 }, { "l.", "l", 20 }, { "l1", "l", 20 },
	{ "R/", "R", 1 }, { "R,", "R", 17 }, { "Rv", "R", 11 },
	{ "r/", "r", 1 }, { "r,", "r", 17 }, { "rv", "r", 11 },
	{ "T,", "T", 17 }, { "T_,", "T", 16 }, { "Tv", "T", 11 }, { "T-", "T", 20 },
	{ "t,", "t", 17 }, { "t_,", "t", 16 }, { "t'", "t", 20 }, { "t-", "t", 20 },
	{ "W^", "W", 3 }, { "W`", "W", 2 }, { "W/", "W", 1 }, { "W:", "W", 8 },
	{ "w^", "w", 3 }, { "w`", "w", 2 }, { "w/", "w", 1 }, { "w:", "w", 8 },
	{ "Z/", "Z", 1 }, { "Z.", "Z", 7 }, { "Zv", "Z", 11 },
	{ "z/", "z", 1 }, { "z.", "z", 7 }, { "zv", "z", 11 },
	{ "AE/", "AE", 1 },
	{ "ae/", "ae", 1 },
	{ "Aton", "Alpha", 13 },
	{ "Epsiton", "Epsilon", 13 },
	{ "Etaton", "Eta", 13 },
	{ "Iotaton", "Iota", 13 }, { "Iodie", "Iota", 8 },
	{ "Omiton", "Omicron", 13 },
	{ "Upsiton", "Upsilon", 13 }, { "Upsidie", "Upsilon", 8 },
	{ "Ometon", "Omega", 13 },
	{ "idieton", "iota", 14 }, { "iodie", "iota", 8 },
	{ "aton", "alpha", 13 },
	{ "epsiton", "epsilon", 13 },
	{ "etaton", "eta", 13 },
	{ "udieton", "upsilon", 14 }, { "upsidie", "upsilon", 8 }, { "upsiton", "upsilon", 13 },
	{ "omiton", "omicron", 13 },
	{ "ometon", "omega", 13 },
	{ "_Ча,", "_Ча", 17 },
	{ "_ча,", "_ча", 17 },
	{ "_Щ", "_Ш", 19 },
	{ "_щ", "_ш", 19 },
	{ "_Н,", "_Н", 19 }, { "_Н,2", "_Н", 20 }, { "_НГ", "_Н", 20 },
	{ "_н,", "_н", 19 }, { "_н,2", "_н", 20 }, { "_нг", "_н", 20 },
	{ "_Т,", "_Т", 19 },
	{ "_т,", "_т", 19 },
	{ "_Х,", "_Х", 19 },
	{ "_х,", "_х", 19 },
};

} // namespace

CLetterAccentTable::CLetterAccentTable()
{
	for( const CAccentedName& name : accentedNames ) {
		Add( Tessel::Unicode::GetSymbol( name.Accented ), Tessel::Unicode::GetSymbol( name.Base ), name.Kind );
	}
}

// Inserts the letter directly behind its base. For "Z" the list has "Z/", "Z." and "Zv", which
// gives the ring Z, Zv, Z., Z/ and Z again.
void CLetterAccentTable::Add( char16_t accented, char16_t base, uint32_t kind )
{
	// The accented letter must be new to the map. That excludes a second entry for it, and also a
	// letter that has been a base before, whose ring would be torn apart.
	VObj::Verify( accented != base && kind != AK_None && !Has( accented ) );
	// The first variant creates the record of the base, as a ring of one. For later variants
	// try_emplace leaves the existing record alone, so the ring built so far is kept.
	CLetterAccent& baseRecord = records.try_emplace( base, CLetterAccent{ base, base, AK_None } ).first->second;
	// A base that is itself listed as accented would mix two rings. "Ao/" therefore belongs to "A"
	// and not to "Ao".
	VObj::Verify( baseRecord.Base == base );
	// The exchange redirects the base to the new letter and yields its former successor, which the
	// new record needs in order to close the ring. The record of the base isn't used again after
	// this, so the insertion below can't disturb it.
	const char16_t next = std::exchange( baseRecord.Next, accented );
	records.emplace( accented, CLetterAccent{ base, next, kind } );
}

// For letters that are on a ring, as a base or as a variant; any other letter is an internal
// error, not an empty record.
const CLetterAccent& CLetterAccentTable::Get( char16_t letter ) const
{
	const auto place = records.find( letter );
	VObj::Verify( place != records.end() );
	return place->second;
}

// Walks from the base until a record has the kind, and gives 0 after a full round. Unlike the
// search among graphemes, it compares kinds exactly: "G" has a variant with 17, but 16 finds
// nothing there.
char16_t CLetterAccentTable::FindAccentVariant( char16_t letter, uint32_t kind ) const
{
	// Where a ring has several forms of this kind, the answer would depend on nothing but the
	// order of the list.
	VObj::Verify( kind != AK_OtherForm );
	// A letter without a ring is valid input: it has no accented forms, and without an accent it
	// is its own answer.
	if( !Has( letter ) ) {
		return kind == AK_None ? letter : 0;
	}
	// The walk has to start at the base. "i" is listed as the variant of "i." with the kind 7, so
	// its other accents must be asked for with "i.", and passing "i" is an internal error.
	VObj::Verify( Get( letter ).Base == letter );
	char16_t variant = letter;
	// The base is examined first, and its kind is AK_None, so a search without an accent ends at
	// once with the letter itself. The ring always leads back to the base, which ends a search in
	// vain.
	do {
		const CLetterAccent& record = Get( variant );
		if( record.Kind == kind ) {
			return variant;
		}
		variant = record.Next;
	} while( variant != letter );
	return 0;
}

const CLetterAccentTable& GetLetterAccentTable()
{
	// Built at the first call, because the names are looked up while the program runs. The
	// language makes sure that this happens once even if several threads call together, and the
	// reference stays good until the program ends.
	static const CLetterAccentTable table;
	return table;
}
