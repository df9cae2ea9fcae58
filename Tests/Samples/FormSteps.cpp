// What the sample host does to the image of a form, step by step.
#include "DrawnForms.h"
#include <Samples/ReadForm/BoxedFields.h>
#include <Samples/ReadForm/FormRequests.h>
#include <Samples/ReadForm/Leveling.h>
#include <Samples/ReadForm/LineFinder.h>
#include <Samples/ReadForm/PaleWriting.h>
#include <Samples/ReadForm/Paper.h>
#include <Samples/ReadForm/PnmFile.h>
#include <Samples/ReadForm/PrintedLabels.h>
#include <Samples/ReadForm/PrintedStrokes.h>
#include <Samples/ReadForm/RepeatedMarks.h>
#include <Samples/ReadForm/Requests.h>
#include <Samples/ReadForm/Rules.h>
#include <Samples/ReadForm/SampleForm.h>
#include <Samples/ReadForm/Scaling.h>
#include <Support/Files.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <random>

namespace {

// Tells which kinds of fields are registered.
class CParamsSession : public IRecognizerSession {
public:
	std::vector<int> Kinds;							// by their ids; -1 when they are released

	int RegisterParams( IRecognizerParams* params ) override
	{
		Kinds.push_back( params->GetFieldKind() );
		return static_cast<int>( Kinds.size() ) - 1;
	}
	bool ReleaseParams( int id ) override
	{
		Kinds.at( id ) = -1;
		return false;
	}
	int RecognizeText( const VObj::CArray<IRecognizerRequestItem*>&, IRecognizerCallback* ) override { return Completed; }
	void RecognizeCharacter(
		Image::IImage*, uint32_t, uint32_t, uint32_t, uint32_t, VObj::CArray<CharacterVariantOut>& ) override {}
};

} // namespace

TEST( FormSteps, KeepsFaintStrokesAndPartsThoseThatHaveRunTogether )
{
	// Two strokes with ink between them, a faint one, a broad one, a smudge, and a stroke between two pixels.
	const std::string row = "255 5 130 5 255 255 145 255 255 105 105 105 105 255 255 225 255 255 130 130 255\n";
	CTestFolder folder;
	const auto file = VObj::ToUtf8( folder.Write( "strokes", "P2 21 3 255\n" + row + row + row ) );
	const CInkImage image = Scale( ReadPnmFile( std::string( file.View() ) ), 4 );
	const auto isInk = [&image]( int x ) { return image.Darkness( x, 6 ) >= 100; };
	int strokeCount = 0;
	for( int x = 1; x < image.Width(); x++ ) {
		strokeCount += !isInk( x - 1 ) && isInk( x );
	}
	EXPECT_EQ( strokeCount, 5 );
}

// At any resolution.
TEST( FormSteps, FindsBoxesThatEndInHalfCircles )
{
	for( const int radius : { 20, 50, 95, 140 } ) {
		CInkImage image( 14 * radius, 2 * radius + 40 );
		const VObj::CRect box{ 20, 20, image.Width() - 20, image.Height() - 20 };
		DrawBox( image, box, radius );
		const std::vector<CBoxedField> fields = FindBoxedFields( image );
		ASSERT_EQ( fields.size(), 1u ) << radius;
		EXPECT_NEAR( fields[0].Room.Width(), box.Width(), 4 );
		EXPECT_NEAR( fields[0].Corner, radius, radius / 8 );
	}
}

// Without one of them: writing may hide its rules.
TEST( FormSteps, TakesRoundBoxesOfOneRowForCells )
{
	constexpr int pitch = 70;
	constexpr int cellCount = 6;
	CInkImage image( pitch * cellCount + 40, 120 );
	for( int i = 0; i < cellCount; i++ ) {
		const int left = 20 + pitch * i;
		if( i != 2 ) {
			DrawBox( image, { left, 20, left + pitch - 8, 90 }, 12 );
		}
	}
	const std::vector<CBoxedField> fields = FindBoxedFields( image );
	ASSERT_EQ( fields.size(), 1u );
	EXPECT_NEAR( fields[0].CellWidth, pitch, 1 );
	EXPECT_NEAR( fields[0].Room.Width(), pitch * cellCount - 8, 4 );
}

