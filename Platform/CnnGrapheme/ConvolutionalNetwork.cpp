#include <CnnGrapheme/ConvolutionalNetwork.h>
#include <algorithm>
#include <cmath>
#include <utility>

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

bool AreFinite( const VObj::CArray<float>& values )
{
	return std::all_of( values.begin(), values.end(), []( float value ) { return std::isfinite( value ); } );
}

bool HasWeights( const CNetworkLayer& layer, int64_t inputs )
{
	return 1 <= layer.OutputCount && layer.OutputCount <= maxCount && inputs * layer.OutputCount <= maxCount
		&& static_cast<int64_t>( layer.Weights.size() ) == inputs * layer.OutputCount
		&& layer.Biases.size() == static_cast<size_t>( layer.OutputCount )
		&& AreFinite( layer.Weights ) && AreFinite( layer.Biases );
}

// Whether the layer can take such maps.
bool TakesShape( const CNetworkLayer& layer, const CShape& shape )
{
	switch( layer.Kind ) {
		case NLK_Convolution:
			return 1 <= layer.Side && layer.Side <= maxSide && layer.Side % 2 == 1
				&& shape.Maps * ( shape.Height + layer.Side ) * ( shape.Width + layer.Side ) <= maxCount
				&& HasWeights( layer, shape.Maps * layer.Side * layer.Side );
		case NLK_MaxPooling:
			return 1 <= layer.Side && layer.Side <= std::min( shape.Height, shape.Width )
				&& layer.Weights.empty() && layer.Biases.empty();
		case NLK_FullyConnected:
			return HasWeights( layer, shape.Count() );
	}
	return false;
}

CShape ShapeAfter( const CNetworkLayer& layer, const CShape& shape )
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
double BoundAfter( const CNetworkLayer& layer, double bound )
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

int MarginFor( const CNetworkLayer& layer ) { return layer.Kind == NLK_Convolution ? layer.Side / 2 : 0; }

// Of a full connection, the window is the whole input.
void AddPlaces( const CNetworkLayer& layer, const CLayerMaps& input, VObj::CArray<int>& places )
{
	const bool isConnection = layer.Kind == NLK_FullyConnected;
	const int height = isConnection ? input.Height : layer.Side;
	const int width = isConnection ? input.Width : layer.Side;
	const int mapCount = layer.Kind == NLK_MaxPooling ? 1 : input.Count;
	for( int map = 0; map < mapCount; map++ ) {
		for( int y = 0; y < height; y++ ) {
			for( int x = 0; x < width; x++ ) {
				places.push_back( input.PlaceOf( y, x ) - input.PlaceOf( 0, 0 ) + map );
			}
		}
	}
	for( int i = 0; i < input.ExtraCount; i++ ) {
		places.push_back( input.Size() + i );
	}
}

void AddPoints( const CNetworkLayer& layer, const CLayerMaps& input, const CLayerMaps& output,
	VObj::CArray<CLayerPlan::CPoint>& points )
{
	const int step = layer.Kind == NLK_MaxPooling ? layer.Side : 1;
	for( int y = 0; y < output.Height; y++ ) {
		for( int x = 0; x < output.Width; x++ ) {
			const int corner = input.PlaceOf( y * step - MarginFor( layer ), x * step - MarginFor( layer ) );
			points.push_back( { corner, output.PlaceOf( y, x ) } );
		}
	}
}

void AddWeights( const CNetworkLayer& layer, size_t placeCount, VObj::CArray<float>& weights )
{
	constexpr int laneCount = CLayerPlan::LaneCount;
	const size_t inputCount = layer.Weights.size() / layer.OutputCount;
	weights.resize( FillGroups( layer.OutputCount, laneCount ) * ( placeCount + 1 ) );
	for( int output = 0; output < layer.OutputCount; output++ ) {
		float* lane = &weights[output / laneCount * laneCount * ( placeCount + 1 ) + output % laneCount];
		*lane = layer.Biases[output];
		for( size_t i = 0; i < inputCount; i++ ) {
			*( lane += laneCount ) = layer.Weights[output * inputCount + i];
		}
	}
}

// All that lies before, between and behind the rows.
void ClearMargin( const CLayerMaps& maps, float* values )
{
	float* margin = values;
	for( int y = 0; y < maps.Height; y++ ) {
		std::fill( margin, values + maps.PlaceOf( y, 0 ), 0.f );
		margin = values + maps.PlaceOf( y, maps.Width );
	}
	std::fill( margin, values + maps.Size(), 0.f );
}

