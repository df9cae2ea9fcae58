// A vertex of a line's character graph: a cut between two characters, or one through a character.
#pragma once
#include <LineFrag/GLD.h>

class CImageSplitter : public CGLDVertex {
public:
	// Whether the cut goes through a piece of ink.
	virtual bool IsSimpleCut() const = 0;
	// What stands at the cut, by the line's division: 2 and more are gaps, 3 and more are those that the line was built
	// by.
	virtual int GetCutKind() const { return IsSimpleCut() ? 0 : 2; }
	// 0 for a cut through ink, 1 for a gap, 2 for one where the cells of a comb meet.
	virtual int GetCutStrength() const { return IsSimpleCut() ? 0 : 1; }
	// The white columns at the cut; 0 or less when ink reaches over it.
	int GetCutSpread() const noexcept { return spread; }
	int VertexIndex() const noexcept { return vertexIndex; }		// counted through the fragments of the line

	bool HasPossibleSpace() const noexcept { return hasPossibleSpace; }
	bool HasSureSpace() const noexcept { return hasSureSpace; }
	// The cut was joined with others that it couldn't be told from: its place isn't certain.
	bool IsRightCutTakenOver() const noexcept { return isRightCutTakenOver; }

protected:
	int spread = 0;
	int vertexIndex = -1;
	bool hasPossibleSpace = false;
	bool hasSureSpace = false;
	bool isRightCutTakenOver = false;
};
