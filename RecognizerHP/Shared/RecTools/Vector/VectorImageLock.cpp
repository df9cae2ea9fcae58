/*
 * Works on bit sets over the point indices of a finished vector image, one kind for segments and
 * one for points. Lengths and the bounding rectangle come from walking the set bits straight
 * through the image's point array. Filling and complementing go chain by chain instead, so that no
 * segment bit lands where a chain ends, and points are named by their canonical index.
 */
#include <Vector/VectorImageLock.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <algorithm>

using VObj::Verify;

namespace {

// Calls the action with both ends of every locked segment.
template<class TAction>
void ForEachLocked( const CVectorImageLock& lock, TAction action )
{
	const auto points = lock.Image().Points();
	// Point i + 1 is of the same chain only because no bit stands at a chain's last point; such a
	// bit would add a line from one chain to another.
	for( int i = lock.FindFirstElement(); i >= 0; i = lock.FindNextElement( i ) ) {
		action( points[i], points[i + 1] );
	}
}

} // namespace

//----------------------------------------------------------------------------------------------------------------------

CVectorImageLock::CVectorImageLock( const CVectorImage& image ) :
	CVarBitSet( std::max( static_cast<int>( image.Points().size() ) - 1, 0 ) ),
	image( &image )
{
	Verify( !image.IsBuilding() );
}

CVectorImageLock& CVectorImageLock::operator=( const CVectorImageLock& other )
{
	Verify( image == other.image );
	CVarBitSet::operator=( other );
	return *this;
}

int CVectorImageLock::BlackSegmentsLength() const
{
	int length = 0;
	ForEachLocked( *this, [&length]( CImagePoint a, CImagePoint b ) { length += TableDistance( a, b ); } );
	return length;
}

int CVectorImageLock::BlackSegmentsLengthInRect( CImageRect rect ) const
{
	int length = 0;
	ForEachLocked( *this, [&]( CImagePoint a, CImagePoint b ) { length += SegmentLengthInRect( a, b, rect ); } );
	return length;
}

CImageRect CVectorImageLock::GetBoundingRect() const
{
	CImageRect result = UNDEFINED_RECT;
	ForEachLocked( *this,
		[&result]( CImagePoint a, CImagePoint b ) { result = RectUnion( result, Rect( a ), Rect( b ) ); } );
	return result;
}

// Adds to what is locked already; a segment with both ends inside keeps its state.
void CVectorImageLock::LockSegmentsOutsideRect( CImageRect rect )
{
	for( const auto& chain : image->Chains() ) {
		for( int i = 0; i < chain->Count() - 1; i++ ) {
			if( !rect.PtInRect( chain->Point( i ) ) || !rect.PtInRect( chain->Point( i + 1 ) ) ) {
				Set( chain->FirstPointIndex() + i );
			}
		}
	}
}

CVectorImageLock CVectorImageLock::GetComplement() const
{
	CVectorImageLock result( *image );
	// Flipping all bits would also set the last points of chains. With runs of 3 and 2 points at 0
	// and 3 and only segment 1 locked, the result is 0 and 3, without 2.
	for( const auto& chain : image->Chains() ) {
		const int first = chain->FirstPointIndex();
		for( int i = first; i < first + chain->Count() - 1; i++ ) {
			if( !Has( i ) ) {
				result.Set( i );
			}
		}
	}
	return result;
}

//----------------------------------------------------------------------------------------------------------------------

CVectorPointsLock::CVectorPointsLock() = default;

CVectorPointsLock::CVectorPointsLock( const CVectorImage& image ) :
	CVarBitSet( static_cast<int>( image.Points().size() ) ),
	image( &image )
{
	Verify( !image.IsBuilding() );
}

CVectorPointsLock::CVectorPointsLock( const CVectorImageLock& segments ) : CVectorPointsLock( segments.Image() )
{
	for( const auto& chain : image->Chains() ) {
		Verify( chain->Count() >= 2 );
		for( int i = 0; i < chain->Count() - 1; i++ ) {
			if( segments.Has( chain->FirstPointIndex() + i ) ) {
				// Chains that meet at a vertex set the same bit here, whichever of them has the
				// locked segment.
				Set( chain->CanonicalPointIndex( i ) );
				Set( chain->CanonicalPointIndex( i + 1 ) );
			}
		}
	}
}

CVectorPointsLock& CVectorPointsLock::operator=( const CVectorPointsLock& other )
{
	// A lock without an image takes over the other's; once it has one it accepts no other, as the
	// same index would mean another point.
	Verify( image == nullptr || image == other.image );
	image = other.image;
	CVarBitSet::operator=( other );
	return *this;
}

CVectorPointsLock CVectorPointsLock::GetComplement() const
{
	CVectorPointsLock result( *image );
	for( const auto& chain : image->Chains() ) {
		for( int i = 0; i < chain->Count(); i++ ) {
			const int index = chain->CanonicalPointIndex( i );
			if( !Has( index ) ) {
				result.Set( index );
			}
		}
	}
	return result;
}
