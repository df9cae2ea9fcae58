/*
 * Puts programs together as vectors of 32-bit words. A piece usually starts with a code or an
 * operator's handler index, and numbers and operands are joined on behind it with +=. AddOperand
 * checks an operand where the needed type is known, and faults are thrown through Check. Jump
 * targets stay zero until Compile() fills them in, since a piece doesn't know where it will stand.
 * The same number means different things at the head of an expression and of a statement: 5 begins
 * a block in one and a conditional jump in the other.
 */
#include <DataMaking/Programs.h>
#include <Interpreter/TypeDescription.h>
#include <algorithm>
#include <cstring>
#include <span>
#include <stdexcept>

static void Check( bool condition, const std::string& fault )
{
	if( !condition ) {
		throw std::invalid_argument( fault );
	}
}

// The places in other are shifted by the number of words already here, so both lists have to be
// joined before the words are.
CCode& CCode::operator+=( const CCode& other )
{
	for( const auto& [place, label] : other.targets ) {
		targets.emplace_back( Words.size() + place, label );
	}
	for( const auto& [place, label] : other.labels ) {
		labels.emplace_back( Words.size() + place, label );
	}
	Words.insert( Words.end(), other.Words.begin(), other.Words.end() );
	return *this;
}

// Fills in a copy of the words, so the piece can still be joined to others. The first label with
// the wanted number is taken, so numbers must be unique over the whole program, not just within a
// piece. Targets are in bytes from the start: a label before word 6 gives 24.
CCompiledExpression CCode::Compile() const
{
	std::vector<int32_t> words = Words;
	for( const auto& [target, label] : targets ) {
		const auto found = std::find_if( labels.begin(), labels.end(),
			[wanted = label]( const auto& l ) { return l.second == wanted; } );
		Check( found != labels.end(), "There is no label " + std::to_string( label ) + "." );
		words[target] = static_cast<int32_t>( found->first * sizeof( int32_t ) );
	}
	CCompiledExpression result;
	result.Code.AppendCodeData( words.data(), Size() );
	return result;
}

