// The accented graphemes, resolved by the compiler: a list that contradicts itself does not compile. Included by the
// sources that need the records in constants; all others use GetGridAccentTable.
#pragma once
#include <Graphemes/GridAccentTable.h>

// One line of the list below, with graphemes given by name. The names are turned into codes while
// the records are built, so the list doesn't depend on the numbering of the codes.
struct CAccentedGraphemeName {
	const char* Accented;
	const char* Base;
	// A value of TAccentKind, written as a number in the list. Several forms of one base may share
	// 20, as "U," and "u," do, because FindAccentVariant doesn't accept that kind.
	uint32_t Kind;
	// Goes unchanged into the record of the accented grapheme, not into that of its base. Entries
	// that leave it out get 0.
	uint32_t Flag = 0;
};

// The rings run from the base through its variants, the last one of this list first.
inline constexpr CAccentedGraphemeName AccentedGraphemeNames[] = {
	{ "i", "I", 7 }, { "I^", "I", 3 }, { "I:", "I", 8 }, { "I/", "I", 1 }, { "I`", "I", 2 }, { "I,", "I", 18 },
	{ "I|", "I", 5 }, { "i,", "I", 20 }, { "'I", "I", 20 }, { "i!:", "I", 14 }, { "I~", "I", 4 }, { "I(", "I", 6 },
	{ "j", "J", 7 }, { "J^", "J", 3 },
	{ "e:", "e", 8 }, { "e`", "e", 2 }, { "e/", "e", 1 }, { "e^", "e", 3 }, { "e,", "e", 18 }, { "ev", "e", 11 },
	{ "e|", "e", 5 }, { "e.", "e", 7 }, { "e(", "e", 6 },
	{ "E:", "E", 8 }, { "E`", "E", 2 }, { "E/", "E", 1 }, { "E^", "E", 3 }, { "E,", "E", 18 }, { "Ev", "E", 11 },
	{ "E|", "E", 5 }, { "E.", "E", 7 }, { "'E", "E", 20 }, { "E(", "E", 6 },
	{ "Й", "И", 6 },
	{ "й1", "и1", 6 },
	{ "A`", "A", 2 }, { "A^", "A", 3 }, { "A:", "A", 8 }, { "A/", "A", 1 }, { "Ao", "A", 9 }, { "A~", "A", 4 },
	{ "A(", "A", 6 }, { "A,", "A", 18 }, { "A|", "A", 5 }, { "'A", "A", 20 }, { "Ao/", "A", 15 },
	{ "a`", "a", 2 }, { "a^", "a", 3 }, { "a:", "a", 8 }, { "a/", "a", 1 }, { "ao", "a", 9 }, { "a~", "a", 4 },
	{ "a(", "a", 6 }, { "a,", "a", 18 }, { "a|", "a", 5 }, { "ao/", "a", 15 },
	{ "a1`", "a1", 2 }, { "a1^", "a1", 3 }, { "a1:", "a1", 8 }, { "a1/", "a1", 1 }, { "a1o", "a1", 9 },
	{ "a1~", "a1", 4 }, { "a1(", "a1", 6 }, { "a1,", "a1", 18 }, { "a1|", "a1", 5 }, { "a1!", "a1", 13 },
	{ "a1o/", "a1", 15 },
	{ "C,", "C", 17 }, { "C/", "C", 1 }, { "Cv", "C", 11 }, { "C^", "C", 3 }, { "C.", "C", 7 },
	{ "O^", "O", 3 }, { "O:", "O", 8 }, { "O/", "O", 1 }, { "O`", "O", 2 }, { "O~", "O", 4 }, { "O|", "O", 5 },
	{ "O\"", "O", 10 }, { "O1", "O", 20 }, { "'O", "O", 20 }, { "O(", "O", 6 }, { "O1/", "O", 20 }, { "O'", "O", 20 },
	{ "U`", "U", 2 }, { "U^", "U", 3 }, { "U:", "U", 8 }, { "U/", "U", 1 }, { "U|", "U", 5 }, { "Uo", "U", 9 },
	{ "U\"", "U", 10 }, { "U,", "U", 20 }, { "u,", "U", 20 }, { "U~", "U", 4 }, { "U(", "U", 6 },
	{ "u1^", "u1", 3 }, { "u1/", "u1", 1 }, { "u1o", "u1", 9 }, { "u1\"", "u1", 10 }, { "u1:", "u1", 8 },
	{ "u1|", "u1", 5 },
	{ "Уv", "У", 6 }, { "У\"", "У", 10 },
	{ "fa1:", "fa1", 8, 1 }, { "fa1^", "fa1", 3, 1 }, { "fa1/", "fa1", 1, 1 }, { "fa1`", "fa1", 2, 1 },
	{ "fa1o", "fa1", 9, 1 },
	{ "fo:", "fo", 8, 1 }, { "fo^", "fo", 3, 1 }, { "fo`", "fo", 2, 1 }, { "fo/", "fo", 1, 1 },
	{ "fe`", "fe", 2, 1 }, { "fe/", "fe", 1, 1 }, { "fe^", "fe", 3, 1 }, { "fe:", "fe", 8, 1 },
	{ "ra1:", "ra1", 8 }, { "ra1^", "ra1", 3 }, { "ra1/", "ra1", 1 }, { "ra1`", "ra1", 2 }, { "ra1o", "ra1", 9 },
	{ "ra:", "ra", 8 }, { "ra^", "ra", 3 }, { "rao", "ra", 9 },
	{ "ro:", "ro", 8 }, { "ro^", "ro", 3 }, { "ro/", "ro", 1 }, { "ro`", "ro", 2 },
	{ "re/", "re", 1 }, { "re^", "re", 3 }, { "re`", "re", 2 }, { "re:", "re", 8 },
	{ "rc,", "rc", 17 },
	{ "ta1:", "ta1", 8, 1 }, { "ta1^", "ta1", 3, 1 }, { "ta1`", "ta1", 2, 1 }, { "ta1/", "ta1", 1, 1 },
	{ "ta1o", "ta1", 9, 1 },
	{ "to:", "to", 8, 1 }, { "to^", "to", 3, 1 }, { "to`", "to", 2, 1 }, { "to/", "to", 1, 1 },
	{ "te/", "te", 1, 1 }, { "te`", "te", 2, 1 }, { "te:", "te", 8, 1 },
	{ "k/", "k", 1, 1 }, { "k,", "k", 17 }, { "k2", "k", 20 },
	{ "N~", "N", 4 }, { "N/", "N", 1 }, { "Nv", "N", 11 }, { "N,", "N", 17 },
	{ "n~", "n", 4 }, { "n/", "n", 1 }, { "nv", "n", 11 }, { "n,", "n", 17 }, { "'n", "n", 20 },
	{ "Y/", "Y", 1 }, { "Y:", "Y", 8 }, { "'Y", "Y", 20 }, { "Y^", "Y", 3 }, { "Y`", "Y", 2 },
	{ "y/", "y", 1 }, { "y:", "y", 8 }, { "y^", "y", 3 }, { "y`", "y", 2 },
	{ "y1/", "y1", 1 }, { "y1:", "y1", 8 },
	{ "Dv", "D", 11 }, { "D-1", "D", 20 }, { "D2", "D", 20 },
	{ "dv", "d", 11 }, { "d'", "d", 20 }, { "d-1", "d", 20 }, { "d2", "d", 20 },
	{ "g(", "g", 6 }, { "g'", "g", 12 }, { "g^", "g", 3 }, { "g.", "g", 7 }, { "g'1", "g", 20 }, { "g1'1", "g", 20 },
	{ "G,", "G", 17 }, { "G^", "G", 3 }, { "G.", "G", 7 }, { "G'1", "G", 20 },
	{ "g1'", "g1", 12 }, { "g1^", "g1", 3 }, { "g1.", "g1", 7 },
	{ "K,", "K", 17 }, { "K/", "K", 1 }, { "K1", "K", 20 }, { "K2", "K", 20 }, { "K,2", "K", 20 },
	{ "L/", "L", 1 }, { "L,", "L", 17 }, { "L2", "L", 20 }, { "L'", "L", 20 }, { "L.", "L", 20 },
	{ "L1,", "L1", 17 },
	{ "l,", "l", 17 }, { "l2", "l", 20 }, { "l'", "l", 20 }, { "l.", "l", 20 },
	{ "R/", "R", 1 }, { "Rv", "R", 11 }, { "R,", "R", 17 },
	{ "Г/", "Г", 1 }, { "Г-1", "Г", 20 }, { "Г)", "Г", 20 },
	{ "Г1/", "г1", 1 }, { "г1'", "г1", 20 }, { "г1|", "г1", 5 },
	{ "r1/", "r1", 1 }, { "r1v", "r1", 11 },
	{ "rv", "r", 11 }, { "r,", "r", 17 },
	{ "Sv", "S", 11 }, { "S,", "S", 16 }, { "S/", "S", 1 }, { "S^", "S", 3 },
	{ "s1v", "s1", 11 },
	{ "Tv", "T", 11 }, { "T,", "T", 16 }, { "T|", "T", 20 },
	{ "t,", "t", 16 }, { "t'", "t", 20 }, { "t|", "t", 20 },
	{ "Zv", "Z", 11 }, { "Z/", "Z", 1 }, { "Z.", "Z", 7 },
	{ "г'", "г", 20 },
	{ "'Omega", "Omega", 20 },
	{ "'H", "H", 20 }, { "H^", "H", 3 }, { "H|", "H", 20 },
	{ "E1/", "E1", 13 }, { "E1`", "E1", 2 }, { "E1^", "E1", 3 }, { "E1:", "E1", 8 },
	{ "omega/", "omega", 13 },
	{ "Еу/", "Еу", 13 }, { "Еу`", "Еу", 2 }, { "Еу^", "Еу", 3 }, { "Еу:", "Еу", 8 },
	{ "Epsilon/", "Epsilon", 13 },
	{ "alpha/", "alpha", 13 },
	{ "Omega1/", "Omega1", 13 },
	{ "Ж(", "Ж", 6 }, { "Ж:", "Ж", 8 }, { "Ж,", "Ж", 19 },
	{ "h^", "h", 3 }, { "h|", "h", 20 },
	{ "W^", "W", 3 }, { "W`", "W", 2 }, { "W/", "W", 1 }, { "W:", "W", 8 },
	{ "Отат:", "Отат", 8 },
	{ "Атат:", "Атат", 8 },
	{ "З:", "З", 8 }, { "З,", "З", 17 },
	{ "И:", "и", 8 }, { "И|", "и", 5 },
	{ "Ч:", "ч", 8 },
	{ "Ы:", "ы", 8 },
	{ "AE/", "AE", 1 },
	{ "ae/", "ae", 1 },
	{ "oe/", "oe", 1 },
	{ "У|", "у", 5 },
	{ "Ча,", "Ча", 17 },
	{ "Н,", "Н", 19 }, { "Н,2", "Н", 20 }, { "НГ", "Н", 20 },
	{ "К,1", "К", 19 }, { "К-1", "К", 20 },
	{ "T,1", "Т", 19 },
	{ "П,", "П", 19 }, { "П)", "П", 20 },
	{ "X,", "Х", 19 },
	{ "Щ", "Ш", 19 },
	{ "Ч,", "Ч", 19 }, { "Ч-1", "Ч", 20 }, { "Ч,1", "Ч", 20 },
	{ "ш|", "ш", 5 },
};

