// The gap that the shapes of two neighbouring characters leave even when they belong to one word: behind an f, before a
// V.
#pragma once

// The widths are those of the images. Never below 0.
int GetGraphemePairGap( int leftGrapheme, int rightGrapheme, int leftWidth, int rightWidth );
