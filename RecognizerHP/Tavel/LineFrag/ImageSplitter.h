// A vertex of a line's character graph: a cut between two characters, or one through a character.
#pragma once
#include <LineFrag/GLD.h>

class CImageSplitter : public CGLDVertex {
public:
	// Whether the cut goes through a piece of ink.
	virtual bool IsSimpleCut() const = 0;
	// The white columns at the cut; 0 or less when ink reaches over it.
	int GetCutSpread() const noexcept { return spread; }
	int VertexIndex() const noexcept { return vertexIndex; }		// in its line fragment

protected:
	int spread = 0;
	int vertexIndex = -1;
};
