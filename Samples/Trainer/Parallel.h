// Work on all processors. Tasks are numbered, and whatever they give doesn't depend on how many run at a time.
#pragma once
#include <condition_variable>
#include <cstring>
#include <functional>
#include <mutex>
#include <string>
#include <string_view>
#include <thread>
#include <type_traits>
#include <vector>

// For tasks that don't call the module. A training runs thousands of short batches, so the threads stay between them.
class CThreads {
public:
	CThreads();
	~CThreads();

	// The caller works too, and returns when all tasks are done. They must not throw.
	void Run( int taskCount, const std::function<void( int task )>& );

private:
	std::mutex mutex;
	std::condition_variable hasWork;
	std::condition_variable isDone;
	const std::function<void( int )>* run = nullptr;
	int waitingCount = 0;					// of the tasks
	int unfinishedCount = 0;
	bool isEnding = false;
	std::vector<std::jthread> threads;

	void Work( std::unique_lock<std::mutex>& );
};

// The module serves one caller at a time, so these tasks run in copies of the process. Their bytes are taken in the
// order of the tasks. A task that fails is a std::runtime_error.
void RunInProcesses( int taskCount, const std::function<std::string( int task )>&,
	const std::function<void( std::string_view bytes )>& take );

// The records of all tasks, one after the other.
template<class TRecord> requires std::is_trivially_copyable_v<TRecord>
std::vector<TRecord> CollectFromProcesses( int taskCount, const std::function<std::vector<TRecord>( int task )>& run )
{
	std::vector<TRecord> records;
	RunInProcesses( taskCount,
		[&run]( int task ) {
			const std::vector<TRecord> own = run( task );
			return std::string( reinterpret_cast<const char*>( own.data() ), own.size() * sizeof( TRecord ) );
		},
		[&records]( std::string_view bytes ) {
			const size_t size = records.size();
			records.resize( size + bytes.size() / sizeof( TRecord ) );
			std::memcpy( records.data() + size, bytes.data(), bytes.size() );
		} );
	return records;
}
