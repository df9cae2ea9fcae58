#include <Core/GeometrySourceDnnBlobFiller.h>

using VObj::Verify;

void CGeometrySourceDnnBlobFiller::GetGeometryFeatures( const CDnnGeometry& geometry, float* features ) const
{
	Verify( features != nullptr && geometry.Scale != 0 );
	const float scale = static_cast<float>( geometry.Scale );
	features[0] = static_cast<float>( geometry.Values[1] ) / scale;
	features[1] = static_cast<float>( geometry.Values[0] ) / scale;
	features[2] = static_cast<float>( geometry.Values[2] ) / scale;
}

void CGeometrySourceDnnBlobFiller::Fill( const void* item, ZephML::CDnnBlob& blob, int index )
{
	const ZephML::CDnnBlobDesc& desc = blob.GetDesc();
	Verify( item != nullptr && desc.Height == 1 && desc.Width == 1 && desc.Channels == FeatureCount );
	float features[FeatureCount];
	GetGeometryFeatures( *static_cast<const CDnnGeometry*>( item ), features );
	blob.SetObjectData( index, features, FeatureCount );
}
