#include <Fuzz/Coverage.h>
#include <cstring>

// These run at every branch of the system.
#define UNCHECKED __attribute__(( no_sanitize( "address", "undefined" ) ))

namespace {

constexpr int branchBits = 18;
constexpr int comparisonBits = 11;

alignas( uint64_t ) uint8_t hits[1 << branchBits];		// by the hash of two blocks that follow each other
uint8_t known[1 << branchBits];							// a bit for each magnitude that the hits have had
int knownCount = 0;
uint32_t previousBlock = 0;
Coverage::CComparison comparisons[1 << comparisonBits];

UNCHECKED inline uint32_t HashOf( const void* place, int bits )
{
	return reinterpret_cast<uintptr_t>( place ) * 0x9E3779B97F4A7C15 >> ( 64 - bits );
}

UNCHECKED inline void Compared( const void* place, uint64_t first, uint64_t second, int size )
{
	if( first != second ) {
		comparisons[HashOf( place, comparisonBits )] = { first, second, size };
	}
}

} // namespace

// The compiler's calls.
extern "C" {

UNCHECKED void __sanitizer_cov_trace_pc()
{
	const uint32_t block = HashOf( __builtin_return_address( 0 ), branchBits );
	uint8_t& count = hits[block ^ previousBlock];
	count += count < UINT8_MAX;
	previousBlock = block >> 1;
}

#define TRACE_COMPARISON( size, T ) \
	UNCHECKED void __sanitizer_cov_trace_cmp##size( T a, T b ) \
		{ Compared( __builtin_return_address( 0 ), a, b, size ); } \
	UNCHECKED void __sanitizer_cov_trace_const_cmp##size( T a, T b ) \
		{ Compared( __builtin_return_address( 0 ), a, b, size ); }
TRACE_COMPARISON( 1, uint8_t )
TRACE_COMPARISON( 2, uint16_t )
TRACE_COMPARISON( 4, uint32_t )

// These are nearly all of pointers and sizes.
void __sanitizer_cov_trace_cmp8( uint64_t, uint64_t ) {}
void __sanitizer_cov_trace_const_cmp8( uint64_t, uint64_t ) {}
void __sanitizer_cov_trace_cmpf( float, float ) {}
void __sanitizer_cov_trace_cmpd( double, double ) {}
void __sanitizer_cov_trace_switch( uint64_t, void* ) {}

} // extern "C"

namespace Coverage {

void Begin()
{
	std::memset( hits, 0, sizeof( hits ) );
	previousBlock = 0;
}

UNCHECKED bool End()
{
	bool isNew = false;
	for( size_t word = 0; word < sizeof( hits ); word += sizeof( uint64_t ) ) {
		if( *reinterpret_cast<const uint64_t*>( hits + word ) == 0 ) {
			continue;
		}
		for( size_t i = word; i < word + sizeof( uint64_t ); i++ ) {
			// Once, up to 7 times, up to 63 times, more often: finer steps would make nearly every page new.
			const uint8_t magnitude = hits[i] == 0 ? 0 : hits[i] == 1 ? 1 : hits[i] < 8 ? 2 : hits[i] < 64 ? 4 : 8;
			if( ( magnitude & ~known[i] ) != 0 ) {
				knownCount += known[i] == 0;
				known[i] |= magnitude;
				isNew = true;
			}
		}
	}
	return isNew;
}

int KnownBranchCount() { return knownCount; }
std::span<const CComparison> Comparisons() { return comparisons; }

} // namespace Coverage
