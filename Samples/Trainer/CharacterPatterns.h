// Trains the patterns of every kind for the digits and the capitals.
#pragma once
#include "Material.h"

// With the file that tells how they count together.
void TrainPatterns( const CMaterial& );
