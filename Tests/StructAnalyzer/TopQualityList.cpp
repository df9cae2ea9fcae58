#include <StructAnalyzer/TopQualityList.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>
#include <random>

namespace {

using CList = TopQualityList<int>;

bool Add( CList& list, int object, double firstKey, double secondKey, bool toSecondRun = false )
{
	return list.Add( object, CQuality( firstKey ), CQuality( secondKey ), toSecondRun );
}

std::string Objects( const CList& list )
{
	std::string text;
	for( int i = 0; i < list.Count(); i++ ) {
		text += std::to_string( list[i].Object );
	}
	return text;
}

} // namespace

TEST( TopQualityList, OrdersByProductAndAge )
{
	CList list( CQuality( 0.25 ) );
	EXPECT_FALSE( Add( list, 0, 0.25, 1 ) );
	EXPECT_TRUE( Add( list, 1, 0.5, 0.5 ) );
	EXPECT_TRUE( Add( list, 2, 1, 0.5 ) );
	EXPECT_TRUE( Add( list, 3, 0.5, 1 ) );
	EXPECT_TRUE( Add( list, 4, 0.375, 1 ) );
	EXPECT_EQ( Objects( list ), "1423" );
	EXPECT_EQ( list.GetMaxFirstKey().Double(), 1 );
	EXPECT_EQ( list.TakeTop(), 3 );
	list.Remove( 4 );
	list.Remove( 7 );
	EXPECT_EQ( Objects( list ), "12" );

	EXPECT_INTERNAL_ERROR( CList{ BEST_QUALITY } );
	EXPECT_INTERNAL_ERROR( CList( WORST_QUALITY ).Top() );
	EXPECT_EQ( CList( WORST_QUALITY ).GetMaxFirstKey().Double(), 0 );
}

TEST( TopQualityList, RisingThresholdLeavesEntriesBehind )
{
	CList list( WORST_QUALITY );
	Add( list, 1, 0.5, 0.1 );
	Add( list, 2, 0.75, 0.5 );
	Add( list, 3, 0.5, 1 );
	Add( list, 4, 0.875, 1 );
	list.SetThreshold( WORST_QUALITY );
	EXPECT_EQ( Objects( list ), "1234" );
	list.SetThreshold( CQuality( 0.5 ) );
	EXPECT_EQ( Objects( list ), "3124" );
	EXPECT_FALSE( Add( list, 5, 0.5, 1 ) );
	list.TakeTop();
	EXPECT_FALSE( list.IsExhausted() );
	list.TakeTop();
	EXPECT_TRUE( list.IsExhausted() );
	EXPECT_EQ( list.Count(), 2 );
}

TEST( TopQualityList, SecondRunGoesFirst )
{
	CList list( WORST_QUALITY );
	Add( list, 1, 0.5, 1 );
	Add( list, 2, 1, 1 );
	list.SetSplitMode( true );
	Add( list, 3, 0.25, 1, true );
	Add( list, 4, 0.75, 1 );
	Add( list, 5, 0.125, 1, true );
	EXPECT_EQ( Objects( list ), "14253" );
	EXPECT_EQ( list.GetMaxFirstKey().Double(), 1 );		// though it is in the first run
	list.MoveToSecondRun( 1 );
	list.MoveToSecondRun( 3 );
	EXPECT_EQ( Objects( list ), "42531" );
	EXPECT_EQ( list.TakeTop(), 1 );
	EXPECT_INTERNAL_ERROR( list.SetThreshold( BEST_QUALITY ) );
	Add( list, 6, 0.75, 1, true );
	// Of equal entries those of the first run stay above.
	list.SetSplitMode( false );
	EXPECT_EQ( Objects( list ), "53642" );
	EXPECT_INTERNAL_ERROR( list.MoveToSecondRun( 5 ) );
	while( !list.IsEmpty() ) {
		list.TakeTop();
	}
	list.SetSplitMode( true );
	Add( list, 7, 0.5, 1 );
	EXPECT_EQ( list.TakeTop(), 7 );
	Add( list, 8, 0.5, 1, true );
	Add( list, 9, 1, 1 );
	EXPECT_EQ( Objects( list ), "98" );
}

TEST( TopQualityList, MaxFirstKeyOfAnyList )
{
	std::mt19937 random( 1 );
	const auto quality = [&random] { return CQuality( 1 + random() % 16 ) & CQuality( 1 / 16.0 ); };
	for( int round = 0; round < 300; round++ ) {
		CList list( WORST_QUALITY );
		list.SetSplitMode( round % 2 == 0 );
		for( int i = 0; i < 30; i++ ) {
			list.Add( i, quality(), quality(), random() % 2 == 0 );
		}
		while( !list.IsEmpty() ) {
			CQuality expected = WORST_QUALITY;
			for( int i = 0; i < list.Count(); i++ ) {
				expected = max( expected, list[i].FirstKey );
			}
			ASSERT_EQ( list.GetMaxFirstKey().Double(), expected.Double() );
			list.TakeTop();
		}
	}
}
