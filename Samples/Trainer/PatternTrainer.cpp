#include "PatternTrainer.h"
#include "Lanes.h"
#include "Parallel.h"
#include <Character/ImagesAndFeaturesHolder.h>
#include <Character/StrokeImage.h>
#include <Graphemes/CommonGraphemeCodes.h>
#include <Patterns/Confidence.h>
#include <Patterns/RasterPatternFeatures.h>
#include <Patterns/RecResult.h>
#include <Patterns/SegmentedRoughCompareCode.h>
#include <Patterns/VectorPatternFeatures.h>
#include <algorithm>
#include <cmath>
#include <numeric>

namespace {

constexpr RasterGeometry geometry{ 16, 16, CStrokeImageParams::SlantCorrection, 0 };
static_assert( geometry.Rows * geometry.Columns == CPatternTrainer::FeatureCounts[CPatternTrainer::Raster] );
constexpr float worstWeight = CWeightNormalizationRow::WorstWeight;

// What the distance 1 becomes in the files of each kind, and from where on their distances have the worst weight.
struct CDistanceScale {
	float Unit;
	int Worst;

	constexpr float WeightOfDistance() const { return worstWeight * Unit / static_cast<float>( Worst ); }
};
constexpr CDistanceScale rasterScale{ 4, 400 };
constexpr CDistanceScale contourScale{ 1, 1000 };
constexpr CDistanceScale vectorScale{ 2048.f / 120, 600 };
constexpr CDistanceScale segmentedScale{ 8, 800 };

// How much a contour feature can count.
constexpr float contourShares[] = { 0, 0.0625f, 0.1f, 0.15625f, 0.25f, 0.4f, 0.625f, 1 };
constexpr float greatestContourFeature = 31;

// At this weight a grapheme is as likely as no character at all.
constexpr float evenWeight = 125;
// So much less weight makes it e times as likely: by all kinds together, and by a single one.
constexpr float commonSlope = 4;
constexpr float singleSlope = 10;

float SquaredLength( const CTrainingPoint& point )
{
	return std::inner_product( point.begin(), point.end(), point.begin(), 0.f );
}

// By how much each grapheme should be likelier than these weights make it. The right one may be none of them.
std::vector<float> MissingLikelihoods( std::vector<float> weights, size_t right, float slope )
{
	const float best = std::min( std::ranges::min( weights ), evenWeight );
	float sum = std::exp( ( best - evenWeight ) / slope );
	for( float& value : weights ) {
		value = std::exp( ( best - value ) / slope );
		sum += value;
	}
	for( size_t i = 0; i < weights.size(); i++ ) {
		weights[i] = ( i == right ? 1.f : 0.f ) - weights[i] / sum;
	}
	return weights;
}

// The less a feature varies, the more it counts.
int ContourFeatureWeight( float variance )
{
	constexpr float leastVariance = 2;
	const float share = leastVariance / std::max( variance, leastVariance );
	const float* const nearest =
		std::ranges::min_element( contourShares, {}, [share]( float other ) { return std::abs( other - share ); } );
	return static_cast<int>( nearest - contourShares );
}

// The squared distance between features that are 0 or 1 and a middle m is the sum of m * m over all of them, less the
// sum of 2 * m - 1 over those that are 1. The files hold the latter as whole numbers.
int FeatureWeight( float middle, float unit )
{
	return static_cast<int>( std::lround( unit * ( 2 * middle - 1 ) ) );
}

// Where the features of a kind begin in an example.
int FirstFeature( int kind )
{
	return std::reduce( CPatternTrainer::FeatureCounts, CPatternTrainer::FeatureCounts + kind );
}

} // namespace

CPatternTrainer::CExample::CExample( GraphemeCode code, CImagesAndFeaturesHolder& holder, bool isCheckmark ) : Code( code )
{
	std::ranges::transform( holder.GetPatternFeatures( geometry ).Pixels(), Features + FirstFeature( Raster ),
		[]( uint8_t pixel ) { return pixel == RasterPatternFeatures::BlackPixel; } );
	std::ranges::copy( holder.GetContourFeatures(), Features + FirstFeature( Contour ) );
	std::ranges::copy( holder.GetVectorFeatures( false, isCheckmark ).Holder().Features(), Features + FirstFeature( Vector ) );
	if( !isCheckmark ) {
		const CSegmentedRoughFeatures ofSegments = CalculateSegmentedRoughFeatures( holder.GetSegmentedContourImage() );
		for( size_t i = 0; i < ofSegments.size(); i++ ) {
			Features[FirstFeature( Segmented ) + i] = ofSegments[i];
		}
	}
}

