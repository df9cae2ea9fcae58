#include <Patterns/JitCodeMemoryManager.h>
#include <VellObjects/Errors.h>
#include <atomic>
#include <climits>
#include <cstring>
#include <sys/mman.h>
#include <unistd.h>

constinit const VObj::CCacheSetup<bool> JitCodeEnabled( "Tavel", "JitCodeEnabled", true );

namespace {

// A file that has no place in any folder and is gone when nothing refers to it.
class CUnnamedFile {
public:
	explicit CUnnamedFile( int size ) : descriptor( memfd_create( "code", MFD_CLOEXEC ) )
	{
		if( descriptor < 0 ) {
			VObj::ThrowMemoryException();
		}
		if( ftruncate( descriptor, size ) != 0 ) {
			close( descriptor );
			VObj::ThrowMemoryException();
		}
	}
	~CUnnamedFile() { close( descriptor ); }
	CUnnamedFile( const CUnnamedFile& ) = delete;
	CUnnamedFile& operator=( const CUnnamedFile& ) = delete;

	int Descriptor() const noexcept { return descriptor; }

private:
	const int descriptor;
};

class CFileView {
public:
	CFileView( const CUnnamedFile& file, int size, int protection ) :
		place( mmap( nullptr, size, protection, MAP_SHARED, file.Descriptor(), 0 ) ), size( size )
	{
		if( place == MAP_FAILED ) {
			VObj::ThrowMemoryException();
		}
	}
	~CFileView() { munmap( place, size ); }
	CFileView( const CFileView& ) = delete;
	CFileView& operator=( const CFileView& ) = delete;

	uint8_t* Bytes() const noexcept { return static_cast<uint8_t*>( place ); }

private:
	void* const place;
	const int size;
};

// Processors see by themselves that code has changed, but not always in time if it was written at another address.
void SynchronizeCode( [[maybe_unused]] const uint8_t* code, [[maybe_unused]] size_t size ) noexcept
{
#ifdef __x86_64__
	uint32_t leaf = 0;
	uint32_t subleaf = 0;
	asm volatile( "cpuid" : "+a"( leaf ), "+c"( subleaf ) : : "ebx", "edx", "memory" );
#else
	char* const begin = reinterpret_cast<char*>( const_cast<uint8_t*>( code ) );
	__builtin___clear_cache( begin, begin + size );
#endif
}

class JitCodeChunk {
public:
	explicit JitCodeChunk( int size ) : JitCodeChunk( CUnnamedFile( size ), size ) {}

	// A forked process sees the same memory as its parent and must not write there.
	bool IsOfThisProcess() const noexcept { return process == getpid(); }
	int Room() const noexcept { return size - used; }
	void Clear() noexcept { used = 0; }
	const uint8_t* Append( std::span<const uint8_t> code, int takenSize ) noexcept
	{
		const int offset = used;
		used += takenSize;
		std::memcpy( writable.Bytes() + offset, code.data(), code.size() );
		SynchronizeCode( executable.Bytes() + offset, code.size() );
		return executable.Bytes() + offset;
	}

private:
	const pid_t process = getpid();
	const int size;
	int used = 0;
	const CFileView writable;
	const CFileView executable;

	JitCodeChunk( const CUnnamedFile& file, int size ) :
		size( size ), writable( file, size, PROT_READ | PROT_WRITE ), executable( file, size, PROT_READ | PROT_EXEC ) {}
};

// Code is put into chunks, which serve many pieces each. A chunk is kept, and used anew from its start when nobody
// holds any code in it.
class JitCodeMemoryManager {
public:
	std::shared_ptr<const uint8_t> JitAlloc( std::span<const uint8_t> code );

private:
	using CChunkPtr = std::shared_ptr<JitCodeChunk>;		// whoever holds code holds its chunk

	static constexpr int alignment = 16;
	static constexpr int granularity = 64 * 1024;			// of the sizes of chunks

	VObj::CCriticalSection section;
	std::vector<CChunkPtr> chunks;							// the last one was used last

	const CChunkPtr& FindChunk( int size );
};

constexpr int RoundUp( int value, int unit ) { return ( value + unit - 1 ) / unit * unit; }

std::shared_ptr<const uint8_t> JitCodeMemoryManager::JitAlloc( std::span<const uint8_t> code )
{
	if( code.size() > INT_MAX - granularity ) {
		VObj::ThrowMemoryException();
	}
	const int size = RoundUp( static_cast<int>( code.size() ), alignment );
	const VObj::CCriticalSectionLock lock( section );
	const CChunkPtr& chunk = FindChunk( size );
	return { chunk, chunk->Append( code, size ) };
}

const JitCodeMemoryManager::CChunkPtr& JitCodeMemoryManager::FindChunk( int size )
{
	for( size_t i = chunks.size(); i-- > 0; ) {
		JitCodeChunk& chunk = *chunks[i];
		if( !chunk.IsOfThisProcess() ) {
			continue;
		}
		if( chunks[i].use_count() == 1 ) {
			std::atomic_thread_fence( std::memory_order_acquire );		// after all that the last holder did
			chunk.Clear();
		}
		if( chunk.Room() >= size ) {
			std::swap( chunks[i], chunks.back() );
			return chunks.back();
		}
	}
	return chunks.emplace_back( std::make_shared<JitCodeChunk>( RoundUp( size, granularity ) ) );
}

} // namespace

CJitCode::CJitCode( std::span<const uint8_t> bytes )
{
	static JitCodeMemoryManager manager;
	code = manager.JitAlloc( bytes );
}
