// A simple way to find the text lines of a form that holds nothing else: rows with ink between rows without,
// parted again where lines touch.
#pragma once
#include "InkImage.h"

// It is measured by its letters, since a few of them reach above or below the others.
struct CWrittenLine {
	VObj::CRect Ink;
	int LetterHeight = 0;
	int BaseLine = 0;
	bool StandsInCells = false;			// as in the fields of many forms: each letter by itself, far from the next one
};

// In a field of cells, with their width.
std::vector<CWrittenLine> FindLines( const CInkImage&, double cellWidth = 0 );

// A part of a page, with an image of its own.
struct CColumn {
	VObj::CRect Area;
	CInkImage Image;
	std::vector<CWrittenLine> Lines;
};

// Lines that stand side by side at different heights leave no row between them free of ink, so each column is searched by
// itself. Its ink isn't in those that come after it. The last one is the whole page, which has all lines of most pages.
std::vector<CColumn> PartColumns( CInkImage );
