// Rules and runs of features that recur among the pairs of several first graphemes.
#pragma once
#include <NativePatterns/Kit/PairKit.h>

namespace Native {

// Where the quality of both variants is 0, the three weights decide.
inline bool WeightsAloneRule( CDiffFrame& d )
{
	return !( d.Quality( V1 ) == WORST_QUALITY && d.Quality( V2 ) == WORST_QUALITY ) || d.Sole( Weights );
}

// 2: raster, vector; without asking whether they can be calculated.
inline void AddPlainDiffLevels( CDiffFrame& d )
{
	d.Add( { d.Pair()->RasterRecognizerDiffLevel(), d.Pair()->VectorRecognizerDiffLevel() } );
}

// 11: the raster weights, those levels, the confidences (contour, raster, vector) and the qualities.
inline void AddUnguardedScores( CDiffFrame& d )
{
	d.Add( d.Pair()->DiffRasterWeights() );
	AddPlainDiffLevels( d );
	d.Add( { d.Contour( V1 ), d.Contour( V2 ), d.Raster( V1 ), d.Raster( V2 ), d.Vector( V1 ), d.Vector( V2 ) } );
	d.AddQualities();
}

// 2: whether one, and whether both of its optional dots (4, 5) are contours of their own; undefined when it is absent.
inline void AddSeparateDots( CDiffFrame& d, const CCompoundRef& h )
{
	const auto standsApart = [&]( int dot ) { return h.Point( dot ).IsPresent() && h.Point( dot )->HasContour(); };
	d.Add( h.IsPresent() ? standsApart( 4 ) || standsApart( 5 ) : Undefined );
	d.Add( h.IsPresent() ? standsApart( 4 ) && standsApart( 5 ) : Undefined );
}

// 2, of its ring (arc 1), by the ring's height: the gaps if it is closed, the opening if it is not; else undefined.
inline void AddRingClosure( CDiffFrame& d, const CCompoundRef& h )
{
	const auto ring = h.Arc( 1 );
	d.Add( h.IsPresent() && ring->IsCircle() ? ring->WhiteSegmentsLength() / ring->Height() : Undefined );
	d.Add( h.IsPresent() && !ring->IsCircle()
		? DistanceBetweenPoints( ring->First(), ring->Last() ) / ring->Height() : Undefined );
}

// 13: AddScores, AddCoveredOr0.
inline void AddScoresThenCover( CDiffFrame& d )
{
	AddScores( d );
	AddCoveredOr0( d );
}

// 15: d.AddRecognisers, AddCoveredOr0.
inline void AddRecognisersThenCover( CDiffFrame& d )
{
	d.AddRecognisers();
	AddCoveredOr0( d );
}

// 15: d.AddStandard of slots 3 and 4 without the diff levels.
inline void AddStandardWithoutLevels( CDiffFrame& d )
{
	AddBlackBothWays( d, d.Hypothesis( 3 ), d.Hypothesis( 4 ) );
	AddCoveredOrUndefined( d );
	AddScores( d );
}

// 13: as d.AddRecognisers(), but the vector diff level before the raster one.
inline void AddScoresThenVectorLevel( CDiffFrame& d )
{
	AddScores( d );
	AddDiffLevelsVectorFirst( d );
}

// 19: the recognisers, the covered shares, and the black and the white that either hypothesis has alone.
inline void AddFullComparison( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
	d.Add( d.White( h2, h1 ) );
}

// 17: the recognisers, the covered shares, what the second hypothesis adds, and the gaps of the first.
inline void AddRecognisersAndSurplus( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddRecognisersThenCover( d );
	d.Add( { d.Black( h2, h1 ), d.White( h1, h2 ) } );
}

// 18: the recognisers, the covered shares, the black differences both ways, and the gaps of the first.
inline void AddRecognisersCoverAndInk( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddRecognisersThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
}

// 16: the scores, the covered shares, the black differences both ways, and the gaps of the first.
inline void AddScoresCoverAndInk( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddScoresThenCover( d );
	AddBlackAndWhite( d, h1, h2 );
}

// 15: the scores, the covered shares, and the black that only the second and that only the first hypothesis has.
inline void AddScoresCoverAndBlack( CDiffFrame& d )
{
	AddScoresThenCover( d );
	AddBlackBothWays( d, d.Hypothesis( 4 ), d.Hypothesis( 3 ) );
}

// 3: the first hypothesis' gaps, then what it and what the second one leave unexplained; all by the height.
inline void AddGapsAndRests( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	d.Add( { GapsOf( d, h1, d.Height() ), RestOf( d, h1, d.Height() ), RestOf( d, h2, d.Height() ) } );
}

// The guard, the vote, and the rules backed by it, in which a sole result needs a quality above 0.
inline bool PositiveVoteRules( CDiffFrame& d )
{
	return GuardAndVote( d ) && VoteRules( d, { .SoleAbove = 0 } );
}

// The weights rules without the clear lead of the second variant.
inline bool FirstLeadWeightsRules( CDiffFrame& d )
{
	return d.Lead( V1, 819, 614 ) && WeakWeightsRules( d );
}

// The vote, in which the first variant's raster confidence counts 10 more.
inline int VoteWithRasterHandicap( const CDiffFrame& d )
{
	const auto sign = []( int difference ) { return ( difference > 0 ) - ( difference < 0 ); };
	return sign( d.Raster( V1 ) + 10 - d.Raster( V2 ) ) + sign( d.Vector( V1 ) - d.Vector( V2 ) )
		+ sign( d.Contour( V1 ) - d.Contour( V2 ) );
}

} // namespace Native
