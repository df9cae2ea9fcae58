// Objects stored together with their class names, so that the reader makes the right ones. While an archive shares its
// objects, each of them is written once: the second time there is an empty name and the object's number in the archive.
//
//	class CElement : public CPolymorphicSerializableObject {
//	public:
//		static constexpr const char16_t* SerializableName = u"CElement";
//		const CSerializableClassInfo& GetClassInfo() const override { return CSerializableClassInfoInstance<CElement>; }
//
// A start-up step of the room enters the class: RegisterSerializableClass( CSerializableClassInfoInstance<CElement> ).
#pragma once
#include <VellObjects/Object.h>
#include <string_view>

class CPolymorphicSerializableObject;

// The record of a class. One record serves as long as the module is loaded.
class CSerializableClassInfo {
public:
	// Makes a new object, or gives the only one of its class.
	using TCreateFunction = VObj::CPtr<CPolymorphicSerializableObject> ( * )();

	constexpr CSerializableClassInfo( std::u16string_view name, TCreateFunction create ) noexcept : name( name ), create( create ) {}
	CSerializableClassInfo( const CSerializableClassInfo& ) = delete;
	CSerializableClassInfo& operator=( const CSerializableClassInfo& ) = delete;

	std::u16string_view Name() const noexcept { return name; }
	VObj::CPtr<CPolymorphicSerializableObject> CreateObject() const { return create(); }

private:
	const std::u16string_view name;
	const TCreateFunction create;
};

class CPolymorphicSerializableObject : public virtual VObj::IObject {
public:
	virtual const CSerializableClassInfo& GetClassInfo() const = 0;
};

template<class T>
inline constexpr CSerializableClassInfo CSerializableClassInfoInstance( T::SerializableName,
	[] { return VObj::CPtr<CPolymorphicSerializableObject>( new T() ); } );

// Entering a record again changes nothing; another record of the same name is an internal error.
void RegisterSerializableClass( const CSerializableClassInfo& );

void WritePolymorphicObject( VObj::CArchive&, const CPolymorphicSerializableObject* );
// A class that nobody entered, a number that no object has, and an object inside itself are a bad archive.
VObj::CPtr<CPolymorphicSerializableObject> ReadPolymorphicObject( VObj::CArchive& );

// The archive shares its objects as long as this lives. Meanwhile no other archive of the thread may hold polymorphic
// objects: an internal error.
class CPolymorphicObjectsSharing {
public:
	explicit CPolymorphicObjectsSharing( VObj::CArchive& );
	~CPolymorphicObjectsSharing();
	CPolymorphicObjectsSharing( const CPolymorphicObjectsSharing& ) = delete;
	CPolymorphicObjectsSharing& operator=( const CPolymorphicObjectsSharing& ) = delete;
};
