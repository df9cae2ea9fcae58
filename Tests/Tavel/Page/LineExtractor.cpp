#include <ImageServices/Region.h>
#include <Support/DrawnImages.h>
#include <Support/Errors.h>
#include <Support/Host.h>
#include <Support/Settings.h>
#include <Tavel/Line/Line.h>
#include <Tavel/Page/LineExtractor.h>
#include <Vector/Vectorizer.h>
#include <gtest/gtest.h>
#include <functional>
#include <random>

namespace {

struct CExtractedLine {
	std::string image;
	VObj::CPoint offset;
	int upperLimit;
	int lowerLimit;
	bool hasSolidArea;

	friend bool operator==( const CExtractedLine&, const CExtractedLine& ) = default;
	friend std::ostream& operator<<( std::ostream& out, const CExtractedLine& line )
	{
		return out << "at " << line.offset.x << "," << line.offset.y << " limits " << line.upperLimit << ","
			<< line.lowerLimit << ( line.hasSolidArea ? " solid\n" : "\n" ) << line.image;
	}
};

class CRecordingRecognizer : public ILineRecognizer {
public:
	VObj::CArray<CExtractedLine> lines;
	std::function<void()> onLine;

	void RecognizeLine( const CRLEImage& image, const CTextLineDescriptionExt&, VObj::CPoint offset, int upperLimit,
		int lowerLimit, bool hasSolidArea ) override
	{
		EXPECT_TRUE( image.IsValid() );
		lines.push_back( { TextFromImage( image ), offset, upperLimit, lowerLimit, hasSolidArea } );
		if( onLine ) {
			onLine();
		}
	}
};

// A host that delivers anything.
class CRandomPage : public CTestPageImage {
public:
	explicit CRandomPage( unsigned seed ) : CTestPageImage( 1, 1, seed % 4 == 0 ? 0 : 100 ), random( seed ) {}

	int Read( Image::IRegion* region, IRecognizerImageCallback& callback, int, int, int ) override
	{
		const int rowsCount = region->GetBounds().Height() + static_cast<int>( random() % 20 ) - 4;
		VObj::CArray<uint32_t> words;
		for( int y = 0; y < rowsCount; y++ ) {
			for( int i = random() % 30; i > 0; i-- ) {
				const uint32_t start = random() % 70 - 5;
				const uint32_t end = start + random() % 8 - 1;
				words.push_back( random() % 50 == 0 ? random() : ( start & 0xFFFF ) | end << 16 );
			}
			words.push_back( Image::RLERowEnd );
		}
		for( size_t i = 0; i < words.size(); ) {
			const size_t count = std::min<size_t>( words.size() - i, 1 + random() % 40 );
			callback.AcceptRows( words.data() + i, static_cast<int>( count * sizeof( uint32_t ) ) );
			i += count;
		}
		return 0;
	}

private:
	std::mt19937 random;
};

CTextLineDescriptionExt MakeRecord( int upperLimit, int upper, int lower, int lowerLimit )
{
	CTextLineDescriptionExt record;
	record.UpperLimit = upperLimit;
	record.Upper = upper;
	record.Lower = lower;
	record.LowerLimit = lowerLimit;
	return record;
}

struct CExtraction {
	VObj::CArray<CTextLineDescriptionExt> records;
	CRecordingRecognizer recognizer;

	std::string Run( IRecognizerImage& page, const VObj::CRect& rect, uint32_t styleFlags = 0 )
	{
		recognizer.lines.clear();
		const auto region = VObj::MakeObject<Image::CRegion>( rect );
		const std::string error = ErrorOf( [&] {
			VObj::Translate( [&] {
				CLineExtractor( records, styleFlags, recognizer ).ReadImage( page, region, 0 );
			} );
		} );
		EXPECT_EQ( region->ReferenceCount(), 1 );
		return error;
	}
};

} // namespace

