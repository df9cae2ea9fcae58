/*
 * Derives several forms of one character from its image, each getter building its form when the
 * pointer is still null and returning the kept one afterwards. Raster and contours come straight
 * from the image, segmented contours from the contours, and contour features from the contours or
 * from a halved copy. The skeleton made here, the raster and the contours are all placed by the
 * image's rectangle, so their coordinates agree. Nothing kept is renewed, so the image must have
 * its final form before the first such call.
 */
#include <Character/ImagesAndFeaturesHolder.h>
#include <Character/ContourFeatures.h>
#include <Character/SegmentedContourImage.h>
#include <ImageStructs/RasterImage.h>
#include <Vector/Vectorizer.h>

using VObj::Verify;

CImagesAndFeaturesHolder::CImagesAndFeaturesHolder( CImageWithMetrics& metrImage, VObj::CPtr<CVectorImage> vectorImage,
	TDistance strokeWidth ) :
	metrImage( metrImage ), vectorImage( std::move( vectorImage ) ), memoryManager( VObj::CurrentMemoryManager() ),
	strokeWidth( strokeWidth )
{
	// The parameter of the same name has been moved from by now, so the member is tested.
	Verify( this->vectorImage != nullptr );
}

CImagesAndFeaturesHolder::CImagesAndFeaturesHolder( std::unique_ptr<CImageWithMetrics> image,
	VObj::CPtr<CVectorImage> vectorImage, TDistance strokeWidth ) :
	CImagesAndFeaturesHolder( *image, std::move( vectorImage ), strokeWidth )
{
	// The reference is bound to the object, not to the pointer, so it stays valid when ownership
	// moves here.
	ownImage = std::move( image );
}

// A white image has an empty skeleton.
CImagesAndFeaturesHolder::CImagesAndFeaturesHolder( CImageWithMetrics& metrImage, const VObj::CRect& frame ) :
	CImagesAndFeaturesHolder( metrImage, VObj::MakeObject<CVectorImage>(), 0 )
{
	this->frame = frame;
	if( metrImage.Image() ) {
		CVectorizer vectorizer( metrImage.Image(), *vectorImage, metrImage.SmallLetterPixels() );
		vectorizer.Vectorize();
		vectorImage->Offset( metrImage.Rect().left, metrImage.Rect().top );
		strokeWidth = vectorizer.LineThickness();
	} else {
		vectorImage->EndBuild();
	}
}

// Defined here because the unique pointers can only delete types that are complete, which the
// header merely declares.
CImagesAndFeaturesHolder::~CImagesAndFeaturesHolder() = default;

TDistance CImagesAndFeaturesHolder::GetStrokeWidthFromLine() const
{
	Verify( strokeWidth != UnsetStrokeWidth );
	return strokeWidth;
}

const VObj::CRect& CImagesAndFeaturesHolder::GetFrame() const
{
	Verify( frame != VObj::CRect() );
	return frame;
}

const CRasterImage& CImagesAndFeaturesHolder::GetBitImage()
{
	if( bitImage == nullptr ) {
		Verify( static_cast<bool>( metrImage.Image() ) );
		// The raster outlives this call, so it is built under the holder's memory manager and not
		// under whichever one is current for the caller.
		const VObj::CMemoryManagerSwitcher switcher( memoryManager );
		bitImage = std::make_unique<CRasterImage>( metrImage.Image() );
		bitImage->SetOrigin( { metrImage.Rect().left, metrImage.Rect().top } );
	}
	return *bitImage;
}

CContourImage& CImagesAndFeaturesHolder::GetContourImage()
{
	if( contourImage == nullptr ) {
		Verify( static_cast<bool>( metrImage.Image() ) );
		const VObj::CMemoryManagerSwitcher switcher( memoryManager );
		contourImage = std::make_unique<CContourImage>( metrImage.Image(), true, metrImage.Rect().left,
			metrImage.Rect().top );
	}
	return *contourImage;
}

const CSegmentedContourImage& CImagesAndFeaturesHolder::GetSegmentedContourImage()
{
	if( segmentedContourImage == nullptr ) {
		const VObj::CMemoryManagerSwitcher switcher( memoryManager );
		segmentedContourImage = std::make_unique<CSegmentedContourImage>( GetContourImage(), metrImage.BaseLine() );
	}
	return *segmentedContourImage;
}

// Large images are halved first, so that the strokes of all characters are about as thick.
const CContourFeatures& CImagesAndFeaturesHolder::GetContourFeatures()
{
	constexpr int maxSize = 30;
	if( contourFeatures != nullptr ) {
		return *contourFeatures;
	}
	const VObj::CMemoryManagerSwitcher switcher( memoryManager );
	// Halving works on a copy, as the original is shared. A longer side of 100 goes to 50 and then
	// 25, where the loop ends.
	CImageWithMetrics reduced = metrImage;
	bool isReduced = false;
	while( std::max( reduced.Image()->Width(), reduced.Image()->Height() ) > maxSize
		&& HalveImageWithMetrics( reduced ) )
	{
		isReduced = true;
	}
	if( isReduced ) {
		// These contours are of the reduced size and last only for this computation; the kept
		// contour image stays at full size.
		const CContourImage contours( reduced.Image(), true, reduced.Rect().left, reduced.Rect().top );
		contourFeatures = std::make_shared<CContourFeatures>( ComputeContourFeatures( reduced, contours ) );
	} else {
		contourFeatures = std::make_shared<CContourFeatures>( ComputeContourFeatures( metrImage, GetContourImage() ) );
	}
	return *contourFeatures;
}
