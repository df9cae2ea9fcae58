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
};

class CImageRecognizer : public CGLDArc {
public:
	// The best one first.
	const CRecVariantList& Variants() const noexcept { return variants; }
	const CCharacterCell& Cell() const noexcept { return cell; }
	int WidthScale() const noexcept { return widthScale; }			// 256 is one letter; wide images count more
	const CImageSplitter& SourceCut() const { return static_cast<const CImageSplitter&>( *Source() ); }
	const CImageSplitter& TargetCut() const { return static_cast<const CImageSplitter&>( *Target() ); }

protected:
	CRecVariantList variants;
	CCharacterCell cell;
	int widthScale = 256;
};
