// A small convolutional network that tells to which class a gray picture belongs. The picture has one size, given by
// the network; black is 1 and white 0. Beside it the network may take a few numbers about the picture, which join the
// input of the first fully connected layer.
//
// Once made or loaded, a network is only read: any number of threads may use it.
#pragma once
#include <VellObjects/Archive.h>
#include <VellObjects/Array.h>
#include <cstdint>

enum TNetworkLayerKind : uint8_t {
	NLK_Convolution = 0,		// maps of the same size; outside the picture everything is 0
	NLK_MaxPooling = 1,			// the greatest of each square; incomplete ones at the right and the bottom are dropped
	NLK_FullyConnected = 2
};

struct CNetworkLayer {
	TNetworkLayerKind Kind = NLK_FullyConnected;
	bool IsRectified = false;			// negative answers become 0
	int32_t OutputCount = 0;			// maps of a convolution, neurons of a full connection; pooling keeps its maps
	int32_t Side = 0;					// of the convolution's kernel, which is odd, or of the pooled square
	// By output; for each by input map, row and column, or by input neuron. Pooling has neither.
	VObj::CArray<float> Weights;
	VObj::CArray<float> Biases;
};

// What a convolution makes of maps of this size, before it is rectified.
void Convolve( const CNetworkLayer&, int height, int width, const float* input, float* output );

class CConvolutionalNetwork {
public:
	// Empty, to be loaded.
	CConvolutionalNetwork() = default;
	// Layers that don't fit each other are an internal error. The last one gives a number for each class.
	CConvolutionalNetwork( int height, int width, int extraCount, VObj::CArray<CNetworkLayer> layers );

	int Height() const { return height; }
	int Width() const { return width; }
	int ExtraCount() const { return extraCount; }
	int ClassCount() const { return classCount; }
	const VObj::CArray<CNetworkLayer>& Layers() const { return layers; }

	// The picture row by row, and the extra numbers. Gives the probability of every class.
	void Classify( const float* picture, const float* extras, VObj::CArray<float>& probabilities ) const;

	void Serialize( VObj::CArchive& );

private:
	int32_t height = 0;
	int32_t width = 0;
	int32_t extraCount = 0;
	VObj::CArray<CNetworkLayer> layers;
	int classCount = 0;
	int bufferSize = 0;			// the most numbers that go from one layer to the next

	bool measure();
};
