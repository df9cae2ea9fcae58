// What every statement, expression and operator of the language does.
#include "TestOperators.h"
#include <Interpreter/NativePatternModule.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>

using namespace Code;
using namespace TestOperators;

namespace {

CCode Number( int value )
{
	return Literal<PTD_int>( value );
}

// Writes a value as a literal and reads it back. The size is that of the value alone, without the
// four bytes of the instruction. The place after the run must be the end of the code, or the next
// instruction would be read from the middle of a value.
template<int N>
void ExpectLiteral( const typename CValueOf<N>::TValue& value, int size )
{
	const CCode code = Literal<N>( value );
	EXPECT_EQ( code.Size(), 4 + size );
	CTestProgram program( code );
	const auto result = program.Run<N>();
	EXPECT_TRUE( result == value );
	EXPECT_EQ( program.State.Position(), code.Size() );
}

// All the words must be read, and writing the value must give as many.
template<int N>
typename CValueOf<N>::TValue LiteralOfWords( std::initializer_list<int32_t> words )
{
	// The instruction word that ExpectLiteral gets from Literal is put here by hand, followed by
	// the words of the value.
	constexpr int readLiteral = 2;
	CCode code( static_cast<TTypeId>( N ), { readLiteral } );
	code += CCode( PTD_Void, words );
	CTestProgram program( code );
	const auto value = program.Run<N>();
	EXPECT_EQ( program.State.Position(), code.Size() );
	// Only the sizes are compared, as a stored form may hold words that don't belong to the value.
	EXPECT_EQ( Literal<N>( value ).Size(), code.Size() );
	return value;
}

// Taken from the thrown error, so the tests don't repeat its wording.
const std::string noValue = ErrorOf( [] { ThrowInterpreterError( ERR_INTERPRETER_VARIABLE_HASNT_BEEN_INITIALIZED ); } );

} // namespace

TEST( Literals, AreValuesInWholeWords )
{
	ExpectLiteral<PTD_int>( -5, 4 );
	ExpectLiteral<PTD_TDistance>( Px( 3 ), 4 );
	ExpectLiteral<PTD_Logic>( true, 4 );
	ExpectLiteral<PTD_double>( 0.1, 8 );
	// Four coordinates of two bytes each. The vector below needs a word for each of its two, as
	// 70000 doesn't fit in 16 bits.
	ExpectLiteral<PTD_CImageRect>( CImageRect( 1, -2, 3, 4 ), 8 );
	ExpectLiteral<PTD_CImageVector>( CImageVector( 70000, -1 ), 8 );
	ExpectLiteral<PTD_CQuality>( CQuality( 0.25 ), 8 );
	ExpectLiteral<PTD_CContourPixel>( CContourPixel(), 16 );
	ExpectLiteral<PTD_P_CHypothesis>( nullptr, 8 );
	// A closing zero is counted and the whole is filled up to words: "abc" takes 4 bytes, "abcd" 5
	// and so 8. In the Unicode strings below each character takes two bytes, so three with their
	// zero fill 8.
	ExpectLiteral<PTD_CString>( "", 4 );
	ExpectLiteral<PTD_CString>( "abc", 4 );
	ExpectLiteral<PTD_CString>( "abcd", 8 );
	ExpectLiteral<PTD_CUnicodeString>( u"а", 4 );
	ExpectLiteral<PTD_CUnicodeString>( u"абв", 8 );
}

