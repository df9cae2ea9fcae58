// Ink that hangs together, also by its corners.
#pragma once
#include "InkImage.h"

class CInkAreas {
public:
	// Thin rules are gray in a small image, and many forms print pale ones.
	static constexpr int LeastDarkness = CInkImage::InkDarkness / 2;
	static constexpr bool IsInk( uint8_t darkness ) { return darkness >= LeastDarkness; }

	// The ink of a row between white pixels. It belongs to one area.
	struct CRun {
		VObj::CRect Rect;
		size_t First;								// of the runs of its area
	};

	explicit CInkAreas( const CInkImage&, uint8_t leastDarkness = LeastDarkness );

	const std::vector<CRun>& Runs() const { return runs; }
	// One for each run; empty where a run isn't the first one of its area.
	const std::vector<VObj::CRect>& Rects() const { return rects; }

private:
	std::vector<CRun> runs;
	std::vector<VObj::CRect> rects;

	size_t FindFirst( size_t run );
};
