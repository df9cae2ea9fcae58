#include "CharacterSheet.h"
#include <ImageStructs/RasterImage.h>
#include <cmath>
#include <fstream>
#include <numbers>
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

float CWave::At( float place ) const
{
	constexpr float wavesInCell = 1.2f;
	return Amplitude * std::sin( 2 * std::numbers::pi_v<float> * wavesInCell * place + Phase );
}

CDistortion CDistortion::MakeRandom( std::mt19937& random )
{
	const auto number = [&random]( float from, float to )
		{ return std::uniform_real_distribution<float>( from, to )( random ); };
	CDistortion result;
	result.Scale = number( 2.6f, 4.6f );
	result.Angle = number( -0.2f, 0.2f );
	result.Slant = number( -0.3f, 0.3f );
	result.Width = number( 0.8f, 1.2f );
	result.Height = number( 0.8f, 1.2f );
	result.Threshold = number( 0.3f, 0.72f );
	for( CWave* const wave : { &result.RowsSideways, &result.RowsUp, &result.ColumnsSideways, &result.ColumnsUp } ) {
		*wave = { number( 0, 0.035f ), number( 0, 2 * std::numbers::pi_v<float> ) };
	}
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
	if( std::min( x, y ) <= -1 || std::max( x, y ) >= static_cast<float>( cellSize ) ) {
		return 0;
	}
	const auto pixel = [&]( int px, int py ) {
		const bool isInside = 0 <= px && px < cellSize && 0 <= py && py < cellSize;
		return isInside ? pixels[size_t( row * cellSize + py ) * width + column * cellSize + px] / 255.f : 0.f;
	};
	const int left = static_cast<int>( x + 1 ) - 1;
	const int top = static_cast<int>( y + 1 ) - 1;
	const float dx = x - static_cast<float>( left );
	const float dy = y - static_cast<float>( top );
	return ( 1 - dy ) * ( ( 1 - dx ) * pixel( left, top ) + dx * pixel( left + 1, top ) )
		+ dy * ( ( 1 - dx ) * pixel( left, top + 1 ) + dx * pixel( left + 1, top + 1 ) );
}

CRLEImage CCharacterSheet::GetCopy( int row, int column, const CDistortion& distortion ) const
{
	constexpr float room = 1.3f;			// for what turns out of the cell
	const float cell = static_cast<float>( cellSize );
	const int size = static_cast<int>( room * distortion.Scale * cell );
	const float cellCentre = ( cell - 1 ) / 2;
	const float sine = std::sin( distortion.Angle );
	const float cosine = std::cos( distortion.Angle );

	// Where a row or a column of the copy lies, from the centre and in pixels of the sheet, and how far it is moved.
	struct CPlace {
		float FromCentre, Sideways, Up;
	};
	const auto makePlaces = [&]( const CWave& sideways, const CWave& up ) {
		std::vector<CPlace> places;
		for( int i = 0; i < size; i++ ) {
			const float place = static_cast<float>( 2 * i - size + 1 ) / 2 / distortion.Scale;
			places.push_back( { place, cell * sideways.At( place / cell ), cell * up.At( place / cell ) } );
		}
		return places;
	};
	const std::vector<CPlace> rows = makePlaces( distortion.RowsSideways, distortion.RowsUp );
	const std::vector<CPlace> columns = makePlaces( distortion.ColumnsSideways, distortion.ColumnsUp );

	CRasterImage copy( size, size );
	for( int y = 0; y < size; y++ ) {
		for( int x = 0; x < size; x++ ) {
			const float fromLeft = columns[x].FromCentre + columns[x].Sideways + rows[y].Sideways;
			const float fromTop = rows[y].FromCentre + rows[y].Up + columns[x].Up;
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
