/*
 * Runs the statements of compiled code: ExecuteBlock reads an opcode, calls its handler and goes
 * on until opcode 3. A handler reads its own words and operands, and must leave the state at the
 * next opcode.
 */
#include <Interpreter/Interpreter.h>

namespace {

void ExecuteExpressionStatement( CProgramState& state )
{
	EvaluateVoid( state );
}

void BeginBlock( CProgramState& state )
{
	state.BeginBlock();
}

void EndBlock( CProgramState& state )
{
	state.EndBlock();
}

void Jump( CProgramState& state )
{
	state.Jump( state.ReadWord() );
}

void JumpIfFalse( CProgramState& state )
{
	CTypifiedObject<PTD_Logic> condition;
	EvaluateOperand( state, PTD_Logic, &condition );
	// Read even when the condition holds, because execution then goes on directly behind this
	// word.
	const int target = state.ReadWordAfterOperand();
	if( !condition.Value ) {
		state.Jump( target );
	}
}

// By opcode. The end of the list has no handler: ExecuteBlock stops there.
constexpr int endOfStatements = 3;
using StatementHandler = void ( * )( CProgramState& );
constexpr StatementHandler StatementHandlerTable[] =
	{ ExecuteExpressionStatement, BeginBlock, EndBlock, nullptr, Jump, JumpIfFalse };

} // namespace

void ExecuteBlock( CProgramState& state )
{
	const int outerMarks = state.BeginStatements();
	for( ;; ) {
		const uint32_t opcode = state.ReadWord();
		if( opcode == endOfStatements ) {
			break;
		}
		// The null entry at 3 is never called: the test above has already left the loop.
		if( opcode >= std::size( StatementHandlerTable ) ) [[unlikely]] {
			CProgramState::ThrowUndefinedInstruction();
		}
		StatementHandlerTable[opcode]( state );
	}
	state.EndStatements( outerMarks );
}
