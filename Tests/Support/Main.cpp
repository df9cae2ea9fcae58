// The common main of all test programs: the module is loaded as a small host loads it, then the tests run.
#include <HostObjects/HostObjects.h>
#include <RecognizerHP/inc/EntryPoints.h>
#include <VellObjects/Errors.h>
#include <gtest/gtest.h>
#include <filesystem>
#include <iostream>

namespace {

// An internal error that the program goes on after fails the test all the same.
void OnInternalError( const char* unit, int line )
{
	ADD_FAILURE_AT( unit, line ) << "internal error";
}

// A file that stays open takes one of the host's descriptors for good.
ptrdiff_t CountOpenFiles()
{
	return std::distance( std::filesystem::directory_iterator( "/proc/self/fd" ), {} );
}

} // namespace

int main( int argc, char** argv )
{
	testing::InitGoogleTest( &argc, argv );
	const ptrdiff_t openFiles = CountOpenFiles();
	VObj::SetInternalErrorListener( OnInternalError );
	RegisterHostObjects();
	if( !LoadModule() ) {
		std::cerr << "The module did not start\n";
		return 1;
	}
	const int result = RUN_ALL_TESTS();
	UnloadModule();
	UnregisterHostObjects();
	if( CountOpenFiles() != openFiles ) {
		std::cerr << CountOpenFiles() - openFiles << " files were left open\n";
		return 1;
	}
	return result;
}
