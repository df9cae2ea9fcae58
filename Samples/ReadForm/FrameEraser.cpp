#include "FrameEraser.h"
#include "DottedStrokes.h"
#include "InkAreas.h"
#include "PrintedStrokes.h"
#include "Values.h"
#include <algorithm>
#include <map>

using VObj::CPoint;
using VObj::CRect;

namespace {

constexpr int greatestLetterHeight = 500;

class CEraser {
public:
	explicit CEraser( CInkImage& image ) : image( image ), areas( image ) {}

	void Erase();

private:
	CInkImage& image;
	const CInkAreas areas;
	int letterHeight = 0;
	std::vector<CRect> boxes;						// with straight sides all around

	bool IsBox( const CRect& ) const;
	template<class T>
	void ForEachLevelStretch( const CRect& area, int leastLength, T function ) const;
	CRect FindBox( const CRect& area ) const;
	bool MeasureLetters();
	void ChooseBoxes( const std::vector<CRect>& boxLike );
	bool MayHaveStrokes( const CRect& ) const;
	void EraseDots();
	std::map<size_t, CInkImage> CopyFrames() const;
	void EraseStrokes( const CInkImage& ink, const CRect& area );
	void ErasePixel( int x, int y );
};

// Each side of its rectangle has ink nearly all along, as in no letter or digit.
bool CEraser::IsBox( const CRect& rect ) const
{
	const int depth = std::min( rect.Width(), rect.Height() ) / 16 + 1;
	const auto isSide = [this]( const CRect& side, int dx, int dy ) {
		int count = 0;
		for( int x = side.left, y = side.top; x < side.right && y < side.bottom; x += dx, y += dy ) {
			const CRect across{ x, y, dx == 0 ? side.right : x + 1, dy == 0 ? side.bottom : y + 1 };
			count += CInkAreas::IsInk( image.FindDarkest( across ) ) ? 1 : 0;
		}
		return 10 * count >= 9 * std::max( dx * side.Width(), dy * side.Height() );
	};
	return isSide( { rect.left, rect.top, rect.right, rect.top + depth }, 1, 0 )
		&& isSide( { rect.left, rect.bottom - depth, rect.right, rect.bottom }, 1, 0 )
		&& isSide( { rect.left, rect.top, rect.left + depth, rect.bottom }, 0, 1 )
		&& isSide( { rect.right - depth, rect.top, rect.right, rect.bottom }, 0, 1 );
}

// Calls a function with each stretch of ink in the rows of an area that is long enough, as a rectangle of a row. It may be a
// little askew.
template<class T>
void CEraser::ForEachLevelStretch( const CRect& area, int leastLength, T function ) const
{
	for( int y = area.top; y < area.bottom; y++ ) {
		const uint8_t* const row = image.Row( y );
		const uint8_t* const next = image.Row( std::min( y + 1, area.bottom - 1 ) );
		int left = area.left;
		for( int x = area.left; x <= area.right; x++ ) {
			if( x == area.right || !CInkAreas::IsInk( std::max( row[x], next[x] ) ) ) {
				if( x - left >= leastLength ) {
					function( CRect{ left, y, x, y + 1 } );
				}
				left = x + 1;
			}
		}
	}
}

// The box in an area of ink, if there is one. Writing may run over its sides.
CRect CEraser::FindBox( const CRect& area ) const
{
	if( IsBox( area ) ) {
		return area;
	}
	CRect box;
	ForEachLevelStretch( area, area.Width() * 3 / 5, [&box]( const CRect& stretch ) { box = box.Union( stretch ); } );
	return 2 * box.Height() >= area.Height() && IsBox( box ) ? box : CRect();
}

// The highest areas are no letters if there are letters inside: ruled paper, say, or a stamp. Nor are the dark edges of a scan.
void DropDrawings( std::vector<CRect>& areas )
{
	constexpr int fewAreas = 2;						// itself, and a speck inside a letter
	std::ranges::sort( areas, {}, &CRect::Height );
	const auto isDrawing = [&areas]( const CRect& area ) {
		return area.Height() > greatestLetterHeight
			|| std::ranges::count_if( areas, [&area]( const CRect& other ) { return area.Contains( other ); } ) > fewAreas;
	};
	while( areas.size() > 1 && isDrawing( areas.back() ) ) {
		areas.pop_back();
	}
}

bool CEraser::MeasureLetters()
{
	constexpr int minHeight = 8;
	std::vector<CRect> boxLike;
	std::vector<CRect> others;
	std::vector<int> heights;
	for( const CRect& area : areas.Rects() ) {
		if( area.Height() < minHeight ) {
			continue;
		}
		if( const CRect box = FindBox( area ); !box.IsEmpty() ) {
			boxLike.push_back( box );
		} else {
			others.push_back( area );
		}
	}
	DropDrawings( others );
	for( const CRect& area : others ) {
		if( area.Width() <= 3 * area.Height() ) {
			heights.push_back( area.Height() );
		}
	}
	if( heights.empty() ) {
		std::ranges::transform( boxLike.empty() ? others : boxLike, std::back_inserter( heights ), &CRect::Height );
	}
	if( heights.empty() ) {
		return false;
	}
	// An empty page may have nothing but a frame, or the dark edges of its scan.
	letterHeight = std::min( FindWeightyValue( heights, 2 ), greatestLetterHeight );
	ChooseBoxes( boxLike );
	return true;
}

// A letter may look like a box, but it isn't larger than the others, and there aren't several alike.
void CEraser::ChooseBoxes( const std::vector<CRect>& boxLike )
{
	constexpr int fewBoxes = 3;
	for( const CRect& box : boxLike ) {
		const auto isAlike = [&box]( const CRect& other )
			{ return std::abs( box.Width() - other.Width() ) <= 2 && std::abs( box.Height() - other.Height() ) <= 2; };
		const int size = std::min( box.Width(), box.Height() );
		if( size >= letterHeight || ( 2 * size >= letterHeight && std::ranges::count_if( boxLike, isAlike ) >= fewBoxes ) ) {
			boxes.push_back( box );
		}
	}
}

bool CEraser::MayHaveStrokes( const CRect& rect ) const
{
	return rect.Width() >= 2 * letterHeight || rect.Height() >= 3 * letterHeight
		|| std::ranges::any_of( boxes, [&rect]( const CRect& box ) { return rect.Contains( box ); } )
		|| ( rect.Height() == image.Height() && 4 * rect.Height() >= 5 * letterHeight );
}

// With the gray around it.
void CEraser::ErasePixel( int x, int y )
{
	constexpr int blur = 2;
	for( int row = std::max( y - blur, 0 ); row <= std::min( y + blur, image.Height() - 1 ); row++ ) {
		for( int column = std::max( x - blur, 0 ); column <= std::min( x + blur, image.Width() - 1 ); column++ ) {
			if( !CInkAreas::IsInk( image.Darkness( column, row ) ) ) {
				image.SetDarkness( column, row, 0 );
			}
		}
	}
	image.SetDarkness( x, y, 0 );
}

void CEraser::EraseStrokes( const CInkImage& ink, const CRect& area )
{
	const int leastLength = letterHeight * 2;
	// The dark edge of a scan may be no longer than a field is high, and as thick as it likes.
	const int leastHeight = area.Height() == image.Height() ? std::min( leastLength, area.Height() ) : leastLength;
	const bool isAtEdge = area.left == 0 || area.top == 0 || area.right == image.Width() || area.bottom == image.Height();
	CPrintedStrokes strokes( ink );
	strokes.FindLong( leastLength, leastHeight );
	if( !isAtEdge ) {
		strokes.DropLetters( letterHeight );
	}
	for( const CRect& box : boxes ) {
		if( area.Contains( box ) ) {
			strokes.AddBox( { box.left - area.left, box.top - area.top, box.right - area.left, box.bottom - area.top } );
		}
	}
	strokes.Complete( leastLength, letterHeight );
	for( const CPoint& pixel : strokes.FindFreePlaces() ) {
		ErasePixel( area.left + pixel.x, area.top + pixel.y );
	}
}

// Of dotted and dashed lines.
void CEraser::EraseDots()
{
	// In pale writing the grain of the paper makes dots, too, but they are no darker than this.
	std::vector<CRect> dark;
	std::ranges::copy_if( areas.Rects(), std::back_inserter( dark ), [this]( const CRect& area )
		{ return 2 * area.Height() <= letterHeight && image.FindDarkest( area ) >= CInkImage::InkDarkness; } );
	for( const CRect& dot : FindDottedStrokes( dark, letterHeight ) ) {
		for( int y = dot.top; y < dot.bottom; y++ ) {
			for( int x = dot.left; x < dot.right; x++ ) {
				ErasePixel( x, y );
			}
		}
	}
}

// The areas of ink that may have straight strokes, each without its neighbours and by its first run.
std::map<size_t, CInkImage> CEraser::CopyFrames() const
{
	std::map<size_t, CInkImage> frames;
	for( size_t i = 0; i < areas.Rects().size(); i++ ) {
		const CRect& rect = areas.Rects()[i];
		if( !rect.IsEmpty() && MayHaveStrokes( rect ) ) {
			frames.emplace( i, CInkImage( rect.Width(), rect.Height() ) );
		}
	}
	for( const CInkAreas::CRun& run : areas.Runs() ) {
		if( const auto frame = frames.find( run.First ); frame != frames.end() ) {
			const CRect& rect = areas.Rects()[run.First];
			for( int x = run.Rect.left; x < run.Rect.right; x++ ) {
				frame->second.SetDarkness( x - rect.left, run.Rect.top - rect.top, image.Darkness( x, run.Rect.top ) );
			}
		}
	}
	return frames;
}

void CEraser::Erase()
{
	if( !MeasureLetters() ) {
		return;
	}
	EraseDots();
	for( const auto& [first, ink] : CopyFrames() ) {
		EraseStrokes( ink, areas.Rects()[first] );
	}
}

} // namespace

void EraseFrames( CInkImage& image ) { CEraser( image ).Erase(); }
