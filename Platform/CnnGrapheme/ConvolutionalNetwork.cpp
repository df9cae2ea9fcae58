#include <CnnGrapheme/ConvolutionalNetwork.h>
#include <ZephML/Probabilities.h>
#include <algorithm>
#include <cmath>
#include <cstring>
#include <span>

namespace {

constexpr int64_t maxSide = 256;
constexpr int64_t maxCount = 1 << 22;			// of the numbers between two layers and of the weights of one
constexpr int maxLayerCount = 64;
// Inputs are about 1. Weights with which much greater ones could leave the range of a float are damaged.
constexpr double maxInput = 1e5;
constexpr double maxAnswer = 1e37;

// What a layer passes on: maps of equal size. Neurons are maps of one point.
struct CShape {
	int64_t Maps;
	int64_t Height;
	int64_t Width;

	int64_t Count() const { return Maps * Height * Width; }
};

bool areFinite( const VObj::CArray<float>& values )
{
	return std::all_of( values.begin(), values.end(), []( float value ) { return std::isfinite( value ); } );
}

bool hasWeights( const CNetworkLayer& layer, int64_t inputs )
{
	return 1 <= layer.OutputCount && layer.OutputCount <= maxCount && inputs * layer.OutputCount <= maxCount
		&& static_cast<int64_t>( layer.Weights.size() ) == inputs * layer.OutputCount
		&& layer.Biases.size() == static_cast<size_t>( layer.OutputCount )
		&& areFinite( layer.Weights ) && areFinite( layer.Biases );
}

// Whether the layer can take such maps.
bool takesShape( const CNetworkLayer& layer, const CShape& shape )
{
	switch( layer.Kind ) {
		case NLK_Convolution:
			return 1 <= layer.Side && layer.Side <= maxSide && layer.Side % 2 == 1
				&& shape.Maps * ( shape.Height + layer.Side ) * ( shape.Width + layer.Side ) <= maxCount
				&& hasWeights( layer, shape.Maps * layer.Side * layer.Side );
		case NLK_MaxPooling:
			return 1 <= layer.Side && layer.Side <= std::min( shape.Height, shape.Width )
				&& layer.Weights.empty() && layer.Biases.empty();
		case NLK_FullyConnected:
			return hasWeights( layer, shape.Count() );
	}
	return false;
}

CShape shapeAfter( const CNetworkLayer& layer, const CShape& shape )
{
	switch( layer.Kind ) {
		case NLK_Convolution:
			return { layer.OutputCount, shape.Height, shape.Width };
		case NLK_MaxPooling:
			return { shape.Maps, shape.Height / layer.Side, shape.Width / layer.Side };
		default:
			return { layer.OutputCount, 1, 1 };
	}
}

// No answer of the layer is greater in magnitude, when none of its inputs is greater than the bound.
double boundAfter( const CNetworkLayer& layer, double bound )
{
	if( layer.Kind == NLK_MaxPooling ) {
		return bound;
	}
	double result = 0;
	auto weight = layer.Weights.begin();
	for( const float bias : layer.Biases ) {
		double sum = std::abs( bias );
		for( const auto end = weight + layer.Weights.size() / layer.Biases.size(); weight != end; ++weight ) {
			sum += std::abs( *weight ) * bound;
		}
		result = std::max( result, sum );
	}
	return result;
}

// Four numbers that the processor takes in one step.
using TQuad = float __attribute__(( vector_size( 16 ), aligned( 4 ) ));
constexpr int quadCount = 8;
constexpr int blockSize = 4 * quadCount;

// The answers of one kernel at so many neighbouring points, which stay in registers until all weights are added.
void convolveBlock( const float* corner, std::span<const int> offsets, const float* kernel, float bias, float* output )
{
	TQuad sums[quadCount];
	std::fill_n( sums, quadCount, TQuad{ bias, bias, bias, bias } );
	for( const int offset : offsets ) {
		const TQuad* const values = reinterpret_cast<const TQuad*>( corner + offset );
		const float weight = *kernel++;
#pragma GCC unroll 8
		for( int i = 0; i < quadCount; i++ ) {
			sums[i] += weight * values[i];
		}
	}
	std::memcpy( output, sums, sizeof( sums ) );
}

void pool( const CNetworkLayer& layer, const CShape& shape, const float* input, float* output )
{
	const int side = layer.Side;
	const int height = static_cast<int>( shape.Height );
	const int width = static_cast<int>( shape.Width );
	for( int map = 0; map < shape.Maps; map++, input += height * width ) {
		for( int y = 0; y + side <= height; y += side ) {
			for( int x = 0; x + side <= width; x += side ) {
				const float* const corner = input + y * width + x;
				float greatest = *corner;
				for( int row = 0; row < side; row++ ) {
					for( int column = 0; column < side; column++ ) {
						const float value = corner[row * width + column];
						greatest = greatest < value ? value : greatest;
					}
				}
				*output++ = greatest;
			}
		}
	}
}

void connect( const CNetworkLayer& layer, const CShape& shape, const float* input, float* output )
{
	const int count = static_cast<int>( shape.Count() );
	const float* weight = layer.Weights.data();
	for( const float bias : layer.Biases ) {
		// Four sums at a time, as one would make every addition wait for the one before.
		TQuad sums{ bias, 0, 0, 0 };
		int i = 0;
		for( ; i + 4 <= count; i += 4 ) {
			sums += *reinterpret_cast<const TQuad*>( weight + i ) * *reinterpret_cast<const TQuad*>( input + i );
		}
		for( ; i < count; i++ ) {
			sums[0] += weight[i] * input[i];
		}
		*output++ = ( sums[0] + sums[1] ) + ( sums[2] + sums[3] );
		weight += count;
	}
}

// Without a branch for each value: nothing foretells their signs.
void rectify( float* values, int count )
{
	int i = 0;
	for( ; i + 4 <= count; i += 4 ) {
		TQuad& quad = *reinterpret_cast<TQuad*>( values + i );
		quad = quad < 0 ? 0 : quad;
	}
	for( ; i < count; i++ ) {
		values[i] = std::max( values[i], 0.f );
	}
}

void serializeLayer( VObj::CArchive& archive, CNetworkLayer& layer )
{
	archive.Serialize( layer.Kind );
	archive.Serialize( layer.IsRectified );
	archive.Serialize( layer.OutputCount );
	archive.Serialize( layer.Side );
	for( VObj::CArray<float>* values : { &layer.Weights, &layer.Biases } ) {
		if( archive.IsLoading() ) {
			values->resize( archive.ReadCount( sizeof( float ) ) );
			archive.Read( values->data(), static_cast<int>( values->size() * sizeof( float ) ) );
		} else {
			archive.Write( static_cast<int32_t>( values->size() ) );
			archive.Write( values->data(), static_cast<int>( values->size() * sizeof( float ) ) );
		}
	}
}

} // namespace

