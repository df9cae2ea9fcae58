// A grapheme is a class of hand-printed shapes that the recognisers tell apart: the system's own character. Characters
// that look the same in print share one: the digit 0 and the letter O, a Latin and a Cyrillic A, c and C.
//
// Codes lie in 1..2999; only those that have a name are defined. 0 stands for no grapheme and ends lists of codes.
// Every defined code has one name of its own; aliases lead to it too. Names are UTF-8, case counts, and none holds a
// blank.
//
// The compiler can look names up: a constant that is made from a wrong name does not compile.
//	constexpr GraphemeCode hyphen = FindGraphemeCode( "-" );
#pragma once
#include <VellObjects/Errors.h>
#include <algorithm>
#include <array>
#include <cstdint>
#include <iterator>
#include <string_view>

using GraphemeCode = uint16_t;

constexpr int GraphemeCodeCount = 3000;			// every code is below

struct CGraphemeAlias {
	const char* Name;
	GraphemeCode Code;
};

#include <Graphemes/GraphemeNames.inc>

// By code; null where a code is not defined.
inline constexpr std::array<const char*, GraphemeCodeCount> GraphemeNameTable = [] {
	std::array<const char*, GraphemeCodeCount> table{};
	for( const CGraphemeName& name : GraphemeNames ) {
		table[name.Code] = name.Name;
	}
	return table;
}();

constexpr bool IsDefinedGrapheme( int code ) noexcept
	{ return 0 <= code && code < GraphemeCodeCount && GraphemeNameTable[code] != nullptr; }

// 0 for a name that denotes nothing.
constexpr GraphemeCode TryFindGraphemeCode( std::string_view name ) noexcept
{
	const auto place = std::lower_bound( std::begin( GraphemeAliasTable ), std::end( GraphemeAliasTable ), name,
		[]( const CGraphemeAlias& alias, std::string_view text ) { return alias.Name < text; } );
	return place != std::end( GraphemeAliasTable ) && place->Name == name ? place->Code : GraphemeCode( 0 );
}

// A name that denotes nothing is an internal error of the caller.
constexpr GraphemeCode FindGraphemeCode( std::string_view name,
	const char* unit = __builtin_FILE(), int line = __builtin_LINE() )
{
	const GraphemeCode code = TryFindGraphemeCode( name );
	VObj::Verify( code != 0, unit, line );
	return code;
}
