// Trains the networks that read the characters of a line: one for digits and the X between them, one for capitals and digits,
// and the chooser, which tells which of the two is asked first in a field that may have letters.
#pragma once
#include "Material.h"

// With the sets of graphemes that each can be asked for.
void TrainNetworks( const CMaterial& );
