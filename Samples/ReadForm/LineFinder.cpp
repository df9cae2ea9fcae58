#include "LineFinder.h"
#include "InkAreas.h"
#include "Values.h"
#include <algorithm>
#include <ranges>

using VObj::CRect;

namespace {

constexpr int minHeight = 8;						// of letters

// Those that have rows in common become one.
std::vector<CRect> Join( std::vector<CRect> rects )
{
	std::erase_if( rects, []( const CRect& rect ) { return rect.IsEmpty(); } );
	std::ranges::sort( rects, {}, &CRect::top );
	std::vector<CRect> joined;
	for( const CRect& rect : rects ) {
		if( !joined.empty() && rect.top < joined.back().bottom ) {
			joined.back() = joined.back().Union( rect );
		} else {
			joined.push_back( rect );
		}
	}
	return joined;
}

// The middle half of each line, by its usual letters.
std::vector<CRect> FindMiddles( const std::vector<CRect>& letters, int letterHeight )
{
	std::vector<CRect> middles;
	for( const CRect& letter : letters ) {
		const int height = letter.Height();
		if( 2 * height >= letterHeight && 2 * height <= 3 * letterHeight ) {
			middles.push_back( { letter.left, letter.top + height / 4, letter.right, letter.bottom - height / 4 } );
		}
	}
	return Join( std::move( middles ) );
}

// Lines stand near each other, and a tail or a comma reaches into the next one: no row between them is free of ink. But the
// middles of their letters are apart.
std::vector<CRect> PartTouchingLines( const CInkImage& image, const CRect& band )
{
	CInkImage joined = image.Copy( band );			// the stroke of a pencil may have been scanned as dots
	joined.Filter( std::ranges::max );
	std::vector<CRect> letters = CInkAreas( joined ).Rects();
	std::erase_if( letters, []( const CRect& letter ) { return letter.Height() < minHeight; } );
	const std::vector<CRect> middles = FindMiddles( letters, FindWeightyHeight( letters ) );
	const auto countInk = [&]( int y )
		{ return std::ranges::count_if( std::span( image.Row( y ) + band.left, band.Width() ), CInkAreas::IsInk ); };
	std::vector<CRect> lines;
	CRect rows = band;
	for( size_t i = 0; i < middles.size(); i++ ) {
		rows.bottom = i + 1 == middles.size() ? band.bottom
			: std::ranges::min( std::views::iota( band.top + middles[i].bottom, band.top + middles[i + 1].top + 1 ), {}, countInk );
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

std::vector<CWrittenLine> FindLines( const CInkImage& image, std::vector<CRect> inkAreas, double cellWidth )
{
	std::vector<CWrittenLine> lines;
	// What stands between rows without ink: mostly a line.
	for( const CRect& band : Join( std::move( inkAreas ) ) ) {
		for( const CRect& line : PartTouchingLines( image, band ) ) {
			lines.push_back( MeasureLine( image, line, cellWidth ) );
		}
	}
	return lines;
}

int MiddleOf( const CRect& rect ) { return ( rect.top + rect.bottom ) / 2; }

// Whether the middle of one has a row in common with another one.
bool IsBeside( const CRect& rect, const CRect& other )
	{ return other.top <= MiddleOf( rect ) && MiddleOf( rect ) < other.bottom; }

// Letters without a wide gap between them. The next ones belong to the same block if its lines go on there.
struct CBlock {
	int Left;
	int Right;
	std::vector<CRect> Letters;
	std::vector<CRect> Lines;						// a usual letter of each, near its right end

	void FindLines( int usualHeight );
	bool FitsTo( const CBlock& ) const;
	void Add( const CBlock& next );
};

void CBlock::FindLines( int usualHeight )
{
	// Thin letters may be in pieces: then a whole one tells how high they are.
	const bool hasUsual = std::ranges::any_of( Letters, [=]( const CRect& letter )
		{ return 4 * std::abs( letter.Height() - usualHeight ) <= usualHeight; } );
	for( const CRect& middle : FindMiddles( Letters, hasUsual ? usualHeight : FindWeightyHeight( Letters ) ) ) {
		std::vector<CRect> letters;
		std::ranges::copy_if( Letters, std::back_inserter( letters ),
			[&middle]( const CRect& letter ) { return IsBeside( letter, middle ); } );
		const auto usual = letters.begin() + std::ssize( letters ) / 2;
		std::ranges::nth_element( letters, usual, {}, MiddleOf );
		Lines.push_back( *usual );
	}
	// A dash, or what is left of a label, doesn't tell where a line is.
	if( Lines.size() == 1 && 2 * Lines[0].Height() < usualHeight ) {
		Lines.clear();
	}
}

// Whether most lines go on in the other block, among those that have rows in common with the lines there.
bool CBlock::FitsTo( const CBlock& other ) const
{
	if( other.Lines.empty() ) {
		return true;
	}
	// A few letters may stand too high or too low by half of their height, but those of several lines don't do so together.
	const int part = Lines.size() + other.Lines.size() > 2 ? 3 : 2;
	int goingOn = 0;
	int ending = 0;
	for( const CRect& line : Lines ) {
		const auto findDistance = [&line]( const CRect& next ) { return std::abs( MiddleOf( next ) - MiddleOf( line ) ); };
		const CRect& nearest = std::ranges::min( other.Lines, {}, findDistance );
		const int distance = findDistance( nearest );
		if( 2 * distance <= line.Height() + nearest.Height() ) {
			( part * distance <= std::min( line.Height(), nearest.Height() ) ? goingOn : ending )++;
		}
	}
	return 2 * ending <= goingOn;
}

void CBlock::Add( const CBlock& next )
{
	Right = next.Right;
	std::ranges::copy( next.Letters, std::back_inserter( Letters ) );
	// Lines may rise, so what comes next is compared with their ends.
	std::erase_if( Lines, [&next]( const CRect& line )
		{ return std::ranges::any_of( next.Lines, [&line]( const CRect& end ) { return IsBeside( line, end ); } ); } );
	std::ranges::copy( next.Lines, std::back_inserter( Lines ) );
}

std::vector<CBlock> FindBlocks( std::vector<CRect> letters, int usualHeight )
{
	std::ranges::sort( letters, {}, &CRect::left );
	std::vector<CBlock> pieces;
	for( const CRect& letter : letters ) {
		if( pieces.empty() || letter.left - pieces.back().Right >= usualHeight ) {
			pieces.push_back( { letter.left, letter.right, {}, {} } );
		}
		pieces.back().Right = std::max( pieces.back().Right, letter.right );
		pieces.back().Letters.push_back( letter );
	}
	std::vector<CBlock> blocks;
	for( CBlock& piece : pieces ) {
		piece.FindLines( usualHeight );
		if( !blocks.empty() && piece.FitsTo( blocks.back() ) && blocks.back().FitsTo( piece ) ) {
			blocks.back().Add( piece );
		} else {
			blocks.push_back( std::move( piece ) );
		}
	}
	return blocks;
}

// Those inside a column come before it.
void AddColumns( std::vector<CRect> letters, int usualHeight, const CRect& area, std::vector<CRect>& columns )
{
	std::ranges::sort( letters, {}, &CRect::top );
	auto first = letters.begin();
	for( const CRect& band : Join( letters ) ) {
		const auto end = std::ranges::lower_bound( first, letters.end(), band.bottom, {}, &CRect::top );
		const bool isLine = 4 * band.Height() < 5 * usualHeight;
		const std::vector<CBlock> blocks = isLine ? std::vector<CBlock>() : FindBlocks( { first, end }, usualHeight );
		for( size_t i = 0; blocks.size() > 1 && i < blocks.size(); i++ ) {
			const int left = i == 0 ? area.left : ( blocks[i - 1].Right + blocks[i].Left ) / 2;
			const int right = i + 1 == blocks.size() ? area.right : ( blocks[i].Right + blocks[i + 1].Left ) / 2;
			const CRect column{ left, band.top, right, band.bottom };
			AddColumns( blocks[i].Letters, usualHeight, column, columns );
			columns.push_back( column );
		}
		first = end;
	}
}

std::vector<CRect> FindInkAreas( const CInkImage& image ) { return CInkAreas( image, CInkImage::InkDarkness ).Rects(); }

} // namespace

std::vector<CWrittenLine> FindLines( const CInkImage& image, double cellWidth )
	{ return FindLines( image, FindInkAreas( image ), cellWidth ); }

std::vector<CColumn> PartColumns( CInkImage image )
{
	std::vector<CRect> inkAreas = FindInkAreas( image );
	std::vector<CRect> letters;
	std::ranges::copy_if( inkAreas, std::back_inserter( letters ), []( const CRect& ink ) { return ink.Height() >= minHeight; } );
	const int usualHeight = FindWeightyHeight( letters );
	std::vector<CRect> places;
	AddColumns( std::move( letters ), usualHeight, image.Rect(), places );
	std::vector<CColumn> columns;
	for( const CRect& place : places ) {
		columns.push_back( { place, image.Copy( place ), {} } );
		columns.back().Lines = FindLines( columns.back().Image );
		image.Fill( place, 0 );
		std::erase_if( inkAreas, [&place]( const CRect& ink ) { return !ink.Intersection( place ).IsEmpty(); } );
	}
	std::vector<CWrittenLine> lines = FindLines( image, std::move( inkAreas ), 0 );
	columns.push_back( { image.Rect(), std::move( image ), std::move( lines ) } );
	return columns;
}
