#include <Image/inc/IImageServices.h>
#include <ImageStructs/GrayImage.h>
#include <VellObjects/Factory.h>
#include <algorithm>
#include <array>

using VObj::CPtr;

namespace {

// The darkness in 64 steps that keep pure white and pure black: the two lowest bits are cleared in the light half and set
// in the dark one. The faintest trace of ink stays what it is.
constexpr std::array<uint8_t, 256> MakeDarknessSteps()
{
	std::array<uint8_t, 256> steps{};
	for( int darkness = 0; darkness < 256; darkness++ ) {
		steps[darkness] = static_cast<uint8_t>( darkness < 128 ? darkness & ~3 : darkness | 3 );
	}
	steps[1] = 1;
	return steps;
}
constexpr std::array<uint8_t, 256> darknessSteps = MakeDarknessSteps();

uint8_t DarknessOf( uint32_t color ) noexcept
{
	// The usual weights of the colours in the brightness of a pixel, which add up to 1 in 15 bits.
	const uint32_t red = color & 0xFF;
	const uint32_t green = color >> 8 & 0xFF;
	const uint32_t blue = color >> 16 & 0xFF;
	return static_cast<uint8_t>( 255 - ( ( red * 9798 + green * 19235 + blue * 3735 ) >> 15 ) );
}

} // namespace

CPtr<CGrayImageBody> CreateGrayImageBody( const CPtr<CColorImageBody>& color )
{
	const CPtr<CGrayImageBody> gray = VObj::MakeObject<CGrayImageBody>( color->Width(), color->Height(), color->Resolution() );
	std::transform( color->Pixels(), color->Pixels() + gray->Size(), gray->Pixels(),
		[]( uint32_t pixel ) { return darknessSteps[DarknessOf( pixel )]; } );
	return gray;
}

CPtr<Image::IImage> CreateServicesGrayImage( const CPtr<CGrayImageBody>& body )
{
	const CPtr<Image::IImageServices> services = VObj::CreateObject<Image::IImageServices>( u"Image.ImageServices" );
	const CPtr<Image::IImage> image = services->CreateGrayImage( body->Width(), body->Height(), body->Resolution(),
		body->Resolution(), nullptr, nullptr );
	const CPtr<Image::IImage> result = services->CreateDerivedImage( image.Ptr(), Image::IImageServices::WritableImage );
	const CPtr<Image::IGrayImageWriter> writer = VObj::Cast<Image::IGrayImageWriter>( result->GetWriter() );
	for( int y = 0; y < body->Height(); y++ ) {
		std::copy_n( body->Row( y ), body->Width(), writer->GetRow( y ) );
		writer->ReleaseRow( y );
	}
	return result;
}
