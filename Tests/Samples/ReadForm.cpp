// The sample host, run as the program that it is.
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
#include <cstdio>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <random>
#include <sys/wait.h>

using testing::ContainsRegex;
using testing::HasSubstr;
using testing::Not;

namespace {

constexpr char numbers[] = "0123456789\n2718281828\n3141592653\n";
const std::string sampleText = numbers + std::string( "THE QUICK BROWN FOX\nJUMPS OVER THE LAZY DOG\n" );

// A graymap, made smaller by taking the mean of so many pixels each way.
std::string ToPgm( const CInkImage& image, int paper, int ink, int reduction = 1 )
{
	const int width = image.Width() / reduction;
	const int height = image.Height() / reduction;
	std::string file = "P5\n# a comment\n" + std::to_string( width ) + " " + std::to_string( height ) + "\n255\n";
	for( int i = 0; i < width * height; i++ ) {
		int sum = 0;
		for( int k = 0; k < reduction * reduction; k++ ) {
			sum += image.Darkness( i % width * reduction + k % reduction, i / width * reduction + k / reduction );
		}
		file += static_cast<char>( paper + ( ink - paper ) * sum / ( 255 * reduction * reduction ) );
	}
	return file;
}

std::string ToPbm( const CInkImage& image, bool isPlain )
{
	std::string file = ( isPlain ? "P1 " : "P4 " ) + std::to_string( image.Width() ) + " "
		+ std::to_string( image.Height() ) + "\n";
	for( int y = 0; y < image.Height(); y++ ) {
		for( int x = 0; x < image.Width(); x++ ) {
			if( isPlain || x % 8 == 0 ) {
				file += isPlain ? '0' : '\0';
			}
			const int bit = ( image.Darkness( x, y ) != 0 ) << ( isPlain ? 0 : 7 - x % 8 );
			file.back() = static_cast<char>( file.back() | bit );
		}
	}
	return file;
}

// Cells of 60 by 75 pixels; a blank leaves one empty.
CInkImage DrawSheet( const std::vector<std::string>& rows )
{
	CInkImage sheet( 60 * int( rows[0].size() ), 75 * int( rows.size() ) );
	for( size_t i = 0; i < rows.size() * rows[0].size(); i++ ) {
		const int row = int( i / rows[0].size() );
		const int column = int( i % rows[0].size() );
		if( rows[row][column] == ' ' ) {
			continue;
		}
		const CInkImage digit = DrawWriting( { rows[row].substr( column, 1 ) } );
		const VObj::CRect ink = digit.FindInk( digit.Rect() );
		for( int y = 0; y < ink.Height(); y++ ) {
			for( int x = 0; x < ink.Width(); x++ ) {
				if( digit.Darkness( ink.left + x, ink.top + y ) != 0 ) {
					sheet.SetBlack( 60 * column + 7 + x, 75 * row + 10 + y );
				}
			}
		}
	}
	return sheet;
}

// Its corners may be round.
void DrawBox( CInkImage& image, const VObj::CRect& box, int radius = 0 )
{
	constexpr int thickness = 3;
	for( int y = box.top; y < box.bottom; y++ ) {
		for( int x = box.left; x < box.right; x++ ) {
			const int dx = std::min( x - box.left, box.right - 1 - x );
			const int dy = std::min( y - box.top, box.bottom - 1 - y );
			const bool isInCorner = std::max( dx, dy ) < radius;
			const double depth = isInCorner ? radius - std::hypot( radius - dx, radius - dy ) : std::min( dx, dy );
			if( 0 <= depth && depth < thickness ) {
				image.SetBlack( x, y );
			}
		}
	}
}

// One image takes the place of what is in the other.
void Paste( CInkImage& image, const CInkImage& part, int left, int top )
{
	for( int y = 0; y < part.Height(); y++ ) {
		std::copy_n( part.Row( y ), part.Width(), image.Row( top + y ) + left );
	}
}

// The same stroke again and again, up to a column.
void DrawRow( CInkImage& image, VObj::CRect stroke, int step, int end )
{
	for( ; stroke.left <= end; stroke.Offset( step, 0 ) ) {
		image.Fill( stroke );
	}
}

// Below all ink that is there.
void AddTint( CInkImage& image, const VObj::CRect& area, uint8_t darkness )
{
	for( int y = area.top; y < area.bottom; y++ ) {
		for( int x = area.left; x < area.right; x++ ) {
			image.SetDarkness( x, y, std::max( image.Darkness( x, y ), darkness ) );
		}
	}
}

// Of pale strokes, below all ink that is there.
void DrawSquares( CInkImage& image )
{
	constexpr int pitch = 59;
	constexpr uint8_t darkness = 110;
	for( int y = 10; y + 2 <= image.Height(); y += pitch ) {
		AddTint( image, { 0, y, image.Width(), y + 2 }, darkness );
	}
	for( int x = 13; x + 2 <= image.Width(); x += pitch ) {
		AddTint( image, { x, 0, x + 2, image.Height() }, darkness );
	}
}

// In black and white, as most programs make it: what a pixel is too dark, those behind and below are lighter.
CInkImage Dither( CInkImage image )
{
	const std::span pixels = image.Pixels();
	const size_t width = image.Width();
	std::vector<int> darkness( pixels.begin(), pixels.end() );
	darkness.resize( pixels.size() + width + 2 );
	for( size_t i = 0; i < pixels.size(); i++ ) {
		pixels[i] = darkness[i] >= CInkImage::InkDarkness ? 255 : 0;
		const int rest = darkness[i] - pixels[i];
		darkness[i + 1] += rest * 7 / 16;
		darkness[i + width - 1] += rest * 3 / 16;
		darkness[i + width] += rest * 5 / 16;
		darkness[i + width + 1] += rest / 16;
	}
	return image;
}

// A word in a font that has two heights.
CInkImage DrawPrint( int letterCount, int smallHeight = 27 )
{
	constexpr int pitch = 24;
	constexpr int height = 27;
	CInkImage print( letterCount * pitch, height );
	for( int i = 0; i < letterCount; i++ ) {
		const int left = i * pitch;
		const int top = i % 3 == 0 ? 0 : height - smallHeight;
		print.Fill( { left, top, left + 4, height } );
		print.Fill( { left + 14, top, left + 18, height } );
		print.Fill( { left, 12, left + 18, 16 } );
	}
	return print;
}

// As it lies askew in a scanner.
CInkImage Turn( const CInkImage& image, int columnsPerRow )
{
	const int height = image.Height();
	CInkImage result( image.Width() + height / columnsPerRow, height + image.Width() / columnsPerRow );
	for( int y = 0; y < height; y++ ) {
		for( int x = 0; x < image.Width(); x++ ) {
			result.SetDarkness( x + ( height - 1 - y ) / columnsPerRow, y + x / columnsPerRow, image.Darkness( x, y ) );
		}
	}
	return result;
}

// As a pencil draws it.
CInkImage MakePale( CInkImage image )
{
	std::ranges::transform( image.Pixels(), image.Pixels().begin(), []( uint8_t pixel ) { return uint8_t( pixel * 2 / 5 ); } );
	return image;
}

// Nearly a box, but for its corners.
void DrawThickZero( CInkImage& image, int left, int top )
{
	constexpr int width = 40;
	constexpr int height = 48;
	for( int y = 0; y < height; y++ ) {
		for( int x = 0; x < width; x++ ) {
			const int dx = std::min( x, width - 1 - x );
			const int dy = std::min( y, height - 1 - y );
			if( dx + dy >= 6 && std::min( dx, dy ) < 9 ) {
				image.SetBlack( left + x, top + y );
			}
		}
	}
}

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

class ReadForm : public testing::Test {
protected:
	CTestFolder folder;

