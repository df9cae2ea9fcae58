#include <Graphemes/GraphemeClasses.h>
#include <Support/Words.h>
#include <charconv>

using namespace VObj;

CTestArc::CTestArc( std::string_view names )
{
	ForEachWord( names, [this]( std::string_view word ) {
		CRecVariant variant;
		variant.Quality = CRecVariant::PerfectQuality;
		const size_t mark = word.rfind( '=' );
		if( mark != std::string_view::npos && mark > 0 && mark + 1 < word.length() ) {
			std::from_chars( word.data() + mark + 1, word.data() + word.length(), variant.Quality );
			word = word.substr( 0, mark );
		}
		variant.Grapheme = FindGraphemeCode( word );
		variants.Insert( variant );
		return true;
	} );
	if( !variants.empty() ) {
		cell.Grapheme = variants.front().Grapheme;
		cell.Quality = variants.front().Quality;
	}
	cell.HasImage = true;
	cell.IsCutSeparated = true;
	cell.LeftCutClass = cell.RightCutClass = CCharacterCell::WideGap;
}

static CTestWords::CNames ToNames( std::initializer_list<CTestWords::CWord> words )
{
	CTestWords::CNames result;
	for( const CTestWords::CWord& word : words ) {
		result.Words.emplace_back( word.begin(), word.end() );
	}
	return result;
}

CTestWords::CTestWords( std::initializer_list<CWord> words ) : CTestWords( ToNames( words ) )
{
}

CTestWords::CTestWords( const CNames& names )
{
	const auto addCut = [this] {
		auto* const cut = new CTestCut( static_cast<int>( cuts.size() ) );
		graph.Append( cut );
		cuts.push_back( cut );
	};
	addCut();
	wordGraph.Append( new CTestWordGap );
	int x = 0;
	VObj::CArray<int> ends;
	for( const std::vector<std::string>& word : names.Words ) {
		for( const std::string& variants : word ) {
			addCut();
			const int end = static_cast<int>( cuts.size() ) - 1;
			CTestArc& arc = AddArc( end - 1, end, variants );
			const int width = NarrowOrPunctuationGraphemes.Has( arc.cell.Grapheme ) ? NarrowWidth : CharacterWidth;
			arc.cell.Rect = { x, 0, x + width, CharacterHeight };
			characters.push_back( &arc );
			x += width + CharacterGap;
		}
		x += WordGap - CharacterGap;
		ends.push_back( static_cast<int>( cuts.size() ) );
	}
	int begin = 0;
	for( const int end : ends ) {
		auto* const fragment = new CContextFragment;
		auto* const gap = new CTestWordGap;
		wordGraph.Append( gap );
		gap->Prev()->AddArc( fragment, *gap );
		fragment->Cuts = std::span( cuts ).subspan( begin, end - begin );
		fragment->LineHeight = CharacterHeight;
		fragment->LeftContext = fragment->LeftContextAfter = &context;
		fragment->IsLineStart = begin == 0;
		line.push_back( fragment );
		begin = end - 1;
	}
	cuts.back()->SetFinal();
	wordGraph.Last()->SetFinal();
}

CTestWords::~CTestWords() = default;

CTestArc& CTestWords::AddArc( int fromCut, int toCut, std::string_view names )
{
	auto* const arc = new CTestArc( names );
	cuts[fromCut]->AddArc( arc, *cuts[toCut] );
	arc->cell.FirstCut = fromCut;
	arc->cell.LastCut = toCut;
	arc->cell.Height = CharacterHeight;
	if( toCut <= static_cast<int>( characters.size() ) ) {
		const int left = characters[fromCut]->cell.Rect.left;
		arc->cell.Rect = { left, 0, characters[toCut - 1]->cell.Rect.right, CharacterHeight };
	}
	return *arc;
}

void CTestWords::MoveGap( int character, int change )
{
	for( size_t i = character; i < characters.size(); i++ ) {
		characters[i]->cell.Rect.left += change;
		characters[i]->cell.Rect.right += change;
	}
}

std::unique_ptr<CContextVariant> MakeReading( const CContextFragment& word, const LanguageGridMap& map )
{
	VObj::CArray<CGldStep> path;
	for( const CImageSplitter* cut = word.Cuts.front(); cut != word.Cuts.back(); cut = cut->Arcs().front()->Target() ) {
		const CImageRecognizer* const arc = cut->Arcs().front();
		path.push_back( { .Arc = arc, .Grapheme = arc->Variants().front().Grapheme } );
	}
	return std::make_unique<CContextVariant>( path.data(), static_cast<int>( path.size() ), map );
}

std::u16string TextOf( const CContextVariant& variant )
{
	std::u16string result;
	for( const ContextPosition& position : variant.Positions ) {
		result += position.Candidates[0] == 0 ? u' ' : position.Candidates[0];
	}
	return result;
}

std::u16string CandidatesOf( const CContextVariant& variant )
{
	std::u16string result;
	for( const ContextPosition& position : variant.Positions ) {
		result += ( result.empty() ? u"" : u" " );
		result += position.Candidates;
	}
	return result;
}