// Word by word as they stand in files, so that reading and writing can't share a mistake.
TEST( Literals, HaveTheirStoredForms )
{
	constexpr int32_t quarter = 0x3FD00000, half = 0x3FE00000;		// the high words of these doubles
	// Two 16-bit numbers in a word, the first in the low half. The mask keeps a negative low one
	// from reaching into the high half: pair( -1, 2 ) is 131072 + 65535 = 196607.
	const auto pair = []( int low, int high ) { return high * 65536 + ( low & 0xFFFF ); };

	EXPECT_EQ( LiteralOfWords<PTD_CImagePoint>( { pair( -1, 2 ) } ), CImagePoint( -1, 2 ) );
	const CImageSegment segment = LiteralOfWords<PTD_CImageSegment>( { pair( 1, 2 ), pair( 3, 4 ) } );
	EXPECT_TRUE( segment.source == CImagePoint( 1, 2 ) && segment.dest == CImagePoint( 3, 4 ) );
	const CImageRect rect = LiteralOfWords<PTD_CImageRect>( { pair( 1, -2 ), pair( 3, 4 ) } );
	EXPECT_TRUE( rect.left == 1 && rect.top == -2 && rect.right == 3 && rect.bottom == 4 );
	const CImageLine line = LiteralOfWords<PTD_CImageLine>( { pair( 5, 6 ), -45 } );
	EXPECT_TRUE( line.GetPoint() == CImagePoint( 5, 6 ) && line.GetAngle() == -45 );
	const CImageVector vector = LiteralOfWords<PTD_CImageVector>( { 70000, -1 } );
	EXPECT_TRUE( vector.GetX() == 70000 && vector.GetY() == -1 );
	// Only the lowest byte counts, and it is 0 here; the others may hold anything.
	EXPECT_FALSE( LiteralOfWords<PTD_Logic>( { 0x7F7F7F00 } ) );

	// Two whole numbers, then a double with its low word first, so 0 and half make 0.5.
	const auto boundary = LiteralOfWords<PTD_CFuzzyAngleBoundary>( { -7, 9, 0, half } );
	EXPECT_TRUE( boundary.Lower() == -7 && boundary.Upper() == 9 && boundary.Quality().Double() == 0.5 );
	// Distances are stored in 1024ths of a pixel, so 1024 to 4096 are the points at 1 to 4 pixels.
	const auto range = LiteralOfWords<PTD_CFuzzyDistanceRange>( { 1024, 2048, 3072, 4096, 0, half, 0, quarter } );
	for( int i = 0; i < 4; i++ ) {
		EXPECT_EQ( range.Point( i ), Px( i + 1 ) );
	}
	EXPECT_TRUE( range.LeftQuality().Double() == 0.5 && range.RightQuality().Double() == 0.25 );

	// The three words of 7 must be passed over: no value comes from them, and the owner is null in
	// spite of them.
	const auto fitting = LiteralOfWords<PTD_CLocalizerQualityCalculator>( { 0, half, pair( -45, 90 ), 7, 7, 7, 0, quarter } );
	EXPECT_TRUE( fitting.Quality().Double() == 0.5 && fitting.ShortChainPenalty().Double() == 0.25 );
	EXPECT_TRUE( fitting.SegmentDirection() == -45 && fitting.Place() == 90 && fitting.Owner() == nullptr );
}

TEST( Blocks, GiveWhatTheyLeaveInTheirVariable )
{
	const int set = FindOperator( "@setVariable", PTD_int ).HandlerIndex;
	// The block, its first value as the literal 0, a statement that sets variable 0 to the literal
	// 7, and the 3 that ends the block: nine words, thus the 36 bytes below.
	CTestProgram program( CCode( PTD_int, { 5, 2, 0, 0, set, 0, 2, 7, 3 } ) );
	EXPECT_EQ( program.Run<PTD_int>(), 7 );
	EXPECT_EQ( program.State.Position(), 36 );
	EXPECT_EQ( program.State.Variables.Count(), 1 );		// the result's variable lives on

	// The block makes two variables that no statement removes, so its end has to do it. The sum
	// can then go on with its second operand, and just the variable of the result is left.
	const CCode leavesTwo = Block( Number( 5 ), { CreateVariable( Number( 1 ) ), CreateVariable() } );
	CTestProgram untouched( Sum( leavesTwo, Number( 1 ) ) );
	EXPECT_EQ( untouched.Run<PTD_int>(), 6 );
	EXPECT_EQ( untouched.State.Variables.Count(), 1 );
	// Drop takes away the variable of the result as well, while the value itself is still given.
	CTestProgram dropped( Drop( leavesTwo ) );
	EXPECT_EQ( dropped.Run<PTD_int>(), 5 );
	EXPECT_EQ( dropped.State.Variables.Count(), 0 );

	CTestProgram empty( Literal<PTD_int>( 0 ) );
	EXPECT_EQ( empty.State.Variables.Count(), 0 );
}

// Sums the numbers below n; the variable that the loop's body makes is gone at each pass.
TEST( Blocks, Loop )
{
	enum { Again, Out };
	// The caller's number is variable 0, the block's result 1, and the first variable made inside
	// it 2. The one made in the body is 3 on each pass. Were it not removed, 3 would still be the
	// 0 of the first pass and the sum would stay 0.
	const CCode n = Variable<PTD_int>( 0 ), sum = Variable<PTD_int>( 1 ), i = Variable<PTD_int>( 2 );
	CTestProgram program( Block( Number( 0 ), {
		CreateVariable( Number( 0 ) ),
		Label( Again ),
		JumpIfFalse( IsLess( i, n ), Out ),
		Begin(),
			CreateVariable( Sum( sum, i ) ),
			SetVariable( 1, Variable<PTD_int>( 3 ) ),
			SetVariable( 2, Sum( i, Number( 1 ) ) ),
		End(),
		Jump( Again ),
		Label( Out ),
		CreateVariable( Number( 9 ) ),
		SetVariable( 3, sum )
	} ) );
	program.State.Variables.Push<PTD_int>( 100 );
	// 0 + 1 + ... + 99 = 4950. Setting variable 3 behind the loop must not touch the result, and
	// at the end only the number and the result are left.
	EXPECT_EQ( program.Run<PTD_int>(), 4950 );
	EXPECT_EQ( program.State.Variables.Count(), 2 );
}

