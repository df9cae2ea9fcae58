/*
 * Shares one engine and one request processor among all holders through a plain count. The getters
 * create them on first use and demand a holder; the last Release drops both. The set of supported
 * languages is cached separately and outlives the holders until it is forgotten.
 */
#include <UnSup/MorphologyHolder.h>
#include <VellObjects/Factory.h>
#include <VellObjects/Memory.h>
#include <optional>

using namespace VObj;
using Morphology::LanguageInfo;

namespace {

int useCount = 0;
CPtr<Morphology::IEngine> engine;
CPtr<Morphology::IRecognitionRequestProcessor> requestProcessor;
std::optional<CLanguageIdSet> supportedLanguages;

template<class T>
T& GetOrCreate( CPtr<T>& object, const char16_t* className )
{
	Verify( useCount > 0 );
	if( !object ) {
		// Creation and release both run under this switch, whatever memory manager the caller has
		// set.
		const CMemoryManagerSwitcher processMemory( nullptr );
		object = CreateObject<T>( className );
	}
	return *object;
}

} // namespace

void CDictraMorphologyHolder::AddRef() noexcept
{
	useCount++;
}

void CDictraMorphologyHolder::Release() noexcept
{
	// The first test keeps a surplus call from taking the count below zero.
	if( useCount > 0 && --useCount == 0 ) {
		const CMemoryManagerSwitcher processMemory( nullptr );
		requestProcessor = nullptr;
		engine = nullptr;
	}
}

Morphology::IEngine& GetMorphologyEngine()
{
	return GetOrCreate( engine, u"MorphologyEngine.5" );
}

Morphology::IRecognitionRequestProcessor& GetRecognitionRequestProcessor()
{
	return GetOrCreate( requestProcessor, u"MorphologyEngine.5.RecRequestProcessor" );
}

const CLanguageIdSet& GetDictionarySupportedLanguages()
{
	if( !supportedLanguages ) {
		const CMemoryManagerSwitcher processMemory( nullptr );
		// GetMorphologyEngine demands a holder, and the caller need not have one.
		const CDictraMorphologyHolder holder;
		CLanguageIdSet languages;
		for( const Tessel::TLanguageId id : Tessel::Languages::GetValidIds() ) {
			LanguageInfo info;
			GetMorphologyEngine().GetLanguageInfo( id, info );
			if( info.supportLevel >= LanguageInfo::FullSupport ) {
				languages.Add( id );
			}
		}
		// Stored only when complete, so an exception on the way leaves no partial set behind.
		supportedLanguages = languages;
	}
	return *supportedLanguages;
}

void ForgetDictionarySupportedLanguages()
{
	supportedLanguages.reset();
}
