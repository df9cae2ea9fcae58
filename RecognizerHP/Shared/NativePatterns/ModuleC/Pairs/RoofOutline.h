// The outline of a shape like a roof: two legs that meet at the top.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

class CRoofOutline {
public:
	explicit CRoofOutline( const CDiffFrame& d ) :
		d( d ),
		right( d.Tools()->ExtremumInRect( d.Frame().RightHalf(), 60 ) ),
		left( d.Tools()->ExtremumInRect( d.Frame().LeftHalf(), 120 ) ),
		top( d.Extremum( -90 ) )
	{
	}

	// How much lower the right leg ends than the left one, by the character's height.
	CFixedNumber LegDifference() const { return LowerBy( right, left ) / d.Height(); }
	// The dent in a flank by the frame's width; undefined also where white reaches up into the flank.
	CFeature LeftDent() const { return Dent( left, top ); }
	CFeature RightDent() const { return Dent( top, right ); }

private:
	const CDiffFrame& d;
	const CContourPixel right, left, top;

	CFeature Dent( CContourPixel from, CContourPixel to ) const
	{
		CSingleContourPart* const flank = d.Tools()->GetContourPart( from, to );
		return flank->IsDefined() && flank->WhiteHillHeight( -90 ) <= Px( 1 )
			? flank->ConvexityUpCrash() / d.FrameWidth() : Undefined;
	}
};

} // namespace Native
