// Programs of the structure language that were translated into functions beforehand. Compiled code calls them by index.
#pragma once
#include <Interpreter/TypifiedObject.h>

// Reads no code: it takes its arguments from the variables of the program that calls it. The box is of the type that the
// program asks for, so a function that has a result takes it as ValueOf<its type>( *out ).
using NativePatternFunction = ExpressionHandler;

// The functions that belong to one struct code file, which names them by their stamp. An entry without a function is null.
struct NativePatternModule {
	const NativePatternFunction* Functions;
	int Count;
	uint32_t Stamp;
	const NativePatternModule* Next;
};
