// Mends punctuation by its neighbours.
#pragma once
#include <Context/ContextVariant.h>

class CContextFragment;

// Characters that are repeated to fill a line, and what each of them may be taken for.
bool IsFillerLookalike( char16_t character, char16_t filler );
// Makes a run that was meant to fill the line one of a single character. Positions from..to - 1; whether they changed.
bool FixFillerRun( CContextVariant&, int from, int to );
// The punctuation behind a word: a period inside a sentence becomes a comma, a comma at its end a period. The next word
// is null at the end of the line. Both have one candidate for each position.
void CorrectPunctuation( CContextFragment&, const CContextFragment* next );
