// Where the ends of an arc lie, and rules and runs of features for pairs whose first grapheme is built of arcs.
#pragma once
#include <NativePatterns/Kit/PairKit.h>

// How much lower it ends than it starts, by its height.
inline CFixedNumber DescentOfEnds( CCalligraphArc* arc )
{
	return LowerBy( arc->Last(), arc->First() ) / arc->Height();
}

// The second variant needs nearly the widest lead there is; a sole result needs a quality above these bounds.
inline bool GuardedWideRules( CDiffFrame& d, int firstAbove = 0, int secondAbove = 0 )
{
	return d.Guard() && WideLeadRules( d ) && d.Prefer( V2, d.Gap( V2 ) > Ratio( 921 ) && d.Vote() == -3 )
		&& d.Sole( V1, Weights, firstAbove ) && d.Sole( V2, Weights, secondAbove );
}

// 25: d.AddStandard of slots 3 and 4, d.AddSides.
inline void AddStandardThenSides( CDiffFrame& d )
{
	d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	d.AddSides();
}
