// The languages that the system knows. An id fits 8 bits and is neither 0, which stands for no language, nor 255, which
// ends walks over ids. A dialect has its language as the primary one, a language itself.
//
// The last ids are those of languages that a user of the host has made up: they are valid, but the host alone knows
// their letters.
#pragma once
#include <VellObjects/Array.h>
#include <VellObjects/Strings.h>
#include <VellObjects/UnicodeSet.h>
#include <cstdint>
#include <string_view>

namespace Tessel {

using TLanguageId = uint16_t;

enum TCodePageType {
	CPT_Windows = 0
};

namespace Languages {

const VObj::CArray<TLanguageId>& GetValidIds();			// ascending
bool IsValidId( int id );
bool IsValidName( std::string_view name );
bool IsValidName( std::u16string_view name );
// 0 for a name that no language has.
TLanguageId GetId( std::string_view name );
TLanguageId GetId( std::u16string_view name );

// An id that isn't valid is an internal error in all that follow.
VObj::CUnicodeString GetNameW( int id );
TLanguageId GetPrimaryLanguage( int id );
bool IsUserDefined( int id );
// The letters of both cases; none for a user's language.
const VObj::CUnicodeSet& GetAlphabet( int id );
// The 8-bit code page that holds the whole alphabet; 0 when there is none.
int GetCodePage( int id, TCodePageType = CPT_Windows );

} // namespace Languages

} // namespace Tessel
