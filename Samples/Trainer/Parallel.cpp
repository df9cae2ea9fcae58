/*
 * Splits numbered tasks among processors, by threads or by forked copies of the process. Threads
 * share two counters under one mutex and take tasks from the highest number down. Each copy has a
 * fixed share of the tasks and a pipe of its own, so the parent knows which pipe brings the next
 * result and can hand them on in order.
 */
#include "Parallel.h"
#include <VellObjects/Errors.h>
#include <algorithm>
#include <csignal>
#include <cstdio>
#include <list>
#include <stdexcept>
#include <sys/wait.h>
#include <unistd.h>

namespace {

int ProcessorCount() { return std::max<int>( std::thread::hardware_concurrency(), 1 ); }

// A copy of the process that does every so many tasks, and sends the bytes of each behind their count.
class CWorker {
public:
	CWorker( int first, int step, int taskCount, const std::function<std::string( int )>& );
	CWorker( const CWorker& ) = delete;
	~CWorker();

	std::string Receive();

private:
	pid_t process;
	FILE* results;
};

// Nothing may unwind into the frames that the copy shares with its parent.
[[noreturn]] void Work( int first, int step, int taskCount, const std::function<std::string( int )>& run, FILE* output )
{
	try {
		for( int task = first; task < taskCount; task += step ) {
			const std::string bytes = run( task );
			const size_t size = bytes.size();
			std::fwrite( &size, sizeof( size ), 1, output );
			std::fwrite( bytes.data(), 1, size, output );
			// _exit flushes nothing, so bytes still in the buffer would be lost.
			std::fflush( output );
		}
	} catch( VObj::CException* e ) {
		std::fprintf( stderr, "%s\n", VObj::ToUtf8( e->GetMessageText() ).Ptr() );
	} catch( const std::exception& e ) {
		std::fprintf( stderr, "%s\n", e.what() );
	}
	_exit( 0 );
}

CWorker::CWorker( int first, int step, int taskCount, const std::function<std::string( int )>& run )
{
	int ends[2];
	if( pipe( ends ) != 0 || ( process = fork() ) < 0 ) {
		throw std::runtime_error( "A process can't be started." );
	}
	if( process == 0 ) {
		close( ends[0] );
		Work( first, step, taskCount, run, fdopen( ends[1], "w" ) );
	}
	// Closed before the next worker is forked, so no later copy inherits it. With a writing end
	// left open, Receive would never see the end of a dead worker's pipe.
	close( ends[1] );
	results = fdopen( ends[0], "r" );
}

// One that is still at work has nobody to listen to it.
CWorker::~CWorker()
{
	// Killed first: a worker blocked on a full pipe would never end by itself.
	kill( process, SIGKILL );
	waitpid( process, nullptr, 0 );
	std::fclose( results );
}

std::string CWorker::Receive()
{
	if( size_t size; std::fread( &size, sizeof( size ), 1, results ) == 1 ) {
		std::string bytes( size, 0 );
		if( std::fread( bytes.data(), 1, size, results ) == size ) {
			return bytes;
		}
	}
	throw std::runtime_error( "A process has ended before its work was done." );
}

} // namespace

CThreads::CThreads()
{
	for( int i = 1; i < ProcessorCount(); i++ ) {
		threads.emplace_back( [this] {
			std::unique_lock lock( mutex );
			while( !isEnding ) {
				hasWork.wait( lock, [this] { return waitingCount > 0 || isEnding; } );
				Work( lock );
			}
		} );
	}
}

CThreads::~CThreads()
{
	// The threads are declared last, so they are joined first, while the mutex and the conditions
	// still exist.
	const std::lock_guard lock( mutex );
	isEnding = true;
	hasWork.notify_all();
}

void CThreads::Work( std::unique_lock<std::mutex>& lock )
{
	// The lock is held on entry and on return, and free only while a task runs. waitingCount is of
	// tasks not yet taken, unfinishedCount of those not yet done.
	while( waitingCount > 0 ) {
		const int task = --waitingCount;
		lock.unlock();
		( *run )( task );
		lock.lock();
		if( --unfinishedCount == 0 ) {
			isDone.notify_one();
		}
	}
}

void CThreads::Run( int taskCount, const std::function<void( int )>& function )
{
	std::unique_lock lock( mutex );
	run = &function;
	waitingCount = unfinishedCount = taskCount;
	hasWork.notify_all();
	Work( lock );
	isDone.wait( lock, [this] { return unfinishedCount == 0; } );
}

void RunInProcesses( int taskCount, const std::function<std::string( int )>& run,
	const std::function<void( std::string_view )>& take )
{
	// With 5 tasks and 2 workers, the first does 0, 2 and 4, the other 1 and 3.
	const int count = std::min( ProcessorCount(), taskCount );
	std::list<CWorker> workers;
	for( int i = 0; i < count; i++ ) {
		workers.emplace_back( i, count, taskCount, run );
	}
	for( int task = 0; task < taskCount; task++ ) {
		take( std::next( workers.begin(), task % count )->Receive() );
	}
}
