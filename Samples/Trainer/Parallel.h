// Work on all processors. Tasks are numbered, and whatever they give doesn't depend on how many run at a time.
#pragma once
#include <cstring>
#include <functional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

// For tasks that don't call the module.
void RunInThreads( int taskCount, const std::function<void( int task )>& );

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
