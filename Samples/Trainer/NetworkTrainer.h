// Teaches a convolutional network by examples: after each batch of them, every weight goes a small step in the
// direction that would have made the right classes more probable.
#pragma once
#include <CnnGrapheme/ConvolutionalNetwork.h>
#include <random>

class CNetworkTrainer {
public:
	// The layers have their kinds, sides and output counts; their weights are made here.
	CNetworkTrainer( int height, int width, VObj::CArray<CNetworkLayer> layers, std::mt19937& random );

	// The picture row by row, and what the network should answer.
	void AddExample( const float* picture, const VObj::CArray<float>& probabilities );
	// Ends a batch.
	void ChangeWeights( float rate );

	CConvolutionalNetwork GetNetwork() const;

private:
	struct CShape {
		int Maps;
		int Height;
		int Width;

		int MapSize() const { return Height * Width; }
		int Count() const { return Maps * MapSize(); }
	};

	// Numbers that are learned. Each remembers how its gradient has been of late: its mean and its mean square.
	struct CWeights {
		VObj::CArray<float> Gradients;
		VObj::CArray<float> Means;
		VObj::CArray<float> Squares;

		void Change( VObj::CArray<float>& values, float rate, int exampleCount, int step );
	};

	class CLayer {
	public:
		CNetworkLayer Parameters;
		CShape Input;
		CShape Output;
		VObj::CArray<float> Values;				// of the example
		VObj::CArray<float> Errors;				// what each value should change by, with the opposite sign
		CWeights Weights;
		CWeights Biases;

		CLayer( CNetworkLayer parameters, const CShape& input, std::mt19937& random );

		void Forward( const float* input );
		// Adds to the gradients, and to the errors of the input unless there are none.
		void Backward( const float* input, float* inputErrors );

	private:
		VObj::CArray<int> greatest;				// of pooling: which input each value is

		void convolveBack( const float* input, float* inputErrors );
		void pool( const float* input );
		void connect( const float* input );
		void connectBack( const float* input, float* inputErrors );
	};

	const int height;
	const int width;
	std::mt19937& random;
	VObj::CArray<CLayer> layers;
	VObj::CArray<float> keptValues;				// 0 for those that are left out, see leaveOutValues
	int exampleCount = 0;						// in the batch
	int step = 0;

	void leaveOutValues( CLayer& );
};
