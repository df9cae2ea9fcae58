// Sets of rules for pairs in which a lead in quality must be wider than usual to decide.
#pragma once
#include <NativePatterns/Kit/PairKit.h>

namespace Native {

// A clear lead must be a wide one.
inline bool WideVoteRules( CDiffFrame& d )
{
	return d.Lead( 819, 819, Majority ) && WeakMixedRules( d );
}

// WideLeadRules, and an overwhelming lead of V2 that all recognisers back.
inline bool WideLeadRulesOfBoth( CDiffFrame& d )
{
	return WideLeadRules( d ) && d.Prefer( V2, d.Gap( V2 ) > Ratio( 921 ) && d.Vote() == -3 );
}

// The same behind the guard, and a sole result that the weights back. For either variant it needs a quality above its bound.
inline bool GuardedWideRules( CDiffFrame& d, int firstAbove = -1, int secondAbove = -1 )
{
	return d.Guard() && WideLeadRulesOfBoth( d ) && d.Sole( V1, Weights, firstAbove ) && d.Sole( V2, Weights, secondAbove );
}

} // namespace Native
