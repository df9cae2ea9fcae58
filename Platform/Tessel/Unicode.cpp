#include <Tessel/CharacterNames.h>
#include <Tessel/Unicode.h>
#include <VellObjects/Errors.h>
#include <algorithm>
#include <cstdio>
#include <string>
#include <unicode/uchar.h>
#include <unicode/ustring.h>

namespace Tessel {

namespace {

constexpr char16_t smallSigma = 0x03C3;
constexpr char16_t finalSigma = 0x03C2;

const CCharacterName* FindName( std::string_view name )
{
	const auto place = std::lower_bound( CharacterNames.begin(), CharacterNames.end(), name,
		[]( const CCharacterName& entry, std::string_view text ) { return entry.Name < text; } );
	return place != CharacterNames.end() && place->Name == name ? &*place : nullptr;
}

// Calls the operation with the character of each name.
template<class TOperation>
void ForEachSymbol( std::string_view names, TOperation&& operation )
{
	VObj::ForEachWord( names, [&operation]( std::string_view name ) {
		operation( Unicode::GetSymbol( name ) );
		return true;
	} );
}

bool IsCased( char16_t c )
{
	const int8_t type = u_charType( c );
	return type == U_UPPERCASE_LETTER || type == U_LOWERCASE_LETTER || type == U_TITLECASE_LETTER;
}

template<class TCondition>
VObj::CUnicodeSet CharactersThat( TCondition&& condition )
{
	VObj::CUnicodeSet result;
	for( int c = 0; c <= 0xFFFF; c++ ) {
		if( condition( static_cast<char16_t>( c ) ) ) {
			result.Add( static_cast<char16_t>( c ) );
		}
	}
	return result;
}

VObj::CUnicodeSet LettersOfType( int8_t type )
{
	return CharactersThat( [type]( char16_t c ) { return u_charType( c ) == type; } );
}

// The locale whose rules the language follows. Only the dotted and the dotless i are special among our languages.
const char* CaseLocale( int language )
{
	static const int turkish = Languages::GetId( "Turkish" );
	static const int azeri = Languages::GetId( "AzeriLatin" );
	return language == turkish || language == azeri ? "tr" : "";
}

VObj::CUnicodeString ChangeCase( std::u16string_view text, int language, TLetterCase letterCase )
{
	std::u16string result( text.length() * 3 + 1, 0 );			// no letter gives more than three units
	const int capacity = static_cast<int>( result.length() );
	const int length = static_cast<int>( text.length() );
	const char* const locale = CaseLocale( language );
	UErrorCode error = U_ZERO_ERROR;
	int count = 0;
	switch( letterCase ) {
		case LC_Lower:
			count = u_strToLower( result.data(), capacity, text.data(), length, locale, &error );
			break;
		case LC_Upper:
			count = u_strToUpper( result.data(), capacity, text.data(), length, locale, &error );
			break;
		case LC_Title:
			count = u_strToTitle( result.data(), capacity, text.data(), length, nullptr, locale, &error );
			break;
		default:
			VObj::GenerateInternalError();
	}
	VObj::Verify( U_SUCCESS( error ) );
	return VObj::CUnicodeString( result.data(), count );
}

char16_t ConvertToOne( char16_t letter, int language, TLetterCase letterCase, TSymbolPosition position )
{
	if( !IsCased( letter ) ) {
		return letter;
	}
	const VObj::CUnicodeString text = Unicode::ConvertLetter( letter, language, letterCase, position );
	return text.Length() == 1 ? text[0] : letter;
}

} // namespace

namespace Unicode {

char16_t GetSymbol( std::string_view name )
{
	const CCharacterName* const entry = FindName( name );
	VObj::Verify( entry != nullptr );
	return entry->Character;
}

VObj::CUnicodeString CreateStringFromNames( std::string_view names )
{
	std::u16string result;
	ForEachSymbol( names, [&result]( char16_t c ) { result += c; } );
	return result;
}

VObj::CUnicodeSet CreateSetFromNames( std::string_view names )
{
	VObj::CUnicodeSet result;
	ForEachSymbol( names, [&result]( char16_t c ) { result.Add( c ); } );
	return result;
}

VObj::CString GetNames( const VObj::CUnicodeSet& set )
{
	std::string result;
	for( const char16_t c : set ) {
		const auto entry = std::find_if( CharacterNames.begin(), CharacterNames.end(),
			[c]( const CCharacterName& name ) { return name.Character == c; } );
		if( !result.empty() ) {
			result += ' ';
		}
		if( entry != CharacterNames.end() ) {
			result += entry->Name;
		} else {
			char code[8];
			std::snprintf( code, sizeof( code ), "%04X", static_cast<unsigned>( c ) );
			result += code;
		}
	}
	return result;
}

const VObj::CUnicodeSet& GetLetters()
{
	static const VObj::CUnicodeSet letters = CharactersThat( []( char16_t c ) {
		return IsCased( c ) || ( u_charType( c ) == U_OTHER_LETTER && !u_hasBinaryProperty( c, UCHAR_IDEOGRAPHIC ) );
	} );
	return letters;
}

const VObj::CUnicodeSet& GetLettersWithCase( TLetterCase letterCase )
{
	switch( letterCase ) {
		case LC_Lower:
			return LettersSets::LowercaseLetters();
		case LC_Upper:
			return LettersSets::UppercaseLetters();
		case LC_Title:
			return LettersSets::TitlecaseLetters();
	}
	VObj::GenerateInternalError();
}

VObj::CUnicodeString ConvertLetter( char16_t letter, int language, TLetterCase letterCase, TSymbolPosition position )
{
	const VObj::CUnicodeString result = ChangeCase( std::u16string_view( &letter, 1 ), language, letterCase );
	if( letterCase == LC_Lower && ( result[0] == smallSigma || result[0] == finalSigma ) ) {
		return VObj::CUnicodeString( position == SP_Last ? finalSigma : smallSigma );
	}
	return result;
}

char16_t ConvertToLowerCase( char16_t letter, int language, TSymbolPosition position )
{
	return ConvertToOne( letter, language, LC_Lower, position );
}

char16_t ConvertToUpperCase( char16_t letter, int language, TSymbolPosition position )
{
	return ConvertToOne( letter, language, LC_Upper, position );
}

VObj::CUnicodeString MakeUpper( const VObj::CUnicodeString& text, int language )
{
	return ChangeCase( text, language, LC_Upper );
}

bool AreCaseInsensitiveEqual( char16_t a, char16_t b, int language, TSymbolPosition position )
{
	return a == b || ConvertToLowerCase( a, language, position ) == ConvertToLowerCase( b, language, position );
}

} // namespace Unicode

namespace LettersSets {

const VObj::CUnicodeSet& UndefinedCaseCharacters()
{
	static const VObj::CUnicodeSet set = CharactersThat( []( char16_t c ) {
		const int8_t type = u_charType( c );
		return !IsCased( c ) && type != U_UNASSIGNED && type != U_CONTROL_CHAR && type != U_SURROGATE
			&& type != U_PRIVATE_USE_CHAR;
	} );
	return set;
}

const VObj::CUnicodeSet& LowercaseLetters()
{
	static const VObj::CUnicodeSet set = LettersOfType( U_LOWERCASE_LETTER );
	return set;
}

const VObj::CUnicodeSet& UppercaseLetters()
{
	static const VObj::CUnicodeSet set = LettersOfType( U_UPPERCASE_LETTER );
	return set;
}

const VObj::CUnicodeSet& TitlecaseLetters()
{
	static const VObj::CUnicodeSet set = LettersOfType( U_TITLECASE_LETTER );
	return set;
}

} // namespace LettersSets

} // namespace Tessel
