/*
 * Gets classifiers, grapheme sets and sets choosers by item name from the cache of model data. The
 * getters share GetItem, which hands the cache a loader that opens the item's file and passes the
 * archive to a reader for that sort of item, then casts the object to the class asked for.
 */
#include <Patterns/CnnCharRecognizerData.h>
#include <Core/IcrModelDataCache.h>
#include <VellObjects/Archive.h>
#include <iterator>

using namespace VObj;

namespace CnnCharRecognizerData {

// Makes a grapheme set an IObject, as the cache's loader has to return one.
class CGridSetWrapper : public IObject {
public:
	GraphemeSet Graphemes;

	void Serialize( CArchive& archive ) override
	{
		if( archive.IsLoading() ) {
			ReadGraphemeSet( archive, Graphemes );
		} else {
			WriteGraphemeSet( archive, Graphemes );
		}
	}
};

} // namespace CnnCharRecognizerData

namespace {

using CnnCharRecognizerData::CGridSetWrapper;

// Indexed by TCnnModelKind, not by CnnRecognizerMode, where CyrillicLight comes before LatinFull.
constexpr const char16_t* kindNames[] = { u"Numbers", u"Latin", u"LatinFull", u"CyrillicLight", u"Cyrillic", u"Greek" };

CUnicodeString ItemName( TCnnModelKind kind, const char16_t* extension )
{
	Verify( 0 <= kind && kind < static_cast<int>( std::size( kindNames ) ) );
	return CUnicodeString( u"ICR." ) + kindNames[kind] + extension;
}

CPtr<IObject> ReadCnnModelObject( CArchive& archive )
{
	const CPtr<IObject> object = archive.ReadObject();
	archive.Check( object != nullptr );
	return object;
}

CPtr<IObject> ReadCnnGridSetWrapper( CArchive& archive )
{
	// Unlike a model, the set is stored without an object around it, so the wrapper is made here.
	const auto wrapper = MakeObject<CGridSetWrapper>();
	wrapper->Serialize( archive );
	return wrapper;
}

// An item that isn't of this class is an internal error.
template<class T>
CPtr<const T> GetItem( const CUnicodeString& name, CPtr<IObject> ( *read )( CArchive& ) )
{
	const auto ModelDataFileLoader = [read]( Corvane::CModelDataCache& cache, const CUnicodeString& key )
		-> Corvane::CModelDataCache::CObject
	{
		const auto location = cache.OpenFile( key );
		if( location == nullptr ) {
			return nullptr;
		}
		CArchive archive( location->GetFile(), CArchive::load );
		return read( archive );
	};
	return Cast<const T>( GetIcrModelDataCache().GetOrLoad( name, ModelDataFileLoader ) );
}

} // namespace

CPtr<const ICnnGraphemeClassifier> GetCnnGraphemeClassifier( TCnnModelKind kind )
{
	return GetItem<ICnnGraphemeClassifier>( ItemName( kind, u".cnn" ), ReadCnnModelObject );
}

GraphemeSet GetCnnGridSet( TCnnModelKind kind )
{
	// The set is returned as a copy, so it doesn't depend on the cached wrapper.
	return GetItem<CGridSetWrapper>( ItemName( kind, u".gs" ), ReadCnnGridSetWrapper )->Graphemes;
}

CPtr<const ICnnGraphemeSetsChooser> GetCnnGraphemeSetsChooser( const CUnicodeString& itemName )
{
	return GetItem<ICnnGraphemeSetsChooser>( itemName, ReadCnnModelObject );
}
