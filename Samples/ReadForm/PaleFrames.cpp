#include "PaleFrames.h"
#include "FrameEraser.h"
#include "InkAreas.h"
#include <algorithm>

namespace {

constexpr int palest = 40;							// less is the grain of the paper

// Whether a row is pale over a length that only a printed stroke has, and in places too pale for ink. The edges of dark strokes
// are pale, too, but not alone.
bool HasPaleStrokes( const CPnmImage& image )
{
	constexpr int leastLength = 60;
	constexpr int step = leastLength / 2;			// two places so far apart are pale in few rows without such a stroke
	for( int y = 0; y < image.Height(); y++ ) {
		const uint8_t* const above = image.Row( std::max( y - 1, 0 ) );
		const uint8_t* const row = image.Row( y );
		const uint8_t* const below = image.Row( std::min( y + 1, image.Height() - 1 ) );
		const auto isPale = [=]( int x )
			{ return row[x] >= palest && std::max( { above[x], row[x], below[x] } ) < CPnmImage::InkDarkness; };
		for( int place = step; place < image.Width(); place += step ) {
			if( !isPale( place ) || !isPale( place - step ) ) {
				continue;
			}
			int left = place - step;
			while( left > 0 && isPale( left - 1 ) ) {
				left--;
			}
			int paperCount = 0;
			int x = left;
			for( ; x < image.Width() && isPale( x ); x++ ) {
				paperCount += !CInkAreas::IsInk( row[x] );
			}
			if( x - left >= leastLength && 5 * paperCount >= x - left ) {
				return true;
			}
			place = x;
		}
	}
	return false;
}

} // namespace

std::vector<VObj::CRect> ErasePaleFrames( CPnmImage& image )
{
	if( !HasPaleStrokes( image ) ) {
		return {};
	}
	CPnmImage darker = image;
	darker.Darken( double( CPnmImage::InkDarkness ) / palest );
	std::vector<VObj::CRect> cells = EraseFrames( darker );
	for( int y = 0; y < image.Height(); y++ ) {
		for( int x = 0; x < image.Width(); x++ ) {
			if( darker.Darkness( x, y ) == 0 && image.Darkness( x, y ) < CPnmImage::InkDarkness ) {
				image.SetDarkness( x, y, 0 );
			}
		}
	}
	return cells;
}
