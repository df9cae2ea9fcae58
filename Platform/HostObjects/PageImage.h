// A page of the small host, kept as the darkness of its pixels: 0 is white and 255 black.
#pragma once
#include <Image/inc/IRecognizerImage.h>

class CPageImage : public IRecognizerImage {
public:
	// White.
	CPageImage( int width, int height, int resolution );
	// With the darkness of each pixel, row by row.
	CPageImage( int width, int height, int resolution, VObj::CArray<uint8_t> pixels );

	// What the page tells of itself, and how many bytes it hands over at once.
	uint32_t capabilities = DeliversGray | DeliversColor;
	int resolution;
	int pieceSize = 1 << 16;

	void SetPixel( int x, int y, uint8_t darkness ) { pixels[Index( x, y )] = darkness; }
	uint8_t GetPixel( int x, int y ) const { return pixels[Index( x, y )]; }
	void Fill( const VObj::CRect&, uint8_t darkness );

	uint32_t GetCapabilities() const override { return capabilities; }
	// What lies outside the region or the page is white. A binary pixel is black from the middle of the scale on.
	int Read( Image::IRegion*, IRecognizerImageCallback&, int pixelFormat, int readParameter, int ) override;
	int GetWidth() const override { return width; }
	int GetHeight() const override { return height; }
	int GetResolution() const override { return resolution; }
	int GetHorizontalResolution() const override { return resolution; }
	int GetVerticalResolution() const override { return resolution; }

protected:
	// Asked before each piece, with the bytes handed over so far; false ends the delivery.
	virtual bool GoesOn( int64_t ) { return true; }

private:
	int width;
	int height;
	VObj::CArray<uint8_t> pixels;

	size_t Index( int x, int y ) const;
	VObj::CArray<uint8_t> ReadRow( const VObj::CArray<VObj::CRect>& region, int left, int rowWidth, int y ) const;
};
