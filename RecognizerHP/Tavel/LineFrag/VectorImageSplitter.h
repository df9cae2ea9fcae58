// A cut at a border of the line's division, which finds the cuts that may end the character behind it. No border has two
// cuts while the graph grows.
//
// How the graph grows
//
// A line has many more places to cut than characters, and each image between two of them would have to be read. So the
// graph isn't made whole and then searched: a cut reads what it tries, and what was read well tells what needn't be tried
// any more. What a cut has learned of this stands in its CCutSearch. CGLDVertex leads each cut through these steps:
//
//	CreateArcs		The cut at the end of the stretch is final. Any other one sets two windows: the columns where the
//					character behind it may end at all (arcWindow), and where it may end inside a piece of ink (cutWindow).
//					Then it tries the borders in there, first those between pieces. To try a border is to take the cut that
//					stands there, or to make it, and to read the image up to it (ConnectTo). A good reading narrows the
//					windows for what is still to be tried (RegisterArc).
//	SortArcs		The best reading comes first; an end at a gap counts for it. In this order the arcs narrow the windows
//					once more.
//	AcceptArc		Is asked for one arc after the other, with the windows as they are by then. An arc that ends outside of
//					them is refused, unless it ends at a gap and was read fairly well. So is one that ends inside a piece of
//					ink and was read clearly worse than two characters in a row that an arc before it has led to. When it is
//					accepted, the cut at its end follows the base line along the best character that has come there.
//	(the target)	The cut at the arc's end goes through all these steps itself, if no other arc has made it do so.
//	OnArcAccepted	Looks at what was found behind the arc: how good the next character is, and in free handprint whether
//					both are certain. Then the windows close at the cut between them.
//	GetForcedArc	Only when no arc was accepted: the image up to the next border between pieces is read by all means, and
//					stays whatever it is, so that the way through the line goes on behind ink that nobody can read. In a
//					comb it is the border that is closest to the end of the cell.
//
// So all that lies behind an accepted arc is complete, up to the end of the stretch, before the next arc of the same cut
// is looked at. The reason is that an image alone doesn't tell whether a character ends there: a part of a W may be a V.
// What can be read behind it does. The likeliest way is followed to the end first, and all others are measured by it.
// Where a W runs into an I, the V in it is refused as soon as W and I are read, and nobody looks for what might follow
// such a V. It also means that the order of the arcs counts: a cut reads its images by the base line that the first way
// has brought along.
//
// Absorbing
//
// Between two cuts there may be nothing that could be a character: noise, or the stroke that joins two letters. No way
// through the graph could cross that. So the left cut absorbs the right one: copies of its arcs begin at the left one,
// too, or the left one ends the stretch as the right one does. For this the right cut creates its arcs, even if none that
// leads there was accepted. Where the image between may still be something, its own arc stays beside the copies, and these
// are marked as taken over: they leave an image out, and will be rated for that. The place of a cut that has absorbed
// others isn't certain, as IsRightCutTakenOver tells.
//
// An example
//
// An I, a speck and a 1. `ShowReading --draw I.1` prints the five arcs with all their readings:
//
//		 -------           /|		a..b	I
//		    |             / |		a..c	I, with the speck
//		    |               |		b..d	1, copied from c
//		 ------- .          |		b..d	nothing clear: the 1 with the speck
//		a       b c         d		c..d	1
//
// From a, the gap at c is so wide that no character reaches over it: d isn't tried. Both images up to b and c are a good I,
// and b comes first. From there the speck is too little for an image, so b absorbs c, which has to read the 1 for that.
// Then b reads the 1 together with the speck, accepts both its arcs, and is complete. Now a accepts the arc to c, where
// only the steps behind CreateArcs are left to do.
//
// When all cuts are complete, each one joins what was written in two pieces, from the last cut to the first (JoinPieces).
// This ends its search, and the graph has grown. Its owner removes the dead ends, and compares characters with marks to
// those without (SupportDiacritics).
#pragma once
#include <LineFrag/CharacterGraph.h>
#include <LineFrag/CutSearch.h>
#include <LineFrag/ImageSplitter.h>
#include <LineFrag/VectorBound.h>
#include <optional>

class CVectorImageRecognizer;

class CVectorImageSplitter : public CTypedVertex<CImageSplitter, CVectorImageSplitter, CVectorImageRecognizer> {
public:
	CVectorImageSplitter( CCharacterGraph&, int border, CRLEBound cut, int baseLine );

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
	// One for the image of two arcs in a row, of which the first one begins here. It isn't added either.
	std::unique_ptr<CVectorImageRecognizer> CreateJoinedRecognizer( const CVectorImageRecognizer& first,
		const CVectorImageRecognizer& second ) const;

	// When all cuts are complete, for each one from the last to the first.
	void JoinPieces();

protected:
	static constexpr int NoBorder = CCutSearch::NoBorder;

	// Only as long as the graph grows.
	CCutSearch& Search() { VObj::Verify( currentSearch.has_value() ); return *currentSearch; }
	const CCutSearch& Search() const { VObj::Verify( currentSearch.has_value() ); return *currentSearch; }
	int RightCutX() const noexcept { return rightCutX; }

	void OnInsert() override { currentSearch.emplace( cut ); }
	void CreateArcs() override { Split(); }
	void SortArcs() override;
	bool AcceptArc( CGLDArc& ) override;
	void OnArcAccepted( CGLDArc& ) override;
	CGLDArc* GetForcedArc() override;
	bool RejectsArc( const CGLDArc& ) const override;

	// The kinds of lines differ in these.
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
	int spreadOffset = 0;				// how far the white of absorbed cuts reaches beyond its own
	int rightCutX = 0;					// the right extent of the cut, and of those that only it stands for now
	bool knowsBaseLine = false;
	std::optional<CCutSearch> currentSearch;		// from OnInsert to JoinPieces

	void Split();
	CVectorImageSplitter* VertexAtBorder( int border );
	bool IsPieceBefore( const CVectorImageSplitter& target, bool isSmallMark ) const;
	std::unique_ptr<CVectorImageRecognizer> CreateRecognizer( const CVectorImageSplitter& target, bool byCuts,
		bool& hasNothingBetween ) const;
	void ConnectTo( CVectorImageSplitter& target );
	bool RecognizeChain( std::unique_ptr<CVectorImageRecognizer>, CVectorImageSplitter& target );
	void Absorb( CVectorImageSplitter&, bool asCopy );
	void TakeIncomingArc( const CVectorImageRecognizer& );
};

// When the graph is complete, for its cuts from the first to the last: arcs that read a character with its marks gain by
// those that read it without.
void SupportDiacritics( const CVectorImageSplitter& );
