/*
 * Replaces the processor of dictionary requests by one that records each request and answers from
 * a prepared list. The factory creates the processors, so they reach the test's object through a
 * static pointer, which is checked at each use. Only one such object may live at a time.
 */
#include <MorphologyEngine/MorphologyEngine.h>
#include <Support/DictionaryRequests.h>
#include <VellObjects/Factory.h>

using namespace VObj;
using namespace Morphology;

namespace {

constexpr char16_t className[] = u"MorphologyEngine.5.RecRequestProcessor";
CTestDictionaryRequests* current = nullptr;

class CTestLineSpeller : public LineSpeller {
public:
	void ReportCharacters( const char16_t* text, int argument, uint16_t languageId ) override
	{
		Verify( current != nullptr );
		current->lines.push_back( { text, argument, languageId } );
	}
};

class CTestRequestProcessor : public IRecognitionRequestProcessor {
public:
	void Process( const RecognitionRequest& request, IRecognitionRequestCallback& callback ) override
		{ Answer( request, false, callback ); }
	void ProcessSpelling( const RecognitionRequest& request, IRecognitionRequestCallback& callback ) override
		{ Answer( request, true, callback ); }
	CPtr<LineSpeller> CreateLineSpeller() override { return MakeObject<CTestLineSpeller>(); }

private:
	static void Answer( const RecognitionRequest& request, bool isSpelling, IRecognitionRequestCallback& callback )
	{
		Verify( current != nullptr );
		CTestDictionaryRequests::CRequest record{ isSpelling, request.flags, {}, {} };
		for( const CPtr<IRecRequestLanguage>& language : request.languages ) {
			record.languages.push_back( language->GetName() );
		}
		for( int i = 0; i < request.count; i++ ) {
			const RecognitionRequestItem& item = request.items[i];
			record.variants.emplace_back( item.strings, item.strings + item.count );
		}
		// The request is stored before the answers go out, so it is already on record when the
		// callback runs.
		current->requests.push_back( std::move( record ) );
		for( const RecognitionResultItem& item : current->answers ) {
			callback.OnResult( item );
		}
	}
};

} // namespace

CTestDictionaryRequests::CTestDictionaryRequests()
{
	Verify( current == nullptr );
	current = this;
	UnregisterCreateObjectFunction( className );
	RegisterClass<CTestRequestProcessor>( className );
}

CTestDictionaryRequests::~CTestDictionaryRequests()
{
	// The real class isn't named here, so the whole engine is registered anew to bring it back.
	UnregisterMorphologyEngine();
	RegisterMorphologyEngine();
	current = nullptr;
}
