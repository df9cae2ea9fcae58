/*
 * Tests three steps of line analysis on made-up input with known answers. The first two work on
 * lists of gaps: one looks for the limit between the narrow and the wide ones, the other for the
 * period of evenly spaced cells. The third looks in small drawn images for the row under the dense
 * part of the text. Each of them also gets input that can't be decided, where the call must fail
 * or hand back the row it was given.
 */
#include <Support/DrawnImages.h>
#include <Support/Lines.h>
#include <Tavel/Line/BaseLineAdjustment.h>
#include <Tavel/Line/GapsPeriodFinder.h>
#include <Tavel/Line/LineSpacesStatistics.h>
#include <gtest/gtest.h>

namespace {

// Gaps of some widths, with ink of one width between them.
VObj::CArray<CGap> GapsOf( const std::vector<int>& widths, int ink )
{
	VObj::CArray<CGap> gaps;
	int x = 0;
	for( const int width : widths ) {
		gaps.push_back( { x, x + width, width } );
		// With the widths 8 and 8 and ink of 32, the gaps run from 0 to 8 and from 40 to 48. No
		// ink follows the last gap.
		x += width + ink;
	}
	return gaps;
}

} // namespace

TEST( LineSpacesStatistics, FindsTheLimitBetweenTwoKindsOfGaps )
{
	const struct {
		int height;
		std::vector<int> widths;
		int wordThreshold;						// 0: words can't be told by the gaps
	} cases[] = {
		{ 30, { 2, 3, 3, 4, 3, 2, 3, 25, 27, 26 }, 11 },
		{ 30, { 2, 3, 3, 4, 3, 2, 3, 25, 27 }, 0 },							// too few
		{ 30, { 2, 3, 25, 26, 27, 25, 3, 26, 25, 27, 24 }, 0 },				// mostly wide
		{ 30, { 2, 5, 8, 11, 14, 17, 20, 23, 26, 29 }, 0 },
		{ 60, { 4, 5, 6, 4, 5, 6, 4, 5, 50, 52, 51, 5, 4, 50 }, 18 },			// widths are smoothed
		{ 34, { 2, 4, 6, 8, 10, 2, 4, 6, 8, 60, 62, 64 }, 24 },			// enlarged
		{ 36, { 5, 6, 7, 7, 8, 9, 9, 10, 11, 11, 12, 12, 12, 12, 12, 13, 18, 19, 25 }, 0 },
		{ 36, { 5, 6, 7, 8, 9, 10, 20, 5, 7, 8, 9, 23, 10, 6, 23 }, 14 },	// spaces differ, too
		{ 1, { 0, 0, 0, 1, 0, 0, 1, 0, 1, 0, 0 }, 0 }
	};
	for( const auto& [height, widths, wordThreshold] : cases ) {
		CTestLine line( "0,0 9,9", 1, height );
		std::vector<int> all = widths;
		all.insert( all.begin(), 7 );
		all.push_back( 7 );
		line.Gaps() = GapsOf( all, height );
		CLineSpacesStatistics statistics( line );
		EXPECT_EQ( statistics.Analyze(), wordThreshold != 0 ) << height << ": " << testing::PrintToString( widths );
		if( wordThreshold != 0 ) {
			EXPECT_EQ( statistics.WordThreshold(), wordThreshold ) << testing::PrintToString( widths );
			EXPECT_LE( statistics.CharThreshold(), wordThreshold );
		}
	}
	// In a part of a line fewer gaps are enough.
	CTestLine line( "0,0 9,9", 1, 30 );
	const int widths[] = { 2, 3, 3, 4, 25, 3, 26 };
	CLineSpacesStatistics statistics( line, 0, widths, 100 );
	EXPECT_TRUE( statistics.Analyze() );
	EXPECT_EQ( statistics.WordThreshold(), 11 );
	EXPECT_FALSE( CLineSpacesStatistics( line, 30, {}, 0 ).Analyze() );
}

TEST( GapsPeriodFinder, FitsCellsToGaps )
{
	constexpr int ink = 32;
	constexpr int period = 40;

	std::vector<int> widths( 18, period - ink );
	widths[5] += period;					// an empty cell
	const auto gaps = GapsOf( widths, ink );
	const auto fit = []( CGapsPeriodFinder& finder, std::span<const CGap> gaps ) {
		finder.SetGaps( gaps, 2 );
		// The range holds 40 but neither 20 nor 80, so half or double the true period can't be the
		// answer.
		finder.SetPeriodRange( 30, 60 );
		return finder.FindPeriod( 1 );
	};
	CGapsPeriodFinder finder( 20 );
	ASSERT_TRUE( fit( finder, gaps ) );
	EXPECT_EQ( finder.BestPeriod().RoundHalfUp(), period );
	for( size_t i = 1; i + 1 < gaps.size(); i++ ) {
		// For the gap from 200 to 248 the border may lie at 248 at most, and the one before it
		// must lie below 200.
		const int border = finder.FindCell( gaps[i].left );
		EXPECT_LE( finder.GetMonospaceCellPosition( border ), gaps[i].right ) << i;
		EXPECT_LT( finder.GetMonospaceCellPosition( border - 1 ), gaps[i].left ) << i;
	}
	EXPECT_EQ( finder.FindCell( -100 ), 0 );
	EXPECT_EQ( finder.FindCell( gaps.back().right + 1 ), -1 );

	// The finder still holds the good fit from above. Three gaps are too few, and the failed
	// search must also drop that fit, so that no cell is found any more.
	EXPECT_FALSE( fit( finder, { gaps.data(), 3 } ) );
	EXPECT_EQ( finder.FindCell( 0 ), -1 );

	// A hairline in a gap, and specks far behind the text, change nothing.
	auto dirtyGaps = gaps;
	// Gap 5 runs from 200 to 248. The hairline takes column 218 and leaves one gap up to 218 and
	// another from 219 on.
	dirtyGaps[5].right -= 30;
	dirtyGaps.insert( dirtyGaps.begin() + 6, CGap{ dirtyGaps[5].right + 1, gaps[5].right, 29 } );
	const int end = gaps.back().left;
	dirtyGaps.back().right = end + 100;
	dirtyGaps.push_back( { end + 103, end + 120, 17 } );
	EXPECT_TRUE( fit( finder, dirtyGaps ) );
	EXPECT_EQ( finder.BestPeriod().RoundHalfUp(), period );
}

TEST( BaseLineAdjustment, FindsTheLowerEdgeOfDenseRows )
{
	const CRLEImage text = ImageFromText( R"(
		.............
		#............
		#............
		#.#.#.#.#.#.#
		#.#.#.#.#.#.#
		#.#.#.#.#.#.#
		###.###.###.#
		............#
		............#
	)" );
	// Rows 3 to 6 are dense, and 7 is the first row under them, whether the search starts at row 3
	// or at row 6. The stroke that goes on through rows 7 and 8 doesn't pull the result down.
	EXPECT_EQ( AdjustBaseLine( text, 4, 3, false ), 7 );
	EXPECT_EQ( AdjustBaseLine( text, 4, 6, true ), 7 );
	// Without strokes there is nothing to go by.
	const CRLEImage blots = ImageFromText( "...\n##.\n.##\n..." );
	EXPECT_EQ( AdjustBaseLine( blots, 4, 2, false ), 2 );
	for( const char* const flat : { "#", ".", "#.#.#.#" } ) {
		const int row = AdjustBaseLine( ImageFromText( flat ), 1, 1, true );
		EXPECT_EQ( row, 1 ) << flat;
	}
}