	// All that it prints. The image is the last argument, if there is one.
	std::string Run( std::string arguments, const std::string& image = {}, int expectedStatus = 0,
		const std::string& environment = {} )
	{
		if( !image.empty() ) {
			arguments += " " + Quote( folder.Write( "image", image ) );
		}
		FILE* const pipe = popen( ( environment + " '" READ_FORM_PROGRAM "' " + arguments + " 2>&1" ).c_str(), "r" );
		std::string output;
		for( int c; ( c = std::fgetc( pipe ) ) != EOF; ) {
			output += static_cast<char>( c );
		}
		const int status = pclose( pipe );
		EXPECT_EQ( WIFEXITED( status ) ? WEXITSTATUS( status ) : -1, expectedStatus ) << arguments << ": " << output;
		return output;
	}

	static std::string Quote( const VObj::CUnicodeString& path )
		{ return "'" + std::string( VObj::ToUtf8( path ).View() ) + "'"; }
};

} // namespace

TEST_F( ReadForm, ReadsItsOwnFormWithAndWithoutTheNetwork )
{
	EXPECT_EQ( Run( "" ), sampleText );
	const auto settings = folder.Write( "settings", "Zq\\TaskOptions\\HandprintedUseCnnRecognizer=false\n" );
	EXPECT_EQ( Run( "", {}, 0, "TAVELHP_SETTINGS=" + Quote( settings ) ), sampleText );
}

TEST_F( ReadForm, ReadsLinesOfAnyFormatContrastAndSize )
{
	const CInkImage form = DrawWriting( { "0123456789", "2718281828", "3141592653" } );
	const CInkImage withoutMargins = form.Copy( form.FindInk( form.Rect() ) );
	CInkImage tinted = form;
	AddTint( tinted, tinted.Rect(), 60 );
	int number = 0;
	for( const std::string& image : { ToPbm( form, false ), ToPbm( form, true ), ToPbm( withoutMargins, false ),
		ToPbm( Dither( tinted ), false ), ToPgm( Dither( tinted ), 230, 30 ), ToPgm( form, 0, 255 ),
		ToPgm( form, 120, 10 ), ToPgm( form, 255, 0, 3 ) } )
	{
		EXPECT_EQ( Run( "", image ), numbers ) << number++;
	}
	EXPECT_EQ( Run( "", ToPgm( CInkImage( 50, 50 ), 255, 0 ) ), "" );
}

TEST_F( ReadForm, KeepsFaintStrokesAndPartsThoseThatHaveRunTogether )
{
	// Two strokes with ink between them, a faint one, a broad one, a smudge, and a stroke between two pixels.
	const std::string row = "255 5 130 5 255 255 145 255 255 105 105 105 105 255 255 225 255 255 130 130 255\n";
	const auto file = VObj::ToUtf8( folder.Write( "strokes", "P2 21 3 255\n" + row + row + row ) );
	const CInkImage image = Scale( ReadPnmFile( std::string( file.View() ) ), 4 );
	const auto isInk = [&image]( int x ) { return image.Darkness( x, 6 ) >= 100; };
	int strokeCount = 0;
	for( int x = 1; x < image.Width(); x++ ) {
		strokeCount += !isInk( x - 1 ) && isInk( x );
	}
	EXPECT_EQ( strokeCount, 5 );
}

TEST_F( ReadForm, ReadsWhatStandsInFramesAndBoxes )
{
	const CInkImage plain = DrawWriting( { "0123456789", "2718281828", "3141592653" } );
	CInkImage framed = plain;
	DrawBox( framed, { 8, 8, framed.Width() - 8, framed.Height() - 8 } );
	CInkImage withScannerEdge = plain;
	for( int i = 0; i < 12 * plain.Height(); i++ ) {
		withScannerEdge.SetBlack( i % 12, i / 12 );
	}
	CInkImage fields = plain;
	const VObj::CRect ink = plain.FindInk( plain.Rect() );
	for( int line = 0; line < 3; line++ ) {
		// The second field ends where its digits do, so that some of them touch it.
		const int bottom = plain.FindInk( { 0, 110 * line + 30, plain.Width(), 110 * line + 120 } ).bottom + ( line == 1 ? 1 : 12 );
		DrawBox( fields, { ink.left - 20, 110 * line + 30, ink.right + 20, bottom } );
	}
	CInkImage ruled = plain;						// with a margin, so that all rules are one area
	for( int y = 105; y < ruled.Height(); y += 110 ) {
		ruled.Fill( { 0, y, ruled.Width(), y + 3 } );
	}
	ruled.Fill( { 20, 0, 23, ruled.Height() } );
	for( const CInkImage& image : { framed, withScannerEdge, fields, ruled } ) {
		EXPECT_EQ( Run( "", ToPgm( image, 255, 0 ) ), numbers );
		EXPECT_EQ( Run( "", ToPgm( image, 230, 30, 2 ) ), numbers );
	}
	for( const CInkImage& image : { framed, fields, ruled } ) {
		for( const uint8_t tint : { 15, 40 } ) {
			CInkImage tinted = image;
			AddTint( tinted, tinted.Rect(), tint );
			EXPECT_EQ( Run( "", ToPbm( Dither( tinted ), false ) ), numbers );
		}
	}
}

