// The verdict of a program on a whole character. The programs of today only ask, and no one listens to the answer.
#pragma once
#include <VectorGeometry/Numbers.h>

class CStructFirstLevelDecision {
public:
	Logic Agree() { return false; }
	Logic Deny() { return false; }
	Logic DontKnow() { return false; }
};
