#include <Context/LanguageGridMap.h>
#include <Context/Models/WordModels.h>
#include <Context/PunctSequenceSet.h>
#include <Context/PunctuationCorrection.h>
#include <Context/SecondComparisonPass.h>
#include <Support/Engines.h>
#include <Support/Errors.h>
#include <gmock/gmock.h>

using namespace VObj;
using testing::ElementsAre;

namespace {

TEST( PunctSequenceSet, FindsTheLastOneOfALength )
{
	CPunctSequenceSet set;
	for( const char16_t* const sequence : { u"N", u"no", u"\u2116", u"N" } ) {
		set.Add( CUnicodeString( sequence ) );
	}
	EXPECT_THAT( set.Sequences, ElementsAre( u"no", u"\u2116", u"N" ) );
	set.Add( CUnicodeString( u"....." ) );
	EXPECT_THAT( set.LengthStart, ElementsAre( 4, 2, 1, 1, 1, 0 ) );
	EXPECT_EQ( set.GetCharacters(), CUnicodeSet( u"Nno.\u2116" ) );

	LanguageGridMap map;
	AddGridMapSpelling( map, FindGraphemeCode( "N" ), u"N" );
	AddGridMapSpelling( map, FindGraphemeCode( "N" ), u"n" );
	AddGridMapSpelling( map, FindGraphemeCode( "N" ), u"\u2116" );
	AddGridMapSpelling( map, FindGraphemeCode( "O" ), u"o" );
	CTestWords word{ "N", "O" };
	const auto reading = MakeReading( word[0], map );
	const auto find = [&]( int from, int to ) {
		const CUnicodeString* const match = set.FindMatch( *reading, from, to );
		return match == nullptr ? CUnicodeString() : *match;
	};
	EXPECT_EQ( find( 0, 1 ), u"\u2116" );
	EXPECT_EQ( find( 0, 2 ), u"no" );
	EXPECT_EQ( find( 1, 2 ), u"" );
	EXPECT_EQ( find( 1, 3 ), u"" );				// past the end
	EXPECT_EQ( find( 1, 1 ), u"" );
	EXPECT_EQ( find( 0, 9 ), u"" );
	EXPECT_INTERNAL_ERROR( find( 1, 0 ) );
}

TEST( PunctSequenceSet, FollowsTheLanguages )
{
	const auto fill = []( std::initializer_list<const char*> languages, uint32_t flags, bool hasWords ) {
		CPunctSequenceSet set;
		for( const char* const name : languages ) {
			const auto language = MakeObject<CLanguageDescription>( Tessel::Languages::GetId( name ) );
			language->flags = flags;
			language->dictionaries->Add( MakeObject<CRegExpDictionaryDescription>( u"a*" ) );
			if( hasWords ) {
				language->dictionaries->Add( MakeObject<CStandardDictionaryDescription>( language->languageId ) );
			}
			FillLeadingPunctSet( set, *language );
		}
		return set;
	};
	const auto has = []( const CPunctSequenceSet& set, const char16_t* sequence ) {
		return std::ranges::count( set.Sequences, CUnicodeString( sequence ) ) == 1;
	};
	constexpr uint32_t freeWords = ILanguageDescription::FreeWords;
	constexpr uint32_t dictionaryOnly = ILanguageDescription::DictionaryOnly;

	const CPunctSequenceSet english = fill( { "EnglishUnitedStates" }, freeWords, true );
	EXPECT_TRUE( has( english, u"(\"" ) );
	EXPECT_FALSE( has( english, u"\u00AB" ) );
	EXPECT_TRUE( has( english, u"\u2022" ) );
	EXPECT_TRUE( has( english, u"\u25A0" ) );		// any bullet
	const CPunctSequenceSet both = fill( { "Spanish", "German" }, freeWords, true );
	EXPECT_TRUE( has( both, u"\u00BF" ) );
	EXPECT_TRUE( has( both, u"\u201E" ) );
	EXPECT_TRUE( has( both, u"(\"" ) );
	EXPECT_EQ( fill( { "Hebrew" }, freeWords, true ).Sequences.size(), DefaultLeadingPunct().Sequences.size() );
	EXPECT_EQ( fill( { "Russian" }, 0, true ).Sequences.size(), DefaultLeadingPunct().Sequences.size() );
	EXPECT_EQ( fill( { "Russian" }, dictionaryOnly, true ).Sequences.size(), DefaultLeadingPunct().Sequences.size() );
	EXPECT_TRUE( fill( { "Russian" }, dictionaryOnly, false ).IsEmpty() );
}

TEST( PunctuationCorrection, CleansFillerRuns )
{
	const struct {
		const char16_t* text;
		const char16_t* result;
	} cases[] = {
		{ u"...,.....-", u"...,.....-" },				// 8 of 10 don't do
		{ u"...,......", u".........." },
		{ u"...,...x..", u"...,...x.." },
		{ u",...", u",..." },
		{ u"-----\u2028", u"-----\u2028" },
		{ u"____-_\u2028", u"______\u2028" },
		{ u"==-===", u"==-===" },
	};
	CTestEngine engine;
	CTestWords word{ ".", ".", ".", ".", ".", ".", ".", ".", ".", "." };
	for( const auto& c : cases ) {
		CContextVariant& reading = engine.SetReading( word[0], c.text );
		const int length = static_cast<int>( std::u16string_view( c.text ).length() );
		EXPECT_EQ( FixFillerRun( reading, 0, length ), std::u16string_view( c.text ) != c.result || c.text[0] == u'-' );
		EXPECT_EQ( TextOf( reading ).substr( 0, length ), c.result );
	}
}

TEST( PunctuationCorrection, GoesByTheNextWord )
{
	struct CCase {
		CTestWords::CWord first;
		const char16_t* firstText;
		CTestWords::CWord second;
		const char16_t* secondText;
		const char* result;
	};
	const CTestWords::CWord cannot = { "C", "a", "n", "n", "O", "t", "." };
	const CTestWords::CWord not_ = { "n", "O", "t" };
	const CCase cases[] = {
		{ cannot, u"cannot.", not_, u"not", "cannot, not" },
		{ cannot, u"cannot.", not_, u"Not", "cannot. Not" },
		{ cannot, u"cannot,", not_, u"Not", "cannot. Not" },
		{ cannot, u"cannot,", not_, u"not", "cannot, not" },
		{ cannot, u"Cannot,", not_, u"Not", "Cannot, Not" },
		{ cannot, u"cannot,", { "n", "." }, u"N.", "cannot, N." },
		{ cannot, u"cannot,", { "n=39", "O", "t" }, u"Not", "cannot, Not" },
		{ { "a", "t", "." }, u"at.", not_, u"not", "at. not" },			// may be an abbreviation
	};
	CTestEngine engine;
	for( const CCase& c : cases ) {
		CTestWords line{ c.first, c.second };
		engine.SetReading( line[0], c.firstText, true );
		engine.SetReading( line[1], c.secondText, true ).DictionaryMarkClear = true;
		CorrectPunctuation( line[0], &line[1] );
		EXPECT_EQ( TextOf( line ), c.result );
	}

	CTestWords line{ cannot, not_ };
	engine.SetReading( line[1], u"not", true );
	line.MoveGap( 7, 3 * CTestWords::CharacterHeight );
	engine.SetReading( line[0], u"cannot.", true );
	CorrectPunctuation( line[0], &line[1] );
	EXPECT_EQ( TextOf( line ), "cannot. not" );
	CorrectPunctuation( line[0], nullptr );
	EXPECT_TRUE( line[0].Variants.First()->PunctuationCorrected );
	engine.SetReading( line[0], u"cannot,", true );
	CorrectPunctuation( line[0], nullptr );
	EXPECT_TRUE( line[0].Variants.First()->CommaCorrected );
	EXPECT_EQ( TextOf( line ), "cannot, not" );
}

// Each letter may be of both cases.
CArray<std::u16string> ReadAgain( const CTestEngine& engine, CTestWords& word,
	void ( *change )( CContextVariant& ) = nullptr )
{
	LanguageGridMap map;
	for( const auto& [grapheme, spelling] : { std::pair( "c", u"c" ), std::pair( "c", u"C" ), std::pair( "-", u"-" ),
		std::pair( "O", u"0" ), std::pair( "O", u"O" ) } )
	{
		AddGridMapSpelling( map, FindGraphemeCode( grapheme ), spelling );
	}
	auto* const reading = MakeReading( word[0], map ).release();
	word[0].Variants.DeleteAll();
	word[0].Variants.Append( reading );
	reading->Model = engine.FindModel<CWordModel>();
	if( change != nullptr ) {
		change( *reading );
	}
	CContextVariants result;
	SecondComparisonPass( word[0], result );
	CArray<std::u16string> texts;
	for( const CContextVariant& variant : result ) {
		texts.push_back( CandidatesOf( variant ) );
	}
	return texts;
}

TEST( SecondComparisonPass, TriesTheCasesOfALetter )
{
	CTestEngine engine;
	CTestWords word{ "c", "c", "-", "c", "c" };
	EXPECT_THAT( ReadAgain( engine, word ),
		ElementsAre( u"c c - c c", u"c c - c c", u"C C - C C", u"C c - C c", u"C c - c c" ) );
	EXPECT_THAT( ReadAgain( engine, word, []( CContextVariant& reading ) { reading.InDictionary = true; } ),
		ElementsAre( u"c c - c c" ) );
	CTestWords hyphen{ "-" };
	EXPECT_THAT( ReadAgain( engine, hyphen ), ElementsAre( u"-" ) );
}

TEST( SecondComparisonPass, TakesAWideCircleForALetter )
{
	CTestEngine engine;
	// In a user's language nothing is known about the case of letters, which decides elsewhere.
	auto& language = dynamic_cast<CLanguageDescription&>( *engine.Text()->languages->Item( 0 ) );
	language.languageId = Tessel::Languages::GetId( "UserLanguage1" );
	CTestWords word{ "O" };
	EXPECT_THAT( ReadAgain( engine, word ), ElementsAre( u"0" ) );
	word.Arc( 0 ).cell.Rect.right = 30;
	EXPECT_THAT( ReadAgain( engine, word ), ElementsAre( u"O" ) );
}

} // namespace
