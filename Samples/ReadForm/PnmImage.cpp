#include "PnmImage.h"
#include <algorithm>
#include <fstream>

namespace {

// A number of the header or of the plain formats. A '#' begins a comment.
int readNumber( std::istream& file )
{
	while( ( file >> std::ws ).peek() == '#' ) {
		std::string comment;
		std::getline( file, comment );
	}
	int number = -1;
	file >> number;
	if( !file || number < 0 ) {
		throw std::runtime_error( "the image is damaged" );
	}
	return number;
}

} // namespace

CPnmImage::CPnmImage( const std::string& fileName )
{
	std::ifstream file( fileName, std::ios::binary );
	char magic[2] = {};
	if( !file.read( magic, sizeof( magic ) ) ) {
		throw std::runtime_error( "the file can't be read" );
	}
	const bool isBitmap = magic[1] == '1' || magic[1] == '4';
	const bool isPlain = magic[1] == '1' || magic[1] == '2';
	if( magic[0] != 'P' || ( !isBitmap && magic[1] != '2' && magic[1] != '5' ) ) {
		throw std::runtime_error( "this is no PBM or PGM image" );
	}
	constexpr int maxSize = 32000;
	width = readNumber( file );
	height = readNumber( file );
	const int white = isBitmap ? 1 : readNumber( file );
	if( width < 1 || height < 1 || width > maxSize || height > maxSize || white < 1 || white > 255 ) {
		throw std::runtime_error( "the image has a size or a range of grays that can't be read" );
	}
	file.get();

	std::vector<char> row( isBitmap ? ( width + 7 ) / 8 : width );
	for( int y = 0; y < height; y++ ) {
		// Row by row: the header may promise far more than the file holds.
		pixels.resize( pixels.size() + width );
		uint8_t* const output = &pixels[static_cast<size_t>( y ) * width];
		if( !isPlain && !file.read( row.data(), row.size() ) ) {
			throw std::runtime_error( "the image ends too early" );
		}
		for( int x = 0; x < width; x++ ) {
			int value;
			if( isPlain ) {
				// The pixels of a plain bitmap may stand without blanks.
				char digit = 0;
				value = isBitmap ? ( file >> digit, digit - '0' ) : readNumber( file );
				if( !file ) {
					throw std::runtime_error( "the image ends too early" );
				}
			} else {
				value = isBitmap ? row[x / 8] >> ( 7 - x % 8 ) & 1 : static_cast<uint8_t>( row[x] );
			}
			value = std::clamp( value, 0, white );
			output[x] = static_cast<uint8_t>( ( isBitmap ? value : white - value ) * 255 / white );
		}
	}
}

void CPnmImage::MakeGroundLight()
{
	const size_t darkCount = std::count_if( pixels.begin(), pixels.end(), []( uint8_t pixel ) { return pixel >= 128; } );
	if( 2 * darkCount > pixels.size() ) {
		std::transform( pixels.begin(), pixels.end(), pixels.begin(), []( uint8_t pixel ) { return 255 - pixel; } );
	}
}
