#include <Context/Models/AlternationMachine.h>
#include <Context/Models/DictionaryRequestProcessor.h>
#include <UnSup/MorphologyHolder.h>
#include <VellObjects/Memory.h>

using namespace VObj;
using Morphology::RecognitionRequest;
using Morphology::RecognitionResultItem;

namespace {

// Takes the engine's answers. What it makes of them is counted with the memory of whoever asked.
class CDictionaryRequestProcessorCallback : public Morphology::IRecognitionRequestCallback {
public:
	CDictionaryRequestProcessorCallback( const CDictionaryRequest& request, int scale, CDictionaryResults& results ) :
		request( request ), scale( scale ), results( results ) {}

	void OnResult( const RecognitionResultItem& item ) override
	{
		const CMemoryManagerSwitcher askersMemory( memoryManager );
		CDictionaryResult result;
		if( result.Assign( request, item, scale ) ) {
			results.push_back( std::move( result ) );
		} else {
			Trace( u"The dictionary's answer fits no word: " + item.word );
		}
	}

private:
	const CDictionaryRequest& request;
	const int scale;
	CDictionaryResults& results;
	IMemoryManager* const memoryManager = CurrentMemoryManager();
};

int GetFlags( bool withDigits )
{
	return withDigits ? RecognitionRequest::WordsWithDigits : 0;
}

template<class TTest>
void CollectDictionaries( const ILanguageDescription& language, CDictionaryDescriptions& result, TTest&& isWanted )
{
	const IHostCollection<IDictionaryDescription>& dictionaries = *language.GetDictionaryDescriptions();
	for( int i = 0; i < dictionaries.Count(); i++ ) {
		const IDictionaryDescription& dictionary = *dictionaries.Item( i );
		if( !isWanted( dictionary.GetKind() ) ) {
			continue;
		}
		const CUnicodeSet& innerCharacters = language.GetCharacterSet( ILanguageDescription::InnerCharacters );
		if( const auto description =
			CMorphologyDictionaryDescription::Create( dictionary, innerCharacters, language.GetName() ) )
		{
			result.push_back( description );
		}
	}
}

bool IsNoRegExp( int kind )
{
	return kind != IDictionaryDescription::RegExp;
}

} // namespace

void CDictionaryRequestProcessor::ProcessRequest( const CDictionaryRequest& request,
	std::initializer_list<CPtr<CMorphologyDictionaryDescription>> languages, int flags, bool useSpelling, int scale,
	CDictionaryResults& results )
{
	Verify( !request.IsEmpty() && languages.size() > 0 && scale >= 0 );
	CDictionaryRequestProcessorCallback callback( request, scale, results );
	const CMemoryManagerSwitcher processMemory( nullptr );
	RecognitionRequest question;
	question.languages.assign( languages.begin(), languages.end() );
	question.flags = flags;
	question.count = request.Count();
	question.items = request.Items.data();
	Morphology::IRecognitionRequestProcessor& engine = GetRecognitionRequestProcessor();
	if( useSpelling ) {
		engine.ProcessSpelling( question, callback );
	} else {
		engine.Process( question, callback );
	}
}

void CollectStandardDictionaries( const ILanguageDescription& language, CDictionaryDescriptions& result )
{
	CollectDictionaries( language, result, []( int kind ) { return kind == IDictionaryDescription::Standard; } );
}

bool CMonolingualDictionaryRequestProcessor::Initialize( const ILanguageDescription& language, bool hasDigits )
{
	descriptions.clear();
	CollectDictionaries( language, descriptions, IsNoRegExp );
	withDigits = hasDigits;
	return !descriptions.empty();
}

void CMonolingualDictionaryRequestProcessor::Process( const CDictionaryRequest& request, bool useSpelling,
	CDictionaryResults& results ) const
{
	for( const auto& description : descriptions ) {
		ProcessRequest( request, { description }, GetFlags( withDigits ), useSpelling, description->Weight(), results );
	}
}

CPtr<IMachine> CMonolingualDictionaryRequestProcessor::CreateMachine() const
{
	Verify( !descriptions.empty() );
	const auto createMachine = []( const CPtr<CMorphologyDictionaryDescription>& description ) {
		const CMemoryManagerSwitcher processMemory( nullptr );
		return description->GetDictionary()->CreateMachine( 0, Morphology::MorphologyDictionary::RecognitionMode );
	};
	if( descriptions.size() == 1 ) {
		return createMachine( descriptions[0] );
	}
	const auto machine = MakeObject<CAlternationMachine>();
	for( const auto& description : descriptions ) {
		if( const CPtr<IMachine> part = createMachine( description ) ) {
			machine->AddMachine( part );
		}
	}
	return machine;
}

bool CBilingualDictionaryRequestProcessor::Initialize( const ILanguageDescription& first,
	const ILanguageDescription& second, bool hasDigits )
{
	for( CDictionaryDescriptions& list : descriptions ) {
		list.clear();
	}
	CollectStandardDictionaries( first, descriptions[0] );
	CollectStandardDictionaries( second, descriptions[1] );
	withDigits = hasDigits;
	return !descriptions[0].empty() && !descriptions[1].empty();
}

void CBilingualDictionaryRequestProcessor::Process( const CDictionaryRequest& request, bool useSpelling,
	CDictionaryResults& results ) const
{
	for( const auto& first : descriptions[0] ) {
		for( const auto& second : descriptions[1] ) {
			ProcessRequest( request, { first, second }, GetFlags( withDigits ), useSpelling,
				std::min( first->Weight(), second->Weight() ), results );
		}
	}
}

bool CMixedDictionaryRequestProcessor::Initialize( const ITextLanguage& textLanguage )
{
	descriptions.clear();
	const IHostCollection<ILanguageDescription>& languages = *textLanguage.GetLanguages();
	for( int i = 0; i < languages.Count(); i++ ) {
		CollectDictionaries( *languages.Item( i ), descriptions, IsNoRegExp );
	}
	return !descriptions.empty();
}

void CMixedDictionaryRequestProcessor::Process( const CDictionaryRequest& request, bool useSpelling,
	CDictionaryResults& results ) const
{
	Verify( useSpelling );
	for( const auto& description : descriptions ) {
		ProcessRequest( request, { description }, RecognitionRequest::MixedWords, true, description->Weight(),
			results );
	}
}
