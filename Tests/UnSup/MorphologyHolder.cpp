/*
 * Checks that the morphology engine is created on demand, shared while a holder lives and
 * destroyed with the last one. An engine that counts its objects and the questions put to it
 * stands in for the usual one, and it can be told to fail. The list of languages with a dictionary
 * outlives the engine, so it is forgotten before and after the test.
 */
#include <MorphologyEngine/MorphologyEngine.h>
#include <Support/Errors.h>
#include <UnSup/MorphologyHolder.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>

using namespace VObj;
using namespace Morphology;

namespace {

int liveEngines = 0;
int questions = 0;
bool fails = false;

// Knows English whole and German in part.
class CTestEngine : public IEngine {
public:
	CTestEngine() { liveEngines++; }
	~CTestEngine() override { liveEngines--; }

	void GetLanguageInfo( uint16_t languageId, LanguageInfo& info ) override
	{
		questions++;
		if( fails ) {
			ThrowMemoryException();
		}
		// For other languages info stays as the caller passed it.
		if( languageId == Tessel::Languages::GetId( "English" ) ) {
			info.supportLevel = LanguageInfo::FullSupport;
		} else if( languageId == Tessel::Languages::GetId( "German" ) ) {
			info.supportLevel = LanguageInfo::PartialSupport;
		}
	}
	CPtr<MorphologyDictionary> GetStandardDictionary( uint16_t ) override { return nullptr; }
	CPtr<MorphologyDictionary> OpenUserDictionary( int, const CUnicodeString&, const CUnicodeString&,
		const CUnicodeString&, int ) override { return nullptr; }
};

} // namespace

TEST( MorphologyHolder, SharesTheEngineAsLongAsItIsHeld )
{
	UnregisterMorphologyEngine();
	RegisterClass<CTestEngine>( u"MorphologyEngine.5" );
	ForgetDictionarySupportedLanguages();

	CDictraMorphologyHolder::Release();
	EXPECT_INTERNAL_ERROR( GetMorphologyEngine() );
	{
		const CDictraMorphologyHolder outer;
		// Holding creates nothing yet; the first call for the engine does.
		EXPECT_EQ( liveEngines, 0 );
		const IEngine* const engine = &GetMorphologyEngine();
		{
			const CDictraMorphologyHolder inner;
		}
		EXPECT_EQ( &GetMorphologyEngine(), engine );
	}
	EXPECT_EQ( liveEngines, 0 );

	fails = true;
	EXPECT_NE( ErrorOf( [] { GetDictionarySupportedLanguages(); } ), "" );
	// A failure must neither keep the engine alive nor leave a list behind, as the next call has
	// to ask again.
	EXPECT_EQ( liveEngines, 0 );
	fails = false;
	// German is missing, since partial support isn't enough.
	EXPECT_EQ( GetDictionarySupportedLanguages(), ParseLanguageIdSet( "English" ) );
	questions = 0;
	GetDictionarySupportedLanguages();
	// The remembered list is used: no question is asked and no engine is left.
	EXPECT_EQ( questions + liveEngines, 0 );

	// Other tests in this process share the registrations and the list, so both are put back.
	ForgetDictionarySupportedLanguages();
	UnregisterCreateObjectFunction( u"MorphologyEngine.5" );
	RegisterMorphologyEngine();
	const CDictraMorphologyHolder holder;
	EXPECT_EQ( &GetRecognitionRequestProcessor(), &GetRecognitionRequestProcessor() );
}
