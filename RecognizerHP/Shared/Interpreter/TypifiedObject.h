// The boxes in which values of the structure language travel: operands, results, variables, fields and arguments. A box
// holds exactly one value of one type, in place, and keeps its type for life. Of a pointer type it holds the pointer
// only: the object belongs to somebody else.
//
// Handlers keep their operands in boxes on the stack; only a variable's box outlives the handler that made it.
#pragma once
#include <Interpreter/LanguageTypes.h>
#include <cstddef>
#include <memory>

class CPredefinedTypeInterpreter;
class CProgramState;

class CTypifiedObjectBase {
public:
	virtual ~CTypifiedObjectBase() = default;
	CTypifiedObjectBase& operator=( const CTypifiedObjectBase& ) = delete;

	TTypeId TypeId() const { return type; }
	CPredefinedTypeInterpreter* GetTypeInterpreter() const;

	virtual std::unique_ptr<CTypifiedObjectBase> Clone() const = 0;
	// The same in storage of MaxBoxSize bytes, which is enough for any box.
	virtual CTypifiedObjectBase* CloneAt( void* place ) const = 0;
	// Takes over the value of a box of the same type.
	virtual void Assign( const CTypifiedObjectBase& ) = 0;

protected:
	explicit CTypifiedObjectBase( TTypeId type ) : type( type ) {}
	CTypifiedObjectBase( const CTypifiedObjectBase& ) = default;

private:
	const TTypeId type;
};

// What a damaged program gets that takes a value for one of another type.
[[noreturn, gnu::cold]] void ThrowWrongType();

template<int N> class CTypifiedObject;

// The value in a box, which must be of this type.
template<int N>
const typename CValueOf<N>::TValue& ValueOf( const CTypifiedObjectBase& box )
{
	if( box.TypeId() != N ) [[unlikely]] {
		ThrowWrongType();
	}
	return static_cast<const CTypifiedObject<N>&>( box ).Value;
}
template<int N>
typename CValueOf<N>::TValue& ValueOf( CTypifiedObjectBase& box )
	{ return const_cast<typename CValueOf<N>::TValue&>( ValueOf<N>( std::as_const( box ) ) ); }

// Starts with the default value of its type, and where there is none with zero.
template<int N>
class CTypifiedObject final : public CTypifiedObjectBase {
public:
	using TValue = typename CValueOf<N>::TValue;

	TValue Value{};

	CTypifiedObject() : CTypifiedObjectBase( static_cast<TTypeId>( N ) ) {}
	explicit CTypifiedObject( const TValue& value ) :
		CTypifiedObjectBase( static_cast<TTypeId>( N ) ), Value( value ) {}

	// Not by make_unique: a kind of pointer for each type of the language would double the time that a user takes to compile.
	std::unique_ptr<CTypifiedObjectBase> Clone() const override
		{ return std::unique_ptr<CTypifiedObjectBase>( new CTypifiedObject( *this ) ); }
	CTypifiedObjectBase* CloneAt( void* place ) const override { return new( place ) CTypifiedObject( *this ); }
	void Assign( const CTypifiedObjectBase& other ) override { Value = ValueOf<N>( other ); }
};

constexpr size_t MaxBoxSize = sizeof( CTypifiedObject<PTD_CFuzzyIntRange> );
#define BOX_FITS( T ) static_assert( sizeof( CTypifiedObject<PTD_##T> ) <= MaxBoxSize && alignof( T ) <= 8 );
LANGUAGE_TYPES( BOX_FITS )
#undef BOX_FITS

// How an expression of compiled code is evaluated: the handler reads its operands from the code and leaves the value in
// the box, which has the type of the expression; an expression of type Void has none.
using ExpressionHandler = void ( * )( CProgramState&, CTypifiedObjectBase* out );
