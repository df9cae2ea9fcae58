/*
 * Checks the gray image body: the sizes it accepts, copying, conversion from colors to darkness
 * and the transfer to an image of the image services. The bodies are reference counted and hold
 * rows of one byte per pixel.
 */
#include <ImageStructs/GrayImage.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>
#include <climits>

using VObj::MakeObject;

TEST( GrayImage, RefusesImpossibleSizes )
{
	EXPECT_INTERNAL_ERROR( CGrayImageBody( -1, 5, 300 ) );
	EXPECT_INTERNAL_ERROR( CGrayImageBody( 5, -1, 300 ) );
	EXPECT_INTERNAL_ERROR( CGrayImageBody( 65536, 65537, 300 ) );		// 65536 pixels, if counted in 32 bits
	EXPECT_INTERNAL_ERROR( CGrayImageBody( 1, 1, 300, int64_t( INT_MAX ) + 1 ) );
	EXPECT_EQ( CGrayImageBody( 0, 7, 300 ).Size(), 0 );
	EXPECT_EQ( CGrayImageBody( 2, 3, 300, 8 ).Size(), 8 );
}

TEST( GrayImage, CopyIsAnotherBody )
{
	const VObj::CPtr<CGrayImageBody> body = MakeObject<CGrayImageBody>( 2, 2, 200 );
	body->Row( 1 )[0] = 7;
	const VObj::CPtr<CGrayImageBody> copy = body->Copy();
	// Written after the copy was made: a shared buffer would show 8 in the copy too.
	body->Row( 1 )[0] = 8;
	EXPECT_EQ( copy->Row( 1 )[0], 7 );
	EXPECT_EQ( copy->Resolution(), 200 );
	EXPECT_EQ( copy->ReferenceCount(), 1 );
}

TEST( GrayImage, ColorsBecomeDarkness )
{
	struct CCase {
		uint32_t color;
		int darkness;
	};
	// Darkness doesn't fall steadily with lightness: 0xFEFEFE gives 1 and the darker 0xFDFDFD
	// gives 0, so a plain weighted sum of the channels would not pass.
	const CCase cases[] = {
		{ 0xFFFFFF, 0 }, { 0x000000, 255 }, { 0xFF0000FF, 179 }, { 0x0000FF00, 104 },
		{ 0xFEFEFE, 1 }, { 0xFDFDFD, 0 }, { 0x808080, 124 }, { 0x7F7F7F, 131 },
	};
	const VObj::CPtr<CColorImageBody> color = MakeObject<CColorImageBody>( 4, 2, 150, 10 );
	for( const CCase& c : cases ) {
		// The difference of addresses is the case's index; it works only because c is a reference
		// into the array.
		color->Pixels()[&c - cases] = c.color;
	}
	const VObj::CPtr<CGrayImageBody> gray = CreateGrayImageBody( color );
	// The color body was made with 10 as its last argument, the gray one has just the 4 * 2
	// pixels.
	EXPECT_EQ( gray->Size(), 8 );
	EXPECT_EQ( gray->Resolution(), 150 );
	for( const CCase& c : cases ) {
		EXPECT_EQ( gray->Pixels()[&c - cases], c.darkness ) << "case " << &c - cases;
	}
	EXPECT_INTERNAL_ERROR( CreateGrayImageBody( nullptr ) );
}

TEST( GrayImage, GoesToTheImageServices )
{
	const VObj::CPtr<CGrayImageBody> body = MakeObject<CGrayImageBody>( 3, 2, 200 );
	for( int i = 0; i < 6; i++ ) {
		// The values 1, 41 ... 201 all differ, so exchanged pixels or rows would be noticed.
		body->Pixels()[i] = static_cast<uint8_t>( 40 * i + 1 );
	}
	const VObj::CPtr<Image::IImage> image = CreateServicesGrayImage( body );
	EXPECT_EQ( image->GetPixelType(), Image::PT_Gray );
	EXPECT_EQ( image->GetDescription()->GetWidth(), 3 );
	EXPECT_EQ( image->GetDescription()->GetHeight(), 2 );
	const VObj::CPtr<Image::IGrayImageWriter> writer = VObj::Cast<Image::IGrayImageWriter>( image->GetWriter() );
	for( int y = 0; y < 2; y++ ) {
		EXPECT_TRUE( std::equal( body->Row( y ), body->Row( y ) + 3, writer->GetRow( y ) ) );
	}
	EXPECT_INTERNAL_ERROR( CreateServicesGrayImage( nullptr ) );
}
