// Request items of the small host. What is to be read is set in the members.
#pragma once
#include <HostObjects/RecognizerText.h>
#include <RecognizerHP/inc/IRecognizerRequestItem.h>
#include <algorithm>
#include <climits>

class CGeometryMark : public IGeometryMark {
public:
	int left = 0;
	int right = 0;
	int reach = 0;
	int kind = AtLeftEdge;

	int GetLeft() const override { return left; }
	int GetRight() const override { return right; }
	int GetReach() const override { return reach; }
	int GetKind() const override { return kind; }
};

class CLineGeometry : public ILineGeometry {
public:
	VObj::CArray<VObj::CRect> boxes;
	const VObj::CPtr<CHostCollection<IGeometryMark>> marks = VObj::MakeObject<CHostCollection<IGeometryMark>>();
	int cellWidth = UnknownCellWidth;
	int kind = FK_Free;

	void GetBoxes( VObj::CArray<VObj::CRect>& result ) const override { result = boxes; }
	IHostCollection<IGeometryMark>* GetMarks() const override { return marks.Ptr(); }
	int GetCellWidth() const override { return cellWidth; }
	int GetKind() const override { return kind; }
};

class CHostLineDescription : public IHostLineDescription {
public:
	// The small letters reach from upper to lower; the line may take as much again above and below.
	CHostLineDescription( int newLeft, int newUpper, int newRight, int newLower ) :
		lower( newLower ), upper( newUpper ), upperLimit( 2 * newUpper - newLower ), lowerLimit( 2 * newLower - newUpper ),
		left( newLeft ), right( newRight ) {}

	uint32_t flags = 0;
	int lower;
	int upper;
	int upperLimit;
	int lowerLimit;
	int left;
	int right;
	VObj::CPtr<ILineGeometry> geometry;

	uint32_t GetFlags() const override { return flags; }
	int GetLower() const override { return lower; }
	int GetUpper() const override { return upper; }
	int GetUpperLimit() const override { return upperLimit; }
	int GetLowerLimit() const override { return std::min( lowerLimit, regionBottom ); }
	int GetLeft() const override { return left; }
	int GetRight() const override { return right; }
	ILineGeometry* GetGeometry() const override { return geometry.Ptr(); }

private:
	friend class CRecognizerRequestItem;
	int regionBottom = INT_MAX;				// of the item, which tells it
};

class CFrameElement : public IFrameElement {
public:
	CFrameElement( const VObj::CPtr<Image::IRegion>& newRegion, int newExtent, int newType = Stroke ) :
		region( newRegion ), extent( newExtent ), type( newType ) {}

	int GetType() const override { return type; }
	Image::IRegion* GetRegion() const override { return region.Ptr(); }
	int GetExtent() const override { return extent; }

private:
	VObj::CPtr<Image::IRegion> region;
	int extent;
	int type;
};

class CRecognizerRequestItem : public IRecognizerRequestItem {
public:
	CRecognizerRequestItem( const VObj::CPtr<IRecognizerImage>& newImage, const VObj::CPtr<Image::IRegion>& newRegion,
			int newParamsId ) :
		image( newImage ), region( newRegion ), paramsId( newParamsId ) {}

	VObj::CPtr<IRecognizerImage> image;
	VObj::CPtr<Image::IRegion> region;
	int readParameter = IRecognizerImage::NoReadParameter;
	int paramsId;
	int kind = Unframed;
	const VObj::CPtr<CHostCollection<IHostLineDescription>> lines =
		VObj::MakeObject<CHostCollection<IHostLineDescription>>();
	const VObj::CPtr<CHostCollection<IFrameElement>> frames = VObj::MakeObject<CHostCollection<IFrameElement>>();
	const VObj::CPtr<CHostCollection<IFrameElement>> edgeElements = VObj::MakeObject<CHostCollection<IFrameElement>>();
	const VObj::CPtr<CRecognizerResult> result = VObj::MakeObject<CRecognizerResult>();

	IRecognizerImage* GetImage() const override { return image.Ptr(); }
	Image::IRegion* GetRegion() const override { return region.Ptr(); }
	int GetReadParameter() const override { return readParameter; }
	int GetParamsId() const override { return paramsId; }
	// No line goes on below the region, whatever its limit.
	IHostCollection<IHostLineDescription>* GetLines() const override
	{
		for( int i = 0; region && i < lines->Count(); i++ ) {
			if( auto* const line = dynamic_cast<CHostLineDescription*>( lines->Item( i ) ) ) {
				line->regionBottom = region->GetBounds().bottom;
			}
		}
		return lines.Ptr();
	}
	IHostCollection<IFrameElement>* GetFrames() const override { return frames.Ptr(); }
	IHostCollection<IFrameElement>* GetEdgeElements() const override { return edgeElements.Ptr(); }
	IRecognizerResult* GetResult() const override { return result.Ptr(); }
	int GetKind() const override { return kind; }
};
