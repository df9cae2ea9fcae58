// Measures of a cup (arc 1) that is open at the top, and of the dots above it.
#pragma once
#include "TopAndBody.h"

namespace Native {

// How far apart in height its ends are.
inline TDistance RimStep( CCalligraphArc* cup )
{
	return Px( std::abs( cup->Last().y - cup->First().y ) );
}

// The same by the number of rows that it spans; undefined when the hypothesis is absent.
inline CFeature RimStepByRows( const CCompoundRef& h )
{
	return h.IsPresent() ? RimStep( h.Arc( 1 ) ) / ( h.Arc( 1 )->Height() + Px( 1 ) ) : Undefined;
}

// The black that only the second hypothesis has in the rectangle; without the second, what the first leaves there.
inline CFeature MissedByFirst( const CDiffFrame& d, CImageRect rect )
{
	return MissedInRect( d, d.Hypothesis( 4 ), d.Hypothesis( 3 ), rect );
}

// The outline around the bottom of the lower half, from right to left.
inline CSingleContourPart* OutlineAroundLowerHalf( const CDiffFrame& d )
{
	return d.Tools()->GetContourPart( BottomHalfExtremum( d, -60 ), BottomHalfExtremum( d, -120 ) );
}

// True where all three weights are for the second variant, false where for the first, else undefined.
inline CFeature WeightsVerdict( const CDiffFrame& d )
{
	return d.IsBacked( V2, Weights ) || d.IsBacked( V1, Weights ) ? d.IsBacked( V2, Weights ) : Undefined;
}

// 2, in the upper half, against a cup with two dots (3, 4): the black that the first hypothesis misses; its white,
// where a dot is free, or its gaps when it is alone.
inline void AddUpperHalfAgainstDots( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	const CImageRect upper = d.Rect().TopHalf();
	d.Add( MissedByFirst( d, upper ) );
	if( h1.IsPresent() && !h2.IsPresent() ) {
		d.Add( whiteLengthInRect( h1, upper ) / d.Height() );
	} else {
		d.Add( h1.IsPresent() && ( HasDetachedPoint( h2, 3 ) || HasDetachedPoint( h2, 4 ) )
			? d.White( h1, h2, upper, d.Height() ) : Undefined );
	}
}

// 2, of two dots (3, 4): whether one is missing; if both are free, the step between their bottoms by the taller one.
inline void AddDotsLevel( CDiffFrame& d, const CCompoundRef& h )
{
	d.Add( h.IsPresent() ? !( HasFoundPoint( h, 3 ) && HasFoundPoint( h, 4 ) ) : Undefined );
	if( HasFoundPoint( h, 4 ) && HasDetachedPoint( h, 3 ) && HasDetachedPoint( h, 4 ) ) {
		const CImageRect left = h.Point( 3 )->RasterRect(), right = h.Point( 4 )->RasterRect();
		const TDistance rows = max( SafeRectHeight( left ), SafeRectHeight( right ) ) + Px( 1 );
		d.Add( Px( std::abs( right.bottom - left.bottom ) ) / rows );
	} else {
		d.AddUndefined( 1 );
	}
}

} // namespace Native
