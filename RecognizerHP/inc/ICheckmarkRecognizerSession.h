// Recognises checkmarks in boxes, circles and free areas. Created by the name "CheckmarkRecognizerSession"; it needs no text
// session, and may live beside one. Images are binary. Failures leave as VObj::CException*.
#pragma once
#include <Image/inc/IImage.h>
#include <VellObjects/Object.h>

// What was measured on an image of an empty box.
struct CAutoCheckmarkGeometry {
	int rowStrokes = 0;					// black runs of the rows, weighted
	int columnStrokes = 0;
	int blackPixels = 0;
	int width = 0;
	int height = 0;

	friend bool operator==( const CAutoCheckmarkGeometry&, const CAutoCheckmarkGeometry& ) = default;
};

// What the empty box looks like.
struct CAutoCheckmarkTemplate {
	CAutoCheckmarkGeometry Geometry;
	uint32_t BlackThreshold = 0;		// from this share of unexplained black on a field is marked, in percent: 0 to 100
	uint32_t SuspiciousDistance = 0;	// a share so close to the threshold is doubtful, in percentage points: 0 to 100
	// The box with thickened strokes, in the module's own form: the host can pass it on or drop it, but not make one.
	VObj::CPtr<VObj::IObject> Image;
};

// An empty box as checkmarks are told from it. The host keeps the object in its own archives. Created by the name
// "AutoCheckmarkProperties".
class IAutoCheckmarkSerializableData : public virtual VObj::IObject {
public:
	virtual void GetGeometry( CAutoCheckmarkGeometry& ) const = 0;
	virtual void SetGeometry( const CAutoCheckmarkGeometry& ) = 0;
	virtual bool HasTemplate() const = 0;
	// As in the template; a value above 100 is an internal error.
	virtual uint32_t GetBlackThreshold() const = 0;
	virtual void SetBlackThreshold( uint32_t ) = 0;
	virtual uint32_t GetSuspiciousDistance() const = 0;
	virtual void SetSuspiciousDistance( uint32_t ) = 0;
	virtual void GetTemplate( CAutoCheckmarkTemplate& ) const = 0;		// an internal error when there is none
	virtual void SetTemplate( const CAutoCheckmarkTemplate& ) = 0;
	enum TStatus : uint32_t {
		Usable = 0,
		NoInk = 2						// made of a white image, or never filled
	};
	virtual uint32_t GetStatus() const = 0;
};

// A field with or without a checkmark. Takes the verdict.
class ICheckmarkField : public virtual VObj::IObject {
public:
	// Any other kind is an internal error, unless the field is white.
	enum TKind : uint32_t {
		Automatic,						// of any shape: it is compared with the empty field
		FramedBox,						// a printed box, which is part of the image
		PlainMark,						// nothing is printed
		Circle							// a printed circle, which is part of the image
	};
	enum TState : uint32_t {
		Empty,
		Marked,
		Dirt,							// scribbled out
		Undecided						// no verdict: for a field that wasn't recognised yet
	};
	static constexpr int UnknownPercentage = -1;

	virtual uint32_t GetCheckmarkKind() = 0;
	// Without it, and always for the automatic kind, a field that was scribbled out is Marked.
	virtual bool DetectDirt() = 0;
	virtual void SetUncertain( bool ) = 0;
	virtual void SetState( uint32_t ) = 0;
	virtual void Unused4() {}
	// How much of the field is black; with a template, how much of it beyond the empty box. May be UnknownPercentage.
	virtual void SetBlackPercentage( int ) = 0;
	// For the automatic kind. Properties that are missing or not Usable are an internal error: ask for their status first.
	virtual IAutoCheckmarkSerializableData* GetAutoCheckmarkProperties() = 0;
	virtual VObj::CPtr<Image::IImage> GetImage() = 0;		// may be null, which is a white field
};

class ICheckmarkRecognizerSession : public virtual VObj::IObject {
public:
	virtual void Recognize( ICheckmarkField* ) = 0;
	// With a template. A white image is no error here: it gives the status NoInk.
	virtual VObj::CPtr<IAutoCheckmarkSerializableData> CreateAutoCheckmarkProperties( Image::IImage* emptyBox ) = 0;
};
