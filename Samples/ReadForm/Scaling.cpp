#include "Scaling.h"
#include <algorithm>
#include <array>
#include <cmath>
#include <numeric>

namespace {

constexpr int margin = 3;							// of white, so that the curves have pixels to begin and to end with

// Each gray pixel gains by what it is darker than its four neighbours.
std::vector<float> Sharpen( const CInkImage& image )
{
	const float gain = image.HasGrays() ? 0.25f : 0;
	const int paddedWidth = image.Width() + 2 * margin;
	std::vector<float> result( size_t( paddedWidth ) * ( image.Height() + 2 * margin ) );
	const auto darkness = [&image]( int x, int y )
		{ return image.Rect().Contains( VObj::CPoint{ x, y } ) ? image.Darkness( x, y ) : 0; };
	for( int y = 0; y < image.Height(); y++ ) {
		for( int x = 0; x < image.Width(); x++ ) {
			const int around = darkness( x - 1, y ) + darkness( x + 1, y ) + darkness( x, y - 1 ) + darkness( x, y + 1 );
			const int own = image.Darkness( x, y );
			result[size_t( y + margin ) * paddedWidth + x + margin] = float( own ) + gain * float( 4 * own - around );
		}
	}
	return result;
}

// What the four old pixels next to a new one count.
struct CWeights {
	int First;										// of them, counted with the margin
	std::array<float, 4> Shares;
};

// For each new row or column.
std::vector<CWeights> FindWeights( int size, double factor )
{
	std::vector<CWeights> weights;
	for( int i = 0; i < std::ceil( size * factor ); i++ ) {
		const double place = std::min<double>( ( i + 0.5 ) / factor - 0.5, size );	// the last may lie beyond
		const double before = std::floor( place );
		const float t = static_cast<float>( place - before );
		weights.push_back( { static_cast<int>( before ) - 1 + margin, FindShares( t ) } );
	}
	return weights;
}

} // namespace

// A cubic curve leads through the pixels: it keeps the darkness of a stroke whose middle lies between two of them.
CInkImage Scale( const CInkImage& image, double factor )
{
	const std::vector<float> sharp = Sharpen( image );
	const std::vector<CWeights> columns = FindWeights( image.Width(), factor );
	const std::vector<CWeights> rows = FindWeights( image.Height(), factor );
	CInkImage result( static_cast<int>( columns.size() ), static_cast<int>( rows.size() ) );
	std::vector<float> row( image.Width() + 2 * margin );
	for( int y = 0; y < result.Height(); y++ ) {
		std::ranges::fill( row, 0.f );
		for( int i = 0; i < 4; i++ ) {
			const float* const source = &sharp[( rows[y].First + i ) * row.size()];
			std::transform( row.begin(), row.end(), source, row.begin(),
				[share = rows[y].Shares[i]]( float sum, float pixel ) { return sum + share * pixel; } );
		}
		std::ranges::transform( columns, result.Row( y ), [&row]( const CWeights& column ) {
			const float sum = std::inner_product( column.Shares.begin(), column.Shares.end(), &row[column.First], 0.f );
			return static_cast<uint8_t>( std::clamp( sum, 0.f, 255.f ) );
		} );
	}
	return result;
}

void Smooth( CInkImage& image )
{
	image.Filter( []( const auto& nine ) { return std::accumulate( nine.begin(), nine.end(), 0 ) / 9; } );
}
