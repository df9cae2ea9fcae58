// Fields in block capitals, read through the public interfaces with the committed model data. The letters are clear, and what is
// ambiguous is so by its shape: a ring is O and 0, a bare stroke is I, l and 1. So no case hangs on the data's weights.
#include <HostObjects/PageImage.h>
#include <HostObjects/RecognizerParams.h>
#include <HostObjects/RequestItem.h>
#include <ImageServices/Region.h>
#include <RecognizerHP/inc/IRecognizerSession.h>
#include <Samples/ReadForm/SampleForm.h>
#include <Support/Files.h>
#include <Support/Settings.h>
#include <Support/Trace.h>
#include <Tessel/Languages.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>
#include <string>
#include <string_view>

using namespace VObj;

namespace {

// The width of 903 is 15 cells of 60 and one rule of 3, so the last rule of the comb ends exactly
// at the right edge.
constexpr CRect field{ 20, 20, 923, 110 };
constexpr int baseLine = 90;
constexpr int capitalHeight = 48;
constexpr int cellWidth = 60;
constexpr int ruleWidth = 3;
// Values are darkness, not brightness: 255 is full ink and 0 is none.
constexpr uint8_t black = 255;

enum class TForm {
	Blank,
	Comb,				// printed, and described to the module
	Underlined,			// by the writer, through the feet of the letters; the module isn't told
	Gray				// so faint that the page's own binary rows are white
};

// Returns its width. A '|' is a bare stroke.
int DrawCharacter( CPageImage& page, char character, int left, uint8_t darkness )
{
	// Drawn here and not by DrawWriting, so that the stroke has nothing that tells I, l and 1
	// apart.
	if( character == '|' ) {
		constexpr int penWidth = 5;
		page.Fill( { left, baseLine - capitalHeight, left + penWidth, baseLine }, darkness );
		return penWidth;
	}
	// The letter is placed by the box of its ink, whatever margin the drawing has around it: the
	// left edge comes to left, the lowest row to baseLine - 1.
	const CInkImage image = DrawWriting( { std::string( 1, character ) } );
	const CRect ink = image.FindInk( image.Rect() );
	for( int y = ink.top; y < ink.bottom; y++ ) {
		for( int x = ink.left; x < ink.right; x++ ) {
			if( image.Darkness( x, y ) != 0 ) {
				page.SetPixel( left + x - ink.left, baseLine + y - ink.bottom, darkness );
			}
		}
	}
	return ink.Width();
}

CPtr<CPageImage> DrawPage( std::string_view writing, TForm form )
{
	constexpr int gap = 12;
	constexpr uint8_t grayPaper = 30;
	constexpr uint8_t grayInk = 120;

	const auto page = MakeObject<CPageImage>( field.right + 20, field.bottom + 20, 300 );
	// The paper must be filled before the letters are drawn, or it would cover them.
	if( form == TForm::Gray ) {
		page->Fill( { 0, 0, page->GetWidth(), page->GetHeight() }, grayPaper );
	}
	int left = field.left + gap;
	for( const char character : writing ) {
		// A space isn't drawn; it moves on by 48 + 12, or by one cell in a comb.
		const int width = character == ' ' ? capitalHeight
			: DrawCharacter( *page, character, left, form == TForm::Gray ? grayInk : black );
		// In a comb, character n (from 0) starts at 32 + 60n, 12 pixels behind the left edge of
		// its cell. Elsewhere its own width counts.
		left += form == TForm::Comb ? cellWidth : width + gap;
	}
	if( form == TForm::Underlined ) {
		// Covers rows 89 to 91 and so cuts the lowest ink row of the letters, 89. By now left is
		// behind the last gap, so the rule goes on past the writing.
		page->Fill( { field.left + 2, baseLine - 1, left + capitalHeight, baseLine - 1 + ruleWidth }, black );
	}
	return page;
}

void AddComb( CPageImage& page, CRecognizerRequestItem& item, CHostLineDescription& line )
{
	// Draws a stroke and describes the same rectangle, so that page and description can't differ.
	const auto print = [&page]( const CRect& stroke ) {
		page.Fill( stroke, black );
		return MakeObject<CFrameElement>( MakeObject<Image::CRegion>( stroke ), ruleWidth );
	};
	item.kind = IRecognizerRequestItem::InLooseFrame;
	item.frames->Add( print( { field.left, field.bottom - ruleWidth, field.right, field.bottom } ) );
	// x runs from 20 to 920, which makes 16 rules for 15 cells.
	for( int x = field.left; x < field.right; x += cellWidth ) {
		item.edgeElements->Add( print( { x, field.top, x + ruleWidth, field.bottom } ) );
	}
	const auto geometry = MakeObject<CLineGeometry>();
	geometry->cellWidth = cellWidth;
	geometry->kind = FK_Comb;
	line.geometry = geometry;
}

CPtr<CRecognizerRequestItem> DescribeField( std::string_view writing, TForm form, int paramsId )
{
	const CPtr<CPageImage> page = DrawPage( writing, form );
	const auto item = MakeObject<CRecognizerRequestItem>( page, MakeObject<Image::CRegion>( field ), paramsId );
	// The line is described as 32 pixels high, two thirds of the capitals, from 58 to 90; the
	// limits set below reach to the field's edges.
	const auto line = MakeObject<CHostLineDescription>( field.left, baseLine - capitalHeight * 2 / 3, field.right, baseLine );
	line->upperLimit = field.top;
	line->lowerLimit = field.bottom;
	item->lines->Add( line );
	if( form == TForm::Comb ) {
		AddComb( *page, *item, *line );
	}
	return item;
}

// Without a word on its letters, the language has the English alphabet in both cases.
CPtr<CTextLanguage> MakeLanguage( uint32_t flags, const CPtr<IDictionaryDescription>& dictionary = nullptr,
	const char16_t* letters = nullptr )
{
	const auto language = MakeObject<CLanguageDescription>( Tessel::Languages::GetId( "English" ) );
	language->flags = flags;
	if( letters != nullptr ) {
		language->characterSets[ILanguageDescription::Letters] = CUnicodeSet( letters );
	}
	if( dictionary ) {
		language->dictionaries->Add( dictionary );
	}
	const auto text = MakeObject<CTextLanguage>();
	text->languages->Add( language );
	return text;
}

} // namespace

