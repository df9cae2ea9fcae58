#include <Graphemes/CharacterSets.h>
#include <Support/Errors.h>
#include <Tessel/Unicode.h>
#include <gtest/gtest.h>

using VObj::CUnicodeSet;

TEST( CharacterSets, AreBuiltAtStartUp )
{
	EXPECT_EQ( SpecialCharacters, CUnicodeSet( u"\uFFFD\u00AC \u2028\u200E\u200F" ) );
	EXPECT_EQ( BulletCharacters.Count(), 19 );
	EXPECT_EQ( CyrillicLetters, Tessel::Languages::GetAlphabet( Tessel::Languages::GetId( "Russian" ) ) );
	EXPECT_TRUE( JoinerAndCarryCharacters.Contains( JoinerCharacters ) && JoinerAndCarryCharacters.Has( u'\u00AC' ) );
	EXPECT_EQ( ArmenianLetters.Count(), 38 * 2 + 1 );
	EXPECT_EQ( HebrewLetters.Count(), 30 );
	EXPECT_FALSE( Vowels.Intersects( DigitCharacters ) || Consonants.Intersects( DigitCharacters ) );
}

TEST( CharacterSets, LettersByCaseMask )
{
	using namespace Tessel::LettersSets;
	CUnicodeSet expected = UppercaseLetters();
	expected.Add( LowercaseLetters() );
	EXPECT_EQ( GetLetterCaseSet( InLowercase | InUppercase ), expected );
	EXPECT_EQ( GetLetterCaseSet( WithoutCase ), UndefinedCaseCharacters() );
	EXPECT_TRUE( GetLetterCaseSet( 0 ).IsEmpty() && GetLetterCaseSet( 15 ).IsEmpty() );
	EXPECT_INTERNAL_ERROR( GetLetterCaseSet( 16 ) );
}
