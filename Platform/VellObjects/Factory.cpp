#include <VellObjects/CriticalSection.h>
#include <VellObjects/Factory.h>
#include <typeindex>
#include <unordered_map>

namespace VObj {

namespace {

struct CFactory {
	CCriticalSection section;
	std::unordered_map<CUnicodeString, TCreateObjectFunction> functions;
	std::unordered_map<std::type_index, CUnicodeString> names;
};

CFactory& factory()
{
	static CFactory factory;
	return factory;
}

} // namespace

void RegisterCreateObjectFunction( const CUnicodeString& name, TCreateObjectFunction function )
{
	Verify( !name.IsEmpty() && function != nullptr );
	const CCriticalSectionLock lock( factory().section );
	Verify( factory().functions.emplace( name, function ).second );
}

void UnregisterCreateObjectFunction( const CUnicodeString& name )
{
	const CCriticalSectionLock lock( factory().section );
	factory().functions.erase( name );
	std::erase_if( factory().names, [&name]( const auto& entry ) { return entry.second == name; } );
}

bool IsClassRegistered( const CUnicodeString& name )
{
	const CCriticalSectionLock lock( factory().section );
	return factory().functions.contains( name );
}

CPtr<IObject> DoCreateObject( const CUnicodeString& name )
{
	TCreateObjectFunction function = nullptr;
	{
		const CCriticalSectionLock lock( factory().section );
		const auto entry = factory().functions.find( name );
		Verify( entry != factory().functions.end() );
		function = entry->second;
	}
	const CPtr<IObject> object = function();
	SetObjectClassName( typeid( *object ), name );
	return object;
}

void SetObjectClassName( const std::type_info& type, const CUnicodeString& name )
{
	const CCriticalSectionLock lock( factory().section );
	factory().names.emplace( type, name );
}

CUnicodeString GetObjectClassName( const IObject& object )
{
	const CCriticalSectionLock lock( factory().section );
	const auto entry = factory().names.find( typeid( object ) );
	return entry == factory().names.end() ? CUnicodeString() : entry->second;
}

} // namespace VObj
