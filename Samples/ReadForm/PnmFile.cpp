#include "PnmFile.h"
#include <algorithm>
#include <array>
#include <fstream>
#include <stdexcept>

namespace {

// Of the header or of a plain format. A '#' begins a comment.
int ReadNumber( std::istream& file )
{
	while( ( file >> std::ws ).peek() == '#' ) {
		std::string comment;
		std::getline( file, comment );
	}
	int number = 0;
	if( !( file >> number ) || number < 0 ) {
		throw std::runtime_error( "the image is damaged" );
	}
	return number;
}

// As the numbers that the file has for them. A plain format has them in text.
void ReadRow( std::istream& file, std::span<uint8_t> row, bool isBitmap, bool isPlain )
{
	if( isPlain ) {
		for( uint8_t& pixel : row ) {
			char digit = 0;							// of a bitmap, whose pixels may stand without blanks
			const int value = isBitmap ? ( file >> digit, digit - '0' ) : ReadNumber( file );
			pixel = static_cast<uint8_t>( std::clamp( value, 0, 255 ) );
		}
	} else if( isBitmap ) {							// eight pixels in a byte, the first one in its highest bit
		std::vector<char> packed( ( row.size() + 7 ) / 8 );
		file.read( packed.data(), std::ssize( packed ) );
		for( size_t x = 0; x < row.size(); x++ ) {
			row[x] = packed[x / 8] >> ( 7 - x % 8 ) & 1;
		}
	} else {
		file.read( reinterpret_cast<char*>( row.data() ), std::ssize( row ) );
	}
	if( !file ) {
		throw std::runtime_error( "the image ends too early" );
	}
}

CInkImage ReadImage( std::istream& file )
{
	constexpr int maxSize = 32000;
	constexpr size_t usualSize = 40'000'000;		// of a page at 600 dots per inch; a header may promise more than there is
	char magic[2] = {};
	file.read( magic, sizeof( magic ) );
	const bool isBitmap = magic[1] == '1' || magic[1] == '4';
	const bool isPlain = magic[1] == '1' || magic[1] == '2';
	if( magic[0] != 'P' || ( !isBitmap && magic[1] != '2' && magic[1] != '5' ) ) {
		throw std::runtime_error( "this is no PBM or PGM image; ImageMagick makes one: convert IMAGE -depth 8 form.pgm" );
	}
	const int width = ReadNumber( file );
	const int height = ReadNumber( file );
	const int greatest = isBitmap ? 1 : ReadNumber( file );
	if( width < 1 || height < 1 || width > maxSize || height > maxSize || greatest < 1 || greatest > 255 ) {
		throw std::runtime_error( "the image has a size or a range of grays that can't be read, such as more than 8 bits" );
	}
	file.get();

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
		ReadRow( file, row, isBitmap, isPlain );
		std::ranges::transform( row, row.begin(), [&darkness]( uint8_t value ) { return darkness[value]; } );
	}
	return { width, std::move( pixels ) };
}

} // namespace

CInkImage ReadPnmFile( const std::string& name )
{
	std::ifstream file( name, std::ios::binary );
	if( !file ) {
		throw std::runtime_error( name + ": the file can't be opened" );
	}
	try {
		return ReadImage( file );
	} catch( const std::runtime_error& e ) {
		throw std::runtime_error( name + ": " + e.what() );
	}
}
