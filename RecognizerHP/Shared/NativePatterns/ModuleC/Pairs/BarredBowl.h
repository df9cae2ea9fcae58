// The pairs whose first grapheme is a bowl, open to the left, under a bar. Arc 1 is the bowl, segment 2 the bar, and
// the optional segment 3 the neck that comes down from the bar to the bowl. Segments 4 to 6 are optional strokes.
#pragma once
#include <NativePatterns/Kit/PairKit.h>

namespace Native {

// ---- These take an absent hypothesis as well

inline bool HasNeck( const CCompoundRef& h )
{
	return h.IsPresent() && h.Segment( 3 ).IsPresent();
}

// Nothing goes on from the end of the bar.
inline bool HasFreeBar( const CCompoundRef& h )
{
	return h.IsPresent() && !h.Segment( 4 ).IsPresent() && h.Segment( 2 )->IsBareEnd( 0 );
}

// How much more the bar bulges to the left of its course than to the right; undefined of an absent hypothesis.
inline CFeature BarArchOf( const CCompoundRef& h )
{
	const auto bar = h.Segment( 2 );
	return h.IsPresent() ? bar->LeftDimentionlessLinearity() - bar->RightDimentionlessLinearity() : Undefined;
}

// ---- These need the elements that they measure

// The bowl does not end at its lowest point.
inline bool BowlCurlsUp( const CCompoundRef& h )
{
	return h.Arc( 1 )->BottomExtremum() != h.Arc( 1 )->DestPointIndex();
}

// How far bar and neck bulge outwards, as they do where the corner is really an arc.
inline CFixedNumber CornerRoundness( const CCompoundRef& h )
{
	return h.Segment( 2 )->LeftDimentionlessLinearity() + h.Segment( 3 )->RightDimentionlessLinearity();
}

// That less the sag of the bar.
inline CFixedNumber NetCornerRoundness( const CCompoundRef& h )
{
	return CornerRoundness( h ) - h.Segment( 2 )->RightDimentionlessLinearity();
}

// ---- The outline of a bowl that has closed

// The thinnest wall between the left side and the hole, in lines; undefined unless it lies left of the hole's centre.
inline CFeature LeftWallOf( const CDiffFrame& d, CSingleContourPart* left, CConnectedContour* hole )
{
	const CImageSegment wall = shortest1( left, hole );
	return RighterBy( SafeRectCenter( hole->Rect() ), SafeSegmentRightExtremum( wall ) ) > 0
		? preciseDistance( wall ) / d.LineThickness() : Undefined;
}

} // namespace Native
