// The character graph of a line by itself, without a page: shows what the module cuts out of the line.
#pragma once
#include <LineFrag/VectorImageSplitter.h>

class CLineGraph : public CCharacterGraph {
public:
	explicit CLineGraph( const CVectorLine& );

	bool IsMemoryLarge() const override { return false; }

	// With all that follows, up to the cells of the arcs. The characters are read by the selected reader.
	void Grow();
};
