// The training of a network that tells the characters of a sheet apart.
#pragma once
#include "CharacterSheet.h"
#include <CnnGrapheme/ConvolutionalNetwork.h>
#include <vector>

struct CSheetCell {
	int Row;
	int Column;
	int ClassIndex;
};

// The network learns copies of the characters that are turned, slanted, stretched and shifted, others each time.
CConvolutionalNetwork TrainCharacterNetwork( const CCharacterSheet&, std::vector<CSheetCell>, int classCount );
