/*
 * Holds grapheme codes in counted buffers that are copied only when a shared one is to be changed.
 * A change takes three steps: GetBuffer makes the buffer the string's own, the caller writes
 * codes, and SetLength sets the length and the final 0. Append and the parser are built on this.
 */
#include <Graphemes/GridString.h>
#include <VellObjects/Strings.h>
#include <new>

constinit GridString::CEmptyBuffer GridString::emptyBuffer = { { 1, 0, 1 }, 0 };

GridString::GridString( std::string_view names, const char* unit, int line ) :
	GridString()
{
	// The delegated constructor has already finished, so the parser finds a valid empty string,
	// and the destructor runs if Verify throws.
	int start;
	int end;
	VObj::Verify( ParseGridString( names, *this, start, end ), unit, line );
}

void GridString::Release() noexcept
{
	if( !IsEmptyBuffer() && buffer->count.fetch_sub( 1, std::memory_order_acq_rel ) == 1 ) {
		buffer->~CHeader();
		::operator delete( buffer );
	}
}

GraphemeCode* GridString::GetBuffer( int length )
{
	VObj::Verify( length >= 0 );
	const bool isOwn = !IsEmptyBuffer() && buffer->count.load( std::memory_order_acquire ) == 1;
	// The capacity includes the final 0, hence >=. The first Append asks for 1 and gets 1 * 3 / 2
	// + 8 = 9 places, enough for eight codes.
	if( !isOwn || length >= buffer->capacity ) {
		// Room for some more codes: strings grow one by one.
		const int capacity = std::max( length, buffer->length ) * 3 / 2 + 8;
		void* const place = ::operator new( sizeof( CHeader ) + capacity * sizeof( GraphemeCode ) );
		CHeader* const copy = new( place ) CHeader{ 1, buffer->length, capacity };
		std::copy_n( buffer->Codes(), buffer->length + 1, copy->Codes() );
		// Only now, because the codes were copied from the old buffer, which this may free.
		Release();
		buffer = copy;
	}
	return buffer->Codes();
}

void GridString::SetLength( int length )
{
	if( length == 0 && IsEmptyBuffer() ) {
		return;
	}
	VObj::Verify( !IsEmptyBuffer() && buffer->count.load( std::memory_order_acquire ) == 1 );
	VObj::Verify( 0 <= length && length < buffer->capacity );
	buffer->length = length;
	buffer->Codes()[length] = 0;
}

void GridString::Append( GraphemeCode code )
{
	const int length = Length();
	GetBuffer( length + 1 )[length] = code;
	SetLength( length + 1 );
}

bool ParseGridString( std::string_view names, GridString& result, int& start, int& end )
{
	result.Clear();
	const std::string_view refused = VObj::ForEachWord( names, [&result]( std::string_view name ) {
		const GraphemeCode code = TryFindGraphemeCode( name );
		if( code != 0 ) {
			result.Append( code );
		}
		return code != 0;
	} );
	// The offset is counted from the start of the text: if "zz" denotes nothing, "A zz" gives 2
	// and 4.
	start = refused.empty() ? 0 : static_cast<int>( refused.data() - names.data() );
	end = start + static_cast<int>( refused.length() );
	return refused.empty();
}

const GridString& GetPunctuationString()
{
	static const GridString punctuation( ". , \" \"1 - ' blt arabic_0" );
	return punctuation;
}
