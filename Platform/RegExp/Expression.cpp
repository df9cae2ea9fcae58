/*
 * Parses a regular expression by recursive descent into a tree of CExpression. ParseAlternatives
 * splits at "|", ParseSequence collects parts, and ParsePart reads one character, class or group,
 * which leads back to ParseAlternatives; ParseCount then wraps the part if a count follows. All of
 * them share one position that only moves forward, and Check reports a misfit with the text and
 * the position counted from 1.
 */
#include <RegExp/Expression.h>
#include <Tessel/Unicode.h>

using namespace VObj;

namespace RegExp {

constinit const CError ERR_RE_SYNTAX( "ERR_RE_SYNTAX" );
constinit const CError ERR_RE_TOO_LARGE( "ERR_RE_TOO_LARGE" );

namespace {

constexpr int maxDepth = 100;
constexpr int maxRepetitions = 10000;

bool IsDigit( char16_t character )
{
	return u'0' <= character && character <= u'9';
}

CUnicodeSet AllExcept( const CUnicodeSet& excluded )
{
	CUnicodeSet result;
	// An int counter, since a char16_t would wrap after 65535 and never end the loop. Character 0
	// isn't in the result, so "." doesn't match it either.
	for( int character = 1; character <= UINT16_MAX; character++ ) {
		if( !excluded.Has( static_cast<char16_t>( character ) ) ) {
			result.Add( static_cast<char16_t>( character ) );
		}
	}
	return result;
}

class CParser {
public:
	explicit CParser( std::u16string_view text ) : text( text ) {}

	CExpression Parse()
	{
		CExpression result = ParseAlternatives();
		// A ")" without its "(" ends the sequence early and is caught here: "a)b" is reported at
		// character 2.
		Check( AtEnd() );
		return result;
	}

private:
	const std::u16string_view text;
	size_t position = 0;
	int depth = 0;

	bool AtEnd() const { return position == text.length(); }
	bool IsNext( char16_t character ) const { return !AtEnd() && text[position] == character; }
	bool Skip( char16_t character )
	{
		const bool found = IsNext( character );
		position += found ? 1 : 0;
		return found;
	}
	char16_t Take()
	{
		Check( !AtEnd() );
		return text[position++];
	}
	void Check( bool condition ) const
	{
		if( !condition ) {
			GenerateCheck( ERR_RE_SYNTAX, { text, Str( static_cast<int>( position + 1 ) ) } );
		}
	}

	CExpression ParseAlternatives()
	{
		CExpression result;
		result.kind = CExpression::Alternatives;
		do {
			// A sequence may be empty, so "a|" allows "a" or nothing.
			result.parts.push_back( ParseSequence() );
		} while( Skip( u'|' ) );
		return result;
	}
	CExpression ParseSequence()
	{
		CExpression result;
		while( !AtEnd() && !IsNext( u'|' ) && !IsNext( u')' ) ) {
			CExpression part = ParsePart();
			ParseCount( part );
			result.parts.push_back( std::move( part ) );
		}
		return result;
	}
	// Called only when a character is left, so text[position] exists. A count sign has nothing to
	// repeat here, which refuses "*a" as well as "a**".
	CExpression ParsePart()
	{
		if( Skip( u'(' ) ) {
			Check( ++depth <= maxDepth );
			CExpression result = ParseAlternatives();
			Check( Skip( u')' ) );
			depth--;
			return result;
		}
		CExpression result;
		result.kind = CExpression::Character;
		if( Skip( u'.' ) ) {
			result.characters = AllExcept( {} );
		} else if( Skip( u'[' ) ) {
			result.characters = ParseClass();
		} else {
			// An expression always covers the whole word, so there are no anchors.
			Check( std::u16string_view( u"]*+?{}^$" ).find( text[position] ) == std::u16string_view::npos );
			result.characters.Add( ParseCharacter() );
		}
		return result;
	}
	char16_t ParseCharacter()
	{
		// Elsewhere \d and its like are classes of characters: to read them as letters would hide a mistake.
		if( Skip( u'\\' ) && !AtEnd() ) {
			Check( !IsDigit( text[position] ) && !Tessel::Unicode::GetLetters().Has( text[position] ) );
		}
		return Take();
	}
	CUnicodeSet ParseClass()
	{
		const bool isNegated = Skip( u'^' );
		CUnicodeSet characters;
		// The first character is taken before "]" is looked for, so "[]a]" holds "]" and "a",
		// while "[]" runs into the end of the text and fails.
		do {
			const char16_t first = ParseCharacter();
			char16_t last = first;
			// A hyphen makes a range only if something other than "]" follows: "[a-c]" is a, b and
			// c, but "[a-]" is "a" and "-".
			if( IsNext( u'-' ) && position + 1 < text.length() && text[position + 1] != u']' ) {
				position++;
				last = ParseCharacter();
				Check( first <= last );
			}
			for( int character = first; character <= last; character++ ) {
				characters.Add( static_cast<char16_t>( character ) );
			}
		} while( !Skip( u']' ) );
		return isNegated ? AllExcept( characters ) : characters;
	}

	// Makes the part a repetition of itself when a count follows.
	void ParseCount( CExpression& part )
	{
		// Starts out as "*", from zero to unlimited, and the other signs narrow it: "{3}" gives 3
		// and 3, "{3,}" gives 3 and unlimited, "{0,1}" the same as "?".
		CExpression repetition;
		repetition.kind = CExpression::Repetition;
		repetition.maxCount = CExpression::Unlimited;
		if( Skip( u'+' ) ) {
			repetition.minCount = 1;
		} else if( Skip( u'?' ) ) {
			repetition.maxCount = 1;
		} else if( Skip( u'{' ) ) {
			repetition.minCount = ParseNumber();
			if( !Skip( u',' ) ) {
				repetition.maxCount = repetition.minCount;
			} else if( !IsNext( u'}' ) ) {
				repetition.maxCount = ParseNumber();
				Check( repetition.minCount <= repetition.maxCount );
			}
			Check( Skip( u'}' ) );
		} else if( !Skip( u'*' ) ) {
			return;
		}
		repetition.parts.push_back( std::move( part ) );
		part = std::move( repetition );
	}
	int ParseNumber()
	{
		int number = 0;
		do {
			// Taken before the end is tested, so at least one digit is needed and "{,5}" is
			// refused.
			const char16_t digit = Take();
			Check( IsDigit( digit ) );
			// The limit is checked after each digit, so the number can't grow past 100009 and
			// overflow.
			number = number * 10 + ( digit - u'0' );
			Check( number <= maxRepetitions );
		} while( !AtEnd() && !IsNext( u',' ) && !IsNext( u'}' ) );
		return number;
	}
};

} // namespace

CExpression ParseExpression( const CUnicodeString& text )
{
	return CParser( text ).Parse();
}

} // namespace RegExp
