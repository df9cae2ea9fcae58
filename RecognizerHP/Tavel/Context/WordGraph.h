// The words that a line may consist of, and what they must know of it. The vertices are CWordSplitter, the arcs
// CContextFragment. All cuts are there before the graph grows.
#pragma once
#include <Context/ContextFragment.h>
#include <Context/WordSplitter.h>

class CWordGraph : public CTypedGraph<CWordSplitter> {
public:
	VObj::CArray<CImageSplitter*> Cuts;			// of the whole line; each knows its place here
	int AnalyzedCount = 0;						// words that were read

	// An arc between two cuts that isn't added yet.
	virtual std::unique_ptr<CContextFragment> CreateWord( int begin, int end ) const = 0;
	// Gaps that are wider are surely spaces, in the line of the cut.
	virtual int SureSpaceWidth( const CImageSplitter& ) const = 0;
	// Whether the gap between the last character of a word and the first one of the next may be a space.
	virtual bool IsWordGap( const ContextPosition& left, const ContextPosition& right ) const = 0;

protected:
	~CWordGraph() = default;
};
