// What every statement, expression and operator of the language does.
#include "TestOperators.h"
#include <Interpreter/NativePatternModule.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>

using namespace Code;
using namespace TestOperators;

namespace {

CCode number( int value )
{
	return Literal<PTD_int>( value );
}

template<int N>
void expectLiteral( const typename CValueOf<N>::TValue& value, int size )
{
	const CCode code = Literal<N>( value );
	EXPECT_EQ( code.Size(), 4 + size );
	CTestProgram program( code );
	const auto result = program.Run<N>();
	EXPECT_TRUE( result == value );
	EXPECT_EQ( program.State.Position(), code.Size() );
}

const std::string noValue = ErrorOf( [] { ThrowInterpreterError( ERR_INTERPRETER_VARIABLE_HASNT_BEEN_INITIALIZED ); } );

} // namespace

TEST( Literals, AreValuesInWholeWords )
{
	expectLiteral<PTD_int>( -5, 4 );
	expectLiteral<PTD_TDistance>( Px( 3 ), 4 );
	expectLiteral<PTD_Logic>( true, 4 );
	expectLiteral<PTD_double>( 0.1, 8 );
	expectLiteral<PTD_CImageRect>( CImageRect( 1, -2, 3, 4 ), 8 );
	expectLiteral<PTD_CImageVector>( CImageVector( 70000, -1 ), 8 );
	expectLiteral<PTD_CQuality>( CQuality( 0.25 ), 8 );
	expectLiteral<PTD_CContourPixel>( CContourPixel(), 16 );
	expectLiteral<PTD_P_CHypothesis>( nullptr, 8 );
	expectLiteral<PTD_CString>( "", 4 );
	expectLiteral<PTD_CString>( "abc", 4 );
	expectLiteral<PTD_CString>( "abcd", 8 );
	expectLiteral<PTD_CUnicodeString>( u"а", 4 );
	expectLiteral<PTD_CUnicodeString>( u"абв", 8 );

	CTestProgram boundary( Literal<PTD_CFuzzyAngleBoundary>( CFuzzyAngleBoundary( -7, 9, CQuality( 0.5 ) ) ) );
	const auto b = boundary.Run<PTD_CFuzzyAngleBoundary>();
	EXPECT_TRUE( b.Lower() == -7 && b.Upper() == 9 && b.Quality().Double() == 0.5 );
	CTestProgram range( Literal<PTD_CFuzzyDistanceRange>(
		{ Px( 1 ), Px( 2 ), Px( 3 ), Px( 4 ), BEST_QUALITY, WORST_QUALITY } ) );
	const auto r = range.Run<PTD_CFuzzyDistanceRange>();
	EXPECT_TRUE( r.Point( 3 ) == Px( 4 ) && r.LeftQuality() == BEST_QUALITY && r.RightQuality() == WORST_QUALITY );
	CTestProgram fitting( Literal<PTD_CLocalizerQualityCalculator>( { CQuality( 0.5 ), 90, -45, CQuality( 0.75 ) } ) );
	const auto f = fitting.Run<PTD_CLocalizerQualityCalculator>();
	EXPECT_TRUE( f.Quality().Double() == 0.5 && f.Place() == 90 && f.SegmentDirection() == -45 );
	EXPECT_EQ( f.ShortChainPenalty().Double(), 0.75 );
	EXPECT_EQ( fitting.State.Position(), 36 );
}

TEST( Blocks, GiveWhatTheyLeaveInTheirVariable )
{
	const int set = FindOperator( "@setVariable", PTD_int ).HandlerIndex;
	CTestProgram program( CCode( PTD_int, { 5, 2, 0, 0, set, 0, 2, 7, 3 } ) );
	EXPECT_EQ( program.Run<PTD_int>(), 7 );
	EXPECT_EQ( program.State.Position(), 36 );
	EXPECT_EQ( program.State.Variables.Count(), 1 );		// the result's variable lives on

	const CCode leavesTwo = Block( number( 5 ), { CreateVariable( number( 1 ) ), CreateVariable() } );
	CTestProgram untouched( Sum( leavesTwo, number( 1 ) ) );
	EXPECT_EQ( untouched.Run<PTD_int>(), 6 );
	EXPECT_EQ( untouched.State.Variables.Count(), 1 );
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
	const CCode n = Variable<PTD_int>( 0 ), sum = Variable<PTD_int>( 1 ), i = Variable<PTD_int>( 2 );
	CTestProgram program( Block( number( 0 ), {
		CreateVariable( number( 0 ) ),
		Label( Again ),
		JumpIfFalse( IsLess( i, n ), Out ),
		Begin(),
			CreateVariable( Sum( sum, i ) ),
			SetVariable( 1, Variable<PTD_int>( 3 ) ),
			SetVariable( 2, Sum( i, number( 1 ) ) ),
		End(),
		Jump( Again ),
		Label( Out ),
		CreateVariable( number( 9 ) ),
		SetVariable( 3, sum )
	} ) );
	program.State.Variables.Push<PTD_int>( 100 );
	EXPECT_EQ( program.Run<PTD_int>(), 4950 );
	EXPECT_EQ( program.State.Variables.Count(), 2 );
}

