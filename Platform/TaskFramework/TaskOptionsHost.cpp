#include <TaskFramework/TaskOptionsHost.h>
#include <VellObjects/CriticalSection.h>
#include <VellObjects/Factory.h>
#include <unordered_map>

namespace Zq {

namespace {

// The options as they were when the object was made.
class CTaskOptions : public ITaskOptions {
public:
	using CTexts = std::unordered_map<VObj::CUnicodeString, VObj::CUnicodeString>;

	explicit CTaskOptions( const CTexts& texts ) : texts( texts ) {}

	VObj::CUnicodeString GetOption( const VObj::CUnicodeString& name ) const override
	{
		const auto place = texts.find( name );
		return place == texts.end() ? VObj::CUnicodeString() : place->second;
	}

private:
	const CTexts texts;
};

struct CCurrentOptions {
	VObj::CCriticalSection section;
	CTaskOptions::CTexts texts;
};

CCurrentOptions& CurrentOptions()
{
	static CCurrentOptions options;
	return options;
}

class CTaskOptionsHost : public ITaskOptionsHost {
public:
	CTaskOptionsHost()
	{
		const VObj::CCriticalSectionLock lock( CurrentOptions().section );
		options = VObj::MakeObject<CTaskOptions>( CurrentOptions().texts );
	}

	ITaskOptions* GetTaskOptions() override { return options.Ptr(); }

private:
	VObj::CPtr<CTaskOptions> options;
};

} // namespace

void RegisterTaskOptionsHost( const VObj::CUnicodeString& className )
{
	VObj::RegisterCreateObjectFunction( className,
		[]() -> VObj::CPtr<VObj::IObject> { return VObj::MakeObject<CTaskOptionsHost>(); } );
}

void UnregisterTaskOptionsHost( const VObj::CUnicodeString& className )
{
	VObj::UnregisterCreateObjectFunction( className );
}

void SetTaskOption( const VObj::CUnicodeString& name, const VObj::CUnicodeString& text )
{
	const VObj::CCriticalSectionLock lock( CurrentOptions().section );
	if( text.IsEmpty() ) {
		CurrentOptions().texts.erase( name );
	} else {
		CurrentOptions().texts[name] = text;
	}
}

} // namespace Zq
