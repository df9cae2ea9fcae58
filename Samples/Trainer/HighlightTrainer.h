// Learns which characters of a text are doubtful: decision trees that tell how probably each was read wrongly.
#pragma once
#include <FragmRec/HighlightClassifier.h>
#include <array>
#include <span>

// A character of a line that was read, and all that the classifier is told of it.
struct CJudgedCharacter {
	std::array<float, HighlightFeatureCount> Features;
	bool IsWrong;
};

VObj::CPtr<ZephML::IModel> TrainHighlightModel( std::span<const CJudgedCharacter> );
