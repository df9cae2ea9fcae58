// Failures. Expected ones are exceptions that are thrown and caught by pointer: the same object travels from where it was
// made to the catcher that ends it, and that one deletes it (CCaughtException does). Broken invariants are internal errors.
#pragma once
#include <VellObjects/Strings.h>
#include <exception>
#include <initializer_list>
#include <new>
#include <stdexcept>
#include <type_traits>

namespace VObj {

// A line for the developer. Goes to the sink that the host or a test has set, to nowhere by default.
void Trace( const CUnicodeString& text ) noexcept;
using TTraceSink = void ( * )( const CUnicodeString& text );
TTraceSink SetTraceSink( TTraceSink ) noexcept;

class CException {
public:
	virtual ~CException() = default;
	// What a user is told.
	virtual CUnicodeString GetMessageText() const = 0;
	// Reports the exception as a warning of the process.
	virtual void Warning() const;
	// Ends the exception. One that lives in static storage overrides this.
	virtual void Delete() { delete this; }
};

// Everything is thrown as a plain CException*: a catcher that means one class looks at the object by dynamic_cast.
[[noreturn]] void Throw( CException* );

// A broken invariant of the program itself.
class CInternalError : public CException {
public:
	CInternalError( const char* unit, int line );

	CUnicodeString GetMessageText() const override;
	const char* Unit() const { return unit; }		// the file's name without its folders
	int Line() const { return line; }

private:
	const char* unit;
	int line;
};

// Leaves the operation with a CInternalError*. The place is that of the call.
[[noreturn]] void GenerateInternalError( const char* unit = __builtin_FILE(), int line = __builtin_LINE() );
// Traces the error, fails a running test, and returns. For destructors, scope guards and places that go on with a stated
// value.
void ReportInternalError( const char* unit = __builtin_FILE(), int line = __builtin_LINE() ) noexcept;
// The test listens here; the answer is the listener before.
using TInternalErrorListener = void ( * )( const char* unit, int line );
TInternalErrorListener SetInternalErrorListener( TInternalErrorListener ) noexcept;

// Raises an internal error unless the condition holds.
constexpr void Verify( bool condition, const char* unit = __builtin_FILE(), int line = __builtin_LINE() )
{
	if( !condition ) [[unlikely]] {
		GenerateInternalError( unit, line );
	}
}

class CMemoryException : public CException {
public:
	CUnicodeString GetMessageText() const override;
};
[[noreturn]] void ThrowMemoryException();

class CFileException : public CException {
public:
	enum TKind { Other = 0, NotFound = 2, AccessDenied = 5, ReadFault = 30, WriteFault = 29 };

	CFileException( TKind newKind, CUnicodeString newName ) : kind( newKind ), name( std::move( newName ) ) {}

	CUnicodeString GetMessageText() const override;
	TKind Kind() const { return kind; }
	const CUnicodeString& Name() const { return name; }

private:
	TKind kind;
	CUnicodeString name;
};

// A failed call of the operating system. Running out of memory is a CMemoryException instead: ThrowSystemError decides.
class CSystemException : public CException {
public:
	explicit CSystemException( int errnoCode ) : code( errnoCode ) {}

	CUnicodeString GetMessageText() const override;
	int Code() const { return code; }

private:
	int code;
};
[[noreturn]] void ThrowSystemError( int errnoCode );

// The text of a message id. %0, %1, %2 stand for its parameters; a parameter's own text is never searched again, and one
// that isn't given takes the blank before it along. An id without a text is its own text.
class CMessage {
public:
	explicit constexpr CMessage( const char* newId ) noexcept : id( newId ) {}

	const char* Id() const { return id; }
	CUnicodeString Text( std::initializer_list<CUnicodeString> parameters = {} ) const;

private:
	const char* id;
};

// An error that is told to the user by a message.
class CError : public CMessage {
public:
	using CMessage::CMessage;
};

// A CError under way, with its parameters.
class CCheckException : public CException {
public:
	CCheckException( const CError& newError, std::initializer_list<CUnicodeString> parameters ) :
		error( newError ), text( newError.Text( parameters ) ) {}

	CUnicodeString GetMessageText() const override { return text; }
	const char* Id() const { return error.Id(); }

private:
	CError error;
	CUnicodeString text;
};
[[noreturn]] void GenerateCheck( const CError&, std::initializer_list<CUnicodeString> parameters = {} );

extern const CError ERR_BAD_ARCHIVE;			// the archive's name
extern const CError ERR_BAD_ARCHIVE_VERSION;	// the archive's name

// The catcher's hold on an exception: deletes it unless it is passed on.
//	} catch( CException* e ) {
//		CCaughtException caught( e );
class CCaughtException {
public:
	explicit CCaughtException( CException* caught ) noexcept : exception( caught ) {}
	~CCaughtException() { if( exception != nullptr ) { exception->Delete(); } }
	CCaughtException( const CCaughtException& ) = delete;
	CCaughtException& operator=( const CCaughtException& ) = delete;

	CException* operator->() const noexcept { return exception; }
	CException& operator*() const noexcept { return *exception; }
	// Throws the same object again.
	[[noreturn]] void PassOn() { Throw( std::exchange( exception, nullptr ) ); }

private:
	CException* exception;
};

// Runs a public operation so that nothing but a CException* leaves it: lack of memory becomes a CMemoryException, any
// other standard exception an internal error.
template<class TOperation>
decltype( auto ) Translate( TOperation&& operation )
{
	try {
		return std::forward<TOperation>( operation )();
	} catch( const std::bad_alloc& ) {
		ThrowMemoryException();
	} catch( const std::length_error& ) {
		ThrowMemoryException();
	} catch( const std::exception& e ) {
		Trace( ToUnicode( e.what() ) );
		GenerateInternalError();
	}
}

} // namespace VObj
