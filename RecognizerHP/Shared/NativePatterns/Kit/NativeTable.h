// How a source file enters its native functions: at its end it lists them with all places that they serve in their module's
// table. The list has the name of the file, and the build collects the lists by the files' names: a new file is found by
// itself.
//	NATIVE_PATTERNS( Entries0041,						// in ModuleC/Entries0041.cpp
//		{ 41, NativePatternC41 }, { 75, NativePatternC41 },		// two programs that are alike
//		{ 42, NativePatternC42 } )
// Two functions for one place, and a place outside the table, fail the start of the module. A place that nobody serves is an
// error of the program that calls it.
#pragma once
#include <Interpreter/NativePatternModule.h>
#include <span>

struct CNativePattern {
	int Index;
	NativePatternFunction Function;
};
using CNativePatterns = std::span<const CNativePattern>;

#define NATIVE_PATTERNS( name, ... ) \
	extern const CNativePatterns name; \
	static constexpr CNativePattern name##Rows[] = { __VA_ARGS__ }; \
	const CNativePatterns name( name##Rows );

// The modules by their letters, "ABC".
const NativePatternModule& GetNativePatternModule( char letter );
