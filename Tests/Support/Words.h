// Lines for tests of context analysis: words that are cut into characters, and what each character may be.
#pragma once
#include <Context/ContextFragment.h>
#include <Context/LeftContext.h>
#include <Context/WordSplitter.h>
#include <LineFrag/ImageRecognizer.h>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class CTestCut : public CImageSplitter {
public:
	using CImageSplitter::hasPossibleSpace;
	using CImageSplitter::hasSureSpace;
	using CImageSplitter::isRightCutTakenOver;
	int spread = 0;
	bool isSimpleCut = false;
	int gapWidth = 4;

	explicit CTestCut( int index ) { vertexIndex = index; }

	bool IsSimpleCut() const override { return isSimpleCut; }
	int GetCutSpread() const override { return spread; }
	int GetGapWidth() const override { return isSimpleCut ? 0 : gapWidth; }
};

class CTestArc : public CImageRecognizer {
public:
	using CImageRecognizer::variants;
	using CImageRecognizer::cell;
	using CImageRecognizer::widthScale;

	// The names of graphemes, the best one first, each with its quality behind a "=" unless that is perfect: "O 0=50".
	explicit CTestArc( std::string_view names );
};

class CTestWordGap : public CWordSplitter {
public:
	using CWordSplitter::isSureGap;
};

// The characters stand side by side, all of one height and with gaps between them; the gaps between words are wider.
class CTestWords {
public:
	static constexpr int CharacterWidth = 20;
	static constexpr int NarrowWidth = 4;				// of strokes and punctuation
	static constexpr int CharacterHeight = 30;
	static constexpr int CharacterGap = 4;
	static constexpr int WordGap = 24;

	using CWord = std::initializer_list<std::string_view>;

	// One word by its characters, or several: { "O 0=50", "n" }, { "1", "2" }.
	explicit CTestWords( CWord word ) : CTestWords( { word } ) {}
	explicit CTestWords( std::initializer_list<CWord> words );
	struct CNames {
		std::vector<std::vector<std::string>> Words;
	};
	explicit CTestWords( const CNames& );
	~CTestWords();

	CContextFragment& operator[]( int word ) { return *line[word]; }
	std::span<CContextFragment* const> Line() const { return line; }
	CTestCut& Cut( int index ) { return static_cast<CTestCut&>( *cuts[index] ); }
	CTestArc& Arc( int character ) { return *characters[character]; }		// counted through the line
	// Another way to read the image between two cuts.
	CTestArc& AddArc( int fromCut, int toCut, std::string_view names );
	// Makes the gap before a character wider or narrower.
	void MoveGap( int character, int change );
	CLeftContext& Context() { return context; }

private:
	VObj::CArray<CImageSplitter*> cuts;
	CGLD graph;
	VObj::CArray<CTestArc*> characters;
	CGLD wordGraph;
	VObj::CArray<CContextFragment*> line;
	CLeftContext context;
};

// Each image of the word taken for what it looks like most, along the first arcs.
std::unique_ptr<CContextVariant> MakeReading( const CContextFragment&, const LanguageGridMap& );

// The first candidates of all positions.
std::u16string TextOf( const CContextVariant& );
// All of them: "O0 n".
std::u16string CandidatesOf( const CContextVariant& );
