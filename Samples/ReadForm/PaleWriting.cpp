#include "PaleWriting.h"
#include "FrameEraser.h"
#include <algorithm>
#include <array>
#include <span>

void DarkenPaleWriting( CPnmImage& image )
{
	constexpr int palest = 48;						// less is the grain of the paper, or the edge of a stroke
	constexpr int wanted = 200;
	constexpr double leastShare = 1.5;				// of pale ink to dark ink
	const int step = image.Height() / 500 + 1;		// some rows of a large page tell enough
	std::array<int64_t, 256> counts{};
	for( int y = 0; y < image.Height(); y += step ) {
		for( const uint8_t pixel : std::span( image.Row( y ), image.Width() ) ) {
			counts[pixel]++;
		}
	}
	int64_t darkCount = 0;
	int64_t paleCount = 0;
	for( int level = palest; level < 256; level++ ) {
		( level < CPnmImage::InkDarkness ? paleCount : darkCount ) += counts[level];
	}
	if( double( paleCount ) <= leastShare * double( darkCount ) ) {
		return;
	}
	int usual = palest;
	for( int64_t count = counts[usual]; 4 * count < 3 * paleCount; count += counts[usual] ) {
		usual++;
	}

	// Gray frames become visible, too.
	CPnmImage darker = image;
	darker.Darken( double( wanted ) / usual );
	EraseFrames( darker );
	int64_t revealedCount = 0;
	for( int y = 0; y < image.Height(); y += step ) {
		for( int x = 0; x < image.Width(); x++ ) {
			revealedCount += darker.Darkness( x, y ) >= CPnmImage::InkDarkness && image.Darkness( x, y ) < CPnmImage::InkDarkness;
		}
	}
	if( double( revealedCount ) > leastShare * double( darkCount ) ) {
		image = std::move( darker );
	}
}
