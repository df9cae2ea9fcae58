#include "Leveling.h"
#include "Rules.h"
#include "Scaling.h"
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

// Moves each row sideways, the farther from the middle one the more: by parts of a pixel, too, so that strokes get no steps.
CInkImage Shear( const CInkImage& image, double slope )
{
	const int margin = static_cast<int>( std::abs( slope ) * image.Height() / 2 ) + 3;
	CInkImage result( image.Width() + 2 * margin, image.Height() );
	for( int y = 0; y < image.Height(); y++ ) {
		const double shift = slope * ( y - image.Height() / 2. );
		const int whole = static_cast<int>( std::floor( shift ) );
		const std::array<float, 4> shares = FindShares( static_cast<float>( shift - whole ) );
		std::vector<float> sums( result.Width() );
		for( int i = 0; i < std::ssize( shares ); i++ ) {
			float* const place = &sums[margin - whole + 1 - i];
			for( int x = 0; x < image.Width(); x++ ) {
				place[x] += shares[i] * image.Row( y )[x];
			}
		}
		std::ranges::transform( sums, result.Row( y ),
			[]( float sum ) { return static_cast<uint8_t>( std::clamp( sum + 0.5f, 0.f, 255.f ) ); } );
	}
	return result;
}

} // namespace

CInkImage MakeLevel( CInkImage image )
{
	const double slope = FindSlopeOfRules( image );
	if( std::abs( slope ) * std::max( image.Width(), image.Height() ) < 1 ) {
		return image;
	}
	return Shear( Shear( image.Transposed(), slope ).Transposed(), -slope );
}