CPatternTrainer::CPatternTrainer( std::vector<CExample> given, int patternsOfGrapheme, bool isForCheckmarks ) :
	isForCheckmarks( isForCheckmarks ), examples( std::move( given ) )
{
	kinds[Raster].WeightOfDistance = rasterScale.WeightOfDistance();
	kinds[Contour].WeightOfDistance = contourScale.WeightOfDistance();
	kinds[Vector].WeightOfDistance = vectorScale.WeightOfDistance();
	kinds[Segmented].WeightOfDistance = segmentedScale.WeightOfDistance();

	GraphemeSet all;
	for( const CExample& example : examples ) {
		alphabets.resize( std::max<size_t>( alphabets.size(), example.Alphabet + 1 ) );
		if( example.Code != CommonGraphemeCodes::Unknown ) {
			alphabets[example.Alphabet].Add( example.Code );
			all.Add( example.Code );
		}
	}
	for( const GraphemeCode code : all ) {
		codes.push_back( code );
	}
	for( int kind = 0; kind < ( isForCheckmarks ? Segmented : KindCount ); kind++ ) {
		FindGroups( kind, patternsOfGrapheme );
	}
	WeighContourFeatures();
}

// Filled up with zeros.
CTrainingPoint CPatternTrainer::PointOf( const CExample& example, int kind ) const
{
	CTrainingPoint point( kinds[kind].Units.size() );
	std::ranges::transform( std::span( example.Features + FirstFeature( kind ), FeatureCounts[kind] ), kinds[kind].Units,
		point.begin(), std::multiplies() );
	return point;
}

// Enough of them to find the groups.
std::vector<CTrainingPoint> CPatternTrainer::FirstPoints( GraphemeCode code, int kind ) const
{
	constexpr size_t maxCount = 1000;
	std::vector<CTrainingPoint> points;
	for( const CExample& example : examples ) {
		if( example.Code == code ) {
			points.push_back( PointOf( example, kind ) );
		}
		if( points.size() == maxCount ) {
			break;
		}
	}
	return points;
}

void CPatternTrainer::FindGroups( int kind, int patternsOfGrapheme )
{
	kinds[kind].Units.assign( FillLanes( FeatureCounts[kind] ), 1 );
	kinds[kind].Patterns.resize( codes.size() );
	CThreads().Run( static_cast<int>( codes.size() ), [&]( int i ) {
		std::mt19937 random( i );
		for( CTrainingPoint& middle : FindClusterCentres( FirstPoints( codes[i], kind ), patternsOfGrapheme, random ) ) {
			kinds[kind].Patterns[i].push_back( { std::move( middle ) } );
		}
	} );
}

// By how much they vary within the groups.
void CPatternTrainer::WeighContourFeatures()
{
	CKind& kind = kinds[Contour];
	CTrainingPoint squares( contourWeights.size() );
	float count = 0;
	for( size_t i = 0; i < codes.size(); i++ ) {
		for( const CTrainingPoint& point : FirstPoints( codes[i], Contour ) ) {
			const CTrainingPoint& middle = Match( point, Contour, i ).Pattern->Middle;
			for( size_t k = 0; k < squares.size(); k++ ) {
				squares[k] += ( point[k] - middle[k] ) * ( point[k] - middle[k] );
			}
			count++;
		}
	}
	for( size_t k = 0; k < squares.size(); k++ ) {
		contourWeights[k] = ContourFeatureWeight( squares[k] / count );
		kind.Units[k] = std::sqrt( contourShares[contourWeights[k]] );
	}
	for( std::vector<CPattern>& patterns : kind.Patterns ) {
		for( CPattern& pattern : patterns ) {
			std::ranges::transform( pattern.Middle, kind.Units, pattern.Middle.begin(), std::multiplies() );
		}
	}
}

CPatternTrainer::CMatch CPatternTrainer::Match( const CTrainingPoint& point, int kind, size_t grapheme )
{
	CMatch best{ nullptr, HUGE_VALF };
	for( CPattern& pattern : kinds[kind].Patterns[grapheme] ) {
		const float distance = SquaredDistance( point, pattern.Middle ) + pattern.Offset;
		if( distance < best.Weight ) {
			best = { &pattern, distance };
		}
	}
	best.Weight = std::clamp( best.Weight * kinds[kind].WeightOfDistance, 0.f, worstWeight );
	return best;
}

