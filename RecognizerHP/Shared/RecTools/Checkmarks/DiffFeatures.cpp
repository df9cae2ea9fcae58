/*
 * Gives the features by which a pair of variants is separated: differences of raster, vector,
 * contour and structural results. Without checkmark tools they describe the two variants given to
 * the constructor, which computes weights only if allowed to. With the tools they describe the
 * pair that the tools find decisive, chosen anew for each kind of measurement. A level has to be
 * asked for after the matching check of whether it can be calculated.
 */
#include <Patterns/DiffFeatures.h>
#include <Calligraph/CalligraphCompoundHypothesis.h>
#include <Character/ImagesAndFeaturesHolder.h>
#include <Checkmarks/CheckmarkRecognitionTools.h>
#include <Patterns/CombinePatterns.h>
#include <Patterns/ContourPatterns.h>
#include <Patterns/DiffPatternFeatures.h>
#include <Patterns/PairFeatures.h>
#include <Patterns/RasterPatterns.h>
#include <Patterns/SegmentedRoughPatterns.h>
#include <Patterns/StructResult.h>
#include <Patterns/VectorPatterns.h>

using VObj::Verify;

namespace {

bool HaveBoth( const CRecVariant& a, const CRecVariant& b, CRecVariant::TFlag flag ) { return a.Has( flag ) && b.Has( flag ); }

// A missing hypothesis counts as the worst quality, so the comparisons need no case of their own
// for it.
CQuality QualityOf( const CHypothesis* hypothesis )
{
	return hypothesis == nullptr ? WORST_QUALITY : hypothesis->Quality();
}

} // namespace

CQuality structHypothesisQuality( CRecVariant* variant )
{
	return QualityOf( GetStructHypothesis( *variant ) );
}

// The hypotheses are read here once. Without the checkmark tools, a structure found for a variant
// later isn't seen, so the search has to come first.
CDiffFeatures::CDiffFeatures( CRecVariant& first, CRecVariant& second, CImagesAndFeaturesHolder& holder,
	CAdditionalPatternsContainer& patterns, CCheckmarkRecognitionTools* checkmarkTools, bool mayCompute ) :
	first( first ), second( second ), firstHypothesis( GetStructHypothesis( first ) ),
	secondHypothesis( GetStructHypothesis( second ) ), holder( holder ), patterns( patterns ),
	checkmarkTools( checkmarkTools ), mayCompute( mayCompute )
{
	if( mayCompute ) {
		// The rules for pairs of weights come from Combine, which the methods below use without a
		// check when computing is allowed.
		Verify( patterns.Combine != nullptr );
		for( CRecVariant* const variant : { &first, &second } ) {
			patterns.Raster->CalculateDistance( *variant, holder );
			patterns.Vector->CalculateDistance( *variant, holder );
			patterns.Contour->CalculateDistance( *variant, holder );
			patterns.SegmentedContourRough->CalculateDistance( *variant, holder );
			// Works on the weights of this variant, so it comes after the distances that set them.
			patterns.Combine->CombineVariantWeights( *variant );
		}
	}
	if( checkmarkTools == nullptr ) {
		const CDefaultDiffPatternFeatures common( first, second, holder, patterns );
		for( int i = 0; i < CDefaultDiffPatternFeatures::Count; i++ ) {
			AddFeature( common[i] );
		}
	}
}

FakeLogic CDiffFeatures::AddLogFeature( CQuality quality )
{
	return AppendFeatureValue( FixedLog2( CFixedNumber( quality.Double() ) ).Raw() );
}

int CDiffFeatures::DiffRasterWeights()
{
	if( checkmarkTools != nullptr ) {
		// The pair comes from the tools and not from the constructor, so mayCompute has no say
		// here. If nothing could be measured by raster, GetDecisivePair fails its check.
		const auto pair = checkmarkTools->GetDecisivePair( checkmarkTools->GetBestRasterPattern() );
		return RasterWeightDifference( pair.First, pair.Second );
	}
	if( !mayCompute || !HaveBoth( first, second, CRecVariant::HasRasterWeight ) ) {
		return 0;
	}
	return patterns.Combine->GetPairPattern( first.Grapheme, second.Grapheme )
		.RasterRule.Apply( first.RasterWeight, second.RasterWeight );
}

