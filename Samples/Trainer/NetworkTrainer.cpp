#include "NetworkTrainer.h"
#include "Lanes.h"
#include <ZephML/Probabilities.h>
#include <algorithm>
#include <array>
#include <cmath>
#include <cstring>

namespace {

constexpr int passCount = 8;
constexpr float keptShare = 0.8f;		// of the values of the last maps, in training

struct CShape {
	int Size;							// of the square maps
	int Maps;

	int Points() const { return Size * Size; }
	int Count() const { return Points() * Maps; }
};

// To be added to sums: so many times a list of values.
struct CTerm {
	const float* Values;
	float Factor;
};

// The sums stay in registers until all terms are added.
template<int StepCount>
void AddSomeOfTerms( float* sums, std::span<const CTerm> terms, int first )
{
	TLanes steps[StepCount];
#pragma GCC unroll 8
	for( int i = 0; i < StepCount; i++ ) {
		steps[i] = LanesAt( sums + first + i * LaneCount );
	}
	for( const CTerm& term : terms ) {
#pragma GCC unroll 8
		for( int i = 0; i < StepCount; i++ ) {
			steps[i] += term.Factor * LanesAt( term.Values + first + i * LaneCount );
		}
	}
#pragma GCC unroll 8
	for( int i = 0; i < StepCount; i++ ) {
		LanesAt( sums + first + i * LaneCount ) = steps[i];
	}
}

// The count fills whole lanes.
void AddTerms( float* sums, std::span<const CTerm> terms, int count )
{
	constexpr int stepsAtOnce = 8;
	int first = 0;
	for( ; first + stepsAtOnce * LaneCount <= count; first += stepsAtOnce * LaneCount ) {
		AddSomeOfTerms<stepsAtOnce>( sums, terms, first );
	}
	for( ; first + 2 * LaneCount <= count; first += 2 * LaneCount ) {
		AddSomeOfTerms<2>( sums, terms, first );
	}
	if( first < count ) {
		AddSomeOfTerms<1>( sums, terms, first );
	}
}

} // namespace

// A window ends with the extra numbers, if the layer takes them, and a 1, whose weight is the bias. It is filled up with zeros.
struct CNetworkTrainer::CLayer {
	CNetworkLayer Form;					// without weights
	CShape Input;
	CShape Output;
	int ExtraCount = 0;
	int WindowSide = 0;
	int WindowLength = 0;				// 0 for pooling
	size_t KnownWeightCount = 0;		// the first ones, which came with the form and stay as they are
	std::vector<float> Weights;			// a window for each map of the output
	std::vector<float> Columns;			// the same by the places of a window, each with whole lanes of maps
	std::vector<float> Means;			// how the gradient of each weight has been of late
	std::vector<float> Squares;			// and its square

	CLayer( const CNetworkLayer&, const CShape& input, int extraCount, std::mt19937& );

	int ExtraPlace() const { return WindowSide * WindowSide * Input.Maps; }
	int BiasPlace() const { return ExtraPlace() + ExtraCount; }
	// The operation gets each stretch of the input that lies in a point's window: its places in the window and in the input,
	// and its length.
	template<class TOperation>
	void ForEachStretch( int point, TOperation ) const;
	void ChangeWeights( std::span<const float> gradients, float rate, int step );
	CNetworkLayer Export() const;

private:
	std::vector<int> ExportedPlaces() const;
	void TakeKnownWeights();
	void FillColumns();
};

CNetworkTrainer::CLayer::CLayer( const CNetworkLayer& form, const CShape& input, int extraCount, std::mt19937& random ) :
	Form( form ), Input( input ), ExtraCount( extraCount )
{
	if( Form.Kind == NLK_MaxPooling ) {
		Output = { Input.Size / Form.Side, Input.Maps };
		return;
	}
	const bool isConvolution = Form.Kind == NLK_Convolution;
	Output = { isConvolution ? Input.Size : 1, Form.OutputCount };
	WindowSide = isConvolution ? Form.Side : Input.Size;
	WindowLength = FillLanes( BiasPlace() + 1 );
	Weights = Means = Squares = std::vector<float>( Output.Maps * WindowLength );
	std::normal_distribution<float> weight( 0, std::sqrt( 2 / static_cast<float>( BiasPlace() ) ) );
	for( int map = 0; map < Output.Maps; map++ ) {
		std::generate_n( &Weights[map * WindowLength], BiasPlace(), [&] { return weight( random ); } );
	}
	TakeKnownWeights();
	Columns.resize( WindowLength * FillLanes( Output.Maps ) );
	FillColumns();
}

