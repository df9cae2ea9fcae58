// Features of a numbered sub-element of a hypothesis. Each is undefined when the hypothesis is absent; whether the
// sub-element itself was found is not asked.
#pragma once
#include <NativePatterns/Kit/PairKit.h>

namespace Native {

// The hypothesis is present and has, or lacks, that optional segment.
inline bool HasSegment( const CCompoundRef& h, int i )
{
	return h.IsPresent() && h.Segment( i ).IsPresent();
}

inline bool LacksSegment( const CCompoundRef& h, int i )
{
	return h.IsPresent() && !h.Segment( i ).IsPresent();
}

inline CFeature SegmentPresence( const CCompoundRef& h, int i )
{
	return h.IsPresent() ? h.Segment( i ).IsPresent() : Undefined;
}

inline CFeature SegmentAngle( const CCompoundRef& h, int i )
{
	return h.IsPresent() ? h.Segment( i )->Angle() : Undefined;
}

// The dimensionless linearities: the left one, the right one, and both together.
inline CFeature SegmentLeftBend( const CCompoundRef& h, int i )
{
	return h.IsPresent() ? h.Segment( i )->LeftDimentionlessLinearity() : Undefined;
}

inline CFeature SegmentRightBend( const CCompoundRef& h, int i )
{
	return h.IsPresent() ? h.Segment( i )->RightDimentionlessLinearity() : Undefined;
}

inline CFeature SegmentBend( const CCompoundRef& h, int i )
{
	return h.IsPresent() ? LinearitySum( h.Segment( i ) ) : Undefined;
}

// The worst fault of the arc's convexity, and all of them together, by a length.
inline CFeature ArcMaxStrictness( const CCompoundRef& h, int i, TDistance length )
{
	return h.IsPresent() ? h.Arc( i )->MaxStrictness() / length : Undefined;
}

inline CFeature ArcTotalStrictness( const CCompoundRef& h, int i, TDistance length )
{
	return h.IsPresent() ? h.Arc( i )->TotalStrictness() / length : Undefined;
}

inline CFeature ArcTurn( const CDiffFrame& d, const CCompoundRef& h, int i, TDistance arm, bool right )
{
	return h.IsPresent() ? d.Turn( h.Arc( i ), arm, right ) : Undefined;
}

// The arc's right dimensionless linearity.
inline CFeature RightBendOfArc( const CCompoundRef& h, int i )
{
	return h.IsPresent() ? h.Arc( i )->RightDimentionlessLinearity() : Undefined;
}

// How much lower the first arc ends than it starts, by its height; undefined when the hypothesis is absent.
inline CFeature FirstArcFall( const CCompoundRef& h )
{
	const auto arc = h.Arc( 1 );
	return h.IsPresent() ? LowerBy( arc->Last(), arc->First() ) / arc->Height() : Undefined;
}

// The hypothesis is present and has that optional arc.
inline bool HasFoundArc( const CCompoundRef& h, int i )
{
	return h.IsPresent() && h.Arc( i ).IsPresent();
}

// The hypothesis is present and has that optional point.
inline bool HasFoundPoint( const CCompoundRef& h, int i )
{
	return h.IsPresent() && h.Point( i ).IsPresent();
}

// The optional point was found and is a contour of its own.
inline bool HasDetachedPoint( const CCompoundRef& h, int i )
{
	return HasFoundPoint( h, i ) && h.Point( i )->HasContour();
}

// The arc's left dimensionless linearity.
inline CFeature LeftBendOfArc( const CCompoundRef& h, int i )
{
	return h.IsPresent() ? h.Arc( i )->LeftDimentionlessLinearity() : Undefined;
}

// The usual rules, but the second variant leads only where it has that optional segment.
inline bool SegmentNeededRules( CDiffFrame& d, int segment )
{
	const auto needed = d.Hypothesis( 4 ).Segment( segment );
	return d.Lead( V1, 819, 614 ) && d.Prefer( V2, d.Leads( V2, 819, 614 ) && needed.IsPresent() )
		&& d.Lead( V1, 307, 153, Weights ) && d.Prefer( V2, d.Leads( V2, 307, 153, Weights ) && needed.IsPresent() )
		&& d.Sole( Weights );
}

} // namespace Native
