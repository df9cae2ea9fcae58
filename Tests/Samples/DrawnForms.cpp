#include "DrawnForms.h"
#include <algorithm>
#include <cmath>

void DrawBox( CInkImage& image, const VObj::CRect& box, int radius )
{
	constexpr int thickness = 3;
	for( int y = box.top; y < box.bottom; y++ ) {
		for( int x = box.left; x < box.right; x++ ) {
			const int dx = std::min( x - box.left, box.right - 1 - x );
			const int dy = std::min( y - box.top, box.bottom - 1 - y );
			const bool isInCorner = std::max( dx, dy ) < radius;
			const double depth = isInCorner ? radius - std::hypot( radius - dx, radius - dy ) : std::min( dx, dy );
			if( 0 <= depth && depth < thickness ) {
				image.SetBlack( x, y );
			}
		}
	}
}

void Paste( CInkImage& image, const CInkImage& part, int left, int top )
{
	for( int y = 0; y < part.Height(); y++ ) {
		std::copy_n( part.Row( y ), part.Width(), image.Row( top + y ) + left );
	}
}

void DrawRow( CInkImage& image, VObj::CRect stroke, int step, int end )
{
	for( ; stroke.left <= end; stroke.Offset( step, 0 ) ) {
		image.Fill( stroke );
	}
}

void AddTint( CInkImage& image, const VObj::CRect& area, uint8_t darkness )
{
	for( int y = area.top; y < area.bottom; y++ ) {
		for( int x = area.left; x < area.right; x++ ) {
			image.SetDarkness( x, y, std::max( image.Darkness( x, y ), darkness ) );
		}
	}
}

void DrawSquares( CInkImage& image )
{
	constexpr int pitch = 59;
	constexpr uint8_t darkness = 110;
	for( int y = 10; y + 2 <= image.Height(); y += pitch ) {
		AddTint( image, { 0, y, image.Width(), y + 2 }, darkness );
	}
	for( int x = 13; x + 2 <= image.Width(); x += pitch ) {
		AddTint( image, { x, 0, x + 2, image.Height() }, darkness );
	}
}

CInkImage Turn( const CInkImage& image, int columnsPerRow )
{
	const int height = image.Height();
	CInkImage result( image.Width() + height / columnsPerRow, height + image.Width() / columnsPerRow );
	for( int y = 0; y < height; y++ ) {
		for( int x = 0; x < image.Width(); x++ ) {
			result.SetDarkness( x + ( height - 1 - y ) / columnsPerRow, y + x / columnsPerRow, image.Darkness( x, y ) );
		}
	}
	return result;
}

CInkImage MakePale( CInkImage image )
{
	std::ranges::transform( image.Pixels(), image.Pixels().begin(), []( uint8_t pixel ) { return uint8_t( pixel * 2 / 5 ); } );
	return image;
}

void DrawThickZero( CInkImage& image, int left, int top )
{
	constexpr int width = 40;
	constexpr int height = 48;
	for( int y = 0; y < height; y++ ) {
		for( int x = 0; x < width; x++ ) {
			const int dx = std::min( x, width - 1 - x );
			const int dy = std::min( y, height - 1 - y );
			if( dx + dy >= 6 && std::min( dx, dy ) < 9 ) {
				image.SetBlack( left + x, top + y );
			}
		}
	}
}