// Of a window's weights, in the order of the network, which has the points of each map together.
std::vector<int> CNetworkTrainer::CLayer::ExportedPlaces() const
{
	std::vector<int> places;
	for( int map = 0; map < Input.Maps; map++ ) {
		for( int place = map; place < ExtraPlace(); place += Input.Maps ) {
			places.push_back( place );
		}
	}
	for( int place = ExtraPlace(); place < BiasPlace(); place++ ) {
		places.push_back( place );
	}
	return places;
}

// Neurons that were added to the layer before stand behind its others, and give nothing to those that have their weights.
void CNetworkTrainer::CLayer::TakeKnownWeights()
{
	const std::vector<int> places = ExportedPlaces();
	const size_t knownCount = Form.Biases.size();
	KnownWeightCount = knownCount * WindowLength;
	std::fill_n( Weights.begin(), KnownWeightCount, 0.f );
	for( size_t map = 0; map < knownCount; map++ ) {
		float* const window = &Weights[map * WindowLength];
		const size_t count = Form.Weights.size() / knownCount;
		for( size_t i = 0; i < count; i++ ) {
			window[places[i]] = Form.Weights[map * count + i];
		}
		window[BiasPlace()] = Form.Biases[map];
	}
	Form.Weights.clear();
	Form.Biases.clear();
}

void CNetworkTrainer::CLayer::FillColumns()
{
	const int pitch = FillLanes( Output.Maps );
	for( int place = 0; place < WindowLength; place++ ) {
		for( int map = 0; map < Output.Maps; map++ ) {
			Columns[place * pitch + map] = Weights[map * WindowLength + place];
		}
	}
}

template<class TOperation>
void CNetworkTrainer::CLayer::ForEachStretch( int point, TOperation operation ) const
{
	const int margin = Form.Kind == NLK_Convolution ? WindowSide / 2 : 0;
	const int top = point / Output.Size - margin;
	const int left = point % Output.Size - margin;
	const int first = std::max( left, 0 );
	const int length = ( std::min( left + WindowSide, Input.Size ) - first ) * Input.Maps;
	for( int y = std::max( top, 0 ); y < std::min( top + WindowSide, Input.Size ); y++ ) {
		operation( ( ( y - top ) * WindowSide + first - left ) * Input.Maps, ( y * Input.Size + first ) * Input.Maps, length );
	}
}

// A step is as long as the gradient has been steady. All weights shrink a little, so only those stay that are needed.
void CNetworkTrainer::CLayer::ChangeWeights( std::span<const float> gradients, float rate, int step )
{
	constexpr float meanMemory = 0.9f;
	constexpr float squareMemory = 0.999f;
	constexpr float smallest = 1e-6f;
	constexpr float shrinking = 0.03f;
	const float meanShare = 1 - std::pow( meanMemory, static_cast<float>( step ) );
	const float squareShare = 1 - std::pow( squareMemory, static_cast<float>( step ) );
	for( size_t i = KnownWeightCount; i < Weights.size(); i++ ) {
		// What fades away without end would become too small for the processor's fast arithmetic.
		const float mean = Means[i] + ( 1 - meanMemory ) * ( gradients[i] - Means[i] );
		Means[i] = std::abs( mean ) < smallest * smallest ? 0 : mean;
		Squares[i] += ( 1 - squareMemory ) * ( gradients[i] * gradients[i] + smallest * smallest - Squares[i] );
		Weights[i] -= rate * ( Means[i] / meanShare / std::sqrt( Squares[i] / squareShare ) + shrinking * Weights[i] );
	}
	FillColumns();
}

