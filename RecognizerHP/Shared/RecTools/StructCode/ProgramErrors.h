// What becomes of errors in the programs of structural patterns.
#pragma once
#include <Interpreter/Interpreter.h>
#include <StructCode/Settings.h>

// In a handler: ends an error of a program, so that the recognition goes on without it, and passes on all others.
// Whoever writes patterns can have them all passed on.
inline void DropProgramError( VObj::CException* e )
{
	if( Settings::TerminateOnInterpretatorCheck.Get() || dynamic_cast<CInterpreterError*>( e ) == nullptr ) {
		throw;
	}
	const VObj::CCaughtException discarded( e );
}
