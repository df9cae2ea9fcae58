// The character graph of a stretch of a line: its vertices are CVectorImageSplitter, its arcs CVectorImageRecognizer.
// What they need to know of the stretch stands here; how the graph grows, in VectorImageSplitter.h.
#pragma once
#include <LineFrag/GLD.h>
#include <LineFrag/RLEBound.h>
#include <Tavel/Line/Line.h>
#include <VellObjects/Rational.h>

class CCharacterReader;
class CVectorImageSplitter;

class CCharacterGraph : public CTypedGraph<CVectorImageSplitter> {
public:
	// The reader and the line outlive the graph.
	CCharacterGraph( CCharacterReader& reader, const CVectorLine& line, int firstBorder, int lastBorder, CRLEBound endCut ) :
		reader( reader ), line( line ), firstBorder( firstBorder ), lastBorder( lastBorder ), endCut( std::move( endCut ) ) {}
	virtual ~CCharacterGraph() = default;

	// Who tells what the images between two cuts may be.
	CCharacterReader& Reader() const noexcept { return reader; }
	const CVectorLine& GetLine() const noexcept { return line; }
	int FirstBorder() const noexcept { return firstBorder; }	// of the line's division
	int LastBorder() const noexcept { return lastBorder; }
	const CRLEBound& EndCut() const noexcept { return endCut; }

	// From the first cut to the joined pieces of characters. Dead ends are left.
	void BuildGraph( std::unique_ptr<CVectorImageSplitter> root );

	// Images that are wider for their height aren't read.
	VObj::rational WidthRatioLimit = 3;
	// Where the last stroke before the stretch began, on the page; below 0 when it isn't known.
	int StrokeStart = -1;

	// No more arcs are made then.
	virtual bool IsMemoryLarge() const = 0;
	// The graph has stopped growing for this reason, and before it came to the end of the stretch.
	bool IsStopped() const noexcept { return isStopped; }
	bool IsStoppedEarly() const noexcept { return isStoppedEarly; }
	void Stop();

	// At a gap of the line that lies wholly on the left of the column: where a bound can start from on its way to the
	// right.
	const CRLEBound& GetBoundBefore( int x );

private:
	CCharacterReader& reader;
	const CVectorLine& line;
	const int firstBorder;
	const int lastBorder;
	const CRLEBound endCut;
	bool isStopped = false;
	bool isStoppedEarly = false;
	VObj::CArray<CRLEBound> gapBounds;			// by gap, as far as they were needed
};
