// The training of a network that tells the characters of a sheet apart.
#pragma once
#include "Lessons.h"
#include <CnnGrapheme/ConvolutionalNetwork.h>

// The last class is for what is no character.
CConvolutionalNetwork TrainCharacterNetwork( const CCharacterSheet&, const std::vector<CSheetCell>&, int classCount );
