#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <Support/VectorImages.h>
#include <Tavel/Line/UnderlineFinder.h>
#include <gtest/gtest.h>

namespace {

constexpr int height = 12;
constexpr int baseRow = 16;

CRLEImage draw( const std::string& polylines ) { return DrawChains( *TraceVectorImage( polylines ), 2 ); }
VObj::CRect rectOf( const CRLEImage& image ) { return { 0, 0, image->Width(), image->Height() }; }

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
		const CRLEImage line = draw( letters + " / " + stroke );
		CUnderlineFinder finder( line, height, baseRow );
		finder.AddCandidate( rectOf( line ) );
		EXPECT_EQ( finder.ProcessCandidates(), isUnderline ) << stroke;
		EXPECT_TRUE( finder.Image().IsValid() );
		EXPECT_EQ( TextFromImage( finder.Image() ), TextFromImage( isUnderline ? draw( letters ) : line ) ) << stroke;
		EXPECT_EQ( finder.Candidates()[0].pieces.size(), isUnderline ? 1U : 0U );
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
	const CRLEImage line = draw( "0,0 9,9" );
	EXPECT_INTERNAL_ERROR( CUnderlineFinder( line, 0, 5 ) );
	EXPECT_INTERNAL_ERROR( CUnderlineFinder( line, 5, -1 ) );
	EXPECT_INTERNAL_ERROR( CUnderlineFinder( line, 5, line->Height() + 1 ) );
}