CNetworkLayer CNetworkTrainer::CLayer::Export() const
{
	CNetworkLayer layer = Form;
	const std::vector<int> places = ExportedPlaces();
	for( size_t window = 0; window < Weights.size(); window += WindowLength ) {
		for( const int place : places ) {
			layer.Weights.push_back( Weights[window + place] );
		}
		layer.Biases.push_back( Weights[window + BiasPlace()] );
	}
	return layer;
}

// Takes examples through the layers, and their errors back.
class CNetworkTrainer::CPass {
public:
	CPass( const std::vector<CLayer>&, int extraCount, int seed );

	// Replaces the gradients by those of these examples.
	void Learn( const TExampleSource&, int firstExample, int count );
	std::vector<float>& Gradients( size_t layer ) { return stages[layer].Gradients; }

private:
	struct CStage {
		const CLayer& Layer;
		std::vector<float> Values;
		std::vector<float> Errors;				// what each value should change by, with the opposite sign
		std::vector<float> Windows;
		std::vector<float> WindowErrors;		// of one window
		std::vector<int> Places;				// of pooling: which input each value is
		std::vector<CTerm> TermsOfMaps;			// room for what the errors add to the gradients, by maps
		std::vector<CTerm> TermsOfPoint;		// and for what those at one point add to the errors of its window
		std::vector<float> Gradients;

		explicit CStage( const CLayer& );

		void Forward( const float* input, const float* extras );
		// Adds to the gradients, and to the errors of the input unless there are none.
		void Backward( float* inputErrors );
		void Pool( const float* input );
		template<int PointCount>
		void Weigh( int firstPoint );
	};

	std::mt19937 random;
	std::vector<CStage> stages;
	std::vector<float> input;				// the picture and the extra numbers
	std::vector<float> probabilities;

	void LearnExample();
	void LeaveOutValues( std::vector<float>& );
};

CNetworkTrainer::CPass::CStage::CStage( const CLayer& layer ) :
	Layer( layer ), Values( layer.Output.Count() ), Errors( Values ), Windows( layer.Output.Points() * layer.WindowLength ),
	WindowErrors( layer.WindowLength ), Places( Values.size() ), TermsOfMaps( Values.size() ), TermsOfPoint( layer.Output.Maps ),
	Gradients( layer.Weights.size() )
{
	for( size_t window = 0; window < Windows.size(); window += Layer.WindowLength ) {
		Windows[window + Layer.BiasPlace()] = 1;
	}
}

void CNetworkTrainer::CPass::CStage::Pool( const float* input )
{
	const int side = Layer.Form.Side;
	const int maps = Layer.Input.Maps;
	std::ranges::fill( Values, -HUGE_VALF );
	for( int point = 0; point < Layer.Output.Points(); point++ ) {
		const int corner = ( point / Layer.Output.Size * Layer.Input.Size + point % Layer.Output.Size ) * side;
		float* const __restrict values = &Values[point * maps];
		int* const __restrict greatest = &Places[point * maps];
		for( int i = 0; i < side * side; i++ ) {
			const int place = ( corner + i / side * Layer.Input.Size + i % side ) * maps;
			for( int map = 0; map < maps; map++ ) {
				const bool isGreater = input[place + map] > values[map];
				greatest[map] = isGreater ? place + map : greatest[map];
				values[map] = isGreater ? input[place + map] : values[map];
			}
		}
	}
}

