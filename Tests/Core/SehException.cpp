#include <Core/SehException.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>
#include <csetjmp>
#include <csignal>
#include <thread>

#if defined( __x86_64__ )
#define ILLEGAL_INSTRUCTION "ud2"
#else
#define ILLEGAL_INSTRUCTION ".inst 0"
#endif

using namespace VObj;
using namespace Corvane;

namespace {

std::string TextOf( uint32_t code, std::initializer_list<uint64_t> parameters = {}, uint32_t mxcsr = 0 )
{
	CExceptionRecord record;
	record.code = code;
	record.address = 0x1234;
	for( const uint64_t parameter : parameters ) {
		record.parameters[record.parametersCount++] = parameter;
	}
	CProcessorContext context;
	context.hasFloatingPointState = mxcsr != 0;
	context.mxcsr = mxcsr;
	return ErrorOf( [&] { SehExceptionFilter( { record, context } ); } );
}

struct CCounted {
	int& count;
	explicit CCounted( int& count ) : count( count ) { count++; }
	~CCounted() { count--; }
};

// Kept from the optimiser, which knows what is undefined.
volatile int zero = 0;
int* volatile nowhere = nullptr;

int Recurse( int depth )
{
	volatile char frame[1000];
	frame[depth % 1000] = 1;
	return depth < 0 ? 0 : Recurse( depth + 1 ) + frame[depth % 7];
}

sigjmp_buf hostsPlace;
void HostsHandler( int ) { siglongjmp( hostsPlace, 1 ); }

} // namespace

TEST( SehException, MessageTexts )
{
	const std::string address = "\r\nAddress: 0x0000000000001234";
	EXPECT_EQ( TextOf( 0xC0000005, { 8, 0x10 } ),
		"Access violation at 0x0000000000001234 while executing address 0x0000000000000010." );
	EXPECT_EQ( TextOf( 0xC0000005, { 5 } ), "Access violation." + address + "\r\nParameters:\r\n\t0x0000000000000005" );
	EXPECT_EQ( TextOf( 0xC0000006, { 0, 0x10, 0xABC } ),
		"At 0x0000000000001234 the page of memory with address 0x0000000000000010 could not be loaded. Status: 0x00000ABC" );
	EXPECT_EQ( TextOf( 0xC0000420 ), "Processor exception 0xC0000420." + address );
	EXPECT_EQ( TextOf( 0x80000002 ), "Misaligned data." + address );
	// Invalid operation and inexact result are set, the latter alone is masked.
	EXPECT_EQ( TextOf( 0xC00002B5, { 7 }, 0x1021 ), "Invalid floating-point operation." + address );
	EXPECT_EQ( TextOf( 0xC00002B5, {}, 0x1FA1 ), "Several floating-point traps." + address );
	for( const uint32_t passed : { 0x80000003u, 0xE06D7363u, 0x40000001u, 0x80000004u } ) {
		EXPECT_EQ( TextOf( passed ), "" );
	}
}

// The sanitizers end the program at a fault.
#if defined( __SANITIZE_ADDRESS__ )
#define SKIP_WITH_SANITIZERS GTEST_SKIP()
#else
#define SKIP_WITH_SANITIZERS static_cast<void>( 0 )
#endif

TEST( SehGuard, ThrowsProcessorExceptions )
{
	SKIP_WITH_SANITIZERS;
	int alive = 0;
	const auto codeOf = [&alive]( auto&& operation ) {
		try {
			CallGuarded( [&] {
				const CCounted counted( alive );
				operation();
			} );
		} catch( CException* e ) {
			const CCaughtException caught( e );
			return dynamic_cast<CSehException&>( *e ).Record().code;
		}
		return 0u;
	};
	for( int i = 0; i < 3; i++ ) {
		EXPECT_EQ( codeOf( [] { zero = 1 / zero; } ), CExceptionRecord::IntDivideByZero );
		EXPECT_EQ( codeOf( [] { asm volatile( ILLEGAL_INSTRUCTION ); } ), CExceptionRecord::IllegalInstruction );
		EXPECT_EQ( codeOf( [] { *nowhere = 1; } ), CExceptionRecord::AccessViolation );
		EXPECT_EQ( codeOf( [] { Recurse( 0 ); } ), CExceptionRecord::StackOverflow );
	}
	EXPECT_EQ( alive, 0 );
	std::thread( [&] { EXPECT_EQ( codeOf( [] { Recurse( 0 ); } ), CExceptionRecord::StackOverflow ); } ).join();
	EXPECT_EQ( ErrorOf( [] { CallGuarded( [] { GenerateCheck( CError( "OWN" ) ); } ); } ), "OWN" );
	EXPECT_TRUE( ErrorOf( [] { CallGuarded( [] { zero = *nowhere; } ); } ).find( "while reading address 0x0000000000000000" ) != std::string::npos );
}

// Threads of the host keep their own way with faults, while and after the module works.
TEST( SehGuard, LeavesOtherFaultsToTheHost )
{
	SKIP_WITH_SANITIZERS;
	const auto previous = std::signal( SIGFPE, HostsHandler );
	volatile int handled = 0;
	const auto fault = [&handled] {
		if( sigsetjmp( hostsPlace, 1 ) == 0 ) {
			zero = 1 / zero;
		} else {
			handled = handled + 1;
		}
	};
	{
		const CSehGuard guard;
		std::thread( fault ).join();
	}
	fault();
	EXPECT_EQ( handled, 2 );
	EXPECT_EQ( std::signal( SIGFPE, previous ), HostsHandler );
}

// Threads of some hosts handle their signals on a stack of their own.
TEST( SehGuard, LeavesTheThreadItsSignalStack )
{
	std::thread( [] {
		std::vector<char> memory( 64 * 1024 );
		const stack_t own{ .ss_sp = memory.data(), .ss_flags = 0, .ss_size = memory.size() };
		stack_t previous;
		ASSERT_EQ( ::sigaltstack( &own, &previous ), 0 );
		{
			const CSehGuard guard;
		}
		stack_t current;
		::sigaltstack( &previous, &current );
		EXPECT_EQ( current.ss_sp, own.ss_sp );
	} ).join();
}
