// The element is the arc that closes the eye of a small letter: it goes on from the top of the body and returns to it.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// Where it starts to the right of the body's end, there is no deep notch between them.
inline bool RateNotchAtEye( CQualityFrame& q, const CArcRef& body )
{
	const auto eye = q.Arc();
	const CImageSegment span{ body->Top(), eye->First() };
	const CImageSegment roof = commonTangent( body, eye, NormalizeAngle( SafeSegmentAngle( span ) - 90 ) );
	return !roof.IsDefined() || roof.source == roof.dest || q.AtMost(
		DistanceFromPointToLine( body->Last(), SafeSegmentLine( roof ) ), 102, 256, preciseDistance( span ) );
}

} // namespace Native
