#include <Support/Errors.h>
#include <VectorGeometry/Fuzzy.h>
#include <gtest/gtest.h>
#include <cmath>
#include <random>

static CFixedNumber Raw( int raw ) { return CFixedNumber::FromRaw( raw ); }
static TDistance Length( int raw ) { return TDistance::FromRaw( raw ); }

TEST( Fuzzy, BoundariesByHand )
{
	const CFuzzyIntBoundary boundary( 0, 10, CQuality( 0.5 ) );
	const struct { int v; double above, below; } cases[] = {
		{ -1, 0.0, 1.0 }, { 0, 0.5, 1.0 }, { 5, 0.75, 0.75 }, { 10, 1.0, 0.5 }, { 11, 1.0, 0.0 },
	};
	for( const auto& [v, above, below] : cases ) {
		EXPECT_EQ( ( v > boundary ).Double(), above ) << v;
		EXPECT_EQ( ( v < boundary ).Double(), below ) << v;
	}
	const CFuzzyDistanceBoundary pixel( Length( 0 ), Length( 1024 ) );
	EXPECT_EQ( ( Length( 512 ) < pixel ).Double(), 0.5 );
	EXPECT_EQ( ( Length( 1024 ) < pixel ).Double(), 0.0 );
	// A step: no slope, no division.
	const CFuzzyIntBoundary step( 7, 7 );
	EXPECT_EQ( ( 7 < step ).Double(), 1.0 );
	EXPECT_EQ( ( 8 < step ).Double(), 0.0 );
	// Whole numbers and numbers with a fraction round a slope differently.
	EXPECT_EQ( ( 2 > CFuzzyIntBoundary( 0, 3, CQuality( 0.3 ) ) ).Double(), 785 / 1024.0 );
	EXPECT_EQ( ( Raw( 2 ) > CFuzzyFixedNumberBoundary( Raw( 0 ), Raw( 3 ), CQuality( 0.3 ) ) ).Double(), 1.0 );
}

TEST( Fuzzy, RangesByHand )
{
	const CFuzzyIntRange range( 0, 10, 20, 30, CQuality( 0.5 ), CQuality( 0.25 ) );
	const std::pair<int, double> cases[] = {
		{ -1, 0.0 }, { 0, 0.5 }, { 5, 0.75 }, { 10, 1.0 }, { 20, 1.0 }, { 25, 0.625 }, { 30, 0.25 }, { 31, 0.0 },
	};
	for( const auto& [v, quality] : cases ) {
		EXPECT_EQ( ( v == range ).Double(), quality ) << v;
	}
	const CFuzzyFixedNumberRange fixed( Raw( 0 ), Raw( 100 ), Raw( 200 ), Raw( 300 ) );
	EXPECT_EQ( ( Raw( 50 ) == fixed ).Double(), 0.5 );
	EXPECT_EQ( ( Raw( 250 ) == fixed ).Double(), 0.5 );
	EXPECT_EQ( ( Raw( 300 ) == fixed ).Double(), 0.0 );
	EXPECT_EQ( ( 5 == CFuzzyIntRange( 5, 5 ) ).Double(), 1.0 );
}

// The truth follows the straight slope, a few steps of 1/1024 off, whatever the arithmetic.
TEST( Fuzzy, SlopesAreLinear )
{
	std::mt19937 random( 2 );
	const auto any = [&]( int from, int to ) { return std::uniform_int_distribution<int>( from, to )( random ); };
	for( int i = 0; i < 20000; i++ ) {
		const int a = any( -100000, 100000 );
		const int b = a + any( 1, 60000 );
		const double far = any( 0, 1024 ) / 1024.0;
		const int v = any( a, b );
		const double expected = far + ( 1 - far ) * ( v - a ) / ( b - a );
		const double step = 1 / 1024.0;
		EXPECT_NEAR( ( v > CFuzzyIntBoundary( a, b, CQuality( far ) ) ).Double(), expected, step )
			<< a << ' ' << b << ' ' << v;
		const double rounding = step + 1.0 / ( b - a );		// the product loses its fraction before the division
		const CFuzzyDistanceBoundary boundary( Length( a ), Length( b ), CQuality( far ) );
		const double above = ( Length( v ) > boundary ).Double();
		EXPECT_NEAR( above, expected, rounding ) << a << ' ' << b << ' ' << v;
		const CFuzzyDistanceRange range( boundary, CFuzzyDistanceBoundary( Length( b ), Length( b ) ) );
		EXPECT_EQ( ( Length( v ) == range ).Double(), above );
	}
}

