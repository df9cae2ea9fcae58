#include <Support/Duration.h>
#include <Support/Lines.h>
#include <Support/VectorImages.h>
#include <Tavel/Division/VectorLineDivisionBuilder.h>
#include <gtest/gtest.h>
#include <random>

namespace {

// The kinds of the borders between the parts.
std::string BordersOf( const CVectorLine& line )
{
	EXPECT_EQ( FindFault( line.Division() ), "" );
	std::string kinds;
	for( int i = 1; i < line.Division().PartsCount(); i++ ) {
		kinds += static_cast<char>( '0' + line.Division().Borders()[i].Kind );
	}
	return kinds;
}

} // namespace

TEST( LineDivision, PutsBordersWhereCharactersMayMeet )
{
	const struct {
		const char* strokes;
		const char* borders;
		const char* bordersWithoutPunctuation;
	} cases[] = {
		{ "5,5 5,35 25,35 25,5 5,5", "", "" },
		{ "5,5 5,35 25,35 25,5 5,5 / 40,5 40,35 60,35 60,5 40,5", "2", "2" },
		{ "5,5 5,35 25,35 25,5 5,5 / 25,20 40,20 / 40,5 40,35 60,35 60,5 40,5", "11", "11" },	// joined by a stroke
		{ "5,5 5,35 / 5,5 45,5 / 5,35 45,35 / 25,5 25,35 / 45,5 45,35", "0", "0" },			// with a common leg
		{ "5,5 5,35 65,35 65,5 5,5 / 25,5 25,35 / 45,5 45,35", "00", "00" },
		{ "5,5 5,35 45,35 45,5 5,5 / 20,15 20,25 30,25 30,15 20,15", "", "" },				// one within the other
		{ "5,5 5,35 / 30,10 31,11 / 33,12 34,13 / 60,5 60,35", "22", "22" },				// two dots close together
		{ "0,5 30,5 / 15,5 15,35", "11", "" },												// halves of a bar
		{ "5,5 5,35 25,35 25,5 5,5 / 35,33 32,39", "2", "2" }
	};
	for( const auto& [strokes, borders, bordersWithoutPunctuation] : cases ) {
		for( const bool hasNoPunctuation : { false, true } ) {
			CTestLine line( strokes, 3, 35, hasNoPunctuation );
			line.Build();
			EXPECT_EQ( BordersOf( line ), hasNoPunctuation ? bordersWithoutPunctuation : borders ) << strokes;
		}
	}
}

TEST( LineDivision, LeavesWhiteLinesAlone )
{
	CVectorImage vectorImage;
	vectorImage.EndBuild();
	CVectorImageDivision division;
	const CRLEImage columns = DrawChains( *TraceVectorImage( "0,0 9,9" ), 1 );
	CVectorLineDivisionBuilder( vectorImage, columns, division, 20, Px( 1 ), false ).Build();
	EXPECT_EQ( Describe( division ), "2" );
}

TEST( LineDivision, KeepsItsRulesForAnyInk )
{
	const CTestDuration duration;
	for( unsigned seed = 0; !duration.IsOver(); seed++ ) {
		std::mt19937 random( seed );
		const auto number = [&random]( int from, int to )
			{ return from + static_cast<int>( random() % ( to - from + 1 ) ); };
		const int height = number( 20, 80 );
		std::string strokes;
		int x = 0;
		for( int i = number( 1, 30 ); i > 0; i-- ) {
			for( int points = number( 2, 6 ); points > 0; points-- ) {
				x = std::max( x + number( -25, 35 ), 0 );
				strokes += std::to_string( x ) + ',' + std::to_string( number( 0, height ) ) + ' ';
			}
			strokes += "/ ";
		}
		strokes.resize( strokes.size() - 2 );
		CTestLine line( strokes, number( 1, 6 ), number( 10, height ), seed % 2 == 0 );
		line.Build();
		BordersOf( line );
		EXPECT_EQ( FindFault( line.VectorImage() ), "" );
		ASSERT_FALSE( HasFailure() ) << "seed " << seed;
	}
}

// A stroke that winds through the whole line has thousands of corners, and a fence of as many pickets hangs together.
TEST( LineDivision, DividesDenseLines )
{
	std::string winding;
	std::string fence = "0,0 7999,0 / 0,9 7999,9";
	for( int x = 0; x < 3000; x += 8 ) {
		for( const auto& [dx, y] : { std::pair( 0, 0 ), { 0, 9 }, { 4, 9 }, { 4, 0 } } ) {
			winding += std::to_string( x + dx ) + ',' + std::to_string( y ) + ' ';
		}
	}
	for( int x = 0; x < 8000; x += 4 ) {
		fence += " / " + std::to_string( x ) + ",0 " + std::to_string( x ) + ",9";
	}
	for( const std::string& strokes : { winding, fence } ) {
		CTestLine line( strokes, 1, 8 );
		line.Build();
		EXPECT_GT( BordersOf( line ).size(), 1400U );
	}
}
