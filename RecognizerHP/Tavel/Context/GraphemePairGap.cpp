/*
 * Estimates the white space that two neighbouring shapes leave between them, from a table of side
 * bearings. The share behind the left character and the one before the right character are scaled
 * by their image widths, then added or, within one group, reduced to the larger, and at last
 * rounded to whole units.
 */
#include <Context/GraphemePairGap.h>
#include <Graphemes/GraphemeCodes.h>

namespace {

// How much of a character's width is white at its sides, in percent; below 0 it reaches over its neighbour. Where
// characters of one group meet, only the larger share counts.
struct CSideBearing {
	GraphemeCode Grapheme;
	int Left;
	int Right;
	int Group;
};

constexpr CSideBearing sideBearings[] = {
	{ FindGraphemeCode( "f" ), 1, 35, 1 },
	{ FindGraphemeCode( "f2" ), 20, 20, 1 },
	{ FindGraphemeCode( "I/" ), 1, 15, 1 },
	{ FindGraphemeCode( "V" ), 10, 0, 1 },
	{ FindGraphemeCode( "Y" ), 10, 0, 1 },
	{ FindGraphemeCode( "W" ), 7, 0, 1 },
	{ FindGraphemeCode( "-" ), -15, 1, 0 },
	{ FindGraphemeCode( "A" ), 10, 1, 0 },
	{ FindGraphemeCode( "y" ), 0, 10, 0 },
	{ FindGraphemeCode( "д" ), 10, 7, 0 },
	{ FindGraphemeCode( "л" ), 10, 7, 0 },
	{ FindGraphemeCode( "j" ), 30, 0, 0 },
	{ FindGraphemeCode( "J" ), 20, 0, 0 },
	{ FindGraphemeCode( "r" ), 0, 10, 1 },
	{ FindGraphemeCode( "t" ), 7, 7, 1 },
	{ FindGraphemeCode( "ff" ), 1, 15, 1 },
	{ FindGraphemeCode( "rt" ), 0, 5, 0 },
	{ FindGraphemeCode( "fr" ), 0, 8, 0 },
	{ FindGraphemeCode( "ft" ), 1, 5, 0 },
	{ FindGraphemeCode( "tf" ), 5, 20, 1 },
	{ FindGraphemeCode( "to" ), 5, 0, 1 },
	{ FindGraphemeCode( "(R)" ), 0, 7, 1 },
};

// Null for a grapheme without an entry; the caller then counts no white at its side.
const CSideBearing* FindSideBearing( int grapheme )
{
	const auto* const place = std::ranges::find( sideBearings, grapheme, &CSideBearing::Grapheme );
	return place == std::end( sideBearings ) ? nullptr : place;
}

} // namespace

int GetGraphemePairGap( int leftGrapheme, int rightGrapheme, int leftWidth, int rightWidth )
{
	const CSideBearing* const left = FindSideBearing( leftGrapheme );
	const CSideBearing* const right = FindSideBearing( rightGrapheme );
	const int behindLeft = left == nullptr ? 0 : left->Right * leftWidth;
	const int beforeRight = right == nullptr ? 0 : right->Left * rightWidth;
	const bool isOverlapping = left != nullptr && right != nullptr && left->Group == right->Group && left->Right >= 0
		&& right->Left >= 0;
	// The gap is still in hundredths. An f of width 20 gives 700 and a V of width 30 gives 300:
	// they share a group, so 700 makes a gap of 7. Before an A of width 30 the sum of 1000 makes
	// 10. Negative bearings are added even within a group, so they take from the other side's
	// white.
	const int gap = isOverlapping ? std::max( behindLeft, beforeRight ) : behindLeft + beforeRight;
	return gap > 0 ? ( gap + 50 ) / 100 : 0;
}
