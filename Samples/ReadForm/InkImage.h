// A picture by how dark it is: the host looks for ink, whichever colors paper and ink had.
#pragma once
#include <VellObjects/Array.h>
#include <VellObjects/Rect.h>
#include <array>
#include <cstdint>
#include <span>
#include <vector>

class CInkImage {
public:
	static constexpr int InkDarkness = 128;			// and more

	// White.
	CInkImage( int width, int height ) : width( width ), height( height ), pixels( size_t( width ) * height ) {}
	// Row by row.
	CInkImage( int width, VObj::CArray<uint8_t> pixels ) :
		width( width ), height( static_cast<int>( std::ssize( pixels ) / width ) ), pixels( std::move( pixels ) ) {}

	int Width() const { return width; }
	int Height() const { return height; }
	VObj::CRect Rect() const { return { 0, 0, width, height }; }
	// From 0 for white to 255 for black.
	uint8_t Darkness( int x, int y ) const { return Row( y )[x]; }
	const uint8_t* Row( int y ) const { return &pixels[static_cast<size_t>( y ) * width]; }
	uint8_t* Row( int y ) { return &pixels[static_cast<size_t>( y ) * width]; }
	std::span<uint8_t> Pixels() { return { pixels.data(), pixels.size() }; }
	VObj::CArray<uint8_t> TakePixels() && { return std::move( pixels ); }

	void SetDarkness( int x, int y, uint8_t darkness ) { Row( y )[x] = darkness; }
	void SetBlack( int x, int y ) { SetDarkness( x, y, 255 ); }
	// What of a rectangle is in the image.
	void Fill( const VObj::CRect&, uint8_t darkness = 255 );
	uint8_t FindDarkest( const VObj::CRect& ) const;
	// Whether there is any, which is faster to tell than how dark it is.
	bool HasInk( const VObj::CRect&, int leastDarkness = InkDarkness ) const;
	// Each pixel but those at the edges becomes what a function makes of nine: itself and its neighbours, row by row.
	void Filter( auto combine );
	// What is in a rectangle of the image.
	CInkImage Copy( const VObj::CRect& ) const;
	// On its side: upright strokes become level ones.
	CInkImage Transposed() const
	{
		CInkImage result( 0, 0 );
		TransposeTo( result );
		return result;
	}
	// In place of what another image holds. Room for a large page takes long to get, and the other one may have it already.
	void TransposeTo( CInkImage& other ) const;

	// What lies around the ink inside a rectangle of the image; empty if there is none.
	VObj::CRect FindInk( const VObj::CRect&, int leastDarkness = InkDarkness ) const;
	// The parts of a rectangle between columns without any.
	std::vector<VObj::CRect> FindPieces( const VObj::CRect& ) const;
	bool HasGrays() const;
	// How long the black stretches of the rows mostly are; 0 without any.
	int StrokeWidth( int leastDarkness = InkDarkness ) const;

private:
	int width;
	int height;
	VObj::CArray<uint8_t> pixels;
};

// A rectangle with so much around it.
constexpr VObj::CRect Widen( const VObj::CRect& rect, int margin )
	{ return { rect.left - margin, rect.top - margin, rect.right + margin, rect.bottom + margin }; }
// The same place in an image that is so many times as large.
constexpr VObj::CRect Enlarge( const VObj::CRect& rect, int factor )
	{ return { rect.left * factor, rect.top * factor, rect.right * factor, rect.bottom * factor }; }

void CInkImage::Filter( auto combine )
{
	const int end = width - 1;						// of a constant length, a row is made many pixels at a time
	std::vector<uint8_t> before( Row( 0 ), Row( 0 ) + width );
	std::vector<uint8_t> old( width );
	for( int y = 1; y + 1 < height; y++ ) {
		uint8_t* const row = Row( y );
		old.assign( row, row + width );
		const uint8_t* const above = before.data();
		const uint8_t* const own = old.data();
		const uint8_t* const below = row + width;
		for( int x = 1; x < end; x++ ) {
			row[x] = static_cast<uint8_t>( combine( std::array{ above[x - 1], above[x], above[x + 1],
				own[x - 1], own[x], own[x + 1], below[x - 1], below[x], below[x + 1] } ) );
		}
		before.swap( old );
	}
}
