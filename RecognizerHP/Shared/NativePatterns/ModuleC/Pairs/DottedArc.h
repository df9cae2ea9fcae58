// The first grapheme is an arc (1) under an optional dot (2), with an optional stroke (3) that leads into it. Measures
// of it, and of the outline, that its pairs share.
#pragma once
#include "WholeOpenings.h"

namespace Native {

// How far the dot is from being straight above the start of the arc.
inline TDistance DotOffset( const CCompoundRef& h )
{
	return abs( RighterBy( SafeRectCenter( h.Point( 2 )->RasterRect() ), h.Arc( 1 )->First() ) );
}

// Between the upper diagonal extremes of the outline, and between the lower ones.
inline TDistance SpanOfTop( const CDiffFrame& d )
{
	return RighterBy( d.Extremum( -45 ), d.Extremum( -135 ) );
}

inline TDistance SpanOfBottom( const CDiffFrame& d )
{
	return RighterBy( d.Extremum( 45 ), d.Extremum( 135 ) );
}

// WideLeadRules, then a narrow lead of the second variant, whatever its quality.
inline bool WideLeadOrSecondRules( CDiffFrame& d )
{
	return WideLeadRules( d ) && d.Prefer( V2, d.Gap( V2 ) > Ratio( 256 ) && d.IsBacked( V2, Unanimous ) );
}

// A clear lead, and a narrow one, which counts for that variant only in a character of one contour.
inline bool OneContourRules( CDiffFrame& d, TVariant whole )
{
	const auto narrowLead = [&]( TVariant v ) {
		return d.Prefer( v, d.Leads( v, 307, 153, Unanimous )
			&& ( v != whole || d.Tools()->NumberOfContours( Px( 1 ) ) == 1 ) );
	};
	return d.Lead( 819, 614, Majority ) && narrowLead( V1 ) && narrowLead( V2 );
}

} // namespace Native
