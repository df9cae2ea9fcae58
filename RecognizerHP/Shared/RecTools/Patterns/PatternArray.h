// The patterns of a set, sorted by the codes of their graphemes, so that those of one grapheme stand together and are
// found at once. Within a grapheme they keep the order of the file. A pattern is a value with a CPatternId called Id.
#pragma once
#include <Patterns/PatternList.h>
#include <array>
#include <span>
#include <utility>

template<class TPattern>
class CPatternArray {
public:
	CPatternArray() = default;
	// Patterns that are not sorted are an internal error.
	explicit CPatternArray( VObj::CArray<TPattern> source ) : patterns( std::move( source ) ) { BuildIndex(); }

	// Those of a grapheme; none for any other number.
	std::span<const TPattern> operator[]( int code ) const noexcept
	{
		if( code < 0 || code >= GraphemeCodeCount ) {
			return {};
		}
		return { patterns.data() + starts[code], patterns.data() + starts[code + 1] };
	}
	bool Has( int code ) const noexcept { return !( *this )[code].empty(); }
	// For both, a number that no grapheme can have is an internal error; for the first pattern, so is a grapheme without any.
	int Count( int code ) const
	{
		VObj::Verify( 0 <= code && code < GraphemeCodeCount );
		return starts[code + 1] - starts[code];
	}
	const TPattern* First( int code ) const
	{
		VObj::Verify( Has( code ) );
		return &patterns[starts[code]];
	}
	int Size() const noexcept { return static_cast<int>( patterns.size() ); }

	GraphemeSet GetGraphemes() const
	{
		GraphemeSet result;
		for( const TPattern& pattern : patterns ) {
			result.Add( pattern.Id.Code );
		}
		return result;
	}

	// Drops the patterns that don't pass.
	void Filter( const CPatternList& filter )
	{
		std::erase_if( patterns, [&filter]( const TPattern& pattern ) { return !filter.Keeps( pattern.Id ); } );
		BuildIndex();
	}

private:
	VObj::CArray<TPattern> patterns;
	std::array<int, GraphemeCodeCount + 1> starts{};		// by code, and the number of all patterns

	void BuildIndex()
	{
		int position = 0;
		for( int code = 0; code < GraphemeCodeCount; code++ ) {
			starts[code] = position;
			while( position < Size() && patterns[position].Id.Code == code ) {
				position++;
			}
		}
		starts[GraphemeCodeCount] = position;
		VObj::Verify( position == Size() );
	}
};
