/*
 * Finds words by a depth-first walk over the characters offered for each position, in step with
 * the letter tree of CWordList. Process and ProcessSpelling share one path: a CSearch for each
 * variant tries the patterns in turn, ReadPosition and ReadCharacter call each other until the
 * positions are used up, and Finish and Report pass on what fits. The text, the part index and the
 * separators are shared by the whole recursion, so each step undoes its own change before it
 * returns.
 */
#include <Interfaces/inc/SpecialCharacters.h>
#include <MorphologyEngine/Dictionary.h>
#include <MorphologyEngine/RequestProcessor.h>
#include <Tessel/Unicode.h>
#include <algorithm>
#include <set>

using namespace VObj;

namespace Morphology {

namespace {

constexpr int fullWeight = 100;
constexpr int otherCaseWeight = 99;				// of two forms that are equally likely the usual one is taken
constexpr std::u16string_view separators = u"-/\\\u2014";
constexpr char16_t apostrophe = u'\'';
constexpr std::u16string_view digits = u"0123456789";
constexpr std::u16string_view signsInNumbers = u".,";

// Letters, separators and marks of broken lines: no word is longer.
constexpr int maxPositions = 400;
// An honest word takes some hundreds.
constexpr int maxSteps = 100000;

// What a word is made of, part by part: the index of a language, or a number.
constexpr int numberPart = -1;
using CPattern = CArray<int>;

// Parts are joined by a separator, so { 0, 0, 0 } reads "black-and-white" as three words of one
// language. The flag for digits replaces the plain patterns: with it "room-12" is found, but
// "room" alone isn't.
const CArray<CPattern>& GetPatterns( const RecognitionRequest& request )
{
	static const CArray<CPattern> ofOne{ { 0 }, { 0, 0 }, { 0, 0, 0 } };
	static const CArray<CPattern> ofOneWithDigits{ { 0, numberPart }, { numberPart, 0 } };
	static const CArray<CPattern> ofTwo{ { 0, 1 }, { 1, 0 } };
	static const CArray<CPattern> ofTwoWithDigits{ { 0, numberPart, 1 }, { 1, numberPart, 0 } };

	const bool withDigits = ( request.flags & RecognitionRequest::WordsWithDigits ) != 0;
	if( request.languages.size() == 1 ) {
		return withDigits ? ofOneWithDigits : ofOne;
	}
	return withDigits ? ofTwoWithDigits : ofTwo;
}

// The search for one variant. It goes through the positions and keeps what has been read of the word.
class CSearch {
public:
	CSearch( const RecognitionRequest& request, int variant, bool fillsGaps, IRecognitionRequestCallback& callback ) :
		request( request ), positions( request.items[variant] ), variant( variant ), fillsGaps( fillsGaps ),
		callback( callback )
	{
		for( const CPtr<IRecRequestLanguage>& language : request.languages ) {
			const CDictionary* const dictionary = dynamic_cast<const CDictionary*>( language->GetDictionary() );
			Verify( dictionary != nullptr );
			words.push_back( &dictionary->Words() );
		}
	}

	void Run()
	{
		if( positions.count > maxPositions ) {
			return;
		}
		for( const CPattern& next : GetPatterns( request ) ) {
			pattern = &next;
			ReadPosition( 0, CWordList::Root );
		}
	}

private:
	const RecognitionRequest& request;
	const RecognitionRequestItem& positions;
	const int variant;
	const bool fillsGaps;
	IRecognitionRequestCallback& callback;
	CArray<const CWordList*> words;

	const CPattern* pattern = nullptr;
	size_t part = 0;								// that is being read
	std::u16string text;
	CArray<CDictionaryWordPart> parts;
	int partsInOtherCase = 0;
	std::set<std::pair<std::u16string, int>> found;
	// Counted over all patterns of the variant. Once the limit is reached the search unwinds, and
	// what was reported stands.
	int steps = 0;

	bool IsNumber() const { return ( *pattern )[part] == numberPart; }
	bool IsLastPart() const { return part + 1 == pattern->size(); }
	const CWordList& WordList() const { return *words[( *pattern )[part]]; }

