// The one way in which a run-time check of the structure language fails: in the interpreter, in an operator, in a value
// and in native code. The error is a text; on its way out it learns which line of which unit was running.
#pragma once
#include <VellObjects/Errors.h>
#include <cstdint>

// Raised by ThrowInterpreterError only. Line, unit and context belong to the innermost program until an outer one
// replaces them.
class CInterpreterError : public VObj::CException {
public:
	explicit CInterpreterError( VObj::CUnicodeString message ) : message( std::move( message ) ) {}

	// "ERR_INTERPRETER_ERROR" with the message and the line.
	VObj::CUnicodeString GetMessageText() const override;

	const VObj::CUnicodeString& Message() const { return message; }
	int Line() const { return line; }
	const VObj::CUnicodeString& UnitName() const { return unitName; }
	uint64_t Context() const { return context; }

	void SetPosition( VObj::CUnicodeString newUnitName, int newLine )
	{
		unitName = std::move( newUnitName );
		line = newLine;
	}
	void SetContext( uint64_t newContext ) { context = newContext; }

private:
	VObj::CUnicodeString message;
	int line = -1;						// -1: raised outside of any program
	uint64_t context = 0;				// the running frame's context value
	VObj::CUnicodeString unitName;
};

[[noreturn]] void ThrowInterpreterError( VObj::CUnicodeString message );
[[noreturn, gnu::cold]] void ThrowInterpreterError( const char* message );
// The text of a message with its parameters.
[[noreturn]] void ThrowInterpreterError( const VObj::CError&,
	std::initializer_list<VObj::CUnicodeString> parameters = {} );

inline void CheckInterpreterCondition( bool condition, const char* message )
{
	if( !condition ) [[unlikely]] {
		ThrowInterpreterError( message );
	}
}

// The name is the hypothesis' own.
void CheckNotNullHypothesis( bool condition, const VObj::CUnicodeString& name );

extern const VObj::CError ERR_INTERPRETER_UNDEFINED_INSTRUCTION;
extern const VObj::CError ERR_INTERPRETER_VARIABLE_HASNT_BEEN_INITIALIZED;
extern const VObj::CError ERR_INTERPRETER_ERROR;									// the message, the line
extern const VObj::CError ERR_INTERPRETER_ACCESSING_NULL_HYPOTHESIS;				// the hypothesis' name
extern const VObj::CError ERR_INTERPRETER_ACCESSING_NOT_GENERATED_HYPOTHESIS;
