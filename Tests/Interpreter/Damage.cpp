// Programs come from files: whatever stands in one, running it ends, with a result or with an error.
#include "TestOperators.h"
#include <Interpreter/NativePatternModule.h>
#include <Support/Duration.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>
#include <random>

using namespace Code;
using namespace TestOperators;

namespace {

const CCode one = Literal<PTD_int>( 1 );
// Ties the call in Everything to the function that AlwaysEnd writes beside the program; both must
// use the same number.
constexpr uint32_t functionId = 70100;

// Runs raw words as an int expression, with 1 in variable 0, and gives the text of the error, or
// an empty one if the run ends with a result.
std::string RunWords( std::vector<int32_t> words )
{
	CCode code( PTD_int, {} );
	code.Words = std::move( words );
	CTestProgram program( code );
	program.State.Variables.Push<PTD_int>( 1 );
	return ErrorOf( [&] { program.Run<PTD_int>(); } );
}

} // namespace

TEST( DamagedPrograms, RaiseInterpreterErrors )
{
	// The expected texts come from throwing the errors themselves, so a change of their wording
	// doesn't break the cases.
	const std::string undefined = ErrorOf( CProgramState::ThrowUndefinedInstruction );
	const std::string noValue =
		ErrorOf( [] { ThrowInterpreterError( ERR_INTERPRETER_VARIABLE_HASNT_BEEN_INITIALIZED ); } );
	const int ifInt = FindOperator( "@if", PTD_int ).HandlerIndex;
	const int andLogic = Get( And ).HandlerIndex;
	// Jumps hold places in bytes from the start, four to a word; skips count from behind their own
	// word. After 5, 2, 0 the next statement stands at byte 12, so "4, 12" jumps to itself and
	// loops for ever. The skip of -28 is read as the seventh word, at whose end the place is 28,
	// so it leads back to 0. INT_MAX added to a place would overflow an int. The last case expects
	// no error: the run has to end, not to fail.
	const struct { const char* what; std::vector<int32_t> words; std::string error; } cases[] = {
		{ "the undefined instruction", { 0 }, undefined },
		{ "no handler", { 1'000'000 }, undefined },
		{ "a negative handler", { -1 }, undefined },
		{ "no variable", { 1, 1 }, noValue },
		{ "a negative variable", { 1, -1 }, noValue },
		{ "no opcode", { 5, 2, 0, 6, 3 }, undefined },
		{ "no end of the statements", { 5, 2, 0 }, undefined },
		{ "the end of another block", { 5, 2, 0, 2, 3 }, undefined },
		{ "a jump behind the code", { 5, 2, 0, 4, 1000, 3 }, undefined },
		{ "a jump before the code", { 5, 2, 0, 4, -8, 3 }, undefined },
		{ "a skip behind the code", { ifInt, 2, 0, 1000, 2, 1, 8, 2, 2 }, undefined },
		{ "a skip back", { ifInt, 2, 1, 12, 2, 1, -28, 2, 2 }, undefined },
		{ "a skipped operand that never ends",
			{ 5, 2, 0, 5, andLogic, 2, 0, INT_MAX, 2, 1, 0, 3 }, undefined },
		{ "an endless loop", { 5, 2, 0, 4, 12, 3 }, "The program does not end" },
		{ "an address", { 4, 0, 2, 1, 0 }, undefined },
		{ "a literal that is cut off", { 2 }, "" }
	};
	for( const auto& [what, words, error] : cases ) {
		EXPECT_EQ( RunWords( words ), error ) << what;
	}
	// Each word 3 opens another expression inside the one before, so the depth has to be limited
	// by count.
	std::vector<int32_t> deep( 1'000'000, 3 );
	EXPECT_EQ( RunWords( deep ), "The program is nested too deeply" );
	CCode adapters = Variable<PTD_Logic>( 0 );
	for( int i = 0; i < 100; i++ ) {
		adapters = Adapter( Get( Gather ), adapters, Literal<PTD_Logic>( true ), 0 );
	}
	// Cuts the tail off a hundred adapters that stand one within the other, so the evaluation
	// meets the end of the code while they are still open.
	adapters.Words.resize( adapters.Words.size() - 100 );
	CTestProgram program( adapters );
	program.State.Variables.Push<PTD_Logic>( true );
	EXPECT_EQ( ErrorOf( [&] { program.Run<PTD_Logic>(); } ), undefined );
	EXPECT_EQ( ErrorOf( [&] { program.State.SetEntry( 1'000'000 ); } ), undefined );
}

