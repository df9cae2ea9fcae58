// Signs between drawn letters and digits, read through the public interfaces with the committed model data, and words that go on in
// the next line.
#include <HostObjects/PageImage.h>
#include <HostObjects/RecognizerParams.h>
#include <HostObjects/RequestItem.h>
#include <ImageServices/Region.h>
#include <RecognizerHP/inc/IRecognizerSession.h>
#include <Samples/ReadForm/SampleForm.h>
#include <Support/Trace.h>
#include <Tessel/Languages.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>
#include <string>
#include <vector>

using namespace VObj;

// The lines stand where DrawWriting puts them.
static CPtr<CRecognizerRequestItem> DescribePage( const std::vector<std::string>& writing, int paramsId )
{
	constexpr int firstBaseLine = 95;
	constexpr int pitch = 110;
	constexpr int smallLetters = 30;

	const CInkImage drawn = DrawWriting( writing );
	const auto page = MakeObject<CPageImage>( drawn.Width(), drawn.Height(), 300 );
	for( int y = 0; y < drawn.Height(); y++ ) {
		for( int x = 0; x < drawn.Width(); x++ ) {
			page->SetPixel( x, y, drawn.Darkness( x, y ) );
		}
	}
	const auto item = MakeObject<CRecognizerRequestItem>( page, MakeObject<Image::CRegion>( drawn.Rect() ), paramsId );
	for( int i = 0; i < std::ssize( writing ); i++ ) {
		const int baseLine = firstBaseLine + i * pitch;
		const CRect ink = drawn.FindInk( { 0, baseLine - pitch / 2, drawn.Width(), baseLine + pitch / 2 } );
		item->lines->Add( MakeObject<CHostLineDescription>( ink.left, baseLine - smallLetters, ink.right, baseLine ) );
	}
	return item;
}

TEST( Signs, AreReadBetweenLettersAndDigits )
{
	using enum IRecognizerTextWordVariant::TModelCode;
	using enum IRecognizerTextWordVariant::TFlags;

	const uint16_t englishId = Tessel::Languages::GetId( "English" );
	const auto english = CreateTextLanguage( { englishId } );
	const auto names = CreateTextLanguage( { englishId } );
	names->characterSets[ITextLanguage::ExcludedCharacters] = CUnicodeSet( u"0123456789/" );
	const struct {
		std::vector<std::string> writing;
		CPtr<CTextLanguage> language;
		const char* text;
		int modelCode;				// of the first word
		uint32_t flags;				// of the last word in the first line
	} cases[] = {
		{ { "JEAN-MICHEL" }, names, "JEAN-MICHEL", MC_Word, 0 },
		{ { "O'NEIL" }, names, "O'NEIL", MC_Word, 0 },
		{ { "12/03/1970" }, english, "12/03/1970", MC_Number, 0 },
		{ { "12.03.1970" }, english, "12.03.1970", MC_Number, 0 },
		{ { "1,250.00" }, english, "1,250.00", MC_Number, 0 },
		{ { "12:30" }, english, "12:30", MC_Number, 0 },
		{ { "PAUL ST." }, english, "PAUL ST.", MC_Word, Abbreviation | InDictionary },
		{ { "THE NAME, THE HAND" }, english, "THE NAME, THE HAND", MC_Word, InDictionary },
		{ { "THE PAY-", "MENT WAS" }, english, "THE PAY\u00AC\nMENT WAS", MC_Word, ContinuesOnNextLine | InDictionary },
		// No dictionary has it, so the hyphen may be the name's own; either way no space follows.
		{ { "THE MARY-", "LOU WAS" }, english, "THE MARY-\nLOU WAS", MC_Word, JoinedToNext },
	};
	const CTestTrace trace;
	const auto session = CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );
	for( const auto& test : cases ) {
		SCOPED_TRACE( test.text );
		const auto params = MakeObject<CRecognizerParams>( test.language );
		params->SetOption( IRecognizerParams::RO_ItemsAreApart );
		params->caseMode = IRecognizerParams::CM_Upper;
		const int paramsId = session->RegisterParams( params.Ptr() );
		const auto item = DescribePage( test.writing, paramsId );
		session->RecognizeText( { item.Ptr() }, nullptr );
		session->ReleaseParams( paramsId );

		EXPECT_EQ( ToUtf8( item->result->Text() ).View(), test.text );
		ASSERT_NE( item->result->lines->Count(), 0 );
		const auto words = item->result->lines->Item( 0 )->GetWords();
		const auto readingOf = [&]( int word ) {
			return dynamic_cast<const CRecognizerTextWordVariant*>( words->Item( word )->GetVariants()->Item( 0 ) );
		};
		EXPECT_EQ( readingOf( 0 )->modelCode, test.modelCode );
		EXPECT_EQ( readingOf( words->Count() - 1 )->flags, test.flags );
	}
	EXPECT_EQ( trace.Text(), "" );
}
