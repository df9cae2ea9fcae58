/*
 * Defines the interpreter's error messages and throws its exceptions. The overloads taking a plain
 * string or a CError first make a finished text, then pass it to the CUnicodeString overload, the
 * one place here that creates the exception.
 */
#include <VectorGeometry/InterpreterError.h>

using VObj::CError;
using VObj::CUnicodeString;

// Constant initialization makes these objects usable even from other static initializers.
constinit const CError ERR_INTERPRETER_UNDEFINED_INSTRUCTION( "ERR_INTERPRETER_UNDEFINED_INSTRUCTION" );
constinit const CError ERR_INTERPRETER_VARIABLE_HASNT_BEEN_INITIALIZED(
	"ERR_INTERPRETER_VARIABLE_HASNT_BEEN_INITIALIZED" );
constinit const CError ERR_INTERPRETER_ERROR( "ERR_INTERPRETER_ERROR" );
constinit const CError ERR_INTERPRETER_ACCESSING_NULL_HYPOTHESIS( "ERR_INTERPRETER_ACCESSING_NULL_HYPOTHESIS" );
constinit const CError ERR_INTERPRETER_ACCESSING_NOT_GENERATED_HYPOTHESIS(
	"ERR_INTERPRETER_ACCESSING_NOT_GENERATED_HYPOTHESIS" );

CUnicodeString CInterpreterError::GetMessageText() const
{
	// The line is read when the text is asked for, so a position set after the throw still shows;
	// without one it is -1.
	return ERR_INTERPRETER_ERROR.Text( { message, VObj::Str( line ) } );
}

void ThrowInterpreterError( CUnicodeString message )
{
	VObj::Throw( new CInterpreterError( std::move( message ) ) );
}

void ThrowInterpreterError( const char* message )
{
	ThrowInterpreterError( VObj::ToUnicode( message ) );
}

void ThrowInterpreterError( const CError& error, std::initializer_list<CUnicodeString> parameters )
{
	ThrowInterpreterError( error.Text( parameters ) );
}

void CheckNotNullHypothesis( bool condition, const CUnicodeString& name )
{
	if( !condition ) {
		ThrowInterpreterError( ERR_INTERPRETER_ACCESSING_NULL_HYPOTHESIS, { name } );
	}
}
