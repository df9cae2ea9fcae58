/*
 * Checks two ways of finding the gaps between the ink of a line. FindWhiteCorridors follows white
 * stretches from row to row, within a tolerance and a limit, and MergeGaps then finishes its gaps;
 * FindGaps takes the projection on the columns and needs no second step. With tolerance 0 both
 * must agree on random pictures, while drawn ones show bent corridors, the limit and a line
 * without ink.
 */
#include <Images/GapFinder.h>
#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>

namespace {

constexpr int noLimit = 1000000;

// The gaps as text, "left-right" each; empty ones can be left out.
std::string TextOf( const CGapFinder& finder, bool withEmpty = true )
{
	std::string text;
	for( const CGap& gap : finder.Gaps() ) {
		// A gap's right end is exclusive, so "0-0" is empty, and a bent corridor may even give
		// "5-4".
		if( withEmpty || gap.Extent() > 0 ) {
			text += std::to_string( gap.left ) + "-" + std::to_string( gap.right ) + " ";
		}
	}
	return text;
}

TEST( GapFinder, StraightCorridorsAreTheGapsOfTheProjection )
{
	for( unsigned seed = 0; seed < 500; seed++ ) {
		// The sizes follow from the seed: the first runs from 1 to 90, the second from 1 to 6.
		// Seed 3 gives 4 and 4.
		const CRLEImage image = RandomImage( seed, 1 + seed * 31 % 90, 1 + seed % 6, 10 + seed % 50, seed * 23 % 95 );
		SCOPED_TRACE( TextFromImage( image ) );
		CGapFinder corridors( image, 0, noLimit, 0 );
		ASSERT_TRUE( corridors.FindWhiteCorridors() );
		EXPECT_EQ( corridors.MergeGaps(), image->Width() );
		CGapFinder projection( image, 0, noLimit, 0 );
		projection.FindGaps();
		EXPECT_EQ( TextOf( corridors, false ), TextOf( projection, false ) );
		EXPECT_EQ( corridors.GetInkWidth(), projection.GetInkWidth() );

		// Counts the inked columns without the finder: each row of the transposed image is a
		// column, and one that starts with its row end has no ink.
		int inkWidth = 0;
		const CRLEImage columns = image.Transpose();
		const CRLERun* row = columns->Rows();
		for( int x = 0; x < image->Width(); x++, row = RLENextRow( row ) ) {
			inkWidth += !row->IsRowEnd();
		}
		EXPECT_EQ( projection.GetInkWidth(), inkWidth );
	}
}

TEST( GapFinder, FindsBentCorridors )
{
	const char* const leaning = R"(
		.####..######.
		.###..#######.
		.##..########.
		.#..#########.
	)";
	const char* const crossing = R"(
		##..######..##
		###..####..###
		####..##..####
		#####....#####
		####..##..####
		###..####..###
		##..######..##
	)";
	struct CCase {
		const char* picture;
		int tolerance;
		int mergeDistance;
		std::string gaps;
	};
	// A bent gap runs from the greatest left edge of its rows to the least right one. In the
	// leaning picture the white lies at 5-7, 4-6, 3-5 and 2-4, which gives 5-4.
	const CCase cases[] = {
		{ leaning, 0, 0, "0-1 13-14 " },
		{ leaning, 1, 0, "0-1 5-4 13-14 " },
		{ leaning, 1, 2, "0-1 5-4 13-14 " },
		{ leaning, 1, 3, "0-1 13-14 " },			// too near to the gap on its left
		{ leaning, 1, 8, "0-1 13-14 " },
		{ crossing, 1, 0, "0-0 5-4 10-9 14-14 " },
		{ crossing, 6, 0, "0-0 5-4 14-14 " },		// those from side to side tie the others together
	};
	for( const CCase& c : cases ) {
		CGapFinder finder( ImageFromText( c.picture ), c.tolerance, 100, c.mergeDistance );
		ASSERT_TRUE( finder.FindWhiteCorridors() );
		finder.MergeGaps();
		// The loop takes the cases by reference, so the difference of the pointers is the index of
		// the case.
		EXPECT_EQ( TextOf( finder ), c.gaps ) << "case " << &c - cases;
	}
}

TEST( GapFinder, GivesUpAtTheLimit )
{
	std::string row;
	for( int i = 0; i < 19; i++ ) {
		row += ".#";
	}
	const CRLEImage image = ImageFromRows( { row + "." } );		// 20 white stretches
	// The limit must be above the number of stretches: 20 of them fail at 20 and pass at 21.
	// FindGaps below isn't held back by it.
	EXPECT_FALSE( CGapFinder( image, 5, 20, 0 ).FindWhiteCorridors() );
	EXPECT_TRUE( CGapFinder( image, 5, 21, 0 ).FindWhiteCorridors() );
	CGapFinder finder( image, 5, 20, 0 );
	finder.FindGaps();
	EXPECT_EQ( finder.Gaps().size(), 20u );
	EXPECT_EQ( finder.GetInkWidth(), 19 );
}

TEST( GapFinder, AWhiteLineIsOneGap )
{
	CGapFinder finder( ImageFromText( "...\n..." ), 3, 20, 0 );
	ASSERT_TRUE( finder.FindWhiteCorridors() );
	EXPECT_EQ( finder.MergeGaps(), 3 );
	EXPECT_EQ( TextOf( finder ), "0-3 " );
	EXPECT_EQ( finder.GetInkWidth(), 0 );
	EXPECT_INTERNAL_ERROR( CGapFinder( nullptr, 3, 20, 0 ).FindGaps() );
}

} // namespace
