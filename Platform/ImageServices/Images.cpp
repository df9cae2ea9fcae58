#include <ImageServices/Images.h>
#include <climits>
#include <cstring>

using namespace VObj;

namespace Image {

CArray<uint32_t> MakeRuns( const uint8_t* pixels, int width, int threshold )
{
	CArray<uint32_t> runs;
	for( int x = 0; x < width; x++ ) {
		// Most of a page is blank paper.
		constexpr uint8_t blank[8] = {};
		while( threshold > 0 && width - x > 8 && std::memcmp( pixels + x, blank, sizeof( blank ) ) == 0 ) {
			x += 8;
		}
		if( pixels[x] < threshold ) {
			continue;
		}
		const int start = x;
		while( x < width && pixels[x] >= threshold ) {
			x++;
		}
		runs.push_back( static_cast<uint32_t>( start ) | static_cast<uint32_t>( x ) << 16 );
	}
	runs.push_back( RLERowEnd );
	return runs;
}

CGrayImage::CGrayImage( int width, int height ) : width( width ), height( height )
{
	Verify( 0 < width && width <= SHRT_MAX && 0 < height && height <= SHRT_MAX );
	pixels.resize( static_cast<size_t>( width ) * height );
}

} // namespace Image
