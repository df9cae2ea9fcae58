# Does what docs/hosting.md tells a host's author to do, and holds the page to it.
#	cmake -D BUILD=folder -D COMPILER=program -D FLAGS=flags -D WARNINGS_ARE_ERRORS=value -P InstalledHost.cmake
cmake_minimum_required( VERSION 3.25 )

set( work "${BUILD}/Tests/Hosting" )
set( documents "${work}/installed/share/doc/TavelHP" )
set( example "${documents}/Samples/SmallHost" )

function( run )
	execute_process( COMMAND ${ARGN} WORKING_DIRECTORY "${work}" OUTPUT_VARIABLE output ERROR_VARIABLE output
		RESULT_VARIABLE result )
	if( NOT result EQUAL 0 )
		message( FATAL_ERROR "${ARGN}: ${result}\n${output}" )
	endif()
	set( output "${output}" PARENT_SCOPE )
endfunction()

# Each of the page's blocks in this language stands in the file, from the start of a line to the end of one.
function( check_quotations language file )
	file( READ "${file}" code )
	set( rest "${page}" )
	while( rest MATCHES "```${language}(\n[^`]+)```(.*)" )
		set( rest "${CMAKE_MATCH_2}" )
		string( FIND "\n${code}" "${CMAKE_MATCH_1}" place )
		if( place EQUAL -1 )
			message( SEND_ERROR "This is on the page, but not in ${file}:${CMAKE_MATCH_1}" )
		endif()
	endwhile()
	if( rest STREQUAL page )
		message( SEND_ERROR "The page shows nothing of ${file}" )
	endif()
endfunction()

# The tree is moved, so nothing in it may know where it was installed.
file( REMOVE_RECURSE "${work}" )
file( MAKE_DIRECTORY "${work}" )
unset( ENV{DESTDIR} )
run( "${CMAKE_COMMAND}" --install "${BUILD}" --prefix "${work}/first" )
file( RENAME "${work}/first" "${work}/installed" )

file( READ "${documents}/docs/hosting.md" page )
check_quotations( cpp "${example}/SmallHost.cpp" )
check_quotations( cmake "${example}/CMakeLists.txt" )

string( REGEX MATCHALL "\\([A-Za-z./]+\\.[a-z]+" links "${page}" )
foreach( link ${links} )
	string( REPLACE "(" "${documents}/docs/" target "${link}" )
	if( NOT EXISTS "${target}" )
		message( SEND_ERROR "The page refers to a file that isn't installed: ${target}" )
	endif()
endforeach()

# Configured as the page says, the module asks for nothing that only its tests need.
if( NOT page MATCHES "\n    cmake ([^\n]+)\n    cmake --build" )
	message( FATAL_ERROR "The page doesn't tell how the module is configured" )
endif()
string( REPLACE "build/module" "${work}/module" arguments "${CMAKE_MATCH_1}" )
separate_arguments( arguments UNIX_COMMAND "${arguments}" )
run( "${CMAKE_COMMAND}" -S "${CMAKE_CURRENT_LIST_DIR}/../.." ${arguments} "-DCMAKE_CXX_COMPILER=${COMPILER}"
	-DCMAKE_DISABLE_FIND_PACKAGE_GTest=ON -DCMAKE_DISABLE_FIND_PACKAGE_benchmark=ON )

# Where warnings are errors, a host that includes the headers gets none either.
set( warnings "" )
if( WARNINGS_ARE_ERRORS )
	set( warnings -Wall -Wextra -Wshadow -Werror )
endif()

# No header needs one that was left behind.
set( headerFolder "${work}/installed/include/TavelHP" )
file( GLOB_RECURSE headers RELATIVE "${headerFolder}" "${headerFolder}/*" )
list( TRANSFORM headers PREPEND "--include=" )
run( "${COMPILER}" -std=c++20 -fsyntax-only ${warnings} -I "${headerFolder}" ${headers} -x c++ /dev/null )

string( JOIN " " flags ${FLAGS} ${warnings} )
run( "${CMAKE_COMMAND}" -S "${example}" -B host -G Ninja "-DCMAKE_PREFIX_PATH=${work}/installed"
	"-DCMAKE_CXX_COMPILER=${COMPILER}" "-DCMAKE_CXX_FLAGS=${flags}" )
run( "${CMAKE_COMMAND}" --build host )

foreach( variable TAVELHP_SHARED_FILES TAVELHP_SETTINGS LD_LIBRARY_PATH )
	unset( ENV{${variable}} )
endforeach()
# However the form lies in the scanner.
foreach( slip "0;0" "4;4" "4;-4" "-4;4" "-4;-4" )
	run( host/SmallHost ${slip} )
	string( FIND "${page}" "```text\n${output}```" place )
	if( place EQUAL -1 )
		message( SEND_ERROR "The example prints something else than the page shows, with a slip of ${slip}:\n${output}" )
	endif()
endforeach()

# A host that loads the module by its path has only the module's word on where the other library is.
run( ldd installed/lib/TavelHP/libTavelHP.so )
if( NOT output MATCHES "installed/lib/TavelHP/libVellPlatform.so" )
	message( SEND_ERROR "The module doesn't find the library beside it:\n${output}" )
endif()
