/*
 * Runs small programs that call user functions, from archive form through loading to the result.
 * Load writes a program and reads it back, and RunProgram evaluates its expression over three
 * known variables. A function is found by its number across programs, so the tests use different
 * numbers, and a call works only while the program that holds the function lives.
 */
#include "TestOperators.h"
#include <Support/Errors.h>
#include <gtest/gtest.h>

using namespace Code;
using namespace TestOperators;
using VObj::CArchive;
using VObj::CMemoryFile;

namespace {

// Closes the writer before the rewind, so that the whole program is in the file when the reader
// starts. An error while loading passes on to the caller; without one, no byte may be left unread.
void Load( CProgramWithUserFunctions& program, const CCode& code, const std::vector<CTestFunction>& functions )
{
	CMemoryFile file( u"program" );
	CArchive out( file, CArchive::store );
	WriteProgram( out, code, functions );
	out.Close();
	file.Seek( 0 );
	CArchive in( file, CArchive::load );
	program.SerializeUserFunctions( in );
	EXPECT_EQ( in.BytesLeft(), 0 );
}

// The three variables take places 0 to 2 of a fresh state, so what a program creates itself begins
// at place 3.
int RunProgram( CProgramWithUserFunctions& program )
{
	CProgramState state;
	state.Init( program.Expression, nullptr, 0 );
	state.Variables.Push<PTD_int>( 100 );
	state.Variables.Push<PTD_int>( 200 );
	state.Variables.Push<PTD_int>( 300 );
	return Evaluate<PTD_int>( state );
}

const CCode first = Variable<PTD_int>( 0 ), second = Variable<PTD_int>( 1 ), third = Variable<PTD_int>( 2 );
const CCode one = Literal<PTD_int>( 1 );

} // namespace

TEST( UserFunctions, TakeVariablesAndArguments )
{
	CProgramWithUserFunctions program;
	// A parameter marked true is filled from the caller's variables, one marked false from the
	// arguments: the body sees 100, 1 + 1 = 2 and 300. Their sum, 402, is taken before variable 0
	// becomes 1, and the caller's first variable still adds its 100.
	const std::vector<CUserFunctionParameter> parameters{ { PTD_int, true }, { PTD_int, false }, { PTD_int, true } };
	// The function's own variables don't touch those of the caller.
	const CCode body = Block( Sum( Sum( first, second ), third ), { SetVariable( 0, one ) } );
	const CCode code = Sum( Call( PTD_int, 70001, { Sum( one, one ) } ), first );
	const std::vector<CTestFunction> functions{ { 70001, PTD_int, parameters, body } };
	Load( program, code, functions );
	EXPECT_EQ( RunProgram( program ), 402 + 100 );
	EXPECT_EQ( program.Functions[0]->ResultType(), PTD_int );
	EXPECT_EQ( program.Functions[0]->Name(), u"function" );

	CMemoryFile stored( u"stored" ), expected( u"expected" );
	{
		CArchive a( stored, CArchive::store ), b( expected, CArchive::store );
		program.SerializeUserFunctions( a );
		WriteProgram( b, code, functions );
	}
	// ASSERT rather than EXPECT, as memcmp would read past the end of a shorter file.
	ASSERT_EQ( stored.Length(), expected.Length() );
	EXPECT_EQ( std::memcmp( stored.Data(), expected.Data(), stored.Length() ), 0 );
}

TEST( UserFunctions, ExistAsLongAsTheirProgram )
{
	const std::vector<CTestFunction> functions{ { 70002, PTD_int, {}, one } };
	CProgramWithUserFunctions caller;
	// Loading accepts a call to a function that no program holds yet; only running it fails.
	Load( caller, Call( PTD_int, 70002, {} ), {} );
	EXPECT_INTERNAL_ERROR( RunProgram( caller ) );
	{
		CProgramWithUserFunctions program;
		Load( program, one, functions );
		Load( program, one, functions );		// in place of the first ones
		EXPECT_EQ( RunProgram( caller ), 1 );
		CProgramWithUserFunctions other;
		EXPECT_INTERNAL_ERROR( Load( other, one, functions ) );
		EXPECT_EQ( RunProgram( caller ), 1 );			// the failed load took nothing away
	}
	EXPECT_INTERNAL_ERROR( RunProgram( caller ) );
}

TEST( UserFunctions, KeepTheirCallersVariablesAlive )
{
	CProgramWithUserFunctions program;
	const CCode text = Literal<PTD_CString>( "a text that is longer than others" );
	// The list fills places 3, 4 and 5 with a text, the function's result and a copy of place 4.
	// The function creates a variable of its own meanwhile, which must not disturb them.
	Load( program, Block( one, {
		CreateVariable( text ),
		CreateVariable( Call( PTD_CString, 70003, {} ) ),
		CreateVariable( Variable<PTD_CString>( 4 ) )
	} ), { { 70003, PTD_CString, {}, Block( text, { CreateVariable( text ) } ) } } );
	EXPECT_EQ( RunProgram( program ), 1 );
}

TEST( UserFunctions, CantRecurForEver )
{
	CProgramWithUserFunctions program;
	Load( program, Call( PTD_int, 70004, {} ), { { 70004, PTD_int, {}, Call( PTD_int, 70004, {} ) } } );
	EXPECT_EQ( ErrorOf( [&] { RunProgram( program ); } ), "The program is nested too deeply" );
}

TEST( UserFunctions, OfDamagedFilesAreRefused )
{
	CMemoryFile file( u"program" );
	{
		CArchive archive( file, CArchive::store );
		WriteProgram( archive, one, { { 70005, PTD_int, { { PTD_int, true } }, one } } );
	}
	// The program dies with the call, so function 70005 of one attempt isn't in the way of the
	// next.
	auto loadBytes = [&]( std::vector<uint8_t> bytes ) {
		CMemoryFile damaged( bytes.data(), static_cast<int>( bytes.size() ), u"damaged" );
		CArchive archive( damaged, CArchive::load );
		CProgramWithUserFunctions program;
		program.SerializeUserFunctions( archive );
	};
	const std::vector<uint8_t> whole( file.Data(), file.Data() + file.Length() );
	// The undamaged bytes have to load, or the errors expected below would prove nothing.
	loadBytes( whole );
	for( size_t length = 0; length < whole.size(); length++ ) {
		EXPECT_NE( ErrorOf( [&] { loadBytes( { whole.begin(), whole.begin() + length } ); } ), "" ) << length;
	}
	// A changed byte may still give a valid program, so the result isn't checked; the load just
	// has to end, with or without an error.
	for( size_t i = 0; i < whole.size(); i++ ) {
		std::vector<uint8_t> changed = whole;
		changed[i] = 0xFF;
		ErrorOf( [&] { loadBytes( changed ); } );
	}
}
