// Sets of rules for pairs in which a lead in quality must be wider than usual to decide.
#pragma once
#include <NativePatterns/Kit/PairKit.h>

// A clear lead must be a wide one.
inline bool WideVoteRules( CDiffFrame& d )
{
	return d.Lead( 819, 819, Majority ) && WeakMixedRules( d );
}

// The second variant needs nearly the widest lead there is, or the sole result with a quality above that bound.
inline bool StrictSecondRules( CDiffFrame& d, int soleAbove = -1 )
{
	return WideLeadRules( d ) && d.Prefer( V2, d.Gap( V2 ) > Ratio( 921 ) && d.Vote() == -3 )
		&& d.Sole( V1, Weights ) && d.Sole( V2, Weights, soleAbove );
}
