#include <Images/ImageTools.h>
#include <Patterns/Confidence.h>
#include <Patterns/RecResult.h>
#include <algorithm>

static int qualityOf( const CRecVariant& variant, CRecVariant::TFlag flag, int weight )
{
	return variant.Has( flag ) ? WeightQualityTable[std::clamp( weight, 0, 255 )] : 0;
}

int CImageTools::ContourConfidence( CRecVariant* variant )
{
	return qualityOf( *variant, CRecVariant::HasContourWeight, variant->ContourWeight );
}

int CImageTools::VectorConfidence( CRecVariant* variant )
{
	return qualityOf( *variant, CRecVariant::HasVectorWeight, variant->VectorWeight );
}

int CImageTools::RasterConfidence( CRecVariant* variant )
{
	return qualityOf( *variant, CRecVariant::HasRasterWeight, variant->RasterWeight );
}
