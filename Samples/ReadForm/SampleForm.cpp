#include "SampleForm.h"
#include <algorithm>
#include <cmath>
#include <random>

namespace {

struct CPoint {
	double x, y;
};
using CStroke = std::vector<CPoint>;

// On a grid of 10 by 14.
const std::vector<CStroke> digits[10] = {
	{ { { 5, 0 }, { 2, 1.5 }, { .5, 5 }, { .5, 9 }, { 2, 12.5 }, { 5, 14 }, { 8, 12.5 }, { 9.5, 9 }, { 9.5, 5 }, { 8, 1.5 }, { 5, 0 } } },
	{ { { 2.5, 3.5 }, { 5.5, 0 }, { 5, 14 } } },
	{ { { .5, 3.5 }, { 2, 1 }, { 5, 0 }, { 8, 1 }, { 9, 4 }, { 7.5, 7.5 }, { 3.5, 11 }, { .5, 14 }, { 10, 13.5 } } },
	{ { { 1, 1.5 }, { 4.5, 0 }, { 8, 1 }, { 8.5, 4 }, { 7, 6 }, { 4, 6.8 }, { 7.5, 7.5 }, { 9, 10 }, { 8, 13 }, { 4.5, 14 }, { .5, 12.5 } } },
	{ { { 2.5, 0 }, { .5, 8.5 }, { 10, 8 } }, { { 7.5, 3.5 }, { 7, 14 } } },
	{ { { 9, 0 }, { 2.5, .3 }, { 1.5, 6 }, { 5, 5 }, { 8.5, 6.5 }, { 9, 10 }, { 7, 13.3 }, { 3.5, 14 }, { .5, 12.5 } } },
	{ { { 7.5, 0 }, { 3.5, 3 }, { 1, 8 }, { 1.5, 12 }, { 5, 14 }, { 8.5, 12.5 }, { 9, 9.5 }, { 6.5, 7.3 }, { 3, 8 }, { 1, 10.5 } } },
	{ { { .5, .5 }, { 9.5, 0 }, { 6, 6.5 }, { 4, 14 } } },
	{ { { 5, 6.5 }, { 1.8, 4.5 }, { 2, 1.3 }, { 5, 0 }, { 8, 1.3 }, { 8, 4.5 }, { 5, 6.5 }, { 1.3, 9 }, { 1.5, 12.7 }, { 5, 14 }, { 8.7, 12.7 },
		{ 8.7, 9 }, { 5, 6.5 } } },
	{ { { 8.7, 4 }, { 6, 6.8 }, { 2.5, 6.3 }, { 1, 3.8 }, { 2.5, .9 }, { 6, 0 }, { 8.7, 2 }, { 8.7, 5 }, { 8, 10 }, { 6.5, 14 } } },
};

constexpr double digitWidth = 10;
constexpr double scale = 3.2;
constexpr double penRadius = 2.2;

void drawSegment( CPnmImage& image, CPoint a, CPoint b )
{
	const double length = std::hypot( b.x - a.x, b.y - a.y );
	for( int y = int( std::min( a.y, b.y ) - penRadius ); y <= std::max( a.y, b.y ) + penRadius; y++ ) {
		for( int x = int( std::min( a.x, b.x ) - penRadius ); x <= std::max( a.x, b.x ) + penRadius; x++ ) {
			const double along = length == 0 ? 0
				: std::clamp( ( ( x - a.x ) * ( b.x - a.x ) + ( y - a.y ) * ( b.y - a.y ) ) / ( length * length ), 0.0, 1.0 );
			if( std::hypot( x - a.x - along * ( b.x - a.x ), y - a.y - along * ( b.y - a.y ) ) <= penRadius ) {
				image.SetBlack( x, y );
			}
		}
	}
}

} // namespace

CPnmImage DrawDigits( const std::vector<std::string>& lines, double pitch )
{
	constexpr int lineHeight = 110;
	constexpr int margin = 50;
	constexpr double greatestStep = 1.2;		// in pitches, as large and unsteady as the hand gets

	const size_t length = std::ranges::max( lines, {}, &std::string::size ).size();
	CPnmImage image( 2 * margin + int( greatestStep * pitch * digitWidth * scale * length ),
		2 * margin + lineHeight * int( lines.size() ) );
	std::mt19937 random( 1 );
	const auto shake = [&random]( double size ) { return size * ( random() % 2001 / 1000.0 - 1 ); };
	int top = margin;
	for( const std::string& line : lines ) {
		double left = margin;
		for( const char digit : line ) {
			const double slant = 0.12 + shake( 0.08 );
			const double size = scale * ( 1 + shake( 0.08 ) );
			const double rise = shake( 2 );
			for( const CStroke& stroke : digits[digit - '0'] ) {
				CPoint last{};
				for( size_t i = 0; i < stroke.size(); i++ ) {
					const CPoint point{ left + size * ( stroke[i].x + slant * ( 14 - stroke[i].y ) ) + shake( 0.8 ),
						top + rise + size * stroke[i].y + shake( 0.8 ) };
					if( i > 0 ) {
						drawSegment( image, last, point );
					}
					last = point;
				}
			}
			left += pitch * digitWidth * size + shake( 3 );
		}
		top += lineHeight;
	}
	return image;
}

CPnmImage DrawSampleForm()
{
	return DrawDigits( { "0123456789", "2718281828", "3141592653" } );
}