// What forms print around a few digits, each of which has a cell.
TEST_F( ReadForm, ReadsWhatStandsOnTheUsualBackgrounds )
{
	constexpr int pitch = 80;
	const CInkImage digits = DrawWriting( { "31415" }, 2.5 );
	CInkImage zeros( digits.Width(), digits.Height() );
	for( int i = 0; i < 5; i++ ) {
		DrawThickZero( zeros, 60 + pitch * i, 50 );
	}
	const VObj::CRect ink = digits.FindInk( digits.Rect() );
	const VObj::CRect frame{ ink.left - 20, ink.top - 12, ink.left - 20 + 5 * pitch, ink.bottom + 12 };

	CInkImage boxes = digits;						// whose walls are thicker than their rules
	boxes.Fill( { frame.left, frame.top, frame.right, frame.top + 3 } );
	boxes.Fill( { frame.left, frame.bottom - 3, frame.right, frame.bottom } );
	DrawRow( boxes, { frame.left, frame.top, frame.left + 5, frame.bottom }, pitch, frame.right );
	CInkImage paleBoxes = digits;					// in a grain of which some is just too pale for ink
	for( int y = frame.top; y < frame.bottom; y++ ) {
		for( int x = 0; x < digits.Width(); x++ ) {
			if( boxes.Darkness( x, y ) > digits.Darkness( x, y ) ) {
				paleBoxes.SetDarkness( x, y, ( x + y ) % 6 < 2 ? 85 : 100 );
			}
		}
	}
	CInkImage singleBoxes = digits;
	for( int left = frame.left; left < frame.right; left += pitch ) {
		DrawBox( singleBoxes, { left + 4, frame.top, left + pitch - 4, frame.bottom } );
	}
	CInkImage roundBoxes = digits;
	for( int left = frame.left; left < frame.right; left += pitch ) {
		DrawBox( roundBoxes, { left + 4, frame.top, left + pitch - 4, frame.bottom }, 12 );
	}
	CInkImage shadow = digits;
	DrawBox( shadow, frame );
	shadow.Fill( { frame.left + 6, frame.bottom, frame.right + 6, frame.bottom + 6 } );
	shadow.Fill( { frame.right, frame.top + 6, frame.right + 6, frame.bottom + 6 } );
	CInkImage roundBox = digits;
	DrawBox( roundBox, frame, 12 );
	CInkImage boxOfHalfCircles = digits;
	DrawBox( boxOfHalfCircles, { frame.left - 30, frame.top, frame.right + 30, frame.bottom }, frame.Height() / 2 );
	CInkImage tinted = digits;
	AddTint( tinted, frame, 100 );
	CInkImage onTint = digits;						// white cells
	AddTint( onTint, { 0, 0, digits.Width(), frame.top }, 100 );
	AddTint( onTint, { 0, frame.bottom, digits.Width(), digits.Height() }, 100 );
	for( int left = frame.left; left <= frame.right; left += pitch ) {
		AddTint( onTint, { left - 4, frame.top, left + 4, frame.bottom }, 100 );
	}
	AddTint( onTint, { 0, frame.top, frame.left, frame.bottom }, 100 );
	AddTint( onTint, { frame.right, frame.top, digits.Width(), frame.bottom }, 100 );
	CInkImage belowBar( digits.Width(), digits.Height() + 60 );		// with a white heading
	Paste( belowBar, digits, 0, 60 );
	DrawBox( belowBar, { frame.left, frame.top + 20, frame.right, frame.bottom + 60 } );
	belowBar.Fill( { frame.left, frame.top + 10, frame.right, frame.top + 50 } );
	for( int left = frame.left + 12; left < frame.left + 200; left += 18 ) {
		belowBar.Fill( { left, frame.top + 20, left + 4, frame.top + 40 }, 0 );
	}
	CInkImage comb = digits;
	comb.Fill( { frame.left, frame.bottom - 3, frame.right, frame.bottom } );
	DrawRow( comb, { frame.left, frame.bottom - 20, frame.left + 3, frame.bottom }, pitch, frame.right );
	CInkImage dots = digits;
	DrawRow( dots, { frame.left, frame.bottom - 4, frame.left + 4, frame.bottom }, 10, frame.right );
	CInkImage dotsFarApart = digits;
	DrawRow( dotsFarApart, { frame.left, frame.bottom - 3, frame.left + 3, frame.bottom }, 15, frame.right );
	CInkImage dashes = digits;
	DrawRow( dashes, { frame.left, frame.bottom - 3, frame.left + 16, frame.bottom }, 26, frame.right );
	CInkImage touchedDashes = digits;
	DrawRow( touchedDashes, { frame.left, ink.bottom - 2, frame.left + 14, ink.bottom + 1 }, 22, frame.right );
	CInkImage brackets = digits;
	DrawBox( brackets, frame );
	for( const int top : { frame.top, frame.bottom - 3 } ) {
		brackets.Fill( { frame.left + 16, top, frame.right - 16, top + 3 }, 0 );
	}
	CInkImage atDarkEdge( digits.Width() + 120, digits.Height() );	// which the rules run into
	Paste( atDarkEdge, digits, 0, 0 );
	atDarkEdge.Fill( { digits.Width(), 0, atDarkEdge.Width(), atDarkEdge.Height() } );
	atDarkEdge.Fill( { frame.left, frame.top, digits.Width(), frame.top + 3 } );
	atDarkEdge.Fill( { frame.left, frame.bottom - 3, digits.Width(), frame.bottom } );
	CInkImage belowPrint = digits;					// which the image cuts through
	DrawRow( belowPrint, { frame.left, 0, frame.left + 4, 9 }, 14, frame.left + 200 );
	DrawBox( belowPrint, frame );

	CInkImage framedPage = DrawWriting( { "0123456789", "2718281828", "3141592653" } );
	for( int y = 5; y < framedPage.Height() - 5; y++ ) {	// it lies askew
		DrawRow( framedPage, { 10 + y / 100, y, 12 + y / 100, y + 1 }, framedPage.Width() - 25, framedPage.Width() - 10 );
	}

	const struct {
		const char* name;
		CInkImage field;
		const char* text;
	} cases[] = {
		{ "boxes", boxes, "31415\n" }, { "boxes askew", Turn( boxes, 35 ), "31415\n" }, { "pale boxes", paleBoxes, "31415\n" },
		{ "single boxes", singleBoxes, "31415\n" }, { "round single boxes", roundBoxes, "31415\n" },
		{ "box with a shadow", shadow, "31415\n" }, { "round box", roundBox, "31415\n" },
		{ "box that ends in half circles", boxOfHalfCircles, "31415\n" }, { "tint", tinted, "31415\n" },
		{ "white cells on a tint", onTint, "31415\n" }, { "below a dark bar", belowBar, "31415\n" },
		{ "thin frame of a page", framedPage, numbers },
		{ "comb", comb, "31415\n" }, { "dots", dots, "31415\n" }, { "dots far apart", dotsFarApart, "31415\n" },
		{ "dashes", dashes, "31415\n" },
		{ "dashes that the digits touch", touchedDashes, "31415\n" }, { "brackets", brackets, "31415\n" }, { "zeros", zeros, "00000\n" },
		{ "at a dark edge", atDarkEdge, "31415\n" }, { "below print", belowPrint, "31415\n" },
	};
	for( const auto& test : cases ) {
		EXPECT_EQ( Run( "", ToPgm( test.field, 255, 0 ) ), test.text ) << test.name;
		EXPECT_EQ( Run( "", ToPgm( test.field, 230, 30, 2 ) ), test.text ) << test.name;
	}
}

