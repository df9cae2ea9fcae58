#include <Support/Errors.h>
#include <VectorGeometry/VarBitSet.h>
#include <gtest/gtest.h>
#include <algorithm>
#include <random>
#include <set>

static CVarBitSet SetOf( int size, const std::set<int>& elements )
{
	CVarBitSet result( size );
	for( const int element : elements ) {
		result.Set( element );
	}
	return result;
}

static std::set<int> ElementsOf( const CVarBitSet& bits )
{
	std::set<int> result;
	for( int i = bits.FindFirstElement(); i >= 0; i = bits.FindNextElement( i ) ) {
		result.insert( i );
	}
	return result;
}

TEST( VarBitSet, BehavesLikeASet )
{
	std::mt19937 random( 7 );
	for( const int size : { 0, 1, 31, 32, 33, 64, 65, 100, 256 } ) {
		for( int round = 0; round < 50; round++ ) {
			std::set<int> a;
			std::set<int> b;
			for( int i = 0; i < size / 3; i++ ) {
				a.insert( static_cast<int>( random() % size ) );
				b.insert( static_cast<int>( random() % size ) );
			}
			std::set<int> both;
			std::ranges::set_intersection( a, b, std::inserter( both, both.end() ) );
			std::set<int> either = a;
			either.insert( b.begin(), b.end() );
			std::set<int> rest;
			std::ranges::set_difference( a, b, std::inserter( rest, rest.end() ) );

			const CVarBitSet first = SetOf( size, a );
			const CVarBitSet second = SetOf( size, b );
			EXPECT_EQ( ElementsOf( first ), a );
			EXPECT_EQ( first.Count(), static_cast<int>( a.size() ) );
			EXPECT_EQ( first.Intersects( second ), !both.empty() );
			EXPECT_EQ( first == second, a == b );
			CVarBitSet result = first;
			EXPECT_EQ( ElementsOf( result |= second ), either );
			EXPECT_EQ( ElementsOf( result &= first ), a );
			result.Subtract( second );
			EXPECT_EQ( ElementsOf( result ), rest );
			result = second;
			EXPECT_EQ( result.GetHash(), second.GetHash() );
			const CVarBitSet moved( std::move( result ) );
			EXPECT_EQ( ElementsOf( moved ), b );
		}
	}
	EXPECT_EQ( SetOf( 33, { 0, 32 } ).GetHash(), 0u );
	EXPECT_EQ( SetOf( 64, { 31, 32 } ).FindNextElement( 63 ), -1 );
}

TEST( VarBitSet, StorageAndSizes )
{
	CVarBitSet bits( 100 );
	bits.Set( 99 );
	const CVarBitSet none;
	EXPECT_FALSE( CVarBitSet( none ).HasStorage() );
	EXPECT_EQ( none.GetHash(), 0u );
	EXPECT_EQ( none.FindFirstElement(), -1 );
	bits = none;
	EXPECT_FALSE( bits.HasStorage() );
	EXPECT_EQ( bits.Size(), 0 );
	bits = SetOf( 40, { 39 } );
	EXPECT_EQ( bits.Size(), 40 );
	bits = bits;
	EXPECT_TRUE( bits.Has( 39 ) );

	// Sets of different images never meet unseen.
	const CVarBitSet other( 41 );
	EXPECT_INTERNAL_ERROR( bits = other );
	EXPECT_INTERNAL_ERROR( bits |= other );
	EXPECT_INTERNAL_ERROR( bits &= other );
	EXPECT_INTERNAL_ERROR( bits.Subtract( other ) );
	EXPECT_INTERNAL_ERROR( bits.Set( 40 ) );
	EXPECT_INTERNAL_ERROR( bits.Has( -1 ) );
	EXPECT_INTERNAL_ERROR( CVarBitSet( -1 ) );
}
