// A small convolutional network that tells to which class a gray picture belongs. The picture has one size, given by
// the network; black is 1 and white 0. Beside it the network may take a few numbers about the picture, which join the
// input of the first fully connected layer.
//
// Once made or loaded, a network is only read: any number of threads may use it.
#pragma once
#include <CnnGrapheme/LayerLoops.h>
#include <VellObjects/Archive.h>
#include <VellObjects/Array.h>
#include <cstdint>

struct CNetworkLayer {
	TNetworkLayerKind Kind = NLK_FullyConnected;
	bool IsRectified = false;			// negative answers become 0
	int32_t OutputCount = 0;			// maps of a convolution, neurons of a full connection; pooling keeps its maps
	int32_t Side = 0;					// of the convolution's kernel, which is odd, or of the pooled square
	// By output; for each by input map, row and column, or by input neuron. Pooling has neither.
	VObj::CArray<float> Weights;
	VObj::CArray<float> Biases;
};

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

	// The picture row by row, and the extra numbers. Gives a score for every class: the logarithm of how probable it is beside
	// the others.
	void Classify( const float* picture, const float* extras, VObj::CArray<float>& scores ) const;

	void Serialize( VObj::CArchive& );

private:
	int32_t height = 0;
	int32_t width = 0;
	int32_t extraCount = 0;
	VObj::CArray<CNetworkLayer> layers;
	int classCount = 0;
	// What the loops need, made from the layers.
	VObj::CArray<CLayerMaps> maps;				// the input of each layer, and the answers
	VObj::CArray<CLayerPlan> plans;
	int bufferSize = 0;							// that any maps take

	bool Measure();
	void MakePlans();
};
