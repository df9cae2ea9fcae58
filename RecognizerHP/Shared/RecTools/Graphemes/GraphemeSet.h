// A set of graphemes: a plain value of one bit for each code. Only defined codes are ever members.
//
// A set is written as a grid, a text of grapheme names separated by white space. "@All" stands for every grapheme,
// "@Hp" for all but the checkmarks, "@Check" for the checkmarks. The compiler can read grids: a constant that is made
// from one that doesn't parse does not compile.
//	constexpr GraphemeSet brackets( "( ) [ ]" );
#pragma once
#include <Graphemes/GraphemeCodes.h>
#include <VellObjects/Strings.h>
#include <array>
#include <bit>

namespace VObj {
class CArchive;
}

class GraphemeSet {
public:
	static constexpr int WordCount = 94;

	constexpr GraphemeSet() noexcept = default;
	// A grid that doesn't parse is an internal error of the caller.
	constexpr explicit GraphemeSet( std::string_view grid,
		const char* unit = __builtin_FILE(), int line = __builtin_LINE() );

	constexpr bool Has( int code ) const noexcept
		{ return 0 <= code && code < GraphemeCodeCount && ( words[code / 32] >> code % 32 & 1 ) != 0; }
	// A code that is not defined is an internal error.
	constexpr void Add( int code )
	{
		VObj::Verify( IsDefinedGrapheme( code ) );
		words[code / 32] |= 1u << code % 32;
	}
	constexpr void Remove( int code ) noexcept
	{
		if( Has( code ) ) {
			words[code / 32] &= ~( 1u << code % 32 );
		}
	}
	constexpr void Clear() noexcept { words = {}; }
	constexpr bool IsEmpty() const noexcept { return First() < 0; }
	constexpr int Count() const noexcept
	{
		int count = 0;
		for( const uint32_t word : words ) {
			count += std::popcount( word );
		}
		return count;
	}

	// The smallest member; the smallest one above a code. -1 when there is none.
	constexpr int First() const noexcept { return FindNotBelow( 0 ); }
	constexpr int Next( int code ) const noexcept { return FindNotBelow( code + 1 ); }

	constexpr GraphemeSet& operator|=( const GraphemeSet& other ) noexcept
	{
		for( int i = 0; i < WordCount; i++ ) {
			words[i] |= other.words[i];
		}
		return *this;
	}
	constexpr GraphemeSet& operator&=( const GraphemeSet& other ) noexcept
	{
		for( int i = 0; i < WordCount; i++ ) {
			words[i] &= other.words[i];
		}
		return *this;
	}
	constexpr GraphemeSet& operator-=( const GraphemeSet& other ) noexcept
	{
		for( int i = 0; i < WordCount; i++ ) {
			words[i] &= ~other.words[i];
		}
		return *this;
	}
	friend constexpr GraphemeSet operator|( GraphemeSet a, const GraphemeSet& b ) noexcept { return a |= b; }
	friend constexpr GraphemeSet operator&( GraphemeSet a, const GraphemeSet& b ) noexcept { return a &= b; }
	friend constexpr GraphemeSet operator-( GraphemeSet a, const GraphemeSet& b ) noexcept { return a -= b; }
	friend constexpr bool operator==( const GraphemeSet&, const GraphemeSet& ) noexcept = default;
	constexpr bool Intersects( const GraphemeSet& other ) const noexcept
	{
		for( int i = 0; i < WordCount; i++ ) {
			if( ( words[i] & other.words[i] ) != 0 ) {
				return true;
			}
		}
		return false;
	}
	constexpr bool Contains( const GraphemeSet& other ) const noexcept
	{
		for( int i = 0; i < WordCount; i++ ) {
			if( ( other.words[i] & ~words[i] ) != 0 ) {
				return false;
			}
		}
		return true;
	}

	const std::array<uint32_t, WordCount>& Words() const noexcept { return words; }

	// Walks the members in ascending order.
	class CIterator {
	public:
		constexpr CIterator( const GraphemeSet* set, int code ) noexcept : set( set ), code( code ) {}
		constexpr GraphemeCode operator*() const noexcept { return static_cast<GraphemeCode>( code ); }
		constexpr CIterator& operator++() noexcept
		{
			code = set->Next( code );
			return *this;
		}
		constexpr bool operator==( const CIterator& other ) const noexcept { return code == other.code; }

	private:
		const GraphemeSet* set;
		int code;
	};
	constexpr CIterator begin() const noexcept { return CIterator( this, First() ); }
	constexpr CIterator end() const noexcept { return CIterator( this, -1 ); }

private:
	std::array<uint32_t, WordCount> words{};

	constexpr int FindNotBelow( int code ) const noexcept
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
};

// All graphemes; those of checkmarks; those of text, which are the others.
inline constexpr GraphemeSet AllGraphemes = [] {
	GraphemeSet set;
	for( const CGraphemeName& name : GraphemeNames ) {
		set.Add( name.Code );
	}
	return set;
}();
inline constexpr GraphemeSet CheckmarkGraphemes = [] {
	GraphemeSet set;
	for( const char* name : { "Cross", "Check", "Dirt", "CrossFramed", "CheckFramed", "DirtFramed", "Frame",
		"FillCircle", "CrossCircle", "CheckCircle", "DirtCircle", "Circle" } )
	{
		set.Add( FindGraphemeCode( name ) );
	}
	return set;
}();
inline constexpr GraphemeSet HandprintGraphemes = AllGraphemes - CheckmarkGraphemes;

// Reads a grid from the left: "@Hp" also takes checkmarks away that came before it, "@Check" drops all that came before
// it. At a name that denotes nothing it stops with false; start and end are the place of that name, and the result
// holds what came before. Otherwise both are 0.
constexpr bool ParseGridSet( std::string_view grid, GraphemeSet& result, int& start, int& end )
{
	// Keywords are given in small letters; in the grid the case of their letters doesn't count.
	const auto is = []( std::string_view word, std::string_view keyword ) {
		return std::equal( word.begin(), word.end(), keyword.begin(), keyword.end(),
			[]( char a, char b ) { return ( 'A' <= a && a <= 'Z' ? a - 'A' + 'a' : a ) == b; } );
	};
	const std::string_view refused = VObj::ForEachWord( grid, [&]( std::string_view word ) {
		if( is( word, "@all" ) ) {
			result |= AllGraphemes;
		} else if( is( word, "@hp" ) ) {
			result = ( result | AllGraphemes ) - CheckmarkGraphemes;
		} else if( is( word, "@check" ) ) {
			result = CheckmarkGraphemes;
		} else if( const GraphemeCode code = TryFindGraphemeCode( word ) ) {
			result.Add( code );
		} else {
			return false;
		}
		return true;
	} );
	start = refused.empty() ? 0 : static_cast<int>( refused.data() - grid.data() );
	end = start + static_cast<int>( refused.length() );
	return refused.empty();
}

constexpr GraphemeSet::GraphemeSet( std::string_view grid, const char* unit, int line )
{
	int start = 0;
	int end = 0;
	VObj::Verify( ParseGridSet( grid, *this, start, end ), unit, line );
}

// A count and so many 32-bit words, without empty ones at the end. A code that is not defined is a bad archive.
void WriteGraphemeSet( VObj::CArchive&, const GraphemeSet& );
void ReadGraphemeSet( VObj::CArchive&, GraphemeSet& );