int CDiffFeatures::DiffVectorWeights()
{
	if( checkmarkTools != nullptr ) {
		// The best mark by vector may differ from the best by raster, so the two features can
		// speak of different pairs.
		const auto pair = checkmarkTools->GetDecisivePair( checkmarkTools->GetBestVectorPattern() );
		return VectorWeightRatio( pair.First, pair.Second );
	}
	if( !mayCompute || !HaveBoth( first, second, CRecVariant::HasVectorWeight ) ) {
		return 0;
	}
	return patterns.Combine->GetPairPattern( first.Grapheme, second.Grapheme )
		.VectorRule.Apply( first.VectorWeight, second.VectorWeight );
}

CFixedNumber CDiffFeatures::DiffContourWeights()
{
	if( checkmarkTools != nullptr ) {
		return checkmarkTools->GetContourMarkMargin();
	}
	if( !mayCompute || !HaveBoth( first, second, CRecVariant::HasContourWeight ) ) {
		return 0;
	}
	return CFixedNumber( patterns.Combine->GetPairPattern( first.Grapheme, second.Grapheme )
		.ContourRule.Apply( first.ContourWeight, second.ContourWeight ) );
}

CFixedNumber CDiffFeatures::DiffStructWeights()
{
	if( checkmarkTools != nullptr ) {
		return checkmarkTools->GetModelDistanceLogRatio();
	}
	// Qualities of 1/2 and 1/8 give -1 + 3 = 2: positive when the first is better, 0 when both
	// have no hypothesis.
	return FixedLog2( CFixedNumber( QualityOf( firstHypothesis ).Double() ) )
		- FixedLog2( CFixedNumber( QualityOf( secondHypothesis ).Double() ) );
}

int CDiffFeatures::RasterRecognizerDiffLevel()
{
	if( checkmarkTools != nullptr ) {
		const auto pair = checkmarkTools->GetDecisivePair( checkmarkTools->GetBestRasterPattern() );
		return RasterPairLevel( *patterns.Raster, pair.First, pair.Second, holder );
	}
	if( !mayCompute ) {
		// Not reached if CanCalculateRasterRecognizerDiffLevel was asked first, as that is false
		// without mayCompute.
		VObj::ReportInternalError();
		return 0;
	}
	return RasterPairLevel( *patterns.Raster, first, second, holder );
}

int CDiffFeatures::VectorRecognizerDiffLevel()
{
	if( checkmarkTools != nullptr ) {
		const auto pair = checkmarkTools->GetDecisivePair( checkmarkTools->GetBestVectorPattern() );
		return VectorPairLevel( *patterns.Vector, pair.First, pair.Second, holder );
	}
	if( !mayCompute ) {
		VObj::ReportInternalError();
		return 0;
	}
	return VectorPairLevel( *patterns.Vector, first, second, holder );
}

Logic CDiffFeatures::CanCalculateRasterRecognizerDiffLevel()
{
	if( checkmarkTools != nullptr ) {
		// Picks the pair in the same way as RasterRecognizerDiffLevel, so the answer holds for
		// that level while the mode of the tools stays the same.
		const auto pair = checkmarkTools->GetDecisivePair( checkmarkTools->GetBestRasterPattern() );
		return patterns.Raster->HasDiffPattern( pair.First, pair.Second, holder );
	}
	return mayCompute && patterns.Raster->HasDiffPattern( first, second, holder );
}

Logic CDiffFeatures::CanCalculateVectorRecognizerDiffLevel()
{
	if( checkmarkTools != nullptr ) {
		const auto pair = checkmarkTools->GetDecisivePair( checkmarkTools->GetBestVectorPattern() );
		return patterns.Vector->HasDiffPattern( pair.First, pair.Second, holder );
	}
	return mayCompute && patterns.Vector->HasDiffPattern( first, second, holder );
}
