#include "LinearDecision.h"
#include <algorithm>
#include <cmath>
#include <numeric>

float CLinearDecision::Decide( const CTrainingPoint& point ) const
{
	return std::inner_product( point.begin(), point.end(), Weights.begin(), FreeTerm );
}

// Goes down the logarithmic loss. Each kind counts alike, however many points it has, and the weights are kept small.
CLinearDecision LearnLinearDecision( const std::vector<CTrainingPoint>& points, const std::vector<bool>& areFirst )
{
	constexpr int stepCount = 20000;
	constexpr float greatestNumber = 55;			// of the points
	constexpr float stepLength = 2;
	constexpr float shrinking = 1e-5f;

	const size_t size = points.front().size();
	const float firstCount = static_cast<float>( std::count( areFirst.begin(), areFirst.end(), true ) );
	const float secondCount = static_cast<float>( points.size() ) - firstCount;
	CLinearDecision decision{ std::vector<float>( size ), 0 };
	for( int step = 0; step < stepCount; step++ ) {
		std::vector<float> slope( size );
		float freeSlope = 0;
		for( size_t i = 0; i < points.size(); i++ ) {
			const float likelihood = 1 / ( 1 + std::exp( -decision.Decide( points[i] ) ) );
			const float error = areFirst[i] ? ( 1 - likelihood ) / firstCount : -likelihood / secondCount;
			for( size_t k = 0; k < size; k++ ) {
				slope[k] += error * points[i][k] / greatestNumber;
			}
			freeSlope += error;
		}
		for( size_t k = 0; k < size; k++ ) {
			decision.Weights[k] += stepLength * ( slope[k] / greatestNumber - shrinking * decision.Weights[k] );
		}
		decision.FreeTerm += stepLength * freeSlope;
	}
	return decision;
}
