#include <Fuzz/FaultyHost.h>
#include <HostObjects/HostObjects.h>
#include <HostObjects/RecognizerText.h>
#include <MorphologyEngine/RequestProcessor.h>
#include <VellObjects/Factory.h>

using namespace VObj;
using namespace Morphology;

namespace FaultyHost {

namespace {

constexpr int64_t never = INT64_MAX;

int64_t callCount = 0;
int64_t failingCall = never;
TFault fault = TFault::Stop;
bool hasHappened = false;

template<class T>
T AfterCall( T value )
{
	Called();
	return value;
}

class CLine : public CRecognizerTextLine {
public:
	IHostContainer<IRecognizerTextWord>* GetWords() override { return AfterCall( words.Ptr() ); }
};

class CWord : public CRecognizerTextWord {
public:
	IHostContainer<IRecognizerTextWordVariant>* GetVariants() override { return AfterCall( variants.Ptr() ); }
};

class CWordVariant : public CRecognizerTextWordVariant {
public:
	ICharacterContainer* GetCharacters() override { return AfterCall( characters.Ptr() ); }
	void SetBaseLine( int value ) override { baseLine = AfterCall( value ); }
};

class CCharacterVariants : public CCharacterRecognitionVariants {
public:
	void Insert( int index, const CharacterVariantRecord& record ) override
		{ CCharacterRecognitionVariants::Insert( AfterCall( index ), record ); }
};

// Fails before it has answered, or after.
class CProcessor : public CRequestProcessor {
public:
	void Process( const RecognitionRequest& request, IRecognitionRequestCallback& callback ) override
	{
		Called();
		CRequestProcessor::Process( request, callback );
		Called();
	}
	void ProcessSpelling( const RecognitionRequest& request, IRecognitionRequestCallback& callback ) override
	{
		Called();
		CRequestProcessor::ProcessSpelling( request, callback );
		Called();
	}
	CPtr<LineSpeller> CreateLineSpeller() override { return AfterCall( CRequestProcessor::CreateLineSpeller() ); }
};

CPtr<IEngine> soundEngine;

class CEngine : public IEngine {
public:
	void GetLanguageInfo( uint16_t id, LanguageInfo& info ) override
		{ soundEngine->GetLanguageInfo( AfterCall( id ), info ); }
	CPtr<MorphologyDictionary> GetStandardDictionary( uint16_t id ) override
		{ return AfterCall( soundEngine->GetStandardDictionary( id ) ); }
	CPtr<MorphologyDictionary> OpenUserDictionary( int number, const CUnicodeString& first,
		const CUnicodeString& second, const CUnicodeString& name, int mode ) override
		{ return AfterCall( soundEngine->OpenUserDictionary( number, first, second, name, mode ) ); }
};

template<class T>
void ReplaceClass( const char16_t* name )
{
	UnregisterCreateObjectFunction( name );
	RegisterCreateObjectFunction( name, [] { return AfterCall( CPtr<IObject>( MakeObject<T>() ) ); } );
}

} // namespace

void Called()
{
	if( callCount++ != failingCall || fault == TFault::Stop ) {
		return;
	}
	hasHappened = true;
	switch( fault ) {
		case TFault::FrameworkException:
			Throw( new CFileException( CFileException::ReadFault, u"host" ) );
		case TFault::StandardException:
			throw std::runtime_error( "host" );
		default:
			throw CForeignException();
	}
}

bool GoesOn()
{
	Called();
	const bool stops = fault == TFault::Stop && callCount > failingCall;
	hasHappened |= stops;
	return !stops;
}

int64_t CallCount() { return callCount; }

CFault::CFault( TFault kind, int64_t successCount )
{
	fault = kind;
	failingCall = callCount + successCount;
	hasHappened = false;
}

CFault::~CFault() { failingCall = never; }
bool CFault::HasHappened() const { return hasHappened; }

CClasses::CClasses()
{
	soundEngine = CreateObject<IEngine>( u"MorphologyEngine.5" );
	ReplaceClass<CLine>( u"RecognizerTextLine" );
	ReplaceClass<CWord>( u"RecognizerTextWord" );
	ReplaceClass<CWordVariant>( u"RecognizerTextWordVariant" );
	ReplaceClass<CCharacterVariants>( u"CharacterRecognitionVariants" );
	ReplaceClass<CEngine>( u"MorphologyEngine.5" );
	ReplaceClass<CProcessor>( u"MorphologyEngine.5.RecRequestProcessor" );
}

CClasses::~CClasses()
{
	soundEngine = nullptr;
	UnregisterHostObjects();
	RegisterHostObjects();
}

} // namespace FaultyHost
