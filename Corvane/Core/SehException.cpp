#include <Core/SehException.h>
#include <algorithm>
#include <cfenv>
#include <cstdio>

namespace Corvane {

using namespace VObj;

namespace {

CUnicodeString FormatNumber( const char* format, uint64_t value )
{
	char text[32];
	std::snprintf( text, sizeof( text ), format, static_cast<unsigned long long>( value ) );
	return ToUnicode( text );
}

CUnicodeString FormatAddress( uint64_t address )
{
	return FormatNumber( "0x%016llX", address );
}

CUnicodeString FormatCode( uint64_t code )
{
	return FormatNumber( "0x%08llX", code );
}

struct CCodeMessage {
	uint32_t code;
	CMessage message;
};

constexpr CCodeMessage codeMessages[] = {
	{ CExceptionRecord::DatatypeMisalignment, CMessage( "MSG_CVX_SEH_EXCEPTION_DATATYPE_MISALIGNMENT" ) },
	{ CExceptionRecord::Breakpoint, CMessage( "MSG_CVX_SEH_EXCEPTION_BREAKPOINT" ) },
	{ CExceptionRecord::AccessViolation, CMessage( "MSG_CVX_SEH_EXCEPTION_ACCESS_VIOLATION" ) },
	{ CExceptionRecord::InPageError, CMessage( "MSG_CVX_SEH_EXCEPTION_IN_PAGE_ERROR" ) },
	{ CExceptionRecord::InvalidHandle, CMessage( "MSG_CVX_SEH_EXCEPTION_INVALID_HANDLE" ) },
	{ CExceptionRecord::NoMemory, CMessage( "MSG_CVX_SEH_EXCEPTION_NO_MEMORY" ) },
	{ CExceptionRecord::IllegalInstruction, CMessage( "MSG_CVX_SEH_EXCEPTION_ILLEGAL_INSTRUCTION" ) },
	{ CExceptionRecord::ArrayBoundsExceeded, CMessage( "MSG_CVX_SEH_EXCEPTION_ARRAY_BOUNDS_EXCEEDED" ) },
	{ CExceptionRecord::FltDenormalOperand, CMessage( "MSG_CVX_SEH_EXCEPTION_FLT_DENORMAL_OPERAND" ) },
	{ CExceptionRecord::FltDivideByZero, CMessage( "MSG_CVX_SEH_EXCEPTION_FLT_DIVIDE_BY_ZERO" ) },
	{ CExceptionRecord::FltInexactResult, CMessage( "MSG_CVX_SEH_EXCEPTION_FLT_INEXACT_RESULT" ) },
	{ CExceptionRecord::FltInvalidOperation, CMessage( "MSG_CVX_SEH_EXCEPTION_FLT_INVALID_OPERATION" ) },
	{ CExceptionRecord::FltOverflow, CMessage( "MSG_CVX_SEH_EXCEPTION_FLT_OVERFLOW" ) },
	{ CExceptionRecord::FltStackCheck, CMessage( "MSG_CVX_SEH_EXCEPTION_FLT_STACK_CHECK" ) },
	{ CExceptionRecord::FltUnderflow, CMessage( "MSG_CVX_SEH_EXCEPTION_FLT_UNDERFLOW" ) },
	{ CExceptionRecord::IntDivideByZero, CMessage( "MSG_CVX_SEH_EXCEPTION_INT_DIVIDE_BY_ZERO" ) },
	{ CExceptionRecord::IntOverflow, CMessage( "MSG_CVX_SEH_EXCEPTION_INT_OVERFLOW" ) },
	{ CExceptionRecord::PrivInstruction, CMessage( "MSG_CVX_SEH_EXCEPTION_PRIV_INSTRUCTION" ) },
	{ CExceptionRecord::StackOverflow, CMessage( "MSG_CVX_SEH_EXCEPTION_STACK_OVERFLOW" ) },
	{ CExceptionRecord::FloatMultipleFaults, CMessage( "MSG_CVX_SEH_EXCEPTION_FLOAT_MULTIPLE_FAULTS" ) },
	{ CExceptionRecord::FloatMultipleTraps, CMessage( "MSG_CVX_SEH_EXCEPTION_FLOAT_MULTIPLE_TRAPS" ) },
	{ CExceptionRecord::CppException, CMessage( "MSG_CVX_SEH_EXCEPTION_MICROSOFT_CPP" ) },
};

CUnicodeString CodeText( uint32_t code )
{
	for( const CCodeMessage& entry : codeMessages ) {
		if( entry.code == code ) {
			return entry.message.Text();
		}
	}
	return CMessage( "MSG_CVX_SEH_EXCEPTION_GENERIC_DESCRIPTION" ).Text( { FormatCode( code ) } );
}

CUnicodeString AccessText( uint64_t access )
{
	switch( access ) {
		case CExceptionRecord::Reading:
			return CMessage( "MSG_CVX_SEH_EXCEPTION_ACCESS_VIOLATION_READ_FAULT" ).Text();
		case CExceptionRecord::Writing:
			return CMessage( "MSG_CVX_SEH_EXCEPTION_ACCESS_VIOLATION_WRITE_FAULT" ).Text();
		case CExceptionRecord::Executing:
			return CMessage( "MSG_CVX_SEH_EXCEPTION_ACCESS_VIOLATION_EXECUTE_FAULT" ).Text();
		default:
			return CMessage( "MSG_CVX_SEH_EXCEPTION_ACCESS_VIOLATION_OTHER_FAULT" ).Text();
	}
}

// Several floating-point exceptions at once: the one that counts, by the processor's unmasked flags.
void ResolveFloatingPointCode( CExceptionRecord& record, const CProcessorContext& context )
{
	if( record.code != CExceptionRecord::FloatMultipleFaults && record.code != CExceptionRecord::FloatMultipleTraps ) {
		return;
	}
	if( !context.hasFloatingPointState ) {
		return;
	}
	constexpr struct { int bit; uint32_t code; } order[] = {
		{ 0, CExceptionRecord::FltInvalidOperation }, { 2, CExceptionRecord::FltDivideByZero },
		{ 3, CExceptionRecord::FltOverflow }, { 4, CExceptionRecord::FltUnderflow },
		{ 1, CExceptionRecord::FltDenormalOperand }, { 5, CExceptionRecord::FltInexactResult },
	};
	const uint32_t flags = context.mxcsr & ~( context.mxcsr >> 7 );
	for( const auto& [bit, code] : order ) {
		if( ( flags >> bit & 1 ) != 0 ) {
			record.code = code;
			record.parametersCount = 0;
			return;
		}
	}
}

} // namespace

CSehException::CSehException( const CExceptionPointers& pointers ) : record( pointers.record ), context( pointers.context )
{
	record.chained = nullptr;
}

CUnicodeString CSehException::GetMessageText() const
{
	CExceptionRecord r = record;
	ResolveFloatingPointCode( r, context );
	if( r.code == CExceptionRecord::AccessViolation && r.parametersCount == 2 ) {
		return CMessage( "MSG_CVX_SEH_EXCEPTION_ACCESS_VIOLATION_WITH_PARAMS" ).Text(
			{ FormatAddress( r.address ), FormatAddress( r.parameters[1] ), AccessText( r.parameters[0] ) } );
	}
	if( r.code == CExceptionRecord::InPageError && r.parametersCount == 3 ) {
		return CMessage( "MSG_CVX_SEH_EXCEPTION_IN_PAGE_ERROR_WITH_PARAMS" ).Text(
			{ FormatAddress( r.address ), FormatAddress( r.parameters[1] ), FormatCode( r.parameters[2] ) } );
	}
	CUnicodeString text = CodeText( r.code ) + u"\r\n"
		+ CMessage( "MSG_CVX_SEH_EXCEPTION_GENERIC_ADDRESS" ).Text( { FormatAddress( r.address ) } );
	const int count = static_cast<int>( std::min<uint32_t>( r.parametersCount, CExceptionRecord::MaxParameters ) );
	if( count > 0 ) {
		text += u"\r\n" + CMessage( "MSG_CVX_SEH_EXCEPTION_GENERIC_PARAMS" ).Text();
	}
	for( int i = 0; i < count; i++ ) {
		text += u"\r\n\t" + FormatAddress( r.parameters[i] );
	}
	return text;
}

void SehExceptionFilter( const CExceptionPointers& pointers )
{
	constexpr uint32_t errorSeverity = 0xC0000000;
	const uint32_t code = pointers.record.code;
	if( code == CExceptionRecord::CppException || code == CExceptionRecord::Breakpoint ) {
		return;
	}
	if( ( code & errorSeverity ) == errorSeverity || code == CExceptionRecord::DatatypeMisalignment ) {
		std::feclearexcept( FE_ALL_EXCEPT );
		Throw( new CSehException( pointers ) );
	}
}

} // namespace Corvane
