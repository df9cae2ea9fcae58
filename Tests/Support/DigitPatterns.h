// Structure descriptions of the digits 0, 1, 4 and 7 as people write them, in the structure language: what an author of
// patterns would write, on a small scale.
#pragma once
#include <DataMaking/StructFiles.h>
#include <DataMaking/Structures.h>

CStructCodeFile MakeDigitStructures();
// The planes for the one pair that has a program, 1 and 7.
CStructPatternSetFile MakeDigitPatternSet();
