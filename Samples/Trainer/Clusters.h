// Finds the groups that points fall into: the different ways in which people write one character.
#pragma once
#include <random>
#include <vector>

using CTrainingPoint = std::vector<float>;		// all points of a set have the same size

// The points fill whole lanes.
float SquaredDistance( const CTrainingPoint&, const CTrainingPoint& );
// The middles of at most so many groups, such that the points are near to theirs. There is at least one point.
std::vector<CTrainingPoint> FindClusterCentres( const std::vector<CTrainingPoint>&, int maxCount,
	std::mt19937& random );
