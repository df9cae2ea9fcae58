#include "Scaling.h"
#include <algorithm>
#include <array>
#include <cmath>

namespace {

constexpr int margin = 2;							// of white, so that the curves have pixels to begin with

// Each gray pixel gains by what it is darker than its four neighbours.
std::vector<float> Sharpen( const CInkImage& image )
{
	const float gain = image.HasGrays() ? 0.25f : 0;
	const int width = image.Width();
	const int height = image.Height();
	const int paddedWidth = width + 2 * margin;
	std::vector<float> result( size_t( paddedWidth ) * ( height + 2 * margin ) );
	for( int y = 0; y < height; y++ ) {
		float* const output = &result[size_t( y + margin ) * paddedWidth + margin];
		for( int x = 0; x < width; x++ ) {
			const int sides = ( x > 0 ? image.Darkness( x - 1, y ) : 0 ) + ( x + 1 < width ? image.Darkness( x + 1, y ) : 0 );
			const int ends = ( y > 0 ? image.Darkness( x, y - 1 ) : 0 ) + ( y + 1 < height ? image.Darkness( x, y + 1 ) : 0 );
			const int darkness = image.Darkness( x, y );
			output[x] = float( darkness ) + gain * float( 4 * darkness - sides - ends );
		}
	}
	return result;
}

// What the four old pixels next to a new one count.
struct CWeights {
	int First;										// from the old pixel that the new one lies in
	std::array<float, 4> Shares;
};

// For each place of a new pixel in an old one.
std::vector<CWeights> FindWeights( int factor )
{
	std::vector<CWeights> weights;
	for( int i = 0; i < factor; i++ ) {
		const float place = ( float( i ) + 0.5f ) / float( factor ) - 0.5f;
		const int before = place < 0 ? -1 : 0;
		const float t = place - float( before );
		weights.push_back( { before - 1, { ( ( 2 - t ) * t - 1 ) * t / 2, ( ( 3 * t - 5 ) * t * t + 2 ) / 2,
			( ( 4 - 3 * t ) * t + 1 ) * t / 2, ( t - 1 ) * t * t / 2 } } );
	}
	return weights;
}

} // namespace

// A cubic curve leads through the pixels: it keeps the darkness of a stroke whose middle lies between two of them.
CInkImage Enlarge( const CInkImage& image, int factor )
{
	const std::vector<float> sharp = Sharpen( image );
	const std::vector<CWeights> weights = FindWeights( factor );
	const int paddedWidth = image.Width() + 2 * margin;
	CInkImage result( image.Width() * factor, image.Height() * factor );
	std::vector<float> row( paddedWidth );
	for( int y = 0; y < result.Height(); y++ ) {
		const CWeights& vertical = weights[y % factor];
		const float* const source = &sharp[size_t( y / factor + margin + vertical.First ) * paddedWidth];
		for( int x = 0; x < paddedWidth; x++ ) {
			row[x] = 0;
			for( int i = 0; i < 4; i++ ) {
				row[x] += vertical.Shares[i] * source[size_t( i ) * paddedWidth + x];
			}
		}
		uint8_t* const output = result.Row( y );
		for( int x = 0; x < result.Width(); x++ ) {
			const CWeights& horizontal = weights[x % factor];
			const float* const pixels = &row[x / factor + margin + horizontal.First];
			float sum = 0;
			for( int i = 0; i < 4; i++ ) {
				sum += horizontal.Shares[i] * pixels[i];
			}
			output[x] = static_cast<uint8_t>( std::clamp( sum, 0.f, 255.f ) );
		}
	}
	return result;
}

// Each new pixel lies between the centres of four old ones. Around the image everything is white.
CInkImage Scale( const CInkImage& image, double factor )
{
	const auto darkness = [&image]( int x, int y )
		{ return 0 <= x && x < image.Width() && 0 <= y && y < image.Height() ? image.Darkness( x, y ) : 0; };
	const auto scaled = [factor]( int size ) { return static_cast<int>( std::ceil( size * factor ) ); };
	CInkImage result( scaled( image.Width() ), scaled( image.Height() ) );
	for( int row = 0; row < result.Height(); row++ ) {
		const double y = ( row + 0.5 ) / factor - 0.5;
		const int top = static_cast<int>( y + 1 ) - 1;
		for( int column = 0; column < result.Width(); column++ ) {
			const double x = ( column + 0.5 ) / factor - 0.5;
			const int left = static_cast<int>( x + 1 ) - 1;
			const auto inRow = [&]( int old )
				{ return ( left + 1 - x ) * darkness( left, old ) + ( x - left ) * darkness( left + 1, old ); };
			result.SetDarkness( column, row, static_cast<uint8_t>( inRow( top ) + ( y - top ) * ( inRow( top + 1 ) - inRow( top ) ) + 0.5 ) );
		}
	}
	return result;
}

void Smooth( CInkImage& image )
{
	const auto copyRow = [&image]( int y ) { return std::vector( image.Row( y ), image.Row( y ) + image.Width() ); };
	std::vector<uint8_t> above = copyRow( 0 );
	for( int y = 1; y + 1 < image.Height(); y++ ) {
		std::vector<uint8_t> middle = copyRow( y );
		const uint8_t* const rows[] = { above.data(), middle.data(), image.Row( y + 1 ) };
		uint8_t* const output = image.Row( y );
		for( int x = 1; x + 1 < image.Width(); x++ ) {
			int sum = 0;
			for( const uint8_t* const row : rows ) {
				sum += row[x - 1] + row[x] + row[x + 1];
			}
			output[x] = static_cast<uint8_t>( sum / 9 );
		}
		above = std::move( middle );
	}
}
