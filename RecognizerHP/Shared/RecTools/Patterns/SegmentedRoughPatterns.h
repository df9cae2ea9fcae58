// Patterns that are compared with the rough course of a character's contours.
#pragma once
#include <Patterns/Patterns.h>

class CSegmentedRoughPatterns : public CPatterns {
};
