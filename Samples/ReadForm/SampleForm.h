// A form to try the system on: lines of digits and block capitals, drawn with a pen whose hand is not quite steady.
#pragma once
#include "InkImage.h"

// Of digits, capitals, spaces and the signs -.,'/:+. Capitals are about 45 pixels high; the first line begins at (50, 50),
// each next one 110 rows lower. The pitch counts in widths of a character, which are 32 pixels: from 1 downwards neighbours
// touch.
CInkImage DrawWriting( const std::vector<std::string>& lines, double pitch = 1.3 );
// Numbers and words.
CInkImage DrawSampleForm();
