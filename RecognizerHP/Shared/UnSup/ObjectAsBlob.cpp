/*
 * Stores an object into memory under its registered class name, and makes new objects by creating
 * that class and loading the same bytes.
 */
#include <UnSup/ObjectAsBlob.h>
#include <VellObjects/Archive.h>
#include <VellObjects/Factory.h>
#include <VellObjects/HostMistake.h>

using namespace VObj;

CObjectAsBlob::CObjectAsBlob( const IObject& object ) : className( GetObjectClassName( object ) )
{
	// Without a name CreateObject would have nothing to create the object from.
	if( className.IsEmpty() ) {
		ThrowHostMistake( u"An object can't be stored, since its class isn't registered: "
			+ ToUnicode( typeid( object ).name() ) );
	}
	CMemoryFile file( className );
	{
		// The archive ends with this block, before the file's bytes are copied.
		CArchive archive( file, CArchive::store, 512 );
		// Storing changes nothing, though the function that serves both ways can't say so.
		const_cast<IObject&>( object ).Serialize( archive );
	}
	bytes.assign( file.Data(), file.Data() + file.Length() );
}

CPtr<IObject> CObjectAsBlob::CreateObject() const
{
	const CPtr<IObject> object = DoCreateObject( className );
	CMemoryFile file( bytes.data(), Size(), className );
	CArchive archive( file, CArchive::load );
	object->Serialize( archive );
	return object;
}
