#include <Fuzz/Allocations.h>
#include <cstdlib>
#include <malloc.h>
#include <new>

namespace {

constexpr int64_t never = INT64_MAX;

int64_t count = 0;
int64_t liveBlocks = 0;
int64_t liveBytes = 0;
int64_t maxLiveBytes = never;
bool wasLimitHit = false;
// The numbers of the allocations that fail.
int64_t shortageBegin = never;
int64_t shortageEnd = never;

void* tryAllocate( size_t size ) noexcept
{
	const int64_t number = count++;
	if( shortageBegin <= number && number < shortageEnd ) {
		return nullptr;
	}
	if( liveBytes > maxLiveBytes || size > static_cast<uint64_t>( maxLiveBytes - liveBytes ) ) {
		wasLimitHit = true;
		return nullptr;
	}
	void* const block = std::malloc( size == 0 ? 1 : size );
	if( block != nullptr ) {
		liveBlocks++;
		liveBytes += malloc_usable_size( block );
	}
	return block;
}

void* allocate( size_t size )
{
	void* const block = tryAllocate( size );
	if( block == nullptr ) {
		throw std::bad_alloc();
	}
	return block;
}

void release( void* block ) noexcept
{
	if( block != nullptr ) {
		liveBlocks--;
		liveBytes -= malloc_usable_size( block );
		std::free( block );
	}
}

} // namespace

// The address sanitizer has all forms of its own, which don't call each other.
void* operator new( size_t size ) { return allocate( size ); }
void* operator new[]( size_t size ) { return allocate( size ); }
void* operator new( size_t size, const std::nothrow_t& ) noexcept { return tryAllocate( size ); }
void* operator new[]( size_t size, const std::nothrow_t& ) noexcept { return tryAllocate( size ); }
void operator delete( void* block ) noexcept { release( block ); }
void operator delete[]( void* block ) noexcept { release( block ); }
void operator delete( void* block, size_t ) noexcept { release( block ); }
void operator delete[]( void* block, size_t ) noexcept { release( block ); }
void operator delete( void* block, const std::nothrow_t& ) noexcept { release( block ); }
void operator delete[]( void* block, const std::nothrow_t& ) noexcept { release( block ); }

namespace Allocations {

int64_t LiveBlocks() { return liveBlocks; }
int64_t Count() { return count; }

CLimit::CLimit( int64_t bytes )
{
	maxLiveBytes = liveBytes + bytes;
	wasLimitHit = false;
}

CLimit::~CLimit() { maxLiveBytes = never; }
bool CLimit::WasHit() const { return wasLimitHit; }

CShortage::CShortage( int64_t successCount, int64_t failureCount )
{
	shortageBegin = count + successCount;
	shortageEnd = shortageBegin + failureCount;
}

CShortage::~CShortage() { shortageBegin = shortageEnd = never; }
bool CShortage::HasBegun() const { return count > shortageBegin; }

} // namespace Allocations
