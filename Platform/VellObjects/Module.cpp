#include <VellObjects/CriticalSection.h>
#include <VellObjects/Errors.h>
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
	Verify( instance != nullptr && !Modules().terms.contains( instance ) );
	init();
	Modules().terms.emplace( instance, term );
}

void UnregisterModule( const void* instance )
{
	const CCriticalSectionLock lock( Modules().section );
	const auto module = Modules().terms.find( instance );
	Verify( module != Modules().terms.end() );
	const TModuleCallback term = module->second;
	Modules().terms.erase( module );
	term();
}

} // namespace VObj
