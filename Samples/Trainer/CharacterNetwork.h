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

// The network learns copies of the characters that are turned, slanted, stretched and shifted, others each time. One more class, the
// last one, is for what wrong cuts of a line give: pieces of characters, and several of them as one.
CConvolutionalNetwork TrainCharacterNetwork( const CCharacterSheet&, std::vector<CSheetCell>, int classCount );