namespace Code {

namespace {

// Operators that are registered already are kept, but the binding is repeated on each call.
void EnsureOperators()
{
	if( GlobalOperationTable.Records.empty() ) {
		RegisterOperators( nullptr, 0 );
	}
	BindOperatorHandlers();
}

template<class TCondition>
const OperatorRecord* FindIn( const COperationTable& table, const TCondition& condition )
{
	const auto found = std::find_if( table.Records.begin(), table.Records.end(), condition );
	return found == table.Records.end() ? nullptr : &*found;
}

const OperatorRecord& Existing( const OperatorRecord* found, const std::string& name )
{
	Check( found != nullptr, "There is no operator " + name + "." );
	return *found;
}

// Types are compared by the names of their native code and not by their ids, so two ids with the
// same name pass for each other.
void AddOperand( CCode& code, TTypeId type, const CCode& operand )
{
	const std::string needed = PredefinedTypeTable[type].GetNativeCodeName();
	const std::string given = PredefinedTypeTable[operand.Type].GetNativeCodeName();
	Check( given == needed, "An operand is a " + given + ", not a " + needed + "." );
	code += operand;
}

CCode Statement( const char* name, TTypeId type )
{
	return CCode( PTD_Void, { 0, FindOperator( name, type ).HandlerIndex } );
}

} // namespace

const OperatorRecord& FindOperator( int id )
{
	EnsureOperators();
	const auto hasId = [id]( const OperatorRecord& record ) { return record.Id == id; };
	const OperatorRecord* found = FindIn( GlobalOperationTable, hasId );
	// The predefined types are searched only when no global operator has the id, and the first
	// match ends the search.
	for( int type = 0; type < PTD_Count && found == nullptr; type++ ) {
		found = FindIn( PredefinedTypeTable[type].TypeMethodTable, hasId );
	}
	return Existing( found, std::to_string( id ) );
}

const OperatorRecord& FindOperator( const char* name, TTypeId type )
{
	EnsureOperators();
	// A method of the type itself is taken by its name alone. A global operator must have the type
	// as its result too, which tells namesakes apart.
	const OperatorRecord* const own = FindIn( PredefinedTypeTable[type].TypeMethodTable,
		[name]( const OperatorRecord& record ) { return std::strcmp( record.Name, name ) == 0; } );
	const OperatorRecord* const found = own != nullptr ? own : FindIn( GlobalOperationTable,
		[=]( const OperatorRecord& record )
			{ return std::strcmp( record.Name, name ) == 0 && record.ResultType() == type; } );
	return Existing( found, name );
}

CCode LiteralOf( const CTypifiedObjectBase& value )
{
	CCodeStream stream;
	value.GetTypeInterpreter()->WriteValue( value, stream );
	CCode code( value.TypeId(), { 2 } );
	// A value of 8 bytes takes three words, one for the code and two of its own. The stream has to
	// hold whole words, because the division rounds down while memcpy copies every byte.
	code.Words.resize( 1 + stream.Size() / sizeof( int32_t ) );
	std::memcpy( &code.Words[1], stream.Begin(), stream.Size() );
	return code;
}

CCode Drop( const CCode& expression )
{
	CCode code( expression.Type, { 3 } );
	return code += expression;
}

CCode Field( TTypeId type, int field, const CCode& object )
{
	CCode code( type, { 4, field } );
	AddOperand( code, PTD_P_CExtendableBase, object );
	return code;
}

// Arguments are laid down last first. Unlike the object, they aren't checked for their types.
CCode Method( TTypeId type, int method, const CCode& object, std::initializer_list<CCode> arguments )
{
	CCode code( type, { 7, method } );
	AddOperand( code, PTD_P_CExtendableBase, object );
	for( auto argument = std::rbegin( arguments ); argument != std::rend( arguments ); ++argument ) {
		code += *argument;
	}
	return code;
}

CCode Block( const CCode& initial, std::initializer_list<CCode> statements )
{
	CCode code( initial.Type, { 5 } );
	code += initial;
	for( const CCode& statement : statements ) {
		code += statement;
	}
	return code += CCode( PTD_Void, { 3 } );
}

CCode If( const CCode& condition, const CCode& first, const CCode& second )
{
	constexpr int word = sizeof( int32_t );
	CCode code( first.Type, { FindOperator( "@if", first.Type ).HandlerIndex } );
	AddOperand( code, PTD_Logic, condition );
	// The distance leads over first and over the size word behind it: when first has 8 bytes and
	// second has 16, the two numbers are 12 and 16.
	code += CCode( PTD_Void, { first.Size() + word } );
	code += first;
	code += CCode( PTD_Void, { second.Size() } );
	AddOperand( code, first.Type, second );
	return code;
}

CCode Operator( const OperatorRecord& record, const std::vector<CCode>& operands )
{
	constexpr int function = 0;
	constexpr int onDemand = 3;
	CCode code( record.ResultType(), { record.HandlerIndex } );
	const int count = static_cast<int>( operands.size() );
	const auto types = std::span( record.Types ).subspan( 1 );
	// Types[0] is the result, and the operand types end at the first PTD_Void, whose place is
	// therefore their number.
	Check( std::ranges::find( types, PTD_Void ) - types.begin() == count,
		"The operator " + std::to_string( record.Id ) + " doesn't take " + std::to_string( count ) + " operands." );
	for( int i = 0; i < count; i++ ) {
		// Functions get their operands last first, so three of them stand as 2, 1, 0. Other kinds
		// keep the order.
		const int k = record.Kind == function ? count - 1 - i : i;
		const CCode& operand = operands[k];
		// The size in front lets the second operand be stepped over.
		if( record.Kind == onDemand && k == 1 ) {
			code += CCode( PTD_Void, { operand.Size() } );
		}
		AddOperand( code, record.Types[1 + k], operand );
	}
	return code;
}

CCode Adapter( const OperatorRecord& record, const CCode& value, const CCode& accumulator, int variable )
{
	CCode code = Operator( record, { value, accumulator } );
	return code += CCode( PTD_Void, { variable } );
}

// In contrast to Method(), the arguments keep their order; their types aren't checked here either.
CCode Call( TTypeId type, uint32_t function, std::initializer_list<CCode> arguments )
{
	CCode code( type, { FindOperator( "@UserFunctionThunk", type ).HandlerIndex, static_cast<int32_t>( function ) } );
	for( const CCode& argument : arguments ) {
		code += argument;
	}
	return code;
}

CCode Do( const CCode& expression )
{
	CCode code( PTD_Void, { 0 } );
	AddOperand( code, PTD_Void, expression );
	return code;
}

CCode CreateVariable( const CCode& value )
{
	CCode code = Statement( "@createVariable", value.Type );
	return code += value;
}

CCode CreateVariable()
{
	return Statement( "@createNewVariable", PTD_Void );
}

CCode SetVariable( int index, const CCode& value )
{
	CCode code = Statement( "@setVariable", value.Type );
	// The index stands between the handler and the value, so it has to be added before the value
	// is.
	code.Words.push_back( index );
	return code += value;
}

CCode CreateField( TTypeId type, const CCode& object )
{
	CCode code = Statement( "@createDynamicField", type );
	AddOperand( code, PTD_P_CExtendableBase, object );
	return code;
}

CCode SetField( int field, const CCode& object, const CCode& value )
{
	CCode code = Statement( "@setDynamicField", value.Type );
	code.Words.push_back( field );
	AddOperand( code, PTD_P_CExtendableBase, object );
	return code += value;
}

CCode Begin()
{
	return CCode( PTD_Void, { 1 } );
}

CCode End()
{
	return CCode( PTD_Void, { 2 } );
}

// Adds no words: the label marks the place of whatever is joined next, or the end of the program.
CCode Label( CCode::CLabel label )
{
	CCode code;
	code.AddLabel( label );
	return code;
}

CCode Jump( CCode::CLabel label )
{
	CCode code( PTD_Void, { 4 } );
	code.AddTarget( label );
	return code;
}

CCode JumpIfFalse( const CCode& condition, CCode::CLabel label )
{
	CCode code( PTD_Void, { 5 } );
	AddOperand( code, PTD_Logic, condition );
	// AddTarget takes the current end of the words as its place, so it must come after the
	// condition.
	code.AddTarget( label );
	return code;
}

} // namespace Code
