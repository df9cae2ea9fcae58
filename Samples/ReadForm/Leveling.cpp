#include "Leveling.h"
#include "Rules.h"
#include <cmath>

namespace {

// Of the page, in rows for a column. Long rules tell more than short ones. Strokes of letters don't agree.
double FindSlope( const CInkImage& image )
{
	constexpr uint8_t leastDarkness = 14;			// of pale strokes
	constexpr int64_t leastWeight = 100 * 100;		// of all: a single letter has no such stroke
	constexpr double greatestDifference = 0.005;	// of the slopes of most rules
	constexpr double greatestSlope = 0.1;			// of a page, whose paper is led
	std::vector<std::pair<double, int64_t>> slopes;	// with weights
	int64_t sum = 0;
	for( const CRule& rule : CRule::Find( image, leastDarkness ) ) {
		const int64_t length = rule.Right() - rule.Left() - CRule::StripWidth;
		const auto& [top, bottom] = rule.At( rule.Left() );
		const auto& [lastTop, lastBottom] = rule.At( rule.Right() );
		if( std::abs( ( lastTop - top ) - ( lastBottom - bottom ) ) <= 1 ) {
			slopes.emplace_back( ( lastTop + lastBottom - top - bottom ) / 2. / double( length ), length * length );
			sum += length * length;
		}
	}
	std::ranges::sort( slopes );
	const auto findSlope = [&slopes, sum]( int percent ) {
		int64_t rest = sum * percent / 100;
		const auto isReached = [&rest]( const auto& slope ) { return ( rest -= slope.second ) <= 0; };
		return std::ranges::find_if( slopes, isReached )->first;
	};
	const double slope = sum < leastWeight || findSlope( 75 ) - findSlope( 25 ) > greatestDifference ? 0 : findSlope( 50 );
	return std::abs( slope ) > greatestSlope ? 0 : slope;
}

} // namespace

CInkImage MakeLevel( CInkImage image )
{
	const double slope = FindSlope( image );
	const int margin = static_cast<int>( std::abs( slope ) * std::max( image.Width(), image.Height() ) );
	if( margin == 0 ) {
		return image;
	}
	CInkImage result( image.Width() + 2 * margin, image.Height() + 2 * margin );
	std::vector<int> tops;							// of the columns
	for( int x = 0; x < result.Width(); x++ ) {
		tops.push_back( margin - static_cast<int>( std::lround( slope * ( x - result.Width() / 2. ) ) ) );
	}
	for( int y = 0; y < image.Height(); y++ ) {
		const int left = margin + static_cast<int>( std::lround( slope * ( y - image.Height() / 2. ) ) );
		for( int x = 0; x < image.Width(); x++ ) {
			result.SetDarkness( x + left, y + tops[x + left], image.Darkness( x, y ) );
		}
	}
	return result;
}
