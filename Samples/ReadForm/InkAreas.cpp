#include "InkAreas.h"
#include <ImageServices/Images.h>
#include <algorithm>

CInkAreas::CInkAreas( const CInkImage& image, uint8_t leastDarkness )
{
	size_t above = 0;								// the first run of the row above that may touch
	for( int y = 0; y < image.Height(); y++ ) {
		const size_t rowStart = runs.size();
		for( const uint32_t ends : Image::MakeRuns( image.Row( y ), image.Width(), leastDarkness ) ) {
			if( ends == Image::RLERowEnd ) {
				break;
			}
			const int left = ends & 0xFFFF;
			const int right = ends >> 16;
			const size_t run = runs.size();
			runs.push_back( { { left, y, right, y + 1 }, run } );
			while( above < rowStart && runs[above].Rect.right < left ) {
				above++;
			}
			for( size_t other = above; other < rowStart && runs[other].Rect.left <= right; other++ ) {
				const auto [first, second] = std::minmax( { FindFirst( run ), FindFirst( other ) } );
				runs[second].First = first;
			}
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
		runs[run].First = runs[runs[run].First].First;		// which shortens the way for the next one
		run = runs[run].First;
	}
	return run;
}
