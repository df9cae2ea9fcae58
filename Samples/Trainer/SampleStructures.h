// The struct code of the sample data: descriptions of the digits 0, 1, 4 and 7 whose programs are interpreted, and a
// second one of the 1 whose search is set up by a native function.
#pragma once
#include <Support/StructFiles.h>

CStructCodeFile MakeSampleStructures();
// What the qualities of those structures are worth.
CStructPatternSetFile MakeSampleStructureWeights();
