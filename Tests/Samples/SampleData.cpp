// The committed data in a session.
#include <Character/ImageTools.h>
#include <Character/ImagesAndFeaturesHolder.h>
#include <Context/ContextEngine.h>
#include <Patterns/CnnCharRecognizer.h>
#include <Patterns/CombinePatterns.h>
#include <Patterns/ContourPatterns.h>
#include <Patterns/RasterPatterns.h>
#include <Patterns/SegmentedRoughPatterns.h>
#include <Patterns/VectorPatterns.h>
#include <Samples/ReadForm/SampleForm.h>
#include <StructCode/FirstLevelStructRecognizer.h>
#include <StructCode/RecognizerPatternsManager.h>
#include <StructCode/StructCharRecognizer.h>
#include <StructCode/StructDiffSorter.h>
#include <Support/Characters.h>
#include <Support/DigitSession.h>
#include <Tavel/Session/CharRecognizer.h>
#include <Tavel/Session/RecognizerSession.h>
#include <Tessel/Languages.h>
#include <gtest/gtest.h>
#include <malloc.h>

namespace {

// What the heap has given out. The address sanitizer has a heap of its own, and finds leaks by itself.
size_t TakenBytes()
{
	const struct mallinfo2 heap = mallinfo2();
	return heap.uordblks + heap.hblkhd;
}

} // namespace

// A tree that stood under a wrong grapheme would only cost a little quality, and so go unnoticed.
TEST( SampleData, EachCharacterHasItsOwnStructure )
{
	const CDigitSession digits;
	const std::string characters = DigitCharacters + CapitalCharacters;
	const int paramsId = digits.Session->RegisterParams( MakeCharacterParams( characters ).Ptr() );
	const CTestCharacter zigzag( "0,0 30,8 0,16 30,24 0,32 30,40" );
	for( const char character : characters ) {
		const std::string name( 1, character );
		const CInkImage drawn = DrawWriting( { name } );
		const CCharacterRequest request( drawn, drawn.Rect() );
		request.Recognize( *digits.Session, paramsId );
		const CAdditionalPatternsContainer& others = CRecognizerPatternsManager::Current().StructuralPatterns().Additional();
		for( const CPatterns* const patterns : std::initializer_list<const CPatterns*>{
			others.Raster, others.Vector, others.Contour, others.SegmentedContourRough, others.Combine } )
		{
			GraphemeSet known;
			patterns->GetSupportedGraphemes( known );
			EXPECT_TRUE( known.Has( FindGraphemeCode( name ) ) ) << name;
		}
		const auto isFoundIn = [&name]( CImageTools& tools ) {
			return CFirstLevelStructRecognizer( CRecognizerPatternsManager::Current().StructuralPatterns(), tools, 0 )
				.Recognize( FindGraphemeCode( name ), CQuality( 0.5 ) ) != nullptr;
		};
		CImageWithMetrics image = ReadCharacterImage( request.Image.Ptr(), request.BaseLine, request.SmallLetterHeight, 0 );
		CImagesAndFeaturesHolder holder( image, image.Rect() );
		CImageTools tools( holder );
		EXPECT_TRUE( isFoundIn( tools ) ) << name;
		EXPECT_FALSE( isFoundIn( zigzag.Tools() ) ) << name;
	}
}

