#include <VellObjects/Errors.h>
#include <VellObjects/Memory.h>

namespace VObj {

namespace {

// The search for the structure of one character takes and gives back thousands of blocks. What is given back waits for the
// next request of its size, as long as the thread has a manager: one that only gives back keeps all small blocks until then.
// The address sanitizer wants to see every block go.
#ifdef __SANITIZE_ADDRESS__
constexpr size_t maxSpareSize = 0;
#else
constexpr size_t maxSpareSize = 2048;
#endif
constexpr size_t sizeUnit = 8;

struct CSpareBlock {
	CSpareBlock* Next;
};

struct CThreadMemory {
	IMemoryManager* Manager;
	CSpareBlock* SpareBlocks[maxSpareSize / sizeUnit + 1];		// by size
};
constinit thread_local CThreadMemory threadMemory{};

void FreeSpareBlocks() noexcept
{
	for( CSpareBlock*& first : threadMemory.SpareBlocks ) {
		while( first != nullptr ) {
			::operator delete( std::exchange( first, first->Next ) );
		}
	}
}

// Stands before every counted block.
struct alignas( std::max_align_t ) CBlockHeader {
	CMemoryCounter* Counter;		// null: taken under the manager of the process
	size_t Size;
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
	return threadMemory.Manager;
}

CMemoryManagerSwitcher::CMemoryManagerSwitcher( IMemoryManager* manager ) noexcept :
	previous( std::exchange( threadMemory.Manager, manager ) )
{
}

CMemoryManagerSwitcher::~CMemoryManagerSwitcher()
{
	threadMemory.Manager = previous;
	if( previous == nullptr ) {
		FreeSpareBlocks();
	}
}

void* CountedAllocate( size_t size )
{
	if( size > PTRDIFF_MAX - sizeof( CBlockHeader ) - sizeUnit ) {
		throw std::bad_alloc();
	}
	size = ( size + sizeUnit - 1 ) / sizeUnit * sizeUnit;
	CThreadMemory& memory = threadMemory;
	void* block = nullptr;
	if( size <= maxSpareSize && memory.SpareBlocks[size / sizeUnit] != nullptr ) {
		CSpareBlock*& first = memory.SpareBlocks[size / sizeUnit];
		block = std::exchange( first, first->Next );
	} else {
		block = ::operator new( sizeof( CBlockHeader ) + size );
	}
	CMemoryCounter* const counter = memory.Manager == nullptr ? nullptr : &memory.Manager->Counter();
	if( counter != nullptr ) {
		counter->Taken( size );
	}
	return new( block ) CBlockHeader{ counter, size } + 1;
}

void CountedFree( void* place ) noexcept
{
	if( place == nullptr ) {
		return;
	}
	CBlockHeader* const header = static_cast<CBlockHeader*>( place ) - 1;
	const size_t size = header->Size;
	if( header->Counter != nullptr ) {
		header->Counter->Released( size );
	}
	CThreadMemory& memory = threadMemory;
	if( size <= maxSpareSize && memory.Manager != nullptr ) {
		CSpareBlock*& first = memory.SpareBlocks[size / sizeUnit];
		first = new( header ) CSpareBlock{ first };
	} else {
		::operator delete( header );
	}
}

} // namespace VObj
