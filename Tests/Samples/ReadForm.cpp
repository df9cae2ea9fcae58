// The sample host, run as the program that it is.
#include "DrawnForms.h"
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

// So many that some touch the letters, and one another.
CInkImage AddSpecks( CInkImage image, int seed )
{
	std::mt19937 random( seed );
	for( uint8_t& pixel : image.Pixels() ) {
		pixel = random() % 30 == 0 ? 255 : pixel;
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
		const VObj::CRect digits = plain.FindInk( { 0, 110 * line + 30, plain.Width(), 110 * line + 120 } );
		const int bottom = digits.bottom + ( line == 1 ? 1 : 12 );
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
		{ "dashes that the digits touch", touchedDashes, "31415\n" }, { "brackets", brackets, "31415\n" },
		{ "zeros", zeros, "00000\n" },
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

// Its thin strokes must not go with them.
TEST_F( ReadForm, ReadsACombAmongSpecks )
{
	constexpr int pitch = 64;
	CInkImage comb = DrawWriting( { "31415" }, 2 );
	const VObj::CRect ink = comb.FindInk( comb.Rect() );
	const VObj::CRect frame{ ink.left - 16, ink.bottom - 10, ink.left - 13 + 5 * pitch, ink.bottom + 13 };
	comb.Fill( { frame.left, frame.bottom - 3, frame.right, frame.bottom } );
	DrawRow( comb, { frame.left, frame.top, frame.left + 3, frame.bottom }, pitch, frame.right );
	for( int seed = 1; seed <= 8; seed++ ) {
		EXPECT_EQ( Run( "", ToPbm( AddSpecks( comb, seed ), false ) ), "31415\n" ) << seed;
	}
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
	EXPECT_EQ( Run( "--characters ABCDEFGHIJKLMNOPQRSTUVWXYZ", ToPbm( AddSpecks( above, 1 ), false ) ), "MARTINEZ\n" );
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

TEST_F( ReadForm, ReadsWhatStandsOnSquaredPaper )
{
	CInkImage page = DrawWriting( { "0123456789", "2718281828", "3141592653" } );
	DrawSquares( page );
	EXPECT_EQ( Run( "", ToPgm( page, 255, 0 ) ), numbers );
	EXPECT_EQ( Run( "", ToPgm( Turn( page, 60 ), 255, 0 ) ), numbers );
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
