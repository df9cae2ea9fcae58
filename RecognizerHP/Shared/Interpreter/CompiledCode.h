// Compiled programs of the structure language, as they come from a file and as they are executed.
//
// A program is a stream of little-endian 32-bit words in prefix order. An expression is the index of its handler, among
// the handlers of its type, and what the handler reads: numbers, literals and the expressions of its operands.
// Statements stand only inside of block expressions. Everything starts on a word; offsets in the code that don't are
// rounded up.
//
// Nothing in it is trusted. A program isn't checked as a whole, since where a call of a user function or of a dynamic
// method ends is known only when it is made; the interpreter's handlers check each number against the table that it
// indexes.
#pragma once
#include <VellObjects/Archive.h>
#include <VellObjects/Array.h>
#include <VellObjects/Strings.h>
#include <climits>

struct NativePatternModule;

// The bytes of a program. Behind them lie zeros, and zero is the undefined instruction: so whoever has just read an
// instruction may read MaxLiteral bytes, or a text up to its zero, without looking where the code ends.
class CCodeStream {
public:
	static constexpr int MaxLiteral = 32;

	int Size() const { return size; }
	bool IsEmpty() const { return size == 0; }
	const uint8_t* Begin() const { return bytes.data(); }

	// Appends one item, padded to whole words.
	void AppendCodeData( const void* data, int length );
	// The size in bytes and the bytes.
	void SerializeCodeWords( VObj::CArchive& );

private:
	// The words of the last literal, an opcode and an instruction.
	static constexpr int Guard = MaxLiteral + 8;

	VObj::CArray<uint8_t> bytes;		// whole words and the guard; empty as long as there is no code
	int size = 0;

	void SetSize( int );
};

// Where the code of a source line begins. Sorted by offset.
struct CSourceLine {
	static constexpr int NoLine = INT_MAX;

	int Offset;
	VObj::CUnicodeString UnitName;
	int Line;
};
using CSourceLines = VObj::CArray<CSourceLine>;

// A program with the native functions that it calls.
class CCompiledCode {
public:
	CCodeStream Code;

	// The functions that belong to the program's file, or null: a program without them can't call any.
	const NativePatternModule* NativeModule() const { return nativeModule; }
	void BindNativeCode( const NativePatternModule* module ) { nativeModule = module; }

private:
	const NativePatternModule* nativeModule = nullptr;
};

class CCompiledExpression : public CCompiledCode {
public:
	CSourceLines SourceLines;			// not stored: empty for a program from a file

	virtual ~CCompiledExpression() = default;
	virtual void Serialize( VObj::CArchive& archive ) { Code.SerializeCodeWords( archive ); }
};

// What the elements of a structure description have in common: a name by which programs refer to them.
class CCodeReferenceObject {
public:
	virtual VObj::CUnicodeString GetReferenceName() const { return referenceName; }
	virtual void Serialize( VObj::CArchive& );

protected:
	CCodeReferenceObject() = default;
	explicit CCodeReferenceObject( VObj::CUnicodeString referenceName ) : referenceName( std::move( referenceName ) ) {}
	~CCodeReferenceObject() = default;

private:
	VObj::CUnicodeString referenceName;
};
