// A vertex of a line's word graph: a cut where a word may end.
#pragma once
#include <LineFrag/GLD.h>

class CWordSplitter : public CGLDVertex {
public:
	// A fragment of the line begins here.
	bool IsFragmentStart() const noexcept { return isFragmentStart; }
	// The gap is surely one between words.
	bool IsSureGap() const noexcept { return isSureGap; }
	// It is wider than most of them.
	bool IsWideGap() const noexcept { return isWideGap; }

protected:
	bool isFragmentStart = false;
	bool isSureGap = false;
	bool isWideGap = false;
};
