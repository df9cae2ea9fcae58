#include <Tessel/Languages.h>
#include <VellObjects/HostMistake.h>
#include <mutex>
#include <unicode/ucnv.h>
#include <unicode/uchar.h>
#include <unicode/ulocdata.h>
#include <unicode/uset.h>

namespace Tessel {

namespace {

struct CLanguage {
	const char* Name;
	const char* Primary;			// null for a language itself
	const char* Locale;				// whose alphabet ICU knows
	const char16_t* MoreLetters;	// capitals and small ones that ICU's alphabet lacks
};

// The first one has the id 1. Ids are stored in archives: a new language goes to the end.
constexpr CLanguage languages[] = {
	{ "English", nullptr, "en", u"" },
	{ "EnglishUnitedStates", "English", "en", u"" },
	{ "EnglishCanadian", "English", "en", u"" },
	{ "Russian", nullptr, "ru", u"" },
	{ "Ukrainian", nullptr, "uk", u"" },
	{ "Belarusian", nullptr, "be", u"" },
	{ "Bulgarian", nullptr, "bg", u"" },
	{ "Tatar", nullptr, "tt", u"" },
	{ "Bashkir", nullptr, "ru",
		u"\u0492\u0493\u0498\u0499\u04A0\u04A1\u04A2\u04A3\u04AA\u04AB"
		u"\u04AE\u04AF\u04BA\u04BB\u04D8\u04D9\u04E8\u04E9" },
	{ "Kazakh", nullptr, "kk", u"" },
	{ "German", nullptr, "de", u"" },
	{ "Dutch", nullptr, "nl", u"" },
	{ "Danish", nullptr, "da", u"" },
	{ "Norwegian", nullptr, "no", u"" },
	{ "Swedish", nullptr, "sv", u"" },
	{ "Finnish", nullptr, "fi", u"" },
	{ "Estonian", nullptr, "et", u"" },
	{ "Latvian", nullptr, "lv", u"" },
	{ "Lithuanian", nullptr, "lt", u"" },
	{ "Polish", nullptr, "pl", u"" },
	{ "Czech", nullptr, "cs", u"" },
	{ "Slovak", nullptr, "sk", u"" },
	{ "Hungarian", nullptr, "hu", u"" },
	{ "Croatian", nullptr, "hr", u"" },
	{ "SerbianLatin", nullptr, "sr_Latn", u"" },
	{ "Romanian", nullptr, "ro", u"" },
	{ "French", nullptr, "fr", u"" },
	{ "Italian", nullptr, "it", u"" },
	{ "Spanish", nullptr, "es", u"" },
	{ "Catalan", nullptr, "ca", u"" },
	{ "PortugueseStandard", nullptr, "pt", u"" },
	{ "Turkish", nullptr, "tr", u"" },
	{ "AzeriLatin", nullptr, "az", u"" },
	{ "Greek", nullptr, "el", u"" },
	{ "Armenian", nullptr, "hy", u"\u0587" },
	{ "Hebrew", nullptr, "he", u"" },
	{ "Korean", nullptr, "ko", u"" },
	{ "Esperanto", nullptr, "eo", u"" },
	{ "Latin", nullptr, "en", u"" },
};
constexpr int languageCount = std::size( languages );

constexpr int firstUserId = 250;
constexpr int lastUserId = 254;
constexpr std::string_view userPrefix = "UserLanguage";		// followed by 1 to 5
static_assert( languageCount < firstUserId );

bool IsLetter( UChar32 c )
{
	const int8_t type = u_charType( c );
	return type == U_UPPERCASE_LETTER || type == U_LOWERCASE_LETTER || type == U_TITLECASE_LETTER
		|| type == U_OTHER_LETTER;
}

VObj::CUnicodeSet LoadAlphabet( const CLanguage& language )
{
	UErrorCode error = U_ZERO_ERROR;
	ULocaleData* const data = ulocdata_open( language.Locale, &error );
	USet* const letters = uset_openEmpty();
	ulocdata_getExemplarSet( data, letters, USET_ADD_CASE_MAPPINGS, ULOCDATA_ES_STANDARD, &error );

	VObj::CUnicodeSet result{ std::u16string_view( language.MoreLetters ) };
	const int ranges = U_SUCCESS( error ) ? uset_getRangeCount( letters ) : 0;
	for( int i = 0; i < ranges; i++ ) {
		UChar32 first;
		UChar32 last;
		uset_getItem( letters, i, &first, &last, nullptr, 0, &error );
		for( UChar32 c = first; c <= last && c <= 0xFFFF; c++ ) {
			if( IsLetter( c ) ) {
				result.Add( static_cast<char16_t>( c ) );
			}
		}
	}
	uset_close( letters );
	ulocdata_close( data );
	VObj::Verify( ranges > 0 );
	return result;
}

VObj::CUnicodeSet CodePageCharacters( int page )
{
	UErrorCode error = U_ZERO_ERROR;
	UConverter* const converter = ucnv_open( ( "windows-" + std::to_string( page ) ).c_str(), &error );
	USet* const characters = uset_openEmpty();
	ucnv_getUnicodeSet( converter, characters, UCNV_ROUNDTRIP_SET, &error );

	VObj::CUnicodeSet result;
	const int ranges = U_SUCCESS( error ) ? uset_getRangeCount( characters ) : 0;
	for( int i = 0; i < ranges; i++ ) {
		UChar32 first;
		UChar32 last;
		uset_getItem( characters, i, &first, &last, nullptr, 0, &error );
		for( UChar32 c = first; c <= last && c <= 0xFFFF; c++ ) {
			result.Add( static_cast<char16_t>( c ) );
		}
	}
	uset_close( characters );
	ucnv_close( converter );
	return result;
}

int FindCodePage( const VObj::CUnicodeSet& alphabet )
{
	for( const int page : { 1252, 1250, 1251, 1253, 1254, 1255, 1256, 1257, 1258 } ) {
		if( !alphabet.IsEmpty() && CodePageCharacters( page ).Contains( alphabet ) ) {
			return page;
		}
	}
	return 0;
}

const CLanguage& LanguageOf( int id )
{
	VObj::Verify( 1 <= id && id <= languageCount );
	return languages[id - 1];
}

} // namespace

namespace Languages {

const VObj::CArray<TLanguageId>& GetValidIds()
{
	static const VObj::CArray<TLanguageId> ids = [] {
		VObj::CArray<TLanguageId> result;
		for( int id = 1; id <= lastUserId; id++ ) {
			if( IsValidId( id ) ) {
				result.push_back( static_cast<TLanguageId>( id ) );
			}
		}
		return result;
	}();
	return ids;
}

bool IsValidId( int id )
{
	return ( 1 <= id && id <= languageCount ) || ( firstUserId <= id && id <= lastUserId );
}

bool IsValidName( std::string_view name )
{
	return GetId( name ) != 0;
}

bool IsValidName( std::u16string_view name )
{
	return GetId( name ) != 0;
}

TLanguageId GetId( std::string_view name )
{
	for( int i = 0; i < languageCount; i++ ) {
		if( name == languages[i].Name ) {
			return static_cast<TLanguageId>( i + 1 );
		}
	}
	if( name.length() == userPrefix.length() + 1 && name.starts_with( userPrefix ) ) {
		const int id = firstUserId + name.back() - '1';
		return firstUserId <= id && id <= lastUserId ? static_cast<TLanguageId>( id ) : 0;
	}
	return 0;
}

TLanguageId GetId( std::u16string_view name )
{
	return GetId( VObj::ToUtf8( name ).View() );
}

VObj::CUnicodeString GetNameW( int id )
{
	if( IsUserDefined( id ) ) {
		return VObj::ToUnicode( std::string( userPrefix ) + static_cast<char>( id - firstUserId + '1' ) );
	}
	return VObj::ToUnicode( LanguageOf( id ).Name );
}

TLanguageId GetPrimaryLanguage( int id )
{
	if( IsUserDefined( id ) ) {
		return static_cast<TLanguageId>( id );
	}
	const char* const primary = LanguageOf( id ).Primary;
	return primary == nullptr ? static_cast<TLanguageId>( id ) : GetId( std::string_view( primary ) );
}

bool IsUserDefined( int id )
{
	if( !IsValidId( id ) ) {
		VObj::ThrowHostMistake( u"No language has the id " + VObj::Str( id ) );
	}
	return id >= firstUserId;
}

const VObj::CUnicodeSet& GetAlphabet( int id )
{
	static const VObj::CUnicodeSet none;
	static VObj::CUnicodeSet alphabets[languageCount];
	static std::once_flag loaded[languageCount];
	if( IsUserDefined( id ) ) {
		return none;
	}
	std::call_once( loaded[id - 1], [id] { alphabets[id - 1] = LoadAlphabet( LanguageOf( id ) ); } );
	return alphabets[id - 1];
}

int GetCodePage( int id, TCodePageType type )
{
	VObj::Verify( type == CPT_Windows );
	return FindCodePage( GetAlphabet( id ) );
}

} // namespace Languages

} // namespace Tessel
