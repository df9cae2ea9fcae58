// Which character each name stands for. No name and no character occurs twice.
#pragma once
#include <span>

namespace Tessel {

struct CCharacterName {
	const char* Name;
	char16_t Character;
};

// Ascending by the bytes of the name.
extern const std::span<const CCharacterName> CharacterNames;

} // namespace Tessel
