#include "PatternTrainer.h"
#include <Images/ImagesAndFeaturesHolder.h>
#include <Images/StrokeImage.h>
#include <Patterns/RasterPatternFeatures.h>
#include <Patterns/SegmentedRoughCompareCode.h>
#include <Patterns/VectorPatternFeatures.h>
#include <algorithm>
#include <cmath>

namespace {

constexpr RasterGeometry geometry{ 16, 16, CStrokeImageParams::SlantCorrection, 0 };

// The squared distance between an image, whose pixels are 0 and 1, and the middle m of a group is the sum of m * m over
// all pixels, less the sum of 2 * m - 1 over the black ones.
CRasterPattern makeRasterPattern( CPatternId id, const CTrainingPoint& middle )
{
	constexpr float weightUnit = 7;			// what 1 becomes in the pattern's data
	constexpr float distanceUnit = 4;		// what 1 becomes in the raw distance
	constexpr float scale = distanceUnit / ( 2 * weightUnit );
	VObj::CArray<int> weights;
	float sum = 0;
	for( const float value : middle ) {
		weights.push_back( static_cast<int>( std::lround( weightUnit * ( 2 * value - 1 ) ) ) );
		sum += value * value;
	}
	return { id, static_cast<uint32_t>( scale * ( 1 << 20 ) ),
		static_cast<int16_t>( ( 1000 - distanceUnit * sum ) / scale ), MakeRasterPatternData( geometry, weights ) };
}

// How much the features vary within the groups, on the average over all examples.
CTrainingPoint variancesInGroups( const std::map<GraphemeCode, std::vector<CTrainingPoint>>& examples,
	const std::map<GraphemeCode, std::vector<CTrainingPoint>>& centres )
{
	CTrainingPoint variances( CContourPattern::FeatureCount );
	float count = 0;
	for( const auto& [code, points] : examples ) {
		for( const CTrainingPoint& point : points ) {
			const CTrainingPoint& centre = FindNearest( centres.at( code ), point );
			for( size_t i = 0; i < variances.size(); i++ ) {
				variances[i] += ( point[i] - centre[i] ) * ( point[i] - centre[i] );
			}
			count++;
		}
	}
	for( float& variance : variances ) {
		variance /= count;
	}
	return variances;
}

// The less a feature varies, the more it counts: one of the eight weights of contour features.
int featureWeight( float variance )
{
	constexpr float leastVariance = 2;
	constexpr float shares[] = { 0, 0.0625f, 0.1f, 0.15625f, 0.25f, 0.4f, 0.625f, 1 };		// of the greatest weight
	const float share = leastVariance / std::max( variance, leastVariance );
	const float* const nearest = std::min_element( std::begin( shares ), std::end( shares ),
		[share]( float a, float b ) { return std::abs( a - share ) < std::abs( b - share ); } );
	return static_cast<int>( nearest - shares );
}

} // namespace

void CPatternTrainer::AddExample( GraphemeCode code, CImagesAndFeaturesHolder& holder )
{
	CTrainingPoint pixels;
	for( const uint8_t pixel : holder.GetPatternFeatures( geometry ).Pixels() ) {
		pixels.push_back( pixel == RasterPatternFeatures::BlackPixel ? 1.f : 0.f );
	}
	rasterExamples[code].push_back( std::move( pixels ) );
	const CContourFeatures& features = holder.GetContourFeatures();
	contourExamples[code].emplace_back( features.begin(), features.end() );
	const std::span<const uint8_t> vectorFeatures =
		holder.GetVectorFeatures( false, isForCheckmarks ).Holder().Features();
	vectorExamples[code].emplace_back( vectorFeatures.begin(), vectorFeatures.end() );
	if( isForCheckmarks ) {
		return;
	}
	const CSegmentedRoughFeatures segmentedFeatures =
		CalculateSegmentedRoughFeatures( holder.GetSegmentedContourImage() );
	CTrainingPoint& point = segmentedExamples[code].emplace_back();
	for( size_t i = 0; i < segmentedFeatures.size(); i++ ) {
		point.push_back( segmentedFeatures[i] ? 1.f : 0.f );
	}
}

CRasterPatternsFile CPatternTrainer::MakeRasterPatterns()
{
	CRasterPatternsFile file;
	file.Geometry = geometry;
	for( const auto& [code, points] : rasterExamples ) {
		CPatternId id{ static_cast<int16_t>( code ), 0 };
		for( const CTrainingPoint& middle : FindClusterCentres( points, patternsOfGrapheme, random ) ) {
			file.Patterns.push_back( makeRasterPattern( id, middle ) );
			id.Variant++;
		}
	}
	return file;
}

CContourPatternsFile CPatternTrainer::MakeContourPatterns()
{
	CExamples centres;
	for( const auto& [code, points] : contourExamples ) {
		centres[code] = FindClusterCentres( points, patternsOfGrapheme, random );
	}
	const CTrainingPoint variances = variancesInGroups( contourExamples, centres );
	std::array<int, CContourPattern::FeatureCount> weights;
	std::transform( variances.begin(), variances.end(), weights.begin(), featureWeight );

	CContourPatternsFile file;
	file.Weights = CWeightNormalizationTable( 1000 );
	for( const auto& [code, middles] : centres ) {
		CPatternId id{ static_cast<int16_t>( code ), 0 };
		for( const CTrainingPoint& middle : middles ) {
			CContourPattern& pattern = file.Patterns.emplace_back();
			pattern.Id = id;
			std::transform( middle.begin(), middle.end(), weights.begin(), pattern.Features.begin(),
				[]( float value, int weight ) { return static_cast<uint8_t>( std::lround( value ) * 8 + weight ); } );
			id.Variant++;
		}
	}
	return file;
}

CVectorPatternsFile CPatternTrainer::MakeVectorPatterns()
{
	CVectorPatternsFile file;
	file.IsCheckmark = isForCheckmarks;
	for( const auto& [code, points] : vectorExamples ) {
		CPatternId id{ static_cast<int16_t>( code ), 0 };
		for( const CTrainingPoint& middle : FindClusterCentres( points, patternsOfGrapheme, random ) ) {
			file.Patterns.push_back( MakeVectorPattern( id, middle ) );
			id.Variant++;
		}
	}
	return file;
}

CSegmentedRoughPatternsFile CPatternTrainer::MakeSegmentedRoughPatterns()
{
	CSegmentedRoughPatternsFile file;
	for( const auto& [code, points] : segmentedExamples ) {
		CPatternId id{ static_cast<int16_t>( code ), 0 };
		for( const CTrainingPoint& middle : FindClusterCentres( points, patternsOfGrapheme, random ) ) {
			std::array<int, CSegmentedRoughCluster::FeatureCount> weights;
			std::transform( middle.begin(), middle.end(), weights.begin(), []( float share )
				{ return static_cast<int>( std::lround( CSegmentedRoughCluster::MaxWeight * ( 2 * share - 1 ) ) ); } );
			file.Patterns.push_back( CSegmentedRoughCluster::Make( id, weights ) );
			id.Variant++;
		}
	}
	return file;
}