// So functions of module C run in ordinary requests.
TEST( SampleData, SomePairsAreDecidedByTheirPrograms )
{
	const CDigitSession digits;
	const int paramsId = digits.Session->RegisterParams( MakeCharacterParams( DigitCharacters + CapitalCharacters ).Ptr() );
	const auto findProgram = []( int first, int second ) {
		return CRecognizerPatternsManager::Current().StructuralPatterns().Set().FindStructDiffPattern(
			{ static_cast<int16_t>( first ) }, { static_cast<int16_t>( second ) } );
	};
	for( const char* const name : { "5", "S" } ) {
		const CInkImage drawn = DrawWriting( { name } );
		const CCharacterRequest request( drawn, drawn.Rect() );
		request.Recognize( *digits.Session, paramsId );
		CStructPatternsSelection& patterns = CRecognizerPatternsManager::Current().StructuralPatterns();
		CImageWithMetrics image = ReadCharacterImage( request.Image.Ptr(), request.BaseLine, request.SmallLetterHeight, 0 );
		CImagesAndFeaturesHolder holder( image, image.Rect() );
		CRecResult variants;
		CStructCharRecognizer recognizer( 0, patterns, nullptr, { GraphemeSet( "5 S" ), {}, {} }, holder, variants, 0,
			{ .UseDiffLevel = false } );
		recognizer.Recognize();
		ASSERT_EQ( variants.Size(), 2 );
		std::ranges::sort( variants, {}, &CRecVariant::Grapheme );
		EXPECT_NE( findProgram( variants[0].Grapheme, variants[1].Grapheme ), nullptr );
		CImageTools tools( holder );
		const int level = CStructDiffSorter( variants, patterns.Set(), tools, patterns.Additional() )
			.CompareByDiffPatterns( variants[0], variants[1] );
		EXPECT_EQ( level > 0, *name == '5' ) << name << ": " << level;
	}
	int programCount = 0;
	const GraphemeSet graphemes = CHandPrintedRecognizerSession::Current().Engine().Layer( 0 ).SubstitutionGraphemes;
	for( const GraphemeCode first : graphemes ) {
		for( const GraphemeCode second : graphemes ) {
			programCount += first < second && findProgram( first, second ) != nullptr;
		}
	}
	EXPECT_GE( programCount, 2 );
}

TEST( SampleData, FieldsOfDigitsAndOfEnglishGoToTheNetworks )
{
	const CDigitSession digits;
	const auto modeOf = [&digits]( const VObj::CPtr<CRecognizerParams>& params ) {
		CHandPrintedRecognizerSession& session = CHandPrintedRecognizerSession::Current();
		session.SelectParams( digits.Session->RegisterParams( params.Ptr() ) );
		return ChooseCnnRecognizerMode( session.Engine().Layer( 0 ).SubstitutionGraphemes - NonCnnGraphemes );
	};
	const auto textIn = []( const char* language )
		{ return VObj::MakeObject<CRecognizerParams>( CreateTextLanguage( { Tessel::Languages::GetId( language ) } ) ); };
	EXPECT_EQ( modeOf( MakeCharacterParams( DigitCharacters ) ), CRM_Numbers );
	EXPECT_EQ( modeOf( MakeCharacterParams( DigitCharacters + "X" ) ), CRM_Numbers );		// as in 3x4
	EXPECT_EQ( modeOf( MakeCharacterParams( CapitalCharacters ) ), CRM_Latin );
	EXPECT_EQ( modeOf( textIn( "English" ) ), CRM_Latin );
	EXPECT_EQ( modeOf( textIn( "Russian" ) ), CRM_None );
}

// Lines and single characters in turn, each with parameters that come and go.
TEST( SampleData, MemoryStaysFlatOverTenThousandRequests )
{
	constexpr int requestCount = 10000;
	constexpr int settlingCount = 200;
	constexpr size_t tolerance = 16 * 1024;				// less than the smallest block for each request

	const CDigitSession digits;
	std::vector<CCharacterRequest> characters;
	std::vector<VObj::CPtr<CRecognizerRequestItem>> lines;
	for( const char* text : { "0", "17", "23", "4", "56", "8", "91" } ) {
		const CInkImage image = DrawWriting( { text }, 1 );
		characters.emplace_back( image, image.Rect() );
		lines.push_back( MakeTextRequest( image, 0 ) );
	}
	size_t settled = 0;
	for( int i = 0; i < settlingCount + requestCount; i++ ) {
		if( i == settlingCount ) {
			settled = TakenBytes();
		}
		const int paramsId = i % 50 > 1 ? digits.ParamsId
			: digits.Session->RegisterParams( MakeCharacterParams( "0123456789+", true ).Ptr() );
		if( i % 2 == 0 ) {
			characters[i % characters.size()].Recognize( *digits.Session, paramsId );
		} else {
			CRecognizerRequestItem& item = *lines[i % lines.size()];
			item.paramsId = paramsId;
			ASSERT_EQ( digits.Session->RecognizeText( { &item }, nullptr ), IRecognizerSession::Completed );
		}
		if( paramsId != digits.ParamsId ) {
			digits.Session->ReleaseParams( paramsId );
		}
	}
	EXPECT_LE( TakenBytes(), settled + tolerance );
}
