// Objects made by name. A class is entered with the function that makes it; whoever wants an object needs its name and an
// interface only.
#pragma once
#include <VellObjects/Object.h>
#include <VellObjects/Strings.h>
#include <typeinfo>

namespace VObj {

using TCreateObjectFunction = CPtr<IObject> ( * )();

void SetObjectClassName( const std::type_info&, const CUnicodeString& name );

// A name that is in use already is an internal error.
void RegisterCreateObjectFunction( const CUnicodeString& name, TCreateObjectFunction );
// The same for a class that is made without arguments. Its objects have the name however they were made, so that they can
// be stored.
template<class T>
void RegisterClass( const CUnicodeString& name )
{
	RegisterCreateObjectFunction( name, [] { return CPtr<IObject>( MakeObject<T>() ); } );
	SetObjectClassName( typeid( T ), name );
}
void UnregisterCreateObjectFunction( const CUnicodeString& name );
bool IsClassRegistered( const CUnicodeString& name );

// A name that nobody entered is an internal error.
CPtr<IObject> DoCreateObject( const CUnicodeString& name );
// The same, as the interface that the caller needs.
template<class T>
CPtr<T> CreateObject( const CUnicodeString& name ) { return Cast<T>( DoCreateObject( name ) ); }

// The name under which objects of this class are made; empty when none was ever made by name.
CUnicodeString GetObjectClassName( const IObject& );

} // namespace VObj
