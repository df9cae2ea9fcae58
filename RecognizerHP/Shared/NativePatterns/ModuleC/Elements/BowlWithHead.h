// What the patterns share whose first arc (1) goes on in a head that curls back to it.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// A head that ends on the arc leaves a fair part of it below.
inline bool RateArcBelowHead( CQualityFrame& q )
{
	const auto arc = q.Arc( 1 );
	const auto below = arc->GetStartPart( q.Linear()->Last() );
	CAny any;
	return q.Take( any, any.AtLeast( below->LeftDimentionlessLinearity(), 0, 102 )
			|| any.Direction( SafeSegmentAngle( safeOrient( below->Tangent(), 30 ) ), -50, -45, 50, 65 ) )
		&& q.InRange( below->TotalLength(), 153, 256, 768, 921, arc->TotalLength() );
}

} // namespace Native
