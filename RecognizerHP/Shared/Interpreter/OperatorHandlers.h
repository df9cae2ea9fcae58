// From a row of an operator table to a record and its handler: the C++ expression of an operator is its text and its
// code at once, so what an operator does when it is interpreted can't differ from what it does in native code.
//
//	METHOD( 1131, CContourPixel, "Экстремум_контура_в_прямоугольнике", ( P_CImageTools, CImageRect, TDirection ),
//		( _0 )->ExtremumInRect( ( _1 ), ( _2 ) ) )
//
// The operands _0, _1 and so on have the listed types; imageTools_ stands for the image tools of the running program.
// The handler reads all operands into boxes of its own, refuses null pointers, computes the expression and stores the
// result.
#pragma once
#include <Interpreter/Interpreter.h>
#include <Interpreter/OperationTable.h>
#include <type_traits>
#include <utility>

enum TReading { LastFirst, FirstFirst };	// the order in which the operands stand in the code
enum TNull { NotNull, OrNull };				// whether a null pointer may reach the expression

// What imageTools_ is in an expression: looked up when it is used, and so after all operands have been read.
struct CImageToolsVariable {
	const CProgramState& state;
	CImageTools* operator->() const { return FindImageTools( state ); }
};

// The value of an expression as the record's type. Where a length is wanted, an int counts pixels: the difference of
// two coordinates, or the constant "1". Nowhere else does one turn into the other unseen.
template<class T, class V>
T As( V&& value )
{
	if constexpr( std::is_same_v<T, TDistance> && std::is_same_v<std::decay_t<V>, int> ) {
		return Px( value );
	} else {
		return std::forward<V>( value );
	}
}

template<class V>
void CheckNull( const V& value )
{
	if constexpr( std::is_pointer_v<V> ) {
		CheckInterpreterCondition( value != nullptr, "Accessing null element" );
	}
}

// The boxes of all operands.
template<size_t, int N> struct CNthBox { CTypifiedObject<N> box; };
template<class, int...> struct CBoxesBase;
template<size_t... I, int... A>
struct CBoxesBase<std::index_sequence<I...>, A...> : CNthBox<I, A>... {
	void Read( CProgramState& state, TReading reading, TNull null )
	{
		static constexpr size_t count = sizeof...( A );
		static constexpr TTypeId types[count + 1] = { static_cast<TTypeId>( A )... };
		CTypifiedObjectBase* const boxes[count + 1] = { &this->CNthBox<I, A>::box... };
		for( size_t i = 0; i < count; i++ ) {
			const size_t k = reading == LastFirst ? count - 1 - i : i;
			EvaluateOperand( state, types[k], boxes[k] );
		}
		if( null == NotNull ) {
			( CheckNull( this->CNthBox<I, A>::box.Value ), ... );
		}
	}
	template<class F>
	decltype( auto ) Apply( CProgramState& state, F f )
		{ return f( CImageToolsVariable{ state }, this->CNthBox<I, A>::box.Value... ); }
};
template<int... A>
using CBoxes = CBoxesBase<std::make_index_sequence<sizeof...( A )>, A...>;

template<class F, TReading reading, TNull null, int R, int... A>
void Handle( CProgramState& state, CTypifiedObjectBase* out )
{
	CBoxes<A...> operands;
	if constexpr( R == PTD_Void ) {
		VObj::Verify( out == nullptr );
		operands.Read( state, reading, null );
		operands.Apply( state, F{} );
	} else {
		auto& result = Result<R>( out );
		operands.Read( state, reading, null );
		result = As<typename CValueOf<R>::TValue>( operands.Apply( state, F{} ) );
	}
}

// The second operand of && and ||: read when the expression asks for it, skipped when it does not. Its length stands
// before it.
template<int N>
class CLaterOperand {
public:
	explicit CLaterOperand( CProgramState& state ) : state( state ), end( PlaceOfEnd( state ) ) {}
	~CLaterOperand() { if( !isRead ) { state.GoTo( end ); } }
	CLaterOperand( const CLaterOperand& ) = delete;
	CLaterOperand& operator=( const CLaterOperand& ) = delete;

