// How far the runner-up usually stands behind the best variant: graphemes that look alike are hardly ever farther
// apart, so a small difference between them means little.
#pragma once
#include <Graphemes/GraphemeCodes.h>

// 0 for a pair that has no usual difference. A code that isn't defined is an internal error.
int GetConfidenceDifference( GraphemeCode alternative, GraphemeCode best );
