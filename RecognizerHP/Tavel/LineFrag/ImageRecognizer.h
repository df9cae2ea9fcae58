// An arc of a line's character graph: the image between two cuts and what it may be. This is what whoever reads the
// finished graph knows of it.
#pragma once
#include <Character/ImageWithMetrics.h>
#include <LineFrag/ImageSplitter.h>
#include <Patterns/RecResult.h>
#include <Vector/VectorImage.h>
#include <VellObjects/Rect.h>

class CVectorLine;

// What context analysis needs to know of a character's image. Positions of a word with the same cell are one character.
struct CCharacterCell {
	// What an end of the image looks like.
	enum TCutClass : int {
		NoCutClass = -1,
		// Ink was cut through, at one place in the lower, middle or upper third, or along the image, or nobody knows
		// where.
		CutBelow, CutInMiddle, CutAbove,
		CutAlong = 6, CutUnknown,
		AnyInk,									// only in rules: each of these
		NarrowGap, WideGap, CellGap
	};

	GraphemeCode Grapheme = 0;					// the best one, before the context was asked
	int16_t Quality = 0;
	VObj::CRect Rect;							// on the page
	int Height = 0;								// above the base line
	bool IsCutSeparated = false;				// a cut parts the character from its neighbour
	TCutClass LeftCutClass = NoCutClass;
	TCutClass RightCutClass = NoCutClass;
	int FirstCut = -1;							// the vertices on both sides
	int LastCut = -1;
	bool HasImage = false;						// else all that describes the image is 0
	int Descent = 0;							// how far it reaches below the base line; below 0 it ends above
	bool IsSimpleCutBefore = false;				// ink was cut through
	bool IsSimpleCutAfter = false;
	bool HasGapInside = false;
};

class CImageRecognizer : public CTypedArc<CGLDArc, CImageSplitter> {
public:
	// The best one first.
	const CRecVariantList& Variants() const noexcept { return variants; }
	CRecVariantList& Variants() noexcept { return variants; }
	// 0 without variants.
	int BestQuality() const noexcept { return variants.empty() ? 0 : variants.front().Quality; }
	GraphemeCode BestGrapheme() const noexcept { return variants.empty() ? 0 : variants.front().Grapheme; }
	const CImageWithMetrics& Image() const noexcept { return image; }
	// The skeleton of the image, or null.
	const VObj::CPtr<CVectorImage>& VectorImage() const noexcept { return vectorImage; }
	const CCharacterCell& Cell() const noexcept { return cell; }
	int WidthScale() const noexcept { return widthScale; }			// 256 is one letter; wide images count more
	// The arc belonged to another cut, which was joined with its source.
	bool IsTakenOver() const noexcept { return isTakenOver; }
	bool IsTrimmed() const noexcept { return isTrimmed; }			// to the rows of the text
	int Creator() const noexcept { return creator; }				// the border where the arc first began
	// What the variant adds to the rating of a word: 0 when it is perfect; wide images count more.
	int RateVariant( const CRecVariant& ) const noexcept;
	// The width of the cells that the line's characters stand in, or -1.
	int GetPitch() const;

protected:
	CImageWithMetrics image;
	VObj::CPtr<CVectorImage> vectorImage;
	CRecVariantList variants;
	CCharacterCell cell;
	int widthScale = 256;
	int creator = -1;
	bool isTakenOver = false;
	bool isTrimmed = false;
	const CVectorLine* line = nullptr;			// without one there are no cells

	CImageRecognizer() = default;
	CImageRecognizer( const CImageRecognizer& ) = default;
};

// A total order of the arcs of a line: by where they begin, where they end, and then by their images.
int CompareArcRecognizers( const CImageRecognizer&, const CImageRecognizer& );

// Whether an image with these variants may be read as a dash.
bool IsDashPlausible( std::span<const CRecVariant> );
