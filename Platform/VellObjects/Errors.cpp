#include <VellObjects/Errors.h>
#include <VellObjects/TraceOnce.h>
#include <atomic>
#include <cerrno>
#include <cstring>
#include <system_error>

namespace VObj {

constinit const CError ERR_BAD_ARCHIVE( "ERR_BAD_ARCHIVE" );
constinit const CError ERR_BAD_ARCHIVE_VERSION( "ERR_BAD_ARCHIVE_VERSION" );

namespace {

std::atomic<TInternalErrorListener> internalErrorListener{ nullptr };
std::atomic<TTraceSink> traceSink{ nullptr };

const char* WithoutFolders( const char* file )
{
	const char* const separator = std::strrchr( file, '/' );
	return separator == nullptr ? file : separator + 1;
}

CUnicodeString InternalErrorText( const char* unit, int line )
{
	const std::string_view name( unit );
	return CMessage( "ERR_INTERNAL_PROGRAM_ERROR" ).Text( { ToUnicode( name.substr( 0, name.rfind( '.' ) ) ), Str( line ) } );
}

// Can be thrown when no memory is left even for an exception.
class CStaticMemoryException : public CMemoryException {
public:
	void Delete() override {}
};

} // namespace

void Throw( CException* exception )
{
	if( exception == nullptr ) {
		GenerateInternalError();
	}
	throw exception;
}

void CException::Warning() const
{
	Trace( CMessage( "MSG_WARNING" ).Text( { GetMessageText() } ) );
}

CInternalError::CInternalError( const char* file, int line ) : unit( WithoutFolders( file ) ), line( line )
{
}

CUnicodeString CInternalError::GetMessageText() const
{
	return InternalErrorText( unit, line );
}

void GenerateInternalError( const char* unit, int line )
{
	Throw( new CInternalError( unit, line ) );
}

void ReportInternalError( const char* file, int line ) noexcept
{
	const char* const unit = WithoutFolders( file );
	try {
		Trace( InternalErrorText( unit, line ) );
	} catch( const std::exception& ) {
		// Without memory for the text the listener still hears of it.
	}
	if( const TInternalErrorListener listener = internalErrorListener ) {
		listener( unit, line );
	}
}

TInternalErrorListener SetInternalErrorListener( TInternalErrorListener listener ) noexcept
{
	return internalErrorListener.exchange( listener );
}

CUnicodeString CMemoryException::GetMessageText() const
{
	return CMessage( "ERR_OUT_OF_MEMORY" ).Text();
}

void ThrowMemoryException()
{
	static CStaticMemoryException exception;
	Throw( &exception );
}

CUnicodeString CFileException::GetMessageText() const
{
	switch( kind ) {
		case NotFound:
			return CMessage( "ERR_FILE_NOT_FOUND" ).Text( { name } );
		case AccessDenied:
			return CMessage( "ERR_FILE_ACCESS_DENIED" ).Text( { name } );
		case ReadFault:
			return CMessage( "ERR_FILE_READ_FAULT" ).Text( { name } );
		case WriteFault:
			return CMessage( "ERR_FILE_WRITE_FAULT" ).Text( { name } );
		case Other:
			break;
	}
	return CMessage( "ERR_FILE_OTHER" ).Text( { name } );
}

CUnicodeString CSystemException::GetMessageText() const
{
	return CMessage( "ERR_SYSTEM" ).Text( { Str( code ), ToUnicode( std::system_category().message( code ) ) } );
}

void ThrowSystemError( int errnoCode )
{
	if( errnoCode == ENOMEM ) {
		ThrowMemoryException();
	}
	Throw( new CSystemException( errnoCode ) );
}

void GenerateCheck( const CError& error, std::initializer_list<CUnicodeString> parameters )
{
	Throw( new CCheckException( error, parameters ) );
}

void Trace( const CUnicodeString& text ) noexcept
{
	if( const TTraceSink sink = traceSink ) {
		sink( text );
	}
}

TTraceSink SetTraceSink( TTraceSink sink ) noexcept
{
	ForgetTracedTexts( sink != nullptr );
	return traceSink.exchange( sink );
}

} // namespace VObj
