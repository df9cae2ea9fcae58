// Makes patterns from examples: for each grapheme a few patterns of every kind, each the middle of a group of examples
// that look alike.
#pragma once
#include "Clusters.h"
#include <Graphemes/GraphemeCodes.h>
#include <Support/PatternFiles.h>
#include <map>

class CImagesAndFeaturesHolder;

class CPatternTrainer {
public:
	// Checkmarks have vector features of their own, and no patterns of segmented contours.
	explicit CPatternTrainer( int patternsOfGrapheme, bool isForCheckmarks = false ) :
		patternsOfGrapheme( patternsOfGrapheme ), isForCheckmarks( isForCheckmarks ) {}

	void AddExample( GraphemeCode, CImagesAndFeaturesHolder& );
	CRasterPatternsFile MakeRasterPatterns();
	CContourPatternsFile MakeContourPatterns();
	CVectorPatternsFile MakeVectorPatterns();
	CSegmentedRoughPatternsFile MakeSegmentedRoughPatterns();

private:
	using CExamples = std::map<GraphemeCode, std::vector<CTrainingPoint>>;

	const int patternsOfGrapheme;
	const bool isForCheckmarks;
	std::mt19937 random;
	CExamples rasterExamples;
	CExamples contourExamples;
	CExamples vectorExamples;
	CExamples segmentedExamples;
};
