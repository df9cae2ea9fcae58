/*
 * Converts an interpreter error to the class that carries a pair of patterns, then throws it with
 * the pair filled in. An error already of that class is reused, and its pair is overwritten.
 */
#include <Calligraph/CalligraphInterpreterError.h>
#include <memory>

const VObj::CError ERR_TV_CALLIGRAPH_OPERATION_REQUIRES_TOP_LEVEL( "ERR_TV_CALLIGRAPH_OPERATION_REQUIRES_TOP_LEVEL" );

CCalligraphInterpreterError::CCalligraphInterpreterError( const CInterpreterError& error ) :
	CInterpreterError( error.Message() )
{
	// The base constructor gets only the message, so the rest is copied here.
	SetPosition( error.UnitName(), error.Line() );
	SetContext( error.Context() );
}

CCalligraphInterpreterError* CCalligraphInterpreterError::FromInterpreterError( CInterpreterError* error )
{
	VObj::Verify( error != nullptr );
	if( auto* const result = dynamic_cast<CCalligraphInterpreterError*>( error ) ) {
		return result;
	}
	// This local outlives the evaluation of the return expression, so the copy is made first.
	const VObj::CCaughtException old( error );
	return new CCalligraphInterpreterError( *error );
}

void ThrowCalligraphInterpreterError( CInterpreterError* error, const CCalligraphInterpreterError::CPatternPair& pair )
{
	CCalligraphInterpreterError* const result = CCalligraphInterpreterError::FromInterpreterError( error );
	result->SetPatternPair( pair );
	VObj::Throw( result );
}
