#include <Tavel/Line/GapsPeriodFinder.h>

using namespace VObj;

static int WidthOf( const CGridCell& cell )
{
	return cell.x1 - cell.x0;
}

CGapsPeriodFinder::CGapsPeriodFinder( int height ) : CGridPeriodFinder( cells, rational( 1, 10 ), 0 ), height( height )
{
}

void CGapsPeriodFinder::SetGaps( std::span<const CGap> gaps, int minInk )
{
	constexpr size_t minGaps = 4;

	Verify( minInk >= 0 );
	cells.clear();
	cellBorderCount = 0;
	if( gaps.size() < minGaps ) {
		return;
	}
	int sum = 0;
	for( size_t i = 0; i < gaps.size(); i++ ) {
		const int width = gaps[i].Extent();
		const bool isInner = 0 < i && i + 1 < gaps.size();
		if( isInner && ( width < 1 || ( gaps.size() == minGaps && 3 * width < height ) ) ) {
			continue;
		}
		cells.push_back( { gaps[i].left, gaps[i].right } );
		sum += isInner ? width : 0;
	}
	if( cells.size() >= minGaps ) {
		MergeNarrowCells( minInk, 2 * ( sum / ( cells.Size() - 2 ) ) / 3 );
		DropTrailingSpecks( minInk );
	}
}

// A hairline or a speck has cut a gap in two.
void CGapsPeriodFinder::MergeNarrowCells( int minInk, int narrowWidth )
{
	for( int i = cells.Size() - 2; i >= 0; i-- ) {
		const CGridCell& next = cells[i + 1];
		if( next.x0 - cells[i].x1 < minInk && std::min( WidthOf( cells[i] ), WidthOf( next ) ) < narrowWidth ) {
			cells[i].x1 = next.x1;
			cells.erase( cells.begin() + i + 1 );
		}
	}
}

// Behind a very wide gap there may be nothing but specks: then the text ends there.
void CGapsPeriodFinder::DropTrailingSpecks( int minInk )
{
	int wide = 0;
	while( wide < cells.Size() && WidthOf( cells[wide] ) <= 4 * height ) {
		wide++;
	}
	for( int i = wide; i + 1 < cells.Size(); i++ ) {
		if( cells[i + 1].x0 - cells[i].x1 > 5 * minInk ) {
			return;
		}
	}
	if( wide < cells.Size() ) {
		cells[wide].x1 = cells.back().x1;
		cells.resize( wide + 1 );
	}
}

bool CGapsPeriodFinder::FindPeriod( int mode )
{
	cellBorderCount = 0;
	if( !CGridPeriodFinder::FindPeriod( mode ) ) {
		return false;
	}
	while( GetMonospaceCellPosition( cellBorderCount ) <= cells.back().x1 ) {
		cellBorderCount++;
	}
	return true;
}

int CGapsPeriodFinder::FindCell( int x ) const
{
	int first = 0;
	int end = cellBorderCount;
	while( first < end ) {
		const int middle = ( first + end ) / 2;
		if( GetMonospaceCellPosition( middle ) < x ) {
			first = middle + 1;
		} else {
			end = middle;
		}
	}
	return first < cellBorderCount ? first : -1;
}
