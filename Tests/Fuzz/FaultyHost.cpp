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
T afterCall( T value )
{
	Called();
	return value;
}

class CLine : public CRecognizerTextLine {
public:
	IHostContainer<IRecognizerTextWord>* GetWords() override { return afterCall( words.Ptr() ); }
};

class CWord : public CRecognizerTextWord {
public:
	IHostContainer<IRecognizerTextWordVariant>* GetVariants() override { return afterCall( variants.Ptr() ); }
};

class CWordVariant : public CRecognizerTextWordVariant {
public:
	ICharacterContainer* GetCharacters() override { return afterCall( characters.Ptr() ); }
	void SetBaseLine( int value ) override { baseLine = afterCall( value ); }
};

class CCharacterVariants : public CCharacterRecognitionVariants {
public:
	void Insert( int index, const CharacterVariantRecord& record ) override
		{ CCharacterRecognitionVariants::Insert( afterCall( index ), record ); }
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
	CPtr<LineSpeller> CreateLineSpeller() override { return afterCall( CRequestProcessor::CreateLineSpeller() ); }
};

CPtr<IEngine> soundEngine;

class CEngine : public IEngine {
public:
	void GetLanguageInfo( uint16_t id, LanguageInfo& info ) override
		{ soundEngine->GetLanguageInfo( afterCall( id ), info ); }
	CPtr<MorphologyDictionary> GetStandardDictionary( uint16_t id ) override
		{ return afterCall( soundEngine->GetStandardDictionary( id ) ); }
	CPtr<MorphologyDictionary> OpenUserDictionary( int number, const CUnicodeString& first,
		const CUnicodeString& second, const CUnicodeString& name, int mode ) override
		{ return afterCall( soundEngine->OpenUserDictionary( number, first, second, name, mode ) ); }
};

template<class T>
void replaceClass( const char16_t* name )
{
	UnregisterCreateObjectFunction( name );
	RegisterCreateObjectFunction( name, [] { return afterCall( CPtr<IObject>( MakeObject<T>() ) ); } );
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
	replaceClass<CLine>( u"RecognizerTextLine" );
	replaceClass<CWord>( u"RecognizerTextWord" );
	replaceClass<CWordVariant>( u"RecognizerTextWordVariant" );
	replaceClass<CCharacterVariants>( u"CharacterRecognitionVariants" );
	replaceClass<CEngine>( u"MorphologyEngine.5" );
	replaceClass<CProcessor>( u"MorphologyEngine.5.RecRequestProcessor" );
}

CClasses::~CClasses()
{
	soundEngine = nullptr;
	UnregisterHostObjects();
	RegisterHostObjects();
}

} // namespace FaultyHost