TEST( LineExtractor, GivesEachLineItsInk )
{
	// The first g goes down into the second line, whose l comes up to the first.
	CTestPageImage page( {
		"                            ",
		"                            ",
		"  .#........................",
		"  ..........................",
		"  .#...####.####............",
		"  .#...#..#....#............",
		"  .#...#..#...#.............",
		"  .#...#..#..#..............",
		"  .#...####.####............",
		"  ........#.................",
		"  .....####......#..........",
		"  ...............#..........",
		"  .###..###......#..........",
		"  .#.#..#........#..........",
		"  .#.#..##.......#..........",
		"  .#.#..#........#..........",
		"  .###..###......#..........",
		"                            "
	} );
	CExtraction extraction;
	extraction.records = { MakeRecord( 0, 3, 8, 11 ), MakeRecord( 7, 11, 16, 16 ) };
	for( const int wordsCount : { 1, 3, 1000 } ) {
		page.pieceSize = 4 * wordsCount;
		EXPECT_EQ( extraction.Run( page, { 2, 1, 28, 17 } ), "" );
		ASSERT_EQ( extraction.recognizer.lines.size(), 2U );
		EXPECT_EQ( extraction.recognizer.lines[0], ( CExtractedLine{ DrawnText( R"(
			..........................
			.#........................
			..........................
			.#...####.####............
			.#...#..#....#............
			.#...#..#...#.............
			.#...#..#..#..............
			.#...####.####............
			........#.................
			.....####.................
			..........................
		)" ), { 2, 1 }, 0, 11, false } ) );
		EXPECT_EQ( extraction.recognizer.lines[1], ( CExtractedLine{ DrawnText( R"(
			..........................
			..........................
			...............#..........
			...............#..........
			.###..###......#..........
			.#.#..#........#..........
			.#.#..##.......#..........
			.#.#..#........#..........
			.###..###......#..........
		)" ), { 2, 8 }, 1, 9, false } ) );
	}
}

// The ink is too pale for the host's own black and white.
TEST( LineExtractor, ReadsGrayRowsWhenAsked )
{
	CTestPageImage page( {
		"1111111111111111",
		"1141111111111111",
		"1141111111111411",
		"1141111111111111",
		"1144414444111411",
		"1141414114111411",
		"1141414114111411",
		"1141414114111411",
		"1141414444111411",
		"1111111114111111",
		"1111114444111111",
		"1111111111111111"
	} );
	CExtraction extraction;
	extraction.records = { MakeRecord( 0, 4, 9, 12 ) };
	extraction.records[0].Right = 16;
	const auto read = [&] {
		EXPECT_EQ( extraction.Run( page, { 0, 0, 16, 12 } ), "" );
		return extraction.recognizer.lines.at( 0 ).image;
	};
	EXPECT_EQ( read().find( '#' ), std::string::npos );
	const CTestSetting setting( "TavelHP\\RecParams", "RecognizeGrayImages", u"true" );
	EXPECT_EQ( read(), DrawnText( R"(
		................
		..#.............
		..#..........#..
		..#.............
		..###.####...#..
		..#.#.#..#...#..
		..#.#.#..#...#..
		..#.#.#..#...#..
		..#.#.####...#..
		.........#......
		......####......
		................
	)" ) );
}

TEST( LineExtractor, GivesWhiteLinesInPlaceOfUnreadableOnes )
{
	// 64 rows of 399 runs and an end are the most that is read.
	CTestPageImage page( 801, 128, 300 );
	for( int x = 0; x < 798; x += 2 ) {
		page.Fill( { x, 0, x + 1, 128 }, 255 );
	}
	page.SetPixel( 800, 100, 255 );
	CExtraction extraction;
	extraction.records = { MakeRecord( 0, 10, 50, 64 ), MakeRecord( 10, 20, 50, 64 ), MakeRecord( 64, 74, 114, 128 ) };
	extraction.records[1].Framed = true;
	EXPECT_EQ( extraction.Run( page, { 0, 0, 801, 128 } ), "" );
	const auto& lines = extraction.recognizer.lines;
	ASSERT_EQ( lines.size(), 3U );
	EXPECT_EQ( std::count( lines[0].image.begin(), lines[0].image.end(), '#' ), 64 * 399 );
	const auto whiteLine = []( int y, int height ) {
		std::string column;
		for( int i = 0; i < height; i++ ) {
			column += ".\n";
		}
		return CExtractedLine{ column, { 0, y }, 0, height, false };
	};
	EXPECT_EQ( lines[1], whiteLine( 10, 54 ) );
	EXPECT_EQ( lines[2], whiteLine( 64, 64 ) );

	// Lack of memory for the skeleton costs one line, anything else the page.
	extraction.records.pop_back();
	extraction.records[1].Framed = false;
	extraction.recognizer.onLine = [&lines] {
		static CNotEnoughMemoryWhileVectorizingException exception;
		if( lines.size() == 1 ) {
			VObj::Throw( &exception );
		}
	};
	EXPECT_EQ( extraction.Run( page, { 0, 0, 801, 128 } ), "" );
	ASSERT_EQ( lines.size(), 3U );
	EXPECT_EQ( lines[1], whiteLine( 0, 64 ) );
	extraction.recognizer.onLine = [] { VObj::ThrowMemoryException(); };
	EXPECT_EQ( extraction.Run( page, { 0, 0, 801, 128 } ), ErrorOf( [] { VObj::ThrowMemoryException(); } ) );
	EXPECT_EQ( lines.size(), 1U );
}

TEST( LineExtractor, TellsOfBlackPatches )
{
	const struct {
		VObj::CRect patch;
		int resolution;
		bool isSolid;
	} cases[] = {
		{ { 5, 0, 15, 20 }, 10, true },
		{ { 5, 0, 14, 20 }, 10, false },			// less than an inch
		{ { 5, 1, 15, 20 }, 10, false },			// not from line to line
		{ { 5, 0, 15, 20 }, 0, false }
	};
	for( const auto& [patch, resolution, isSolid] : cases ) {
		CTestPageImage page( 30, 20, resolution );
		page.Fill( patch, 255 );
		CExtraction extraction;
		extraction.records = { MakeRecord( 0, 5, 15, 20 ) };
		EXPECT_EQ( extraction.Run( page, { 0, 0, 30, 20 } ), "" );
		EXPECT_EQ( extraction.recognizer.lines[0].hasSolidArea, isSolid );
	}
}

TEST( LineExtractor, BearsAnyHost )
{
	int finishedCount = 0;
	for( unsigned seed = 0; seed < 500; seed++ ) {
		CRandomPage page( seed );
		CExtraction extraction;
		extraction.records = { MakeRecord( 2, 5, 15, 20 ), MakeRecord( 0, 8, 20, 26 ), MakeRecord( 22, 30, 40, 45 ) };
		extraction.records[0].EdgeMarks = {
			{ 3, 9, 2, IGeometryMark::AtLeftEdge, {} }, { 30, 90, 5, IGeometryMark::Inside, {} } };
		extraction.records[1].LowerFrameRect = { 0, 20, 60, 23 };
		const std::string error = extraction.Run( page, { 0, 0, 60, 45 }, seed % 3 * CVectorLine::LooseFrame );
		EXPECT_TRUE( error == "" || error == "internal error" ) << error;
		EXPECT_EQ( error == "", extraction.recognizer.lines.size() == 3 );
		finishedCount += error == "";
	}
	EXPECT_GT( finishedCount, 100 );
}
