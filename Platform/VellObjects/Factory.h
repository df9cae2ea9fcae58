// Objects made by name. A class is entered with the function that makes it; whoever wants an object needs its name and an
// interface only.
#pragma once
#include <VellObjects/Object.h>
#include <VellObjects/Strings.h>

namespace VObj {

using TCreateObjectFunction = CPtr<IObject> ( * )();

// A name that is in use already is an internal error.
void RegisterCreateObjectFunction( const CUnicodeString& name, TCreateObjectFunction );
void UnregisterCreateObjectFunction( const CUnicodeString& name );
bool IsClassRegistered( const CUnicodeString& name );

// A name that nobody entered is an internal error.
CPtr<IObject> DoCreateObject( const CUnicodeString& name );
// The same, as the interface that the caller needs.
template<class T>
CPtr<T> CreateObject( const CUnicodeString& name ) { return Cast<T>( DoCreateObject( name ) ); }

// The name under which the object was made; empty for one that was not made by name.
CUnicodeString GetObjectClassName( const IObject& );

} // namespace VObj