TEST( Variables, AreEmptyUntilTheyAreSet )
{
	// Variable 0 is the result of the block, so 1 is the first that its statements make.
	const CCode read = Variable<PTD_int>( 1 );
	auto run = [&]( std::initializer_list<CCode> statements ) {
		CTestProgram program( Block( Number( 3 ), statements ) );
		return program.Run<PTD_int>();
	};
	EXPECT_EQ( ErrorOf( [&] { run( { CreateVariable(), SetVariable( 0, read ) } ); } ), noValue );
	// Here variable 1 was never made, which gives the same error as one that is made but not set.
	EXPECT_EQ( ErrorOf( [&] { run( { SetVariable( 0, read ) } ); } ), noValue );
	EXPECT_EQ( run( { CreateVariable(), SetVariable( 1, Number( 8 ) ), SetVariable( 0, read ) } ), 8 );
	// The angle 8 isn't taken for the number 8: a value must have the very type that is asked for.
	const CCode angle = Literal<PTD_TAngle>( 8 );
	EXPECT_EQ( ErrorOf( [&] { run( { SetVariable( 0, angle ) } ); } ), "The value has another type" );
}

TEST( Operators, ReadTheirOperandsInOrder )
{
	// Half of the width 100 and the whole of the height 10 give (50, 10). Factors in the wrong
	// order would give (100, 5), so a swap can't go unseen.
	CTestProgram middle( Operator( Get( Middle ), { Literal<PTD_CImageRect>( CImageRect( 0, 0, 100, 10 ) ),
		Literal<PTD_CFixedNumber>( CFixedNumber( 0.5 ) ), Literal<PTD_CFixedNumber>( CFixedNumber( 1 ) ) } ) );
	EXPECT_EQ( middle.Run<PTD_CImagePoint>(), CImagePoint( 50, 10 ) );
	CTestProgram null( Operator( Get( IsThere ), { Literal<PTD_P_CHypothesis>( nullptr ) } ) );
	EXPECT_EQ( ErrorOf( [&] { null.Run<PTD_Logic>(); } ), "Accessing null element" );
}

// What isn't evaluated would raise an error.
TEST( Operators, EvaluateOnlyWhatIsNeeded )
{
	const CCode yes = Literal<PTD_Logic>( true ), no = Literal<PTD_Logic>( false );
	// Raises the error "evaluated" as soon as it is run. The comparison below turns it into a
	// truth value without hiding the error.
	const CCode bad = Operator( Get( Fail ), {} );
	const CCode badLogic = IsLess( bad, Number( 0 ) );
	const struct { CCode code; bool value; } logic[] = {
		{ Operator( Get( And ), { no, badLogic } ), false }, { Operator( Get( And ), { yes, yes } ), true },
		{ Operator( Get( Or ), { yes, badLogic } ), true }, { Operator( Get( Or ), { no, no } ), false },
		{ If( no, badLogic, yes ), true }, { If( yes, no, badLogic ), false }
	};
	for( const auto& [code, value] : logic ) {
		CTestProgram program( code );
		EXPECT_EQ( program.Run<PTD_Logic>(), value );
		// A skipped operand must still be passed over, so the place is the end of the code
		// whichever branch was taken.
		EXPECT_EQ( program.State.Position(), code.Size() );
	}
	// The second If can start at the right place only if the first has jumped over its unused
	// branch: 4 + 5 = 9.
	CTestProgram sum( Sum( If( yes, Number( 4 ), bad ), If( no, bad, Number( 5 ) ) ) );
	EXPECT_EQ( sum.Run<PTD_int>(), 9 );
	// The counterpart: the second operand is needed here and its error comes through, so the cases
	// above don't pass by chance.
	CTestProgram needed( Operator( Get( And ), { yes, badLogic } ) );
	EXPECT_EQ( ErrorOf( [&] { needed.Run<PTD_Logic>(); } ), "evaluated" );
}

