// The contours of a character as polygons in a frame of their own: what classifiers compare when size and proportions
// don't matter. The origin is the centre of the outline. On each side of it, left and right, above and below,
// coordinates are stretched until the farthest point lies at 120. Contours that are tiny beside the longest one are
// left out.
#pragma once
#include <Images/ContourPolygon.h>
#include <VellObjects/Object.h>
#include <span>

class CSegmentedContourImage : public virtual VObj::IObject {
public:
	// An empty one, to be loaded.
	CSegmentedContourImage() { bounds.push_back( 0 ); }
	// Of a contour image with some black. The base line is a row, counted like those of the image.
	CSegmentedContourImage( const CContourImage&, int baseLine );

	// The segments of all contours, each contour's in the order of its steps.
	std::span<const CImageSegment> Segments() const { return { segments.data(), segments.size() }; }
	// Contour i has the segments from Bounds()[i] up to Bounds()[i + 1].
	std::span<const int> Bounds() const { return { bounds.data(), bounds.size() }; }
	// Around all segments.
	const CImageRect& Rect() const { return rect; }
	// Measures of the character before it was stretched, in percent: where the centre lies in its width and in its
	// height, its width and its base line in terms of its height.
	int CentreX() const { return centreX; }
	int CentreY() const { return centreY; }
	int Aspect() const { return aspect; }
	int BaseLine() const { return baseLine; }

	void Serialize( VObj::CArchive& ) override;

private:
	CPolygonSegments segments;
	VObj::CFastArray<int, 4> bounds;
	CImageRect rect = UNDEFINED_RECT;
	int centreX = 50;
	int centreY = 50;
	int aspect = 100;
	int baseLine = 0;
	int flags = 2;			// stored images have it; nothing depends on it

	void AddPolygons( const CContourImage& );
	VObj::CPoint Centre() const;
	void DropSmallContours();
	void Stretch( VObj::CPoint centre );
};

// The sum of the weights that a pattern gives to the features of a character. Two weights share a byte, the even
// feature's in the upper half; 7 is neutral.
int ScoreSegmentedContourFeatures( std::span<const uint16_t> features, const uint8_t* weights );
