// What is known of a text line before it is read: where on the page the host expects it, and what of the page's frames
// and edges comes near it.
//
// Ordinates grow downwards: UpperLimit <= Upper <= Lower <= LowerLimit. While the line's column is read, all
// coordinates are those of the column's region: its left top corner is (0, 0).
#pragma once
#include <RecognizerHP/inc/IRecognizerRequestItem.h>
#include <VellObjects/Array.h>
#include <VellObjects/Object.h>
#include <VellObjects/Rect.h>

// A vertical stroke that may stand beside the text or in it.
struct CEdgeMark {
	int x = 0;
	int xEnd = 0;
	int reach = 0;					// so much farther the stroke may extend to either side
	int kind = IGeometryMark::Inside;
	VObj::CRect rect;

	friend constexpr bool operator==( const CEdgeMark&, const CEdgeMark& ) = default;
};

struct CTextLineDescriptionExt {
	int Lower = 0;					// the base line
	int Upper = 0;					// the top of small letters
	int LowerLimit = 0;				// the line's band, the lower limit excluded
	int UpperLimit = 0;
	// Horizontal strokes above and below the text; empty when there are none.
	VObj::CRect UpperFrameRect;
	VObj::CRect LowerFrameRect;
	VObj::CArray<CEdgeMark> EdgeMarks;
	bool Framed = false;			// a stroke goes through the text: the line isn't read
	int Left = 0;
	int Right = 0;
	VObj::CPtr<IRecognizerRequestItem> Item;
	int GeometryValue = ILineGeometry::UnknownCellWidth;		// the width of the cells
	VObj::CArray<VObj::CRect> BoxRecords;
	VObj::CArray<CEdgeMark> HostMarks;
	int GeometryKind = FK_Free;

	int Height() const noexcept { return Lower - Upper; }
	int BandHeight() const noexcept { return LowerLimit - UpperLimit; }
};