TEST( BlockCapitals, AreReadInEveryKindOfField )
{
	using enum TForm;
	using enum IRecognizerParams::TCaseMode;
	using enum IRecognizerTextWordVariant::TModelCode;
	using enum ILanguageDescription::TFlags;

	const CTestSharedFiles files;
	// The first word is spelled with a zero, so a ROOF that is read as R0OF shows that this
	// dictionary was followed.
	files.Write( "Dictionaries/User/Parts.txt", "R0OF\nHAND\n" );

	constexpr char16_t capitalsAndDigits[] = u"ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789";
	const uint16_t englishId = Tessel::Languages::GetId( "English" );
	const auto english = CreateTextLanguage( { englishId } );
	const auto anyWords = MakeLanguage( FreeWords );
	const auto listedWords = MakeLanguage( FreeWords, MakeObject<CStandardDictionaryDescription>( englishId ) );
	const auto mixed = MakeLanguage( FreeWords, nullptr, capitalsAndDigits );
	const auto parts = MakeLanguage( FreeWords, MakeObject<CUserDictionaryDescription>( u"Parts" ), capitalsAndDigits );
	// The expression is given without FreeWords. Writing that doesn't match it still gives its
	// letters, but with MC_None, as the case FEB shows.
	const auto matching = [&]( const char16_t* expression ) {
		return MakeLanguage( DictionaryOnly, MakeObject<CRegExpDictionaryDescription>( expression ), capitalsAndDigits );
	};
	const auto date = matching( u"[0-3][0-9](JAN|FEB|MAR|OCT|NOV)(19|20)[0-9]{2}" );

	// The same shapes must be read by what the language allows. A|| is AII with free words and All
	// with the standard dictionary; O|O| is OI01 or 01OI, as the expression asks; in |OOCT|97O the
	// second character must become 0 and the third O.
	const struct {
		const char* writing;
		CPtr<CTextLanguage> language;
		const char* text;
		int modelCode;				// of the first word
		bool isInDictionary;
		TForm form = Blank;
		int caseMode = CM_AsWritten;
	} cases[] = {
		{ "THE BROWN HORSE", english, "THE BROWN HORSE", MC_Word, true },
		{ "THE BROWN HORSE", english, "the brown horse", MC_Word, true, Blank, CM_Lower },
		{ "MARK HALE", anyWords, "MARK HALE", MC_Word, false },

		{ "A||", anyWords, "AII", MC_Word, false },
		{ "B|LL", anyWords, "BILL", MC_Word, false },
		{ "A||", listedWords, "All", MC_Word, true },
		{ "ROOF", mixed, "ROOF", MC_Word, false },
		{ "ROOF", parts, "R0OF", MC_Word, true },

		{ "|OOCT|97O", date, "10OCT1970", MC_RegExp, false },
		{ "FEB", date, "FEB", MC_None, false },
		{ "ROOM 4OO7", anyWords, "ROOM 4007", MC_Word, false },
		{ "O|O|", matching( u"[A-Z]{2}[0-9]{2}" ), "OI01", MC_RegExp, false },
		{ "O|O|", matching( u"[0-9]{2}[A-Z]{2}" ), "01OI", MC_RegExp, false },

		{ "BANK NAME", english, "BANK NAME", MC_Word, true, Comb },
		{ "PAYMENT", english, "PAYMENT", MC_Word, true, Underlined },
		{ "BANK NAME", english, "BANK NAME", MC_Word, true, Gray },
	};
	// Gathers what is traced from here on; any message fails the test at the end.
	const CTestTrace trace;
	const auto session = CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );
	for( const auto& test : cases ) {
		SCOPED_TRACE( testing::Message() << "case " << &test - cases << ": " << test.writing );
		// Lives for one round, so that a gray case doesn't change the next.
		const CTestSetting readsGray( "TavelHP\\RecParams", "RecognizeGrayImages", test.form == Gray ? u"true" : u"false" );
		const auto params = MakeObject<CRecognizerParams>( test.language );
		params->SetOption( IRecognizerParams::RO_ItemsAreApart );
		params->caseMode = test.caseMode;
		params->fieldKind = test.form == Comb ? FK_Comb : FK_Free;
		// The item names its parameters by this id, so they must be registered before
		// RecognizeText and released only after it.
		const int paramsId = session->RegisterParams( params.Ptr() );
		const auto item = DescribeField( test.writing, test.form, paramsId );
		session->RecognizeText( { item.Ptr() }, nullptr );
		session->ReleaseParams( paramsId );

		EXPECT_EQ( ToUtf8( item->result->Text() ).View(), test.text );
		// Without a line there is no word for the Item( 0 ) calls below; the comparison of texts
		// has to report that case.
		if( item->result->lines->Count() != 0 ) {
			const auto& word = dynamic_cast<CRecognizerTextWordVariant&>(
				*item->result->lines->Item( 0 )->GetWords()->Item( 0 )->GetVariants()->Item( 0 ) );
			EXPECT_EQ( word.modelCode, test.modelCode );
			EXPECT_EQ( ( word.flags & IRecognizerTextWordVariant::InDictionary ) != 0, test.isInDictionary );
		}
	}
	EXPECT_EQ( trace.Text(), "" );
}