	operator typename CValueOf<N>::TValue()
	{
		isRead = true;
		CTypifiedObject<N> box;
		EvaluateOperand( state, static_cast<TTypeId>( N ), &box );
		return box.Value;
	}

private:
	CProgramState& state;
	const uint8_t* const end;
	bool isRead = false;

	static const uint8_t* PlaceOfEnd( CProgramState& state )
	{
		const int length = state.ReadWordAfterOperand();
		return state.PlaceAfter( length );
	}
};

template<class F, int N>
void HandleShortCircuit( CProgramState& state, CTypifiedObjectBase* out )
{
	auto& result = Result<N>( out );
	CTypifiedObject<N> first;
	EvaluateOperand( state, static_cast<TTypeId>( N ), &first );
	CLaterOperand<N> second( state );
	result = F{}( first.Value, second );
}

// The accumulator comes first in the code; the index of its variable follows both operands.
template<class F, int N>
void HandleAdapter( CProgramState& state, CTypifiedObjectBase* out )
{
	auto& result = Result<PTD_Logic>( out );
	CTypifiedObject<N> accumulator;
	CTypifiedObject<N> value;
	EvaluateOperand( state, static_cast<TTypeId>( N ), &accumulator );
	EvaluateOperand( state, static_cast<TTypeId>( N ), &value );
	result = F{}( value.Value, accumulator.Value );
	const int index = state.ReadWordAfterOperand();
	state.Variables.SetVariable( index, accumulator );
}

template<TReading reading, TNull null, int R, int... A, class F>
constexpr ExpressionHandler HandlerOf( F ) { return &Handle<F, reading, null, R, A...>; }
template<int N, class F>
constexpr ExpressionHandler ShortCircuitOf( F ) { return &HandleShortCircuit<F, N>; }
template<int N, class F>
constexpr ExpressionHandler AdapterOf( F ) { return &HandleAdapter<F, N>; }

// ---- Rows -----------------------------------------------------------------------------------------------------------
// ( A, B, C ) as the ids of the types, and as the parameters _0, _1, _2.
#define ROW_PICK( _1, _2, _3, _4, _5, _6, _7, name, ... ) name
#define ROW_IDS( ... ) __VA_OPT__( ROW_PICK( __VA_ARGS__, ROW_IDS7, ROW_IDS6, ROW_IDS5, ROW_IDS4, ROW_IDS3, \
	ROW_IDS2, ROW_IDS1 )( __VA_ARGS__ ) )
#define ROW_IDS1( A ) , PTD_##A
#define ROW_IDS2( A, ... ) , PTD_##A ROW_IDS1( __VA_ARGS__ )
#define ROW_IDS3( A, ... ) , PTD_##A ROW_IDS2( __VA_ARGS__ )
#define ROW_IDS4( A, ... ) , PTD_##A ROW_IDS3( __VA_ARGS__ )
#define ROW_IDS5( A, ... ) , PTD_##A ROW_IDS4( __VA_ARGS__ )
#define ROW_IDS6( A, ... ) , PTD_##A ROW_IDS5( __VA_ARGS__ )
#define ROW_IDS7( A, ... ) , PTD_##A ROW_IDS6( __VA_ARGS__ )
#define ROW_PARAMETERS( ... ) __VA_OPT__( ROW_PICK( __VA_ARGS__, ROW_PAR7, ROW_PAR6, ROW_PAR5, ROW_PAR4, ROW_PAR3, \
	ROW_PAR2, ROW_PAR1 )( __VA_ARGS__ ) )
