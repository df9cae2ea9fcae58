#include <Graphemes/GraphemeSet.h>
#include <VellObjects/Archive.h>

namespace {

char toLower( char c ) { return 'A' <= c && c <= 'Z' ? static_cast<char>( c - 'A' + 'a' ) : c; }

// The keyword is given in small letters.
bool isKeyword( std::string_view token, std::string_view keyword )
{
	return token.length() == keyword.length()
		&& std::equal( token.begin(), token.end(), keyword.begin(), []( char a, char b ) { return toLower( a ) == b; } );
}

bool addToken( std::string_view token, GraphemeSet& result )
{
	if( isKeyword( token, "@all" ) ) {
		result |= AllGraphemes();
	} else if( isKeyword( token, "@hp" ) ) {
		result |= AllGraphemes();
		result -= CheckmarkGraphemes();
	} else if( isKeyword( token, "@check" ) ) {
		result = CheckmarkGraphemes();
	} else {
		const GraphemeCode code = TryFindGraphemeCode( token );
		if( code == 0 ) {
			return false;
		}
		result.Add( code );
	}
	return true;
}

GraphemeSet definedGraphemes()
{
	GraphemeSet result;
	for( int code = 0; code < GraphemeCodeCount; code++ ) {
		if( IsDefinedGrapheme( code ) ) {
			result.Add( code );
		}
	}
	return result;
}

} // namespace

GraphemeSet::GraphemeSet( std::string_view grid )
{
	int start;
	int end;
	VObj::Verify( ParseGridSet( grid, *this, start, end ) );
}

void GraphemeSet::Add( int code )
{
	VObj::Verify( IsDefinedGrapheme( code ) );
	words[code / 32] |= 1u << code % 32;
}

void GraphemeSet::Remove( int code ) noexcept
{
	if( Has( code ) ) {
		words[code / 32] &= ~( 1u << code % 32 );
	}
}

int GraphemeSet::Count() const noexcept
{
	int count = 0;
	for( const uint32_t word : words ) {
		count += std::popcount( word );
	}
	return count;
}

GraphemeSet& GraphemeSet::operator|=( const GraphemeSet& other ) noexcept
{
	for( int i = 0; i < WordCount; i++ ) {
		words[i] |= other.words[i];
	}
	return *this;
}

GraphemeSet& GraphemeSet::operator&=( const GraphemeSet& other ) noexcept
{
	for( int i = 0; i < WordCount; i++ ) {
		words[i] &= other.words[i];
	}
	return *this;
}

GraphemeSet& GraphemeSet::operator-=( const GraphemeSet& other ) noexcept
{
	for( int i = 0; i < WordCount; i++ ) {
		words[i] &= ~other.words[i];
	}
	return *this;
}

bool GraphemeSet::Intersects( const GraphemeSet& other ) const noexcept
{
	for( int i = 0; i < WordCount; i++ ) {
		if( ( words[i] & other.words[i] ) != 0 ) {
			return true;
		}
	}
	return false;
}

bool GraphemeSet::Contains( const GraphemeSet& other ) const noexcept
{
	for( int i = 0; i < WordCount; i++ ) {
		if( ( other.words[i] & ~words[i] ) != 0 ) {
			return false;
		}
	}
	return true;
}

int GraphemeSet::findNotBelow( int code ) const noexcept
{
	if( code >= GraphemeCodeCount ) {
		return -1;
	}
	int index = code / 32;
	uint32_t rest = words[index] & ~0u << code % 32;
	while( rest == 0 ) {
		if( ++index == WordCount ) {
			return -1;
		}
		rest = words[index];
	}
	return index * 32 + std::countr_zero( rest );
}

bool ParseGridSet( std::string_view grid, GraphemeSet& result, int& start, int& end )
{
	size_t position = 0;
	for( ;; ) {
		while( position < grid.length() && VObj::IsSpace( grid[position] ) ) {
			position++;
		}
		if( position == grid.length() ) {
			start = end = 0;
			return true;
		}
		const size_t first = position;
		while( position < grid.length() && !VObj::IsSpace( grid[position] ) ) {
			position++;
		}
		if( !addToken( grid.substr( first, position - first ), result ) ) {
			start = static_cast<int>( first );
			end = static_cast<int>( position );
			return false;
		}
	}
}

void WriteGraphemeSet( VObj::CArchive& archive, const GraphemeSet& set )
{
	int32_t count = GraphemeSet::WordCount;
	while( count > 0 && set.Words()[count - 1] == 0 ) {
		count--;
	}
	archive.Write( count );
	for( int i = 0; i < count; i++ ) {
		archive.Write( set.Words()[i] );
	}
}

void ReadGraphemeSet( VObj::CArchive& archive, GraphemeSet& set )
{
	set.Clear();
	const int count = archive.ReadCount( sizeof( uint32_t ) );
	for( int i = 0; i < count; i++ ) {
		uint32_t word = archive.Read<uint32_t>();
		archive.Check( word == 0 || i < GraphemeSet::WordCount );
		for( ; word != 0; word &= word - 1 ) {
			const int code = i * 32 + std::countr_zero( word );
			archive.Check( IsDefinedGrapheme( code ) );
			set.Add( code );
		}
	}
}

const GraphemeSet& AllGraphemes()
{
	static const GraphemeSet set = definedGraphemes();
	return set;
}

const GraphemeSet& HandprintGraphemes()
{
	static const GraphemeSet set = AllGraphemes() - CheckmarkGraphemes();
	return set;
}

const GraphemeSet& CheckmarkGraphemes()
{
	static const GraphemeSet set( "Cross Check Dirt CrossFramed CheckFramed DirtFramed Frame FillCircle CrossCircle "
		"CheckCircle DirtCircle Circle" );
	return set;
}