// Neighbours stand so near that their walls seem to be one. A letter may reach into the corners as far as these are free.
TEST( FormSteps, ErasesRoundCornersWithoutTheLetterInThem )
{
	constexpr int pitch = 60;
	constexpr int cellCount = 5;
	CInkImage image( pitch * cellCount + 40, 100 );
	for( int left = 20; left < pitch * cellCount; left += pitch ) {
		DrawBox( image, { left, 20, left + pitch - 3, 80 }, 20 );
	}
	const VObj::CRect ends[] = { { 91, 31, 94, 34 }, { 123, 31, 126, 34 }, { 91, 66, 94, 69 }, { 123, 66, 126, 69 } };
	std::ranges::for_each( ends, [&image]( const VObj::CRect& end ) { image.Fill( end ); } );
	const std::vector<CBoxedField> fields = FindBoxedFields( image );
	ASSERT_EQ( fields.size(), 1u );
	EraseStrokes( image, fields );
	for( const VObj::CRect& end : ends ) {
		EXPECT_EQ( image.FindInk( end ), end );
		image.Fill( end, 0 );
	}
	EXPECT_TRUE( image.FindInk( image.Rect() ).IsEmpty() );
}

// Though it is nearly as high.
TEST( FormSteps, TakesNoStrokeBesideTheWallOfACellForAnotherOne )
{
	constexpr int pitch = 60;
	CInkImage cells( 4 * pitch + 43, 110 );
	DrawBox( cells, { 20, 20, 4 * pitch + 23, 90 } );
	DrawRow( cells, { 20, 20, 23, 90 }, pitch, 4 * pitch + 20 );
	cells.Fill( { 2 * pitch + 30, 25, 2 * pitch + 33, 85 } );
	const std::vector<CBoxedField> fields = FindBoxedFields( cells );
	ASSERT_EQ( fields.size(), 1u );
	EXPECT_EQ( fields[0].Walls.size(), 5u );
}

// Some of the grain lies beside them, or in their gaps.
TEST( FormSteps, FindsDottedWallsInTheGrainOfPaper )
{
	CInkImage walls( 530, 110 );
	walls.Fill( { 20, 20, 503, 23 } );
	walls.Fill( { 20, 87, 503, 90 } );
	CInkImage besideGrain = walls;
	for( int left = 20; left <= 500; left += 60 ) {
		for( int y = 20; y < 90; y += 4 ) {
			besideGrain.Fill( { left - 5, y, left + 8, y + 1 }, 20 );
		}
	}
	CInkImage inFineGrain = walls;
	std::mt19937 random( 1 );
	for( uint8_t& pixel : inFineGrain.Pixels() ) {
		pixel = std::max<uint8_t>( pixel, random() % 10 );
	}
	for( CInkImage cells : { besideGrain, inFineGrain } ) {
		for( int y = 20; y < 90; y += 12 ) {
			DrawRow( cells, { 20, y, 23, y + 6 }, 60, 500 );
		}
		const std::vector<CBoxedField> fields = FindBoxedFields( cells );
		ASSERT_EQ( fields.size(), 1u );
		EXPECT_NEAR( fields[0].CellWidth, 60, 1 );
		EXPECT_EQ( fields[0].Walls.size(), 9u );
	}
}

// They have hardly any room between them.
TEST( FormSteps, FindsWallsBetweenWritingAndTheNextBox )
{
	constexpr int pitch = 60;
	CInkImage cells( 5 * pitch + 40, 110 );
	for( int left = 20; left < 5 * pitch; left += pitch ) {
		DrawBox( cells, { left, 20, left + pitch - 3, 90 } );
		cells.Fill( { left + 6, 32, left + 25, 82 } );
	}
	const std::vector<CBoxedField> fields = FindBoxedFields( cells );
	ASSERT_EQ( fields.size(), 1u );
	EXPECT_EQ( fields[0].Rules.size(), 2u );
	EXPECT_EQ( fields[0].Walls.size(), 10u );
}

