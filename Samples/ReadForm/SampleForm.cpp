#include "SampleForm.h"
#include <algorithm>
#include <complex>
#include <random>

namespace {

constexpr double gridWidth = 10;

// As it is written. Each stroke is told by its points, pairs of a column and a row on a grid of 10 by 14.
const struct CShape {
	char Name;
	std::vector<std::vector<double>> Strokes;
	double Width = gridWidth;						// that it takes in a line
} shapes[] = {
	{ '0', { { 5,0, 2,1.5, .5,5, .5,9, 2,12.5, 5,14, 8,12.5, 9.5,9, 9.5,5, 8,1.5, 5,0 } } },
	{ '1', { { 2.5,3.5, 5.5,0, 5,14 } } },
	{ '2', { { 1.5,3.3, 2.7,.8, 5.3,0, 7.7,1.3, 8.3,4.5, 7.3,8.5, 5,12.3, 2.2,14, 0,12.5, 1.3,10, 4,10.2, 7,12.3, 10,13.7 } } },
	{ '3', { { 1,1.5, 4.5,0, 8,1, 8.5,4, 7,6, 4,6.8, 7.5,7.5, 9,10, 8,13, 4.5,14, .5,12.5 } } },
	{ '4', { { 2.5,0, .5,8.5, 10,8 }, { 7.5,3.5, 7,14 } } },
	{ '5', { { 9,0, 2.5,.3, 1.5,6, 5,5, 8.5,6.5, 9,10, 7,13.3, 3.5,14, .5,12.5 } } },
	{ '6', { { 7.5,0, 3.5,3, 1,8, 1.5,12, 5,14, 8.5,12.5, 9,9.5, 6.5,7.3, 3,8, 1,10.5 } } },
	{ '7', { { .5,.5, 9.5,0, 6,6.5, 4,14 } } },
	{ '8', { { 5,6.5, 1.8,4.5, 2,1.3, 5,0, 8,1.3, 8,4.5, 5,6.5, 1.3,9, 1.5,12.7, 5,14, 8.7,12.7, 8.7,9, 5,6.5 } } },
	{ '9', { { 8.7,4, 6,6.8, 2.5,6.3, 1,3.8, 2.5,.9, 6,0, 8.7,2, 8.7,5, 8,10, 6.5,14 } } },
	{ 'A', { { 0,14, 5,0, 10,14 }, { 1.8,9.2, 8.4,9 } } },
	{ 'B', { { 1,0, 1,14 }, { 1,0, 5.5,0, 8,1.5, 8.3,4, 6.5,6.2, 1,6.8 }, { 4.5,6.5, 8,7.7, 9.5,10.3, 8.3,13, 5,14, 1,14 } } },
	{ 'C', { { 9.3,2.3, 7.5,.4, 5,0, 2,1.8, .5,5.3, .5,9, 2,12.5, 5,14, 7.5,13.6, 9.7,11.6 } } },
	{ 'D', { { 1,0, 1,14 }, { 0,0, 4.5,.2, 8,2.3, 9.7,6, 9.3,9.7, 7,12.7, 3.5,14, 0,14 } } },
	{ 'E', { { 9.3,0, 1,.2, 1,14, 9.5,13.8 }, { 1,7, 7.8,6.8 } } },
	{ 'F', { { 9.7,0, 1,.2, 1,14 }, { 1,6.8, 7.8,6.6 } } },
	{ 'G', { { 8.8,2, 7,.3, 4.7,0, 1.8,1.8, .3,5.5, .3,9.3, 2,12.7, 5,14, 8,12.8, 9.3,10.3, 9.3,8 }, { 4.8,8.1, 10.3,7.9 } } },
	{ 'H', { { .7,0, .7,14 }, { 9.3,0, 9.3,14 }, { .7,7.1, 9.3,6.9 } } },
	{ 'I', { { 5,0, 5,14 }, { 1,.1, 9,0 }, { 1,14, 9,13.9 } } },
	{ 'J', { { 2.5,.1, 10,0 }, { 6.8,0, 6.8,10.5, 5.8,13.2, 3.5,14, 1.2,13, .2,10.3 } } },
	{ 'K', { { 1,0, 1,14 }, { 9,0, 1,8 }, { 3.3,5.8, 9.7,14 } } },
	{ 'L', { { 1.2,0, 1,14, 9.5,13.8 } } },
	{ 'M', { { 0,14, .8,0, 5,9, 9.2,0, 10,14 } } },
	{ 'N', { { .7,14, .7,0, 9.3,14, 9.3,0 } } },
	{ 'O', { { 5,0, 1.7,1.5, 0,5, 0,9, 1.7,12.5, 5,14, 8.3,12.5, 10,9, 10,5, 8.3,1.5, 5,0 } } },
	{ 'P', { { 1,0, 1,14 }, { 1,0, 5.7,0, 8.5,1.4, 9.2,4, 8,6.6, 5,7.7, 1,7.8 } } },
	{ 'Q', { { 4.8,0, 1.6,1.4, 0,4.7, 0,8.4, 1.6,11.7, 4.8,13, 8,11.7, 9.5,8.4, 9.5,4.7, 8,1.4, 4.8,0 }, { 5,8.8, 10,14.3 } } },
	{ 'R', { { 1,0, 1,14 }, { 1,0, 5.5,0, 8.2,1.3, 8.8,3.7, 7.6,6.1, 4.7,7.2, 1,7.3 }, { 4,7.2, 9.5,14 } } },
	{ 'S', { { 8.7,3.3, 8,1, 5,0, 2,.9, 1,3.2, 2.2,5.5, 5,7, 8,8.7, 9.2,11, 8,13.2, 5,14, 2,13.2, .7,10.7 } } },
	{ 'T', { { 0,.1, 10,0 }, { 5,0, 5,14 } } },
	{ 'U', { { .7,0, .7,9.5, 2,12.8, 5,14, 8,12.8, 9.3,9.5, 9.3,0 } } },
	{ 'V', { { 0,0, 5,14, 10,0 } } },
	{ 'W', { { -.5,0, 2,14, 5,4.5, 8,14, 10.5,0 } } },
	{ 'X', { { .5,0, 9.5,14 }, { 9.5,0, .5,14 } } },
	{ 'Y', { { 0,0, 5,7, 10,0 }, { 5,7, 5,14 } } },
	{ 'Z', { { .5,.1, 9.5,0, .5,14, 10,13.8 } } },
	{ '-', { { 1,7.5, 6.5,7.3 } }, 8 },
	{ '.', { { 1,13.6, 1.3,13.8 } }, 3 },
	{ ',', { { 1.7,12.8, 1.6,14.8, 0,17 } }, 3 },
	{ '\'', { { 1.5,-1, 1,3 } }, 3 },
	{ '/', { { 8,-1, 0,15.5 } }, 8 },
	{ ':', { { 1,5.6, 1.3,5.8 }, { 1,12.9, 1.3,13.1 } }, 3 },
	{ '+', { { 0,8, 7,7.8 }, { 3.5,4.5, 3.5,11.5 } }, 8 },
};

using CPoint = std::complex<double>;				// x and y

void DrawSegment( CInkImage& image, CPoint first, CPoint last )
{
	constexpr double penRadius = 2.2;
	const CPoint way = last - first;
	const auto [left, right] = std::minmax( { first.real(), last.real() } );
	const auto [top, bottom] = std::minmax( { first.imag(), last.imag() } );
	for( int y = int( top - penRadius ); y <= bottom + penRadius; y++ ) {
		for( int x = int( left - penRadius ); x <= right + penRadius; x++ ) {
			const CPoint place = CPoint( x, y ) - first;
			const double along = std::clamp( ( place / way ).real(), 0., 1. );
			if( std::abs( place - along * way ) <= penRadius ) {
				image.SetBlack( x, y );
			}
		}
	}
}

} // namespace

