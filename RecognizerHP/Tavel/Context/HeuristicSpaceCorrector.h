// Decides on the spaces between the words of a line that has no grid: by what the words end and begin with, and by how
// their gaps compare with the others of the line.
//
// Every word of a line that comes here has a reading.
#pragma once
#include <Context/ContextFragment.h>
#include <span>

using CWordLine = std::span<CContextFragment* const>;

// Joins words to their neighbours over a hyphen, a slash or an apostrophe.
void BindAtSeparators( CWordLine );
// The mean of the gaps between words that aren't narrower or wider than this; there must be one.
int GetMeanWordGap( CWordLine, int narrowest, int widest, double& deviation );
// Decides on the space behind the word, which isn't the last one.
void CorrectWordPairSpace( CWordLine, int word, int meanGap, double deviation );
