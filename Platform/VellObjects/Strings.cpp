/*
 * Converts texts between UTF-8, UTF-16, numbers and truth values, and compares them without regard
 * to case. ICU does the Unicode work with 32-bit lengths, so CheckedLength refuses longer texts
 * with an exception. Numbers are narrowed to ASCII and parsed by std::from_chars, which doesn't
 * depend on the locale. The parsers write their result only once the whole text has been accepted.
 */
#include <VellObjects/Strings.h>
#include <unicode/uchar.h>
#include <unicode/unistr.h>
#include <unicode/utf16.h>
#include <unicode/utf8.h>
#include <charconv>
#include <climits>
#include <cmath>
#include <stdexcept>

namespace VObj {

namespace {

int32_t CheckedLength( size_t length )
{
	if( length > INT_MAX ) {
		throw std::length_error( "text" );
	}
	return static_cast<int32_t>( length );
}

// The ASCII form of a number's text; false when it can't be one.
bool ToAscii( std::u16string_view text, std::string& result )
{
	result.clear();
	for( const char16_t c : text ) {
		// Blanks are refused too, so callers must trim first; the cast below is exact only for
		// ASCII.
		if( c <= u' ' || c > u'~' ) {
			return false;
		}
		result += static_cast<char>( c );
	}
	return true;
}

template<class T>
bool ParseNumber( std::u16string_view text, T& result )
{
	std::string ascii;
	if( !ToAscii( text, ascii ) ) {
		return false;
	}
	T value{};
	const char* const end = ascii.data() + ascii.length();
	const auto [stop, error] = std::from_chars( ascii.data(), end, value );
	// Stopping early refuses "12abc"; an empty text, a leading plus or an int out of range gives
	// an error.
	if( error != std::errc() || stop != end ) {
		return false;
	}
	result = value;
	return true;
}

UChar32 NextCharacter( std::u16string_view text, int32_t& position )
{
	UChar32 character;
	// Moves position by one or two units; an unpaired surrogate comes back as it is.
	U16_NEXT( text.data(), position, static_cast<int32_t>( text.length() ), character );
	return character;
}

UChar32 NextCharacter( std::string_view text, int32_t& position )
{
	UChar32 character;
	U8_NEXT_OR_FFFD( text.data(), position, static_cast<int32_t>( text.length() ), character );
	return character;
}

template<class TView>
int CompareCaseless( TView a, TView b )
{
	const int32_t lengthA = CheckedLength( a.length() );
	const int32_t lengthB = CheckedLength( b.length() );
	int32_t i = 0;
	int32_t j = 0;
	// Lengths may differ although the texts count as equal: in UTF-8 the Kelvin sign takes three
	// bytes and folds to the one-byte k.
	while( i < lengthA && j < lengthB ) {
		const UChar32 x = u_foldCase( NextCharacter( a, i ), U_FOLD_CASE_DEFAULT );
		const UChar32 y = u_foldCase( NextCharacter( b, j ), U_FOLD_CASE_DEFAULT );
		if( x != y ) {
			return x < y ? -1 : 1;
		}
	}
	// At least one text is used up here: "ab" against "abc" gives 0 - 1 = -1, so a prefix goes
	// first.
	return ( i < lengthA ) - ( j < lengthB );
}

} // namespace

CUnicodeString ToUnicode( std::string_view utf8 )
{
	const auto text = icu::UnicodeString::fromUTF8( icu::StringPiece( utf8.data(), CheckedLength( utf8.length() ) ) );
	return CUnicodeString( text.getBuffer(), text.length() );
}

CString ToUtf8( std::u16string_view text )
{
	std::string result;
	// The false makes ICU read the characters in place, without a copy or a closing zero.
	icu::UnicodeString( false, text.data(), CheckedLength( text.length() ) ).toUTF8String( result );
	return result;
}

CString Str( double value )
{
	char buffer[32];
	return CString( buffer, std::to_chars( std::begin( buffer ), std::end( buffer ), value ).ptr - buffer );
}

CUnicodeString Str( int value )
{
	return ToUnicode( std::to_string( value ) );
}

bool ParseInt( std::u16string_view text, int& result )
{
	return ParseNumber( text, result );
}

bool ParseDouble( std::u16string_view text, double& result )
{
	double value;
	// std::from_chars also accepts "inf" and "nan".
	if( !ParseNumber( text, value ) || !std::isfinite( value ) ) {
		return false;
	}
	result = value;
	return true;
}

bool ParseBool( std::u16string_view text, bool& result )
{
	const bool isTrue = text == u"1" || CompareIgnoringCase( text, u"true" ) == 0;
	if( !isTrue && text != u"0" && CompareIgnoringCase( text, u"false" ) != 0 ) {
		return false;
	}
	result = isTrue;
	return true;
}

int CompareIgnoringCase( std::u16string_view a, std::u16string_view b )
{
	return CompareCaseless( a, b );
}

int CompareIgnoringCase( std::string_view a, std::string_view b )
{
	return CompareCaseless( a, b );
}

} // namespace VObj
