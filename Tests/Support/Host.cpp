/*
 * Makes host images from drawn rows or from a run-length image. Both kinds of drawing share
 * Darkness and take the longest row as their width; the binary image then cuts the grays at a
 * threshold, while the page keeps them.
 */
#include <Support/Host.h>

using namespace VObj;

namespace {

size_t Longest( std::initializer_list<std::string_view> rows )
{
	// The maximum of an empty list is undefined, so a drawing needs at least one row.
	return std::ranges::max( rows, {}, &std::string_view::length ).length();
}

uint8_t Darkness( char character )
{
	if( character == ' ' || character == '.' ) {
		return 0;
	}
	// '5' gives 127 and '6' gives 153, on either side of the threshold 128 in DrawBinaryImage.
	return '1' <= character && character <= '9' ? ( character - '0' ) * UINT8_MAX / 10 : UINT8_MAX;
}

} // namespace

CPtr<CTestBinaryImage> DrawBinaryImage( std::initializer_list<std::string_view> rows )
{
	const size_t width = Longest( rows );
	CArray<CArray<uint32_t>> runs;
	for( const std::string_view row : rows ) {
		CArray<uint8_t> pixels( width );
		std::ranges::transform( row, pixels.begin(), Darkness );
		runs.push_back( Image::MakeRuns( pixels.data(), static_cast<int>( width ), UINT8_MAX / 2 + 1 ) );
	}
	return MakeObject<CTestBinaryImage>( static_cast<int>( width ), std::move( runs ) );
}

CPtr<CTestBinaryImage> HostImageOf( const CRLEImage& image )
{
	CArray<CArray<uint32_t>> rows( image->Height() );
	const CRLERun* run = image->Rows();
	for( CArray<uint32_t>& row : rows ) {
		do {
			// A run from 1 to 3 becomes 0x00030001. The cast to 16 bits keeps a negative start out
			// of the upper half. The mark that ends the row is copied too.
			row.push_back( static_cast<uint16_t>( run->start ) | static_cast<uint32_t>( run->end ) << 16 );
		} while( !run++->IsRowEnd() );
	}
	return MakeObject<CTestBinaryImage>( image->Width(), std::move( rows ) );
}

CTestPageImage::CTestPageImage( std::initializer_list<std::string_view> rows, int resolution ) :
	CPageImage( static_cast<int>( Longest( rows ) ), static_cast<int>( rows.size() ), resolution )
{
	int y = 0;
	for( const std::string_view row : rows ) {
		for( size_t x = 0; x < row.length(); x++ ) {
			SetPixel( static_cast<int>( x ), y, Darkness( row[x] ) );
		}
		y++;
	}
}

bool CTestPageImage::GoesOn( int64_t delivered )
{
	// Tested first, so failing wins when both limits are reached.
	if( delivered >= failsAfter ) {
		Throw( new CFileException( CFileException::ReadFault, u"page" ) );
	}
	return delivered < stopsAfter;
}
