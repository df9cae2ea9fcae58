// Rules and runs of features that many pairs share: on the lead of a variant, and on the recognisers' weights.
#pragma once
#include <NativePatterns/Kit/NativeKit.h>

// As CDiffFrame::Leads, but the quality and the gap need only reach their bounds.
inline bool ReachesLead( const CDiffFrame& d, TVariant v, int quality, int gap, TBacking backing )
{
	return d.Quality( v ) >= Ratio( quality ) && d.Gap( v ) >= Ratio( gap ) && d.IsBacked( v, backing );
}

// Three rules: a very wide lead of either variant with the vote, and a small one of the first with all recognisers.
inline bool WideLeadRules( CDiffFrame& d )
{
	return d.Lead( V1, 819, 819, Majority ) && d.Lead( V2, 819, 921, Majority ) && d.Lead( V1, 307, 256, Unanimous );
}

// 3: raster, vector, contour.
inline void AddWeightDifferences( CDiffFrame& d )
{
	d.Add( { d.Pair()->DiffRasterWeights(), d.Pair()->DiffVectorWeights(), d.Pair()->DiffContourWeights() } );
}