CLayerPlan MakePlan( const CNetworkLayer& layer, const CLayerMaps& input, const CLayerMaps& output )
{
	CLayerPlan plan;
	plan.Kind = layer.Kind;
	plan.IsRectified = layer.IsRectified;
	plan.OutputCount = output.Pitch;
	AddPoints( layer, input, output, plan.Points );
	AddPlaces( layer, input, plan.Places );
	if( layer.Kind == NLK_Convolution ) {
		plan.Points.resize( FillGroups( plan.Points.size(), CLayerPlan::PointsAtOnce ), plan.Points.back() );
	} else if( layer.Kind == NLK_FullyConnected ) {
		plan.Places.resize( FillGroups( plan.Places.size(), CLayerPlan::PlacesAtOnce ) );
	}
	if( layer.Kind != NLK_MaxPooling ) {
		AddWeights( layer, plan.Places.size(), plan.Weights );
	}
	return plan;
}

void SerializeLayer( VObj::CArchive& archive, CNetworkLayer& layer )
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

CConvolutionalNetwork::CConvolutionalNetwork( int height, int width, int extraCount,
		VObj::CArray<CNetworkLayer> layers ) :
	height( height ), width( width ), extraCount( extraCount ), layers( std::move( layers ) )
{
	VObj::Verify( Measure() );
	MakePlans();
}

bool CConvolutionalNetwork::Measure()
{
	if( height < 1 || height > maxSide || width < 1 || width > maxSide || extraCount < 0 || extraCount > maxSide ) {
		return false;
	}
	CShape shape{ 1, height, width };
	double bound = maxInput;
	bool areExtrasTaken = extraCount == 0;
	for( const CNetworkLayer& layer : layers ) {
		if( layer.Kind == NLK_FullyConnected && !areExtrasTaken ) {
			shape = { shape.Count() + extraCount, 1, 1 };
			areExtrasTaken = true;
		}
		if( !TakesShape( layer, shape ) ) {
			return false;
		}
		shape = ShapeAfter( layer, shape );
		bound = std::max( BoundAfter( layer, bound ), maxInput );
		if( shape.Count() > maxCount || bound > maxAnswer ) {
			return false;
		}
	}
	classCount = static_cast<int>( shape.Maps );
	return areExtrasTaken && !layers.empty() && layers.size() <= maxLayerCount
		&& layers.back().Kind == NLK_FullyConnected;
}

void CConvolutionalNetwork::MakePlans()
{
	maps = { { 1, height, width, MarginFor( layers.front() ), 1 } };
	plans.clear();
	bufferSize = 0;
	int missingExtras = extraCount;
	for( size_t i = 0; i < layers.size(); i++ ) {
		CLayerMaps& input = maps.back();
		if( layers[i].Kind == NLK_FullyConnected ) {
			input.ExtraCount = std::exchange( missingExtras, 0 );
		}
		const CShape shape = ShapeAfter( layers[i], { input.Count, input.Height, input.Width } );
		const int count = static_cast<int>( shape.Maps );
		const CLayerMaps output = { count, static_cast<int>( shape.Height ), static_cast<int>( shape.Width ),
			i + 1 < layers.size() ? MarginFor( layers[i + 1] ) : 0, FillGroups( count, CLayerPlan::LaneCount ) };
		plans.push_back( MakePlan( layers[i], input, output ) );
		// A picture's last points have no whole lanes.
		bufferSize = std::max( { bufferSize, input.Size() + input.ExtraCount + CLayerPlan::LaneCount, output.Size() } );
		maps.push_back( output );
	}
}

void CConvolutionalNetwork::Classify( const float* picture, const float* extras, VObj::CArray<float>& scores ) const
{
	VObj::Verify( classCount > 0 );
	static TLayerLoop* const runLayer = GetLayerLoops().front();
	// Kept for the next character.
	static thread_local VObj::CArray<float> buffers;
	buffers.resize( std::max<size_t>( buffers.size(), 2 * bufferSize ) );
	float* input = buffers.data();
	float* output = input + bufferSize;
	ClearMargin( maps.front(), input );
	for( int y = 0; y < height; y++ ) {
		std::copy_n( picture + y * width, width, input + maps.front().PlaceOf( y, 0 ) );
	}
	for( size_t i = 0; i < plans.size(); i++ ) {
		std::copy_n( extras, maps[i].ExtraCount, input + maps[i].Size() );
		ClearMargin( maps[i + 1], output );
		runLayer( plans[i], input, output );
		std::swap( input, output );
	}
	scores.assign( input, input + classCount );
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
		SerializeLayer( archive, layer );
	}
	if( archive.IsLoading() ) {
		archive.Check( Measure() );
		MakePlans();
	}
}
