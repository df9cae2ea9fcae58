#include <ZephML/DnnBlob.h>
#include <algorithm>
#include <cstdint>

namespace ZephML {

static size_t CheckedSize( const CDnnBlobDesc& desc )
{
	constexpr int64_t maxSize = 1 << 28;
	int64_t size = 1;
	for( const int dimension :
		{ desc.BatchLength, desc.BatchWidth, desc.ListSize, desc.Height, desc.Width, desc.Channels } )
	{
		VObj::Verify( dimension > 0 );
		size *= dimension;
		VObj::Verify( size <= maxSize );
	}
	return static_cast<size_t>( size );
}

CDnnBlob::CDnnBlob( const CDnnBlobDesc& desc ) :
	desc( desc ), data( CheckedSize( desc ) )
{
}

const float* CDnnBlob::GetData() const
{
	if( desc.DataType != DBT_Float ) {
		VObj::GenerateInternalError( "ZephML::CDnnBlob::GetData" );
	}
	return data.data();
}

void CDnnBlob::SetObjectData( int index, const float* values, int count )
{
	if( index < 0 || index >= desc.ObjectCount() || count < 0 || count > desc.ObjectSize() ) {
		VObj::GenerateInternalError( "ZephML::CDnnBlob::GetObjectData" );
	}
	if( desc.DataType != DBT_Float ) {
		VObj::GenerateInternalError( "ZephML::CDnnBlob::GetData" );
	}
	std::copy_n( values, count, data.begin() + static_cast<ptrdiff_t>( index ) * desc.ObjectSize() );
}

} // namespace ZephML
