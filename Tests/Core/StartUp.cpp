#include <Core/InitializerList.h>
#include <RecognizerHP/inc/EntryPoints.h>
#include <Support/Errors.h>
#include <Support/Trace.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace VObj;
using namespace Corvane;

namespace {

std::string calls;
bool fails = false;

template<char letter>
void Init() { calls += letter; }
template<char letter>
void Term() { calls += letter - 'A' + 'a'; }
void FailingInit() { if( fails ) { GenerateCheck( CError( "INIT" ) ); } }
void FailingTerm() { if( fails ) { GenerateCheck( CError( "TERM" ) ); } }

class CStartUpTest : public testing::Test {
protected:
	CInitializerList list;
	CInitializerListNode a{ "a", Init<'A'>, Term<'A'> };
	CInitializerListNode b{ "b", Init<'B'>, Term<'B'> };
	CInitializerListNode fixed{ "fixed", 11, Init<'F'>, Term<'F'> };

	void SetUp() override
	{
		calls.clear();
		fails = false;
	}
};

} // namespace

TEST_F( CStartUpTest, RunsInOrderOfPriorityAgainAndAgain )
{
	CInitializerListNode empty( "empty", nullptr, nullptr );
	for( CInitializerListNode* const node : { &a, &fixed, &empty, &b } ) {
		list.Register( *node );
	}
	for( int i = 0; i < 2; i++ ) {
		list.DoInitialization();
		list.DoDeinitialization();
	}
	EXPECT_EQ( calls, "FBAabfFBAabf" );

	CInitializerListNode sameAsFixed( "same", 11, nullptr, nullptr );
	EXPECT_INTERNAL_ERROR( list.Register( sameAsFixed ) );
	EXPECT_INTERNAL_ERROR( list.Register( a ) );
	list.DoInitialization();
	CInitializerListNode late( "late", nullptr, nullptr );
	EXPECT_INTERNAL_ERROR( list.Register( late ) );
	list.Unregister( b );
	EXPECT_INTERNAL_ERROR( list.Unregister( b ) );
	calls.clear();
	list.DoDeinitialization();
	EXPECT_EQ( calls, "af" );
}

TEST_F( CStartUpTest, FailureUndoesWhatHasRun )
{
	CInitializerListNode failing( "failing", FailingInit, Init<'X'> );
	for( CInitializerListNode* const node : { &a, &failing, &b, &fixed } ) {
		list.Register( *node );
	}
	fails = true;
	EXPECT_EQ( ErrorOf( [&] { list.DoInitialization(); } ), "INIT" );
	EXPECT_EQ( calls, "FBbf" );
	fails = false;
	calls.clear();
	list.DoInitialization();
	EXPECT_EQ( calls, "FBA" );
	list.DoDeinitialization();
}

TEST_F( CStartUpTest, FailedTermLeavesNothingRunning )
{
	CInitializerListNode failing( "failing", nullptr, FailingTerm );
	CInitializerListNode nested( "nested", nullptr, [] { GenerateInternalError(); } );
	for( CInitializerListNode* const node : { &a, &failing, &b, &nested, &fixed } ) {
		list.Register( *node );
	}
	list.DoInitialization();
	calls.clear();
	fails = true;
	EXPECT_EQ( ErrorOf( [&] { list.DoDeinitialization(); } ), "TERM" );
	EXPECT_EQ( calls, "abf" );
}

TEST( Module, IsLoadedOnceAtATime )
{
	const CTestTrace trace;
	EXPECT_FALSE( LoadModule() );
	EXPECT_THAT( trace.Text(), testing::StartsWith( "The module is loaded already" ) );
	UnloadModule();
	EXPECT_TRUE( LoadModule() );
}
