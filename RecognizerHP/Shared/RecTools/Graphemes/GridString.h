// A sequence of grapheme codes, in order and with repetitions, where a set has neither. Copies share one buffer; a code
// 0 ends it. Whoever wants to change a string gets a buffer of his own first.
//
// It is written like a grid, as grapheme names separated by white space, but has no keywords.
#pragma once
#include <Graphemes/GraphemeCodes.h>
#include <atomic>
#include <utility>

class GridString {
public:
	GridString() noexcept : buffer( &emptyBuffer.header ) {}
	// A text that doesn't parse is an internal error of the caller.
	explicit GridString( std::string_view names, const char* unit = __builtin_FILE(), int line = __builtin_LINE() );
	GridString( const GridString& other ) noexcept : buffer( other.buffer ) { AddRef(); }
	GridString( GridString&& other ) noexcept : buffer( std::exchange( other.buffer, &emptyBuffer.header ) ) {}
	~GridString() { Release(); }
	GridString& operator=( GridString other ) noexcept
	{
		std::swap( buffer, other.buffer );
		return *this;
	}

	int Length() const noexcept { return buffer->length; }
	bool IsEmpty() const noexcept { return buffer->length == 0; }
	GraphemeCode operator[]( int index ) const noexcept { return buffer->Codes()[index]; }
	const GraphemeCode* begin() const noexcept { return buffer->Codes(); }
	const GraphemeCode* end() const noexcept { return buffer->Codes() + buffer->length; }

	// A buffer that no other string shares, with the codes so far and room for so many.
	GraphemeCode* GetBuffer( int length );
	// Ends the string after so many codes. The buffer must have been got for it.
	void SetLength( int length );
	void Append( GraphemeCode );
	void Clear() noexcept { *this = GridString(); }

	friend bool operator==( const GridString& a, const GridString& b ) noexcept
		{ return std::equal( a.begin(), a.end(), b.begin(), b.end() ); }

private:
	struct CHeader {
		std::atomic<int> count;
		int length;				// without the 0 at the end
		int capacity;			// with it

		GraphemeCode* Codes() noexcept { return reinterpret_cast<GraphemeCode*>( this + 1 ); }
	};
	// What all empty strings point to. It is never counted nor changed.
	struct CEmptyBuffer {
		CHeader header;
		GraphemeCode terminator;
	};
	static CEmptyBuffer emptyBuffer;

	CHeader* buffer;

	bool IsEmptyBuffer() const noexcept { return buffer == &emptyBuffer.header; }
	void AddRef() noexcept
	{
		if( !IsEmptyBuffer() ) {
			buffer->count.fetch_add( 1, std::memory_order_relaxed );
		}
	}
	void Release() noexcept;
};

// Stops with false at a name that denotes nothing; start and end are the place of that name, and the result holds the
// codes before it. Otherwise both are 0.
bool ParseGridString( std::string_view names, GridString& result, int& start, int& end );

// Punctuation marks, the commonest first.
const GridString& GetPunctuationString();