// At 150 dots per inch a wall is thinner than a pixel. It lies between two of them, has gaps, and leans.
TEST_F( ReadForm, ReadsRowsOfCellsWithPaleWalls )
{
	constexpr int pitch = 79;
	constexpr int cellCount = 7;
	CInkImage form = DrawWriting( { "31415", "92653" }, 2.5 );
	const VObj::CRect ink = form.FindInk( { 0, 0, form.Width(), 100 } );
	for( const int top : { ink.top - 20, ink.top + 90 } ) {
		const VObj::CRect field{ ink.left - 20, top, ink.left - 20 + cellCount * pitch, top + 80 };
		for( int x = field.left; x < std::min( field.right, form.Width() ); x++ ) {
			for( const int y : { field.top + x / 60, field.bottom + x / 60 } ) {
				form.SetDarkness( x, y, std::max<uint8_t>( form.Darkness( x, y ), 200 ) );
			}
		}
		for( int i = 0; i < 80 * ( cellCount + 1 ); i++ ) {
			const int x = field.left + i / 80 * pitch - i % 80 / 60;
			const int y = field.top + i % 80 + x / 60;
			if( i % 11 != 0 && x < form.Width() ) {
				form.SetDarkness( x, y, std::max<uint8_t>( form.Darkness( x, y ), 220 ) );
			}
		}
	}
	EXPECT_EQ( Run( "", ToPgm( form, 240, 20, 2 ) ), "31415\n92653\n" );
}

// At any resolution.
TEST_F( ReadForm, FindsBoxesThatEndInHalfCircles )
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
TEST_F( ReadForm, TakesRoundBoxesOfOneRowForCells )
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
TEST_F( ReadForm, ErasesRoundCornersWithoutTheLetterInThem )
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
TEST_F( ReadForm, TakesNoStrokeBesideTheWallOfACellForAnotherOne )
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
TEST_F( ReadForm, FindsDottedWallsInTheGrainOfPaper )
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
TEST_F( ReadForm, FindsWallsBetweenWritingAndTheNextBox )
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
TEST_F( ReadForm, FindsTheCellsBetweenDarkBars )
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

// Its strokes meet the box, and look like the teeth of a comb, like rows of small round cells, or like dotted walls.
TEST_F( ReadForm, FindsABoxAmongHatching )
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
TEST_F( ReadForm, TakesNoStrokeOfALetterForAWall )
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
TEST_F( ReadForm, TakesNoFeetOfSmallLettersForABox )
{
	CInkImage letters( 140, 70 );
	for( const int top : { 20, 47 } ) {
		DrawRow( letters, { 24, top, 30, top + 2 }, 8, 108 );
	}
	for( const int left : { 24, 108 } ) {
		letters.Fill( { left, 20, left + 2, 49 } );
	}
	EXPECT_TRUE( FindBoxedFields( letters ).empty() );
}

// They would be one number if each cell were for a single digit. An empty cell doesn't change that.
TEST_F( ReadForm, ReadsNumbersOfATableApart )
{
	constexpr int cellWidth = 160;
	CInkImage table( 3 * cellWidth + 40, 100 );
	int left = 20;
	for( const char* const number : { "314", "", "265" } ) {
		const CInkImage digits = DrawWriting( { number } );
		Paste( table, digits.Copy( digits.FindInk( digits.Rect() ) ), left + 12, 23 );
		DrawBox( table, { left, 15, left + cellWidth + 3, 87 } );
		left += cellWidth;
	}
	EXPECT_EQ( Run( "", ToPgm( table, 255, 0 ) ), "314 265\n" );
}

