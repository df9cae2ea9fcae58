// What the text to the left says about the words that follow.
#pragma once
#include <Context/LeftContextTranslations.h>
#include <VellObjects/Array.h>
#include <VellObjects/Rational.h>
#include <cstdint>

class CLeftContext {
public:
	int WordCount = 0;
	// How many readings were tried before the one that was taken: over all words, and at most.
	int MarkSum = 0;
	int LargestMark = 0;
	VObj::CFastArray<uint16_t, 5> RecentLanguages;			// the latest first
	uint16_t DominantLanguage = 0;							// 0: none
	int DominantLanguageVotes = 0;							// 0 to 3
	VObj::rational PitchMemory = -1;						// -1: none
	CLeftContextTranslationsTable Translations;				// what characters the writer's shapes stand for
	bool EndsInBrokenWord = false;							// at a line's end
	bool EndsSentence = true;
};
