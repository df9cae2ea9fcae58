#include <Context/LeftContext.h>
#include <Context/WordGraph.h>
#include <Support/Engines.h>
#include <Support/WrittenLines.h>
#include <gtest/gtest.h>
#include <set>

using namespace VObj;

namespace {

// The word graph of a line in one piece, with spaces where the test says.
class CTestWordGraph final : public CWordGraph {
public:
	// A mark for each cut between two characters: "p" is a possible space, "s" a sure one.
	CTestWordGraph( CPtr<CVectorLine> writtenLine, std::string_view marks ) :
		line( std::move( writtenLine ) ), characters( *line )
	{
		characters.Grow();
		for( CVectorImageSplitter& cut : characters ) {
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
		word->IsLineStart = begin == 0;
		return word;
	}
	int SureSpaceWidth( const CImageSplitter& ) const override { return line->WordGapLimit(); }
	bool IsWordGap( const ContextPosition& left, const ContextPosition& right ) const override
		{ return right.Cell->Rect.left - left.Cell->Rect.right > CWriter::LetterGap; }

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
	const CPtr<CVectorLine> line;
	CTestCharacterGraph characters;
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
