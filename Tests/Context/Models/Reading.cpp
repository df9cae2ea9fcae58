// Words with doubtful characters, as the models read them together.
#include <Support/Engines.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

class CReadingTest : public testing::Test {
protected:
	CReadingTest()
	{
		files.Write( "Dictionaries/English.txt", "cat\nexample\nlist\n" );
		files.Write( "Dictionaries/User/names.txt", "Zoltan\n" );
		language->flags = ILanguageDescription::FreeWords;
		text->languages->Add( language );
		for( const auto set : { ITextLanguage::TrailingCharacters, ITextLanguage::AddedCharacters } ) {
			text->characterSets[set] = CUnicodeSet( u".,-" );
		}
	}

	// The best reading in capitals.
	CUnicodeString Read( CTestWords::CWord graphemes )
	{
		CContextEngine engine( text, 0 );
		engine.CreateProcessors();
		const CTestRecognitionContext context( engine );
		CTestWords word( graphemes );
		ReadWord( word[0] );
		const CContextVariants& readings = word[0].Variants;
		return readings.IsEmpty() ? CUnicodeString()
			: Tessel::Unicode::MakeUpper( TextOf( *readings.First() ), language->languageId );
	}

	CTestSharedFiles files;
	CDictraMorphologyHolder holder;
	const CPtr<CLanguageDescription> language =
		MakeObject<CLanguageDescription>( Tessel::Languages::GetId( "English" ) );
	const CPtr<CTextLanguage> text = MakeObject<CTextLanguage>();
};

// Each word looks like something else: its model knows better.
TEST_F( CReadingTest, WordsOfADictionary )
{
	const CTestWords::CWord word = { "c", "o a=45", "t" };
	const CTestWords::CWord brokenWord = { "e", "x", "o a=45", "m", "-", "NewLine", "p", "l", "e" };
	const CTestWords::CWord name = { "Z", "a o=45", "l", "t", "a", "n" };
	EXPECT_EQ( Read( word ), u"COT" );
	EXPECT_EQ( Read( brokenWord ), u"EX0M-\u2028PLE" );
	EXPECT_EQ( Read( name ), u"ZALTAN" );
	language->dictionaries->Add( MakeObject<CStandardDictionaryDescription>( language->languageId ) );
	language->dictionaries->Add( MakeObject<CUserDictionaryDescription>( u"names" ) );
	language->dictionaries->Add( MakeObject<CUserDictionaryDescription>( u"missing" ) );
	EXPECT_EQ( Read( word ), u"CAT" );
	EXPECT_EQ( Read( brokenWord ), u"EXAM\u00AC\u2028PLE" );
	EXPECT_EQ( Read( name ), u"ZOLTAN" );
}

TEST_F( CReadingTest, Amount )
{
	const CTestWords::CWord amount = { "1", "S 5=45", "O", ".", "5", "0" };
	EXPECT_EQ( Read( amount ), u"150.50" );
	language->flags = 0;							// no numbers either
	EXPECT_EQ( Read( amount ), u"\uFFFDSO.\uFFFDO" );
}

TEST_F( CReadingTest, Date )
{
	const CTestWords::CWord date = { "O", "g 9=45", ".", "|", "Z 2=45", ".", "2", "O", "1", "g 9=40" };
	language->characterSets[ILanguageDescription::Letters].Add( CUnicodeSet( u"0123456789." ) );
	EXPECT_EQ( Read( date ), u"0G.1Z.201G" );
	language->dictionaries->Add( MakeObject<CRegExpDictionaryDescription>( u"[0-9]{2}[.][0-9]{2}[.][0-9]{4}" ) );
	EXPECT_EQ( Read( date ), u"09.12.2019" );
}

} // namespace
