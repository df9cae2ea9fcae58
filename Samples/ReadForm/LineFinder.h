// A simple way to find the text lines of a form that holds nothing else: rows with ink between rows without,
// parted again where lines touch.
#pragma once
#include "InkImage.h"
#include <VellObjects/Rect.h>
#include <vector>

// It is measured by its letters, since a few of them reach above or below the others.
struct CWrittenLine {
	VObj::CRect Ink;
	int LetterHeight = 0;
	int BaseLine = 0;
	bool StandsInCells = false;			// as in the fields of many forms: each letter by itself, far from the next one
};

std::vector<CWrittenLine> FindLines( const CInkImage&, bool mayTouch = true );
// Only those that rows without ink part from the others.
std::vector<VObj::CRect> FindFreeLines( const CInkImage& );
// What stands between rows without ink.
std::vector<VObj::CRect> FindBands( const CInkImage&, const VObj::CRect& area );
// What stands between columns without ink.
std::vector<VObj::CRect> FindPieces( const CInkImage&, const VObj::CRect& line );
// Those of them that are parts of a broken letter are very near each other.
std::vector<VObj::CRect> JoinStrokes( const std::vector<VObj::CRect>& pieces, int letterHeight );
