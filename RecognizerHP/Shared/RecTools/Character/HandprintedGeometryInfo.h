// How well the size and the place of a character fit to a grapheme. Dots, commas, hyphens and apostrophes differ by little else.
#pragma once
#include <Graphemes/GraphemeCodes.h>

class CImagesAndFeaturesHolder;

class CHandprintedGeometryInfo {
public:
	static constexpr int WorstPenalty = 55;		// of one measure

	// Made when the module is loaded.
	static void Build();

	// 0 for a character that fits; several measures may add up to more than 55, the best quality of a variant. When only the
	// size is known, the place in the line doesn't count. The reduced form leaves out most measures.
	static int GetGeometryPenalty( GraphemeCode, const CImagesAndFeaturesHolder&, bool isSizeOnly, bool isReduced = false );
};
