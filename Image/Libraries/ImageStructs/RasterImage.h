// A binary image with one bit a pixel, for questions about single pixels and their neighbours.
//
// Pixel x is bit x + 16 of its row, the lowest bit of a word being the leftmost. So every row has at least 16 white pixels
// on either side, and a white row lies above the first and below the last one: the neighbours of a pixel of the image can
// be read without a test.
#pragma once
#include <ImageStructs/RLEImage.h>
#include <VellObjects/Array.h>
#include <VellObjects/Rect.h>
#include <cstdint>

class CRasterImage {
public:
	static constexpr int LeftMargin = 16;

	// A white image. The words are those that it will presumably take as runs.
	CRasterImage( int width, int height, int rleWordCount = 0 );
	explicit CRasterImage( const CRLEImage& );

	int Width() const noexcept { return width; }
	int Height() const noexcept { return height; }
	int WordsPerRow() const noexcept { return wordsPerRow; }
	int RLEWordCount() const noexcept { return rleWordCount; }
	// Where the owner has placed pixel (0, 0); at first in (0, 0). The operations here don't take notice.
	VObj::CPoint Origin() const noexcept { return origin; }
	void SetOrigin( VObj::CPoint newOrigin ) noexcept { origin = newOrigin; }

	// From row -1 to the height.
	uint32_t* Row( int y ) noexcept { return words.data() + ptrdiff_t( y + 1 ) * wordsPerRow; }
	const uint32_t* Row( int y ) const noexcept { return words.data() + ptrdiff_t( y + 1 ) * wordsPerRow; }

	// From -1 to the width and the height.
	bool IsBlack( int x, int y ) const noexcept { return ( Row( y )[WordOf( x )] & BitOf( x ) ) != 0; }
	// In the image.
	void SetBlack( int x, int y ) noexcept { Row( y )[WordOf( x )] |= BitOf( x ); }

private:
	int width;
	int height;
	int rleWordCount;
	int wordsPerRow;
	VObj::CPoint origin;
	VObj::CArray<uint32_t> words;

	static constexpr int WordOf( int x ) noexcept { return ( x + LeftMargin ) >> 5; }
	static constexpr uint32_t BitOf( int x ) noexcept { return 1u << ( ( x + LeftMargin ) & 31 ); }
};

// The margins don't matter.
CRLEImage RasterToRLEImage( const CRasterImage& );
