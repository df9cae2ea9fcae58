// A dictionary of the small host's morphology engine, and the machine over its words.
#pragma once
#include <Morphology/inc/IEngine.h>
#include <MorphologyEngine/WordList.h>
#include <memory>

namespace Morphology {

class CDictionary : public MorphologyDictionary {
public:
	CDictionary( std::string_view text, int language ) : words( std::make_shared<const CWordList>( text, language ) ) {}

	const CWordList& Words() const { return *words; }
	VObj::CPtr<IMachine> CreateMachine( int, int ) override;

private:
	std::shared_ptr<const CWordList> words;			// machines use it for as long as they live
};

// Stand inside a word where it is broken at the end of a line.
inline constexpr std::u16string_view LineBreakCharacters = u"\u00AC\u2028";

} // namespace Morphology
