// The last look at a line before its text is put together: its spaces, its runs of fillers, its punctuation, and
// upright strokes that are a number.
#pragma once
#include <Context/HeuristicSpaceCorrector.h>
#include <VellObjects/Rational.h>

// The memory carries the pitch of the line's grid to the next line; -1: there is none. Words without a reading are
// passed over.
void PostCorrectLine( CWordLine, VObj::rational& pitchMemory );