TEST( Variables, AreEmptyUntilTheyAreSet )
{
	const CCode read = Variable<PTD_int>( 1 );
	auto run = [&]( std::initializer_list<CCode> statements ) {
		CTestProgram program( Block( number( 3 ), statements ) );
		return program.Run<PTD_int>();
	};
	EXPECT_EQ( ErrorOf( [&] { run( { CreateVariable(), SetVariable( 0, read ) } ); } ), noValue );
	EXPECT_EQ( ErrorOf( [&] { run( { SetVariable( 0, read ) } ); } ), noValue );
	EXPECT_EQ( run( { CreateVariable(), SetVariable( 1, number( 8 ) ), SetVariable( 0, read ) } ), 8 );
	const CCode angle = Literal<PTD_TAngle>( 8 );
	EXPECT_EQ( ErrorOf( [&] { run( { SetVariable( 0, angle ) } ); } ), "The value has another type" );
}

TEST( Operators, ReadTheirOperandsInOrder )
{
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
	const CCode bad = Operator( Get( Fail ), {} );
	const CCode badLogic = IsLess( bad, number( 0 ) );
	const struct { CCode code; bool value; } logic[] = {
		{ Operator( Get( And ), { no, badLogic } ), false }, { Operator( Get( And ), { yes, yes } ), true },
		{ Operator( Get( Or ), { yes, badLogic } ), true }, { Operator( Get( Or ), { no, no } ), false },
		{ If( no, badLogic, yes ), true }, { If( yes, no, badLogic ), false }
	};
	for( const auto& [code, value] : logic ) {
		CTestProgram program( code );
		EXPECT_EQ( program.Run<PTD_Logic>(), value );
		EXPECT_EQ( program.State.Position(), code.Size() );
	}
	CTestProgram sum( Sum( If( yes, number( 4 ), bad ), If( no, bad, number( 5 ) ) ) );
	EXPECT_EQ( sum.Run<PTD_int>(), 9 );
	CTestProgram needed( Operator( Get( And ), { yes, badLogic } ) );
	EXPECT_EQ( ErrorOf( [&] { needed.Run<PTD_Logic>(); } ), "evaluated" );
}

TEST( Operators, AdaptersGatherConditionsInAVariable )
{
	const CCode accumulator = Variable<PTD_Logic>( 0 );
	CTestProgram program( Adapter( Get( Gather ), Literal<PTD_Logic>( false ), accumulator, 0 ) );
	program.State.Variables.Push<PTD_Logic>( true );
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
	CTestProgram call( Method( PTD_CString, 6, self,
		{ Sum( number( 1 ), number( 2 ) ), Literal<PTD_CString>( "a" ), Literal<PTD_Logic>( true ) } ) );
	call.State.Variables.Push<PTD_P_CExtendableBase>( &object );
	EXPECT_EQ( call.Run<PTD_CString>(), "6 yes a3" );

	object.types.clear();
	CTestProgram simple( Method( PTD_CString, 7, self, {} ) );
	simple.State.Variables.Push<PTD_P_CExtendableBase>( &object );
	EXPECT_EQ( simple.Run<PTD_CString>(), "7" );
}

