// Characters with a mark, and what is read when the image is cut down to the character without it.
#pragma once
#include <Graphemes/GraphemeCodes.h>
#include <cstdint>

enum TDiacriticFlags : uint32_t {
	MarkAbove = 1,					// the whole character may reach above the part
	MarkBelow = 2,
	MarkBefore = 4,					// the part may begin at another cut
	MarkBehind = 8,
	BetweenWideCuts = 16,			// the whole character stands between wide gaps
	AnyDepthBelow = 128				// how far the whole reaches below the part doesn't matter
};

// How the one may lie to the other; 0 when they are no pair. All upright strokes are the same part.
uint32_t FindDiacriticPair( GraphemeCode whole, GraphemeCode part );
// Whether there is any part of it.
bool HasDiacriticPair( GraphemeCode whole );
