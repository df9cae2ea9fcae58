// Images of the netpbm formats: bitmaps (P1, P4) and graymaps (P2, P5).
#pragma once
#include <VellObjects/Array.h>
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
	// Row by row.
	VObj::CArray<uint8_t> TakePixels() && { return std::move( pixels ); }

	void SetDarkness( int x, int y, uint8_t darkness ) { pixels[static_cast<size_t>( y ) * width + x] = darkness; }
	void SetBlack( int x, int y ) { SetDarkness( x, y, 255 ); }
	void Fill( const VObj::CRect&, uint8_t darkness = 255 );
	// Another image takes the place of what is there. It must fit in.
	void Paste( const CPnmImage&, int left, int top );

	// What lies around the ink inside a rectangle of the image; empty if there is none.
	VObj::CRect FindInk( const VObj::CRect&, int leastDarkness = InkDarkness ) const;
	// For each column of a rectangle, whether it has any.
	std::vector<bool> FindInkColumns( const VObj::CRect& ) const;
	uint8_t FindDarkest( const VObj::CRect& ) const;
	bool HasGrays() const;
	// How long the black stretches of the rows mostly are; 0 without any.
	int StrokeWidth() const;

	// Makes the paper white and the ink black, whichever grays they have. Paper is what most of the image is, and it may be
	// darker in one place than in another.
	void Normalize();
	// Each pixel becomes the mean of nine.
	void Smooth();
	// Faint strokes become darker; black and white stay.
	void DarkenStrokes( const VObj::CRect& );
	// So many times as large, and sharper: strokes of a pixel's width stay dark, and those that nearly touch stay apart. What is black
	// and white has steps at its edges, which would become branches of the strokes unless they are smoothed.
	enum TSteps { KeepSteps, SmoothSteps };
	CPnmImage Enlarge( int factor, TSteps = KeepSteps ) const;
	// A rectangle of the image, so many times as large and with smooth edges. Around it everything is white.
	CPnmImage Scale( const VObj::CRect&, double factor ) const;

private:
	static constexpr int leastContrast = 96;		// of ink and paper, so that the grain of empty paper doesn't become ink

	int width = 0;
	int height = 0;
	VObj::CArray<uint8_t> pixels;

	void Read( std::istream& );
	void SubtractPaper();
};
