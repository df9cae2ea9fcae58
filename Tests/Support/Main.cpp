// The common main of all test programs: the module is loaded as a small host loads it, then the tests run.
#include <HostObjects/HostObjects.h>
#include <RecognizerHP/inc/EntryPoints.h>
#include <VellObjects/Errors.h>
#include <gtest/gtest.h>
#include <iostream>

namespace {

// An internal error that the program goes on after fails the test all the same.
void OnInternalError( const char* unit, int line )
{
	ADD_FAILURE_AT( unit, line ) << "internal error";
}

} // namespace

int main( int argc, char** argv )
{
	testing::InitGoogleTest( &argc, argv );
	VObj::SetInternalErrorListener( OnInternalError );
	RegisterHostObjects();
	if( !LoadModule() ) {
		std::cerr << "The module did not start\n";
		return 1;
	}
	const int result = RUN_ALL_TESTS();
	UnloadModule();
	UnregisterHostObjects();
	return result;
}