// ---- Programs with random damage ------------------------------------------------------------------------------------

namespace {

// With all kinds of statements, expressions and literals. Its variables: an object, a truth value, and its own from 2
// on.
CCode Everything()
{
	enum { Again, Out };
	const CCode self = Variable<PTD_P_CExtendableBase>( 0 );
	const CCode text = Literal<PTD_CString>( "text" );
	const CCode yes = Literal<PTD_Logic>( true );
	// The block's result, which starts at 1. The undamaged call gives 2, so the sum is 3 after one
	// pass and the loop ends. The native function stands in the branch that isn't taken, so it
	// runs only after damage.
	const CCode count = Variable<PTD_int>( 2 );
	// The body's variables start at 3, and its second one, 4, is made empty and then set. End
	// removes them, so each pass finds the same numbers. Behind the loop the field must be created
	// before it is set and read; it is made as an int and then takes a text, the type in which it
	// is read.
	return Block( Drop( one ), {
		Label( Again ),
		JumpIfFalse( Operator( Get( And ), { IsLess( count, Literal<PTD_int>( 3 ) ), yes } ), Out ),
		Begin(),
			CreateVariable( text ),
			CreateVariable(),
			SetVariable( 4, Literal<PTD_CUnicodeString>( u"text" ) ),
			CreateVariable( Literal<PTD_CFuzzyIntRange>( { 1, 2, 3, 4 } ) ),
			CreateVariable( Literal<PTD_CLocalizerQualityCalculator>( {} ) ),
			SetVariable( 2, Sum( count, If( yes, Call( PTD_int, functionId, { one } ), Native<PTD_int>( 0 ) ) ) ),
			CreateVariable( Adapter( Get( Gather ), yes, Variable<PTD_Logic>( 1 ), 1 ) ),
		End(),
		Jump( Again ),
		Label( Out ),
		CreateField( PTD_int, self ),
		SetField( 0, self, Block( text, { CreateVariable( Literal<PTD_CContourPixel>( {} ) ) } ) ),
		CreateVariable( Operator( Get( Middle ), { Literal<PTD_CImageRect>( CImageRect( 0, 0, 9, 9 ) ),
			Literal<PTD_CFixedNumber>( CFixedNumber( 1 ) ), Literal<PTD_CFixedNumber>( CFixedNumber( 1 ) ) } ) ),
		CreateVariable( Field( PTD_CString, 0, self ) )
	} );
}

// The same words, with the targets of the jumps in place.
CCode AsWords( const CCode& code )
{
	// Compiling puts in the jump targets, so that damage can strike them like other words. The
	// compiled code must be as long as the words, as it is copied over them.
	CCode result( code.Type, {} );
	result.Words.resize( code.Words.size() );
	std::memcpy( result.Words.data(), code.Compile().Code.Begin(), code.Size() );
	return result;
}

// Makes random changes to the words of a program. All rounds draw from one sequence with a fixed
// start, so a round depends on those before it, but each run of the test repeats the same rounds
// in the same order.
class CDamage {
public:
	// Gives 0 to n - 1; n must not be 0, as it is the divisor.
	size_t Below( size_t n ) { return random() % n; }

	// Makes one change. The words must not be empty, and they never get fewer: one kind of change
	// adds a word and the others keep the number.
	void Do( std::vector<int32_t>& words )
	{
		const size_t place = Below( words.size() );
		int32_t& word = words[place];
		switch( Below( 6 ) ) {
			case 0:		// an instruction, an opcode, an index
				// From -1 to 14, so both an invalid index and small valid ones come up.
				word = static_cast<int32_t>( Below( 16 ) ) - 1;
				break;
			case 1:		// a place in the code
				// From 0 to a little behind the end: with 10 words, 0 to 47, where the code ends
				// at 40. Most of these places aren't at the start of a word.
				word = static_cast<int32_t>( Below( words.size() * sizeof( word ) + 8 ) );
				break;
			case 2:
				word ^= 1 << Below( 32 );
				break;
			case 3:
				word = words[Below( words.size() )];
				break;
			case 4:
				// What follows moves on by a word, so jumps to places behind it now lead one word
				// too early.
				words.insert( words.begin() + place, words[Below( words.size() )] );
				break;
			default:
				// The 3 at the end, which closes a block, makes up for the word taken out, so the
				// length stays and later changes always have words to work on.
				words.erase( words.begin() + place );
				words.push_back( 3 );
		}
	}

private:
	std::mt19937 random{ 1 };
};

std::string LoadAndRun( const uint8_t* bytes, int length )
{
	static constexpr NativePatternFunction functions[] = { []( CProgramState& state, CTypifiedObjectBase* out )
		{ NativeResult<PTD_int>( out ) = state.Variables.Get<PTD_int>( 2 ); } };
	static constexpr NativePatternModule module{ functions, 1, 1, nullptr };
	// Lives outside the lambda, so the fields the program has made are still there when an error
	// has ended the run.
	CVariablesStack object;
	const std::string error = ErrorOf( [&] {
		VObj::CMemoryFile file( bytes, length, u"program" );
		VObj::CArchive archive( file, VObj::CArchive::load );
		CProgramWithUserFunctions program;
		program.SerializeUserFunctions( archive );
		program.BindNativeCode( &module );
		CProgramState state;
		state.Init( program.Expression, nullptr, 0 );
		// The order gives the numbers that Everything relies on: the object is variable 0, the
		// truth value 1, and the program's own begin at 2.
		state.Variables.Push<PTD_P_CExtendableBase>( &object );
		state.Variables.Push<PTD_Logic>( true );
		Evaluate<PTD_int>( state );
	} );
	const CVariablesStack copy( object );		// what the program has left there is whole
	return error;
}

} // namespace

