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

const CArray<CPattern>& getPatterns( const RecognitionRequest& request )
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
		for( const CPattern& next : getPatterns( request ) ) {
			pattern = &next;
			readPosition( 0, CWordList::Root );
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
	int steps = 0;

	bool isNumber() const { return ( *pattern )[part] == numberPart; }
	bool isLastPart() const { return part + 1 == pattern->size(); }
	const CWordList& wordList() const { return *words[( *pattern )[part]]; }

	// The place is that in the dictionary; in a number it tells whether the last character was a digit.
	void readPosition( int position, int place )
	{
		if( position == positions.count ) {
			finish( place );
			return;
		}
		for( const char16_t character : std::u16string_view( positions.strings[position] ) ) {
			if( steps++ < maxSteps ) {
				text.push_back( character );
				readCharacter( position, place, character );
				text.pop_back();
			}
		}
	}
	void readCharacter( int position, int place, char16_t character )
	{
		if( isNumber() ) {
			if( digits.find( character ) != digits.npos ) {
				readPosition( position + 1, 1 );
			} else if( place != 0 && signsInNumbers.find( character ) != signsInNumbers.npos ) {
				readPosition( position + 1, 0 );
			}
		} else {
			readLetter( position, place, character );
		}
		if( canEndPart( place ) && !isLastPart() && isSeparator( character ) ) {
			const bool isOtherCase = isInOtherCase( place );
			parts.push_back( { CDictionaryWordPart::Separator, position, 1 } );
			partsInOtherCase += isOtherCase;
			part++;
			readPosition( position + 1, CWordList::Root );
			part--;
			partsInOtherCase -= isOtherCase;
			parts.pop_back();
		}
	}
	void readLetter( int position, int place, char16_t character )
	{
		const int reached = wordList().Step( place, character );
		if( reached != CWordList::Nowhere ) {
			readPosition( position + 1, reached );
		} else if( isInner( position, place, character ) ) {
			readPosition( position + 1, place );
		} else if( fillsGaps && character == UnreadCharacter ) {
			wordList().ForEachStep( place, [this, position]( char16_t letter, int next ) {
				text.back() = letter;
				readPosition( position + 1, next );
			} );
		}
	}
	// A character that may stand between two letters of any word. Two of them side by side are no longer one word.
	bool isInner( int position, int place, char16_t character ) const
	{
		const CUnicodeSet& inner = request.languages[( *pattern )[part]]->GetCharacterSet();
		return place != CWordList::Root && position + 1 < positions.count && inner.Has( character )
			&& !inner.Has( text[text.length() - 2] );
	}
	bool isSeparator( char16_t character ) const
	{
		return separators.find( character ) != separators.npos || ( character == apostrophe && words.size() > 1 );
	}
	bool isInOtherCase( int place ) const
		{ return !isNumber() && ( wordList().Kinds( place ) & CWordList::UsualCase ) == 0; }
	// A word that has its capital anywhere, not only where a sentence begins.
	bool isName( int place ) const
	{
		return parts.empty() && !isInOtherCase( place )
			&& Tessel::Unicode::GetLettersWithCase( Tessel::LC_Upper ).Has( text.front() )
			&& std::ranges::any_of( text, []( char16_t character ) {
				return Tessel::Unicode::GetLettersWithCase( Tessel::LC_Lower ).Has( character );
			} );
	}
	bool canEndPart( int place ) const
	{
		return isNumber() ? place != 0 : ( wordList().Kinds( place ) & 1 << RecognitionResultItem::Whole ) != 0;
	}

	void finish( int place )
	{
		if( !isLastPart() ) {
			return;
		}
		if( canEndPart( place ) ) {
			report( RecognitionResultItem::Whole, place );
		} else if( pattern->size() == 1 ) {
			for( const int kind : { RecognitionResultItem::AfterHyphen, RecognitionResultItem::BeforeHyphen,
				RecognitionResultItem::BeforePeriod } )
			{
				if( ( wordList().Kinds( place ) & 1 << kind ) != 0 ) {
					report( kind, place );
				}
			}
		}
	}
	void report( int kind, int place )
	{
		if( !found.emplace( text, kind ).second ) {
			return;
		}
		RecognitionResultItem item;
		item.weight = partsInOtherCase > 0 || isInOtherCase( place ) ? otherCaseWeight : fullWeight;
		item.variant = variant;
		item.kind = kind;
		item.flags |= isName( place ) ? uint32_t( RecognitionResultItem::Marked ) : 0;
		item.parts = parts;
		item.word = text;
		callback.OnResult( item );
	}
};

void search( const RecognitionRequest& request, bool fillsGaps, IRecognitionRequestCallback& callback )
{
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
	search( request, false, callback );
}

void CRequestProcessor::ProcessSpelling( const RecognitionRequest& request, IRecognitionRequestCallback& callback )
{
	search( request, true, callback );
}

CPtr<LineSpeller> CRequestProcessor::CreateLineSpeller()
{
	return MakeObject<CLineSpeller>();
}

} // namespace Morphology