TEST( Fuzzy, DirectionsGoRound )
{
	const auto around = CFuzzyDirectionRange::FromRaw( 350, 10, 20, 40 );
	for( const int turn : { -720, 0, 360 } ) {
		EXPECT_EQ( CompareDirectionRange( turn, around ).Double(), 0.5 );
		EXPECT_EQ( CompareDirectionRange( turn + 15, around ).Double(), 1.0 );
		EXPECT_EQ( CompareDirectionRange( turn + 30, around ).Double(), 0.5 );
		EXPECT_EQ( CompareDirectionRange( turn + 180, around ).Double(), 0.0 );
	}
	// An undefined direction counts as 352 degrees.
	EXPECT_EQ( CompareDirectionRange( INVALID_ANGLE_VALUE, around ), CompareDirectionRange( 352, around ) );
	EXPECT_EQ( CompareDirectionRange( 180, CFuzzyDirectionRange( 0, 120, 240, 359 ) ).Double(), 1.0 );
	const CFuzzyDirectionRange whole( 0, 120, 240, 360 );
	EXPECT_EQ( ErrorOf( [&] { CompareDirectionRange( 5, whole ); } ), "The range is invalid" );
	const auto tooGood = CFuzzyDirectionRange::FromRaw( 0, 1, 2, 3, CQuality( 2.0 ) );
	EXPECT_EQ( ErrorOf( [&] { CompareDirectionRange( 5, tooGood ); } ), "The fuzzy range is invalid" );
}

TEST( Fuzzy, ScalingKeepsTheQualities )
{
	const CFuzzyIntRange range = CFuzzyIntRange( 0, 10, 20, 30, CQuality( 0.5 ), CQuality( 0.25 ) ) * 2;
	EXPECT_EQ( range.Point( 3 ), 60 );
	EXPECT_EQ( ( 10 == range ).Double(), 0.75 );
	EXPECT_EQ( ( CFuzzyIntBoundary( 1, 2, CQuality( 0.5 ) ) * 3 ).Upper(), 6 );
	// A boundary keeps its fraction, a range is brought to whole pixels.
	const auto boundary = CFuzzyFixedNumberBoundary( Raw( 2560 ), Raw( 3072 ) ) * Px( 1 );
	EXPECT_EQ( boundary.Lower(), Length( 2560 ) );
	const auto distances = CFuzzyFixedNumberRange( Raw( 1535 ), Raw( 1536 ), Raw( 4096 ), Raw( 5120 ) ) * Px( 1 );
	EXPECT_EQ( distances.Point( 0 ), Px( 1 ) );
	EXPECT_EQ( distances.Point( 1 ), Px( 2 ) );
}

TEST( Fuzzy, InvalidValuesAreRefused )
{
	const CQuality half( 0.5 );
	const CQuality none( std::nan( "" ) );
	const char* const boundary = "The fuzzy boundary is invalid";
	EXPECT_EQ( ErrorOf( [&] { CFuzzyIntBoundary( 3, 2 ); } ), boundary );
	EXPECT_EQ( ErrorOf( [&] { CFuzzyIntBoundary( 2, 3, none ); } ), boundary );
	EXPECT_EQ( ErrorOf( [&] { CFuzzyFixedNumberBoundary( Raw( 2 ), Raw( 3 ), CQuality( 1.5 ) ); } ), boundary );
	EXPECT_EQ( ErrorOf( [&] { CFuzzyIntBoundary( 1, 1 << 30 ) * 2; } ), boundary );		// the product wraps
	const char* const range = "The fuzzy range is invalid";
	EXPECT_EQ( ErrorOf( [&] { CFuzzyIntRange( 6, 5 ); } ), range );
	EXPECT_EQ( ErrorOf( [&] { CFuzzyDirectionRange( 170, 175, -175, -170 ); } ), range );
	EXPECT_EQ( ErrorOf( [&] { CFuzzyIntRange( 1, 2, 3, 4, half, CQuality() ); } ), range );
	EXPECT_EQ( ErrorOf( [&] { CFuzzyIntRange( CFuzzyIntBoundary( 1, 5 ), CFuzzyIntBoundary( 4, 6 ) ); } ), range );
	EXPECT_EQ( ErrorOf( [&] { CFuzzyIntBoundary( 1, 2 ) * -1; } ), "Multiplying fuzzy boundary by negative number" );
	EXPECT_EQ( ErrorOf( [&] { CFuzzyFixedNumberBoundary( Raw( 1 ), Raw( 2 ) ) * Px( -1 ); } ),
		"Multiplying fuzzy boundary by negative number" );
	EXPECT_EQ( ErrorOf( [&] { CFuzzyIntRange( 1, 2 ) * -1; } ), "Multiplying fuzzy range by negative number" );
	EXPECT_EQ( ErrorOf( [&] { CFuzzyFixedNumberRange( Raw( 1 ), Raw( 2 ) ) * Px( -1 ); } ),
		"Multiplying fuzzy range by negative number" );
}