// A letter of a thick pen may be as thick, but stands between two walls.
TEST( FormSteps, FindsTheCellsBetweenDarkBars )
{
	constexpr int pitch = 60;
	CInkImage cells( 363, 110 );
	for( const int top : { 20, 87 } ) {
		cells.Fill( { 20, top, 343, top + 3 } );
	}
	DrawRow( cells, { 60, 20, 63, 90 }, pitch, 300 );
	for( const auto& [left, right] : { std::pair( 20, 63 ), std::pair( 140, 165 ), std::pair( 300, 343 ) } ) {
		cells.Fill( { left, 20, right, 90 } );
	}
	const std::vector<CBoxedField> fields = FindBoxedFields( cells );
	ASSERT_EQ( fields.size(), 1u );
	EXPECT_EQ( fields[0].Walls.size(), 5u );
	EXPECT_NEAR( fields[0].Room.left, 60, 2 );
	EXPECT_NEAR( fields[0].Room.right, 303, 2 );
}

// Its outer cells are wider than the others. Its rule may end at the edge of the image, or anywhere in a strip.
TEST( FormSteps, FindsACombWithoutTeethAtItsEnds )
{
	for( const auto& [end, outerWidth, pitch] : { std::tuple( 503, 90, 60 ), std::tuple( 211, 36, 29 ) } ) {
		CInkImage comb( 503, 110 );
		comb.Fill( { 20, 87, end, 90 } );
		DrawRow( comb, { 20 + outerWidth, 67, 23 + outerWidth, 90 }, pitch, end - outerWidth - 3 );
		const std::vector<CBoxedField> fields = FindBoxedFields( comb );
		ASSERT_EQ( fields.size(), 1u ) << pitch;
		EXPECT_NEAR( fields[0].CellWidth, pitch, 1 );
		EXPECT_NEAR( fields[0].Room.left, 20, 8 );
		EXPECT_NEAR( fields[0].Room.right, end, 8 );
		EXPECT_LE( fields[0].Room.right, comb.Width() );
	}
}

// They have a rule above, and the boxes are as wide as the outer cells of a comb may be.
TEST( FormSteps, TakesNoCellsBetweenTwoBoxesForAComb )
{
	CInkImage cells( 520, 110 );
	DrawBox( cells, { 20, 20, 503, 90 } );
	DrawRow( cells, { 110, 20, 113, 90 }, 60, 410 );
	const std::vector<CBoxedField> fields = FindBoxedFields( cells );
	ASSERT_EQ( fields.size(), 3u );
	EXPECT_EQ( fields[0].Rules.size(), 2u );
}

// Its strokes meet the box, and look like the teeth of a comb, like rows of small round cells, or like dotted walls.
TEST( FormSteps, FindsABoxAmongHatching )
{
	const std::vector<uint8_t> strokes[] = {		// with the paper up to the next one
		{ 45, 105, 150, 150, 105, 45, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0 },
		{ 30, 45, 105, 130, 105, 45, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0 },
		{ 45, 105, 150, 150, 105, 45, 0, 0, 0, 0, 0, 0, 0, 0 },
	};
	for( const std::vector<uint8_t>& stroke : strokes ) {
		CInkImage image( 560, 210 );
		for( int y = 0; y < image.Height(); y++ ) {
			for( int x = 0; x < image.Width(); x++ ) {
				image.SetDarkness( x, y, stroke[( x + y ) % stroke.size()] );
			}
		}
		const VObj::CRect box{ 62, 64, 462, 124 };
		image.Fill( box, 0 );
		DrawBox( image, box );
		const std::vector<CBoxedField> fields = FindBoxedFields( image );
		ASSERT_EQ( fields.size(), 1u );
		EXPECT_NEAR( fields[0].Room.Width(), box.Width(), 4 );
	}
}

// It goes from rule to rule, too, but has gaps.
TEST( FormSteps, TakesNoStrokeOfALetterForAWall )
{
	const auto drawStroke = []( CInkImage& image, int left ) {
		for( const auto& [top, bottom] : { std::pair( 23, 40 ), std::pair( 45, 60 ), std::pair( 65, 87 ) } ) {
			image.Fill( { left, top, left + 3, bottom } );
		}
	};
	CInkImage box( 540, 110 );
	DrawBox( box, { 20, 20, 520, 90 } );
	drawStroke( box, 250 );
	std::vector<CBoxedField> fields = FindBoxedFields( box );
	ASSERT_EQ( fields.size(), 1u );
	EXPECT_EQ( fields[0].Room.Width(), 500 );

	constexpr int pitch = 100;
	CInkImage cells( 3 * pitch + 40, 110 );			// each has a box of its own
	for( int left = 20; left < 3 * pitch; left += pitch ) {
		DrawBox( cells, { left, 20, left + pitch - 16, 90 } );
	}
	drawStroke( cells, 20 + pitch + 22 );
	fields = FindBoxedFields( cells );
	ASSERT_EQ( fields.size(), 1u );
	EXPECT_EQ( fields[0].Walls.size(), 6u );
}

