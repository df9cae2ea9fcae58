// The character graph of a line by itself, without a page: shows what the module cuts out of the line.
#pragma once
#include <LineFrag/VectorImageSplitter.h>

class CLineGraph : public CCharacterGraph {
public:
	CLineGraph( CCharacterReader&, const CVectorLine& );

	bool IsMemoryLarge() const override { return false; }

	// With all that follows, up to the cells of the arcs.
	void Grow();
};
