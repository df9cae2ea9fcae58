// A fragment whose cuts are the borders of its line's division: those of free handprint, or those of a comb when the
// line has a grid of cells.
#pragma once
#include <FragmRec/LineFragment.h>

class CVectorLineFragment final : public CLineFragment {
public:
	CVectorLineFragment( const CLeftContext& context, const CFragmentPart& part ) : CLineFragment( context, part ) {}

private:
	std::unique_ptr<CVectorImageSplitter> CreateRootSplitter() override;
};
