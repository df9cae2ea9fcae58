// Removes the parts at both ends of a line that are dirt: small ink apart from the text.
#pragma once
#include <Tavel/Line/Line.h>

class CNoisePartsTrimmer {
public:
	explicit CNoisePartsTrimmer( CVectorLine& );

	// Texts that aren't divided into words become one part in the end.
	void Trim();

private:
	const CVectorLine& line;
	VObj::CArray<LinePart>& parts;
	const int height;
	const int wide;					// for a gap, and for a part to be more than dirt
	int textWidth = 0;				// of all parts, when it was needed first

	int LastPart() const { return static_cast<int>( parts.size() ) - 1; }
	int WidthOf( int part ) const { return parts[part].Right - parts[part].Left; }
	int GapBefore( int part ) const { return parts[part].Left - parts[part - 1].Right; }
	bool IsWideBefore( int part ) const { return part == 0 || part > LastPart() || GapBefore( part ) > wide; }
	int InkWidthOf( const LinePart& ) const;
	bool IsMostOfText( const LinePart& );

	int FindNoiseAtEnd();
	int FindNoiseAtStart();
	bool IsNoisePartRange( int first, int last, bool isIsolated );
	bool IsIsolatedSmallInk( int firstBorder, int lastBorder ) const;
	void JoinParts();
};
