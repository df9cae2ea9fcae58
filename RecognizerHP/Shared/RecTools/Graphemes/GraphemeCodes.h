// A grapheme is a class of hand-printed shapes that the recognisers tell apart: the system's own character. Characters that
// look the same in print share one: the digit 0 and the letter O, a Latin and a Cyrillic A, c and C.
//
// Codes lie in 1..2999; only those that have a name are defined. 0 stands for no grapheme and ends lists of codes. Every
// defined code has one name of its own; aliases lead to it too. Names are UTF-8, case counts, and none holds a blank.
#pragma once
#include <array>
#include <cstdint>
#include <string_view>

using GraphemeCode = uint16_t;

constexpr int GraphemeCodeCount = 3000;			// every code is below
constexpr int GraphemeAliasCount = 1142;		// the names of the codes included

struct CGraphemeAlias {
	const char* Name;
	GraphemeCode Code;
};

// By code; null where a code is not defined.
extern const std::array<const char*, GraphemeCodeCount> GraphemeNameTable;
// Every name that denotes a grapheme, ascending by its bytes.
extern const std::array<CGraphemeAlias, GraphemeAliasCount> GraphemeAliasTable;

inline bool IsDefinedGrapheme( int code ) noexcept
	{ return 0 <= code && code < GraphemeCodeCount && GraphemeNameTable[code] != nullptr; }

// 0 for a name that denotes nothing.
GraphemeCode TryFindGraphemeCode( std::string_view name ) noexcept;
// A name that denotes nothing is an internal error: for names that stand in the program itself.
GraphemeCode FindGraphemeCode( std::string_view name );
