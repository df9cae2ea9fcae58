#include <FragmRec/ComplexHypothesis.h>
#include <FragmRec/DashHypothesis.h>
#include <FragmRec/MainTextRecognizer.h>
#include <Support/CharacterGraphs.h>
#include <Support/DrawnImages.h>
#include <Support/Engines.h>
#include <Support/Settings.h>
#include <Tavel/Line/LineCreation.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

constexpr int letterHeight = 20;
constexpr int baseLine = 40;

// Writes lines of letters and tells the reader what stands where.
class CWriter {
public:
	CScriptedCharacterReader Reader;
	int WordGap = 24;
	bool IsUnderlined = false;
	int Slope = 0;						// in rows a letter, downwards
	int Spacing = 0;					// CLineFragment::TSpacing

	// Each letter is a box. The reader knows the lines by their columns: no two may begin at the same one.
	CPtr<CVectorLine> Write( std::string_view text, int number = 1, int begin = 6 )
	{
		constexpr int letterWidth = 12;
		constexpr int letterGap = 5;

		const int maxWidth = begin + static_cast<int>( text.length() ) * ( letterWidth + letterGap + WordGap );
		std::vector<std::string> rows( 60, std::string( maxWidth, '.' ) );
		int x = begin;
		int y = baseLine;
		for( const char letter : text ) {
			if( letter == ' ' ) {
				x += WordGap;
				continue;
			}
			const CRect box = boxOf( letter );
			drawBox( rows, x, y + box.top, x + box.right, y + box.bottom );
			y += Slope;
			Reader.Add( std::string_view( &letter, 1 ), x, x + box.right );
			x += box.right + letterGap;
		}
		if( IsUnderlined ) {
			drawBox( rows, begin, baseLine + 6, x, baseLine + 9 );
		}
		for( std::string& row : rows ) {
			row.resize( x + 6 );
		}
		CLineDescription description;
		description.LineNumber = number;
		description.CarriedValue = number - 1;
		description.BaseLine = baseLine;
		description.Height = letterHeight;
		description.Resolution = 300;
		description.ContextLineKind = Spacing;
		description.ImageWidth = x + 6;
		description.ImageHeight = static_cast<int>( rows.size() );
		return CreateLine( ImageFromRows( rows ), description, 0, 0 );
	}

private:
	const CTestSetting keepsSlant{ "TavelHP\\Logs\\Options", "CorrectSlant", u"false" };

	// Above the base line.
	static CRect boxOf( char letter )
	{
		switch( letter ) {
			case '.':
				return { 0, -4, 4, 0 };
			case ',':
				return { 0, -4, 4, 4 };
			case '-':
				return { 0, -10, 12, -7 };
			default:
				return { 0, std::string_view( "tlhd" ).find( letter ) == std::string_view::npos ? -20 : -30, 12, 0 };
		}
	}

	static void drawBox( std::vector<std::string>& rows, int left, int top, int right, int bottom )
	{
		constexpr int pen = 3;
		for( int y = top; y < bottom; y++ ) {
			for( int x = left; x < right; x++ ) {
				if( y < top + pen || y >= bottom - pen || x < left + pen || x >= right - pen ) {
					rows[y][x] = '#';
				}
			}
		}
	}
};

std::string textOf( const std::vector<CContextFragment*>& words )
{
	std::u16string result;
	for( const CContextFragment* const word : words ) {
		for( const ContextPosition& position : word->BestReading()->Positions ) {
			result += position.Candidates[0];
		}
		result += word == words.back() || word->IsBound() ? u"" : u" ";
	}
	return std::string( ToUtf8( result ) );
}

// Reads a text and settles it as one line.
class CReader : public CTextRecognizer {
public:
	VObj::CPointerArray<CNormalHypothesis> Readings;

	CReader() : CTextRecognizer( CLeftContext(), true ) {}

	std::string Read( const CPtr<CVectorLine>& line )
	{
		RecognizeFragment( line, {} );
		return Finish();
	}
	std::string Finish()
	{
		Flush();
		const std::vector<CContextFragment*> words = Words();
		SettleLine( words, leftContext );
		return textOf( words );
	}
	std::vector<CContextFragment*> Words() const
	{
		std::vector<CContextFragment*> words;
		for( const auto& reading : Readings ) {
			reading->CollectWords( words );
		}
		return words;
	}

protected:
	bool AddHypothesis( std::unique_ptr<CFragmentHypothesis> hypothesis ) override
	{
		if( auto* const complex = dynamic_cast<CComplexHypothesis*>( hypothesis.get() ) ) {
			std::ranges::move( complex->Hypotheses(), std::back_inserter( Readings ) );
		} else if( auto* const reading = dynamic_cast<CNormalHypothesis*>( hypothesis.get() ) ) {
			hypothesis.release();
			Readings.emplace_back( reading );
			if( !CRecognitionContext::Current().KeepsAlternatives ) {
				reading->Release();
			}
		}
		return true;
	}
};

} // namespace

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
	writer.Spacing = CLineFragment::NoSpaces;
	EXPECT_EQ( CReader().Read( writer.Write( "not cat" ) ), "notcat" );
	writer.Spacing = CLineFragment::SpacesAreCharacters;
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
		CFragmentPart part{ .Line = lineOfDash };
		part.Image = lineOfDash->CalculateBounds( 0, part.Origin, part.EndBound );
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
	EXPECT_EQ( context.AcceptanceLevel, 1 );			// two words of the dictionary, and another one
	EXPECT_EQ( context.UnknownRun, 1 );
	EXPECT_EQ( context.DominantLanguage, Tessel::Languages::GetId( "English" ) );
	EXPECT_FALSE( context.EndsSentence );
	EXPECT_EQ( context.Place.BaseLine, baseLine );

	// Writing that falls takes the base line along.
	CWriter falling;
	falling.Slope = 1;
	CReader second;
	second.Read( falling.Write( "contact" ) );
	EXPECT_EQ( second.LeftContext().Place.BaseLine, baseLine + 6 );
}
