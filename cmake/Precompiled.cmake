# Nearly all the time of a compiler run goes into the headers that every file has. So they are compiled once, in sets.
# A file still includes what it uses.

function( precompiled_headers name )
	set( source "${CMAKE_BINARY_DIR}/generated/Nothing.cpp" )
	file( CONFIGURE OUTPUT "${source}" CONTENT "" )
	add_library( ${name} OBJECT "${source}" )
	target_precompile_headers( ${name} PRIVATE ${ARGN} )
endfunction()

# The targets that follow the name of the set are compiled with it.
function( use_precompiled name )
	foreach( target ${ARGN} )
		target_precompile_headers( ${target} REUSE_FROM ${name} )
	endforeach()
endfunction()

set( common
	<algorithm> <array> <cmath> <functional> <memory> <optional> <span> <string> <vector>
	<VellObjects/Archive.h> <VellObjects/Array.h> <VellObjects/Errors.h> <VellObjects/Factory.h> <VellObjects/Memory.h>
	<VellObjects/Object.h> <VellObjects/Rect.h> <VellObjects/Strings.h>
)
precompiled_headers( CommonHeaders ${common} )
precompiled_headers( KitHeaders <NativePatterns/Kit/NativeTable.h> <NativePatterns/Kit/PairKit.h> )
if( BUILD_TESTING )
	precompiled_headers( TestHeaders ${common} <random> <gmock/gmock.h> <gtest/gtest.h> )
	target_link_libraries( TestHeaders PRIVATE GTest::gtest GTest::gmock )		# for their definitions
endif()
