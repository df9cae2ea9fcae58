/*
 * Checks the values that programs work on, from single typed boxes through the interpreters that
 * construct, copy and destroy raw values to the stack that holds variables. Types are told apart
 * by their identifier and not by their C++ type. The stack tests rely on this as well, since a
 * variable is read back under the type it was stored with.
 */
#include <Interpreter/TypeDescription.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>

// Zeroed memory wouldn't do as a start: qualities begin at -1 and the place at
// INVALID_ANGLE_VALUE, while the vector does begin at 0, 0.
TEST( TypifiedObject, StartsWithoutQualityAndDirection )
{
	EXPECT_EQ( CTypifiedObject<PTD_CQuality>().Value.Double(), -1.0 );
	EXPECT_EQ( CTypifiedObject<PTD_CFuzzyAngleBoundary>().Value.Quality().Double(), -1.0 );
	EXPECT_EQ( CTypifiedObject<PTD_CFuzzyCoordXRange>().Value.RightQuality().Double(), -1.0 );
	EXPECT_EQ( CTypifiedObject<PTD_CImageVector>().Value, CImageVector( 0, 0 ) );
	EXPECT_EQ( CTypifiedObject<PTD_CLocalizerQualityCalculator>().Value.Place(), INVALID_ANGLE_VALUE );
	EXPECT_FALSE( CTypifiedObject<PTD_CContourPixel>().Value.IsDefined() );
}

TEST( TypifiedObject, CopiesAreIndependentAndOfOneType )
{
	CTypifiedObject<PTD_CString> text( "abc" );
	const auto clone = text.Clone();
	text.Value = "";
	EXPECT_EQ( ValueOf<PTD_CString>( *clone ), "abc" );
	text.Assign( *clone );
	EXPECT_EQ( text.Value, "abc" );

	// Both are an int in C++.
	CTypifiedObject<PTD_TAngle> angle( 90 );
	const CTypifiedObject<PTD_TDirection> direction( 45 );
	// The type is checked before anything is written, so the angle is still 90 after the failed
	// assignment.
	EXPECT_EQ( ErrorOf( [&] { angle.Assign( direction ); } ), "The value has another type" );
	EXPECT_EQ( ErrorOf( [&] { ValueOf<PTD_int>( angle ); } ), "The value has another type" );
	EXPECT_EQ( angle.Value, 90 );
}

// The owner belongs to the place, not to the value.
TEST( TypifiedObject, FittingParametersKeepTheirOwner )
{
	// A made-up address that isn't null; the test only compares it.
	CLocalizationConstraint* const owner = reinterpret_cast<CLocalizationConstraint*>( 8 );
	CTypifiedObject<PTD_CLocalizerQualityCalculator> target;
	target.Value.SetOwner( owner );
	const CTypifiedObject<PTD_CLocalizerQualityCalculator> source( NewLocalizerQualityCalculator( BEST_QUALITY, 90 ) );
	// Takes over the place, 90, but not the source's missing owner. A clone is a new place and
	// therefore starts without an owner, even though its original has one.
	target.Assign( source );
	EXPECT_EQ( target.Value.Owner(), owner );
	EXPECT_EQ( target.Value.Place(), 90 );
	EXPECT_EQ( ValueOf<PTD_CLocalizerQualityCalculator>( *target.Clone() ).Owner(), nullptr );
}

TEST( TypeInterpreter, KnowsItsValues )
{
	// These are the sizes of a 64-bit build, where a pointer takes 8 bytes.
	const struct { TTypeId type; uint32_t size; } sizes[] = { { PTD_Void, 4 }, { PTD_CString, 8 }, { PTD_Logic, 1 },
		{ PTD_CImagePoint, 4 }, { PTD_CImageRect, 8 }, { PTD_CContourPixel, 16 }, { PTD_CFuzzyIntBoundary, 16 },
		{ PTD_CFuzzyIntRange, 32 }, { PTD_CLocalizerQualityCalculator, 32 }, { PTD_P_CArcHypothesis, 8 } };
	for( const auto& [type, size] : sizes ) {
		EXPECT_EQ( TypeInterpreters[type].ValueSize, size ) << PredefinedTypeTable[type].GetNativeCodeName();
	}
	for( int type = 0; type < PTD_Count; type++ ) {
		CPredefinedTypeInterpreter& interpreter = TypeInterpreters[type];
		EXPECT_EQ( interpreter.TypeId, type );
		EXPECT_EQ( PredefinedTypeTable[type].TypeId(), type );
		const auto box = interpreter.CreateTypifiedObject();
		EXPECT_EQ( box->GetTypeInterpreter(), &interpreter );

		// Two raw slots of 32 bytes, the greatest size in the list above. A type with a larger
		// value would need larger slots here.
		alignas( 8 ) char storage[2][32];
		// Constructing and copying have to accept a null target. After that the order matters:
		// slot 0 must hold a value before it is copied, the copy itself constructs slot 1, and
		// both are destroyed at the end.
		interpreter.ConstructValue( nullptr );
		interpreter.ConstructValue( storage[0] );
		interpreter.CopyValue( nullptr, storage[0] );
		interpreter.CopyValue( storage[1], storage[0] );
		interpreter.DestroyValue( storage[0] );
		interpreter.DestroyValue( storage[1] );
	}
}

