// An object as the bytes that it stores, together with its class name: equal blobs stand for equal objects. The class must
// be known to the object factory.
#pragma once
#include <VellObjects/Array.h>
#include <VellObjects/Object.h>
#include <VellObjects/Strings.h>
#include <cstdint>

class CObjectAsBlob {
public:
	explicit CObjectAsBlob( const VObj::IObject& );

	// A new object of the class, loaded from the bytes.
	VObj::CPtr<VObj::IObject> CreateObject() const;

	int Size() const noexcept { return static_cast<int>( bytes.size() ); }
	const VObj::CUnicodeString& ClassName() const noexcept { return className; }
	friend bool operator==( const CObjectAsBlob&, const CObjectAsBlob& ) = default;

private:
	VObj::CArray<uint8_t> bytes;
	VObj::CUnicodeString className;
};
