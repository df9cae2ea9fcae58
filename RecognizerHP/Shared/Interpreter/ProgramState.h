// What a running program of the structure language has: its variables and its place in the code.
#pragma once
#include <Interpreter/CompiledCode.h>
#include <Interpreter/TypifiedObject.h>
#include <VellObjects/Array.h>
#include <VellObjects/Memory.h>
#include <cstring>
#include <span>

class CTypeDescription;

// An object whose fields and methods programs reach by number: the variables of a program, hypotheses, writing styles.
class CExtendableBase {
public:
	// Puts the field's value into the box, which must be of the field's type.
	virtual void GetField( int field, CTypifiedObjectBase& out ) = 0;
	virtual void CreateField( const CTypeDescription& ) = 0;
	virtual void SetField( int field, const CTypifiedObjectBase& value ) = 0;
	virtual void GetMethodArgumentTypes( int method, VObj::CArray<TTypeId>& ) = 0;
	// The last argument comes first.
	virtual void CallMethod( int method, std::span<CTypifiedObjectBase* const> arguments,
		CTypifiedObjectBase& out ) = 0;

protected:
	~CExtendableBase() = default;
};

// A variable: empty until it is set, and then of one type for ever. Has no constructor, so that a frame with room for
// many costs nothing: whoever adds one makes it empty.
class CVariable {
public:
	void MakeEmpty() { box = nullptr; }
	void Destroy() { if( box != nullptr ) { box->~CTypifiedObjectBase(); } }

	bool IsEmpty() const { return box == nullptr; }
	// Raises the error of a variable that has no value yet.
	CTypifiedObjectBase& Box() const
	{
		if( box == nullptr ) [[unlikely]] {
			ThrowInterpreterError( ERR_INTERPRETER_VARIABLE_HASNT_BEEN_INITIALIZED );
		}
		return *box;
	}
	void Set( const CTypifiedObjectBase& value )
	{
		if( box == nullptr ) {
			box = value.CloneAt( place );
		} else {
			box->Assign( value );
		}
	}

private:
	CTypifiedObjectBase* box;
	alignas( 8 ) std::byte place[MaxBoxSize];
};

// The variables of a program or of a hypothesis, numbered in the order in which they were added. They are removed from
// the end only, so the numbers that stand in the code stay right, and a variable never moves. An index without a
// variable is the same error as a variable without a value.
class CVariablesStack final : public CExtendableBase {
public:
	CVariablesStack() = default;
	// Uses this room first.
	CVariablesStack( CVariable* first, int room ) : first( first ), room( room ) {}
	CVariablesStack( const CVariablesStack& );			// with values of its own
	~CVariablesStack();
	CVariablesStack& operator=( const CVariablesStack& ) = delete;

	// Makes room for exactly so many at once. Only for an empty stack without room.
	void Reserve( int );

	int Count() const { return count; }
	CTypifiedObjectBase& GetVariable( int index ) const { return At( index ).Box(); }
	void SetVariable( int index, const CTypifiedObjectBase& value ) { At( index ).Set( value ); }
	bool IsVariableEmpty( int index ) const { return At( index ).IsEmpty(); }
	// Both return the new variable's index.
	int PushVariable( const CTypifiedObjectBase& value );
	int PushEmptyVariable();
	// Removes this one and all behind it.
	void DeleteVariables( int from );

	// The same with plain values, Get<PTD_CQuality>( 1 ). A variable of another type is an error.
	template<int N>
	const typename CValueOf<N>::TValue& Get( int index ) const { return ValueOf<N>( GetVariable( index ) ); }
	template<int N>
	void Set( int index, const typename CValueOf<N>::TValue& value )
		{ SetVariable( index, CTypifiedObject<N>( value ) ); }
	template<int N>
	int Push( const typename CValueOf<N>::TValue& value ) { return PushVariable( CTypifiedObject<N>( value ) ); }

	void GetField( int field, CTypifiedObjectBase& out ) override { out.Assign( GetVariable( field ) ); }
	void CreateField( const CTypeDescription& ) override { PushEmptyVariable(); }
	void SetField( int field, const CTypifiedObjectBase& value ) override { SetVariable( field, value ); }
	// A variables stack has no methods: internal errors.
	void GetMethodArgumentTypes( int, VObj::CArray<TTypeId>& ) override;
	void CallMethod( int, std::span<CTypifiedObjectBase* const>, CTypifiedObjectBase& ) override;

private:
	static constexpr int BlockSize = 8;
	struct CBlock : VObj::CCountedObject {
		CVariable Variables[BlockSize];
	};

	CVariable* first = nullptr;
	int room = 0;
	int count = 0;
	std::vector<CVariable, VObj::CCountingAllocator<CVariable>> ownRoom;
	VObj::CArray<std::unique_ptr<CBlock>> more;

