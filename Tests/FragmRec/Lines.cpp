#include <FragmRec/DashHypothesis.h>
#include <FragmRec/HandprintReader.h>
#include <Support/DrawnImages.h>
#include <Support/Engines.h>
#include <Support/WrittenLines.h>
#include <Tavel/Line/LineCreation.h>
#include <gtest/gtest.h>

using namespace VObj;

constexpr int letterHeight = CWriter::LetterHeight;
constexpr int baseLine = CWriter::BaseLine;

TEST( Lines, AreReadAsWords )
{
	for( const bool keepsAlternatives : { false, true } ) {
		const CTestEngine engine( { "English" }, keepsAlternatives );
		for( const char* const text : { "not cat", "contact hello on", "cat, not cat" } ) {
			CWriter wide;
			EXPECT_EQ( CReader().Read( wide.Write( text ) ), text );
			CWriter narrow;
			narrow.WordGap = 6;				// too narrow to divide the line by
			CReader reader;
			EXPECT_EQ( reader.Read( narrow.Write( text ) ), text );
			EXPECT_EQ( reader.Readings.size(), 1u );
		}
	}
}

TEST( Lines, MayBreakWords )
{
	const CTestEngine engine;
	const auto read = []( const CLineFlow& flow ) {
		CWriter writer;
		CReader reader;
		reader.RecognizeFragment( writer.Write( "cat hel-", 1 ), flow );
		reader.RecognizeFragment( writer.Write( "lo cat", 2, 400 ), { .MayContinuePrevious = true } );
		return reader.Finish();
	};
	EXPECT_EQ( read( { .MayGoOn = true } ), "cat hel\u00AC\u2028lo cat" );
	EXPECT_EQ( read( { .EndsBlock = true, .MayGoOn = true } ), "cat hel- lo cat" );
	EXPECT_EQ( read( {} ), "cat hel- lo cat" );
}

// The dictionary has "can", but not "canple".
TEST( Lines, TakeNoPieceOfAWordForAWord )
{
	const CTestEngine engine;
	CWriter writer;
	CReader reader;
	reader.RecognizeFragment( writer.Write( "can-", 1 ), { .MayGoOn = true } );
	reader.RecognizeFragment( writer.Write( "ple", 2, 400 ), { .MayContinuePrevious = true } );
	reader.Finish();
	EXPECT_FALSE( reader.Words().at( 0 )->BestReading()->InDictionary );
}

// In a comb a word may go on in the next row without a hyphen, but only from the end of the first one.
TEST( Lines, GoOnWhereACombEnds )
{
	const CTestEngine engine;
	for( const bool isUnderlined : { false, true } ) {
		for( const auto& [endMargin, text] : { std::pair( 6, "hello can\u2028not cat" ), std::pair( 200, "hello can not cat" ) } ) {
			CWriter writer;
			writer.IsUnderlined = isUnderlined;
			writer.LineFlags = CVectorLine::CombField;
			writer.EndMargin = endMargin;
			CReader reader;
			reader.RecognizeFragment( writer.Write( "hello can", 1 ), { .MayGoOn = true } );
			reader.RecognizeFragment( writer.Write( "not cat", 2, 400 ), { .MayContinuePrevious = true } );
			EXPECT_EQ( reader.Finish(), text ) << isUnderlined;
		}
	}
}

// Readings of a word are compared by the cuts that their characters share.
TEST( Lines, CountTheCutsOfABrokenWordThrough )
{
	const CTestEngine engine;
	CWriter writer;
	CReader reader;
	reader.RecognizeFragment( writer.Write( "hel-", 1 ), { .MayGoOn = true } );
	reader.RecognizeFragment( writer.Write( "lo", 2, 400 ), { .MayContinuePrevious = true } );
	ASSERT_EQ( reader.Finish(), "hel\u00AC\u2028lo" );
	int cut = 0;
	for( const ContextPosition& position : reader.Words().at( 0 )->BestReading()->Positions ) {
		EXPECT_EQ( position.Cell->FirstCut, cut );
		EXPECT_EQ( position.Cell->LastCut, ++cut );
	}
}

TEST( Lines, KeepTheStrokesOfAThinPen )
{
	const CTestEngine engine;
	CWriter writer;
	writer.Pen = 1;
	EXPECT_EQ( CReader().Read( writer.Write( "n1n-n" ) ), "n1n-n" );
}

TEST( Lines, AreReadWithoutTheirUnderlines )
{
	const CTestEngine engine;
	CWriter writer;
	writer.IsUnderlined = true;
	EXPECT_EQ( CReader().Read( writer.Write( "not cat" ) ), "not cat" );
}

