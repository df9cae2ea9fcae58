// Processor exceptions (access violations, divisions by zero, illegal instructions) as exceptions of the framework.
//
// They are the last net of the public calls and of the start-up steps: the code itself tests every null, index and length.
// A guarded call installs the signal handlers, and the last one to end puts back those that the host had. A fault on a
// thread that has no guarded call under way goes to the host's handler.
#pragma once
#include <VellObjects/Errors.h>
#include <cstdint>
#include <utility>

namespace Corvane {

// What happened. The codes are those by which hosts know such exceptions on every platform: see Code.
struct CExceptionRecord {
	enum TCode : uint32_t {
		DatatypeMisalignment = 0x80000002,
		Breakpoint = 0x80000003,
		AccessViolation = 0xC0000005,		// parameters: TAccess, data address
		InPageError = 0xC0000006,			// parameters: TAccess, data address, status
		InvalidHandle = 0xC0000008,
		NoMemory = 0xC0000017,
		IllegalInstruction = 0xC000001D,
		ArrayBoundsExceeded = 0xC000008C,
		FltDenormalOperand = 0xC000008D,
		FltDivideByZero = 0xC000008E,
		FltInexactResult = 0xC000008F,
		FltInvalidOperation = 0xC0000090,
		FltOverflow = 0xC0000091,
		FltStackCheck = 0xC0000092,
		FltUnderflow = 0xC0000093,
		IntDivideByZero = 0xC0000094,
		IntOverflow = 0xC0000095,
		PrivInstruction = 0xC0000096,
		StackOverflow = 0xC00000FD,
		FloatMultipleFaults = 0xC00002B4,
		FloatMultipleTraps = 0xC00002B5,
		CppException = 0xE06D7363,			// an exception that the compiler's own mechanism has thrown
	};
	enum TAccess : uint64_t { Reading = 0, Writing = 1, Executing = 8 };
	static constexpr int MaxParameters = 15;

	uint32_t code = 0;
	uint32_t flags = 0;
	const CExceptionRecord* chained = nullptr;
	uint64_t address = 0;
	uint32_t parametersCount = 0;
	uint64_t parameters[MaxParameters] = {};
};

// The state of the thread at the fault.
struct CProcessorContext {
	uint64_t instructionPointer = 0;
	uint64_t stackPointer = 0;
	bool hasFloatingPointState = false;
	uint32_t mxcsr = 0;				// exception flags in bits 0 to 5, their masks in bits 7 to 12
};

struct CExceptionPointers {
	const CExceptionRecord& record;
	const CProcessorContext& context;
};

class CSehException : public VObj::CException {
public:
	explicit CSehException( const CExceptionPointers& );

	VObj::CUnicodeString GetMessageText() const override;
	const CExceptionRecord& Record() const { return record; }
	const CProcessorContext& Context() const { return context; }

private:
	CExceptionRecord record;		// without the chained one
	CProcessorContext context;
};

// Throws errors as a CSehException*. Returns for what isn't one: breakpoints, thrown exceptions, codes that only inform.
void SehExceptionFilter( const CExceptionPointers& );

// The processor exceptions of this thread are thrown while it lives.
class CSehGuard {
public:
	CSehGuard();
	~CSehGuard();
	CSehGuard( const CSehGuard& ) = delete;
	CSehGuard& operator=( const CSehGuard& ) = delete;
};

template<class TOperation>
decltype( auto ) CallGuarded( TOperation&& operation )
{
	const CSehGuard guard;
	return std::forward<TOperation>( operation )();
}

} // namespace Corvane
