// Objects that are loaded from model data, by the name of their item. Each is loaded once, by the first thread that
// asks for it; the others wait and get the same object. Different items are loaded side by side.
//
// An object lives as long as the cache, and for every thread that has got it, until that thread ends.
#pragma once
#include <Core/ModelDataLocator.h>
#include <VellObjects/CriticalSection.h>
#include <VellObjects/Object.h>
#include <functional>
#include <unordered_map>

namespace Corvane {

class CModelDataCache {
public:
	using CObject = VObj::CPtr<const VObj::IObject>;
	// Gives null when there is no such item. May ask the cache for other ones.
	using TLoader = std::function<CObject( CModelDataCache&, const VObj::CUnicodeString& key )>;

	CModelDataCache();
	virtual ~CModelDataCache();
	CModelDataCache( const CModelDataCache& ) = delete;
	CModelDataCache& operator=( const CModelDataCache& ) = delete;

	// Never null: an item that was not found is a CFileException, and isn't looked for again. When the loader fails,
	// its exception is passed on and the next one to ask loads anew.
	CObject GetOrLoad( const VObj::CUnicodeString& key, const TLoader& );
	// For loaders; null when there is no such item.
	VObj::CPtr<CModelDataLocator::ILocation> OpenFile( const VObj::CUnicodeString& name );

protected:
	// Tells the locator where to search. Called when an item is first looked for; after a failure, again.
	virtual void RegisterLocations( CModelDataLocator& ) {}

private:
	const int id;						// no other cache of the process ever has it
	// Guards all that follows. Not held while a loader runs.
	mutable VObj::CCriticalSection guard;
	VObj::CPtr<CModelDataLocator> locator;
	std::unordered_map<VObj::CUnicodeString, CObject> objects;		// null: not found
	std::unordered_map<VObj::CUnicodeString, VObj::CCriticalSection> loads;

	VObj::CPtr<CModelDataLocator> GetLocator();
	bool Find( const VObj::CUnicodeString& key, CObject& ) const;
	VObj::CCriticalSection& LoadSection( const VObj::CUnicodeString& key );
	CObject Load( const VObj::CUnicodeString& key, const TLoader& );
};

} // namespace Corvane
