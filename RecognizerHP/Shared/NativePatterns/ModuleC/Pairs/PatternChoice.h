// Graphemes that have two struct patterns: at most one of their hypotheses is present.
#pragma once
#include <NativePatterns/Kit/PairKit.h>

namespace Native {

// The hypothesis in that slot if it is present, else the one in the next slot.
inline CCompoundRef MatchedOfTwo( const CDiffFrame& d, int slot )
{
	return d.Hypothesis( d.Hypothesis( slot ).IsPresent() ? slot : slot + 1 );
}

// 2: d.CoveredOr0 of both.
inline void AddCoverOfBoth( CDiffFrame& d, const CCompoundRef& a, const CCompoundRef& b )
{
	d.Add( { d.CoveredOr0( a ), d.CoveredOr0( b ) } );
}

} // namespace Native
