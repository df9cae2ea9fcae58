// A set of graphemes: a plain value of one bit for each code. Only defined codes are ever members.
//
// A set is written as a grid, a text of grapheme names separated by white space. "@All" stands for every grapheme, "@Hp" for
// all but the checkmarks, "@Check" for the checkmarks.
#pragma once
#include <Graphemes/GraphemeCodes.h>
#include <array>
#include <bit>
#include <cstdint>
#include <string_view>

namespace VObj {
class CArchive;
}

class GraphemeSet {
public:
	static constexpr int WordCount = 94;

	constexpr GraphemeSet() noexcept = default;
	// From a grid; one that doesn't parse is an internal error.
	explicit GraphemeSet( std::string_view grid );

	bool Has( int code ) const noexcept
		{ return 0 <= code && code < GraphemeCodeCount && ( words[code / 32] >> code % 32 & 1 ) != 0; }
	// A code that is not defined is an internal error.
	void Add( int code );
	void Remove( int code ) noexcept;
	void Clear() noexcept { words = {}; }
	bool IsEmpty() const noexcept { return *this == GraphemeSet(); }
	int Count() const noexcept;

	// The smallest member; the smallest one above a code. -1 when there is none.
	int First() const noexcept { return findNotBelow( 0 ); }
	int Next( int code ) const noexcept { return findNotBelow( code + 1 ); }

	GraphemeSet& operator|=( const GraphemeSet& ) noexcept;
	GraphemeSet& operator&=( const GraphemeSet& ) noexcept;
	GraphemeSet& operator-=( const GraphemeSet& ) noexcept;
	friend GraphemeSet operator|( GraphemeSet a, const GraphemeSet& b ) noexcept { return a |= b; }
	friend GraphemeSet operator&( GraphemeSet a, const GraphemeSet& b ) noexcept { return a &= b; }
	friend GraphemeSet operator-( GraphemeSet a, const GraphemeSet& b ) noexcept { return a -= b; }
	friend bool operator==( const GraphemeSet&, const GraphemeSet& ) noexcept = default;
	bool Intersects( const GraphemeSet& ) const noexcept;
	bool Contains( const GraphemeSet& ) const noexcept;

	const std::array<uint32_t, WordCount>& Words() const noexcept { return words; }

	// Walks the members in ascending order.
	class CIterator {
	public:
		CIterator( const GraphemeSet* set, int code ) noexcept : set( set ), code( code ) {}
		GraphemeCode operator*() const noexcept { return static_cast<GraphemeCode>( code ); }
		CIterator& operator++() noexcept
		{
			code = set->Next( code );
			return *this;
		}
		bool operator==( const CIterator& other ) const noexcept { return code == other.code; }

	private:
		const GraphemeSet* set;
		int code;
	};
	CIterator begin() const noexcept { return CIterator( this, First() ); }
	CIterator end() const noexcept { return CIterator( this, -1 ); }

private:
	std::array<uint32_t, WordCount> words{};

	int findNotBelow( int code ) const noexcept;
};

// Reads a grid from the left: "@Hp" also takes checkmarks away that came before it, "@Check" drops all that came before it.
// At a name that denotes nothing it stops with false; start and end are the place of that name, and the result holds what
// came before. Otherwise both are 0.
bool ParseGridSet( std::string_view grid, GraphemeSet& result, int& start, int& end );

// A count and so many 32-bit words, without empty ones at the end. A code that is not defined is a bad archive.
void WriteGraphemeSet( VObj::CArchive&, const GraphemeSet& );
void ReadGraphemeSet( VObj::CArchive&, GraphemeSet& );

// All graphemes; those of text; those of checkmarks. The second and third together are the first.
const GraphemeSet& AllGraphemes();
const GraphemeSet& HandprintGraphemes();
const GraphemeSet& CheckmarkGraphemes();
