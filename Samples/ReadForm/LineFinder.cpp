#include "LineFinder.h"
#include "InkAreas.h"
#include "Values.h"
#include <algorithm>
#include <span>

using VObj::CRect;

namespace {

constexpr int minHeight = 8;						// of letters

// The dot of an i, say: much lower than its line, and near to it.
bool AreOneLine( const CRect& upper, const CRect& lower )
{
	const auto [less, more] = std::minmax( { upper.Height(), lower.Height() } );
	return 2 * less < more && 4 * ( lower.top - upper.bottom ) <= more;
}

// What stands between rows without ink: mostly a line.
std::vector<CRect> FindBands( const CInkImage& image )
{
	std::vector<CRect> bands;
	for( int y = 0; y < image.Height(); y++ ) {
		const CRect ink = image.FindInk( { 0, y, image.Width(), y + 1 } );
		if( ink.IsEmpty() ) {
			continue;
		}
		if( !bands.empty() && bands.back().bottom == y ) {
			bands.back() = bands.back().Union( ink );
		} else {
			bands.push_back( ink );
		}
	}
	std::vector<CRect> joined;
	for( const CRect& band : bands ) {
		if( !joined.empty() && AreOneLine( joined.back(), band ) ) {
			joined.back() = joined.back().Union( band );
		} else {
			joined.push_back( band );
		}
	}
	std::erase_if( joined, []( const CRect& band ) { return band.Height() < minHeight; } );
	return joined;
}

// How many letters have their middle in each row: those of a line are apart from those of the next one.
std::vector<int> CountMiddles( const std::vector<CRect>& letters, int letterHeight, int rowCount )
{
	std::vector<int> counts( rowCount );
	for( const CRect& letter : letters ) {
		const bool isWhole = 2 * letter.Height() >= letterHeight && 2 * letter.Height() <= 3 * letterHeight;
		for( int y = letter.top + letter.Height() / 4; isWhole && y < letter.bottom - letter.Height() / 4; y++ ) {
			counts[y]++;
		}
	}
	return counts;
}

// The one with the least ink.
int FindBestRow( const CInkImage& image, const CRect& rows )
{
	int best = rows.top;
	int64_t leastInk = rows.Width() + 1;
	for( int y = rows.top; y < rows.bottom; y++ ) {
		const int64_t count = std::ranges::count_if( std::span( image.Row( y ) + rows.left, rows.Width() ), CInkAreas::IsInk );
		if( count < leastInk ) {
			leastInk = count;
			best = y;
		}
	}
	return best;
}

// Lines stand near each other, and a tail or a comma reaches into the next one: no row between them is free of ink. Parts
// some rows where the letters of one line end and those of the next begin. A single line stays whole.
std::vector<CRect> PartTouchingLines( const CInkImage& image, const CRect& rows )
{
	std::vector<CRect> letters;
	const CInkAreas areas( image.Copy( rows ) );
	std::ranges::copy_if( areas.Rects(), std::back_inserter( letters ),
		[]( const CRect& area ) { return area.Height() >= minHeight; } );
	if( letters.empty() ) {
		return { rows };
	}
	const auto middle = letters.begin() + std::ssize( letters ) / 2;
	std::ranges::nth_element( letters, middle, {}, &CRect::Height );
	const int letterHeight = middle->Height();

	const std::vector<int> counts = CountMiddles( letters, letterHeight, rows.Height() );
	const int few = std::max( std::ranges::max( counts ) / 10, 1 );		// such as remains of print at the edge of a field
	std::vector<int> cuts{ rows.top };
	int lastMiddle = -1;
	for( int y = 0; y < rows.Height(); y++ ) {
		if( counts[y] <= few ) {
			continue;
		}
		if( lastMiddle >= 0 && lastMiddle + 1 < y ) {
			cuts.push_back( FindBestRow( image, { rows.left, rows.top + lastMiddle + 1, rows.right, rows.top + y } ) );
		}
		lastMiddle = y;
	}
	cuts.push_back( rows.bottom );
	std::vector<CRect> lines;
	for( size_t i = 1; i < cuts.size(); i++ ) {
		// Marks that are too pale for ink make no line.
		if( const CRect ink = image.FindInk( { rows.left, cuts[i - 1], rows.right, cuts[i] } ); !ink.IsEmpty() ) {
			lines.push_back( ink );
		}
	}
	return lines;
}

// Of the pieces of a line, but for dots and dashes. Where many letters touch, a piece is cut into parts about as wide as the line
// is high: they aren't letters, but as high as these.
std::vector<CRect> FindLetters( const CInkImage& image, const CRect& line )
{
	std::vector<CRect> letters;
	for( const CRect& piece : image.FindPieces( line ) ) {
		const int count = std::max( piece.Width() / line.Height(), 1 );
		for( int i = 0; i < count; i++ ) {
			letters.push_back( image.FindInk( { piece.left + piece.Width() * i / count, line.top,
				piece.left + piece.Width() * ( i + 1 ) / count, line.bottom } ) );
		}
	}
	// A stamp beside the writing may be much higher.
	const int highest = std::ranges::max( letters, {}, &CRect::Height ).Height();
	const int greatestHeight = std::min( highest, FindWeightyHeight( letters, &CRect::Height ) * 3 / 2 );
	std::erase_if( letters, [=]( const CRect& letter ) { return 2 * letter.Height() < greatestHeight; } );
	return letters;
}

// Far apart, each by itself.
bool StandInCells( const std::vector<CRect>& letters, int letterHeight )
{
	const auto isWord = [letterHeight]( const CRect& letter ) { return letter.Width() > 2 * letterHeight; };
	std::vector<int> gaps;
	for( size_t i = 1; i < letters.size(); i++ ) {
		gaps.push_back( letters[i].left - letters[i - 1].right );
	}
	return gaps.size() >= 2 && 3 * FindValue( gaps, 50 ) >= letterHeight && std::ranges::none_of( letters, isWord );
}

CWrittenLine MeasureLine( const CInkImage& image, const CRect& ink )
{
	const std::vector<CRect> letters = FindLetters( image, ink );
	std::vector<int> heights;
	std::vector<int> bottoms;
	for( const CRect& letter : letters ) {
		heights.push_back( letter.Height() );
		bottoms.push_back( letter.bottom );
	}
	const int letterHeight = FindValue( heights, 75 );
	return { ink, letterHeight, FindValue( bottoms, 50 ), StandInCells( letters, letterHeight ) };
}

} // namespace

void CWrittenLine::Enlarge( int factor )
{
	Ink = { Ink.left * factor, Ink.top * factor, Ink.right * factor, Ink.bottom * factor };
	LetterHeight *= factor;
	BaseLine *= factor;
}

std::vector<CWrittenLine> FindLines( const CInkImage& image )
{
	std::vector<CWrittenLine> lines;
	for( const CRect& band : FindBands( image ) ) {
		for( const CRect& line : PartTouchingLines( image, band ) ) {
			lines.push_back( MeasureLine( image, line ) );
		}
	}
	return lines;
}
