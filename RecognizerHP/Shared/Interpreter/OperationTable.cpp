/*
 * Fills the operator tables and hands the handlers to the interpreters of their result types, in
 * two steps. RegisterOperators weaves the operators that types have by themselves into the given
 * rows, by id. BindOperatorHandlers later appends the handlers table by table, which yields the
 * indices that compiled programs carry, so it has to come after the registration.
 */
#include <Interpreter/Interpreter.h>
#include <Interpreter/OperationTable.h>
#include <Interpreter/TypeDescription.h>
#include <mutex>

using VObj::Verify;

COperationTable GlobalOperationTable;

namespace {

std::mutex bindingMutex;				// files may be loaded by several threads at once
bool OperatorHandlersBound = false;

void Unbind() noexcept
{
	for( CPredefinedTypeInterpreter& type : TypeInterpreters ) {
		type.Handlers.RemoveOperators();
	}
	OperatorHandlersBound = false;
}

} // namespace

void COperationTable::BindHandlers()
{
	for( OperatorRecord& record : Records ) {
		if( record.Handler != nullptr ) {
			record.HandlerIndex = TypeInterpreters[record.ResultType()].Handlers.AppendHandler( record.Handler );
		}
	}
}

void RegisterOperators( const COperatorRow* rows, int count )
{
	const COperatorRow* const end = rows + count;
	int id = 0;
	for( int i = 0; i < PTD_Count; i++ ) {
		const TTypeId type = static_cast<TTypeId>( i );
		const CVariableHandlers& handlers = VariableHandlers[type];
		VObj::CArray<OperatorRecord>& methods = PredefinedTypeTable[type].TypeMethodTable.Records;
		auto addOwn = [&]( const char* name, TTypeId result, ExpressionHandler handler ) {
			methods.push_back( { { id++, MethodTable, 0, { result }, name, nullptr, handler } } );
		};
		addOwn( "@createVariable", PTD_Void, handlers.CreateVariable );
		addOwn( "@setDynamicField", PTD_Void, handlers.SetDynamicField );
		addOwn( "@createDynamicField", PTD_Void, handlers.CreateDynamicField );
		addOwn( "@createNewVariable", PTD_Void, CreateNewVariable );
		addOwn( "@setVariable", PTD_Void, handlers.SetVariable );
		addOwn( "@UserFunctionThunk", type, CallUserFunction );
		// Void takes the ids 0 to 5 only; every other type takes seven.
		if( type != PTD_Void ) {
			GlobalOperationTable.Records.push_back( { { id++, GlobalTable, 3, { type, PTD_Logic, type, type }, "@if",
				"( _0 ) ? ( _1 ) : ( _2 )", EvaluateConditional } } );
		}
		// Rows join this type while their ids go on without a gap. With rows 6, 7 and 15, Void
		// takes 6 and 7, CString's own operators get 8 to 14, and 15 follows them.
		for( ; rows != end && rows->Id == id; rows++, id++ ) {
			// Types[0] is the result, so Types[1] is the first operand, whose type owns the
			// method.
			COperationTable& table = rows->Table == GlobalTable ? GlobalOperationTable
				: PredefinedTypeTable[rows->Types[1]].TypeMethodTable;
			table.Records.push_back( { *rows } );
		}
	}
	// A row whose id is repeated, out of order or already taken is never reached, and it holds up
	// all rows behind it.
	Verify( rows == end );
}

void UnregisterOperators() noexcept
{
	Unbind();
	GlobalOperationTable = {};
	for( CPredefinedTypeDescription& type : PredefinedTypeTable ) {
		type.TypeMethodTable = {};
	}
}

void BindOperatorHandlers()
{
	const std::lock_guard lock( bindingMutex );
	if( OperatorHandlersBound ) {
		return;
	}
	try {
		GlobalOperationTable.BindHandlers();
		for( CPredefinedTypeDescription& type : PredefinedTypeTable ) {
			type.TypeMethodTable.BindHandlers();
		}
	} catch( ... ) {
		// Handlers left from half a binding would shift the indices of the next attempt.
		Unbind();
		throw;
	}
	OperatorHandlersBound = true;
}
