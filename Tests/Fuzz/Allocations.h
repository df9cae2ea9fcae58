// The operators new and delete of the whole process, which count what is held and fail when they are told to. For
// programs with one thread.
#pragma once
#include <cstdint>

namespace Allocations {

int64_t LiveBlocks();
// All that were asked for since the process began.
int64_t Count();

// While it lives, no more than so many bytes can be held beyond those that were held before.
class CLimit {
public:
	explicit CLimit( int64_t bytes );
	~CLimit();
	CLimit( const CLimit& ) = delete;
	CLimit& operator=( const CLimit& ) = delete;

	bool WasHit() const;
};

// While it lives, so many allocations succeed, then so many fail, and all others succeed again. Most allocations
// come from a few loops: so the shortage waits a little for a place in the code that has never had one.
class CShortage {
public:
	CShortage( int64_t successCount, int64_t failureCount );
	~CShortage();
	CShortage( const CShortage& ) = delete;
	CShortage& operator=( const CShortage& ) = delete;

	bool HasBegun() const;
};

} // namespace Allocations
