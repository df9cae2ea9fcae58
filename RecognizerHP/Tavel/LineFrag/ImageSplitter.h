// A vertex of a line's character graph: a cut between two characters, or one through a character. This is what whoever
// reads the finished graph knows of it.
#pragma once
#include <LineFrag/GLD.h>
#include <LineFrag/RLEBound.h>
#include <Tavel/Division/VectorImageDivision.h>

class CImageRecognizer;

class CImageSplitter : public CTypedVertex<CGLDVertex, CImageSplitter, CImageRecognizer> {
public:
	// Compare them by order. Cells are those of a comb.
	enum TCutStrength : int { ThroughInk, AtGap, BetweenCells };

	// Whether the cut goes through a piece of ink.
	virtual bool IsSimpleCut() const = 0;
	// What stands at the cut, by the line's division.
	virtual CDivisionBorder::TKind GetCutKind() const
		{ return IsSimpleCut() ? CDivisionBorder::SharedChain : CDivisionBorder::BetweenComponents; }
	virtual TCutStrength GetCutStrength() const { return IsSimpleCut() ? ThroughInk : AtGap; }
	// The narrowest white passage at the cut, however far ink reaches over it; 0 when ink connects the two sides.
	virtual int GetGapWidth() const = 0;
	// Whether the gap at the cut lies inside a cell of a comb.
	virtual bool IsInsideCell() const { return false; }

	const CRLEBound& Cut() const noexcept { return cut; }
	// The white columns at the cut, and on to the end of the cuts that it has absorbed; 0 or less when ink reaches over
	// it.
	virtual int GetCutSpread() const = 0;
	// The widest white at any one of these cuts; 0 for a cut that has looked for no others.
	int StoredSpread() const noexcept { return storedSpread; }
	int VertexIndex() const noexcept { return vertexIndex; }		// counted through the fragments of the line
	void SetVertexIndex( int index ) noexcept { vertexIndex = index; }
	// The base line as it was followed up to the cut, and where on the page the last stroke began that it was followed
	// along; below 0 when there was none.
	int BaseLine() const noexcept { return baseLine; }
	int StrokeStart() const noexcept { return strokeStart; }

	// What may stand at the cut. The mark tells that the cut is judged as a space by itself.
	bool HasPossibleSpace() const noexcept { return hasPossibleSpace; }
	bool HasSureSpace() const noexcept { return hasSureSpace; }
	bool HasSpaceMark() const noexcept { return hasSpaceMark; }
	void SetPossibleSpace() noexcept { hasPossibleSpace = true; }
	void SetSureSpace() noexcept { hasSureSpace = true; }
	void SetSpaceMark( bool value ) noexcept { hasSpaceMark = value; }
	void ClearSpace() noexcept { hasPossibleSpace = hasSureSpace = hasSpaceMark = false; }
	// The cut was joined with others that it couldn't be told from: its place isn't certain.
	bool IsRightCutTakenOver() const noexcept { return isRightCutTakenOver; }

protected:
	CRLEBound cut;
	int storedSpread = 0;
	int vertexIndex = -1;
	int baseLine = 0;
	int strokeStart = -1;
	bool hasPossibleSpace = false;
	bool hasSureSpace = false;
	bool hasSpaceMark = false;
	bool isRightCutTakenOver = false;
};