#define ROW_PAR1( A ) , [[maybe_unused]] A _0
#define ROW_PAR2( A, B ) ROW_PAR1( A ), [[maybe_unused]] B _1
#define ROW_PAR3( A, B, C ) ROW_PAR2( A, B ), [[maybe_unused]] C _2
#define ROW_PAR4( A, B, C, D ) ROW_PAR3( A, B, C ), [[maybe_unused]] D _3
#define ROW_PAR5( A, B, C, D, E ) ROW_PAR4( A, B, C, D ), [[maybe_unused]] E _4
#define ROW_PAR6( A, B, C, D, E, F ) ROW_PAR5( A, B, C, D, E ), [[maybe_unused]] F _5
#define ROW_PAR7( A, B, C, D, E, F, G ) ROW_PAR6( A, B, C, D, E, F ), [[maybe_unused]] G _6

#define ROW( id, table, kind, reading, null, result, name, types, text, ... ) \
	{ id, table, kind, { PTD_##result ROW_IDS types }, name, text, \
		HandlerOf<reading, null, PTD_##result ROW_IDS types>( \
			[]( [[maybe_unused]] CImageToolsVariable imageTools_ ROW_PARAMETERS types ) { return __VA_ARGS__; } ) },

// A member of the type of its first operand, and a free function: the last operand stands first in the code.
#define METHOD( id, result, name, types, ... ) \
	ROW( id, MethodTable, 0, LastFirst, NotNull, result, name, types, #__VA_ARGS__, __VA_ARGS__ )
#define FUNCTION( id, result, name, types, ... ) \
	ROW( id, GlobalTable, 0, LastFirst, NotNull, result, name, types, #__VA_ARGS__, __VA_ARGS__ )
// The same for those that have their own answer to null. A method still needs its object.
#define METHOD_OR_NULL( id, result, name, types, ... ) \
	ROW( id, MethodTable, 0, LastFirst, OrNull, result, name, types, #__VA_ARGS__, CheckNull( _0 ), __VA_ARGS__ )
#define FUNCTION_OR_NULL( id, result, name, types, ... ) \
	ROW( id, GlobalTable, 0, LastFirst, OrNull, result, name, types, #__VA_ARGS__, __VA_ARGS__ )
// An operator, a constant or a conversion: operands in their own order. An upcast leaves null null.
#define OPERATOR( id, result, name, types, ... ) \
	ROW( id, GlobalTable, 1, FirstFirst, NotNull, result, name, types, #__VA_ARGS__, __VA_ARGS__ )
#define UPCAST( id, result, name, types, ... ) \
	ROW( id, GlobalTable, 1, FirstFirst, OrNull, result, name, types, #__VA_ARGS__, __VA_ARGS__ )
// Code that has to say more than the text of the record.
#define FUNCTION_AS( id, result, name, types, text, ... ) \
	ROW( id, GlobalTable, 0, LastFirst, NotNull, result, name, types, text, __VA_ARGS__ )
#define OPERATOR_AS( id, result, name, types, text, ... ) \
	ROW( id, GlobalTable, 1, FirstFirst, NotNull, result, name, types, text, __VA_ARGS__ )
// && and ||: the second operand is read only when the expression asks for it.
#define SHORT_CIRCUIT( id, type, name, ... ) \
	{ id, GlobalTable, 3, { PTD_##type, PTD_##type, PTD_##type }, name, #__VA_ARGS__, ShortCircuitOf<PTD_##type>( \
		[]( type _0, CLaterOperand<PTD_##type>& _1 ) { [[maybe_unused]] type _2; return __VA_ARGS__; } ) },
// The second operand is the accumulator, a variable of the program.
#define ADAPTER( id, type, name, ... ) \
	{ id, GlobalTable, 0, { PTD_Logic, PTD_##type, PTD_##type }, name, #__VA_ARGS__, AdapterOf<PTD_##type>( \
		[]( type _0, type& _1 ) { return __VA_ARGS__; } ) },
// The value of a left out argument: a record without name and text.
#define DEFAULT_ZERO( id ) \
	{ id, GlobalTable, 1, { PTD_TDistance }, "", nullptr, HandlerOf<FirstFirst, NotNull, PTD_TDistance>( \
		[]( CImageToolsVariable ) { return TDistance( 0 ); } ) },
