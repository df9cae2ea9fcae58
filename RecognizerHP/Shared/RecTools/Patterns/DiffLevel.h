// How strongly a diff pattern prefers one of two variants. The sign tells which one, and 0 decides nothing.
#pragma once
#include <cstdint>

inline constexpr int NoDiffLevel = INT32_MAX;		// there is no diff pattern for the two
