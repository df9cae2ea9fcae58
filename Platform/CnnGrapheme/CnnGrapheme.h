// Character recognition by convolutional networks, as its users see it. A classifier names the graphemes that an image
// may show, a chooser the set of graphemes that it belongs to. Networks are loaded from archives as objects, and are
// only read afterwards: any number of threads may ask the same one.
#pragma once
#include <VellObjects/Array.h>
#include <VellObjects/Object.h>
#include <VellObjects/Strings.h>
#include <cstdint>

class CRLEImage;
class GraphemeSet;

struct CnnImageInfo {
	int32_t Height = 0;				// of the character image, in pixels
	int32_t Width = 0;
	int32_t Positions[2] = {};		// where the character stands in its line
};

// One answer of a network.
struct CnnOutput {
	uint16_t Code = 0;				// the grapheme; that of "UNKNOWN" stands for none
	uint16_t Index = 0;				// the network's own number of the class
	float Score = 0;				// its probability
	int32_t Quality = 0;			// the same on the scale of the character variants
};
static_assert( sizeof( CnnOutput ) == 12 );

class ICnnGraphemeSetInfo : public virtual VObj::IObject {
public:
	virtual int16_t GetQuality( const CnnOutput& ) const = 0;
	virtual const VObj::CUnicodeString& GetName() const = 0;
};

class ICnnGraphemeClassifier : public virtual VObj::IObject {
public:
	// Replaces the list by at most so many answers, the best first. Only graphemes of the filter are given; without
	// one, all.
	virtual void Classify( const CRLEImage&, const CnnImageInfo&, int maxCount, VObj::CArray<CnnOutput>&,
		const GraphemeSet* filter ) const = 0;
	virtual VObj::CPtr<ICnnGraphemeSetInfo> GetSetInfo() const = 0;
};

class ICnnGraphemeSetsChooser : public virtual VObj::IObject {
public:
	// The index of the set that the image most likely belongs to.
	virtual int ChooseSet( const CRLEImage&, const CnnImageInfo& ) const = 0;
	virtual int GetSetCount() const = 0;
	virtual VObj::CUnicodeString GetSetName( int index ) const = 0;
};