TEST( Operators, AdaptersGatherConditionsInAVariable )
{
	const CCode accumulator = Variable<PTD_Logic>( 0 );
	CTestProgram program( Adapter( Get( Gather ), Literal<PTD_Logic>( false ), accumulator, 0 ) );
	program.State.Variables.Push<PTD_Logic>( true );
	// The adapter gives true though its condition is false; the false is found in variable 0,
	// which held true before.
	EXPECT_TRUE( program.Run<PTD_Logic>() );
	EXPECT_FALSE( program.State.Variables.Get<PTD_Logic>( 0 ) );
	EXPECT_EQ( program.State.Position(), 24 );
}

// ---- Objects with fields and methods --------------------------------------------------------------------------------

namespace {

// Its only method takes a number, a text and a truth value.
class CObjectWithMethod : public CExtendableBase {
public:
	std::vector<TTypeId> types{ PTD_int, PTD_CString, PTD_Logic };

	void GetField( int, CTypifiedObjectBase& ) override {}
	void CreateField( const CTypeDescription& ) override {}
	void SetField( int, const CTypifiedObjectBase& ) override {}
	void GetMethodArgumentTypes( int, VObj::CArray<TTypeId>& result ) override { result = types; }
	void CallMethod( int method, std::span<CTypifiedObjectBase* const> arguments, CTypifiedObjectBase& out ) override
	{
		// The arguments come last one first: the truth value is number 0 and the int number 2,
		// against the order of the types. The caller's box for the result must already be one for
		// a string.
		std::string text = std::to_string( method );
		if( !arguments.empty() ) {
			text += ValueOf<PTD_Logic>( *arguments[0] ) ? " yes " : " no ";
			text += ValueOf<PTD_CString>( *arguments[1] );
			text += std::to_string( ValueOf<PTD_int>( *arguments[2] ) );
		}
		ValueOf<PTD_CString>( out ) = text;
	}
};

} // namespace

TEST( Objects, HaveMethods )
{
	CObjectWithMethod object;
	const CCode self = Variable<PTD_P_CExtendableBase>( 0 );
	// The operands stand in the order of the types: 1 + 2, "a" and true. Method 6 puts them
	// together as "6 yes a3".
	CTestProgram call( Method( PTD_CString, 6, self,
		{ Sum( Number( 1 ), Number( 2 ) ), Literal<PTD_CString>( "a" ), Literal<PTD_Logic>( true ) } ) );
	call.State.Variables.Push<PTD_P_CExtendableBase>( &object );
	EXPECT_EQ( call.Run<PTD_CString>(), "6 yes a3" );

	// Without types the method takes no arguments, and the object gets an empty span.
	object.types.clear();
	CTestProgram simple( Method( PTD_CString, 7, self, {} ) );
	simple.State.Variables.Push<PTD_P_CExtendableBase>( &object );
	EXPECT_EQ( simple.Run<PTD_CString>(), "7" );
}

TEST( Objects, HaveFields )
{
	CVariablesStack object;
	const CCode self = Variable<PTD_P_CExtendableBase>( 0 );
	// The field is made for a string but then set to 5 and read as an int: setting it replaces the
	// type too. The result is 5 + 1 = 6.
	CTestProgram program( Block( Number( 0 ), {
		CreateField( PTD_CString, self ),
		SetField( 0, self, Number( 5 ) ),
		SetVariable( 1, Sum( Field( PTD_int, 0, self ), Number( 1 ) ) )
	} ) );
	program.State.Variables.Push<PTD_P_CExtendableBase>( &object );
	EXPECT_EQ( program.Run<PTD_int>(), 6 );
	// The field belongs to the object and not to the program, so it is still there after the run.
	EXPECT_EQ( object.Get<PTD_int>( 0 ), 5 );
	EXPECT_EQ( CTypeInterpreter<PTD_int>::GetTypifiedField( object, 0 ), 5 );

	// This kind of object has fields but no methods, so calling one is an internal error, unlike
	// the null object below, which a program can bring about.
	CTestProgram method( Method( PTD_int, 0, self, {} ) );
	method.State.Variables.Push<PTD_P_CExtendableBase>( &object );
	EXPECT_INTERNAL_ERROR( method.Run<PTD_int>() );
	CTestProgram null( Field( PTD_int, 0, Literal<PTD_P_CExtendableBase>( nullptr ) ) );
	EXPECT_EQ( ErrorOf( [&] { null.Run<PTD_int>(); } ), "Accessing null element" );
}

// ---- Native functions -----------------------------------------------------------------------------------------------

