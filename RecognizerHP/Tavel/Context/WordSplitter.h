// A vertex of a line's word graph: a cut where a word may end. From here words lead to the cuts behind it; the ones
// that are worth it are read, and the best way to the end of the line is kept.
#pragma once
#include <LineFrag/GLD.h>

class CContextFragment;
class CImageSplitter;
class CWordGraph;

class CWordSplitter : public CTypedVertex<CGLDVertex, CWordSplitter, CContextFragment> {
public:
	explicit CWordSplitter( int position = 0 ) : position( position ), hasStrongStart( position == 0 ) {}

	int Position() const noexcept { return position; }			// of the cut among those of the graph
	CImageSplitter& Cut() const;
	CWordGraph& Graph() const;

	// A fragment of the line begins here.
	bool IsFragmentStart() const noexcept { return isFragmentStart; }
	// The gap is surely one between words.
	bool IsSureGap() const noexcept { return isSureGap; }
	// It is wider than most of them.
	bool IsWideGap() const noexcept { return isWideGap; }
	// A word that stands by itself ends here.
	bool HasStrongStart() const noexcept { return hasStrongStart; }
	// The longest row of such words that begins here, in characters.
	int StandaloneLength() const noexcept { return standaloneLength; }

	// The best way to the end of the line: its first word, null at the end and without a way; its characters, -1
	// without a way; its words that stand by themselves, their characters, and whether it has no others.
	CContextFragment* BestWord() const noexcept { return bestWord; }
	int CharacterCount() const noexcept { return characterCount; }
	int StandaloneWords() const noexcept { return standaloneWords; }
	int StandaloneCharacters() const noexcept { return standaloneCharacters; }
	bool IsStandaloneToEnd() const noexcept { return isStandaloneToEnd; }

	// Words that begin here must be read up to the cut, too.
	void AddSplitPosition( int place ) { splitPositions.push_back( place ); }

	void CreateArcs() override;
	bool AcceptArc( CGLDArc& ) override;
	void OnArcAccepted( CGLDArc& ) override;
	void OnInsert() override;

protected:
	bool isFragmentStart = false;
	bool isSureGap = false;
	bool isWideGap = false;

	int CheckArcs() override;

private:
	const int position;
	CContextFragment* bestWord = nullptr;
	int characterCount = -1;
	int standaloneWords = 0;
	int standaloneCharacters = 0;
	int standaloneLength = 0;
	int analyzedCount = 0;						// words from here that were read
	bool isStandaloneToEnd = false;
	bool hasStrongStart;
	bool hasStandaloneBehind = false;			// words that stand by themselves begin where a word from here ends
	bool hasStandaloneAtSureGap = false;
	VObj::CArray<int> splitPositions;

	bool IsSplitPosition( int place ) const;
	void CreateWordArcs();
	void AddWordArc( std::unique_ptr<CContextFragment>, int end );
	bool AnalyzeWordArcs( CContextFragment& );
	bool IsArcAdmissible( const CWordSplitter& target ) const;
	bool IsReachedByPunctuation( const CWordSplitter& target ) const;
	bool IsBeyondWideGap( const CWordSplitter& target ) const;
	void TakeWordArc( CContextFragment& );
};
