// Images in memory. Each is its own description and gives access to its own rows.
#pragma once
#include <Image/inc/IImage.h>
#include <VellObjects/Array.h>

namespace Image {

// The runs of a row of pixels, ended by RLERowEnd. A pixel is black from the threshold on.
VObj::CArray<uint32_t> MakeRuns( const uint8_t* pixels, int width, int threshold );

// A binary image. Its rows are given out as they were put in: whoever reads them has to check them.
class CBinaryImage : public IImage, public IImageDescription, public IRLEImageReader {
public:
	CBinaryImage( int newWidth, VObj::CArray<VObj::CArray<uint32_t>> newRows ) :
		width( newWidth ), rows( std::move( newRows ) ) {}

	int GetWidth() const override { return width; }
	int GetHeight() const override { return static_cast<int>( rows.size() ); }
	IImageDescription* GetDescription() const override { return const_cast<CBinaryImage*>( this ); }
	int GetPixelType() const override { return PT_Binary; }
	VObj::CPtr<VObj::IObject> GetReader() override { return VObj::CPtr<VObj::IObject>( this ); }
	VObj::CPtr<VObj::IObject> GetWriter() override { return nullptr; }
	void ReleaseRow( int row ) override { VObj::Verify( 0 <= row && row < GetHeight() ); }
	const uint32_t* GetRow( int row ) override
	{
		VObj::Verify( 0 <= row && row < GetHeight() );
		return rows[row].data();
	}

private:
	int width;
	VObj::CArray<VObj::CArray<uint32_t>> rows;
};

// A gray image: one byte a pixel, 0 is white and 255 black.
class CGrayImage : public IImage, public IImageDescription, public IGrayImageWriter {
public:
	// Sizes that no image has are an internal error.
	CGrayImage( int width, int height );

	int GetWidth() const override { return width; }
	int GetHeight() const override { return height; }
	IImageDescription* GetDescription() const override { return const_cast<CGrayImage*>( this ); }
	int GetPixelType() const override { return PT_Gray; }
	VObj::CPtr<VObj::IObject> GetReader() override { return nullptr; }
	VObj::CPtr<VObj::IObject> GetWriter() override { return VObj::CPtr<VObj::IObject>( this ); }
	uint8_t* GetRow( int row ) override
	{
		VObj::Verify( 0 <= row && row < height );
		return pixels.data() + static_cast<size_t>( row ) * width;
	}
	void ReleaseRow( int row ) override { VObj::Verify( 0 <= row && row < height ); }

private:
	int width;
	int height;
	VObj::CArray<uint8_t> pixels;
};

} // namespace Image
