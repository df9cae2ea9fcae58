// Runs of features for pairs in which one grapheme may carry a curved mark above its body.
#pragma once
#include "WholeOpenings.h"

namespace Native {

// 4, of the mark (arc 3): its direction, its width by a length, its bend, and the room between it and the body (arc 1).
inline void AddThirdArcAsMark( CDiffFrame& d, const CCompoundRef& h, TDistance perWidth )
{
	if( !h.IsPresent() ) {
		d.AddUndefined( 4 );
		return;
	}
	const auto mark = h.Arc( 3 );
	d.Add( { TangentAngle( mark ), mark->Width() / perWidth, mark->RightDimentionlessLinearity(),
		LowerBy( h.Arc( 1 )->Top(), mark->Bottom() ) / d.Height() } );
}

// The contour is taller than low/1024 of the frame and lower than high/1024 of it.
inline bool HasHeightBetween( const CDiffFrame& d, CConnectedContour* contour, int low, int high )
{
	return IsTallerThan( d, contour, low ) && contour->Height() < Part( high, d.FrameHeight() );
}

// Its biggest hole; may be undefined.
inline CConnectedContour* BiggestHoleIn( const CDiffFrame& d, CConnectedContour* contour )
{
	return d.Tools()->GetInternalContour( contour, contour->Rect() );
}

} // namespace Native
