#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <Tavel/Line/Line.h>
#include <Tavel/Page/SeparatorFilter.h>
#include <gtest/gtest.h>

namespace {

constexpr int bandTop = 100;

// Letters from row 4 up to row 9 of a band of 13 rows.
CTextLineDescriptionExt MakeRecord()
{
	CTextLineDescriptionExt record;
	record.UpperLimit = bandTop;
	record.Upper = bandTop + 4;
	record.Lower = bandTop + 9;
	record.LowerLimit = bandTop + 13;
	return record;
}

std::string Filter( const char* drawing, CTextLineDescriptionExt& record, uint32_t styleFlags = 0 )
{
	CRLEImage image = ImageFromText( drawing );
	DASeparatorFilter( image, record, styleFlags ).Filter();
	EXPECT_TRUE( image.IsValid() );
	return TextFromImage( image );
}

} // namespace

TEST( SeparatorFilter, CutsAtWhiteRows )
{
	const char* const drawing = R"(
		########################
		..#.....................
		.....................#..
		........................
		...#####..#....#..#..#..
		...#......#....#..#..#..
		...####...#....#..###...
		...#......#....#..#.#...
		...#####..######..#..#..
		.....................#..
		........................
		############............
		########################
	)";
	CTextLineDescriptionExt record = MakeRecord();
	record.UpperFrameRect = { 0, bandTop, 24, bandTop + 1 };
	record.LowerFrameRect = { 0, bandTop + 11, 24, bandTop + 13 };
	const std::string text = R"(
		...#####..#....#..#..#..
		...#......#....#..#..#..
		...####...#....#..###...
		...#......#....#..#.#...
		...#####..######..#..#..
		.....................#..
	)";
	const std::string white = "........................\n";
	EXPECT_EQ( Filter( drawing, record ), white + white + white + white + DrawnText( text ) + white + white + white );

	record.BoxRecords = { { 0, 0, 5, 5 } };
	EXPECT_EQ( Filter( drawing, record ), DrawnText( drawing ) );
	record.BoxRecords.clear();
	record.UpperLimit++;
	EXPECT_INTERNAL_ERROR( Filter( drawing, record ) );
}

TEST( SeparatorFilter, ErasesRulesThatTheTextTouches )
{
	const char* const drawing = R"(
		............................................
		............................................
		............................................
		............................................
		...#####..#....#..#..#......................
		...#......#....#..#..#......................
		...####...#....#..###.......................
		...#......#....#..#.#.......................
		...#####..######..#..#......................
		.....................#......................
		############################################
		............................................
		............................................
	)";
	const std::string letters = DrawnText( drawing ).substr( 0, 45 * 9 );
	const std::string white = std::string( 44, '.' ) + '\n';
	CTextLineDescriptionExt record = MakeRecord();
	record.LowerFrameRect = { 0, bandTop + 9, 44, bandTop + 11 };
	EXPECT_EQ( Filter( drawing, record ), letters + white + white + white + white );
	// In a tight frame only short rules are erased.
	EXPECT_EQ( Filter( drawing, record, CVectorLine::TightFrame ), DrawnText( drawing ) );
	record.LowerFrameRect.right = 10;
	EXPECT_EQ( Filter( drawing, record, CVectorLine::TightFrame ).substr( 45 * 10, 44 ),
		std::string( 10, '.' ) + std::string( 34, '#' ) );
}

TEST( SeparatorFilter, ErasesVerticalStrokes )
{
	const char* const drawing = R"(
		.##............................#..
		.##............................#..
		.##............................#..
		.##............................#..
		.##.#####..#....#..#.#..#####..#..
		.##.#......#....#..#.#..#......#..
		.##.####...#....#..##...####...#..
		.##.#......#....#..#.#..#......#..
		.##.#####..######..#.#..#####..#..
		.##............................#..
		.##............................#..
		.##............................#..
		.##............................#..
	)";
	const CEdgeMark left{ 0, 4, 1, IGeometryMark::AtLeftEdge, {} };
	const CEdgeMark letter{ 10, 14, 1, IGeometryMark::Inside, {} };
	const CEdgeMark outside{ 40, 50, 1, IGeometryMark::AtRightEdge, {} };
	const CEdgeMark right{ 29, 34, 0, IGeometryMark::AtRightEdge, {} };
	CTextLineDescriptionExt record = MakeRecord();
	record.EdgeMarks = { left, letter, outside, right };
	std::string expected;
	for( const std::string& row : DrawnRows( drawing ) ) {
		expected += "..." + row.substr( 3, 28 ) + "...\n";
	}
	EXPECT_EQ( Filter( drawing, record ), expected );
	// What isn't there is left to the next judge.
	EXPECT_EQ( record.HostMarks, ( VObj::CArray<CEdgeMark>{ letter, outside } ) );
}

TEST( SeparatorFilter, LeavesShortStrokesBesideTextInFrames )
{
	const char* const drawing = R"(
		..................
		..................
		..................
		..................
		..#.#.#.#.#.#.#.#.
		..#.#.#.#.#.#.#.#.
		..#.#.#.#.#.#.#.#.
		..#.#.#.#.#.#.#.#.
		..#.#.#.#.#.#.#.#.
		..................
		..############.##.
		..................
		..................
	)";
	CTextLineDescriptionExt record = MakeRecord();
	record.LowerFrameRect = { 0, bandTop + 12, 18, bandTop + 13 };
	std::string expected = DrawnText( drawing );
	EXPECT_EQ( Filter( drawing, record ), expected );
	expected.replace( 19 * 10 + 2, 12, 12, '.' );
	EXPECT_EQ( Filter( drawing, record, CVectorLine::LooseFrame ), expected );
}
