# What every file is compiled with. Trained data depends on wrapping arithmetic and on unfused floating point.
set( CMAKE_CXX_STANDARD 20 )
set( CMAKE_CXX_STANDARD_REQUIRED ON )
set( CMAKE_CXX_EXTENSIONS OFF )

if( NOT CMAKE_BUILD_TYPE )
	set( CMAKE_BUILD_TYPE Release )
endif()
set( CMAKE_CXX_FLAGS_RELEASE "-O2 -g1" )
set( CMAKE_CXX_FLAGS_SANITIZE
	"-O1 -g1 -fsanitize=address,undefined -fno-sanitize=signed-integer-overflow,shift -fno-sanitize-recover=undefined -fno-omit-frame-pointer" )
set( CMAKE_EXE_LINKER_FLAGS_SANITIZE "-fsanitize=address,undefined" )
set( CMAKE_SHARED_LINKER_FLAGS_SANITIZE "-fsanitize=address,undefined" )

# The code tells the fuzzer where it goes and what it compares. Only the fuzzer can be linked with such code.
option( TRACE_COVERAGE "Compile for the fuzzer" OFF )
if( TRACE_COVERAGE )
	add_compile_options( -fsanitize-coverage=trace-pc,trace-cmp )
endif()

option( WARNINGS_ARE_ERRORS "Stop at a warning of the compiler" OFF )

# Programs are compiled as libraries are: a precompiled header serves one kind of code only.
add_compile_options(
	-fPIC -fwrapv -fno-strict-aliasing -ffp-contract=off -fnon-call-exceptions
	-Wall -Wextra $<$<BOOL:${WARNINGS_ARE_ERRORS}>:-Werror>
	"-fmacro-prefix-map=${CMAKE_SOURCE_DIR}/=" -fmacro-prefix-map=../../=
)

find_program( CCACHE ccache )
if( CCACHE )
	set( CMAKE_CXX_COMPILER_LAUNCHER "${CMAKE_CURRENT_LIST_DIR}/cached-compiler" "${CMAKE_SOURCE_DIR}" )
endif()

# <VellObjects/Object.h>, <VectorGeometry/Numbers.h>, <Interpreter/ProgramState.h>, <RecognizerHP/inc/...>
include_directories(
	"${CMAKE_SOURCE_DIR}"
	"${CMAKE_SOURCE_DIR}/Platform"
	"${CMAKE_SOURCE_DIR}/Corvane"
	"${CMAKE_SOURCE_DIR}/Image/Libraries"
	"${CMAKE_SOURCE_DIR}/RecognizerHP/Shared"
	"${CMAKE_SOURCE_DIR}/RecognizerHP/Shared/RecTools"
	"${CMAKE_SOURCE_DIR}/RecognizerHP/Tavel"
)

# Links several times as fast as the standard one.
find_program( LLD ld.lld )
if( LLD )
	add_link_options( -fuse-ld=lld )
endif()