CInkImage DrawWriting( const std::vector<std::string>& lines, double pitch )
{
	constexpr double scale = 3.2;
	constexpr int lineHeight = 110;
	constexpr int margin = 50;
	const double greatestStep = 1.2 * pitch * gridWidth * scale;	// as large and unsteady as the hand gets

	const size_t length = std::ranges::max( lines, {}, &std::string::size ).size();
	CInkImage image( 2 * margin + int( greatestStep * length ), 2 * margin + lineHeight * int( lines.size() ) );
	std::mt19937 random( 1 );
	const auto shake = [&random]( double size ) { return size * ( random() % 2001 / 1000.0 - 1 ); };
	int top = margin;
	for( const std::string& line : lines ) {
		double left = margin;
		for( const char character : line ) {
			if( character == ' ' ) {
				left += greatestStep;
				continue;
			}
			const CShape* const shape = std::ranges::find( shapes, character, &CShape::Name );
			if( shape == std::end( shapes ) ) {
				throw std::invalid_argument( "only digits, capitals and some signs can be drawn" );
			}
			const double slant = 0.12 + shake( 0.08 );
			const double size = scale * ( 1 + shake( 0.08 ) );
			const double rise = shake( 2 );
			for( const std::vector<double>& stroke : shape->Strokes ) {
				CPoint last{};
				for( size_t i = 0; i < stroke.size(); i += 2 ) {
					const CPoint point{ left + size * ( stroke[i] + slant * ( 14 - stroke[i + 1] ) ) + shake( 0.8 ),
						top + rise + size * stroke[i + 1] + shake( 0.8 ) };
					if( i > 0 ) {
						DrawSegment( image, last, point );
					}
					last = point;
				}
			}
			left += pitch * shape->Width * size + shake( 3 );
		}
		top += lineHeight;
	}
	return image;
}

CInkImage DrawSampleForm()
{
	return DrawWriting( { "0123456789", "2718281828", "3141592653", "THE QUICK BROWN FOX", "JUMPS OVER THE LAZY DOG" } );
}
