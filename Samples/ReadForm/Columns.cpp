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
	std::vector<CRect> Letters;						// from left to right
	std::vector<CRect> Starts;						// the first letter of usual height of each line
	std::vector<CRect> Ends;						// and the last one: lines may rise

	void FindLines( int usualHeight );
	bool GoesOnIn( const CBlock& next ) const;
	void Add( const CBlock& next );
};

void CBlock::FindLines( int usualHeight )
{
	int height = usualHeight;
	const auto isUsual = [&height]( const CRect& letter ) { return 4 * std::abs( letter.Height() - height ) <= height; };
	// Thin letters may be in pieces: then a whole one tells how high they are.
	if( std::ranges::none_of( Letters, isUsual ) ) {
		height = FindWeightyHeight( Letters );
	}
	const std::vector<CRect> middles = FindMiddles( Letters, height );
	// A dash, or what is left of a label, doesn't tell where a line is.
	if( middles.size() == 1 && 2 * height < usualHeight ) {
		return;
	}
	for( const CRect& middle : middles ) {
		const auto isInLine = [&]( const CRect& letter ) { return isUsual( letter ) && IsBeside( letter, middle ); };
		if( const auto first = std::find_if( Letters.begin(), Letters.end(), isInLine ); first != Letters.end() ) {
			Starts.push_back( *first );
			Ends.push_back( *std::find_if( Letters.rbegin(), Letters.rend(), isInLine ) );
		}
	}
}

// Whether most lines go on among the others, of those that have rows in common with them.
bool FitTo( const std::vector<CRect>& lines, const std::vector<CRect>& otherLines )
{
	if( otherLines.empty() ) {
		return true;
	}
	// A few letters may stand too high or too low by half of their height, but those of several lines don't do so together.
	const int part = lines.size() + otherLines.size() > 2 ? 3 : 2;
	int goingOn = 0;
	int ending = 0;
	for( const CRect& line : lines ) {
		const auto findDistance = [&line]( const CRect& next ) { return std::abs( MiddleOf( next ) - MiddleOf( line ) ); };
		const CRect& nearest = std::ranges::min( otherLines, {}, findDistance );
		const int distance = findDistance( nearest );
		if( 2 * distance <= line.Height() + nearest.Height() ) {
			( part * distance <= std::min( line.Height(), nearest.Height() ) ? goingOn : ending )++;
		}
	}
	return 2 * ending <= goingOn;
}

bool CBlock::GoesOnIn( const CBlock& next ) const
{
	if( !FitTo( next.Starts, Ends ) || !FitTo( Ends, next.Starts ) ) {
		return false;
	}
	// Several lines that rise much are apart only in a part of the page.
	std::vector<CRect> letters = Letters;
	std::ranges::copy( next.Letters, std::back_inserter( letters ) );
	return FindMiddles( letters, FindWeightyHeight( letters ) ).size() >= std::min( Ends.size(), next.Starts.size() );
}

void CBlock::Add( const CBlock& next )
{
	Right = next.Right;
	std::ranges::copy( next.Letters, std::back_inserter( Letters ) );
	std::erase_if( Ends, [&next]( const CRect& line )
		{ return std::ranges::any_of( next.Starts, [&line]( const CRect& start ) { return IsBeside( line, start ); } ); } );
	std::ranges::copy( next.Ends, std::back_inserter( Ends ) );
}

std::vector<CBlock> FindBlocks( std::vector<CRect> letters, int usualHeight )
{
	std::ranges::sort( letters, {}, &CRect::left );
	std::vector<CBlock> pieces;
	for( const CRect& letter : letters ) {
		if( pieces.empty() || letter.left - pieces.back().Right >= usualHeight ) {
			pieces.push_back( { letter.left, letter.right, {}, {}, {} } );
		}
		pieces.back().Right = std::max( pieces.back().Right, letter.right );
		pieces.back().Letters.push_back( letter );
	}
	std::vector<CBlock> blocks;
	for( CBlock& piece : pieces ) {
		piece.FindLines( usualHeight );
		if( !blocks.empty() && blocks.back().GoesOnIn( piece ) ) {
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
