#include <Fuzz/Allocations.h>
#include <cstdlib>
#include <execinfo.h>
#include <malloc.h>
#include <new>
#include <string_view>
#include <utility>

namespace {

constexpr int64_t never = INT64_MAX;

int64_t count = 0;
int64_t liveBlocks = 0;
int64_t liveBytes = 0;
int64_t maxLiveBytes = never;
bool wasLimitHit = false;
int64_t shortageDue = never;			// the number of an allocation
int64_t failuresLeft = 0;
bool hasShortageBegun = false;

// Tells whether the calls that lead here are asked about for the first time. Its table can't use the operators.
bool IsNewPlace()
{
	constexpr int depth = 9;
	static size_t places[1 << 18];

	void* calls[depth] = {};
	backtrace( calls, depth );
	const size_t hash = std::hash<std::string_view>()( { reinterpret_cast<const char*>( calls ), sizeof( calls ) } );
	size_t slot = hash % std::size( places );
	while( places[slot] != 0 && places[slot] != hash ) {
		slot = ( slot + 1 ) % std::size( places );
	}
	return std::exchange( places[slot], hash ) == 0;
}

bool IsShort( int64_t number )
{
	constexpr int maxDelay = 1000;

	if( number < shortageDue ) {
		return false;
	}
	hasShortageBegun = hasShortageBegun || number - shortageDue >= maxDelay || IsNewPlace();
	return hasShortageBegun && failuresLeft-- > 0;
}

void* TryAllocate( size_t size ) noexcept
{
	if( IsShort( count++ ) ) {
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

void* Allocate( size_t size )
{
	void* const block = TryAllocate( size );
	if( block == nullptr ) {
		throw std::bad_alloc();
	}
	return block;
}

void Release( void* block ) noexcept
{
	if( block != nullptr ) {
		liveBlocks--;
		liveBytes -= malloc_usable_size( block );
		std::free( block );
	}
}

} // namespace

// The address sanitizer has all forms of its own, which don't call each other.
void* operator new( size_t size ) { return Allocate( size ); }
void* operator new[]( size_t size ) { return Allocate( size ); }
void* operator new( size_t size, const std::nothrow_t& ) noexcept { return TryAllocate( size ); }
void* operator new[]( size_t size, const std::nothrow_t& ) noexcept { return TryAllocate( size ); }
void operator delete( void* block ) noexcept { Release( block ); }
void operator delete[]( void* block ) noexcept { Release( block ); }
void operator delete( void* block, size_t ) noexcept { Release( block ); }
void operator delete[]( void* block, size_t ) noexcept { Release( block ); }
void operator delete( void* block, const std::nothrow_t& ) noexcept { Release( block ); }
void operator delete[]( void* block, const std::nothrow_t& ) noexcept { Release( block ); }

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
	shortageDue = count + successCount;
	failuresLeft = failureCount;
	hasShortageBegun = false;
}

CShortage::~CShortage() { shortageDue = never; }
bool CShortage::HasBegun() const { return hasShortageBegun; }

} // namespace Allocations
