/*
 * Fills, for each type of the language, the tables through which compiled code is evaluated and
 * values are handled. Templates over the type give the expression handlers, those for variables
 * and fields, and the functions that construct, copy, destroy and write a value. A handler takes
 * its words and operands from the program state in the order in which they lie in the code.
 * ReadLiteral and WriteValue share one format and must change together.
 */
#include <Interpreter/Interpreter.h>
#include <Interpreter/TypeDescription.h>
#include <type_traits>

using VObj::Verify;

// ---- Arrays of handlers ---------------------------------------------------------------------------------------------

int HandlerArray::AppendHandler( ExpressionHandler handler )
{
	// The predefined entries are constant, so the first addition copies them and the new handler
	// gets index 8. The pointer is renewed after each addition because push_back may move the
	// array.
	if( own.empty() ) {
		own.assign( entries, entries + count );
	}
	own.push_back( handler );
	entries = own.data();
	return static_cast<int>( count++ );
}

void HandlerArray::RemoveOperators() noexcept
{
	// The entries pointer stays on the own array, which keeps its first eight, so the next handler
	// added gets index 8 again. An array that never grew has nothing to remove.
	if( !own.empty() ) {
		own.resize( PredefinedCount );
		count = PredefinedCount;
	}
}

namespace {

// ---- Literals -------------------------------------------------------------------------------------------------------
// A literal is the value as it lies in memory; texts end with a zero. Addresses have no meaning in a file: a pointer
// can only be null there, and a contour pixel undefined.

constexpr size_t contourPixelSize = 16;

// The literal of fitting parameters. What lies between the directions and the last quality has no meaning.
struct CFittingLiteral {
	CQuality Quality;
	int16_t SegmentDirection;
	int16_t Place;
	int32_t Reserved[3];
	CQuality ShortChainPenalty;
};
static_assert( sizeof( CFittingLiteral ) == CCodeStream::MaxLiteral );

template<class T>
T CopyOf( const uint8_t* bytes )
{
	// The code advances in steps of four bytes, so a value of eight may lie at an address too
	// poorly aligned for a direct read.
	static_assert( std::is_trivially_copyable_v<T> && sizeof( T ) <= CCodeStream::MaxLiteral );
	T value;
	std::memcpy( static_cast<void*>( &value ), bytes, sizeof( T ) );
	return value;
}

void CheckNullPointer( const uint8_t* literal )
{
	if( CopyOf<uint64_t>( literal ) != 0 ) [[unlikely]] {
		CProgramState::ThrowUndefinedInstruction();
	}
}

template<int N>
void ReadLiteral( CProgramState& state, CTypifiedObjectBase* out )
{
	using T = typename CValueOf<N>::TValue;
	T& value = Result<N>( out );
	const uint8_t* const literal = state.Literal();
	if constexpr( std::is_same_v<T, CString> || std::is_same_v<T, CUnicodeString> ) {
		using TChar = std::remove_cvref_t<decltype( value[0] )>;
		value = reinterpret_cast<const TChar*>( literal );
		// The text's length tells where the code goes on: two UTF-16 characters and the zero take
		// 6 bytes, which PassLiteral rounds up to 8.
		state.PassLiteral( ( value.Length() + size_t( 1 ) ) * sizeof( TChar ) );
	} else if constexpr( std::is_pointer_v<T> ) {
		CheckNullPointer( literal );
		value = nullptr;
		state.PassLiteral( sizeof( T ) );
	} else if constexpr( std::is_same_v<T, CContourPixel> ) {
		CheckNullPointer( literal );
		value = CContourPixel();
		state.PassLiteral( contourPixelSize );
	} else if constexpr( std::is_same_v<T, CLocalizerQualityCalculator> ) {
		const CFittingLiteral l = CopyOf<CFittingLiteral>( literal );
		// The constructor takes the place before the direction, the reverse of their order in the
		// literal.
		value = CLocalizerQualityCalculator( l.Quality, l.Place, l.SegmentDirection, l.ShortChainPenalty );
		state.PassLiteral( sizeof( l ) );
	} else if constexpr( std::is_same_v<T, bool> ) {
		// Compared and not copied, since a bool may hold no byte but 0 or 1. The literal still
		// takes four bytes.
		value = *literal != 0;
		state.PassLiteral( 1 );
	} else {
		value = CopyOf<T>( literal );
		state.PassLiteral( sizeof( T ) );
	}
}

template<int N>
void WriteValue( const CTypifiedObjectBase& box, CCodeStream& code )
{
	using T = typename CValueOf<N>::TValue;
	const T& value = ValueOf<N>( box );
	if constexpr( std::is_same_v<T, CString> || std::is_same_v<T, CUnicodeString> ) {
		code.AppendCodeData( value.Ptr(), ( value.Length() + 1 ) * static_cast<int>( sizeof( value[0] ) ) );
	} else if constexpr( std::is_same_v<T, CLocalizerQualityCalculator> ) {
		const CFittingLiteral literal{ value.Quality(), static_cast<int16_t>( value.SegmentDirection() ),
			static_cast<int16_t>( value.Place() ), {}, value.ShortChainPenalty() };
		code.AppendCodeData( &literal, sizeof( literal ) );
	} else {
		code.AppendCodeData( &value, sizeof( value ) );
	}
}

// ---- Expressions that may leave variables behind --------------------------------------------------------------------

template<int N>
void EvaluateAndDropTemporaries( CProgramState& state, CTypifiedObjectBase* out )
{
	auto& result = Result<N>( out );
	// With 3 variables before the operand and 5 after it, numbers 3 and 4 are removed. The value
	// is copied to the result first.
	const int count = state.Variables.Count();
	CTypifiedObject<N> value;
	EvaluateOperand( state, static_cast<TTypeId>( N ), &value );
	result = value.Value;
	state.Variables.DeleteVariables( count );
}

// The value of a list of statements is what they leave in the variable that holds the initial value. That variable
// lives on to the end of the enclosing block.
template<int N>
void EvaluateBlockExpression( CProgramState& state, CTypifiedObjectBase* out )
{
	CTypifiedObject<N> initial;
	EvaluateOperand( state, static_cast<TTypeId>( N ), &initial );
	// Pushed before the list begins, so the variable lies outside the block that ExecuteBlock
	// opens and closes, and can still be read afterwards. A Void list pushes one too, which counts
	// in the numbering of later variables.
	const int index = state.Variables.PushVariable( initial );
	ExecuteBlock( state );
	if constexpr( N == PTD_Void ) {
		Verify( out == nullptr );
	} else {
		Result<N>( out ) = state.Variables.Get<N>( index );
	}
}

// ---- Operators that store a value of the type -----------------------------------------------------------------------

template<int N>
void CreateVariable( CProgramState& state, CTypifiedObjectBase* out )
{
	Verify( out == nullptr );
	CTypifiedObject<N> value;
	EvaluateOperand( state, static_cast<TTypeId>( N ), &value );
	// Pushed after the operand is evaluated, so the new variable is numbered behind any that the
	// operand leaves.
	state.Variables.PushVariable( value );
}

template<int N>
void SetVariable( CProgramState& state, CTypifiedObjectBase* out )
{
	Verify( out == nullptr );
	// The index lies before the operand in the code. The variable is changed last, so the operand
	// still sees its old value.
	const int index = state.ReadWord();
	CTypifiedObject<N> value;
	EvaluateOperand( state, static_cast<TTypeId>( N ), &value );
	state.Variables.SetVariable( index, value );
}

template<int N>
void CreateDynamicField( CProgramState& state, CTypifiedObjectBase* out )
{
	Verify( out == nullptr );
	EvaluateObject( state ).CreateField( PredefinedTypeTable[N] );
}

template<int N>
void SetDynamicField( CProgramState& state, CTypifiedObjectBase* out )
{
	Verify( out == nullptr );
	const int field = state.ReadWord();
	// The code holds the field's number, then the object, then the value; evaluating them in
	// another order would misread it.
	CExtendableBase& object = EvaluateObject( state );
	CTypifiedObject<N> value;
	EvaluateOperand( state, static_cast<TTypeId>( N ), &value );
	object.SetField( field, value );
}

// ---- The types ------------------------------------------------------------------------------------------------------

template<int N>
constexpr ExpressionHandler PredefinedHandlers[HandlerArray::PredefinedCount] = {
	ThrowInvalidHandler,
	ReadVariable,
	ReadLiteral<N>,
	EvaluateAndDropTemporaries<N>,
	GetDynamicField,
	EvaluateBlockExpression<N>,
	CallNativeCodePattern,
	CallDynamicMethod
};

template<int N>
std::unique_ptr<CTypifiedObjectBase> CreateTypifiedObject()
{
	return std::make_unique<CTypifiedObject<N>>();
}

template<class T>
void DestroyValue( void* value )
{
	static_cast<T*>( value )->~T();
}

template<class T>
void ConstructValue( void* storage )
{
	// The empty parentheses matter: they make plain numbers and pointers start at zero.
	if( storage != nullptr ) {
		new( storage ) T();
	}
}

template<class T>
void CopyValue( void* storage, const void* value )
{
	// Expects raw storage: a value already living there would not be destroyed first.
	if( storage != nullptr ) {
		new( storage ) T( *static_cast<const T*>( value ) );
	}
}

} // namespace

#define TYPE_INTERPRETER( T ) { HandlerArray( PredefinedHandlers<PTD_##T> ), PTD_##T, sizeof( T ), \
	CreateTypifiedObject<PTD_##T>, DestroyValue<T>, ConstructValue<T>, CopyValue<T>, WriteValue<PTD_##T> },
// The order must be that of the type numbers, because GetTypeInterpreter uses the number as index.
// Handlers are added later, so the table isn't const; constinit makes it ready before any
// constructor of a static object runs.
constinit CPredefinedTypeInterpreter TypeInterpreters[PTD_Count] = { LANGUAGE_TYPES( TYPE_INTERPRETER ) };
#undef TYPE_INTERPRETER

#define VARIABLE_HANDLERS( T ) \
	{ CreateVariable<PTD_##T>, SetDynamicField<PTD_##T>, CreateDynamicField<PTD_##T>, SetVariable<PTD_##T> },
// The four are set by position, so their order must follow the fields of CVariableHandlers.
constexpr CVariableHandlers VariableHandlers[PTD_Count] = { LANGUAGE_TYPES( VARIABLE_HANDLERS ) };
#undef VARIABLE_HANDLERS
