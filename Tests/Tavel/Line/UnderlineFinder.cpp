#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <Support/VectorImages.h>
#include <Tavel/Line/UnderlineFinder.h>
#include <gtest/gtest.h>

namespace {

constexpr int height = 12;
constexpr int baseRow = 16;

CRLEImage Draw( const std::string& polylines ) { return DrawChains( *TraceVectorImage( polylines ), 2 ); }
VObj::CRect RectOf( const CRLEImage& image ) { return { 0, 0, image->Width(), image->Height() }; }

} // namespace

TEST( UnderlineFinder, LeavesTheWriting )
{
	// The last letter goes below the line.
	const std::string letters = "4,4 4,14 12,14 12,4 / 24,4 30,14 36,4 / 44,4 44,24 / 99,4 99,14";
	const struct {
		const char* stroke;
		bool isUnderline;
	} cases[] = {
		{ "0,18 99,18", true },
		{ "0,18 99,20", true },				// not quite level
		{ "0,18 40,18 / 43,18 99,18", true },
		{ "0,0 99,0", true },				// above
		{ "50,18 82,18", true },
		{ "50,18 70,18", false },			// too short
		{ "50,6 80,6", false }				// a dash
	};
	for( const auto& [stroke, isUnderline] : cases ) {
		const CRLEImage line = Draw( letters + " / " + stroke );
		CUnderlineFinder finder( line, height, baseRow );
		finder.AddCandidate( RectOf( line ) );
		EXPECT_EQ( finder.ProcessCandidates(), isUnderline ) << stroke;
		EXPECT_TRUE( finder.Image().IsValid() );
		EXPECT_EQ( TextFromImage( finder.Image() ), TextFromImage( isUnderline ? Draw( letters ) : line ) ) << stroke;
		EXPECT_EQ( finder.Candidates()[0].pieces.size(), isUnderline ? 1U : 0U );
	}
}

// What is left of the stroke between two pieces goes too, if they are level with each other.
TEST( UnderlineFinder, FollowsAnUnderlineInPieces )
{
	const std::string letters = "4,4 4,14 12,14 12,4 / 44,4 44,26 / 99,4 99,14";
	const std::string rest = " / 48,18 54,18";
	for( const auto& [second, left] : { std::pair( " / 60,18 99,18", letters ), { " / 60,22 99,22", letters + rest } } ) {
		const CRLEImage line = Draw( letters + " / 0,18 40,18" + rest + second );
		CUnderlineFinder finder( line, height, baseRow );
		EXPECT_TRUE( finder.FindUnderlines( { RectOf( line ) } ) );
		EXPECT_EQ( finder.Candidates()[0].pieces.size(), 2U );
		EXPECT_EQ( TextFromImage( finder.Image() ), TextFromImage( Draw( left ) ) ) << second;
	}
}

// A stroke with a step has a blot on it, too thick to be its own. The letters stand in the rows 18 to 29.
TEST( UnderlineFinder, ErasesStrokesInTheTextWhole )
{
	const struct {
		int top;
		bool hasLetters;
		bool keepsBlot;
	} cases[] = {
		{ 22, true, false },
		{ 10, true, true },				// above the text
		{ 16, true, false },			// at its top, with ink in all rows under it
		{ 16, false, true }
	};
	for( const auto& [top, hasLetters, keepsBlot] : cases ) {
		const auto at = [&]( int x, int dy ) { return ' ' + std::to_string( x ) + ',' + std::to_string( top + dy ); };
		const std::string letters = std::string( "110,34 110,35" ) + ( hasLetters ? " / 10,4 10,34 / 30,4 30,34" : "" );
		const std::string blot = " /" + at( 70, -1 ) + at( 70, 3 ) + at( 72, 3 ) + at( 72, -1 ) + at( 74, -1 ) + at( 74, 3 );
		const CRLEImage line = Draw( letters + blot + " /" + at( 0, 0 ) + at( 49, 0 ) + " /" + at( 50, 2 ) + at( 99, 2 ) );
		CUnderlineFinder finder( line, height, 30 );
		EXPECT_TRUE( finder.FindUnderlines( { RectOf( line ) } ) );
		EXPECT_EQ( TextFromImage( finder.Image() ), TextFromImage( Draw( keepsBlot ? letters + blot : letters ) ) ) << top;
	}
}

TEST( UnderlineFinder, ChecksShortSegments )
{
	const CRLEImage line = ImageFromText( R"(
		..#..........
		..#....#.....
		..#....#...#.
		..#..###...#.
		..#..........
	)" );
	const auto check = [&]( const VObj::CRect& segment, bool isErased ) {
		CUnderlineFinder finder( line, height, 2 );
		EXPECT_EQ( finder.FindUnderlines( { segment } ), isErased );
		return TextFromImage( finder.Image() );
	};
	// What crosses the segment stays, what begins in it is shortened.
	EXPECT_EQ( check( { 0, 2, 13, 4 }, true ), DrawnText( R"(
		..#..........
		..#....#.....
		..#..........
		..#..........
		..#..........
	)" ) );
	// Shortening alone isn't worth it.
	EXPECT_EQ( check( { 6, 2, 9, 4 }, true ), DrawnText( R"(
		..#..........
		..#....#.....
		..#........#.
		..#..#.....#.
		..#..........
	)" ) );
	EXPECT_EQ( check( { 7, 2, 9, 4 }, false ), TextFromImage( line ) );
	EXPECT_EQ( check( { -5, 10, 99, 20 }, false ), TextFromImage( line ) );
}

TEST( UnderlineFinder, NeedsABaseLineInTheImage )
{
	const CRLEImage line = Draw( "0,0 9,9" );
	EXPECT_INTERNAL_ERROR( CUnderlineFinder( line, 0, 5 ) );
	EXPECT_INTERNAL_ERROR( CUnderlineFinder( line, 5, -1 ) );
	EXPECT_INTERNAL_ERROR( CUnderlineFinder( line, 5, line->Height() + 1 ) );
}