// The sums of several points stay in registers until all weights are added.
template<int PointCount>
void CNetworkTrainer::CPass::CStage::Weigh( int firstPoint )
{
	const int maps = Layer.Output.Maps;
	const int length = Layer.WindowLength;
	const int placeCount = Layer.BiasPlace() + 1;
	const float* const windows = &Windows[firstPoint * length];
	for( int map = 0; map < maps; map += LaneCount ) {
		const float* column = &Layer.Columns[map];
		TLanes sums[PointCount] = {};
		for( int place = 0; place < placeCount; place++, column += FillLanes( maps ) ) {
#pragma GCC unroll 16
			for( int i = 0; i < PointCount; i++ ) {
				sums[i] += windows[i * length + place] * LanesAt( column );
			}
		}
#pragma GCC unroll 16
		for( int i = 0; i < PointCount; i++ ) {
			const TLanes answers = sums[i];
			std::memcpy( &Values[( firstPoint + i ) * maps + map], &answers, std::min( maps - map, LaneCount ) * sizeof( float ) );
		}
	}
}

void CNetworkTrainer::CPass::CStage::Forward( const float* input, const float* extras )
{
	constexpr int pointsAtOnce = 6;
	std::ranges::fill( Errors, 0.f );
	if( Layer.Form.Kind == NLK_MaxPooling ) {
		Pool( input );
		return;
	}
	for( int point = 0; point < Layer.Output.Points(); point++ ) {
		float* const window = &Windows[point * Layer.WindowLength];
		Layer.ForEachStretch( point, [=]( int place, int inputPlace, int length )
			{ std::copy_n( input + inputPlace, length, window + place ); } );
	}
	std::copy_n( extras, Layer.ExtraCount, &Windows[Layer.ExtraPlace()] );
	int point = 0;
	for( ; point + pointsAtOnce <= Layer.Output.Points(); point += pointsAtOnce ) {
		Weigh<pointsAtOnce>( point );
	}
	for( ; point < Layer.Output.Points(); point++ ) {
		Weigh<1>( point );
	}
	if( Layer.Form.IsRectified ) {
		std::ranges::transform( Values, Values.begin(), []( float value ) { return value > 0 ? value : 0; } );
	}
}

// Few values have an error: pooling and rectifying pass nothing back to the others.
void CNetworkTrainer::CPass::CStage::Backward( float* inputErrors )
{
	if( Layer.Form.Kind == NLK_MaxPooling ) {
		for( size_t i = 0; inputErrors != nullptr && i < Values.size(); i++ ) {
			inputErrors[Places[i]] = Errors[i];
		}
		return;
	}
	const int length = Layer.WindowLength;
	const int points = Layer.Output.Points();
	const int maps = Layer.Output.Maps;
	const float leastValue = Layer.Form.IsRectified ? 0 : -HUGE_VALF;
	std::vector<int> termCounts( maps );
	std::vector<int> wrongMaps( maps );
	for( int point = 0; point < points; point++ ) {
		const float* const errors = &Errors[point * maps];
		const float* const values = &Values[point * maps];
		int wrongCount = 0;
		for( int map = 0; map < maps; map++ ) {
			wrongMaps[wrongCount] = map;
			wrongCount += ( errors[map] != 0 ) & ( values[map] > leastValue );
		}
		for( int i = 0; i < wrongCount; i++ ) {
			const int map = wrongMaps[i];
			TermsOfMaps[map * points + termCounts[map]++] = { &Windows[point * length], errors[map] };
			TermsOfPoint[i] = { &Layer.Weights[map * length], errors[map] };
		}
		if( inputErrors != nullptr && wrongCount > 0 ) {
			std::ranges::fill( WindowErrors, 0.f );
			AddTerms( WindowErrors.data(), std::span( TermsOfPoint ).first( wrongCount ), length );
			Layer.ForEachStretch( point, [&]( int place, int inputPlace, int count ) {
				float* const target = inputErrors + inputPlace;
				std::transform( target, target + count, &WindowErrors[place], target, std::plus() );
			} );
		}
	}
	for( int map = 0; map < maps; map++ ) {
		AddTerms( &Gradients[map * length], std::span( TermsOfMaps ).subspan( map * points, termCounts[map] ), length );
	}
}

CNetworkTrainer::CPass::CPass( const std::vector<CLayer>& layers, int extraCount, int seed ) :
	random( seed ), stages( layers.begin(), layers.end() ), input( layers.front().Input.Count() + extraCount ),
	probabilities( layers.back().Output.Count() )
{
}

