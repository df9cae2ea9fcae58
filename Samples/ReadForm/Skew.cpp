#include "Skew.h"
#include "LineFinder.h"
#include <algorithm>

using VObj::CPoint;

namespace {

// By how many pixels the lines fall from the left to the right side. When they are level, their ink is in the fewest rows.
int FindFall( const CPnmImage& image )
{
	constexpr int maxPercent = 5;
	constexpr int columnStep = 4;
	std::vector<CPoint> ink;
	for( int y = 0; y < image.Height(); y++ ) {
		for( int x = 0; x < image.Width(); x += columnStep ) {
			if( image.Darkness( x, y ) >= CPnmImage::InkDarkness ) {
				ink.push_back( { x, y } );
			}
		}
	}
	const int maxFall = image.Width() * maxPercent / 100;
	const int step = std::max( maxFall / 20, 1 );
	std::vector<int> counts( image.Height() + 2 * maxFall );
	double bestScore = 0;
	int result = 0;
	for( int fall = -maxFall / step * step; fall <= maxFall; fall += step ) {
		std::ranges::fill( counts, 0 );
		for( const CPoint& point : ink ) {
			counts[maxFall + point.y - fall * point.x / image.Width()]++;
		}
		double score = 0;
		for( const int count : counts ) {
			score += double( count ) * count;
		}
		if( score > bestScore ) {
			bestScore = score;
			result = fall;
		}
	}
	return result;
}

// Only moves the columns, so the letters stay upright.
CPnmImage Level( const CPnmImage& image, int fall )
{
	CPnmImage result( image.Width(), image.Height() + std::abs( fall ) );
	for( int y = 0; y < image.Height(); y++ ) {
		for( int x = 0; x < image.Width(); x++ ) {
			result.SetDarkness( x, y + std::max( fall, 0 ) - fall * x / image.Width(), image.Darkness( x, y ) );
		}
	}
	return result;
}

} // namespace

void Straighten( CPnmImage& image )
{
	if( const int fall = FindFall( image ); fall != 0 ) {
		CPnmImage level = Level( image, fall );
		if( FindLines( level ).size() > FindLines( image ).size() ) {
			image = std::move( level );
		}
	}
}
