#include <Support/Errors.h>
#include <Support/Lines.h>
#include <gtest/gtest.h>

TEST( VectorLine, WeighsRowsByTheirPlace )
{
	CTestLine line( "0,0 9,19", 1, 10 );
	line.SetRowWeights( { 1, 10, 100 } );
	const int counts[] = { 1, 2, 3, 4 };
	// The base row of the counted image comes to row 10 of the line.
	EXPECT_EQ( line.GetProfileCorrelation( 0, counts, 10 ), 1 + 2 * 10 + 3 * 100 + 4 * 100 );
	EXPECT_EQ( line.GetProfileCorrelation( 3, counts, 14 ), 1 + 2 + 3 * 10 + 4 * 100 );
}

TEST( VectorLine, KnowsDotsAndJoiningStrokes )
{
	const std::string ring = "5,5 5,35 25,35 25,5 5,5";
	const std::string otherRing = " / 45,5 45,35 65,35 65,5 45,5";
	const struct {
		std::string strokes;
		bool isSmall;
		bool isSingleStroke;
	} cases[] = {
		{ ring + " / 25,25 45,15" + otherRing, false, true },
		{ ring + " / 25,15 45,25" + otherRing, false, false },			// falls
		{ ring + " / 25,25 32,6 39,25 45,15" + otherRing, false, false },
		{ ring + " / 35,20 36,20" + otherRing, true, false },
		{ ring + " / 32,10 38,30" + otherRing, false, false }
	};
	for( const auto& [strokes, isSmall, isSingleStroke] : cases ) {
		CTestLine line( strokes, 3, 35 );
		line.Build();
		const int last = line.Division().PartsCount() - 1;
		EXPECT_EQ( line.IsSmallInkRange( 1, last ), isSmall ) << strokes;
		EXPECT_EQ( line.IsSingleStrokeRange( 1, last ), isSingleStroke ) << strokes;
		EXPECT_FALSE( line.IsSmallInkRange( 0, last + 1 ) );
	}
	CTestLine line( ring, 3, 35 );
	line.Build();
	EXPECT_INTERNAL_ERROR( line.IsSingleStrokeRange( 1, 1 ) );
}
