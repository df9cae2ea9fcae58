// Patterns that are compared with the features of a character's skeleton.
#pragma once
#include <Patterns/Patterns.h>

class CVectorPatterns : public CPatterns {
};
