#include <Context/CutHeuristics.h>
#include <Context/GldGenerator.h>
#include <Context/LanguageGridMap.h>
#include <Context/QualityPredictor.h>
#include <Context/ScriptGroups.h>
#include <Context/TwinGraphemesTable.h>
#include <HostObjects/TextLanguage.h>
#include <Morphology/inc/IRegExpCompiler.h>
#include <Support/Errors.h>
#include <Support/Words.h>
#include <VellObjects/Factory.h>
#include <gmock/gmock.h>

using namespace VObj;
using testing::ElementsAre;

namespace {

GraphemeCode Code( std::string_view name )
{
	return FindGraphemeCode( name );
}

uint16_t English()
{
	return Tessel::Languages::GetId( "English" );
}

std::string NamesOf( const CGldStep* path, int length )
{
	std::string result;
	for( int i = 0; i < length; i++ ) {
		result += std::string( i == 0 ? "" : " " ) + GraphemeNameTable[path[i].Grapheme];
	}
	return result;
}

// Paths of letters with quotes before and periods behind them.
class CPaths {
public:
	const std::array<GraphemeSet, 3> sets{
		GraphemeSet( "\" (" ), GraphemeSet( "O c a | l n t 2rom UNKNOWN" ), GraphemeSet( ". \"" ) };
	const LanguageGridMap& map = GetLanguageGridMap( 0, English() );

