// Sixteen numbers that are calculated with at once. Each lane has its own sum, so results are the same on every
// processor, however many numbers it takes in one step.
#pragma once
#include <cstddef>

inline constexpr int LaneCount = 16;
using TLanes = float __attribute__(( vector_size( LaneCount * sizeof( float ) ), aligned( alignof( float ) ) ));

inline const TLanes& LanesAt( const float* values ) { return *reinterpret_cast<const TLanes*>( values ); }
inline TLanes& LanesAt( float* values ) { return *reinterpret_cast<TLanes*>( values ); }

// The least count from this one on that fills whole lanes.
constexpr int FillLanes( int count ) { return ( count + LaneCount - 1 ) / LaneCount * LaneCount; }

inline float SumOfLanes( const TLanes& lanes )
{
	const auto eight = __builtin_shufflevector( lanes, lanes, 0, 1, 2, 3, 4, 5, 6, 7 )
		+ __builtin_shufflevector( lanes, lanes, 8, 9, 10, 11, 12, 13, 14, 15 );
	const auto four = __builtin_shufflevector( eight, eight, 0, 1, 2, 3 ) + __builtin_shufflevector( eight, eight, 4, 5, 6, 7 );
	return ( four[0] + four[2] ) + ( four[1] + four[3] );
}