// They stand in a row, as the strokes of a box do, but don't touch.
TEST( FormSteps, TakesNoFeetOfSmallLettersForABox )
{
	CInkImage letters( 140, 70 );
	for( const int top : { 20, 47 } ) {
		DrawRow( letters, { 24, top, 30, top + 2 }, 8, 108 );
	}
	for( const int left : { 24, 108 } ) {
		letters.Fill( { left, 20, left + 2, 49 } );
	}
	EXPECT_TRUE( FindBoxedFields( letters ).empty() );
	// For a letter or two, the strokes of capitals look like hatching. What that left of others looked like a box.
	EXPECT_TRUE( FindBoxedFields( DrawWriting( { "FEMALE" }, 0.85 ) ).empty() );
}

// Bars stand for the letters.
TEST( FormSteps, TellsPrintFromEvenWriting )
{
	const struct {
		const char* name;
		int letterCount;
		std::vector<int> heights;					// again and again; 0 leaves a space
		int gap;
		int highestLeft;							// 0 where all is print
	} cases[] = {
		{ "small letters", 12, { 60, 40, 40 }, 8, 0 }, { "short words", 30, { 40, 60, 40, 0, 0 }, 7, 0 },
		{ "a stroke beside them", 14, { 60, 60, 40, 40, 40, 60, 100 }, 8, 100 },
		{ "a line of capitals", 21, { 60 }, 8, 0 }, { "on a rough scan", 21, { 60, 62, 61 }, 8, 0 },
		{ "a word of capitals", 12, { 60 }, 8, 60 }, { "some of which are low", 10, { 60, 60, 60, 60, 40 }, 8, 60 },
		{ "capitals in cells", 21, { 60 }, 20, 60 }, { "dots of a rule", 21, { 4 }, 1, 4 },
	};
	for( const auto& test : cases ) {
		CInkImage image( 700, 140 );
		for( int i = 0; i < test.letterCount; i++ ) {
			const int left = 20 + i * ( 3 + test.gap );
			image.Fill( { left, 120 - test.heights[i % test.heights.size()], left + 3, 120 } );
		}
		ErasePrint( image );
		EXPECT_EQ( image.FindInk( image.Rect() ).Height(), test.highestLeft ) << test.name;
	}
}

// All of them are the same upright stroke. A person is never so exact, not even where each has a cell.
TEST( FormSteps, TellsRepeatedMarksFromRowsOfOnes )
{
	const struct {
		const char* name;
		int columnCount;
		int rowCount;
		int height;
		int unevenness;								// by so many pixels at most
		bool isPrint;
	} cases[] = {
		{ "bars between cells", 7, 1, 50, 0, true }, { "bars at the end of lines", 1, 7, 50, 0, true },
		{ "a few ones", 5, 5, 50, 0, false }, { "a table of ones", 20, 20, 50, 3, false },
		{ "written very evenly", 20, 20, 50, 2, false }, { "in a small image", 20, 20, 14, 1, false },
	};
	for( const auto& test : cases ) {
		const int pitch = 2 * test.height;
		CInkImage image( pitch * ( test.columnCount + 1 ), pitch * ( test.rowCount + 1 ) );
		std::mt19937 random( 1 );
		const auto shake = [&] { return int( random() % ( 2 * test.unevenness + 1 ) ) - test.unevenness; };
		for( int i = 0; i < test.columnCount * test.rowCount; i++ ) {
			const int left = pitch / 2 + pitch * ( i % test.columnCount ) + shake();
			const int top = pitch / 2 + pitch * ( i / test.columnCount ) + shake();
			image.Fill( { left, top, left + test.height / 10, top + test.height } );
		}
		CInkImage result = image;
		EraseRepeatedMarks( result );
		if( test.isPrint ) {
			EXPECT_TRUE( result.FindInk( result.Rect() ).IsEmpty() ) << test.name;
		} else {
			EXPECT_TRUE( std::ranges::equal( result.Pixels(), image.Pixels() ) ) << test.name;
		}
	}
}

