// An area of a page to read, with what the host knows of its lines, frames and edges. All coordinates are pixels of the
// page; ordinates grow downwards.
#pragma once
#include <Image/inc/IRecognizerImage.h>
#include <RecognizerHP/inc/IRecognizerText.h>

// Something that the host has found at the boxes of a line. Its columns count from the left edge of the item's region.
class IGeometryMark : public virtual VObj::IObject {
public:
	virtual int GetLeft() const = 0;
	virtual int GetRight() const = 0;
	virtual int GetReach() const = 0;
	virtual int GetKind() const = 0;
};

// The boxes or the comb that a line is written into.
class ILineGeometry : public virtual VObj::IObject {
public:
	virtual void GetBoxes( VObj::CArray<VObj::CRect>& ) const = 0;
	virtual IHostCollection<IGeometryMark>* GetMarks() const = 0;
	virtual int GetCellWidth() const = 0;			// -1 when it isn't known
	virtual int GetKind() const = 0;
};

class IHostLineDescription : public virtual VObj::IObject {
public:
	enum TFlags : uint32_t { EndsBlock = 1 };

	virtual uint32_t GetFlags() const = 0;
	virtual void Unused1() {}
	virtual int GetLower() const = 0;				// the base line
	virtual int GetUpper() const = 0;				// the top of small letters
	virtual int GetUpperLimit() const = 0;
	virtual int GetLowerLimit() const = 0;
	virtual int GetLeft() const = 0;
	virtual int GetRight() const = 0;
	virtual void Unused8() {}
	virtual ILineGeometry* GetGeometry() const = 0;	// may be null
};

// A stroke of a frame, or an element at the edge of the area.
class IFrameElement : public virtual VObj::IObject {
public:
	virtual void Unused0() {}
	virtual void Unused1() {}
	virtual int GetType() const = 0;
	virtual Image::IRegion* GetRegion() const = 0;
	virtual int GetExtent() const = 0;				// how deep a frame, how far an edge element reaches into the text
};

class IRecognizerRequestItem : public virtual VObj::IObject {
public:
	virtual void Unused0() {}
	virtual void Unused1() {}
	virtual IRecognizerImage* GetImage() const = 0;
	virtual Image::IRegion* GetRegion() const = 0;
	virtual int GetReadParameter() const = 0;		// is handed to the image
	virtual int GetParamsId() const = 0;			// from the session
	virtual IHostCollection<IHostLineDescription>* GetLines() const = 0;
	virtual void Unused7() {}
	virtual IHostCollection<IFrameElement>* GetFrames() const = 0;
	virtual IHostCollection<IFrameElement>* GetEdgeElements() const = 0;
	virtual void Unused10() {}
	virtual void Unused11() {}
	virtual IRecognizerResult* GetResult() const = 0;
	virtual int GetKind() const = 0;				// 0 to 4
};
