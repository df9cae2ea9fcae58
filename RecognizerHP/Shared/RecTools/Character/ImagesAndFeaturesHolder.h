// All pictures of one character: its image with metrics and its skeleton from the start, everything else built from
// them on first use and once. Every classifier and every program that looks at the character shares them.
#pragma once
#include <Character/ImageWithMetrics.h>
#include <Vector/VectorImage.h>
#include <VectorGeometry/Numbers.h>
#include <VellObjects/Memory.h>
#include <VellObjects/Object.h>
#include <VellObjects/Rect.h>
#include <memory>
#include <vector>

class CContourFeatures;
class CContourImage;
class CRasterImage;
class CSegmentedContourImage;
class CSegmentedRoughCompareCode;
class VectorPatternFeatures;
class RasterPatternFeatures;
struct RasterGeometry;

class CImagesAndFeaturesHolder {
public:
	// The stroke width that is not known yet: reading it is an internal error.
	static constexpr TDistance UnsetStrokeWidth = Px( -1 );

	// The image stays the caller's and must outlive the holder, or is given to it.
	CImagesAndFeaturesHolder( CImageWithMetrics&, VObj::CPtr<CVectorImage>, TDistance strokeWidth );
	CImagesAndFeaturesHolder( std::unique_ptr<CImageWithMetrics>, VObj::CPtr<CVectorImage>, TDistance strokeWidth );
	// A field with a frame around the character: makes the skeleton itself.
	CImagesAndFeaturesHolder( CImageWithMetrics&, const VObj::CRect& frame );
	~CImagesAndFeaturesHolder();
	CImagesAndFeaturesHolder( const CImagesAndFeaturesHolder& ) = delete;
	CImagesAndFeaturesHolder& operator=( const CImagesAndFeaturesHolder& ) = delete;

	CImageWithMetrics& GetMetrImage() const { return metrImage; }
	CVectorImage& GetVectorImage() const { return *vectorImage; }
	TDistance GetStrokeWidthFromLine() const;
	const VObj::CRect& GetFrame() const;			// relative to the image; an unset one is an internal error

	const CRasterImage& GetBitImage();
	CContourImage& GetContourImage();
	const CContourFeatures& GetContourFeatures();
	const CSegmentedContourImage& GetSegmentedContourImage();

	// Built by the patterns that compare them, once for each geometry or kind.
	const RasterPatternFeatures& GetPatternFeatures( const RasterGeometry& );
	const VectorPatternFeatures& GetVectorFeatures( bool option, bool isCheckmark );
	const CSegmentedRoughCompareCode& GetSegmentedContourFeatures();

private:
	std::unique_ptr<CImageWithMetrics> ownImage;
	CImageWithMetrics& metrImage;
	VObj::CPtr<CVectorImage> vectorImage;
	VObj::IMemoryManager* const memoryManager;		// under which all that is lazy is built
	VObj::CRect frame;
	TDistance strokeWidth;

	std::unique_ptr<CRasterImage> bitImage;
	std::unique_ptr<CContourImage> contourImage;
	std::unique_ptr<CSegmentedContourImage> segmentedContourImage;
	// Shared pointers only because they need no complete class here.
	std::shared_ptr<CContourFeatures> contourFeatures;
	std::vector<std::shared_ptr<const RasterPatternFeatures>> patternFeatures;
	std::vector<std::shared_ptr<const VectorPatternFeatures>> vectorFeatures;
	std::shared_ptr<const CSegmentedRoughCompareCode> segmentedContourFeatures;
};
