// Rules and runs of features where the first grapheme is a slanting stem (1) under a roof (2), with an optional hook
// (3), bar (4) and foot (5).
#pragma once
#include <NativePatterns/Kit/PairKit.h>

namespace Native {

// 12: the qualities and confidences, what the hypotheses cover, and what either has beyond the other.
inline void AddScoresAndCoverage( CDiffFrame& d )
{
	d.AddQualities();
	d.AddConfidences();
	AddCoveredOrUndefined( d );
	AddBlackOrOwnRest( d, d.Hypothesis( 4 ), d.Hypothesis( 3 ) );
}

// ---- Against an arc that ends in a hook at the bottom

// A clear lead counts only where the stem has no foot.
inline bool FootlessLeadRule( CDiffFrame& d )
{
	return d.Prefer( V1, d.Leads( V1, 819, 665 ) && !d.Hypothesis( 3 ).Segment( 5 ).IsPresent() );
}

// The narrow lead counts for the first variant only while its quality is low.
inline bool LowLeadRules( CDiffFrame& d )
{
	return d.Prefer( V1, d.Quality( V1 ) < Ratio( 409 ) && d.Leads( V1, 307, 153, Weights ) )
		&& d.Lead( V2, 307, 102, Weights ) && d.Sole( Weights );
}

// A good stem that ends freely wins; the raster weights are not asked.
inline bool BareEndRule( CDiffFrame& d )
{
	return d.Prefer( V1, d.Quality( V1 ) >= Ratio( 870 ) && d.Gap( V1 ) > Ratio( 307 )
		&& d.Pair()->DiffVectorWeights() < 0 && d.Pair()->DiffContourWeights() < 0
		&& d.Hypothesis( 3 ).Segment( 1 )->IsBareEnd( 0 ) );
}

// 7: what the hypotheses cover, the arc's black in the lower half, the bends of the stem and of the outline's top, the
// width at the foot (below 0), and the arc's sharpest turn.
inline void AddStemAgainstHook( CDiffFrame& d )
{
	const auto h1 = d.Hypothesis( 3 ), h2 = d.Hypothesis( 4 );
	AddCoveredOr0( d );
	d.Add( d.Black( h2, h1, d.Rect().BottomHalf(), d.Height() ) );
	d.Add( h1.IsPresent() ? h1.Segment( 1 )->LeftDimentionlessLinearity() : Undefined );
	d.Add( LeftDeviationOf( d.GetContourPart( -135, -45 ), d.FrameHeight() ) );
	d.Add( RighterBy( d.Extremum( 135 ), d.Extremum( 45 ) ) / d.LineThickness() );
	d.Add( FirstArcTurn( d, h2, true ) );
}

} // namespace Native
