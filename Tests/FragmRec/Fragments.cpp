#include <FragmRec/LineFragment.h>
#include <Support/Engines.h>
#include <Support/Lines.h>
#include <Support/WrittenLines.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

// Letters "o" with so many white columns between them. Each gap may be a space, as far as the line knows.
class CSpacedLetters {
public:
	static constexpr int Height = 33;

	CScriptedCharacterReader Reader;
	CPtr<CTestLine> Line;

	explicit CSpacedLetters( std::vector<int> gaps )
	{
		constexpr int width = 23;
		constexpr int pen = 3;

		gaps.push_back( 0 );
		std::string strokes;
		int x = 1;
		for( const int gap : gaps ) {
			const std::string left = std::to_string( x );
			const std::string right = std::to_string( x + width - pen );
			strokes += ( strokes.empty() ? "" : " / " ) + left + ",0 " + left + ",30 " + right + ",30 " + right + ",0 "
				+ left + ",0";
			Reader.Add( "o", x, x + width );
			x += width + gap;
		}
		Line = MakeObject<CTestLine>( strokes, pen, Height );
		Line->Build();
		for( CGap& gap : Line->Gaps() ) {
			gap.GapFlags = CVectorLine::PossibleSpace | CVectorLine::SureSpace;
		}
	}
};

std::unique_ptr<CLineFragment> ReadFirstPart( const CPtr<CVectorLine>& line )
{
	auto fragment = line->CreateFragments( CLeftContext(), FirstPartOf( line ) );
	fragment->Recognize();
	return fragment;
}

} // namespace

TEST( LineFragment, MarksTheGapsThatMayBeSpaces )
{
	const struct {
		std::vector<int> gaps;
		const char* marks;				// possible and sure spaces
	} cases[] = {
		{ { 4, 10, 10, 11, 30, 31, 4 }, "...pps." },
		// Not each of several letters in a row is a word: the narrowest gap goes, wherever it stands.
		{ { 4, 12, 13, 14, 4 }, ".ppp." },
		{ { 12, 13, 14, 4 }, ".pp." },
		{ { 4, 14, 13, 12 }, ".pp." },
		{ { 8, 13, 12, 14, 15, 8, 12, 8 }, ".p.pp..." },
		{ { 13, 12 }, "p." },
		{ { 31, 31, 31, 31 }, "ssss" },
		// A gap that is too narrow by itself, but stands out between its neighbours.
		{ { 2, 6, 2 }, ".p." },
		{ { 2, 5, 2 }, "..." },
		{ { 4, 8, 4 }, ".p." },
		{ { 3, 7, 3 }, "..." },
		{ { 5, 9, 5 }, "..." }
	};
	const CTestEngine engine;
	for( const auto& test : cases ) {
		const CSpacedLetters letters( test.gaps );
		const auto fragment = ReadFirstPart( letters.Line );
		fragment->MarkSpaces( 10, 30 );
		std::string marks;
		for( const CVectorImageRecognizer* const image : std::span( fragment->BestPath() ).subspan( 1 ) ) {
			marks += image->Source()->HasSureSpace() ? 's' : image->Source()->HasPossibleSpace() ? 'p' : '.';
		}
		EXPECT_EQ( marks, test.marks ) << &test - cases;
	}
}

// From ten heights on, the fragment's own base line counts as much as the one that was followed up to it.
TEST( LineFragment, MeasuresItsBaseLineWhenItIsLong )
{
	const CTestEngine engine;
	CLeftContext context;
	context.Place.BaseLine = CSpacedLetters::Height - 4;
	for( const auto& [gapCount, baseLine] : { std::pair( 3, 29 ), std::pair( 12, 31 ) } ) {
		const CSpacedLetters letters( std::vector( gapCount, 4 ) );
		EXPECT_EQ( letters.Line->CreateFragments( context, FirstPartOf( letters.Line ) )->Place().BaseLine, baseLine );
	}
}

// A period may be dirt: the letter behind it is also read as if it followed the one before, but a little worse than both are
// read together. So a period that is less clear than the letter isn't lost.
TEST( LineFragment, MayPassOverASmallMark )
{
	const CTestEngine engine;
	for( const auto& [missingColumns, weight] : { std::pair( 0, 52 ), std::pair( 4, 44 ) } ) {
		CWriter writer;
		const auto line = writer.Write( "o.n" );
		writer.Reader.Characters[1].Right += missingColumns;
		const auto fragment = ReadFirstPart( line );
		ASSERT_EQ( fragment->BestPath().size(), 3u );
		std::vector<int> weights;
		for( const CVectorImageRecognizer* const arc : fragment->BestPath()[1]->Source()->Arcs() ) {
			if( arc->IsTakenOver() ) {
				weights.push_back( arc->BestQuality() );
			}
		}
		EXPECT_EQ( weights, std::vector{ weight } );
	}
}

TEST( LineFragment, KeepsASpaceWithASpeckInIt )
{
	const CTestEngine engine;
	CWriter writer;
	writer.Spacing = SpacesAreCharacters;
	writer.WordGap = 8;				// neither half of the gap is a space
	writer.Reader.PointsPerPixel = 10;
	const auto fragment = ReadFirstPart( writer.Write( "non * can" ) );
	std::string names;
	for( const CVectorImageRecognizer* const image : fragment->BestPath() ) {
		names += GraphemeNameTable[image->BestGrapheme()];
	}
	EXPECT_EQ( names, "nOnSPACECan" );
	// The white behind the last character is a gap like any other.
	EXPECT_EQ( fragment->BestPath().back()->Target()->GetCutSpread(), CWriter::LetterGap + 6 );
}
