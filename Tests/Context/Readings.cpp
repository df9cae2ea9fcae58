#include <Context/CaseAdjuster.h>
#include <Context/LanguageGridMap.h>
#include <Context/Models/WordModels.h>
#include <LineFrag/PreBoundTable.h>
#include <Support/Engines.h>
#include <Support/Errors.h>
#include <gmock/gmock.h>

using namespace VObj;

namespace {

GraphemeCode Code( std::string_view name )
{
	return FindGraphemeCode( name );
}

uint16_t Language( const char* name )
{
	return Tessel::Languages::GetId( name );
}

LanguageGridMap MakeMap( std::initializer_list<std::pair<const char*, const char16_t*>> spellings )
{
	LanguageGridMap map;
	for( const auto& [grapheme, text] : spellings ) {
		AddGridMapSpelling( map, Code( grapheme ), text );
	}
	return map;
}

CContextVariant Read( CTestWords& word, const LanguageGridMap& map, std::initializer_list<int> choices )
{
	CArray<CGldStep> path;
	for( const int choice : choices ) {
		const CTestArc& arc = word.Arc( static_cast<int>( path.size() ) );
		path.push_back( { &arc, nullptr, arc.Variants()[choice].Grapheme, static_cast<int8_t>( choice ) } );
	}
	return CContextVariant( path.data(), static_cast<int>( path.size() ), map );
}

TEST( LanguageGridMap, KeepsTheSpellingsOfAGraphemeTogether )
{
	LanguageGridMap map = MakeMap( { { "O", u"o" }, { "a", u"a" }, { "O", u"0" }, { "||", u"ll" }, { "||", u"Il" } } );
	EXPECT_EQ( map.MovedCells, 2u );
	EXPECT_EQ( map.SpellingCount( Code( "O" ) ), 2 );
	EXPECT_EQ( map.Spelling( Code( "O" ), 1 ), std::u16string_view( u"0" ) );
	EXPECT_EQ( map.Spelling( Code( "||" ), 1 ), std::u16string_view( u"Il" ) );
	EXPECT_EQ( GetSpellingLength( map, Code( "||" ) ), 2 );
	EXPECT_EQ( GetSpellingLength( map, GraphemeCodeCount ), 0 );
	EXPECT_INTERNAL_ERROR( AddGridMapSpelling( map, Code( "O" ), u"oo" ) );

	const auto restricted = RestrictGridMap( map, CUnicodeSet( u"oIl" ) );
	EXPECT_EQ( restricted->SpellingCount( Code( "O" ) ), 1 );
	EXPECT_EQ( restricted->SpellingCount( Code( "a" ) ), 0 );
	EXPECT_EQ( restricted->Entries[Code( "a" )].Length, 1 );
	GraphemeSet graphemes;
	CollectGridMapGraphemes( map, graphemes, CUnicodeSet( u"I0" ), CUnicodeSet( u"oIl" ) );
	EXPECT_EQ( graphemes, GraphemeSet( "||" ) );
}

TEST( LanguageGridMap, FollowsTheLanguage )
{
	EXPECT_EQ( GetLanguageGridMap( 0, 0 ).SpellingCount( Code( "O" ) ), 0 );
	const LanguageGridMap& english = GetLanguageGridMap( 0, Language( "English" ) );
	EXPECT_TRUE( english.HasCharacter( Code( "O" ), u'O' ) );
	EXPECT_FALSE( english.HasCharacter( Code( "O" ), u'a' ) );
	// Another language doesn't change the map.
	GetLanguageGridMap( 0, Language( "Russian" ) );
	EXPECT_EQ( &GetLanguageGridMap( 0, Language( "English" ) ), &english );
	EXPECT_TRUE( english.HasCharacter( Code( "O" ), u'O' ) );
	EXPECT_FALSE( GetLanguageGridMap( 1, Language( "English" ) ).HasCharacter( Code( "O" ), u'O' ) );
}

TEST( ContextVariant, HasAPositionForEachCharacterOfASpelling )
{
	const LanguageGridMap map =
		MakeMap( { { "c", u"c" }, { "c", u"C" }, { "||", u"ll" }, { "||", u"Il" }, { "n", u"n" } } );
	CTestWords word{ "c=45", "|| n=50", "UNKNOWN=10" };
	CContextVariant variant = Read( word, map, { 0, 0, 0 } );
	EXPECT_EQ( CandidatesOf( variant ), u"cC lI ll" );
	EXPECT_EQ( variant.Length, 3 );
	EXPECT_EQ( variant.ImageScore, -10 - 45 );
	EXPECT_EQ( variant.UnknownCount, 1 );
	EXPECT_TRUE( variant.FirstChoice );
	EXPECT_TRUE( variant.HasMultiBar );
	EXPECT_FALSE( variant.DoubtfulImage );
	EXPECT_FALSE( variant.PitchKnown );

	// A marked variant of the bars says what they are; what they may be spelled as stays.
	word.Arc( 1 ).variants[1].StrokeMark = 1;
	word.Cut( 1 ).hasPossibleSpace = true;
	word.Cut( 1 ).isRightCutTakenOver = true;
	const CContextVariant resolved = Read( word, map, { 0, 0 } );
	EXPECT_EQ( resolved.Positions[1].Grapheme, Code( "n" ) );
	EXPECT_EQ( CandidatesOf( resolved ), u"cC lI ll" );
	EXPECT_EQ( resolved.Positions[1].PositionFlags, ContextPosition::GapBefore );
	EXPECT_TRUE( resolved.DoubtfulImage );
	EXPECT_FALSE( Read( word, map, { 0, 1 } ).FirstChoice );
}

TEST( ContextVariant, CopiesHaveTheirOwnCandidates )
{
	const LanguageGridMap map = MakeMap( { { "O", u"O" }, { "O", u"0" }, { "O", u"o" }, { "O", u"0" } } );
	CTestWords word{ "O", "O", "O" };
	const CContextVariant original = Read( word, map, { 0, 0, 0 } );
	CContextVariant copy( original );
	EXPECT_GT( copy.SerialNumber, original.SerialNumber );
	EXPECT_TRUE( copy.RemoveCandidate( 0, u'0' ) );
	copy.SetCandidates( 1, u"o0" );
	copy.SetSingleCandidates( 2, u"0" );
	EXPECT_EQ( CandidatesOf( copy ), u"Oo o0 0" );
	EXPECT_EQ( CandidatesOf( original ), u"O0o0 O0o0 O0o0" );
	EXPECT_TRUE( original.ContainsCandidatesOf( copy ) );
	EXPECT_FALSE( copy.ContainsCandidatesOf( original ) );
	EXPECT_FALSE( copy.KeepCandidatesInSet( 2, CUnicodeSet( u"a" ) ) );
	EXPECT_INTERNAL_ERROR( copy.SetCandidates( 1, u"abc" ) );
	EXPECT_INTERNAL_ERROR( copy.SetCandidates( 1, u"" ) );
	EXPECT_INTERNAL_ERROR( copy.SetSingleCandidates( 2, u"00" ) );
}

TEST( ContextVariant, AnswersQuestionsOnRanges )
{
	const LanguageGridMap map = MakeMap( { { "-", u"-" }, { "-", u"_" }, { "a", u"a" }, { "_", u"_" } } );
	CTestWords word{ "-", "_", "-", "a" };
	const CContextVariant variant = Read( word, map, { 0, 0, 0, 0 } );
	const CUnicodeSet letters( u"a" );
	const CUnicodeSet low( u"_" );
	EXPECT_EQ( variant.FindFillerRun( 0, 3 ), u'_' );
	EXPECT_EQ( variant.FindFillerRun( 0, 1 ), u'-' );
	EXPECT_EQ( variant.FindFillerRun( 0, 4 ), 0 );
	EXPECT_EQ( variant.FindCandidateInSet( 0, 4, letters ), 3 );
	EXPECT_EQ( variant.FindCandidateInSet( 0, 3, letters ), -1 );
	EXPECT_TRUE( variant.EachPositionHasCandidateInSet( 0, 3, low ) );
	EXPECT_TRUE( variant.EachPositionHasCandidateInSet( 3, 3, low ) );
	EXPECT_FALSE( variant.HasCandidateOutsideSetInRange( 1, 2, low ) );
	EXPECT_TRUE( variant.HasCandidateOutsideSet( 0, low ) );
	EXPECT_TRUE( variant.MatchesCandidatesAt( 2, u"_a" ) );
	EXPECT_FALSE( variant.MatchesCandidatesAt( 2, u"_aa" ) );
	EXPECT_TRUE( variant.MatchesCandidatesAt( 4, u"" ) );
}

// The shape is that of a small letter only.
TEST( ContextVariant, TakesACapitalForItsSmallLetterOnlyWithoutThat )
{
	const CTestEngine engine;
	CTestWords word{ "u1" };
	for( const auto& [candidates, kept] : { std::pair( u"Uu", u"u" ), std::pair( u"Ux", u"U" ) } ) {
		const auto reading = MakeReading( word[0], GetExtendedLanguageGridMap( *engine, 0 ) );
		reading->Model = engine.FindModel<CWordModel>();
		reading->SetCandidates( 0, candidates );
		reading->FilterCandidatesByGridMap( 0, false );
		EXPECT_EQ( CandidatesOf( *reading ), kept );
	}
}

TEST( CaseAdjuster, KeepsTheLongestRunOfOneKind )
{
	const struct {
		std::initializer_list<std::string_view> word;
		const char16_t* text;
	} cases[] = {
		{ { "c", "O", "c" }, u"c o c" },			// small letters win
		{ { "N", "O", "T", "O" }, u"N O T O" },		// n and t aren't written like this
		{ { "2", "O", "5" }, u"2 0 5" },
		{ { "*", "c" }, u"* c" },
	};
	const LanguageGridMap map = MakeMap( { { "c", u"c" }, { "c", u"C" }, { "O", u"O" }, { "O", u"o" }, { "O", u"0" },
		{ "N", u"N" }, { "T", u"T" }, { "2", u"2" }, { "5", u"5" }, { "*", u"*" } } );
	for( const auto& c : cases ) {
		CTestWords word( c.word );
		CArray<CGldStep> path;
		for( size_t i = 0; i < c.word.size(); i++ ) {
			const CTestArc& arc = word.Arc( static_cast<int>( i ) );
			path.push_back( { &arc, nullptr, arc.Variants()[0].Grapheme, 0 } );
		}
		CContextVariant variant( path.data(), static_cast<int>( path.size() ), map );
		CCaseAdjuster( variant ).Adjust();
		EXPECT_EQ( CandidatesOf( variant ), c.text );
	}
}

TEST( PreBoundTable, AddsThePiecesOfGraphemes )
{
	GraphemeSet set( "u, ы" );
	AddPreBoundGraphemes( set );
	EXPECT_EQ( set, GraphemeSet( "u, U u1 , ы ь | '" ) );
	EXPECT_EQ( PreBoundTable.FindPairs( FindGraphemeCode( "a1" ) ).size(), 2u );
	EXPECT_TRUE( PreBoundTable.FindPairs( FindGraphemeCode( "x" ) ).empty() );
}

TEST( Dashes, ArePlausibleBesideABullet )
{
	const struct {
		const char* variants;
		bool isPlausible;
	} cases[] = { { "-", true }, { "blt -=40", true }, { ". -=40", false }, { "n -=45", true }, { "n -=44", false },
		{ "blt -=29", false }, { "n", false } };
	for( const auto& c : cases ) {
		const CTestArc arc( c.variants );
		EXPECT_EQ( IsDashPlausible( { arc.Variants().begin(), arc.Variants().size() } ), c.isPlausible ) << c.variants;
	}
}

} // namespace
