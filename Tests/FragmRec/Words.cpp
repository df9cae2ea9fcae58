#include "WrittenLines.h"
#include <FragmRec/NormalHypothesis.h>
#include <Support/Engines.h>
#include <gtest/gtest.h>
#include <set>

using namespace VObj;

namespace {

// The word graph of a line in one piece, with spaces where the test says.
class CTestWordGraph final : public CWordGraph {
public:
	// A mark for each cut between two characters: "p" is a possible space, "s" a sure one.
	CTestWordGraph( const CPtr<CVectorLine>& line, std::string_view marks ) :
		fragment( line->CreateFragments( context, FirstPartOf( line ) ) )
	{
		fragment->Recognize();
		for( CVectorImageSplitter& cut : *fragment ) {
			Cuts.push_back( &cut );
			cut.ClearSpace();
		}
		Verify( Cuts.size() == marks.size() + 2 );
		for( size_t i = 0; i < marks.size(); i++ ) {
			if( marks[i] == 's' ) {
				Cuts[i + 1]->SetSureSpace();
			} else if( marks[i] == 'p' ) {
				Cuts[i + 1]->SetPossibleSpace();
			}
		}
		Start( new CWordSplitter );
	}
	~CTestWordGraph() { DeleteAll(); }

	std::unique_ptr<CContextFragment> CreateWord( int begin, int end ) const override
	{
		auto word = std::make_unique<CContextFragment>();
		word->Cuts = std::span( Cuts ).subspan( begin, end - begin + 1 );
		word->LineHeight = CWriter::LetterHeight;
		word->LeftContext = word->LeftContextAfter = &context;
		return word;
	}

	// By their cuts: "0-3 3-6".
	std::string AnalyzedWords() const
	{
		std::set<std::pair<int, int>> words;
		for( const CWordSplitter& gap : *this ) {
			for( const CContextFragment* const word : gap.Arcs() ) {
				if( word->IsAnalyzed() ) {
					words.emplace( word->Source()->Position(), word->Target()->Position() );
				}
			}
		}
		std::string text;
		for( const auto& [begin, end] : words ) {
			text += ( text.empty() ? "" : " " ) + std::to_string( begin ) + "-" + std::to_string( end );
		}
		return text;
	}

private:
	CLeftContext context;
	const std::unique_ptr<CLineFragment> fragment;
};

} // namespace

TEST( WordSplitter, ReadsOnlyTheWordsThatAreWorthIt )
{
	const struct {
		const char* text;
		const char* marks;
		const char* words;
	} cases[] = {
		// Behind known words only the whole line is tried.
		{ "to not cat", ".s..s..", "0-2 0-8 2-5 5-8" },
		// Without any, hardly more words are read than the line has characters; but those that end it are.
		{ "x   z   w   k", "ppp", "0-1 0-4 1-2 1-4 2-3 2-4 3-4" },
		// The whole line turns out to be a known word and a mark that stands apart: that word is read after all.
		{ "can not!", "..s..s", "0-3 0-7 3-6 3-7 6-7" },
		{ "can not   !", "..s..s", "0-3 0-6 0-7 3-6 6-7" }
	};
	const CTestEngine engine;
	for( const auto& [text, marks, words] : cases ) {
		CWriter writer;
		writer.Spacing = NoSpaces;
		writer.WordGap = 10;
		EXPECT_EQ( CTestWordGraph( writer.Write( text ), marks ).AnalyzedWords(), words ) << text;
	}
}

TEST( NormalHypothesis, IsOneWordWhenHardlyAnyIsKnown )
{
	const CTestEngine engine;
	for( const auto& [text, wordCount] : { std::pair( "not cat", 2u ), std::pair( "xzw kzx", 1u ) } ) {
		CWriter writer;
		writer.WordGap = 6;					// too narrow to divide the line by
		CReader reader;
		reader.Read( writer.Write( text ) );
		EXPECT_EQ( reader.Words().size(), wordCount ) << text;
	}
}

TEST( NormalHypothesis, EndsWithItsLineWhenTheWordDoesNotGoOn )
{
	const CTestEngine engine;
	// A poor reading and a good one.
	for( const char* const text : { "not-", "contact-" } ) {
		CWriter writer;
		CReader reader;
		reader.RecognizeFragment( writer.Write( text, 1 ), { .MayGoOn = true } );
		reader.RecognizeFragment( writer.Write( "xzw", 2, 400 ), { .MayContinuePrevious = true } );
		reader.Flush();
		ASSERT_EQ( reader.Readings.size(), 2u ) << text;
		const CNormalHypothesis& first = *reader.Readings[0];
		EXPECT_EQ( first.Fragments().size(), 2u );
		EXPECT_EQ( first.CoveredParts(), 1 );
		EXPECT_EQ( first.LeftContextAfter().Place.LineNumber, 1 );
		EXPECT_TRUE( first.LeftContextAfter().EndsInBrokenWord );
		EXPECT_EQ( reader.Readings[1]->LineNumber(), 2 );
	}
}

// The host marks the characters there as doubtful.
TEST( NormalHypothesis, KnowsWhereOtherWordsMayEnd )
{
	const CTestEngine engine;
	for( const auto& [text, breaks] : { std::pair( "contact", CArray<int>{} ), std::pair( "con tact", CArray<int>{ 3 } ) } ) {
		CWriter writer;
		writer.WordGap = 14;
		CReader reader;
		EXPECT_EQ( reader.Read( writer.Write( text ) ), "contact" );
		EXPECT_EQ( reader.Readings.at( 0 )->Fragments()[0]->WordBreaks(), breaks ) << text;
	}
}
