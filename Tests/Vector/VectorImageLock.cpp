#include <Support/Errors.h>
#include <Support/VectorImages.h>
#include <Vector/VectorImageLock.h>
#include <VectorGeometry/SegmentGeometry.h>
#include <gtest/gtest.h>
#include <random>
#include <set>

namespace {

std::set<int> Elements( const CVarBitSet& set )
{
	std::set<int> result;
	for( int i = set.FindFirstElement(); i >= 0; i = set.FindNextElement( i ) ) {
		result.insert( i );
	}
	return result;
}

} // namespace

TEST( VectorImageLock, LocksSegmentsAndTheirPoints )
{
	// Points 0..2 and 3..4; both chains meet at 3,4.
	const auto image = MakeVectorImage( "0,0 3,4 3,9 / 3,9 8,9" );
	CVectorImageLock lock( *image );
	EXPECT_EQ( lock.Size(), 4 );
	EXPECT_EQ( lock.GetBoundingRect(), UNDEFINED_RECT );
	lock.Set( 1 );
	lock.Set( 3 );
	EXPECT_EQ( lock.BlackSegmentsLength(), 10 );
	EXPECT_EQ( lock.BlackSegmentsLengthInRect( { 0, 7, 5, 9 } ), 4 );
	EXPECT_EQ( lock.GetBoundingRect(), CImageRect( 3, 4, 8, 9 ) );

	const CVectorPointsLock points( lock );
	EXPECT_EQ( Elements( points ), ( std::set{ 1, 2, 4 } ) );		// 2 and 3 are one vertex
	EXPECT_EQ( Elements( points.GetComplement() ), std::set{ 0 } );
}

TEST( VectorImageLock, BelongsToItsImage )
{
	const auto image = MakeVectorImage( "0,0 3,4" );
	const auto other = MakeVectorImage( "0,0 3,4" );
	CVectorImageLock lock( *image );
	CVectorPointsLock points;
	EXPECT_INTERNAL_ERROR( lock = CVectorImageLock( *other ) );
	points = CVectorPointsLock( *image );
	EXPECT_EQ( &points.Image(), image.Ptr() );
	EXPECT_INTERNAL_ERROR( points = CVectorPointsLock( *other ) );
	EXPECT_INTERNAL_ERROR( CVectorImageLock( *TraceVectorImage( "0,0 3,4" ) ) );

	const auto empty = MakeVectorImage( "" );
	EXPECT_EQ( CVectorImageLock( *empty ).GetComplement().BlackSegmentsLength(), 0 );
}

// Every operation against a walk over all chains.
TEST( VectorImageLock, AgreesWithItsDefinition )
{
	std::mt19937 random( 5 );
	for( int round = 0; round < 300; round++ ) {
		std::string drawn;
		for( int i = 0; i < 12; i++ ) {
			drawn += std::to_string( random() % 20 ) + ',' + std::to_string( random() % 20 );
			drawn += i % 4 == 3 && i < 11 ? " / " : " ";
		}
		const auto image = MakeVectorImage( drawn );
		CVectorImageLock lock( *image );
		const CImageRect rect( random() % 10, random() % 10, 8 + random() % 12, 8 + random() % 12 );
		std::set<int> locked;
		std::set<int> unlocked;
		std::set<int> outside;
		std::set<int> lockedPoints;
		std::set<int> allPoints;
		int length = 0;
		int lengthInRect = 0;
		for( const auto& chain : image->Chains() ) {
			for( int i = 0; i < chain->Count() - 1; i++ ) {
				const int segment = chain->FirstPointIndex() + i;
				const CImagePoint a = chain->Point( i );
				const CImagePoint b = chain->Point( i + 1 );
				const bool isLocked = random() % 2 == 0;
				( isLocked ? locked : unlocked ).insert( segment );
				if( !rect.PtInRect( a ) || !rect.PtInRect( b ) ) {
					outside.insert( segment );
				}
				for( const int k : { i, i + 1 } ) {
					// A vertex is known by the copy of its first link.
					int index = chain->FirstPointIndex() + k;
					if( k == 0 || k == chain->Count() - 1 ) {
						const CVectorLink link = chain->Vertex( k == 0 ? 0 : 1 )->Links()[0];
						index = link.chain->FirstPointIndex() + ( link.end == 0 ? 0 : link.chain->Count() - 1 );
					}
					allPoints.insert( index );
					if( isLocked ) {
						lockedPoints.insert( index );
					}
				}
				if( isLocked ) {
					lock.Set( segment );
					length += TableDistance( a, b );
					lengthInRect += SegmentLengthInRect( a, b, rect );
				}
			}
		}
		EXPECT_EQ( lock.BlackSegmentsLength(), length );
		EXPECT_EQ( lock.BlackSegmentsLengthInRect( rect ), lengthInRect );
		EXPECT_EQ( Elements( lock.GetComplement() ), unlocked );

		const CVectorPointsLock points( lock );
		EXPECT_EQ( Elements( points ), lockedPoints );
		std::set<int> freePoints = allPoints;
		for( const int index : lockedPoints ) {
			freePoints.erase( index );
		}
		EXPECT_EQ( Elements( points.GetComplement() ), freePoints );

		lock.LockSegmentsOutsideRect( rect );
		outside.merge( locked );
		EXPECT_EQ( Elements( lock ), outside );
	}
}
