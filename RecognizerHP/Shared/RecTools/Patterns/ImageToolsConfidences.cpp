#include <Character/ImageTools.h>
#include <Patterns/Confidence.h>

int CImageTools::ContourConfidence( CRecVariant* variant )
{
	return GetWeightQuality( *variant, CRecVariant::HasContourWeight, variant->ContourWeight );
}

int CImageTools::VectorConfidence( CRecVariant* variant )
{
	return GetWeightQuality( *variant, CRecVariant::HasVectorWeight, variant->VectorWeight );
}

int CImageTools::RasterConfidence( CRecVariant* variant )
{
	return GetWeightQuality( *variant, CRecVariant::HasRasterWeight, variant->RasterWeight );
}
