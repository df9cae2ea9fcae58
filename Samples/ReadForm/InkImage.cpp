#include "InkImage.h"
#include <algorithm>
#include <utility>

void CInkImage::Fill( const VObj::CRect& area, uint8_t darkness )
{
	for( int y = area.top; y < area.bottom; y++ ) {
		std::fill_n( Row( y ) + area.left, area.Width(), darkness );
	}
}

void CInkImage::Paste( const CInkImage& other, int left, int top )
{
	for( int y = 0; y < other.height; y++ ) {
		std::copy_n( other.Row( y ), other.width, Row( top + y ) + left );
	}
}

CInkImage CInkImage::Copy( const VObj::CRect& area ) const
{
	CInkImage result( area.Width(), area.Height() );
	for( int y = 0; y < result.height; y++ ) {
		std::copy_n( Row( area.top + y ) + area.left, result.width, result.Row( y ) );
	}
	return result;
}

VObj::CRect CInkImage::FindInk( const VObj::CRect& area, int leastDarkness ) const
{
	VObj::CRect ink;
	for( int y = area.top; y < area.bottom; y++ ) {
		const uint8_t* const row = Row( y );
		if( FindDarkest( { area.left, y, area.right, y + 1 } ) < leastDarkness ) {
			continue;
		}
		int left = area.left;
		while( row[left] < leastDarkness ) {
			left++;
		}
		int right = area.right;
		while( row[right - 1] < leastDarkness ) {
			right--;
		}
		ink = ink.Union( { left, y, right, y + 1 } );
	}
	return ink;
}

std::vector<bool> CInkImage::FindInkColumns( const VObj::CRect& area ) const
{
	std::vector<uint8_t> darkest( area.Width() );
	for( int y = area.top; y < area.bottom; y++ ) {
		std::ranges::transform( darkest, std::span( Row( y ) + area.left, darkest.size() ), darkest.begin(),
			[]( uint8_t a, uint8_t b ) { return std::max( a, b ); } );
	}
	std::vector<bool> result( darkest.size() );
	std::transform( darkest.begin(), darkest.end(), result.begin(), []( uint8_t pixel ) { return pixel >= InkDarkness; } );
	return result;
}

uint8_t CInkImage::FindDarkest( const VObj::CRect& area ) const
{
	uint8_t darkest = 0;
	for( int y = area.top; y < area.bottom; y++ ) {
		for( const uint8_t pixel : std::span( Row( y ) + area.left, area.Width() ) ) {
			darkest = std::max( darkest, pixel );
		}
	}
	return darkest;
}

bool CInkImage::HasGrays() const
{
	for( int y = 0; y < height; y++ ) {
		uint8_t grays = 0;
		for( const uint8_t pixel : std::span( Row( y ), width ) ) {
			grays |= static_cast<uint8_t>( pixel + 1 ) > 1 ? 1 : 0;
		}
		if( grays != 0 ) {
			return true;
		}
	}
	return false;
}

int CInkImage::StrokeWidth( int leastDarkness ) const
{
	std::vector<int> lengths;
	const int step = height / 2000 + 1;				// some rows of a long page tell enough
	for( int y = 0; y < height; y += step ) {
		const uint8_t* const row = Row( y );
		if( FindDarkest( { 0, y, width, y + 1 } ) < leastDarkness ) {
			continue;
		}
		int length = 0;
		for( int x = 0; x < width; x++ ) {
			if( row[x] >= leastDarkness ) {
				length++;
			} else if( length > 0 ) {
				lengths.push_back( std::exchange( length, 0 ) );
			}
		}
	}
	const auto middle = lengths.begin() + lengths.size() / 2;
	std::ranges::nth_element( lengths, middle );
	return lengths.empty() ? 0 : *middle;
}
