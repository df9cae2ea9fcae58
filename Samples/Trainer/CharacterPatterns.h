// Trains the patterns of every kind for the digits, the capitals and the signs.
#pragma once
#include "Material.h"

// With the file that tells how they count together.
void TrainPatterns( const CMaterial& );