TEST( Lines, HaveSpacesAsTheLanguageDoes )
{
	const CTestEngine engine;
	CWriter writer;
	writer.Spacing = NoSpaces;
	EXPECT_EQ( CReader().Read( writer.Write( "not cat" ) ), "notcat" );
	writer.Spacing = SpacesAreCharacters;
	EXPECT_EQ( CReader().Read( writer.Write( "not cat" ) ), "not cat" );
}

TEST( Lines, MayHoldDashesOrNothing )
{
	const CTestEngine engine;
	for( const char* const text : { "not-cat", "cat - not", "cat- not" } ) {
		CWriter writer;
		EXPECT_EQ( CReader().Read( writer.Write( text ) ), text );
	}
	// A dash alone is no line of letters.
	CWriter writer;
	EXPECT_EQ( CReader().Read( writer.Write( "-" ) ), "" );

	// One that is too short is none, whoever asks.
	{
		const CTestSetting findsDashes( "TavelHP\\RecParams", "UseDashHypothesis", u"true" );
		const CPtr<CVectorLine> lineOfDash = writer.Write( "-", 1, 10 );
		EXPECT_EQ( CReader().Read( lineOfDash ), "" );
		const CFragmentPart part = FirstPartOf( lineOfDash );
		CDashHypothesis dash( CLeftContext(), { &part, 1 } );
		dash.Recognize();
		EXPECT_EQ( dash.Totals().Quality, 0 );
		EXPECT_EQ( dash.Rect(), ( CRect{ 10, baseLine - 10, 22, baseLine - 7 } ) );
	}

	// A hatched band is no text.
	std::vector<std::string> rows( 60, std::string( 100, '.' ) );
	for( int y = baseLine - letterHeight; y < baseLine; y += 4 ) {
		rows[y].replace( 5, 90, 90, '#' );
		rows[y + 1][y % 8 == 0 ? 5 : 94] = rows[y + 2][y % 8 == 0 ? 5 : 94] = rows[y + 3][y % 8 == 0 ? 5 : 94] = '#';
	}
	CLineDescription description;
	description.LineNumber = 1;
	description.BaseLine = baseLine;
	description.Height = letterHeight;
	description.ImageWidth = 100;
	description.ImageHeight = 60;
	const CPtr<CVectorLine> hatched = CreateLine( ImageFromRows( rows ), description, 0, 0 );
	hatched->Parts()[0].PartFlags = LinePart::MayBeDense;
	CReader blank;
	EXPECT_EQ( blank.Read( hatched ), "" );
	EXPECT_TRUE( blank.Readings.at( 0 )->Fragments()[0]->IsBlank() );

	// Letters that nobody knows are shown as such, and doubtful.
	const CPtr<CVectorLine> line = writer.Write( "cat" );
	writer.Reader.Characters.clear();
	CReader reader;
	reader.Read( line );
	ASSERT_EQ( reader.Readings.size(), 1u );
	for( const ContextPosition& position : reader.Words()[0]->BestReading()->Positions ) {
		EXPECT_EQ( position.Candidates[0], u'\uFFFD' );
		EXPECT_EQ( position.HighlightLevel, 0u );
	}
}

TEST( Lines, TeachTheContext )
{
	const CTestEngine engine;
	CWriter writer;
	CReader reader;
	reader.Read( writer.Write( "contact hello tat" ) );
	const CLeftContext& context = reader.LeftContext();
	EXPECT_EQ( context.WordCount, 3 );
	EXPECT_EQ( context.CharacterCount, 15 );
	EXPECT_EQ( context.MeanConfidence(), 55 );
	EXPECT_EQ( context.DominantLanguage, Tessel::Languages::GetId( "English" ) );
	EXPECT_FALSE( context.EndsSentence );
	EXPECT_EQ( context.Place.BaseLine, baseLine );
}

TEST( Lines, HaveTheirBaseLineFollowed )
{
	const CTestEngine engine;
	// Neither what reaches below it nor what ends above it moves it.
	for( const char* const text : { "unnecessary", "22-34-" } ) {
		CWriter writer;
		writer.Reader.BaseLineGraphemes = CHandprintReader().GetBaseLineGraphemes( 0 );
		CReader reader;
		reader.Read( writer.Write( text ) );
		EXPECT_EQ( reader.LeftContext().Place.BaseLine, baseLine ) << text;
	}

	// Writing that falls takes it along, from character to character.
	CWriter falling;
	falling.Slope = 1;
	CReader second;
	second.Read( falling.Write( "contact" ) );
	EXPECT_EQ( second.LeftContext().Place.BaseLine, baseLine + 6 );

	// And so does the word as a whole, when no single image could tell.
	falling.Reader.BaseLineGraphemes.Clear();
	CReader third;
	third.Read( falling.Write( "contact" ) );
	EXPECT_EQ( third.LeftContext().Place.BaseLine, baseLine + 6 );
}
