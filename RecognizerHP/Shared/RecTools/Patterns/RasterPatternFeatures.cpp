#include <Patterns/RasterPatternFeatures.h>
#include <Character/ImagesAndFeaturesHolder.h>
#include <Character/StrokeImage.h>
#include <Patterns/ShapeFeatures.h>
#include <algorithm>

CRLEImage ScaleImageToRasterGeometry( const CImageWithMetrics& image, const RasterGeometry& geometry )
{
	VObj::Verify( static_cast<bool>( image.Image() ) );
	const CStrokeImageParams params{ static_cast<uint32_t>( geometry.Rows ), static_cast<uint32_t>( geometry.Columns ),
		geometry.ScalingOptions };
	return CStrokeImage( image, params ).Image();
}

RasterPatternFeatures::RasterPatternFeatures( const CImageWithMetrics& image, const RasterGeometry& geometry ) :
	code( ScaleImageToRasterGeometry( image, geometry ), geometry ),
	pixels( geometry.Rows * geometry.Columns ),
	shapeFeatures( CalculateShapeFeatures( image ) )
{
	const CRLERun* run = ScaledImage()->Rows();
	uint8_t* row = pixels.data();
	for( int y = 0; y < geometry.Rows; y++, run++, row += geometry.Columns ) {
		for( ; !run->IsRowEnd(); run++ ) {
			std::fill( row + run->start, row + run->end, BlackPixel );
		}
	}
}

const RasterPatternFeatures& CImagesAndFeaturesHolder::GetPatternFeatures( const RasterGeometry& geometry )
{
	for( const auto& features : patternFeatures ) {
		if( features->Geometry() == geometry ) {
			return *features;
		}
	}
	const VObj::CMemoryManagerSwitcher switcher( memoryManager );
	return *patternFeatures.emplace_back( std::make_shared<RasterPatternFeatures>( metrImage, geometry ) );
}
