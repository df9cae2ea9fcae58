/*
 * Keeps what a run of a compiled program works with: its variables, its place in the code and its
 * open blocks. Variables lie in one reserved array and, once that is full, in blocks, so adding
 * one never moves the others. Each mark is the count of variables at which a block began, and
 * leaving the block destroys those above it. Places in the code are checked before ip moves there.
 * A nested run takes the stack limit and the repetition budget from its caller, so nesting gains a
 * program neither.
 */
#include <Interpreter/NativePatternModule.h>
#include <Interpreter/ProgramState.h>

using VObj::GenerateInternalError;
using VObj::Verify;

// ---- Boxes and variables --------------------------------------------------------------------------------------------

void ThrowWrongType()
{
	ThrowInterpreterError( "The value has another type" );
}

// Delegating makes the object complete before the copying starts, so if Set throws, the destructor
// still destroys the variables counted so far. The copy has all of them in its own room, even when
// the original had spilled into blocks.
CVariablesStack::CVariablesStack( const CVariablesStack& other ) : CVariablesStack()
{
	Reserve( other.count );
	for( ; count < room; count++ ) {
		const CVariable& original = other.At( count );
		first[count].MakeEmpty();
		if( !original.IsEmpty() ) {
			first[count].Set( original.Box() );
		}
	}
}

CVariablesStack::~CVariablesStack()
{
	DeleteVariables( 0 );
}

// The room stays as it is: whoever adds a variable makes it empty.
void CVariablesStack::Reserve( int newRoom )
{
	Verify( room == 0 && count == 0 );
	ownRoom.reserve( newRoom );
	first = ownRoom.data();
	room = newRoom;
}

int CVariablesStack::PushVariable( const CTypifiedObjectBase& value )
{
	// Counted only after Set has succeeded; if it throws, the new place stays outside the count.
	Add().Set( value );
	return count++;
}

int CVariablesStack::PushEmptyVariable()
{
	Add();
	return count++;
}

// Destroys from the last variable down. The blocks remain and are filled again by later variables.
void CVariablesStack::DeleteVariables( int from )
{
	Verify( from >= 0 && from <= count );
	while( count > from ) {
		count--;
		( count < room ? first[count] : Place( count ) ).Destroy();
	}
}

// A plain stack of variables has no methods, so asking for one or calling it is an internal error.
void CVariablesStack::GetMethodArgumentTypes( int, VObj::CArray<TTypeId>& )
{
	GenerateInternalError();
}

void CVariablesStack::CallMethod( int, std::span<CTypifiedObjectBase* const>, CTypifiedObjectBase& )
{
	GenerateInternalError();
}

CVariable& CVariablesStack::Place( int index ) const
{
	// With a room of 10, index 10 is the first variable of more[0], and index 10 + BlockSize the
	// first of more[1].
	if( index < room ) {
		return first[index];
	}
	const int behind = index - room;
	return more[behind / BlockSize]->Variables[behind % BlockSize];
}

// An empty variable, not counted yet.
CVariable& CVariablesStack::Add()
{
	// True only when the room and all blocks are full. While the room has space the left side is
	// negative and no block is made.
	if( count - room == static_cast<int>( more.size() ) * BlockSize ) {
		more.push_back( std::make_unique_for_overwrite<CBlock>() );
	}
	CVariable& variable = Place( count );
	variable.MakeEmpty();
	return variable;
}

int FindImageToolsVariable( const CVariablesStack& variables )
{
	int found = -1;
	for( int i = 0; i < variables.Count(); i++ ) {
		if( !variables.IsVariableEmpty( i ) && variables.GetVariable( i ).TypeId() == PTD_P_CImageTools ) {
			// The search goes on after a match so that a second variable of this type fails here
			// instead of being ignored. Without any the result is -1.
			Verify( found == -1 );
			found = i;
		}
	}
	return found;
}

CImageTools* ImageToolsIn( const CVariablesStack& variables, int index )
{
	CImageTools* const tools = variables.Get<PTD_P_CImageTools>( index );
	if( tools == nullptr ) {
		ThrowInterpreterError( ERR_INTERPRETER_VARIABLE_HASNT_BEEN_INITIALIZED );
	}
	return tools;
}

CImageTools* FindImageTools( const CProgramState& state )
{
	return ImageToolsIn( state.Variables, FindImageToolsVariable( state.Variables ) );
}

// ---- A run ----------------------------------------------------------------------------------------------------------

namespace {

// Expressions hardly ever nest more than a few dozen deep, and each takes a few hundred bytes. Threads of a host may
// have little more than this in all.
constexpr ptrdiff_t maxStackUse = 512 * 1024;
// Programs walk over strokes and elements, of which a character has dozens, and run thousands of times for each
// character.
constexpr int maxRepetitions = 100'000;

// Rounds up to a multiple of 4: 5 becomes 8, and 8 stays 8.
constexpr int64_t AlignToWords( int64_t offset )
{
	return ( offset + 3 ) / 4 * 4;
}

} // namespace

