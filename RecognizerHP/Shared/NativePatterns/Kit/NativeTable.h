// How a source file enters its native functions: at its end it lists the places of its module's table that it serves. The
// list has the name of the file, and the build collects the lists by the files' names: a new file is found by itself.
//	NATIVE_PATTERNS( C0041_StackedBowls,
//		{ 41, NativePatternC41 }, { 42, NativePatternC42 },
//		{ 43, SameAs( 7 ) } )						// the program is that of an earlier place, in whichever file
// Two different functions for one place, and a place outside the table, fail the start of the module. A place that nobody
// serves is an error of the program that calls it.
#pragma once
#include <Interpreter/NativePatternModule.h>
#include <span>

enum class SameAs : int {};

struct CNativePattern {
	int Index;
	NativePatternFunction Function = nullptr;
	int Original = 0;			// without a function: the place that has it

	constexpr CNativePattern( int index, NativePatternFunction function ) : Index( index ), Function( function ) {}
	constexpr CNativePattern( int index, SameAs original ) : Index( index ), Original( static_cast<int>( original ) ) {}
};
using CNativePatterns = std::span<const CNativePattern>;

// The linkage of C takes the name out of the namespace that the build puts around the file.
#define NATIVE_PATTERNS( name, ... ) \
	extern "C" const CNativePatterns name; \
	static constexpr CNativePattern name##Rows[] = { __VA_ARGS__ }; \
	const CNativePatterns name( name##Rows );

// The modules by their letters, "ABC".
const NativePatternModule& GetNativePatternModule( char letter );