// Builds one record for each code in two passes: first every grapheme is alone, then each entry of
// the list is put on the ring of its base. As this is a constant, a Verify that fails here stops
// the compilation instead of the program.
inline constexpr CGridAccentTable::CRecords GridAccentRecords = [] {
	CGridAccentTable::CRecords records;
	// A grapheme that the list doesn't mention stays a ring of one: it is its own base and its own
	// successor. Walks around a ring rely on this, since they end when they come back to the base.
	// With the default 0 in Base, it would pass for an accented form of code 0.
	for( int code = 0; code < GraphemeCodeCount; code++ ) {
		records[code].Base = records[code].Next = static_cast<GraphemeCode>( code );
	}
	// Each entry is inserted directly behind its base. For "J" the list has "j" and then "J^": the
	// first step gives J, j, J and the second one J, J^, j, J. If two entries of a ring had the
	// same kind, a walk from the base would therefore meet the later one first.
	for( const CAccentedGraphemeName& name : AccentedGraphemeNames ) {
		const GraphemeCode code = FindGraphemeCode( name.Accented );
		const GraphemeCode baseCode = FindGraphemeCode( name.Base );
		CGridAccent& accented = records[code];
		CGridAccent& base = records[baseCode];
		// A grapheme can't be its own variant. Kind 0 is kept for bases, so that looking for no
		// accent ends at the base and not at one of its variants.
		VObj::Verify( code != baseCode && name.Kind != AK_None );
		// The accented grapheme must still be alone. This refuses a grapheme that is listed twice,
		// and also one that has already served as a base, because its Next then leads to a
		// variant; moving it to another ring would cut off its own.
		VObj::Verify( accented.Base == code && accented.Next == code );
		// The base must not be an accented form itself, so rings have one level only. "Ao/" is
		// therefore listed under "A" with the kind 15, and not under "Ao" with the kind 1.
		VObj::Verify( base.Base == baseCode );
		// The new record takes over the successor of the base before the base is redirected. In
		// the opposite order it would point to itself, and the variants inserted earlier would be
		// lost from the ring.
		accented = { baseCode, base.Next, name.Kind, name.Flag };
		// This closes the ring again, so it is complete after each entry and not only at the end
		// of the list.
		base.Next = code;
	}
	return records;
}();
