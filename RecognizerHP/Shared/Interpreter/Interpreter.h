// Evaluation of compiled programs.
//
// Every expression is one indirect call: the word at hand is an index into the handlers of the expression's type.
// Handlers evaluate their operands with EvaluateOperand. Whoever runs a program calls EvaluateExpression or Evaluate,
// which also tell an error where it happened.
#pragma once
#include <Interpreter/TypeInterpreter.h>

// Reads the next expression, which is of this type, into the box.
inline void EvaluateOperand( CProgramState& state, TTypeId type, CTypifiedObjectBase* out )
{
	state.CheckDepth();
	const ExpressionHandler handler = TypeInterpreters[type].Handlers.Find( state.ReadWord() );
	handler( state, out );
}

// An error that passes gets the position of this program, so the catcher sees that of the outermost one. An expression
// of type Void has no box.
void EvaluateExpression( const CPredefinedTypeInterpreter&, CProgramState&, CTypifiedObjectBase* out );

template<int N>
typename CValueOf<N>::TValue Evaluate( CProgramState& state )
{
	static_assert( N != PTD_Void );
	CTypifiedObject<N> box;
	EvaluateExpression( TypeInterpreters[N], state, &box );
	return box.Value;
}
inline void EvaluateVoid( CProgramState& state ) { EvaluateExpression( TypeInterpreters[PTD_Void], state, nullptr ); }

// Runs the list of statements that follows, to its end.
void ExecuteBlock( CProgramState& );

// ---- The handlers of expressions without an operator ----------------------------------------------------------------
// Those that all types share. ReadLiteral, EvaluateAndDropTemporaries and EvaluateBlockExpression exist once for each
// type.
void ThrowInvalidHandler( CProgramState&, CTypifiedObjectBase* out );
void ReadVariable( CProgramState&, CTypifiedObjectBase* out );
void GetDynamicField( CProgramState&, CTypifiedObjectBase* out );
void CallNativeCodePattern( CProgramState&, CTypifiedObjectBase* out );
void CallDynamicMethod( CProgramState&, CTypifiedObjectBase* out );

// ---- The handlers of the operators that begin with "@" --------------------------------------------------------------
void EvaluateConditional( CProgramState&, CTypifiedObjectBase* out );
void CreateNewVariable( CProgramState&, CTypifiedObjectBase* out );
void CallUserFunction( CProgramState&, CTypifiedObjectBase* out );

struct CVariableHandlers {
	ExpressionHandler CreateVariable;
	ExpressionHandler SetDynamicField;
	ExpressionHandler CreateDynamicField;
	ExpressionHandler SetVariable;
};
extern const CVariableHandlers VariableHandlers[PTD_Count];		// for values of each type

// ---- What many handlers need ----------------------------------------------------------------------------------------
// Reads an operand that is an object with fields; null is an error.
CExtendableBase& EvaluateObject( CProgramState& );

// Where a handler leaves its result. The box is of the handler's type, since it was found among the handlers of that
// type. Only an expression of type Void has none.
template<int N>
typename CValueOf<N>::TValue& Result( CTypifiedObjectBase* out )
{
	VObj::Verify( out != nullptr );
	return static_cast<CTypifiedObject<N>*>( out )->Value;
}
