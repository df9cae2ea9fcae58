// Memory managers count, they don't own. Every object lives on the ordinary heap and is destroyed as C++ has it;
// classes whose memory is bounded or watched derive from CCountedObject, and arrays inside them use CCountingAllocator:
// their bytes are counted with the manager that is current on the thread when they are taken. An object may outlive its
// manager.
#pragma once
#include <atomic>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <new>

namespace VObj {

// What a manager has counted. The manager and every block that was taken under it hold the counter; the last one ends it.
class CMemoryCounter {
public:
	explicit CMemoryCounter( bool countsReleases ) noexcept : countsReleases( countsReleases ) {}

	uint64_t Bytes() const noexcept { return bytes.load( std::memory_order_relaxed ); }
	int64_t Blocks() const noexcept { return holders.load( std::memory_order_relaxed ) - 1; }		// all but the manager
	void Reset() noexcept { bytes.store( 0, std::memory_order_relaxed ); }

	void Taken( size_t size ) noexcept
	{
		bytes.fetch_add( size, std::memory_order_relaxed );
		holders.fetch_add( 1, std::memory_order_relaxed );
	}
	void Released( size_t size ) noexcept
	{
		if( countsReleases ) {
			bytes.fetch_sub( size, std::memory_order_relaxed );
		}
		Leave();
	}
	void Leave() noexcept { if( holders.fetch_sub( 1, std::memory_order_acq_rel ) == 1 ) { delete this; } }

private:
	const bool countsReleases;
	std::atomic<uint64_t> bytes{ 0 };
	std::atomic<int64_t> holders{ 1 };
};

class IMemoryManager {
public:
	virtual ~IMemoryManager() { counter->Leave(); }
	IMemoryManager( const IMemoryManager& ) = delete;
	IMemoryManager& operator=( const IMemoryManager& ) = delete;

	// The bytes that were asked for, each request rounded up to 8.
	uint64_t AllocatedSize() const noexcept { return counter->Bytes(); }
	int64_t LiveBlocks() const noexcept { return counter->Blocks(); }
	CMemoryCounter& Counter() const noexcept { return *counter; }
	// Traces how many blocks are still held.
	void DumpLeaks() const noexcept;

protected:
	IMemoryManager( const char* name, bool countsReleases ) :
		name( name ), counter( new CMemoryCounter( countsReleases ) ) {}

private:
	const char* const name;
	CMemoryCounter* const counter;
};

// Counts what is held.
class CHeapManager : public IMemoryManager {
public:
	explicit CHeapManager( const char* name = "" ) : IMemoryManager( name, true ) {}
};

// Counts what was asked for since the last Reset, whether it was given back or not: the measure of the work done.
class CStackManager : public IMemoryManager {
public:
	explicit CStackManager( const char* name = "" ) : IMemoryManager( name, false ) {}
	void Reset() noexcept { Counter().Reset(); }
};

// The manager that is current on this thread, null for the one of the process.
IMemoryManager* CurrentMemoryManager() noexcept;

// Makes a manager current for a scope; null stands for the one of the process.
class CMemoryManagerSwitcher {
public:
	explicit CMemoryManagerSwitcher( IMemoryManager* ) noexcept;
	~CMemoryManagerSwitcher();
	CMemoryManagerSwitcher( const CMemoryManagerSwitcher& ) = delete;
	CMemoryManagerSwitcher& operator=( const CMemoryManagerSwitcher& ) = delete;

private:
	IMemoryManager* const previous;
};

// Memory that is counted with the current manager, and released with the same one whichever is current then.
void* CountedAllocate( size_t size );
void CountedFree( void* ) noexcept;

class CCountedObject {
public:
	static void* operator new( size_t size ) { return CountedAllocate( size ); }
	static void* operator new( size_t, void* place ) noexcept { return place; }
	static void operator delete( void* place ) noexcept { CountedFree( place ); }
	static void operator delete( void*, void* ) noexcept {}
};

template<class T>
struct CCountingAllocator {
	using value_type = T;

	CCountingAllocator() noexcept = default;
	template<class U>
	CCountingAllocator( const CCountingAllocator<U>& ) noexcept {}

	T* allocate( size_t count )
	{
		if( count > PTRDIFF_MAX / sizeof( T ) ) {
			throw std::bad_array_new_length();
		}
		static_assert( alignof( T ) <= alignof( std::max_align_t ) );
		return static_cast<T*>( CountedAllocate( count * sizeof( T ) ) );
	}
	void deallocate( T* place, size_t ) noexcept { CountedFree( place ); }
	friend bool operator==( const CCountingAllocator&, const CCountingAllocator& ) noexcept { return true; }
};

} // namespace VObj
