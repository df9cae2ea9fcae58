// An error of a program that decides between two patterns: knows which ones.
#pragma once
#include <Graphemes/PatternId.h>
#include <VectorGeometry/InterpreterError.h>

class CCalligraphInterpreterError : public CInterpreterError {
public:
	struct CPatternPair {
		CPatternId First;
		CPatternId Second;
	};

	// The same error as this class: itself, if it is of the class, or else a new one in its place.
	static CCalligraphInterpreterError* FromInterpreterError( CInterpreterError* );

	const CPatternPair& PatternPair() const { return pair; }
	void SetPatternPair( const CPatternPair& newPair ) { pair = newPair; }

private:
	CPatternPair pair;

	explicit CCalligraphInterpreterError( const CInterpreterError& );
};

[[noreturn]] void ThrowCalligraphInterpreterError( CInterpreterError*, const CCalligraphInterpreterError::CPatternPair& );

// The operation works at the top level of an analysis only.
extern const VObj::CError ERR_TV_CALLIGRAPH_OPERATION_REQUIRES_TOP_LEVEL;
