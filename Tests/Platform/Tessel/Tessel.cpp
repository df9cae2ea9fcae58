#include <Support/Errors.h>
#include <Tessel/CharacterNames.h>
#include <Tessel/Unicode.h>
#include <gtest/gtest.h>
#include <set>

using namespace Tessel;
using VObj::CUnicodeSet;
using VObj::CUnicodeString;

TEST( Tessel, EveryNameHasACharacterOfItsOwn )
{
	std::set<char16_t> characters;
	std::string_view previous;
	for( const CCharacterName& entry : CharacterNames ) {
		EXPECT_LT( previous, entry.Name );
		EXPECT_TRUE( characters.insert( entry.Character ).second ) << entry.Name;
		EXPECT_EQ( Unicode::GetSymbol( entry.Name ), entry.Character );
		previous = entry.Name;
	}
}

TEST( Tessel, TextsFromNames )
{
	EXPECT_EQ( Unicode::CreateStringFromNames( " blt  \"1\t_\u0417 NewLine " ), u"\u2022\u201E\u0417\u2028" );
	EXPECT_EQ( Unicode::CreateSetFromNames( "o , o" ), CUnicodeSet( u",o" ) );
	EXPECT_TRUE( Unicode::CreateStringFromNames( " " ).IsEmpty() );
	EXPECT_EQ( Unicode::GetNames( CUnicodeSet( u"\u4E00A,\u2022" ) ), ", A blt 4E00" );
	EXPECT_INTERNAL_ERROR( Unicode::CreateStringFromNames( "A bogus" ) );
	EXPECT_INTERNAL_ERROR( Unicode::GetSymbol( "" ) );
}

TEST( Tessel, LettersByCase )
{
	const CUnicodeSet& none = LettersSets::UndefinedCaseCharacters();
	const CUnicodeSet& lower = Unicode::GetLettersWithCase( LC_Lower );
	const CUnicodeSet& upper = Unicode::GetLettersWithCase( LC_Upper );
	const CUnicodeSet& title = Unicode::GetLettersWithCase( LC_Title );
	EXPECT_FALSE( lower.Intersects( upper ) || lower.Intersects( title ) || upper.Intersects( title ) );
	EXPECT_TRUE( none.Contains( CUnicodeSet( u"1-\u00AC\u2028\u05D0" ) ) );
	EXPECT_FALSE( none.Intersects( lower ) || none.Intersects( upper ) || none.Intersects( title ) );
	EXPECT_TRUE( lower.Has( u'\u0451' ) && upper.Has( u'\u0401' ) && title.Has( u'\u01C5' ) );
	EXPECT_TRUE( Unicode::GetLetters().Contains( CUnicodeSet( u"z\u0401\u05D0" ) ) );
	EXPECT_FALSE( Unicode::GetLetters().Intersects( CUnicodeSet( u"0.\u2022" ) ) );
}

TEST( Tessel, ChangeOfCase )
{
	const int english = Languages::GetId( "English" );
	const int turkish = Languages::GetId( "Turkish" );
	const int greek = Languages::GetId( "Greek" );
	EXPECT_EQ( Unicode::ConvertToUpperCase( u'i', english, SP_First ), u'I' );
	EXPECT_EQ( Unicode::ConvertToUpperCase( u'i', turkish, SP_First ), u'\u0130' );
	EXPECT_EQ( Unicode::ConvertToLowerCase( u'I', turkish, SP_Inner ), u'\u0131' );
	EXPECT_EQ( Unicode::ConvertToLowerCase( u'\u03A3', greek, SP_Inner ), u'\u03C3' );
	EXPECT_EQ( Unicode::ConvertToLowerCase( u'\u03A3', greek, SP_Last ), u'\u03C2' );
	EXPECT_EQ( Unicode::ConvertToLowerCase( u'7', english, SP_Single ), u'7' );
	// Has no capital of one character.
	EXPECT_EQ( Unicode::ConvertToUpperCase( u'\u00DF', english, SP_Last ), u'\u00DF' );
	EXPECT_EQ( Unicode::ConvertLetter( u'\u00DF', english, LC_Upper, SP_Last ), u"SS" );
	EXPECT_EQ( Unicode::MakeUpper( u"\u0435\u0433\u043E", Languages::GetId( "Russian" ) ), u"\u0415\u0413\u041E" );
	EXPECT_TRUE( Unicode::AreCaseInsensitiveEqual( u'\u03C3', u'\u03A3', greek, SP_Last ) );
	EXPECT_FALSE( Unicode::AreCaseInsensitiveEqual( u'i', u'I', turkish, SP_Inner ) );
}

TEST( Tessel, Languages )
{
	for( const TLanguageId id : Languages::GetValidIds() ) {
		EXPECT_TRUE( 0 < id && id < 255 && Languages::IsValidId( id ) );
		EXPECT_EQ( Languages::GetId( Languages::GetNameW( id ).View() ), id );
		const int primary = Languages::GetPrimaryLanguage( id );
		EXPECT_EQ( Languages::GetPrimaryLanguage( primary ), primary );
		EXPECT_EQ( Languages::GetAlphabet( id ).IsEmpty(), Languages::IsUserDefined( id ) );
		EXPECT_TRUE( Unicode::GetLetters().Contains( Languages::GetAlphabet( id ) ) );
	}
	EXPECT_EQ( Languages::GetPrimaryLanguage( Languages::GetId( "EnglishCanadian" ) ), Languages::GetId( "English" ) );
	EXPECT_EQ( Languages::GetAlphabet( Languages::GetId( "Russian" ) ).Count(), 66 );
	EXPECT_EQ( Languages::GetCodePage( Languages::GetId( "Russian" ) ), 1251 );
	EXPECT_EQ( Languages::GetCodePage( Languages::GetId( "Latin" ) ), 1252 );
	EXPECT_EQ( Languages::GetCodePage( Languages::GetId( "Armenian" ) ), 0 );
	for( const char* name : { "", "english", "UserLanguage", "UserLanguage0", "UserLanguage6" } ) {
		EXPECT_EQ( Languages::GetId( name ), 0 ) << name;
		EXPECT_FALSE( Languages::IsValidName( name ) ) << name;
	}
	EXPECT_TRUE( Languages::IsUserDefined( Languages::GetId( "UserLanguage5" ) ) );
	for( const int id : { -1, 0, 200, 255, 256 } ) {
		EXPECT_FALSE( Languages::IsValidId( id ) );
		EXPECT_INTERNAL_ERROR( Languages::GetAlphabet( id ) );
	}
}