	CVariable& Place( int index ) const;
	CVariable& At( int index ) const
	{
		if( static_cast<unsigned>( index ) >= static_cast<unsigned>( count ) ) [[unlikely]] {
			ThrowInterpreterError( ERR_INTERPRETER_VARIABLE_HASNT_BEEN_INITIALIZED );
		}
		return index < room ? first[index] : Place( index );
	}
	CVariable& Add();
};

// One run of one program: made for it, and destroyed with its variables when it is over, however it ended.
//
//	CProgramState state;
//	state.Init( code, &code.SourceLines, 0 );
//	state.Variables.Push<PTD_P_CImageTools>( tools );
//	const CQuality quality = Evaluate<PTD_CQuality>( state );
//
// After an error the run is over: nothing is put back, and the next evaluation needs a state of its own.
class CProgramState {
	static constexpr int VariablesInPlace = 40;
	CVariable variablesInPlace[VariablesInPlace];

public:
	CVariablesStack Variables{ variablesInPlace, VariablesInPlace };

	// The run of a function that a program calls shares its caller's limits.
	explicit CProgramState( CProgramState* caller = nullptr );
	CProgramState( const CProgramState& ) = delete;
	CProgramState& operator=( const CProgramState& ) = delete;

	// A program without code is an internal error. The context value goes into errors.
	void Init( const CCompiledCode&, const CSourceLines*, uint64_t context );
	// Code that holds several expressions is entered at the offset of one of them.
	void SetEntry( uint32_t offset ) { ip = PlaceAt( offset ); }

	const NativePatternModule* NativeModule() const { return nativeModule; }
	const CSourceLines* SourceLines() const { return sourceLines; }
	uint64_t Context() const { return context; }
	int Position() const { return static_cast<int>( ip - code ); }		// the offset of the next word

	// ---- Reading the code: for handlers ----

	// A word that directly follows an instruction or another such word.
	int32_t ReadWord()
	{
		int32_t word;
		std::memcpy( &word, ip, sizeof( word ) );
		ip += sizeof( word );
		return word;
	}
	// A word that follows an operand: the code may have ended there.
	int32_t ReadWordAfterOperand()
	{
		if( ip >= codeEnd ) [[unlikely]] {
			ThrowUndefinedInstruction();
		}
		return ReadWord();
	}
	// A literal that directly follows its instruction. The size may depend on what lies there.
	const uint8_t* Literal() const { return ip; }
	void PassLiteral( size_t size ) { ip += ( size + 3 ) / 4 * 4; }

	// The place that lies so many bytes behind the word just read: where an operand ends.
	const uint8_t* PlaceAfter( int32_t length ) const;
	void GoTo( const uint8_t* place ) { ip = place; }
	// To an offset in the code.
	void Jump( int32_t target );

	// ---- Blocks of statements ----

	// The variables that are added from now on are removed at the block's end.
	void BeginBlock() { marks.push_back( Variables.Count() ); }
	void EndBlock();
	// A list of statements is a block, and sees no block outside of it. Begin gives what End needs.
	int BeginStatements();
	void EndStatements( int outerMarks );

	// ---- Limits: a damaged program may nest without end and run without end ----

	void CheckDepth() const
	{
		if( __builtin_frame_address( 0 ) < stackLimit ) [[unlikely]] {
			ThrowTooDeep();
		}
	}
	// A jump back, or a call.
	void CountRepetition();

	[[noreturn, gnu::cold]] static void ThrowUndefinedInstruction();
	[[noreturn, gnu::cold]] static void ThrowTooDeep();

private:
	const uint8_t* ip = nullptr;
	const void* const stackLimit;
	const uint8_t* code = nullptr;
	const uint8_t* codeEnd = nullptr;
	const NativePatternModule* nativeModule = nullptr;
	const CSourceLines* sourceLines = nullptr;
	uint64_t context = 0;
	int ownRepetitions;
	int* const repetitionsLeft;			// of the outermost run
	VObj::CFastArray<int, 5> marks;		// for each open block the number of variables at its beginning
	int firstMark = 0;					// the first one of the current list of statements

	const uint8_t* PlaceAt( int64_t offset ) const;
};

// The variable that holds the image tools, or -1. Two of them are an internal error.
int FindImageToolsVariable( const CVariablesStack& );
// Never null: a variable that holds null counts as one without a value.
CImageTools* ImageToolsIn( const CVariablesStack&, int index );
// Its value. A program without such a variable gets the error of one without a value.
CImageTools* FindImageTools( const CProgramState& );

// Where the program stands, by its table of source lines. Without one the error gets the line -1.
void SetErrorPositionFromState( CInterpreterError&, const CProgramState& );
