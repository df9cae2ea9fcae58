#include "Parallel.h"
#include <VellObjects/Errors.h>
#include <algorithm>
#include <atomic>
#include <csignal>
#include <cstdio>
#include <future>
#include <list>
#include <stdexcept>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace {

int workerCount( int taskCount )
{
	return std::min( std::max<int>( std::thread::hardware_concurrency(), 1 ), taskCount );
}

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
[[noreturn]] void work( int first, int step, int taskCount, const std::function<std::string( int )>& run, FILE* output )
{
	try {
		for( int task = first; task < taskCount; task += step ) {
			const std::string bytes = run( task );
			const size_t size = bytes.size();
			std::fwrite( &size, sizeof( size ), 1, output );
			std::fwrite( bytes.data(), 1, size, output );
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
		work( first, step, taskCount, run, fdopen( ends[1], "w" ) );
	}
	close( ends[1] );
	results = fdopen( ends[0], "r" );
}

// One that is still at work has nobody to listen to it.
CWorker::~CWorker()
{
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

void RunInThreads( int taskCount, const std::function<void( int )>& run )
{
	std::atomic<int> next = 0;
	const auto work = [&] {
		for( int task; ( task = next++ ) < taskCount; ) {
			run( task );
		}
	};
	std::vector<std::future<void>> others;
	for( int i = workerCount( taskCount ); i > 1; i-- ) {
		others.push_back( std::async( std::launch::async, work ) );
	}
	work();
	for( std::future<void>& other : others ) {
		other.get();
	}
}

void RunInProcesses( int taskCount, const std::function<std::string( int )>& run,
	const std::function<void( std::string_view )>& take )
{
	const int count = workerCount( taskCount );
	std::list<CWorker> workers;
	for( int i = 0; i < count; i++ ) {
		workers.emplace_back( i, count, taskCount, run );
	}
	for( int task = 0; task < taskCount; task++ ) {
		take( std::next( workers.begin(), task % count )->Receive() );
	}
}
