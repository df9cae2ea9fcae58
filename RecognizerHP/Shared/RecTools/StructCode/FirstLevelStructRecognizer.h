// Tells how well a character matches the structural patterns of a grapheme. Each pattern is tried once a character: asking
// again costs nothing. The results belong to the recogniser.
#pragma once
#include <Calligraph/CalligraphAnalyzerContext.h>
#include <Patterns/StructResult.h>
#include <StructCode/StructPatternSet.h>

class CFirstLevelStructRecognizer {
public:
	static constexpr int NoMemoryBudget = -1;

	// The language chooses the writing styles; 0 stands for all.
	CFirstLevelStructRecognizer( const CStructPatternsSelection&, CImageTools&, int language );

	// The best result of all patterns of the grapheme that the selection has, if it is better than the threshold, else null.
	// The budget in bytes counts only while a stack manager is current.
	CStructResult* Recognize( int grapheme, CQuality threshold, int memoryBudget = NoMemoryBudget );
	// The same, but it looks at the patterns even if nothing can be better than the threshold.
	CStructResult* RecognizeGrapheme( int grapheme, CQuality threshold, int memoryBudget );
	CStructResult* RecognizePattern( const CStructPattern&, CQuality threshold, int memoryBudget );

private:
	struct CKnownResult {
		CPatternId Pattern;
		std::unique_ptr<CStructResult> Result;		// null for a pattern that doesn't match
	};

	const CStructPatternsSelection& patterns;
	std::unique_ptr<CCalligraphAnalyzerContextWithVector> context;		// null for an image without strokes or with too many
	const int language;
	VObj::CArray<CKnownResult> known;

	std::unique_ptr<CStructResult> TryStyles( const CStructPattern&, CQuality threshold, int memoryBudget );
	CCalligraphCompoundHypothesis* TryPattern( const CStructPattern&, CQuality threshold );
	CHypothesis* Search( CHypothesisGenerator&, CQuality threshold );
	void ApplyQualityProgram( const CStructPattern&, CHypothesis& );
};