TEST( Objects, HaveFields )
{
	CVariablesStack object;
	const CCode self = Variable<PTD_P_CExtendableBase>( 0 );
	CTestProgram program( Block( number( 0 ), {
		CreateField( PTD_CString, self ),
		SetField( 0, self, number( 5 ) ),
		SetVariable( 1, Sum( Field( PTD_int, 0, self ), number( 1 ) ) )
	} ) );
	program.State.Variables.Push<PTD_P_CExtendableBase>( &object );
	EXPECT_EQ( program.Run<PTD_int>(), 6 );
	EXPECT_EQ( object.Get<PTD_int>( 0 ), 5 );
	EXPECT_EQ( CTypeInterpreter<PTD_int>::GetTypifiedField( object, 0 ), 5 );

	CTestProgram method( Method( PTD_int, 0, self, {} ) );
	method.State.Variables.Push<PTD_P_CExtendableBase>( &object );
	EXPECT_INTERNAL_ERROR( method.Run<PTD_int>() );
	CTestProgram null( Field( PTD_int, 0, Literal<PTD_P_CExtendableBase>( nullptr ) ) );
	EXPECT_EQ( ErrorOf( [&] { null.Run<PTD_int>(); } ), "Accessing null element" );
}

// ---- Native functions -----------------------------------------------------------------------------------------------

TEST( NativeCode, ReadsVariablesAndWritesTheResult )
{
	const NativePatternFunction functions[] = {
		[]( CProgramState& state, CTypifiedObjectBase* out )
			{ NativeResult<PTD_int>( out ) = state.Variables.Get<PTD_int>( 0 ) * 2; },
		nullptr };
	const NativePatternModule module{ functions, 2, 1, nullptr };
	auto run = [&]( const NativePatternModule* bound, const CCode& code ) {
		CTestProgram program( code );
		program.Expression.BindNativeCode( bound );
		program.State.Init( program.Expression, nullptr, 0 );
		program.State.Variables.Push<PTD_int>( 21 );
		return code.Type == PTD_int ? program.Run<PTD_int>() : program.Run<PTD_TAngle>();
	};
	const std::string notAvailable = "The native code patterns are not available";
	EXPECT_EQ( run( &module, Native<PTD_int>( 0 ) ), 42 );
	EXPECT_EQ( ErrorOf( [&] { run( nullptr, Native<PTD_int>( 0 ) ); } ), notAvailable );
	EXPECT_EQ( ErrorOf( [&] { run( &module, Native<PTD_int>( 1 ) ); } ), notAvailable );
	EXPECT_NE( ErrorOf( [&] { run( &module, Native<PTD_int>( 2 ) ); } ), "" );
	EXPECT_EQ( ErrorOf( [&] { run( &module, Native<PTD_TAngle>( 0 ) ); } ), "The value has another type" );
}

// ---- Positions of errors --------------------------------------------------------------------------------------------

TEST( Errors, TellTheLine )
{
	const CCode bad = Operator( Get( Fail ), {} );
	CTestProgram program( Sum( Sum( number( 1 ), number( 2 ) ), bad ) );
	const int failure = program.Expression.Code.Size();
	auto lineAt = [&]( std::initializer_list<CSourceLine> lines ) {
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
		return 0;
	};
	constexpr int none = CSourceLine::NoLine;
	EXPECT_EQ( lineAt( {} ), -1 );
	EXPECT_EQ( lineAt( { { 0, u"unit", 10 }, { 8, u"unit", none }, { failure + 4, u"unit", 30 } } ), 10 );
	EXPECT_EQ( lineAt( { { 0, u"unit", 10 }, { failure, u"unit", 20 }, { failure + 4, u"unit", 30 } } ), 20 );
	EXPECT_EQ( lineAt( { { 0, u"unit", none }, { 4, u"unit", none }, { failure + 4, u"unit", 30 } } ), -1 );
}

TEST( Errors, OfBoxesAreInternal )
{
	CTestProgram literal( Do( CCode( PTD_Void, { 2, 0 } ) ) );
	literal.State.SetEntry( 4 );
	EXPECT_INTERNAL_ERROR( EvaluateVoid( literal.State ) );
	CTestProgram create( CreateVariable() );
	create.State.SetEntry( 4 );
	CTypifiedObject<PTD_Void> box;
	EXPECT_INTERNAL_ERROR( EvaluateExpression( TypeInterpreters[PTD_Void], create.State, &box ) );
	CProgramState state;
	EXPECT_INTERNAL_ERROR( state.Init( CCompiledExpression(), nullptr, 0 ) );
}
