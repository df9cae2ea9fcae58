// The innermost loops of a network, into which nearly all its time goes. They calculate sixteen outputs side by side, with
// the widest vectors that the processor has. Each output has a sum of its own, whose terms are added in a fixed order: so
// the answers are the same on every processor, bit by bit.
#pragma once
#include <VellObjects/Array.h>
#include <cstdint>

enum TNetworkLayerKind : uint8_t {
	NLK_Convolution = 0,		// maps of the same size; outside the picture everything is 0
	NLK_MaxPooling = 1,			// the greatest of each square; incomplete ones at the right and the bottom are dropped
	NLK_FullyConnected = 2
};

// The least count from this one on that fills whole groups.
constexpr int FillGroups( int count, int groupSize ) { return ( count + groupSize - 1 ) / groupSize * groupSize; }

// How the maps between two layers lie in memory. The values of all maps at one point stand together, in whole lanes. Around
// the points is a margin of zeros, as wide as a convolution's windows reach; neighbouring rows share it.
struct CLayerMaps {
	int Count;
	int Height;
	int Width;
	int Margin;
	int Pitch;						// from one point to the next; 1 in the picture itself
	int ExtraCount = 0;				// numbers that follow

	int PlaceOf( int y, int x ) const { return ( ( y + Margin ) * ( Width + Margin ) + x + Margin ) * Pitch; }
	int Size() const { return PlaceOf( Height + Margin, Margin ); }
};

// One layer as the loops take it. What it makes for one point depends on a window: so many places of the input, which lie
// at the same distances from the window's corner for every point.
struct CLayerPlan {
	struct CPoint {
		int Corner;						// in the input
		int Answers;					// in the output
	};
	static constexpr int LaneCount = 16;
	static constexpr int PointsAtOnce = 6;
	static constexpr int PlacesAtOnce = 4;

	TNetworkLayerKind Kind = NLK_FullyConnected;
	bool IsRectified = false;
	int OutputCount = 0;				// at each point, in whole lanes
	VObj::CArray<CPoint> Points;		// in whole groups: the last one may be repeated
	VObj::CArray<int> Places;			// of a full connection in whole groups: the last ones may have weights of 0
	// For each sixteen outputs: their biases, then their weights for each place. Pooling has none.
	VObj::CArray<float> Weights;
};

using TLayerLoop = void( const CLayerPlan&, const float* input, float* output );

// One for each kind of vectors that this processor has, the widest first.
VObj::CArray<TLayerLoop*> GetLayerLoops();
