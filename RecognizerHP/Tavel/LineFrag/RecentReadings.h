// What the last images of a character graph were read as.
//
// Where a picture repeats itself, as a screen or a hatching does, every cut begins the same images as the cut before it. To read
// such an image takes long, since there is something everywhere for strokes to jump to, and nothing in it is ever a character.
// So what was read a few images ago isn't read again. Hardly any two images of real writing are the same.
#pragma once
#include <Character/ImageWithMetrics.h>
#include <Patterns/RecResult.h>
#include <Vector/VectorImage.h>

class CVectorImageRecognizer;

class CRecentReadings {
public:
	// False when no such image was among the last ones. All that a reading depends on is the same then: only the column where the
	// image stands may differ.
	bool Find( const CVectorImageRecognizer&, bool isForced, CRecResult& ) const;
	void Add( const CVectorImageRecognizer&, bool isForced, const CRecResult& );

private:
	// A cut begins about a dozen images.
	static constexpr size_t maxCount = 32;

	struct CReading {
		CImageWithMetrics Image;
		VObj::CPtr<CVectorImage> Skeleton;
		bool IsForced;
		bool IsSmallMark;
		bool KnowsBaseLine;
		VObj::CArray<CRecVariant> Variants;

		bool IsOf( const CVectorImageRecognizer&, bool isForced ) const;
	};

	VObj::CArray<CReading> readings;
	size_t oldest = 0;				// once there are as many as there may be
};
