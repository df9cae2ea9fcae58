// A part of a line that waits to be read, and how the text goes on at its ends.
#pragma once
#include <LineFrag/RLEBound.h>
#include <Tavel/Line/Line.h>

class CCharacterReader;

// How a line goes together with its neighbours in the text.
struct CLineFlow {
	bool EndsBlock = false;					// no word goes on behind the line
	bool MayContinuePrevious = false;		// its first word may be the rest of one that was broken
	bool MayGoOn = false;					// its last word may be broken
};

struct CFragmentPart {
	VObj::CPtr<CVectorLine> Line{};
	int Part = 0;							// of the line's parts
	CCharacterReader* Reader = nullptr;		// of its characters
	// Each end of the line belongs to its first or last part; the others have none.
	CLineFlow Flow{};
	CRLEImage Image{};
	VObj::CPoint Origin{};					// of the image in the line
	CRLEBound EndBound{};

	const LinePart& Record() const { return Line->Parts().at( Part ); }
	bool IsFirstOfLine() const noexcept { return Part == 0; }
};
