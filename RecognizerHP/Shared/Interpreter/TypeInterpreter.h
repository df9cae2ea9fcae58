// What the interpreter knows of each type: the handlers of its expressions, and how its values are handled.
#pragma once
#include <Interpreter/ProgramState.h>

// The handlers of all expressions of one type. Compiled code names them by index: first the eight that every type has,
// then those of the operators. Entries are only added, and that before the first program runs.
class HandlerArray {
public:
	static constexpr int PredefinedCount = 8;

	explicit constexpr HandlerArray( const ExpressionHandler* predefined ) :
		entries( predefined ), count( PredefinedCount ) {}

	int Count() const { return static_cast<int>( count ); }
	ExpressionHandler operator[]( int index ) const { return entries[index]; }
	// The handler that a program names.
	ExpressionHandler Find( int32_t index ) const
	{
		if( static_cast<uint32_t>( index ) >= count ) [[unlikely]] {
			CProgramState::ThrowUndefinedInstruction();
		}
		return entries[index];
	}

	// Both change what an index means; see BindOperatorHandlers.
	int AppendHandler( ExpressionHandler );			// gives its index
	void RemoveOperators() noexcept;

private:
	const ExpressionHandler* entries;
	uint32_t count;
	VObj::CArray<ExpressionHandler> own;			// all entries, once there are more than the predefined ones
};

class CPredefinedTypeInterpreter {
public:
	HandlerArray Handlers;
	TTypeId TypeId;
	uint32_t ValueSize;

	// A new box with the default value.
	std::unique_ptr<CTypifiedObjectBase> ( *CreateTypifiedObject )();
	// For values outside of boxes. Without storage the last two do nothing.
	void ( *DestroyValue )( void* value );
	void ( *ConstructValue )( void* storage );
	void ( *CopyValue )( void* storage, const void* value );
	// Appends the value in a box of the type as a literal.
	void ( *WriteValue )( const CTypifiedObjectBase&, CCodeStream& );
};

extern CPredefinedTypeInterpreter TypeInterpreters[PTD_Count];

inline CPredefinedTypeInterpreter* CTypifiedObjectBase::GetTypeInterpreter() const { return &TypeInterpreters[type]; }

template<int N>
struct CTypeInterpreter {
	// The value of an object's field, which has this type.
	static typename CValueOf<N>::TValue GetTypifiedField( CExtendableBase& object, int field )
	{
		CTypifiedObject<N> box;
		object.GetField( field, box );
		return box.Value;
	}
};
