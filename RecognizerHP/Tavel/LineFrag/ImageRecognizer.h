// An arc of a line's character graph: the image between two cuts and what it may be.
#pragma once
#include <LineFrag/ImageSplitter.h>
#include <Patterns/RecResult.h>
#include <VellObjects/Rect.h>

class CVectorLine;

// What context analysis needs to know of a character's image. Positions of a word with the same cell are one character.
struct CCharacterCell {
	static constexpr int NoCutClass = -1;

	GraphemeCode Grapheme = 0;					// the best one, before the context was asked
	int16_t Quality = 0;
	VObj::CRect Rect;							// on the line
	int Height = 0;
	bool IsCutSeparated = false;				// a cut parts the character from its neighbour
	int LeftCutClass = NoCutClass;				// what the ends of the image look like
	int RightCutClass = NoCutClass;
	int FirstCut = -1;							// the vertices on both sides
	int LastCut = -1;
	bool HasImage = false;						// else all that describes the image is 0
	int Descent = 0;							// how far it reaches below the base line; below 0 it ends above
	bool IsSimpleCutBefore = false;				// ink was cut through
	bool IsSimpleCutAfter = false;
	bool HasGapInside = false;
};

class CImageRecognizer : public CGLDArc {
public:
	// The best one first.
	const CRecVariantList& Variants() const noexcept { return variants; }
	const CCharacterCell& Cell() const noexcept { return cell; }
	int WidthScale() const noexcept { return widthScale; }			// 256 is one letter; wide images count more
	// The arc belonged to another cut, which was joined with its source.
	bool IsTakenOver() const noexcept { return isTakenOver; }
	// What the variant adds to the rating of a word: 0 when it is perfect; wide images count more.
	int RateVariant( const CRecVariant& ) const noexcept;
	// The width of the cells that the line's characters stand in, or -1.
	int GetPitch() const;
	const CImageSplitter& SourceCut() const { return static_cast<const CImageSplitter&>( *Source() ); }
	const CImageSplitter& TargetCut() const { return static_cast<const CImageSplitter&>( *Target() ); }

protected:
	CRecVariantList variants;
	CCharacterCell cell;
	int widthScale = 256;
	bool isTakenOver = false;
	const CVectorLine* line = nullptr;			// without one there are no cells
};

// A total order of the arcs of a line: by where they begin, where they end, and where they stand among their likes.
int CompareArcRecognizers( const CImageRecognizer&, const CImageRecognizer& );

// Whether an image with these variants may be read as a dash.
bool IsDashPlausible( std::span<const CRecVariant> );
