// What tells a plain ring from a ring whose dots or marks have run into it.
#pragma once
#include "JointsAndDents.h"

namespace Native {

// The hypothesis has that optional dot, and it is no contour of its own.
inline bool HasMergedDot( const CCompoundRef& h, int i )
{
	return HasFoundPoint( h, i ) && !h.Point( i )->HasContour();
}

// Its height by its width.
inline CFixedNumber DotSlimness( CCalligraphPoint* dot )
{
	return SafeRectHeight( dot->Rect() ) / max( SafeRectWidth( dot->Rect() ), Px( 1 ) );
}

// The black share of its rectangle.
inline CFixedNumber DotFullness( const CDiffFrame& d, CCalligraphPoint* dot )
{
	const CImageRect rect = dot->Rect();
	const TDistance area = Round( SafeRectHeight( rect ) ) * SafeRectWidth( rect );
	return Px( d.Tools()->AreaInRect( rect ) ) / max( area, Px( 1 ) );
}

// From its centre to the arc, in line thicknesses.
inline CFixedNumber DotDistance( const CDiffFrame& d, CCalligraphPoint* dot, CCalligraphArc* arc )
{
	return arc->DistanceTo( SafeRectCenter( dot->Rect() ) ) / d.LineThickness();
}

// All faults in the convexity of the ring (arc 1), by its own height or width; undefined when the hypothesis is absent.
inline CFeature RingFaultsByHeight( const CCompoundRef& h )
{
	return h.IsPresent() ? h.Arc( 1 )->TotalStrictness() / h.Arc( 1 )->Height() : Undefined;
}

inline CFeature RingFaultsByWidth( const CCompoundRef& h )
{
	return h.IsPresent() ? h.Arc( 1 )->TotalStrictness() / h.Arc( 1 )->Width() : Undefined;
}

// d.White( a, b ), but only where the ring (arc 1) of a is closed.
inline CFeature WhiteOfClosedRing( const CDiffFrame& d, const CCompoundRef& a, const CCompoundRef& b )
{
	return a.IsPresent() && b.IsPresent() && a.Arc( 1 )->IsCircle() ? d.White( a, b ) : Undefined;
}

// The white of a that b lacks; when a is alone, its gaps in the upper half.
inline CFeature WhiteOrUpperGaps( const CDiffFrame& d, const CCompoundRef& a, const CCompoundRef& b )
{
	return a.IsPresent() && !b.IsPresent() ? whiteLengthInRect( a, d.Rect().TopHalf() ) / d.Height() : d.White( a, b );
}

// Whether the lowest contour has a hole of that size; undefined unless it is taller than n/1024 of the frame.
inline CFeature BodyHasHole( const CDiffFrame& d, int n, TDistance size )
{
	const auto body = OutermostContour( d, 90 );
	return IsTallerThan( d, body, n ) ? body->HasLargeInside( size ) : Undefined;
}

} // namespace Native
