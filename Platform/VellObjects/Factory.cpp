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

CFactory& Factory()
{
	static CFactory factory;
	return factory;
}

} // namespace

void RegisterCreateObjectFunction( const CUnicodeString& name, TCreateObjectFunction function )
{
	Verify( !name.IsEmpty() && function != nullptr );
	const CCriticalSectionLock lock( Factory().section );
	Verify( Factory().functions.emplace( name, function ).second );
}

void UnregisterCreateObjectFunction( const CUnicodeString& name )
{
	const CCriticalSectionLock lock( Factory().section );
	Factory().functions.erase( name );
	std::erase_if( Factory().names, [&name]( const auto& entry ) { return entry.second == name; } );
}

bool IsClassRegistered( const CUnicodeString& name )
{
	const CCriticalSectionLock lock( Factory().section );
	return Factory().functions.contains( name );
}

CPtr<IObject> DoCreateObject( const CUnicodeString& name )
{
	TCreateObjectFunction function = nullptr;
	{
		const CCriticalSectionLock lock( Factory().section );
		const auto entry = Factory().functions.find( name );
		function = entry == Factory().functions.end() ? nullptr : entry->second;
	}
	if( function == nullptr ) {
		Trace( u"No class is registered by the name " + name );
		GenerateInternalError();
	}
	const CPtr<IObject> object = function();
	SetObjectClassName( typeid( *object ), name );
	return object;
}

void SetObjectClassName( const std::type_info& type, const CUnicodeString& name )
{
	const CCriticalSectionLock lock( Factory().section );
	Factory().names.emplace( type, name );
}

CUnicodeString GetObjectClassName( const IObject& object )
{
	const CCriticalSectionLock lock( Factory().section );
	const auto entry = Factory().names.find( typeid( object ) );
	return entry == Factory().names.end() ? CUnicodeString() : entry->second;
}

} // namespace VObj