// They lie in place up to a number and in blocks behind it.
TEST( VariablesStack, KeepsVariablesWhereTheyAre )
{
	// Room for two variables in place, so that most of the 50 pushed below lie in blocks.
	CVariable places[2];
	CVariablesStack variables( places, 2 );
	// Each push returns the new variable's index. Every third variable, from 0 to 48, stays empty,
	// and the others hold their own index as text, such as "47" at 47.
	for( int i = 0; i < 50; i++ ) {
		EXPECT_EQ( i % 3 == 0 ? variables.PushEmptyVariable() : variables.Push<PTD_CString>( std::to_string( i ) ), i );
	}
	const std::string empty =
		ErrorOf( [] { ThrowInterpreterError( ERR_INTERPRETER_VARIABLE_HASNT_BEEN_INITIALIZED ); } );
	// Indices 0, 3 and 48 exist but are empty, while -1, 50 and INT_MAX lie outside; both kinds
	// give the same error.
	for( const int index : { -1, 0, 3, 48, 50, INT_MAX } ) {
		EXPECT_EQ( ErrorOf( [&] { variables.GetVariable( index ); } ), empty ) << index;
	}
	const CTypifiedObjectBase* const box = &variables.GetVariable( 47 );
	variables.SetVariable( 48, CTypifiedObject<PTD_int>( 7 ) );
	// A value of the same type is assigned into the existing box, so references to the variable
	// stay good.
	variables.SetVariable( 47, CTypifiedObject<PTD_CString>( "new" ) );
	EXPECT_EQ( &variables.GetVariable( 47 ), box );
	EXPECT_EQ( ErrorOf( [&] { variables.Set<PTD_int>( 50, 1 ); } ), empty );

	const CVariablesStack copy( variables );
	// The argument is the number of variables to keep, not to remove. The copy has boxes of its
	// own and keeps all 50. Asking to keep 2 when 1 is left is an error.
	variables.DeleteVariables( 1 );
	EXPECT_EQ( variables.Count(), 1 );
	EXPECT_EQ( copy.Count(), 50 );
	EXPECT_TRUE( copy.IsVariableEmpty( 0 ) );
	EXPECT_EQ( copy.Get<PTD_CString>( 1 ), "1" );
	EXPECT_EQ( copy.Get<PTD_CString>( 47 ), "new" );
	EXPECT_EQ( copy.Get<PTD_int>( 48 ), 7 );
	EXPECT_INTERNAL_ERROR( variables.DeleteVariables( 2 ) );
}

TEST( VariablesStack, FindsTheImageTools )
{
	CProgramState state;
	state.Variables.PushEmptyVariable();
	EXPECT_EQ( FindImageToolsVariable( state.Variables ), -1 );
	EXPECT_NE( ErrorOf( [&] { FindImageTools( state ); } ), "" );
	CImageTools* const tools = reinterpret_cast<CImageTools*>( 8 );
	state.Variables.Push<PTD_P_CImageTools>( tools );
	EXPECT_EQ( FindImageTools( state ), tools );
	// The variable is still there but holds null, which is reported just like an empty variable.
	state.Variables.Set<PTD_P_CImageTools>( 1, nullptr );
	EXPECT_EQ( ErrorOf( [&] { FindImageTools( state ); } ), ErrorOf( [&] { state.Variables.GetVariable( 0 ); } ) );
	// Now places 1 and 2 both have the type. The null in the first doesn't make the search
	// unambiguous, so it is an error.
	state.Variables.Push<PTD_P_CImageTools>( tools );
	EXPECT_INTERNAL_ERROR( FindImageToolsVariable( state.Variables ) );
}
