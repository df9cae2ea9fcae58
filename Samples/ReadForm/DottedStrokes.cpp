#include "DottedStrokes.h"
#include <algorithm>

using VObj::CRect;

namespace {

CRect Transpose( const CRect& rect ) { return { rect.top, rect.left, rect.bottom, rect.right }; }

std::vector<CRect> FindRows( std::vector<CRect> dots, int letterHeight, int leastCount, int leastLength )
{
	struct CChain {
		CRect Last;
		int InkLength = 0;
		std::vector<CRect> Dots;
	};
	// Letters may touch some dots of a line; the others are alike.
	const auto goesOn = [letterHeight]( const CRect& last, const CRect& dot ) {
		const int gap = dot.left - last.right;
		return 2 * gap <= letterHeight || ( 2 * gap <= 3 * letterHeight && std::abs( dot.Width() - last.Width() ) <= 1 );
	};
	std::ranges::sort( dots, {}, &CRect::left );
	std::vector<CChain> chains;
	// The chain that came last in each row, or -1. Where a wall begins, only the upper or the lower side of a dot is in line.
	std::vector<int> chainsOfTops;
	std::vector<int> chainsOfBottoms;
	std::vector<CRect> result;
	for( const CRect& dot : dots ) {
		if( dot.bottom + 2 > std::ssize( chainsOfTops ) ) {
			chainsOfTops.resize( dot.bottom + 2, -1 );
			chainsOfBottoms.resize( dot.bottom + 2, -1 );
		}
		int chain = -1;
		const auto tryRow = [&]( const std::vector<int>& chainsOfRows, int row ) {
			for( int y = std::max( row - 1, 0 ); y <= row + 1; y++ ) {
				const int other = chainsOfRows[y];
				if( chain < 0 && other >= 0 && goesOn( chains[other].Last, dot ) ) {
					chain = other;
				}
			}
		};
		tryRow( chainsOfTops, dot.top );
		tryRow( chainsOfBottoms, dot.bottom );
		if( chain < 0 ) {
			chain = static_cast<int>( chains.size() );
			chains.emplace_back();
		}
		chains[chain].Last = dot;
		chains[chain].InkLength += dot.Width();
		chains[chain].Dots.push_back( dot );
		chainsOfTops[dot.top] = chain;
		chainsOfBottoms[dot.bottom] = chain;
	}
	for( const CChain& chain : chains ) {
		const int length = chain.Last.right - chain.Dots[0].left;
		const bool isDashed = length >= 4 * letterHeight && 2 * chain.InkLength >= length;		// unlike hyphens between digits
		if( isDashed || ( std::ssize( chain.Dots ) >= leastCount && length >= leastLength ) ) {
			result.insert( result.end(), chain.Dots.begin(), chain.Dots.end() );
		}
	}
	return result;
}

} // namespace

std::vector<CRect> FindDottedStrokes( const std::vector<CRect>& areas, int letterHeight )
{
	const int thickness = letterHeight / 4 + 1;
	std::vector<CRect> rows;
	std::vector<CRect> columns;
	for( const CRect& area : areas ) {
		if( area.IsEmpty() ) {
			continue;
		}
		if( area.Height() <= thickness && 2 * area.Width() <= 3 * letterHeight ) {	// there may be a dash for each letter
			rows.push_back( area );
		}
		if( area.Width() <= thickness && 2 * area.Height() <= letterHeight ) {
			columns.push_back( Transpose( area ) );
		}
	}
	std::vector<CRect> dots = FindRows( std::move( rows ), letterHeight, 8, 2 * letterHeight );
	// The walls of a box are short, but they don't come alone.
	const std::vector<CRect> walls = FindRows( std::move( columns ), letterHeight, 4, letterHeight );
	if( !dots.empty() || walls.size() >= 8 ) {
		std::ranges::transform( walls, std::back_inserter( dots ), Transpose );
	}
	return dots;
}
