// Teaches a convolutional network by examples: after each batch of them, every weight goes a small step in the
// direction that would have made the right classes more probable.
//
// Here the values of all maps at one point stand together. Then a convolution is, at each point, a full connection to
// the window around it, and a full connection is a convolution with one point, whose window is its whole input.
#pragma once
#include "Parallel.h"
#include <CnnGrapheme/ConvolutionalNetwork.h>
#include <functional>
#include <random>
#include <span>
#include <vector>

class CNetworkTrainer {
public:
	static constexpr int BatchSize = 128;

	// Fills in an example of the batch, the picture row by row and then the extra numbers, and what the network should
	// answer. Both are all 0 before. Several threads call it at once.
	using TExampleSource =
		std::function<void( int example, std::span<float> input, std::span<float> probabilities, std::mt19937& )>;

	// For square pictures. The layers have their kinds, sides and output counts; their weights are made here. Those of a
	// network may come with theirs and more neurons: then only the added ones learn.
	CNetworkTrainer( int pictureSize, int extraCount, const VObj::CArray<CNetworkLayer>& );
	~CNetworkTrainer();

	void LearnBatch( const TExampleSource&, float rate );

	CConvolutionalNetwork GetNetwork() const;

private:
	struct CLayer;
	class CPass;

	const int extraCount;
	std::vector<CLayer> layers;
	std::vector<CPass> passes;				// each takes an equal part of a batch
	int step = 0;
	CThreads threads;
};
