#include <FragmRec/MainTextRecognizer.h>
#include <Support/CharacterGraphs.h>
#include <Support/DrawnImages.h>
#include <Support/Engines.h>
#include <Support/Settings.h>
#include <Tavel/LineCreation.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

constexpr int letterHeight = 20;
constexpr int baseLine = 40;

// Writes lines of letters and tells the reader what stands where.
class CWriter {
public:
	CScriptedReader Reader;
	int WordGap = 24;

	// Each letter is a box; "-" and "_" are strokes, in the middle and under the line.
	CPtr<CVectorLine> Write( std::string_view text, int number = 1, uint32_t flags = 0 )
	{
		constexpr int letterWidth = 12;
		constexpr int letterGap = 5;

		std::vector<std::string> rows( 60, std::string( 20 + text.length() * ( letterWidth + letterGap + WordGap ), '.' ) );
		int x = 6;
		for( const char letter : text ) {
			if( letter == ' ' ) {
				x += WordGap;
				continue;
			}
			const CRect box = boxOf( letter );
			drawBox( rows, x, baseLine + box.top, x + box.right, baseLine + box.bottom );
			Reader.Add( std::string_view( &letter, 1 ), x, x + box.right );
			x += box.right + letterGap;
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
		description.ImageWidth = x + 6;
		description.ImageHeight = static_cast<int>( rows.size() );
		return CreateLine( ImageFromRows( rows ), description, flags, 0 );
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
				return { 0, std::string_view( "tlhd" ).find( letter ) == std::string_view::npos ? -letterHeight : -30, 12, 0 };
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
		if( auto* const reading = dynamic_cast<CNormalHypothesis*>( hypothesis.get() ) ) {
			hypothesis.release();
			Readings.emplace_back( reading );
			reading->Release();
		}
		return true;
	}
};

} // namespace

TEST( Lines, AreReadAsWords )
{
	const CTestEngine engine;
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
