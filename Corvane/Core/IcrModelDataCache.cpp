#include <Core/IcrModelDataCache.h>
#include <Core/ModuleInstance.h>
#include <Core/TaskOptions.h>
#include <memory>
#include <ranges>

using namespace VObj;

namespace {

std::unique_ptr<CIcrModelDataCache> theCache;

} // namespace

void CreateIcrModelDataCache()
{
	theCache = std::make_unique<CIcrModelDataCache>();
}

void FreeIcrModelDataCache()
{
	theCache.reset();
}

CIcrModelDataCache& GetIcrModelDataCache()
{
	Verify( theCache != nullptr );
	return *theCache;
}

// What is added last is searched first.
void CIcrModelDataCache::RegisterLocations( Corvane::CModelDataLocator& locator )
{
	const CUnicodeString moduleFile = FileSystem::GetModuleFileName( Corvane::GetModuleInstance() );
	const CArray<CUnicodeString> folders =
		FileSystem::GetSharedFilesFolders( u"StandardPatterns", FileSystem::GetDrivePath( moduleFile ) );
	for( const CUnicodeString& folder : std::views::reverse( folders ) ) {
		locator.AddLocation( folder );
	}
	locator.AddLocation( u"Icr.zmd" );
	TaskOption<CUnicodeString> description{ "Icr.ModelDataDescription", {} };
	locator.LoadDescription( GetStringTaskOption( description ) );
}