// Bars stand for the letters of three lines, whose tails reach into the next one, and for what is behind a wide gap.
TEST( FormSteps, TellsColumnsFromGapsInLines )
{
	constexpr int pitch = 50;
	const struct {
		VObj::CRect mark;
		int step;
		int count;
		bool isColumn;
	} cases[] = {
		{ { 400, 20, 415, 60 }, pitch, 3, false },	// the same lines
		{ { 400, 26, 415, 66 }, pitch, 3, false },	// which fall a little
		{ { 400, 100, 430, 112 }, pitch, 1, false },	// a dash between two
		{ { 400, 36, 415, 76 }, pitch, 3, true },	// lower ones
		{ { 400, 20, 415, 40 }, pitch / 2, 6, true },	// smaller letters
		{ { 400, 20, 500, 160 }, pitch, 1, true },	// a stamp
	};
	for( const auto& test : cases ) {
		CInkImage page( 600, 220 );
		for( int i = 0; i < 3; i++ ) {
			DrawRow( page, { 20, 20 + pitch * i, 35, 60 + pitch * i }, 25, 200 );
			page.Fill( { 220 + 25 * i, 20 + pitch * i, 235 + 25 * i, 75 + pitch * i } );
		}
		for( int i = 0; i < test.count; i++ ) {
			VObj::CRect mark = test.mark;
			mark.Offset( 0, test.step * i );
			page.Fill( mark );
		}
		EXPECT_EQ( PartColumns( page ).size(), test.isColumn ? 3u : 1u ) << &test - cases;
	}
}

// What follows a gap stands much higher than most of what is before, and than the comma there. Several lines that rise so
// much can be told apart only in columns.
TEST( FormSteps, TakesNoEndOfALineThatRisesForAColumn )
{
	for( const int lineCount : { 1, 3 } ) {
		CInkImage page( 1400, 280 );
		for( int i = 0; i < 24 * lineCount; i++ ) {
			const int letter = i % 24;
			const int left = 20 + 50 * letter + 80 * ( letter / 10 );
			const int top = 80 + 70 * ( i / 24 ) - 3 * letter;
			page.Fill( { left, top, left + 20, top + 50 } );
			if( letter == 9 ) {
				page.Fill( { left + 25, top + 45, left + 30, top + 57 } );
			}
		}
		EXPECT_EQ( PartColumns( page ).size() == 1, lineCount == 1 ) << lineCount;
	}
}

// Behind the gap of each line they are in pieces, which stand at other heights than the whole ones.
TEST( FormSteps, TakesNoGrainyLettersForAColumn )
{
	CInkImage page( 600, 140 );
	for( const int line : { 20, 70 } ) {
		DrawRow( page, { 20, line, 35, line + 40 }, 25, 200 );
		page.Fill( { 220, line, 235, line + 55 } );	// a tail that reaches into the next line
		for( int top = line; top < line + 40; top += 14 ) {
			page.Fill( { 300, top, 315, top + 12 } );
		}
	}
	EXPECT_EQ( PartColumns( page ).size(), 1u );
}

TEST( FormSteps, RegistersItsParametersForEachKindOfFieldAsLongAsItNeedsThem )
{
	CParamsSession session;
	const auto params = MakeCharacterParams( DigitCharacters );
	for( const auto& [pitch, kind] : { std::pair( 1.3, FK_Cells ), std::pair( 0.9, FK_Free ) } ) {
		{
			const std::vector<CFormPart> parts = MakeFormParts( DrawWriting( { "31415" }, pitch ), session, *params );
			EXPECT_EQ( session.Kinds.at( parts.at( 0 ).Item->GetParamsId() ), kind );
		}
		EXPECT_THAT( session.Kinds, testing::Each( -1 ) );
	}
}

// A thin pale stroke has pixels that are darker than all around them, too, but not so much.
TEST( FormSteps, ErasesDustButKeepsTheGrainOfAPencil )
{
	CInkImage image( 100, 100 );
	DrawRow( image, { 10, 20, 11, 21 }, 5, 85 );		// a fifth of the ink
	for( int x = 20; x < 80; x++ ) {
		image.SetDarkness( x, 50, x % 2 == 0 ? 255 : 200 );
	}
	Normalize( image );
	EXPECT_EQ( image.Darkness( 50, 20 ), 0 );
	EXPECT_EQ( image.Darkness( 50, 50 ), 255 );
}