TEST_F( ReadForm, ReadsWritingThatTouchesPrintedStrokes )
{
	constexpr int thickness = 3;
	constexpr int pitch = 80;
	constexpr int length = 6 * pitch;
	const CInkImage plain = DrawWriting( { "31415" }, 2.5 );
	const VObj::CRect ink = plain.FindInk( plain.Rect() );
	const struct {
		int rule;									// below the digits, or through them
		int height;
		int wallStep;
		bool hasUpperRule;
	} cases[] = {
		{ ink.bottom - 2, 50, length, true },		// a frame
		{ ink.bottom - 6, 50, pitch, true },		// boxes
		{ ink.bottom - 16, 70, pitch, true },		// that the digits hang out of
		{ ink.bottom - 2, 16, pitch, false },		// combs
		{ ink.bottom + 8, 40, pitch, false },
	};
	for( const auto& test : cases ) {
		CInkImage field = plain;
		const VObj::CRect frame{ ink.left - 20, test.rule - test.height, ink.left - 20 + length, test.rule };
		field.Fill( { frame.left, frame.bottom, frame.right, frame.bottom + thickness } );
		if( test.hasUpperRule ) {
			field.Fill( { frame.left, frame.top, frame.right, frame.top + thickness } );
		}
		for( int x = frame.left; x <= frame.right; x += test.wallStep ) {
			field.Fill( { x, frame.top, x + thickness, frame.bottom + thickness } );
		}
		EXPECT_EQ( Run( "", ToPgm( field, 255, 0 ) ), "31415\n" ) << &test - cases;
		EXPECT_EQ( Run( "", ToPgm( field, 230, 30, 2 ) ), "31415\n" ) << &test - cases;
	}
}

TEST_F( ReadForm, ReadsACombOfTwoCellsThatLiesAskew )
{
	CInkImage comb = DrawWriting( { "25" }, 2 );
	const VObj::CRect ink = comb.FindInk( comb.Rect() );
	for( int x = ink.left - 15; x < ink.left + 130; x += 64 ) {
		comb.Fill( { x, ink.top, x + 3, ink.bottom + 10 } );
	}
	comb.Fill( { ink.left - 15, ink.bottom + 10, ink.left + 116, ink.bottom + 13 } );
	EXPECT_EQ( Run( "", ToPgm( Turn( comb, 50 ), 230, 30, 2 ) ), "25\n" );
}

TEST_F( ReadForm, ReadsWhatStandsInDottedBoxes )
{
	constexpr int step = 12;
	constexpr int pitch = 7 * step;
	CInkImage field = DrawWriting( { "31415" }, 2.5 );
	const VObj::CRect ink = field.FindInk( field.Rect() );
	const VObj::CRect frame{ ink.left - 20, ink.bottom + 8 - pitch, ink.left - 20 + 6 * pitch, ink.bottom + 8 };
	for( int x = frame.left; x < frame.right; x += step ) {
		field.Fill( { x, frame.top, x + step / 2, frame.top + 3 } );
		field.Fill( { x, frame.bottom, x + step / 2, frame.bottom + 3 } );
	}
	for( int x = frame.left; x <= frame.right; x += pitch ) {
		for( int y = frame.top; y < frame.bottom; y += step ) {
			field.Fill( { x, y, x + 3, y + step / 2 } );
		}
	}
	EXPECT_EQ( Run( "", ToPgm( field, 255, 0 ) ), "31415\n" );
}

TEST_F( ReadForm, LeavesOutPrintedWordsBesideTheWriting )
{
	const CInkImage label = DrawPrint( 6 );
	const CInkImage writing = DrawWriting( { "MARTINEZ" } );
	const VObj::CRect ink = writing.FindInk( writing.Rect() );
	CInkImage above = writing;
	Paste( above, label, ink.left, ink.top - label.Height() - 6 );
	CInkImage beside( label.Width() + writing.Width(), writing.Height() );
	Paste( beside, writing, label.Width(), 0 );
	Paste( beside, label, 9, ink.bottom - label.Height() );
	for( const CInkImage& field : { above, beside } ) {
		for( const int reduction : { 1, 3 } ) {
			EXPECT_EQ( Run( "--characters ABCDEFGHIJKLMNOPQRSTUVWXYZ", ToPgm( field, 240, 20, reduction ) ), "MARTINEZ\n" );
		}
	}
}

// Bars stand for the letters.
TEST_F( ReadForm, TellsPrintFromEvenWriting )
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

// A bracket before each line but one, where writing may have hidden it.
TEST_F( ReadForm, LeavesOutMarksThatAFormRepeats )
{
	constexpr int lineCount = 8;
	CInkImage page = DrawWriting( std::vector<std::string>( lineCount, "314" ) );
	std::string text;
	for( int i = 0; i < lineCount; i++ ) {
		const int top = 45 + 110 * i;
		if( i != 2 ) {
			page.Fill( { 15, top, 19, top + 55 } );
			page.Fill( { 15, top, 28, top + 4 } );
			page.Fill( { 15, top + 51, 28, top + 55 } );
		}
		text += "314\n";
	}
	EXPECT_EQ( Run( "", ToPgm( page, 255, 0 ) ), text );
	EXPECT_EQ( Run( "", ToPgm( page, 230, 30, 2 ) ), text );
}

// All of them are the same upright stroke. A person is never so exact, not even where each has a cell.
TEST_F( ReadForm, TellsRepeatedMarksFromRowsOfOnes )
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

// The print is as high as the writing. Fields side by side are one line, though the page lies askew.
TEST_F( ReadForm, ReadsTheWritingOfAFormAlone )
{
	CInkImage form( 1100, 560 );
	const CInkImage line = Scale( DrawPrint( 22, 20 ), 1.8 );
	const CInkImage label = Scale( DrawPrint( 4, 20 ), 1.8 );
	for( int i = 0; i < 4; i++ ) {
		Paste( form, line, 40, 10 + 65 * i );
	}
	const std::vector<std::string> texts = { "31415", "92653", "27182", "81828" };
	for( int i = 0; i < std::ssize( texts ); i++ ) {
		const CInkImage digits = DrawWriting( { texts[i] } );
		const VObj::CRect ink = digits.FindInk( digits.Rect() );
		const int left = 20 + i % 2 * 540;
		const int top = 310 + i / 2 * 120;
		Paste( form, label, left, top + 12 );
		Paste( form, digits.Copy( ink ), left + 230, top + 10 );
		DrawBox( form, { left + 210, top, left + 500, top + 75 } );
	}
	EXPECT_EQ( Run( "", ToPgm( Turn( form, 60 ), 230, 30, 2 ) ), "31415 92653\n27182 81828\n" );
}

