// Images of the image services and of the host, and the access to their rows.
//
// A binary row is a sequence of runs, one 32-bit word each: the first black column in the low 16 bits, the first white
// one after it in the high 16 bits. The word RLERowEnd ends the row.
#pragma once
#include <VellObjects/Object.h>
#include <cstdint>

namespace Image {

inline constexpr uint32_t RLERowEnd = 0xFFFF7FFF;

enum TPixelType { PT_Binary = 0, PT_Gray = 1, PT_Color = 2 };

class IImageDescription : public virtual VObj::IObject {
public:
	virtual int GetWidth() const = 0;
	virtual int GetHeight() const = 0;
};

class IImage : public virtual VObj::IObject {
public:
	virtual IImageDescription* GetDescription() const = 0;
	virtual int GetPixelType() const = 0;
	// The object that reads the rows: an IRLEImageReader for a binary image.
	virtual VObj::CPtr<VObj::IObject> GetReader() = 0;
	// The object that writes the rows: an IGrayImageWriter for a gray image.
	virtual VObj::CPtr<VObj::IObject> GetWriter() = 0;
};

// A row stays valid until it is released.
class IRLEImageReader : public virtual VObj::IObject {
public:
	virtual void ReleaseRow( int row ) = 0;
	virtual const uint32_t* GetRow( int row ) = 0;
};

// A row has one byte a pixel; it is written when it is released.
class IGrayImageWriter : public virtual VObj::IObject {
public:
	virtual uint8_t* GetRow( int row ) = 0;
	virtual void ReleaseRow( int row ) = 0;
};

} // namespace Image
