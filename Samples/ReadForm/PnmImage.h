// Images of the netpbm formats: bitmaps (P1, P4) and graymaps (P2, P5).
#pragma once
#include <cstdint>
#include <stdexcept>
#include <string>
#include <vector>

class CPnmImage {
public:
	// A file that can't be read, or is no such image, is a std::runtime_error that says why.
	explicit CPnmImage( const std::string& fileName );
	// White.
	CPnmImage( int width, int height ) : width( width ), height( height ), pixels( size_t( width ) * height ) {}

	int Width() const { return width; }
	int Height() const { return height; }
	// From 0 for white to 255 for black.
	uint8_t Darkness( int x, int y ) const { return pixels[static_cast<size_t>( y ) * width + x]; }

	void SetBlack( int x, int y ) { pixels[static_cast<size_t>( y ) * width + x] = 255; }

	// Writing is dark on a light ground: turns the image round if it isn't so.
	void MakeGroundLight();

private:
	int width = 0;
	int height = 0;
	std::vector<uint8_t> pixels;
};
