// The measures of gray strips and the filters that go by them. At 300 dpi a quarter inch counts as 80 columns.
#include <Tavel/Page/Gray/GrayColumnStatistics.h>
#include <Tavel/Page/Gray/GrayFilters.h>
#include <functional>
#include <gtest/gtest.h>

namespace {

constexpr int lineTop = 16;
constexpr int lineBottom = 32;

CGrayStrip MakeStrip( int width, int height, const std::function<int( int x, int y )>& levelAt )
{
	const auto strip = VObj::MakeObject<CGrayImageBody>( width, height, 300 );
	for( int y = 0; y < height; y++ ) {
		for( int x = 0; x < width; x++ ) {
			strip->Row( y )[x] = static_cast<uint8_t>( levelAt( x, y ) );
		}
	}
	return strip;
}

// Ten columns wide and as high as the line. In a strip of 48 rows the levels 200, 90 and 60 have the backgrounds 101, 45 and 31
// and the contrasts 80, 36 and 22.
struct CStroke {
	int Left;
	int Level;
};

CGrayStrip DrawStrokes( int width, int height, int paper, const std::vector<CStroke>& strokes )
{
	return MakeStrip( width, height, [&]( int x, int y ) {
		for( const CStroke& stroke : strokes ) {
			if( stroke.Left <= x && x < stroke.Left + 10 && lineTop <= y && y < lineBottom ) {
				return stroke.Level;
			}
		}
		return paper;
	} );
}

CGrayColumnStatistics Measure( const CGrayImageBody& strip )
{
	CTextLineDescriptionExt record;
	record.Upper = lineTop;
	record.Lower = lineBottom;
	record.LowerLimit = strip.Height();
	return { strip, CStripRows( strip, record ) };
}

// Of a strip of 40 columns with ink in the last ten.
VObj::CArray<uint8_t> InkAtEnd()
{
	VObj::CArray<uint8_t> contrasts( 40 );
	std::fill( contrasts.begin() + 30, contrasts.end(), 50 );
	return contrasts;
}

} // namespace

TEST( GrayColumnStatistics, LevelsGoByTheExtremesOfWindows )
{
	const auto levelsOf = []( const CGrayStrip& strip ) {
		const CGrayColumnStatistics statistics = Measure( *strip );
		return std::tuple( statistics.ContrastLevel(), statistics.LowBackground(), statistics.HighBackground() );
	};
	// The empty rest of a line doesn't weaken its one word; a paler word far from it counts for a quarter.
	EXPECT_EQ( levelsOf( DrawStrokes( 1500, 48, 0, { { 100, 200 } } ) ), std::tuple( 80, 0, 101 ) );
	EXPECT_EQ( levelsOf( DrawStrokes( 1500, 48, 0, { { 100, 200 }, { 800, 90 } } ) ), std::tuple( 69, 0, 87 ) );
	// Paper with the backgrounds 0, 42 and 82.
	EXPECT_EQ( levelsOf( MakeStrip( 1500, 48, []( int x, int ) { return x / 500 * 40; } ) ), std::tuple( 1, 10, 82 ) );
}

TEST( GrayColumnStatistics, FindsTheRangesWithInk )
{
	const struct {
		int height;
		std::vector<CStroke> strokes;
		const char* ranges;
	} cases[] = {
		{ 48, {}, "" },
		{ 48, { { 20, 200 }, { 380, 200 } }, "1..70 340..399 " },
		{ 48, { { 100, 200 }, { 209, 200 } }, "60..259 " },
		{ 48, { { 100, 200 }, { 210, 200 } }, "60..150 170..260 " },
		{ 48, { { 100, 200 }, { 170, 90 } }, "60..220 " },			// pale ink counts beside strong ink,
		{ 48, { { 100, 200 }, { 300, 90 } }, "60..150 " },			// but not alone
		{ 48, { { 100, 200 }, { 170, 60 } }, "60..150 " },
		{ 112, { { 100, 200 } }, "60..150 " },
		{ 113, { { 100, 200 } }, "1..399 " },						// 3/8 inch
		{ 113, {}, "" },
		{ 113, { { 100, 20 } }, "" }
	};
	for( const auto& [height, strokes, expected] : cases ) {
		const CGrayStrip strip = DrawStrokes( 400, height, 2, strokes );
		std::string ranges;
		for( const CColumnRange& range : Measure( *strip ).FindInkRanges( 0, 400 ) ) {
			ranges += std::to_string( range.Start ) + ".." + std::to_string( range.End ) + ' ';
		}
		EXPECT_EQ( ranges, expected ) << height;
	}
}

// The paper has stripes of 40 and 100. They are noise if they reach beyond a third of the way from their mean to the ink.
TEST( GrayFilters, SmoothNoisyPaper )
{
	const auto withInk = []( int ink )
		{ return MakeStrip( 40, 9, [ink]( int x, int ) { return x >= 30 ? ink : x % 2 == 0 ? 40 : 100; } ); };
	const CGrayStrip pale = withInk( 130 );
	const CGrayStrip smooth = SmoothBackground( pale, InkAtEnd() );
	EXPECT_EQ( smooth->Row( 4 )[10], 73 );
	EXPECT_EQ( smooth->Row( 4 )[11], 62 );
	EXPECT_EQ( smooth->Row( 4 )[35], 130 );
	EXPECT_EQ( pale->Row( 4 )[10], 40 );
	const CGrayStrip dark = withInk( 200 );
	EXPECT_EQ( SmoothBackground( dark, InkAtEnd() ), dark );
}

// Stripes above, and a darker ground below. If that has specks of its own, it is no noise of one paper.
TEST( GrayFilters, KeepPaperOfTwoKinds )
{
	const auto withGround = []( int speck ) {
		return MakeStrip( 40, 21, [speck]( int x, int y ) {
			return x >= 30 ? 130 : y < 12 ? ( x % 2 == 0 ? 40 : 100 ) : ( x + 2 * y ) % 5 == 0 ? speck : 120;
		} );
	};
	const CGrayStrip plain = withGround( 120 );
	EXPECT_NE( SmoothBackground( plain, InkAtEnd() ), plain );
	const CGrayStrip specked = withGround( 121 );
	EXPECT_EQ( SmoothBackground( specked, InkAtEnd() ), specked );
}

TEST( GrayFilters, StretchMiddlingContrasts )
{
	const auto withInk = []( int ink )
		{ return MakeStrip( 40, 9, [ink]( int x, int ) { return x < 30 ? 40 : x < 35 ? ( 40 + ink ) / 2 : ink; } ); };
	const CGrayStrip stretched = StretchContrast( withInk( 200 ), InkAtEnd() );
	EXPECT_EQ( stretched->Row( 4 )[10], 0 );
	EXPECT_NEAR( stretched->Row( 4 )[32], 127, 1 );
	EXPECT_GE( stretched->Row( 4 )[37], 254 );
	for( const int ink : { 49, 221 } ) {
		const CGrayStrip strip = withInk( ink );
		EXPECT_EQ( StretchContrast( strip, InkAtEnd() ), strip );
	}
}
