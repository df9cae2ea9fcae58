#include <Patterns/DiffPatternFeatures.h>
#include <Calligraph/CalligraphCompoundHypothesis.h>
#include <Character/ImageTools.h>
#include <Images/Contour.h>
#include <Patterns/AdditionalPatternsContainer.h>
#include <Patterns/Confidence.h>
#include <Patterns/PairFeatures.h>
#include <Patterns/StructResult.h>
#include <Vector/VectorImageLock.h>

using VObj::Verify;

namespace {

int64_t ChainsLength( const CVectorImage& image )
{
	int64_t length = 0;
	for( const auto& chain : image.Chains() ) {
		length += ChainLength( *chain );
	}
	return length;
}

// Of the strokes that the hypothesis leaves, in whole pixels. Short ones don't count.
int UnexplainedLength( CCalligraphCompoundHypothesis& hypothesis, CImageTools& tools )
{
	const TDistance free = TDistance::FromRaw( tools.GetImagesHolder().GetStrokeWidthFromLine().Raw() * 5 / 2 );
	return Round( tools.RemainingBlackTotalLength( &hypothesis, free, free, free ) );
}

} // namespace

// Each feature keeps its low 16 bits: the rules were trained with these.
CDefaultDiffPatternFeatures::CDefaultDiffPatternFeatures( const CRecVariant& first, const CRecVariant& second,
	CImagesAndFeaturesHolder& holder, const CAdditionalPatternsContainer& patterns )
{
	Verify( patterns.Raster != nullptr && patterns.Vector != nullptr );
	const CWeightConfidences a( first );
	const CWeightConfidences b( second );
	const auto structQuality = []( const CRecVariant& variant ) {
		return variant.Has( CRecVariant::HasStructResult ) ? variant.StructQuality : 0;
	};
	const std::array<int, 6> sizes = GetSizeFeatures( holder );
	for( const int feature : { a.Vector, b.Vector, a.Raster, b.Raster, a.Contour, b.Contour, a.Segmented, b.Segmented,
		structQuality( first ), structQuality( second ),
		RasterPairLevel( *patterns.Raster, first, second, holder ) * 255 / RasterPairLevelScale,
		VectorPairLevel( *patterns.Vector, first, second, holder ) * 255 / VectorPairLevelScale,
		sizes[0], sizes[1], sizes[2], sizes[3], sizes[4], sizes[5] } )
	{
		features.push_back( static_cast<int16_t>( feature ) );
	}
}

CErasureDiffPatternFeatures::CErasureDiffPatternFeatures( const CRecVariant& variant, CImageTools& tools )
{
	constexpr int denseImage = 768;
	constexpr int doubtfulStructQuality = 50;
	constexpr int sureStructQuality = 90;

	CImagesAndFeaturesHolder& holder = tools.GetImagesHolder();
	const CContourImage& contours = holder.GetContourImage();
	const VObj::CRect& rect = contours.Rect();
	const double size = static_cast<double>( rect.right - rect.left ) * ( rect.bottom - rect.top );
	const int density = size == 0 ? 0 : VObj::TruncToInt32( 1024.0 * contours.Area() / size );
	const CConnectedContour* const body = tools.GetBiggestContour( tools.GetRasterFrame() );

	features.push_back( density );
	features.push_back( GetWeightQuality( variant, CRecVariant::HasRasterWeight, variant.RasterWeight ) );
	features.push_back( GetWeightQuality( variant, CRecVariant::HasVectorWeight, variant.VectorWeight ) );
	features.push_back( GetWeightQuality( variant, CRecVariant::HasContourWeight, variant.ContourWeight ) );
	features.push_back( static_cast<int>( holder.GetVectorImage().Chains().size() ) );
	features.push_back( body->IsDefined() ? body->NumberOfChildren() : undefined );

	// A letter that was read apart from its accent has a structure, but no hypothesis on this image.
	const bool hasStructure = variant.Has( CRecVariant::HasStructResult ) && !variant.IsCutOff();
	CCalligraphCompoundHypothesis* const hypothesis = GetStructHypothesis( variant );
	features.push_back( hasStructure ? variant.StructQuality : undefined );
	features.push_back( hasStructure ? 1 : 0 );
	features.push_back( hypothesis != nullptr ? UnexplainedLength( *hypothesis, tools ) : undefined );

	if( density > denseImage && ( !hasStructure || variant.StructQuality < doubtfulStructQuality ) ) {
		decision = FirstAlternative;
	} else if( hypothesis != nullptr && variant.StructQuality > sureStructQuality
		&& hypothesis->ImageObjectPtr()->Edges().BlackSegmentsLength() == ChainsLength( holder.GetVectorImage() ) )
	{
		decision = SecondAlternative;
	}
}
