#include "NetworkTrainer.h"
#include <ZephML/Probabilities.h>
#include <algorithm>
#include <cmath>
#include <functional>

void CNetworkTrainer::CWeights::Change( VObj::CArray<float>& values, float rate, int exampleCount, int step )
{
	constexpr float meanMemory = 0.9f;
	constexpr float squareMemory = 0.999f;
	constexpr float smallest = 1e-8f;
	const float meanShare = 1 - std::pow( meanMemory, static_cast<float>( step ) );
	const float squareShare = 1 - std::pow( squareMemory, static_cast<float>( step ) );
	for( size_t i = 0; i < values.size(); i++ ) {
		const float gradient = std::exchange( Gradients[i], 0.f ) / static_cast<float>( exampleCount );
		Means[i] += ( 1 - meanMemory ) * ( gradient - Means[i] );
		Squares[i] += ( 1 - squareMemory ) * ( gradient * gradient - Squares[i] );
		values[i] -= rate * Means[i] / meanShare / ( std::sqrt( Squares[i] / squareShare ) + smallest );
	}
}

CNetworkTrainer::CLayer::CLayer( CNetworkLayer parameters, const CShape& input, std::mt19937& random ) :
	Parameters( std::move( parameters ) ), Input( input )
{
	int inputsOfOutput = 0;
	switch( Parameters.Kind ) {
		case NLK_Convolution:
			Output = { Parameters.OutputCount, Input.Height, Input.Width };
			inputsOfOutput = Input.Maps * Parameters.Side * Parameters.Side;
			break;
		case NLK_MaxPooling:
			Output = { Input.Maps, Input.Height / Parameters.Side, Input.Width / Parameters.Side };
			greatest.resize( Output.Count() );
			break;
		case NLK_FullyConnected:
			Output = { Parameters.OutputCount, 1, 1 };
			inputsOfOutput = Input.Count();
			break;
	}
	Values.resize( Output.Count() );
	Errors.resize( Output.Count() );
	if( inputsOfOutput == 0 ) {
		return;
	}
	Parameters.Biases.resize( Parameters.OutputCount );
	Parameters.Weights.resize( Parameters.OutputCount * inputsOfOutput );
	std::normal_distribution<float> weight( 0, std::sqrt( 2 / static_cast<float>( inputsOfOutput ) ) );
	for( float& value : Parameters.Weights ) {
		value = weight( random );
	}
	for( auto [learned, count] : { std::pair( &Weights, Parameters.Weights.size() ),
		std::pair( &Biases, Parameters.Biases.size() ) } )
	{
		learned->Gradients.resize( count );
		learned->Means.resize( count );
		learned->Squares.resize( count );
	}
}

// Few points have an error: pooling and rectifying pass nothing back to the others.
void CNetworkTrainer::CLayer::convolveBack( const float* input, float* inputErrors )
{
	const int side = Parameters.Side;
	const int margin = side / 2;
	for( int point = 0; point < Output.Count(); point++ ) {
		const float error = Errors[point];
		if( error == 0 ) {
			continue;
		}
		const int map = point / Output.MapSize();
		const int top = point % Output.MapSize() / Output.Width - margin;
		const int left = point % Output.Width - margin;
		Biases.Gradients[map] += error;
		for( int inputMap = 0; inputMap < Input.Maps; inputMap++ ) {
			for( int y = std::max( 0, -top ); y < std::min( side, Input.Height - top ); y++ ) {
				const int weights = ( ( map * Input.Maps + inputMap ) * side + y ) * side;
				const int row = inputMap * Input.MapSize() + ( top + y ) * Input.Width + left;
				for( int x = std::max( 0, -left ); x < std::min( side, Input.Width - left ); x++ ) {
					Weights.Gradients[weights + x] += error * input[row + x];
					if( inputErrors != nullptr ) {
						inputErrors[row + x] += error * Parameters.Weights[weights + x];
					}
				}
			}
		}
	}
}

void CNetworkTrainer::CLayer::pool( const float* input )
{
	const int side = Parameters.Side;
	for( int i = 0; i < Output.Count(); i++ ) {
		const int map = i / Output.MapSize();
		const int y = i % Output.MapSize() / Output.Width * side;
		const int x = i % Output.Width * side;
		const int corner = map * Input.MapSize() + y * Input.Width + x;
		greatest[i] = corner;
		for( int k = 1; k < side * side; k++ ) {
			const int place = corner + k / side * Input.Width + k % side;
			if( input[place] > input[greatest[i]] ) {
				greatest[i] = place;
			}
		}
		Values[i] = input[greatest[i]];
	}
}

void CNetworkTrainer::CLayer::connect( const float* input )
{
	const float* weight = Parameters.Weights.data();
	for( int output = 0; output < Output.Count(); output++ ) {
		float sum = Parameters.Biases[output];
		for( int i = 0; i < Input.Count(); i++ ) {
			sum += *weight++ * input[i];
		}
		Values[output] = sum;
	}
}

