// The committed data in a session.
#include <Images/ImageTools.h>
#include <Samples/ReadForm/SampleForm.h>
#include <StructCode/FirstLevelStructRecognizer.h>
#include <Support/Characters.h>
#include <Support/DigitSession.h>
#include <Tavel/Session/RecognizerPatternsManager.h>
#include <gtest/gtest.h>
#include <malloc.h>

namespace {

// What the heap has given out. The address sanitizer has a heap of its own, and finds leaks by itself.
size_t takenBytes()
{
	const struct mallinfo2 heap = mallinfo2();
	return heap.uordblks + heap.hblkhd;
}

} // namespace

TEST( SampleData, StructuresRunInterpretedAndNatively )
{
	const CDigitSession digits;
	const CPnmImage drawn = DrawDigits( { "1" } );
	CCharacterRequest( drawn, drawn.Rect() ).Recognize( *digits.Session, digits.ParamsId );
	const CStructPatternsSelection& patterns = CRecognizerPatternsManager::Current().StructuralPatterns();
	const auto ones = patterns.Set().Code().GetPatternsRange( FindGraphemeCode( "1" ) );
	ASSERT_EQ( ones.size(), 2u );
	EXPECT_NE( patterns.Set().Code().NativePatternStamp(), 0u );

	const CTestCharacter stem( "12,0 10,40" );
	const CTestCharacter zigzag( "0,0 30,13 0,26 30,40" );
	for( const auto& pattern : ones ) {
		const auto isFoundIn = [&]( const CTestCharacter& character ) {
			return CFirstLevelStructRecognizer( patterns, character.Tools(), 0 ).RecognizePattern( *pattern,
				CQuality( 0.6 ), CFirstLevelStructRecognizer::NoMemoryBudget ) != nullptr;
		};
		EXPECT_TRUE( isFoundIn( stem ) ) << pattern->Id.Variant;
		EXPECT_FALSE( isFoundIn( zigzag ) ) << pattern->Id.Variant;
	}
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
		const CPnmImage image = DrawDigits( { text }, 1 );
		characters.emplace_back( image, image.Rect() );
		lines.push_back( MakeTextRequest( image, 0 ) );
	}
	size_t settled = 0;
	for( int i = 0; i < settlingCount + requestCount; i++ ) {
		if( i == settlingCount ) {
			settled = takenBytes();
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
	EXPECT_LE( takenBytes(), settled + tolerance );
}
