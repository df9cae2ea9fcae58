// Images of the netpbm formats: bitmaps (P1, P4) and graymaps (P2, P5).
#pragma once
#include <VellObjects/Rect.h>
#include <cstdint>
#include <iosfwd>
#include <stdexcept>
#include <string>
#include <vector>

class CPnmImage {
public:
	static constexpr int InkDarkness = 128;			// and more

	// A file that can't be read, or is no such image, is a std::runtime_error that says why.
	explicit CPnmImage( const std::string& fileName );
	// White.
	CPnmImage( int width, int height ) : width( width ), height( height ), pixels( size_t( width ) * height ) {}

	int Width() const { return width; }
	int Height() const { return height; }
	VObj::CRect Rect() const { return { 0, 0, width, height }; }
	// From 0 for white to 255 for black.
	uint8_t Darkness( int x, int y ) const { return Row( y )[x]; }
	const uint8_t* Row( int y ) const { return &pixels[static_cast<size_t>( y ) * width]; }

	void SetBlack( int x, int y ) { pixels[static_cast<size_t>( y ) * width + x] = 255; }

	// What lies around the ink inside a rectangle of the image; empty if there is none.
	VObj::CRect FindInk( const VObj::CRect& ) const;
	bool HasGrays() const;
	// How long the black stretches of the rows mostly are; 0 without any.
	int StrokeWidth() const;
	// Each pixel is the mean of nine.
	CPnmImage Smooth() const;
	// So many times as large, in black and white. Thin strokes are faint in a small image, since most of their pixels are
	// partly paper: they stay whole, and neighbours with a lighter gap between them stay apart.
	CPnmImage Enlarge( int factor ) const;
	// A rectangle of the image, so many times as large and with smooth edges. Around it everything is white.
	CPnmImage Scale( const VObj::CRect&, double factor ) const;
	// Makes the paper white and the ink black, whichever grays they have: paper is what most of the image is.
	void Normalize();

private:
	int width = 0;
	int height = 0;
	std::vector<uint8_t> pixels;

	void read( std::istream& );
};
