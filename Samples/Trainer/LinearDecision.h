// Tells two kinds of points apart by a weighted sum of their numbers.
#pragma once
#include "Clusters.h"

struct CLinearDecision {
	std::vector<float> Weights;
	float FreeTerm = 0;

	// Above 0 for the first kind. The logarithm of how many times likelier it is than the second one.
	float Decide( const CTrainingPoint& ) const;
};

// Both kinds must occur. The caution keeps the weights small, as if so many points spoke against each.
CLinearDecision LearnLinearDecision( const std::vector<CTrainingPoint>&, const std::vector<bool>& areFirst, double caution );