// The strokes of the large letters are long beside the small ones, but they are thick.
TEST_F( ReadForm, ReadsLargeLettersBesideSmallPrint )
{
	const CInkImage print = DrawWriting( { "PLEASE FILL IN YOUR NAME", "OR LEAVE THIS LINE EMPTY" } );
	const CInkImage small = Scale( print, 0.4 );
	const CInkImage name = DrawWriting( { "HEDDIE" } );
	CInkImage field( std::max( small.Width(), name.Width() ), small.Height() + name.Height() );
	Paste( field, small, 0, 0 );
	Paste( field, name, 0, small.Height() );
	EXPECT_THAT( Run( "--characters ABCDEFGHIJKLMNOPQRSTUVWXYZ", ToPgm( field, 255, 0 ) ), HasSubstr( "\nHEDDIE\n" ) );
}

TEST_F( ReadForm, LeavesOutTheDarkEdgeOfAFieldThatWasCutOut )
{
	const CInkImage plain = DrawWriting( { "31415" } );
	for( const VObj::CRect& edge : { VObj::CRect{ 0, 0, plain.Width(), 12 }, VObj::CRect{ 0, 0, 12, plain.Height() } } ) {
		CInkImage field = plain;
		field.Fill( edge, 150 );
		EXPECT_EQ( Run( "", ToPgm( field, 230, 30 ) ), "31415\n" );
	}
	CInkImage field( plain.Width() + 22, plain.Height() + 14 );		// the scanner has seen its lid on two sides of the paper
	field.Fill( field.Rect(), 240 );
	Paste( field, plain, 22, 14 );
	EXPECT_EQ( Run( "", ToPgm( field, 255, 0 ) ), "31415\n" );
}

// It is much higher than letters, and by its measure these would be the dots of a line.
TEST_F( ReadForm, LeavesOutTheDarkEdgeOfAPage )
{
	constexpr int lineCount = 12;
	CInkImage page = DrawWriting( std::vector<std::string>( lineCount, "31415" ) );
	for( int y = 0; y < page.Height(); y++ ) {		// it lies askew
		page.Fill( { 0, y, 8 + y / 200, y + 1 } );
	}
	std::string text;
	for( int i = 0; i < lineCount; i++ ) {
		text += "31415\n";
	}
	EXPECT_EQ( Run( "", ToPgm( page, 255, 0 ) ), text );
}

// They are as straight as the walls of their box, but not so high.
TEST_F( ReadForm, ReadsThinOnesInABox )
{
	CInkImage field( 420, 120 );
	DrawBox( field, { 5, 5, 415, 115 } );
	for( const int left : { 60, 130, 200, 270, 340 } ) {
		field.Fill( { left, 25, left + 3, 95 } );
	}
	EXPECT_EQ( Run( "", ToPgm( field, 255, 0 ) ), "11111\n" );
}

// It has as much ink as a dark bar.
TEST_F( ReadForm, ReadsALoneOneBelowABox )
{
	CInkImage page( 500, 300 );
	DrawBox( page, { 20, 20, 480, 130 } );
	Paste( page, DrawWriting( { "314" } ).Copy( { 45, 45, 180, 105 } ), 60, 45 );
	page.Fill( { 200, 200, 205, 250 } );
	EXPECT_EQ( Run( "", ToPgm( page, 255, 0 ) ), "314\n1\n" );
}

// Its walls are no ones, though it is higher than all that is written in it.
TEST_F( ReadForm, ReadsAFewDigitsInALargeFrame )
{
	CInkImage page( 900, 600 );
	DrawBox( page, { 30, 30, 870, 570 } );
	Paste( page, DrawWriting( { "314" } ), 300, 250 );
	EXPECT_EQ( Run( "", ToPgm( page, 255, 0 ) ), "314\n" );
}

// They aren't the dashes of an upright line.
TEST_F( ReadForm, ReadsOnesThatStandBelowOneAnother )
{
	const CInkImage page = DrawWriting( std::vector<std::string>( 6, "31415" ) );
	EXPECT_EQ( Run( "", ToPgm( page, 255, 0, 3 ) ), "31415\n31415\n31415\n31415\n31415\n31415\n" );

	CInkImage thinOnes( 420, 340 );
	for( const int top : { 25, 135, 245 } ) {
		DrawRow( thinOnes, { 60, top, 63, top + 70 }, 70, 340 );
	}
	EXPECT_EQ( Run( "", ToPgm( thinOnes, 255, 0 ) ), "11111\n11111\n11111\n" );
}

TEST_F( ReadForm, PartsLinesThatTouch )
{
	constexpr int pitch = 52;
	const std::vector<std::string> lines = { "0123456789012345", "2718281828459045", "3141592653589793" };
	CInkImage page( DrawWriting( lines ).Width(), 300 );
	for( int i = 0; i < std::ssize( lines ); i++ ) {
		const CInkImage line = DrawWriting( { lines[i] } );
		for( int y = 0; y < line.Height(); y++ ) {
			for( int x = 0; x < line.Width(); x++ ) {
				if( line.Darkness( x, y ) != 0 ) {
					page.SetBlack( x, y + pitch * i );
				}
			}
		}
	}
	EXPECT_EQ( Run( "", ToPgm( page, 255, 0 ) ), lines[0] + "\n" + lines[1] + "\n" + lines[2] + "\n" );
}

