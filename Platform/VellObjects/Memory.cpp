#include <VellObjects/Errors.h>
#include <VellObjects/Memory.h>

namespace VObj {

namespace {

thread_local IMemoryManager* currentManager = nullptr;

// Stands before every counted block.
struct alignas( std::max_align_t ) CBlockHeader {
	CMemoryCounter* counter;		// null: taken under the manager of the process
	size_t size;
};

} // namespace

void IMemoryManager::DumpLeaks() const noexcept
{
	if( LiveBlocks() == 0 ) {
		return;
	}
	try {
		Trace( ToUnicode( std::string( name ) + ": " + std::to_string( LiveBlocks() ) + " blocks are left" ) );
	} catch( const std::exception& ) {
		ReportInternalError();
	}
}

IMemoryManager* CurrentMemoryManager() noexcept
{
	return currentManager;
}

CMemoryManagerSwitcher::CMemoryManagerSwitcher( IMemoryManager* manager ) noexcept :
	previous( std::exchange( currentManager, manager ) )
{
}

CMemoryManagerSwitcher::~CMemoryManagerSwitcher()
{
	currentManager = previous;
}

void* CountedAllocate( size_t size )
{
	constexpr size_t unit = 8;
	if( size > PTRDIFF_MAX - sizeof( CBlockHeader ) - unit ) {
		throw std::bad_alloc();
	}
	size = ( size + unit - 1 ) / unit * unit;
	CBlockHeader* const header = static_cast<CBlockHeader*>( ::operator new( sizeof( CBlockHeader ) + size ) );
	header->size = size;
	header->counter = currentManager == nullptr ? nullptr : &currentManager->Counter();
	if( header->counter != nullptr ) {
		header->counter->AddRef();
		header->counter->Taken( size );
	}
	return header + 1;
}

void CountedFree( void* place ) noexcept
{
	if( place == nullptr ) {
		return;
	}
	CBlockHeader* const header = static_cast<CBlockHeader*>( place ) - 1;
	if( header->counter != nullptr ) {
		header->counter->Released( header->size );
		header->counter->ReleaseRef();
	}
	::operator delete( header );
}

} // namespace VObj
