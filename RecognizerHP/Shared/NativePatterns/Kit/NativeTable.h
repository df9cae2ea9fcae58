// How a source file enters its native functions: at its end it lists the places of its module's table that it serves.
//	extern const CNativePatterns Patterns = {
//		{ 41, NativePatternC41 }, { 42, NativePatternC42 },
//		{ 43, SameAs( 7 ) } };						// the program is that of an earlier place, in whichever file
// The list stands in a namespace with the name of the file, by which the build finds it: a new file needs no entry elsewhere.
// Two different functions for one place, and a place outside the table, fail the start of the module. A place that nobody
// serves is an error of the program that calls it.
#pragma once
#include <Interpreter/NativePatternModule.h>
#include <initializer_list>

enum class SameAs : int {};

struct CNativePattern {
	int Index;
	NativePatternFunction Function = nullptr;
	int Original = 0;			// without a function: the place that has it

	constexpr CNativePattern( int index, NativePatternFunction function ) : Index( index ), Function( function ) {}
	constexpr CNativePattern( int index, SameAs original ) : Index( index ), Original( static_cast<int>( original ) ) {}
};
using CNativePatterns = std::initializer_list<CNativePattern>;

// The modules by their letters, "ABC".
const NativePatternModule& GetNativePatternModule( char letter );
