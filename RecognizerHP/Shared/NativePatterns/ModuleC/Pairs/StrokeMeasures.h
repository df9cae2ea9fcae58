// Measures of the strokes of a hypothesis against each other, and of ways through the vector image.
#pragma once
#include "SubElementFeatures.h"

namespace Native {

// The second stroke starts at the vertex where the first one ends.
inline bool RunsInto( CCalligraphLinearObject* first, CCalligraphLinearObject* second )
{
	return first->DestPointIndex() == second->SourcePointIndex();
}

// From the direction of one segment to that of another.
inline CFeature ClockwiseTurn( const CSegmentRef& from, const CSegmentRef& to )
{
	return CFeature::Angle( AngleClockWise( from->Angle(), to->Angle() ) );
}

// The same of two numbered segments; undefined when the hypothesis is absent.
inline CFeature ClockwiseTurn( const CCompoundRef& h, int from, int to )
{
	return h.IsPresent() ? ClockwiseTurn( h.Segment( from ), h.Segment( to ) ) : Undefined;
}

// The height of one numbered arc by that of another; undefined when the hypothesis is absent.
inline CFeature ArcHeightsRatio( const CCompoundRef& h, int a, int b )
{
	return h.IsPresent() ? h.Arc( a )->Height() / h.Arc( b )->Height() : Undefined;
}

// The point of the vector image that lies farthest in a direction.
inline TVectorImagePointIndex VectorExtremum( const CDiffFrame& d, TDirection direction )
{
	return d.Tools()->VectorExtremumInRect( d.Rect(), direction );
}

inline bool IsUnbrokenRing( CCalligraphArc* arc )
{
	return arc->IsCircle() && arc->WhiteSegmentsLength() == 0;
}

// From its first point to its last.
inline TDistance ArcOpening( CCalligraphArc* arc )
{
	return DistanceBetweenPoints( arc->First(), arc->Last() );
}

// Around the strokes (2, 3) of a mark, of which one may be missing.
inline CImageRect RectOfMarkStrokes( const CCompoundRef& h )
{
	const auto first = h.Segment( 2 ), second = h.Segment( 3 );
	if( !first.IsPresent() ) {
		return second->Rect();
	}
	return second.IsPresent() ? RectUnion( first->Rect(), second->Rect() ) : first->Rect();
}

} // namespace Native