// The examples of a batch are compared with the same patterns, and so can be taken side by side.
void CPatternTrainer::Tune( int roundCount )
{
	constexpr float firstRate = 0.05f;
	constexpr int mixedPeriod = 4;					// one of so many examples stands in a field of all graphemes
	std::vector<CCorrection> batch( 512 );
	const size_t batchCount = examples.size() / batch.size();
	std::mt19937 random;
	CThreads threads;
	for( int round = 0; round < roundCount; round++ ) {
		std::ranges::shuffle( examples, random );
		for( size_t number = 0; number < batchCount; number++ ) {
			threads.Run( static_cast<int>( batch.size() ), [&]( int i ) {
				const CExample& example = examples[number * batch.size() + i];
				batch[i] = FindCorrection( example, i % mixedPeriod == 0 ? AllGraphemes : alphabets[example.Alphabet] );
			} );
			const float progress = float( round * batchCount + number ) / float( roundCount * batchCount );
			for( const CCorrection& correction : batch ) {
				for( const auto& [kind, pattern, strength] : correction.Pulls ) {
					Pull( *pattern, correction.Points[kind], kind, firstRate * ( 1 - progress ) * strength );
				}
			}
		}
	}
}

// The nearest pattern of the right grapheme comes nearer, and those of the others go away, each by as much as its
// likelihood is wrong. A kind learns to be right with the others and alone, so that none of them relies on the rest.
CPatternTrainer::CCorrection CPatternTrainer::FindCorrection( const CExample& example, const GraphemeSet& rivals )
{
	constexpr float singleShare = 0.3f;
	constexpr float negligible = 3e-3f;
	const size_t right = std::ranges::find( codes, example.Code ) - codes.begin();
	CCorrection correction;
	std::array<std::vector<CPattern*>, KindCount> nearest;
	std::array<std::vector<float>, KindCount> weights;
	std::vector<float> meanWeights( codes.size() );
	for( int kind = 0; kind < KindCount; kind++ ) {
		correction.Points[kind] = PointOf( example, kind );
		for( size_t i = 0; i < codes.size(); i++ ) {
			const CMatch best = rivals.Has( codes[i] ) ? Match( correction.Points[kind], kind, i ) : CMatch{ nullptr, worstWeight };
			nearest[kind].push_back( best.Pattern );
			weights[kind].push_back( best.Weight );
			meanWeights[i] += best.Weight / static_cast<float>( KindCount );
		}
	}
	const std::vector<float> common = MissingLikelihoods( meanWeights, right, commonSlope );
	for( int kind = 0; kind < KindCount; kind++ ) {
		const std::vector<float> single = MissingLikelihoods( weights[kind], right, singleSlope );
		for( size_t i = 0; i < codes.size(); i++ ) {
			const float missing = common[i] + singleShare * single[i];
			const bool isAtLimit = weights[kind][i] == ( missing > 0 ? 0 : worstWeight );
			if( std::abs( missing ) > negligible && !isAtLimit ) {
				correction.Pulls.push_back( { kind, nearest[kind][i], missing } );
			}
		}
	}
	return correction;
}

// A pattern stays within what its file can hold. Those of contours have no offset there.
void CPatternTrainer::Pull( CPattern& pattern, const CTrainingPoint& point, int kind, float step ) const
{
	constexpr float offsetSpeed = 10;
	constexpr float least = 1e-9f;					// what fades away further would slow the arithmetic down
	const float greatest = kind == Contour ? greatestContourFeature : 1;
	for( size_t i = 0; i < point.size(); i += LaneCount ) {
		TLanes& values = LanesAt( &pattern.Middle[i] );
		const TLanes limits = greatest * LanesAt( &kinds[kind].Units[i] );
		values += step * ( LanesAt( &point[i] ) - values );
		values = values < least ? 0 : values > limits ? limits : values;
	}
	if( kind != Contour ) {
		pattern.Offset -= step * offsetSpeed / kinds[kind].WeightOfDistance;
	}
}

template<class TMake>
auto CPatternTrainer::MakePatterns( TKind kind, TMake make ) const
{
	VObj::CArray<std::invoke_result_t<TMake, CPatternId, CPattern>> result;
	for( size_t i = 0; i < codes.size(); i++ ) {
		CPatternId id{ static_cast<int16_t>( codes[i] ), 0 };
		for( const CPattern& pattern : kinds[kind].Patterns[i] ) {
			result.push_back( make( id, pattern ) );
			id.Variant++;
		}
	}
	return result;
}

