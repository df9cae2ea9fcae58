# What "cmake --install" lays down: see docs/hosting.md.

# The libraries look for "share" beside themselves, so they have a folder of their own.
set( libraryFolder lib/TavelHP )
set( headerFolder include/TavelHP )

# The debugging information, three quarters of the files, stays in the build folder.
if( CMAKE_BUILD_TYPE STREQUAL "Release" )
	install( CODE "set( CMAKE_INSTALL_DO_STRIP ON )" )
endif()

set_target_properties( TavelHP PROPERTIES INSTALL_RPATH "$ORIGIN" )
target_compile_features( VellPlatform INTERFACE cxx_std_20 )
target_link_libraries( TavelHP INTERFACE VellPlatform )
install( TARGETS TavelHP VellPlatform EXPORT TavelHP LIBRARY DESTINATION ${libraryFolder} INCLUDES DESTINATION ${headerFolder} )
install( EXPORT TavelHP NAMESPACE TavelHP:: FILE TavelHPConfig.cmake DESTINATION lib/cmake/TavelHP )
install( DIRECTORY share DESTINATION ${libraryFolder} )

include( CMakePackageConfigHelpers )
set( versionFile "${CMAKE_BINARY_DIR}/TavelHPConfigVersion.cmake" )
write_basic_package_version_file( "${versionFile}" COMPATIBILITY SameMajorVersion )
install( FILES "${versionFile}" DESTINATION lib/cmake/TavelHP )

# The page for hosts and what it refers to, in the folders that its links expect.
foreach( file docs/hosting.md Samples/SmallHost/CMakeLists.txt Samples/SmallHost/SmallHost.cpp Samples/Trainer/README.md )
	cmake_path( GET file PARENT_PATH folder )
	install( FILES ${file} DESTINATION share/doc/TavelHP/${folder} )
endforeach()

foreach( folder RecognizerHP Interfaces Image Morphology )
	install( DIRECTORY ${folder}/inc DESTINATION ${headerFolder}/${folder} )
endforeach()

# Of the platform layer: what the interfaces are written in, and what a host makes its requests with.
function( install_platform_headers folder )
	list( TRANSFORM ARGN REPLACE "^(.+)$" "Platform/${folder}/\\1.h" OUTPUT_VARIABLE headers )
	install( FILES ${headers} DESTINATION ${headerFolder}/${folder} )
endfunction()

install_platform_headers( VellObjects
	Archive Array CriticalSection Errors Factory File HostMistake Object Rational Rect Settings Strings UnicodeSet )
install_platform_headers( HostObjects
	HostCollection HostObjects PageImage RecognizerParams RecognizerText RequestItem TextLanguage )
install_platform_headers( ImageServices Images Region )
install_platform_headers( TaskFramework TaskOptions TaskOptionsHost )
install_platform_headers( Tessel Languages )
