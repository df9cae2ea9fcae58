// Where the ends of an arc lie, and a run of features for pairs whose first grapheme is built of arcs.
#pragma once
#include <NativePatterns/Kit/PairKit.h>

namespace Native {

// How much lower it ends than it starts, by its height.
inline CFixedNumber DescentOfEnds( CCalligraphArc* arc )
{
	return LowerBy( arc->Last(), arc->First() ) / arc->Height();
}

// 25: d.AddStandard of slots 3 and 4, d.AddSides.
inline void AddStandardThenSides( CDiffFrame& d )
{
	d.AddStandard( d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	d.AddSides();
}

} // namespace Native
