// The best path through a word's character graph whose characters are of the sets: any number of leading ones, at least
// one of the core, any number of trailing ones.
#pragma once
#include <Context/ContextVariant.h>
#include <Graphemes/GraphemeSet.h>
#include <climits>
#include <span>

class CContextFragment;

class QualityPredictor {
public:
	static constexpr int PhaseCount = 3;
	using CPhaseSets = std::span<const GraphemeSet, PhaseCount>;

	// Both must outlive the predictor.
	QualityPredictor( const CContextFragment&, CPhaseSets );

private:
	friend const CGldStep* PredictQuality( QualityPredictor&, int& score, int& length );

	// The best way on from a vertex behind a character of a phase.
	struct PredictionState {
		int Score = INT_MIN;				// then there is none
		int Next = INT_MAX;					// the vertex that it leads to; at the end there is none
		CGldStep Step;
		int NextPhase = 0;
	};
	using PredictionVertex = std::array<PredictionState, PhaseCount>;

	const CContextFragment& fragment;
	const CPhaseSets phaseSets;
	const int vertexCount;
	VObj::CFastArray<PredictionVertex, 60> table;
	VObj::CFastArray<CGldStep, 40> bestPath;

	void PredictVertex( int vertex );
	void PredictArc( PredictionVertex&, const CImageRecognizer&, int target );
};

// The path is the predictor's. Null, with the score INT_MIN, when there is none.
const CGldStep* PredictQuality( QualityPredictor&, int& score, int& length );
