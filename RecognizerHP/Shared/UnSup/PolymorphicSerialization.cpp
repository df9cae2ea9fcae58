/*
 * Stores objects with their class name in front, and on reading finds the class by that name in a
 * process-wide registry. While a CPolymorphicObjectsSharing exists, the thread also keeps a list
 * of the objects met in its archive, and a repeated one is stored as an empty name and its number.
 * Numbers are places in that list, so writing and reading must add objects in the same order.
 */
#include <UnSup/PolymorphicSerialization.h>
#include <VellObjects/Archive.h>
#include <VellObjects/CriticalSection.h>
#include <map>

using namespace VObj;

namespace {

struct CClasses {
	CCriticalSection section;
	std::map<std::u16string_view, const CSerializableClassInfo*> records;
};

CClasses& Classes()
{
	// Made on first use, so classes can be registered while other static objects are still being
	// initialized.
	static CClasses classes;
	return classes;
}

const CSerializableClassInfo* FindClass( std::u16string_view name )
{
	const CCriticalSectionLock lock( Classes().section );
	const auto record = Classes().records.find( name );
	return record == Classes().records.end() ? nullptr : record->second;
}

struct CSharedObject {
	CPtr<const CPolymorphicSerializableObject> object;
	bool isComplete;			// false while its own data are being read
};

// What the archive that shares its objects has read or written so far.
struct CSharing {
	const CArchive* archive = nullptr;
	CArray<CSharedObject> objects;
};
thread_local CSharing sharing;

// While sharing is on, a second archive on the same thread is refused, since its objects would mix
// into the numbering.
void CheckArchive( const CArchive& archive )
{
	Verify( sharing.archive == nullptr || sharing.archive == &archive );
}

// The object's number in the archive, or -1.
int FindShared( const CPolymorphicSerializableObject* object )
{
	const auto found = std::ranges::find( sharing.objects, object, []( const CSharedObject& o ) { return o.object.Ptr(); } );
	return found == sharing.objects.end() ? -1 : static_cast<int>( found - sharing.objects.begin() );
}

CPtr<CPolymorphicSerializableObject> ReadShared( CArchive& archive )
{
	const int index = archive.Read<int32_t>();
	// An object that refers to itself from within its own data is refused too, because it isn't
	// complete yet.
	archive.Check( 0 <= index && index < static_cast<int>( sharing.objects.size() ) && sharing.objects[index].isComplete );
	return const_cast<CPolymorphicSerializableObject*>( sharing.objects[index].object.Ptr() );
}

} // namespace

void RegisterSerializableClass( const CSerializableClassInfo& info )
{
	const CCriticalSectionLock lock( Classes().section );
	// If the name is taken, emplace keeps the old record. Registering the same info again is
	// therefore harmless, while another info under that name is an internal error.
	Verify( Classes().records.emplace( info.Name(), &info ).first->second == &info );
}

void WritePolymorphicObject( CArchive& archive, const CPolymorphicSerializableObject* object )
{
	Verify( object != nullptr );
	CheckArchive( archive );
	CUnicodeString name;
	if( sharing.archive != nullptr ) {
		const int index = FindShared( object );
		if( index >= 0 ) {
			// The name is still empty here, which tells the reader that a number follows.
			archive.Serialize( name );
			archive.Write( index );
			return;
		}
		// Added before its data are written, so an outer object gets 0 and the one inside it 1,
		// just as when reading. The list holds a reference, so the address can't pass to another
		// object meanwhile.
		sharing.objects.push_back( { object, true } );
	}
	name = object->GetClassInfo().Name();
	archive.Serialize( name );
	// Storing changes nothing, though the function that serves both ways can't say so.
	const_cast<CPolymorphicSerializableObject*>( object )->Serialize( archive );
}

CPtr<CPolymorphicSerializableObject> ReadPolymorphicObject( CArchive& archive )
{
	CheckArchive( archive );
	CUnicodeString name;
	archive.Serialize( name );
	if( name.IsEmpty() ) {
		return ReadShared( archive );
	}
	const CSerializableClassInfo* const info = FindClass( name );
	archive.Check( info != nullptr );
	const CArchiveNesting nesting( archive );
	const CPtr<CPolymorphicSerializableObject> object = info->CreateObject();
	Verify( object != nullptr );
	const size_t index = sharing.objects.size();
	if( sharing.archive != nullptr ) {
		sharing.objects.push_back( { object, false } );
	}
	object->Serialize( archive );
	if( sharing.archive != nullptr ) {
		// Found by index, as nested reads may have added objects and moved the array.
		sharing.objects[index].isComplete = true;
	}
	return object;
}

CPolymorphicObjectsSharing::CPolymorphicObjectsSharing( CArchive& archive )
{
	Verify( sharing.archive == nullptr && sharing.objects.empty() );
	sharing.archive = &archive;
}

CPolymorphicObjectsSharing::~CPolymorphicObjectsSharing()
{
	sharing.archive = nullptr;
	// The objects may end now, and their destructors are no concern of the sharing.
	const CArray<CSharedObject> objects = std::exchange( sharing.objects, {} );
}
