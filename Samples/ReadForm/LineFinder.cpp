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

// Of the pieces of a line, but for dots and dashes. Where many letters touch, a piece is cut into parts about as wide as the line
// is high: they aren't letters, but as high as these.
std::vector<CRect> FindLetters( const CPnmImage& image, const CRect& line )
{
	std::vector<CRect> letters;
	for( const CRect& piece : FindPieces( image, line ) ) {
		const int count = std::max( piece.Width() / line.Height(), 1 );
		for( int i = 0; i < count; i++ ) {
			letters.push_back( image.FindInk( { piece.left + piece.Width() * i / count, line.top,
				piece.left + piece.Width() * ( i + 1 ) / count, line.bottom } ) );
		}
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

std::vector<CRect> FindPieces( const CPnmImage& image, const CRect& line )
{
	std::vector<CRect> pieces;
	const std::vector<bool> hasInk = image.FindInkColumns( line );
	for( auto end = hasInk.begin(); ; ) {
		const auto begin = std::find( end, hasInk.end(), true );
		if( begin == hasInk.end() ) {
			return pieces;
		}
		end = std::find( begin, hasInk.end(), false );
		pieces.push_back( { line.left + int( begin - hasInk.begin() ), line.top, line.left + int( end - hasInk.begin() ), line.bottom } );
	}
}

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