// The outermost run measures its limit downwards from its own stack frame. Nested runs copy that
// limit and point to the outermost run's counter, so a caller must outlive the runs it starts.
CProgramState::CProgramState( CProgramState* caller ) :
	stackLimit( caller != nullptr ? caller->stackLimit
		: static_cast<const std::byte*>( __builtin_frame_address( 0 ) ) - maxStackUse ),
	ownRepetitions( maxRepetitions ),
	repetitionsLeft( caller != nullptr ? caller->repetitionsLeft : &ownRepetitions )
{
}

void CProgramState::Init( const CCompiledCode& program, const CSourceLines* lines, uint64_t newContext )
{
	Verify( !program.Code.IsEmpty() );
	code = program.Code.Begin();
	// Rounded like the offsets in PlaceAt: a program of 10 bytes ends at 12, and a jump to its end
	// is still accepted.
	codeEnd = code + AlignToWords( program.Code.Size() );
	ip = code;
	nativeModule = program.NativeModule();
	sourceLines = lines;
	context = newContext;
}

const uint8_t* CProgramState::PlaceAfter( int32_t length ) const
{
	if( length < 0 ) [[unlikely]] {
		ThrowUndefinedInstruction();
	}
	// Added in 64 bits, as a damaged length could overflow an int.
	return PlaceAt( Position() + static_cast<int64_t>( length ) );
}

void CProgramState::Jump( int32_t target )
{
	const uint8_t* const place = PlaceAt( target );
	// Only jumps backwards are counted, since no loop can do without one.
	if( place < ip ) {
		CountRepetition();
	}
	ip = place;
}

const uint8_t* CProgramState::PlaceAt( int64_t offset ) const
{
	offset = AlignToWords( offset );
	if( offset < 0 || offset > codeEnd - code ) [[unlikely]] {
		ThrowUndefinedInstruction();
	}
	return code + offset;
}

// Marks below firstMark belong to the statements outside, and a program must not close those
// blocks.
void CProgramState::EndBlock()
{
	if( marks.Size() <= firstMark ) [[unlikely]] {
		ThrowUndefinedInstruction();
	}
	Variables.DeleteVariables( marks.back() );
	marks.pop_back();
}

// Returns the old firstMark, which EndStatements needs back. With 3 marks and firstMark 1, the new
// block makes 4 marks, firstMark becomes 4 and 1 is returned.
int CProgramState::BeginStatements()
{
	BeginBlock();
	return std::exchange( firstMark, marks.Size() );
}

void CProgramState::EndStatements( int outerMarks )
{
	// Also clears blocks that the statements left open: everything from their first mark on goes
	// at once.
	Variables.DeleteVariables( marks[firstMark - 1] );
	marks.resize( firstMark - 1 );
	firstMark = outerMarks;
}

void CProgramState::CountRepetition()
{
	// The budget may be used up exactly: repetition 100'000 brings it to 0 and passes, the next
	// one throws.
	if( --*repetitionsLeft < 0 ) [[unlikely]] {
		ThrowInterpreterError( "The program does not end" );
	}
}

void CProgramState::ThrowUndefinedInstruction()
{
	ThrowInterpreterError( ERR_INTERPRETER_UNDEFINED_INSTRUCTION );
}

void CProgramState::ThrowTooDeep()
{
	ThrowInterpreterError( "The program is nested too deeply" );
}

void SetErrorPositionFromState( CInterpreterError& error, const CProgramState& state )
{
	error.SetContext( state.Context() );
	const CSourceLines* const lines = state.SourceLines();
	if( lines == nullptr || lines->empty() ) {
		error.SetPosition( {}, -1 );
		return;
	}
	const int position = state.Position();
	int low = 0;
	int high = static_cast<int>( lines->size() ) - 1;
	while( high - low > 1 ) {
		const int middle = ( low + high ) / 2;
		const int offset = ( *lines )[middle].Offset;
		if( offset > position ) {
			high = middle;
		} else {
			low = middle;
			if( offset == position ) {
				break;
			}
		}
	}
	// Code without a line of its own is reported at the nearest earlier entry that has one. If
	// there is none, the line is -1.
	while( low >= 0 && ( *lines )[low].Line == CSourceLine::NoLine ) {
		low--;
	}
	if( low < 0 ) {
		error.SetPosition( {}, -1 );
	} else {
		error.SetPosition( ( *lines )[low].UnitName, ( *lines )[low].Line );
	}
}
