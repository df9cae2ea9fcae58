// The comparison of two hypotheses for pairs in which the second grapheme differs from the first at its foot.
#pragma once
#include <NativePatterns/Kit/PairKit.h>

namespace Native {

// 17: as d.AddStandard of slot 3 and that slot, but what the second has alone counts in the lower half only.
inline void AddLowerHalfComparison( CDiffFrame& d, int secondSlot = 4 )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( secondSlot );
	d.Add( { d.Black( h1, h2 ), d.Black( h2, h1, d.Rect().BottomHalf(), d.Height() ) } );
	d.Add( { d.CoveredOrUndefined( h1 ), d.CoveredOrUndefined( h2 ) } );
	d.AddRecognisers();
}

} // namespace Native
