// The struct code of the sample data: the descriptions of the digits, the capitals and the signs whose programs are the native
// functions of module C. What their qualities are worth is learned.
#pragma once
#include "Material.h"

// The module must find the patterns in the material's folder: the structures learn to choose among their variants.
void TrainStructures( const CMaterial& );
