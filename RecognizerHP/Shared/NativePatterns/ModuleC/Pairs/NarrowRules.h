// Sets of rules for pairs whose qualities lie close together or near 0.
#pragma once
#include "RecurringRuns.h"

namespace Native {

// A clear lead, a very narrow one with that backing, and the weights where neither variant has any quality.
inline bool CloseLeadRules( CDiffFrame& d, TBacking backing )
{
	return d.Lead( 819, 614 ) && d.Lead( 307, 102, backing ) && WeightsAloneRule( d );
}

// A narrow lead, or a result whose rival is no better and all but 0; the weights back either.
inline bool NearlySoleWeightsRules( CDiffFrame& d )
{
	const CQuality q1 = d.Quality( V1 ), q2 = d.Quality( V2 );
	return d.Lead( 307, 153, Weights ) && d.Prefer( V1, q2 < Ratio( 10 ) && q1 >= q2 && d.IsBacked( V1, Weights ) )
		&& d.Prefer( V2, q1 < Ratio( 10 ) && q2 >= q1 && d.IsBacked( V2, Weights ) );
}

} // namespace Native
