// The common main of all test programs: the module is loaded as a host loads it, then the tests run.
#include <Tavel/Module.h>
#include <gtest/gtest.h>

int main( int argc, char** argv )
{
	testing::InitGoogleTest( &argc, argv );
	if( !LoadModule() ) {
		return 1;
	}
	const int result = RUN_ALL_TESTS();
	UnloadModule();
	return result;
}
