#include "InkImage.h"
#include "Values.h"
#include <ImageServices/Images.h>
#include <algorithm>

using namespace VObj;

void CInkImage::Fill( const CRect& area, uint8_t darkness )
{
	const CRect place = Rect().Intersection( area );
	for( int y = place.top; y < place.bottom; y++ ) {
		std::fill_n( Row( y ) + place.left, place.Width(), darkness );
	}
}

CInkImage CInkImage::Copy( const CRect& area ) const
{
	CInkImage result( area.Width(), area.Height() );
	for( int y = 0; y < result.height; y++ ) {
		std::copy_n( Row( area.top + y ) + area.left, result.width, result.Row( y ) );
	}
	return result;
}

void CInkImage::TransposeTo( CInkImage& other ) const
{
	other.width = height;
	other.height = width;
	other.pixels.resize( pixels.size() );
	constexpr int size = 64;						// so few rows at a time that the processor keeps them at hand
	for( int top = 0; top < height; top += size ) {
		const int bottom = std::min( top + size, height );
		for( int x = 0; x < width; x++ ) {
			uint8_t* const row = other.Row( x );
			for( int y = top; y < bottom; y++ ) {
				row[y] = Darkness( x, y );
			}
		}
	}
}

CRect CInkImage::FindInk( const CRect& area, int leastDarkness ) const
{
	CRect ink;
	for( int y = area.top; y < area.bottom; y++ ) {
		for( int x = area.left; x < area.right; x++ ) {
			if( Darkness( x, y ) >= leastDarkness ) {
				ink = ink.Union( { x, y, x + 1, y + 1 } );
			}
		}
	}
	return ink;
}

std::vector<CRect> CInkImage::FindPieces( const CRect& area ) const
{
	std::vector<uint8_t> darkest( area.Width() );
	for( int y = area.top; y < area.bottom; y++ ) {
		std::transform( darkest.begin(), darkest.end(), Row( y ) + area.left, darkest.begin(),
			[]( uint8_t a, uint8_t b ) { return std::max( a, b ); } );
	}
	std::vector<CRect> pieces;
	for( const uint32_t ends : Image::MakeRuns( darkest.data(), area.Width(), InkDarkness ) ) {
		if( ends != Image::RLERowEnd ) {
			pieces.push_back( { area.left + int( ends & 0xFFFF ), area.top, area.left + int( ends >> 16 ), area.bottom } );
		}
	}
	return pieces;
}

uint8_t CInkImage::FindDarkest( const CRect& area ) const
{
	const CRect place = Rect().Intersection( area );
	uint8_t darkest = 0;
	for( int y = place.top; y < place.bottom; y++ ) {
		for( int x = place.left; x < place.right; x++ ) {
			darkest = std::max( darkest, Darkness( x, y ) );
		}
	}
	return darkest;
}

bool CInkImage::HasInk( const CRect& area, int leastDarkness ) const
{
	const CRect place = Rect().Intersection( area );
	for( int y = place.top; y < place.bottom; y++ ) {
		for( int x = place.left; x < place.right; x++ ) {
			if( Darkness( x, y ) >= leastDarkness ) {
				return true;
			}
		}
	}
	return false;
}

bool CInkImage::HasGrays() const
{
	// Counting them all is faster than looking for the first one.
	return std::ranges::count_if( pixels, []( uint8_t pixel ) { return pixel != 0 && pixel != 255; } ) > 0;
}

int CInkImage::StrokeWidth( int leastDarkness ) const
{
	std::vector<int> lengths;
	const int step = height / 2000 + 1;				// some rows of a long page tell enough
	for( int y = 0; y < height; y += step ) {
		for( const uint32_t ends : Image::MakeRuns( Row( y ), width, leastDarkness ) ) {
			if( const int end = ends >> 16; end < width ) {		// another one goes on beyond the image, or ends the row
				lengths.push_back( end - int( ends & 0xFFFF ) );
			}
		}
	}
	return lengths.empty() ? 0 : FindValue( std::move( lengths ), 50 );
}