TEST( FormSteps, TellsAPencilFromPalePrint )
{
	CInkImage letters( 400, 60 );
	for( const int left : { 10, 90, 170 } ) {
		DrawThickZero( letters, left, 6 );
	}
	CInkImage pencil = letters;
	pencil.Fill( { 142, 6, 146, 54 } );				// a one
	pencil.Fill( { 218, 10, 226, 14 } );			// a loose part
	DrawThickZero( pencil, 250, 8 );				// print would stand on the line of the others
	CInkImage ones( 400, 60 );						// what is left of rules
	DrawRow( ones, { 10, 6, 13, 54 }, 60, 390 );
	CInkImage print( 400, 60 );
	DrawRow( print, { 10, 20, 22, 38 }, 20, 390 );
	CInkImage evenPrint( 400, 60 );					// what to write in each cell
	for( const int left : { 10, 90, 170, 250 } ) {
		DrawThickZero( evenPrint, left, 6 );
	}
	CInkImage betweenPixels( 400, 60 );				// thin strokes of a small image
	for( int x = 10; x < 390; x++ ) {
		betweenPixels.Fill( { x, 20, x + 1, 50 }, x % 60 < 40 ? ( x % 60 < 5 ? 200 : 110 ) : 0 );
	}
	CInkImage besideDarkOne = MakePale( letters.Copy( { 160, 0, 400, 60 } ) );
	DrawThickZero( besideDarkOne, 90, 6 );
	CInkImage grain = MakePale( letters );			// what is left of a printed bar
	AddTint( grain, grain.Rect(), 40 );

	const struct {
		const char* name;
		CInkImage line;
		bool isPencil;
	} cases[] = {
		{ "pencil", MakePale( pencil ), true }, { "rules", MakePale( ones ), false }, { "low print", MakePale( print ), false },
		{ "even print", MakePale( evenPrint ), false }, { "thin strokes", betweenPixels, false },
		{ "beside a dark letter", besideDarkOne, false }, { "grain", grain, false },
	};
	for( const auto& test : cases ) {
		CInkImage page( 420, 220 );
		Paste( page, letters, 0, 0 );
		Paste( page, test.line, 0, 100 );
		page.Fill( { 410, 0, 413, 220 } );			// what is left of a dark rule
		CInkImage expected = page;
		if( test.isPencil ) {
			Paste( expected, pencil, 0, 100 );
		}
		DarkenPaleWriting( page );
		EXPECT_TRUE( std::ranges::equal( page.Pixels(), expected.Pixels() ) ) << test.name;
	}
}

// As of a bar that was printed in a coarse gray. What is written there must remain.
TEST( FormSteps, TellsInkFromTheGrainOfADarkTint )
{
	constexpr int size = 2;
	CInkImage image( 400, 200 );
	std::mt19937 random( 1 );
	for( int y = 60; y < 140; y += size ) {
		for( int x = 0; x < image.Width(); x += size ) {
			image.Fill( { x, y, x + size, y + size }, static_cast<uint8_t>( 90 + random() % 80 ) );
		}
	}
	image.Fill( { 200, 80, 205, 120 }, 220 );
	Normalize( image );
	EXPECT_EQ( image.FindInk( image.Rect() ), VObj::CRect( 200, 80, 205, 120 ) );
}

// Its squares are no cells, also where it lies askew and ends in the image.
TEST( FormSteps, FollowsTheStrokesOfSquaredPaper )
{
	CInkImage paper( 900, 220 );
	DrawSquares( paper );
	EXPECT_EQ( CRule::Find( paper, CRule::PaleInk, true ).size(), 4u );
	for( const int columnsPerRow : { 120, 60, 30 } ) {
		EXPECT_TRUE( FindBoxedFields( MakeLevel( Turn( paper, columnsPerRow ) ) ).empty() ) << columnsPerRow;
	}
	CInkImage strip = paper.Copy( { 0, 0, 900, 140 } );		// as high as a large letter
	EraseStrokes( strip, {} );
	EXPECT_TRUE( strip.FindInk( strip.Rect(), CRule::PaleInk ).IsEmpty() );
}

