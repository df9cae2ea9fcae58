// What code that was compiled with TRACE_COVERAGE tells of its way: which branches it takes how often, and which
// numbers it compares. Other code tells nothing, and all stays empty.
#pragma once
#include <cstdint>
#include <span>

namespace Coverage {

struct CComparison {
	uint64_t First;
	uint64_t Second;
	int Size;			// in bytes; 0 for a place that is still free
};

// Forgets the way, before an input.
void Begin();
// Adds the way to those that are known. True when it has a new branch, or a known one a new number of times.
bool End();
int KnownBranchCount();
// Of unequal numbers, the last one of each place in the code. Places may share a slot.
std::span<const CComparison> Comparisons();

} // namespace Coverage
