#include <RegExp/Expression.h>
#include <Tessel/Unicode.h>

using namespace VObj;

namespace RegExp {

constinit const CError ERR_RE_SYNTAX( "ERR_RE_SYNTAX" );
constinit const CError ERR_RE_TOO_LARGE( "ERR_RE_TOO_LARGE" );

namespace {

constexpr int maxDepth = 100;
constexpr int maxRepetitions = 10000;

bool isDigit( char16_t character )
{
	return u'0' <= character && character <= u'9';
}

CUnicodeSet allExcept( const CUnicodeSet& excluded )
{
	CUnicodeSet result;
	for( int character = 1; character <= UINT16_MAX; character++ ) {
		if( !excluded.Has( static_cast<char16_t>( character ) ) ) {
			result.Add( static_cast<char16_t>( character ) );
		}
	}
	return result;
}

class CParser {
public:
	explicit CParser( const CUnicodeString& text ) : text( text ) {}

	CExpression Parse()
	{
		CExpression result = parseAlternatives();
		check( atEnd() );
		return result;
	}

private:
	const CUnicodeString& text;
	int position = 0;
	int depth = 0;

	bool atEnd() const { return position == text.Length(); }
	bool isNext( char16_t character ) const { return !atEnd() && text[position] == character; }
	bool skip( char16_t character )
	{
		const bool found = isNext( character );
		position += found ? 1 : 0;
		return found;
	}
	char16_t take()
	{
		check( !atEnd() );
		return text[position++];
	}
	void check( bool condition ) const
	{
		if( !condition ) {
			GenerateCheck( ERR_RE_SYNTAX, { text, Str( position + 1 ) } );
		}
	}

	CExpression parseAlternatives()
	{
		CExpression result;
		result.kind = CExpression::Alternatives;
		do {
			result.parts.push_back( parseSequence() );
		} while( skip( u'|' ) );
		return result;
	}
	CExpression parseSequence()
	{
		CExpression result;
		while( !atEnd() && !isNext( u'|' ) && !isNext( u')' ) ) {
			CExpression part = parsePart();
			parseCount( part );
			result.parts.push_back( std::move( part ) );
		}
		return result;
	}
	CExpression parsePart()
	{
		if( skip( u'(' ) ) {
			check( ++depth <= maxDepth );
			CExpression result = parseAlternatives();
			check( skip( u')' ) );
			depth--;
			return result;
		}
		CExpression result;
		result.kind = CExpression::Character;
		if( skip( u'.' ) ) {
			result.characters = allExcept( {} );
		} else if( skip( u'[' ) ) {
			result.characters = parseClass();
		} else {
			// An expression always covers the whole word, so there are no anchors.
			check( std::u16string_view( u"]*+?{}^$" ).find( text[position] ) == std::u16string_view::npos );
			result.characters.Add( parseCharacter() );
		}
		return result;
	}
	char16_t parseCharacter()
	{
		// Elsewhere \d and its like are classes of characters: to read them as letters would hide a mistake.
		if( skip( u'\\' ) && !atEnd() ) {
			check( !isDigit( text[position] ) && !Tessel::Unicode::GetLetters().Has( text[position] ) );
		}
		return take();
	}
	CUnicodeSet parseClass()
	{
		const bool isNegated = skip( u'^' );
		CUnicodeSet characters;
		do {
			const char16_t first = parseCharacter();
			char16_t last = first;
			if( isNext( u'-' ) && position + 1 < text.Length() && text[position + 1] != u']' ) {
				position++;
				last = parseCharacter();
				check( first <= last );
			}
			for( int character = first; character <= last; character++ ) {
				characters.Add( static_cast<char16_t>( character ) );
			}
		} while( !skip( u']' ) );
		return isNegated ? allExcept( characters ) : characters;
	}

	// Makes the part a repetition of itself when a count follows.
	void parseCount( CExpression& part )
	{
		CExpression repetition;
		repetition.kind = CExpression::Repetition;
		repetition.maxCount = CExpression::Unlimited;
		if( skip( u'+' ) ) {
			repetition.minCount = 1;
		} else if( skip( u'?' ) ) {
			repetition.maxCount = 1;
		} else if( skip( u'{' ) ) {
			repetition.minCount = parseNumber();
			if( !skip( u',' ) ) {
				repetition.maxCount = repetition.minCount;
			} else if( !isNext( u'}' ) ) {
				repetition.maxCount = parseNumber();
				check( repetition.minCount <= repetition.maxCount );
			}
			check( skip( u'}' ) );
		} else if( !skip( u'*' ) ) {
			return;
		}
		repetition.parts.push_back( std::move( part ) );
		part = std::move( repetition );
	}
	int parseNumber()
	{
		int number = 0;
		do {
			const char16_t digit = take();
			check( isDigit( digit ) );
			number = number * 10 + ( digit - u'0' );
			check( number <= maxRepetitions );
		} while( !atEnd() && !isNext( u',' ) && !isNext( u'}' ) );
		return number;
	}
};

} // namespace

CExpression ParseExpression( const CUnicodeString& text )
{
	return CParser( text ).Parse();
}

} // namespace RegExp
