// Measures by which patterns place an arc against a stem.
#pragma once
#include "DotsAbove.h"

namespace Native {

// Of the point at n/1024 of the way from the stem's start to its end; it may lie beyond either.
inline int LevelOnStem( const CSegmentRef& stem, int n )
{
	return stem->GetMiddlePoint( Ratio( n ) ).y;
}

// The character's height against itself is a constant: about 0.36 for 665, 0.5 for 819, 0.67 for 921, 0.8 for 972.
inline bool TakeHeightPenalty( CMemberships& m, const CNativeFrame& f, int good )
{
	return m.AtMost( f.Height(), good, 1228, f.Height() );
}

// A coordinate is free up to good/1024 of the way from one to a greater one, and ruled out past that.
inline bool RateNotPast( CMemberships& m, int value, int from, int limit, int good )
{
	return m.AtMost( Px( value - from ), good, 1024, Px( limit - from ) );
}

// The same towards a smaller one.
inline bool RateNotBefore( CMemberships& m, int value, int from, int limit, int good )
{
	return m.AtMost( Px( from - value ), good, 1024, Px( from - limit ) );
}

} // namespace Native
