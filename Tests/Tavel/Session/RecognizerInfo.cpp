// What can be recognised: the patterns that are loaded, what the host is told of them, and characters that it delivers by
// themselves.
#include <RecognizerHP/inc/IRecognizerInfo.h>
#include <StructCode/RecognizerPatternsManager.h>
#include <Support/DigitPatterns.h>
#include <Support/Errors.h>
#include <Support/Files.h>
#include <Support/Pages.h>
#include <Support/Settings.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>

using namespace VObj;

// Patterns are loaded anew when one is missing, or when most of them are no longer needed.
TEST( LoadedPatterns, FollowTheRegisteredLanguages )
{
	CRecognizerPatternsManager& manager = CRecognizerPatternsManager::Current();
	const auto session = CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );
	const auto loaded = [&] {
		session->RecognizeText( {}, nullptr );
		return manager.List().GetGraphemes();
	};
	session->RegisterParams( MakeParams().Ptr() );
	manager.ChangePatternList( CPatternList( GraphemeSet( "A" ) ) );
	const GraphemeSet english = loaded();
	// Without the last one, the programs that tell a letter from a crossed-out one would not be loaded.
	EXPECT_TRUE( english.Contains( GraphemeSet( "A B Z Dirt" ) ) );

	const int russian = session->RegisterParams( MakeParams( { "Russian" } ).Ptr() );
	const GraphemeSet both = loaded();
	EXPECT_TRUE( both.Contains( english ) && both != english );
	session->ReleaseParams( russian );
	EXPECT_TRUE( loaded() == both );
	{
		const CTestSetting forced( "TavelHP\\Control", "ForcePatternsReload", u"true" );
		EXPECT_TRUE( loaded() == english );
	}

	// As many spare graphemes as needed ones are put up with; one more isn't.
	GraphemeSet spare = english;
	for( GraphemeCode code = 1; spare.Count() <= 2 * english.Count(); code++ ) {
		if( AllGraphemes.Has( code ) && !spare.Has( code ) ) {
			spare.Add( code );
			if( spare.Count() >= 2 * english.Count() ) {
				manager.ChangePatternList( CPatternList( spare ) );
				EXPECT_TRUE( loaded() == ( spare.Count() == 2 * english.Count() ? spare : english ) );
			}
		}
	}
}

TEST( RecognizerInfo, TellsWhatThePatternsKnow )
{
	CStructCodeFile code = MakeDigitStructures();
	code.Messages = { { 9, u"first" }, { 25, u"second" } };
	const CTestSharedFiles files;
	files.Write( "StandardPatterns/Handprin.spt", code.Store() );
	files.Write( "StandardPatterns/Handprin.str", MakeDigitPatternSet().Store() );
	CRecognizerPatternsManager& manager = CRecognizerPatternsManager::Current();
	manager.ChangePatternList( CPatternList() );

	const auto info = CreateObject<IHandprintedRecognizerInfo>( u"HandprintedRecognizerInfo" );
	EXPECT_EQ( info->GetPatternCount(), 2 );
	EXPECT_EQ( info->GetPatternName( 1 ), u"second" );
	EXPECT_EQ( info->GetPatternCode( 0 ), 9 );
	EXPECT_EQ( info->FindPattern( 25 ), 1 );
	EXPECT_EQ( info->FindPattern( 26 ), 0 );
	EXPECT_INTERNAL_ERROR( info->GetPatternName( 2 ) );
	EXPECT_INTERNAL_ERROR( info->GetPatternCode( -1 ) );

	EXPECT_TRUE( info->CanRecognizeCharacters( CUnicodeSet() ) );
	EXPECT_TRUE( info->CanRecognizeCharacters( CUnicodeSet( u"0147" ) ) );
	EXPECT_FALSE( info->CanRecognizeCharacters( CUnicodeSet( u"01W" ) ) );
	const CPtr<CTextLanguage> language = Cast<CTextLanguage>( MakeParams( { "Russian" } )->textLanguage );
	language->characterSets[ITextLanguage::AddedCharacters] = CUnicodeSet( u"4" );
	language->characterSets[ITextLanguage::TrailingCharacters] = CUnicodeSet( u"W" );
	EXPECT_TRUE( info->CanRecognizeLanguage( language.Ptr(), false ) );
	EXPECT_FALSE( info->CanRecognizeLanguage( language.Ptr(), true ) );
	manager.ReleasePatterns();
}

TEST( RecognizerInfo, TellsWhatLanguagesNeed )
{
	const auto info = CreateObject<IRecognizerInfo>( u"HandprintedRecognizerInfo" );
	EXPECT_EQ( info->GetVersion(), 1.0 );
	CUnicodeSet sets[3];
	sets[1].Add( u'\u4E00' );
	const CPtr<CTextLanguage> language = Cast<CTextLanguage>( MakeParams()->textLanguage );
	language->characterSets[ITextLanguage::LeadingCharacters] = CUnicodeSet( u"(\u2028" );
	info->GetLanguageCharacterSets( language.Ptr(), sets );
	EXPECT_TRUE( sets[0].Has( u'(' ) && !sets[0].Has( u'\u2028' ) );
	EXPECT_TRUE( sets[1].Has( u'q' ) && !sets[1].Has( u'\u4E00' ) );

	CArray<CUnicodeString> texts{ u"old" };
	info->GetGraphemeTexts( 0, FindGraphemeCode( "A" ), texts );
	EXPECT_EQ( texts, CArray<CUnicodeString>{ u"A" } );
	info->GetGraphemeTexts( 0, FindGraphemeCode( "Cross" ), texts );
	EXPECT_TRUE( texts.empty() );
	EXPECT_INTERNAL_ERROR( info->GetGraphemeTexts( 0, 3000, texts ) );
	EXPECT_INTERNAL_ERROR( info->GetLanguageCharacterSets( nullptr, sets ) );
}

// Characters that come by themselves. The patterns are those of the sample data.
TEST( CharRecognizer, HostImages )
{
	const auto session = CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );
	const int params = session->RegisterParams( MakeParams().Ptr() );
	CArray<CharacterVariantOut> variants( 3 );
	const auto white = DrawBinaryImage( { "....", "...." } );
	session->RecognizeCharacter( white.Ptr(), 2, 2, params, 0, variants );
	EXPECT_TRUE( variants.empty() );
	EXPECT_EQ( white->openRows, 0 );
	constexpr uint8_t row[] = { 0, 0, 255, 255, 255, 255, 0, 0 };
	const auto black = MakeObject<CTestBinaryImage>( 8, CArray<CArray<uint32_t>>( 40, Image::MakeRuns( row, 8, 128 ) ) );
	session->RecognizeCharacter( black.Ptr(), 40, 27, params, 0, variants );
	ASSERT_FALSE( variants.empty() );
	EXPECT_EQ( variants[0].grapheme, FindGraphemeCode( "|" ) );
	EXPECT_INTERNAL_ERROR( session->RecognizeCharacter( black.Ptr(), 4, 4, params + 1, 0, variants ) );
	EXPECT_INTERNAL_ERROR( session->RecognizeCharacter( nullptr, 4, 4, params, 0, variants ) );

	class CGrayImageWithRuns : public Image::CBinaryImage {
	public:
		CGrayImageWithRuns() : CBinaryImage( 4, { { 3u << 16, Image::RLERowEnd } } ) {}
		int GetPixelType() const override { return Image::PT_Gray; }
	};
	EXPECT_INTERNAL_ERROR( session->RecognizeCharacter( MakeObject<CGrayImageWithRuns>().Ptr(), 1, 1, params, 0, variants ) );
}
