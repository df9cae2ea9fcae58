#include "Leveling.h"
#include "Rules.h"
#include "Values.h"

namespace {

constexpr double slopeScale = 1e5;

// Of the page, in rows for a column. The strokes of letters are short, or don't agree.
double FindSlope( const CInkImage& image )
{
	constexpr uint8_t leastDarkness = 14;			// of pale strokes
	constexpr int stretch = 100;
	constexpr size_t fewStretches = 2;
	constexpr int greatestDifference = 500;			// of the slopes of most rules
	std::vector<int> slopes;						// one for each stretch of a rule: long ones tell more
	for( const CRule& rule : CRule::Find( image, leastDarkness ) ) {
		const int length = rule.Right() - rule.Left() - CRule::StripWidth;
		const auto& [top, bottom] = rule.At( rule.Left() );
		const auto& [lastTop, lastBottom] = rule.At( rule.Right() );
		slopes.insert( slopes.end(), length / stretch,
			static_cast<int>( slopeScale * ( lastTop + lastBottom - top - bottom ) / 2 / length ) );
	}
	const bool isSure = slopes.size() > fewStretches && FindValue( slopes, 75 ) - FindValue( slopes, 25 ) <= greatestDifference;
	return isSure ? FindValue( slopes, 50 ) / slopeScale : 0;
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
	for( int y = 0; y < result.Height(); y++ ) {
		for( int x = 0; x < result.Width(); x++ ) {
			const int row = static_cast<int>( y + 0.5 + slope * ( x - result.Width() / 2. ) ) - margin;
			const int column = static_cast<int>( x + 0.5 - slope * ( row - image.Height() / 2. ) ) - margin;
			if( image.Rect().Contains( VObj::CPoint{ column, row } ) ) {
				result.SetDarkness( x, y, image.Darkness( column, row ) );
			}
		}
	}
	return result;
}
