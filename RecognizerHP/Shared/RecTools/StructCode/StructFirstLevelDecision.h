// The verdict of a program on a whole character. It belongs to whoever runs the program.
#pragma once
#include <VectorGeometry/Numbers.h>
#include <VellObjects/Errors.h>
#include <cstdint>

class CStructFirstLevelDecision {
public:
	enum TValue : int32_t { Denied = -1024, NoDecision = 0, Agreed = 1024 };

	TValue Value() const { return value; }

	// Seen from the structure language. All answer false, which ends the program. Deciding twice is an internal error, unless
	// the first decision was taken back with DontKnow.
	Logic Agree() { return Decide( Agreed ); }
	Logic Deny() { return Decide( Denied ); }
	Logic DontKnow()
	{
		value = NoDecision;
		return false;
	}

private:
	TValue value = NoDecision;

	Logic Decide( TValue newValue )
	{
		VObj::Verify( value == NoDecision );
		value = newValue;
		return false;
	}
};
