// Marks that stand clear above the base line of their text line.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

namespace Native {

// How high above the base line.
inline TDistance Elevation( const CQualityFrame& q, CY y )
{
	return LowerBy( q.Tools()->GetImagesHolder().GetMetrImage().AbsoluteBaseLine(), y );
}

inline TDistance SmallLetterHeight( const CQualityFrame& q )
{
	return q.Tools()->GetImagesHolder().GetMetrImage().SmallLetterHeight();
}

inline bool RateElevationOfFrame( CQualityFrame& q )
{
	return q.AtLeast( Elevation( q, q.Frame().bottom ), 204, 307, SmallLetterHeight( q ) );
}

// An arc that stays below the top of the small letters and reaches into their lower half might be one of them.
inline bool RateElevationOfArc( CQualityFrame& q )
{
	const auto arc = q.Arc();
	const TDistance letter = SmallLetterHeight( q );
	return q.Test( !( Elevation( q, arc->Top() ) < letter && Elevation( q, arc->Bottom() ) < Part( 512, letter ) ),
			512 )
		&& RateElevationOfFrame( q );
}

} // namespace Native