// At any resolution. Other letters tell how high a 1 may be.
TEST( FormSteps, TellsWallsFromOnesByTheirHeight )
{
	constexpr int letterHeight = 48;
	constexpr int frameHeight = 70;
	for( const int scale : { 1, 5 } ) {
		for( const int top : { 20, 23, 26 } ) {
			CInkImage letters( 300, 120 );
			for( const int left : { 30, 80, 130 } ) {
				DrawThickZero( letters, left, top + 10 );
			}
			CInkImage page = Scale( letters, scale );
			const VObj::CRect one{ 200 * scale, ( top + 10 ) * scale, 200 * scale + 3, ( top + 10 + letterHeight ) * scale };
			page.Fill( one );
			const VObj::CRect frame{ 10 * scale, top * scale, 280 * scale, ( top + frameHeight ) * scale };
			DrawBox( page, frame );
			EraseStrokes( page, {} );
			EXPECT_EQ( page.FindInk( one ), one ) << scale << " " << top;
			EXPECT_EQ( page.FindInk( page.Rect() ).right, one.right ) << scale << " " << top;
		}
	}
}

// As a scanner makes them of a pencil's strokes.
TEST( FormSteps, MeasuresLettersOfDots )
{
	constexpr int step = 3;
	CInkImage image( 240, 80 );
	for( int letter = 0; letter < 5; letter++ ) {
		const int left = 20 + 40 * letter;
		for( int row = 0; row < 13; row++ ) {
			const int top = 20 + letter % step + step * row;
			DrawRow( image, { left, top, left + 2, top + 2 }, step, left + 9 );
		}
	}
	const std::vector<CWrittenLine> lines = FindLines( image );
	ASSERT_EQ( lines.size(), 1u );
	EXPECT_EQ( lines[0].LetterHeight, 12 * step + 2 );
}

TEST( FormSteps, TakesNoPaleMarksForALine )
{
	CInkImage image( 70, 90 );
	image.Fill( { 5, 0, 10, 60 } );
	for( const int left : { 20, 40 } ) {
		image.Fill( { left, 0, left + 10, 12 } );
		image.Fill( { left, 61, left + 10, 72 }, 110 );
		image.Fill( { left, 73, left + 10, 82 } );
	}
	EXPECT_EQ( FindLines( image ).size(), 2u );
}

TEST( FormSteps, MeasuresTheLettersBesideAStamp )
{
	constexpr int letterHeight = 40;
	CInkImage image( 500, 200 );
	for( int left = 20; left < 300; left += 35 ) {
		image.Fill( { left, 80, left + 20, 80 + letterHeight } );
	}
	image.Fill( { 350, 20, 480, 180 } );
	const std::vector<CWrittenLine> lines = FindLines( image );
	ASSERT_EQ( lines.size(), 1u );
	EXPECT_EQ( lines[0].LetterHeight, letterHeight );
	EXPECT_EQ( lines[0].BaseLine, 80 + letterHeight );
}

// Bars stand for the letters.
TEST( FormSteps, TellsCellsFromWritingThatIsFarApart )
{
	constexpr int letterHeight = 40;
	const struct {
		std::vector<int> lefts;
		std::vector<int> widths;
		bool standsInCells;
	} cases[] = {
		{ { 10, 68, 115, 160, 260, 318 }, { 20, 4, 10, 20, 20, 4 }, true },			// narrow letters and an empty cell
		{ { 10, 68, 74, 110, 160 }, { 20, 2, 2, 20, 20 }, true },					// a broken stroke
		{ { 10, 34, 58, 82, 132, 182, 262 }, { 4, 4, 4, 30, 30, 30, 30 }, true },	// equal gaps, and a space
		{ { 10, 160, 310 }, { 120, 120, 120 }, false },								// words
		{ { 10, 40, 70, 100 }, { 24, 24, 24, 24 }, false },							// near each other
	};
	for( const auto& test : cases ) {
		CInkImage image( 500, 60 );
		for( size_t i = 0; i < test.lefts.size(); i++ ) {
			for( int k = 0; k < letterHeight * test.widths[i]; k++ ) {
				image.SetBlack( test.lefts[i] + k % test.widths[i], 10 + k / test.widths[i] );
			}
		}
		EXPECT_EQ( FindLines( image ).at( 0 ).StandsInCells, test.standsInCells ) << &test - cases;
	}
}
