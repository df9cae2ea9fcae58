// The reading of a part of a line as characters: a graph of all cuts that a character may end at, with what may stand
// between them, the best way through it, and the cuts on this way where words may end.
//
// It is read once. Afterwards the hypothesis that it belongs to looks at it, until it gives the graph up.
#pragma once
#include <Context/LeftContext.h>
#include <FragmRec/FragmentPart.h>
#include <LineFrag/CharacterGraph.h>
#include <VellObjects/Memory.h>

struct ContextPosition;
class CVectorImageRecognizer;
class CVectorImageSplitter;

class CLineFragment : public CCharacterGraph {
public:
	// The graph stops growing there.
	static constexpr uint64_t MemoryLimit = 5 * 1024 * 1024;

	// What the end of the fragment is read as.
	struct CEndDash {
		bool IsPlausible = false;				// it may be a hyphen
		bool IsHyphen = false;
		bool IsLongDash = false;

		bool BreaksWord() const noexcept { return IsHyphen && !IsLongDash; }
	};

	const CFragmentPart& Part() const noexcept { return part; }
	// Behind the fragment, once it is read.
	const CLeftContext::CPlace& Place() const noexcept { return place; }
	// Wider gaps may be spaces, and surely are.
	int PossibleSpaceWidth() const noexcept { return possibleSpaceWidth; }
	int SureSpaceWidth() const noexcept { return sureSpaceWidth; }
	// The arcs of the best way.
	const VObj::CArray<CVectorImageRecognizer*>& BestPath() const noexcept { return bestPath; }
	// The cuts at which two words may have been taken for one, by their numbers: ascending.
	const VObj::CArray<int>& WordBreaks() const noexcept { return wordBreaks; }
	void AddWordBreak( int cut );
	// Nothing was read.
	bool IsBlank() const noexcept { return isBlank; }

	void Recognize();
	// Marks the cuts anew, with other widths.
	void MarkSpaces( int newPossibleWidth, int newSureWidth );
	CEndDash FindLineEndDash() const;
	// Whether the gap between two characters of words is one between words.
	bool IsWideGap( const ContextPosition& left, const ContextPosition& right ) const;
	// Nobody may refer to the graph any more.
	void ReleaseMemory();

	bool IsMemoryLarge() const override { return memory.AllocatedSize() > MemoryLimit; }
	VObj::IMemoryManager& Memory() noexcept { return memory; }

protected:
	CLineFragment( const CLeftContext&, const CFragmentPart& );

	// The cut at the left end, which knows how to find the others.
	virtual std::unique_ptr<CVectorImageSplitter> CreateRootSplitter() = 0;

private:
	// The best way from a cut to the end.
	struct CStep {
		CVectorImageRecognizer* arc = nullptr;
		int score = 0;
	};

	const CFragmentPart part;
	CLeftContext::CPlace place;
	int possibleSpaceWidth;
	int sureSpaceWidth;
	VObj::CArray<int> wordBreaks;
	VObj::CStackManager memory;
	VObj::CArray<CVectorImageRecognizer*> bestPath;
	bool isBlank = false;

	int LineHeight() const { return GetLine().Description().Height; }
	bool IsComb() const { return ( GetLine().Flags() & CVectorLine::CombField ) != 0; }
	void UpdateBaseLine();
	bool IsDenseBand() const;
	int InkHeight() const;

	void NumberCuts();

	CVectorImageSplitter& FindSpaceCut( CVectorImageSplitter& from ) const;
	CVectorImageSplitter& InsertSpace( CVectorImageSplitter& );
	std::unique_ptr<CVectorImageRecognizer> CreateSpace( const CVectorImageSplitter& );
	void InsertSpaceArcs();

	void CollectHeightStatistics();
	void PromoteSmallMarks( int count, int mean, int variance );
	void RateTakenOverArcs( CVectorImageSplitter& );
	VObj::CArray<CStep> FindBestPath() const;
	void CollectBestPath( const VObj::CArray<CStep>& );
	int GetPathLoss( const CVectorImageRecognizer& ) const;

	// The gaps on the best way.
	void MarkSpaces();
	void MarkGap( const CVectorImageRecognizer& left, const CVectorImageRecognizer& right );
	void MarkPunctuationGap( const CVectorImageRecognizer& );
	void MarkWideGap( const CVectorImageRecognizer& left, const CVectorImageRecognizer& right );
	bool StandsOut( int gap, const CVectorImageSplitter& before, const CVectorImageSplitter& cut,
		const CVectorImageSplitter& behind ) const;
	void LimitSpaceRuns();
};

// The fragment that the cut belongs to.
CLineFragment& GetLineFragment( const CGLDVertex& );
