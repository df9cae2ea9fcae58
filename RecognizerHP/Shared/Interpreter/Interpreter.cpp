#include <Interpreter/Interpreter.h>
#include <Interpreter/NativePatternModule.h>

using VObj::CArray;
using VObj::Verify;

void EvaluateExpression( const CPredefinedTypeInterpreter& type, CProgramState& state, CTypifiedObjectBase* out )
{
	try {
		EvaluateOperand( state, type.TypeId, out );
	} catch( VObj::CException* exception ) {
		if( CInterpreterError* const error = dynamic_cast<CInterpreterError*>( exception ) ) {
			SetErrorPositionFromState( *error, state );
		}
		throw;
	}
}

CExtendableBase& EvaluateObject( CProgramState& state )
{
	CTypifiedObject<PTD_P_CExtendableBase> object;
	EvaluateOperand( state, PTD_P_CExtendableBase, &object );
	CheckInterpreterCondition( object.Value != nullptr, "Accessing null element" );
	return *object.Value;
}

void ThrowInvalidHandler( CProgramState&, CTypifiedObjectBase* )
{
	CProgramState::ThrowUndefinedInstruction();
}

void ReadVariable( CProgramState& state, CTypifiedObjectBase* out )
{
	const int index = state.ReadWord();
	Verify( out != nullptr );
	out->Assign( state.Variables.GetVariable( index ) );
}

void GetDynamicField( CProgramState& state, CTypifiedObjectBase* out )
{
	const int field = state.ReadWord();
	CExtendableBase& object = EvaluateObject( state );
	Verify( out != nullptr );
	object.GetField( field, *out );
}

void CallNativeCodePattern( CProgramState& state, CTypifiedObjectBase* out )
{
	const int index = state.ReadWord();
	const NativePatternModule* const module = state.NativeModule();
	if( module != nullptr && ( index < 0 || index >= module->Count ) ) {
		CProgramState::ThrowUndefinedInstruction();
	}
	CheckInterpreterCondition( module != nullptr && module->Functions[index] != nullptr,
		"The native code patterns are not available" );
	module->Functions[index]( state, out );
}

// The arguments stand in the code in the order in which the method gets them, the last one first.
void CallDynamicMethod( CProgramState& state, CTypifiedObjectBase* out )
{
	const int method = state.ReadWord();
	CExtendableBase& object = EvaluateObject( state );
	CArray<TTypeId> types;
	object.GetMethodArgumentTypes( method, types );
	CArray<std::unique_ptr<CTypifiedObjectBase>> boxes;
	CArray<CTypifiedObjectBase*> arguments;
	for( auto type = types.rbegin(); type != types.rend(); ++type ) {
		Verify( *type < PTD_Count );
		boxes.push_back( TypeInterpreters[*type].CreateTypifiedObject() );
		arguments.push_back( boxes.back().get() );
		EvaluateExpression( TypeInterpreters[*type], state, arguments.back() );
	}
	Verify( out != nullptr );
	object.CallMethod( method, arguments, *out );
}

// The condition, the bytes to the second branch, the first branch, the bytes to its end, the second branch.
void EvaluateConditional( CProgramState& state, CTypifiedObjectBase* out )
{
	Verify( out != nullptr );
	CTypifiedObject<PTD_Logic> condition;
	EvaluateOperand( state, PTD_Logic, &condition );
	const int toSecond = state.ReadWordAfterOperand();
	if( condition.Value ) {
		EvaluateOperand( state, out->TypeId(), out );
		const int toEnd = state.ReadWordAfterOperand();
		state.GoTo( state.PlaceAfter( toEnd ) );
	} else {
		state.GoTo( state.PlaceAfter( toSecond ) );
		EvaluateOperand( state, out->TypeId(), out );
	}
}

void CreateNewVariable( CProgramState& state, CTypifiedObjectBase* out )
{
	Verify( out == nullptr );
	state.Variables.PushEmptyVariable();
}