void CNetworkTrainer::CLayer::connectBack( const float* input, float* inputErrors )
{
	int weight = 0;
	for( int output = 0; output < Output.Count(); output++ ) {
		const float error = Errors[output];
		Biases.Gradients[output] += error;
		for( int i = 0; i < Input.Count(); i++, weight++ ) {
			Weights.Gradients[weight] += error * input[i];
			if( inputErrors != nullptr ) {
				inputErrors[i] += error * Parameters.Weights[weight];
			}
		}
	}
}

void CNetworkTrainer::CLayer::Forward( const float* input )
{
	switch( Parameters.Kind ) {
		case NLK_Convolution:
			Convolve( Parameters, Input.Height, Input.Width, input, Values.data() );
			break;
		case NLK_MaxPooling:
			pool( input );
			break;
		case NLK_FullyConnected:
			connect( input );
			break;
	}
	if( Parameters.IsRectified ) {
		for( float& value : Values ) {
			value = std::max( value, 0.f );
		}
	}
	std::fill( Errors.begin(), Errors.end(), 0.f );
}

void CNetworkTrainer::CLayer::Backward( const float* input, float* inputErrors )
{
	if( Parameters.IsRectified ) {
		for( size_t i = 0; i < Values.size(); i++ ) {
			if( Values[i] <= 0 ) {
				Errors[i] = 0;
			}
		}
	}
	switch( Parameters.Kind ) {
		case NLK_Convolution:
			convolveBack( input, inputErrors );
			break;
		case NLK_MaxPooling:
			for( size_t i = 0; i < Errors.size(); i++ ) {
				inputErrors[greatest[i]] += Errors[i];
			}
			break;
		case NLK_FullyConnected:
			connectBack( input, inputErrors );
			break;
	}
}

CNetworkTrainer::CNetworkTrainer( int height, int width, VObj::CArray<CNetworkLayer> parameters,
		std::mt19937& random ) :
	height( height ), width( width ), random( random )
{
	CShape shape{ 1, height, width };
	for( CNetworkLayer& layer : parameters ) {
		layers.emplace_back( std::move( layer ), shape, random );
		shape = layers.back().Output;
	}
}

// Leaves out some values of the layer, others each time, so that nothing behind relies on single ones.
void CNetworkTrainer::leaveOutValues( CLayer& layer )
{
	constexpr float share = 0.3f;
	std::bernoulli_distribution isLeftOut( share );
	keptValues.resize( layer.Values.size() );
	for( size_t i = 0; i < keptValues.size(); i++ ) {
		keptValues[i] = isLeftOut( random ) ? 0 : 1 / ( 1 - share );
		layer.Values[i] *= keptValues[i];
	}
}

void CNetworkTrainer::AddExample( const float* picture, const VObj::CArray<float>& probabilities )
{
	const auto input = [&]( size_t layer ) { return layer == 0 ? picture : layers[layer - 1].Values.data(); };
	const auto isLastMap = [&]( size_t layer ) {
		return layers[layer].Parameters.Kind != NLK_FullyConnected
			&& layers[layer + 1].Parameters.Kind == NLK_FullyConnected;
	};
	for( size_t i = 0; i < layers.size(); i++ ) {
		layers[i].Forward( input( i ) );
		if( isLastMap( i ) ) {
			leaveOutValues( layers[i] );
		}
	}
	layers.back().Errors = layers.back().Values;
	ZephML::ScoresToProbabilities( layers.back().Errors );
	std::ranges::transform( layers.back().Errors, probabilities, layers.back().Errors.begin(), std::minus() );
	for( size_t i = layers.size(); i-- > 0; ) {
		if( isLastMap( i ) ) {
			std::transform( keptValues.begin(), keptValues.end(), layers[i].Errors.begin(), layers[i].Errors.begin(),
				std::multiplies() );
		}
		layers[i].Backward( input( i ), i == 0 ? nullptr : layers[i - 1].Errors.data() );
	}
	exampleCount++;
}

void CNetworkTrainer::ChangeWeights( float rate )
{
	step++;
	for( CLayer& layer : layers ) {
		layer.Weights.Change( layer.Parameters.Weights, rate, exampleCount, step );
		layer.Biases.Change( layer.Parameters.Biases, rate, exampleCount, step );
	}
	exampleCount = 0;
}

CConvolutionalNetwork CNetworkTrainer::GetNetwork() const
{
	VObj::CArray<CNetworkLayer> parameters;
	for( const CLayer& layer : layers ) {
		parameters.push_back( layer.Parameters );
	}
	return CConvolutionalNetwork( height, width, 0, std::move( parameters ) );
}