// Others each time, so that nothing behind relies on single ones.
void CNetworkTrainer::CPass::LeaveOutValues( std::vector<float>& values )
{
	for( float& value : values ) {
		value = random() < static_cast<uint32_t>( keptShare * std::mt19937::max() ) ? value / keptShare : 0;
	}
}

void CNetworkTrainer::CPass::LearnExample()
{
	// The values of the last maps are rectified, so one that is left out takes no error.
	const float* const extras = input.data() + stages.front().Layer.Input.Count();
	const auto isLastMap = [this]( size_t i ) { return stages[i].Layer.Output.Size > 1 && stages[i + 1].Layer.Output.Size == 1; };
	for( size_t i = 0; i < stages.size(); i++ ) {
		stages[i].Forward( i == 0 ? input.data() : stages[i - 1].Values.data(), extras );
		if( isLastMap( i ) ) {
			LeaveOutValues( stages[i].Values );
		}
	}
	VObj::CArray<float> answers( stages.back().Values.begin(), stages.back().Values.end() );
	ZephML::ScoresToProbabilities( answers );
	std::ranges::transform( answers, probabilities, stages.back().Errors.begin(), []( float answer, float wanted ) {
		constexpr float negligible = 1e-5f;
		return std::abs( answer - wanted ) < negligible ? 0 : ( answer - wanted ) / BatchSize;
	} );
	for( size_t i = stages.size(); i-- > 0; ) {
		if( isLastMap( i ) ) {
			std::ranges::transform( stages[i].Errors, stages[i].Values, stages[i].Errors.begin(),
				[]( float error, float value ) { return value == 0 ? 0 : error / keptShare; } );
		}
		stages[i].Backward( i == 0 ? nullptr : stages[i - 1].Errors.data() );
	}
}

void CNetworkTrainer::CPass::Learn( const TExampleSource& source, int firstExample, int count )
{
	for( CStage& stage : stages ) {
		std::ranges::fill( stage.Gradients, 0.f );
	}
	for( int example = firstExample; example < firstExample + count; example++ ) {
		std::ranges::fill( input, 0.f );
		std::ranges::fill( probabilities, 0.f );
		source( example, input, probabilities, random );
		LearnExample();
	}
}

CNetworkTrainer::CNetworkTrainer( int pictureSize, int extraCount, const VObj::CArray<CNetworkLayer>& forms ) :
	extraCount( extraCount )
{
	std::mt19937 random;
	CShape shape{ pictureSize, 1 };
	for( const CNetworkLayer& form : forms ) {
		const bool isFirstConnection = form.Kind == NLK_FullyConnected
			&& ( layers.empty() || layers.back().Form.Kind != NLK_FullyConnected );
		shape = layers.emplace_back( form, shape, isFirstConnection ? extraCount : 0, random ).Output;
	}
	for( int i = 0; i < passCount; i++ ) {
		passes.emplace_back( layers, extraCount, i );
	}
}

CNetworkTrainer::~CNetworkTrainer() = default;

void CNetworkTrainer::LearnBatch( const TExampleSource& source, float rate )
{
	constexpr int share = BatchSize / passCount;
	threads.Run( passCount, [&]( int i ) { passes[i].Learn( source, i * share, share ); } );
	step++;
	for( size_t i = 0; i < layers.size(); i++ ) {
		std::vector<float>& sums = passes.front().Gradients( i );
		for( CPass& pass : std::span( passes ).subspan( 1 ) ) {
			AddTerms( sums.data(), std::array{ CTerm{ pass.Gradients( i ).data(), 1 } }, static_cast<int>( sums.size() ) );
		}
		layers[i].ChangeWeights( sums, rate, step );
	}
}

CConvolutionalNetwork CNetworkTrainer::GetNetwork() const
{
	VObj::CArray<CNetworkLayer> exported;
	for( const CLayer& layer : layers ) {
		exported.push_back( layer.Export() );
	}
	const int size = layers.front().Input.Size;
	return CConvolutionalNetwork( size, size, extraCount, std::move( exported ) );
}
