// A dictionary of the small host's morphology engine, and the machine over its words.
#pragma once
#include <Interfaces/inc/SpecialCharacters.h>
#include <Morphology/inc/IEngine.h>
#include <MorphologyEngine/WordList.h>
#include <memory>

namespace Morphology {

class CDictionary : public MorphologyDictionary {
public:
	explicit CDictionary( std::shared_ptr<const CWordList> words ) : words( std::move( words ) ) {}

	const CWordList& Words() const { return *words; }
	VObj::CPtr<IMachine> CreateMachine( int, int ) override;

private:
	std::shared_ptr<const CWordList> words;			// machines use it for as long as they live
};

// Stand inside a word where it is broken at the end of a line.
inline constexpr char16_t LineBreakCharacters[] = { CarryCharacter, LineEndCharacter, 0 };

} // namespace Morphology
