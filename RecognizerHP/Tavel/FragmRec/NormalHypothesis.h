// The ordinary reading of parts of lines: characters, and words made of them. The character graphs of the parts are
// joined to one; between its cuts the word graph grows, and of that the best way is left.
#pragma once
#include <Context/WordGraph.h>
#include <FragmRec/FragmentHypothesis.h>
#include <FragmRec/LineFragment.h>

class CNormalHypothesis final : public CFragmentHypothesis, private CWordGraph {
public:
	using CFragmentHypothesis::CFragmentHypothesis;

	void Recognize() override;

	const VObj::CPointerArray<CLineFragment>& Fragments() const noexcept { return fragments; }
	// Adds the words of the best way to the list.
	void CollectWords( VObj::CArray<CContextFragment*>& ) const;
	// Gives up the character graphs. The words and their readings remain.
	void Release();

private:
	static constexpr int maxCuts = 100;			// no further part is read then

	VObj::CPointerArray<CLineFragment> fragments;
	bool isReleased = false;

	bool RecognizePart( int index );
	void AddFragment( CLineFragment& );
	void AppendCuts( CLineFragment& );
	void JoinFragments( CLineFragment& previous, CLineFragment& next );
	void AdjustSpaces( CLineFragment& ) const;
	std::unique_ptr<CContextFragment> CreateWord( int begin, int end ) const override;
	int SureSpaceWidth( const CImageSplitter& ) const override;
	bool IsWordGap( const ContextPosition& left, const ContextPosition& right ) const override;

	bool IsGoodReading() const;
	void FinishWordGraph();
	static void TruncateAt( CWordSplitter& );
	void KeepLongestReading();
	void KeepBestWords();
	void BindCloseWords( CContextFragment&, const CContextFragment& next ) const;
	void MarkWeakBoundaries();
	void MarkWordBreaks();
	void FollowBestPath( bool mayEndInBrokenWord );
	void SumWords();
};
