#include <Patterns/Confidence.h>
#include <algorithm>
#include <cmath>

namespace {

// The weight 255 is the share of the whole scale; what is left keeps the logarithm finite.
template<class TScale>
constexpr std::array<uint8_t, 256> Build( double slope, double share, TScale scale )
{
	std::array<uint8_t, 256> table{};
	for( int weight = 0; weight < 256; weight++ ) {
		const double value = scale( 1.0 + slope * std::log( 1.0 - weight * ( share / 255 ) ) );
		table[weight] = static_cast<uint8_t>( std::min( static_cast<int>( value + 0.5 ), 255 ) );
	}
	return table;
}

} // namespace

constinit const std::array<uint8_t, 256> WeightConfidenceTable = Build( 0.154, 0.9975,
	[]( double x ) { return ( std::max( x, 0.1 ) - 0.1 ) * 283.33333333333337; } );
constinit const std::array<uint8_t, 256> WeightQualityTable = Build( 0.15, 0.9987,
	[]( double x ) { return std::max( x, 0.0 ) * 55; } );
