// A cut at a border of the line's division, with the search for the cuts that may end the character behind it. No
// border has two vertices in a graph.
//
// While the graph grows, two windows narrow: the columns where the next cut may lie at all, and those where a cut
// through ink is looked for. Every image that is read well narrows them further.
#pragma once
#include <Graphemes/GraphemeCodes.h>
#include <LineFrag/CharacterGraph.h>
#include <LineFrag/ImageSplitter.h>
#include <LineFrag/VectorBound.h>

class CVectorImageRecognizer;

class CVectorImageSplitter : public CTypedVertex<CImageSplitter, CVectorImageSplitter, CVectorImageRecognizer> {
public:
	// The columns from the lower to the upper one.
	struct CWindow {
		int lower = INT32_MIN;
		int upper = INT32_MAX;

		bool Has( int x ) const noexcept { return lower <= x && x <= upper; }
		bool IsEmpty() const noexcept { return lower >= upper; }
		void Raise( int x ) noexcept { lower = std::max( lower, x ); }
		void Limit( int x ) noexcept { upper = std::min( upper, x ); }
	};
	// A variant of an outgoing arc that may be the second piece of a character.
	struct CJoinableVariant {
		CVectorImageRecognizer* arc;
		int variant;
	};

	CCharacterGraph& Graph() const noexcept { return graph; }
	const CVectorLine& Line() const noexcept { return graph.GetLine(); }
	CVectorBound Bound() const noexcept { return { &graph.GetLine(), border }; }
	int Border() const noexcept { return border; }
	const CDivisionBorder& DivisionBorder() const { return Line().Division().Borders()[border]; }
	int GetLeftX() const { return DivisionBorder().X0; }
	int GetRightX() const { return DivisionBorder().X1; }
	bool IsSimpleCut() const override { return GetCutKind() < CDivisionBorder::BetweenComponents; }
	CDivisionBorder::TKind GetCutKind() const override { return DivisionBorder().Kind; }
	const CGap& Gap() const { return Line().Gaps()[cut.GapIndex()]; }		// of the line, where the cut stands
	int GetGapWidth() const override { return cut.IsCrossing() ? 0 : Gap().width; }
	int GetCutSpread() const override { return cut.Width() + spreadOffset; }
	// Whether two characters meet here, as far as that can be told without reading them.
	virtual bool SeparatesCharacters() const { return GetCutKind() >= CDivisionBorder::CharacterGap; }
	// -1, 0 or 1: before another cut of the line, at its border, or behind it.
	int ComparePosition( const CVectorImageSplitter& other ) const noexcept
		{ return ( border > other.border ) - ( border < other.border ); }
	CVectorImageRecognizer& Arc( int index ) const;
	// Where the cut passes through ink, from the first such row to the last; undefined when it doesn't.
	const CImageSegment& CutInkSegment() const noexcept { return cutInkSegment; }
	// The base line was followed without a change of its slope: the place of the next character in the line can be
	// judged.
	bool KnowsBaseLine() const noexcept { return knowsBaseLine; }

	// A cut of the same class for another border of the same graph. It stands in no graph yet.
	virtual std::unique_ptr<CVectorImageSplitter> Clone( int border, CRLEBound cut ) const = 0;
	// An arc from here that has no image, for signs that stand between two stretches. It isn't added.
	std::unique_ptr<CVectorImageRecognizer> CreateEmptyRecognizer() const;

	void CreateArcs() override { Split(); }
	void SortArcs() override;
	CGLDArc* GetForcedArc() override;
	bool AcceptArc( CGLDArc& ) override;
	void OnArcAccepted( CGLDArc& ) override;
	bool RejectsArc( const CGLDArc& ) const override;

	// After the graph has grown, from its last vertex to the first: joins what was written in two pieces, and sorts the
	// arcs.
	void JoinPieces();
	// Then, from the first vertex to the last: arcs that read a character with its marks gain by those that read it
	// without.
	void SupportDiacritics();

protected:
	CVectorImageSplitter( CCharacterGraph&, int border, CRLEBound cut, int baseLine );

	CWindow arcWindow;
	CWindow cutWindow;
	int bestOutgoingQuality = 0;

	int RightCutX() const noexcept { return rightCutX; }
	virtual void SetCutWindows();
	virtual void CreateArcsAtBorders() = 0;
	virtual void CreateArcsAtCuts() = 0;
	// Learns from an arc that was read, or rejects it.
	virtual void RegisterArc( CVectorImageRecognizer& );
	// The border that the next character ends at, when nothing was found.
	virtual int FindForcedBorder() const = 0;

	void ConnectToBorder( int border );
	// The first border behind this one for which the test holds, at most the last one of the graph.
	template<class TTest>
	int FindBorder( TTest&& test ) const
	{
		int i = border + 1;
		while( i < graph.LastBorder() && !test( Line().Division().Borders()[i] ) ) {
			i++;
		}
		return i;
	}

private:
	CCharacterGraph& graph;
	const int border;
	CImageSegment cutInkSegment;
	CVectorImageRecognizer* bestIncomingArc = nullptr;
	int bestIncomingQuality = INT16_MIN;
	VObj::CFastArray<CJoinableVariant, 8> joinableVariants;
	int bestTwoStepQuality = 0;			// over the next character and the one behind it
	int spreadOffset = 0;				// how far the white of absorbed cuts reaches beyond its own
	int rightCutX = 0;					// the right extent of the cut, and of all that it has absorbed
	int slope = 0;						// of the base line: -1, 0 or 1
	CRLEBound rightCut;
	bool knowsBaseLine = false;

	void Split();
	CVectorImageSplitter* VertexAtBorder( int border );
	std::unique_ptr<CVectorImageRecognizer> CreateRecognizer( const CVectorImageSplitter& target, bool byCuts,
		bool& hasNothingBetween ) const;
	void ConnectTo( CVectorImageSplitter& target );
	bool RecognizeChain( std::unique_ptr<CVectorImageRecognizer>, CVectorImageSplitter& target );
	void Absorb( CVectorImageSplitter&, bool asCopy );
	void TakeIncomingArc( CVectorImageRecognizer& );
	bool IsWeak( const CVectorImageRecognizer& ) const;

	void CollectJoinableVariants();
	void CreateMergedArcs( CVectorImageRecognizer& );
	void Merge( CVectorImageRecognizer& first, GraphemeCode, int quality, int depth );
	CVectorImageRecognizer* MakeMergedArc( CVectorImageRecognizer& first, CVectorImageRecognizer& second, GraphemeCode,
		int quality );
	std::unique_ptr<CVectorImageRecognizer> CreateJoinedRecognizer( const CVectorImageRecognizer& first,
		const CVectorImageRecognizer& second ) const;
	void InsertMergedVariant( CVectorImageRecognizer&, GraphemeCode, int quality, const CVectorImageSplitter& middle );
};

// The cuts of free handprint.
class CHandprintedSplitter : public CVectorImageSplitter {
public:
	CHandprintedSplitter( CCharacterGraph&, int border, CRLEBound cut, int baseLine );

	std::unique_ptr<CVectorImageSplitter> Clone( int border, CRLEBound cut ) const override;
	void OnArcAccepted( CGLDArc& ) override;

protected:
	void SetCutWindows() override;
	void CreateArcsAtBorders() override;
	void CreateArcsAtCuts() override;
	void RegisterArc( CVectorImageRecognizer& ) override;
	int FindForcedBorder() const override;

private:
	int nextCut;				// the first border that the search for cuts has still to look at

	bool TryCut( int border );
};
