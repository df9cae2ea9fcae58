#include "LevelStrokes.h"
#include <algorithm>

using VObj::CPoint;
using VObj::CRect;

CRect CLevelStrokes::FindRows( const CRect& stroke, int x ) const
{
	int top = stroke.top;
	while( top < stroke.bottom && !Has( x, top ) ) {
		top++;
	}
	int bottom = top;
	while( bottom < stroke.bottom && Has( x, bottom ) ) {
		bottom++;
	}
	return { x, top, x + 1, bottom };
}

void CLevelStrokes::Add( const CRect& row )
{
	for( int x = row.left; x < row.right; x++ ) {
		drawn.SetBlack( x, row.top );
	}
	const auto continues = [&row]( const CRect& stroke )
		{ return stroke.bottom >= row.top && row.bottom >= stroke.top && stroke.left < row.right && row.left < stroke.right; };
	// The first row of a stroke may have gaps: the next one joins its parts.
	CRect whole = row;
	for( const CRect& stroke : strokes ) {
		if( continues( stroke ) ) {
			whole = whole.Union( stroke );
		}
	}
	std::erase_if( strokes, continues );
	strokes.push_back( whole );
}

void CLevelStrokes::Find( const CRect& area, int leastLength )
{
	for( int y = area.top; y < area.bottom; y++ ) {
		const uint8_t* const above = ink.Row( std::max( y - 1, 0 ) );
		const uint8_t* const row = ink.Row( y );
		const uint8_t* const below = ink.Row( std::min( y + 1, ink.Height() - 1 ) );
		int left = area.left;
		for( int x = area.left; x <= area.right; x++ ) {
			if( x < area.right && ( above[x] | row[x] | below[x] ) != 0 ) {
				continue;
			}
			if( x - left >= leastLength ) {
				Add( { left, y, x, y + 1 } );
			}
			left = x + 1;
		}
	}
}

void CLevelStrokes::Complete()
{
	for( CRect& stroke : strokes ) {
		if( const CRect usual = FindUsualColumn( stroke ); !usual.IsEmpty() ) {
			Follow( stroke, usual, -1 );
			Follow( stroke, usual, 1 );
		}
	}
}

bool CLevelStrokes::MayBeOfLetters( const CRect& stroke, int letterHeight ) const
{
	constexpr int greatestSlenderness = 25;			// of a letter's stroke
	const int width = stroke.Width();
	return width <= 6 * letterHeight && UINT8_MAX * width <= greatestSlenderness * FindAmount( FindUsualColumn( stroke ) );
}

void CLevelStrokes::Drop( const std::function<bool( const CRect& )>& isWrong )
{
	std::erase_if( strokes, [&, this]( const CRect& stroke ) {
		const bool drops = isWrong( stroke );
		if( drops ) {
			drawn.Fill( stroke, 0 );
		}
		return drops;
	} );
}

// The ink in a column of middle thickness.
CRect CLevelStrokes::FindUsualColumn( const CRect& stroke ) const
{
	std::vector<CRect> columns;
	for( int x = stroke.left; x < stroke.right; x++ ) {
		if( const CRect rows = FindInk( FindRows( stroke, x ), nullptr ); !rows.IsEmpty() ) {
			columns.push_back( rows );
		}
	}
	if( columns.empty() ) {
		return {};
	}
	const auto middle = columns.begin() + std::ssize( columns ) / 2;
	std::ranges::nth_element( columns, middle, {}, &CRect::Height );
	return *middle;
}

// A stroke that is askew leaves the rows that it was found in before it ends.
void CLevelStrokes::Follow( CRect& stroke, const CRect& start, int direction )
{
	constexpr int steepest = 12;					// columns for a row; a letter's stroke may go on steeper
	const CRect found = stroke;
	CRect rows = start;
	int end = rows.top;								// the row in which it leaves the columns that it was found in
	for( int x = start.left; 0 <= x && x < ink.Width(); x += direction ) {
		const CRect next = FindInk( { x, std::max( rows.top - 1, 0 ), x + 1, std::min( rows.bottom + 1, ink.Height() ) }, nullptr );
		// Where a letter touches the stroke, it goes on as before.
		const bool isFree = !next.IsEmpty() && next.Height() <= start.Height() * 5 / 4 + 1;
		const int distance = std::max( found.left - x, x - found.right + 1 );
		if( distance > 0 && ( !isFree || std::abs( next.top - end ) > 1 + distance / steepest ) ) {
			return;
		}
		if( isFree ) {
			rows = next;
		}
		if( distance <= 0 ) {
			end = rows.top;
		}
		for( int y = std::max( rows.top - 1, 0 ); y < std::min( rows.bottom + 1, ink.Height() ); y++ ) {
			drawn.SetBlack( x, y );
			stroke = stroke.Union( { x, y, x + 1, y + 1 } );
		}
	}
}

// The ink in some rows of a column, and what hangs together with it above and below.
CRect CLevelStrokes::FindInk( CRect rows, const CLevelStrokes* across ) const
{
	const int x = rows.left;
	const auto isInk = [=, this]( int y ) { return ink.Darkness( x, y ) != 0 && ( across == nullptr || !across->Has( y, x ) ); };
	while( rows.top < rows.bottom && !isInk( rows.top ) ) {
		rows.top++;
	}
	while( rows.top < rows.bottom && !isInk( rows.bottom - 1 ) ) {
		rows.bottom--;
	}
	if( rows.top < rows.bottom ) {
		while( rows.top > 0 && isInk( rows.top - 1 ) ) {
			rows.top--;
		}
		while( rows.bottom < ink.Height() && isInk( rows.bottom ) ) {
			rows.bottom++;
		}
	}
	return rows;
}

int CLevelStrokes::FindAmount( const CRect& rows ) const
{
	int amount = 0;
	for( int y = rows.top; y < rows.bottom; y++ ) {
		amount += ink.Darkness( rows.left, y );
	}
	return amount;
}

std::vector<CPoint> CLevelStrokes::FindFreePlaces( const CLevelStrokes& across ) const
{
	const int leastExcess = ink.HasGrays() ? CInkImage::InkDarkness : UINT8_MAX;		// at an edge, ink may be a pixel more
	std::vector<CPoint> places;
	for( const CRect& stroke : strokes ) {
		const int greatest = FindAmount( FindUsualColumn( stroke ) ) * 5 / 4 + leastExcess;
		for( int x = stroke.left; x < stroke.right; x++ ) {
			for( CRect rows = FindRows( stroke, x ); !rows.IsEmpty(); rows = FindRows( { x, rows.bottom, x + 1, stroke.bottom }, x ) ) {
				const bool isFree = FindAmount( FindInk( rows, &across ) ) <= greatest;
				for( int y = rows.top; isFree && y < rows.bottom; y++ ) {
					places.push_back( { x, y } );
				}
			}
		}
	}
	return places;
}
