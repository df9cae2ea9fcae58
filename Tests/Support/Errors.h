// What an operation fails with, for comparison in tests. The exception is deleted.
#pragma once
#include <VectorGeometry/InterpreterError.h>
#include <string>

// Empty when the operation succeeds; "internal error"; the id of a CError; an interpreter error's own message, without
// its line; else the message text.
template<class TOperation>
std::string ErrorOf( TOperation&& operation )
{
	try {
		operation();
	} catch( VObj::CException* e ) {
		const VObj::CCaughtException caught( e );
		if( dynamic_cast<const VObj::CInternalError*>( e ) != nullptr ) {
			return "internal error";
		}
		if( const auto* const error = dynamic_cast<const CInterpreterError*>( e ) ) {
			return std::string( VObj::ToUtf8( error->Message() ) );
		}
		const auto* const check = dynamic_cast<const VObj::CCheckException*>( e );
		return check != nullptr ? check->Id() : std::string( VObj::ToUtf8( e->GetMessageText() ) );
	}
	return {};
}

#define EXPECT_INTERNAL_ERROR( ... ) EXPECT_EQ( ErrorOf( [&] { __VA_ARGS__; } ), "internal error" )
