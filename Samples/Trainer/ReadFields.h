// Reads fields as a form has them, so that the mistakes which then occur can be learned from.
#pragma once
#include "HighlightTrainer.h"
#include "Material.h"

// Writes words, numbers, codes, dates and the like with copies of the samples, has them read with the data of the folder,
// and compares. The networks there must not have learned the samples: what they know by heart they read too well.
std::vector<CJudgedCharacter> ReadFields( const CMaterial& );
