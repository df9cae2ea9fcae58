/*
 * Builds the letter tree of a dictionary and looks letters up in it. ReadWords takes the text line
 * by line, and AddWord enters the case forms of each word into a sorted map. The constructor turns
 * that map into one flat array of nodes, and Step relies on the order of siblings for its binary
 * search.
 */
#include <Morphology/inc/IRecognitionRequestProcessor.h>
#include <MorphologyEngine/WordList.h>
#include <Tessel/Unicode.h>
#include <VellObjects/TextLines.h>
#include <map>

using namespace VObj;

namespace Morphology {

namespace {

using CWords = std::map<CUnicodeString, CWordList::TKinds>;

void AddWord( CWords& words, std::string_view line, int language )
{
	int kind = RecognitionResultItem::Whole;
	// A line that is only "-" or "." keeps its mark, so that a word remains whose first letter can
	// be converted below.
	if( line.length() > 1 && line.back() == '.' ) {
		kind = RecognitionResultItem::BeforePeriod;
		line.remove_suffix( 1 );
	} else if( line.length() > 1 && line.back() == '-' ) {
		kind = RecognitionResultItem::BeforeHyphen;
		line.remove_suffix( 1 );
	} else if( line.length() > 1 && line.front() == '-' ) {
		kind = RecognitionResultItem::AfterHyphen;
		line.remove_prefix( 1 );
	}
	const CUnicodeString word = ToUnicode( line );
	if( word.View().length() > CWordList::MaxWordLength ) {
		return;
	}
	const CUnicodeString capital =
		Tessel::Unicode::ConvertLetter( word[0], language, Tessel::LC_Title, Tessel::SP_First );
	// "house" enters "house" and "HOUSE" with the usual case and "House" without it. For "Paris"
	// the capital form is the word itself, and |= keeps the bit already set. It also gathers the
	// kinds of "etc" and "etc." in one entry.
	words[word] |= 1 << kind | CWordList::UsualCase;
	words[Tessel::Unicode::MakeUpper( word, language )] |= 1 << kind | CWordList::UsualCase;
	words[capital + word.View().substr( 1 )] |= 1 << kind;
}

CWords ReadWords( std::string_view text, int language )
{
	CWords words;
	text = SkipByteOrderMark( text );
	while( !text.empty() ) {
		const size_t end = std::min( text.find( '\n' ), text.length() );
		const std::string_view line = TrimSpaces( text.substr( 0, end ) );
		if( !line.empty() && line.front() != '#' ) {
			AddWord( words, line, language );
		}
		text.remove_prefix( std::min( end + 1, text.length() ) );
	}
	return words;
}

} // namespace

CWordList::CWordList( std::string_view text, int language )
{
	const CWords words = ReadWords( text, language );
	// Level by level, so that the children of a node come one after the other. The words below a node stand side by
	// side.
	struct CBranch {
		CWords::const_iterator first;
		CWords::const_iterator end;
		size_t length;
	};
	CArray<CBranch> branches{ { words.begin(), words.end(), 0 } };
	nodes.emplace_back();
	for( size_t i = 0; i < nodes.size(); i++ ) {
		// A copy, since branches grows below. It runs parallel to nodes: the same index means the
		// same place.
		const CBranch branch = branches[i];
		CWords::const_iterator word = branch.first;
		// A word sorts before the longer ones it begins, so one that ends at this node can only be
		// the first of the branch.
		if( word != branch.end && word->first.View().length() == branch.length ) {
			nodes[i].kinds = word->second;
			++word;
		}
		// With just "a", "an" and "at" in the map the root gets firstChild 1 and childCount 1, and
		// the node of "a" gets 2 and 2.
		nodes[i].firstChild = static_cast<int>( nodes.size() );
		while( word != branch.end ) {
			const CWords::const_iterator first = word;
			const char16_t letter = first->first[branch.length];
			while( word != branch.end && word->first[branch.length] == letter ) {
				++word;
			}
			nodes.push_back( { letter, 0, 0, 0 } );
			branches.push_back( { first, word, branch.length + 1 } );
		}
		nodes[i].childCount = static_cast<int>( nodes.size() ) - nodes[i].firstChild;
	}
}

int CWordList::Step( int place, char16_t letter ) const
{
	const auto first = nodes.begin() + nodes[place].firstChild;
	const auto end = first + nodes[place].childCount;
	const auto child = std::ranges::lower_bound( first, end, letter, {}, &CNode::letter );
	return child != end && child->letter == letter ? static_cast<int>( child - nodes.begin() ) : Nowhere;
}

CUnicodeSet CWordList::Letters() const
{
	CUnicodeSet letters;
	for( const CNode& node : nodes ) {
		// The root stands for no letter and has 0.
		if( node.letter != 0 ) {
			letters.Add( node.letter );
		}
	}
	return letters;
}

} // namespace Morphology
