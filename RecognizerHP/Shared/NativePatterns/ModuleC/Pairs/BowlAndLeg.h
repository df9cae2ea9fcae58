// What the pairs of a stem (1) with a bowl (arc 2) and a leg (arc 3) share.
#pragma once
#include <NativePatterns/Kit/PairKit.h>

namespace Native {

// The first hypothesis alone explains all of the image, without gaps, and its bowl starts on the stem.
inline bool IsFlawless( const CDiffFrame& d )
{
	const auto h = d.Hypothesis( 3 );
	return d.CoveredOr0( h ) == Ratio( 1024 ) && d.CoveredOr0( d.Hypothesis( 4 ) ) == Ratio( 0 )
		&& d.Quality( V1 ) >= Ratio( 153 ) && whiteLengthInRect( h, d.Rect() ) == 0
		&& h.Segment( 1 )->HasPoint( h.Arc( 2 )->First() );
}

// The usual rules and 13 features, after which a flawless first variant wins. The plane has that condition as a 14th
// feature, which is so always false. Answers whether the function goes on.
inline bool DescribeUnlessFlawless( CDiffFrame& d )
{
	if( !( d.Guard() && WeightsRules( d ) ) ) {
		return false;
	}
	AddScores( d );
	AddCoveredOr0( d );
	if( !d.Prefer( V1, IsFlawless( d ) ) ) {
		return false;
	}
	d.Add( false );
	return true;
}

} // namespace Native
