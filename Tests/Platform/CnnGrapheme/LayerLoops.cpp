#include <CnnGrapheme/LayerLoops.h>
#include <gtest/gtest.h>
#include <random>

namespace {

using VObj::CArray;

CArray<float> RandomNumbers( size_t count, std::mt19937& random )
{
	CArray<float> numbers( count );
	for( float& number : numbers ) {
		number = std::uniform_real_distribution<float>( -1, 1 )( random );
	}
	return numbers;
}

// Windows of so many places, each beginning at the next number, with 48 answers.
CLayerPlan RandomPlan( TNetworkLayerKind kind, int pointCount, int placeCount, std::mt19937& random )
{
	CLayerPlan plan;
	plan.Kind = kind;
	plan.IsRectified = true;
	plan.OutputCount = 3 * CLayerPlan::LaneCount;
	for( int i = 0; i < pointCount; i++ ) {
		plan.Points.push_back( { i, i * plan.OutputCount } );
	}
	for( int i = 0; i < placeCount; i++ ) {
		plan.Places.push_back( i * 7 % placeCount );
	}
	plan.Weights = RandomNumbers( ( placeCount + 1 ) * plan.OutputCount, random );
	return plan;
}

} // namespace

// A last digit that differs could change a reading from one computer to the next.
TEST( LayerLoops, GiveTheSameWithAllVectors )
{
	std::mt19937 random;
	const CArray<float> input = RandomNumbers( 1000, random );
	for( const CLayerPlan& plan : { RandomPlan( NLK_Convolution, 12, 75, random ), RandomPlan( NLK_FullyConnected, 1, 400, random ),
		RandomPlan( NLK_MaxPooling, 5, 4, random ) } ) {
		CArray<float> expected;
		for( TLayerLoop* const loop : GetLayerLoops() ) {
			CArray<float> output( plan.Points.size() * plan.OutputCount );
			loop( plan, input.data(), output.data() );
			expected = expected.empty() ? output : expected;
			EXPECT_EQ( output, expected ) << plan.Kind;
		}
	}
}
