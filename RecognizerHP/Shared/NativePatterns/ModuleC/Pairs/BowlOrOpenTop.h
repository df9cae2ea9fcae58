// What tells a closed bowl on a stem from a shape that is open at the top.
#pragma once
#include "JointsAndDents.h"

namespace Native {

// How far above the foot the hole of a tall contour ends.
inline CFeature HoleElevation( const CDiffFrame& d )
{
	const auto outline = OutermostContour( d, -135 );
	if( !IsTallerThan( d, outline, 819 ) ) {
		return Undefined;
	}
	const auto hole = d.Tools()->GetInternalContour( outline, outline->Rect() );
	return hole->IsDefined() ? LowerBy( d.Frame().bottom, hole->Rect().bottom ) / d.FrameHeight() : Undefined;
}

// 21: the usual scores and differences, the bend of the second grapheme's stem, the depth and the shape of the hollow
// from above, and the place of the hole.
inline void AddAgainstOpenTop( CDiffFrame& d )
{
	d.AddRecognisers();
	AddCoveredOr0( d );
	AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	d.Add( SegmentBend( d.Hypothesis( 4 ), 1 ) );
	const auto top = d.GetContourPart( -135, -45 );
	d.Add( WhiteHillOf( top, 90, d.FrameHeight() ) );
	d.Add( HasWhiteHill( top, 90, Px( 1 ) ) ? WhiteHillWidthByNeck( top, 90 ) : Undefined );
	d.Add( HoleElevation( d ) );
}

} // namespace Native