	// The place is that in the dictionary; in a number it tells whether the last character was a digit.
	void ReadPosition( int position, int place )
	{
		if( position == positions.count ) {
			Finish( place );
			return;
		}
		for( const char16_t character : std::u16string_view( positions.strings[position] ) ) {
			if( steps++ < maxSteps ) {
				text.push_back( character );
				ReadCharacter( position, place, character );
				text.pop_back();
			}
		}
	}
	// In a number the place is 1 after a digit and 0 at its start or after a sign: "1,5" goes 1,
	// 0, 1 and may end, "1," stops at 0 and may not, ",5" fails at once. Root is 0 too, so every
	// kind of part starts with the same value.
	void ReadCharacter( int position, int place, char16_t character )
	{
		if( IsNumber() ) {
			if( digits.find( character ) != digits.npos ) {
				ReadPosition( position + 1, 1 );
			} else if( place != 0 && signsInNumbers.find( character ) != signsInNumbers.npos ) {
				ReadPosition( position + 1, 0 );
			}
		} else {
			ReadLetter( position, place, character );
		}
		// Tried even if the character was just read as part of the word, since a hyphen can belong
		// to an entry and also end a part. The place is still the one before the character.
		if( CanEndPart( place ) && !IsLastPart() && IsSeparator( character ) ) {
			// Asked before part moves on, since the answer depends on the word list of the current
			// part.
			const bool isOtherCase = IsInOtherCase( place );
			parts.push_back( { CDictionaryWordPart::Separator, position, 1 } );
			partsInOtherCase += isOtherCase;
			part++;
			ReadPosition( position + 1, CWordList::Root );
			part--;
			partsInOtherCase -= isOtherCase;
			parts.pop_back();
		}
	}
	void ReadLetter( int position, int place, char16_t character )
	{
		const int reached = WordList().Step( place, character );
		if( reached != CWordList::Nowhere ) {
			ReadPosition( position + 1, reached );
		} else if( IsInner( position, place, character ) ) {
			ReadPosition( position + 1, place );
		} else if( fillsGaps && character == UnreadCharacter ) {
			WordList().ForEachStep( place, [this, position]( char16_t letter, int next ) {
				// The reported word gets the letter that was filled in, not the mark. Deeper calls
				// pop what they push, so the last character is again this position's for each
				// letter.
				text.back() = letter;
				ReadPosition( position + 1, next );
			} );
		}
	}
	// A character that may stand between two letters of any word. Two of them side by side are no longer one word.
	bool IsInner( int position, int place, char16_t character ) const
	{
		const CUnicodeSet& inner = request.languages[( *pattern )[part]]->GetCharacterSet();
		// Past the root this part has at least one earlier character, so the text holds two or
		// more and the index is valid.
		return place != CWordList::Root && position + 1 < positions.count && inner.Has( character )
			&& !inner.Has( text[text.length() - 2] );
	}
	bool IsSeparator( char16_t character ) const
	{
		return separators.find( character ) != separators.npos || ( character == apostrophe && words.size() > 1 );
	}
	bool IsInOtherCase( int place ) const
		{ return !IsNumber() && ( WordList().Kinds( place ) & CWordList::UsualCase ) == 0; }
	// A word that has its capital anywhere, not only where a sentence begins.
	bool IsName( int place ) const
	{
		// With no separator read, the text is a single word. "Paris" listed as such is marked;
		// "House" from "house" lacks the usual case, and "PARIS" has no small letter.
		return parts.empty() && !IsInOtherCase( place )
			&& Tessel::Unicode::GetLettersWithCase( Tessel::LC_Upper ).Has( text.front() )
			&& std::ranges::any_of( text, []( char16_t character ) {
				return Tessel::Unicode::GetLettersWithCase( Tessel::LC_Lower ).Has( character );
			} );
	}
	bool CanEndPart( int place ) const
	{
		return IsNumber() ? place != 0 : ( WordList().Kinds( place ) & 1 << RecognitionResultItem::Whole ) != 0;
	}

	void Finish( int place )
	{
		if( !IsLastPart() ) {
			return;
		}
		// A form that is a whole word is reported only as that. Otherwise a fragment counts only
		// in a pattern of one part, and once for each kind it has.
		if( CanEndPart( place ) ) {
			Report( RecognitionResultItem::Whole, place );
		} else if( pattern->size() == 1 ) {
			for( const int kind : { RecognitionResultItem::AfterHyphen, RecognitionResultItem::BeforeHyphen,
				RecognitionResultItem::BeforePeriod } )
			{
				if( ( WordList().Kinds( place ) & 1 << kind ) != 0 ) {
					Report( kind, place );
				}
			}
		}
	}
	void Report( int kind, int place )
	{
		// Several ways can lead to the same text: "well-known" may be an entry and also two words.
		// The pattern with fewer parts comes first, so the entry wins and is reported without a
		// separator.
		if( !found.emplace( text, kind ).second ) {
			return;
		}
		RecognitionResultItem item;
		item.weight = partsInOtherCase > 0 || IsInOtherCase( place ) ? otherCaseWeight : fullWeight;
		item.variant = variant;
		item.kind = kind;
		item.flags |= IsName( place ) ? uint32_t( RecognitionResultItem::Marked ) : 0;
		item.parts = parts;
		item.word = text;
		callback.OnResult( item );
	}
};

void Search( const RecognitionRequest& request, bool fillsGaps, IRecognitionRequestCallback& callback )
{
	// The patterns index no language beyond the second.
	Verify( request.languages.size() == 1 || request.languages.size() == 2 );
	for( int variant = 0; variant < request.count; variant++ ) {
		CSearch( request, variant, fillsGaps, callback ).Run();
	}
}

// Nothing is learned from the lines.
class CLineSpeller : public LineSpeller {
public:
	void ReportCharacters( const char16_t*, int, uint16_t ) override {}
};

} // namespace

void CRequestProcessor::Process( const RecognitionRequest& request, IRecognitionRequestCallback& callback )
{
	Search( request, false, callback );
}

void CRequestProcessor::ProcessSpelling( const RecognitionRequest& request, IRecognitionRequestCallback& callback )
{
	Search( request, true, callback );
}

CPtr<LineSpeller> CRequestProcessor::CreateLineSpeller()
{
	return MakeObject<CLineSpeller>();
}

} // namespace Morphology
