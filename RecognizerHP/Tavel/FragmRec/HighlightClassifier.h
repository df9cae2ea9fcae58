// How doubtful the characters of a reading are, for the highlighting of the text: from 0, most doubtful, to 4, not at
// all. Characters that the network has read are judged by a trained classifier, all others by rules.
#pragma once
#include <Context/ContextVariant.h>
#include <ZephML/Model.h>

enum THighlightLevel { HL_MostDoubtful = 0, HL_Doubtful = 2, HL_AlmostCertain = 3, HL_Certain = 4 };

int GetHighlightLevel( const CContextVariant&, int position );
// Where another reading of the word, nearly as good, takes the same image for something else the character is doubtful.
void LowerHighlightLevelsByAlternatives( CContextVariant&, const CContextVariants& alternatives );

// What the classifier sees of a character: its image's variant, and its place in the reading.
constexpr int HighlightFeatureCount = 40;
ZephML::CFloatVector GetHighlightFeatures( const CContextVariant&, int position );
// The classifier; the cache of the model data keeps it.
const ZephML::IGradientBoostModel& LoadHighlightModel();
