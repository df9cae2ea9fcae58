#include <RecognizerHP/inc/IRecognizerInfo.h>
#include <Support/Errors.h>
#include <Support/Pages.h>
#include <Tavel/Session/RecognizerPatternsManager.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

class CFakePatterns : public CPatterns {
public:
	COwner<CPatterns> Clone( const CPatternList* ) const override
		{ return COwner<CPatterns>( new CFakePatterns ); }
	void GetSupportedGraphemes( GraphemeSet& graphemes ) const override { graphemes = GraphemeSet( "A B" ); }
};

CArray<std::string> loadedFiles;

PatternKindNode fakeKind( "Fake", u"fpt", []( const CString&, const CUnicodeString& fileName, const CPatternList* ) {
	const std::string name( ToUtf8( fileName ) );
	loadedFiles.push_back( name.substr( name.rfind( '/' ) + 1 ) );
	return COwner<CPatterns>( new CFakePatterns );
} );

} // namespace

TEST( RecognizerPatternsManager, LoadsASetOnceForAllWhoNeedIt )
{
	loadedFiles.clear();
	PatternKindRegistry::Register( fakeKind );
	{
		CRecognizerPatternsManager manager;
		const CPatternList a( GraphemeSet( "A" ) ), ab( GraphemeSet( "A B" ) );
		CPtr<CPatternsHandle> first = manager.Load( "fake", "Handprinted", &ab );
		EXPECT_EQ( manager.Load( "Fake", "Latin", &a ), first );			// one set stands for most
		CPtr<CPatternsHandle> all = manager.Load( "Fake", "Handprinted", nullptr );
		EXPECT_NE( all, first );
		EXPECT_INTERNAL_ERROR( manager.ReleasePatterns() );
		first = all = nullptr;
		manager.ReleasePatterns();
		manager.Load( "Fake", "Handprinted", &a );
		manager.Load( "Fake", "Handprinted", &a );							// nobody has held the one before
		// Those of checkmarks stay.
		manager.Load( "Fake", "Checkmark", &a );
		manager.Load( "fake", "Checkmark", &ab );
		manager.ReleasePatterns();
		manager.Load( "Fake", "Checkmark", nullptr );
	}
	PatternKindRegistry::Unregister( fakeKind );
	EXPECT_EQ( loadedFiles,
		( CArray<std::string>{ "Handprin.fpt", "Handprin.fpt", "Handprin.fpt", "Handprin.fpt", "Checkmark.fpt" } ) );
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

// Characters that come by themselves. The patterns are those of digits.
TEST( CharRecognizer, HostImages )
{
	const auto session = CreateObject<IRecognizerSession>( u"HandprintedRecognizerSession" );
	const int params = session->RegisterParams( MakeParams().Ptr() );
	CArray<CharacterVariantOut> variants( 3 );
	const auto white = DrawBinaryImage( { "....", "...." } );
	session->RecognizeCharacter( white.Ptr(), 2, 2, params, 0, variants );
	EXPECT_TRUE( variants.empty() );
	EXPECT_EQ( white->openRows, 0 );
	const auto black = DrawBinaryImage( { "..##..", "..##..", "..##..", "..##..", "..##..", "..##..", "..##..", "..##..", "..##..",
		"..##..", "..##..", "..##.." } );
	session->RecognizeCharacter( black.Ptr(), 12, 0, params, 0, variants );
	ASSERT_FALSE( variants.empty() );
	EXPECT_EQ( variants[0].grapheme, FindGraphemeCode( "1" ) );
	EXPECT_INTERNAL_ERROR( session->RecognizeCharacter( black.Ptr(), 4, 4, params + 1, 0, variants ) );
	EXPECT_INTERNAL_ERROR( session->RecognizeCharacter( nullptr, 4, 4, params, 0, variants ) );
}