CRasterPatternsFile CPatternTrainer::MakeRasterPatterns() const
{
	CRasterPatternsFile file;
	file.Geometry = geometry;
	file.Weights = CWeightNormalizationTable( rasterScale.Worst );
	file.Patterns = MakePatterns( Raster, []( CPatternId id, const CPattern& pattern ) {
		constexpr float weightUnit = 7;
		constexpr float scale = rasterScale.Unit / ( 2 * weightUnit );
		VObj::CArray<int> weights;
		for( const float value : pattern.Middle ) {
			weights.push_back( FeatureWeight( value, weightUnit ) );
		}
		const float distanceOfWhite = rasterScale.Unit * ( SquaredLength( pattern.Middle ) + pattern.Offset );
		return CRasterPattern{ id, static_cast<uint32_t>( scale * ( 1 << 20 ) ),
			static_cast<int16_t>( ( 1000 - distanceOfWhite ) / scale ), MakeRasterPatternData( geometry, weights ) };
	} );
	return file;
}

CContourPatternsFile CPatternTrainer::MakeContourPatterns() const
{
	CContourPatternsFile file;
	file.Weights = CWeightNormalizationTable( contourScale.Worst );
	file.Patterns = MakePatterns( Contour, [this]( CPatternId id, const CPattern& pattern ) {
		CContourPattern result{ id, {} };
		for( size_t i = 0; i < result.Features.size(); i++ ) {
			const float unit = kinds[Contour].Units[i];
			const long value = unit == 0 ? 0 : std::lround( pattern.Middle[i] / unit );
			result.Features[i] = static_cast<uint8_t>( value * 8 + contourWeights[i] );
		}
		return result;
	} );
	return file;
}

CVectorPatternsFile CPatternTrainer::MakeVectorPatterns() const
{
	CVectorPatternsFile file;
	file.IsCheckmark = isForCheckmarks;
	file.Weights = CWeightNormalizationTable( vectorScale.Worst );
	file.Patterns = MakePatterns( Vector, []( CPatternId id, const CPattern& pattern ) {
		constexpr float offsetUnit = 2 * UINT8_MAX;
		CVectorPattern result = MakeVectorPattern( id, pattern.Middle );
		result.Offset -= static_cast<uint32_t>( std::lround( offsetUnit * pattern.Offset ) );
		return result;
	} );
	return file;
}

CSegmentedRoughPatternsFile CPatternTrainer::MakeSegmentedRoughPatterns() const
{
	CSegmentedRoughPatternsFile file;
	file.Weights = CWeightNormalizationTable( segmentedScale.Worst );
	file.Patterns = MakePatterns( Segmented, []( CPatternId id, const CPattern& pattern ) {
		constexpr float weightUnit = CSegmentedRoughCluster::MaxWeight;
		std::array<int, CSegmentedRoughCluster::FeatureCount> weights;
		std::ranges::transform( pattern.Middle, weights.begin(),
			[]( float value ) { return FeatureWeight( value, weightUnit ); } );
		CSegmentedRoughCluster result = CSegmentedRoughCluster::Make( id, weights );
		result.Scale = static_cast<uint32_t>( segmentedScale.Unit / ( 2 * weightUnit ) * ( 1 << 20 ) );
		result.Bias = static_cast<uint32_t>(
			std::lround( 2 * weightUnit * ( SquaredLength( pattern.Middle ) + pattern.Offset ) ) );
		return result;
	} );
	return file;
}

// Flatter than the likelihood itself, so that of two likely graphemes the likelier one keeps the better quality.
CWeightNormalizationRow CPatternTrainer::MakeCombinedWeights()
{
	constexpr float slope = 3 * commonSlope;
	CWeightNormalizationRow row( CWeightNormalizationRow::WorstWeight );
	for( int mean = 0; mean < row.Length(); mean++ ) {
		const float likelihood = 1 / ( 1 + std::exp( ( static_cast<float>( mean ) - evenWeight ) / slope ) );
		const long quality = std::lround( likelihood * CRecVariant::PerfectQuality );
		const auto weight = std::ranges::lower_bound( WeightQualityTable, quality, std::greater() );
		row.Entries[mean] = static_cast<uint8_t>( weight - WeightQualityTable.begin() );
	}
	return row;
}
