#include <Patterns/PairFeatures.h>
#include <Character/ImagesAndFeaturesHolder.h>
#include <Patterns/Confidence.h>
#include <Patterns/RasterPatterns.h>
#include <Patterns/VectorPatterns.h>
#include <VectorGeometry/GeometryTables.h>

namespace {

constexpr int missingWeight = 255;

int Confidence( const CRecVariant& variant, CRecVariant::TFlag flag, int weight )
{
	return WeightConfidenceTable[variant.Has( flag ) ? std::clamp( weight, 0, missingWeight ) : missingWeight];
}

int Ratio( int64_t value, int unit )
{
	return unit == 0 ? 0 : static_cast<int>( value * 255 / unit );
}

} // namespace

CFixedNumber FixedLog2( CFixedNumber number )
{
	VObj::Verify( number >= 0 );
	int value = number.Raw();
	int doublings = 0;
	for( ; value > 1024; value >>= 1 ) {
		doublings++;
	}
	return CFixedNumber::FromRaw( VecTools::FixedLogTable[value] + 1024 * doublings );
}

CWeightConfidences::CWeightConfidences( const CRecVariant& variant ) :
	Raster( Confidence( variant, CRecVariant::HasRasterWeight, variant.RasterWeight ) ),
	Vector( Confidence( variant, CRecVariant::HasVectorWeight, variant.VectorWeight ) ),
	Contour( Confidence( variant, CRecVariant::HasContourWeight, variant.ContourWeight ) ),
	Segmented( Confidence( variant, CRecVariant::HasSegmentedWeight, variant.SegmentedWeight ) )
{
}

int RasterPairLevel( const CRasterPatterns& patterns, const CRecVariant& first, const CRecVariant& second,
	CImagesAndFeaturesHolder& holder )
{
	return CalculateRasterPatternDistance( patterns, first, second, holder );
}

int VectorPairLevel( const CVectorPatterns& patterns, const CRecVariant& first, const CRecVariant& second,
	CImagesAndFeaturesHolder& holder )
{
	const int level = patterns.GetDiffLevel( first, second, holder );
	return level == NoDiffLevel ? 0 : level;
}

std::array<int, 6> GetSizeFeatures( const CImagesAndFeaturesHolder& holder )
{
	const CImageWithMetrics& image = holder.GetMetrImage();
	const int width = image.Rect().right - image.Rect().left;
	const int height = image.Rect().bottom - image.Rect().top;
	const int strokeUnit = ( holder.GetStrokeWidthFromLine().Raw() + 32 ) >> 6;
	const int letterHeight = image.SmallLetterPixels();
	const int proportion = ( FixedLog2( CFixedNumber( height ) ) - FixedLog2( CFixedNumber( width ) ) ).Raw();
	const int belowBaseLine = image.Image()->Height() - image.BaseLine();
	return { ( proportion * 85 + 512 ) >> 10, Ratio( width, strokeUnit ), Ratio( height, strokeUnit ),
		Ratio( width, letterHeight ), Ratio( height, letterHeight ), Ratio( belowBaseLine, letterHeight ) };
}
