// The operators of the structure language and the tables in which they are bound to their handlers.
//
// Compiled programs name an operator by the index of its handler among those of its result type. The indices follow
// from the order in which the handlers are bound: first the global operators, then the members of each type, each table
// by id. So the ids and the set of operators are part of the file format.
#pragma once
#include <Interpreter/NameTable.h>
#include <Interpreter/TypifiedObject.h>
#include <VellObjects/Array.h>

enum TOperatorTable : uint8_t { GlobalTable, MethodTable };		// a method belongs to the type of its first operand

// What is known of an operator beforehand.
struct COperatorRow {
	static constexpr int MaxTypes = 9;

	int Id;
	TOperatorTable Table;
	int Kind;						// 0 function, 1 operator, 3 evaluates its later operands on demand
	TTypeId Types[MaxTypes];		// of the result, then of the operands, ended by PTD_Void
	const char* Name;				// with the names and defaults of the arguments: "Точка( х, у )"
	const char* Expression;			// as C++, with _0 for the first operand; null when it has none
	ExpressionHandler Handler;
};

struct OperatorRecord : COperatorRow {
	int HandlerIndex = 0;			// set by the binding; 0 is the undefined instruction

	TTypeId ResultType() const { return Types[0]; }
};

// Operators by ascending id.
class COperationTable {
public:
	VObj::CArray<OperatorRecord> Records;
	// Compiled programs need no names, so the operators of the language are not entered here.
	CNameIndex<const OperatorRecord> NameIndex;

	// Appends the handlers to those of their result types. A record without a handler keeps the index 0.
	void BindHandlers();
};

extern COperationTable GlobalOperationTable;

// Enters all operators: the six that every type has for its variables, fields and functions, its "@if", and the given
// ones, which must stand in the order of their ids. Ids run through the types, and a type's own operators come first. A
// start-up step of the room that has the operators; the other function undoes it.
void RegisterOperators( const COperatorRow* rows, int count );
void UnregisterOperators() noexcept;

// Binds all tables, when it is called for the first time: whoever loads programs calls it first. If it fails, nothing
// is bound. Several threads may call it at once.
void BindOperatorHandlers();