TEST( NativeCode, ReadsVariablesAndWritesTheResult )
{
	// The first function doubles variable 0 and the second place is null, so the number 1 is
	// within the table but has nothing to call.
	const NativePatternFunction functions[] = {
		[]( CProgramState& state, CTypifiedObjectBase* out )
			{ NativeResult<PTD_int>( out ) = state.Variables.Get<PTD_int>( 0 ) * 2; },
		nullptr };
	const NativePatternModule module{ functions, 2, 1, nullptr };
	auto run = [&]( const NativePatternModule* bound, const CCode& code ) {
		CTestProgram program( code );
		program.Expression.BindNativeCode( bound );
		// The state is set up again once the functions are bound, and the variable is pushed after
		// that.
		program.State.Init( program.Expression, nullptr, 0 );
		program.State.Variables.Push<PTD_int>( 21 );
		return code.Type == PTD_int ? program.Run<PTD_int>() : program.Run<PTD_TAngle>();
	};
	const std::string notAvailable = "The native code patterns are not available";
	EXPECT_EQ( run( &module, Native<PTD_int>( 0 ) ), 42 );
	EXPECT_EQ( ErrorOf( [&] { run( nullptr, Native<PTD_int>( 0 ) ); } ), notAvailable );
	EXPECT_EQ( ErrorOf( [&] { run( &module, Native<PTD_int>( 1 ) ); } ), notAvailable );
	// Number 2 lies behind the table of two; any error will do here.
	EXPECT_NE( ErrorOf( [&] { run( &module, Native<PTD_int>( 2 ) ); } ), "" );
	// The function writes an int where an angle is asked for, which the access to the result
	// refuses.
	EXPECT_EQ( ErrorOf( [&] { run( &module, Native<PTD_TAngle>( 0 ) ); } ), "The value has another type" );
}

// ---- Positions of errors --------------------------------------------------------------------------------------------

TEST( Errors, TellTheLine )
{
	const CCode bad = Operator( Get( Fail ), {} );
	CTestProgram program( Sum( Sum( Number( 1 ), Number( 2 ) ), bad ) );
	// The failing operator is the last instruction, so the place reached when it throws is the end
	// of the code.
	const int failure = program.Expression.Code.Size();
	auto lineAt = [&]( std::initializer_list<CSourceLine> lines ) {
		// Each call puts in another table of lines and sets up the state anew, with 77 as the
		// context that the error must carry.
		program.Expression.SourceLines = lines;
		program.State.Init( program.Expression, &program.Expression.SourceLines, 77 );
		try {
			program.Run<PTD_int>();
		} catch( VObj::CException* e ) {
			const VObj::CCaughtException caught( e );
			const auto& error = dynamic_cast<const CInterpreterError&>( *e );
			EXPECT_EQ( error.Context(), 77u );
			EXPECT_EQ( error.UnitName(), error.Line() == -1 ? u"" : u"unit" );
			return error.Line();
		}
		// Reached only if nothing was thrown; none of the expected lines is 0, so the comparison
		// then fails.
		return 0;
	};
	constexpr int none = CSourceLine::NoLine;
	EXPECT_EQ( lineAt( {} ), -1 );
	// The last entry not behind the failure counts, and one without a line is passed over in
	// favour of an earlier one. An entry right at the failure, as in the next case, is taken; one
	// four bytes behind it is not.
	EXPECT_EQ( lineAt( { { 0, u"unit", 10 }, { 8, u"unit", none }, { failure + 4, u"unit", 30 } } ), 10 );
	EXPECT_EQ( lineAt( { { 0, u"unit", 10 }, { failure, u"unit", 20 }, { failure + 4, u"unit", 30 } } ), 20 );
	// If no entry up to the failure has a line, the answer is -1, as with an empty table.
	EXPECT_EQ( lineAt( { { 0, u"unit", none }, { 4, u"unit", none }, { failure + 4, u"unit", 30 } } ), -1 );
}

TEST( Errors, OfBoxesAreInternal )
{
	CTestProgram literal( Do( CCode( PTD_Void, { 2, 0 } ) ) );
	// Entry 4 is the second word, so the run starts at the literal itself and not at the statement
	// around it. A literal without a type of value can't be read.
	literal.State.SetEntry( 4 );
	EXPECT_INTERNAL_ERROR( EvaluateVoid( literal.State ) );
	CTestProgram create( CreateVariable() );
	create.State.SetEntry( 4 );
	// A box that can't hold a value: evaluating into it has to fail as an internal error, not as
	// an error of the program.
	CTypifiedObject<PTD_Void> box;
	EXPECT_INTERNAL_ERROR( EvaluateExpression( TypeInterpreters[PTD_Void], create.State, &box ) );
	CProgramState state;
	// An expression without code has no first instruction, so the state refuses it before anything
	// runs.
	EXPECT_INTERNAL_ERROR( state.Init( CCompiledExpression(), nullptr, 0 ) );
}
