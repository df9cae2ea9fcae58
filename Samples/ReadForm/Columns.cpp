#include "Columns.h"
#include "LetterRows.h"
#include "Values.h"
#include <algorithm>

using VObj::CRect;

namespace {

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
	for( const CRect& band : JoinRows( letters ) ) {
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

} // namespace

std::vector<CRect> FindColumns( std::vector<CRect> inkAreas, const CRect& page )
{
	std::erase_if( inkAreas, []( const CRect& ink ) { return ink.Height() < LeastLetterHeight; } );
	const int usualHeight = FindWeightyHeight( inkAreas );
	std::vector<CRect> columns;
	AddColumns( std::move( inkAreas ), usualHeight, page, columns );
	return columns;
}
