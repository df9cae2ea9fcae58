#include <Context/CharacterPairs.h>
#include <Context/GraphemePairGap.h>
#include <Graphemes/GraphemeCodes.h>
#include <Support/Errors.h>
#include <Tavel/Line/GridPeriodFinder.h>
#include <Tessel/Unicode.h>
#include <gmock/gmock.h>

using namespace VObj;

namespace {

TEST( GraphemePairGap, GoesByTheShapes )
{
	const auto gap = []( const char* left, const char* right, int leftWidth, int rightWidth ) {
		return GetGraphemePairGap( FindGraphemeCode( left ), FindGraphemeCode( right ), leftWidth, rightWidth );
	};
	EXPECT_EQ( gap( "f", "t", 20, 10 ), 7 );
	EXPECT_EQ( gap( "A", "t", 20, 10 ), 1 );
	EXPECT_EQ( gap( "-", "A", 10, 20 ), 2 );
	EXPECT_EQ( gap( "A", "-", 20, 10 ), 0 );
	EXPECT_EQ( gap( "n", "n", 20, 10 ), 0 );
	EXPECT_EQ( gap( "f", "n", 20, 10 ), 7 );
}

TEST( CharacterPairs, StandSideBySide )
{
	const char16_t perMille = Tessel::Unicode::GetSymbol( "pm" );
	EXPECT_TRUE( IsCharacterPair( u'%', perMille ) );
	EXPECT_TRUE( IsCharacterPair( perMille, u'%' ) );
	EXPECT_FALSE( IsCharacterPair( u'%', u'%' ) );
}

CGridCells MakeCells( std::initializer_list<int> borders, int halfWidth )
{
	CGridCells result;
	for( const int border : borders ) {
		result.push_back( { border - halfWidth, border + halfWidth, false } );
	}
	return result;
}

TEST( GridPeriodFinder, FindsTheGridBehindTheGaps )
{
	// One border is missing: a wide character stands there.
	CGridCells cells = MakeCells( { 20, 60, 100, 140, 220, 260, 300 }, 5 );
	CGridPeriodFinder finder( cells, rational( 1, 10 ), 2 );
	EXPECT_INTERNAL_ERROR( finder.FindPeriod( 0 ) );
	finder.SetPeriodRange( 36, 44 );
	ASSERT_TRUE( finder.FindPeriod( 1 ) );
	EXPECT_NEAR( finder.BestPeriod().Double(), 40, 1.5 );
	for( const int border : { 20, 60, 100, 140, 180, 220, 260, 300 } ) {
		int index = 0;
		while( finder.GetMonospaceCellPosition( index ) < border - 20 ) {
			index++;
		}
		EXPECT_NEAR( finder.GetMonospaceCellPosition( index ), border, 8 );
	}

	CGridCells few = MakeCells( { 20, 60, 100 }, 5 );
	CGridPeriodFinder none( few, rational( 1, 10 ), 2 );
	none.SetPeriodRange( 36, 44 );
	EXPECT_FALSE( none.FindPeriod( 1 ) );
	EXPECT_INTERNAL_ERROR( CGridPeriodFinder( few, 0, 2 ) );
}

TEST( GridPeriodFinder, LaysTheGridAnewBehindAMark )
{
	CGridCells cells = MakeCells( { 20, 60, 100, 140, 180, 235, 275, 315, 355, 395 }, 5 );
	cells[4].SplitMark = true;
	CGridPeriodFinder finder( cells, rational( 1, 10 ), 2 );
	finder.SetPeriodRange( 38, 42 );
	ASSERT_TRUE( finder.FindPeriod( 1 ) );
	int hits = 0;
	for( int i = 0; i < 14; i++ ) {
		for( const CGridCell& cell : cells ) {
			const int border = finder.GetMonospaceCellPosition( i );
			hits += cell.x0 - 2 <= border && border <= cell.x1 + 2;
		}
	}
	EXPECT_GE( hits, 9 );
}

// The second word stands nearer to the first than a cell is wide.
TEST( GridPeriodFinder, GoesOnBehindTheLastGapAsItWasLaidThere )
{
	constexpr int period = 40;

	CGridCells cells = MakeCells( { 8, 48, 88, 128, 168 }, 5 );
	cells.back().SplitMark = true;
	for( int border = 191; border < 1200; border += period ) {
		cells.push_back( { border - 5, border + 5, false } );
	}
	CGridPeriodFinder finder( cells, rational( 1, 10 ), 2 );
	finder.SetPeriodRange( period, period );
	ASSERT_TRUE( finder.FindPeriod( 1 ) );
	for( int i = cells.Size() - 2; i < cells.Size() + 2; i++ ) {
		EXPECT_EQ( finder.GetMonospaceCellPosition( i + 1 ) - finder.GetMonospaceCellPosition( i ), period ) << i;
	}
}

} // namespace
