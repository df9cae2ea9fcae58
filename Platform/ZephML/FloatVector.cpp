#include <ZephML/FloatVector.h>

namespace ZephML {

CFloatVectorBody* CFloatVectorBody::Create( int size )
{
	VObj::Verify( size >= 0 );
	void* const place = VObj::CountedAllocate( sizeof( CFloatVectorBody ) + size * sizeof( double ) );
	CFloatVectorBody* const body = new( place ) CFloatVectorBody( size );
	std::uninitialized_value_construct_n( body->Elements(), size );
	return body;
}

void CFloatVectorBody::Release() const noexcept
{
	if( count.fetch_sub( 1, std::memory_order_acq_rel ) == 1 ) {
		VObj::CountedFree( const_cast<CFloatVectorBody*>( this ) );
	}
}

double* CFloatVector::CopyOnWrite()
{
	VObj::Verify( bool( body ) );
	if( body->ReferenceCount() > 1 ) {
		const VObj::CPtr<CFloatVectorBody> own = CFloatVectorBody::Create( body->Size() );
		std::copy_n( body->Elements(), body->Size(), own->Elements() );
		body = own;
	}
	return body->Elements();
}

} // namespace ZephML
