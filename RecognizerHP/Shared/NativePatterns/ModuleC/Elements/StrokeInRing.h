// The internal part of a closed arc, which is the element that is rated.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// A stroke inside a closed ring is short and hangs on it. One that crosses it costs, most of all a level one through
// the centre.
inline bool RateStrokeInRing( CQualityFrame& q )
{
	const auto ring = q.Arc();
	CCalligraphLinearObject* const stroke = ring->InternalPart();
	const TDistance length = ring->InternalPartLength(), height = ring->Height(), width = ring->Width();
	const TDistance offCentre = stroke->DistanceTo( SafeRectCenter( ring->Rect() ) );
	if( !( q.Test( offCentre > Part( 256, min( height, width ) )
			|| ( length <= Part( 204, height ) && length <= Part( 307, width ) ) )
		&& q.Test( length <= min( Part( 614, width ), Part( 409, height ) ) ) ) )
	{
		return false;
	}

	const CImagePoint start = stroke->First(), end = stroke->Last();
	const TDistance startGap = ring->DistanceTo( start ), endGap = ring->DistanceTo( end );
	if( !( q.Test( startGap <= Part( 256, width ) )
		&& q.Test( endGap <= Part( 256, width ) )
		&& q.Test( startGap == 0 || endGap == 0 ) ) )
	{
		return false;
	}
	if( startGap != 0 || endGap != 0 || length <= Part( 307, min( height, width ) ) ) {
		return true;
	}
	const bool isLevel = stroke->SourcePointIndex() != stroke->DestPointIndex()
		&& ( IsInSector( SafeSegmentAngle( { start, end } ), -30, 30 )
			|| IsInSector( SafeSegmentAngle( { end, start } ), -30, 30 ) );
	return q.Constant( isLevel && ( offCentre < stroke->DistanceTo( ring->Top() )
		|| offCentre < stroke->DistanceTo( ring->Bottom() ) ) ? 102 : 512 );
}

} // namespace Native
