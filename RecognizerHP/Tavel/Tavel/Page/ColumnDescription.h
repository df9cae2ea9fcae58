// Items of a request that lie one below the other on one page and are read at once: the region that they cover together,
// and their lines with the strokes of forms that come near them.
#pragma once
#include <Tavel/Page/TextLineDescriptionExt.h>
#include <Tavel/Session/RecognizerParamsPool.h>

class ILineRecognizer;

class CColumnDescription {
public:
	explicit CColumnDescription( const CRecognizerParamsPool& pool ) : ParamsPool( pool ) {}

	// False when the item doesn't belong to the column.
	bool AddItem( IRecognizerRequestItem& );
	int ItemCount() const noexcept { return itemCount; }
	const VObj::CArray<CTextLineDescriptionExt>& Lines() const noexcept { return lines; }
	// CVectorLine::TFlags of all lines.
	uint32_t StyleFlags() const;

	// Has all lines read, once. Then their coordinates are those of the region.
	void RecognizeColumn( ILineRecognizer& );

private:
	const CRecognizerParamsPool& ParamsPool;
	VObj::CPtr<Image::IRegion> Region;
	VObj::CArray<CTextLineDescriptionExt> lines;
	IRecognizerImage* Image = nullptr;
	int ItemValue = 0;						// the read parameter
	int TextType = 0;
	int Kind = IRecognizerRequestItem::Unframed;
	int itemCount = 0;

	bool HasFrame() const noexcept
		{ return Kind == IRecognizerRequestItem::InLooseFrame || Kind == IRecognizerRequestItem::InTightFrame; }
	void AddItemToColumn( IRecognizerRequestItem& );
	void ExtendRegion( IRecognizerRequestItem& );
	void SetFrameRects( IRecognizerRequestItem&, size_t firstLine );
	bool IsFramed( const CTextLineDescriptionExt&, const VObj::CRect& frame, int depth ) const;
	void AddEdgeMarks( IRecognizerRequestItem&, size_t firstLine );
	void PlaceInRegion( CTextLineDescriptionExt& ) const;
	VObj::CRect LineExtent( int upper, int lower, const Image::IRegion& ) const;
};
