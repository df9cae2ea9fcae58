#include "Leveling.h"
#include "Rules.h"
#include "Values.h"
#include <cmath>

namespace {

// Of the page, in rows for a column: that of most rules. The strokes of letters are short, or don't agree.
double FindSlopeOfRules( const CInkImage& image )
{
	constexpr int stretch = 100;
	constexpr double tolerance = 0.0025;
	std::vector<double> slopes;						// one for each stretch of a rule: long ones tell more
	for( const CRule& rule : CRule::Find( image, CRule::PaleInk ) ) {
		const int length = rule.Right() - rule.Left() - CRule::StripWidth;
		const auto& [top, bottom] = rule.At( rule.Left() );
		const auto& [lastTop, lastBottom] = rule.At( rule.Right() );
		// A letter that touches it moves only one of its edges.
		const int rise = std::min( lastTop - top, lastBottom - bottom,
			[]( int first, int second ) { return std::abs( first ) < std::abs( second ); } );
		slopes.insert( slopes.end(), length / stretch, double( rise ) / length );
	}
	const size_t most = slopes.size();
	const double usual = FindLevel( slopes, tolerance );
	std::erase_if( slopes, [=]( double slope ) { return std::abs( slope - usual ) > tolerance; } );
	return slopes.size() > std::max<size_t>( most / 3, 2 ) ? FindValue( std::move( slopes ), 50 ) : 0;
}

} // namespace

CInkImage MakeLevel( CInkImage image )
{
	const double slope = FindSlopeOfRules( image );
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