TEST( DamagedPrograms, AlwaysEnd )
{
	const CCode program = AsWords( Everything() );
	const CCode function = Block( Variable<PTD_int>( 0 ), { SetVariable( 1, Sum( Variable<PTD_int>( 0 ), one ) ) } );
	CDamage damage;
	for( const CTestDuration duration; !duration.IsOver(); ) {
		// Each round starts from whole copies, so damage doesn't pile up.
		CCode code = program;
		CTestFunction called{ functionId, PTD_int, { { PTD_int, false } }, function };
		const size_t changes = damage.Below( 5 );
		for( size_t i = 0; i < changes; i++ ) {
			// About one change in eight strikes the function's body instead of the main program.
			damage.Do( damage.Below( 8 ) == 0 ? called.body.Words : code.Words );
		}
		VObj::CMemoryFile file( u"program" );
		VObj::CArchive archive( file, VObj::CArchive::store );
		WriteProgram( archive, code, { called } );
		// The archive must be closed before the bytes are taken from the file.
		archive.Close();
		std::vector<uint8_t> bytes( file.Data(), file.Data() + file.Length() );
		const bool isFileDamaged = damage.Below( 8 ) == 0;
		if( isFileDamaged ) {
			// This may also strike what surrounds the code, such as counts and types, which
			// changes to the words don't reach.
			bytes[damage.Below( bytes.size() )] = static_cast<uint8_t>( damage.Below( 256 ) );
		}
		const std::string error = LoadAndRun( bytes.data(), static_cast<int>( bytes.size() ) );
		// Only a round without any change must run without an error. The others just have to come
		// back, with whatever result.
		EXPECT_TRUE( changes != 0 || isFileDamaged || error.empty() ) << error;
	}
}

TEST( CodeStream, HoldsWholeWords )
{
	CCodeStream code;
	// Five bytes are filled up with zeros to eight, so the next piece begins at a whole word and
	// the total is 8 + 4 = 12.
	code.AppendCodeData( "12345", 5 );
	code.AppendCodeData( "6789", 4 );
	EXPECT_EQ( code.Size(), 12 );
	// The literal is in two parts because a digit straight after \0 would be read as part of the
	// escape.
	EXPECT_EQ( std::memcmp( code.Begin(), "12345\0\0\0" "6789", 12 ), 0 );

	// A count of 5 with just four bytes behind it; the next one is -1.
	const uint8_t tooLong[] = { 5, 0, 0, 0, 1, 2, 3, 4 };
	const uint8_t negative[] = { 0xFF, 0xFF, 0xFF, 0xFF };
	const uint8_t none[] = { 0, 0, 0, 0 };
	auto load = [&]( const uint8_t* bytes, int length ) {
		VObj::CMemoryFile source( bytes, length, u"code" );
		VObj::CArchive archive( source, VObj::CArchive::load );
		code.SerializeCodeWords( archive );
	};
	EXPECT_EQ( ErrorOf( [&] { load( tooLong, 8 ); } ), "ERR_BAD_ARCHIVE" );
	EXPECT_EQ( ErrorOf( [&] { load( negative, 4 ); } ), "ERR_BAD_ARCHIVE" );
	// A count of 0 is valid and leaves the stream empty, whatever was appended before.
	load( none, 4 );
	EXPECT_TRUE( code.IsEmpty() );
}
