#include <Context/FragmentBinding.h>
#include <Context/HandprintedGeometryAnalyzer.h>
#include <Context/LanguageGridMap.h>
#include <Context/LinePostCorrection.h>
#include <Context/SpacesGrid.h>
#include <Context/Speller.h>
#include <HostObjects/RecognizerParams.h>
#include <Support/DictionaryRequests.h>
#include <Support/Engines.h>
#include <Support/Errors.h>
#include <Support/Settings.h>
#include <Tavel/Line/Line.h>
#include <array>
#include <gmock/gmock.h>
#include <random>

using namespace VObj;

namespace {

TEST( ContextEngine, KnowsWhatItsTextMayHave )
{
	CTestEngine latin;
	EXPECT_EQ( latin->Layer( 0 ).SafeDigits, CUnicodeSet( u"23456789" ) );
	EXPECT_TRUE( latin->AllCharacters( 0 ).Has( u'a' ) );
	EXPECT_FALSE( latin->AllCharacters( 0 ).Has( u'\u0436' ) );
	EXPECT_TRUE( latin->Layer( 1 ).Processors.empty() );
	EXPECT_EQ( latin->GetLanguageScript( 0 ), LatinScript );
	EXPECT_TRUE( latin->Layer( 0 ).Graphemes.Has( FindGraphemeCode( "2" ) ) );
	EXPECT_FALSE( latin->Layer( 0 ).Graphemes.Has( FindGraphemeCode( "Ж" ) ) );
	EXPECT_TRUE( latin->Layer( 0 ).UnspellableGraphemes.Has( FindGraphemeCode( "N" ) ) );
	EXPECT_FALSE( latin->Layer( 0 ).UnspellableGraphemes.Has( FindGraphemeCode( "Q" ) ) );

	CTestEngine cyrillic{ { "Russian" } };
	EXPECT_EQ( cyrillic->Layer( 0 ).SafeDigits, CUnicodeSet( u"256789" ) );
	EXPECT_TRUE( cyrillic->Layer( 0 ).SubstitutionGraphemes.Has( FindGraphemeCode( "9" ) ) );
	// The mark of a short i is never split off.
	EXPECT_FALSE( cyrillic->Layer( 0 ).AccentBases.Has( FindGraphemeCode( "И" ) ) );
	CTestEngine french{ { "French" } };
	EXPECT_TRUE( french->Layer( 0 ).AccentBases.Has( FindGraphemeCode( "e" ) ) );

	CTestEngine none( std::initializer_list<const char*>{} );
	EXPECT_EQ( none->FirstLanguageId(), Tessel::Languages::GetId( "EnglishUnitedStates" ) );
	EXPECT_TRUE( none->HasAnyFlaggedLanguage() );
	EXPECT_EQ( CContextEngine( latin.Text(), 0 ).LanguageId(), Tessel::Languages::GetId( "English" ) );
}

TEST( ContextEngine, TakesTheOptionsOfTheText )
{
	using enum IRecognizerParams::TOption;
	const struct {
		CArray<IRecognizerParams::TOption> options;
		int modeFlags;
		int spaceMode;
	} cases[] = {
		{ {}, 0, SpacesAreGaps },
		{ { RO_LeaveUnread }, CContextEngine::UnreadMode, SpacesAreGaps },
		{ { RO_LeaveUnread, RO_OneWordPerLine }, CContextEngine::UnreadMode | CContextEngine::OneWordMode, NoSpaces }
	};
	CTestEngine engine;
	for( const auto& c : cases ) {
		CRecognizerParams params;
		for( const auto option : c.options ) {
			params.SetOption( option );
		}
		engine->SetRecognitionParams( &params );
		EXPECT_EQ( engine->ModeFlags(), c.modeFlags );
		EXPECT_EQ( engine->SpaceMode(), c.spaceMode );
	}
	EXPECT_INTERNAL_ERROR( engine->SetRecognitionParams( nullptr ) );
}

TEST( LeftContextTranslations, AreLearntFromClearLetters )
{
	CTestEngine engine;
	CTestWords word{ "I=60", "a" };
	const LanguageGridMap& map = GetLanguageGridMap( 0, Tessel::Languages::GetId( "English" ) );
	CLeftContextTranslationsTable table;
	const auto isAllowed = [&]( char16_t character, const char* grapheme ) {
		return table.IsTranslationAllowed( character, FindGraphemeCode( grapheme ), map );
	};
	EXPECT_FALSE( isAllowed( u'I', "|" ) );
	word.Arc( 0 ).variants[0].Quality = 40;
	CContextVariant& reading = engine.SetReading( word[0], u"Ia" );
	table.CollectTranslations( reading );
	EXPECT_FALSE( isAllowed( u'I', "|" ) );
	reading.InDictionary = true;
	const CLeftContextTranslationsTable before = table;
	table.CollectTranslations( reading );
	EXPECT_TRUE( isAllowed( u'I', "|" ) );
	EXPECT_FALSE( isAllowed( u'l', "|" ) );
	EXPECT_FALSE( isAllowed( u'I', "a" ) );
	EXPECT_FALSE( before.IsTranslationAllowed( u'I', FindGraphemeCode( "|" ), map ) );
}

TEST( HandprintedGeometry, RatesHowCharactersStand )
{
	CTestEngine engine;
	const auto rate = [&engine]( CTestWords::CWord graphemes, const char16_t* text, CRect second ) {
		CTestWords word( graphemes );
		word.Arc( 1 ).cell.Rect = second;
		const CContextVariant& reading = engine.SetReading( word[0], text );
		return GetLocalGeometryPenalty( reading, 0, true, false );
	};
	// The first character stands from 0 to 30.
	EXPECT_EQ( rate( { "N", "N" }, u"NN", { 24, 0, 44, 30 } ), 0 );
	for( char capital = 'A'; capital <= 'Z'; capital++ ) {
		const char grapheme[] = { capital, 0 };
		const char16_t text[] = { u'N', static_cast<char16_t>( capital ), 0 };
		EXPECT_LT( rate( { "N", grapheme }, text, { 24, 16, 44, 30 } ), 0 ) << grapheme;
	}
	EXPECT_EQ( rate( { "N", "." }, u"N.", { 24, 26, 28, 30 } ), 0 );
	EXPECT_LT( rate( { "N", "." }, u"N.", { 24, 2, 28, 6 } ), -10 );
	EXPECT_EQ( rate( { "N", "'" }, u"N'", { 24, 0, 28, 8 } ), 0 );
	EXPECT_LT( rate( { "N", "'" }, u"N'", { 24, 22, 28, 30 } ), -10 );
	EXPECT_EQ( rate( { "N", "N" }, u"N?", { 24, 16, 44, 30 } ), 0 );		// not written like that
}

TEST( HandprintedGeometry, GoesByTheLinesThatPatternsHaveMeasured )
{
	CTestEngine engine;
	// The body of the n is 30 high; the g reaches far below it.
	const auto rate = [&engine]( int row, int bodyHeight ) {
		CTestWords word( { "n", "g1" } );
		word.Arc( 0 ).cell.Rect = { 0, row, 20, row + 30 };
		word.Arc( 1 ).cell.Rect = { 24, row, 44, row + 70 };
		CRecVariant& g = word.Arc( 1 ).variants[0];
		g.Flags |= CRecVariant::HasStructResult;
		g.StructTop = CRecVariant::UndefinedCoordinate;
		g.StructBottom = static_cast<int16_t>( row + bodyHeight );
		return GetLocalGeometryPenalty( engine.SetReading( word[0], u"ng" ), 0, true, false );
	};
	EXPECT_EQ( rate( 0, 30 ), 0 );
	EXPECT_EQ( rate( 900, 30 ), 0 );
	EXPECT_LT( rate( 0, 2 ), 0 );					// it hangs from the top of the n, although its box is the same
	EXPECT_EQ( rate( 900, 2 ), rate( 0, 2 ) );
}

TEST( FragmentBinding, GoesByWhatMeetsAtTheGap )
{
	struct CCase {
		CTestWords::CWord left;
		const char16_t* leftText;
		CTestWords::CWord right;
		const char16_t* rightText;
		int gap;
		TBinding binding;
		const char* result;
		const char* language = "English";
		bool isLeftKnown = false;
	};
	const CCase cases[] = {
		{ { "3", "," }, u"3,", { "5" }, u"5", 5, Bind, "3, 5" },
		{ { "4", "." }, u"4.", { "O", "5" }, u"O5", 5, Bind, "4. 05" },
		{ { "1", "2" }, u"12", { "5" }, u"5", 5, Undecided, "12 5" },
		{ { "(" }, u"(", { "a", "t" }, u"at", 5, Bind, "( at" },
		{ { "|" }, u"l", { "2", "3" }, u"23", 5, Bind, "1 23" },
		{ { "2" }, u"2", { "|" }, u"I", 5, Bind, "2 1" },
		{ { "2", "3" }, u"23", { "|" }, u"l", 5, Bind, "23 1" },
		{ { "C", "a", "t" }, u"cat", { "'", "s1" }, u"'s", 5, Undecided, "cat 's" },	// not a word of the dictionary
		{ { "C", "a", "t" }, u"cat", { "'", "s1" }, u"'s", 5, Bind, "cat 's", "English", true },
		{ { "C", "a", "t" }, u"cat", { "'", "n" }, u"'n", 5, Undecided, "cat 'n", "English", true },
		{ { "d", "'" }, u"d'", { "a", "n" }, u"an", 5, Bind, "d' an", "French" },
		{ { "|", "'" }, u"I'", { "a", "n" }, u"an", 5, Bind, "l' an", "French" },
		{ { "a", "'" }, u"a'", { "a", "n" }, u"an", 5, Undecided, "a' an", "French" },
		{ { "d", "'" }, u"d'", { "a", "n" }, u"an", 5, Undecided, "d' an" },
		{ { "|", "." }, u"l.", { "|" }, u"l", 5, Bind, "1. 1" },
		{ { ".", ".", ".", ".", "." }, u".....", { "." }, u".", 5, Bind, "..... ." },
		{ { "a", "t" }, u"at", { "n", "O" }, u"no", 5, Undecided, "at no" },
		{ { "a", "t" }, u"at", { "n", "O" }, u"no", 31, Unbind, "at no" },
		{ { "3", "," }, u"3,", { "5" }, u"5", 25, Undecided, "3, 5" },
		{ { "3", "," }, u"3,", { "5" }, u"5", -1, Undecided, "3, 5" },
	};
	for( const CCase& c : cases ) {
		const CTestEngine engine( { c.language } );
		CTestWords line{ c.left, c.right };
		line.MoveGap( static_cast<int>( c.left.size() ), c.gap - CTestWords::WordGap );
		CContextVariant& left = engine.SetReading( line[0], c.leftText, c.isLeftKnown );
		CContextVariant& right = engine.SetReading( line[1], c.rightText );
		EXPECT_EQ( BindContextFragments( { left, right, 30, false, false, 10, 1, 0 } ), c.binding ) << c.result;
		EXPECT_EQ( TextOf( line ), c.result );
	}
}

TEST( LinePostCorrection, CorrectsSpaces )
{
	struct CCase {
		const char* what;
		std::initializer_list<CTestWords::CWord> words;
		CArray<const char16_t*> texts;
		CArray<std::pair<int, int>> moves;				// by the character behind the gap
		const char* result;
	};
	const CCase cases[] = {
		{ "a hyphen joins", { { "n", "O", "-" }, { "C", "a", "t" } }, { u"no-", u"cat" }, { { 1, 10 } }, "no-cat" },
		{ "a number goes on", { { "3", "," }, { "5" } }, { u"3,", u"5" }, { { 2, -19 } }, "3,5" },
		{ "a sign with gaps", { { "a", "+", "n" } }, { u"a+n" }, { { 1, 8 }, { 2, 10 } }, "a + n" },
		{ "a sign without", { { "a", "+", "n" } }, { u"a+n" }, {}, "a+n" },
		{ "a space beside a 1 stays", { { "n", "O" }, { "1" } }, { u"no", u"1" }, { { 2, -25 } }, "no 1" },
		{ "one character", { { "a" } }, { u"a" }, {}, "a" },
	};
	CTestEngine engine;
	for( const CCase& c : cases ) {
		CTestWords line( c.words );
		for( size_t i = 0; i < c.texts.size(); i++ ) {
			engine.SetReading( line[static_cast<int>( i )], c.texts[i] );
		}
		for( const auto& [character, change] : c.moves ) {
			line.MoveGap( character, change );
		}
		PostCorrectLine( line.Line(), line.Context().PitchMemory );
		EXPECT_EQ( TextOf( line ), c.result ) << c.what;
	}
}

TEST( LinePostCorrection, JudgesTheGapBehindACommaByItselfWhenAsked )
{
	const CTestEngine engine;
	const auto correct = [&engine]( int gap ) {
		CTestWords line{ { "a", "n", "," }, { "n", "O" } };
		line.MoveGap( 3, gap - CTestWords::WordGap );
		engine.SetReading( line[0], u"an," );
		engine.SetReading( line[1], u"no" );
		PostCorrectLine( line.Line(), line.Context().PitchMemory );
		return TextOf( line );
	};
	EXPECT_EQ( correct( 15 ), "an, no" );
	const CTestSetting isAsked( "TavelHP\\Context", "AddSpacesAfterPunctuators", u"1" );
	EXPECT_EQ( correct( 15 ), "an,no" );			// half of the height
	EXPECT_EQ( correct( 16 ), "an, no" );
}

TEST( LinePostCorrection, FollowsTheGridOfALine )
{
	const CTestEngine engine;
	const auto correct = [&engine]( int gap, CTestWords& line ) {
		line.MoveGap( 4, gap - CTestWords::WordGap );
		engine.SetReading( line[0], u"noan" );
		engine.SetReading( line[1], u"acon" );
		PostCorrectLine( line.Line(), line.Context().PitchMemory );
		return TextOf( line );
	};
	// A word that was cut in two.
	CTestWords whole{ { "n", "O", "a", "n" }, { "a", "C", "O", "n" } };
	EXPECT_EQ( correct( CTestWords::CharacterGap, whole ), "noanacon" );
	EXPECT_NEAR( whole.Context().PitchMemory.Double(), 24, 1 );
	// An empty cell.
	CTestWords parted{ { "n", "O", "a", "n" }, { "a", "C", "O", "n" } };
	EXPECT_EQ( correct( 28, parted ), "noan acon" );
	// Slanted characters may reach above one another.
	CTestWords slanted{ { "n", "O", "a", "n" }, { "a", "C", "O", "n" } };
	slanted[0].LineSlant = rational( 3, 10 );
	EXPECT_EQ( correct( -5, slanted ), "noanacon" );
}

// Nine cells of 100 pixels. The letters fill theirs, and the fifth holds a narrow sign, which is a word by itself.
TEST( SpacesGrid, WantsANarrowSignInTheMiddleOfItsCell )
{
	const struct {
		const char* sign;
		int middle;				// from the left border of its cell
		uint32_t lineFlags;
		bool isOnGrid;
	} cases[] = {
		{ "!", 50, 0, true }, { "!", 32, 0, false }, { "!", 68, 0, false },
		// A parenthesis leans to what it encloses, but by a fifth of the cell at most.
		{ ")", 32, 0, true }, { ")", 68, 0, false }, { ")", 26, 0, false },
		{ "(", 68, 0, true }, { "(", 32, 0, false }, { "(", 74, 0, false },
		{ "!", 26, CVectorLine::CombField, true },
	};
	const CTestEngine engine;
	for( const auto& c : cases ) {
		CTestWords line{ { "n", "O", "a", "n" }, { c.sign }, { "a", "C", "O", "n" } };
		engine.SetReading( line[0], u"noan" );
		engine.SetReading( line[1], std::u16string( 1, c.sign[0] ).c_str() );
		engine.SetReading( line[2], u"acon" );
		line[0].LineFlags = c.lineFlags;
		std::array<SpaceGap, 10> gaps;
		int cell = 0;
		for( CContextFragment* const word : line.Line() ) {
			for( int position = 0; position < word->RequiredReading().Length; position++, cell++ ) {
				SpaceGap& before = gaps[cell];
				SpaceGap& behind = gaps[cell + 1];
				before.End = 100 * cell + ( cell == 4 ? c.middle - 2 : 1 );
				behind.Start = 100 * cell + ( cell == 4 ? c.middle + 2 : 99 );
				before.RightArc = behind.LeftArc = word;
				before.RightPos = behind.LeftPos = position;
			}
		}
		SpacesGridContext grid( gaps, 120, 200 );
		ASSERT_TRUE( grid.FindSpacesGrid( -1 ) );
		EXPECT_EQ( grid.CheckGapOnSpacesGrid( 4 ), c.isOnGrid ) << c.sign << ' ' << c.middle;
	}
}

TEST( LinePostCorrection, MakesUprightStrokesANumber )
{
	const auto correct = []( CTestEngine& engine, CTestWords::CWord graphemes, const char16_t* text,
		bool beginsSentence = false )
	{
		CTestWords line( graphemes );
		line.Context().EndsSentence = beginsSentence;
		engine.SetReading( line[0], text );
		PostCorrectLine( line.Line(), line.Context().PitchMemory );
		return TextOf( line );
	};
	CTestEngine engine;
	EXPECT_EQ( correct( engine, { "I", "l" }, u"Il" ), "11" );
	EXPECT_EQ( correct( engine, { "I", "l", "l" }, u"Ill" ), "111" );
	EXPECT_EQ( correct( engine, { "I", "l", "|" }, u"Ili" ), "111" );
	EXPECT_EQ( correct( engine, { "I", "l", "i" }, u"Ili" ), "Ili" );
	EXPECT_EQ( correct( engine, { "I", "l", "l", "l" }, u"Illl" ), "Illl" );
	EXPECT_EQ( correct( engine, { "I", "l", "l" }, u"Ill", true ), "Ill" );			// it may be a word

	CRecognizerParams unread;
	unread.SetOption( IRecognizerParams::RO_LeaveUnread );
	engine->SetRecognitionParams( &unread );
	EXPECT_EQ( correct( engine, { "I", "l" }, u"Il" ), "Il" );
}

TEST( Speller, TellsTheLineSpellerWhatWasRead )
{
	CTestDictionaryRequests requests;
	CTestEngine engine;
	CTestWords line{ "\"", "C", "a", "t" };
	CContextVariant& reading = engine.SetReading( line[0], u"\"cat" );
	SpellLine( reading );
	ASSERT_EQ( requests.lines.size(), 1u );
	const uint16_t english = Tessel::Languages::GetId( "English" );
	EXPECT_EQ( requests.lines[0], ( CTestDictionaryRequests::CLine{ u"cat", 15, english } ) );
}

TEST( Lines, AreReadAsAReaderWould )
{
	struct CCase {
		const char16_t* written;
		std::initializer_list<CTestEngine::CSeen> seen;
		const char* result;
	};
	const CCase cases[] = {
		{ u"cat on 205", {}, "cat on 205" },
		{ u"Hello", {}, "Hello" },
		{ u"hello 10", { { 2, "| l=50" }, { 3, "| l=50" }, { 6, "|" } }, "hello 10" },
		{ u"not 2005", { { 1, "O" }, { 5, "O" } }, "not 2005" },
		{ u"\"cat\" on", {}, "\"cat\" on" },
		{ u"well, don't.", {}, "well, don't." },
		{ u"well, Hello", {}, "well. Hello" },
		{ u"well, Peter", {}, "well, Peter" },
		{ u"cat 11 on", { { 4, "I" }, { 5, "l" } }, "cat 11 on" },
		{ u"well ill", { { 2, "1 |=50" }, { 3, "1 |=50" }, { 6, "1 l=50" }, { 7, "| l=50" } }, "well ill" },
		{ u"hello", { { 0, "n h=50" }, { 4, "a O=49" } }, "hello" },
		{ u"cat", { { 1, "O a=45" } }, "cat" },
		{ u"n0tation", {}, "notation" },
		{ u"3,5", {}, "3,5" },
		{ u"12 345", {}, "12 345" },
		{ u"ganter", {}, "ganter" },
		{ u"x-on", {}, "x-on" },
		{ u"on/to", {}, "on/to" },
		{ u"1 1", {}, "11" },
		// The dictionary leads through letters that look like five others first.
		{ u"hello", { { 0, "r c m f a h=50" }, { 1, "r c m f a e=50" }, { 2, "r c m f a l=50" }, { 3, "r c m f a l=50" },
			{ 4, "r c m f h o=50" } }, "hello" },
	};
	const CTestEngine engine;
	for( const CCase& c : cases ) {
		EXPECT_EQ( engine.ReadText( c.written, c.seen ), c.result );
	}
	// The dots of an umlaut may be a bar.
	EXPECT_EQ( CTestEngine( { "German" } ).ReadText( u"f\u00FCr", { { 1, "U|" } } ), "f\u00FCr" );
}

// Each of these letters has one shape for both cases.
TEST( Lines, KeepCapitalsThatADictionaryHasInSmallLetters )
{
	const CTestEngine engine( { "Russian" } );
	EXPECT_EQ( engine.Read( { { "K", "O", "T" } } ), "КОТ" );
	EXPECT_EQ( engine.Read( { { "H", "O", "C" } } ), "НОС" );
}

TEST( Lines, EndInADoubleIAsTheyAreWritten )
{
	const CTestEngine engine( { "Russian" } );
	EXPECT_EQ( engine.Read( { { "Л", "И", "H", "И", "И" } } ), "ЛИНИИ" );
	EXPECT_EQ( engine.Read( { { "П", "И", "H", "И", "И" } } ), "ПИНИИ" );
}

TEST( Lines, KeepScriptsApart )
{
	const CTestEngine engine( { "English", "Russian" } );
	EXPECT_EQ( engine.ReadText( u"cat \u041D\u041E\u0421 on" ), "cat \u041D\u041E\u0421 on" );
}

TEST( Lines, HaveTheSpacesThatAreMeant )
{
	const CTestEngine engine;
	const auto read = [&engine]( std::u16string_view text, int character, int change ) {
		const auto line = WriteLine( text );
		line->MoveGap( character, change );
		return engine.Read( *line );
	};
	EXPECT_EQ( read( u"cat on", 3, 30 ), "cat on" );
	EXPECT_EQ( read( u"cat on", 3, -18 ), "cat on" );
	EXPECT_EQ( read( u"hello on", 1, 12 ), "hello on" );
	EXPECT_EQ( read( u"20 05, on", 2, -20 ), "2005, on" );
}

// The records of the two readings of the first character are more than a small block of memory apart.
TEST( Lines, BreakTiesAlikeWhereverTheirMemoryLies )
{
	const CTestEngine engine;
	std::minstd_rand random( 1 );
	CArray<std::string> clutter( 64 );
	for( int i = 0; i < 100; i++ ) {
		for( std::string& block : clutter ) {
			std::string( random() % 2 * ( 400 + random() % 120 ), ' ' ).swap( block );
		}
		ASSERT_EQ( engine.ReadText( u"2525252525", { { 0, "Q=51 2=50 8=50" } } ), "2525252525" ) << i;
	}
}

TEST( Lines, KeepOtherReadingsForTheHost )
{
	for( const bool keepsAlternatives : { false, true } ) {
		const CTestEngine engine( { "English" }, keepsAlternatives );
		const auto line = WriteLine( u"on" );
		EXPECT_EQ( engine.Read( *line ), "on" );
		EXPECT_EQ( ( *line )[0].Variants.Count(), 1 );
		EXPECT_EQ( ( *line )[0].Variants.First()->Positions[0].Language, Tessel::Languages::GetId( "English" ) );
		EXPECT_EQ( !( *line )[0].Alternatives.IsEmpty(), keepsAlternatives );
	}
}

TEST( Lines, MayHaveWordsWithoutReadings )
{
	const CTestEngine engine;
	const auto line = WriteLine( u"cat a on" );
	line->Arc( 3 ).variants.clear();
	EXPECT_EQ( engine.Read( *line ), "cat ? on" );
}

} // namespace