// With a margin of zeros around each map, a weight lies at the same offset from every point, and the rows of a map can
// be taken as one long row. What is calculated for the margins is dropped.
void Convolve( const CNetworkLayer& layer, int height, int width, const float* input, float* output )
{
	const int side = layer.Side;
	const int margin = side / 2;
	const int kernelSize = static_cast<int>( layer.Weights.size() ) / layer.OutputCount;
	const int mapCount = kernelSize / ( side * side );
	const int pitch = width + margin;				// two rows share the margin between them
	const int mapSize = ( height + 2 * margin ) * pitch + margin;

	VObj::CArray<float> padded( mapCount * mapSize + blockSize );
	VObj::CArray<int> offsets;
	offsets.reserve( kernelSize );
	for( int map = 0; map < mapCount; map++ ) {
		for( int y = 0; y < height; y++, input += width ) {
			std::copy_n( input, width, &padded[map * mapSize + ( y + margin ) * pitch + margin] );
		}
		for( int y = 0; y < side; y++ ) {
			for( int x = 0; x < side; x++ ) {
				offsets.push_back( map * mapSize + y * pitch + x );
			}
		}
	}

	const int length = height * pitch - margin;
	VObj::CArray<float> answers( length + blockSize );
	for( int map = 0; map < layer.OutputCount; map++ ) {
		for( int i = 0; i < length; i += blockSize ) {
			convolveBlock( &padded[i], offsets, &layer.Weights[map * kernelSize], layer.Biases[map], &answers[i] );
		}
		for( int y = 0; y < height; y++, output += width ) {
			std::copy_n( &answers[y * pitch], width, output );
		}
	}
}

