// The page image of a request, which the host delivers piece by piece.
#pragma once
#include <Image/inc/IImage.h>
#include <Image/inc/IRegion.h>

// Takes the rows of a region. Lives on the stack of whoever reads: nobody keeps it.
class IRecognizerImageCallback {
public:
	virtual int GetOptions() = 0;
	// The next bytes of the region's rows, from the top row on. A piece may end anywhere in a row, but not within a word or
	// a pixel: a part of one is ignored.
	//	binary: words of runs, as in IRLEImageReader
	//	gray: one byte a pixel, 0 is white
	//	colour: three bytes a pixel
	virtual void AcceptRows( const void* data, int byteCount ) = 0;

protected:
	~IRecognizerImageCallback() = default;
};

class IRecognizerImage : public virtual VObj::IObject {
public:
	enum TCapabilities : uint32_t { DeliversGray = 1, DeliversColor = 2 };

	virtual uint32_t GetCapabilities() const = 0;
	// Calls AcceptRows until the region is delivered. The format is an Image::TPixelType; the read parameter is that of
	// the request item; the last argument is always 0xFFFFFF.
	virtual int Read( Image::IRegion*, IRecognizerImageCallback&, int pixelFormat, int readParameter, int ) = 0;
	virtual int GetWidth() const = 0;
	virtual int GetHeight() const = 0;
	// In dots per inch; 0 when it isn't known.
	virtual int GetResolution() const = 0;
	virtual void Unused5() {}
	virtual void Unused6() {}
	virtual int GetHorizontalResolution() const = 0;
	virtual int GetVerticalResolution() const = 0;
};
