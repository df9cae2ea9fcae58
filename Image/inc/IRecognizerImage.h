// The page image of a request, which the host delivers piece by piece.
#pragma once
#include <Image/inc/IImage.h>
#include <Image/inc/IRegion.h>

// Takes the rows of a region. Lives on the stack of whoever reads: nobody keeps it.
class IRecognizerImageCallback {
public:
	virtual int GetOptions() = 0;			// always 0
	// The next bytes of the rows of the region's bounding rectangle, from its top row on; columns count from its left edge. A
	// piece may end anywhere in a row, but not within a word or a pixel: a part of one is ignored.
	//	binary: words of runs, as in IRLEImageReader
	//	gray: one byte a pixel, 0 is white
	//	colour: three bytes a pixel
	virtual void AcceptRows( const void* data, int byteCount ) = 0;

protected:
	~IRecognizerImageCallback() = default;
};

class IRecognizerImage : public virtual VObj::IObject {
public:
	// Every image delivers binary rows.
	enum TCapabilities : uint32_t {
		DeliversGray = 1,			// asked for only with the setting RecognizeGrayImages
		DeliversColor = 2			// never asked for
	};
	static constexpr int NoReadParameter = -1;
	static constexpr int White = 0xFFFFFF;

	virtual uint32_t GetCapabilities() const = 0;
	// Calls AcceptRows until the region is delivered; to end before the last line of text is an internal error. What lies
	// outside the region is white. The format is an Image::TPixelType; the read parameter is that of the request item; the
	// last argument is always White. The answer is ignored.
	virtual int Read( Image::IRegion*, IRecognizerImageCallback&, int pixelFormat, int readParameter, int ) = 0;
	virtual int GetWidth() const = 0;
	virtual int GetHeight() const = 0;
	// In dots per inch; 0 when it isn't known. That of a request's first item decides how far all its lines are enlarged.
	virtual int GetResolution() const = 0;
	virtual void Unused5() {}
	virtual void Unused6() {}
	// These two decide on tips only.
	virtual int GetHorizontalResolution() const = 0;
	virtual int GetVerticalResolution() const = 0;
};
