// What a word is read in the context of: the language of its neighbour.
#pragma once
#include <cstdint>

struct CContextTag {
	// Either one says that the tag carries a language, which may be 0: a language that isn't known.
	enum TFlags : uint32_t { IsFirstInContext = 4, IsNeighbours = 8, LanguageFlags = IsFirstInContext | IsNeighbours };

	uint16_t Language = 0;
	uint32_t Flags = 0;

	bool HasLanguage() const noexcept { return ( Flags & LanguageFlags ) != 0; }
};
