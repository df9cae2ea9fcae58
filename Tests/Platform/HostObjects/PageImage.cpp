#include <ImageServices/Region.h>
#include <Support/Errors.h>
#include <Support/Host.h>
#include <gtest/gtest.h>

using namespace VObj;

namespace {

std::string Words( std::initializer_list<uint32_t> values )
{
	return std::string( reinterpret_cast<const char*>( values.begin() ), values.size() * sizeof( uint32_t ) );
}

TEST( PageImage, DeliversTheRegionInPiecesOfAnySize )
{
	CTestPageImage page( {
		"##..#",
		".5#..",
		"#####",
	} );
	Image::CRegion region( { 1, 0, 4, 2 } );
	region.Add( Image::CRegion( { 3, 2, 6, 4 } ) );			// partly beside the page

	struct {
		int format;
		std::string bytes;
	} const cases[] = {
		{ Image::PT_Binary,
			Words( { 0x00010000, 0xFFFF7FFF, 0x00020001, 0xFFFF7FFF, 0x00040002, 0xFFFF7FFF, 0xFFFF7FFF } ) },
		{ Image::PT_Gray, std::string( "\xFF\0\0\0\0" "\x7F\xFF\0\0\0" "\0\0\xFF\xFF\0" "\0\0\0\0\0", 20 ) },
		{ Image::PT_Color, std::string( "\0\0\0\xFF\xFF\xFF\xFF\xFF\xFF\xFF\xFF\xFF\xFF\xFF\xFF", 15 )
			+ std::string( "\x80\x80\x80\0\0\0\xFF\xFF\xFF\xFF\xFF\xFF\xFF\xFF\xFF", 15 )
			+ std::string( "\xFF\xFF\xFF\xFF\xFF\xFF\0\0\0\0\0\0\xFF\xFF\xFF", 15 ) + std::string( 15, '\xFF' ) },
	};
	for( const auto& [format, bytes] : cases ) {
		for( const int pieceSize : { 1, 3, 7, 1000 } ) {
			page.pieceSize = pieceSize;
			CRecordingImageCallback callback;
			page.Read( &region, callback, format, IRecognizerImage::NoReadParameter, IRecognizerImage::White );
			EXPECT_EQ( callback.bytes, bytes ) << format << ' ' << pieceSize;
			EXPECT_EQ( callback.pieces, ( bytes.length() + pieceSize - 1 ) / pieceSize );
		}
	}

	page.pieceSize = 2;
	page.stopsAfter = 5;
	CRecordingImageCallback callback;
	page.Read( &region, callback, Image::PT_Gray, IRecognizerImage::NoReadParameter, IRecognizerImage::White );
	EXPECT_EQ( callback.bytes.length(), 6 );
	page.failsAfter = 3;
	EXPECT_EQ( ErrorOf( [&]
		{ page.Read( &region, callback, Image::PT_Gray, IRecognizerImage::NoReadParameter, IRecognizerImage::White ); } ),
		"The file page cannot be read." );
}

} // namespace
