#include "PnmImage.h"
#include <algorithm>
#include <array>
#include <cmath>
#include <fstream>
#include <utility>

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
	if( !file ) {
		throw std::runtime_error( fileName + ": the file can't be opened" );
	}
	try {
		read( file );
	} catch( const std::runtime_error& e ) {
		throw std::runtime_error( fileName + ": " + e.what() );
	}
}

void CPnmImage::read( std::istream& file )
{
	char magic[2] = {};
	file.read( magic, sizeof( magic ) );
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

	// The pixels get room only as they come: a header may promise more than there is.
	std::vector<char> row( isBitmap ? ( width + 7 ) / 8 : width );
	for( int y = 0; y < height; y++ ) {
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
			pixels.push_back( static_cast<uint8_t>( ( isBitmap ? value : white - value ) * 255 / white ) );
		}
	}
}

VObj::CRect CPnmImage::FindInk( const VObj::CRect& area ) const
{
	VObj::CRect ink;
	for( int y = area.top; y < area.bottom; y++ ) {
		for( int x = area.left; x < area.right; x++ ) {
			if( Darkness( x, y ) >= InkDarkness ) {
				ink = ink.Union( { x, y, x + 1, y + 1 } );
			}
		}
	}
	return ink;
}

bool CPnmImage::HasGrays() const
{
	return std::ranges::any_of( pixels, []( uint8_t pixel ) { return pixel != 0 && pixel != 255; } );
}

int CPnmImage::StrokeWidth() const
{
	std::vector<int> lengths;
	int length = 0;
	for( const uint8_t pixel : pixels ) {
		if( pixel >= InkDarkness ) {
			length++;
		} else if( length > 0 ) {
			lengths.push_back( std::exchange( length, 0 ) );
		}
	}
	const auto middle = lengths.begin() + lengths.size() / 2;
	std::ranges::nth_element( lengths, middle );
	return lengths.empty() ? 0 : *middle;
}

CPnmImage CPnmImage::Smooth() const
{
	CPnmImage result = *this;
	for( int y = 1; y + 1 < height; y++ ) {
		for( int x = 1; x + 1 < width; x++ ) {
			int sum = 0;
			for( const uint8_t* const row : { Row( y - 1 ), Row( y ), Row( y + 1 ) } ) {
				sum += row[x - 1] + row[x] + row[x + 1];
			}
			result.pixels[static_cast<size_t>( y ) * width + x] = static_cast<uint8_t>( sum / 9 );
		}
	}
	return result;
}

// Each pixel first gains by what it is darker than its four neighbours. A cubic curve then leads through the pixels: it
// keeps the darkness of a stroke whose middle lies between two of them.
CPnmImage CPnmImage::Enlarge( int factor ) const
{
	constexpr int leastDarkness = 85;
	constexpr int margin = 2;
	const int paddedWidth = width + 2 * margin;
	std::vector<float> sharp( size_t( paddedWidth ) * ( height + 2 * margin ) );
	for( int y = 0; y < height; y++ ) {
		float* const output = &sharp[size_t( y + margin ) * paddedWidth + margin];
		for( int x = 0; x < width; x++ ) {
			const int sides = ( x > 0 ? Darkness( x - 1, y ) : 0 ) + ( x + 1 < width ? Darkness( x + 1, y ) : 0 );
			const int ends = ( y > 0 ? Darkness( x, y - 1 ) : 0 ) + ( y + 1 < height ? Darkness( x, y + 1 ) : 0 );
			output[x] = float( 8 * Darkness( x, y ) - sides - ends ) / 4;
		}
	}

	// For each place of a new pixel between the old ones, what the four next to it count.
	struct CWeights {
		int First;									// from the old pixel that the new one lies in
		std::array<float, 4> Shares;
	};
	std::vector<CWeights> weights;
	for( int i = 0; i < factor; i++ ) {
		const float place = ( float( i ) + 0.5f ) / float( factor ) - 0.5f;
		const int before = place < 0 ? -1 : 0;
		const float t = place - float( before );
		weights.push_back( { before - 1, { ( ( 2 - t ) * t - 1 ) * t / 2, ( ( 3 * t - 5 ) * t * t + 2 ) / 2,
			( ( 4 - 3 * t ) * t + 1 ) * t / 2, ( t - 1 ) * t * t / 2 } } );
	}
	CPnmImage result( width * factor, height * factor );
	std::vector<float> row( paddedWidth );
	for( int y = 0; y < result.height; y++ ) {
		const CWeights& vertical = weights[y % factor];
		const float* const source = &sharp[size_t( y / factor + margin + vertical.First ) * paddedWidth];
		for( int x = 0; x < paddedWidth; x++ ) {
			row[x] = 0;
			for( int i = 0; i < 4; i++ ) {
				row[x] += vertical.Shares[i] * source[size_t( i ) * paddedWidth + x];
			}
		}
		for( int x = 0; x < result.width; x++ ) {
			const CWeights& horizontal = weights[x % factor];
			const float* const pixels = &row[x / factor + margin + horizontal.First];
			float sum = 0;
			for( int i = 0; i < 4; i++ ) {
				sum += horizontal.Shares[i] * pixels[i];
			}
			if( sum >= leastDarkness ) {
				result.SetBlack( x, y );
			}
		}
	}
	return result;
}

// Each new pixel lies between the centres of four old ones.
CPnmImage CPnmImage::Scale( const VObj::CRect& area, double factor ) const
{
	const auto darkness = [&]( int x, int y ) {
		return 0 <= x && x < area.Width() && 0 <= y && y < area.Height() ? Darkness( area.left + x, area.top + y ) : 0;
	};
	const auto scaled = [factor]( int size ) { return static_cast<int>( std::ceil( size * factor ) ); };
	CPnmImage result( scaled( area.Width() ), scaled( area.Height() ) );
	uint8_t* output = result.pixels.data();
	for( int row = 0; row < result.height; row++ ) {
		const double y = ( row + 0.5 ) / factor - 0.5;
		const int top = static_cast<int>( y + 1 ) - 1;
		for( int column = 0; column < result.width; column++ ) {
			const double x = ( column + 0.5 ) / factor - 0.5;
			const int left = static_cast<int>( x + 1 ) - 1;
			const auto inRow = [&]( int old )
				{ return ( left + 1 - x ) * darkness( left, old ) + ( x - left ) * darkness( left + 1, old ); };
			*output++ = static_cast<uint8_t>( inRow( top ) + ( y - top ) * ( inRow( top + 1 ) - inRow( top ) ) + 0.5 );
		}
	}
	return result;
}

void CPnmImage::Normalize()
{
	constexpr int leastContrast = 96;				// so that the grain of empty paper doesn't become ink
	std::array<size_t, 256> counts{};
	for( const uint8_t pixel : pixels ) {
		counts[pixel]++;
	}
	int paper = 0;
	for( size_t lighter = counts[0]; 2 * lighter < pixels.size(); lighter += counts[paper] ) {
		paper++;
	}
	const auto [lightest, darkest] = std::ranges::minmax( pixels );
	const int contrast = paper - lightest > darkest - paper ? std::min( lightest - paper, -leastContrast )
		: std::max( darkest - paper, leastContrast );
	for( uint8_t& pixel : pixels ) {
		pixel = static_cast<uint8_t>( std::clamp( ( pixel - paper ) * 255 / contrast, 0, 255 ) );
	}
}
