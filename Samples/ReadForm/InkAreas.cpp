#include "InkAreas.h"
#include <algorithm>
#include <cstring>

namespace {

// Eight pixels at once, since most of a page has no ink. Those that are less dark than 64 are none.
bool IsPaper( const uint8_t* pixels )
{
	static_assert( !CInkAreas::IsInk( 63 ) );
	uint64_t all = 0;
	std::memcpy( &all, pixels, sizeof( all ) );
	return ( all & 0xC0C0C0C0C0C0C0C0 ) == 0;
}

} // namespace

CInkAreas::CInkAreas( const CInkImage& image )
{
	size_t above = 0;								// the first run of the row above that may touch
	for( int y = 0; y < image.Height(); y++ ) {
		const size_t rowStart = runs.size();
		const uint8_t* const row = image.Row( y );
		for( int left = 0; left < image.Width(); left++ ) {
			while( left + 8 <= image.Width() && IsPaper( row + left ) ) {
				left += 8;
			}
			if( left == image.Width() || !IsInk( row[left] ) ) {
				continue;
			}
			int right = left + 1;
			while( right < image.Width() && IsInk( row[right] ) ) {
				right++;
			}
			const size_t run = runs.size();
			runs.push_back( { { left, y, right, y + 1 }, run } );
			while( above < rowStart && runs[above].Rect.right < left ) {
				above++;
			}
			for( size_t other = above; other < rowStart && runs[other].Rect.left <= right; other++ ) {
				Join( run, other );
			}
			left = right;
		}
		above = rowStart;
	}
	rects.resize( runs.size() );
	for( size_t i = 0; i < runs.size(); i++ ) {
		runs[i].First = FindFirst( i );
		rects[runs[i].First] = rects[runs[i].First].Union( runs[i].Rect );
	}
}

size_t CInkAreas::FindFirst( size_t run )
{
	while( runs[run].First != run ) {
		run = runs[run].First = runs[runs[run].First].First;
	}
	return run;
}

void CInkAreas::Join( size_t run, size_t other )
{
	const auto [first, second] = std::minmax( { FindFirst( run ), FindFirst( other ) } );
	runs[second].First = first;
}
