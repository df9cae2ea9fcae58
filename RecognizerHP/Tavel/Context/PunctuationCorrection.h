// Mends punctuation by its neighbours.
#pragma once
#include <Context/ContextVariant.h>
#include <span>

class CContextFragment;

// Makes a run that was meant to fill the line one of a single character. Positions from..to - 1; whether they changed.
bool FixFillerRun( CContextVariant&, int from, int to );
// The punctuation behind a word. The next word is null at the end of the line.
void CorrectPunctuation( CContextFragment&, const CContextFragment* next, std::span<CContextFragment* const> line );
