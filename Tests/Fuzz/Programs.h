// Programs of the structure language, made up by choices. Their types fit, which random damage to a file hardly ever
// achieves, so that they get as far as the operators; their numbers need not have any sense.
#pragma once
#include <DataMaking/StructFiles.h>
#include <Fuzz/Choices.h>

// Structures of 1 and 7, and the program that tells them apart.
CStructCodeFile ChooseStructCode( CChoices& );
