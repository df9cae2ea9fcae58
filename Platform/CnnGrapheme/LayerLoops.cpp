#include <CnnGrapheme/LayerLoops.h>
#include <cmath>

namespace {

// What follows is compiled anew into a function for each kind of processor. Loops that are always unrolled keep their sums in
// registers.
#define INLINE [[gnu::always_inline]]
#define UNROLLED _Pragma( "GCC unroll 8" )

// Neighbouring sums: so many steps of the processor, each with so many numbers.
template<int Width, int StepCount>
class CSums {
public:
	static constexpr int Count = Width * StepCount;

	CSums() = default;
	INLINE explicit CSums( const float* values )
	{
		UNROLLED for( int i = 0; i < StepCount; i++ ) {
			steps[i] = At( values, i );
		}
	}

	INLINE void Add( float input, const float* weights )
	{
		UNROLLED for( int i = 0; i < StepCount; i++ ) {
			steps[i] += input * At( weights, i );
		}
	}
	INLINE void Add( const CSums& other )
	{
		UNROLLED for( int i = 0; i < StepCount; i++ ) {
			steps[i] += other.steps[i];
		}
	}
	// By the sign bits, negative numbers become 0: the compiler takes comparisons of the widest vectors apart.
	INLINE void Store( bool isRectified, float* output ) const
	{
		UNROLLED for( int i = 0; i < StepCount; i++ ) {
			const TBits bits = reinterpret_cast<const TBits&>( steps[i] );
			reinterpret_cast<TBits*>( output )[i] = isRectified ? bits & ~( bits >> 31 ) : bits;
		}
	}

private:
	// An alias with "using" would lose the attributes of a type that depends on a parameter.
	typedef float TStep __attribute__(( vector_size( Width * sizeof( float ) ), aligned( alignof( float ) ) ));
	typedef int32_t TBits __attribute__(( vector_size( Width * sizeof( float ) ), aligned( alignof( float ) ) ));

	TStep steps[StepCount] = {};

	INLINE static const TStep& At( const float* values, int step ) { return reinterpret_cast<const TStep*>( values )[step]; }
};

template<class TSums>
INLINE inline void Convolve( const CLayerPlan& plan, const CLayerPlan::CPoint* points, const float* weights,
	const float* input, float* output )
{
	constexpr int count = CLayerPlan::PointsAtOnce;
	const float* corners[count];
	TSums sums[count];
	UNROLLED for( int i = 0; i < count; i++ ) {
		corners[i] = input + points[i].Corner;
		sums[i] = TSums( weights );
	}
	for( const int place : plan.Places ) {
		weights += CLayerPlan::LaneCount;
		UNROLLED for( int i = 0; i < count; i++ ) {
			sums[i].Add( corners[i][place], weights );
		}
	}
	UNROLLED for( int i = 0; i < count; i++ ) {
		sums[i].Store( plan.IsRectified, output + points[i].Answers );
	}
}

// With only one point, a single sum for each output would make every addition wait for the one before.
template<class TSums>
INLINE inline void Connect( const CLayerPlan& plan, const float* weights, const float* input, float* output )
{
	constexpr int count = CLayerPlan::PlacesAtOnce;
	static_assert( count == 4 );
	TSums sums[count];
	sums[0] = TSums( weights );
	for( auto place = plan.Places.begin(); place != plan.Places.end(); place += count ) {
		UNROLLED for( int i = 0; i < count; i++ ) {
			weights += CLayerPlan::LaneCount;
			sums[i].Add( input[place[i]], weights );
		}
	}
	sums[0].Add( sums[1] );
	sums[2].Add( sums[3] );
	sums[0].Add( sums[2] );
	sums[0].Store( plan.IsRectified, output );
}

void Pool( const CLayerPlan& plan, const float* input, float* output )
{
	using TQuad = float __attribute__(( vector_size( 16 ), aligned( alignof( float ) ) ));
	const float least = plan.IsRectified ? 0 : -HUGE_VALF;
	for( const CLayerPlan::CPoint& point : plan.Points ) {
		for( int lane = 0; lane < plan.OutputCount; lane += 4 ) {
			TQuad greatest = { least, least, least, least };
			for( const int place : plan.Places ) {
				const TQuad& values = reinterpret_cast<const TQuad&>( input[point.Corner + place + lane] );
				greatest = greatest < values ? values : greatest;
			}
			reinterpret_cast<TQuad&>( output[point.Answers + lane] ) = greatest;
		}
	}
}

template<class TSums>
INLINE inline void RunLayer( const CLayerPlan& plan, const float* input, float* output )
{
	if( plan.Kind == NLK_MaxPooling ) {
		Pool( plan, input, output );
		return;
	}
	const int weightCount = ( static_cast<int>( plan.Places.size() ) + 1 ) * CLayerPlan::LaneCount;
	for( int lane = 0; lane < plan.OutputCount; lane += TSums::Count ) {
		const float* const weights = &plan.Weights[lane / CLayerPlan::LaneCount * weightCount + lane % CLayerPlan::LaneCount];
		if( plan.Kind == NLK_FullyConnected ) {
			Connect<TSums>( plan, weights, input, output + plan.Points.front().Answers + lane );
			continue;
		}
		for( size_t i = 0; i < plan.Points.size(); i += CLayerPlan::PointsAtOnce ) {
			Convolve<TSums>( plan, &plan.Points[i], weights, input, output + lane );
		}
	}
}

void RunAnywhere( const CLayerPlan& plan, const float* input, float* output )
{
	RunLayer<CSums<4, 2>>( plan, input, output );
}

#ifdef __x86_64__
[[gnu::target( "avx2" )]] void RunWithAvx2( const CLayerPlan& plan, const float* input, float* output )
{
	RunLayer<CSums<8, 2>>( plan, input, output );
}

[[gnu::target( "avx512f" )]] void RunWithAvx512( const CLayerPlan& plan, const float* input, float* output )
{
	RunLayer<CSums<16, 1>>( plan, input, output );
}
#endif

} // namespace

VObj::CArray<TLayerLoop*> GetLayerLoops()
{
	VObj::CArray<TLayerLoop*> loops;
#ifdef __x86_64__
	if( __builtin_cpu_supports( "avx512f" ) ) {
		loops.push_back( RunWithAvx512 );
	}
	if( __builtin_cpu_supports( "avx2" ) ) {
		loops.push_back( RunWithAvx2 );
	}
#endif
	loops.push_back( RunAnywhere );
	return loops;
}
