// The best path through a word's character graph whose characters are of the sets: leading ones, then the core, then
// trailing ones.
#pragma once
#include <Context/ContextVariant.h>
#include <Graphemes/GraphemeSet.h>
#include <span>

class CContextFragment;

class QualityPredictor {
public:
	QualityPredictor( const CContextFragment&, std::span<const GraphemeSet, 3> );

private:
	friend const CGldStep* PredictQuality( QualityPredictor&, int& score, int& length );
	const CContextFragment& fragment;
	const std::span<const GraphemeSet, 3> phaseSets;
	VObj::CFastArray<CGldStep, 40> bestPath;
};

// The path is the predictor's. Null, with the score INT_MIN, when there is none.
const CGldStep* PredictQuality( QualityPredictor&, int& score, int& length );