// No row between their lines is free of ink.
TEST_F( ReadForm, ReadsColumnsWhoseLinesStandAtDifferentHeights )
{
	constexpr int pitch = 60;
	const struct {
		const char* text;
		int left;
		int top;
	} columns[] = { { "31415", 20, 20 }, { "92653", 400, 20 + pitch / 2 }, { "27182", 780, 20 } };
	CInkImage page( 1100, 330 );
	for( int i = 0; i < 3; i++ ) {
		for( const auto& column : columns ) {
			const CInkImage line = DrawWriting( { column.text } );
			Paste( page, line.Copy( line.FindInk( line.Rect() ) ), column.left, column.top + pitch * i );
		}
	}
	EXPECT_EQ( Run( "", ToPgm( page, 255, 0 ) ), "31415 27182\n92653\n31415 27182\n92653\n31415 27182\n92653\n" );
}

// Bars stand for the letters of three lines, whose tails reach into the next one, and for what is behind a wide gap.
TEST_F( ReadForm, TellsColumnsFromGapsInLines )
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

// Behind the gap of each line they are in pieces, which stand at other heights than the whole ones.
TEST_F( ReadForm, TakesNoGrainyLettersForAColumn )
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

TEST_F( ReadForm, RegistersItsParametersForEachKindOfFieldAsLongAsItNeedsThem )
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
TEST_F( ReadForm, ErasesDustButKeepsTheGrainOfAPencil )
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

// Also where another pen has written in the next line.
TEST_F( ReadForm, ReadsAPencilBesideBlackPrint )
{
	const CInkImage line = DrawWriting( { "31415" } );
	CInkImage form( line.Width() + 40, 3 * line.Height() + 60 );
	Paste( form, MakePale( line ), 20, 0 );
	Paste( form, line, 20, line.Height() );
	Paste( form, MakePale( line ), 20, 2 * line.Height() + 20 );
	DrawBox( form, { 10, 2 * line.Height() + 10, form.Width() - 10, form.Height() - 10 } );
	for( const int reduction : { 1, 2, 3 } ) {
		EXPECT_EQ( Run( "", ToPgm( form, 240, 20, reduction ) ), "31415\n31415\n31415\n" ) << reduction;
	}
}

TEST_F( ReadForm, TellsAPencilFromPalePrint )
{
	CInkImage letters( 400, 60 );
	for( const int left : { 10, 90, 170 } ) {
		DrawThickZero( letters, left, 6 );
	}
	CInkImage pencil = letters;
	pencil.Fill( { 142, 6, 146, 54 } );				// a one
	pencil.Fill( { 218, 10, 226, 14 } );			// a loose part
	CInkImage ones( 400, 60 );						// what is left of rules
	DrawRow( ones, { 10, 6, 13, 54 }, 60, 390 );
	CInkImage print( 400, 60 );
	DrawRow( print, { 10, 20, 22, 38 }, 20, 390 );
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
		{ "thin strokes", betweenPixels, false }, { "beside a dark letter", besideDarkOne, false }, { "grain", grain, false },
	};
	for( const auto& test : cases ) {
		CInkImage page( 400, 160 );
		Paste( page, letters, 0, 0 );
		Paste( page, test.line, 0, 100 );
		CInkImage expected = page;
		if( test.isPencil ) {
			Paste( expected, pencil, 0, 100 );
		}
		DarkenPaleWriting( page );
		EXPECT_TRUE( std::ranges::equal( page.Pixels(), expected.Pixels() ) ) << test.name;
	}
}

// As of a bar that was printed in a coarse gray. What is written there must remain.
TEST_F( ReadForm, TellsInkFromTheGrainOfADarkTint )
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
TEST_F( ReadForm, FollowsTheStrokesOfSquaredPaper )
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

TEST_F( ReadForm, ReadsWhatStandsOnSquaredPaper )
{
	CInkImage page = DrawWriting( { "0123456789", "2718281828", "3141592653" } );
	DrawSquares( page );
	EXPECT_EQ( Run( "", ToPgm( page, 255, 0 ) ), numbers );
	EXPECT_EQ( Run( "", ToPgm( Turn( page, 60 ), 255, 0 ) ), numbers );
}

// At any resolution. Other letters tell how high a 1 may be.
TEST_F( ReadForm, TellsWallsFromOnesByTheirHeight )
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
TEST_F( ReadForm, MeasuresLettersOfDots )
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

TEST_F( ReadForm, TakesNoPaleMarksForALine )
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

TEST_F( ReadForm, MeasuresTheLettersBesideAStamp )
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

// The base line is that of most bars, the height that of the high ones: together they begin in the line above.
TEST_F( ReadForm, ReadsALineOfVeryUnequalHeightsBelowAnotherOne )
{
	CInkImage image( 200, 130 );
	for( int i = 0; i < 5; i++ ) {
		image.Fill( { 20 + 30 * i, 15 + 5 * ( i % 3 ), 30 + 30 * i, 55 } );
		image.Fill( { 20 + 30 * i, 60, 30 + 30 * i, i < 3 ? 85 : 110 } );
	}
	EXPECT_THAT( Run( "", ToPgm( image, 255, 0 ) ), Not( HasSubstr( "error" ) ) );
}

// Neither of its levels is the usual one.
TEST_F( ReadForm, ReadsNothingOnAPageThatIsHalfBlack )
{
	CInkImage page( 100, 100 );
	page.Fill( { 0, 0, 100, 50 } );
	EXPECT_EQ( Run( "", ToPgm( page, 255, 0 ) ), "" );
}

TEST_F( ReadForm, PassesOverMarksOfOnePixelsHeight )
{
	CInkImage image( 200, 120 );
	for( int i = 0; i < 9; i++ ) {
		image.Fill( { 20 + 15 * i, 10, 25 + 15 * i, 70 } );
		image.Fill( { 20 + 8 * i, 92 + i, 25 + 8 * i, 93 + i } );
	}
	EXPECT_THAT( Run( "", ToPgm( image, 255, 0 ) ), Not( HasSubstr( "error" ) ) );
}

// Bars stand for the letters.
TEST_F( ReadForm, TellsCellsFromWritingThatIsFarApart )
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

