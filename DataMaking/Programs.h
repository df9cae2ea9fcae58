// Programs of the structure language, as they are compiled. Expressions and statements are functions, operators are named
// by their ids, and their operands stand in numbered order:
//
//	using namespace Code;
//	const CCode sum = Operator( 1822, { Variable<PTD_int>( 0 ), Literal<PTD_int>( 5 ) } );
//	const CCompiledExpression program = Block( Literal<PTD_int>( 0 ), { SetVariable( 1, sum ) } ).Compile();
//
// What the language doesn't allow is refused with a std::invalid_argument: an operand of a wrong type, an operator or a
// label that isn't there. Only the words can be changed at will.
#pragma once
#include <Interpreter/Interpreter.h>
#include <Interpreter/OperationTable.h>
#include <initializer_list>
#include <utility>
#include <vector>

// A piece of code that can stand anywhere in a program.
class CCode {
public:
	using CLabel = int;

	TTypeId Type = PTD_Void;								// of an expression
	std::vector<int32_t> Words;

	CCode() = default;
	CCode( TTypeId type, std::initializer_list<int32_t> words ) : Type( type ), Words( words ) {}

	CCode& operator+=( const CCode& );
	int Size() const { return static_cast<int>( Words.size() * sizeof( int32_t ) ); }		// in bytes
	void AddTarget( CLabel label ) { targets.emplace_back( Words.size(), label ); Words.push_back( 0 ); }
	void AddLabel( CLabel label ) { labels.emplace_back( Words.size(), label ); }

	// Every label that is jumped to must stand in the code.
	CCompiledExpression Compile() const;

private:
	std::vector<std::pair<size_t, CLabel>> targets;
	std::vector<std::pair<size_t, CLabel>> labels;
};

namespace Code {

// The operators are registered and bound when they are first asked for.
const OperatorRecord& FindOperator( int id );
const OperatorRecord& FindOperator( const char* name, TTypeId type );		// "@setVariable", "@if" and so on

CCode LiteralOf( const CTypifiedObjectBase& );
template<int N>
CCode Literal( const typename CValueOf<N>::TValue& value ) { return LiteralOf( CTypifiedObject<N>( value ) ); }
template<int N>
CCode Variable( int index ) { return CCode( static_cast<TTypeId>( N ), { 1, index } ); }
template<int N>
CCode Native( int index ) { return CCode( static_cast<TTypeId>( N ), { 6, index } ); }
CCode Drop( const CCode& );									// and the variables that it leaves
CCode Field( TTypeId, int field, const CCode& object );
CCode Method( TTypeId, int method, const CCode& object, std::initializer_list<CCode> arguments );
CCode Block( const CCode& initial, std::initializer_list<CCode> statements );
CCode If( const CCode& condition, const CCode& first, const CCode& second );
CCode Operator( const OperatorRecord&, const std::vector<CCode>& operands );
inline CCode Operator( int id, std::initializer_list<CCode> operands )
	{ return Operator( FindOperator( id ), operands ); }
CCode Adapter( const OperatorRecord&, const CCode& value, const CCode& accumulator, int variable );
CCode Call( TTypeId, uint32_t function, std::initializer_list<CCode> arguments );

// Statements.
CCode Do( const CCode& );									// an expression of type Void
CCode CreateVariable( const CCode& value );
CCode CreateVariable();										// without a value
CCode SetVariable( int index, const CCode& value );
CCode CreateField( TTypeId, const CCode& object );
CCode SetField( int field, const CCode& object, const CCode& value );
CCode Begin();
CCode End();
CCode Label( CCode::CLabel );
CCode Jump( CCode::CLabel );
CCode JumpIfFalse( const CCode& condition, CCode::CLabel );

} // namespace Code
