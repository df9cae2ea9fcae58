// What a host does wrong by itself is an internal error like any other. But the place in the source tells its author nothing, so
// the trace has the reason in words.
#pragma once
#include <VellObjects/Errors.h>
#include <string_view>

namespace VObj {

[[noreturn, gnu::cold]] inline void ThrowHostMistake( const CUnicodeString& reason, const char* unit = __builtin_FILE(),
	int line = __builtin_LINE() )
{
	Trace( reason );
	GenerateInternalError( unit, line );
}

// What the host must give: nothing instead of an object is its mistake.
template<class T>
T& Required( T* object, const char* unit = __builtin_FILE(), int line = __builtin_LINE() )
{
	if( object == nullptr ) [[unlikely]] {
		std::string_view name = __PRETTY_FUNCTION__;				// it ends with "T = Image::IRegion]"
		name.remove_prefix( name.rfind( " = " ) + 3 );
		name.remove_suffix( 1 );
		ThrowHostMistake( ToUnicode( name ) + u" is missing", unit, line );
	}
	return *object;
}

// Of a collection. The first element of an empty result is soon asked for.
inline void VerifyIndex( int index, int count, const char* unit = __builtin_FILE(), int line = __builtin_LINE() )
{
	if( index < 0 || index >= count ) [[unlikely]] {
		ThrowHostMistake( u"There is no element " + Str( index ) + u" of " + Str( count ), unit, line );
	}
}

} // namespace VObj