CConvolutionalNetwork::CConvolutionalNetwork( int height, int width, int extraCount,
		VObj::CArray<CNetworkLayer> layers ) :
	height( height ), width( width ), extraCount( extraCount ), layers( std::move( layers ) )
{
	VObj::Verify( measure() );
}

bool CConvolutionalNetwork::measure()
{
	if( height < 1 || height > maxSide || width < 1 || width > maxSide || extraCount < 0 || extraCount > maxSide ) {
		return false;
	}
	CShape shape{ 1, height, width };
	int64_t greatest = shape.Count();
	double bound = maxInput;
	bool areExtrasTaken = extraCount == 0;
	for( const CNetworkLayer& layer : layers ) {
		if( layer.Kind == NLK_FullyConnected && !areExtrasTaken ) {
			shape = { shape.Count() + extraCount, 1, 1 };
			greatest = std::max( greatest, shape.Count() );
			areExtrasTaken = true;
		}
		if( !takesShape( layer, shape ) ) {
			return false;
		}
		shape = shapeAfter( layer, shape );
		bound = std::max( boundAfter( layer, bound ), maxInput );
		if( shape.Count() > maxCount || bound > maxAnswer ) {
			return false;
		}
		greatest = std::max( greatest, shape.Count() );
	}
	classCount = static_cast<int>( shape.Maps );
	bufferSize = static_cast<int>( greatest );
	return areExtrasTaken && !layers.empty() && layers.size() <= maxLayerCount
		&& layers.back().Kind == NLK_FullyConnected;
}

void CConvolutionalNetwork::Classify( const float* picture, const float* extras,
	VObj::CArray<float>& probabilities ) const
{
	VObj::Verify( classCount > 0 );
	VObj::CArray<float> input( bufferSize );
	VObj::CArray<float> output( bufferSize );
	CShape shape{ 1, height, width };
	std::copy_n( picture, shape.Count(), input.data() );
	bool areExtrasTaken = extraCount == 0;
	for( const CNetworkLayer& layer : layers ) {
		switch( layer.Kind ) {
			case NLK_Convolution:
				Convolve( layer, static_cast<int>( shape.Height ), static_cast<int>( shape.Width ), input.data(),
					output.data() );
				break;
			case NLK_MaxPooling:
				pool( layer, shape, input.data(), output.data() );
				break;
			case NLK_FullyConnected:
				if( !areExtrasTaken ) {
					std::copy_n( extras, extraCount, input.data() + shape.Count() );
					shape = { shape.Count() + extraCount, 1, 1 };
					areExtrasTaken = true;
				}
				connect( layer, shape, input.data(), output.data() );
				break;
		}
		shape = shapeAfter( layer, shape );
		if( layer.IsRectified ) {
			rectify( output.data(), static_cast<int>( shape.Count() ) );
		}
		std::swap( input, output );
	}
	probabilities.assign( input.begin(), input.begin() + classCount );
	ZephML::ScoresToProbabilities( probabilities );
}

void CConvolutionalNetwork::Serialize( VObj::CArchive& archive )
{
	archive.SerializeVersion( 0 );
	archive.Serialize( height );
	archive.Serialize( width );
	archive.Serialize( extraCount );
	if( archive.IsLoading() ) {
		constexpr int minLayerSize = 18;
		layers.clear();
		layers.resize( archive.ReadCount( minLayerSize ) );
	} else {
		archive.Write( static_cast<int32_t>( layers.size() ) );
	}
	for( CNetworkLayer& layer : layers ) {
		serializeLayer( archive, layer );
	}
	if( archive.IsLoading() ) {
		archive.Check( measure() );
	}
}
