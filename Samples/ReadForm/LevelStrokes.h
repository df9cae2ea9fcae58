// Straight strokes from the left to the right, which may be a little askew, in an image that may have writing, too.
#pragma once
#include "InkImage.h"
#include <VellObjects/Rect.h>
#include <functional>
#include <vector>

class CLevelStrokes {
public:
	// Pixels that are no ink are white.
	explicit CLevelStrokes( const CInkImage& ink ) : ink( ink ), drawn( ink.Width(), ink.Height() ) {}

	const CInkImage& Ink() const { return ink; }
	const std::vector<VObj::CRect>& Strokes() const { return strokes; }
	// A stroke has a pixel of white beside its ink.
	bool Has( int x, int y ) const { return drawn.Darkness( x, y ) != 0; }
	// Where a stroke is in a column. The dark edge of a scan may join several rules: then this is the upper one.
	VObj::CRect FindRows( const VObj::CRect& stroke, int x ) const;

	// The rows inside an area that have ink over at least this length.
	void Find( const VObj::CRect& area, int leastLength );
	// A row of a stroke.
	void Add( const VObj::CRect& );
	// Strokes of letters are thick for their length.
	bool MayBeOfLetters( const VObj::CRect& stroke, int letterHeight ) const;
	void Drop( const std::function<bool( const VObj::CRect& )>& isWrong );
	// Follows the strokes that were found to their ends.
	void Complete();
	// The places without writing. Strokes across, whose x and y are exchanged, are no writing.
	std::vector<VObj::CPoint> FindFreePlaces( const CLevelStrokes& across ) const;

private:
	CInkImage ink;
	CInkImage drawn;
	std::vector<VObj::CRect> strokes;

	VObj::CRect FindUsualColumn( const VObj::CRect& stroke ) const;
	void Follow( VObj::CRect& stroke, const VObj::CRect& start, int direction );
	VObj::CRect FindInk( VObj::CRect rows, const CLevelStrokes* across ) const;
	// Of ink in a column; a black pixel has 255.
	int FindAmount( const VObj::CRect& rows ) const;
};
