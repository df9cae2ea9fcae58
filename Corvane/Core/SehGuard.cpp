// Signals as processor exceptions. The handler throws: all code of the module is compiled with -fnon-call-exceptions, so
// that the stack unwinds from any instruction.
#include <Core/SehException.h>
#include <array>
#include <cerrno>
#include <cfenv>
#include <csignal>
#include <cstdlib>
#include <memory>
#include <mutex>
#include <ucontext.h>

namespace Corvane {

using namespace VObj;

namespace {

constexpr std::array signals{ SIGSEGV, SIGBUS, SIGFPE, SIGILL };

// Enough to build the exception and to look for its catcher.
constexpr size_t signalStackSize = 64 * 1024;

// The guarded calls of one thread.
struct CThreadState {
	int depth = 0;
	std::fenv_t environment;					// of the outermost call, without exception flags
	std::unique_ptr<std::byte[]> signalStack;	// null when the thread has one from somebody else

	~CThreadState() { DropSignalStack(); }
	void DropSignalStack() noexcept
	{
		if( signalStack != nullptr ) {
			stack_t none{};
			none.ss_flags = SS_DISABLE;
			::sigaltstack( &none, nullptr );
			signalStack = nullptr;
		}
	}
};
thread_local CThreadState threadState;

std::mutex installation;
int guardsCount = 0;
std::array<struct sigaction, signals.size()> replacedActions;

const struct sigaction& ReplacedAction( int signal )
{
	size_t i = 0;
	while( signals[i] != signal ) {
		i++;
	}
	return replacedActions[i];
}

CProcessorContext ContextOf( const ucontext_t& state )
{
	CProcessorContext context;
#if defined( __x86_64__ )
	context.instructionPointer = state.uc_mcontext.gregs[REG_RIP];
	context.stackPointer = state.uc_mcontext.gregs[REG_RSP];
	if( state.uc_mcontext.fpregs != nullptr ) {
		context.hasFloatingPointState = true;
		context.mxcsr = state.uc_mcontext.fpregs->mxcsr;
	}
#elif defined( __aarch64__ )
	context.instructionPointer = state.uc_mcontext.pc;
	context.stackPointer = state.uc_mcontext.sp;
#else
	static_cast<void>( state );
#endif
	return context;
}

CExceptionRecord::TAccess AccessOf( [[maybe_unused]] const ucontext_t& state )
{
#if defined( __x86_64__ )
	const greg_t error = state.uc_mcontext.gregs[REG_ERR];
	return ( error & 16 ) != 0 ? CExceptionRecord::Executing : ( error & 2 ) != 0 ? CExceptionRecord::Writing : CExceptionRecord::Reading;
#else
	return CExceptionRecord::Reading;
#endif
}

// A stack that is used up is met close to its end.
bool IsStackOverflow( uint64_t dataAddress, const CProcessorContext& context )
{
	constexpr uint64_t neighbourhood = 64 * 1024;
	return dataAddress - context.stackPointer + neighbourhood < 2 * neighbourhood;
}

uint32_t FloatingPointCode( int signalCode )
{
	switch( signalCode ) {
		case FPE_INTDIV: return CExceptionRecord::IntDivideByZero;
		case FPE_INTOVF: return CExceptionRecord::IntOverflow;
		case FPE_FLTDIV: return CExceptionRecord::FltDivideByZero;
		case FPE_FLTOVF: return CExceptionRecord::FltOverflow;
		case FPE_FLTUND: return CExceptionRecord::FltUnderflow;
		case FPE_FLTRES: return CExceptionRecord::FltInexactResult;
		case FPE_FLTSUB: return CExceptionRecord::ArrayBoundsExceeded;
		default: return CExceptionRecord::FltInvalidOperation;
	}
}

CExceptionRecord RecordOf( int signal, const siginfo_t& info, const ucontext_t& state, const CProcessorContext& context )
{
	const uint64_t dataAddress = reinterpret_cast<uintptr_t>( info.si_addr );
	CExceptionRecord record;
	record.address = context.instructionPointer;
	switch( signal ) {
		case SIGFPE:
			record.code = FloatingPointCode( info.si_code );
			break;
		case SIGILL:
			record.code = info.si_code == ILL_PRVOPC || info.si_code == ILL_PRVREG ?
				CExceptionRecord::PrivInstruction : CExceptionRecord::IllegalInstruction;
			break;
		case SIGBUS:
			record.code = info.si_code == BUS_ADRALN ? CExceptionRecord::DatatypeMisalignment : CExceptionRecord::InPageError;
			break;
		default:
			record.code = IsStackOverflow( dataAddress, context ) ?
				CExceptionRecord::StackOverflow : CExceptionRecord::AccessViolation;
	}
	if( record.code == CExceptionRecord::AccessViolation || record.code == CExceptionRecord::InPageError ) {
		record.parameters[0] = AccessOf( state );
		record.parameters[1] = dataAddress;
		record.parameters[2] = EIO;
		record.parametersCount = record.code == CExceptionRecord::AccessViolation ? 2 : 3;
	}
	return record;
}

void CallReplacedHandler( int signal, siginfo_t* info, void* state )
{
	const struct sigaction& action = ReplacedAction( signal );
	if( ( action.sa_flags & SA_SIGINFO ) != 0 ) {
		action.sa_sigaction( signal, info, state );
	} else if( action.sa_handler != SIG_DFL && action.sa_handler != SIG_IGN ) {
		action.sa_handler( signal );
	} else if( info->si_code > 0 || action.sa_handler == SIG_DFL ) {
		// Ends the process: a fault can't be ignored.
		std::signal( signal, SIG_DFL );
		std::raise( signal );
	}
}

void OnSignal( int signal, siginfo_t* info, void* state )
{
	// A positive code comes from the processor, any other from somebody who sent the signal.
	if( threadState.depth > 0 && info->si_code > 0 ) {
		const ucontext_t& machine = *static_cast<const ucontext_t*>( state );
		const CProcessorContext context = ContextOf( machine );
		const CExceptionRecord record = RecordOf( signal, *info, machine, context );
		// The handler has a floating-point environment of its own, which would stay after the exception.
		std::fesetenv( &threadState.environment );
		SehExceptionFilter( { record, context } );
	}
	CallReplacedHandler( signal, info, state );
}

void InstallHandlers()
{
	const std::lock_guard lock( installation );
	if( guardsCount++ > 0 ) {
		return;
	}
	struct sigaction action{};
	action.sa_sigaction = OnSignal;
	action.sa_flags = SA_SIGINFO | SA_NODEFER | SA_ONSTACK;
	for( size_t i = 0; i < signals.size(); i++ ) {
		// Known before the first signal can come.
		::sigaction( signals[i], nullptr, &replacedActions[i] );
		::sigaction( signals[i], &action, nullptr );
	}
}

void RestoreHandlers()
{
	const std::lock_guard lock( installation );
	if( --guardsCount > 0 ) {
		return;
	}
	for( size_t i = 0; i < signals.size(); i++ ) {
		struct sigaction current;
		::sigaction( signals[i], nullptr, &current );
		// Somebody may have installed another one meanwhile.
		if( ( current.sa_flags & SA_SIGINFO ) != 0 && current.sa_sigaction == OnSignal ) {
			::sigaction( signals[i], &replacedActions[i], nullptr );
		}
	}
}

// Without a stack of its own the handler could not run when the thread's stack is used up. Lack of memory for
// it is no failure: guards also stand around calls that release things.
void PrepareSignalStack( CThreadState& thread )
{
	stack_t current;
	if( ::sigaltstack( nullptr, &current ) != 0 || ( current.ss_flags & SS_DISABLE ) == 0 ) {
		return;
	}
	std::unique_ptr<std::byte[]> memory( new( std::nothrow ) std::byte[signalStackSize] );
	stack_t own{};
	own.ss_sp = memory.get();
	own.ss_size = signalStackSize;
	if( memory != nullptr && ::sigaltstack( &own, nullptr ) == 0 ) {
		thread.signalStack = std::move( memory );
	}
}

} // namespace

CSehGuard::CSehGuard()
{
	CThreadState& thread = threadState;
	if( thread.depth == 0 ) {
		PrepareSignalStack( thread );
		std::fegetenv( &thread.environment );
		InstallHandlers();
	}
	thread.depth++;
}

CSehGuard::~CSehGuard()
{
	CThreadState& thread = threadState;
	if( --thread.depth == 0 ) {
		RestoreHandlers();
		thread.DropSignalStack();
	}
}

} // namespace Corvane
