/*
 * Checks a histogram over a range of indices that need not begin at 0: sums, searches for a rise
 * or fall, and smoothing.
 */
#include <ImageStructs/Histogram.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>
#include <climits>

TEST( Histogram, SumsAndSearches )
{
	CHistogram histogram( 5, 9 );
	const unsigned counts[] = { 2, 7, 7, 3, 4 };
	for( int i = 0; i < 5; i++ ) {
		histogram[5 + i] = counts[i];
	}
	EXPECT_EQ( histogram.GetSum( INT_MIN, INT_MAX ), 23u );
	EXPECT_EQ( histogram.GetSum( 6, 8 ), 17u );
	EXPECT_EQ( histogram.GetSum( 8, 6 ), 0u );

	EXPECT_EQ( histogram.FindIncrease( 0, 9 ), 4 );		// the counts before the range are 0
	// The last index before the rise: 3 at 8 is followed by 4 at 9. Without a rise the end of the
	// range comes back, as in the next line.
	EXPECT_EQ( histogram.FindIncrease( 6, 9 ), 8 );
	EXPECT_EQ( histogram.FindIncrease( 6, 7 ), 7 );
	EXPECT_EQ( histogram.FindDecrease( 5, 9 ), 7 );
	EXPECT_EQ( histogram.FindDecrease( 8, 20 ), 9 );
	EXPECT_EQ( histogram.FindDecrease( 9, 3 ), 9 );
	EXPECT_INTERNAL_ERROR( CHistogram( 3, 2 ) );
}

TEST( Histogram, Smooths )
{
	CHistogram histogram( -2, 2 );
	histogram[0] = 11;
	histogram.Smooth();
	const unsigned expected[] = { 5, 0, 0, 0, 5 };
	for( int i = 0; i < 5; i++ ) {
		EXPECT_EQ( histogram[i - 2], expected[i] );
	}
	// Four counts are too few for smoothing, five are enough.
	EXPECT_INTERNAL_ERROR( CHistogram( 0, 3 ).Smooth() );
}