	VObj::CArray<std::string> Draw( CTestWords& word, int count, const CNondeterministicMachineState* state = nullptr,
		const TwinGraphemesTable* twins = nullptr ) const
	{
		CGldGenerator generator( word[0], sets, map, twins, state, false );
		generator.Reset( state != nullptr );
		VObj::CArray<std::string> result;
		for( int i = 0; i < count && !generator.IsExhausted(); i++ ) {
			int length = 0;
			const CGldStep* const path = generator.NextPath( length );
			result.push_back( path == nullptr ? "-" : NamesOf( path, length ) );
		}
		return result;
	}
	std::string Predict( CTestWords& word, int& score ) const
	{
		QualityPredictor predictor( word[0], sets );
		int length = 0;
		const CGldStep* const path = PredictQuality( predictor, score, length );
		return path == nullptr ? "-" : NamesOf( path, length );
	}
};

TEST( Paths, ComeBestFirst )
{
	const CPaths paths;
	CTestWords word{ "C O=50", "a n=40 O=54", "n t=53" };
	EXPECT_THAT( paths.Draw( word, 20 ), ElementsAre( "C a n", "C O n", "C a t", "C O t", "O a n", "O O n", "O a t",
		"O O t", "C n n", "C n t", "O n n", "O n t" ) );
	int score = 0;
	EXPECT_EQ( paths.Predict( word, score ), "C a n" );
	EXPECT_EQ( score, 0 );
}

TEST( Paths, HavePunctuationAroundTheCoreOnly )
{
	const CPaths paths;
	CTestWords word{ "\"", "a .=50", "\" n=30", "." };
	int score = 0;
	EXPECT_EQ( paths.Predict( word, score ), "\" a \" ." );
	EXPECT_THAT( paths.Draw( word, 9 ), ElementsAre( "\" a \" .", "\" a n ." ) );
	CTestWords marks{ "\"", "(" };
	EXPECT_EQ( paths.Predict( marks, score ), "-" );
	EXPECT_EQ( score, INT_MIN );
	EXPECT_THAT( paths.Draw( marks, 9 ), ElementsAre( "-" ) );
}

TEST( Paths, WeighWideImagesAndPreferTheCellsOfAComb )
{
	const CPaths paths;
	CTestWords word{ "c=45", "l=45" };
	CTestArc& wide = word.AddArc( 0, 2, "O=50" );
	wide.widthScale = 512;
	int score = 0;
	EXPECT_EQ( paths.Predict( word, score ), "O" );
	EXPECT_EQ( score, -10 );
	wide.widthScale = 1280;
	EXPECT_EQ( paths.Predict( word, score ), "C l" );
	EXPECT_EQ( score, -20 );
	EXPECT_THAT( paths.Draw( word, 9 ), ElementsAre( "C l", "O" ) );
}

TEST( Paths, TakeAnUnknownCharacterForALetterOnly )
{
	const CPaths paths;
	CTestWords word{ "c", "a UNKNOWN=10", ". UNKNOWN=10" };
	EXPECT_THAT( paths.Draw( word, 9 ), ElementsAre( "C a .", "C a UNKNOWN", "C UNKNOWN .", "C UNKNOWN UNKNOWN" ) );
}

TEST( Paths, GoThroughTheMachine )
{
	const CPaths paths;
	const auto machine = CreateObject<IRegExpCompiler>( u"RegExpCompiler" )->Compile( u"cot|cat|oat", nullptr, false );
	CNondeterministicMachineState state;
	state.AddState( machine->CreateState( nullptr ) );
	CTestWords word{ "c O=50", "n=55 a=50 O=49", "t" };
	CArray<std::string> drawn = paths.Draw( word, 50, &state );
	std::erase( drawn, "-" );
	EXPECT_THAT( drawn, ElementsAre( "C a t", "C O t", "O a t" ) );

	// Built into the graph: what the machine can't read isn't even tried.
	CGldGenerator filtered( word[0], paths.sets, paths.map, nullptr, &state, true );
	filtered.Reset( false );
	int length = 0;
	EXPECT_EQ( NamesOf( filtered.NextPath( length ), 3 ), "C a t" );
	EXPECT_INTERNAL_ERROR( CGldGenerator( word[0], paths.sets, paths.map, nullptr, nullptr, false ).Reset( true ) );
}

TEST( Paths, TakeAllCharactersOfAGraphemeThroughTheMachine )
{
	const CPaths paths;
	const auto machine = CreateObject<IRegExpCompiler>( u"RegExpCompiler" )->Compile( u"aIIt|cIt|nIlt", nullptr, false );
	CNondeterministicMachineState state;
	state.AddState( machine->CreateState( nullptr ) );
	CTestWords word{ "c n=52 a=50", "2rom", "t" };
	EXPECT_THAT( paths.Draw( word, 9, &state ), ElementsAre( "-", "-", "a 2rom t" ) );
}

TEST( Paths, EndWithTooManySteps )
{
	const CPaths paths;
	CTestWords word{ "c O a n t o", "c O a n t o", "c O a n t o", "c O a n t o", "c O a n t o", "c O a n t o" };
	const CArray<std::string> drawn = paths.Draw( word, 5000 );
	EXPECT_EQ( drawn.back(), "-" );
	EXPECT_LT( drawn.size(), 1000u );
	EXPECT_GT( drawn.size(), 300u );
}

TEST( TwinGraphemes, ReadLikeABetterOne )
{
	LanguageGridMap map;
	AddGridMapSpelling( map, Code( "a" ), u"a" );
	AddGridMapSpelling( map, Code( "O" ), u"a" );
	AddGridMapSpelling( map, Code( "O" ), u"o" );
	AddGridMapSpelling( map, Code( "n" ), u"n" );
	const GraphemeSet set( "a O n" );
	TwinGraphemesTable table;
	for( const GraphemeCode grapheme : set ) {
		FindTwinGraphemes( table, grapheme, map, GetTranslationTable( 0 ), set );
	}
	ASSERT_EQ( table.GetTwins( Code( "O" ) ).size(), 1u );
	EXPECT_EQ( table.GetTwins( Code( "O" ) )[0] & 0xFFFF, Code( "a" ) );
	EXPECT_TRUE( table.GetTwins( Code( "a" ) ).empty() );
	EXPECT_TRUE( table.GetTwins( GraphemeCodeCount - 1 ).empty() );

	const CPaths paths;
	CTestWords word{ "C", "O a=40" };
	EXPECT_THAT( paths.Draw( word, 9, nullptr, &table ), ElementsAre( "C O" ) );
	CTestWords other{ "C", "a O=40" };
	EXPECT_THAT( paths.Draw( other, 9, nullptr, &table ), ElementsAre( "C a", "C O" ) );
}

TEST( CutHeuristics, AddHalvesOfThePairAndOfEachSide )
{
	using enum CCharacterCell::TCutClass;
	const struct {
		const char* left;
		CCharacterCell::TCutClass leftEnd;
		const char* right;
		CCharacterCell::TCutClass rightEnd;
		int weight;
	} cases[] = {
		{ "7", CutAbove, "-", CutAlong, 11 }, { "-", NarrowGap, "7", NarrowGap, 11 },
		{ ".", CutAlong, "n", CutAlong, 10 }, { ".", NarrowGap, "n", NarrowGap, 10 },
		{ ".", NarrowGap, "n", CutAlong, 0 }, { "n", CutAlong, "a", CutAlong, 0 },
		{ "l", CutAbove, "I", CutAbove, 10 }, { "|", CutAbove, "|", CutAbove, 10 },
		{ "n", NoCutClass, ",", NoCutClass, 5 }
	};
	for( const auto& c : cases ) {
		EXPECT_EQ( GetCutHeuristicsWeight( Code( c.left ), c.leftEnd, Code( c.right ), c.rightEnd ), c.weight )
			<< c.left << " " << c.right;
	}
}

TEST( ScriptGroups, GoByTheAlphabet )
{
	EXPECT_EQ( GetLanguageIdScript( English() ), LatinScript );
	EXPECT_EQ( GetLanguageIdScript( Tessel::Languages::GetId( "Russian" ) ), CyrillicScript );
	EXPECT_EQ( GetLanguageIdScript( 0 ), NoScript );
	EXPECT_EQ( GetLanguageIdScript( 12345 ), NoScript );
	CLanguageDescription language;
	language.characterSets[ILanguageDescription::Letters] = CUnicodeSet( u"ab\u0430\u0431" );
	EXPECT_EQ( GetLanguageObjectScript( language ), LatinScript );
}

} // namespace
