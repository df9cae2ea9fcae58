// Longer runs of the differences between two hypotheses.
#pragma once
#include "MarksOnRings.h"

namespace Native {

// 13: as d.AddRecognisers(), but the diff levels before the differences of the confidences.
inline void AddLevelsBeforeDifferences( CDiffFrame& d )
{
	AddRecognisersWithoutDifferences( d );
	d.AddConfidenceDifferences();
}

// 4: the gaps and the rest of the first hypothesis if it is alone, then those of the second one; by the width.
inline void AddInkOfLoneHypothesis( CDiffFrame& d )
{
	for( const int slot : { 3, 4 } ) {
		const auto h = d.Hypothesis( slot ), other = d.Hypothesis( slot == 3 ? 4 : 3 );
		d.Add( !other.IsPresent() ? GapsOf( d, h, d.Width() ) : Undefined );
		d.Add( !other.IsPresent() ? RestOf( d, h, d.Width() ) : Undefined );
	}
}

// A narrow lead needs the weights, a sole result the confidences.
inline bool WeightsThenConfidenceRules( CDiffFrame& d )
{
	return d.Lead( 307, 153, Weights ) && d.Sole( Unanimous );
}

} // namespace Native
