/*
 * Groups points by k-means: some of the points serve as the first centres, and each step assigns
 * every point to its nearest centre and moves the centres to the means. Of two such tries the one
 * with the smaller sum of squared distances wins.
 */
#include "Clusters.h"
#include "Lanes.h"
#include <algorithm>
#include <limits>

// Takes LaneCount values at a time; a size that isn't a multiple of it would make the last step
// read past the end.
float SquaredDistance( const CTrainingPoint& a, const CTrainingPoint& b )
{
	TLanes sums = {};
	for( size_t i = 0; i < a.size(); i += LaneCount ) {
		const TLanes differences = LanesAt( &a[i] ) - LanesAt( &b[i] );
		sums += differences * differences;
	}
	return SumOfLanes( sums );
}

// Gives a reference into centres, from which MoveCentres works out the index. Of equally near ones
// the first wins, so a centre that occurs twice loses its second copy.
static const CTrainingPoint& FindNearest( const std::vector<CTrainingPoint>& centres, const CTrainingPoint& point )
{
	return *std::ranges::min_element( centres, {},
		[&point]( const CTrainingPoint& centre ) { return SquaredDistance( centre, point ); } );
}

// Moves each centre to the middle of the points that are nearest to it; one that has none goes. Gives the sum of the
// distances before.
static float MoveCentres( std::vector<CTrainingPoint>& centres, const std::vector<CTrainingPoint>& points )
{
	std::vector<CTrainingPoint> sums( centres.size(), CTrainingPoint( points.front().size() ) );
	std::vector<float> counts( centres.size() );
	float totalDistance = 0;
	for( const CTrainingPoint& point : points ) {
		const CTrainingPoint& centre = FindNearest( centres, point );
		totalDistance += SquaredDistance( centre, point );
		const size_t index = &centre - centres.data();
		counts[index]++;
		std::transform( point.begin(), point.end(), sums[index].begin(), sums[index].begin(), std::plus() );
	}
	// Not earlier, as the loop above still measures distances to the old centres.
	centres.clear();
	for( size_t i = 0; i < sums.size(); i++ ) {
		if( counts[i] > 0 ) {
			for( float& value : sums[i] ) {
				value /= counts[i];
			}
			centres.push_back( std::move( sums[i] ) );
		}
	}
	return totalDistance;
}

std::vector<CTrainingPoint> FindClusterCentres( const std::vector<CTrainingPoint>& points, int maxCount,
	std::mt19937& random )
{
	constexpr int tryCount = 2;				// the result depends on where the centres begin
	constexpr int stepCount = 20;
	std::vector<CTrainingPoint> best;
	float bestDistance = std::numeric_limits<float>::max();
	for( int i = 0; i < tryCount; i++ ) {
		std::vector<CTrainingPoint> centres;
		// Takes different points, and all of them if there are fewer than maxCount.
		std::sample( points.begin(), points.end(), std::back_inserter( centres ), maxCount, random );
		float distance = 0;
		for( int step = 0; step < stepCount; step++ ) {
			distance = MoveCentres( centres, points );
		}
		if( distance < bestDistance ) {
			bestDistance = distance;
			best = std::move( centres );
		}
	}
	return best;
}
