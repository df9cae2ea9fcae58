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

CModules& modules()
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
	const CCriticalSectionLock lock( modules().section );
	Verify( instance != nullptr && !modules().terms.contains( instance ) );
	init();
	modules().terms.emplace( instance, term );
}

void UnregisterModule( const void* instance )
{
	const CCriticalSectionLock lock( modules().section );
	const auto module = modules().terms.find( instance );
	Verify( module != modules().terms.end() );
	const TModuleCallback term = module->second;
	modules().terms.erase( module );
	term();
}

} // namespace VObj
