#include "LineFinder.h"
#include "Columns.h"
#include "InkAreas.h"
#include "LetterRows.h"
#include "Values.h"
#include <algorithm>
#include <ranges>

using VObj::CRect;

namespace {

// The stroke of a pencil may have been scanned as dots.
std::vector<CRect> FindWholeLetters( CInkImage image )
{
	image.Filter( std::ranges::max );
	return CInkAreas( image ).Rects();
}

// Lines stand near each other, and a tail or a comma reaches into the next one: no row between them is free of ink. But the
// middles of their letters are apart.
std::vector<CRect> PartTouchingLines( const CInkImage& image, const CRect& band )
{
	std::vector<CRect> letters = FindWholeLetters( image.Copy( band ) );
	std::erase_if( letters, []( const CRect& letter ) { return letter.Height() < LeastLetterHeight; } );
	std::vector<CRect> middles = FindMiddles( letters, FindWeightyHeight( letters ) );
	std::ranges::for_each( middles, [&band]( CRect& middle ) { middle.Offset( 0, band.top ); } );
	const auto countInk = [&]( int y )
		{ return std::ranges::count_if( std::span( image.Row( y ) + band.left, band.Width() ), CInkAreas::IsInk ); };
	std::vector<CRect> lines;
	CRect rows = band;
	for( size_t i = 0; i < middles.size(); i++ ) {
		rows.bottom = i + 1 == middles.size() ? band.bottom
			: std::ranges::min( std::views::iota( middles[i].bottom, middles[i + 1].top + 1 ), {}, countInk );
		lines.push_back( image.FindInk( rows ) );	// each row of a band has some
		rows.top = rows.bottom;
	}
	return lines;
}

// Far apart, each by itself. The row of a table looks like cells of a known width, but holds numbers, whose digits are near.
bool StandInCells( const std::vector<CRect>& letters, int letterHeight, double cellWidth )
{
	std::vector<int> gaps;
	int nearCount = 0;
	for( size_t i = 1; i < letters.size(); i++ ) {
		gaps.push_back( letters[i].left - letters[i - 1].right );
		nearCount += letters[i].left - letters[i - 1].left < cellWidth / 2 ? 1 : 0;
	}
	return cellWidth > 0 ? 2 * nearCount <= std::ssize( gaps ) : gaps.size() >= 2 && 3 * FindValue( gaps, 50 ) >= letterHeight;
}

// By its letters, but for dots and dashes. Where many touch, a piece is cut into parts about as wide as the line is high: they
// aren't letters, but as high as these.
CWrittenLine MeasureLine( const CInkImage& image, const CRect& ink, double cellWidth )
{
	std::vector<CRect> letters;
	for( const CRect& piece : image.FindPieces( ink ) ) {
		const int count = std::max( piece.Width() / ink.Height(), 1 );
		for( int i = 0; i < count; i++ ) {
			letters.push_back( image.FindInk( { piece.left + piece.Width() * i / count, ink.top,
				piece.left + piece.Width() * ( i + 1 ) / count, ink.bottom } ) );
		}
	}
	const int usualHeight = FindWeightyHeight( letters );
	std::erase_if( letters, [=]( const CRect& letter ) { return 2 * letter.Height() < usualHeight; } );
	std::vector<int> heights;
	std::vector<int> bottoms;
	for( const CRect& letter : letters ) {
		heights.push_back( letter.Height() );
		bottoms.push_back( letter.bottom );
	}
	const int letterHeight = FindValue( heights, 75 );
	return { ink, letterHeight, FindValue( bottoms, 50 ), StandInCells( letters, letterHeight, cellWidth ) };
}

} // namespace

std::vector<CWrittenLine> FindLines( const CInkImage& image, double cellWidth )
{
	std::vector<CWrittenLine> lines;
	// What stands between rows without ink: mostly a line.
	for( const CRect& band : JoinRows( CInkAreas( image, CInkImage::InkDarkness ).Rects() ) ) {
		for( const CRect& line : PartTouchingLines( image, band ) ) {
			lines.push_back( MeasureLine( image, line, cellWidth ) );
		}
	}
	return lines;
}

std::vector<CColumn> PartColumns( CInkImage image )
{
	std::vector<CColumn> columns;
	for( const CRect& place : FindColumns( FindWholeLetters( image ), image.Rect() ) ) {
		columns.push_back( { place, image.Copy( place ), {} } );
		columns.back().Lines = FindLines( columns.back().Image );
		image.Fill( place, 0 );
	}
	std::vector<CWrittenLine> lines = FindLines( image );
	columns.push_back( { image.Rect(), std::move( image ), std::move( lines ) } );
	return columns;
}
