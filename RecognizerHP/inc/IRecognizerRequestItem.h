// An area of a page to read, with what the host knows of its lines and of the strokes that the form has printed there. The
// module doesn't look for lines: it reads those that it is told of. All coordinates are pixels of the page; ordinates grow
// downwards.
//
// To have a printed comb or printed boxes erased, give the item the kind InLooseFrame, each horizontal rule as a frame, each
// wall as an edge element, and each line a geometry with the width of the cells and without rectangles. The parameter set
// needs a comb's field kind.
#pragma once
#include <Image/inc/IRecognizerImage.h>
#include <RecognizerHP/inc/FieldKinds.h>
#include <RecognizerHP/inc/IRecognizerText.h>

// Columns of a line in which the host knows of something that is no text. They count from the left edge of the item's region.
// A connected piece of ink is dropped whole or not at all.
class IGeometryMark : public virtual VObj::IObject {
public:
	enum TKind {
		AtLeftEdge,					// drops the pieces that don't reach beyond its right side
		AtRightEdge,				// drops the pieces that don't reach beyond its left side
		Inside						// drops the pieces between its sides, and so does any other kind
	};

	virtual int GetLeft() const = 0;
	virtual int GetRight() const = 0;
	virtual int GetReach() const = 0;				// has no effect
	virtual int GetKind() const = 0;
};

// What the host knows of the cells or the box that a line is written into.
class ILineGeometry : public virtual VObj::IObject {
public:
	static constexpr int UnknownCellWidth = -1;

	// Only for a host that has erased the form from the image itself: the rectangles in which its strokes stood, not the
	// cells. With any rectangle here no frame and no edge element of the line is erased, and what is still printed is read as
	// text.
	virtual void GetBoxes( VObj::CArray<VObj::CRect>& ) const = 0;
	virtual IHostCollection<IGeometryMark>* GetMarks() const = 0;		// not null
	// From one cell to the next. It is used for the field kinds of combs; without it the cells are guessed from the text, and
	// empty ones may be missed. A width of a few pixels, or of more than the line, counts as unknown.
	virtual int GetCellWidth() const = 0;
	// A TFieldKind. For a boxed kind ink that lies left of, above or below the outermost rectangles is dropped, for a ruled
	// one ink below them. On the right text may run on.
	virtual int GetKind() const = 0;
};

// UpperLimit <= Upper < Lower <= LowerLimit and Left <= Right must hold, or the request may end with an internal error.
class IHostLineDescription : public virtual VObj::IObject {
public:
	enum TFlags : uint32_t {
		EndsBlock = 1				// no word goes on from this line to the next
	};

	virtual uint32_t GetFlags() const = 0;
	virtual void Unused1() {}
	// The base line.
	virtual int GetLower() const = 0;
	// The top of small letters, also in a line that has none: for capitals and digits give two thirds of their height above the
	// base line. Lower - Upper is the measure of all sizes. A host that doesn't know the writer gives that of the largest letters
	// to expect: smaller ones are read as well, much larger ones aren't. But in a line of words that no dictionary has, a space
	// must be wider than 4/3 of the measure, and than the average letter, unless the line is long and has few spaces. So there a
	// measure that is too great loses spaces.
	// A line whose measure is less than 1/20 inch is taken for dirt and comes back empty.
	virtual int GetUpper() const = 0;
	// The first row that may hold ink of the line. Rows more than twice the measure above Upper are left out, and so are those
	// above the item's region.
	virtual int GetUpperLimit() const = 0;
	// The row behind the last one, likewise at most twice the measure below Lower. This one isn't cut to the item's region:
	// if it lies below the region's bottom, the request ends with an internal error.
	virtual int GetLowerLimit() const = 0;
	// These two are only checked: a line is as wide as the item's region.
	virtual int GetLeft() const = 0;
	virtual int GetRight() const = 0;
	virtual void Unused8() {}
	virtual ILineGeometry* GetGeometry() const = 0;	// may be null
};

// Where a printed stroke may stand: a horizontal one as a frame of an item, a vertical one as an edge element. The stroke is
// looked for in the whole region and hardly beyond it. No page lies in the scanner quite as its form says, so the region should
// be wider than the stroke: 8 pixels on each side do no harm at 300 dots per inch.
class IFrameElement : public virtual VObj::IObject {
public:
	// Asked of edge elements only. Any other type is a stroke, too.
	enum TType {
		Stroke = 0,
		Margin = 2					// nothing to erase: only room for text that runs over the edge of the item
	};

	virtual void Unused0() {}
	virtual void Unused1() {}
	virtual int GetType() const = 0;
	virtual Image::IRegion* GetRegion() const = 0;	// not null
	// Of a frame the thickness of its stroke. Of an edge element how far the stroke may run out to either side of its core,
	// within the region: 2 pixels at 300 dots per inch, for more takes parts of letters along, and less leaves some of the stroke
	// when the page is skewed. Also, an element that stands so near to an end of the line is erased with all that lies beyond it.
	virtual int GetExtent() const = 0;
};

class IRecognizerRequestItem : public virtual VObj::IObject {
public:
	// The values up to LastKind that have no name are read as Unframed is; any other is an internal error.
	enum TKind {
		Unframed = 0,				// the item's frames are ignored
		InLooseFrame = 2,			// the lines stand between printed rules, which are erased
		InTightFrame = 3,			// the same with little room, as in a table: the text touches the rules more often
		LastKind = 4
	};

	virtual void Unused0() {}
	virtual void Unused1() {}
	virtual IRecognizerImage* GetImage() const = 0;
	// What is read of the page. It must not be empty if the item has lines.
	virtual Image::IRegion* GetRegion() const = 0;
	// For IRecognizerImage::Read: NoReadParameter, or a number of the host's own, which is raised to 1 if it is less.
	virtual int GetReadParameter() const = 0;
	virtual int GetParamsId() const = 0;			// from IRecognizerSession::RegisterParams
	// From top to bottom. This collection and the next two may be null; an item without lines gets an empty result.
	virtual IHostCollection<IHostLineDescription>* GetLines() const = 0;
	virtual void Unused7() {}
	// The rules above and below the lines, for the two framed kinds. A rule strikes a line out when both its extent and its
	// overlap with the rows from Upper to Lower exceed a third of their height, or two thirds in a tight frame: that line
	// comes back empty, without a tip.
	virtual IHostCollection<IFrameElement>* GetFrames() const = 0;
	// The vertical strokes beside and between the characters, which are erased for every kind of item. Unless the field kind is
	// a boxed one, the region is widened by the elements that overlap it.
	virtual IHostCollection<IFrameElement>* GetEdgeElements() const = 0;
	virtual void Unused10() {}
	virtual void Unused11() {}
	virtual IRecognizerResult* GetResult() const = 0;
	virtual int GetKind() const = 0;
};
