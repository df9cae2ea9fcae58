// Gray and colour images, as the host delivers pages: width pixels a row, the rows one after another from the top, without
// padding. Bodies are shared; who changes one makes sure that nobody else holds it.
#pragma once
#include <Image/inc/IImage.h>
#include <VellObjects/Array.h>
#include <VellObjects/Memory.h>
#include <VellObjects/Object.h>
#include <climits>
#include <cstdint>

template<class TPixel>
class CPixelBody : public VObj::IObject, public VObj::CCountedObject {
public:
	// White or, in colour, black pixels. There may be room for more of them than the rows take, never for fewer. Negative
	// sizes and more pixels than a 32-bit number counts are an internal error.
	CPixelBody( int width, int height, int resolution, int64_t size = 0 ) :
		width( width ), height( height ), resolution( resolution ),
		pixels( CheckedSize( width, height, size ) )
	{
	}

	int Width() const noexcept { return width; }
	int Height() const noexcept { return height; }
	int Resolution() const noexcept { return resolution; }		// dots per inch, the same in both directions
	int Size() const noexcept { return static_cast<int>( pixels.size() ); }

	TPixel* Pixels() noexcept { return pixels.data(); }
	const TPixel* Pixels() const noexcept { return pixels.data(); }
	TPixel* Row( int y ) noexcept { return pixels.data() + ptrdiff_t( y ) * width; }
	const TPixel* Row( int y ) const noexcept { return pixels.data() + ptrdiff_t( y ) * width; }

private:
	int width;
	int height;
	int resolution;
	std::vector<TPixel, VObj::CCountingAllocator<TPixel>> pixels;

	static size_t CheckedSize( int width, int height, int64_t size )
	{
		VObj::Verify( width >= 0 && height >= 0 );
		const int64_t result = std::max( size, int64_t( width ) * height );
		VObj::Verify( result <= INT_MAX );
		return result;
	}
};

// A pixel is its darkness: 0 is white, 255 black.
class CGrayImageBody final : public CPixelBody<uint8_t> {
public:
	using CPixelBody::CPixelBody;

	VObj::CPtr<CGrayImageBody> Copy() const { return VObj::MakeObject<CGrayImageBody>( *this ); }
};

// A pixel is red in its lowest byte, then green, then blue.
class CColorImageBody final : public CPixelBody<uint32_t> {
public:
	using CPixelBody::CPixelBody;
};

// The darkness of a colour image, in 64 steps.
VObj::CPtr<CGrayImageBody> CreateGrayImageBody( const VObj::CPtr<CColorImageBody>& );

// The image as one of the image services.
VObj::CPtr<Image::IImage> CreateServicesGrayImage( const VObj::CPtr<CGrayImageBody>& );
