// Which patterns a request may use: whole graphemes, but for single patterns that are taken out, and single patterns of
// other graphemes. Readers of pattern files keep what the list names and drop the rest.
//
// An included pattern never belongs to one of the whole graphemes, an excluded one always does, and both name a single
// pattern.
#pragma once
#include <Graphemes/GraphemeSet.h>
#include <Graphemes/PatternId.h>
#include <VellObjects/Array.h>

class CPatternList {
public:
	using CPatternIds = VObj::CFastArray<CPatternId, 100>;

	CPatternList() = default;
	explicit CPatternList( const GraphemeSet& graphemes ) : Graphemes( graphemes ) {}

	GraphemeSet Graphemes;
	CPatternIds Included;
	CPatternIds Excluded;

	// Whether a single pattern passes. An id that stands for the whole grapheme is an internal error.
	bool Has( CPatternId ) const;
	enum TPart { All = 0, None = 1, Some = 2 };
	// How many patterns of a grapheme pass.
	TPart HasGrapheme( int code ) const;
	// What a reader asks for each pattern that it finds: one that stands for the whole grapheme is kept as soon as any
	// pattern of the grapheme passes.
	bool Keeps( CPatternId ) const;
	// The whole graphemes and those of the included patterns.
	GraphemeSet GetGraphemes() const;

	// An included pattern stays as soon as the other list has its grapheme, even when that one excludes it.
	CPatternList& operator&=( const CPatternList& );
	friend CPatternList operator&( CPatternList a, const CPatternList& b ) { return a &= b; }
	// The same patterns in any order.
	friend bool operator==( const CPatternList&, const CPatternList& );
	// Whether all that the other list asks for is in what was loaded with this one.
	bool Covers( const CPatternList& ) const;

	// A list that contradicts itself is an internal error.
	void Check() const;
};

// The same for a filter that may be missing: then everything is kept.
inline bool KeepsPattern( const CPatternList* filter, CPatternId id )
{
	return filter == nullptr || filter->Keeps( id );
}
