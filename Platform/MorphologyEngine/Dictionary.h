// A dictionary of the small host's morphology engine, and the machine over its words.
#pragma once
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
inline constexpr std::u16string_view LineBreakCharacters = u"\u00AC\u2028";

} // namespace Morphology
