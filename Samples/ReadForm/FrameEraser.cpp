#include "FrameEraser.h"
#include "DottedStrokes.h"
#include "InkAreas.h"
#include "Rules.h"
#include "Values.h"
#include <algorithm>

using VObj::CPoint;
using VObj::CRect;

namespace {

constexpr int usualLetterHeight = 60;				// at 300 dots per inch
constexpr int greatestLetterHeight = 500;

class CEraser {
public:
	explicit CEraser( CInkImage& image ) : image( image ), areas( image ) {}

	void EraseDots();
	void EraseStrokes();

private:
	CInkImage& image;
	const CInkAreas areas;
	int letterHeight = 0;

	bool MeasureLetters();
	void EraseRect( const CRect& );
};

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
	std::vector<CRect> others;
	std::ranges::copy_if( areas.Rects(), std::back_inserter( others ), []( const CRect& area ) { return area.Height() >= minHeight; } );
	DropDrawings( others );
	std::vector<CRect> letters;
	std::ranges::copy_if( others, std::back_inserter( letters ), [this]( const CRect& area ) {
		return area.Width() <= 3 * area.Height() && area.Height() < image.Height() && area.Height() <= greatestLetterHeight;
	} );
	const bool areJoined = letters.empty();			// by the lines of squared paper, say
	if( areJoined ) {
		letters = others;
	}
	if( letters.empty() ) {
		return false;
	}
	// A thin stroke of a frame may be higher than letters, but it takes less room.
	const auto weigh = []( const CRect& area ) { return int64_t( area.Width() ) * area.Height(); };
	letterHeight = std::min( FindWeightyHeight( letters, weigh ), areJoined ? usualLetterHeight : greatestLetterHeight );
	return true;
}

// With the gray around it.
void CEraser::EraseRect( const CRect& rect )
{
	constexpr int blur = 2;
	for( int y = std::max( rect.top - blur, 0 ); y < std::min( rect.bottom + blur, image.Height() ); y++ ) {
		for( int x = std::max( rect.left - blur, 0 ); x < std::min( rect.right + blur, image.Width() ); x++ ) {
			if( rect.Contains( CPoint{ x, y } ) || !CInkAreas::IsInk( image.Darkness( x, y ) ) ) {
				image.SetDarkness( x, y, 0 );
			}
		}
	}
}

// Of dotted and dashed lines.
void CEraser::EraseDots()
{
	if( !MeasureLetters() ) {
		return;
	}
	// In pale writing the grain of the paper makes dots, too, but they are no darker than this.
	std::vector<CRect> dark;
	std::ranges::copy_if( areas.Rects(), std::back_inserter( dark ), [this]( const CRect& area )
		{ return 2 * area.Height() <= letterHeight && image.FindDarkest( area ) >= CInkImage::InkDarkness; } );
	for( const CRect& dot : FindDottedStrokes( dark, letterHeight ) ) {
		EraseRect( dot );
	}
}

void CEraser::EraseStrokes()
{
	if( !MeasureLetters() ) {
		return;
	}
	const int leastLength = 2 * letterHeight;
	// The dark edge of a scan may be no longer than a field is high.
	const int leastHeight = 4 * image.Height() >= 5 * letterHeight ? std::min( leastLength, image.Height() ) : leastLength;
	EraseRules( image, leastLength, false );
	EraseRules( image, leastHeight, true );
}

} // namespace

void EraseDots( CInkImage& image ) { CEraser( image ).EraseDots(); }

void EraseFrames( CInkImage& image ) { CEraser( image ).EraseStrokes(); }
