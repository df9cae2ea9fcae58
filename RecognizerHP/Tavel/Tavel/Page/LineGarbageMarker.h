// Tells the ink of a text line from all other ink in its band: specks, strokes of frames, and what belongs to the lines
// above and below. All coordinates are those of the band's image.
#pragma once
#include <Tavel/Page/ConnectedAreaExt.h>
#include <Tavel/Page/TextLineDescriptionExt.h>
#include <climits>
#include <cstdint>

class CLineGarbageMarker {
public:
	// The neighbours may be missing. What lies outside the box isn't written by the same hand.
	CLineGarbageMarker( const CTextLineDescriptionExt& line, const CTextLineDescriptionExt* previousLine,
		const CTextLineDescriptionExt* nextLine, uint32_t styleFlags, const VObj::CRect& box );

	// The rows between the text of the neighbours.
	int UpperLimit() const noexcept { return prevBottomClamped; }
	int LowerLimit() const noexcept { return bottomLimit; }

	// The area stands in a tree with the others of the band, sorted by their centres.
	bool IsGarbage( const CConnectedAreaExt& ) const;

private:
	const CTextLineDescriptionExt& line;
	const uint32_t styleFlags;
	const VObj::CRect box;
	const int textTop;
	const int textBottom;
	const int height;					// of the letters
	int prevBottom = INT_MIN;
	int prevHeight = 0;
	int prevBottomClamped = 0;
	// Where ink of the line is expected to lie.
	int bandTop;
	int bandBottom;
	int bottomLimit;
	const int minPixels;				// of a speck that is worth keeping

	void CalculateBand( const CTextLineDescriptionExt* previousLine, const CTextLineDescriptionExt* nextLine );
	bool IsOutside( const CConnectedAreaExt& ) const;
	bool IsBesideHostMark( const CConnectedAreaExt& ) const;

	bool IsStroke( const CConnectedAreaExt& ) const;
	bool HasBase( const CConnectedAreaExt&, bool isStrict ) const;
	bool IsBase( const CConnectedAreaExt& base, const CConnectedAreaExt& mark, bool isStrict ) const;
	bool HangsBelowNeighbour( const CConnectedAreaExt& ) const;
	template<class TTest>
	bool HasNeighbour( const CConnectedAreaExt&, TTest ) const;
};
