// The pairs whose first grapheme is two bowls, one above the other and both open to the left. Its hypothesis has an
// optional arc 1, which settles the pair when it is found; arc 2 is the upper bowl, arc 3 the lower one.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

inline bool SettlingArcRule( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 );
	return d.Prefer( V1, h1.IsPresent() && h1.Arc( 1 ).IsPresent() );
}

// The guard with that rule between its halves: the arc wins even where a structural result is missing.
inline bool TwoBowlsGuard( CDiffFrame& d )
{
	return d.RectGuard() && SettlingArcRule( d ) && d.StructGuard();
}

// Touches both bowls from the right; may be undefined.
inline CImageSegment BowlsTangent( CCalligraphArc* upper, CCalligraphArc* lower )
{
	return commonTangent( upper, lower, NormalizeAngle( SafeSegmentAngle( { upper->Top(), lower->Bottom() } ) - 90 ) );
}

// How far from that tangent the bowls meet.
inline TDistance WaistDepth( CCalligraphArc* upper, CCalligraphArc* lower, CImageSegment tangent )
{
	return min( NonSignedDistanceFromPointToSegment( lower->First(), tangent ),
		NonSignedDistanceFromPointToSegment( upper->Last(), tangent ) );
}

// From the end of the lower bowl to the waist.
inline TDistance LowerBowlOpening( CCalligraphArc* upper, CCalligraphArc* lower )
{
	return min( DistanceBetweenPoints( lower->Last(), lower->First() ),
		DistanceBetweenPoints( lower->Last(), upper->Last() ) );
}

// From its first point to its last.
inline TDistance ArcOpening( CCalligraphArc* arc )
{
	return DistanceBetweenPoints( arc->First(), arc->Last() );
}
