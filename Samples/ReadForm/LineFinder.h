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
