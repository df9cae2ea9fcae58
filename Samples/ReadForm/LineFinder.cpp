#include "LineFinder.h"
#include <algorithm>

using VObj::CRect;

namespace {

// The dot of an i, say: much lower than its line, and near to it.
bool AreOneLine( const CRect& upper, const CRect& lower )
{
	const auto [less, more] = std::minmax( { upper.Height(), lower.Height() } );
	return 2 * less < more && 4 * ( lower.top - upper.bottom ) <= more;
}

// So many percent of the values are no greater.
int FindValue( std::vector<int> values, int percent )
{
	const auto place = values.begin() + ( std::ssize( values ) - 1 ) * percent / 100;
	std::ranges::nth_element( values, place );
	return *place;
}

// What stands between columns without ink, but for dots and dashes. Where many letters touch, it is cut into pieces about
// as wide as the line is high: they aren't letters, but as high as these.
std::vector<CRect> FindLetters( const CPnmImage& image, const CRect& line )
{
	std::vector<CRect> letters;
	const std::vector<bool> hasInk = image.FindInkColumns( line );
	for( int left = 0; left < line.Width(); left++ ) {
		int right = left;
		while( right < line.Width() && hasInk[right] ) {
			right++;
		}
		const int width = right - left;
		const int count = width == 0 ? 0 : std::max( width / line.Height(), 1 );
		for( int i = 0; i < count; i++ ) {
			letters.push_back( image.FindInk( { line.left + left + width * i / count, line.top,
				line.left + left + width * ( i + 1 ) / count, line.bottom } ) );
		}
		left = right;
	}
	const int greatestHeight = std::ranges::max( letters, {}, &CRect::Height ).Height();
	std::erase_if( letters, [=]( const CRect& letter ) { return 2 * letter.Height() < greatestHeight; } );
	return letters;
}

CWrittenLine MeasureLine( const CPnmImage& image, const CRect& ink )
{
	const std::vector<CRect> letters = FindLetters( image, ink );
	std::vector<int> heights;
	std::vector<int> bottoms;
	std::vector<int> gaps;
	for( size_t i = 0; i < letters.size(); i++ ) {
		heights.push_back( letters[i].Height() );
		bottoms.push_back( letters[i].bottom );
		if( i > 0 ) {
			gaps.push_back( letters[i].left - letters[i - 1].right );
		}
	}
	const int letterHeight = FindValue( heights, 75 );
	const bool standsInCells = gaps.size() >= 2 && 3 * FindValue( gaps, 20 ) >= letterHeight;
	return { ink, letterHeight, FindValue( bottoms, 50 ), standsInCells };
}

} // namespace

std::vector<CWrittenLine> FindLines( const CPnmImage& image )
{
	constexpr int minHeight = 8;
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
	std::vector<CWrittenLine> lines;
	for( const CRect& band : joined ) {
		if( band.Height() >= minHeight ) {
			lines.push_back( MeasureLine( image, band ) );
		}
	}
	return lines;
}
