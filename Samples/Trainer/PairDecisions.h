// Decisions between two graphemes that look alike, such as 5 and S. They order the variants of a character anew, after the
// patterns and the structures.
#pragma once
#include "Material.h"
#include <DataMaking/StructFiles.h>

// The programs that can describe pairs.
void AddPairPrograms( CStructCodeFile& );

// The material's folder must have the struct code with these programs, and its set without any weights. A pair is decided by
// its program and a plane, or by a rule over what is known of every pair: whichever is right more often. Pairs that the
// qualities decide as well get neither. Programs without a plane are dropped.
void LearnPairDecisions( const CMaterial&, CStructCodeFile&, CStructPatternSetFile& );
