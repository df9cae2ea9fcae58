#include "CharacterSheet.h"
#include <ImageStructs/RasterImage.h>
#include <cmath>
#include <fstream>
#include <stdexcept>

namespace {

// The next number of a PGM header, which may hold comments.
int readNumber( std::istream& file )
{
	while( ( file >> std::ws ).peek() == '#' ) {
		file.ignore( std::numeric_limits<std::streamsize>::max(), '\n' );
	}
	int number = 0;
	file >> number;
	return number;
}

} // namespace

CDistortion CDistortion::MakeRandom( std::mt19937& random )
{
	const auto number = [&random]( float from, float to )
		{ return std::uniform_real_distribution<float>( from, to )( random ); };
	CDistortion result;
	result.Angle = number( -0.2f, 0.2f );
	result.Slant = number( -0.3f, 0.3f );
	result.Width = number( 0.8f, 1.2f );
	result.Height = number( 0.8f, 1.2f );
	result.Threshold = number( 0.3f, 0.7f );
	return result;
}

CCharacterSheet::CCharacterSheet( const std::string& fileName, int cellSize ) : cellSize( cellSize )
{
	std::ifstream file( fileName, std::ios::binary );
	char magic[2] = {};
	file.read( magic, sizeof( magic ) );
	width = readNumber( file );
	height = readNumber( file );
	const int white = readNumber( file );
	file.ignore();
	if( !file || magic[0] != 'P' || magic[1] != '5' || white != 255 || cellSize < 1 || width < cellSize
		|| height < cellSize || width > INT16_MAX || height > INT16_MAX )
	{
		throw std::runtime_error( fileName + " is no gray picture of such cells." );
	}
	pixels.resize( size_t( width ) * height );
	if( !file.read( reinterpret_cast<char*>( pixels.data() ), static_cast<std::streamsize>( pixels.size() ) ) ) {
		throw std::runtime_error( fileName + " is cut off." );
	}
}

// Between the centres of four pixels. Outside the cell everything is black paper.
float CCharacterSheet::grayAt( int row, int column, float x, float y ) const
{
	const auto pixel = [&]( int px, int py ) {
		const bool isInside = 0 <= px && px < cellSize && 0 <= py && py < cellSize;
		return isInside ? pixels[size_t( row * cellSize + py ) * width + column * cellSize + px] / 255.f : 0.f;
	};
	const int left = static_cast<int>( std::floor( x ) );
	const int top = static_cast<int>( std::floor( y ) );
	const float dx = x - static_cast<float>( left );
	const float dy = y - static_cast<float>( top );
	return ( 1 - dy ) * ( ( 1 - dx ) * pixel( left, top ) + dx * pixel( left + 1, top ) )
		+ dy * ( ( 1 - dx ) * pixel( left, top + 1 ) + dx * pixel( left + 1, top + 1 ) );
}

CRLEImage CCharacterSheet::GetCopy( int row, int column, const CDistortion& distortion ) const
{
	constexpr int scale = 4;
	constexpr float room = 1.5f;			// for what turns out of the cell
	const int size = static_cast<int>( room * scale * static_cast<float>( cellSize ) );
	const float centre = static_cast<float>( size - 1 ) / 2;
	const float cellCentre = static_cast<float>( cellSize - 1 ) / 2;
	const float sine = std::sin( distortion.Angle );
	const float cosine = std::cos( distortion.Angle );
	CRasterImage copy( size, size );
	for( int y = 0; y < size; y++ ) {
		for( int x = 0; x < size; x++ ) {
			const float fromLeft = ( static_cast<float>( x ) - centre ) / scale;
			const float fromTop = ( static_cast<float>( y ) - centre ) / scale;
			const float turnedX = cosine * fromLeft + sine * fromTop;
			const float turnedY = cosine * fromTop - sine * fromLeft;
			const float gray = grayAt( row, column,
				cellCentre + ( turnedX + distortion.Slant * turnedY ) / distortion.Width,
				cellCentre + turnedY / distortion.Height );
			if( gray >= distortion.Threshold ) {
				copy.SetBlack( x, y );
			}
		}
	}
	CRLEImage result = RasterToRLEImage( copy );
	int top;
	int left;
	result.TrimToBlack( top, left );
	return result;
}