// Small and blurred, as a form scanned at 90 dpi, on paper that has a grain and is darker towards the right.
TEST_F( ReadForm, ReadsFieldsOfPoorScans )
{
	constexpr int reduction = 4;
	const struct {
		const char* text;
		double pitch;
	} cases[] = { { "MARTINEZ", 1.3 }, { "HELEN", 2.2 }, { "SAN JOSE", 1.3 } };
	for( const auto& test : cases ) {
		const CInkImage writing = DrawWriting( { test.text }, test.pitch );
		std::string image = ToPgm( writing, 230, 60, reduction );
		const int width = writing.Width() / reduction;
		const size_t size = size_t( width ) * ( writing.Height() / reduction );
		std::mt19937 random( 1 );
		for( size_t i = 0; i < size; i++ ) {
			char& pixel = image[image.size() - size + i];
			const int shade = int( i % width ) * 80 / width;
			pixel = static_cast<char>( static_cast<uint8_t>( pixel ) - shade + int( random() % 21 ) - 10 );
		}
		EXPECT_EQ( Run( "--characters ABCDEFGHIJKLMNOPQRSTUVWXYZ", image ), std::string( test.text ) + "\n" );
	}
}

TEST_F( ReadForm, ReadsSmallWritingOnAPageTooLargeToBeEnlarged )
{
	constexpr int reduction = 3;
	const CInkImage writing = DrawWriting( { "0123456789" } );
	const std::string image = ToPgm( writing, 255, 0, reduction );
	const int width = writing.Width() / reduction;
	constexpr int height = 15100;
	const std::string header = "P5 " + std::to_string( width ) + " " + std::to_string( height ) + " 255\n";
	std::string page = image.substr( image.size() - size_t( width ) * ( writing.Height() / reduction ) );
	page.resize( size_t( width ) * height, '\xff' );
	EXPECT_EQ( Run( "", header + page ), "0123456789\n" );
}

TEST_F( ReadForm, ReadsCellsOfBothPolarities )
{
	const CInkImage sheet = DrawSheet( { "01234 ", "56 789" } );
	EXPECT_EQ( Run( "--cells 60x75", ToPgm( sheet, 255, 0 ) ), "01234 \n56 789\n" );
	EXPECT_EQ( Run( "--cells 20x25", ToPgm( sheet, 0, 255, 3 ) ), "01234 \n56 789\n" );
	EXPECT_THAT( Run( "--cells 60x75 --characters 01", ToPgm( sheet, 255, 0 ) ),
		ContainsRegex( "^01[01 ]*\n[01 ]*\n$" ) );
}

TEST_F( ReadForm, NamesAGraphemeAsTheCharactersOfTheRequestDo )
{
	const std::string letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";
	EXPECT_EQ( Run( "--cells 60x75 --characters " + letters, ToPgm( DrawSheet( { letters } ), 255, 0 ) ), letters + "\n" );
	CInkImage sheet = DrawSheet( { "O " } );
	for( int i = 0; i < 4 * 45; i++ ) {
		sheet.SetBlack( 90 + i % 4, 10 + i / 4 );
	}
	EXPECT_EQ( Run( "--cells 60x75", ToPgm( sheet, 255, 0 ) ), "01\n" );
	EXPECT_EQ( Run( "--cells 60x75 --characters " + letters, ToPgm( sheet, 255, 0 ) ), "OI\n" );
}

// The only letter that the network for digits knows.
TEST_F( ReadForm, ReadsAnXWhereAllElseIsDigits )
{
	EXPECT_EQ( Run( "--characters 0123456789X", ToPgm( DrawWriting( { "3141X" } ), 255, 0 ) ), "3141X\n" );
	EXPECT_EQ( Run( "--characters 0123456789X-", ToPgm( DrawWriting( { "31-41X" } ), 255, 0 ) ), "31-41X\n" );
}

TEST_F( ReadForm, ReadsWordsWithADictionaryAndWarnsOfAMissingOne )
{
	const std::string image = ToPgm( DrawWriting( { "BANK NAME" } ), 255, 0 );
	EXPECT_EQ( Run( "--dictionary English", image ), "BANK NAME\n" );
	EXPECT_THAT( Run( "--dictionary Finnish", image ), ContainsRegex( "^ReadForm: warning: .*Finnish.*BANK NAME\n$" ) );
}

TEST_F( ReadForm, PrintsVariantsWithConfidences )
{
	EXPECT_THAT( Run( "--variants --cells 60x75", ToPgm( DrawSheet( { "38" } ), 255, 0 ) ),
		ContainsRegex( "^38\n  3:[0-9]+( [0-9]:-?[0-9]+)+\n  8:[0-9]+( [0-9]:-?[0-9]+)+\n$" ) );
	EXPECT_THAT( Run( "--variants", ToPgm( DrawWriting( { "38" } ), 255, 0 ) ),
		ContainsRegex( "^38\n  3:[0-9]+[^\n]*\n  8:[0-9]+" ) );
}

TEST_F( ReadForm, TellsWhatIsWrong )
{
	const struct {
		const char* arguments;
		const char* image;
		const char* message;
	} cases[] = {
		{ "--fast", "", "there is no option --fast" },
		{ "--cells", "", "--cells needs a value" },
		{ "--characters ''", "", "--characters needs a value" },
		{ "--dictionary Elvish", "", "there is no language Elvish" },
		{ "--cells 20", "", "--cells needs a size" },
		{ "--cells 20x-1", "", "--cells needs a size" },
		{ "--cells 99999999999x1", "", "--cells needs a size" },
		{ "--cells 20x20", "", "--cells needs an image" },
		{ "--cells 2x2", "P1 3 2 000000", "3x2 pixels aren't whole cells" },
		{ "a b", "", "only one image" },
		{ "/no/such/file", "", "/no/such/file: the file can't be opened" },
		{ "", "GIF89a", "image: this is no PBM or PGM image" },
		{ "", "P5 x", "image: the image is damaged" },
		{ "", "P5 0 5 255 ", "a size or a range of grays" },
		{ "", "P5 32000 32000 255 abc", "image: the image ends too early" },
	};
	for( const auto& test : cases ) {
		EXPECT_THAT( Run( test.arguments, test.image, 1 ), HasSubstr( test.message ) );
	}
	EXPECT_THAT( Run( "--variants --help" ), HasSubstr( "--cells WxH" ) );
}
