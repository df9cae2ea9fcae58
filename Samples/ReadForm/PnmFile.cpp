#include "PnmFile.h"
#include <algorithm>
#include <array>
#include <fstream>
#include <stdexcept>

namespace {

// Of the header or of a plain graymap. A '#' begins a comment.
int ReadNumber( std::istream& file )
{
	for( std::string comment; ( file >> std::ws ).peek() == '#'; ) {
		std::getline( file, comment );
	}
	int number = 0;
	file >> number;
	return number;
}

// As the numbers that the file has for them.
void ReadRow( std::istream& file, std::span<uint8_t> row, char format )
{
	if( format == '5' ) {
		file.read( reinterpret_cast<char*>( row.data() ), std::ssize( row ) );
		return;
	}
	char byte = 0;
	for( size_t x = 0; x < row.size(); x++ ) {
		if( format == '1' ) {						// the pixels may stand without blanks
			file >> byte;
			row[x] = byte == '1';
		} else if( format == '2' ) {
			row[x] = static_cast<uint8_t>( std::clamp( ReadNumber( file ), 0, 255 ) );
		} else {									// eight pixels in a byte, the first one in its highest bit
			if( x % 8 == 0 ) {
				file.get( byte );
			}
			row[x] = byte >> ( 7 - x % 8 ) & 1;
		}
	}
}

} // namespace

CInkImage ReadPnmFile( const std::string& name )
{
	constexpr int maxSize = 32000;
	constexpr size_t usualSize = 40'000'000;		// of a page at 600 dots per inch; a header may promise more than there is
	const auto check = [&name]( bool isGood, const char* message ) {
		if( !isGood ) {
			throw std::runtime_error( name + ": " + message );
		}
	};
	std::ifstream file( name, std::ios::binary );
	check( file.good(), "the file can't be opened" );
	char magic[2] = {};
	file.read( magic, sizeof( magic ) );
	const char format = magic[1];
	const bool isBitmap = format == '1' || format == '4';
	check( magic[0] == 'P' && ( isBitmap || format == '2' || format == '5' ),
		"this is no PBM or PGM image; ImageMagick makes one: convert IMAGE -depth 8 form.pgm" );
	const int width = ReadNumber( file );
	const int height = ReadNumber( file );
	const int greatest = isBitmap ? 1 : ReadNumber( file );
	file.get();
	check( file.good(), "the image is damaged" );
	check( 0 < width && width <= maxSize && 0 < height && height <= maxSize && 0 < greatest && greatest <= 255,
		"the image has a size or a range of grays that can't be read, such as more than 8 bits" );

	std::array<uint8_t, 256> darkness{};			// of each number: in a bitmap the greatest one is black, in a graymap white
	for( int value = 0; value < 256; value++ ) {
		const int valid = std::min( value, greatest );
		darkness[value] = static_cast<uint8_t>( ( isBitmap ? valid : greatest - valid ) * 255 / greatest );
	}
	VObj::CArray<uint8_t> pixels;
	pixels.reserve( std::min( size_t( width ) * height, usualSize ) );
	for( int y = 0; y < height; y++ ) {
		pixels.resize( pixels.size() + width );
		const std::span row = std::span( pixels ).last( width );
		ReadRow( file, row, format );
		check( !file.fail(), "the image ends too early" );
		std::ranges::transform( row, row.begin(), [&darkness]( uint8_t value ) { return darkness[value]; } );
	}
	return { width, std::move( pixels ) };
}
