#include <VellObjects/CriticalSection.h>
#include <VellObjects/HostMistake.h>
#include <VellObjects/Module.h>
#include <map>

namespace VObj {

namespace {

struct CModules {
	CCriticalSection section;
	std::map<const void*, TModuleCallback> terms;
};

CModules& Modules()
{
	static CModules modules;
	return modules;
}

} // namespace

int GetVellObjectsVersion() noexcept
{
	return VellObjectsVersion;
}

void RegisterModule( const void* instance, TModuleCallback init, TModuleCallback term )
{
	const CCriticalSectionLock lock( Modules().section );
	Verify( instance != nullptr );
	if( Modules().terms.contains( instance ) ) {
		ThrowHostMistake( u"The module is loaded already" );
	}
	init();
	Modules().terms.emplace( instance, term );
}

void UnregisterModule( const void* instance )
{
	const CCriticalSectionLock lock( Modules().section );
	const auto module = Modules().terms.find( instance );
	if( module == Modules().terms.end() ) {
		ThrowHostMistake( u"The module isn't loaded" );
	}
	const TModuleCallback term = module->second;
	Modules().terms.erase( module );
	term();
}

} // namespace VObj
