#include <Core/ModelDataCache.h>
#include <VellObjects/Memory.h>
#include <VellObjects/TraceOnce.h>
#include <algorithm>
#include <atomic>

using namespace VObj;

namespace Corvane {

namespace {

std::atomic<int> lastCacheId{ 0 };

// What this thread has got, by the cache's id. Let go when the thread ends, or with the cache if the thread destroys it.
thread_local std::unordered_map<int, std::unordered_map<const IObject*, CModelDataCache::CObject>> heldObjects;

} // namespace

CModelDataCache::CModelDataCache() : id( ++lastCacheId )
{
}

CModelDataCache::~CModelDataCache()
{
	heldObjects.erase( id );
}

CModelDataCache::CObject CModelDataCache::GetOrLoad( const CUnicodeString& key, const TLoader& loader )
{
	CObject object;
	if( !Find( key, object ) ) {
		const CCriticalSectionLock lock( LoadSection( key ) );
		if( !Find( key, object ) ) {
			object = Load( key, loader );
		}
	}
	if( !object ) {
		TraceSearch( key, GetLocator()->GetPlaces() );
		Throw( new CFileException( CFileException::NotFound, key ) );
	}
	heldObjects[id].emplace( object.Ptr(), object );
	return object;
}

bool CModelDataCache::Find( const CUnicodeString& key, CObject& object ) const
{
	const CCriticalSectionLock lock( guard );
	const auto place = objects.find( key );
	if( place == objects.end() ) {
		return false;
	}
	object = place->second;
	return true;
}

// Keys that differ in the kind of their separators name the same item and are not loaded side by side.
CCriticalSection& CModelDataCache::LoadSection( const CUnicodeString& key )
{
	std::u16string name( key );
	std::ranges::replace( name, u'\\', u'/' );
	const CCriticalSectionLock lock( guard );
	return loads[name];
}

// A loader that has asked for its own key has stored an object already: the first one stays.
CModelDataCache::CObject CModelDataCache::Load( const CUnicodeString& key, const TLoader& loader )
{
	Verify( loader != nullptr );
	CObject loaded;
	{
		const CMemoryManagerSwitcher processMemory( nullptr );
		loaded = loader( *this, key );
	}
	const CCriticalSectionLock lock( guard );
	CObject& stored = objects[key];
	if( !stored ) {
		stored = loaded;
	}
	return stored;
}

CPtr<CModelDataLocator::ILocation> CModelDataCache::OpenFile( const CUnicodeString& name )
{
	return GetLocator()->OpenFile( name );
}

CPtr<CModelDataLocator> CModelDataCache::GetLocator()
{
	const CCriticalSectionLock lock( guard );
	if( !locator ) {
		const CMemoryManagerSwitcher processMemory( nullptr );
		const CPtr<CModelDataLocator> created = MakeObject<CModelDataLocator>();
		RegisterLocations( *created );
		locator = created;
	}
	return locator;
}

} // namespace Corvane
