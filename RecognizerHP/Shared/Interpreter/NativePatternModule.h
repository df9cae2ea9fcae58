// Programs of the structure language that were translated into functions beforehand. Compiled code calls them by index.
#pragma once
#include <Interpreter/TypifiedObject.h>

// Reads no code: it takes its arguments from the variables of the program that calls it, and leaves its result, if it
// has one, in NativeResult.
using NativePatternFunction = ExpressionHandler;

// The value in the box. The program says of which type the result is, and only a damaged one says something else.
template<int N>
typename CValueOf<N>::TValue& NativeResult( CTypifiedObjectBase* out )
{
	if( out == nullptr ) [[unlikely]] {
		ThrowWrongType();
	}
	return ValueOf<N>( *out );
}

// The functions that belong to one struct code file, which names them by their stamp. An entry without a function is
// null.
struct NativePatternModule {
	const NativePatternFunction* Functions;
	int Count;
	uint32_t Stamp;
	const NativePatternModule* Next;
};

// All modules of the process, linked by Next. Set when the module is loaded.
extern const NativePatternModule* NativePatternModuleList;
// Null when there is none with the stamp.
const NativePatternModule* FindNativePatternModule( uint32_t stamp );
