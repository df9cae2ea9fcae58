// What the text to the left says about what follows: where the writing stands, and what its words were like. A
// hypothesis starts from a copy and takes its own words into another one; when it is kept, that one goes on with the
// text.
#pragma once
#include <Context/LeftContextTranslations.h>
#include <VellObjects/Array.h>
#include <VellObjects/Rational.h>
#include <cstdint>

class CContextFragment;

class CLeftContext {
public:
	static constexpr int MaxLanguageVotes = 3;

	// Where the writing stood when the last fragment of a line ended.
	struct CPlace {
		int LineNumber = 0;
		int FragmentNumber = 0;								// in the line, from 1
		int BaseLine = 0;									// in the line's image, as the writing was followed
		int StrokeStart = -1;								// of the last narrow stroke, on the page; -1: there was none
		uint32_t LineFlags = 0;								// CVectorLine::TFlags
	};
	CPlace Place;

	int WordCount = 0;
	// How many readings were tried before the one that was taken: over all words, and at most.
	int MarkSum = 0;
	int LargestMark = 0;

	int CharacterCount = 0;
	int ConfidenceSum = 0;

	VObj::CFastArray<uint16_t, 5> RecentLanguages;			// the latest first
	uint16_t DominantLanguage = 0;							// 0: none
	int DominantLanguageVotes = 0;							// 0 to MaxLanguageVotes
	VObj::rational PitchMemory = -1;						// -1: none
	CLeftContextTranslationsTable Translations;				// what characters the writer's shapes stand for
	bool EndsInBrokenWord = false;							// at a line's end
	bool IsLastWordBroken = false;							// of the parts that are being read
	bool EndsSentence = true;

	// Of all characters; perfect as long as there are none.
	int MeanConfidence() const;
	// Takes a word into the context. It must have a reading.
	void Update( const CContextFragment& );

private:
	void UpdateBaseLine( const CContextFragment& );
	void UpdateLanguages( uint16_t language, bool isVote );
};
