#include "LinearDecision.h"
#include <algorithm>
#include <cmath>
#include <numeric>

namespace {

using CNumbers = std::vector<double>;

// Each number of the points counts from its mean, in units of how much it varies. One that doesn't vary tells nothing.
struct CScale {
	CNumbers Means;
	CNumbers Units;

	explicit CScale( const std::vector<CTrainingPoint>& );

	// With a 1 at the end, for the free term.
	CNumbers Apply( const CTrainingPoint& ) const;
};

CScale::CScale( const std::vector<CTrainingPoint>& points )
{
	constexpr double leastDeviation = 1e-6;
	const double count = static_cast<double>( points.size() );
	for( size_t k = 0; k < points.front().size(); k++ ) {
		double sum = 0;
		double squares = 0;
		for( const CTrainingPoint& point : points ) {
			sum += point[k];
		}
		for( const CTrainingPoint& point : points ) {
			squares += std::pow( point[k] - sum / count, 2 );
		}
		const double deviation = std::sqrt( squares / count );
		Means.push_back( sum / count );
		Units.push_back( deviation < leastDeviation ? HUGE_VAL : deviation );
	}
}

CNumbers CScale::Apply( const CTrainingPoint& point ) const
{
	CNumbers scaled;
	for( size_t k = 0; k < point.size(); k++ ) {
		scaled.push_back( ( point[k] - Means[k] ) / Units[k] );
	}
	scaled.push_back( 1 );
	return scaled;
}

// Each row ends with its right side. No pivot is 0.
CNumbers SolveEquations( std::vector<CNumbers> rows )
{
	const size_t count = rows.size();
	for( size_t k = 0; k < count; k++ ) {
		for( size_t i = 0; i < count; i++ ) {
			const double factor = i == k ? 0 : rows[i][k] / rows[k][k];
			for( size_t j = k; j <= count; j++ ) {
				rows[i][j] -= factor * rows[k][j];
			}
		}
	}
	CNumbers solution;
	for( size_t k = 0; k < count; k++ ) {
		solution.push_back( rows[k][count] / rows[k][k] );
	}
	return solution;
}

// A step of Newton's method down the logarithmic loss.
CNumbers FindStep( const std::vector<CNumbers>& points, const std::vector<bool>& areFirst, const CNumbers& weights, double caution )
{
	constexpr double leastCurvature = 1e-4;
	const size_t size = weights.size();
	const double count = static_cast<double>( points.size() );
	const double firstCount = static_cast<double>( std::count( areFirst.begin(), areFirst.end(), true ) );
	std::vector<CNumbers> equations( size, CNumbers( size + 1 ) );
	for( size_t k = 0; k < size; k++ ) {
		const double pull = k + 1 < size ? caution : leastCurvature;			// the free term may be as it likes
		equations[k][k] = pull;
		equations[k][size] = -pull * weights[k];
	}
	for( size_t i = 0; i < points.size(); i++ ) {
		const CNumbers& point = points[i];
		const double likelihood =
			1 / ( 1 + std::exp( -std::inner_product( point.begin(), point.end(), weights.begin(), 0.0 ) ) );
		const double share = count / 2 / ( areFirst[i] ? firstCount : count - firstCount );
		const double curvature = share * std::max( likelihood * ( 1 - likelihood ), leastCurvature );
		for( size_t k = 0; k < size; k++ ) {
			for( size_t j = 0; j < size; j++ ) {
				equations[k][j] += curvature * point[k] * point[j];
			}
			equations[k][size] += share * ( areFirst[i] - likelihood ) * point[k];
		}
	}
	return SolveEquations( std::move( equations ) );
}

} // namespace

float CLinearDecision::Decide( const CTrainingPoint& point ) const
{
	return std::inner_product( point.begin(), point.end(), Weights.begin(), FreeTerm );
}

// Each kind counts alike, however many points it has.
CLinearDecision LearnLinearDecision( const std::vector<CTrainingPoint>& points, const std::vector<bool>& areFirst, double caution )
{
	constexpr int maxStepCount = 30;
	constexpr double longestStep = 1;
	constexpr double enoughChange = 1e-4;

	const CScale scale( points );
	std::vector<CNumbers> scaled;
	for( const CTrainingPoint& point : points ) {
		scaled.push_back( scale.Apply( point ) );
	}
	const size_t size = points.front().size();
	CNumbers weights( size + 1 );
	double change = HUGE_VAL;
	for( int i = 0; i < maxStepCount && change > enoughChange; i++ ) {
		change = 0;
		const CNumbers step = FindStep( scaled, areFirst, weights, caution );
		for( size_t k = 0; k <= size; k++ ) {
			weights[k] += std::clamp( step[k], -longestStep, longestStep );
			change += std::abs( step[k] );
		}
	}
	CLinearDecision decision;
	double freeTerm = weights[size];
	for( size_t k = 0; k < size; k++ ) {
		const double weight = weights[k] / scale.Units[k];
		decision.Weights.push_back( static_cast<float>( weight ) );
		freeTerm -= weight * scale.Means[k];
	}
	decision.FreeTerm = static_cast<float>( freeTerm );
	return decision;
}
