// Rules and runs of features that recur among the pairs of several first graphemes.
#pragma once
#include <NativePatterns/Kit/PairKit.h>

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
