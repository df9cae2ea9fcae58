// The words of a dictionary, as a tree of their letters.
//
// A dictionary is a UTF-8 text with one word in each line. A hyphen at the start or the end of a line says that one
// must stand there in the text, but isn't part of the word, and so does a period at the end: "ex-", "-like", "etc.". A
// word in small letters is also found when it is written with a capital or in capitals only; other words are found as
// they are and in capitals. Lines that start with "#" are remarks.
#pragma once
#include <VellObjects/Array.h>
#include <VellObjects/Strings.h>
#include <VellObjects/UnicodeSet.h>
#include <cstdint>

namespace Morphology {

class CWordList {
public:
	// How a word may be used: the bit of a RecognitionResultItem::TKind.
	using TKinds = uint8_t;
	// A bit of its own: the word is as the dictionary has it, or in capitals, as forms are filled in. It isn't one that
	// has a capital only because it begins a sentence.
	static constexpr TKinds UsualCase = 0x80;
	static constexpr size_t MaxWordLength = 100;		// longer lines are no words

	// The language's rules change the case; 0 for those that most languages have.
	CWordList( std::string_view text, int language );

	// Places in the tree: letters that are read one after the other lead from the root downwards.
	static constexpr int Root = 0;
	static constexpr int Nowhere = -1;
	int Step( int place, char16_t letter ) const;
	// The words that end at the place.
	TKinds Kinds( int place ) const { return nodes[place].kinds; }
	// Calls add( letter, place ) for all letters that go on from the place.
	template<class TAdd>
	void ForEachStep( int place, TAdd&& add ) const
	{
		const CNode& node = nodes[place];
		for( int child = node.firstChild; child < node.firstChild + node.childCount; child++ ) {
			add( nodes[child].letter, child );
		}
	}

	VObj::CUnicodeSet Letters() const;

private:
	struct CNode {
		char16_t letter = 0;
		TKinds kinds = 0;
		int firstChild = 0;			// children stand side by side, ascending by letter
		int childCount = 0;
	};
	VObj::CArray<CNode> nodes;
};

} // namespace Morphology
