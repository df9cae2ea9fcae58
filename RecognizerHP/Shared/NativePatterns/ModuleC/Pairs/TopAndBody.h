// What tells a letter in one stroke from a letter whose top is a contour of its own.
#pragma once
#include "DifferenceRuns.h"

namespace Native {

// The highest and the lowest pixel lie on different contours.
inline bool IsTopApart( const CDiffFrame& d )
{
	return !sameContours( d.Extremum( -90 ), d.Extremum( 90 ) );
}

// 2: whether they do; if so the height of the lower contour by that of the upper one.
inline void AddBodyByTop( CDiffFrame& d )
{
	d.Add( IsTopApart( d ) );
	d.Add( IsTopApart( d ) ? ContourHeightsRatio( d, d.Extremum( 90 ), d.Extremum( -90 ) ) : Undefined );
}

// 15: the scores, the covered shares, the black that only the second hypothesis has and the white of the first.
inline void AddScoresBlackAndWhite( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
}

// 16: the same with the black of the first hypothesis before its white.
inline void AddScoresBothBlacksAndWhite( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddScores( d );
	AddCoveredOr0( d );
	d.Add( { d.Black( h2, h1 ), d.Black( h1, h2 ), d.White( h1, h2 ) } );
}

} // namespace Native
