// Characters by name, letters by case, and the change of case. Every name stands for one UTF-16 unit, and different
// names for different ones.
//
// A Latin letter, a digit and an ASCII sign name themselves, marks follow ("A`", "C,"). A Cyrillic letter has an
// underscore before it, a Greek letter its English name.
#pragma once
#include <Tessel/Languages.h>

namespace Tessel {

// Where in its word a letter stands: some are written differently at the end.
enum TSymbolPosition {
	SP_Inner = 0,
	SP_First = 1,
	SP_Last = 2,
	SP_Single = 3			// first and last
};

enum TLetterCase {
	LC_Lower = 1,
	LC_Upper = 2,
	LC_Title = 3
};

namespace Unicode {

// A name that nothing has is an internal error here and below.
char16_t GetSymbol( std::string_view name );
// Names are separated by white space.
VObj::CUnicodeString CreateStringFromNames( std::string_view names );
VObj::CUnicodeSet CreateSetFromNames( std::string_view names );
// The names of the members in ascending order, with a blank between them; a code in hexadecimal where there is no name.
VObj::CString GetNames( const VObj::CUnicodeSet& );

const VObj::CUnicodeSet& GetLetters();
const VObj::CUnicodeSet& GetLettersWithCase( TLetterCase );

// May give more than one character.
VObj::CUnicodeString ConvertLetter( char16_t, int language, TLetterCase, TSymbolPosition );
// The letter itself when it has no such form, or none of one character.
char16_t ConvertToLowerCase( char16_t, int language, TSymbolPosition );
char16_t ConvertToUpperCase( char16_t, int language, TSymbolPosition );
VObj::CUnicodeString MakeUpper( const VObj::CUnicodeString&, int language );
bool AreCaseInsensitiveEqual( char16_t, char16_t, int language, TSymbolPosition );

} // namespace Unicode

// Every character is in one of the sets. Digits, punctuation and the letters of scripts without capitals have no case.
namespace LettersSets {

const VObj::CUnicodeSet& UndefinedCaseCharacters();
const VObj::CUnicodeSet& LowercaseLetters();
const VObj::CUnicodeSet& UppercaseLetters();
const VObj::CUnicodeSet& TitlecaseLetters();

} // namespace LettersSets

} // namespace Tessel
