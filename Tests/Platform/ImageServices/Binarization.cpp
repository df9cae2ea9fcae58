#include <Image/inc/IBinarization.h>
#include <Image/inc/IImageServices.h>
#include <ImageServices/ImageServices.h>
#include <Support/Errors.h>
#include <VellObjects/Factory.h>
#include <gtest/gtest.h>
#include <random>

using namespace VObj;
using namespace Image;

namespace {

template<class TLevel>
CPtr<IImage> MakeGrayImage( int width, int height, TLevel level )
{
	const CPtr<IImageServices> services = CreateObject<IImageServices>( u"Image.ImageServices" );
	const CPtr<IImage> plain = services->CreateGrayImage( width, height, 300, 300, nullptr, nullptr );
	const CPtr<IImage> image = services->CreateDerivedImage( plain.Ptr(), IImageServices::WritableImage );
	const CPtr<IGrayImageWriter> writer = Cast<IGrayImageWriter>( image->GetWriter() );
	for( int y = 0; y < height; y++ ) {
		for( int x = 0; x < width; x++ ) {
			writer->GetRow( y )[x] = static_cast<uint8_t>( level( x, y ) );
		}
		writer->ReleaseRow( y );
	}
	return image;
}

// Levels from 0 to 9, all in the lighter half of the scale: a threshold in its middle would find no ink.
CPtr<IImage> MakeGrayImage( const std::vector<std::string>& rows )
{
	return MakeGrayImage( static_cast<int>( rows[0].length() ), static_cast<int>( rows.size() ),
		[&rows]( int x, int y ) { return ( rows[y][x] - '0' ) * 14; } );
}

std::vector<std::string> Draw( IImage& image )
{
	EXPECT_EQ( image.GetPixelType(), PT_Binary );
	const CPtr<IRLEImageReader> reader = Cast<IRLEImageReader>( image.GetReader() );
	std::vector<std::string> rows;
	for( int y = 0; y < image.GetDescription()->GetHeight(); y++ ) {
		std::string row( image.GetDescription()->GetWidth(), '.' );
		for( const uint32_t* run = reader->GetRow( y ); *run != RLERowEnd; run++ ) {
			row.replace( *run & 0xFFFF, ( *run >> 16 ) - ( *run & 0xFFFF ), ( *run >> 16 ) - ( *run & 0xFFFF ), '#' );
		}
		reader->ReleaseRow( y );
		rows.push_back( row );
	}
	return rows;
}

// Paper of level 3, ink of 6 and 7. What is of level 9, above the region, beside it and in the excluded column, has no say in
// the threshold, but a stroke above the region stays, and one in the excluded column.
const std::vector<std::string> strip = {
	"339999339",
	"336393339",
	"377393679",
	"333393339",
};
const std::vector<std::string> expected = {
	"..####...",
	"..#.#....",
	".##.#.##.",
	"....#....",
};

TEST( Binarization, BothRoadsFindTheInkOfTheRegion )
{
	const CPtr<IImage> gray = MakeGrayImage( strip );
	const CPtr<IBinarizationParams> params = CreateObject<IBinarizationParams>( u"Image.BinarizationParams" );
	params->SetRegion( { 0, 1, 8, 4 } );
	params->SetExcludedRects( { { 4, 0, 5, 4 }, { 4, 2, 5, 9 }, { 0, 0, 8, 1 } } );		// the last one lies above the region

	const auto services = CreateObject<IImageTransformationServices>( u"Image.ImageTransformationServices" );
	EXPECT_EQ( Draw( *services->Binarize( gray.Ptr(), params.Ptr(), {} )->GetBinaryImage() ), expected );
	SetBinarizationAnswer( TBinarizationAnswer::Nothing );
	EXPECT_EQ( services->Binarize( gray.Ptr(), params.Ptr(), {} ), nullptr );
	SetBinarizationAnswer( TBinarizationAnswer::Exception );
	EXPECT_NE( ErrorOf( [&] { services->Binarize( gray.Ptr(), params.Ptr(), {} ); } ), "" );
	SetBinarizationAnswer( TBinarizationAnswer::Image );

	const CPtr<IAlgorithm> algorithm = CreateObject<IAlgorithm>( u"Image.AlgorithmClass" );
	algorithm->SetName( u"Image.MainBinarizer" );
	algorithm->SetParams( params.Ptr() );
	const CPtr<IImageTransformer> transformer = CreateObject<IImageTransformer>( algorithm->GetClassName() );
	transformer->Run( gray.Ptr(), algorithm->GetParams(), 0 );
	EXPECT_EQ( Draw( *transformer->GetOutput() ), expected );
}

TEST( Binarization, PaperAloneHasNoInk )
{
	const CPtr<IImage> gray = MakeGrayImage( { "2222", "2222" } );
	const CPtr<IBinarizationParams> params = CreateObject<IBinarizationParams>( u"Image.BinarizationParams" );
	const auto services = CreateObject<IImageTransformationServices>( u"Image.ImageTransformationServices" );
	for( const CRect& region : { CRect{ 0, 0, 4, 2 }, CRect{ 3, 1, 3, 1 }, CRect{ -5, -5, 90, 90 } } ) {
		params->SetRegion( region );
		EXPECT_EQ( Draw( *services->Binarize( gray.Ptr(), params.Ptr(), {} )->GetBinaryImage() ),
			( std::vector<std::string>{ "....", "...." } ) );
	}
}

// As an ordinary scanner gives it. There is a speck in the paper, and it may have a faint stroke.
TEST( Binarization, NoiseIsNoInk )
{
	constexpr CRect speck{ 200, 30, 203, 33 };
	constexpr CRect stroke{ 40, 10, 46, 50 };
	const auto contains = []( const CRect& rect, int x, int y ) {
		return rect.left <= x && x < rect.right && rect.top <= y && y < rect.bottom;
	};
	std::mt19937 random( 1 );
	const CPtr<IBinarizationParams> params = CreateObject<IBinarizationParams>( u"Image.BinarizationParams" );
	params->SetRegion( { 0, 0, 300, 60 } );
	const auto services = CreateObject<IImageTransformationServices>( u"Image.ImageTransformationServices" );
	for( const double deviation : { 2., 5. } ) {
		for( const int ink : { 0, 35 } ) {
			std::normal_distribution<double> noise( 40, deviation );
			const CPtr<IImage> gray = MakeGrayImage( 300, 60, [&]( int x, int y ) {
				return noise( random ) + ( contains( stroke, x, y ) ? ink : contains( speck, x, y ) ? 15 : 0 );
			} );
			const std::vector<std::string> rows = Draw( *services->Binarize( gray.Ptr(), params.Ptr(), {} )->GetBinaryImage() );
			int wrong = 0;
			for( int y = 0; y < 60; y++ ) {
				for( int x = 0; x < 300; x++ ) {
					wrong += !contains( speck, x, y ) && ( rows[y][x] == '#' ) != ( ink != 0 && contains( stroke, x, y ) );
				}
			}
			EXPECT_LT( wrong, 20 ) << deviation << ' ' << ink;
		}
	}
}

} // namespace
